/*
 * Plays the collecting of silver and forage in the demo world, from the tap on a button to the
 * changed amounts, labels and red points. The tests enter the game, open dialogs by their commands
 * and read the texts and items on the screen. Where a special state is needed, `server.push` sends
 * a message unasked and `server.answer` sets the reply to a request. Waiting on the stage lets
 * timers and redraws take place.
 */
import { expect, test, vi } from 'vitest';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_item } from '#core/net/sharedRecords';
import { roleOf } from '#demo/world/role';
import { m_activity_info_tos, m_activity_list_toc } from '#modules/events/activity/activityMessages';
import { m_time_activity_info_toc, p_time_activity_info } from '#modules/events/timeActivity/timeActivityMessages';
import { Purse } from '#modules/home/mainui/Purse';
import { m_role_attr_change_toc, p_attr_kv } from '#modules/people/role/roleMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { TaxDataCenter } from './TaxDataCenter.ts';
import { m_tax_silver_info_toc, m_tax_silver_info_tos, p_tax_silver } from './taxMessages.ts';
import { TaxItem } from './view/TaxItem.ts';

const demo = useDemoWorld();

test('silver and forage are collected as often as is left, for gold where they cost some', () => {
  const game = demo.enter();
  const { attr } = roleOf(game.player);
  const { silver, gold, forage } = attr;
  game.raise(ModuleCommand.OPEN_TAX_DIALOG);
  expect(game.findAll(TaxItem).map(({ btnFetch }) => btnFetch.label)).toEqual(['免费领取', '20 领取', '50 领取']);
  expect(game.texts.join()).not.toContain('粮草');
  game.tapOn('20 领取');
  expect([attr.silver - silver, gold - attr.gold]).toEqual([100_000, 20]);
  expect(game.texts).toContain('剩余：5');
  // Five taps use up the way for 50 gold. Its button then reads '更多次数', and a tap on it tells
  // which VIP level allows more instead of sending a request.
  for (let times = 0; times < 5; times++) game.tapOn('50 领取');
  game.tapOn('更多次数');
  expect(game.texts.join()).toContain('提升至VIP10级');

  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_TAX_FORAGE_DIALOG);
  expect(game.texts).toContain('每日累充30元可获得15万粮草');
  game.tapOn('免费领取');
  expect(attr.forage - forage).toBe(500);
  // The free way is the same on all VIP levels, so it ends as '已领完' and never offers more.
  expect(game.findAll(TaxItem)[0].btnFetch.label).toBe('已领完');
  expect(TaxDataCenter.instance.checkRed(GameConst.ITEM_TYPE_FORAGE)).toBe(false);
});

test('a collection for more gold than the player has is grey until he has it', () => {
  const game = demo.enter();
  // The key under which the message below carries the player's gold, not an amount.
  const gold = 4;
  game.setRole({ gold: 30 });
  game.raise(ModuleCommand.OPEN_TAX_DIALOG);
  const grey = () => game.findAll(TaxItem).map(({ btnFetch }) => btnFetch.gray);
  // The ways cost 0, 20 and 50, so 30 gold falls short only for the third.
  expect(grey()).toEqual([false, false, true]);
  // Raises the gold to exactly the third price, which must be enough, while the dialog stays open.
  game.server.push(new m_role_attr_change_toc({ changes: [new p_attr_kv({ key: gold, val: 50 })] }));
  game.stage.wait(100);
  expect(grey()).toEqual([false, false, false]);
});

test('the hint beside forage tells what recharging brings now, and is gone where nobody can pay', () => {
  const game = demo.enter();
  const { LIMIT_TIME_ACC_RECHARGE: type } = ActSubType;
  // 200,000 differs from the usual 15万 of the fixed text, so the hint can only come from these
  // goals.
  const rewards = [new p_item({ type_id: ItemConst.COST_FORAGE, num: 200_000 })];
  const info = [new p_time_activity_info({ id: 1, max_progress: 45, rewards })];
  game.server.answer(m_activity_info_tos, (asked) =>
    asked.type === type ? new m_time_activity_info_toc({ type, info }) : undefined,
  );
  const hint = () => game.texts.find((text) => text.startsWith('每日累充'));
  game.raise(ModuleCommand.OPEN_TAX_FORAGE_DIALOG);
  expect(hint()).toBe('每日累充45元可获得20万粮草');
  game.closeDialogs();
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  game.raise(ModuleCommand.OPEN_TAX_FORAGE_DIALOG);
  // Restored before the check, so that a failure there doesn't leave the mock to the next tests.
  // The hint was already worked out when the dialog opened.
  showsRecharge.mockRestore();
  expect(hint()).toBeUndefined();
});

test('nobody is promised forage for money once the activity that brings it is over', () => {
  const game = demo.enter();
  // An empty list means that no activity is open, the one for recharging included.
  game.server.push(new m_activity_list_toc());
  game.raise(ModuleCommand.OPEN_TAX_FORAGE_DIALOG);
  // Both the promise and the button beside it must be gone, since the whole hint box is hidden.
  expect(game.texts.filter((text) => text.includes('累充') || text === '前 往')).toEqual([]);
});

test('whoever collects silver isn’t led there once more', () => {
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG);
  game.stage.wait(100);
  const signs = () => game.findAll(Purse).map(({ add1, add2 }) => [add1.visible, add2.visible]);
  expect(signs()).toEqual([[true, true]]);
  game.raise(ModuleCommand.OPEN_TAX_DIALOG);
  game.stage.wait(100);
  // The last purse belongs to the dialog opened last. Its sign for silver is gone because
  // `hasMore` finds the silver dialog open; the one for gold stays.
  expect(signs().at(-1)).toEqual([false, true]);
});

test('only the free way counts as waiting', () => {
  const game = demo.enter();
  // The free way has 0 left and the second has 2; `checkRed` looks only at the first, so the 2
  // must not count.
  const ways = [0, 2].map((remain_times, index) => new p_tax_silver({ tax_type: index + 1, remain_times }));
  game.server.push(new m_tax_silver_info_toc({ info_list: ways }));
  expect(TaxDataCenter.instance.checkRed()).toBe(false);
});

test('when new silver is due, the server is asked for it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TAX_DIALOG);
  const asked = () => game.server.sent(m_tax_silver_info_tos).length;
  // Opening the dialog already sends requests, so the later checks compare with this count.
  const before = asked();
  game.stage.wait(2000);
  expect(asked()).toBe(before);
  // Even if the server's time is always over, it is asked only once a second.
  game.server.answer(m_tax_silver_info_tos, () => new m_tax_silver_info_toc({ refresh_time: 1 }));
  game.server.push(new m_tax_silver_info_toc({ refresh_time: 1 }));
  game.stage.wait(3000);
  // A time of 1 is long past, so the dialog's timer asks at each of the three seconds.
  // `updateTaxList` adds no request of its own, as it sets its timer only for a time still to
  // come.
  expect(asked() - before).toBe(3);
});

test('new silver calls the player also while he is elsewhere', () => {
  const game = demo.enter();
  const told = (remain_times: number, seconds: number) =>
    new m_tax_silver_info_toc({
      refresh_time: DataCenter.serverTimeSeconds + seconds,
      info_list: [new p_tax_silver({ tax_type: 1, remain_times })],
    });
  // Due in 60 seconds, so the data centre asks again after (60 + 1) * 1000 ms. At 50 seconds
  // nothing has changed; at 62 the reply has brought one collection. No tax dialog is open
  // meanwhile.
  game.server.push(told(0, 60));
  game.server.answer(m_tax_silver_info_tos, () => told(1, 3600));
  game.stage.wait(50_000);
  expect(TaxDataCenter.instance.checkRed()).toBe(false);
  game.stage.wait(12_000);
  expect(TaxDataCenter.instance.checkRed()).toBe(true);
});
