import { MeshBasicMaterial, PlaneGeometry } from 'three';
import type { ArenaScene, Paint } from './scene.ts';

/** A plane of that size lying on the ground. */
export function flat(width: number, depth: number): PlaneGeometry {
  return new PlaneGeometry(width, depth).rotateX(-Math.PI / 2) as PlaneGeometry;
}

const shadow = (scene: ArenaScene, name: string, size: number, paint: Paint) =>
  scene.material(name, () => {
    const map = scene.texture(size, size, paint);
    return new MeshBasicMaterial({ map, transparent: true, depthWrite: false });
  });

/** A shadow with a soft edge: `long` × `wide` pixels around (x, y), turned by `angle`. */
function spot(
  c: CanvasRenderingContext2D,
  { x, y, angle = 0 }: { x: number; y: number; angle?: number },
  [long, wide]: [number, number],
  opacity: number,
): void {
  c.save();
  c.translate(x, y);
  c.rotate(angle);
  c.scale(long / 2, wide / 2);
  const fade = c.createRadialGradient(0, 0, 0, 0, 0, 1);
  fade.addColorStop(0, `rgba(0,0,0,${opacity})`);
  fade.addColorStop(0.4, `rgba(0,0,0,${0.8 * opacity})`);
  fade.addColorStop(1, 'rgba(0,0,0,0)');
  c.fillStyle = fade;
  c.fillRect(-1, -1, 2, 2);
  c.restore();
}

/** Under ball and dice. */
export const softShadow = (scene: ArenaScene): MeshBasicMaterial =>
  shadow(scene, 'shadow', 64, (c, w, h) => spot(c, { x: w / 2, y: h / 2 }, [w, h], 0.85));

/** An athlete under four floodlights: one dark spot at his feet and a faint shadow away from each. */
export const floodShadow = (scene: ArenaScene): MeshBasicMaterial =>
  shadow(scene, 'flood shadow', 128, (c, w, h) => {
    for (const angle of [0.6, Math.PI - 0.6, Math.PI + 0.6, -0.6]) {
      const x = w / 2 + 14 * Math.cos(angle);
      const y = h / 2 + 14 * Math.sin(angle);
      spot(c, { x, y, angle }, [52, 24], 0.2);
    }
    spot(c, { x: w / 2, y: h / 2 }, [38, 28], 0.75);
  });
