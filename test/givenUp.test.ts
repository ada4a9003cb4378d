/*
 * Opens each page of the players while nothing can load, closes every screen that this opened, and
 * checks that the client takes input again. A page passes if no `close` throws, the dialogs still
 * react to the mouse and no result is open.
 */
import { expect, test, vi } from 'vitest';
import { dialogs } from '#engine/ui/dialogs';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { isResultOpen } from '#ui/dialogs/comingUp/results';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { useDemoWorld } from './demoGame.ts';
import { PageOpener, playersPages } from './screens/openPages.ts';

const pages = playersPages();
const demo = useDemoWorld();

/** Closes a screen; returns what went wrong. */
function faultOf(screen: BaseDialog): string[] {
  try {
    screen.close();
    return [];
  } catch (error) {
    return [`${screen.name}: ${error}`];
  }
}

test('a screen that is closed while it still loads fails in nothing, and keeps nobody waiting', () => {
  const game = demo.enter();
  const opener = new PageOpener(game);
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation(() => {});
  const opening = vi.spyOn(BaseDialog.prototype, 'open');
  const found: string[] = [];
  for (const page of pages) {
    // Forgets the screens of the page before, while the spy goes on recording. `mock.contexts`
    // then holds just those on which this page has called `open`.
    opening.mockClear();
    opener.open(page);
    found.push(...(opening.mock.contexts as BaseDialog[]).flatMap(faultOf));
    if (!dialogs.mouseEnabled || isResultOpen()) found.push(`${page.name} is still waited for`);
    // A lock that stays behind would be blamed on the following pages too, so the first faulty one
    // ends the loop.
    if (found.length > 0) break;
  }
  expect(found).toEqual([]);
  // The last one's sign of loading goes when it takes too long.
  game.stage.wait(DialogLoadingProgress.TIMEOUT);
});
