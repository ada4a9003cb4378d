/*
 * Checks that players see what they own wherever they pay, and that a purse doesn't give away a
 * prize too early. The first test gathers events from the registered dialogs and a list of its
 * own, opens each over the city or over a page, and looks for icon and amount of both items that
 * the topmost dialog names. The later ones push a change of silver or gold from the server while a
 * draw is still running and compare the purses before and after its end.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { LateDialog } from '#core/lateDialogs';
import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { sampleFor } from '#demo/play/sampleFor';
import type { Sprite } from '#engine/display/Sprite';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { LotteryGainDialog } from '#modules/heroes/lottery/dialog/LotteryGainDialog';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { m_role_attr_change_toc, p_attr_kv } from '#modules/people/role/roleMessages';
import { WarCityTipDialog } from '#modules/wars/war/dialog/WarCityTipDialog';
import { WarWorldSceneDialog } from '#modules/wars/war/dialog/WarWorldSceneDialog';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import { registeredDialogs } from '#test/screens/registeredDialogs';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { Purse } from './Purse.ts';

const registered = registeredDialogs();
const demo = useDemoWorld();

/**
 * Further dialogs to check, which `openEvents` doesn't find: they deal in silver or gold, or their controllers open
 * them by methods of their own.
 */
const others = [
  ModuleCommand.OPEN_BRAND_DIALOG,
  ModuleCommand.OPEN_FAILED_SHOP_DIALOG,
  ModuleCommand.OPEN_HERO_SKIN_SHOP_TIP_DIALOG,
  ModuleCommand.OPEN_HUNT_ACTIVITY_DIALOG,
  ModuleCommand.OPEN_PAYMENT_DIALOG,
  ModuleCommand.OPEN_SHOP_SHOW_DIALOG,
  ModuleCommand.OPEN_SPRING_SHOP_DENG_MI_DIALOG,
  ModuleCommand.OPEN_WORLD_BOSS_DIALOG,
];

/** The events that open dialogs with currencies of their own. */
function openEvents(): EventName[] {
  // Compares the methods themselves: a dialog that names its own currency overrides one of them,
  // so its prototype no longer gives the function of BaseDialog. One that inherits both is left
  // out.
  const { getShowItemID1, getShowItemID2 } = BaseDialog.prototype;
  const named = registered.filter(([, type]) => {
    // A LateDialog only wraps the class, so the prototype has to be taken from the type that it
    // holds.
    const { prototype } = (type instanceof LateDialog ? type.type : type) as { prototype: BaseDialog };
    return prototype.getShowItemID1 !== getShowItemID1 || prototype.getShowItemID2 !== getShowItemID2;
  });
  return [...named.map(([, , event]) => event), ...others];
}

/** Whether icon and amount of an item stand side by side on a screen, or on something that lies over it. */
function isShown(game: DemoGame, screen: BaseDialog, typeId: number): boolean {
  // Formatted like the amount on a label, since the texts are compared as strings and a bare
  // number might not match a shortened one.
  const amount = MoneyTransformUtil.MoneyFormat(GoodsManager.instance.GetGoodsNumByTypeId(typeId));
  // Climbs from a node to its ancestor directly among the dialogs, because only these have an
  // index that can be compared with that of the screen.
  const layerOf = (node: Sprite): Sprite => (node.parent && node.parent !== dialogs ? layerOf(node.parent) : node);
  const isOver = (node: Sprite) => dialogs.getChildIndex(layerOf(node)) >= dialogs.getChildIndex(screen);
  const icons = game.findAll(Image).filter(({ skin }) => skin === UrlConfig.getGoodsIconByTypeId(typeId));
  return icons.some(
    (icon) => isOver(icon) && icon.parent?.children.some((one) => one instanceof Label && one.text === amount),
  );
}

const topmost = () =>
  dialogs.topDialog((one) => one instanceof BaseDialog && one.visible && one.dealsInItems) as BaseDialog | null;

test.for([
  ['the city', null],
  ['a page that covers the bar', ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG],
] as const)('whoever pays sees what he has, also over %s', ([, page]) => {
  const game = demo.enter();
  game.openCity();
  // Failures are collected rather than thrown, so that one run names every dialog that lacks an
  // amount.
  const hidden: string[] = [];
  for (const event of openEvents()) {
    // Each round starts from the city again, so that no dialog of the round before can show an
    // amount in place of the one being checked.
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_CITY_DIALOG);
    if (page) game.raise(page);
    // Remembered to tell whether the event opens anything: if the topmost dialog is still the
    // same, nothing came. The page itself is excepted, since its own event finds it already open.
    const below = topmost();
    game.raise(event, sampleFor(event, game.player));
    const screen = topmost();
    if (!screen || (screen === below && event !== page)) {
      hidden.push(`${event} opens nothing`);
      continue;
    }
    for (const typeId of [screen.getShowItemID1(), screen.getShowItemID2()]) {
      if (!isShown(game, screen, typeId)) hidden.push(`${screen.name}: ${typeId}`);
    }
  }
  expect(hidden).toEqual([]);
});

test('a tap on the dark portrait above a pop-up is one beside it', () => {
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_TAX_DIALOG);
  game.raise(ModuleCommand.OPEN_HELP_DIALOG, 80);
  game.stage.wait(1000);
  // The tap must close the help alone; the tax dialog beneath it and the city stay open.
  game.stage.tapAt(40, 40);
  game.stage.wait(1000);
  expect(openDialogs().map(({ name }) => name)).toEqual(['CityDialog', 'TaxDialog']);
});

test('what the map of the war shows of provisions and gold doesn’t float over its windows again', () => {
  const game = demo.enter();
  game.openCity();
  vi.spyOn(WarDataCenter.instance, 'checkWar').mockReturnValue(true);
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG);
  game.stage.wait(1000);
  // Makes sure that the map is really open, or the missing purse in the window would prove nothing
  // about it.
  expect(game.findAll(WarWorldSceneDialog)).toHaveLength(1);
  game.raise(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  const window = game.findAll(WarCityTipDialog)[0];
  expect(window.getChildByName('purse')).toBeNull();
});

/** The number of silver in the server's messages about the role. */
const silver = 2;
/**
 * The number of gold in the same messages.
 */
const gold = 4;

// Each row names what is running, the event that opens the dialog, the text of the button that
// starts the draw, and the time after which the draw must still be running.
test.each([
  ['the light', ModuleCommand.OPEN_TREASURE_DIALOG, '寻宝1次', 3000],
  ['one digit', ModuleCommand.OPEN_FORTUNE_CAT_DIALOG, '招 财', 1000],
] as const)('as long as %s runs, the purse doesn’t tell what has been won', (_, event, draw, runningMs) => {
  const game = demo.enter();
  game.openCity();
  game.raise(event);
  game.stage.wait(1000);
  const shown = () => game.findAll(Purse).map(({ item1Txt }) => item1Txt.text);
  const before = shown();
  game.tapOn(draw);
  game.stage.wait(runningMs);
  // The server's news arrives in the middle of the draw. The purse must keep its old text now, and
  // show 77 only after the further 8000 ms.
  game.server.push(new m_role_attr_change_toc({ changes: [new p_attr_kv({ key: silver, val: 77 })] }));
  game.stage.wait(100);
  expect(shown()).toEqual(before);
  game.stage.wait(8000);
  expect(shown()).toEqual(['77']);
});

test('what a card has brought isn’t told above it before it has turned', () => {
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.stage.wait(1000);
  game.tapOn('招募1次');
  game.server.push(new m_role_attr_change_toc({ changes: [new p_attr_kv({ key: gold, val: 77 })] }));
  // Gold is looked for in the second amount of the purse, whereas the test above reads silver from
  // the first.
  const tells = () => game.findAll(Purse).some(({ item2Txt }) => item2Txt.text === '77');
  game.stage.wait(1200);
  // The dialog with the card must already be there, so that the silence of the purse isn't merely
  // due to a draw that never began.
  expect([game.findAll(LotteryGainDialog).length, tells()]).toEqual([1, false]);
  // Skipping ends the turning of the card at once, and the amount held back until then has to
  // follow.
  game.tapOn('跳 过');
  game.stage.wait(100);
  expect(tells()).toBe(true);
});
