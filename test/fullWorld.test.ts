/*
 * Opens every registered dialog and checks where its parts lie on the screen. Both tests run
 * through `sweep` and share the map `grounds`: the first uses the ordinary world under a notch,
 * looks for hidden or crowded parts and notes where the texts stand. The second fills tables and
 * messages, and looks for texts that have left those places. It therefore needs the first to have
 * run before it; by itself it would compare with empty maps.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { sampleFor } from '#demo/play/sampleFor';
import { readTables } from '#demo/server/readTables';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import { dialogs as openDialogs } from '#engine/ui/dialogs';
import { notch } from '#engine/ui/notch';
import { featureControllers } from '#modules/controllers';
import { findCrowding, findHidden, findStrays, groundsOf, lookAt, type Sight } from './crowding.ts';
import { type DemoGame, useDemoWorld } from './demoGame.ts';
import { arrive } from './fakeContent.ts';
import { fullMessage, fullTables } from './fullWorld.ts';
import { pageTurner } from './pages.ts';
import { allDialogs } from './registeredDialogs.ts';

const demo = useDemoWorld(features, featureControllers());
const dialogs = allDialogs();

beforeEach(() => {
  // The demo server has the client's time.
  vi.useFakeTimers({ toFake: ['Date'], now: engine.clock.now() });
  onTestFinished(() => void vi.useRealTimers());
});

/** Opens every dialog and turns its pages. What `look` finds there is told once for all cells of a kind. */
async function sweep(game: DemoGame, look: (sight: Sight, dialog: string) => readonly string[]): Promise<string[]> {
  const turnPages = pageTurner(game);
  const { width, height } = game.stage.stage;
  const screen = new Rectangle(0, 0, width, height);
  const found = new Map<string, string>();
  for (const [name, event] of dialogs) {
    const open = () => game.raise(event, sampleFor(event, game.player));
    turnPages(open, () => {
      for (const dialog of openDialogs.children) {
        for (const fault of look(lookAt(dialog, screen), dialog.constructor.name)) {
          // Quoted texts and digits are cut from the key, so `"Lv 3" lacks 4` and `"Lv 7" lacks 9`
          // would be one kind. The first of them is told in full.
          const kind = `${name} ${fault.replace(/"[^"]*"|\d/g, '')}`;
          if (!found.has(kind)) found.set(kind, `${name}: ${fault}`);
        }
      }
    });
    // Each dialog is closed, and what it still loads arrives, before the next event is raised.
    // Otherwise leftovers would be looked at under the wrong name.
    game.closeDialogs();
    await arrive(game.stage);
  }
  return [...found.values()];
}

/** Where each dialog's texts stand, as long as they have their usual length. */
const grounds = new Map<string, Map<string, string>>();

test('on a phone with a notch, all that can be read or pressed lies below it and has room', async () => {
  GlobalConfig.setNotch();
  // The notch is shared by the whole module graph, so its height goes back to 0 even when the test
  // fails.
  onTestFinished(() => void Object.assign(notch, { height: 0 }));
  const game = demo.enter();
  const found = await sweep(game, (sight, dialog) => {
    // One dialog is seen several times, page by page, so new places are added to the earlier ones;
    // for the same key the later sight wins.
    grounds.set(dialog, new Map([...(grounds.get(dialog) ?? []), ...groundsOf(sight)]));
    return [...findHidden(sight, notch.height), ...findCrowding(sight)];
  });
  // The main screen is no dialog: its bars lie above all of them.
  game.openCity();
  const screen = new Rectangle(0, 0, game.stage.stage.width, game.stage.stage.height);
  for (const part of openDialogs.children) found.push(...findHidden(lookAt(part, screen), notch.height));
  expect(found).toEqual([]);
});

test('every dialog has room for full tables and messages, long texts and large numbers', async () => {
  // The tables change before the player enters, so that the login already works with them.
  readTables(fullTables(new World(features)));
  const found = await sweep(demo.enter(fullMessage), (sight, dialog) => [
    ...findCrowding(sight),
    ...findStrays(sight, grounds.get(dialog) ?? new Map()),
  ]);
  expect(found).toEqual([]);
});
