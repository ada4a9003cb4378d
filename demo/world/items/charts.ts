import { ItemConst } from '#core/constants/ItemConst';
import { type Item, page } from './item.ts';

const { TYPE_ITEM } = ItemConst;

/** Describes an item of the bag's page for formation charts. */
const chart = (name: string, index: number, color: number, icon = `scroll_${index + 4}`): Item => ({
  type_id: 12030001 + index,
  name,
  icon,
  kind: ItemConst.ITEM_KIND_ZHENTU,
  color,
  big_type: TYPE_ITEM,
  bag_page_id: page.chart,
});

export const charts: Item[] = ['锋矢残卷', '八卦残卷'].map((name, index) => chart(name, index, 4 + index));

const soulIcons = ['spear_3', 'bow_3', 'shield_3', 'horse_13'];
const betterSoulIcons = ['halberd_7', 'bow_7', 'shield_7', 'horse_17'];

/** The souls of soldiers, and the better ones that are made of them. */
export const soldierSouls: readonly Item[] = [
  ...['枪兵之魂', '弓兵之魂', '盾兵之魂', '骑兵之魂'].map((name, index) => chart(name, index + 2, 3, soulIcons[index])),
  ...['先锋之魂', '神射之魂', '铁壁之魂', '虎贲之魂'].map((name, index) =>
    chart(name, index + 6, 5, betterSoulIcons[index]),
  ),
];

/** The items with which formation charts are learnt. */
export const chartItems: readonly Item[] = [...charts, ...soldierSouls];

export const chartPieces = soldierSouls
  .slice(0, 4)
  .map(({ type_id }, index) => ({ item_id: type_id, need_num: 3, target_item_id: soldierSouls[index + 4].type_id }));
