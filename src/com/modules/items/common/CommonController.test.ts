/*
 * Drives the shared pop-ups on a test stage: rewards, boxes, previews, and the floating lines that
 * tell of grown attributes and power. Dialogs are opened by the same helpers and events as in the
 * game, time moves on only by play.wait and its like, and the tests then look at which dialogs are
 * among the children of the dialog layer. Much of it is about order: what waits, what gives way,
 * and what comes back later. The hooks for power, privileges and treasure are shared state, so
 * they are put back after each test.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { fightOf } from '#battle/playback/fight.fixture';
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import type { Handler } from '#engine/core/Handler';
import { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { servePictures } from '#test/fakes/fakeContent';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogBackManager } from '#ui/dialogs/DialogBackManager';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Toast } from '#ui/tips/Toast';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { CommonController } from './CommonController.ts';
import { CommonRewardDialog } from './CommonRewardDialog.ts';
import { CommonRewardEffDialog } from './CommonRewardEffDialog.ts';
import type { CommonRewardList } from './CommonRewardList.ts';
import { PreviewRewardDialog } from './PreviewRewardDialog.ts';
import { rewardHooks } from './rewardHooks.ts';

let play: TestStage;
/**
 * The hooks as they were before the tests, which replace them; the clean-up puts these back.
 */
const { privileges, treasure } = rewardHooks;
const { power: ownPower } = tipsHooks;

beforeEach(() => {
  play = startStage();
  servePictures();
  useScenes();
  LayerManager.init();
  BaseController.init();
  // The instance needn't be kept: once created, it answers the events that open the dialogs.
  new CommonController();
  fillTable(ConfigManager.cfg_item, [{ type_id: 1001, name: '元宝' }]);
  // Resources count as loaded at once, so a dialog is there right after it has been asked for.
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback: Handler) => callback.run());
});

afterEach(() => {
  // Walks a copy, since destroying a dialog can change the list of children on the way.
  for (const child of [...dialogs.children]) if (child instanceof BaseDialog) child.destroy();
  play.frame();
  forgetRows(ConfigManager.cfg_item);
  Object.assign(rewardHooks, { privileges, treasure });
  tipsHooks.power = ownPower;
});

const rewards = (count: number) => Array.from({ length: count }, () => GoodsVO.GetVoByTypeId(1001));
/**
 * All dialogs of a type that are in the layer now; one that still waits for its turn isn't among
 * them.
 */
const open = <Type extends BaseDialog>(type: new () => Type) =>
  dialogs.children.filter((child) => child instanceof type) as Type[];

test('rewards show one after another, and a tap beside them goes on', () => {
  for (const count of [1, 2]) TipsUtil.showRewardDialog(rewards(count));
  const [first, second] = open(CommonRewardDialog);
  // The second is undefined because it waits until the first has closed.
  expect([first?.topIns.clickTipsIcon.visible, second]).toEqual([true, undefined]);
  // A tap at once was meant for what the rewards have covered, and closes nothing.
  play.tapAt(360, 1200);
  expect(first.destroyed).toBe(false);
  play.wait(500);
  play.tapAt(360, 1200);
  expect([first.destroyed, open(CommonRewardDialog).length]).toEqual([true, 1]);
  // The same holds for a second quick tap, when the next rewards have come.
  play.tapAt(360, 1200);
  expect(open(CommonRewardDialog).length).toBe(1);
  play.wait(500);
  play.tapAt(360, 1200);
  expect([open(CommonRewardDialog).length, FlyTexts.isAutoFlyPower]).toEqual([0, true]);
});

test('a tap anywhere on the band closes it, but one on an item shows its tip', () => {
  TipsUtil.showRewardDialog(rewards(1));
  play.wait(500);
  const [dialog] = open(CommonRewardDialog);
  const { x, y } = dialog.rewardPanel.localToGlobal(new Point());
  const { width, height } = dialog.rewardPanel;
  // Replaced, so that the tap on the item is counted without opening a real tip.
  const showTip = vi.spyOn(TipsUtil, 'ShowGoodsVoToTips').mockReturnValue();
  play.tapAt(x + width / 2, y + height / 2);
  expect([dialog.destroyed, showTip.mock.calls.length]).toEqual([false, 1]);
  // With a single reward in the middle, a point 40 from the left edge is on the band but beside
  // the item.
  play.tapAt(x + 40, y + height / 2);
  expect(dialog.destroyed).toBe(true);
});

test('many rewards make room for themselves', () => {
  const place = (count: number) => {
    TipsUtil.showRewardDialog(rewards(count));
    const [dialog] = open(CommonRewardDialog);
    const { rewardPanel, y } = dialog;
    dialog.close();
    return [rewardPanel.height, y];
  };
  const few = place(8);
  const nine = place(9);
  const twenty = place(20);
  // The ninth reward makes the panel 152 higher and moves the dialog up by 76, half of that, so
  // that its middle stays where it was.
  expect([nine[0] - few[0], few[1] - nine[1], twenty[0]]).toEqual([152, 76, 4 * 152]);
});

test('scrolling back through many rewards stops the list from following the new ones', () => {
  TipsUtil.showRewardDialog(rewards(32));
  const [dialog] = open(CommonRewardDialog);
  const { vScrollBar } = (dialog.rewardPanel.getChildAt(0) as CommonRewardList).rewardPanel;
  play.wait(2000);
  const { x, y } = dialog.rewardPanel.localToGlobal(new Point());
  // Pulls the content down by 60 within a second, back towards the earlier rewards.
  play.drag(x + 40, y + 100, x + 40, y + 160, 1000);
  play.wait(100);
  const seen = vScrollBar.value;
  play.wait(2000);
  // The bar must stand still for two more seconds. That it is above 0 shows that the list had
  // scrolled at all.
  expect([seen > 0, vScrollBar.value]).toEqual([true, seen]);
});

test('a box falls in and opens before its rewards, and they take its turn', () => {
  TipsUtil.showRewardEffDialog(rewards(1));
  TipsUtil.showRewardDialog(rewards(2));
  const [box] = open(CommonRewardEffDialog)[0].children;
  // The waits add up, so the box is looked at after 100 and after 300 ms: first it is still above
  // 540, then it rests there.
  const heights = [100, 200].map((ms) => {
    play.wait(ms);
    return box.y;
  });
  expect([heights[0] < 540, heights[1]]).toEqual([true, 540]);
  // A tap on the opening box doesn't bring the rewards any sooner.
  play.tapAt(360, 640);
  expect(open(CommonRewardDialog).length).toBe(0);
  play.wait(1700);
  expect(open(CommonRewardDialog).length).toBe(1);
  play.tapAt(360, 1200);
  expect(open(CommonRewardDialog).length).toBe(1);
});

test('boxes that come together open one after another', () => {
  // Each box gets another number of rewards, so the lengths of the lists that are shown tell the
  // order in which the boxes have opened.
  const counts = [1, 2, 3];
  for (const count of counts) TipsUtil.showRewardEffDialog(rewards(count));
  const shown = counts.map(() => {
    play.wait(1700);
    const [dialog] = open(CommonRewardDialog);
    const { numChildren } = (dialog.rewardPanel.children.at(-1) as CommonRewardList).rewardPanel.content;
    // The next box gets its turn only when these rewards are closed.
    dialog.close();
    return numChildren;
  });
  expect(shown).toEqual(counts);
});

test('the savings of an inactive privilege fly to its badge before the rewards close, and meanwhile no second hunt starts', () => {
  const drawAgain = vi.fn();
  rewardHooks.treasure = { ...treasure, drawAgain };
  const kept = [{ type_id: 1001, num: 30 }];
  const privilege = {
    privilege_id: 4,
    isActivate: false,
    cfg: { name: '神秘商人' },
    is_rewards: true,
    is_show_save: true,
  };
  const getInfoVo = () => ({ ...privilege, listedRewards: kept, isReady: false, reserve: 0.5 });
  rewardHooks.privileges = { ...privileges, getInfoVo };
  TipsUtil.showRewardDialog(rewards(1), 301, 4, kept);
  const [dialog] = open(CommonRewardDialog);
  expect(dialog.showtips.innerHTML).toContain('【元宝x30】已存入【神秘商人】');
  play.wait(500);
  // Both taps fall into the time of the flight, and only the first may draw again.
  for (let i = 0; i < 2; i++) {
    play.tap(dialog.continueBtn);
    play.wait(400);
  }
  expect(drawAgain).toHaveBeenCalledTimes(1);
  // With the two waits of 400 ms this makes 3400 ms since the first tap, and the dialog must still
  // be open; at 3600 ms it must be gone.
  play.wait(2600);
  expect(dialog.destroyed).toBe(false);
  // The dialog closes after a while even if the flight never reports its end.
  play.wait(200);
  expect(dialog.destroyed).toBe(true);

  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  // The clean-up after each test doesn't restore this getter, so it is done here, also if an
  // expectation fails.
  onTestFinished(() => showsRecharge.mockRestore());
  TipsUtil.showRewardDialog(rewards(1), 301, 4, kept);
  expect(open(CommonRewardDialog)[0].showtips.visible).toBe(false);
});

test('a newer change takes the place of the one that is shown, and the power follows', () => {
  // The power is told as the difference of the two: 150 - 100 gives the +50 below.
  tipsHooks.power = { current: 150, _oldPower: 100 };
  const change = (code: number) => {
    // One gain and one loss, so each change makes two lines.
    const data = new FlyFontVo();
    data.addAttrVo({ code, val: 5, valString: '5' });
    data.addAttrVo({ code, val: -5, valString: '-5' });
    return data;
  };
  FlyTexts.showFlyAttr(change(1));
  play.wait(500);
  const [dialog] = open(FlyAttributeChangeDialog);
  expect(dialog.effectBox.numChildren).toBe(2);
  FlyTexts.showFlyAttr(change(2));
  // The dialog is used again: the lines of the first change are gone at once, and those of the
  // second haven't come yet.
  expect([open(FlyAttributeChangeDialog).length, dialog.effectBox.numChildren]).toEqual([1, 0]);
  // The time counts anew from the second change: after 2300 ms the dialog is still open, and after
  // 2500 ms the power has followed it.
  play.wait(2300);
  expect(dialog.destroyed).toBe(false);
  play.wait(200);
  const [power] = open(FlyFightingChangeDialog);
  expect([dialog.destroyed, power.powerTxt.value, power.addPowerTxt.value]).toEqual([true, 100, '+50']);
  play.wait(1700);
  expect(power.powerTxt.value).toBe(150);
  play.wait(600);
  // When the power has closed, the old value has caught up with the current one, so the next
  // growth is counted from 150.
  expect([power.destroyed, tipsHooks.power._oldPower]).toEqual([true, 150]);
});

test('the power makes room for newer changes, and rolls after them for all', () => {
  tipsHooks.power = { current: 150, _oldPower: 100 };
  FlyTexts.showFlyPower();
  play.wait(1000);
  // The roll has been cut short, so the old value is still 100 and the growth is told in one sum:
  // 180 - 100 = 80.
  tipsHooks.power.current = 180;
  // A change without any attributes is enough to put the power off.
  FlyTexts.showFlyAttr(new FlyFontVo());
  expect(open(FlyFightingChangeDialog)).toEqual([]);
  play.wait(2500);
  expect(open(FlyFightingChangeDialog)[0].addPowerTxt.value).toBe('+80');
});

test('the power makes room for a result, and comes when that has been read', () => {
  tipsHooks.power = { current: 150, _oldPower: 100 };
  FlyTexts.showFlyPower();
  TipsUtil.showRewardDialog(rewards(1));
  expect([open(CommonRewardDialog).length, open(FlyFightingChangeDialog).length]).toEqual([1, 0]);
  play.wait(1000);
  // The second round may find no dialog, which the optional call lets pass.
  for (let i = 0; i < 2; i++) open(CommonRewardDialog)[0]?.close();
  play.wait(4000);
  // An old value of 150 proves that the power has come and run to its end within the four seconds.
  expect([open(CommonRewardDialog).length, tipsHooks.power._oldPower]).toEqual([0, 150]);
});

test('power that is told of while its attributes stand over a result comes when that has been read', () => {
  tipsHooks.power = { current: 150, _oldPower: 100 };
  TipsUtil.showRewardDialog(rewards(1));
  FlyTexts.showFlyAttr(new FlyFontVo());
  // The controller drops this call while the attributes are being told, so the power has to be
  // brought up later, when the rewards close.
  FlyTexts.showFlyPower();
  play.wait(3000);
  open(CommonRewardDialog)[0].close();
  expect(open(FlyFightingChangeDialog).length).toBe(1);
});

test('power whose pictures are still on their way makes room for a result, too', () => {
  const loads: Handler[] = [];
  // Keeps the callbacks instead of running them, which leaves the power loading. Loading is made
  // immediate again before the rewards are asked for.
  const loading = vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback) => loads.push(callback));
  tipsHooks.power = { current: 150, _oldPower: 100 };
  FlyTexts.showFlyPower();
  loading.mockImplementation((_res, callback) => callback.run());
  TipsUtil.showRewardDialog(rewards(1));
  // The pictures arrive when the rewards are already open, and even then the power must not show
  // over them.
  loads[0].run();
  expect([open(CommonRewardDialog).length, open(FlyFightingChangeDialog).length]).toEqual([1, 0]);
  open(CommonRewardDialog)[0].close();
  expect(open(FlyFightingChangeDialog).length).toBe(1);
});

test('what has grown is told above the messages that come with it', () => {
  const data = new FlyFontVo();
  for (const code of [1, 2, 3, 4, 5]) data.addAttrVo({ code, val: 5, valString: '5' });
  for (const text of ['获得新称号！', '穿戴成功！']) TipsUtil.showTips(text);
  FlyTexts.showFlyAttr(data);
  play.wait(400);
  const { effectBox } = open(FlyAttributeChangeDialog)[0];
  // Compares the lower edge of the lines with the upper edge of the messages, in coordinates of
  // the stage because the box lies within its dialog.
  expect(effectBox.localToGlobal(new Point()).y + effectBox.height).toBeLessThanOrEqual(Toast.top);
  play.wait(3000);
});

test('below messages at the upper edge of the screen, what has grown is told under them', () => {
  const page = dialogs.addChild(new Sprite());
  // With a page to keep off, the messages stand at the upper edge, so the lines must begin below
  // their lower edge.
  Toast.keepOff(page);
  for (const text of ['保存成功！', '获得新称号！', '穿戴成功！']) TipsUtil.showTips(text);
  const data = new FlyFontVo();
  for (const code of [1, 2, 3, 4, 5, 6]) data.addAttrVo({ code, val: 5, valString: '5' });
  FlyTexts.showFlyAttr(data);
  play.wait(400);
  const { effectBox } = open(FlyAttributeChangeDialog)[0];
  expect(effectBox.localToGlobal(new Point()).y).toBeGreaterThanOrEqual(Toast.bottom);
  // The page is a plain sprite, and the clean-up after each test destroys only dialogs.
  page.destroy();
  play.wait(3000);
});

test('what has grown is told above a result that comes in between', () => {
  const data = new FlyFontVo();
  for (const code of [1, 2, 3]) data.addAttrVo({ code, val: 5, valString: '5' });
  FlyTexts.showFlyAttr(data);
  play.wait(400);
  const { effectBox } = open(FlyAttributeChangeDialog)[0];
  TipsUtil.showRewardDialog(rewards(1));
  play.wait(100);
  const [lines, band] = [effectBox, open(CommonRewardDialog)[0].topIns].map((node) => node.localToGlobal(new Point()));
  expect(lines.y + effectBox.height).toBeLessThanOrEqual(band.y);
  // Making way for the band must not push the lines out over the top of the screen.
  expect(lines.y).toBeGreaterThanOrEqual(0);
  play.wait(3000);
});

test('power that is told of twice rolls once', () => {
  tipsHooks.power = { current: 150, _oldPower: 100 };
  FlyTexts.showFlyPower();
  const [first] = open(FlyFightingChangeDialog);
  play.wait(200);
  FlyTexts.showFlyPower(100, 150);
  // It must be the very same dialog: the one on screen is already rolling to 150, so the
  // controller returns before it would close and replace it.
  expect(open(FlyFightingChangeDialog)[0]).toBe(first);
});

test('the power makes room for a fight that begins', () => {
  tipsHooks.power = { current: 150, _oldPower: 100 };
  FlyTexts.showFlyPower();
  // The power closes on the event itself, to which the controller listens.
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_FIGHT_DIALOG, [fightOf([]), 0, 0]);
  expect(open(FlyFightingChangeDialog)).toEqual([]);
});

test('the preview tells whether its items can still be had', () => {
  const notes = [false, true].map((isTaken) => {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [rewards(3), isTaken]);
    play.frame();
    const [preview] = open(PreviewRewardDialog);
    // Closed in each round, because the controller opens no second preview while one is open.
    preview.close();
    return preview.noteTxt.text;
  });
  expect(notes).toEqual(['可获得以下奖励', '以下奖励已领取']);
});

test('what floats by takes neither the tap beside a pop-up nor the back button', () => {
  tipsHooks.power = { current: 150, _oldPower: 100 };
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [rewards(3)]);
  FlyTexts.showFlyPower();
  play.tapAt(360, 100);
  // The tap has closed the preview, so only the power is left, and the back button must pass it
  // by.
  DialogBackManager.instance.removeOnePanel();
  expect([open(PreviewRewardDialog).length, open(FlyFightingChangeDialog).length]).toEqual([0, 1]);
});
