import { render } from 'lit-html';
import { find, store, wait } from '#common';
import { errorScreen, loadingScreen } from '#look';
import { LOST } from './lostStart.ts';
import type { Entry } from './program.ts';

/** The longest that the program waits for the splash, in milliseconds. */
const SPLASH_WAIT = 2500;

async function fetchProgram(): Promise<readonly Entry[]> {
  try {
    return (await import('./program.ts')).PROGRAM;
  } catch (cause) {
    throw new Error('Falha ao carregar ./program.ts', { cause });
  }
}

function setUp(entry: Entry): void {
  try {
    entry.setUp();
  } catch (error) {
    console.error(`${entry.name} falhou ao iniciar; o jogo segue sem ele.`, error);
  }
}

/** Sets the program up module by module, on the loading screen; the last module goes on from there. */
export async function load(host: HTMLElement): Promise<void> {
  const showShare = (share: number) => render(loadingScreen(share), host);
  showShare(0.02);
  let text = LOST;
  try {
    // The logo has its first frames before the 3D library competes with it for the device.
    const splash = Promise.race([find('Pelmora')?.ready, wait(SPLASH_WAIT)]);
    await Promise.all([splash, store.recover()]);
    const program = await fetchProgram();
    text = 'Este aparelho não conseguiu iniciar o 3D.';
    const showStep = (step: number) => showShare(0.02 + (0.28 * step) / (program.length + 1));
    showStep(1);
    for (const [index, entry] of program.entries()) {
      await wait(0);
      setUp(entry);
      showStep(index + 2);
    }
    const missing = program.find((entry) => entry.essential && !find(entry.name));
    if (missing) throw new Error(`Sem ${missing.name} o jogo não abre.`);
  } catch (error) {
    console.error(error);
    render(
      errorScreen('A arena não abriu', text, 'Tentar de novo', () => location.reload()),
      host,
    );
  }
}
