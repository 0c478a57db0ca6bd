import { round, store } from '#common';
import type { MatchEvent } from '#engine';
import { createSound } from './createSound.ts';
import { AMBIENCE, CALM } from './crowd.ts';
import { FROM_ENGINE } from './events/fromEngine.ts';
import { leavePresident, MOMENT_CUES } from './events/fromMoment.ts';
import type { Seen } from './events/placement.ts';
import { CUES } from './files.ts';
import { type AudioFrame, playFrame } from './frame.ts';
import { sweep, turnSound } from './graph.ts';
import { buildInterface, type InterfaceGraph, UI_CUES } from './interfaceSounds.ts';
import { readRecordings } from './recordings.ts';
import type { ResponseContext } from './responses/response.ts';
import { emit, RESPONSES } from './responses/responses.ts';
import type { AudioTraceEntry, HeardView, Sound } from './sound.ts';
import { isTraced } from './trace.ts';
import * as owned from './tracks/owned.ts';
import { isCeremony } from './tracks/owners.ts';

declare module '#common' {
  interface Modules {
    VelboAudio: VelboAudio;
  }
}

const ENABLED = 'velboNimbra.audio';

type StateLabel = 'PAUSA' | 'REPRISE' | 'MOMENTO' | 'CONTAGEM' | 'AO_VIVO';

function labelOf(view: HeardView, { paused, replay, moment }: Partial<AudioFrame>): StateLabel {
  if (paused) return 'PAUSA';
  if (replay) return 'REPRISE';
  if (moment && isCeremony(moment)) return 'MOMENTO';
  return view.stage === 'countdown' ? 'CONTAGEM' : 'AO_VIVO';
}

/** Everything that sounds, in a match and outside. It listens to the match and never changes it. */
export class VelboAudio {
  readonly CUES = CUES;
  readonly RESPONSES = RESPONSES;
  readonly FROM_ENGINE = FROM_ENGINE;
  readonly MOMENT_CUES = MOMENT_CUES;
  readonly AMBIENCE = AMBIENCE;
  readonly EVENT_TRACKS = Object.freeze(Object.keys(owned.EVENT_TRACKS));

  /** For people who look into the sound. */
  state: StateLabel = 'AO_VIVO';
  /** The last things that sounded, when the page's address asks for them. */
  readonly trace: AudioTraceEntry[] | null = isTraced(location.search) ? [] : null;

  #enabled = store.get(ENABLED) !== 'off';
  /** Both are built at the first gesture, since browsers allow no sound before. */
  #sound: Sound | null = null;
  #interface: InterfaceGraph | null = null;

  constructor() {
    // No frame comes from a hidden page to say that its match pauses.
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) this.#rest(true);
    });
  }

  /** Call it at every gesture of the person. */
  unlock(): void {
    if (!('AudioContext' in globalThis)) return;
    this.#sound ??= createSound(this.#enabled, this.trace);
    this.#interface ??= buildInterface(this.#enabled);
    if (!this.#sound.graph.resting) wake(this.#sound.graph.context);
    wake(this.#interface.context);
  }

  setEnabled(enabled: boolean): void {
    this.#enabled = enabled;
    store.set(ENABLED, enabled ? 'on' : 'off');
    for (const graph of [this.#sound?.graph, this.#interface]) {
      if (graph) turnSound(graph, enabled);
    }
  }

  /** Somebody tapped a button. */
  ui(): void {
    this.uiCue('tap');
  }

  /** A sound of the screens outside a match; one that there isn't is silent. */
  uiCue(name: string): void {
    if (!this.#enabled || !this.#sound || this.#interface?.context.state !== 'running') return;
    if (!Object.hasOwn(UI_CUES, name)) return;
    UI_CUES[name as keyof typeof UI_CUES](this.#sound, this.#interface.buses);
  }

  /** Lets a frame be heard; `view` and `events` are what is drawn. */
  update(
    view: HeardView,
    events: readonly MatchEvent[],
    renderer: Seen,
    frame: Partial<AudioFrame> = {},
  ): void {
    const s = this.#sound;
    // Whatever is computed from a ball that is nowhere would stay so.
    if (!s || !Number.isFinite(view.ball.x + view.ball.y)) return;
    this.#rest(frame.paused === true);
    this.state = labelOf(view, frame);
    sweep(s.graph);
    const heard = this.#enabled && !s.graph.resting && s.graph.context.state === 'running';
    if (!heard) {
      s.prevBall = null;
      if (!s.graph.resting) leavePresident(s, frame.moment);
      return;
    }
    try {
      playFrame(s, view, events, renderer, frame);
    } catch (error) {
      // Whoever calls may call no more, and the crowd would go on for ever.
      this.#rest(true);
      throw error;
    }
  }

  /** Stops the arena's clock, and with it all that sounds there, or lets it go on. */
  #rest(resting: boolean): void {
    const graph = this.#sound?.graph;
    if (!graph || graph.resting === resting) return;
    graph.resting = resting;
    if (resting) {
      sweep(graph);
      graph.context.suspend().catch(() => {});
    } else wake(graph.context);
  }

  /** Seconds into a long track, or none while it does not play. */
  trackTime(name: string): number | null {
    return this.#sound && owned.trackTime(this.#sound, name);
  }

  endEventAudio(id: string, fade?: number, reason?: string): void {
    if (this.#sound) owned.endEventAudio(this.#sound, id, fade, reason);
  }

  /** Between two matches. */
  stopAllEventAudio(): void {
    if (!this.#sound) return;
    owned.stopAllEventAudio(this.#sound);
    // The network may have been away when they were asked for.
    void readRecordings(this.#sound);
  }

  /** Lets a game event sound that no match has raised. */
  emit(name: string, context?: Partial<ResponseContext>): void {
    const s = this.#sound;
    if (s && this.#enabled && !s.graph.resting) emit(s, name, context);
  }

  /** For the debug overlay. */
  debugState() {
    const s = this.#sound;
    const now = s?.graph.context.currentTime ?? 0;
    const sounds = [...(s?.owned.values() ?? [])];
    return {
      ambiencia: {
        camada: 'CROWD_BASE + CROWD_MURMUR',
        nivel: round(s?.crowd.intensity ?? CALM, 2),
        duck: s && round(s.crowd.duck, 2),
      },
      eventos: sounds.map(({ id, audio, owner, startedAt, expectedEnd, offset }) => ({
        evento: id,
        audio,
        dono: owner,
        loop: false,
        tempo: round(now - startedAt + offset, 2),
        duracao: round(expectedEnd - startedAt, 2),
      })),
      orfas: s?.orphans ?? 0,
      momento: s?.scene.moment?.kind ?? null,
    };
  }
}

/** A browser may refuse; the next gesture asks again. */
function wake(context: AudioContext): void {
  if (context.state !== 'running') context.resume().catch(() => {});
}
