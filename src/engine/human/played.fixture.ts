import { carried, type Role } from '../play/branch.fixture.ts';

/** The person moves the first of these athletes, who has the ball at his feet. */
export function played(first: Role, ...others: Role[]) {
  const staged = carried(first, ...others);
  Object.assign(staged.m, { mode: 'play', userTeam: 0, control: staged.carrier.id });
  return staged;
}
