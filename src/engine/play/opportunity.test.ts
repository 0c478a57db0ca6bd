/*
 * Checks how a carrier's chance to shoot is judged in small scenes built by `carried`. `reading`
 * prepares the match, the goal opening and the active athletes once, then returns a function that
 * judges the same scene under a chosen formation or mentality. The tests look at the pressure and
 * the gates, not at whether a shot follows.
 */
import { expect, test } from 'vitest';
import { active } from '../state/index.ts';
import { nearestRival } from './attackReading.ts';
import { carried, type Role, rival } from './branch.fixture.ts';
import { aberturaDaMeta } from './goalMouth.ts';
import { oportunidade } from './opportunity.ts';

function reading(role: Role, ...opponents: Role[]) {
  const { m, carrier } = carried({ y: 16, carry: 0.8, ...role }, ...opponents);
  const opening = aberturaDaMeta(m, 0, carrier.x, carrier.y, carrier.id);
  const on = active(m);
  // The default is read at each call, so a mentality set by one reading stays for the next, while
  // a formation left out goes back to null.
  return (formation?: string, mentality = m.mentality[0]) => {
    m.teams[0].formation = { id: formation ?? null, label: null, name: null };
    m.mentality[0] = mentality;
    return oportunidade(m, carrier, on, opening, nearestRival(carrier, on));
  };
}

test('a body right in front closes the close shot; a step aside opens it', () => {
  const blocked = reading({ x: 44 }, rival(45.4, 15.3))();
  expect(blocked).toMatchObject({ bloqueado: true, pertoOk: false });
  const open = reading({ x: 44 }, rival(45.2, 15.1))();
  expect(open).toMatchObject({ bloqueado: false, pertoOk: true });
});

test('a rival presses most from the front and closing in, not at all from behind', () => {
  const pressure = (x: number, vx: number) => reading({ x: 35 }, rival(x, 16, { vx }))().pressao;
  // Two metres of 4.9 leave about 0.59; closing in raises that to about 0.89.
  expect(pressure(37, -2)).toBeCloseTo(1.5 * (1 - 2 / 4.9));
  expect(pressure(37, 0)).toBeCloseTo(1 - 2 / 4.9);
  // He runs at the carrier here too, but from straight behind the frontal factor is 0 and cancels
  // the rest.
  expect(pressure(33, 2)).toBe(0);
});

test('formation and mentality shift the range of a shot from afar', () => {
  const far = reading({ x: 35.5 });
  expect(far().media).toBe(false);
  expect(far('ofensivo').media).toBe(true);
  // Both factors multiply, so the mentality can take back the range the formation gave.
  expect(far('ofensivo', 'defensiva').media).toBe(false);
});

test('who is told to stay back never shoots from afar', () => {
  const instr = { attack: 'ficar', defense: null, markTarget: null };
  expect(reading({ x: 37 })().media).toBe(true);
  expect(reading({ x: 37, instr })().media).toBe(false);
});
