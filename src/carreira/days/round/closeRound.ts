import { athletesOf, findClub } from '#clubs';
import { type Batch, currentBatch, type Fixture, leagueTable } from '#competition';
import { type AmbienceEvent, afterRound, benchWatch, isClassic } from '../../ambience/index.ts';
import { playerMorale } from '../../athletes/index.ts';
import { counted } from '../../base/index.ts';
import { addStory, note } from '../../core/journals.ts';
import { once } from '../../core/once.ts';
import { teamName } from '../../core/readings.ts';
import { ofRound } from '../../core/roundTexts.ts';
import { afterRound as settleMarket } from '../../market/index.ts';
import { gossip, presidents, preview, roundup } from '../../news/index.ts';
import type { CareerState } from '../../state/index.ts';
import { tellMarket } from '../bridges/market.ts';
import type { MatchDay } from '../clubsToday.ts';
import { publish } from '../publish.ts';

/** Below this, an athlete's morale is talked about. */
const LOW_SPIRITS = 35;

/** Somebody in low spirits whom nobody has written about this season. */
function lowSpirits(c: CareerState) {
  for (const [nome, { club }] of Object.entries(c.ath)) {
    if (club === null) continue;
    const m = playerMorale(c, nome);
    if (m < LOW_SPIRITS && once(c, `gos:moral:${c.season}:${nome}`)) return { nome, club, m };
  }
  return null;
}

/** Prints what the newspaper has to say about a played round and the next one. */
function printPaper(c: CareerState, { fixtures, label }: Batch, events: readonly AmbienceEvent[]) {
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
  if (!next || next.fixtures === fixtures) return;
  const classicOf = (a: string, b: string) => isClassic(c, a, b);
  publish(c, preview(c, next.fixtures, next.label, classicOf));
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

/** What follows when all games of a round are played; `events` are what they left to talk about. */
export function closeRound(
  c: CareerState,
  batch: Batch,
  day: MatchDay,
  events: readonly AmbienceEvent[],
) {
  for (const event of afterRound(c)) {
    if (event.type !== 'capitao-saiu') continue;
    const { nome, old } = event;
    const body = `${old} deixou o elenco; a braçadeira passa para ${nome}.`;
    note(c, 'vestiario', `${nome} é o novo capitão`, body, { alvo: nome });
  }
  printPaper(c, batch, events);
  tellLeader(c, batch.label);
  tellMarket(c, settleMarket(c, appearances(batch.fixtures, day)));
}
