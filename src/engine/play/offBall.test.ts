import { expect, test } from 'vitest';
import type { TeamStyle } from '../state/index.ts';
import { defendBranch, supportBranch } from './offBall.ts';
import { looseBall, scene, steered, who } from './testScene.ts';

const ordered = (defense: string | null) => ({ attack: null, defense, markTarget: null });

test.each<[order: string | null, marca: TeamStyle['marca'], away: number, presses: boolean]>([
  ['pressionar', 'padrao', 19, true],
  ['pressionar', 'padrao', 21, false],
  ['pressionar', 'pressao', 23, true],
  [null, 'pressao', 23, true],
  [null, 'padrao', 3, false],
  ['manter', 'pressao', 3, false],
])('ordered "%s" in a side with "%s" he presses from %d m: %s', (order, marca, away, presses) => {
  const m = scene({ 'AZU-7': [25, 16], 'RUB-4': [25 + away, 16] });
  m.teamSpecs[1].tactics = { version: 1, preferences: { style: { marca } } };
  const p = Object.assign(who(m, 'RUB-4'), { instr: ordered(order) });
  steered(m, p.id, defendBranch);
  expect(p.chasing).toBe(presses);
});

test('a second man presses from the side, the first man straight', () => {
  const m = scene({ 'AZU-7': [25, 16], 'RUB-4': [35, 16] });
  who(m, 'RUB-4').instr = ordered('pressionar');
  const second = steered(m, 'RUB-4', defendBranch);
  expect([second.x, Math.abs(second.y - 16)]).toEqual([25, expect.closeTo(1.1)]);
  const first = steered(m, 'RUB-4', defendBranch, { primary: 'RUB-4' });
  expect([first.x, first.y]).toEqual([25, 16]);
});

test('who protects an empty goal leaves it only as the first man to the ball', () => {
  const m = scene({ 'AZU-7': [25, 16], 'RUB-4': [45, 16] });
  m.coverId = [null, 'RUB-4'];
  expect(steered(m, 'RUB-4', defendBranch, { support: 'RUB-4' }).x).toBeCloseTo(48.9);
  expect(steered(m, 'RUB-4', defendBranch, { primary: 'RUB-4' }).x).toBe(25);
});

test('a thief bursts into the carrier once, then has to recover', () => {
  const m = scene({ 'AZU-7': [25, 16], 'RUB-4': [29, 16] });
  const p = Object.assign(who(m, 'RUB-4'), { instr: ordered('roubar') });
  steered(m, p.id, defendBranch);
  expect([p.dash, p.tackle]).toEqual([0.15, 1]);
  steered(m, p.id, defendBranch);
  expect(p.dash).toBeLessThan(0.15);
});

test('a side of three opens up wide, ahead of the carrier', () => {
  const m = scene({ 'AZU-7': [25, 12], 'AZU-6': [20, 16], 'AZU-1': [1, 16] });
  const wide = steered(m, 'AZU-6', supportBranch);
  expect([wide.x, wide.y]).toEqual([31.25, 21.9]);
  who(m, 'AZU-5').active = true;
  expect(steered(m, 'AZU-6', supportBranch).y).not.toBe(21.9);
});

test('a receiver arrives with the ball, and walks the last steps', () => {
  const m = scene({ 'AZU-7': [10, 10], 'AZU-6': [25, 16], 'RUB-4': [40, 16] });
  looseBall(m, 12, 10, 1);
  m.passPlan = {
    id: '1:AZU-7',
    from: 'AZU-7',
    to: 'AZU-6',
    team: 0,
    at: m.elapsed,
    tx: 30,
    ty: 16,
    rp: { x: 30, y: 16, z: 0, t: 2 },
    rpAt: m.elapsed,
    landing: null,
    onTime: true,
    eta: null,
  };
  expect(steered(m, 'AZU-6', supportBranch)).toMatchObject({ x: 30, speed: 1.15 * 2.5 });
  who(m, 'AZU-6').x = 29.7;
  expect(steered(m, 'AZU-6', supportBranch).speed).toBe(1.2);
});
