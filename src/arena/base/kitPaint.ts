import type { KitPattern, UniformDescriptor } from '#clubs';
import { generator } from '#common';

type Context = CanvasRenderingContext2D;

/** Paints a pattern over a shirt of `w` × `h` in the context's fill and stroke colour. */
type Pattern = (c: Context, w: number, h: number, uniform: UniformDescriptor) => void;

const PATTERNS: Readonly<Record<KitPattern, Pattern>> = {
  'vstripes-wide': (c, w, h) => {
    for (let stripe = 1; stripe < 9; stripe += 2) c.fillRect((stripe * w) / 9, 0, w / 9, h);
  },
  'vstripes-thin': (c, w, h) => {
    for (let x = 0.08 * w; x < w; x += 0.12 * w) c.fillRect(x, 0, Math.max(2, 0.012 * w), h);
  },
  hstripes: (c, w, h) => {
    c.globalAlpha = 0.5;
    for (let y = 0.05 * h; y < h; y += 0.055 * h) c.fillRect(0, y, w, Math.max(2, 0.018 * h));
  },
  shoulder: (c, w, h) => {
    for (let bar = 0; bar < 3; bar++) {
      const y = h * (0.05 + 0.055 * bar);
      c.fillRect(0, y, 0.3 * w, Math.max(2, 0.03 * h));
      c.fillRect(0.7 * w, y, 0.3 * w, Math.max(2, 0.03 * h));
    }
  },
  sidestripes: (c, w, h, { trim }) => {
    c.fillStyle = trim;
    const width = Math.max(2, 0.022 * w);
    c.fillRect(0.045 * w, 0, width, h);
    c.fillRect(0.933 * w, 0, width, h);
  },
  diagonal: (c, w, h) => {
    c.lineWidth = Math.max(2, 0.03 * w);
    for (let x = -h; x < w + h; x += 0.11 * w) {
      c.beginPath();
      c.moveTo(x, 0);
      c.lineTo(x + h, h);
      c.stroke();
    }
  },
  waves: (c, w, h) => {
    c.globalAlpha = 0.7;
    c.lineWidth = Math.max(1, 0.012 * w);
    for (let radius = 0.08 * w; radius < 1.1 * w; radius += 0.07 * w) {
      c.beginPath();
      c.arc(0.5 * w, 0.62 * h, radius, 0, 2 * Math.PI);
      c.stroke();
    }
  },
  halftone: (c, w, h) => {
    const random = generator(1);
    for (let y = 0.45 * h; y < h; y += 0.035 * h) {
      const depth = (y - 0.45 * h) / (0.55 * h);
      for (let x = 0.06 * w; x < w; x += 0.045 * w) {
        if (random() > 0.9 * depth) continue;
        c.beginPath();
        c.arc(x, y, Math.max(1, 0.008 * w * (0.5 + depth)), 0, 2 * Math.PI);
        c.fill();
      }
    }
  },
  graffiti: (c, w, h) => {
    const random = generator(2);
    c.globalAlpha = 0.85;
    c.lineWidth = Math.max(1, 0.01 * w);
    for (let stroke = 0; stroke < 90; stroke++) {
      const x = random() * w;
      const y = (0.25 + 0.7 * random()) * h;
      c.beginPath();
      c.moveTo(x, y);
      c.lineTo(x + (random() - 0.5) * 0.16 * w, y + random() * 0.06 * h);
      c.stroke();
    }
  },
  mosaic: (c, w, h) => {
    const random = generator(3);
    c.globalAlpha = 0.8;
    c.lineWidth = Math.max(1, 0.008 * w);
    for (let stone = 0; stone < 26; stone++) {
      const x = random() * w;
      const y = random() * h;
      const radius = w * (0.05 + 0.08 * random());
      c.beginPath();
      for (let corner = 0; corner < 6; corner++) {
        const angle = (corner * Math.PI) / 3;
        c.lineTo(x + radius * Math.cos(angle), y + radius * Math.sin(angle));
      }
      c.closePath();
      c.stroke();
    }
  },
  gradient: (c, w, h, { base, accent }) => {
    const fade = c.createLinearGradient(0, 0, 0, h);
    fade.addColorStop(0, base);
    fade.addColorStop(1, accent);
    c.fillStyle = fade;
    c.fillRect(0, 0, w, h);
  },
  solid: () => {},
};

/** Paints one side of a shirt over `w` × `h`. */
export function paintKit(c: Context, w: number, h: number, uniform: UniformDescriptor): void {
  c.save();
  c.beginPath();
  c.rect(0, 0, w, h);
  c.clip();
  c.fillStyle = uniform.base;
  c.fillRect(0, 0, w, h);
  c.fillStyle = uniform.accent;
  c.strokeStyle = uniform.accent;
  PATTERNS[uniform.pattern](c, w, h, uniform);
  c.globalAlpha = 1;
  c.fillStyle = uniform.collar;
  c.fillRect(0, 0, w, Math.max(3, 0.05 * h));
  c.fillStyle = uniform.cuff;
  c.fillRect(0, h - Math.max(3, 0.04 * h), w, Math.max(3, 0.04 * h));
  c.restore();
}
