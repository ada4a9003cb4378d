import { expect, test, vi } from 'vitest';
import { forgetRows } from '#core/config/table';
import { sampleFor } from '#demo/play/sampleFor';
import { readTables } from '#demo/server/readTables';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import { dialogs as openDialogs } from '#engine/ui/dialogs';
import { featureControllers } from '#modules/controllers';
import { UITab } from '#ui/UITab';
import { findCrowding } from './crowding.ts';
import { type DemoGame, useDemoWorld } from './demoGame.ts';
import { arrive } from './fakeContent.ts';
import { fullMessage, fullTables } from './fullWorld.ts';
import { registeredDialogs } from './registeredDialogs.ts';

const demo = useDemoWorld(features, featureControllers());
const dialogs = registeredDialogs();

/** Further ones have the same kind of page. */
const pagesPerBar = 8;

/** Calls `look` for what has opened, and for each of its pages. */
function eachPage(game: DemoGame, bars: readonly UITab[], look: () => void): void {
  look();
  // Pages bring bars of their own, which join the list.
  for (let next = 0; next < bars.length; next++) {
    const bar = bars[next]!;
    for (let index = 0; index < pagesPerBar && index < bar.length && !bar.content.destroyed; index++) {
      if (index === bar.selectedIndex) continue;
      bar.selectedIndex = index;
      game.stage.wait(150);
      look();
    }
  }
}

test('every dialog has room for full tables and messages, long names and large numbers', async () => {
  // The demo server has the client's time.
  vi.useFakeTimers({ toFake: ['Date'], now: engine.clock.now() });
  const world = new World(features);
  for (const table of world.rows().keys()) forgetRows(table);
  readTables(fullTables(world));
  const game = demo.enter(fullMessage);
  const bars: UITab[] = [];
  const { SetUITab: setTab } = UITab;
  const making = vi.spyOn(UITab, 'SetUITab').mockImplementation((...values) => {
    const bar = setTab.apply(UITab, values);
    bars.push(bar);
    return bar;
  });
  const { width, height } = game.stage.stage;
  const screen = new Rectangle(0, 0, width, height);
  const found = new Set<string>();
  for (const [name, , event] of dialogs) {
    bars.length = 0;
    game.raise(event, sampleFor(event, game.player));
    eachPage(game, bars, () => {
      for (const dialog of openDialogs.children) {
        for (const fault of findCrowding(dialog, screen)) found.add(`${name}: ${fault}`);
      }
    });
    game.closeDialogs();
    await arrive(game.stage);
  }
  making.mockRestore();
  vi.useRealTimers();
  expect([...found]).toEqual([]);
});
