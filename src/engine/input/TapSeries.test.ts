/*
 * Taps a button at set rhythms and checks what the pointer let those taps do. Click handlers ask
 * `maySpend` and note the goods in `paid` only when it agrees, so a refused tap leaves no trace
 * there. Less than 1000 ms after the last one, a tap at the same place belongs to its series. The
 * last two tests count bare clicks instead of goods.
 */
import { beforeEach, expect, test } from 'vitest';
import { startStage, type TestStage } from '#test/testStage';
import { engine } from '../Engine.ts';
import { Button } from '../ui/Button.ts';
import { Dialog } from '../ui/Dialog.ts';

let play: TestStage;
let buy: Button;
/** What could be paid for, of all that was tapped on. */
let paid: string[];

const spend = (what: string) => engine.pointer.maySpend(7, what) && paid.push(what);

beforeEach(() => {
  play = startStage();
  paid = [];
  buy = new Button();
  buy.size(200, 80).pos(100, 100);
  play.stage.addChild(buy);
});

/** Taps at this rhythm; `then` is what each tap makes of the button. */
function tapOn(times: number, pauseMs: number, label: string, then: (tap: number) => string | undefined): void {
  buy.label = label;
  let tap = 0;
  buy.on('click', null, () => {
    // Spends before the label changes, so `paid` holds the text that was tapped on.
    spend(buy.label);
    buy.label = then(++tap) ?? buy.label;
  });
  for (let one = 0; one < times; one++) {
    play.tap(buy);
    play.wait(pauseMs);
  }
}

// At 500 ms all four taps are one series, as each pause counts from the tap before. `20 刷新` isn't
// the first label, so the button doesn't hear the later taps. `(3/3)` and `(2/3)` are cut out
// before labels are compared, so there all four taps pay.
test.each([
  ['a free thing, not for the price that stands there then', 500, '免费刷新 (1/1)', '20 刷新', ['免费刷新 (1/1)']],
  ['what he reads after a rest', 1100, '免费', '20', ['免费', '20', '20', '20']],
  ['steps of growth, however fast', 300, '升 级', '升 级', ['升 级', '升 级', '升 级', '升 级']],
  ['what only counts down', 500, '免费 (3/3)', '免费 (2/3)', ['免费 (3/3)', '免费 (2/3)', '免费 (2/3)', '免费 (2/3)']],
])('whoever taps on gets %s', (_what, pauseMs, first, later, wanted) => {
  tapOn(4, pauseMs, first, () => later);
  expect(paid).toEqual(wanted);
});

// The first tap spends nothing, so the later ones still reach the new button; `maySpend` refuses
// them because its label differs from the first one.
test('a button that comes under a finger spends nothing, though it was an open door that he tapped on', () => {
  const below = new Button();
  below.size(200, 80).pos(100, 100);
  below.label = '招募';
  below.on('click', null, () => {
    buy.label = '招募10次';
    buy.on('click', null, () => spend('ten draws'));
    play.stage.addChild(buy);
  });
  play.stage.addChild(below);
  for (let tap = 0; tap < 5; tap++) {
    play.tap(below);
    play.wait(500);
  }
  expect(paid).toEqual([]);
  play.wait(600);
  play.tap(buy);
  expect(paid).toEqual(['ten draws']);
});

// Taps 1, 3 and 5 hit the button, 2 and 4 the window. Tap 2 marks the series as covered, so 3 and
// 5 are refused unless the goods are one of many.
test.each([
  ['buys nothing again before he rests', false, ['goods']],
  ['takes the next gift', true, ['goods', 'goods', 'goods']],
])('whoever taps away what a tap has brought, and on, %s', (_what, isOneOfMany, wanted) => {
  play.stage.addChildAt(buy, 0);
  const gains = new Dialog();
  Object.assign(gains, { width: 720, height: 1280, autoDestroyAtClosed: false });
  gains.on('click', null, () => gains.close());
  buy.label = 'x50';
  buy.on('click', null, () => {
    if (engine.pointer.maySpend(7, 'goods', isOneOfMany)) paid.push('goods');
    gains.open(false);
  });
  const tap = () => {
    engine.pointer.down(200, 140, 0, true);
    engine.pointer.up(200, 140);
  };
  for (let taps = 0; taps < 5; taps++) {
    tap();
    play.wait(500);
  }
  expect(paid).toEqual(wanted);
  gains.close();
  play.wait(1000);
  tap();
  expect(paid).toEqual([...wanted, 'goods']);
});

// 400 ms is no rest and `20` isn't `380`, so the tap would be refused if the cancelled press still
// counted as the first of its series.
test('whoever has just scrolled buys what he taps on then', () => {
  buy.label = '380';
  buy.on('click', null, () => spend('goods'));
  engine.pointer.down(200, 140, 0, true);
  engine.pointer.cancelClick();
  engine.pointer.up(200, 60);
  buy.label = '20';
  play.wait(400);
  play.tap(buy);
  expect(paid).toEqual(['goods']);
});

// The label holds a digit, so `maySpend` compares the goods too, and `second` isn't `first`.
test('the next pack at the same price is another one', () => {
  buy.label = '6元';
  const packs = ['first', 'second'];
  buy.on('click', null, () => spend(packs.shift()!));
  for (let tap = 0; tap < 2; tap++) {
    play.tap(buy);
    play.wait(500);
  }
  expect(paid).toEqual(['first']);
});

// The frames add up to 340, 640 and 1100 ms: the longest wait is still too short, so elapsed time
// alone doesn't decide.
test.each([
  ['at once', [20, 20, 300], false],
  ['after half a second', [20, 20, 600], true],
  // He hasn't seen for longer that the window has gone.
  ['half a second after slow frames', [400, 400, 300], false],
])('a tap where a window has just closed, %s', (_when, frames, isMeant) => {
  let taps = 0;
  buy.on('click', null, () => taps++);
  play.tap(buy);
  engine.pointer.ignoreLateTaps();
  for (const ms of frames) play.frame(ms);
  play.tap(buy);
  expect(taps).toBe(isMeant ? 2 : 1);
});

// The first and last case share the pause of 700 ms and differ only in the pointer method that is
// called before the window closes.
test.each([
  ['still in the rhythm of the talk', 'endStory', 700, 0],
  ['after a rest', 'endStory', 1100, 1],
  ['where a page has lain over the next thing to take', 'ignoreLateTaps', 700, 1],
] as const)('a tap on what lay below, %s', (_when, end, pauseMs, opened) => {
  let taps = 0;
  play.stage.addChildAt(buy, 0);
  buy.on('click', null, () => taps++);
  const talk = new Dialog();
  Object.assign(talk, { width: 720, height: 1280 });
  talk.on('click', null, () => {
    engine.pointer[end]();
    talk.close();
  });
  talk.open(false);
  play.wait(1000);
  for (let tap = 0; tap < 2; tap++) {
    engine.pointer.down(200, 140, 0, true);
    engine.pointer.up(200, 140);
    play.wait(pauseMs);
  }
  expect(taps).toBe(opened);
});
