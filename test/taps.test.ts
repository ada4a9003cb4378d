import { expect, test, vi } from 'vitest';
import { features } from '#demo/world/features';
import { engine } from '#engine/Engine';
import { featureControllers } from '#modules/controllers';
import { Toast } from '#ui/Toast';
import { controlsOf } from './controls.ts';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakeContent.ts';
import { Interruptions } from './interruptions.ts';
import { openDialogs, type Page, PageOpener, playersPages } from './openPages.ts';
import { allObservers } from './walk/allObservers.ts';

const demo = useDemoWorld(features, featureControllers());
const pages = playersPages();

test('a tap does one thing, whatever it meets, and leaves nothing behind', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: engine.clock.now() });
  const game = demo.enter();
  game.server.delivery = 'frames';
  const opener = new PageOpener(game);
  const interruptions = new Interruptions(game);
  const observers = allObservers(game);
  const telling = vi.spyOn(Toast, 'show');
  const tried = new Set<string>();
  const found: string[] = [];

  /** Taps on what hasn't been tried yet, until something else lies on the screen. Answers whether there may be more. */
  const tapOnNext = (page: Page, data: unknown): boolean => {
    const before = opener.open(page, data);
    for (const { kind, x, y } of before.flatMap(controlsOf)) {
      if (tried.has(kind)) continue;
      tried.add(kind);
      // What was there before has just gone.
      if (engine.pointer.isDeafAt(x, y)) opener.settle(12);
      telling.mockClear();
      const asked = game.server.requests.length;
      game.stage.tapAt(x, y);
      const tap = {
        opened: openDialogs().filter((dialog) => !before.includes(dialog)),
        requests: game.server.requests.slice(asked),
        told: telling.mock.calls.map(([text]) => text),
      };
      for (const { onTap } of observers) found.push(...(onTap?.(tap) ?? []).map((fault) => `${kind} ${fault}`));
      opener.settle();
      const after = openDialogs();
      if (after.length !== before.length || after.some((dialog) => !before.includes(dialog))) return true;
    }
    return false;
  };

  // Before anything is tapped on: it may take away what a page is opened with.
  const all = pages.flatMap((page) => opener.pagesOf(page)).map((page) => [page, opener.dataFor(page.event)] as const);
  for (const [page, data] of all) {
    while (tapOnNext(page, data)) opener.close();
    opener.close();
  }
  await arrive(game.stage);
  expect(found).toEqual([]);
  expect(interruptions.find()).toEqual([]);
});
