import { expect, test } from 'vitest';
import { athletesOf, findClub } from '#clubs';
import { round } from '#common';
import { applyDevelopment } from '#competition';
import { arrive, injure, pairKey, passDay, playerMorale, rnd } from '../athletes/index.ts';
import { joinClub } from '../athletes/joinClub.ts';
import { release } from '../athletes/leaveClub.ts';
import { makeCareer, restored } from '../career.fixture.ts';
import { matchDays } from '../core/calendar.ts';
import type { CareerState, FocusId, TrainingSession } from '../state/index.ts';
import {
  addDays,
  apply,
  aproveitamento,
  day,
  recent,
  recentBy,
  risk,
  setIndividual,
  setSlot,
  weekday,
} from './index.ts';

const FREE = () => new Set<string>();
const usual = (foco: FocusId): TrainingSession => ({ foco, int: 'media', dur: 60 });

/** A career whose user plans the same for every day. */
function planned(...sessions: TrainingSession[]) {
  const c = makeCareer();
  c.date = '2026-05-06';
  for (let wd = 0; wd < 7; wd++) {
    for (const slot of [0, 1]) setSlot(c, wd, slot, sessions[slot]);
  }
  const { roster } = findClub(c.world, 'KIV')!;
  const [athlete] = roster.MEI;
  const [keeper] = roster.GOL;
  for (const { atributos } of [athlete!, keeper!]) {
    for (const field of Object.keys(atributos)) atributos[field as 'passe'] = 12;
  }
  return { c, athlete: athlete!, record: c.ath[athlete!.nome]!, keeper: keeper! };
}

/** Trains today and wakes up on the next day. */
function pass(c: CareerState, matches: Parameters<typeof day>[2] = FREE) {
  const result = day(c, c.date, matches);
  passDay(c, c.date);
  c.date = addDays(c.date, 1);
  arrive(c);
  return result;
}

test('a session costs condition, builds rhythm and improves what it trains, once a day', () => {
  const { c, athlete, record } = planned(usual('passe'));
  const { nome } = athlete;
  const result = day(c, c.date, FREE)!;
  expect(result.mine).toMatchObject({ sessions: [usual('passe')], carga: 8.8, block: null });
  expect({ ...result.mine!.gains[nome] }).toEqual({ passe: 0.0814 });
  expect([record.cond, record.pront, record.tr]).toEqual([91.2, 0.5823, c.date]);
  expect([recent(c, nome), { ...recentBy(c, nome) }]).toEqual([0.0814, { passe: 0.0814 }]);
  expect([c.trn.nota[nome], c.trn.led[nome]]).toEqual([0.0102, [[20_579, 3, 814]]]);
  const { n, gains } = result.mine!;
  const g = Object.keys(gains).length;
  expect(c.trn.feito[c.date]).toEqual({ s: ['passe'], b: null, n, c: 8.8, g, i: [], o: null });

  const after = JSON.stringify(c);
  expect(day(c, c.date, FREE)).toBeNull();
  expect(JSON.stringify(c)).toBe(after);
  passDay(c, c.date);
  expect(record.cond).toBe(91.2);
});

test('two sessions share a day; recovery gives condition back and no gains', () => {
  const { c, athlete, record } = planned(usual('passe'), usual('recuperacao'));
  const result = day(c, c.date, FREE)!;
  const { fator } = aproveitamento(91.2, 60);
  expect([record.cond, result.mine!.carga]).toEqual([100, -2.2]);
  expect(record.pront).toBeCloseTo(0.45 + 0.13 * 1.018 + 0.13 * 0.4 * fator, 4);
  expect(recent(c, athlete.nome)).toBe(0.0814);
});

test('a field gains 0.3 in a week and 0.9 in four, an athlete 0.8 and 2.4 in all fields', () => {
  const passes: FocusId[][] = [['passe']];
  const everything: FocusId[][] = [
    ['finalizacao', 'drible'],
    ['velocidade', 'passe'],
    ['marcacao', 'bolasParadas'],
  ];
  for (const [foci, weekly] of [[passes, 0.3] as const, [everything, 0.8] as const]) {
    const { c, athlete, record } = planned();
    const total = Array.from({ length: 29 }, (_, i) => {
      for (const [slot, foco] of foci[i % foci.length]!.entries()) {
        setSlot(c, weekday(c.date), slot, usual(foco));
      }
      record.cond = 100;
      const gains = Object.values(pass(c)!.mine!.gains[athlete.nome] ?? {});
      return gains.reduce((sum, gain) => sum + gain, 0);
    });
    const sumOf = (days: number) => total.slice(0, days).reduce((sum, gain) => sum + gain, 0);
    expect([sumOf(7), sumOf(28)].map((sum) => round(sum, 4))).toEqual([
      weekly,
      round(weekly * 3, 4),
    ]);
    // The first day no longer counts.
    expect(total[28]).toBeGreaterThan(0);
    if (foci === passes) {
      expect(total.slice(0, 8)).toEqual([0.0814, 0.0814, 0.0814, 0.0558, 0, 0, 0, 0.0814]);
    }
  }
});

test('near the top of the scale athletes hardly improve, and never above it', () => {
  const { c, athlete, record } = planned(usual('passe'));
  const gainAt = (passe: number, developed = 0) => {
    athlete.atributos.passe = passe;
    c.dev[`KIV|${athlete.nome}`] = developed;
    record.cond = 100;
    c.trn.att = {};
    c.trn.led = {};
    return pass(c)!.mine!.gains[athlete.nome]?.passe;
  };
  expect([gainAt(15), gainAt(17.5), gainAt(17, 0.5), gainAt(19.9)]).toEqual([
    0.0814, 0.0407, 0.0407, 0.0065,
  ]);
  expect([gainAt(19.998), gainAt(20)]).toEqual([0.002, undefined]);
});

test("an athlete's own focus takes 40 % of his sessions, in the user's club only", () => {
  const { c, athlete, keeper } = planned(usual('tatica'));
  const rival = findClub(c.world, 'QVM')!.roster.MEI[0]!;
  for (const { nome } of [athlete, keeper, rival]) setIndividual(c, nome, 'finalizacao');
  const { gains } = day(c, c.date, FREE)!.mine!;
  // In this order, since earlier fields leave less room to later ones.
  expect(Object.entries(gains[athlete.nome]!)).toEqual([
    ['velocidade', 0.0195],
    ['passe', 0.0171],
    ['desarme', 0.0122],
    ['chute', 0.0326],
  ]);
  expect(Object.keys(gains[keeper.nome]!)).toEqual([
    'passe',
    'saidaGol',
    'reflexoGol',
    'alcanceGol',
  ]);
  expect(recentBy(c, rival.nome)).not.toHaveProperty('chute');
});

test('who gets hurt keeps what the session gave him and misses the next; the injured rest', () => {
  const { c } = planned(usual('tatica'), usual('coletivo'));
  const squad = athletesOf(findClub(c.world, 'KIV')!).map(({ athlete }) => athlete);
  const [resting] = squad;
  injure(c, resting!.nome, 'L1-1');
  c.ath[resting!.nome]!.cond = 50;
  const mates = squad.slice(1);
  // A seed that hurts exactly one of them, in the first session.
  const isHurt = (nome: string, slot: number) =>
    rnd(c, 'treino', c.date, nome, slot) < 0.0014 * 0.78;
  do c.seed++;
  while (mates.filter(({ nome }) => isHurt(nome, 0)).length !== 1);
  const hurt = mates.find(({ nome }) => isHurt(nome, 0))!.nome;
  const { mine, injuries } = day(c, c.date, FREE)!;

  expect(mine!.injuries).toMatchObject([{ nome: hurt, club: 'KIV', origem: 'treino' }]);
  expect(injuries).toContainEqual(mine!.injuries[0]);
  expect(mine!.n).toBe(mates.length);
  expect(c.trn.feito[c.date]!.i).toEqual([hurt]);
  expect(mine!.gains[hurt]).toBeDefined();
  expect(c.ath[hurt]!.cond).toBe(89);
  const well = mates.filter(({ nome }) => nome !== hurt);
  const [one, other] = well as [(typeof well)[0], (typeof well)[0]];
  expect(c.ath[one.nome]!.cond).toBe(77.4);
  expect([
    c.chem.KIV![pairKey(one.nome, other.nome)],
    c.chem.KIV![pairKey(one.nome, hurt)],
  ]).toEqual([51, 50.5]);
  passDay(c, c.date);
  expect(c.ath[resting!.nome]!.cond).toBe(65);
});

test('a squad trained to exhaustion loses morale, at most every three weeks', () => {
  const { c, athlete } = planned({ foco: 'fisico', int: 'alta', dur: 90 });
  const exhaust = () => {
    for (const record of Object.values(c.ath)) if (record.club === 'KIV') record.cond = 63.3;
    return pass(c)!;
  };
  const [first, second] = [exhaust(), exhaust()];
  expect([first.mine!.overload, first.overload]).toEqual([40, ['KIV']]);
  expect([second.mine!.overload, second.overload]).toEqual([undefined, []]);
  expect([c.clubs.KIV!.morale, playerMorale(c, athlete.nome)]).toEqual([58, 58]);
  while (c.date < '2026-05-26') exhaust();
  expect(c.clubs.KIV!.morale).toBe(60);
  expect([exhaust().overload, exhaust().overload]).toEqual([[], ['KIV']]);
});

test('gains reach matches through a copy and follow an athlete to his next club', () => {
  const { c, athlete } = planned(usual('passe'));
  const { nome } = athlete;
  pass(c);
  Object.assign(c.trn.att[nome]!, { chute: 15, drible: -15 });
  c.trn.nota[nome] = 0.26;
  athlete.pontuacao = 12;
  const world = JSON.stringify(c.world);
  const trained = (abbr: string) =>
    athletesOf(findClub(apply(applyDevelopment(c.world, c.dev), c), abbr)!).find(
      (one) => one.athlete.nome === nome,
    )!.athlete;
  const better = {
    pontuacao: 12.26,
    atributos: { ...athlete.atributos, passe: 12.08, chute: 20, drible: 1 },
  };
  expect(trained('KIV')).toMatchObject(better);
  expect(JSON.stringify(c.world)).toBe(world);

  release(c, 'KIV', nome);
  joinClub(c, nome, 'QVM');
  expect(trained('QVM')).toMatchObject(better);
});

test('the risk of a session', () => {
  expect(risk(usual('passe'), 1, 0.5, false)).toBeCloseTo(0.001246, 6);
  expect(risk({ foco: 'passe', int: 'alta', dur: 90 }, 0.2, 0, true)).toBeCloseTo(0.00799, 5);
});

test('a season trains all clubs alike, whoever the user is, and a save changes nothing', () => {
  const c = makeCareer(3);
  const other = makeCareer(3, 'QVM');
  other.comp = structuredClone(c.comp);
  let saved: CareerState = structuredClone(c);
  const playing = matchDays(c);
  let trained = 0;
  for (let i = 0; i < 110; i++) {
    for (const career of [c, other, saved]) {
      const result = pass(career, playing)!;
      if (career === c && result.mine!.sessions.length > 0) trained++;
    }
    if (i % 5 === 0) saved = restored(saved);
  }
  expect(JSON.stringify(saved)).toBe(JSON.stringify(c));
  const { feito, ...training } = c.trn;
  expect(other).toMatchObject({ ath: c.ath, chem: c.chem, trn: training });
  expect(Object.keys(feito)).toHaveLength(60);
  // Four days a week in the League, seven after it.
  expect(trained).toBeGreaterThan(50);

  const today = Date.parse(c.date) / 86_400_000;
  for (const [nome, { cond, pront }] of Object.entries(c.ath)) {
    expect([cond >= 20, cond <= 100, pront >= 0, pront <= 1], nome).not.toContain(false);
    // Who is out for long has none.
    const gains = c.trn.led[nome] ?? [];
    expect(
      gains.every(([date]) => today - date <= 28),
      nome,
    ).toBe(true);
    expect([recent(c, nome) <= 0.8, recent(c, nome, 28) <= 2.4], nome).toEqual([true, true]);
  }
});
