import { expect, test } from 'vitest';
import { playerIdFor } from '#clubs';
import { clubOf, clubs } from '../roster.fixture.ts';
import { autoDecisions, create } from '../session/index.ts';
import * as Plan from './index.ts';

const kiv = clubOf('KIV');
const plan = Plan.defaultPlan(kiv);
const keeperAttacks = Plan.setPhaseKeeper(plan, kiv, true);
const matchball = (of: Plan.GamePlan, n = 3) => Plan.phaseFormat(of, kiv, 'matchball', n);
const reserve = kiv.roster.ATA.find(({ nome }) => !plan.escalation.includes(nome))!.nome;

test('the keeper takes a place whenever he plays', () => {
  const places = (of: Plan.GamePlan, n: number) => [
    Plan.phaseCount(of, n, 'attack'),
    Plan.phaseCount(of, n, 'defense'),
  ];
  expect([places(plan, 1), places(plan, 4)]).toEqual([
    [1, 1],
    [4, 3],
  ]);
  expect([places(keeperAttacks, 1), places(keeperAttacks, 4)]).toEqual([
    [1, 1],
    [3, 3],
  ]);
});

test('a format takes the ramp order, and keeps who waits behind the keeper', () => {
  const first = plan.escalation.slice(0, 3);
  const pack = matchball(keeperAttacks);
  expect(pack).toMatchObject({ attack: first, defense: first });
  expect(pack.zones.defense).toEqual({ [first[0]!]: 'D3', [first[1]!]: 'D2', [first[2]!]: 'D4' });

  // The third place is the keeper's.
  const refused = Plan.setPhasePlayer(keeperAttacks, kiv, 'matchball', 3, 'attack', 2, reserve);
  expect(refused).toEqual(keeperAttacks);
});

test('an athlete takes the place and the zone of another', () => {
  const [a, b, c] = plan.escalation as [string, string, string];
  const within = Plan.setPhasePlayer(plan, kiv, 'matchball', 3, 'attack', 0, c);
  expect(matchball(within)).toMatchObject({
    attack: [c, b, a],
    zones: { attack: { [c]: 'A3', [b]: 'A2', [a]: 'A4' } },
    defense: [a, b, c],
  });
  const fresh = Plan.setPhasePlayer(plan, kiv, 'matchball', 3, 'attack', 1, reserve);
  expect(matchball(fresh).attack).toEqual([a, reserve, c]);
  expect(matchball(fresh).zones.attack).toEqual({ [a]: 'A3', [reserve]: 'A2', [c]: 'A4' });

  const keeper = plan.lineup.GOL[0]!;
  expect(Plan.setPhasePlayer(plan, kiv, 'matchball', 3, 'attack', 1, keeper)).toEqual(plan);
});

test('a zone can be taken from whoever waits, not by him', () => {
  const [a, , waiting] = plan.escalation as [string, string, string];
  const move = (name: string, zone: string) =>
    Plan.setPhaseZone(plan, kiv, 'matchball', 3, 'defense', name, zone);
  expect(matchball(move(a, 'D4')).zones.defense).toMatchObject({ [a]: 'D4', [waiting]: 'D3' });
  expect(move(waiting, 'D5')).toEqual(plan);
  expect(move(a, 'Z9')).toEqual(plan);
});

test('preferred athletes are filled up to the place that is written', () => {
  const [a, b, c] = plan.escalation as [string, string, string];
  const write = (of: Plan.GamePlan, index: number, name: string) =>
    Plan.setPhaseSlot(of, kiv, 'dice', 'attack', index, name);
  const attack = (of: Plan.GamePlan) => of.preferences.dice.attack;
  const filled = write(plan, 2, reserve);
  expect(attack(filled)).toEqual([a, b, reserve]);
  expect(attack(write(filled, 0, reserve))).toEqual([reserve, b, a]);
  expect(attack(write(filled, 1, ''))).toEqual([a, reserve]);
  expect(write(plan, 3, c)).toEqual(plan);
  expect(write(plan, 0, plan.lineup.GOL[0]!)).toEqual(plan);
});

test('the match proposes whom the plan has for the format that the dice give', () => {
  let chosen = plan;
  for (const n of Plan.FORMAT_SIZES.dice) {
    for (const role of ['attack', 'defense'] as const) {
      chosen = Plan.setPhasePlayer(chosen, kiv, 'dice', n, role, 0, reserve);
    }
  }
  const match = { mode: 'coach', pair: ['KIV', 'R8N'], plans: [chosen] } as const;
  const session = create(clubs, match);
  const { engine } = session;
  while (!engine.selection && engine.tick < 60_000) {
    autoDecisions(session);
    session.stepFixed(60);
  }
  const outfielders = engine.selection!.ids.filter((id) => !engine.byId.get(id)!.gk);
  expect(outfielders[0]).toBe(playerIdFor('KIV', reserve));
});
