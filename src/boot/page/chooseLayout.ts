import type { PageShell } from '../shell/createBootShell.ts';

/** The layout that uses the width of a desktop's window. Phones and tablets never take it. */
const wideLayout = 1;

/** A window chosen upright later keeps the layout that it began with. */
export function chooseLayout(shell: PageShell): void {
  if (innerWidth <= innerHeight) return;
  shell.setpctype(wideLayout);
  document.documentElement.classList.add('wide');
}
