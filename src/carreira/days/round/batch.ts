import { athletesOf, findClub } from '#clubs';
import {
  type Batch,
  currentBatch,
  type Fixture,
  isPlayed,
  leagueTable,
  loserOf,
  type MatchResult,
  RULES,
  simulateBatch,
  winnerOf,
} from '#competition';
import {
  type AmbienceEvent,
  afterResult,
  afterRound,
  benchWatch,
  isClassic,
} from '../../ambience/index.ts';
import { afterFixture, playerMorale, teamMorale } from '../../athletes/index.ts';
import { counted } from '../../base/index.ts';
import { CONFIG } from '../../core/config.ts';
import { addStory, note } from '../../core/journals.ts';
import { once } from '../../core/once.ts';
import { teamName } from '../../core/readings.ts';
import type { MatchDay } from '../../core/registers.ts';
import { ofRound } from '../../core/roundTexts.ts';
import { afterRound as settleMarket } from '../../market/index.ts';
import { gossip, presidents, preview, result as report, roundup } from '../../news/index.ts';
import type { CareerState } from '../../state/index.ts';
import { tellMarket } from '../bridges/market.ts';
import { expireDecisions } from '../inbox/decisions.ts';
import { tellLosses } from '../medical.ts';
import { publish } from '../publish.ts';
import { judgeCoach } from './boards.ts';
import { payRound, payWin } from './economy.ts';

const { morale } = CONFIG;
/** Below this, an athlete's morale is talked about. */
const LOW_SPIRITS = 35;

/** The user's match of a round; what was played in the arena says more than the edition's record. */
export interface OwnMatch {
  fixture: Fixture;
  result: MatchResult;
}

/** What a played game means for both clubs, once; answers what people will talk about. */
function settleGame(
  c: CareerState,
  fixture: Fixture,
  label: string,
  { R }: MatchDay,
  result?: MatchResult,
): AmbienceEvent[] {
  const effects = afterFixture(c, fixture, result, { R });
  if (!effects) return [];
  tellLosses(c, effects, label);
  const [winner, loser] = [winnerOf(fixture)!, loserOf(fixture)!];
  const style = fixture.result!.shootout ? morale.shootoutWin : morale.matchballWin;
  teamMorale(c, winner, morale.win + style, 'vitoria');
  teamMorale(c, loser, morale.loss, 'derrota');
  payWin(c, fixture, label);
  if (!fixture.challenger) {
    judgeCoach(c, winner, RULES.board.win);
    judgeCoach(c, loser, RULES.board.loss);
  }
  const photos = result && 'photos' in result ? result.photos : [];
  publish(c, { kind: 'resultado', ...report(c, fixture, label, photos) });
  return fixture.challenger ? [] : afterResult(c, fixture);
}

/** Somebody in low spirits whom nobody has written about this season. */
function lowSpirits(c: CareerState) {
  for (const [nome, { club }] of Object.entries(c.ath)) {
    if (club === null) continue;
    const m = playerMorale(c, nome);
    if (m < LOW_SPIRITS && once(c, `gos:moral:${c.season}:${nome}`)) return { nome, club, m };
  }
  return null;
}

/** What follows when all games of a round are played. */
function closeRound(c: CareerState, { fixtures, label }: Batch, events: readonly AmbienceEvent[]) {
  for (const event of afterRound(c)) {
    if (event.type !== 'capitao-saiu') continue;
    const { nome, old } = event;
    const body = `${old} deixou o elenco; a braçadeira passa para ${nome}.`;
    note(c, 'vestiario', `${nome} é o novo capitão`, body);
  }
  publish(c, roundup(c, label, fixtures));
  for (const story of presidents(c, fixtures)) publish(c, story);
  const low = lowSpirits(c);
  const talk = {
    bench: benchWatch(c),
    protest: events.filter((event) => event.type === 'protesto'),
    classic: events.filter((event) => event.type === 'classico-nasce'),
    low,
  };
  for (const story of gossip(c, talk)) publish(c, story);
  const next = currentBatch(c.comp);
  if (next && next.fixtures !== fixtures) {
    publish(
      c,
      preview(c, next.fixtures, next.label, (a, b) => isClassic(c, a, b)),
    );
  }
}

function tellLeader(c: CareerState, label: string) {
  const { comp } = c;
  if (comp.kind !== 'league' || comp.stage !== 'regular') return;
  const [first, second] = leagueTable(comp);
  if (!first || !second || first.j === 0) return;
  const points = counted(first.pts, 'ponto', 'pontos');
  addStory(
    c,
    'tabela',
    `${teamName(c, first.abbr)} lidera a Liga depois ${ofRound(label)}`,
    `${points} em ${counted(first.j, 'jogo', 'jogos')}; ${teamName(c, second.abbr)} vem logo atrás.`,
    [first.abbr],
  );
}

/** Who played in a round and who could have, as the market keeps count of promises. */
function appearances(fixtures: readonly Fixture[], { register }: MatchDay): Set<string> {
  const played = new Set<string>();
  for (const { home, away, result } of fixtures) {
    for (const [side, abbr] of [home, away].entries()) {
      const club = findClub(register, abbr);
      if (!result?.lineups || !club) continue;
      for (const nome of result.lineups[side]!) played.add(`${abbr}:${nome}`);
      for (const { athlete } of athletesOf(club)) played.add(`${abbr}:avail:${athlete.nome}`);
    }
  }
  return played;
}

/**
 * Applies the played games of a round to all ten clubs, each once: a dismissal can leave the others
 * for later, and what the round as a whole brings waits for them.
 */
export function processBatch(c: CareerState, batch: Batch, day: MatchDay, own?: OwnMatch) {
  const { fixtures, label } = batch;
  expireDecisions(c);
  const round = fixtures.find((fixture) => fixture.round !== undefined)?.round;
  if (round !== undefined && once(c, `rod:${c.season}:${c.comp.kind}:${round}`)) payRound(c, label);
  const events = fixtures.filter(isPlayed).flatMap((fixture) => {
    const result = fixture === own?.fixture ? own.result : undefined;
    return settleGame(c, fixture, label, day, result);
  });
  if (!fixtures.every(isPlayed)) return;
  closeRound(c, batch, events);
  tellLeader(c, label);
  tellMarket(c, settleMarket(c, appearances(fixtures, day)));
}

export interface SimulationOptions {
  /** Formation ids by club. */
  formations?: Readonly<Record<string, string>>;
}

/** Plays what is open of a round off screen. */
export function playRest(
  c: CareerState,
  { register, R }: MatchDay,
  { formations }: SimulationOptions,
) {
  simulateBatch(register, c.comp, { ratings: R, ...(formations && { formations }) });
}
