import { expect, test } from 'vitest';
import { store } from '#common';
import { clubOf } from '../roster.fixture.ts';
import { activatePhaseFormats, defaultPlan, load, type PlanDraft, save } from './index.ts';

const qvm = clubOf('QVM');
const plan = activatePhaseFormats(defaultPlan(qvm, 'pressao'), qvm);
const put = (content: unknown) =>
  store.set(
    'velboNimbra.plan.QVM',
    typeof content === 'string' ? content : JSON.stringify(content),
  );

test('a stored plan comes back, with fields of which this version knows nothing', () => {
  const later = { ...plan, corner: 'curto' };
  save(qvm, later);
  expect(load(qvm)).toEqual(later);
  expect(load(clubOf('KIV'))).toBeNull();
});

test('what a stored plan lacks is completed, and what does not fit the club is dropped', () => {
  const { lineup, style, ...rest } = plan;
  const stray: Partial<PlanDraft> = {
    ...rest,
    formation: 'constructor',
    escalation: ['Ninguém', ...plan.escalation.toReversed()],
    zones: { withBall: { Ninguém: 'A1' }, withoutBall: plan.zones.withoutBall },
  };
  put({
    v: 2,
    plan: {
      ...stray,
      style: { bloco: 'alto', passe: 'constructor' },
      instructions: { [plan.escalation[0]!]: { attack: 'subir' } },
      preferences: { dice: { attack: plan.escalation }, formats: { dice: {} } },
    },
  });
  const loaded = load(qvm)!;
  expect(loaded).toMatchObject({
    formation: 'equilibrado',
    style: { bloco: 'alto', passe: 'misto' },
    instructions: { [plan.escalation[0]!]: { attack: 'subir', defense: null, markTarget: null } },
    preferences: { dice: { attack: plan.escalation.slice(0, 3), defense: [] } },
  });
  expect(loaded.lineup).toEqual(defaultPlan(qvm).lineup);
  expect(JSON.stringify(loaded)).not.toContain('Ninguém');
});

test.each([
  '{"v":2}',
  '{"v":2,"plan":',
  '[]',
  '',
  { v: 1, plan },
  { v: 2, plan: null },
  { v: 2, plan: { ...plan, lineup: { GOL: 'x' } } },
  { v: 2, plan: { ...plan, zones: [] } },
  { v: 2, plan: { ...plan, preferences: { formats: { dice: { 1: 5 }, matchball: {} } } } },
])('a damaged plan or one of another version is none: %j', (content) => {
  put(content);
  expect(load(qvm)).toBeNull();
});
