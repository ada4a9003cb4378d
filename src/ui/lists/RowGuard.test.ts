/*
 * Checks through real lists when a change of entries makes the pointer ignore a tap. Each test
 * taps or presses at (100, 30), the middle of the first row as rows are 60 high, swaps the entries
 * and lets a frame pass so that the rows show them. The outcome is read from the pointer or from
 * what the tap handler has received.
 */
import { expect, test } from 'vitest';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { Label } from '#engine/ui/Label';
import { startStage } from '#test/testStage';
import { UIList } from './UIList.ts';
import type { UIListItemData } from './UIListItemData.ts';

class Row extends Label {
  isSelect = false;

  constructor() {
    super();
    this.size(300, 60);
  }

  UpdateItem({ data }: UIListItemData<{ text: string }>): void {
    this.text = data!.text;
  }
}

/**
 * The tapped row is 'a 领取' at 0. Another one stands there if the place is empty, or if its look
 * belonged to a row that has left its own place, as 'b 领取' has left 1. 'a 2级' matches no former
 * row, and 'c 领取' is still at 2 as well, so taps go on.
 */
const changes: [string, string[][], boolean][] = [
  ['another row has moved up after a claim', [['b 领取', 'c 领取', 'a 已领取']], true],
  [
    'it has moved up later than the first news',
    [
      ['a 领取', 'b 领取', 'c 领取'],
      ['b 领取', 'c 领取'],
    ],
    true,
  ],
  ['the last row has gone', [[]], true],
  ['the row has risen', [['a 2级', 'b 领取', 'c 领取']], false],
  ['the row looks like one that was claimed before', [['c 领取', 'b 领取', 'c 领取']], false],
];

test.for(changes)('the next tap on a row is lost only where it would hit another one: %s', ([, news, isLost]) => {
  const play = startStage();
  const box = play.stage.addChild(new Box());
  box.size(300, 400);
  const list = UIList.SetUIList(null, box, Row, () => {});
  list.SetRepeat(1, 5);
  const show = (texts: readonly string[]) => {
    // Lists get new entries for the same things.
    list.array = texts.map((text) => ({ text }));
    play.frame();
  };
  show(['a 领取', 'b 领取', 'c 领取']);
  play.tapAt(100, 30);
  // Each news needs its own frame: the first may leave row 0 as it was, and the tap must be
  // remembered until the second.
  for (const texts of news) show(texts);
  expect(engine.pointer.isDeafAt(100, 30)).toBe(isLost);
});

/** With the rewards that it brings, and how many of its price are there. */
class RowWithList extends Box {
  isSelect = false;
  private readonly price = this.addChild(new Label());
  private readonly rewards: UIList<Row>;

  constructor() {
    super();
    this.size(300, 60);
    const box = this.addChild(new Box());
    box.size(300, 60);
    this.rewards = UIList.SetUIList(null, box, Row);
  }

  UpdateItem({ data }: UIListItemData<{ owned: number; reward: string }>): void {
    // Paying for one row changes this text in all of them. If it were part of the look, '8/1|马'
    // would match no former row, and 马 moving from 1 to 0 would pass for the same row.
    this.price.text = `${data.owned}/1`;
    this.rewards.array = [{ text: data.reward }];
  }
}

test('rows are known again by what their own lists show, also when one of them has been paid', () => {
  const play = startStage();
  const box = play.stage.addChild(new Box());
  box.size(300, 400);
  const list = UIList.SetUIList(null, box, RowWithList, () => {});
  const show = (owned: number, rewards: readonly string[]) => {
    list.array = rewards.map((reward) => ({ owned, reward }));
    play.frame();
  };
  show(9, ['酒', '马', '剑']);
  play.tapAt(100, 30);
  show(8, ['马', '剑', '酒']);
  expect(engine.pointer.isDeafAt(100, 30)).toBe(true);
});

test('a finger that is already down when another row comes under it taps on neither', () => {
  const play = startStage();
  const box = play.stage.addChild(new Box());
  box.size(300, 400);
  const chosen: string[] = [];
  const list = UIList.SetUIList(null, box, Row, ({ data }) => chosen.push(data!.text), false);
  const pressWhile = (before: readonly string[], after: readonly string[]) => {
    list.array = before.map((text) => ({ text }));
    play.wait(1000);
    engine.pointer.down(100, 30, 0, true);
    list.array = after.map((text) => ({ text }));
    play.frame();
    engine.pointer.up(100, 30);
  };
  pressWhile(['a', 'b', 'c'], ['b', 'c']);
  expect(chosen).toEqual([]);
  // 'a 0:04' matches no former row that has moved, so the tap goes through and brings the new
  // entry.
  pressWhile(['a 0:05', 'b'], ['a 0:04', 'b', 'c']);
  expect(chosen).toEqual(['a 0:04']);
});
