/*
 * Checks the life of UIButton bindings: cool-down, long press, and reuse through the pool. Each
 * test gets a fresh stage and a button of 100 by 50, and its listeners write to the shared
 * `heard`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Pool } from '#engine/core/Pool';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { startStage, type TestStage } from '#test/testStage';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { UIButton } from './UIButton.ts';

let play: TestStage;
let button: Button;
let heard: unknown[];

beforeEach(() => {
  play = startStage();
  heard = [];
  button = play.stage.addChild(new Button());
  button.size(100, 50);
});

const listener = (...args: unknown[]) => heard.push(args[0]);

test('a click within the cool-down is swallowed, parents included', () => {
  let parentHeard = 0;
  const parent = play.stage.addChild(new Box());
  parent.on('click', null, () => parentHeard++);
  parent.addChild(button);
  const binding = UIButton.OnClick(null, button, listener, 'click', ['bound'], 300);
  // Taps come at 0, 200 and 350 ms. The second falls within 300 ms of the first; the third passes,
  // because a swallowed click doesn't restart the cool-down.
  for (const pause of [0, 200, 150]) {
    play.wait(pause);
    play.tap(button);
  }
  expect([heard, parentHeard]).toEqual([['bound', 'bound'], 2]);
  binding.SetDisableTime(0);
  play.tap(button);
  play.tap(button);
  expect(heard.length).toBe(4);
});

test('only a long press is a long click', () => {
  UIButton.OnClick(null, button, listener, UIButton.LONG_CLICK);
  play.tap(button);
  engine.pointer.down(10, 10);
  play.wait(UIButton._long_click_cd + 50);
  expect(heard.length).toBe(0);
  engine.pointer.up(10, 10);
  expect(heard.length).toBe(1);
  // From beside the button.
  engine.pointer.down(10, 300);
  // The press began below the button, so no start was noted and the release tells nothing.
  play.wait(UIButton._long_click_cd + 50);
  engine.pointer.up(10, 10);
  expect(heard.length).toBe(1);
});

test('a binding ends with its node and starts afresh on another, even inside its own listener', () => {
  const sounds: number[] = [];
  const spy = vi.spyOn(GameSoundManager.instance, 'musicIdPlay').mockImplementation((id) => sounds.push(id));
  // With the pool emptied, the binding given back on destroy is the only idle one, so the next
  // bind must take it.
  Pool.clear('UIButton');
  const next = play.stage.addChild(new Button());
  next.size(100, 50).pos(200, 0);
  button.name = 'closeBtn';
  // One tap runs the listener twice. The second run comes when the binding already serves `next`,
  // yet must still reach the first listener.
  UIButton.butClickCount = 2;
  const first = UIButton.OnClick(null, button, () => {
    heard.push('close');
    button.destroy();
    if (heard.length === 1) expect(UIButton.OnClick(null, next, listener, 'click', ['next'])).toBe(first);
  });
  play.tap(button);
  UIButton.butClickCount = 0;
  play.tap(next);
  spy.mockRestore();
  expect(heard).toEqual(['close', 'close', 'next']);
  // One sound per tap, however often the listener runs; the reused binding chooses its sound anew.
  expect(sounds).toEqual([MusicUtil.CLOSE_CLICK, MusicUtil.BTN_CLICK]);
});
