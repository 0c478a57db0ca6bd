/** Runs in the page of the hall's tests. */
import { Cache } from 'three';
import type { CeremonyMoment } from '#broadcast';
import type { MatchView } from '#engine';
import { openPlay } from '../base/openPlay.fixture.ts';
import { NimbraRenderer } from './nimbraRenderer.ts';
import { loadShippedHall } from './shippedHall.ts';

async function begin({ teams, players }: MatchView): Promise<NimbraRenderer> {
  document.body.innerHTML = '<canvas style="width: 320px; height: 180px">';
  const options = { teams, players, lightweight: false };
  const renderer = new NimbraRenderer(document.querySelector('canvas')!, options);
  await renderer.ready;
  return renderer;
}

declare global {
  /** The test's: once nothing is loading any more, has a file fail and no other. */
  var breakFile: (name: string) => Promise<void>;
}

/** What one renderer shows after it has tried to load the hall without each of the files. */
export async function withoutFiles(names: string[]) {
  const view = openPlay('KIV', 'R8N');
  const renderer = await begin(view);
  const { scene, stadium } = renderer;
  const things = scene.children.length;
  const tries = [];
  for (const name of [...names, '']) {
    await breakFile(name);
    Cache.clear();
    const failed = await loadShippedHall(renderer).then(() => false, Boolean);
    const moved = renderer.setArena('blender');
    const left = scene.children.length - things;
    tries.push({ name, failed, moved, plain: stadium.parts.visible, left: failed ? left : 0 });
  }
  renderer.dispose();
  return tries;
}

/** Draw calls in the hall, and how often a match that stands still is drawn in so many frames. */
export async function frames(still: number) {
  const view = openPlay('QVM', 'JOP');
  const renderer = await begin(view);
  await loadShippedHall(renderer);
  renderer.setArena('blender');
  renderer.render(view, 1 / 60, []);
  renderer.render(view, 1 / 60, []);
  const calls = renderer.debugDesenho().chamadas;
  const { frame } = renderer.renderer.info.render;
  for (let i = 0; i < still; i++) renderer.render(view, 0, []);
  const drawn = renderer.renderer.info.render.frame - frame;
  renderer.dispose();
  return { calls, drawn };
}

/** How far the camera still is from the match, from 0 to 1, right after a ceremony of one seen from above. */
export async function backFromCeremony() {
  const view = openPlay('QVM', 'JOP');
  const renderer = await begin(view);
  await loadShippedHall(renderer);
  renderer.setArena('blender');
  renderer.setMode('tactical');
  const opening: CeremonyMoment = { kind: 'opening', id: 1, time: 1, duration: 3.4, hold: true };
  for (const moment of [opening, null]) {
    renderer.tolvarMoment = moment;
    renderer.render(view, 1 / 60, []);
  }
  const { ceremonyExit } = renderer;
  renderer.dispose();
  return ceremonyExit;
}

const held = (renderer: NimbraRenderer) => {
  const { geometrias, texturas } = renderer.debugDesenho();
  return { geometrias, texturas };
};

/** What lies on the graphics processor before and after so many matches of a pairing. */
export async function matches(count: number) {
  const view = openPlay('KIV', 'R8N');
  const renderer = await begin(view);
  await loadShippedHall(renderer);
  const play = () => {
    renderer.resetMatchPresentation();
    for (const arena of ['current', 'blender'] as const) {
      renderer.setArena(arena);
      renderer.render(view, 1 / 60, []);
    }
  };
  const draw = renderer.renderer.render;
  play();
  play();
  const before = held(renderer);
  renderer.renderer.render = () => {};
  for (let match = 0; match < count; match++) play();
  renderer.renderer.render = draw;
  play();
  const after = held(renderer);
  renderer.dispose();
  return { before, after };
}

/** What is left after each pairing; every other one is given up while its hall loads. */
export async function pairings(clubs: string[]) {
  const left = [];
  for (const [i, host] of clubs.entries()) {
    const view = openPlay(host, clubs[(i + 1) % clubs.length]!);
    const renderer = await begin(view);
    const loading = loadShippedHall(renderer);
    if (i % 2) renderer.dispose();
    const ready = await loading;
    if (ready) {
      renderer.setArena('blender');
      renderer.render(view, 1 / 60, []);
    }
    renderer.dispose();
    left.push({ ready, ...held(renderer) });
  }
  return left;
}
