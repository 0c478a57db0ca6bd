import { readFileSync } from 'node:fs';
import { readRegister } from '#clubs';
import { newCareer } from '#competition';
import { init } from './athletes/records.ts';
import { dict } from './base/index.ts';
import { newDraft } from './draft/stages.ts';
import type { CareerState, ClubRecord } from './state/index.ts';

const FILE = new URL('../../assets/public/duvessa/assets/data/teams.json', import.meta.url);
const { teams } = readRegister(JSON.parse(readFileSync(FILE, 'utf8')));

const clubRecord = (): ClubRecord => ({
  cash: 900_000,
  sponsor: { season: 1, value: 900_000 },
  morale: 60,
  mor: [],
  patience: 60,
  coach: 'Ana',
  coachSince: 1,
  fans: 50,
  captain: null,
});

/** A career with the real clubs on the day before its first round. */
export function makeCareer(seed = 7, user = 'KIV'): CareerState {
  const world = { teams: structuredClone(teams) };
  const campaign = newCareer(world, { seed, user });
  return init({
    ...campaign,
    v: 2,
    kind: 'career2',
    coach: { name: 'Você' },
    world,
    compStart: '2026-02-16',
    date: '2026-02-15',
    clubs: dict(Object.fromEntries(teams.map(({ abbr }) => [abbr, clubRecord()]))),
    presidents: dict(),
    inbox: [],
    news: [],
    ledger: [],
    show: [],
    seq: 0,
    processed: dict(),
    created: null,
    ath: dict(),
    chem: dict(),
    free: [],
    trn: {
      att: dict(),
      nota: dict(),
      led: dict(),
      feito: dict(),
      ind: dict(),
      load: dict(),
      plan: dict(),
    },
    market: {
      windows: dict(),
      scout: dict(),
      seen: dict(),
      negs: [],
      refused: dict(),
      approaches: [],
      interest: dict(),
      closed: dict(),
      moved: dict(),
      seq: 0,
      hour: null,
      today: null,
      sellOn: dict(),
      listed: dict(),
      promises: dict(),
      pay: [],
      bonus: [],
    },
    draft: { ...newDraft(1), stage: 'done' },
    tryout: null,
    amb: { rival: dict(), minutes: dict(), protest: dict(), scout: null, press: null },
    archive: [],
    awards: [],
  });
}
