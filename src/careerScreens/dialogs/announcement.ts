import './announcement.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type AnnouncementItem, type CareerState, Carreira } from '#carreira';
import { clubColour } from '#clubs';
import { crest, I, money, portraitOf } from '../parts/index.ts';
import type { DialogView } from '../screen.ts';

type Transfer = Extract<AnnouncementItem, { kind: 'transfer' }>;

/** A title, an arrival or a departure, as big as it deserves. */
export const announcement: DialogView<'anuncio'> = {
  draw(c, { item }) {
    if (item.kind === 'titulo') return title(c, item);
    return item.kind === 'transfer' ? transfer(c, item) : null;
  },
};

interface Poster {
  /** Whose colour it has. */
  club: string;
  label: string;
  picture: TemplateResult;
  caption: string;
  heading: string;
  text?: TemplateResult;
  /** Stands before "Continuar". */
  more: TemplateResult | typeof nothing;
}

const poster = ({ club, label, picture, caption, heading, text, more }: Poster) => html`
  <div class="scrim" data-dialog-close></div>
  <section
    class="dialog car-poster"
    role="dialog"
    aria-modal="true"
    aria-label=${label}
    style="--club: ${clubColour(club)}"
  >
    <div class="picture">${picture}</div>
    <div class="body">
      <p class="kicker">${caption}</p>
      <h1>${heading}</h1>
      ${text ?? nothing}
    </div>
    <footer>
      ${more}<button class="button primary" data-focus data-dialog-close>Continuar</button>
    </footer>
  </section>
`;

function title(c: CareerState, { comp, season }: Extract<AnnouncementItem, { kind: 'titulo' }>) {
  const name = Carreira.teamName(c, c.user);
  return poster({
    club: c.user,
    label: 'Campeão',
    picture: html`${crest({ abbr: c.user }, 'large')}<span class="trophy">${I.trofeu}</span>`,
    caption: `Campeão · temporada ${season}`,
    heading: `${name} é campeão da ${comp === 'cup' ? 'Tolvar Cup' : 'Liga'}`,
    more: html`<button class="button" data-nav="historia">Hall da Fama</button>`,
  });
}

function transfer(c: CareerState, deal: Transfer): TemplateResult {
  const { nome, to, chega } = deal;
  const club = chega ? c.user : to;
  const known = Carreira.A.playerOf(c, nome);
  const own = chega && known?.abbr === c.user;
  const label = chega ? 'Apresentação' : 'Negócio fechado';
  return poster({
    club,
    label,
    picture: html`${portraitOf(c, nome, club, 'large')}${crest({ abbr: club })}${
      own ? html`<span class="badge gold figure">${known.p.numero}</span>` : nothing
    }`,
    caption: label,
    heading: nome,
    text: html`
      <p>${chega ? 'Reforço do' : 'Vai para o'} ${Carreira.teamName(c, club)}</p>
      <p class="quiet">${terms(c, deal)}</p>
    `,
    more: own ? html`<button class="button" data-player=${nome}>Ver atleta</button>` : nothing,
  });
}

function terms(c: CareerState, { from, fee, seasons, swap, chega, auto }: Transfer): string {
  return [
    fee ? money(fee) : 'sem taxa',
    chega && from ? `do ${Carreira.teamName(c, from)}` : '',
    `${seasons} ${seasons === 1 ? 'temporada' : 'temporadas'}`,
    swap ? `${swap} ${chega ? 'vai' : 'vem'} na troca` : '',
    auto ? 'vaga livre no fim da janela' : '',
  ]
    .filter(Boolean)
    .join('\u00a0· ');
}
