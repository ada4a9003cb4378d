/*
 * Holds usable items against their own descriptions in the demo world. Each one is put into the
 * bag and used by a message, and the names of what it brings are looked for in the first section
 * of its tip. A second test checks that the items which the demo world uses singly aren't marked
 * for use in batches.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { send } from '#core/net/send';
import { uses } from '#demo/world/items/bag';
import { bagOf } from '#demo/world/items/items';
import { MazeDataCenter } from '#modules/adventures/maze/MazeDataCenter';
import { sectionsOf } from '#modules/gear/itemTips/tip/sectionsOf';
import { useDemoWorld } from '#test/demoGame';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { m_item_show_gains_toc, m_item_use_tos } from '../goods/goodsMessages.ts';

const demo = useDemoWorld();

/** Chests of choice list what is in them; some things bring no goods, but another fight, or new strength for one. */
const givesOther = ({ kind, type_id }: ConfigManager.cfg_item) =>
  kind === ItemConst.COST_SELECT_BOX || [ItemConst.WORLD_BOSS_BUY, MazeDataCenter.POTION].includes(type_id);

test('what can be used gives something, and nothing that its description doesn’t name', () => {
  let gains: string[] = [];
  // Notes the gains as they come by and hands each message on unchanged.
  const game = demo.enter((message) => {
    if (message instanceof m_item_show_gains_toc) {
      gains = message.gains.map(({ type_id }) => GoodsVO.GetVoByTypeId(type_id).name);
    }
    return message;
  });
  game.setRole({ level: 100 });
  const usable = [...ConfigManager.cfg_itemCache.values()].filter((item) => item.can_use && !givesOther(item));
  const surprises = usable.flatMap(({ type_id, name }) => {
    // Emptied for each item, or one that brings nothing would be judged by the gains of the item
    // before.
    gains = [];
    const { id } = bagOf(game.player).add(type_id);
    send(new m_item_use_tos({ goods_id: id, usenum: 1 }));
    game.stage.frame();
    const goods = GoodsVO.GetVoByTypeId(type_id);
    const [{ text = '' } = {}] = sectionsOf(goods, { goods });
    // The length is checked as well, since every() is true for an empty list.
    const isTold = gains.length > 0 && gains.every((gain) => text.includes(gain));
    return isTold ? [] : [`${name}：${text} → ${gains.join('、')}`];
  });
  // The count makes sure that the filter has left items to check; with none, there could be no
  // surprises.
  expect([usable.length > 5, surprises]).toEqual([true, []]);
});

test('items that are used one at a time ask for no number', () => {
  demo.enter();
  const counted = [...uses.keys()].filter((typeId) => ConfigManager.cfg_itemCache.get(typeId)?.batch_use);
  expect([uses.size > 2, counted]).toEqual([true, []]);
});
