import { expect, test, vi } from 'vitest';
import { sampleFor } from '#demo/play/sampleFor';
import { readTables } from '#demo/server/readTables';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import { dialogs as openDialogs } from '#engine/ui/dialogs';
import { featureControllers } from '#modules/controllers';
import { findCrowding } from './crowding.ts';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakeContent.ts';
import { fullMessage, fullTables } from './fullWorld.ts';
import { pageTurner } from './pages.ts';
import { registeredDialogs } from './registeredDialogs.ts';

const demo = useDemoWorld(features, featureControllers());
const dialogs = registeredDialogs();

test('every dialog has room for full tables and messages, long names and large numbers', async () => {
  // The demo server has the client's time.
  vi.useFakeTimers({ toFake: ['Date'], now: engine.clock.now() });
  readTables(fullTables(new World(features)));
  const game = demo.enter(fullMessage);
  const turnPages = pageTurner(game);
  const { width, height } = game.stage.stage;
  const screen = new Rectangle(0, 0, width, height);
  const found = new Set<string>();
  for (const [name, , event] of dialogs) {
    const open = () => game.raise(event, sampleFor(event, game.player));
    turnPages(open, () => {
      for (const dialog of openDialogs.children) {
        for (const fault of findCrowding(dialog, screen)) found.add(`${name}: ${fault}`);
      }
    });
    game.closeDialogs();
    await arrive(game.stage);
  }
  vi.useRealTimers();
  expect([...found]).toEqual([]);
});
