/*
 * Checks what the bars and the rolling label write into their nodes, which are built anew before
 * each test so that no width or text carries over. Where something moves, the test itself drives
 * the time through `play`.
 */
import { beforeEach, expect, test } from 'vitest';
import { Sprite } from '#engine/display/Sprite';
import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { startStage, type TestStage } from '#test/testStage';
import { UILabel } from './UILabel.ts';
import { UIProgressBar } from './UIProgressBar.ts';
import { UIProgressBarEx } from './UIProgressBarEx.ts';

let play: TestStage;
let box: Box;
let bar: Image;
let label: Label;

beforeEach(() => {
  play = startStage();
  box = play.stage.addChild(new Box());
  bar = box.addChild(new Image());
  label = box.addChild(new Label());
  const effect = box.addChild(new Sprite());
  for (const [name, node] of Object.entries({ bar, value: label, effect })) node.name = name;
  // The bar takes the size it finds at its creation as the full one, so this comes first. The 5
  // sets the effect's place apart from the bare width.
  bar.size(200, 20).pos(5, 0);
});

// 37.8 of 100 gives 200 * 0.378 = 75.6, while the text rounds down. 150 fills no more than the
// 200, and a maximum of 0 keeps the 100 set before.
test.each([
  [0, 100, 0, '0/100'],
  [37.8, 100, 75.6, '37/100'],
  [150, 100, 200, '150/100'],
  [50, 0, 100, '50/100'],
])('%d of %d', (current, max, width, text) => {
  const progress = UIProgressBar.SetUIProgressBar(null, box, '{0}/{1}', true);
  progress.maxValue = 100;
  progress.SetValue(current, max);
  expect([bar.width, label.text, box.getChildByName('effect')!.x]).toEqual([width, text, 5 + width]);
});

test('what lies beyond a goal is not told', () => {
  const progress = UIProgressBar.SetUIProgressBar(null, box);
  progress.SetProgress(60, 50);
  expect(label.text).toBe('50/50');
});

test('a masked bar keeps its picture and shows a part of it', () => {
  const progress = UIProgressBar.SetUIProgressBar(null, box, '{0}', false, true, true);
  // 1 of 4 uncovers 20 / 4 = 5 of the height.
  progress.SetValue(1, 4);
  expect([bar.width, bar.height, bar.scrollRect]).toMatchObject([200, 20, { width: 200, height: 5 }]);
});

test('a level-up fills the bar, then runs on, and later values come after it', () => {
  const progress = UIProgressBarEx.SetUIProgressBar(null, box);
  progress.SetValue(60, 100);
  progress.SetValueLerp(80, 100);
  // Once the next call waits behind it, this step is cut to 150 ms: 60 for the 20 up to the end,
  // 90 for the 30 after it.
  progress.SetValueLerp(30, 100, true);
  progress.SetValueLerp(50, 100);
  const shown: number[] = [];
  for (let frame = 0; frame < 90; frame++) {
    play.frame();
    shown.push(Math.floor(bar.width / 2));
  }
  // The bar is emptied as soon as it is full, so the highest frame may lie a little below 100.
  const top = shown.indexOf(Math.max(...shown));
  const isRising = (values: number[]) => values.every((value, i) => i === 0 || value >= values[i - 1]);
  expect([shown[top] > 95, isRising(shown.slice(0, top)), isRising(shown.slice(top + 1))]).toEqual([true, true, true]);
  expect(label.text).toBe('50/100');

  progress.SetValueLerp(90, 100);
  play.frame();
  // Drops the run towards 90, which would show after its 400 ms if it were still going.
  progress.SetValue(10);
  play.wait(500);
  expect(label.text).toBe('10/100');
});

test('a changed number rolls to its new value within its text', () => {
  const power = UILabel.create(label);
  power.setNumberLerp('战力:100');
  expect(label.text).toBe('战力:100');
  power.setNumberLerp('战力:200');
  play.wait(100);
  // The screen is drawn anew.
  power.setNumberLerp('战力:200');
  play.wait(100);
  expect(Number(label.text.slice(3))).toBeGreaterThan(120);
  expect(Number(label.text.slice(3))).toBeLessThan(180);
  play.wait(300);
  expect([label.text, label.lookScale]).toEqual(['战力:200', 1]);
  power.text = '99000';
  // 99000 is 9.9万, so halfway to 13.0 lies 11.45.
  power.setNumberLerp('13.0万', true, false);
  play.wait(200);
  expect(label.text).toMatch(/^11\.[3-6]万$/);
  power.text = '无';
  play.wait(500);
  expect(label.text).toBe('无');
});
