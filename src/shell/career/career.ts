import { type CareerState, Carreira } from '#carreira';
import { find } from '#common';
import * as Competition from '#competition';
import { tellUnsaved } from '../keep.ts';
import type { Shell } from '../shell.ts';
import * as TeamSelect from '../teamSelect/index.ts';

/** The career to go on with: the one in use, or else one of the first generation. */
export function storedCareer({ app, management }: Shell): CareerState | null {
  const career = Carreira.load();
  if (career) return career;
  const old = Competition.load('career');
  return old && Carreira.migrate(old, app.data()!, management);
}

/** Hands a career over to its own screens. */
export function enterCareer(shell: Shell, career: CareerState): void {
  shell.career = career;
  shell.frame.hide();
  find('CarreiraUI')!.open(career);
}

/** Goes on with the user's career, or has him choose a club for a new one. */
export function openCareer(shell: Shell, menu: () => void): void {
  const { career } = shell;
  if (!career) {
    pickCareerClub(shell, menu);
    return;
  }
  if (career.saveId === undefined) tellUnsaved(shell, Carreira.save(career));
  enterCareer(shell, career);
}

/** Begins a new career with the club that the user chooses. */
export function pickCareerClub(shell: Shell, menu: () => void): void {
  const register = shell.app.data()!;
  TeamSelect.open({
    teams: register.teams,
    current: shell.friendly,
    mode: 'play',
    single: true,
    title: 'Seu clube',
    cta: 'Assumir o ',
    onCancel: menu,
    onConfirm({ teams: [user] }) {
      const career = Carreira.create(register, shell.management, { user });
      tellUnsaved(shell, Carreira.save(career));
      enterCareer(shell, career);
    },
  });
  shell.frame.hide();
}
