/*
 * Drives the city screen as a player would and checks what it shows. Each test calls enter() for a
 * game, acts through taps, drags, raised module commands or resized windows, and then looks at the
 * texts, the recorded events or the place of something on the stage. What the screen does over
 * time is played out by game.stage.wait, so an expectation holds only after the wait before it.
 * Config rows, the host and the window size are shared between tests, so a test that alters them
 * also has to put them back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { middleOf } from '#engine/display/middleOf';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { host } from '#engine/platform/host';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import type { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { DemoGame } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MainShopSubView } from '../city/MainShopSubView.ts';
import { MainUITopLayer } from './MainUITopLayer.ts';
import { bottomOf, city, heard, resizeWindow, screens, useMainScreen } from './mainScreen.fixture.ts';

const { enter } = useMainScreen();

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
  // This point lies a third across the building and 70% down it, in stage coordinates, because
  // drags and taps are given in those and not in the map's own.
  const { x, y } = leitai.localToGlobal(new Point(leitai.width / 3, leitai.height * 0.7));
  // A finger rolls a little.
  game.stage.drag(x, y, x - 12, y + 9);
  // The finger ends 12 to the left and 9 down, and this still has to count as a tap.
  game.stage.wait(300);
  expect(opened).toHaveLength(1);

  const before = l1.x;
  // A way of 60 is a drag: the map follows by exactly -60, and the count of opened dialogs stays
  // at 1.
  game.stage.drag(x, y, x - 60, y + 4);
  game.stage.wait(300);
  expect([opened.length, l1.x - before]).toEqual([1, -60]);

  // The map follows the first of two fingers.
  const { pointer } = engine;
  // Finger 1 moves by 40 and must change nothing. Finger 0 then moves by 10, so the map goes from
  // -60 to -50.
  pointer.down(x, y, 0, true);
  pointer.down(x + 200, y, 1, true);
  pointer.move(x + 240, y, 1);
  pointer.move(x + 10, y);
  for (const finger of [0, 1]) pointer.leave(finger);
  game.stage.wait(300);
  expect([opened.length, l1.x - before]).toEqual([1, -50]);

  // While a guide points at something here, its own clicks open buildings, and the map stays.
  vi.spyOn(GuideMgr.ins, 'isGuideing', 'get').mockReturnValue(true);
  // Both halves are needed: the getter says that a guide is running, and guideTar says that it
  // points at something in this city. The drag of 40 then leaves the map at -50, while the count
  // goes from 1 to 2.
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
  // The first tap has opened the arena. The second comes at the same place right after this call
  // and must be swallowed, so the count stays 1.
  engine.pointer.ignoreLateTaps();
  game.stage.tapAt(x, y);
  game.stage.wait(300);
  expect(opened).toHaveLength(1);
});

test('in the widest windows, too, the map keeps to the finger that drags it', () => {
  const game = enter();
  const { bigBg2 } = city();
  // Measured on the stage and not in the map's own coordinates, since the finger's way of 100 is
  // one on the stage, too.
  const place = () => bigBg2.localToGlobal(new Point(0, 0)).x;
  resizeWindow(game, 3034, 1280);
  const before = place();
  game.stage.drag(1500, 500, 1600, 500);
  game.stage.wait(300);
  expect(place() - before).toBeCloseTo(100, 0);
  // Other tests count on a window of 720 by 1280.
  resizeWindow(game, 720, 1280);
});

test('a guide takes the map to its building, and back when it ends', () => {
  const game = enter();
  const { l1, tiejiang } = city();
  // The numbers are copied, as l1 itself is about to move.
  const entrance = [l1.x, l1.y];
  // The step names the city as its screen. The cast is needed because only two fields of a step
  // are filled in.
  const step = { ui_name: city().name, btn_name: '' } as ReturnType<GuideMgr['getCurCfg']>;
  vi.spyOn(GuideMgr.ins, 'getCurCfg').mockReturnValue(step);
  city().guideTar = tiejiang;
  city().checkGuide();
  expect([l1.x, l1.y]).not.toEqual(entrance);
  // The target goes first and the event follows, so that nothing is left to point at when the city
  // hears of the end. The map must then be back at both old coordinates without any wait.
  city().guideTar = null;
  game.raise(ModuleCommand.GUIDE_END_ID, 1);
  expect([l1.x, l1.y]).toEqual(entrance);
});

/** The player brings the shop into the middle of the screen and taps on it. */
function showShopFloors(game: DemoGame): void {
  const sign = city().zahuo;
  // Puts the middle of the sign at 360, 600, and 360 is half of the width of 720. A sign at x 1000
  // with a width of 200 gives -740 for the map, and -740 + 1000 + 100 is 360.
  city().l1.pos(360 - sign.x - sign.width / 2, 600 - sign.y - sign.height / 2);
  game.tap(sign);
}

test('whoever leaves the town while the floors of the shop are open finds it free when he comes back', () => {
  const game = enter(99);
  showShopFloors(game);
  expect(game.texts).toContain('二楼商店');
  // The bag opens over the town without the floors having been closed first. After the way back
  // the signs of the town must be there again, and those of the floors gone.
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
  // The new level is set before the event, so that whoever hears the event finds 12 already
  // reached.
  game.raise(ModuleCommand.UPDATE_TRIAL_INFO);
  game.stage.wait(500);
  game.tapOn('二楼商店');
  expect([game.texts.includes('赤壁'), visits]).toEqual([true, [{ floor: 2 }]]);
});

test('the floor that calls from the city’s shop leads to the goods that it calls for', () => {
  const game = enter(99);
  const visits = heard(ModuleCommand.OPEN_OTHER_SHOP_DIALOG);
  // The mark is set before the floors are shown. It is what adds shop_id to the event: without it
  // the test above gets the floor alone.
  RedPointMgr.ins.SetRedData(id.OTHER_SHOP, ShopVO.GOLD_EQUIP_FOUR_SHOP, 1);
  showShopFloors(game);
  game.tapOn('二楼商店');
  expect(visits).toEqual([{ floor: 2, shop_id: ShopVO.GOLD_EQUIP_FOUR_SHOP }]);
});

test('the floors of a building stand whole in the window, also if only its end can be seen', () => {
  const game = enter(99);
  const { zahuo } = city();
  const { x, y } = zahuo.localToGlobal(new Point(0, zahuo.height * 0.7));
  // The finger takes hold 60 right of the building's left edge and lets go at 660, which brings
  // that edge to 600. Only 120 of the building are then left in a window of 720, and the tap at
  // 705 still hits it. The floors must end at about 702, inside the window.
  game.stage.drag(x + 60, y, 660, y);
  game.stage.wait(500);
  game.stage.tapAt(705, y);
  game.stage.wait(500);
  const [floors] = game.findAll(MainShopSubView);
  expect(floors.localToGlobal(new Point(floors.width, 0)).x).toBeCloseTo(702, 0);
});

test('a building that only waits for its hours says when they begin', () => {
  const rule = ConfigManager.getSysOpenLvConfig(id.ARENA_TYPE)!;
  const { open_hour } = rule;
  // The row belongs to the shared config, so its way back is arranged before it is changed and
  // also holds if the expectation fails.
  onTestFinished(() => void Object.assign(rule, { open_hour }));
  // The hours last from 23:59:58 to 23:59:59, so that a run at nearly any time of day comes before
  // them. The sign leaves out the seconds.
  Object.assign(rule, { open_hour: '23:59:58|23:59:59' });
  expect(enter().texts).toContain('23:59开启');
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

  // Both cases get the later day and the VIP level. They differ in the condition and in the event,
  // so each shows that its own event is enough to write the sign anew.
  DataCenter.serverTimeSeconds += DataCenter.secondsPerDay;
  // The count of opened days is dropped after the clock was moved, so that it is worked out from
  // the new time.
  DataCenter.clearOpenedDays();
  game.setRole({ vip_level: 20 });
  game.raise(event);
  expect(game.texts).not.toContain(reason);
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
  // The town moves down by all that the window gains: 200 at a height of 1480, 300 at 1580. Its x
  // stays, and the bar at the bottom ends exactly at the window's lower edge.
  for (const height of [1480, 1580]) {
    resizeWindow(game, 720, height);
    expect(centre()).toEqual([x, y + height - 1280]);
    const bar = bottomOf(game);
    expect(bar.localToGlobal(new Point(0, bar.height)).y).toBe(height);
  }
  resizeWindow(game, 720, 1280);
  expect(centre()).toEqual([x, y]);
});

test('in wide pages the bag stands in the city: its way back lies beside the top bar', () => {
  const { isPC } = host;
  // Arranged before the first change, so that page type, host and stage size come back even if an
  // expectation fails halfway.
  onTestFinished(() => {
    host.isPC = isPC;
    GlobalConfig.pageGameType = 0;
    GlobalConfig.updateStage(720, 1280);
  });
  host.isPC = true;
  GlobalConfig.pageGameType = 1;
  // The spy is kept because the window gets narrower later in the test.
  const width = vi.spyOn(host, 'clientWidth', 'get').mockReturnValue(1920);
  vi.spyOn(host, 'clientHeight', 'get').mockReturnValue(937);
  const game = enter();
  resizeWindow(game, 1920, 937);
  const [topBar] = game.findAll(MainUITopLayer);
  bottomOf(game).bottomMenuItemClick(3);
  game.stage.wait(100);
  const { far, farther } = topBar;
  // The gap between the two halves of the title is 720 while the bag stands in it, and 0 once the
  // city is alone again.
  expect([screens(), topBar.visible, farther.x - far.x - far.width]).toEqual([['CityDialog', 'BagDialog'], true, 720]);
  // A pop-up darkens the title between its two halves, and them with it.
  const popUp = new BaseDialog();
  // Keeps only these three of all children, in the order in which they are drawn: a later one
  // covers those before it.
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
