import type { Page } from 'playwright-core';
import { BARE_PAGE, pathOf } from './browser.ts';

type Functions<Module> = Record<keyof Module, (...args: never[]) => unknown>;

/** What calls the functions of a `*.page.ts` in a page that holds nothing else. */
export const caller =
  <Module extends Functions<Module>>(module: URL) =>
  async <Name extends keyof Module & string>(
    page: Page,
    site: string,
    name: Name,
    ...args: Parameters<Module[Name]>
  ): Promise<Awaited<ReturnType<Module[Name]>>> => {
    await page.goto(site + BARE_PAGE);
    const call = `import('${site}assets/modules.js')
      .then(({ load }) => load('${pathOf(module)}'))
      .then((module) => module.${name}(...${JSON.stringify(args)}))`;
    return page.evaluate<Awaited<ReturnType<Module[Name]>>>(call);
  };
