import { expect, test, vi } from 'vitest';
import { engine } from '#engine/Engine';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { Toast } from '#ui/tips/Toast';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { Interruptions } from './players/Interruptions.ts';
import { type Control, controlsOf } from './screens/controls.ts';
import { openDialogs, type Page, PageOpener, playersPages } from './screens/openPages.ts';
import { allObservers } from './walk/allObservers.ts';

const demo = useDemoWorld();
const pages = playersPages();

test('a tap does one thing, whatever it meets, and leaves nothing behind', async () => {
  const opener = PageOpener.enter(demo);
  const { game } = opener;
  const interruptions = new Interruptions(game);
  const observers = allObservers(game);
  const telling = vi.spyOn(Toast, 'show');
  const tried = new Set<string>();
  const found: string[] = [];

  const untried = () =>
    openDialogs()
      .flatMap(controlsOf)
      .filter(({ kind }) => !tried.has(kind));

  /** Returns whether something else lies on the screen then. */
  const tapOn = ({ kind, x, y }: Control, before: readonly BaseDialog[]): boolean => {
    tried.add(kind);
    // What was there before has just gone.
    if (engine.pointer.isDeafAt(x, y)) opener.settle(12);
    telling.mockClear();
    const asked = game.server.requests.length;
    game.stage.tapAt(x, y);
    const tap = {
      control: kind,
      opened: openDialogs().filter((dialog) => !before.includes(dialog)),
      requests: game.server.requests.slice(asked),
      told: telling.mock.calls.map(([text]) => text),
    };
    for (const { onTap } of observers) found.push(...(onTap?.(tap) ?? []).map((fault) => `${kind} ${fault}`));
    opener.settle();
    const after = openDialogs();
    return after.length !== before.length || after.some((dialog) => !before.includes(dialog));
  };

  /** Goes back to the page from what a tap has opened above it; false where the page has gone as well. */
  const goBack = (before: readonly BaseDialog[]): boolean => {
    const open = openDialogs();
    if (!before.every((dialog) => open.includes(dialog))) return false;
    for (const dialog of open) if (!before.includes(dialog)) dialog.destroy();
    opener.settle(12);
    return openDialogs().length === before.length;
  };

  /** Taps on what hasn't been tried yet, until the page has gone. Returns whether there may be more. */
  const tapOnNext = (page: Page, data: unknown): boolean => {
    const before = opener.open(page, data);
    let hasReturned = false;
    for (let shown = untried(); shown.length > 0; shown = untried()) {
      const [control] = shown as [Control];
      if (tapOn(control, before)) {
        hasReturned = goBack(before);
        if (hasReturned) continue;
        return true;
      }
      // A menu may have come out. It goes when one of its buttons is tapped: the next one needs it anew.
      const [first] = untried().filter(({ kind }) => !shown.some((other) => other.kind === kind));
      if (!first) continue;
      tapOn(first, before);
      tried.delete(control.kind);
      return true;
    }
    // A page that is opened anew may show more.
    return hasReturned;
  };

  for (const [page, data] of opener.withData(pages)) {
    while (tapOnNext(page, data)) opener.close();
    opener.close();
  }
  await arrive(game.stage);
  expect(found).toEqual([]);
  expect(interruptions.find()).toEqual([]);
});
