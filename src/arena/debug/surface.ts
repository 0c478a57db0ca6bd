import { type PerspectiveCamera, Vector3 } from 'three';
import { clamp } from '#common';
import type { Point3 } from '../base/space.ts';

export interface Pixel {
  x: number;
  y: number;
}

export interface Stroke {
  colour: string;
  width?: number;
  dash?: number[];
  /** 0 to 1. */
  opacity?: number;
}

const LINE_HEIGHT = 13;
/** Height of a picture that has room for text; on a lower one all is drawn smaller. */
const ROOMY = 540;

/** What lies over the arena's picture. Points are of the arena, sizes in the page's pixels. */
export class Surface {
  width = 0;
  height = 0;
  private readonly canvas = document.createElement('canvas');
  private readonly c = this.canvas.getContext('2d')!;
  private camera!: PerspectiveCamera;
  private readonly projected = new Vector3();
  /** Panels of this frame. */
  private readonly boxes: Box[] = [];

  constructor() {
    this.canvas.style.pointerEvents = 'none';
  }

  /** Clears it for what `camera` has just seen. False when there is no arena on the page. */
  begin(camera: PerspectiveCamera): boolean {
    const mount = document.getElementById('arena-mount');
    if (!mount) return false;
    if (this.canvas.parentElement !== mount) mount.append(this.canvas);
    const { canvas, c } = this;
    const { clientWidth, clientHeight } = mount;
    const zoom = clamp(clientHeight / ROOMY, 0.75, 1);
    this.width = clientWidth / zoom;
    this.height = clientHeight / zoom;
    const ratio = Math.min(devicePixelRatio, 2);
    // This also clears it and forgets all settings.
    canvas.width = Math.round(clientWidth * ratio);
    canvas.height = Math.round(clientHeight * ratio);
    c.scale(ratio * zoom, ratio * zoom);
    this.camera = camera;
    this.boxes.length = 0;
    return true;
  }

  /** None when it lies behind the camera or too far away. */
  see(point: Point3): Pixel | null {
    const { x, y, z } = this.projected.copy(point).project(this.camera);
    if (Math.abs(z) > 1) return null;
    return { x: ((x + 1) / 2) * this.width, y: ((1 - y) / 2) * this.height };
  }

  /** How long so many metres are at a point. */
  lengthAt(point: Point3, metres: number): number {
    const { matrixWorldInverse, projectionMatrix } = this.camera;
    const depth = -this.projected.copy(point).applyMatrix4(matrixWorldInverse).z;
    return (metres * projectionMatrix.elements[5]! * this.height) / (2 * depth);
  }

  line(points: readonly Point3[], stroke: Stroke): void {
    const pixels = points.map((point) => this.see(point)).filter((pixel) => pixel !== null);
    this.path(stroke, (c) => {
      for (const { x, y } of pixels) c.lineTo(x, y);
    });
  }

  arrow(from: Point3, to: Point3, stroke: Stroke): void {
    const [start, tip] = [this.see(from), this.see(to)];
    if (!start || !tip) return;
    this.line([from, to], stroke);
    const angle = Math.atan2(tip.y - start.y, tip.x - start.x);
    this.fill(stroke.colour, (c) => {
      c.moveTo(tip.x, tip.y);
      for (const side of [-0.4, 0.4]) {
        c.lineTo(tip.x - 7 * Math.cos(angle + side), tip.y - 7 * Math.sin(angle + side));
      }
    });
  }

  ellipse(at: Point3, radiusX: number, radiusY: number, stroke: Stroke): void {
    const middle = this.see(at);
    if (!middle) return;
    this.path(stroke, (c) => c.ellipse(middle.x, middle.y, radiusX, radiusY, 0, 0, 2 * Math.PI));
  }

  dot(at: Point3, radius: number, colour: string): void {
    const middle = this.see(at);
    if (middle) this.fill(colour, (c) => c.arc(middle.x, middle.y, radius, 0, 2 * Math.PI));
  }

  /** A filled square. */
  block(at: Point3, size: number, colour: string): void {
    const middle = this.see(at);
    if (!middle) return;
    this.fill(colour, (c) => c.rect(middle.x - size / 2, middle.y - size / 2, size, size));
  }

  /** A sign at a point, with its name beside it. */
  mark(shape: keyof typeof SHAPES, at: Point3, stroke: Stroke, name = ''): void {
    const middle = this.see(at);
    if (!middle) return;
    this.path(stroke, (c) => SHAPES[shape](c, middle));
    this.text(name, { x: middle.x + 8, y: middle.y - 6 }, stroke.colour);
  }

  text(text: string, { x, y }: Pixel, colour: string): void {
    this.c.font = 'bold 10px system-ui, sans-serif';
    this.c.fillStyle = colour;
    this.c.fillText(text, x, y);
  }

  /**
   * Lines on a dark ground, if there are any; `foot` is the middle of its lower edge. It keeps within
   * the picture, and above the panels that were there before it.
   */
  panel(lines: readonly string[], colour: string, foot: (size: Size) => Pixel): void {
    if (lines.length === 0) return;
    const { c, boxes } = this;
    c.font = '600 11px system-ui, sans-serif';
    const width = Math.max(...lines.map((line) => c.measureText(line).width)) + 10;
    const height = lines.length * LINE_HEIGHT + 5;
    const { x, y } = foot({ width, height });
    const hit = (box: Box) => boxes.find((other) => overlap(box, other));
    // Whole numbers, or a rounding error would leave it touching another one for ever.
    const box = {
      left: clamp(x - width / 2, 0, this.width - width),
      top: Math.round(y) - height,
      width,
      height,
    };
    for (let below = hit(box); below; below = hit(box)) box.top = below.top - height;
    boxes.push(box);
    c.fillStyle = '#080a0ec0';
    c.fillRect(box.left, box.top, width, height);
    c.fillStyle = colour;
    lines.forEach((line, i) => {
      c.fillText(line, box.left + 5, box.top + LINE_HEIGHT * (i + 1));
    });
  }

  private fill(colour: string, trace: (c: CanvasRenderingContext2D) => void): void {
    const { c } = this;
    c.fillStyle = colour;
    c.beginPath();
    trace(c);
    c.fill();
  }

  private path(
    { colour, width = 2, dash = [], opacity = 1 }: Stroke,
    trace: (c: CanvasRenderingContext2D) => void,
  ): void {
    const { c } = this;
    c.save();
    c.globalAlpha = opacity;
    c.strokeStyle = colour;
    c.lineWidth = width;
    c.setLineDash(dash);
    c.beginPath();
    trace(c);
    c.stroke();
    c.restore();
  }
}

interface Size {
  width: number;
  height: number;
}
interface Box extends Size {
  left: number;
  top: number;
}

const overlap = (a: Box, b: Box): boolean =>
  a.left < b.left + b.width &&
  b.left < a.left + a.width &&
  a.top < b.top + b.height &&
  b.top < a.top + a.height;

const SHAPES = {
  cross(c: CanvasRenderingContext2D, { x, y }: Pixel) {
    for (const side of [-6, 6]) {
      c.moveTo(x - side, y - 6);
      c.lineTo(x + side, y + 6);
    }
  },
  circle(c: CanvasRenderingContext2D, { x, y }: Pixel) {
    c.arc(x, y, 6, 0, 2 * Math.PI);
  },
  diamond(c: CanvasRenderingContext2D, { x, y }: Pixel) {
    c.moveTo(x, y - 7);
    c.lineTo(x + 7, y);
    c.lineTo(x, y + 7);
    c.lineTo(x - 7, y);
    c.closePath();
  },
  square(c: CanvasRenderingContext2D, { x, y }: Pixel) {
    c.rect(x - 5, y - 5, 10, 10);
  },
};
