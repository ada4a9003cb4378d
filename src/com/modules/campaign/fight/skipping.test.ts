import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { progress } from '#demo/world/campaign/campaign';
import { campaignOf } from '#demo/world/campaign/progress';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import { useDemoWorld } from '#test/demoGame';
import { GuaJiDialog } from '../guaJi/dialog/GuaJiDialog.ts';

const demo = useDemoWorld();

test.each([
  ['not before the player knows fights', 3, false],
  ['from the fifth pass on', 4, true],
  ['but not where the story is told', 7, false],
])('fights of the campaign can be skipped: %s', (_when, won, isOffered) => {
  const game = demo.enter();
  Object.assign(campaignOf(game.player), { pass: won, chapter: 1 });
  game.server.push(progress(game.player));
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.tap(game.findAll(GuaJiDialog)[0]!.btnFight);
  expect(game.findAll(LineUpDialog)[0]!.checkSkipFight.visible).toBe(isOffered);
});
