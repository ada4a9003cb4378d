import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { doings } from '#core/net/Doings';
import { p_kv, p_role_profile } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { ResManager } from '#core/ResManager';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { arena } from '#demo/world/contests/arena';
import { familySymbol } from '#demo/world/gear/familySymbol';
import { forge } from '#demo/world/gear/forge';
import { heroes } from '#demo/world/heroes/heroes';
import { heroTemple } from '#demo/world/heroes/heroTemple';
import { growth } from '#demo/world/home/growth';
import { mainScreen } from '#demo/world/home/mainScreen';
import { items } from '#demo/world/items/catalogue';
import { family } from '#demo/world/legion/family';
import { sevenGoals } from '#demo/world/rewards/sevenGoals';
import { achievementPacks } from '#demo/world/shop/achievementPacks';
import { packs } from '#demo/world/shop/packs';
import { payment } from '#demo/world/shop/payment';
import { shop } from '#demo/world/shop/shop';
import { sounds } from '#demo/world/sounds';
import { csgdWar } from '#demo/world/wars/csgdWar';
import { EventType } from '#engine/core/EventType';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { host } from '#engine/platform/host';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { BagController } from '#modules/items/bag/BagController';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { MissionShopController } from '#modules/shop/missionShop/MissionShopController';
import { m_mission_shop_info_toc } from '#modules/shop/missionShop/missionShopMessages';
import { PaymentController } from '#modules/shop/payment/PaymentController';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { m_payment_shop_info_toc } from '#modules/shop/payment/paymentMessages';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import {
  m_hint_show_tip_toc,
  m_icon_list_toc,
  m_icon_switch_toc,
  p_hint_show,
} from '#modules/start/icons/iconMessages';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { SysController } from '#modules/start/sys/SysController';
import { buildings } from '#res/city/buildings';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { entryWidgets } from '#ui/entryWidgets';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { Toast } from '#ui/tips/Toast';
import { UIUtil } from '#ui/UIUtil';
import type { CityDialog } from '../city/CityDialog.ts';
import { MainShopSubView } from '../city/MainShopSubView.ts';
import { MenuMissionShopView } from '../city/MenuMissionShopView.ts';
import { OpeningPreview } from '../city/OpeningPreview.ts';
import { MenuFlyIcon } from '../menu/dialog/MenuFlyIcon.ts';
import { EventConfigController } from '../menu/EventConfigController.ts';
import { MenuActivityIconView } from '../menu/MenuActivityIconView.ts';
import { MenuController } from '../menu/MenuController.ts';
import { MenuSystemTipsItem } from '../menu/view/MenuSystemTipsItem.ts';
import { MainUIBottomLayer } from './MainUIBottomLayer.ts';
import { MainUIManager } from './MainUIManager.ts';
import { MainUITopLayer } from './MainUITopLayer.ts';
import { MenuChatView } from './MenuChatView.ts';

const demo = useDemoWorld({
  features: [
    arena,
    csgdWar,
    family,
    familySymbol,
    forge,
    growth,
    heroTemple,
    heroes,
    achievementPacks,
    items,
    mainScreen,
    packs,
    payment,
    sevenGoals,
    shop,
    sounds,
  ],
  controllers: [
    MainUIManager,
    MenuController,
    EventConfigController,
    BagController,
    PaymentController,
    SysController,
    MissionShopController,
  ],
});

/** The client at the main screen, the role having reached a level. */
function enter(level = 68): DemoGame {
  const game = demo.enter();
  game.setRole({ level });
  game.openCity();
  return game;
}

const listener = {};
/** Collects what an event carries while the test runs. */
function heard(event: ModuleCommand): unknown[] {
  const told: unknown[] = [];
  DispatchManager.addEventListener(event, listener, (data: unknown) => told.push(data));
  return told;
}

function resizeWindow({ stage }: DemoGame, width: number, height: number): void {
  GlobalConfig.updateStage(width, height);
  stage.stage.size(GlobalConfig.DeviceW, GlobalConfig.DeviceH);
  DispatchManager.dispatchEvent(ModuleCommand.DEVICE_WH_CHANGE);
  stage.wait(100);
}

const screens = () =>
  dialogs.children.filter((child) => child instanceof BaseDialog && child.visible).map(({ name }) => name);
const city = () => dialogs.getChildByName('CityDialog') as CityDialog;
const bottomOf = (game: DemoGame) => game.findAll(MainUIBottomLayer)[0];

beforeEach(() => {
  // Nobody walks about in the city.
  vi.spyOn(ResManager, 'checkIsFreeNet').mockReturnValue(false);
});

afterEach(() => {
  DispatchManager.removeEventListenerAllCaller(NewTipsMgr.ins);
  forgetRole();
  DispatchManager.removeEventListenerAllCaller(listener);
});

test('tabs lead from screen to screen; closed ones, and fights for beginners, hold the player back', () => {
  const game = enter(10);
  const { icon1, icon3, icon6 } = bottomOf(game);
  expect(screens()).toEqual(['CityDialog']);
  game.tap(icon3);
  expect(screens()).toEqual(['BagDialog']);
  game.tap(icon6);
  expect([screens(), bottomOf(game).selectImg3.visible]).toEqual([['BagDialog'], true]);

  const { fights } = hooks;
  hooks.fights = { ...fights, isInFight: true };
  game.tap(icon1);
  expect([screens(), game.texts]).toEqual([['BagDialog'], expect.arrayContaining(['战斗结束后才能离开哦'])]);
  hooks.fights = fights;
  game.tap(icon1);
  expect(screens()).toEqual(['CityDialog']);
  // The bag was only put aside.
  game.tap(icon3);
  expect(screens()).toEqual(['BagDialog']);
});

test('whoever comes in with a guide that begins at a closed tab finds the town', () => {
  const toLegion = { step: 0, main_tab: MainIconConst.TAB_FAMILY } as ReturnType<GuideMgr['getCurCfg']>;
  vi.spyOn(GuideMgr.prototype, 'getCurCfg').mockReturnValue(toLegion);
  enter(10);
  expect(screens()).toEqual(['CityDialog']);
});

test.each<[string, number, number, ModuleCommand, unknown]>([
  ['its screen', id.RECYCLE, 2, ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, { child_id: 2 }],
  ['the floor of the shop', id.OTHER_SHOP, 0, ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: 0, floor: 1 }],
  ['one of the rankings', id.RANK, 3, ModuleCommand.OPEN_RANK_LIST_DIALOG, 3],
  ['the page of the payments', id.PAYMENT, 8, ModuleCommand.OPEN_PAYMENT_DIALOG, { grandchildId: 0, child_id: 8 }],
])('a panel link leads to %s', (_, system, child, event, data) => {
  const game = enter();
  const opened = heard(event);
  SystemAccess.gotoSystemPanelById(system, child);
  game.stage.wait(100);
  expect(opened).toEqual([data]);
});

test('after a fight over a map, the bottom bar stays away until the map is left', () => {
  const game = enter();
  const bar = bottomOf(game);
  const map = 'map';
  const fight = 'fight';
  const seen = (
    [
      [false, map],
      [false, fight],
      [true, fight],
      [true, map],
    ] as const
  ).map((news) => {
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [...news]);
    return bar.visible;
  });
  expect(seen).toEqual([false, false, false, true]);
});

test('screens that leave their way back to the main screen have it where it was, and the tabs at hand', () => {
  const game = enter();
  const bar = bottomOf(game);
  bar.bottomMenuItemClick(3);
  game.stage.wait(100);
  const { topIns } = dialogs.getChildByName('BagDialog') as BagDialog;
  DispatchManager.dispatchEvent(ModuleCommand.SHOW_BOTTOM_BACK, [true, 49]);
  const [way, own] = [bar.backBtn, topIns.closeBtn].map((node) => node.localToGlobal(new Point(0, 0)));
  expect([way, bar.tabs.visible]).toEqual([own, true]);
});

test('a pop-up has its own way out: the arrow of the screen below doesn’t shine above its veil', () => {
  const game = enter();
  const bar = bottomOf(game);
  DispatchManager.dispatchEvent(ModuleCommand.SHOW_BOTTOM_BACK, [true, 0]);
  const popUp = new BaseDialog();
  const seen = [() => {}, () => popUp.open(false), () => popUp.close()].map((step) => {
    step();
    game.stage.wait(400);
    return bar.backBtn.visible;
  });
  expect(seen).toEqual([true, false, true]);
});

test('a fight offers no way back out of the screens that it hides', () => {
  const game = enter();
  const bar = bottomOf(game);
  LayerManager.currentMap = { isAutoFight: false } as typeof LayerManager.currentMap;
  onTestFinished(() => {
    LayerManager.currentMap = null;
  });
  const seen = [true, false].map((isHidden) => {
    UIUtil.isHideAllUi = isHidden;
    DispatchManager.dispatchEvent(ModuleCommand.SHOW_BOTTOM_BACK, [true, 0]);
    return bar.visible;
  });
  expect(seen).toEqual([false, true]);
});

test('a screen that comes back after a fight has room for its title, and until then the bar lies on no battlefield', () => {
  const game = enter();
  const [topBar] = game.findAll(MainUITopLayer);
  bottomOf(game).bottomMenuItemClick(3);
  game.stage.wait(100);
  const seen = [topBar.visible];
  const bag = dialogs.getChildByName('BagDialog') as BagDialog;
  for (const isShown of [false, true]) {
    bag.visible = isShown;
    // Meanwhile the fight's own dialogs have come and gone.
    if (!isShown) bag.updateDialog();
    game.stage.wait(100);
    seen.push(topBar.visible);
  }
  expect(seen).toEqual([false, false, false]);
});

test('without a legion its places stay closed', () => {
  const game = enter();
  FamilyDataCenter.instance.familyInfo = null;
  SystemAccess.gotoSystemPanelById(id.FAMILY, 1);
  game.stage.wait(100);
  expect(game.texts).toContain('暂未加入军团');
});

test('a tap on a building opens its system, a drag moves the map', () => {
  const game = enter();
  const opened = heard(ModuleCommand.OPEN_ARENA_TYPE_DIALOG);
  const { leitai, l1 } = city();
  const { x, y } = leitai.localToGlobal(new Point(leitai.width / 3, leitai.height * 0.7));
  // A finger rolls a little.
  game.stage.drag(x, y, x - 12, y + 9);
  game.stage.wait(300);
  expect(opened).toHaveLength(1);

  const before = l1.x;
  game.stage.drag(x, y, x - 60, y + 4);
  game.stage.wait(300);
  expect([opened.length, l1.x - before]).toEqual([1, -60]);

  // The map follows the first of two fingers.
  const { pointer } = engine;
  pointer.down(x, y, 0, true);
  pointer.down(x + 200, y, 1, true);
  pointer.move(x + 240, y, 1);
  pointer.move(x + 10, y);
  for (const finger of [0, 1]) pointer.leave(finger);
  game.stage.wait(300);
  expect([opened.length, l1.x - before]).toEqual([1, -50]);

  // While a guide points at something here, its own clicks open buildings, and the map stays.
  vi.spyOn(GuideMgr.ins, 'isGuideing', 'get').mockReturnValue(true);
  city().guideTar = leitai;
  game.stage.drag(x - 60, y, x - 20, y);
  game.stage.wait(300);
  expect([opened.length, l1.x - before]).toEqual([2, -50]);
  city().guideTar = null;
});

test('a tap that was meant for what has just gone opens no building, though the last one was at the same place', () => {
  const game = enter();
  const opened = heard(ModuleCommand.OPEN_ARENA_TYPE_DIALOG);
  const { leitai } = city();
  const { x, y } = leitai.localToGlobal(new Point(leitai.width / 3, leitai.height * 0.7));
  game.stage.tapAt(x, y);
  game.stage.wait(1000);
  engine.pointer.ignoreLateTaps();
  game.stage.tapAt(x, y);
  game.stage.wait(300);
  expect(opened).toHaveLength(1);
});

test('in the widest windows, too, the map keeps to the finger that drags it', () => {
  const game = enter();
  const { bigBg2 } = city();
  const place = () => bigBg2.localToGlobal(new Point(0, 0)).x;
  resizeWindow(game, 3034, 1280);
  const before = place();
  game.stage.drag(1500, 500, 1600, 500);
  game.stage.wait(300);
  expect(place() - before).toBeCloseTo(100, 0);
  resizeWindow(game, 720, 1280);
});

test('a guide takes the map to its building, and back when it ends', () => {
  const game = enter();
  const { l1, tiejiang } = city();
  const entrance = [l1.x, l1.y];
  const step = { ui_name: city().name, btn_name: '' } as ReturnType<GuideMgr['getCurCfg']>;
  vi.spyOn(GuideMgr.ins, 'getCurCfg').mockReturnValue(step);
  city().guideTar = tiejiang;
  city().checkGuide();
  expect([l1.x, l1.y]).not.toEqual(entrance);
  city().guideTar = null;
  game.raise(ModuleCommand.GUIDE_END_ID, 1);
  expect([l1.x, l1.y]).toEqual(entrance);
});

/** The player brings the shop into the middle of the screen and taps on it. */
function showShopFloors(game: DemoGame): void {
  const sign = city().zahuo;
  city().l1.pos(360 - sign.x - sign.width / 2, 600 - sign.y - sign.height / 2);
  game.tap(sign);
}

test('whoever leaves the town while the floors of the shop are open finds it free when he comes back', () => {
  const game = enter(99);
  showShopFloors(game);
  expect(game.texts).toContain('二楼商店');
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  BaseDialog.getTopShowDialog()?.close();
  game.stage.wait(500);
  expect([game.texts.includes('铁匠铺'), game.texts.includes('二楼商店')]).toEqual([true, false]);
});

test('a floor of the shop where nothing can be bought yet says when it opens, and lets nobody in', () => {
  const game = enter(7);
  const visits = heard(ModuleCommand.OPEN_OTHER_SHOP_DIALOG);
  showShopFloors(game);
  expect(game.texts).toContain('12级解锁');
  game.tapOn('二楼商店');
  expect(visits).toEqual([]);
  game.setRole({ level: 12 });
  game.raise(ModuleCommand.UPDATE_TRIAL_INFO);
  game.stage.wait(500);
  game.tapOn('二楼商店');
  expect([game.texts.includes('赤壁'), visits]).toEqual([true, [{ floor: 2 }]]);
});

test('the floors of a building stand whole in the window, also if only its end can be seen', () => {
  const game = enter(99);
  const { zahuo } = city();
  const { x, y } = zahuo.localToGlobal(new Point(0, zahuo.height * 0.7));
  game.stage.drag(x + 60, y, 660, y);
  game.stage.wait(500);
  game.stage.tapAt(705, y);
  game.stage.wait(500);
  const [floors] = game.findAll(MainShopSubView);
  expect(floors.localToGlobal(new Point(floors.width, 0)).x).toBeCloseTo(702, 0);
});

test('more icons than a phone has room for go on in the next row', () => {
  const { cfg_activity_iconCache: rows } = ConfigManager;
  const row = [...rows.values()].find(({ pos, floor }) => pos === 2 && floor === 1)!;
  const nine = Array.from({ length: 9 }, (_, index) => ({ ...row, id: 90_000 + index, weight: index }));
  for (const one of nine) rows.set(one.id, one);
  onTestFinished(() => nine.forEach(({ id }) => void rows.delete(id)));
  const game = enter();
  vi.spyOn(MenuDataCenter.instance, 'isIconOpen').mockImplementation((icon) => icon >= 90_000);
  game.raise(ModuleCommand.SET_ICON_LIST);
  const icons = game.findAll(MenuActivityIconView).sort((a, b) => a.cfg!.id - b.cfg!.id);
  expect([0, 6, 7, 8].map((index) => [icons[index].x, icons[index].y])).toEqual([
    [620, 200],
    [20, 200],
    [620, 100],
    [520, 100],
  ]);
});

test('a building that only waits for its hours says when they begin', () => {
  const rule = ConfigManager.getSysOpenLvConfig(id.ARENA_TYPE)!;
  const { open_hour } = rule;
  onTestFinished(() => void Object.assign(rule, { open_hour }));
  Object.assign(rule, { open_hour: '23:59:58|23:59:59' });
  expect(enter().texts).toContain('23:59开启');
});

test('whatever is tapped on the main screen answers, also where a screen is missing', () => {
  const game = enter(99);
  const toasts = vi.spyOn(Toast, 'show');
  const shown = () =>
    [toasts.mock.calls.length, screens(), game.texts.length, game.findAll(MenuActivityIconView).length].join();
  const [top] = game.findAll(MainUITopLayer);
  const [chat] = game.findAll(MenuChatView);
  const { l1 } = city();
  const isPedlar = ({ name }: Sprite) => name === 'qiao';
  const places = buildings
    .map(({ member }) => (city() as unknown as Record<string, Sprite>)[member])
    // What the pedlar offers lies over the other buildings.
    .sort((one, other) => Number(isPedlar(one)) - Number(isPedlar(other)));
  const silent = [...places, ...game.findAll(MenuActivityIconView), top.headBox, top.btnItem1Add, chat.btnChat]
    .filter((node) => {
      if (places.includes(node)) l1.pos(360 - node.x - node.width / 2, 600 - node.y - node.height / 2);
      const before = shown();
      game.tap(node);
      game.stage.wait(600);
      return shown() === before;
    })
    .map(({ name }) => name);
  expect(silent).toEqual([]);
});

test('a system that opens is shown once, flies to its place, and makes room for the next preview', () => {
  const game = enter(59);
  NewTipsMgr.ins.init();
  expect(game.texts).toEqual(expect.arrayContaining(['60级解锁', '主公60级解锁']));

  game.setRole({ level: 60 });
  game.raise(ModuleCommand.LEVEL_UP);
  game.stage.wait(2000);
  expect(screens()).toEqual(['CityDialog', 'SystemOpenTipsDialog']);
  expect(game.texts).not.toContain('60级解锁');
  expect(game.texts).toContain('主公65级解锁');

  game.stage.wait(3000);
  game.stage.tapAt(360, 900);
  game.stage.wait(100);
  expect(screens()).toEqual(['CityDialog', 'MenuFlyIcon']);
  const icon = game.findAll(MenuFlyIcon)[0].fly;
  const { icon1 } = bottomOf(game);
  game.stage.wait(790);
  const [from, to] = [icon, icon1].map(middleOf);
  expect(Math.hypot(from.x - to.x, from.y - to.y)).toBeLessThan(30);

  game.raise(ModuleCommand.LEVEL_UP);
  game.stage.wait(3000);
  expect(screens()).toEqual(['CityDialog']);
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
  bag.destroy();
});

test('what opens behind a main tab flies to that tab', () => {
  const game = enter();
  const tabs = heard(ModuleCommand.CHECK_TAB_FLY_POS);
  // The contests have a building in the city.
  for (const system of [id.MENU_TAB_5, id.MENU_TAB_6, id.TRIAL, id.ARENA_TYPE]) {
    const row = { ...ConfigManager.getSysOpenLvConfig(id.ARENA_TYPE)!, eventId: system };
    game.raise(ModuleCommand.OPEN_MENUFLY_ICON, row);
    game.stage.wait(1000);
  }
  const { TAB_LILIAN, TAB_FAMILY, TAB_CITY } = MainIconConst;
  expect(tabs).toEqual([TAB_LILIAN, TAB_FAMILY, TAB_LILIAN, TAB_CITY]);
});

test.each([
  ['a new day', { openDays: 32 }, '开服32天解锁', ModuleCommand.CHANGE_DAY],
  ['a VIP level', { open_vip: 20 }, 'VIP20解锁', ModuleCommand.ATTR_CHANGE_VIP_LEVEL],
])('%s opens a building while the player stands before it', (_, condition, reason, event) => {
  const rule = ConfigManager.getSysOpenLvConfig(id.ARENA_TYPE)!;
  const before = { ...rule };
  Object.assign(rule, condition);
  onTestFinished(() => void Object.assign(rule, before));
  const game = enter();
  expect(game.texts).toContain(reason);

  DataCenter.serverTimeSeconds += DataCenter.secondsPerDay;
  DataCenter.clearOpenedDays();
  game.setRole({ vip_level: 20 });
  game.raise(event);
  expect(game.texts).not.toContain(reason);
});

test('icons come and go as the server, the level and their own time say', () => {
  const game = enter();
  const icons = () => game.findAll(MenuActivityIconView).map(({ cfg }) => cfg!.id);
  expect(icons()).toContain(id.NEW_SERVER);

  const { serverTimeSeconds: now } = roleState;
  const sellUntil = (end_time: number) =>
    game.server.push(new m_payment_shop_info_toc({ biz_type: PaymentVO.KEY_NEWSERVER_SHOP, end_time }));
  sellUntil(now + 3 * 86400 + 7300);
  game.raise(ModuleCommand.UPDATE_ICON_VIEW, id.NEW_SERVER);
  expect(game.texts).toContain('3天02:01');
  sellUntil(now + 5);
  game.raise(ModuleCommand.UPDATE_ICON_VIEW, id.NEW_SERVER);
  game.stage.wait(1000);
  expect(game.texts).toContainEqual(expect.stringMatching(/^00:00:0[1-4]$/));
  game.stage.wait(5000);
  expect(icons()).not.toContain(id.NEW_SERVER);

  const switchIcon = (icon_id: number, op_type: number) =>
    game.server.push(new m_icon_switch_toc({ icon_id, op_type }));
  // A new round: its end is told a moment later.
  switchIcon(id.NEW_SERVER, 1);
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

  expect(game.texts).toContain('新武将到来！');
  // What the server has closed stays closed, whatever else holds.
  game.server.push(
    new m_icon_list_toc({ open_icon_list: [id.SEVEN_GOAL], close_icon_list: [id.SEVEN_GOAL, id.ALL_HERO] }),
  );
  game.stage.wait(100);
  expect(icons()).not.toContain(id.SEVEN_GOAL);
  expect(icons()).not.toContain(id.ALL_HERO);
  expect(game.texts).not.toContain('新武将到来！');
});

test('an icon with others behind it shows them, and hides them again', () => {
  const game = enter();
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
  const xOf = (system: number) => {
    const tips = game.findAll(MenuSystemTipsItem).filter(({ btn }) => btn.visible);
    return tips.find(({ btn }) => btn.skin.includes(String(system)))?.localToGlobal(new Point()).x;
  };
  const before = [PALACE, RECYCLE].map(xOf);
  MenuDataCenter.instance.delTipsIcon(SMITHY);
  game.stage.wait(600);
  expect([xOf(SMITHY), ...[PALACE, RECYCLE].map(xOf)]).toEqual([undefined, ...before]);
  for (const sys_type of [OTHER_SHOP, SMITHY, FRIEND, LETTER]) {
    game.server.push(new m_hint_show_tip_toc({ sys_type }));
    game.stage.wait(600);
    expect([PALACE, RECYCLE].map(xOf)).toEqual(before);
  }
  // The gap stays, however long the player looks.
  const [gap, last] = [SMITHY, LETTER].map(xOf);
  MenuDataCenter.instance.delTipsIcon(SMITHY);
  game.stage.wait(10_000);
  expect(xOf(LETTER)).toBe(last);
  for (const tab of [MainIconConst.TAB_GUAJI, MainIconConst.TAB_CITY]) {
    game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
    game.stage.wait(1000);
    expect([PALACE, RECYCLE].map(xOf)).toEqual(before);
  }
  // Before he was back, the last one has filled the hole.
  expect([PALACE, RECYCLE, LETTER].map(xOf)).toEqual([...before, gap]);
});

test('the middle tab calls to the march only as long as it leads there', () => {
  const game = enter();
  const { icon4, redPo4 } = bottomOf(game);
  game.tap(icon4);
  game.stage.wait(1000);
  const seen = [redPo4.visible];
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
  expect([...seen, redPo4.visible]).toEqual([false, true]);
});

test('whoever has gone to war by any way is no longer called to it', () => {
  const game = enter();
  MenuDataCenter.instance.addTipsIcon(id.WAR);
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, null);
  expect(MenuDataCenter.instance.showIconList.has(id.WAR)).toBe(false);
});

test('the strip of tips grows upwards; a challenge tells of itself', () => {
  const game = enter();
  const enemy = new p_role_profile({ role_name: '<b>赵</b>', level: 66 });
  const log = [new p_hint_show({ log_time: 1, result: 0, old_rank: 5, new_rank: 9, enemy })];
  game.server.push(new m_hint_show_tip_toc({ sys_type: id.ARENA_TYPE, log }));
  const systems = [id.SMITHY, id.RECYCLE, id.PALACE, id.OTHER_SHOP];
  for (const sys_type of systems) game.server.push(new m_hint_show_tip_toc({ sys_type }));
  game.stage.wait(600);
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
  expect(areShown()).toEqual([0, 0]);
  first.imgIcon.event(EventType.LOADED);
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
  sell(now - 5, now - 9);
  game.raise(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  expect(bubble()).toBeUndefined();
  // A pack without an end is on offer all the time.
  sell(now - 5, 0);
  game.stage.frame();
  game.tap(bubble());
  expect(opened).toHaveLength(1);
});

test('when recharging begins to show, the town gets what belongs to it, and only once', () => {
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  enter();
  // Nor is something announced that only payers have.
  expect(new OpeningPreview().next()).toBeNull();
  const widgets = () => city().manu.children.filter((child) => 'showTask' in child).length;
  expect(widgets()).toBe(0);
  showsRecharge.mockReturnValue(true);
  for (let time = 0; time < 2; time++) DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  expect(widgets()).toBe(entryWidgets.length);
});

test('the way into the chat comes back with the city, also from a screen that is only put aside', () => {
  const game = enter();
  const [chat] = game.findAll(MenuChatView);
  const { TAB_BAG, TAB_CITY } = MainIconConst;
  const orders = [TAB_BAG, TAB_CITY, TAB_BAG].map((tab) => {
    game.raise(ModuleCommand.ON_MAIN_TAB_CHANGER, tab);
    game.stage.wait(500);
    return chat.zOrder;
  });
  const { STAGE_ZORDE_BEHIND: behind, DIALOG_ZORDE_99992: above } = LayerManager;
  expect(orders).toEqual([behind, above, behind]);
});

test('the way into the chat opens it by a tap and follows a long press to where it stays', () => {
  const game = enter();
  const opened = heard(ModuleCommand.OPEN_CHAT_DIALOG);
  const chat = game.findAll(MenuChatView)[0];
  game.tap(chat.btnChat);
  expect(opened).toHaveLength(1);
  const { x, y } = chat;
  engine.pointer.down(x, y, 0, true);
  game.stage.wait(300);
  engine.pointer.move(300, 500);
  engine.pointer.up(300, 500);
  expect([opened.length, chat.x, chat.y]).toEqual([1, 300, 500]);
  // On a phone that stutters, a frame may take longer than a tap.
  engine.pointer.down(300, 500, 0, true);
  for (let frames = 0; frames < 2; frames++) game.stage.frame(400);
  engine.pointer.up(300, 500);
  expect(opened).toHaveLength(2);
  resizeWindow(game, 720, 1480);
  expect([chat.x, chat.y]).toEqual([300, 500]);
});

test('on a phone on its side the way into the chat stands at the edge as it does upright', () => {
  const game = enter();
  const chat = game.findAll(MenuChatView)[0];
  const upright = chat.x;
  vi.spyOn(host, 'isPC', 'get').mockReturnValue(false);
  resizeWindow(game, 2340, 1080);
  expect(chat.x / GlobalConfig.uiScale).toBeCloseTo(upright, 0);
  resizeWindow(game, 720, 1280);
});

test('in higher windows the town stays beside what lies at their foot, so that its signs can be read', () => {
  const game = enter();
  const centre = () => {
    const { gongCheng } = city();
    const { x, y } = middleOf(gongCheng);
    return [x, Math.round(y)] as const;
  };
  const [x, y] = centre();
  vi.spyOn(host, 'isPC', 'get').mockReturnValue(false);
  for (const height of [1480, 1580]) {
    resizeWindow(game, 720, height);
    expect(centre()).toEqual([x, y + height - 1280]);
    const bar = bottomOf(game);
    expect(bar.localToGlobal(new Point(0, bar.height)).y).toBe(height);
  }
  resizeWindow(game, 720, 1280);
  expect(centre()).toEqual([x, y]);
});

test('after a fight, whoever leaves the screen that led to it finds the town', () => {
  const game = enter();
  game.raise(ModuleCommand.CLOSE_CITY_DIALOG);
  LayerManager.runMap(true);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  game.stage.wait(1000);
  const [bag] = game.findAll(BagDialog);
  expect(screens()).toEqual(['BagDialog']);
  bag.close(Dialog.CLOSE);
  game.stage.wait(1000);
  expect(screens()).toEqual(['CityDialog']);
});

test('each tab has its own sound', () => {
  const play = vi.spyOn(GameSoundManager.instance, 'playEffect');
  onTestFinished(() => play.mockRestore());
  const game = enter();
  const { icon1, icon3 } = bottomOf(game);
  for (const tab of [icon1, icon3]) game.tap(tab);
  expect(play.mock.calls.map(([name]) => name)).toEqual(['main_menu_click_1', 'main_menu_click_3']);
});

test('in wide pages the bag stands in the city: its way back lies beside the top bar', () => {
  const { isPC } = host;
  onTestFinished(() => {
    host.isPC = isPC;
    GlobalConfig.pageGameType = 0;
    GlobalConfig.updateStage(720, 1280);
  });
  host.isPC = true;
  GlobalConfig.pageGameType = 1;
  const width = vi.spyOn(host, 'clientWidth', 'get').mockReturnValue(1920);
  vi.spyOn(host, 'clientHeight', 'get').mockReturnValue(937);
  const game = enter();
  resizeWindow(game, 1920, 937);
  const [topBar] = game.findAll(MainUITopLayer);
  bottomOf(game).bottomMenuItemClick(3);
  game.stage.wait(100);
  const { far, farther } = topBar;
  expect([screens(), topBar.visible, farther.x - far.x - far.width]).toEqual([['CityDialog', 'BagDialog'], true, 720]);
  // A pop-up darkens the title between its two halves, and them with it.
  const popUp = new BaseDialog();
  const order = () => dialogs.children.filter((child) => [topBar, dialogs.modalMask, popUp].includes(child as never));
  popUp.open(false);
  game.stage.wait(100);
  expect(order()).toEqual([topBar, dialogs.modalMask, popUp]);
  popUp.close();
  game.stage.wait(100);
  expect(order()).toEqual([dialogs.modalMask, topBar]);
  // In a narrower window the bar would cover it.
  width.mockReturnValue(1100);
  resizeWindow(game, 1100, 937);
  expect(topBar.visible).toBe(false);
  (dialogs.getChildByName('BagDialog') as BagDialog).close(Dialog.CLOSE);
  game.stage.wait(100);
  expect([screens(), farther.x - far.x - far.width, bottomOf(game).selectTabIndex]).toEqual([['CityDialog'], 0, 1]);
});
