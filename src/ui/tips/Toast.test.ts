/*
 * Drives `Toast` on a test stage whose clock moves only through `play.wait`, then reads positions,
 * opacity and texts off the toast layer itself. Waits add up within a test, so each check depends
 * on those before it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { Sprite } from '#engine/display/Sprite';
import { dialogs } from '#engine/ui/dialogs';
import type { RichText } from '#engine/ui/RichText';
import { servePictures } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { Toast } from './Toast.ts';

let play: TestStage;

beforeEach(() => {
  play = startStage();
  servePictures();
});

afterEach(() => {
  GlobalConfig.showRecharge = true;
});

/**
 * Oldest first, the reverse of the order in which `Toast` stacks them. The layer exists only once
 * `Toast` has been used.
 */
const shown = () => dialogs.getChildByName('toasts')!.children;
const texts = () => shown().map((toast) => (toast.children.at(-1) as RichText).innerHTML);

// Fading starts after 1800 ms and takes 600, so at 2220 ms it is under way and by 2520 all are
// gone.
test('toasts stack upward, rest and fade', () => {
  for (const text of ['一', '二', '三']) Toast.show(text);
  play.wait(320);
  expect(shown().map(({ y }) => y)).toEqual([420, 460, 500]);
  play.wait(1900);
  expect(shown()[0].alpha).toBeLessThan(0.8);
  play.wait(300);
  expect(shown().length).toBe(0);
});

// 24 letters at 130 ms each rest for 3120 ms, and the fade ends at 3720.
test('a long message stays until it can have been read', () => {
  Toast.show('已换上战力最高的武将，阵营加成降低，点返回可撤销');
  play.wait(3000);
  expect(shown()[0].alpha).toBe(1);
  play.wait(1000);
  expect(shown().length).toBe(0);
});

test('a toast of several lines covers none of the others', () => {
  for (const text of ['一', '请先通关主线关卡'.repeat(6), '二']) Toast.show(text);
  play.wait(320);
  const [first, long, last] = shown().map((toast) => toast.getBounds());
  expect([long.y >= first.bottom, last.y >= long.bottom]).toEqual([true, true]);
  play.wait(3000);
});

// The band's top at 340, less 20 of room and half a 40-high strip, puts the newest at 300.
test('toasts make room for a result, and stay above it', () => {
  Toast.show('一');
  const band = dialogs.addChild(new Sprite());
  band.y = 340;
  Toast.keepOff(band);
  Toast.show('二');
  play.wait(400);
  expect(shown().map(({ y }) => y)).toEqual([260, 300]);
  band.destroy();
  Toast.show('三');
  play.wait(400);
  expect(shown().at(-1)!.y).toBe(500);
  play.wait(3000);
});

// Turns come every 300 ms, the first one not at once.
test('gains pop up one after another, also while a toast goes', () => {
  Toast.show('元宝不足');
  play.wait(1700);
  for (const text of ['元宝', '铜钱']) Toast.show(text, '#fff', Toast.SCALE_TYPE);
  expect(texts()).toEqual(['元宝不足']);
  play.wait(310);
  expect(texts()).toEqual(['元宝不足', '元宝']);
  play.wait(300);
  expect(texts()).toEqual(['元宝不足', '元宝', '铜钱']);
  play.wait(200);
  expect(texts()).toEqual(['元宝', '铜钱']);
  play.wait(1200);
  expect(shown().length).toBe(0);
});

// Each check falls 210 ms after a pop-up, when its 200 ms of shrinking to size are over.
test('gains that come together lie over none of the others', () => {
  for (const text of ['元宝', '铜钱', '兵书', '福袋']) Toast.show(text, '#fff', Toast.SCALE_TYPE);
  for (let turn = 1; turn <= 4; turn++) {
    play.wait(turn === 1 ? 510 : 300);
    const bounds = shown().map((toast) => toast.getBounds());
    expect(bounds.length).toBe(turn);
    for (const [index, newer] of bounds.slice(1).entries())
      expect(newer.y).toBeGreaterThanOrEqual(bounds[index].bottom);
  }
  play.wait(1500);
});

// The words are cut when a toast is made, so the first keeps its text.
test('where recharging is hidden, toasts say nothing of it', () => {
  const text = '充值30元或VIP5可领取，VIP6享双倍';
  Toast.show(text);
  GlobalConfig.showRecharge = false;
  Toast.show(text);
  expect(texts()).toEqual([text, '可领取，享双倍']);
});
