import type { TemplateResult } from 'lit-html';
import type { CareerState } from '#carreira';
import type { DialogView } from '../screen.ts';
import type { Dialog } from '../view.ts';
import { announcement } from './announcement.ts';
import { athleteTalk } from './athleteTalk.ts';
import { confirm } from './confirm.ts';
import { individualTraining } from './individualTraining.ts';
import { pickTrade } from './pickTrade.ts';
import { release } from './release.ts';
import { teamTalk } from './teamTalk.ts';

type Dialogs = { [Kind in Dialog['kind']]?: DialogView<Kind> };

export const DIALOGS: Readonly<Dialogs> = {
  anuncio: announcement,
  confirm,
  team: teamTalk,
  trade: pickTrade,
  ind: individualTraining,
  release,
  talk: athleteTalk,
};

export const drawDialog = (c: CareerState, dialog: Dialog): TemplateResult | null =>
  (DIALOGS[dialog.kind] as DialogView<Dialog['kind']> | undefined)?.draw(c, dialog) ?? null;
