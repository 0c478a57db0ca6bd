export const LOST = 'O jogo não chegou inteiro. Confira a conexão.';

/** Looks like the error screen, whose code has not come either. */
const SCREEN = `<section class="screen notice" role="alert">
  <h1 class="headline">A arena não abriu</h1>
  <p class="quiet">${LOST}</p>
  <button class="button primary" onclick="location.reload()">Tentar de novo</button>
</section>`;

/** When the script that starts the game doesn't arrive, nobody else can say so. */
export function noticeLostStart(): void {
  const notice = ({ target }: Event) => {
    // A host may add scripts of its own, which blockers refuse.
    const start = document.querySelector('script[type="module"]');
    if (target === start) document.body.innerHTML = SCREEN;
  };
  addEventListener('error', notice, { capture: true });
}
