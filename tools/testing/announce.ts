import { findChromium } from './chromium.ts';

export default function announce(): void {
  if (!findChromium() && process.env.CI !== 'true') {
    console.log('No Chromium on PATH or in CHROMIUM: the tests that need a page are skipped.');
  }
}
