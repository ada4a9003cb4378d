/*
 * Plays the first-payment offer through in a demo game: buying, daily gifts, cards, pop-ups and
 * demonstrations. Most tests enter the game, raise a command or push a server message, tap on
 * visible texts, and then look at texts, at the bag or at the number of open dialogs. Pop-ups come
 * with a delay, so the stage has to wait before they are counted. Gift ids and expected amounts
 * come from the config tables, so a change there can break a test without any change of code.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { beginFight } from '#demo/world/campaign/fights';
import { bagOf } from '#demo/world/items/items';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { BagController } from '#modules/items/bag/BagController';
import { CommonController } from '#modules/items/common/CommonController';
import { TipsController } from '#modules/items/common/TipsController';
import { useDemoWorld } from '#test/demoGame';
import { PaymentController } from '../payment/PaymentController.ts';
import { m_payment_shop_toc } from '../payment/paymentMessages.ts';
import { FirstRechargeDialog } from './dialog/FirstRechargeDialog.ts';
import { FirstPayState } from './FirstPay.ts';
import { firstPayDays, heroOf } from './firstPayDays.ts';
import { RechargeController } from './RechargeController.ts';
import { m_first_pay_info_toc, p_first_pay_info } from './rechargeMessages.ts';

const demo = useDemoWorld({
  controllers: [TipsController, BagController, CommonController, RechargeController, PaymentController],
});

type Game = ReturnType<typeof demo.enter>;

const offers = (game: Game) => game.findAll(FirstRechargeDialog).length;

test('a tier is bought once and pays once a day', () => {
  const game = demo.enter();
  game.liveOn();
  const stones = () => bagOf(game.player).goods.find(({ name }) => name === '精炼石')!.num;
  const before = stones();
  game.raise(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG);
  game.tapOn('98元礼包');
  game.tapOn('前往充值');
  game.tapOn('领取奖励');
  // The gifts of the first day hold 100 stones. The tap on the next label must add none and close
  // the dialog, hence the 0 for open offers.
  expect(stones()).toBe(before + 100);
  game.tapOn('明日再来');
  expect([stones(), offers(game)]).toEqual([before + 100, 0]);
  // Moves the clock on by one day. The argument is worked out when the spy is already in place but
  // still calls the real clock; after that the time stands still at the new value.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  game.liveOn();
  // Pop-ups wait for a moment after the player's last tap.
  game.stage.wait(3000);
  game.tapOn('领取奖励');
  // The second day adds 200 stones to the 100 of the first.
  expect(stones()).toBe(before + 300);
});

test('whoever looks at another tier than the one whose gift waits stays there', () => {
  const game = demo.enter();
  // The second tier gets no status and counts as not bought, which gives the two tabs different
  // button texts. The test tells by them which tab is open.
  const tasks = [new p_first_pay_info({ gift_id: 1, status: 1 }), new p_first_pay_info({ gift_id: 2 })];
  game.server.push(new m_first_pay_info_toc({ task_list: tasks }));
  game.raise(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG);
  expect(game.texts).toContain('领取奖励');
  game.tapOn('98元礼包');
  // The answer comes after each payment: it doesn't change the chosen tier.
  game.server.push(new m_payment_shop_toc());
  game.stage.wait(100);
  expect(game.texts).toContain('前往充值');
});

test('whoever has taken his gift isn’t shown the offer once more', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG);
  game.tapOn('98元礼包');
  game.tapOn('前往充值');
  game.stage.wait(1000);
  game.tapOn('领取奖励');
  game.setRole({ vip_level: 6 });
  // An offer still in the queue could come up once nothing else is open, so the dialogs are closed
  // before the count.
  game.closeDialogs();
  game.stage.wait(1000);
  expect(offers(game)).toBe(0);
});

// Columns: status, taken days, the marks of the three cards, and the number of books on the middle
// card. In the second row three days are taken and one waits, so the middle card shows day 4 with
// 40 books, not yet taken. In the last row day 7 is held down to 6, which gives 60.
test.each([
  ['not bought', 0, 0, [false, false, false], 20],
  ['the fourth day waits', 1, 3, [true, false, false], 40],
  ['three days are taken', 2, 3, [true, false, true], 30],
  ['all is taken', 3, 7, [true, true, true], 60],
])('lesser tiers show the first, the last and a present day: %s', (_, status, fetch_num, taken, booksBetween) => {
  demo.enter();
  const days = firstPayDays(ConfigManager.cfg_first_payCache.get(1)!, new p_first_pay_info({ status, fetch_num }));
  expect(days.map(({ isTaken }) => isTaken)).toEqual(taken);
  // The middle day is the last element, since `firstPayDays` returns the cards for the first day,
  // the last day and then the one between.
  expect(days[2].goods[0].num).toBe(booksBetween);
});

test('gifts that wait come by themselves, but not on every change of tabs', () => {
  const game = demo.enter();
  // Counts before it closes the dialogs, so each visit starts with none open and reports only its
  // own pop-up.
  const goTo = (tab: number) => {
    game.raise(ModuleCommand.ON_CLICK_MAIN_TAB_CHANGER, tab);
    game.stage.wait(1000);
    const shown = offers(game);
    game.closeDialogs();
    return shown;
  };
  expect(goTo(1)).toBe(0);
  game.server.push(new m_first_pay_info_toc({ task_list: [new p_first_pay_info({ gift_id: 1, status: 1 })] }));
  game.stage.wait(1000);
  expect(offers(game)).toBe(1);
  game.closeDialogs();
  // The elements are worked out from left to right, so these are four visits in a row. The last
  // one brings nothing although the gift still waits.
  expect([goTo(3), goTo(1), goTo(4), goTo(1)]).toEqual([0, 1, 1, 0]);
});

test('a won pass brings the offer to players who have hardly paid', () => {
  const game = demo.enter();
  // Leaves the dialog open, unlike a visit to a tab. Without the `closeDialogs` below, the offer
  // of an earlier win would be counted again in the last check.
  const win = (pass: number) => {
    game.raise(ModuleCommand.ON_MAIN_BATTLE_FIGHT_SUCC, pass);
    game.stage.wait(2000);
    return offers(game);
  };
  expect(win(26)).toBe(0);
  game.setRole({ vip_level: 6 });
  expect([win(4), win(26)]).toEqual([0, 1]);
  game.closeDialogs();
  // A player who has bought all tiers and taken today's gifts gets no offer.
  const { AllTaken, TakenToday } = FirstPayState;
  // The index becomes the gift id: tier 1 has all taken, tier 2 only today's gifts.
  const task_list = [AllTaken, TakenToday].map((status, index) => new p_first_pay_info({ gift_id: index + 1, status }));
  game.server.push(new m_first_pay_info_toc({ task_list }));
  expect(win(26)).toBe(0);
});

test('a tier with several demonstrations lets the player choose one', () => {
  const game = demo.enter();
  // Replaced so that no real fight begins; the test needs just the arguments of the call.
  const start = vi.spyOn(hooks, 'startFight').mockImplementation(() => {});
  game.raise(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG);
  game.tapOn('98元礼包');
  expect(game.texts).not.toContain('第二场');
  game.tapOn('观看演武');
  game.tapOn('第二场');
  expect(start).toHaveBeenCalledExactlyOnceWith(GameConst.MATCH_TYPE_FIGHT_SHOW, 3);
  // `hooks` is one object for all tests of this file, so the real function has to come back.
  start.mockRestore();
});

test('a demonstration shows what the hero of its tier can do', () => {
  const { player } = demo.enter();
  const tier = ConfigManager.cfg_first_payCache.get(2)!;
  // Asks for the same fight that the test above chooses from the list, and so ties the config of
  // the fight to the hero among the gifts.
  const request = new m_fight_start_tos({ match_type: GameConst.MATCH_TYPE_FIGHT_SHOW, target_id: 3 });
  const [turn] = beginFight(player, request).turns;
  expect(turn.left_actors.map(({ hero_type_id }) => hero_type_id)).toContain(heroOf(tier));
});
