import type { Page } from 'playwright-core';
import { BARE_PAGE } from './browser.ts';

type Functions<Module> = Record<keyof Module, (...args: never[]) => unknown>;

/** What calls the functions of a module in a page that holds nothing else. */
export const caller =
  <Module extends Functions<Module>>({ pathname }: URL) =>
  <Name extends keyof Module & string>(
    page: Page,
    site: string,
    name: Name,
    ...args: Parameters<Module[Name]>
  ): Promise<Awaited<ReturnType<Module[Name]>>> => {
    const call = `import('/@fs${pathname}').then((f) => f.${name}(...${JSON.stringify(args)}))`;
    const run = async () => {
      await page.goto(site + BARE_PAGE);
      return page.evaluate(call);
    };
    // The server breaks off the first call of all while it prepares the packages that it meets.
    return run().catch(run) as Promise<Awaited<ReturnType<Module[Name]>>>;
  };
