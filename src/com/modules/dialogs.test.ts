/*
 * Opens and closes each dialog the controllers register, and checks that a second round leaves the
 * stage as the first one left it. The cases are gathered while the module loads: throwaway
 * controllers are built under a spy on registerDialog, and its recorded calls become the test
 * table. The tests themselves run in the demo world.
 */
import { expect, test, vi } from 'vitest';
import { BaseController, type DialogClass } from '#core/BaseController';
import { DispatchManager, type EventName } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { withItems } from '#demo/play/withItems';
import { features } from '#demo/world/features';
import { dialogs } from '#engine/ui/DialogManager';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakeContent';
import { featureControllers } from './controllers.ts';

type Registered = [name: string, type: DialogClass, openEvent: EventName];

/** Every dialog that a controller registers. */
function registeredDialogs(): Registered[] {
  // The spy has to stand before the controllers are built, since the table is read from the calls
  // it records.
  const registering = vi.spyOn(BaseController.prototype, 'registerDialog');
  BaseController.init();
  const controllers = featureControllers().map((type) => new type());
  const found = registering.mock.calls.map(([type, event]): Registered => [type.name, type, event]);
  registering.mockRestore();
  // These instances served only to fill the table; without this their listeners would stay
  // registered beside those of the demo world.
  for (const controller of controllers) DispatchManager.removeEventListenerAllCaller(controller);
  Connection.reset();
  return found;
}

const demo = useDemoWorld(features, featureControllers());

/** Opens the dialog, lets it live a while and closes it; answers whether it did open. */
async function openAndClose(game: DemoGame, type: DialogClass, event: EventName): Promise<boolean> {
  // The first feature with an opening for this event supplies the data; if there is none, the
  // dialog is opened with null.
  const data = features.flatMap(({ openings }) => openings.get(event) ?? [])[0];
  game.raise(event, withItems(data?.(game.player) ?? null));
  const opened = dialogs.children.find((child) => child instanceof type);
  await arrive(game.stage);
  game.stage.wait(1000);
  opened?.close();
  game.closeDialogs();
  await arrive(game.stage);
  return opened !== undefined;
}

test.for(registeredDialogs())('%s opens, closes and leaves nothing behind', async ([, type, event], { skip }) => {
  const game = demo.enter();
  // Skipping ends the test here, so a dialog that did not open is never compared.
  if (!(await openAndClose(game, type, event)))
    skip('The dialog wants data: its feature of the demo world may name some');
  // The first opening makes what all screens share.
  const kept = game.stage.leftBehind();
  await openAndClose(game, type, event);
  expect(game.stage.leftBehind()).toEqual(kept);
});
