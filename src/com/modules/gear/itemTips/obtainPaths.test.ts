/*
 * Checks that a player who leaves a screen finds it again on his return, with the same hero, tab
 * or weapon. The first two tests leave through `lookForItem`, which follows the way to an item and
 * closes the place it leads to; they then compare what stands in front with what was left. The
 * last test goes from screen to screen without looking for an item and closes them one by one. The
 * waits let the stage run on between steps.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { wayTo } from '#demo/world/items/ways';
import { Dialog } from '#engine/ui/Dialog';
import { returnFromFight } from '#modules/campaign/fight/fightReturns';
import { HeroInfoDialog } from '#modules/heroes/hero/dialog/HeroInfoDialog';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { openInfo } from '#modules/heroes/hero/heroScreens.fixture';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { ForgeDialog } from '../forge/dialog/ForgeDialog.ts';
import { MasterDialog } from '../master/dialog/MasterDialog.ts';
import { MasterWeaponItem } from '../master/view/MasterWeaponItem.ts';
import { followPath, pathsOf } from './obtainPaths.ts';

const demo = useDemoWorld();

/** Follows the way to an item into the daily copies, perhaps fights there, and leaves. */
function lookForItem(game: DemoGame, isFighting: boolean): void {
  const { MATCH_TYPE_DAILY_FB } = GameConst;
  game.stage.wait(500);
  // `pathsOf` takes the text of a table cell, hence the `String`. It sorts open ways first, so the
  // first entry is one that can be followed if there is any.
  followPath(pathsOf(String(wayTo.refiningCopies))[0], 0);
  game.stage.wait(500);
  if (isFighting) {
    // No battle is played: the screens are cleared and the return from a fight of this type is run
    // directly. Coming back must work after this as well as after a mere look.
    LayerManager.clearScreens(MATCH_TYPE_DAILY_FB);
    returnFromFight(MATCH_TYPE_DAILY_FB);
    game.stage.wait(500);
  }
  // Closes the place to which the way led. The test opens nothing afterwards, so whatever stands
  // in front next was brought back by the game.
  BaseDialog.getTopShowDialog()!.close(Dialog.CLOSE);
  game.stage.wait(1000);
}

test.each([
  ['looked', false],
  ['fought', true],
])('whoever has %s where an item comes from is back at his hero, or in his bag', (_, isFighting) => {
  const game = demo.enter();
  game.openCity();
  openInfo(game, 1, HeroDataCenter.TAB_SUM);
  game.tap(game.findAll(HeroInfoDialog)[0].rightBtn);
  game.tapOn('升星');
  lookForItem(game, isFighting);
  // Exactly one, as the way back must not lay a second hero screen over the first.
  expect(game.findAll(HeroInfoDialog)).toHaveLength(1);
  // The screen was opened for hero 1 at another tab, then moved on to hero 2 and to the tab for
  // stars. Finding 2 and the text of that tab shows that the state at leaving is restored, not the
  // one at opening.
  expect([HeroDataCenter.instance.select_hero_id, game.texts.includes('升星消耗')]).toEqual([2, true]);

  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_BAG);
  lookForItem(game, isFighting);
  expect(BaseDialog.getTopShowDialog()).toBeInstanceOf(BagDialog);
});

test('he is also back at the tab on which he left, and at the same weapon', () => {
  const game = demo.enter();
  game.openCity();
  game.opensAtOnce = false;
  const look = (open: EventName, tab: string) => {
    game.raise(open, null);
    game.stage.wait(500);
    game.tapOn(tab);
  };
  const tabInFront = () => BaseDialog.getTopShowDialog()!.pageTabs!.selectData.name;

  look(ModuleCommand.OPEN_MASTER_EQUIP_DIALOG, '强 化');
  lookForItem(game, true);
  expect(tabInFront()).toBe('强 化');
  game.closeDialogs();

  look(ModuleCommand.OPEN_MAIN_ROLE_DIALOG, '升 星');
  game.stage.wait(500);
  // The third weapon is taken because a page that simply opened at its first one would then fail
  // the check.
  const weapon = game.findAll(MasterWeaponItem)[2];
  game.tap(weapon);
  // Kept before leaving, since the item in the list may hold other data or be gone after the
  // return.
  const { type_id: type } = weapon.data!;
  lookForItem(game, true);
  expect([tabInFront(), game.findAll(MasterDialog)[0].pageParam.weapon]).toEqual(['升 星', type]);
});

test('whoever goes from a hero to the smithy, and on to the hero whose gear he works on there, comes back to both', () => {
  const game = demo.enter();
  game.openCity();
  openInfo(game, 2, HeroDataCenter.TAB_STAR);
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG, { hero_id: 1 });
  game.stage.wait(500);
  game.tap(game.findAll(ForgeDialog)[0].head);
  // Walks back from the newest screen to the oldest. The name and the hero are read before each
  // close, as closing brings the next screen to the front.
  const seen = [0, 1, 2].map(() => {
    game.stage.wait(1000);
    const front = BaseDialog.getTopShowDialog()!;
    const { select_hero_id: hero } = HeroDataCenter.instance;
    front.close(Dialog.CLOSE);
    return [front.name, hero];
  });
  // No hero is selected while the smithy is in front, hence the 0. The 2 in the last row must
  // therefore have been set again on the way back and can't be a leftover.
  expect(seen).toEqual([
    ['HeroInfoDialog', 1],
    ['ForgeDialog', 0],
    ['HeroInfoDialog', 2],
  ]);
});
