/*
 * Tests the single offers behind the hub's tabs: puzzle, tiers, blessing gifts, recharging, packs
 * and the preview of the week. They open a page in a demo world, act by taps or through the data
 * centers, and compare what is shown with what the server has told. Several delay the server or
 * turn the day on purpose, to catch pages that show or sell something from a state that is out of
 * date.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TeHuiShopConst } from '#core/constants/TeHuiShopConst';
import { p_kv3 } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil } from '#core/util/DateUtil';
import { Point } from '#engine/geom/Point';
import { DataCenter } from '#modules/start/login/DataCenter';
import { MissionStatus } from '#modules/start/mission/missions';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { UIList } from '#ui/lists/UIList';
import { ActivityWeekPreview } from '../activity/activityPage/ActivityWeekPreview.ts';
import { ActivityWeekPreviewList } from '../activity/view/ActivityWeekPreviewList.ts';
import { BlessingDataCenter } from '../blessing/BlessingDataCenter.ts';
import { LimitTimeBlessingItem } from '../blessing/view/LimitTimeBlessingItem.ts';
import { LimitPuzzleView } from '../puzzle/activityPage/LimitPuzzleView.ts';
import { PuzzleDataCenter } from '../puzzle/PuzzleDataCenter.ts';
import { TimeActivityDataCenter } from './TimeActivityDataCenter.ts';
import { m_blessing_activity_info_toc, p_time_activity_info } from './timeActivityMessages.ts';
import { LimitTimeCommonItem } from './view/LimitTimeCommonItem.ts';
import { LimitTimeGiftItem } from './view/LimitTimeGiftItem.ts';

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
  game.tap(view.boxItem.children[0] as never);
  // The first piece is lit already, so tapping it must not use up another item.
  expect(puzzle.info!.ids).toHaveLength(lit);
  for (const piece of view.boxItem.children) game.tap(piece as never);
  // Lighting the last piece ends the round, so the second one begins with no piece lit.
  expect([puzzle.info!.round, puzzle.info!.ids.length]).toEqual([2, 0]);
  // The finished round still counts in full: 15 pieces of 45, although the current round has none.
  expect(puzzle.progress).toEqual({ lit: 15, all: 45 });
});

test('each day brings the missions of the puzzle anew: its later rounds need their pieces', () => {
  const game = demo.enter();
  open(game, ActSubType.PUZZLE);
  const taken = () => PuzzleDataCenter.instance.missionList.filter(({ status }) => status === MissionStatus.Taken);
  game.tapOn('领 奖');
  // Makes sure that something was taken, as the empty list after the change of day would prove
  // nothing otherwise.
  expect(taken().length).toBeGreaterThan(0);
  game.nextDay();
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(taken()).toEqual([]);
});

// The three cases are a level not reached with gifts left, a level reached with 5 left, and a
// level reached with none left. Only the middle one can be taken.
test.each([
  [MissionStatus.Running, 5, true],
  [MissionStatus.Ready, 5, false],
  [MissionStatus.Ready, 0, true],
])(
  'a gift for a level is grey without the level, and when others have taken all: %i, %i left',
  (status, left, isGrey) => {
    demo.enter();
    const tier = new p_time_activity_info({ id: 1, status, remain_num: left, cur_progress: 20, max_progress: 30 });
    // The row is built on its own without a dialog, so the test has to destroy it itself.
    const row = new LimitTimeCommonItem();
    row.UpdateItem(UIList.GetItemData(0, tier, ActSubType.LIMIT_TIME_LEVELUP));
    expect([row.btn.label, row.btn.gray, row.txtTitle.innerHTML.includes(`剩余${left}份`)]).toEqual([
      '领 取',
      isGrey,
      true,
    ]);
    row.destroy();
  },
);

test('a goal that isn’t reached leads to where it is', () => {
  const game = demo.enter();
  open(game, ActSubType.LIMIT_TIME_TAX);
  game.tapOn('前 往');
  // The button leads from the tier to the tax dialog, recognised by its title.
  expect(game.texts).toContain('税金征收');
  game.closeDialogs();
  // The amounts to pay, and not the VIP levels beside them.
  game.raise(ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG, { child_id: TeHuiShopConst.KEY_DAILY_ACC_PAY });
  game.tapOn('前 往');
  expect(game.texts).toContain('648元');
});

test('days with a payment add up, and each day has gifts of its own', () => {
  const game = demo.enter();
  const isTaken = () => BlessingDataCenter.instance.info!.is_fetch;
  // A payment is what makes the gifts free to take on this day; the same is done again on the next
  // one.
  game.raise(ModuleCommand.PAY_SHOP_BUY, { pay_money: 6 });
  BlessingDataCenter.instance.take();
  game.stage.wait(100);
  expect(isTaken()).toBe(true);
  game.nextDay();
  game.raise(ModuleCommand.CHANGE_DAY);
  game.raise(ModuleCommand.PAY_SHOP_BUY, { pay_money: 6 });
  open(game, ActSubType.BLESSING);
  // The gifts taken yesterday must not count as today's, even though the player has paid on both
  // days.
  expect(isTaken()).toBe(false);
  const { instance: activities } = TimeActivityDataCenter;
  activities.m_activity_info_tos(LIMIT_TIME, ActSubType.LIMIT_TIME_ACC_DAY_RECHARGE);
  game.stage.wait(100);
  const { items } = activities.getSubActVo(LIMIT_TIME, ActSubType.LIMIT_TIME_ACC_DAY_RECHARGE)!;
  // Two days with a payment have passed. The first tier stays at 1, while the others stand at 2.
  expect(items.map(({ cur_progress }) => cur_progress)).toEqual([1, 2, 2]);
});

test('the gifts of the day have no price before the server has told it', () => {
  const game = demo.enter();
  game.nextDay();
  game.server.delayMs = 800;
  open(game, ActSubType.BLESSING);
  const isOffered = () => game.texts.some((text) => text.endsWith('元宝领取'));
  // Yesterday's gifts are dropped and today's are still under way, so there is no info and no
  // price may be shown.
  expect([BlessingDataCenter.instance.info, isOffered()]).toEqual([null, false]);
  game.server.finish();
  game.stage.wait(100);
  expect(isOffered()).toBe(true);
});

test('who asks for another roll before he sees the best gift keeps it', () => {
  const game = demo.enter();
  game.nextDay();
  open(game, ActSubType.BLESSING);
  const [gift] = game.findAll(LimitTimeBlessingItem);
  // The answer to the first roll takes 700 ms, long enough to ask for a second one before its
  // result is seen.
  game.server.delayMs = 700;
  game.tap(gift.refresh);
  game.tapOn('确 认');
  game.tap(gift.refresh);
  game.stage.wait(1000);
  // The first roll has brought the highest level while the second question was still open.
  expect(gift.levelTxt.text).toBe('等级5');
  // Answers the question that was put before the result was known. It must not roll again but ask
  // once more, now with the warning about the highest level.
  game.tapOn('确 认');
  game.stage.wait(1000);
  expect([gift.levelTxt.text, game.texts.includes('当前奖励为最高等级是否继续刷新')]).toEqual(['等级5', true]);
});

test('nobody pays for other gifts than those that he has seen', () => {
  const game = demo.enter();
  game.nextDay();
  open(game, ActSubType.BLESSING);
  const isTaken = () => BlessingDataCenter.instance.info!.is_fetch;
  game.tapOn('花300元宝领取');
  // Fetches the gifts anew while the question about the price is still open, so that it refers to
  // an older state.
  TimeActivityDataCenter.instance.m_activity_info_tos(LIMIT_TIME, ActSubType.BLESSING);
  game.stage.wait(100);
  game.tapOn('确 认');
  // The first confirmation buys nothing, as the gifts have been replaced since it was asked. The
  // player is asked again, and the second one counts.
  expect(isTaken()).toBe(false);
  game.tapOn('确 认');
  expect(isTaken()).toBe(true);
});

test('what is recharged counts for its day, and the next one begins with nothing', () => {
  const game = demo.enter();
  const { instance: activities } = TimeActivityDataCenter;
  const progress = () => {
    activities.m_activity_info_tos(LIMIT_TIME, ActSubType.LIMIT_TIME_ACC_RECHARGE);
    game.stage.wait(100);
    const { items } = activities.getSubActVo(LIMIT_TIME, ActSubType.LIMIT_TIME_ACC_RECHARGE)!;
    return items.map(({ cur_progress }) => cur_progress).slice(0, 2);
  };
  game.raise(ModuleCommand.PAY_SHOP_BUY, { pay_money: 12 });
  // Of the 12 recharged the first tier shows 6 and the second 12, so progress stops at the goal of
  // a tier.
  expect(progress()).toEqual([6, 12]);
  game.nextDay();
  // No new payment is made, so yesterday's sum must be gone for both tiers.
  expect(progress()).toEqual([0, 0]);
});

test('the week opens at today, also on its last day', () => {
  const game = demo.enter();
  // Makes today the last day of the week, whose row lies furthest down the list. The spy is needed
  // only while the page opens.
  const sunday = vi.spyOn(DateUtil, 'getWeek').mockReturnValue(7);
  open(game, ActSubType.ACT_WEEK_PREVIEW);
  sunday.mockRestore();
  const today = game.findAll(ActivityWeekPreviewList).find(({ lbToday }) => lbToday.visible)!;
  const { y, height } = game.findAll(ActivityWeekPreview)[0].boxList;
  // The lower edge of today's row must lie within the visible box, which holds only if the list
  // has scrolled to it.
  expect(today.localToGlobal(new Point(0, today.height)).y).toBeLessThanOrEqual(y + height);
});

test('the way to an activity of the week opens when its day comes', () => {
  const game = demo.enter();
  const [activity] = ConfigManager.cfg_activity_week_previewCache.values();
  // Picks tomorrow and wraps at the end of the week: day 3 gives 4, and day 7 gives 1.
  const day = (DateUtil.getWeek() % 7) + 1;
  game.raise(ModuleCommand.OPEN_ACTIVITY_WEEK_PREVIEW_TIP, { activity: activity!, day });
  expect(game.texts).toContain('当日开启');
  game.beginDay();
  // The tip has stayed open over midnight and has to swap its notice for the button by itself.
  expect(game.texts).toContain('前 往');
});

test('gifts of the day are rolled again for gold and taken once', () => {
  const game = demo.enter();
  const items = [1, 5].map((three) => new p_kv3({ key: 1001, val: 1, three }));
  open(game, ActSubType.ACT_WEEK_PREVIEW);
  const info = () => BlessingDataCenter.instance.info!;
  // The activity begins while the player is here.
  game.server.push(new m_blessing_activity_info_toc({ rewards_id: 1, items }));
  expect([BlessingDataCenter.instance.refreshPrice, BlessingDataCenter.instance.refreshesLeft]).toEqual([15, 10]);
  const { myGold } = DataCenter;
  BlessingDataCenter.instance.rollAgain(1);
  game.stage.wait(100);
  // One roll is counted, and it has cost exactly the 15 gold named before.
  expect([info().refresh, myGold - DataCenter.myGold]).toEqual([1, 15]);
  BlessingDataCenter.instance.take();
  game.stage.wait(100);
  expect(info().is_fetch).toBe(true);
});

test('whoever hasn’t the level for an activity of the week reads which one it needs', () => {
  const game = demo.enter();
  game.setRole({ level: 10 });
  const closed = [...ConfigManager.cfg_activity_week_previewCache.values()].filter(({ link }) => {
    // A link holds the system and its page; a part that is missing counts as 0.
    const [system = 0, page = 0] = numberList(link);
    return !SystemAccess.isOpen(system, page);
  });
  // Names some activities that must be closed at level 10, so that the loop below can't pass on an
  // empty list.
  expect(closed.map(({ name }) => name)).toEqual(expect.arrayContaining(['武将重生', '战力冲榜', '飞将崛起']));
  for (const activity of closed) {
    game.raise(ModuleCommand.OPEN_ACTIVITY_WEEK_PREVIEW_TIP, { activity, day: 1 });
    expect(game.texts.join(), activity.name).toMatch(/主公\d+级以上/);
    game.closeDialogs();
  }
});

test('the limit of a pack stands there in the operator’s words, if he has some', () => {
  const game = demo.enter();
  const { LIMIT_TIME_GIFT } = ActSubType;
  const limits = () => game.findAll(LimitTimeGiftItem).map(({ labLimit }) => labLimit.innerHTML);
  open(game, LIMIT_TIME_GIFT);
  expect(limits()[0]).toBe('限购：0/3');
  game.closeDialogs();
  // The operator's text has {1} for the number bought and {2} for the limit, so 0 of 3 may appear
  // in the opposite order to the usual text.
  const words = { type: LIMIT_TIME_GIFT, title_format: '每人{2}份，已购{1}份' } as ConfigManager.cfg_activity_desc;
  const cache = vi.spyOn(ConfigManager.cfg_activity_descCache, 'get').mockReturnValue(words);
  open(game, LIMIT_TIME_GIFT);
  // The text was made when the page opened, so the table can be given back before it is read.
  cache.mockRestore();
  expect(limits()[0]).toBe('每人3份，已购0份');
});
