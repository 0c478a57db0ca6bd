import type { Material } from 'three';

/**
 * Keeps athletes clear of the ground and their kits apart, however far away the camera is: bodies
 * grow fuller with the distance, as the ball does, and what a pattern's mixture loses in colour
 * comes back. Their own colour shows in the shade too, and light runs round their edges.
 */
export const standOut: Material['onBeforeCompile'] = (shader) => {
  const after = (source: string, chunk: string, code: string) =>
    source.replace(`#include <${chunk}>`, `#include <${chunk}>\n${code}`);
  shader.vertexShader = after(
    shader.vertexShader,
    'skinning_vertex',
    `float away = -(modelViewMatrix * vec4(transformed, 1.0)).z;
    vec3 outwards = normalize(objectNormal);
    // Soles stay on the ground.
    outwards.y = max(0.0, outwards.y);
    transformed += clamp(0.0015 * (away - 12.0), 0.0, 0.06) * outwards;`,
  );
  shader.fragmentShader = after(
    shader.fragmentShader,
    'map_fragment',
    `vec3 grey = vec3(luminance(diffuseColor.rgb));
    diffuseColor.rgb = max(vec3(0.0), mix(grey, diffuseColor.rgb, 1.25));`,
  ).replace(
    '#include <opaque_fragment>',
    `// Close by, light and shade alone show the shape.
    float apart = smoothstep(4.0, 20.0, length(vViewPosition));
    outgoingLight = 0.9 * mix(outgoingLight, diffuseColor.rgb, mix(0.15, 0.4, apart));
    float edge = 1.0 - saturate(dot(normal, normalize(vViewPosition)));
    outgoingLight += mix(0.02, 0.11, apart) * edge * edge * edge;
    #include <opaque_fragment>`,
  );
};
