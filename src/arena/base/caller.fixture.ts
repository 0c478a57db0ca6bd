import type { Page } from 'playwright-core';
import { APP_PAGE } from '#testing';

type Functions<Module> = Record<keyof Module, (...args: never[]) => Promise<unknown>>;

/** What calls the functions of a module in a page that holds nothing else. */
export const caller =
  <Module extends Functions<Module>>({ pathname }: URL) =>
  <Name extends keyof Module & string>(
    page: Page,
    site: string,
    name: Name,
    ...args: Parameters<Module[Name]>
  ): ReturnType<Module[Name]> => {
    const call = `import('/@fs${pathname}').then((f) => f.${name}(...${JSON.stringify(args)}))`;
    const run = async () => {
      // From here the arena's files have the addresses that they have in the game.
      await page.goto(site + APP_PAGE.replace('index.html', 'asset-status.json'));
      return page.evaluate(call);
    };
    // The server breaks off the first call of all while it prepares the packages that it meets.
    return run().catch(run) as ReturnType<Module[Name]>;
  };
