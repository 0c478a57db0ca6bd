import { DirectionalLight, HemisphereLight, type Scene } from 'three';

/** What shines on whatever isn't painted with its light already. */
export interface ArenaLights {
  sky: HemisphereLight;
  /** Casts the shadows where there are any. */
  key: DirectionalLight;
  fill: DirectionalLight;
}

/** Of the picture, in the arena that these lights are set for. */
export const EXPOSURE = 1.25;

export function addLights(scene: Scene): ArenaLights {
  const lights = {
    sky: new HemisphereLight(),
    key: new DirectionalLight(),
    fill: new DirectionalLight(),
  };
  scene.add(lights.sky, lights.key, lights.fill);
  lightPlainArena(lights);
  return lights;
}

export function lightPlainArena({ sky, key, fill }: ArenaLights): void {
  sky.color.set(0xcdefff);
  sky.groundColor.set(0x182222);
  sky.intensity = 2.15;
  key.color.set(0xf3f9ff);
  key.intensity = 3;
  key.position.set(-18, 32, 18);
  fill.color.set(0x698bff);
  fill.intensity = 1.9;
  fill.position.set(25, 20, -30);
}
