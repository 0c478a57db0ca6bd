import { html, render } from 'lit-html';
import { wait } from '#common';
import { credit } from '#look';

/** The opening splash; both promises resolve once, whatever happens. */
export interface Splash {
  /** The maker's mark has been on view for a moment: heavy work may begin. */
  readonly ready: Promise<void>;
  readonly done: Promise<void>;
  /** Ends the splash at once. */
  skip(): void;
}

declare module '#common' {
  interface Modules {
    Pelmora: Splash;
  }
}

// All times in milliseconds.
const LONGEST_DECODE = 1200;
const LONGEST_FRAME = 6000;
const UNTIL_READY = 300;
const UNTIL_TAP = 600;
const LEAVING = 600;

const SPARKS = 16;
const SPARK_COLOURS = ['#ff5c8a', '#f3c46b', '#cf35a8', '#35c46a', '#7b39e0', '#f7f8fa'];

function spark(i: number) {
  const angle = (i / SPARKS) * 2 * Math.PI + (i % 2 ? 0.18 : -0.1);
  const distance = 150 + ((37 * i) % 70);
  const x = Math.round(Math.cos(angle) * distance);
  const y = Math.round(Math.sin(angle) * distance * 0.8);
  return html`<i
    class="spark"
    style="--x: ${x}px; --y: ${y}px; --turn: ${(67 * i) % 360}deg; --wait: ${(i % 4) * 40}ms;
      border-radius: ${i % 3 ? '25%' : '50%'}; background: ${SPARK_COLOURS[i % 6]}"
  ></i>`;
}

/** Adds what surrounds the logo, which stands in the page itself to be fetched first. */
function decorate(overlay: HTMLElement, logo: HTMLImageElement | null): void {
  if (logo) overlay.style.setProperty('--logo', `url("${logo.src}")`);
  render(
    html`<i class="glow"></i><i class="shine"></i>
      ${Array.from({ length: SPARKS }, (_, i) => spark(i))}
      <p class="word">apresenta</p>
      ${credit}`,
    overlay,
  );
}

const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));

export function playSplash(overlay = document.getElementById('zt-intro')): Splash {
  if (!overlay) return { ready: Promise.resolve(), done: Promise.resolve(), skip() {} };

  const logo = overlay.querySelector('img');
  decorate(overlay, logo);
  let started = Number.POSITIVE_INFINITY;
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });

  async function start(splash: HTMLElement): Promise<void> {
    await Promise.race([logo?.decode().catch(() => {}), wait(LONGEST_DECODE)]);
    if (splash.classList.contains('out')) return;
    started = performance.now();
    splash.classList.add('go');
    performance.mark('zt-go');
    // A slow phone draws its first frame seconds later; only then has anybody seen it.
    await Promise.race([frame().then(frame), wait(LONGEST_FRAME)]);
    performance.mark('zt-visto');
  }

  const seen = start(overlay);
  const calm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  seen.then(() => wait(calm ? 1500 : 2900)).then(end);
  overlay.addEventListener('pointerdown', () => {
    if (performance.now() - started > UNTIL_TAP) end();
  });

  return {
    ready: Promise.race([seen.then(() => wait(UNTIL_READY)), ended]),
    done: ended.then(() => {
      overlay.classList.add('out');
      performance.mark('zt-out');
      setTimeout(() => overlay.remove(), LEAVING);
    }),
    skip: end,
  };
}
