/*
 * Plays the casting of the statue against a demo server: tests push or script the server's
 * messages, tap on the dialogs, and check what was sent, what is shown and how many red points
 * call. Time is simulated through the stage, and the start of the evening is set by mocking
 * castShowTime, so each test that depends on the phase chooses it before it opens a dialog or
 * counts points. The small helpers at the top share the one demo world.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_goods, p_rank_row } from '#core/net/sharedRecords';
import { textColor } from '#core/util/palette';
import { bagOf } from '#demo/world/items/items';
import { castingStone } from '#demo/world/items/itemTypes';
import { refusal } from '#demo/world/refusal';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { m_ranking_list_toc, m_ranking_list_tos } from '#modules/people/rank/rankMessages';
import { m_quick_shop_tips_toc } from '#modules/shop/shop/shopMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import { FamilyCastPlayDialog, sectorAt } from './dialog/FamilyCastPlayDialog.ts';
import { FamilyCastDataCenter, PosState } from './FamilyCastDataCenter.ts';
import {
  m_family_cast_box_tos,
  m_family_cast_do_tos,
  m_family_cast_info_toc,
  m_family_cast_info_tos,
  m_family_cast_role_toc,
  p_family_cast_box,
  p_family_cast_fetch,
  p_family_cast_pos,
} from './familyCastMessages.ts';
import { FamilyCastPosItem } from './view/FamilyCastPosItem.ts';
import { FamilyCastShowRewardItem } from './view/FamilyCastShowRewardItem.ts';

const demo = useDemoWorld();
/**
 * A function and not a constant, so that the instance is looked up at each use and not once when
 * the module loads, before a test has entered the game.
 */
const casting = () => FamilyCastDataCenter.instance;
/**
 * The red points that the statue adds to the legion panel; 0 if no record exists for it yet.
 */
const dots = () =>
  RedPointMgr.ins.getRedVo(PanelEventConstants.FAMILY, FamilyDataCenter.SUB_ID_FAMILY_CAST)?.redCount ?? 0;

/**
 * Puts the start of the evening an hour ahead of the server's time. The value is worked out once,
 * at the call, so it doesn't move on while the test waits.
 */
const byDay = () => {
  vi.spyOn(casting(), 'castShowTime', 'get').mockReturnValue(DataCenter.serverTimeSeconds + 3600);
};

/**
 * Tells the client the player's own state. By default the rewards of all six parts are fetched up
 * to level 2; a fetch_list in the change replaces that, because the change is spread last. The
 * short wait lets the client take the message in before the test goes on.
 */
function tellRole(game: DemoGame, change: Partial<m_family_cast_role_toc>): void {
  const fetch_list = [1, 2, 3, 4, 5, 6].map((pos) => new p_family_cast_fetch({ pos, fetch_level: 2 }));
  game.server.push(new m_family_cast_role_toc({ fetch_list, ...change }));
  game.stage.wait(50);
}

test('the hammer decides what a cast is worth, and rests after it', () => {
  const game = demo.enter();
  byDay();
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_PLAY_DIALOG, 3);
  const [dialog] = game.findAll(FamilyCastPlayDialog);
  const sent = () => game.server.sent(m_family_cast_do_tos);
  game.stage.tap(dialog.btn);
  game.stage.wait(350);
  game.stage.tap(dialog.btn);
  expect(sent()).toHaveLength(1);
  // Nothing was waited for between the opening and the first tap, and that tap counts with the
  // multiple 1.
  expect(sent()[0]).toMatchObject({ pos: 3, cost_num: 1, multiple: 1 });
  expect([-83.5, -46.6, -46.5, -21, 0, 19.4, 19.5, 45.4, 45.5, 83.5].map(sectorAt)).toEqual([
    1, 1, 2, 2, 3, 3, 4, 4, 5, 5,
  ]);
});

test('a cast brings the part what the dial shows, and the legion its experience', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_PLAY_DIALOG, 3);
  const [dialog] = game.findAll(FamilyCastPlayDialog);
  const progress = () => casting().getCastPosInfoByPos(3)!.exp;
  const experience = () => FamilyDataCenter.instance.familyInfo!.exp;
  // Both values are read before the cast, as the test compares what is added and not the totals.
  const before = [progress(), experience()];
  // The value at which the hammer stops is marked by its colour.
  game.stage.wait(1200);
  // The labels are read before the tap, while they still show the promise for this cast. The
  // number is what follows the plus sign: a text that ends in "+20" gives 20.
  const { valDial1, valDial2, valDial3, valDial4, valDial5, txtSingleExp } = dialog;
  const lit = [valDial1, valDial2, valDial3, valDial4, valDial5].find(({ color }) => color === textColor.yellow)!;
  const [shown, promised] = [lit, txtSingleExp].map(({ text }) => Number(text.split('+')[1]));
  game.stage.tap(dialog.btn);
  game.stage.wait(350);
  expect([progress(), experience()]).toEqual([before[0] + shown, before[1] + promised]);
});

// The taps come at 1200 and 1850 ms, while the answer to the first is held back for 900 ms, until
// about 2100. The second tap therefore falls into the time when the client still believes in a
// free cast, and must not turn into a paid one.
test('on a slow line a tap after the free cast costs no stone unasked', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_PLAY_DIALOG, 3);
  // These are the values before the casts; the center is asked again at the end to compare.
  const { stones, free_times } = casting();
  const [dialog] = game.findAll(FamilyCastPlayDialog);
  game.server.delayMs = 900;
  // The second press stops the hammer in another sector.
  for (const swingMs of [1200, 650]) {
    game.stage.wait(swingMs);
    game.stage.tap(dialog.btn);
  }
  // Long enough for the late answer to arrive, and for a wrongly sent second cast to show in the
  // stones.
  game.stage.wait(2000);
  expect([free_times, casting().free_times, casting().stones]).toEqual([1, 0, stones]);
});

// With 30 of 30 stones spent, the same button first gives a tip and sends nothing, and then sends
// one cast when a free one is there. Only free_times differs between the two halves.
test('free casts go beyond the stones of the day, other ones don’t', () => {
  const game = demo.enter();
  byDay();
  const toast = vi.spyOn(TipsUtil, 'showTips');
  tellRole(game, { cost_num: 30, free_times: 0 });
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_PLAY_DIALOG, 3);
  expect(game.texts).toContain('今日已消耗铸造石：30/30');
  game.tapOn('铸 造');
  expect(toast).toHaveBeenCalledWith('每日最多消耗30个铸造石');
  const sent = () => game.server.sent(m_family_cast_do_tos).length;
  expect(sent()).toBe(0);
  tellRole(game, { cost_num: 30, free_times: 1 });
  game.tapOn('铸 造');
  expect(sent()).toBe(1);
});

// With no free casts left, the arrow at the parts can come from the stones alone. The dialog is
// already open when the bag changes, so the arrow has to follow the bag's message without a new
// opening.
test('stones that the player gets invite him to cast at once', () => {
  const game = demo.enter();
  byDay();
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_DIALOG);
  tellRole(game, { free_times: 0 });
  const isInvited = () => game.findAll(FamilyCastPosItem).some(({ imgArrowUP }) => imgArrowUP.visible);
  // The stack of stones in the bag is changed under its own id; if the bag has none, a blank
  // record supplies the fields.
  const [{ id, type_id } = new p_goods()] = bagOf(game.player).goods.filter((one) => one.type_id === castingStone);
  // The count goes to 0 first, so that the arrow is seen to be away before 3 stones bring it back.
  for (const num of [0, 3]) {
    game.server.push(new m_goods_update_toc({ goods: [new p_goods({ id, type_id, num })] }));
    game.stage.wait(50);
    expect([casting().stones, isInvited()]).toEqual([num, num > 0]);
  }
});

// Free casts are set to 0, as the stones alone should decide here. With 5 stones the choice of
// five is open and that of ten is gray.
test('the cast is gold for as many stones as the player has', () => {
  const game = demo.enter();
  byDay();
  tellRole(game, { free_times: 0 });
  vi.spyOn(casting(), 'stones', 'get').mockReturnValue(5);
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_PLAY_DIALOG, 3);
  const { btn, cb1, cb5, cb10 } = game.findAll(FamilyCastPlayDialog)[0];
  // The box for one comes last, to show that the button recovers after it has been gray.
  const isGray = [cb5, cb10, cb1].map((box) => {
    game.tap(box);
    return btn.gray;
  });
  expect(isGray).toEqual([false, true, false]);
});

// The statue is at level 1. Part 1 has the same level and can be cast. Part 2 is at level 2 with
// its reward fetched up to 2, so it is merely ahead. Part 3 is at level 3 and has no fetch record,
// so its reward waits, which counts before being ahead.
test('a part that is ahead waits for the others, and its reward for the player', () => {
  const game = demo.enter();
  byDay();
  const pos_info = [1, 2, 3].map((pos) => new p_family_cast_pos({ pos, level: pos }));
  game.server.push(new m_family_cast_info_toc({ level: 1, pos_info }));
  const fetch_list = [1, 2].map((pos) => new p_family_cast_fetch({ pos, fetch_level: 2 }));
  tellRole(game, { fetch_list });
  expect([1, 2, 3].map((pos) => casting().getPosState(pos))).toEqual([
    PosState.Castable,
    PosState.Ahead,
    PosState.RewardWaits,
  ]);
});

// Statue and parts are all at level 6 and the rewards are fetched up to 6, so no reward can cause
// a mark. What is left is the free cast: with one, all six parts are marked, with none, no part
// is.
test('a free cast calls at the parts of a statue that can’t get better, too', () => {
  const game = demo.enter();
  byDay();
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_DIALOG);
  const parts = [1, 2, 3, 4, 5, 6];
  const pos_info = parts.map((pos) => new p_family_cast_pos({ pos, level: 6 }));
  game.server.push(new m_family_cast_info_toc({ level: 6, pos_info }));
  const fetch_list = parts.map((pos) => new p_family_cast_fetch({ pos, fetch_level: 6 }));
  const marked = [1, 0].map((free_times) => {
    tellRole(game, { free_times, fetch_list });
    return game.findAll(FamilyCastPosItem).filter((part) => part.getChildByName('redPoint')?.visible).length;
  });
  expect(marked).toEqual([6, 0]);
});

test('at eight the screen of the casting gives way to the boxes that the server tells of', () => {
  const game = demo.enter();
  const box_info = [new p_family_cast_box({ box_id: 1 })];
  // The scripted answer has to hold a box, since the dialog of the boxes closes itself when the
  // list is empty.
  game.server.answer(m_family_cast_info_tos, () => new m_family_cast_info_toc({ level: 1, box_info }));
  // The dialog opens long before the evening, so that the change isn't the answer to a tap.
  vi.spyOn(casting(), 'castShowTime', 'get').mockReturnValue(DataCenter.serverTimeSeconds + 20);
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_DIALOG);
  game.tapOn('奖励预览');
  game.raise(ModuleCommand.CLOSE_FAMILY_CAST_PREV_VIEW_REWARD_DIALOG);
  // The evening begins 20 seconds after the start, so this wait passes it by a second.
  game.stage.wait(21_000);
  expect(openDialogs().map(({ name }) => name)).toEqual(['FamilyCastShowDialog']);
});

// Another dialog lies on top when the evening begins. The casting must close beneath it without
// opening the boxes over what the player is doing, so the front dialog is the only one left.
test('at eight a covered screen of the casting just goes', () => {
  const game = demo.enter();
  vi.spyOn(casting(), 'castShowTime', 'get').mockReturnValue(DataCenter.serverTimeSeconds + 2);
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_DIALOG);
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  const front = openDialogs().at(-1);
  game.stage.wait(4000);
  expect(openDialogs()).toEqual([front]);
});

// A start at 0 means that the evening has long begun. The four cases are no boxes, a closed one
// beside another member's, only another member's, and a closed one beside the player's own. Only
// the second calls, as the player has opened none there and one is still closed.
test('the evening calls for one box, as long as one is closed', () => {
  const game = demo.enter();
  vi.spyOn(casting(), 'castShowTime', 'get').mockReturnValue(0);
  const tell = (...box_info: p_family_cast_box[]) => {
    game.server.push(new m_family_cast_info_toc({ level: 1, box_info }));
    game.stage.wait(100);
    return dots();
  };
  const closed = new p_family_cast_box({ box_id: 1 });
  const others = new p_family_cast_box({ box_id: 2, status: 1, role_id: 77 });
  const own = new p_family_cast_box({ box_id: 3, status: 1, role_id: DataCenter.myRoleID });
  expect([tell(), tell(closed, others), tell(others), tell(closed, own)]).toEqual([0, 1, 0, 0]);
});

// The answers are held back for 800 ms, so the second tap comes while the first request is under
// way. Requests for boxes go one at a time, and the second is dropped, not queued.
test('whoever taps on two boxes before the answer asks for the first', () => {
  const game = demo.enter();
  const box_info = [1, 2].map((box_id) => new p_family_cast_box({ box_id }));
  game.server.push(new m_family_cast_info_toc({ level: 1, box_info }));
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_SHOW_DIALOG);
  game.server.delayMs = 800;
  for (const { bgNormal } of game.findAll(FamilyCastShowRewardItem)) game.tap(bgNormal);
  const asked = game.server.sent(m_family_cast_box_tos);
  expect(asked).toEqual([new m_family_cast_box_tos({ box_id: 1 })]);
  game.server.loseAnswers();
});

// The client still believes the box closed, and the server refuses it. The item asks for the list
// right after the box, so a single tap brings both the tip of the refusal and the name of the
// member who was faster.
test('a box that somebody else has opened meanwhile shows so at the first try', () => {
  const game = demo.enter();
  const box = new p_family_cast_box({ box_id: 1 });
  game.server.push(new m_family_cast_info_toc({ level: 1, box_info: [box] }));
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_SHOW_DIALOG);
  game.server.answer(m_family_cast_box_tos, () => refusal('该宝箱已被开启'));
  const box_info = [new p_family_cast_box({ box_id: 1, status: 1, role_name: '陆听澜' })];
  game.server.answer(m_family_cast_info_tos, () => new m_family_cast_info_toc({ level: 1, box_info }));
  game.tap(game.findAll(FamilyCastShowRewardItem)[0]);
  expect(game.texts).toEqual(expect.arrayContaining(['该宝箱已被开启', '陆听澜']));
});

// The usual count is measured, not assumed, since other things may call as well; the free stones
// must add exactly one to it, and an empty list must take that one away.
test('stones that the shop gives away call at once, until they are taken', () => {
  const game = demo.enter();
  byDay();
  tellRole(game, {});
  const give = (free_items: number[]) => {
    game.server.push(new m_quick_shop_tips_toc({ free_items }));
    game.stage.wait(100);
    return dots();
  };
  const usual = give([]);
  expect([give([castingStone]), give([])]).toEqual([usual + 1, usual]);
});

// Each row gives the count before and after eight: a free cast calls with 1 and then 0, a closed
// box with 0 and then 1. So free_times and the number of boxes serve as the expected values too.
test.each([
  ['free casts stop', 1, []],
  ['boxes begin', 0, [new p_family_cast_box({ box_id: 1 })]],
])('at eight %s to call, and nobody has to open anything', (_, free_times, box_info) => {
  const game = demo.enter();
  vi.spyOn(casting(), 'castShowTime', 'get').mockReturnValue(DataCenter.serverTimeSeconds + 2);
  game.server.push(new m_quick_shop_tips_toc(), new m_family_cast_info_toc({ level: 1 }));
  // All 30 stones of the day are spent, so that stones in the bag don't add a point of their own.
  tellRole(game, { cost_num: 30, free_times });
  expect(dots()).toBe(free_times);
  // Scripted only after the first count, so the box can't be known before the evening.
  game.server.answer(m_family_cast_info_tos, () => new m_family_cast_info_toc({ level: 1, box_info }));
  game.stage.wait(61_000);
  expect(dots()).toBe(box_info.length);
});

// The list holds only the legion in first place, while the own rank of 120 comes in a separate
// field. The view must show that number although no row matches it.
test('a legion far behind the best statues still reads its place', () => {
  const game = demo.enter();
  const best = new p_rank_row({ order_id: 1, entity_id: 77, entity_name: '白马义从' });
  game.server.answer(m_ranking_list_tos, ({ rank_key, server_type }) => {
    return new m_ranking_list_toc({ rank_key, server_type, self_ranking: 120, ranking_list: [best] });
  });
  game.raise(ModuleCommand.OPEN_FAMILY_CAST_RANK_DIALOG);
  game.tapOn('铸像品质');
  expect(game.texts).toEqual(expect.arrayContaining(['我的军团排名：', '120']));
});
