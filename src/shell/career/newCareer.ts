import { Carreira } from '#carreira';
import type { Shell } from '../shell.ts';
import * as TeamSelect from '../teamSelect/index.ts';
import { enterCareer, leaveCareer } from './inUse.ts';

/** Begins a new career with the club that the user chooses. */
export function pickCareerClub(shell: Shell, menu: () => void): void {
  const register = shell.app.data()!;
  const pick = () => {
    TeamSelect.open({
      teams: register.teams,
      current: shell.friendly,
      mode: 'play',
      single: true,
      title: 'Seu clube',
      cta: 'Assumir o ',
      onCancel: menu,
      onConfirm: ({ teams: [user] }) =>
        enterCareer(shell, Carreira.create(register, shell.management, { user })),
    });
    shell.frame.hide();
  };
  leaveCareer(shell, pick, menu);
}
