import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { APP_PAGE, pageTest, replaceProgram } from '#testing';
import type {} from './screen.page.ts';

/** Opens the game with nothing but the match screen, and prepares a pairing. */
async function open(page: Page, site: string): Promise<void> {
  await replaceProgram(page, new URL('screen.page.ts', import.meta.url));
  await page.goto(site + APP_PAGE);
  await page.waitForFunction('globalThis.stage');
  await page.evaluate(() => stage.app.prepare(['R8N', 'KIV']));
}

/** Starts a match of the person's and goes to the first moment of live play, from where pictures are kept. */
const play = (page: Page) =>
  page.waitForFunction(() => {
    const { app, session } = stage;
    if (!app.inMatch()) app.start({ mode: 'play', seed: 1 });
    if (session?.engine.mode !== 'play') return false;
    while (session.engine.stage !== 'live') session.stepFixed(1);
    stage.pictures.length = 0;
    return true;
  });

/** Orders stay without effect from here on. */
const freeze = (page: Page) =>
  page.evaluate(() => {
    stage.session.step = () => 0;
  });

/** Gives the ball to a side's outfielder; the controls follow. */
async function giveBall(page: Page, side: 0 | 1): Promise<void> {
  await page.evaluate((team) => {
    const { engine } = stage.session;
    engine.possess(engine.active(team).find((athlete) => !athlete.keeper)!);
  }, side);
  await page.waitForSelector(`body[data-ctx="${side === 0 ? 'bola' : 'def'}"]`);
}

/** Rolls the ball over the line of the goal on the right. */
const score = (page: Page) =>
  page.evaluate(() => {
    const way = { owner: null, x: 49.5, y: 16, z: 0, vx: 9, vy: 0 };
    Object.assign(stage.session.engine.ball, way);
  });

/** Waits until a goal has been shown again, and the match is seen after it. */
const shownAgain = (page: Page) =>
  page.waitForFunction(() =>
    stage.pictures.some(({ view }, i, all) => !view.replay && all[i - 1]?.view.replay),
  );

/** Kinds of the orders that the match accepted, and how many it refused. */
const orders = (page: Page) =>
  page.evaluate(() => {
    const { commands, rejected } = stage.session.engine;
    return [...commands.map((command) => command.kind), rejected];
  });

/** Waits until the match hears that a shot is charged, or no longer; that takes a frame. */
const charging = (page: Page, charge: boolean) =>
  page.waitForFunction((wanted) => stage.session.engine.input.charge === wanted, charge);

pageTest('keys follow the ball, and are nobody’s while a menu is open', async ({ page, site }) => {
  await open(page, site);
  await play(page);
  await freeze(page);

  await giveBall(page, 0);
  await page.keyboard.down('d');
  await charging(page, true);
  await giveBall(page, 1);
  await charging(page, false);
  await page.keyboard.up('d');
  await giveBall(page, 0);
  expect(await orders(page)).toEqual([0]);

  await page.keyboard.down('d');
  await page.keyboard.down('ArrowRight');
  await page.keyboard.up('d');
  expect(await orders(page)).toEqual(['shoot', 0]);
  expect(await page.evaluate(() => stage.session.engine.input.x)).toBe(1);

  await page.evaluate(() => document.body.classList.add('shell-open'));
  await page.keyboard.press('s');
  await page.keyboard.press('p');
  expect(await orders(page)).toEqual(['shoot', 0]);
  expect(await page.evaluate(() => stage.told.map(([kind]) => kind))).not.toContain('menu-request');
});

pageTest(
  'a thumb steers while another charges; a lost touch is no shot',
  async ({ browser, site }) => {
    const context = await browser.newContext({
      viewport: { width: 640, height: 360 },
      hasTouch: true,
      isMobile: true,
    });
    const page = await context.newPage();
    await open(page, site);
    await play(page);
    await freeze(page);
    await giveBall(page, 0);
    const hand = await context.newCDPSession(page);
    const touch = (type: 'Start' | 'Move' | 'End' | 'Cancel', ...points: [number, number][]) =>
      hand.send('Input.dispatchTouchEvent', {
        type: `touch${type}` as 'touchStart',
        touchPoints: points.map(([x, y], id) => ({ x, y, id })),
      });
    const box = await page.locator('[data-control="shoot"]').boundingBox();
    const shoot: [number, number] = [box!.x + box!.width / 2, box!.y + box!.height / 2];

    await touch('Start', [100, 250]);
    await touch('Start', [100, 250], shoot);
    await touch('Move', [160, 250], shoot);
    await page.waitForFunction(() => {
      const { x, charge } = stage.session.engine.input;
      return x === 1 && charge;
    });
    await touch('Cancel');
    await page.waitForFunction(() => !stage.session.engine.input.charge);
    expect(await orders(page)).toEqual([0]);

    await touch('Start', shoot);
    await touch('End');
    expect(await orders(page)).toEqual(['shoot', 0]);

    // A tablet has four buttons, over which a thumb slides.
    await page.evaluate(() => document.documentElement.classList.remove('phone'));
    const centre = async (control: string): Promise<[number, number]> => {
      const at = (await page.locator(`[data-control=${control}]`).boundingBox())!;
      return [at.x + at.width / 2, at.y + at.height / 2];
    };
    await touch('Start', await centre('right'));
    await page.waitForFunction(() => stage.session.engine.input.x === 1);
    await touch('Move', await centre('up'));
    await page.waitForFunction(() => {
      const { x, y } = stage.session.engine.input;
      return x === 0 && y === -1;
    });
    await touch('End');
    await page.waitForFunction(() => stage.session.engine.input.y === 0);
    expect(await page.locator('.is-held').count()).toBe(0);
    await context.close();
  },
);

pageTest(
  'a match waits for its opening, a goal is shown again, and the rest is played unseen',
  async ({ page, site }) => {
    await open(page, site);
    await page.evaluate(() => stage.direct());
    await play(page);

    await page.waitForFunction(() => {
      const [first, ...others] = stage.pictures;
      return others.some(({ view }) => view.elapsed > first!.view.elapsed + 1);
    });
    const held = await page.evaluate(() => {
      const pictures = stage.pictures.slice(0, 3);
      return pictures.map(({ view, seconds }) => [view.elapsed, seconds]);
    });
    expect(held).toEqual(held.map(() => [held[0]![0], 0]));
    const pulse = page.evaluate(
      () => new Promise<void>((seen) => addEventListener('arena-goal-pulse', () => seen())),
    );
    await score(page);
    await page.waitForFunction(() => stage.told.some(([kind]) => kind === 'replay-ready'));
    await pulse;
    await shownAgain(page);
    const pictures = await page.evaluate(() =>
      stage.pictures.map(({ view }) => (view.replay ? 'replay' : view.hero ? 'hero' : view.stage)),
    );
    const course = pictures.filter((what, i) => what !== pictures[i - 1]);
    // By now play may have gone on.
    const goal = course.indexOf('goal');
    expect(course.slice(goal, goal + 4)).toEqual(['goal', 'hero', 'replay', 'restart']);
    // The arena celebrates it when it falls, and once more in its replay.
    const goals = await page.evaluate(() =>
      stage.pictures.flatMap(({ view, events }) =>
        events.filter(({ kind }) => kind === 'goal').map(() => [view.stage, view.replay]),
      ),
    );
    expect(goals).toEqual([
      ['goal', undefined],
      ['goal', true],
    ]);
    await page.evaluate(() => stage.app.pause());
    expect(await page.evaluate(() => stage.app.replay() && !stage.app.isPaused())).toBe(true);
    await page.waitForFunction(() => stage.pictures.at(-1)!.view.replay);

    const finished = page.evaluate(() => {
      stage.pictures.length = 0;
      return stage.app.finishFast();
    });
    await page.evaluate(() => dispatchEvent(new Event('blur')));
    expect(await finished).toBe(true);
    await page.waitForFunction(() => stage.app.ended() && stage.pictures.length > 5);
    expect(await page.evaluate(() => stage.pictures.flatMap(({ events }) => events))).toEqual([]);
    const results = await page.evaluate(() =>
      stage.told.flatMap(([kind, detail]) => (kind === 'end' ? detail : [])),
    );
    expect(results).toHaveLength(1);
    const shown = await page.locator('.score-numbers').textContent();
    expect(shown?.replace(/\s/g, '')).toBe(results[0]!.score.join(':'));
  },
);

pageTest(
  'a goal shown again while its scorer is seen leads to the kick-off',
  async ({ page, site }) => {
    await open(page, site);
    await page.evaluate(() => stage.direct());
    await play(page);
    await score(page);
    await page.waitForFunction(() => stage.pictures.at(-1)?.view.hero);
    await page.evaluate(() => {
      stage.app.pause();
      stage.app.replay();
    });
    await shownAgain(page);
    const next = await page.evaluate(() => {
      const last = stage.pictures.findLastIndex(({ view }) => view.replay);
      return stage.pictures[last + 1]!.view.stage;
    });
    expect(next).toBe('restart');
  },
);

pageTest(
  'however slow the device, a scorer is seen before the kick-off',
  async ({ page, site }) => {
    await page.clock.install();
    await open(page, site);
    await play(page);
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 60_000));
    await score(page);
    const seen = () =>
      page.evaluate(() => stage.pictures.find(({ view }) => view.hero)?.view.ball.x);
    // Each brings one frame.
    for (let second = 0; second < 5; second++) await page.clock.fastForward(1000);
    expect(await seen()).toBeGreaterThan(49);
  },
);

pageTest(
  'the goal that ends a MatchBall has its shot’s photo and stops orders at once',
  async ({ page, site }) => {
    await open(page, site);
    await play(page);
    await page.evaluate(() => {
      const { engine } = stage.session;
      engine.possess(engine.active(0).find((athlete) => !athlete.keeper)!);
      stage.session.command('shoot');
    });
    // The match waits for its goal, which must follow the shot.
    await page.waitForFunction(() => {
      const shot = stage.pictures.some(({ events }) => events.some(({ kind }) => kind === 'shot'));
      if (!shot || !document.querySelector('#btn-president:enabled')) return false;
      Object.assign(stage.session.engine, { phase: 'matchball', target: 1 });
      stage.app.pause();
      return true;
    });
    // Its ball still rolls in the net, which takes a second.
    const skipped = page.waitForFunction(() => {
      const isOver = stage.session.finished && !stage.pictures.at(-1)!.view.hero;
      if (!isOver || !document.querySelector('#btn-president:disabled')) return false;
      stage.app.skipClosing();
      return true;
    });
    await score(page);
    await page.evaluate(() => stage.app.resume());
    await skipped;
    const photos = await page.evaluate(() =>
      stage.told.flatMap(([kind, detail]) => (kind === 'end' ? detail.shots! : [])),
    );
    expect(photos.map(({ kind }) => kind)).toEqual(['gol', 'final']);
    expect(photos[0]!.data).not.toBe(photos[1]!.data);
  },
);

pageTest('a match that is over has no result once another began', async ({ page, site }) => {
  await open(page, site);
  const watchToTheEnd = async (id: string) => {
    await page.evaluate(
      (tryout) => stage.app.start({ mode: 'watch', context: { kind: 'tryout', id: tryout } }),
      id,
    );
    await page.waitForFunction(() => {
      const { paused = true, finished } = stage.session ?? {};
      return !paused && !finished;
    });
    await page.evaluate(() => void stage.session.runToEnd());
    await page.waitForFunction(() => stage.app.ended());
  };
  await watchToTheEnd('first');
  await watchToTheEnd('second');
  await page.waitForFunction(() => stage.told.some(([kind]) => kind === 'end'));
  const result = await page.evaluate(() => stage.told.find(([kind]) => kind === 'end')![1]);
  expect(result).toMatchObject({ context: { id: 'second' } });
});

pageTest('a page kept for the way back still has its match', async ({ page, site }) => {
  await open(page, site);
  await play(page);
  /** Leaves the page; answers whether there is a match when it is seen again. */
  const leave = (persisted: boolean) =>
    page.evaluate((kept) => {
      dispatchEvent(new PageTransitionEvent('pagehide', { persisted: kept }));
      return stage.app.inMatch();
    }, persisted);
  expect(await leave(true)).toBe(true);
  expect(await leave(false)).toBe(false);
});

pageTest(
  'what only accompanies a match may fail; menus cost few pictures',
  async ({ page, site }) => {
    await open(page, site);
    await page.evaluate(() => stage.breakCompany());
    await play(page);
    await page.waitForFunction(() => stage.pictures.length > 5);
    expect(await page.evaluate(() => stage.told.map(([kind]) => kind))).not.toContain('error');

    const still = await page.evaluate(async () => {
      document.body.classList.add('shell-open');
      stage.app.stop();
      stage.pictures.length = 0;
      await new Promise((resolve) => setTimeout(resolve, 1500));
      return stage.pictures.length;
    });
    expect(still).toBeLessThanOrEqual(1);
  },
);

pageTest(
  'a failed preparation is made again; the last pairing asked for wins',
  async ({ page, site }) => {
    await open(page, site);
    const outcome = await page.evaluate(async () => {
      const { app } = stage;
      const prepare = (...pair: string[]) => app.prepare(pair).catch((error) => error.message);
      stage.buildArena = () => Promise.reject(new Error('offline'));
      const failed = [await prepare('OKR', 'TZM')];
      stage.buildArena = () => Promise.resolve();
      failed.push(await prepare('OKR', 'TZM'));
      const both = await Promise.all([prepare('QVM', 'JOP'), prepare('HYT', 'WBN')]);
      return [...failed, ...both];
    });
    expect(outcome).toEqual(['offline', true, false, true]);
    const clubs = await page.locator('.scoreboard .club').allTextContents();
    expect(clubs.map((club) => club.trim())).toEqual(['HYT', 'WBN']);
    await play(page);
  },
);

pageTest('the hall opens when nobody plays, and a game needs none', async ({ page, site }) => {
  await open(page, site);
  const log: string[] = [];
  page.on('console', (message) => log.push(message.text()));
  await page.evaluate(() => {
    stage.loadHall = () => Promise.reject(new Error('404'));
    return stage.app.prepare(['OKR', 'TZM']);
  });
  await expect.poll(() => log.join()).toContain('404');

  await page.evaluate(() => {
    stage.loadHall = () =>
      new Promise((resolve) => Object.assign(globalThis, { hallArrives: () => resolve(true) }));
    return stage.app.prepare(['QVM', 'JOP']);
  });
  await play(page);
  await page.waitForFunction('globalThis.hallArrives');
  const pictures = await page.evaluate<number>('hallArrives(); stage.pictures.length');
  await page.waitForFunction((seen) => stage.pictures.length > seen + 5, pictures);
  expect(await page.evaluate(() => stage.arena)).toBe('current');
  await page.evaluate(() => document.body.classList.add('shell-open'));
  await page.waitForFunction(() => stage.arena === 'blender');

  // From now on its files are at hand, and a match begins in it.
  const arena = await page.evaluate(async () => {
    stage.arena = 'current';
    stage.loadHall = async () => true;
    await stage.app.prepare(['HYT', 'WBN']);
    return stage.arena;
  });
  expect(arena).toBe('blender');
});
