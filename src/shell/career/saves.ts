import { Carreira } from '#carreira';
import { confirmBox, noticeBox } from '../boxes.ts';
import type { Shell } from '../shell.ts';
import { enterCareer, pickCareerClub } from './career.ts';
import { savesScreen } from './savesScreen.ts';

/** All careers on the device, to go on with, to copy and to delete. */
export function openSaves(shell: Shell, menu: () => void): void {
  const { frame } = shell;
  const reopen = () => openSaves(shell, menu);
  const exits = {
    menu,
    begin: () => pickCareerClub(shell, menu),
    load(id: string) {
      const career = Carreira.load(id);
      if (career) enterCareer(shell, career);
    },
    copy(id: string) {
      if (!Carreira.load(id)) return;
      // The copy is then the one in use.
      shell.career = Carreira.copySave(id);
      if (shell.career) {
        reopen();
        return;
      }
      const box = noticeBox('Não deu para salvar', 'Espaço do aparelho cheio', reopen);
      frame.show('confirm', box, reopen);
    },
    remove({ id, name, season }: Carreira.SaveSlot) {
      const question = {
        title: 'Excluir save?',
        text: `${name} · temporada ${season}`,
        ok: 'Excluir',
      };
      const confirm = () => {
        Carreira.deleteSave(id);
        shell.career = null;
        reopen();
      };
      frame.show('confirm', confirmBox(question, confirm, reopen), reopen);
    },
  };
  frame.show('saves', savesScreen(Carreira.saveSlots(), exits), menu);
}
