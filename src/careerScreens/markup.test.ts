import { expect } from 'vitest';
import { Carreira } from '#carreira';
import { athletesOf } from '#clubs';
import { pageTest } from '#testing';
import { playUntil } from '../carreira/player.fixture.ts';
import { spoil } from '../carreira/spoilt.fixture.ts';
import { openCareer } from '../shell/career/career.fixture.ts';
import { SCREENS } from './screens/index.ts';
import type { Dialog, ScreenKey, View } from './view.ts';

pageTest(
  'markup in a save is shown on every screen and dialog, and never runs',
  async ({ page, site }) => {
    // With a season behind it and a match ahead, every screen has something to tell.
    const career = playUntil((c) => {
      const { kind, today } = Carreira.nextStop(c);
      return c.season === 2 && kind === 'jogo' && today === true;
    });
    Object.assign(career.draft, { stage: 'protect', cur: 0, trades: [] });
    career.show = [];
    const c = spoil(career);
    const { user } = c;
    const [own, other] = [true, false].map((isOwn) => {
      const club = c.world.teams.find(({ abbr }) => (abbr === user) === isOwn)!;
      return { club: club.abbr, nome: athletesOf(club)[0]!.athlete.nome };
    }) as [Subject, Subject];
    const subjects: Partial<View> = {
      player: own.nome,
      alvo: other.nome,
      club: other.club,
      neg: c.market.negs[0]!.id,
      news: c.news[0]!.id,
      msg: c.inbox[0]!.id,
      seasonShow: 1,
    };
    const { nome } = own;
    const n = c.draft.order.findIndex((_, i) => Carreira.D.tradeQuote(c, i + 1)) + 1;
    const deal = { from: other.club, to: user, fee: 1, salary: 1, seasons: 2, swap: other.nome };
    const dialogs = [
      { kind: 'confirm', title: nome, text: nome, ok: nome, act: 'withdraw' },
      { kind: 'team' },
      { kind: 'trade', n },
      ...(['ind', 'release', 'talk'] as const).map((kind) => ({ kind, nome })),
      { kind: 'anuncio', item: { id: 's1', kind: 'titulo', comp: 'cup', season: 1 } },
      { kind: 'anuncio', item: { id: 's2', kind: 'transfer', nome, chega: true, ...deal } },
    ] as Dialog[];
    const views: Partial<View>[] = [
      ...Object.keys(SCREENS).map((screen) => ({ screen: screen as ScreenKey, dialog: null })),
      ...dialogs.map((dialog) => ({ dialog })),
    ];

    await openCareer(page, site, c);
    await page.waitForSelector('#car:not([hidden])');
    const faults = await page.evaluate(
      ([subjects, views]) => {
        const { state, render } = find('CarreiraUI')!;
        const view = state()!;
        return views.filter((shown) => {
          Object.assign(view, subjects, shown);
          render();
          const drawn = document.querySelector(
            view.dialog ? '#car .dialog' : `.car-screen.${shown.screen}`,
          );
          return !drawn?.textContent?.trim() || document.querySelector('[onerror]');
        });
      },
      [subjects, views] as const,
    );
    expect(faults).toEqual([]);
    expect(await page.textContent('#car')).toContain('onerror');
  },
);
interface Subject {
  club: string;
  nome: string;
}
