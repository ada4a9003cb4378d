/*
 * Checks what comes and goes around the main screen: activity icons, the strip of tips,
 * announcements of opened systems, and offers. Each test enters the main screen itself, then feeds
 * it through server messages, raised commands or a changed role, and lets stage time pass before
 * it looks at widgets, texts and positions. The waits belong to the checks, since much appears,
 * flies or disappears only after a while. Config tables and data centers are shared singletons, so
 * a test that adds rows to them has to take these out again.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { doings } from '#core/net/Doings';
import { p_kv, p_role_profile } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { EventType } from '#engine/core/EventType';
import { middleOf } from '#engine/display/middleOf';
import { Point } from '#engine/geom/Point';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { m_mission_shop_info_toc } from '#modules/shop/missionShop/missionShopMessages';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { m_payment_shop_info_toc } from '#modules/shop/payment/paymentMessages';
import {
  m_hint_show_tip_toc,
  m_icon_list_toc,
  m_icon_switch_toc,
  p_hint_show,
} from '#modules/start/icons/iconMessages';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { entryWidgets } from '#ui/entryWidgets';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { MenuMissionShopView } from '../city/MenuMissionShopView.ts';
import { OpeningPreview } from '../city/OpeningPreview.ts';
import { MenuFlyIcon } from '../menu/dialog/MenuFlyIcon.ts';
import { SystemOpenTipsDialog } from '../menu/dialog/SystemOpenTipsDialog.ts';
import { MenuActivityIconView } from '../menu/MenuActivityIconView.ts';
import { MenuSystemTipsItem } from '../menu/view/MenuSystemTipsItem.ts';
import { bottomOf, city, heard, screens, useMainScreen } from './mainScreen.fixture.ts';

const { enter } = useMainScreen();

test('more icons than a phone has room for go on in the next row', () => {
  const { cfg_activity_iconCache: rows } = ConfigManager;
  const row = [...rows.values()].find(({ pos, floor }) => pos === 2 && floor === 1)!;
  // The copies differ only in id and weight, 90000 to 90008 and 0 to 8. The ids also let the mock
  // below tell them from the configured icons, which it reports as closed.
  const nine = Array.from({ length: 9 }, (_, index) => ({ ...row, id: 90_000 + index, weight: index }));
  for (const one of nine) rows.set(one.id, one);
  // The cache outlives this test. Registering the removal before the first expectation makes it
  // run even when one fails.
  onTestFinished(() => nine.forEach(({ id }) => void rows.delete(id)));
  const game = enter();
  vi.spyOn(MenuDataCenter.instance, 'isIconOpen').mockImplementation((icon) => icon >= 90_000);
  game.raise(ModuleCommand.SET_ICON_LIST);
  const icons = game.findAll(MenuActivityIconView).sort((a, b) => a.cfg!.id - b.cfg!.id);
  // Icons run from right to left in steps of 100: index 6 stands at 620 - 6 * 100 = 20. Seven fill
  // the row, so index 7 starts again at 620, 100 higher up, and index 8 follows at 520.
  expect([0, 6, 7, 8].map((index) => [icons[index].x, icons[index].y])).toEqual([
    [620, 200],
    [20, 200],
    [620, 100],
    [520, 100],
  ]);
});

test('a system that opens is shown once, flies to its place, and makes room for the next preview', () => {
  const game = enter(59);
  NewTipsMgr.ins.init();
  expect(game.texts).toEqual(expect.arrayContaining(['60级解锁', '主公60级解锁']));

  // LEVEL_UP is raised without a level, so the role must have the new one before the event.
  game.setRole({ level: 60 });
  game.raise(ModuleCommand.LEVEL_UP);
  game.stage.wait(2000);
  expect(screens()).toEqual(['CityDialog', 'SystemOpenTipsDialog']);
  expect(game.texts).not.toContain('60级解锁');
  expect(game.texts).toContain('主公65级解锁');

  game.stage.wait(3000);
  // The tap ends the announcement, and the flying icon takes its place on the screen.
  game.stage.tapAt(360, 900);
  game.stage.wait(100);
  expect(screens()).toEqual(['CityDialog', 'MenuFlyIcon']);
  // The sprite is fetched before the wait, so that it can still be measured if its screen has gone
  // by then.
  const icon = game.findAll(MenuFlyIcon)[0].fly;
  const { icon1 } = bottomOf(game);
  game.stage.wait(790);
  const [from, to] = [icon, icon1].map(middleOf);
  // The icon is measured around the end of its flight, so its middle may still be up to 30 units
  // away from the middle of the tab.
  expect(Math.hypot(from.x - to.x, from.y - to.y)).toBeLessThan(30);

  // The level is still 60, so a second LEVEL_UP has nothing new to announce and the city stays
  // alone.
  game.raise(ModuleCommand.LEVEL_UP);
  game.stage.wait(3000);
  expect(screens()).toEqual(['CityDialog']);
});

test('two systems that open one right after the other are both shown', () => {
  const game = enter(59);
  NewTipsMgr.ins.init();
  // The second level comes 500 ms after the first, without a dialog being closed in between.
  // Neither announcement may replace the other.
  for (const level of [60, 65]) {
    game.setRole({ level });
    game.raise(ModuleCommand.LEVEL_UP);
    game.stage.wait(500);
  }
  // Each round waits, reads the dialog on show and closes it, so the second system can only turn
  // up after the first. A missing dialog gives undefined, which fails in the comparison below
  // instead of throwing here.
  const shown = ['first', 'second'].map(() => {
    game.stage.wait(5000);
    const [dialog] = game.findAll(SystemOpenTipsDialog);
    dialog?.close();
    return dialog?.timeTxt.text;
  });
  expect(shown).toEqual(['占星台', '跨服竞技']);
});

test('a system that opens by itself is shown when the player has left his page', () => {
  const game = enter(59);
  NewTipsMgr.ins.init();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  const [bag] = game.findAll(BagDialog);
  game.stage.wait(20_000);
  game.setRole({ level: 60 });
  doings.hear(0, () => game.raise(ModuleCommand.LEVEL_UP));
  game.stage.wait(3000);
  expect(screens()).not.toContain('SystemOpenTipsDialog');
  // The bag is only put aside.
  game.raise(ModuleCommand.CLOSE_BAG_DIALOG);
  game.stage.wait(3000);
  expect(screens()).toContain('SystemOpenTipsDialog');
  // Closing has kept the dialog for later use, so the test destroys it itself.
  bag.destroy();
});

test('what opens behind a main tab flies to that tab', () => {
  const game = enter();
  const tabs = heard(ModuleCommand.CHECK_TAB_FLY_POS);
  // The contests have a building in the city.
  for (const system of [id.MENU_TAB_5, id.MENU_TAB_6, id.TRIAL, id.ARENA_TYPE]) {
    // Only eventId differs between the four rows, so the tab that is asked for depends on the
    // system alone.
    const row = { ...ConfigManager.getSysOpenLvConfig(id.ARENA_TYPE)!, eventId: system };
    game.raise(ModuleCommand.OPEN_MENUFLY_ICON, row);
    game.stage.wait(1000);
  }
  const { TAB_LILIAN, TAB_FAMILY, TAB_CITY } = MainIconConst;
  expect(tabs).toEqual([TAB_LILIAN, TAB_FAMILY, TAB_LILIAN, TAB_CITY]);
});

test('icons come and go as the server, the level and their own time say', () => {
  const game = enter();
  const icons = () => game.findAll(MenuActivityIconView).map(({ cfg }) => cfg!.id);
  expect(icons()).toContain(id.NEW_SERVER);

  const { serverTimeSeconds: now } = roleState;
  const sellUntil = (end_time: number) =>
    game.server.push(new m_payment_shop_info_toc({ biz_type: PaymentVO.KEY_NEWSERVER_SHOP, end_time }));
  // 7300 seconds are 2 hours, 1 minute and 40 seconds. With days left, the countdown drops the
  // seconds and shows 3天02:01.
  sellUntil(now + 3 * 86400 + 7300);
  game.raise(ModuleCommand.UPDATE_ICON_VIEW, id.NEW_SERVER);
  expect(game.texts).toContain('3天02:01');
  sellUntil(now + 5);
  game.raise(ModuleCommand.UPDATE_ICON_VIEW, id.NEW_SERVER);
  game.stage.wait(1000);
  // One of the five seconds has passed at least in part, and the clock need not stand at a full
  // second, so the pattern accepts a small range.
  expect(game.texts).toContainEqual(expect.stringMatching(/^00:00:0[1-4]$/));
  // No command is raised here: the icon has to go by itself once its end has passed.
  game.stage.wait(5000);
  expect(icons()).not.toContain(id.NEW_SERVER);

  const switchIcon = (icon_id: number, op_type: number) =>
    game.server.push(new m_icon_switch_toc({ icon_id, op_type }));
  // A new round: its end is told a moment later.
  switchIcon(id.NEW_SERVER, 1);
  // In this gap the only end known is the old one, which is already over. The icon must still come
  // back when the new end arrives, without UPDATE_ICON_VIEW.
  game.stage.wait(50);
  sellUntil(now + 500);
  game.stage.wait(2000);
  expect(icons()).toContain(id.NEW_SERVER);

  switchIcon(id.SEVEN_GOAL, 2);
  game.stage.wait(100);
  expect(icons()).not.toContain(id.SEVEN_GOAL);
  switchIcon(id.SEVEN_GOAL, 1);
  game.stage.wait(100);
  expect(icons()).toContain(id.SEVEN_GOAL);

  // The text has to be there first, or its absence at the end of the test would prove nothing.
  expect(game.texts).toContain('新武将到来！');
  // What the server has closed stays closed, whatever else holds.
  game.server.push(
    new m_icon_list_toc({ open_icon_list: [id.SEVEN_GOAL], close_icon_list: [id.SEVEN_GOAL, id.ALL_HERO] }),
  );
  game.stage.wait(100);
  // SEVEN_GOAL stands in both lists, and closing wins over opening.
  expect(icons()).not.toContain(id.SEVEN_GOAL);
  expect(icons()).not.toContain(id.ALL_HERO);
  expect(game.texts).not.toContain('新武将到来！');
});

test('an icon with others behind it shows them, and hides them again', () => {
  const game = enter();
  // Looks the icon up anew at each call, because a tap may change which icons there are.
  const iconOf = (systemId: number) => game.findAll(MenuActivityIconView).find(({ cfg }) => cfg!.id === systemId);
  expect(iconOf(id.SYMBOL)).toBeUndefined();
  game.tap(iconOf(id.MAIN_ROLE));
  expect(iconOf(id.SYMBOL)).toBeDefined();
  game.tap(iconOf(id.MAIN_ROLE));
  expect(iconOf(id.SYMBOL)).toBeUndefined();
});

test('a tip that leaves the strip or joins it moves no other', () => {
  const game = enter();
  const { PALACE, SMITHY, RECYCLE, OTHER_SHOP, FRIEND, LETTER } = id;
  for (const sys_type of [PALACE, SMITHY, RECYCLE]) game.server.push(new m_hint_show_tip_toc({ sys_type }));
  game.stage.wait(600);
  // Gives the global x of a system's visible tip, or undefined if it has none. The tip is found by
  // the system's number within its picture's name, so no number used here may be part of another.
  const xOf = (system: number) => {
    const tips = game.findAll(MenuSystemTipsItem).filter(({ btn }) => btn.visible);
    return tips.find(({ btn }) => btn.skin.includes(String(system)))?.localToGlobal(new Point()).x;
  };
  const before = [PALACE, RECYCLE].map(xOf);
  MenuDataCenter.instance.delTipsIcon(SMITHY);
  game.stage.wait(600);
  // SMITHY stood between the two others. Its x is undefined now, while theirs are exactly what
  // they were.
  expect([xOf(SMITHY), ...[PALACE, RECYCLE].map(xOf)]).toEqual([undefined, ...before]);
  for (const sys_type of [OTHER_SHOP, SMITHY, FRIEND, LETTER]) {
    game.server.push(new m_hint_show_tip_toc({ sys_type }));
    game.stage.wait(600);
    expect([PALACE, RECYCLE].map(xOf)).toEqual(before);
  }
  // The gap stays, however long the player looks.
  const [gap, last] = [SMITHY, LETTER].map(xOf);
  MenuDataCenter.instance.delTipsIcon(SMITHY);
  // Time alone must not close the gap.
  game.stage.wait(10_000);
  expect(xOf(LETTER)).toBe(last);
  // Leaving the city and coming back is what closes the gap: LETTER takes the x that SMITHY had,
  // while PALACE and RECYCLE keep theirs.
  for (const tab of [MainIconConst.TAB_GUAJI, MainIconConst.TAB_CITY]) {
    game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
    game.stage.wait(1000);
    expect([PALACE, RECYCLE].map(xOf)).toEqual(before);
  }
  // Before he was back, the last one has filled the hole.
  expect([PALACE, RECYCLE, LETTER].map(xOf)).toEqual([...before, gap]);
});

test('the strip of tips grows upwards; a challenge tells of itself', () => {
  const game = enter();
  const enemy = new p_role_profile({ role_name: '<b>赵</b>', level: 66 });
  // The rank falls from 5 to 9, and the new one is what the message names: 名次下降至9.
  const log = [new p_hint_show({ log_time: 1, result: 0, old_rank: 5, new_rank: 9, enemy })];
  game.server.push(new m_hint_show_tip_toc({ sys_type: id.ARENA_TYPE, log }));
  const systems = [id.SMITHY, id.RECYCLE, id.PALACE, id.OTHER_SHOP];
  for (const sys_type of systems) game.server.push(new m_hint_show_tip_toc({ sys_type }));
  game.stage.wait(600);
  // Counts the visible tips in each row, with rows told apart by their y. A Set keeps the order of
  // first appearance, so five tips read [1, 4] when the lone one is found first.
  const rows = () => {
    const shown = game.findAll(MenuSystemTipsItem).filter(({ btn }) => btn.visible);
    const at = shown.map((item) => ({ y: item.localToGlobal(new Point()).y, skin: item.btn.skin }));
    return [...new Set(at.map(({ y }) => y))].map((y) => at.filter((one) => one.y === y).length);
  };
  // The first ones keep their row.
  expect(rows()).toEqual([1, 4]);
  // The fifth leaves the merchant on the bridge in sight.
  const lefts = game
    .findAll(MenuSystemTipsItem)
    .flatMap((item) => (item.btn.visible ? item.localToGlobal(new Point()).x : []));
  // The first tip found is the one that stands alone in its row, and no other may lie further to
  // the left.
  expect(lefts[0]).toBe(Math.min(...lefts));

  game.tap(game.findAll(MenuSystemTipsItem).find(({ btn }) => btn.visible && btn.skin.includes(String(id.ARENA_TYPE))));
  expect(game.texts).toContainEqual(expect.stringContaining('赵'));
  expect(game.texts).toContainEqual(expect.stringContaining('名次下降至9'));
  game.stage.wait(600);
  // The one above doesn't fall to where the finger has just been.
  expect(rows()).toEqual([1, 3]);
});

test('icons of the town show with their pictures, and without only where there are none', () => {
  const game = enter();
  const [first, second] = game.findAll(MenuActivityIconView);
  for (const icon of [first, second]) icon.updateCustomView();
  const areShown = () => [first.alpha, second.alpha];
  // Both icons stay transparent until something is known about their pictures.
  expect(areShown()).toEqual([0, 0]);
  first.imgIcon.event(EventType.LOADED);
  // Waiting must not reveal the second icon: only a loaded picture or a failed one does, and the
  // test raises both events by hand.
  game.stage.wait(10_000);
  expect(areShown()).toEqual([1, 0]);
  second.imgIcon.event(EventType.ERROR);
  expect(areShown()).toEqual([1, 1]);
});

test('special packs are on offer as long as one of them has time', () => {
  const game = enter();
  const opened = heard(ModuleCommand.OPEN_MISSION_SHOP_DIALOG);
  const sell = (...ends: number[]) =>
    game.server.push(
      new m_mission_shop_info_toc({ id_list: ends.map((val, index) => new p_kv({ key: index + 1, val })) }),
    );
  const { serverTimeSeconds: now } = roleState;
  const bubble = () => game.findAll(MenuMissionShopView)[0];
  // Both ends lie in the past, so there is nothing to offer and no bubble.
  sell(now - 5, now - 9);
  game.raise(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  expect(bubble()).toBeUndefined();
  // A pack without an end is on offer all the time.
  sell(now - 5, 0);
  // A single frame after the message is enough, with no command raised this time.
  game.stage.frame();
  game.tap(bubble());
  expect(opened).toHaveLength(1);
});

test('when recharging begins to show, the town gets what belongs to it, and only once', () => {
  // The getter is replaced before entering, so the town is already built without the recharge
  // widgets.
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  enter();
  // Nor is something announced that only payers have.
  expect(new OpeningPreview().next()).toBeNull();
  // Widgets are recognized by having a showTask member, whatever their class.
  const widgets = () => city().manu.children.filter((child) => 'showTask' in child).length;
  expect(widgets()).toBe(0);
  showsRecharge.mockReturnValue(true);
  // The command is raised twice, so widgets added again by the second one would exceed the
  // expected count.
  for (let time = 0; time < 2; time++) DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  expect(widgets()).toBe(entryWidgets.length);
});
