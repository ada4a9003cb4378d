/*
 * Opens the level gifts in a demo world and checks the order of the rows and which of them has a
 * button.
 */
import { expect, test } from 'vitest';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { useDemoWorld } from '#test/demoGame';
import { LevelGiftItem } from './view/LevelGiftItem.ts';

const demo = useDemoWorld();

test('later gifts stand below the next one, which alone can be taken', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TIME_ACT_DIALOG, { child_id: ActSubType.CONTINUE_LOTTERY_ACT });
  const rows = game.findAll(LevelGiftItem);
  // Takes the first digits of the text, so "主公达到69级即可领取" gives 69. The match holds a single
  // string, which Number can convert.
  const levels = rows.map(({ levelTxt }) => Number(levelTxt.text.match(/\d+/)));
  expect(levels.length).toBeGreaterThan(2);
  expect(levels).toEqual([...levels].sort((one, other) => one - other));
  expect(rows.map(({ btnGet }) => btnGet.visible)).toEqual(rows.map((_, place) => place === 0));
});
