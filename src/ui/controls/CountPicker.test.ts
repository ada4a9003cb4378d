/*
 * Checks how CountPicker keeps its count in range when it is changed by button and by typing. The
 * first test sets the range anew before tapping each step; the second sends keys in a row to one
 * focused field, then blurs it.
 */
import { expect, test } from 'vitest';
import { LayerManager } from '#core/LayerManager';
import { useScenes } from '#test/screens/scenes';
import { startStage } from '#test/testStage';
import { CountPicker } from './CountPicker.ts';

const steps = ['btnDel_min', 'btnDel_10', 'btnDel', 'btnAdd', 'btnAdd_10', 'btnAdd_max'] as const;

test.each<[most: number, from: number, counts: number[]]>([
  [37, 23, [1, 20, 22, 24, 30, 37]],
  [37, 20, [1, 10, 19, 21, 30, 37]],
  [37, 37, [1, 30, 36, 37, 37, 37]],
  [2, 1, [1, 1, 1, 2, 2, 2]],
  [0, 1, [1, 1, 1, 1, 1, 1]],
])('of %i, the buttons lead from %i to %j', (most, from, counts) => {
  const { stage, tap } = startStage();
  useScenes();
  LayerManager.init();
  const picker = stage.addChild(new CountPicker());
  const reached = steps.map((step) => {
    // From 23, btnDel_10 leads to 10 * (3 - 1) = 20 and btnAdd_10 to 10 * (2 + 1) = 30.
    picker.setRange(most, from);
    tap(picker[step]);
    return picker.count;
  });
  expect(reached).toEqual(counts);
});

test.each<[least: number, keys: string[], shown: string[], count: number]>([
  [1, ['', '2'], ['', '2'], 2],
  [1, ['', '40'], ['', '37'], 37],
  [10, ['2', '25'], ['2', '25'], 25],
  [1, ['x'], [''], 1],
])('of at least %i, typing %j shows %j', (least, keys, shown, count) => {
  const { stage } = startStage();
  useScenes();
  LayerManager.init();
  const picker = stage.addChild(new CountPicker());
  // Set before the range, whose count is clamped by it: 1 becomes 10 here.
  picker.min = least;
  picker.setRange(37);
  picker.inputNum.focus();
  const texts = keys.map((text) => {
    picker.inputNum.typed(text);
    // Money may come before the next key.
    picker.setRange(37, picker.count);
    return picker.inputNum.text;
  });
  // Leaving the field writes the count over unfinished text, so the empty field after 'x' ends as
  // '1'.
  picker.inputNum.blur();
  expect([texts, picker.count, picker.inputNum.text]).toEqual([shown, count, String(count)]);
});
