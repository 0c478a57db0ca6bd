/** A part of the page over the arena, made when it is first asked for. */
export function layer(id: string): HTMLElement {
  const known = document.getElementById(id);
  if (known) return known;
  const made = document.createElement('div');
  made.id = id;
  made.tabIndex = -1;
  made.hidden = true;
  document.getElementById('arena-stage')!.append(made);
  return made;
}
