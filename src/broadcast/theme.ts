import type { Side } from '#engine';
import {
  type CardDescription,
  type CeremonyMoment,
  isRevealed,
  type WatchedView,
} from './moment.ts';
import { clubTag, pairing } from './names.ts';

/** Colour and title of what is on. */
const THEMES = {
  normal: { color: 0xf3c46b, label: '' },
  opening: { color: 0xf32d47, label: 'MOMENTO TOLVAR' },
  dice: { color: 0xf2c460, label: 'DADO' },
  card: { color: 0x72e5d0, label: 'CARTA SECRETA' },
  president: { color: 0x1babff, label: 'PÊNALTI DO PRESIDENTE' },
  matchball: { color: 0xb071ff, label: 'MATCHBALL' },
  replay: { color: 0xf32d47, label: 'REPLAY' },
  interval: { color: 0x9fb4c8, label: 'INTERVALO' },
  final: { color: 0xe4c57e, label: 'FIM DE JOGO' },
  double: { color: 0xf3c46b, label: 'GOL EM DOBRO' },
} as const;
export type BroadcastKind = keyof typeof THEMES;

/** What the graphics say, and in which colour. */
export interface BroadcastTheme {
  kind: BroadcastKind;
  /** 0xRRGGBB, and the same for a style sheet. */
  color: number;
  css: string;
  label: string;
  detail: string;
  /** False while a card or the dice keeps its secret; the next two are empty until then. */
  revealed: boolean;
  effect: string;
  card: CardDescription | null;
}

function kindOf(view: WatchedView, moment: CeremonyMoment | null): BroadcastKind {
  // A replay without pictures is none.
  const shown = moment?.kind !== 'replay' || moment.preview || moment.frames || view.replay;
  if (moment && shown) return moment.kind;
  const { finished, replay, phase, stage, setPiece } = view;
  if (finished) return 'final';
  if (replay) return 'replay';
  if (phase === 'matchball') return 'matchball';
  if (setPiece?.purpose === 'president') return 'president';
  if (stage === 'dice-roll' || stage === 'dice-select') return 'dice';
  if (stage === 'interval') return 'interval';
  return phase === 'double' ? 'double' : 'normal';
}

/** What is on, in the colour and words of television. */
export function theme(
  view: WatchedView | null | undefined,
  moment: CeremonyMoment | null = null,
): BroadcastTheme {
  const match = view ?? {};
  const kind = kindOf(match, moment);
  const { color, label } = THEMES[kind];
  const revealed = moment ? isRevealed(moment) : match.stage !== 'dice-roll';
  const card = kind === 'card' && moment?.kind === 'card' && revealed ? moment : null;
  return {
    kind,
    color,
    css: `#${color.toString(16).padStart(6, '0')}`,
    label: label || pairing(match),
    detail: detailOf(kind, match, moment, revealed),
    revealed,
    effect: card?.cardEffect.toUpperCase() ?? '',
    card,
  };
}

/** The second line. */
function detailOf(
  kind: BroadcastKind,
  view: WatchedView,
  moment: CeremonyMoment | null,
  revealed: boolean,
): string {
  switch (kind) {
    case 'normal':
      return pairing(view);
    case 'opening':
      return 'A BOLA CAI. O JOGO COMEÇA.';
    case 'double':
      return 'CADA GOL VALE DOIS';
    case 'interval':
      return `${score(view)} · TROCA DE LADO`;
    case 'final':
      return view.winner == null ? pairing(view) : verdict(view, view.winner);
    case 'dice': {
      const value = (moment?.kind === 'dice' && moment.value) || view.diceValue;
      if (!revealed || !value) return 'O DADO DECIDE';
      return `${value} × ${value}${value === 1 ? ' + GOLEIROS' : ''}`;
    }
    case 'card':
      if (!revealed || moment?.kind !== 'card') return 'HORA DE REVELAR';
      return moment.cardLabel.toUpperCase() || 'CARTA REVELADA';
    case 'president': {
      const { team = null, presidentName = '' } = moment?.kind === 'president' ? moment : {};
      const parts = [presidentName.toUpperCase(), team === null ? '' : clubTag(view, team)];
      return parts.filter(Boolean).join(' · ') || 'UMA COBRANÇA. UMA OPORTUNIDADE.';
    }
    case 'matchball': {
      const target =
        view.target || (moment?.kind === 'matchball' && moment.preview && moment.target);
      return target ? `PRIMEIRO A ${target} VENCE` : 'O PRÓXIMO GOL DECIDE';
    }
    case 'replay': {
      if (moment?.kind !== 'replay' || moment.goalTeam === undefined) return 'REVEJA O LANCE';
      const { goalTeam, scorer, points } = moment;
      const by = scorer ? ` · ${scorer.toUpperCase()}` : '';
      return `GOL DE ${clubTag(view, goalTeam)}${by}${points === 2 ? ' · VALE 2' : ''}`;
    }
  }
}

/** Who has won, and how when the goals don't say it. */
function verdict(view: WatchedView, winner: Side): string {
  const won = `${clubTag(view, winner)} VENCE`;
  return view.shootout ? `${won} NO SHOOTOUT · ${view.shootout.score.join(' × ')}` : won;
}

/** Both clubs with their goals between them. */
export const score = (view: WatchedView, [tag, dash] = [' ', ' × ']): string =>
  `${clubTag(view, 0)}${tag}${view.score?.[0] ?? 0}${dash}${view.score?.[1] ?? 0}${tag}${clubTag(view, 1)}`;
