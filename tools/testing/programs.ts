import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

function runs(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** The first program on PATH that bears one of the names. */
function findProgram(...names: string[]): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => names.map((name) => join(folder, name))).find(runs);
}

/** The browser for page tests: the one that CHROMIUM names, else the first on PATH. */
export const findChromium = (): string | undefined =>
  process.env.CHROMIUM ||
  findProgram('chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable');

/** What drives WebKit, and the display that it needs. */
export const hasWebKit = (): boolean =>
  findProgram('WebKitWebDriver') !== undefined && findProgram('Xvfb') !== undefined;
