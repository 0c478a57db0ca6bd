import { Carreira } from '#carreira';
import { holdPresses } from '#look';
import { confirmBox, noticeBox } from '../boxes.ts';
import { keep, keepRest, refusal } from '../keep.ts';
import type { Shell } from '../shell.ts';
import { enterCareer, leaveCareer } from './inUse.ts';
import { pickCareerClub } from './newCareer.ts';
import { type Save, savesScreen } from './savesScreen.ts';

/** All careers on the device, to go on with, to copy and to delete. */
export function openSaves(shell: Shell, menu: () => void): void {
  const { frame } = shell;
  const reopen = () => openSaves(shell, menu);
  const isInUse = (id: string) => shell.career?.saveId === id;
  const saves = Carreira.saveSlots().map((slot): Save => {
    // The one in use may be further than its slot.
    const inUse = isInUse(slot.id);
    return { ...slot, inUse, career: inUse ? shell.career : Carreira.load(slot.id) };
  });
  const exits = {
    menu,
    begin: () => pickCareerClub(shell, menu),
    load({ id, career }: Save) {
      const enter = () => enterCareer(shell, career!);
      if (isInUse(id)) enter();
      else leaveCareer(shell, enter, reopen);
    },
    copy({ id }: Save) {
      // The copy takes the place of the career in use, which has to be safe.
      const copy = keep(shell, 'career') ? Carreira.copySave(id) : null;
      if (copy) {
        shell.career = copy;
        reopen();
        // The list has moved down.
        holdPresses();
      } else {
        frame.show('confirm', noticeBox(...refusal(), reopen), reopen);
      }
    },
    remove({ id, name, season }: Save) {
      const question = {
        title: 'Excluir save?',
        text: `${name} · temporada ${season}`,
        ok: 'Excluir',
      };
      const confirm = () => {
        Carreira.deleteSave(id);
        if (isInUse(id)) {
          shell.career = null;
          shell.unsaved.delete('career');
        }
        keepRest(shell);
        reopen();
      };
      frame.show('confirm', confirmBox(question, confirm, reopen), reopen);
    },
  };
  frame.show('saves', savesScreen(saves, exits), menu);
}
