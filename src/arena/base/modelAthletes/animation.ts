import {
  type AnimationAction,
  type AnimationClip,
  AnimationMixer,
  LoopOnce,
  LoopRepeat,
  type Object3D,
  Vector3,
} from 'three';
import { clamp } from '#common';
import type { MatchView, ViewPlayer } from '#engine';
import type { AthleteRig } from '../athlete/rig.ts';
import { sceneX, sceneZ } from '../space.ts';
import {
  CLIPE,
  type Gesture,
  inicioDoGesto,
  LOCOMOCAO,
  ladoDoMergulho,
  type Pace,
  type Playing,
  pesoDoGesto,
  pesosLocomocao,
} from './clips.ts';
import { medirPernas, sentarGlb } from './seats.ts';

/** How they stand who neither move nor act. */
const IDLES = ['idle', 'gk_idle', 'Man_Idle'] as const;
type Idle = (typeof IDLES)[number];
/** Rate per second at which one way of standing passes into another. */
const SHIFT = 8;
/** Whoever runs faster than this takes a ball along without a gesture, m/s. */
const RUNNING = 4.5;

/** How one athlete's model moves. */
export interface Motion {
  model: Object3D;
  /** Height of the model when it stands. */
  chao: number;
  mixer: AnimationMixer;
  clips: ReadonlyMap<string, AnimationClip>;
  gesture: Playing | null;
  /** He dives; until he has landed, no other gesture stops the ball for him. */
  mergulhando: boolean;
  /** He had the ball in the last frame. */
  dono: boolean;
  /** Share of each way of standing, and where the feet are in their cycle, 0 to 1. */
  parados: number[];
  fase: number;
  legs: ReturnType<typeof medirPernas>;
  /** For whoever calibrates the steps: the clip that shows most, and how quickly its steps go. */
  chave: string;
  locoEscala: number | null;
}

export const newMotion = (model: Object3D, clips: Motion['clips']): Motion => ({
  model,
  chao: model.position.y,
  mixer: new AnimationMixer(model),
  clips,
  gesture: null,
  mergulhando: false,
  dono: false,
  parados: IDLES.map(() => 0),
  fase: 0,
  legs: medirPernas(model),
  chave: '',
  locoEscala: null,
});

function actionOf({ clips, mixer }: Motion, name: string): AnimationAction | null {
  const clip = clips.get(name);
  return clip ? mixer.clipAction(clip) : null;
}

/** Plays a clip from `time` on: over and over, or once, and then it holds its last frame. */
function begin(action: AnimationAction, once: boolean, time: number): void {
  action.reset().setLoop(once ? LoopOnce : LoopRepeat, Number.POSITIVE_INFINITY);
  action.clampWhenFinished = once;
  action.time = clamp(time, 0, Math.max(0, action.getClip().duration - 0.02));
  action.play();
}

/** Starts a gesture in the place of the one under way; false when the model has no such clip. */
export function dispararClipe(
  motion: Motion,
  gesture: Gesture,
  speed: number,
  encadeado = false,
): boolean {
  const action = actionOf(motion, gesture.clipe);
  if (!action) return false;
  stopGesture(motion);
  const from = inicioDoGesto(gesture, speed);
  const contato = (gesture.contato - from) / gesture.escala;
  motion.gesture = { gesture, t: 0, contato, encadeado };
  begin(action, !gesture.festa, from);
  action.timeScale = gesture.escala;
  action.weight = Number(encadeado);
  return true;
}

function stopGesture(motion: Motion): void {
  if (motion.gesture) actionOf(motion, motion.gesture.gesture.clipe)?.stop();
  motion.gesture = null;
}

/** Moves the gesture on; returns how much of it shows. */
function playGesture(motion: Motion, speed: number, dt: number): number {
  const { gesture: playing } = motion;
  if (!playing) return 0;
  playing.t += dt;
  const { dura, depois } = playing.gesture;
  if (playing.t >= dura) {
    stopGesture(motion);
    if (depois) dispararClipe(motion, depois, speed, true);
  }
  return motion.gesture ? pesoDoGesto(motion.gesture, speed) : 0;
}

/** Keeps a clip going at a weight, or stops it. */
function keep(action: AnimationAction | null, weight: number): void {
  if (!action) return;
  if (weight <= 0.001) action.stop();
  else if (!action.isScheduled()) begin(action, false, 0);
  action.weight = weight;
}

/** Keeps a cycle of steps at a place of its own; the mixer doesn't move it on. */
function keepStep(action: AnimationAction, weight: number, phase: number): void {
  keep(action, weight);
  action.timeScale = 0;
  action.time = ((phase + 1) % 1) * action.getClip().duration;
}

/** Stands, jogs and runs with the share that a gesture leaves. */
function locomover(motion: Motion, idle: Idle, pace: Pace, rest: number, dt: number): void {
  const { parados } = motion;
  const first = parados.every((share) => share === 0);
  const shift = first ? 1 : 1 - Math.exp(-SHIFT * dt);
  let sum = 0;
  for (let i = 0; i < IDLES.length; i++) {
    parados[i]! += (Number(IDLES[i] === idle) - parados[i]!) * shift;
    sum += parados[i]!;
  }
  for (let i = 0; i < IDLES.length; i++) {
    keep(actionOf(motion, IDLES[i]!), (parados[i]! / sum) * pace.parado * rest);
  }

  const { trote, corrida } = LOCOMOCAO;
  const jog = actionOf(motion, trote.clipe);
  const run = actionOf(motion, corrida.clipe);
  if (!jog || !run) return;
  const moving = pace.trote + pace.corrida;
  const jogs = pace.eTrote / jog.getClip().duration;
  const runs = pace.eCorrida / run.getClip().duration;
  const cycles = moving > 0.001 ? (pace.trote * jogs + pace.corrida * runs) / moving : jogs;
  motion.fase = (motion.fase + dt * cycles) % 1;
  // One phase for both, so that in the middle between them the same foot is down.
  keepStep(jog, pace.trote * rest, motion.fase + trote.fase);
  keepStep(run, pace.corrida * rest, motion.fase + corrida.fase);
}

/** Plays one clip alone, to calibrate its steps; false when the model has no such clip. */
export function trocarClipe(
  motion: Motion,
  clipe: string,
  escala: number,
  { unico = false, inicio = 0, reinicia = false } = {},
): boolean {
  const action = actionOf(motion, clipe);
  if (!action) return false;
  const goesOn = clipe === motion.chave && !reinicia;
  if (!goesOn) {
    const fade = unico ? 0.1 : 0.22;
    if (clipe !== motion.chave) actionOf(motion, motion.chave)?.fadeOut(fade);
    begin(action, unico, inicio);
    action.weight = 1;
    action.fadeIn(fade);
  }
  action.timeScale = escala;
  motion.chave = clipe;
  return true;
}

function readOut(motion: Motion, idle: Idle, pace: Pace, acts: number): void {
  const { parado, trote, corrida, eTrote, eCorrida } = pace;
  const runs = corrida >= Math.max(trote, parado);
  const jogs = !runs && trote >= parado;
  motion.locoEscala = null;
  if (motion.gesture && acts >= 0.5) motion.chave = motion.gesture.gesture.clipe;
  else if (runs || jogs) {
    motion.chave = (runs ? LOCOMOCAO.corrida : LOCOMOCAO.trote).clipe;
    motion.locoEscala = runs ? eCorrida : eTrote;
  } else motion.chave = idle;
}

const ball = new Vector3();

/** Gestures that no event sets off: the dive, and a ball that has come to his feet. */
function react(motion: Motion, rig: AthleteRig, p: ViewPlayer, view: MatchView): void {
  const speed = rig.track.vTela;
  const dives = p.keeper && p.dive > 0;
  if (dives && !motion.mergulhando) {
    rig.group.worldToLocal(ball.set(sceneX(view.ball.x), 0, sceneZ(view.ball.y)));
    dispararClipe(motion, { ...CLIPE.mergulho, clipe: ladoDoMergulho(ball.x) }, speed);
  }
  motion.mergulhando = dives;
  const owns = view.ball.owner === p.id;
  const receives = owns && !motion.dono && !motion.gesture && !p.keeper;
  if (receives && Math.hypot(p.vx, p.vy) < RUNNING) dispararClipe(motion, CLIPE.recepcao, speed);
  motion.dono = owns;
}

/** Moves a model by a frame, on the pitch or on his seat. */
export function animarGlb(
  motion: Motion,
  rig: AthleteRig,
  p: ViewPlayer,
  view: MatchView,
  dt: number,
  seated: boolean,
): void {
  const { model, mixer, legs } = motion;
  const speed = seated ? 0 : rig.track.vTela;
  if (seated) motion.mergulhando = false;
  else react(motion, rig, p, view);
  const acts = playGesture(motion, speed, dt) * Number(!seated);
  if (motion.gesture) actionOf(motion, motion.gesture.gesture.clipe)!.weight = acts;
  const idle = seated || p.president ? 'Man_Idle' : p.keeper ? 'gk_idle' : 'idle';
  const pace = pesosLocomocao(speed);
  locomover(motion, idle, pace, 1 - acts, dt);
  readOut(motion, idle, pace, acts);
  // He leans into the turn that is still ahead of him.
  const lean = -0.12 * rig.track.giro * (1 - acts) * clamp(speed / 6, 0, 1);
  model.rotation.z = clamp(lean, -0.14, 0.14);
  model.position.y = motion.chao;
  mixer.update(dt);
  if (seated && legs) sentarGlb(model, rig.group, legs);
}
