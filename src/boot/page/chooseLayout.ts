import type { PageShell } from '../shell/createBootShell.ts';

/** The layout that uses the width of a desktop's window. Phones and tablets never take it. */
const wideLayout = 1;

/** Returns whether it is the wide one. A window chosen upright later keeps the layout that it began with. */
export function chooseLayout(shell: PageShell): boolean {
  const isWide = innerWidth > innerHeight;
  if (isWide) shell.setpctype(wideLayout);
  document.documentElement.classList.toggle('wide', isWide);
  return isWide;
}
