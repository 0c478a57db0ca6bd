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

/** Soft and round: under ball and dice. */
export const softShadow = (scene: ArenaScene): MeshBasicMaterial =>
  shadow(scene, 'shadow', 64, (c, w, h) => {
    const fade = c.createRadialGradient(w / 2, h / 2, 3, w / 2, h / 2, 32);
    fade.addColorStop(0, 'rgba(0,0,0,0.85)');
    fade.addColorStop(1, 'rgba(0,0,0,0)');
    c.fillStyle = fade;
    c.fillRect(0, 0, w, h);
  });

/** An athlete under four floodlights: a dark middle and a faint long shadow away from each. */
export const floodShadow = (scene: ArenaScene): MeshBasicMaterial =>
  shadow(scene, 'flood shadow', 128, (c, w, h) => {
    c.translate(w / 2, h / 2);
    const spot = (x: number, opacity: number, long: number, wide: number) => {
      c.save();
      c.translate(x, 0);
      c.scale(long, wide);
      const fade = c.createRadialGradient(0, 0, 0, 0, 0, 1);
      fade.addColorStop(0, `rgba(0,0,0,${opacity})`);
      fade.addColorStop(1, 'rgba(0,0,0,0)');
      c.fillStyle = fade;
      c.fillRect(-1, -1, 2, 2);
      c.restore();
    };
    spot(0, 0.9, 16, 14);
    for (const angle of [0.6, Math.PI - 0.6, Math.PI + 0.6, -0.6]) {
      c.save();
      c.rotate(angle);
      spot(26, 0.5, 34, 7);
      c.restore();
    }
  });
