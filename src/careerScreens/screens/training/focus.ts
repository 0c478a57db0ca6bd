import type { TemplateResult } from 'lit-html';
import { Carreira, type FocusId } from '#carreira';
import { drawIcon } from '#look';
import { I } from '../../parts/index.ts';

const { FOCOS } = Carreira.T;

/** What kinds of training look like. */
export const KIND_ICON: Readonly<Record<(typeof FOCOS)[FocusId]['cat'], TemplateResult>> = {
  fisico: I.treino,
  tecnico: I.bola,
  tatico: I.taticas,
  recuperacao: drawIcon(
    'M12 19.5C6 15.5 4 12.5 4 9.5a4 4 0 0 1 8-1.5 4 4 0 0 1 8 1.5c0 3-2 6-8 10z',
  ),
};

/** A focus by its name, which may break before its ending where there is little room. */
export const focusName = (focus: FocusId): string =>
  FOCOS[focus].label.replace(/(?=[rz]ação|dade|(?<=rca)ção)/, '\u00ad');
