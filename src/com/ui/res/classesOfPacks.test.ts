/*
 * Embeds each type of `classesOfPacks` in a small dialog, opens and closes it, and collects those
 * that fail to come up.
 */
import { expect, test, vi } from 'vitest';
import { scenes } from '#engine/scene/buildScene';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { BaseView } from '#ui/dialogs/BaseView';
import { classesOfPacks } from './classesOfPacks.ts';

const demo = useDemoWorld();

test('scenes of packs made elsewhere come up with all that they embed', () => {
  const game = demo.enter();
  const missing: string[] = [];
  const log = vi.spyOn(console, 'error');
  for (const type of Object.keys(classesOfPacks)) {
    scenes.install({ 'res/foreign/Panel': { type: 'Dialog', child: [{ type, var: 'item', props: { x: 20 } }] } });
    class Panel extends BaseDialog {
      static override readonly scene = 'res/foreign/Panel';
      declare item: BaseView;
    }
    const panel = new Panel();
    panel.open(false);
    game.stage.wait(400);
    // The 20 comes from the scene's props, so this catches both an item that is absent and one
    // that never got its props.
    if (panel.item?.x !== 20) missing.push(type);
    panel.close();
    game.stage.wait(400);
  }
  // Compared together, so a failure shows the missing types beside the logged errors.
  expect([missing, log.mock.calls]).toEqual([[], []]);
});
