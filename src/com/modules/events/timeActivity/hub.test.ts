/*
 * Plays through the activity hub in a demo world: which tabs it has, what it says when activities
 * end, and when red points light. Most tests enter the game, push a made-up activity list or info
 * message from the server, let the stage run for a moment, and then read the texts, dialogs and
 * red points on show. The order of these steps matters, since answers and redraws come only as
 * time passes. Each pushed list stands for the whole state, so an activity that it leaves out is
 * over.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { TeHuiShopConst } from '#core/constants/TeHuiShopConst';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Message } from '#core/net/codec';
import { p_goods, p_item, p_kv } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { endings } from '#demo/world/endings';
import { activityShops } from '#demo/world/events/activityShop';
import { bagOf } from '#demo/world/items/items';
import { Dialog } from '#engine/ui/Dialog';
import { LotteryDialog } from '#modules/heroes/lottery/dialog/LotteryDialog';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { PaymentDialog } from '#modules/shop/payment/dialog/PaymentDialog';
import { SvipView } from '#modules/shop/payment/view/SvipView';
import { DataCenter } from '#modules/start/login/DataCenter';
import { MissionStatus } from '#modules/start/mission/missions';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ActivityDataCenter } from '../activity/ActivityDataCenter.ts';
import {
  m_activity_info_tos,
  m_activity_list_toc,
  m_activity_shop_info_tos,
  p_activity_list,
} from '../activity/activityMessages.ts';
import { EightDaysDialog } from '../activity/activityPage/EightDaysDialog.ts';
import { IceCaveTreasureDataCenter } from '../iceCaveTreasure/IceCaveTreasureDataCenter.ts';
import { hubTabs } from './hubTabs.ts';
import { leaveHub } from './leaveHub.ts';
import { TimeActivityDataCenter } from './TimeActivityDataCenter.ts';
import { TimeActivityDialog } from './TimeActivityDialog.ts';
import { m_rank_activity_info_toc, m_time_activity_info_toc, p_time_activity_info } from './timeActivityMessages.ts';

const demo = useDemoWorld();
const { LIMIT_TIME, LIMIT_TIME_RANK, HERO_RESET } = ActBigType;
const { LIMIT_TIME_TAX, LIMIT_TIME_DROP, LIMIT_TIME_WEEK, ICE_CAVE_TREASURE, POWER_RANK } = ActSubType;

/**
 * Raises the same event as the game's own links do, with the limited-time activities as the
 * default big type.
 */
const open = (game: DemoGame, subType: number, bigType: number = LIMIT_TIME) =>
  game.raise(ModuleCommand.OPEN_TIME_ACT_DIALOG, { bigType, subType });
const ids = (bigType: number = LIMIT_TIME) => hubTabs(bigType).map(({ childId }) => childId);
/**
 * Reads only the panel of the limited-time activities; red points of the festivals lie on panels
 * of their own and are read directly.
 */
const redAt = (subType: number) => RedPointMgr.ins.getRedNum(PanelEventConstants.LIMIT_TIME_ACT, subType);
/**
 * Builds a full activity list from tuples: [LIMIT_TIME, 5, 6] becomes one entry with type_list [5,
 * 6], and a tuple with a big type alone becomes an entry without activities.
 */
const list = (...open_list: [bigType: number, ...subTypes: number[]][]) =>
  new m_activity_list_toc({
    open_list: open_list.map(([big_type, ...type_list]) => new p_activity_list({ big_type, type_list })),
  });

test('tabs follow the table; activities that nobody knows have none, and the level activity has its own place', () => {
  const game = demo.enter();
  const unknown = 10_177;
  game.server.push(list([LIMIT_TIME, LIMIT_TIME_DROP, unknown, ActSubType.LIMIT_TIME_LEVELUP, LIMIT_TIME_TAX]));
  // The server named the drops before the taxes, but the tabs come in the order of the table. Only
  // the end is compared, as the client's own tabs stand in front.
  expect(ids().slice(-2)).toEqual([LIMIT_TIME_TAX, LIMIT_TIME_DROP]);
  expect(ids()[0]).toBe(ActSubType.ACT_WEEK_PREVIEW);
  expect(ids(LIMIT_TIME_RANK)).toEqual([POWER_RANK, ActSubType.FAMILY_RANK]);
  // The ranking hub has no activity of its own here, yet it still gets a tab, because resets of
  // heroes are added from their own big type.
  game.server.push(list([LIMIT_TIME_RANK], [HERO_RESET, ActSubType.HERO_RESET]));
  expect(ids(LIMIT_TIME_RANK)).toEqual([ActSubType.HERO_RESET]);
  // Now the resets are missing too, so no tab is left, and opening the hub must give the notice
  // and no dialog.
  game.server.push(list([LIMIT_TIME_RANK]));
  open(game, 0, LIMIT_TIME_RANK);
  expect(game.texts).toContain('活动未开启');
  expect(game.findAll(TimeActivityDialog)).toHaveLength(0);
});

test('where nobody can pay, no packs for money are among the activities', () => {
  const game = demo.enter();
  const { LIMIT_TIME_GIFT, PREPARE_GIFT, SEND_VIP } = ActSubType;
  // Keeps the order of the tabs, which is why the result can be compared with the list below: the
  // VIP page is among the client's own tabs in front, and the prepare hub is read last.
  const offers = () => [...ids(), ...ids(ActBigType.PREPARE)].filter((id) => forMoney.includes(id));
  const forMoney: number[] = [SEND_VIP, LIMIT_TIME_GIFT, PREPARE_GIFT];
  expect(offers()).toEqual(forMoney);
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  // Puts the getter back even if an expectation fails, so that later tests see the real setting.
  onTestFinished(() => showsRecharge.mockRestore());
  expect(offers()).toEqual([]);
  open(game, LIMIT_TIME_GIFT);
  // Asking for the hidden page by its id must not show a price either, and prices are the texts
  // that end in 元.
  expect(game.texts.filter((text) => /元$/.test(text))).toEqual([]);
});

test('who is led to an activity that is over is told so, but not for one that has its place elsewhere', () => {
  const game = demo.enter();
  const isOver = (subType: number) => {
    open(game, subType);
    const isTold = game.texts.includes('活动未开启');
    game.closeDialogs();
    // The notice has to fade before the next activity is tried, or its text would still be found
    // and count for that one.
    game.stage.wait(5000);
    return isTold;
  };
  const { LIMIT_TIME_LEVELUP, PUZZLE } = ActSubType;
  game.server.push(list([LIMIT_TIME, LIMIT_TIME_TAX, LIMIT_TIME_LEVELUP]));
  // The puzzle isn't in the list, so it is reported as over. The level activity has no tab either,
  // but it runs and is shown elsewhere, so nothing is said.
  expect([PUZZLE, LIMIT_TIME_TAX, LIMIT_TIME_LEVELUP].map(isOver)).toEqual([true, false, false]);
});

test('who comes back to an activity that has ended meanwhile reads so', () => {
  const game = demo.enter();
  open(game, LIMIT_TIME_TAX);
  // The hub closes on the way to the lottery, and closing the lottery below brings it back.
  leaveHub(`${PanelEventConstants.LOTTERY_NORMAL}|0`);
  game.stage.wait(500);
  // The taxes end while the hub is away, so it has to notice on its return that the page it was
  // left on is gone.
  game.server.push(list([LIMIT_TIME, LIMIT_TIME_WEEK]));
  game.tap(game.findAll(LotteryDialog)[0].topIns.closeBtn);
  game.stage.wait(500);
  expect(game.findAll(TimeActivityDialog)).toHaveLength(1);
  expect(game.texts).toContain('活动已结束');
});

test('an activity that begins or ends while the hub is open comes or goes, and the player stays where he is', () => {
  const game = demo.enter();
  open(game, LIMIT_TIME_TAX);
  const [hub] = game.findAll(TimeActivityDialog);
  // The tabs aren't open to the outside, hence the cast; childId is the sub type of the selected
  // tab.
  const shown = () => (hub as unknown as { tabs: { selectData: { childId: number } } }).tabs.selectData.childId;
  game.server.push(list([LIMIT_TIME, LIMIT_TIME_TAX, LIMIT_TIME_WEEK]));
  game.stage.wait(400);
  // Another activity has come, which rebuilds the tabs, but the selection must hold.
  expect([shown(), game.texts.includes('活动已结束')]).toEqual([LIMIT_TIME_TAX, false]);
  game.server.push(list([LIMIT_TIME, LIMIT_TIME_WEEK]));
  game.stage.wait(400);
  // The taxes are gone now, so the hub falls back to the first tab, the preview of the week, and
  // says why.
  expect([shown(), game.texts.includes('活动已结束')]).toEqual([ActSubType.ACT_WEEK_PREVIEW, true]);
});

test('what recharging brings has its pages in a shop, which tells the player when his one is gone', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG, { child_id: TeHuiShopConst.KEY_DAILY_ACC_PAY });
  const isToldWith = (...subTypes: number[]) => {
    game.server.push(list([LIMIT_TIME, ...subTypes]));
    game.stage.wait(400);
    return game.texts.includes('活动已结束');
  };
  // The calls run from left to right on the same open shop: the first list still holds the
  // recharge activity behind the page, the second doesn't.
  expect([isToldWith(ActSubType.LIMIT_TIME_ACC_RECHARGE), isToldWith(LIMIT_TIME_TAX)]).toEqual([false, true]);
});

test('who looks on as the last part of an event ends is told so, and nothing else', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG);
  game.server.push(list([LIMIT_TIME, LIMIT_TIME_TAX]));
  game.stage.wait(400);
  // Compares all the texts on the stage, so this also proves that no dialog is left behind the
  // notice and that it comes only once.
  expect(game.texts).toEqual(['活动已结束']);
});

test('nobody reads that he has no place in a race before the server has told it', () => {
  const game = demo.enter();
  // Holds back the answer to the request that opening the page sends, so that the page is seen
  // first without any data.
  game.server.delayMs = 800;
  open(game, POWER_RANK, LIMIT_TIME_RANK);
  expect(game.texts).not.toContain('排名奖励');
  // Applies to later requests; the one already under way still needs the wait on the next line.
  game.server.delayMs = 0;
  game.stage.wait(1000);
  game.tapOn('排名奖励');
  expect(game.texts).not.toContain('未上榜');
});

test('whoever stands beyond the places that are shown still reads what his own one brings', () => {
  const game = demo.enter();
  open(game, POWER_RANK, LIMIT_TIME_RANK);
  const race = RankDataCenter.instance.getRankVoByID(RankKeys.timeActivityIdToRank(POWER_RANK))!;
  // Changes the cached ranking in place. With an empty list the place 37 can't be looked up among
  // the shown rows and has to come from self_ranking.
  Object.assign(race, { self_ranking: 37, item_list: [] });
  game.tapOn('排名奖励');
  expect(game.texts).toContain('37');
  expect(game.texts).not.toContain('未上榜');
  game.closeDialogs();
  // Behind the last rewarded place the player reads how far he has to come.
  open(game, POWER_RANK, LIMIT_TIME_RANK);
  // Sets the player's place and announces the same record again, so that the open page redraws
  // without asking the server.
  const hasHintAt = (self_ranking: number) => {
    Object.assign(race, { self_ranking });
    game.raise(ModuleCommand.UPDATE_RANK_LIST_DIALOG, race);
    game.stage.wait(100);
    return game.texts.some((text) => text.includes('名即可获得奖励'));
  };
  // The first place has its reward and needs no hint, while 9999 lies behind the last rewarded
  // band.
  expect([1, 9999].map(hasHintAt)).toEqual([false, true]);
});

test('a gift that the player looks at stays on show whatever else changes, until he takes one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_EIGHT_DAYS_DIALOG);
  // The title picture carries the number of the day on show, so its path tells which gift is
  // selected.
  const shown = () => game.findAll(EightDaysDialog)[0].titleName.skin;
  expect(shown()).toBe('activity/day2.png');
  game.tapOn('第六天');
  // An unrelated change of the activities redraws the dialog, which must not jump back to the gift
  // that is due.
  game.server.push(list([LIMIT_TIME, LIMIT_TIME_TAX]));
  game.stage.wait(100);
  expect(shown()).toBe('activity/day6.png');
  game.tapOn('第二天');
  game.tapOn('领 取');
  // Taking a gift is the one thing that moves the page on, from day two to day three.
  expect(shown()).toBe('activity/day3.png');
  // The gift of day three is asked for, and the player turns to day six before the answer comes
  // after 900 ms. The late answer must not pull him away.
  game.server.delayMs = 900;
  game.tapOn('领 取');
  game.tapOn('第六天');
  game.stage.wait(1000);
  expect(shown()).toBe('activity/day6.png');
});

test('what the player does counts at once, and each reward is taken once', () => {
  const game = demo.enter();
  open(game, LIMIT_TIME_TAX);
  expect(game.texts).toContain('2/5');
  game.tapOn('领 奖');
  // No tier may still offer its reward, and the red point has to go with the button.
  expect(game.texts.filter((text) => text === '领 奖')).toEqual([]);
  expect(redAt(LIMIT_TIME_TAX)).toBe(0);
  game.raise(ModuleCommand.OPEN_TAX_DIALOG);
  game.tapOn('免费领取');
  // The free collection in the tax dialog raises the count from 2 to 3 in the hub behind it,
  // without the page being opened again.
  expect(game.texts).toContain('3/5');
});

test('taken tiers go to the end in the order of the server, the others stand by their ids', () => {
  const game = demo.enter();
  open(game, LIMIT_TIME_TAX);
  // Uses the id as the goal too, so that the title of a row, such as 征收15次, tells which one it is.
  const row = (id: number, status: number) =>
    new p_time_activity_info({ id, status, max_progress: id, rewards: [new p_item({ type_id: 1001, num: 1 })] });
  const { Ready, Running, Taken } = MissionStatus;
  const info = [row(17, Taken), row(15, Ready), row(16, Taken), row(13, Running)];
  game.server.push(new m_time_activity_info_toc({ type: LIMIT_TIME_TAX, info }));
  game.stage.wait(400);
  // The open tiers 13 and 15 are sorted by id, although 15 could be taken at once. The taken ones
  // follow as they were pushed, 17 before 16.
  expect(game.texts.filter((text) => text.startsWith('征收')).slice(-4)).toEqual(
    [13, 15, 17, 16].map((times) => `征收${times}次`),
  );
});

test('an activity shows what it offers wherever the server lists it', () => {
  const game = demo.enter();
  // Lists the taxes under another big type than usual. The info message names only the sub type,
  // so the page has to find its data by that alone.
  game.server.push(list([ActBigType.HUNT_ACT, LIMIT_TIME_TAX]));
  open(game, LIMIT_TIME_TAX, ActBigType.HUNT_ACT);
  game.server.push(
    new m_time_activity_info_toc({ type: LIMIT_TIME_TAX, info: [new p_time_activity_info({ max_progress: 8 })] }),
  );
  game.stage.wait(100);
  expect(game.texts).toContain('0/8');
});

test('hammers call into the ice cave only while it is open', () => {
  const game = demo.enter();
  const hammers = bagOf(game.player).goods.find(({ type_id }) => type_id === ItemConst.ICE_HAMMER)!;
  // Copies the player's own stack of hammers with another number, so that the update hits the
  // goods he already has.
  const holding = (num: number) => new m_goods_update_toc({ goods: [new p_goods({ ...hammers, num })] });
  const redAfter = (message: Message) => {
    game.server.push(message);
    game.stage.wait(100);
    return redAt(ICE_CAVE_TREASURE);
  };
  game.server.push(list([LIMIT_TIME, ICE_CAVE_TREASURE]));
  // One hammer isn't enough to call and two are. In the last step he still holds two, but the cave
  // has left the list, so the red point must go.
  expect([holding(1), holding(2), list([LIMIT_TIME, LIMIT_TIME_TAX])].map(redAfter)).toEqual([0, 1, 0]);
});

test('a race that is over shows for how long its end can still be seen', () => {
  const game = demo.enter();
  open(game, POWER_RANK, LIMIT_TIME_RANK);
  expect(game.texts.find((text) => text.startsWith('活动剩余时间'))).toBeDefined();
  const now = DataCenter.serverTimeSeconds;
  // The race ends in 5 seconds and its page closes an hour after that, which gives two different
  // countdowns to tell apart.
  game.server.push(new m_rank_activity_info_toc({ type: POWER_RANK, end_time: now + 5, close_time: now + 3605 }));
  game.stage.wait(400);
  expect(game.texts.join()).not.toContain('关闭倒计时');
  game.stage.wait(6000);
  // About 6.4 seconds have passed, so some 3598 of the 3605 are left, which reads 00:59 and a
  // number of seconds. Those are left out, as they depend on the exact moment.
  expect(game.texts.join()).toContain('活动界面关闭倒计时：00:59:');
});

test('the place of a legion brings its deputies what the page of the race tells them', () => {
  const game = demo.enter();
  const [best] = ConfigManager.cfg_rank_activity_rewardsCache.get(ActSubType.FAMILY_RANK)!;
  const [list] = endings
    .flatMap(({ lists = [] }) => lists)
    .filter(({ rankKey }) => rankKey === RankKeys.RANK_KEY_ACTIVITY_WAR_FAMILY);
  // The deputies get the goods from their own columns first and then those for everybody; the demo
  // world has to hand them out in the same order.
  const told = GoodsVO.parseRewards(best, 'ower2_reward_').concat(GoodsVO.parseRewards(best));
  const gains = list.gainsOf(list.bands[0][2], game.player);
  expect(gains).toEqual(told.map(({ typeId, num }) => [typeId, num]));
});

test('the week names the days of the wars between servers', () => {
  demo.enter();
  expect(ActivityDataCenter.instance.getActivityOpenWeekdays(GameConst.MATCH_TYPE_CSGD_WAR)).toEqual([6, 7]);
});

test('a new day begins the activity on show anew, and lets the others ask when they are next shown', () => {
  const game = demo.enter();
  open(game, LIMIT_TIME_TAX);
  const isAsked = (request: unknown) => request instanceof m_activity_info_tos && request.big_type === LIMIT_TIME;
  // Remembers how many requests there were, so that those sent on opening the page don't count
  // below.
  const before = game.server.requests.length;
  game.raise(ModuleCommand.CHANGE_DAY);
  // Matching against an array also fixes its length: exactly one request goes out, for the page on
  // show.
  expect(game.server.requests.slice(before).filter(isAsked)).toMatchObject([{ type: LIMIT_TIME_TAX }]);
});

test('all pages of a festival stay until its last part ends, as the list of activities tells', () => {
  const game = demo.enter();
  const { FESTIVAL_ACT_YUANDAN: big_type } = ActBigType;
  const { FESTIVAL_MISSION_YUANDAN: missions, FESTIVAL_SHOP_YUANDAN: shop } = ActSubType;
  const type_end_time = [new p_kv({ key: missions, val: 7000 }), new p_kv({ key: shop, val: 9000 })];
  const open_list = [new p_activity_list({ big_type, type_list: [missions, shop], type_end_time })];
  game.server.push(new m_activity_list_toc({ open_list }));
  // The missions end at 7000 and the shop at 9000, so even the missions' page reports the later
  // time.
  expect(TimeActivityDataCenter.instance.getActEndTime(big_type, missions)).toBe(9000);
});

test('free goods of a festival light its icon before its dialog has been opened, unless it is over', () => {
  const { server } = demo.enter();
  const { FESTIVAL_ACT_YUANDAN: festival } = PanelEventConstants;
  // No dialog has been opened yet, so the shop's state must have been asked for on entering.
  expect(RedPointMgr.ins.getRedNum(festival, ActSubType.FESTIVAL_SHOP_YUANDAN)).toBe(1);
  const asked = () => server.sent(m_activity_shop_info_tos).length;
  const before = asked();
  const { FESTIVAL_ACT_YUANDAN: big_type } = ActBigType;
  const type_end_time = [new p_kv({ key: ActSubType.FESTIVAL_SHOP_YUANDAN, val: 9000 })];
  // The entry has an end time but no sub types, which means that no part runs. The count of
  // requests must then stay as it was.
  server.push(new m_activity_list_toc({ open_list: [new p_activity_list({ big_type, type_end_time })] }));
  expect(asked()).toBe(before);
});

test('no event sells packs with more gold than they cost', () => {
  const { cfg_giftCache } = ConfigManager;
  demo.enter();
  // Adds up the gold in a gift: each cell of its row is read as an item and a count, and only
  // cells whose item is gold count. Goods that aren't gifts have no row and give 0.
  const goldIn = (typeId: number) =>
    Object.values(cfg_giftCache.get(typeId) ?? {})
      .map((cell) => numberList(String(cell)))
      .reduce((sum, [item, count = 0]) => sum + (item === ItemConst.COST_GOLD ? count : 0), 0);
  const goods = activityShops.flatMap((shop) => shop.goods);
  // Only goods that cost gold are looked at. Two packs of 50 gold for a price of 100 would already
  // be listed, since equal counts too.
  const bargains = goods.filter(
    ({ item_id, item_num = 1, price, price_type }) =>
      price_type === ItemConst.COST_GOLD && price > 0 && goldIn(item_id) * item_num >= price,
  );
  // The number of goods is checked as well, because an empty shop list would pass without proving
  // anything.
  expect([goods.length > 20, bargains]).toEqual([true, []]);
});

test('the page of VIP gifts leads to one that costs nothing, and is gone when that is taken', () => {
  const game = demo.enter();
  const { myGold } = DataCenter;
  open(game, ActSubType.SEND_VIP);
  expect(redAt(ActSubType.SEND_VIP)).toBe(1);
  game.tapOn('前往领取');
  game.tap(game.findAll(SvipView)[0].btnBuy);
  // The gold is unchanged after the purchase, and both the red point and the tab are gone at once.
  expect([DataCenter.myGold, redAt(ActSubType.SEND_VIP), ids().includes(ActSubType.SEND_VIP)]).toEqual([
    myGold,
    0,
    false,
  ]);
  // Back in the hub, nobody tells him that what he has taken is over.
  game.findAll(PaymentDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(400);
  expect(game.findAll(TimeActivityDialog)).toHaveLength(1);
  expect(game.texts).not.toContain('活动已结束');
});

test('the page of the first eight days is gone on the day after the last gift was taken', () => {
  const game = demo.enter();
  const { instance: activity } = ActivityDataCenter;
  // The first round is the day of entering, so the calendar moves on only from the second.
  const days = [3, 4, 5, 6, 7, 8, 9].map((day) => {
    if (day > 3) game.nextDay();
    for (const { key } of activity.eightLoginInfo!.gift_list) activity.req_m_eight_login_fetch_tos(key);
    // Lets the answers to the fetches arrive before the tabs are read.
    game.server.finish();
    return ids().includes(ActSubType.EIGHT_DAYS);
  });
  // On day 8 the page still stands although its last gift has been taken; it is missing only on
  // day 9.
  expect(days).toEqual([true, true, true, true, true, true, false]);
});

test('the chests of the weekend are there on the days that their page names, and fights drop more on the others, each week', () => {
  // Months count from zero, so this is 26 December, and the eight days run across the turn of the
  // year.
  const saturday = new Date(2026, 11, 26, 12);
  // Only the date is faked, and before the game is entered, so that the world begins on that
  // Saturday while timers keep working.
  vi.useFakeTimers({ toFake: ['Date'], now: saturday });
  const game = demo.enter();
  const days = [0, 1, 2, 3, 4, 5, 6, 7].map((day) => {
    if (day > 0) game.nextDay();
    return ids().find((id) => id === LIMIT_TIME_WEEK || id === LIMIT_TIME_DROP);
  });
  const chests = LIMIT_TIME_WEEK;
  const drops = LIMIT_TIME_DROP;
  // Saturday to Monday bring the chests, Tuesday to Friday the drops, and the next Saturday begins
  // the round again.
  expect(days).toEqual([chests, chests, chests, drops, drops, drops, drops, chests]);
});

test('what was opened from the page of an activity goes with it: nobody pays for what is of no use any more', () => {
  const game = demo.enter();
  open(game, ICE_CAVE_TREASURE);
  game.tapOn('购买破冰锤');
  expect(game.texts).toContain('68元');
  game.stay(5.1);
  // The cave has ended meanwhile, and the open purchase has to go together with the page beneath
  // it.
  expect([game.texts.includes('68元'), game.texts.includes('活动已结束')]).toEqual([false, true]);
  // Goes past the dialogs and sends the purchase directly; even so no order may come of it.
  IceCaveTreasureDataCenter.instance.m_ice_cave_treasure_gift_buy_tos(303);
  game.stage.wait(400);
  expect(game.orders).toEqual([]);
});

test('one event closes both festivals, and links lead to their shops', () => {
  const game = demo.enter();
  const festivals = [PanelEventConstants.FESTIVAL_ACT_YUANDAN, PanelEventConstants.FESTIVAL_ACT_SHENGDAN];
  const shops: number[] = [ActSubType.FESTIVAL_SHOP_YUANDAN, ActSubType.FESTIVAL_SHOP_SHENGDAN];
  for (const festival of festivals) SystemAccess.gotoSystemPanel(`${festival}|1`);
  game.stage.wait(400);
  const shown = game.findAll(TimeActivityDialog).map((hub) => {
    return (hub as unknown as { tabs: { selectData: { childId: number } } }).tabs.selectData.childId;
  });
  // Each festival has a hub of its own, in the order in which the links were followed.
  expect([shown, game.texts.includes('活动未开启')]).toEqual([shops, false]);
  game.raise(ModuleCommand.CLOSE_TIME_ACT_DIALOG);
  expect(game.findAll(TimeActivityDialog)).toEqual([]);
});

test('what was left in a part of a festival that is over doesn’t call any more', () => {
  const game = demo.enter();
  const { FESTIVAL_MISSION_YUANDAN: missions, FESTIVAL_SHOP_YUANDAN: shop } = ActSubType;
  const red = () =>
    [missions, shop].map((page) => RedPointMgr.ins.getRedNum(PanelEventConstants.FESTIVAL_ACT_YUANDAN, page));
  // Both pages call at first, so the zero below can only come from the end of the missions.
  expect(red()).toEqual([1, 1]);
  game.server.push(list([ActBigType.FESTIVAL_ACT_YUANDAN, shop]));
  game.stage.wait(100);
  expect(red()).toEqual([0, 1]);
});
