/*
 * Drives real alerts on a simulated stage and checks which answers reach the callbacks and which
 * alerts stay open. Most tests open an alert through `ask`, tap it or move the clock with `play`,
 * then compare `answers`, in which `confirm` leaves one row of arguments per call. The later tests
 * add a screen, the guide, a change of window size and a fake server, since an alert also reacts
 * to these. Switched-off prompts and the hooks for daily tips outlive a single alert, so they are
 * put back after every test.
 */
import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import { Box } from '#engine/ui/Box';
import { dialogs } from '#engine/ui/dialogs';
import { m_shop_buy_toc, m_shop_buy_tos } from '#modules/shop/shop/shopMessages';
import { FakeServer } from '#test/fakes/fakeServer';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import { TipsUtil } from '../tips/TipsUtil.ts';
import { Toast } from '../tips/Toast.ts';
import { tipsHooks } from '../tips/tipsHooks.ts';
import { AlertDialog } from './AlertDialog.ts';
import { BaseDialog } from './BaseDialog.ts';

let play: TestStage;
let answers: unknown[][];
const confirm = (...args: unknown[]) => answers.push(args);
/**
 * The real implementation is kept because one test puts its own in the shared hooks; `afterEach`
 * restores it from here.
 */
const { today } = tipsHooks;

beforeEach(() => {
  play = startStage();
  useScenes();
  LayerManager.init();
  answers = [];
});

// The children are copied before the loop, since closing an alert can change the list under it.
// `alertDialogKey` is a read-only static, so it is emptied key by key; a key left in it would make
// a later prompt count as confirmed.
afterEach(() => {
  for (const child of [...dialogs.children]) if (child instanceof AlertDialog) child.close();
  play.frame();
  for (const key of Object.keys(AlertDialog.alertDialogKey)) delete AlertDialog.alertDialogKey[key];
  tipsHooks.today = today;
});

const ask = (options: Parameters<typeof TipsUtil.showDialog>[4] = {}) =>
  TipsUtil.showDialog(null, '是否前往？', '', confirm, options);

test('asks, answers and goes', () => {
  // `callBack` spreads a list, so `confirm` gets 1 and 2 as two arguments and leaves the row `[1,
  // 2]`.
  const alert = ask({ args: [1, 2], cancelCall: () => answers.push(['no']) })!;
  expect([alert.titleNameTxt.text, alert.okBtn.label, alert.cancelBtn.label]).toEqual(['提 示', '确 认', '取 消']);
  expect(AlertDialog.isHave('是否前往？')).toBe(true);
  play.tap(alert.okBtn);
  expect(AlertDialog.isHave('是否前往？')).toBe(false);
  play.tap(ask({ cancelCall: () => answers.push(['no']) })!.cancelBtn);
  expect([answers, alert.destroyed]).toEqual([[[1, 2], ['no']], true]);
});

test('an open alert asks something else, and its cross answers nothing', () => {
  const alert = ask({ btnType: AlertDialog.TYPE_OK })!;
  const again = () => answers.push(['again']);
  alert.showDialog(null, '再问一次？', '重试', again, confirm, null, AlertDialog.TYPE_DEFAULT, '重 试');
  expect(['是否前往？', '再问一次？'].map(AlertDialog.isHave)).toEqual([false, true]);
  expect([alert.titleNameTxt.text, alert.okBtn.label, alert.closeBtn.visible]).toEqual(['重 试', '重 试', false]);
  // With both buttons visible they stand 256 apart: (width + 256) / 2 less (width - 256) / 2. With
  // one button the distance is 0 and it stands in the middle.
  expect(alert.okBtn.x - alert.cancelBtn.x).toBeGreaterThan(alert.okBtn.width);
  play.tap(alert.okBtn);
  expect(answers).toEqual([['again']]);

  // Type 4 is none of the four constants, so `setBtnState` shows the cross besides both buttons.
  // The cross closes without going through `refuse`: `cancelCall` isn't run, and the one row comes
  // from the tap before.
  const crossed = ask({ btnType: 4, cancelCall: confirm })!;
  play.tap(crossed.closeBtn);
  expect([crossed.destroyed, answers.length]).toEqual([true, 1]);
});

test('taps beside the panel stay with the alert, and close it only where it says so', () => {
  const below = ask({ btnType: AlertDialog.TYPE_NONE })!;
  play.tapAt(360, 20);
  expect(below.destroyed).toBe(false);
  const alert = ask({ isCloseWhenClickEmpty: true })!;
  play.tapAt(360, 640);
  expect(alert.destroyed).toBe(false);
  // Whoever tapped there before it came hasn't seen it yet.
  play.tapAt(360, 20);
  expect(alert.destroyed).toBe(false);
  play.wait(1000);
  play.tapAt(360, 20);
  expect([alert.destroyed, below.destroyed, answers]).toEqual([true, false, []]);
  // A cancel button named other than `取 消` makes `canBeLeft` true, so the ground behind the panel
  // takes taps. It closes with `Dialog.CLOSE`, which runs neither callback.
  const choice = ask({ cancelName: '前往布阵', cancelCall: confirm })!;
  play.wait(1000);
  play.tapAt(360, 20);
  expect([choice.destroyed, answers]).toEqual([true, []]);
});

test('Escape refuses, but chooses nothing else, and leaves alone what only an answer ends', () => {
  // The first case can't be left but has a plain cancel button, so `tappedBeside` refuses and
  // `cancelCall` runs once. In the third and fourth that button is hidden, so nothing happens. The
  // second and fifth can be left, and close without an answer.
  const cases: readonly [options: Parameters<typeof ask>[0], isClosed: boolean, answered: number][] = [
    [{ cancelCall: confirm }, true, 1],
    [{ cancelName: '前往布阵', cancelCall: confirm }, true, 0],
    [{ btnType: AlertDialog.TYPE_OK, cancelCall: confirm }, false, 0],
    [{ btnType: AlertDialog.TYPE_NONE }, false, 0],
    [{ btnType: AlertDialog.TYPE_OK, isCloseWhenClickEmpty: true, cancelCall: confirm }, true, 0],
  ];
  for (const [options, isClosed, answered] of cases) {
    answers = [];
    const alert = ask(options)!;
    alert.tappedBeside();
    expect({ isClosed: alert.destroyed, answered: answers.length }).toEqual({ isClosed, answered });
  }
});

test('short messages show above it', () => {
  Toast.show('背包已满');
  const alert = ask()!;
  expect(dialogs.getChildIndex(dialogs.getChildByName('toasts')!)).toBeGreaterThan(dialogs.getChildIndex(alert));
});

test('a countdown confirms by itself', () => {
  const alert = ask({ btnType: AlertDialog.TYPE_OK })!;
  // Each step books the next one a second later. After 1010 ms the count has gone from 3 to 2;
  // after 3010 ms it has reached 0, where `setCountDown` confirms and closes instead of writing a
  // text.
  alert.setCountDown(3, '{0}秒后自动重连');
  play.wait(1010);
  expect([alert.txtCountDown.text, answers.length]).toEqual(['2秒后自动重连', 0]);
  play.wait(2000);
  expect([answers.length, alert.destroyed]).toEqual([1, true]);
});

test('a prompt that was switched off is confirmed at once', () => {
  // With both keys given, `firstTimeKey` wins, which the label shows. Ticking the box and
  // confirming stores `sell`, so the next `ask` opens nothing and runs `confirm` straight away
  // with 5. The first row is `[undefined]` because missing arguments are still passed on as one.
  const first = ask({ firstTimeKey: 'sell', todayTipKey: 'sell' })!;
  expect(first.selectBox.label).toBe('本次登录不再提示');
  play.tap(first.cliclBox);
  play.tap(first.okBtn);
  expect([ask({ firstTimeKey: 'sell', args: 5 }), answers]).toEqual([null, [[undefined], [5]]]);
});

test('whoever refuses is asked again, but needs no second reminder', () => {
  const off = new Set<string>();
  tipsHooks.today = {
    checkTodayTip: (key) => !off.has(key),
    setTodayTip: (key) => off.add(key),
  };
  // Ticks the box, refuses, and tells whether the same prompt opens again. Refusing stores the
  // tick for a reminder, but not for `pay`. No `cancelCall` is given and `close` answers nothing,
  // so `answers` has to stay empty.
  const comesAgain = (options: Parameters<typeof ask>[0]) => {
    const alert = ask(options)!;
    play.wait(1000);
    play.tap(alert.cliclBox);
    play.tap(alert.cancelBtn);
    const again = ask(options);
    again?.close();
    return again !== null;
  };
  expect(comesAgain({ todayTipKey: 'pay' })).toBe(true);
  expect(comesAgain({ todayTipKey: 'fewHeroes', isReminder: true })).toBe(false);
  expect(answers).toEqual([]);

  // With `todayShowOne` the box is hidden but already ticked, so a plain confirmation stores the
  // key.
  play.tap(ask({ todayTipKey: 'offer', todayShowOne: true })!.okBtn);
  expect(ask({ todayTipKey: 'offer' })).toBe(null);
});

test('a question goes with the screen on which a part of it has asked', () => {
  const screen = new BaseDialog();
  screen.open(false);
  const part = screen.addChild(new Box());
  // The caller is a part inside the screen, and `onOpen` looks up the screen around it and listens
  // for its closing. One question is answered before that; the other goes with the screen and
  // leaves no second row.
  const asked = [1, 2].map(() => TipsUtil.showDialog(part, '是否购买？', '', confirm)!);
  play.tap(asked[1].okBtn);
  screen.close();
  expect([asked.map(({ destroyed }) => destroyed), answers.length]).toEqual([[true, true], 1]);
});

test('the guide is away while any alert is open', () => {
  const hidden = new Set<string>();
  const onHide = (isHidden: boolean, name: string) => (isHidden ? hidden.add(name) : hidden.delete(name));
  DispatchManager.addEventListener(ModuleCommand.HIDE_GUIDE_UI, null, onHide);
  // Alerts hide the guide under names of their own. Closing `first` and `third` removes just their
  // names, so that of `second` is still held. With one shared name, the first alert to close would
  // bring the guide back too early.
  const [first, second] = [ask()!, ask()!];
  play.frame();
  first.close();
  const third = ask()!;
  play.frame();
  third.close();
  expect(hidden.size).toBe(1);
  second.close();
  expect(hidden.size).toBe(0);
});

test('stays in the middle when the window changes', () => {
  play = startStage(720, 1560);
  LayerManager.init();
  const alert = ask()!;
  // The alert reaches from its `y` to the lower edge: 140 + 1420 = 1560 and 60 + 1340 = 1400. Back
  // at 1560 it must have its first values again, so nothing may add up over the changes.
  const place = () => [alert.y, alert.height];
  const before = place();
  for (const height of [1400, 1560]) {
    play.stage.size(720, height);
    DispatchManager.dispatchEvent(ModuleCommand.DEVICE_WH_CHANGE);
    if (height === 1400) expect(place()).toEqual([60, 1340]);
  }
  expect([before, place()]).toEqual([
    [140, 1420],
    [140, 1420],
  ]);
});

test('what is confirmed twice on a dead line is asked once when the player is back', () => {
  const server = new FakeServer();
  onTestFinished(() => server.close());
  server.isSilent = true;
  server.answersHeartbeat = false;
  server.letIn();
  const buy = () => Connection.instance.sendMessage(new m_shop_buy_tos({ shop_id: 1 }));
  // The server stays silent, so the first alert is confirmed but still waiting when the second
  // with the same text opens. `onOpen` closes such a waiting one, which leaves a single alert to
  // come back after the line is cut.
  for (let time = 0; time < 2; time++) {
    play.tap(TipsUtil.showDialog(null, '是否购买？', '', buy)!.okBtn);
    play.wait(1000);
  }
  server.cut();
  play.wait(3000);
  Connection.instance.authSuccess();
  DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  const asked = dialogs.children.filter((child) => child instanceof AlertDialog && child.visible);
  expect(asked).toHaveLength(1);
});

test('a yes doesn’t repeat what was still under way when the player was asked', () => {
  const server = new FakeServer();
  onTestFinished(() => server.close());
  server.answer(m_shop_buy_tos, () => new m_shop_buy_toc());
  server.letIn();
  const buy = () => Connection.instance.sendMessage(new m_shop_buy_tos({ shop_id: 1 }));
  const ask = () => TipsUtil.showDialog(null, '免费购买？', '', buy)!.okBtn;
  const confirmAfter = (ms: number) => {
    const yes = ask();
    play.wait(ms);
    play.tap(yes);
  };
  // The first yes sends at 0 ms and is answered at 1000. The second question comes up at 600,
  // while that request is still under way, so its yes at 3100 sends nothing although the answer is
  // long there. What counts is the moment of asking, not that of the tap. The third is asked with
  // nothing under way, and its yes does send.
  server.delayMs = 1000;
  confirmAfter(0);
  play.wait(600);
  confirmAfter(2500);
  expect(server.requests).toHaveLength(1);
  // By now he sees what it costs.
  confirmAfter(2500);
  expect(server.requests).toHaveLength(2);
});
