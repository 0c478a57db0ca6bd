import type { Point3 } from '../base/space.ts';

/** A point that follows another like a weight on a damped spring: it starts and stops gently. */
export class Glide implements Point3 {
  x = 0;
  y = 0;
  z = 0;
  private readonly speed: Point3 = { x: 0, y: 0, z: 0 };

  jump(to: Point3): void {
    for (const axis of AXES) {
      this[axis] = to[axis];
      this.speed[axis] = 0;
    }
  }

  /** `pace`: per second; most of the way takes 4 / pace seconds. */
  follow(to: Point3, pace: number, dt: number): void {
    const rest = Math.exp(-pace * dt);
    for (const axis of AXES) {
      const off = this[axis] - to[axis];
      const pull = (this.speed[axis] + pace * off) * dt;
      this[axis] = to[axis] + (off + pull) * rest;
      this.speed[axis] = (this.speed[axis] - pace * pull) * rest;
    }
  }
}
const AXES = ['x', 'y', 'z'] as const;
