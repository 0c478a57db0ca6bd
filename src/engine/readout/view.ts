import { presidentEligible } from '../rules/president.ts';
import { jokerStealAvailable } from '../rules/secretCards.ts';
import { secretCardWindowOpen, specialsPhaseOpen } from '../rules/specials.ts';
import {
  ballInPlay,
  dir,
  MATCHBALL_STAGES,
  type Match,
  manualTeam,
  PARAMS,
  type Pair,
  PHASE_BOUNDARIES,
  playState,
  type Side,
} from '../state/index.ts';
import { aimPreview } from './aimPreview.ts';
import { coachView } from './coachView.ts';
import type { Capabilities, MatchView } from './matchView.ts';
import { viewFreeKick, viewSetPiece, viewShootout } from './viewKicks.ts';
import { viewPlayer } from './viewPlayer.ts';
import { presidentBlock, viewCardTargets, viewHand } from './viewSpecials.ts';
import { viewAttributes, viewKeeperSub, viewRotation, viewThreat } from './viewSquads.ts';

/** A reading for both sides. */
const each = <T>(m: Match, read: (m: Match, team: Side) => T): Pair<T> => [read(m, 0), read(m, 1)];

/** What the person may do in this match. */
const capabilities = (m: Match): Capabilities => ({
  mode: m.mode,
  athletes: manualTeam(m) !== null,
  decisions: m.userTeam !== null,
  replay: false,
});

const viewTeam = ({ teams }: Match, team: Side): MatchView['teams'][Side] => {
  const { id, abbr, name } = teams[team];
  return { id, abbr, name };
};

const presidentsOf = (m: Match, team: Side): string[] =>
  m.teamSpecs[team].presidents.map((president) => president.name);

function viewSelection({ selection, diceValue }: Match): MatchView['selection'] {
  if (!selection) return null;
  const { kind, n, gk, serial, team, ids, eligible } = selection;
  const needsKeeper = kind === 'dice' && diceValue === 1;
  return { kind, n, gk, serial, team, ids: [...ids], eligible: [...eligible], needsKeeper };
}

function viewPass({ passPlan, elapsed }: Match): MatchView['pass'] {
  if (!passPlan) return null;
  const { from, to, tx, ty, rp, landing, eta, onTime, at } = passPlan;
  return {
    from,
    to,
    tx,
    ty,
    rp: rp && { ...rp },
    landing: landing && { ...landing },
    eta,
    onTime,
    age: elapsed - at,
  };
}

const viewSanctions = ({ sanctions }: Match): MatchView['sanctions'] =>
  sanctions
    .filter((s) => s.applied && !s.resolved)
    .map(({ team, player, kind, until, second }) => ({ team, player, kind, until, second }));

/** A copy of the match for whoever shows it; whatever he does with it stays there. */
export function getView(m: Match): MatchView {
  const request = m.rotationPending;
  return {
    version: m.version,
    mode: m.mode,
    userTeam: m.userTeam,
    control: m.control,
    rate: m.rate,
    clock: m.clock,
    elapsed: m.elapsed,
    phase: m.phase,
    stage: m.stage,
    timer: m.timer,
    half: m.half,
    score: [...m.score],
    format: { ...m.format },
    diceValue: m.diceValue,
    diceFace: m.diceFace,
    target: m.target,
    rodizio: viewRotation(m),
    mbIndex: m.mbIndex,
    mbClock: m.mbClock,
    mbLabel: m.phase === 'matchball' ? MATCHBALL_STAGES[m.mbIndex]!.label : null,
    finished: m.finished,
    winner: m.winner,
    conclusion: m.conclusion,
    charge: m.charge,
    announce: m.eventTime > 0 ? { text: m.event, time: m.eventTime } : null,
    dropContext: m.dropContext,
    restartKind: m.restartKind,
    restartTeam: m.restartTeam,
    dir: each(m, dir),
    teams: each(m, viewTeam),
    players: m.players.map((p) => viewPlayer(m, p)),
    atributos: viewAttributes(m),
    ball: { ...m.ball, spin: { ...m.ball.spin } },
    selection: viewSelection(m),
    shootout: viewShootout(m),
    ballInPlay: ballInPlay(m),
    playState: playState(m),
    fk: viewFreeKick(m),
    setPiece: viewSetPiece(m),
    presidentUsed: [...m.presidentUsed],
    presidentOutcome: [...m.presidentOutcome],
    cardDoubleUntil: [...m.cardDoubleUntil],
    starPlayer: [...m.starPlayer],
    cardWindow: {
      blockFrom: PHASE_BOUNDARIES.DOUBLE,
      blockTo: PHASE_BOUNDARIES.RESTORE,
      end: PHASE_BOUNDARIES.END,
    },
    presidentEligible: each(m, presidentEligible),
    presidentName: each(m, (_, team) => presidentsOf(m, team)[0] ?? null),
    presidents: each(m, presidentsOf),
    presidentBlock: each(m, presidentBlock),
    rotationPending: request && {
      team: request.team,
      out: request.out,
      in: request.in,
      timer: request.timer,
      total: PARAMS.ROTATION_DECISAO,
    },
    coach: each(m, coachView),
    cardTargets: viewCardTargets(m),
    caps: capabilities(m),
    athleteControl: manualTeam(m) !== null,
    assist: { ...m.assist },
    difficulty: m.difficulty,
    aim: aimPreview(m),
    sanctions: viewSanctions(m),
    secretCardWindowOpen: secretCardWindowOpen(m),
    specialsPhaseOpen: specialsPhaseOpen(m),
    hands: each(m, viewHand),
    jokerSteal: m.userTeam !== null && jokerStealAvailable(m, m.userTeam),
    teamStats: [{ ...m.teamStats[0] }, { ...m.teamStats[1] }],
    gkSub: each(m, viewKeeperSub),
    coverId: m.coverId && [...m.coverId],
    threat: each(m, viewThreat),
    pass: viewPass(m),
  };
}
