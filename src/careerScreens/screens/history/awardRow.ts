import { html, nothing, type TemplateResult } from 'lit-html';
import { type CareerState, Carreira, type SeasonAwards } from '#carreira';
import { clubLabel } from '#clubs';
import { athleteButton, crest, portraitOf } from '../../parts/index.ts';

const { HI } = Carreira;

type Award = SeasonAwards['list'][number];

const labelOf = ({ id }: Award): string => (Object.hasOwn(HI.AWARDS, id) ? HI.AWARDS[id] : id);

/** Others may have higher means than the best of all, who is the farthest ahead in his position. */
const whyOf = ({ id, txt }: Award): string =>
  id === 'mvp' ? `${txt} · ninguém ficou tão acima dos outros da posição` : txt;

/** Who won an award; where there is room, also why. */
export const awardRow = (c: CareerState, award: Award, small = false): TemplateResult => {
  const { nome, club } = award;
  return athleteButton(
    c,
    nome,
    club,
    `row award ${small ? 'small' : ''}`,
    html`
      ${portraitOf(c, nome, club)}
      <span class="grow">
        <small class="kicker">${labelOf(award)}</small>
        <strong>${nome}</strong>
        <small class="of">
          ${crest({ abbr: club })} ${clubLabel(club)}${small ? nothing : html` · ${whyOf(award)}`}
        </small>
      </span>
    `,
  );
};
