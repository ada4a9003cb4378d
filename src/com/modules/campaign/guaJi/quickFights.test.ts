/*
 * Plays quick fights and the idle box in the demo world: privileges, the red point, the order of
 * reward windows, double taps, and what the box brings. The tests drive the game through the data
 * centre or by taps, give the answers time to come, then read the client's state, the bag or the
 * messages sent. In the counts of free quick fights, the key is what is left and the val is the
 * total, which a privilege raises.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_kv } from '#core/net/sharedRecords';
import { campaignOf } from '#demo/world/campaign/progress';
import { bagOf } from '#demo/world/items/items';
import { wayOfTime } from '#demo/world/items/ways';
import { middleOf } from '#engine/display/middleOf';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GuajiQuickFightDialog2 } from './dialog/GuajiQuickFightDialog2.ts';
import { GuaJiDataCenter } from './GuaJiDataCenter.ts';
import { m_hanging_quick_tos } from './guaJiMessages.ts';
import { GuaJiQuickFightItem } from './view/GuaJiQuickFightItem.ts';

const demo = useDemoWorld();

test('a privilege brings more quick fights, and opens the way to the next one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
  const offers = () => game.findAll(GuaJiQuickFightItem).map(({ btnBuy }) => btnBuy.visible);
  // Only the first privilege needs no other. Once it is bought its own button goes, and the
  // second, which needs just the first, gets one; the third still waits for both.
  expect(offers()).toEqual([true, false, false]);
  const { val: before } = GuaJiDataCenter.instance.free_quick_times;
  game.tap(game.findAll(GuaJiQuickFightItem)[0].btnBuy);
  game.stage.wait(1000);
  expect(offers()).toEqual([false, true, false]);
  expect(GuaJiDataCenter.instance.free_quick_times.val).toBe(before + 1);
});

test('whoever has seen what quick fights cost is called for free ones alone, by whatever way he has come to them', () => {
  const game = demo.enter();
  const { instance: idle } = GuaJiDataCenter;
  const { GUA_JI } = PanelEventConstants;
  const isCalled = () => RedPointMgr.ins.getRedNum(GUA_JI, GuaJiDataCenter.QUICK_FIGHT_RED_POINT) > 0;
  game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
  while (idle.free_quick_times.key > 0) {
    expect(isCalled()).toBe(true);
    idle.m_hanging_quick_tos();
    game.stage.wait(500);
  }
  // Paid fights are left, so the red point is off because their cost has been seen, not because
  // nothing could be fought.
  expect([idle.quick_times.key > 0, isCalled()]).toEqual([true, false]);
});

test('nobody orders a privilege before he sees its price', () => {
  const game = demo.enter();
  game.server.delayMs = 1000;
  game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
  const [{ btnBuy, labCost }] = game.findAll(GuaJiQuickFightItem) as [GuaJiQuickFightItem];
  expect(btnBuy.visible).toBe(false);
  // This outlasts the server's 1000 ms but not the item's refresh of 5000 ms, so the price has to
  // show without waiting for that refresh.
  game.stage.wait(1100);
  expect([btnBuy.visible, labCost.text]).toEqual([true, '12元']);
});

test('what the box and a quick fight bring at the same time is shown one after the other', () => {
  const game = demo.enter();
  GuaJiDataCenter.instance.m_hanging_reward_tos();
  game.stage.wait(500);
  GuaJiDataCenter.instance.m_hanging_quick_tos();
  game.stage.wait(500);
  // The box was asked for first, so its 12 hours show until a tap makes room for the 2 hours of
  // the quick fight.
  expect(game.texts).toContain('12:00:00');
  game.tapOn('12:00:00');
  game.stage.wait(500);
  expect(game.texts).toContain('02:00:00');
});

test('whoever taps on buys one quick fight, though he taps away what it has brought; later a tap buys the next', () => {
  const game = demo.enter();
  const { instance: idle } = GuaJiDataCenter;
  // Uses up the free fights, so that any further one is bought and lowers the key of quick_times.
  while (idle.free_quick_times.key > 0) {
    idle.m_hanging_quick_tos();
    game.stage.wait(500);
    game.closeDialogs();
  }
  game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
  const { btn } = game.findAll(GuajiQuickFightDialog2)[0];
  const { x, y } = middleOf(btn);
  const tap = (times: number) => {
    const before = idle.quick_times.key;
    for (let taps = 0; taps < times; taps++) {
      game.stage.tapAt(x, y);
      game.stage.wait(520);
    }
    return before - idle.quick_times.key;
  };
  // Seven taps 520 ms apart last 3640 ms and may cost one fight only. After a further second a
  // single tap has to count again, so the button isn't blocked for good.
  expect(tap(7)).toBe(1);
  game.stage.wait(1000);
  expect(tap(1)).toBe(1);
});

test('nobody pays who was asked about the last free quick fight', () => {
  const game = demo.enter();
  const { instance: idle } = GuaJiDataCenter;
  // With a full travel score, there is a question before each quick fight.
  DataCenter.maxTravelScore = DataCenter.myTravelScore;
  idle.free_quick_times = new p_kv({ key: 1, val: 2 });
  idle.onQuickFight();
  // The last free fight goes while the question is still open. Confirming now would cost
  // something, so no request may leave the client.
  idle.free_quick_times = new p_kv({ key: 0, val: 2 });
  game.stage.wait(1000);
  game.tapOn('确 认');
  expect(game.server.sent(m_hanging_quick_tos)).toEqual([]);
});

test('a second press before the answer asks for nothing; after a refusal the button hears again', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
  const asked = () => game.server.sent(m_hanging_quick_tos).length;
  // The server stays silent, so the first request remains open and the second press has to be
  // ignored until the error is pushed.
  game.server.answer(m_hanging_quick_tos, () => undefined);
  const [dialog] = game.findAll(GuajiQuickFightDialog2);
  for (let press = 0; press < 2; press++) game.tap(dialog.btn);
  expect(asked()).toBe(1);
  game.server.push(new m_common_error_toc());
  game.tap(dialog.btn);
  expect(asked()).toBe(2);
});

test.each([
  ['on his way', 95, 4],
  ['before a city that isn’t unlocked yet', 96, 4],
  ['behind the last city', 240, 10],
])('%s the player finds in his box what is promised there', (_, pass, chapter) => {
  const game = demo.enter();
  const { instance: idle } = GuaJiDataCenter;
  Object.assign(campaignOf(game.player), { pass, chapter });
  idle.m_main_battle_info_tos();
  game.stage.wait(300);
  const countOf = (type: number) => bagOf(game.player).count(type);
  const before = new Map(bagOf(game.player).goods.map(({ type_id }) => [type_id, countOf(type_id)]));
  idle.m_hanging_reward_tos();
  game.stage.wait(500);
  const found = bagOf(game.player).goods.filter(({ type_id }) => countOf(type_id) > (before.get(type_id) ?? 0));
  const promised = idle.idlePass!.quick_gains_show.split('|').map(Number);
  // Checks one direction only: what was found has to be promised, but not everything promised has
  // to be found.
  expect(found.map(({ type_id }) => type_id).filter((type) => !promised.includes(type))).toEqual([]);
});

test('what is said to come at any time while the heroes are idle does so on every pass', () => {
  demo.enter();
  const { cfg_itemCache: items, cfg_main_battleCache: passes } = ConfigManager;
  const promised = [...items.values()].filter(({ get_path }) => get_path.split('|').includes(String(wayOfTime)));
  // Ids are compared whole after the split, so 12 isn't found in '112|5'. One pass without the
  // item is enough to list it as missing.
  const missing = promised.filter(({ type_id }) =>
    [...passes.values()].some(({ quick_gains_show: found }) => !found.split('|').includes(String(type_id))),
  );
  expect([promised.length > 0, missing.map(({ name }) => name)]).toEqual([true, []]);
});

test('whoever empties his box every few minutes finds as much as whoever comes back after hours', () => {
  const game = demo.enter();
  const { instance: idle } = GuaJiDataCenter;
  const foundIn = (visits: number) => {
    const counts = () =>
      idle.idlePass!.quick_gains_show.split('|').map((type) => bagOf(game.player).count(Number(type)));
    const before = counts();
    for (let visit = 0; visit < visits; visit++) {
      // Sixteen visits move the clock by 45 minutes each, a single one by 12 hours, so both runs
      // cover the same time.
      vi.setSystemTime(Date.now() + (12 * 3_600_000) / visits);
      idle.m_hanging_reward_tos();
      game.stage.wait(500);
      game.closeDialogs();
    }
    return counts().map((count, index) => count - before[index]);
  };
  // Empties the box first, so that neither run gets what had gathered before.
  idle.m_hanging_reward_tos();
  game.stage.wait(500);
  game.closeDialogs();
  expect(foundIn(16)).toEqual(foundIn(1));
});
