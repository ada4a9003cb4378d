import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import type { Item } from '../items/item.ts';

/** A material by which heroes grow, beside levels and stars. `stock` is how much rich players begin with. */
type Material = Item & { readonly color: number; readonly stock: number };

/** War souls rise with jade, and exchange their skills for the stone. */
export const [soulJade, soulStone] = [12000161, 12000162] as const;

/** The item that a totem takes. Each has its own. */
export const totemFragment = (totemId: number) => 12_710_000 + totemId;

/** The items for titles, star charts, war souls, formation charts and biographies, which make all heroes stronger. */
export const [titleDecree, starDust, soulIron, chartSeal, annals] = [
  12000171, 12000172, 12000173, 12000174, 12000175,
] as const;

export const heroMaterials: readonly Material[] = [
  { type_id: soulJade, name: '战魂玉', icon: 'jade_33', color: 4, stock: 2400 },
  { type_id: soulStone, name: '洗炼石', icon: 'washing', color: 5, stock: 60 },
  { type_id: GameConst.ITEM_TYPE_TEMPLE_SOUL, name: '星魂', icon: 'gem_15', color: 5, stock: 40 },
  { type_id: titleDecree, name: '晋封诏书', icon: 'scroll_9', color: 5, stock: 60 },
  {
    type_id: ItemConst.ITEM_TU_JIAN_PING_FEN,
    name: '图鉴评分',
    icon: 'book_11',
    color: 5,
    stock: 320,
    desc: '激活图鉴所得，用来点亮星图。',
  },
  { type_id: starDust, name: '星屑', icon: 'gem_11', color: 4, stock: 900 },
  { type_id: soulIron, name: '铸魂铁', icon: 'bars_4', color: 4, stock: 700 },
  { type_id: chartSeal, name: '阵图印', icon: 'token_18', color: 5, stock: 40 },
  { type_id: annals, name: '史官竹简', icon: 'slips', color: 5, stock: 60 },
  ...['白虎', '玄武', '青龙', '朱雀', '麒麟'].map((name, index) => ({
    type_id: totemFragment(1001 + index),
    name: `${name}兽灵碎片`,
    icon: `jade_${index + 51}`,
    color: 4 + Math.floor(index / 4),
    stock: 24 - 6 * index,
  })),
];

/** The materials that shops sell. The score of the collection can only be earned. */
export const materialsForSale = heroMaterials.filter(({ type_id }) => type_id !== ItemConst.ITEM_TU_JIAN_PING_FEN);
