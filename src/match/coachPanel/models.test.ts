import { expect, test } from 'vitest';
import { clubs } from '../roster.fixture.ts';
import { create } from '../session/index.ts';
import type { SessionView } from '../session/matchSession.ts';
import { forgetLost } from './forget.ts';
import { newChoices } from './panel.ts';
import { presidentRefusal } from './presidentSheet.ts';
import { cardPlay, rivalCard } from './secretCard.ts';
import { rotationNote, substitution } from './substitution.ts';

const session = create(clubs, { mode: 'coach', seed: 3, cards: ['coringa', 'penalti'] });
while (session.engine.clock < 420 || session.engine.stage !== 'live') session.stepFixed(1);

/** Seven a side, with open windows and a joker in hand; `change` makes it another situation. */
function situation(change: (view: SessionView) => void = () => {}): SessionView {
  const view = session.getView();
  change(view);
  return view;
}
const coach = (patch: object) => (view: SessionView) => void Object.assign(view.coach[0], patch);
const own = situation().players.find((p) => p.team === 0 && p.active && !p.keeper)!;
const bench = situation().coach[0].bench[0]!;
const benchName = situation().players.find(({ id }) => id === bench)!.name;
const rival = situation().cardTargets!.suspensao[0]!;

test.each<[string, string | null, object, ((view: SessionView) => void)?]>([
  ['a joker without a choice', 'Escolha no que o Coringa vira', {}],
  ['a card for nobody yet', 'Escolha o alvo', { as: 'suspensao' }],
  ['a card with its target', null, { as: 'suspensao', target: rival }],
  ['a theft', null, { as: 'steal' }],
  [
    'a closed window',
    'Cartas de 5:00 a 16:59 e de 23:00 a 35:59',
    { as: 'gol-duplo' },
    (view) => {
      view.phase = 'double';
      view.secretCardWindowOpen = false;
    },
  ],
  [
    'a kick, which closes the window',
    'Cobrança em andamento',
    { as: 'gol-duplo' },
    (view) => {
      view.secretCardWindowOpen = false;
    },
  ],
  [
    'a used card',
    'Carta usada',
    {},
    (view) => {
      view.hands[0][0]!.used = true;
    },
  ],
  [
    'a stolen card',
    'Sem carta',
    {},
    (view) => {
      view.hands[0] = [];
    },
  ],
])('what keeps %s from being used: %s', (_, missing, choices, change) => {
  const play = cardPlay(situation(change), { ...newChoices(), ...choices }, null);
  expect(play.missing).toBe(missing);
});

test('a rival’s card is named once it was turned', () => {
  const view = situation();
  expect(rivalCard(view, false)).toBe('Adversário: carta guardada');
  Object.assign(view.hands[1][0]!, { type: 'penalti', used: true, revealed: true });
  expect(rivalCard(view, true)).toBe('Adversário: carta usada');
  expect(rivalCard(view, false)).toBe('Adversário: carta usada (Pênalti)');
  view.hands[1] = [];
  expect(rivalCard(view, false)).toBe('');
});

test.each<[string, boolean, object, object]>([
  ['Escolha quem sai', false, {}, {}],
  [`Sai ${own.name} · escolha quem entra`, false, { out: own.id }, {}],
  [`Sai ${own.name} · Entra ${benchName}`, true, { out: own.id, in: bench }, {}],
  ['Só no 7 × 7', false, { out: own.id, in: bench }, { subBlock: 'phase' }],
  [
    `Em andamento: sai ${own.name}, entra ${benchName}`,
    false,
    { out: own.id, in: bench },
    { subBlock: 'sub-in-progress', sub: { out: own.id, in: bench } },
  ],
])('%s', (note, ready, choices, state) => {
  const view = situation(coach(state));
  expect(substitution(view, { ...newChoices(), ...choices }, null)).toMatchObject({ note, ready });
});

test.each([
  [60, 'auto', null, 'a partir de 5:00'],
  [420, 'auto', 1380, 'próximo às 23:00'],
  [2110, 'auto', null, ''],
  [420, 'off', 1380, 'desligado'],
])('at %i s, with rotation %s and the next at %s: "%s"', (clock, mode, nextAt, note) => {
  const view = situation(coach({ rotation: { mode, minutes: 12, nextAt } }));
  expect(rotationNote({ ...view, clock })).toBe(note);
});

test.each([
  [null, 'normal1', null],
  ['time', 'matchball', 'Presidente só no 7 × 7'],
  ['phase', 'dice', 'Presidente só no 7 × 7'],
  ['phase', 'normal2', 'Cobrança em andamento'],
  ['president-used', 'normal2', 'Presidente já cobrou'],
] as const)('a president blocked by %s in phase %s: %s', (block, phase, refusal) => {
  expect(presidentRefusal({ presidentBlock: [block, null], phase })).toBe(refusal);
});

test('choices last as long as the match allows them', () => {
  const choices = {
    ...newChoices(),
    ...{ out: own.id, in: bench, as: 'suspensao', target: rival, president: 5 },
  } as ReturnType<typeof newChoices>;
  forgetLost(situation(), choices);
  expect(choices).toMatchObject({ out: own.id, in: bench, target: rival, president: 0 });
  const changed = situation((view) => {
    view.players.find(({ id }) => id === own.id)!.active = false;
    view.coach[0].bench = [];
    view.cardTargets!.suspensao = [];
  });
  forgetLost(changed, choices);
  expect(choices).toMatchObject({ out: null, in: null, as: 'suspensao', target: null });
  forgetLost(situation(), Object.assign(choices, { as: 'steal' }));
  expect(choices.as).toBe('steal');
  forgetLost(
    situation((view) => {
      view.jokerSteal = false;
    }),
    choices,
  );
  expect(choices.as).toBeNull();
});
