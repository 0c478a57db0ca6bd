import { render } from 'lit-html';
import { find, wait } from '#common';
import { errorScreen, loadingScreen } from '#look';
import type { Part } from './program.ts';

/** The longest that the program waits for the splash, in milliseconds. */
const SPLASH_WAIT = 2500;

async function fetchProgram(): Promise<readonly Part[]> {
  try {
    return (await import('./program.ts')).PROGRAM;
  } catch (cause) {
    throw new Error('Falha ao carregar ./program.ts', { cause });
  }
}

function setUp(part: Part): void {
  try {
    part.setUp();
  } catch (error) {
    console.error(`${part.name} falhou ao iniciar; o jogo segue sem ele.`, error);
  }
}

/** Sets the program up module by module, on the loading screen; the last module goes on from there. */
export async function load(host: HTMLElement): Promise<void> {
  const showShare = (share: number) => render(loadingScreen(share), host);
  showShare(0.02);
  try {
    // The logo has its first frames before the 3D library competes with it for the device.
    await Promise.race([find('Pelmora')?.ready, wait(SPLASH_WAIT)]);
    const program = await fetchProgram();
    const showStep = (step: number) => showShare(0.02 + (0.28 * step) / (program.length + 1));
    showStep(1);
    for (const [index, part] of program.entries()) {
      await wait(0);
      setUp(part);
      showStep(index + 2);
    }
    const missing = program.filter((part) => part.essential && !find(part.name));
    if (missing.length > 0) throw new Error(`Sem ${missing.map((part) => part.name).join(', ')}.`);
  } catch (error) {
    console.error(error);
    const text = 'Este aparelho não conseguiu iniciar o 3D.';
    render(
      errorScreen('A arena não abriu', text, 'Tentar de novo', () => location.reload()),
      host,
    );
  }
}
