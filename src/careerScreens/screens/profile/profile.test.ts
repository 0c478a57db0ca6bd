import { expect } from 'vitest';
import type { CareerState } from '#carreira';
import type { RosterPlayer } from '#clubs';
import { pageTest } from '#testing';
import { makeCareer } from '../../../carreira/career.fixture.ts';
import { openGame } from '../../../shell/game.fixture.ts';

type Change = (c: CareerState, p: RosterPlayer) => void;

/** What the user can do with an athlete, by how he stands. */
const STATES: [name: string, category: string, change: Change, ways: string][] = [
  ['a wildcard', 'WILDCARD', () => {}, 'Conversar, Capitão, Treino individual, Transferível'],
  [
    'one for sale while the market is open, who has been talked to',
    'WILDCARD',
    (c, { nome }) => {
      c.date = '2026-02-05';
      c.market.listed[nome] = c.date;
      c.ath[nome]!.talk = '2026-01-16';
      c.trn.ind[nome] = 'passe';
    },
    'Conversa em 1 dia, Capitão, Individual · Passe, Tirar da venda, Liberar',
  ],
  [
    'the captain, from the draft',
    'DRAFT',
    (c, { nome }) => {
      c.clubs[c.user]!.captain = nome;
    },
    'Conversar, Treino individual',
  ],
  [
    'the thirteenth man',
    'WILDCARD',
    (_, p) => {
      p.isThirteenth = true;
    },
    'Conversar, Treino individual',
  ],
];

pageTest('an athlete’s profile offers what can be done with him', async ({ page, site }) => {
  await openGame(page, site);
  for (const [name, category, change, ways] of STATES) {
    const c = makeCareer();
    const club = c.world.teams.find(({ abbr }) => abbr === c.user)!;
    const p = Object.values(club.roster)
      .flat()
      .find(
        (athlete) => athlete.category === category && athlete.nome !== c.clubs[c.user]!.captain,
      )!;
    change(c, p);
    await page.evaluate((career) => find('CarreiraUI')!.open(career, 'elenco'), c);
    await page.locator('.elenco .row', { hasText: p.nome }).click();
    const offered = await page
      .locator('.perfil > .car-chips > button:not([data-more])')
      .evaluateAll((buttons) => buttons.map((button) => button.textContent!.trim()));
    expect(offered.join(', '), name).toBe(ways);
  }

  // To his neighbour and back; without him, to the squad.
  const shown = page.locator('.perfil h1');
  const first = await shown.textContent();
  await page.getByLabel('Atleta anterior').click();
  expect(await shown.textContent()).not.toBe(first);
  await page.getByLabel('Próximo atleta').click();
  expect(await shown.textContent()).toBe(first);
  await page.evaluate(() => {
    const ui = find('CarreiraUI')!;
    Object.assign(ui.state()!, { player: 'Ninguém', dialog: { kind: 'talk', nome: 'Ninguém' } });
    ui.render();
  });
  expect(await page.locator('.car-frame:not([inert]) .car-screen.elenco').count()).toBe(1);

  // What is chosen from the menu of a row without room is in the row.
  await page.setViewportSize({ width: 420, height: 360 });
  // The second press would close it again.
  await page.getByLabel('Mais ações').dblclick();
  await page.getByRole('menuitem', { name: 'ATA' }).click();
  await page.locator('.elenco [data-tab="elenco:ATA"][aria-pressed="true"]').waitFor();
});
