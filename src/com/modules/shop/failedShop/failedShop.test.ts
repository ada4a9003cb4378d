/*
 * Follows a shop after a defeat from its opening to its end, with messages pushed as the server
 * would send them. The first test goes from the tip to the dialog and buys until the limit is
 * reached; the second watches the shop run out.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { p_kv } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { roleOf } from '#demo/world/role';
import { useDemoWorld } from '#test/demoGame';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FailedShopDialog } from './dialog/FailedShopDialog.ts';
import { FailedShopTips } from './dialog/FailedShopTips.ts';
import { FailedShopDataCenter } from './FailedShopDataCenter.ts';
import { m_failed_shop_info_toc, m_failed_shop_open_toc, m_failed_shop_update_toc } from './failedShopMessages.ts';
import { FailedShopItem } from './view/FailedShopItem.ts';

const { TYPE_SHOP_TOWER: tower } = FailedShopDataCenter;
const demo = useDemoWorld();

/**
 * A function, because the closing time has to be reckoned from the moment of the call.
 */
const inSeconds = (seconds: number) => new p_kv({ key: tower, val: roleState.serverTimeSeconds + seconds });

test('the player is told once of a shop that has come, and spends gold there only when he has agreed', () => {
  const game = demo.enter();
  game.server.push(new m_failed_shop_open_toc({ open_list: [inSeconds(60)] }));
  // Shops from the opening list are stored without being marked as new, so there is nothing to
  // tell. The update below does mark its shop.
  expect(TipsUtil.openFailShopTips(tower)).toBe(false);
  game.server.push(new m_failed_shop_update_toc({ open_list: inSeconds(600) }));
  expect(TipsUtil.openFailShopTips(tower)).toBe(true);
  game.stage.wait(400);
  // The tip has opened in the meantime and removed the mark.
  expect(TipsUtil.openFailShopTips(tower)).toBe(false);
  game.tapOn('前 往');
  expect(game.findAll(FailedShopTips)).toHaveLength(0);

  const gold = roleOf(game.player).attr.gold;
  const [first] = game.findAll(FailedShopItem);
  // Tapping the button only asks. Before the first consent 0 gold is spent, before the second 45;
  // after both it is 90.
  for (let purchase = 0; purchase < 2; purchase++) {
    game.tap(first.buyBtn);
    expect(gold - roleOf(game.player).attr.gold).toBe(45 * purchase);
    game.tapOn('确 认');
  }
  // With 2 of 2 bought, the tap goes to the server without a question, and its refusal appears as
  // text.
  game.tap(first.buyBtn);
  expect(gold - roleOf(game.player).attr.gold).toBe(90);
  expect([first.limitTxt.text, first.buyBtn.gray]).toEqual(['限购：2/2', true]);
  expect(game.texts).toContain('已经达到购买上限');
  // Ends the shop now, so that a second later the data center drops it and stops its timer.
  game.server.push(new m_failed_shop_update_toc({ open_list: inSeconds(0) }));
  game.stage.wait(1000);
});

test('when its time is over, the shop goes, and with it whatever shows it', () => {
  const game = demo.enter();
  const onGone = vi.fn();
  DispatchManager.addEventListener(`${ModuleCommand.UPDATE_FAILED_SHOP_OUT}${tower}`, game, onGone);
  game.server.push(new m_failed_shop_update_toc({ open_list: inSeconds(3) }));
  game.raise(ModuleCommand.OPEN_FAILED_SHOP_DIALOG, tower);
  // Gives the open dialog the same end as the data center, so that both run out together.
  game.server.push(new m_failed_shop_info_toc({ shop_id: tower, end_time: inSeconds(3).val }));
  expect(FailedShopDataCenter.instance.isShowShopIcon(tower)).toBeGreaterThan(0);
  game.stage.wait(3000);
  // The last second is over: the shop has no button any more, but its dialog closes only a moment later.
  expect([onGone.mock.calls.length, FailedShopDataCenter.instance.isShowShopIcon(tower)]).toEqual([0, 0]);
  game.stage.wait(1000);
  expect([onGone.mock.calls.length, FailedShopDataCenter.instance.getEndTime(tower)]).toEqual([1, 0]);
  expect(game.findAll(FailedShopDialog)).toHaveLength(0);
  // The dispatcher is shared, so the listener must not outlast the test.
  DispatchManager.removeEventListenerAllCaller(game);
});
