/*
 * Plays the gathering of characters in a demo world: missions give cards, cards are exchanged or
 * offered to others, and the end silences the red points. Most tests enter the game, tap through
 * the dialogs and then compare the bag, BrandDataCenter or the texts on the stage. Some push
 * server messages or replace answers to reach states that play alone wouldn't bring. Time passes
 * through the stage's wait, so delays and ends have to be waited for explicitly.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { m_system_heartbeat_toc } from '#core/net/connectionMessages';
import { p_simp_mission } from '#core/net/sharedRecords';
import { cardAt } from '#demo/world/characters';
import { bagOf, gain } from '#demo/world/items/items';
import { refusal } from '#demo/world/refusal';
import { dialogs } from '#engine/ui/dialogs';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { m_simp_mission_fetch_tos, m_simp_mission_list_toc } from '#modules/start/mission/missionMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_activity_list_toc, m_activity_update_fetch_toc, p_activity_list } from '../activity/activityMessages.ts';
import { BrandDataCenter } from './BrandDataCenter.ts';
import {
  m_gather_activity_info_toc,
  m_gather_activity_swap_info_toc,
  m_gather_activity_swap_info_tos,
  m_gather_activity_swap_op_tos,
} from './brandMessages.ts';
import { BrandDialog } from './dialog/BrandDialog.ts';
import { BrandReqDealDialog } from './dialog/BrandReqDealDialog.ts';
import { BrandSwapDialog } from './dialog/BrandSwapDialog.ts';
import { BrandDuiHuanItem } from './view/BrandDuiHuanItem.ts';
import { BrandGoodsItem } from './view/BrandGoodsItem.ts';

const demo = useDemoWorld();
/**
 * Read anew at each use, so that a test never holds on to the instance of an earlier game.
 */
const gathering = () => BrandDataCenter.instance;
/**
 * The number of cards held for each of the four characters, in their order; a card missing from
 * the bag counts as 0.
 */
const cardsOf = ({ player }: DemoGame) =>
  [1, 2, 3, 4].map((place) => bagOf(player).goods.find(({ type_id }) => type_id === cardAt(place))?.num ?? 0);

/**
 * Closes whichever dialog lies on top and gives the stage time to settle; without an open dialog
 * it just waits.
 */
function closeTop(game: DemoGame): void {
  dialogs.topDialog(() => true)?.close();
  game.stage.wait(400);
}

/** Opens the dialog with one card of each character, from the missions. */
function gather(): DemoGame {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BRAND_DIALOG);
  game.tapOn('集字任务');
  // The list of counts has four entries whatever they are, so four rewards are taken, one after
  // the other.
  for (const _ of cardsOf(game)) {
    game.tapOn('领 奖');
    game.stage.wait(400);
  }
  closeTop(game);
  return game;
}

test('missions bring cards, and a whole set its reward', () => {
  const game = gather();
  expect(cardsOf(game)).toEqual([1, 1, 1, 1]);
  game.tap(game.findAll(BrandDuiHuanItem)[0].duiHuanBtn);
  closeTop(game);
  // The exchange costs one card of each character and leaves one more exchange.
  expect([cardsOf(game), gathering().exchange_list[0].remain_times]).toEqual([[0, 0, 0, 0], 1]);
  // The set is gone now, so a second tap must not use up the exchange that remains.
  game.tap(game.findAll(BrandDuiHuanItem)[0].duiHuanBtn);
  expect(gathering().exchange_list[0].remain_times).toBe(1);
});

test('a card is offered for another one, once', () => {
  const game = gather();
  game.tapOn('求 换');
  // The list of wishes comes first and the player's own cards after it: index 1 is the second
  // character wished for, 4 + 1 the same character to be given.
  const cards = game.findAll(BrandGoodsItem);
  const { okBtn } = game.findAll(BrandReqDealDialog)[0];
  expect(okBtn.gray).toBe(true);
  // The gray button still answers a tap, with a tip about what is missing.
  game.tapOn('发 布');
  game.tap(cards[1]);
  game.tap(cards[4 + 1]);
  expect(game.texts).toEqual(expect.arrayContaining(['选择需要交换的字', '不能选择相同的字']));
  // Another character is accepted: the first is given for the second, as the offer below shows.
  game.tap(cards[4]);
  expect(okBtn.gray).toBe(false);
  game.tapOn('发 布');
  expect(gathering().swap_list[0]).toMatchObject({ role_id: game.player.id, item_id: cardAt(1), target_id: cardAt(2) });
  closeTop(game);
  // Nothing is chosen any more.
  game.tap(cards[3]);
  // A new wish alone isn't enough, so the tip now asks for the card to give. This proves that
  // publishing has cleared the earlier choice.
  game.tap(game.findAll(BrandReqDealDialog)[0].okBtn);
  expect(game.texts).toContain('选择给予好友的字');
  closeTop(game);
  game.tapOn('换 字');
  game.tapOn('我的');
  game.tapOn('取消换字');
  // Once the offer is withdrawn, the bag holds one card of each character, as before.
  expect(cardsOf(game)).toEqual([1, 1, 1, 1]);
});

test('whoever has left the cards before his offer is published isn’t led to the offers', () => {
  const game = gather();
  game.tapOn('求 换');
  const cards = game.findAll(BrandGoodsItem);
  game.tap(cards[1]);
  game.tap(cards[4]);
  // The answer takes two seconds, so both dialogs are closed before it arrives.
  game.server.delayMs = 2000;
  game.tapOn('发 布');
  game.tapOn('取 消');
  game.tap(game.findAll(BrandDialog)[0].topIns.closeBtn);
  game.stage.wait(5000);
  // The offer itself has been published; only the way to the list of offers is left out.
  expect([gathering().swap_list[0].role_id, game.findAll(BrandSwapDialog).length]).toEqual([game.player.id, 0]);
});

test('a set of eight characters stands there whole, in two rows', () => {
  const game = demo.enter();
  const { cards } = gathering();
  // The four cards are doubled to eight, more than fit into one row, which makes the dialog take
  // its taller layout.
  const whole = vi.spyOn(BrandDataCenter.prototype, 'cards', 'get').mockReturnValue([...cards, ...cards]);
  // Restored through the hook, so that a failing expectation doesn't leave the doubled set to the
  // tests that follow.
  onTestFinished(() => whole.mockRestore());
  game.raise(ModuleCommand.OPEN_BRAND_REQ_DEAL_DIALOG);
  const { brandList, myGoodList, ownBox, okBtn } = game.findAll(BrandReqDealDialog)[0];
  const lowest = Math.max(...game.findAll(BrandGoodsItem).map(({ y, height }) => y + height));
  // One row can't reach below 200, so this proves a second one: two rows of 96 with a gap of 24
  // end at 216.
  expect(lowest).toBeGreaterThan(200);
  // Both lists must enclose their second row, and the box of own cards must still end above the
  // button.
  expect(Math.min(brandList.height, myGoodList.height)).toBeGreaterThanOrEqual(lowest);
  expect(ownBox.y + ownBox.height).toBeLessThan(okBtn.y);
});

test('offers of different cards stand side by side', () => {
  const game = gather();
  // The first index of a pair is tapped among the wishes, the second among the own cards: [0, 1]
  // asks for the first character and gives the second. As the given cards differ, no question
  // about replacing an offer comes up.
  for (const [given, wanted] of [
    [0, 1],
    [2, 3],
  ] as const) {
    game.tapOn('求 换');
    const cards = game.findAll(BrandGoodsItem);
    game.tap(cards[given]);
    game.tap(cards[4 + wanted]);
    game.tapOn('发 布');
    // All offers show then, over the form.
    closeTop(game);
    // The first call closed the list of offers; this one closes the form, so that the next round
    // opens it afresh.
    closeTop(game);
  }
  expect(gathering().swap_list.filter(({ role_id }) => role_id === game.player.id)).toHaveLength(2);
});

test('an offer that somebody else has accepted meanwhile is gone after the first try', () => {
  const game = gather();
  game.tapOn('换 字');
  // From here on the server refuses each swap and reports an empty list, as if another player had
  // been faster.
  game.server.answer(m_gather_activity_swap_op_tos, () => refusal('该换字请求已失效'));
  game.server.answer(m_gather_activity_swap_info_tos, () => new m_gather_activity_swap_info_toc());
  game.tapOn('同意换字');
  game.stage.wait(100);
  expect(game.texts).toContain('主公，暂时没有字牌交换');
});

test('a mission’s reward calls nobody any more when the gathering is over', () => {
  const game = demo.enter();
  const isRed = () => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.BRAND, BrandDataCenter.AWARD);
  expect(isRed()).toBe(true);
  // Moves the server's clock two seconds past the end, while the stored end and the missions stay
  // as they are.
  game.server.push(new m_system_heartbeat_toc({ server_time: gathering().endTime + 2 }));
  game.stage.wait(100);
  expect(isRed()).toBe(false);
});

test('an end that the server leaves out stays; past it no missions wait', () => {
  const game = demo.enter();
  const { endTime } = gathering();
  game.server.push(new m_gather_activity_info_toc({ end_time: 0 }));
  // The end survives the 0, but the exchanges are replaced by the empty list of the same message.
  // The mission still counts, since the gathering goes on.
  expect([gathering().endTime, gathering().exchange_list, gathering().isTaskPoint()]).toEqual([endTime, [], 1]);
  // Any positive end is taken over; 1 lies far in the past, so the gathering is over at once.
  game.server.push(new m_gather_activity_info_toc({ end_time: 1 }));
  game.stage.wait(1000);
  expect(RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.BRAND, BrandDataCenter.AWARD)).toBe(false);
  // The server's list may still tell that something waits.
  const told = (type_list: number[]) => {
    const fetch_list = new p_activity_list({ big_type: ActBigType.GATHER, type_list });
    game.server.push(new m_activity_update_fetch_toc({ fetch_list }));
    game.stage.wait(1000);
    return RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.BRAND, BrandDataCenter.DUI_HUAN);
  };
  // The order matters: the first list sets the red point, and the empty one must clear it again.
  expect([[ActSubType.ACT_GATHER], []].map(told)).toEqual([true, false]);
});

test('a reward that nobody has taken calls no longer than the gathering lasts', () => {
  const game = demo.enter();
  // The end is three seconds away: the first wait stays before it, and the second passes it
  // without any further message.
  game.server.push(new m_gather_activity_info_toc({ end_time: DataCenter.serverTimeSeconds + 3 }));
  const isCalling = () => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.BRAND, BrandDataCenter.AWARD);
  game.stage.wait(1000);
  expect(isCalling()).toBe(true);
  game.raise(ModuleCommand.OPEN_BRAND_MISSION_DIALOG);
  expect(game.texts).toContain('领 奖');
  game.stage.wait(5000);
  expect(isCalling()).toBe(false);
  // The dialog was open when the end came, so it has to take the reward's button away by itself.
  expect(game.texts).not.toContain('领 奖');
});

test('a mission that the tables don’t know yet gives its reward all the same', () => {
  const game = demo.enter();
  // An id that the config doesn't hold, with a status that offers the reward.
  const mission_list = [new p_simp_mission({ id: 999, status: 1 })];
  game.server.push(new m_simp_mission_list_toc({ mission_type: MissionConst.MISSION_TYPE_GATHER, mission_list }));
  game.raise(ModuleCommand.OPEN_BRAND_MISSION_DIALOG);
  game.tapOn('领 奖');
  expect(game.server.sent(m_simp_mission_fetch_tos)).toMatchObject([{ id: 999 }]);
});

test('whoever still holds cards finds their exchange when the activity is not listed any more', () => {
  // The callback sees the server's messages before the game does and takes the gathering out of
  // the activity list. The exchanges must then come from the request made at entry.
  const game = demo.enter((message) => {
    if (message instanceof m_activity_list_toc) {
      message.open_list = message.open_list.filter(({ big_type }) => big_type !== ActBigType.GATHER);
    }
    return message;
  });
  game.raise(ModuleCommand.OPEN_BRAND_DIALOG);
  expect(game.findAll(BrandDuiHuanItem).length).toBeGreaterThan(0);
});

test('cards are exchanged for another day after the end, and those of finished missions come by letter', () => {
  const game = demo.enter();
  game.server.push(gain(game.player, cardAt(1), 2));
  const exchangeOne = () => {
    game.raise(ModuleCommand.OPEN_BRAND_DIALOG);
    // The last exchange is used because a single card is enough for it.
    game.tap(game.findAll(BrandDuiHuanItem).at(-1)!.duiHuanBtn);
    game.closeDialogs();
    return cardsOf(game)[0];
  };
  game.stay(7.5);
  const letters = [...LetterDataCenter.instance.allLettersMap.values()].map(({ title }) => title);
  // Two cards were given and one is spent here. The letter brings the cards of finished missions,
  // so they don't add to the bag's count.
  expect([exchangeOne(), letters.includes('集字有礼未领奖励')]).toEqual([1, true]);
  game.nextDay();
  // On the next day the exchange is closed, so the last card stays.
  expect(exchangeOne()).toBe(1);
});
