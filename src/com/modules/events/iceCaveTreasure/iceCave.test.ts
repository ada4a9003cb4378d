/*
 * Plays the ice cave in a demo game, mostly by tapping real blocks and buttons and then reading
 * the texts on screen and the state in the data center. Some tests push a ready wall instead, to
 * get exact letters. Others raise the server's delay, so that taps fall between a request and its
 * answer; there the waits decide what has arrived.
 */
import { expect, test } from 'vitest';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { IceCaveTreasureView } from './activityPage/IceCaveTreasureView.ts';
import { Ice, IceCaveTreasureDataCenter, IceTap } from './IceCaveTreasureDataCenter.ts';
import {
  m_ice_cave_treasure_break_tos,
  m_ice_cave_treasure_info_toc,
  p_ice_cave_treasure_col,
} from './iceCaveTreasureMessages.ts';
import { IceItem } from './view/IceItem.ts';

const demo = useDemoWorld();
const cave = () => IceCaveTreasureDataCenter.instance;
/**
 * Each argument is one column from the top down, not a row: `wall([1, 1], [1, 0])` has its only 0
 * at the bottom of the second column.
 */
const wall = (...columns: number[][]) =>
  new m_ice_cave_treasure_info_toc({
    col_states: columns.map((row_states) => new p_ice_cave_treasure_col({ row_states })),
  });

function enterCave(): { game: DemoGame; tapAt: (column: number, row: number) => void } {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TIME_ACT_DIALOG, {
    bigType: ActBigType.LIMIT_TIME,
    subType: ActSubType.ICE_CAVE_TREASURE,
  });
  // Blocks are made row by row, five to a row, so column 2 in row 1 is number 7. They are looked
  // up at each tap, as the wall may have been rebuilt.
  return { game, tapAt: (column, row) => game.tap(game.findAll(IceItem)[row * 5 + column].bg) };
}

test('the way begins anywhere above and goes on beside what is open', () => {
  const { game, tapAt } = enterCave();
  tapAt(2, 1);
  expect(game.texts).toContain('请点击起点任意一个冰块，开始游戏');
  tapAt(2, 0);
  // Only columns 1 and 3 touch the open block. Columns 0 and 4 were thin before the first letter
  // and are hard now.
  const thin = [0, 1, 2, 3, 4].map((column) => cave().stateAt(column, 0) === Ice.Thin);
  expect(thin).toEqual([false, true, false, true, false]);
  expect(cave().stateAt(2, 1)).toBe(Ice.Thin);
  tapAt(0, 0);
  expect(game.texts).toContain('请点击薄冰');
});

test('on a slow line the player goes on beside the block that he has just struck', () => {
  const { game, tapAt } = enterCave();
  game.server.delayMs = 700;
  // The taps fall at 0, 300 and 600 ms, before the first answer at 700. Row 1 passes only because
  // it lies beside the struck row 0; row 3 isn't beside row 1 and is refused.
  for (const row of [0, 1, 3]) {
    tapAt(2, row);
    game.stage.wait(300);
  }
  game.stage.wait(1000);
  expect([0, 1, 3].map((row) => cave().stateAt(2, row) > Ice.Hard)).toEqual([true, true, false]);
});

test('the gift waits at the last row; when it is taken, the wall stands anew', () => {
  const { game, tapAt } = enterCave();
  game.tapOn('领取礼包');
  expect(game.texts).toContain('未达到领取条件！');
  for (const row of [0, 1, 2, 3, 4]) tapAt(1, row);
  expect(game.texts.join()).toContain('您已可以领取【通关礼包】');
  game.tapOn('确 认');
  game.tapOn('领取礼包');
  game.tapOn('确 认');
  expect([cave().hasBegun, cave().canDrawRewards]).toEqual([false, false]);
  // Who has read once what waits there goes on without a word.
  for (const row of [0, 1, 2, 3, 4]) tapAt(1, row);
  expect(cave().canDrawRewards).toBe(true);
  expect(game.texts.join()).not.toContain('您已可以领取【通关礼包】');
});

test('whoever has turned the page isn’t told of the gift there when the last letter comes late', () => {
  const { game, tapAt } = enterCave();
  for (const row of [0, 1, 2, 3]) tapAt(1, row);
  game.server.delayMs = 700;
  tapAt(1, 4);
  game.findAll(IceCaveTreasureView)[0].visible = false;
  game.stage.wait(1000);
  expect([cave().canDrawRewards, game.texts.join()]).toEqual([true, expect.not.stringContaining('通关礼包')]);
});

test('whoever asks for the gift once more while it is on its way gets it, and no question about another one', () => {
  const { game, tapAt } = enterCave();
  for (const row of [0, 1, 2, 3, 4]) tapAt(1, row);
  game.tapOn('确 认');
  game.server.delayMs = 1500;
  game.tapOn('领取礼包');
  game.tapOn('确 认');
  // The fetch is still unanswered, so the old wall stands and the question opens again. The new
  // wall then has to close it.
  game.tapOn('领取礼包');
  expect(game.texts.join()).toContain('是否领取？');
  game.stage.wait(1500);
  expect(game.texts.join()).not.toContain('是否领取？');
  expect(game.texts.join()).toContain('获得');
});

test('a letter that comes late changes the size of the gift that the player is about to take', () => {
  const { game } = enterCave();
  // The first column has reached its last row, so the gift can be taken, with letter 1 found three
  // times. The second push leaves it only twice, and the open dialog has to follow.
  game.server.push(wall([1, 1], [1, 0]));
  game.tapOn('领取礼包');
  expect(game.texts.join()).toContain('第3档通关礼包');
  game.server.push(wall([1, 1], [2, 0]));
  game.stage.wait(100);
  expect(game.texts.join()).toContain('第2档通关礼包');
});

test('who asks for another letter before he sees the new one is asked again', () => {
  const { game, tapAt } = enterCave();
  tapAt(2, 0);
  // Breaking and drawing again share one message, so only the type tells them apart.
  const draws = () => game.server.sent(m_ice_cave_treasure_break_tos).filter(({ type }) => type === IceTap.DrawAgain);
  game.server.delayMs = 700;
  tapAt(2, 0);
  game.tapOn('确 认');
  // This question opens over the old letter. The new one arrives before it is confirmed, so
  // confirming must only ask again, and the count stays at one draw until the next confirmation.
  tapAt(2, 0);
  game.stage.wait(1000);
  const letter = cave().stateAt(2, 0);
  game.tapOn('确 认');
  game.stage.wait(1000);
  expect([draws().length, cave().stateAt(2, 0)]).toEqual([1, letter]);
  game.tapOn('确 认');
  expect(draws()).toHaveLength(2);
});

test('equal letters make the gift larger; of equal counts the lower letter shows', () => {
  const { game } = enterCave();
  game.server.push(wall([1, 2], [2, 1]));
  expect([cave().bestLetter, cave().gear?.gear]).toEqual([{ letter: 1, count: 2 }, 2]);
  // With no letters the best count is 0, and the gear falls back to the smallest size.
  game.server.push(wall([0, 0], [0, 0]));
  expect(cave().gear?.gear).toBe(1);
});
