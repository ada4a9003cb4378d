import { expect, test, vi } from 'vitest';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv3 } from '#core/net/sharedRecords';
import { DateUtil } from '#core/util/DateUtil';
import { Point } from '#engine/geom/Point';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { ActivityWeekPreview } from '../activity/activityPage/ActivityWeekPreview.ts';
import { ActivityWeekPreviewList } from '../activity/view/ActivityWeekPreviewList.ts';
import { BlessingDataCenter } from '../blessing/BlessingDataCenter.ts';
import { LimitPuzzleView } from '../puzzle/activityPage/LimitPuzzleView.ts';
import { PuzzleDataCenter } from '../puzzle/PuzzleDataCenter.ts';
import { m_blessing_activity_info_toc } from './timeActivityMessages.ts';

const demo = useDemoWorld();
const { LIMIT_TIME } = ActBigType;
const open = (game: DemoGame, subType: number) =>
  game.raise(ModuleCommand.OPEN_TIME_ACT_DIALOG, { bigType: LIMIT_TIME, subType });

test('a tap lights a piece of the puzzle for an item, and the last one begins the next round', () => {
  const game = demo.enter();
  open(game, ActSubType.PUZZLE);
  const [view] = game.findAll(LimitPuzzleView);
  const { instance: puzzle } = PuzzleDataCenter;
  const lit = puzzle.info!.ids.length;
  game.tap(view!.boxItem.children[0] as never);
  expect(puzzle.info!.ids).toHaveLength(lit);
  for (const piece of view!.boxItem.children) game.tap(piece as never);
  expect([puzzle.info!.round, puzzle.info!.ids.length]).toEqual([2, 0]);
  expect(puzzle.progress).toEqual({ lit: 15, all: 45 });
});

test('the week opens at today, also on its last day', () => {
  const game = demo.enter();
  const sunday = vi.spyOn(DateUtil, 'getWeek').mockReturnValue(7);
  open(game, ActSubType.ACT_WEEK_PREVIEW);
  sunday.mockRestore();
  const today = game.findAll(ActivityWeekPreviewList).find(({ lbToday }) => lbToday.visible)!;
  const { y, height } = game.findAll(ActivityWeekPreview)[0]!.boxList;
  expect(today.localToGlobal(new Point(0, today.height)).y).toBeLessThanOrEqual(y + height);
});

test('gifts of the day are rolled again for gold and taken once', () => {
  const game = demo.enter();
  const items = [1, 5].map((three) => new p_kv3({ key: 1001, val: 1, three }));
  open(game, ActSubType.ACT_WEEK_PREVIEW);
  const info = () => BlessingDataCenter.instance.info!;
  // It begins while the player is here.
  game.server.push(new m_blessing_activity_info_toc({ rewards_id: 1, items }));
  expect([BlessingDataCenter.instance.refreshPrice, BlessingDataCenter.instance.refreshesLeft]).toEqual([15, 10]);
  const { myGold } = DataCenter;
  BlessingDataCenter.instance.rollAgain(1);
  game.stage.wait(100);
  expect([info().refresh, myGold - DataCenter.myGold]).toEqual([1, 15]);
  BlessingDataCenter.instance.take();
  game.stage.wait(100);
  expect(info().is_fetch).toBe(true);
});
