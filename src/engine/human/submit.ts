import { confirmSelection } from '../flow/confirmSelection.ts';
import { endInterval } from '../flow/dice.ts';
import { requestFieldSub } from '../rules/fieldSub.ts';
import { setMentality } from '../rules/mentality.ts';
import { presidentPenalty } from '../rules/president.ts';
import { resolveRotation, setRotation } from '../rules/rotation.ts';
import { playCard } from '../rules/secretCards.ts';
import { applyTacticsPatch } from '../rules/tacticsPatch.ts';
import { entryOf } from '../squad/plan.ts';
import { select } from '../squad/possession.ts';
import {
  type CommandKind,
  type CommandResult,
  type EngineCommand,
  type Handlers,
  isDuel,
  type Match,
  manualTeam,
  type Payload,
  type RefusalReason,
  refuse,
  type SetPieceState,
  type Side,
} from '../state/index.ts';
import { setAssist } from './assist.ts';
import { callPress, manualTackle } from './defending.ts';
import { setDifficulty } from './difficulty.ts';
import { pass, shoot } from './kicks.ts';
import { dash, skillMove } from './skillMoves.ts';

type Answer = CommandResult<Record<string, unknown>>;

export const acceptIf = (done: boolean, reason: RefusalReason): Answer =>
  done ? { accepted: true } : refuse(reason);

type Ceremony = (m: Match, payload: Payload, team: number | null) => Answer;

/** Between two stretches of play, also for a person who controls nobody. */
const CEREMONIES: Partial<Record<CommandKind, Ceremony>> = {
  select(m, { ids }, team) {
    if (!m.selection) return refuse('no-selection');
    if (team !== m.userTeam) return refuse('not-your-selection');
    return acceptIf(confirmSelection(m, ids), 'invalid-selection');
  },
  skipInterval(m) {
    if (m.stage !== 'interval') return refuse('not-interval');
    endInterval(m);
    return { accepted: true };
  },
};

/** For the athlete whom the person moves. */
export const MOVES = {
  pass: (m) => acceptIf(pass(m), 'no-ball'),
  shoot: (m, { power }) => acceptIf(shoot(m, power), 'no-ball'),
  dribble: (m) => acceptIf(dash(m), 'cooldown'),
  switch(m) {
    if (isDuel(m)) return refuse('shootout');
    return acceptIf(select(m, false), 'no-other-player');
  },
  skill: (m, { move }) => skillMove(m, move),
  tackle: (m, { style }) => manualTackle(m, style),
  press: (m) => callPress(m),
} satisfies Handlers;

/** For the person's club, and his own settings. */
export const DECISIONS = {
  takeKick,
  coach,
  difficulty: (m, { level }) => setDifficulty(m, level),
  assist: (m, payload) => setAssist(m, payload),
  playCard: (m, payload, team) => playCard(m, team, payload),
  presidentPenalty(m, { president }, team) {
    const answer = presidentPenalty(m, team, president);
    return answer.accepted ? { accepted: true } : refuse(answer.reason);
  },
  mentality: (m, { value }, team) => setMentality(m, team, value),
  tacticsPatch: (m, payload, team) => applyTacticsPatch(m, team, payload),
  substitute: (m, { outId, inId }, team) =>
    requestFieldSub(m, team, String(outId), String(inId), 'manual'),
  rotationPrefs: (m, { mode, minutes }, team) => setRotation(m, team, mode, minutes),
  rotationAnswer: (m, { ok }, team) =>
    m.rotationPending?.team === team
      ? resolveRotation(m, Boolean(ok), 'resposta')
      : refuse('sem-pedido'),
} satisfies Handlers;

/** The person takes his side's one-off kick, or leaves it to the computer. */
function takeKick(m: Match, { manual }: Payload, team: Side): Answer {
  const kick = m.setPiece;
  if (kick?.attackingTeam !== team) return refuse('no-set-piece');
  if (kick.kicked) return refuse('already-kicked');
  if (manual === false) {
    leaveKick(kick);
  } else {
    kick.manual = true;
    m.control = kick.taker;
  }
  return { accepted: true };
}

/** The computer has less time for a penalty than a person, and has it from now on. */
function leaveKick(kick: SetPieceState): void {
  if (kick.manual && kick.kind === 'penalty') kick.elapsed = 0;
  kick.manual = false;
}

/** From now on the computer moves his athletes, also in a kick that waits for him. */
function coach(m: Match): Answer {
  m.mode = 'coach';
  if (m.setPiece) leaveKick(m.setPiece);
  return { accepted: true };
}

function answerTo(m: Match, kind: CommandKind, payload: Payload, team: number | null): Answer {
  if (m.finished) return refuse('finished');
  const ceremony = entryOf(CEREMONIES, kind);
  if (ceremony) return ceremony(m, payload, team);
  const { userTeam } = m;
  if (userTeam === null || team !== userTeam) return refuse('no-control');
  if (m.selection) return refuse('selection-pending');
  const move = entryOf(m.generation.moves, kind);
  if (move && manualTeam(m) === null) return refuse('athletes-ai');
  const handler = move ?? entryOf(m.generation.decisions, kind);
  return handler ? handler(m, payload, userTeam) : refuse('unknown');
}

/**
 * Carries out what a person orders between two steps. Accepted commands are logged, and the match
 * can be played again from them; a refused one changes nothing and draws nothing.
 */
export function submit(m: Match, command: EngineCommand): Answer {
  const { kind } = command;
  // A copy, so that neither the match nor its log shares anything with the caller.
  let payload = structuredClone(command.payload ?? null);
  // A pause empties the charge, of which the log knows nothing.
  if (kind === 'shoot') payload = { ...payload, power: payload?.power ?? m.charge };
  const team = command.team ?? m.userTeam;
  const answer = answerTo(m, kind, payload ?? {}, team);
  if (answer.accepted) {
    m.seq++;
    m.commands.push({ seq: m.seq, tick: m.tick, kind, team, payload });
  } else {
    m.rejected++;
  }
  return answer;
}
