import { html, nothing, type TemplateResult } from 'lit-html';
import { holdPresses } from '#look';
import { AthleteCard, TacticsPlan } from '#match';
import type { Editing } from './editing.ts';

/** Formation, starters and reserves: whoever is tapped among the starters makes room. */
export function lineupTab(editing: Editing): TemplateResult {
  const { club, plan, view, change } = editing;
  const starters = TacticsPlan.starters(plan);
  const leaver = starters.find(({ name }) => name === view.leaver);
  const reserves = TacticsPlan.rosterOf(club).filter(
    ({ nome }) => !starters.some(({ name }) => name === nome),
  );
  const choose = (name: string, row: HTMLElement) => {
    view.leaver = view.leaver === name ? null : name;
    change();
    // The note has taken some of the lists' room, and a neighbour may have come under the finger.
    row.scrollIntoView({ block: 'nearest' });
    holdPresses();
  };
  const enter = (name: string) => {
    if (!leaver) return;
    view.leaver = null;
    change(TacticsPlan.swapStarter(plan, club, leaver.name, name));
  };
  return html`<div class="body line-up">
    <div class="options formations" role="group" aria-label="Formação">
      ${TacticsPlan.FORMATIONS.map(
        ({ id, label, name }) => html`<button
          aria-pressed=${id === plan.formation}
          @click=${() => change(TacticsPlan.setFormation(plan, club, id))}
        >
          <span><strong class="figure">${label}</strong><small>${name}</small></span>
        </button>`,
      )}
    </div>
    <section class="list" aria-label="Titulares">
      <h2 class="kicker">Titulares</h2>
      ${starters.map(({ name, slotPos }) => {
        const athlete = TacticsPlan.byName(club, name)!;
        const pos = slotPos === athlete.pos ? slotPos : `${slotPos} · ${athlete.pos}`;
        return row(editing, athlete, pos, { chosen: name === view.leaver }, (pressed) =>
          choose(name, pressed),
        );
      })}
    </section>
    <section class="list" aria-label="Reservas">
      <h2 class="kicker">Reservas</h2>
      ${reserves.map((athlete) => {
        // Only a keeper replaces a keeper.
        const barred = leaver && (leaver.slotPos === 'GOL') !== (athlete.pos === 'GOL');
        return row(editing, athlete, athlete.pos, { barred }, () => enter(athlete.nome));
      })}
    </section>
  </div>
    <p class="note" role="status">${leaver ? `Sai ${leaver.name} · escolha quem entra` : nothing}</p>`;
}

const row = (
  { club }: Editing,
  athlete: TacticsPlan.SquadPlayer,
  pos: string,
  { chosen = false, barred = false }: { chosen?: boolean; barred?: boolean | undefined },
  press: (row: HTMLElement) => void,
) => html`<button
  class="row"
  aria-pressed=${chosen}
  ?disabled=${barred}
  @click=${({ currentTarget }: Event) => press(currentTarget as HTMLElement)}
>
  ${AthleteCard.portrait(athlete, club.abbr)}
  <span class="grow"><strong>${athlete.nome}</strong><small>${pos} · #${athlete.numero}${TacticsPlan.isMissing(athlete) ? ' · indisponível' : ''}</small></span>
  <span class="figure">${AthleteCard.fmt(athlete.pontuacao, 2)}</span>
</button>`;
