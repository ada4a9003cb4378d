/*
 * Checks that a notch covers nothing on the main screen, with the notch set before the game starts
 * and its shared height put back afterwards.
 */
import { expect, onTestFinished, test } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { Rectangle } from '#engine/geom/Rectangle';
import { dialogs } from '#engine/ui/dialogs';
import { notch } from '#engine/ui/notch';
import { useDemoWorld } from '#test/demoGame';
import { findHidden, lookAt } from '#test/screens/crowding';

const demo = useDemoWorld();

test('on a phone with a notch, the whole main screen lies below it', () => {
  GlobalConfig.setNotch();
  onTestFinished(() => void Object.assign(notch, { height: 0 }));
  const game = demo.enter();
  game.openCity();
  const screen = new Rectangle(0, 0, game.stage.stage.width, game.stage.stage.height);
  // Without texts the screen would be empty, and the search below would find nothing hidden for
  // the wrong reason.
  expect(game.texts).not.toEqual([]);
  expect(dialogs.children.flatMap((part) => findHidden(lookAt(part, screen), notch.height))).toEqual([]);
});
