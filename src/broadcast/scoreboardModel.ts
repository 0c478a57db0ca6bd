import { other, type Pair, type Side } from '#engine';
import type { CeremonyMoment, WatchedView } from './moment.ts';
import { clock, playerTag } from './names.ts';
import { theme } from './theme.ts';

/** A tag beside a club for as long as something lasts. */
export interface ScoreboardChip {
  /** The same while it lasts. */
  id: string;
  kind: 'card' | 'president' | 'red' | 'yellow' | 'sub';
  label: string;
  /** What is left, by the match's clock. */
  timer?: string;
}

export interface ScoreboardSide {
  /** The club still has a secret card, and its president's penalty. */
  card: boolean;
  president: boolean;
  events: ScoreboardChip[];
}

export interface ScoreboardModel {
  teams: Pair<ScoreboardSide>;
  /** Under the clock; empty when the match takes its usual course. */
  center: string;
  /** What a card has done stays off the board. */
  concealed: boolean;
}

const MOST_CHIPS = 3;
const KEEPER_CHANGES: readonly (string | undefined)[] = [
  'GK_EXITING',
  'OUT_EXITING',
  'GK_ENTERING',
];
const SANCTIONS = ['red', 'yellow', 'secret'] as const;

/** What sets this stretch apart from plain seven against seven. */
export function formatTag(view: WatchedView | null | undefined): string {
  const { finished, phase, stage, target, format } = view ?? {};
  const label = format?.label.toUpperCase();
  if (finished) return '';
  if (phase === 'shootout') return 'SHOOTOUT';
  if (phase === 'matchball') return target ? `META ${target}` : 'MATCHBALL';
  if (phase === 'interval' || stage === 'interval') return 'INTERVALO';
  if (phase === 'ramp') return label ? `ESCALONADO · ${label}` : 'ESCALONADO';
  if (phase === 'double') return 'GOL DUPLO';
  if (phase === 'dice' && label && format?.n !== 7) return `DADO · ${label}`;
  return '';
}

/** What stands beside each club and under the clock. */
export function scoreboard(
  view: WatchedView | null | undefined,
  moment: CeremonyMoment | null = null,
  { concealCard = false } = {},
): ScoreboardModel {
  const match = view ?? {};
  const { kind, revealed, detail } = theme(match, moment);
  const concealed = concealCard || (kind === 'card' && !revealed);
  const chips = (team: Side) => [
    ...ceremonyChips(match, moment, revealed, team),
    ...setPieceChips(match, moment, concealed, team),
    ...sanctionChips(match, concealed, team),
    ...(concealed || (moment?.kind === 'card' && moment.team === team)
      ? []
      : effectChips(match, team)),
    ...keeperChips(match, team),
  ];
  // While its last goal is looked at, a match does not count as finished.
  const isOver = match.finished || match.stage === 'finished';
  const side = (team: Side): ScoreboardSide => ({
    card: match.hands?.[team].some(({ used }) => !used) ?? false,
    president: !match.presidentUsed?.[team],
    events: isOver ? [] : chips(team).slice(0, MOST_CHIPS),
  });
  let center = formatTag(match);
  if (kind === 'replay') center = 'REPLAY';
  if (moment?.kind === 'dice') center = revealed ? `DADO · ${detail}` : 'DADO';
  return { teams: [side(0), side(1)], center, concealed };
}

function ceremonyChips(
  { setPiece }: WatchedView,
  moment: CeremonyMoment | null,
  revealed: boolean,
  team: Side,
): ScoreboardChip[] {
  if (moment?.kind === 'card' && moment.team === team) {
    const label = (revealed && moment.cardLabel.toUpperCase()) || 'CARTA SECRETA';
    return [{ id: 'moment', kind: 'card', label }];
  }
  if (moment?.kind === 'president' && (moment.team ?? setPiece?.attackingTeam) === team) {
    return [{ id: 'moment', kind: 'president', label: 'PÊNALTI DO PRESIDENTE' }];
  }
  return [];
}

/** A reverse penalty belongs to the club whose card it is, not to the one that takes it. */
function setPieceChips(
  { setPiece }: WatchedView,
  moment: CeremonyMoment | null,
  concealed: boolean,
  team: Side,
): ScoreboardChip[] {
  if (!setPiece || moment?.kind === 'card' || moment?.kind === 'president') return [];
  const { purpose, kind, attackingTeam } = setPiece;
  const reverse = purpose === 'card-reverso';
  if (team !== (reverse ? other(attackingTeam) : attackingTeam)) return [];
  if (purpose === 'president') return [{ id: 'setpiece', kind: 'president', label: 'PÊNALTI' }];
  if (concealed) return [];
  const label = reverse ? 'PÊNALTI REVERSO' : kind === 'shootout' ? 'SHOOTOUT' : 'PÊNALTI';
  return [{ id: 'setpiece', kind: 'card', label }];
}

function sanctionChips(view: WatchedView, concealed: boolean, team: Side): ScoreboardChip[] {
  const { sanctions = [], clock: now = 0 } = view;
  return SANCTIONS.filter((kind) => kind !== 'secret' || !concealed).flatMap((kind) =>
    sanctions
      .filter((one) => one.kind === kind && one.team === team && one.until > now)
      .map(({ player, until }) => ({
        id: `sanction-${player}`,
        kind: kind === 'secret' ? 'card' : kind,
        label: playerTag(view, player),
        timer: clock(until - now),
      })),
  );
}

/** What a turned card still does. */
function effectChips(view: WatchedView, team: Side): ScoreboardChip[] {
  const left = (view.cardDoubleUntil?.[team] ?? 0) - (view.clock ?? 0);
  const star = view.starPlayer?.[team];
  const chips: ScoreboardChip[] = [];
  if (left > 0) chips.push({ id: 'double', kind: 'card', label: 'GOL ×2', timer: clock(left) });
  if (star) chips.push({ id: 'star', kind: 'card', label: `★ ${playerTag(view, star)}` });
  return chips;
}

const keeperChips = ({ gkSub }: WatchedView, team: Side): ScoreboardChip[] =>
  KEEPER_CHANGES.includes(gkSub?.[team]?.state)
    ? [{ id: 'gk-sub', kind: 'sub', label: 'TROCA DE GOLEIRO' }]
    : [];
