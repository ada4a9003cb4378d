/*
 * Feeds answers of the quick shop to one line through the dispatcher, as the game does, and reads
 * off whether it shows and at what price.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { forgetRole } from '#core/perRole';
import { useScenes } from '#test/screens/scenes';
import { startStage } from '#test/testStage';
import { CallType, GoodsPathButtonItem, GoodsPathButtonItemVo } from './GoodsPathButtonItem.ts';
import { m_quick_shop_info_toc, p_quick_shop } from './shopMessages.ts';

beforeEach(() => {
  startStage();
  useScenes();
});

afterEach(forgetRole);

test('of the offers for a missing item, the first for money that is left shows', () => {
  const offers = new GoodsPathButtonItem();
  offers.setVo(new GoodsPathButtonItemVo({ itemTypeId: 7 }));
  const answer = (item_id: number, ...shop: Partial<p_quick_shop>[]) => {
    const shop_items = shop.map((offer) => new p_quick_shop({ cost_type: ItemConst.COST_RMB, max_num: 1, ...offer }));
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_QUICK_SHOP, new m_quick_shop_info_toc({ item_id, shop_items }));
    // False means hidden; an empty text means visible without a price.
    return offers.visible && offers.labCost.text;
  };
  // One bought of at most one is sold out, so the line stays hidden.
  expect(answer(7, { buy_num: 1, cost_val: 6 })).toBe(false);
  // An answer about item 8 is ignored, because the line asked about item 7.
  expect(answer(8, { cost_val: 6 })).toBe(false);
  // The cheaper offer comes first but has another cost type, so the one for 30 is taken.
  expect(answer(7, { cost_type: 1001, cost_val: 9 }, { cost_val: 30 })).toBe('30元');
  // A button of the caller's own isn't changed by the answer to another question about the same item.
  offers.setVo(new GoodsPathButtonItemVo({ callType: CallType.Button, itemTypeId: 7, btnName: '12元' }));
  expect([answer(7), answer(7, { cost_val: 30 }), offers.btnBuy.label]).toEqual(['', '', '12元']);
  offers.destroy();
});
