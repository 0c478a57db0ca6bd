/** Runs in the page of the renderer's tests: real matches, and what the backend says of them. */
import { type MatchView, PARAMS } from '#engine';
import { halfBlackBall, manOfBoxes } from './modelAthletes/model.fixture.ts';
import { openPlay } from './openPlay.fixture.ts';
import { type RendererOptions, Velbo3D } from './velbo3d.ts';

function begin({ teams, players }: MatchView, options: RendererOptions = {}): Velbo3D {
  // Small, for without a graphics processor every pixel takes its time.
  document.body.innerHTML = '<canvas style="width: 320px; height: 180px">';
  return new Velbo3D(document.querySelector('canvas')!, { teams, players, ...options });
}

async function arena(view: MatchView, options?: RendererOptions): Promise<Velbo3D> {
  const renderer = begin(view, options);
  await renderer.ready;
  return renderer;
}

/** Gives an arena up while it is still being prepared; returns what it has built all the same. */
export async function overtaken() {
  const view = openPlay('KIV', 'R8N');
  const renderer = begin(view);
  renderer.resetMatchPresentation();
  renderer.render(view, 1 / 60, []);
  renderer.dispose();
  await renderer.ready;
  return renderer.scene.children.length;
}

/** Draw calls of a frame, and athletes on the pitch. */
export async function frame() {
  const view = openPlay('KIV', 'R8N');
  const renderer = await arena(view);
  renderer.render(view, 1 / 60, []);
  const calls = renderer.debugDesenho().chamadas;
  renderer.dispose();
  renderer.dispose();
  renderer.render(view, 1 / 60, []);
  return { calls, athletes: view.players.filter((p) => p.active).length };
}

/** How high the ball is drawn in the hands of a keeper who lies, and of the same one on his feet. */
export async function heldBall() {
  const view = openPlay('KIV', 'R8N');
  const renderer = await arena(view);
  renderer.renderer.render = () => {};
  const keeper = view.players.find((p) => p.active && p.keeper)!;
  view.ball.owner = keeper.id;
  const heightWith = (down: number) => {
    Object.assign(keeper, { holding: true, down, gkMove: null, action: null });
    for (let frame = 0; frame < 60; frame++) renderer.render(view, 1 / 60, []);
    return renderer.ball.mesh.position.y;
  };
  const heights = { lying: heightWith(PARAMS.GK_DOWN), standing: heightWith(0) };
  renderer.dispose();
  return heights;
}

/** Geometries and textures before and after so many changes of the ball's owner. */
export async function carriers(changes: number) {
  history.replaceState(null, '', '?nomes=1');
  const view = openPlay('KIV', 'R8N');
  const renderer = await arena(view);
  const athletes = view.players.filter((p) => p.active);
  const draw = renderer.renderer.render.bind(renderer.renderer);
  const counts = [];
  for (let change = 0; change <= changes; change++) {
    view.ball.owner = athletes[change % athletes.length]!.id;
    // Drawing takes long without a graphics processor: only the first frames and the last one are.
    renderer.renderer.render = change < 3 || change === changes ? draw : () => {};
    renderer.render(view, 1 / 60, []);
    const { geometrias, texturas } = renderer.debugDesenho();
    counts.push({ geometrias, texturas });
  }
  renderer.dispose();
  return { shown: renderer.nameTag.sprite.visible, before: counts[2]!, after: counts.at(-1)! };
}

/** What is left on the graphics processor after each pairing. */
export async function pairings(clubs: string[]) {
  const left = [];
  for (const [i, host] of clubs.entries()) {
    const view = openPlay(host, clubs[(i + 1) % clubs.length]!);
    const renderer = await arena(view);
    renderer.render(view, 1 / 60, []);
    renderer.dispose();
    const { geometrias, texturas } = renderer.debugDesenho();
    left.push({ geometrias, texturas });
  }
  return left;
}

/** Where an athlete moves on screen when the person pushes the stick right and down. */
export async function pushes() {
  const view = openPlay('KIV', 'R8N');
  const renderer = await arena(view);
  const moves = [];
  for (const mode of ['tv', 'action', 'tactical']) {
    renderer.setMode(mode);
    renderer.render(view, 1 / 60, []);
    for (const [x, y] of [
      [1, 0],
      [0, 1],
    ] as const) {
      const to = renderer.inputToWorld(x, y);
      const from = renderer.target.clone().project(renderer.camera);
      const moved = renderer.target.clone();
      moved.x += to.x;
      moved.z += to.y;
      moved.project(renderer.camera).sub(from);
      const aspect = renderer.camera.aspect;
      moves.push({ mode, x, y, right: moved.x * aspect, down: -moved.y });
    }
  }
  renderer.dispose();
  return moves;
}

/** Athletes who are seen, those whose figure a model hides, and what is left once all is disposed. */
export async function models(athlete: 'man' | 'missing') {
  const files = new Map([
    ['man', manOfBoxes],
    ['ball', halfBlackBall],
  ]);
  const loader = { loadAsync: async (address: string) => files.get(address)!() };
  const view = openPlay('KIV', 'R8N');
  const renderer = await arena(view, { glb: { loader, athlete, ball: 'ball' } });
  const { mesh } = renderer.ball;
  while (!Array.isArray(mesh.material)) await new Promise(requestAnimationFrame);
  renderer.render(view, 1 / 60, []);
  const seen = [...renderer.rigs.values()].filter(({ group }) => group.visible);
  const hidden = seen.filter(({ pose }) => !pose.visible);
  renderer.dispose();
  const { geometrias, texturas } = renderer.debugDesenho();
  return { seen: seen.length, hidden: hidden.length, left: geometrias + texturas };
}
