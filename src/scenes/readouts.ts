import { round } from '#common';
import type { EventKind, EventOf, MatchEvent, NimbraEngine, TimedAction } from '#engine';

/** What an athlete does before his action's contact and after it. */
const ACTIONS: Readonly<Record<TimedAction['kind'], readonly [string, string]>> = {
  shoot: ['prepara o chute', 'finaliza e recupera o apoio'],
  pass: ['prepara o passe', 'completa o passe'],
  tackle: ['estende a perna', 'recupera após o bote'],
  stumble: ['perde o equilíbrio', 'perde o equilíbrio'],
  evade: ['escapa do bote', 'escapa do bote'],
  header: ['sobe para cabecear', 'cabeceia e aterrissa'],
  block: ['fecha o caminho da bola', 'recupera após o bloqueio'],
};

const EVENTS: Partial<Record<EventKind, string>> = {
  'kick-intent': 'Preparação do chute/passe',
  shot: 'Contato: chute',
  pass: 'Contato: passe',
  'tackle-attempt': 'Tentativa de desarme',
  tackle: 'Contato: desarme',
  'tackle-missed': 'Bote sem alcance',
  'tackle-evaded': 'Portador escapa',
  'dribble-touch': 'Toque na bola',
  'heavy-touch': 'Toque longo: bola solta',
  goal: 'Gol',
  save: 'Defesa',
  'keeper-claim': 'Goleiro encaixa no alto',
  'keeper-punch': 'Goleiro soca',
};

export const timeText = ({ elapsed }: NimbraEngine): string =>
  `${elapsed.toFixed(3).replace('.', ',')} s`;

const holderOf = ({ ball, byId }: NimbraEngine) => byId.get(ball.owner ?? '');

/** Whoever acts, a tackler first; else whoever has the ball. */
export function actionText(engine: NimbraEngine): string {
  const busy = engine.active().filter((p) => p.action);
  const actor = busy.find((p) => p.action!.kind === 'tackle') ?? busy[0];
  if (actor) {
    const { kind, contacted } = actor.action!;
    return `${actor.name} ${ACTIONS[kind][contacted ? 1 : 0]}`;
  }
  const holder = holderOf(engine);
  if (!holder) return 'Bola em movimento';
  return `${holder.name} ${holder.shield?.active ? 'protege a bola' : 'conduz'}`;
}

export function metricsText(engine: NimbraEngine): string {
  const { events, ball } = engine;
  const first = <K extends EventKind>(kind: K) =>
    events.find((event) => event.kind === kind) as EventOf<K> | undefined;
  const shot = first('shot');
  const tackle = first('tackle');
  const touches = events.filter(({ kind }) => kind === 'dribble-touch').length;
  const holder = holderOf(engine);
  const gap = holder && Math.hypot(ball.x - holder.x, ball.y - holder.y);
  return [
    shot ? `Chute liberado: ${round(shot.at * 1000)} ms. ` : '',
    tackle ? `Alcance no desarme: ${tackle.reach.toFixed(2)} m. ` : '',
    `Toques: ${touches}`,
    gap === undefined ? '' : ` · bola a ${gap.toFixed(2)} m do portador`,
  ].join('');
}

/** None for what the page doesn't tell. */
export function eventText({ kind, at }: MatchEvent): string | null {
  const text = EVENTS[kind];
  return text ? `${at.toFixed(3)} s · ${text}` : null;
}
