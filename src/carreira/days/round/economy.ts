import { type Edition, type Fixture, placement, winnerOf } from '#competition';
import { payroll } from '../../athletes/index.ts';
import { thousands } from '../../base/index.ts';
import { CONFIG } from '../../core/config.ts';
import { moveMoney } from '../../core/journals.ts';
import type { CareerState } from '../../state/index.ts';

const { economy } = CONFIG;

/** Every club gets its share of the sponsorship and pays its share of the wages. */
export function payRound(c: CareerState, label: string) {
  for (const club of c.world.teams) {
    const { abbr } = club;
    const { value } = c.clubs[abbr]!.sponsor;
    moveMoney(c, abbr, value / economy.installments, 'patrocinio', label);
    moveMoney(c, abbr, -payroll(club) / economy.installments, 'salarios', label);
  }
}

export function payWin(c: CareerState, fixture: Fixture, label: string) {
  const prize = fixture.challenger ? economy.challengerWin : economy.win;
  moveMoney(c, winnerOf(fixture)!, prize, 'premiacao', `Vitória · ${label}`);
}

const prizeFor = ({ kind }: Edition, place: number): number => {
  if (kind === 'league') return economy.leaguePlace[place - 1]!;
  const worst = Object.entries(economy.cupPlace).find(([until]) => place <= Number(until));
  return worst?.[1] ?? economy.cupPlace[8];
};

/** What an edition's places are worth, and what sponsors add for success. */
export function payEdition(c: CareerState, comp: Edition) {
  const label = `${comp.name} · temporada ${comp.season}`;
  for (const abbr of comp.teams) {
    const prize = prizeFor(comp, placement(comp, abbr));
    moveMoney(c, abbr, prize, 'premiacao', `Colocação · ${label}`);
  }
  const { sponsorBonusPlayoffs, sponsorBonusTitle } = economy;
  for (const abbr of comp.kind === 'league' ? comp.seeds! : []) {
    moveMoney(c, abbr, sponsorBonusPlayoffs, 'patrocinio', 'Bônus de playoffs');
  }
  moveMoney(c, comp.champion!, sponsorBonusTitle, 'patrocinio', `Bônus de título · ${label}`);
}

/** Sponsors pay by the last League's table. */
export function renewSponsors({ clubs, season, lastLeague }: CareerState) {
  const factors = economy.sponsorByPlace;
  for (const [abbr, club] of Object.entries(clubs)) {
    const factor = factors[lastLeague?.order.indexOf(abbr) ?? -1] ?? 1;
    club.sponsor = { season, value: thousands(economy.sponsor * factor) };
  }
}
