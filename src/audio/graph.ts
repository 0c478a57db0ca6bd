/** Levels of the buses, and how much of each comes back from the hall. */
const BUSES = {
  /** Everything that touches the ball, with net and posts. */
  BALL: { level: 0.9, echo: 0.16 },
  /** Bodies, slides and running feet. */
  PLAYER: { level: 0.75, echo: 0.1 },
  /** Keepers' hands, bodies and dives. */
  GK: { level: 0.85, echo: 0.14 },
  REFEREE: { level: 0.8, echo: 0.3 },
  CROWD: { level: 0.7, echo: 0 },
  /** The hall's own rumble and murmur. */
  STADIUM: { level: 0.55, echo: 0 },
  /** The interface. */
  UI: { level: 0.5, echo: 0 },
  /** Ceremonies. */
  MOMENTS: { level: 0.8, echo: 0.22 },
} as const;
export type BusName = keyof typeof BUSES;
export const ALL_BUSES = Object.keys(BUSES) as BusName[];

export interface Bus {
  /** For what runs all the time. */
  readonly level: GainNode;
  /** For voices. It is taken out with all that still sounds in it, and replaced. */
  input: GainNode;
  /** White noise that bursts are cut from. */
  readonly noise: AudioBuffer;
}

export interface Graph<Name extends BusName = BusName> {
  readonly context: AudioContext;
  readonly master: GainNode;
  /** Of the master while the sound is on. */
  readonly volume: number;
  readonly buses: Readonly<Record<Name, Bus>>;
  /** Stages that fade out, each with the time, on the context's clock, at which it has. */
  leaving: { stage: GainNode; until: number }[];
  /** Its clock stands, or is about to. */
  resting: boolean;
}

/** What cannot be heard. Exponential ramps end here, since they can't reach 0. */
export const SILENCE = 0.0001;

/** Seconds that the hall rings, and before its first reflection. */
const ECHO = { length: 1.3, lead: 0.012, decay: 4.2, level: 0.6 };
/** The least that a fade takes, since a cut clicks. */
const SHORTEST_FADE = 0.02;

export function buildGraph<Name extends BusName>(
  context: AudioContext,
  names: readonly Name[],
  enabled: boolean,
  volume = 1,
): Graph<Name> {
  const master = new GainNode(context, { gain: enabled ? volume : 0 });
  const compressor = new DynamicsCompressorNode(context, {
    threshold: -14,
    ratio: 3,
    attack: 0.004,
    release: 0.18,
    knee: 30,
  });
  master.connect(compressor).connect(context.destination);
  const hall = new ConvolverNode(context, { buffer: impulse(context) });
  hall.connect(new GainNode(context, { gain: ECHO.level })).connect(master);
  const noise = whiteNoise(context, 1.5);

  const buildBus = (name: Name): Bus => {
    const { level: gain, echo } = BUSES[name];
    const level = new GainNode(context, { gain });
    level.connect(master);
    // What leaves a bus leaves the hall as well: it hears the bus at its level.
    if (echo > 0) level.connect(new GainNode(context, { gain: echo / gain })).connect(hall);
    return { level, input: stageOf(level), noise };
  };
  const buses = Object.fromEntries(names.map((name) => [name, buildBus(name)]));
  return {
    context,
    master,
    volume,
    buses: buses as Record<Name, Bus>,
    leaving: [],
    resting: false,
  };
}

/** Turns the volume up, or down to nothing. */
export function turnSound<Name extends BusName>(graph: Graph<Name>, enabled: boolean): void {
  const { master, volume, context } = graph;
  master.gain.setTargetAtTime(enabled ? volume : 0, context.currentTime, 0.05);
}

/** A gain of 1 in front of a node. */
export function stageOf(next: AudioNode): GainNode {
  const stage = new GainNode(next.context);
  stage.connect(next);
  return stage;
}

/** White noise that grows darker and fades, another on each side. */
function impulse(context: BaseAudioContext): AudioBuffer {
  const { sampleRate } = context;
  const length = Math.floor(sampleRate * ECHO.length);
  const buffer = new AudioBuffer({ numberOfChannels: 2, length, sampleRate });
  for (const side of [0, 1]) {
    const samples = buffer.getChannelData(side);
    let dark = 0;
    for (let i = 0; i < length; i++) {
      const time = i / sampleRate;
      dark += (Math.random() * 2 - 1 - dark) * 0.35;
      samples[i] = time < ECHO.lead ? 0 : dark * Math.exp(-ECHO.decay * time);
    }
  }
  return buffer;
}

export function whiteNoise({ sampleRate }: BaseAudioContext, seconds: number): AudioBuffer {
  const length = Math.max(1, Math.floor(sampleRate * seconds));
  const buffer = new AudioBuffer({ length, sampleRate });
  const samples = buffer.getChannelData(0);
  for (let i = 0; i < length; i++) samples[i] = Math.random() * 2 - 1;
  return buffer;
}

/** Fades a stage out and takes it from the graph, with whatever was still to sound in it. */
export function fadeOut(graph: Graph, stage: GainNode, seconds: number): void {
  if (graph.resting) {
    // A fade would wait for the clock and be heard in the next match.
    stage.disconnect();
    return;
  }
  const now = graph.context.currentTime;
  const until = now + Math.max(SHORTEST_FADE, seconds);
  const { gain } = stage;
  const { value } = gain;
  gain.cancelScheduledValues(now);
  gain.setValueAtTime(value, now);
  gain.linearRampToValueAtTime(SILENCE, until);
  graph.leaving.push({ stage, until });
}

/** Takes out what has faded. */
export function sweep(graph: Graph): void {
  if (graph.leaving.length === 0) return;
  const now = graph.context.currentTime;
  graph.leaving = graph.leaving.filter(({ stage, until }) => {
    const fades = until > now && !graph.resting;
    if (!fades) stage.disconnect();
    return fades;
  });
}

/** Ends all voices. What runs all the time goes on. */
export function clearBuses(graph: Graph, fade: number): void {
  for (const bus of Object.values(graph.buses)) {
    fadeOut(graph, bus.input, fade);
    bus.input = stageOf(bus.level);
  }
}
