import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { people } from '../../content/people.ts';
import { firstStarOf } from '../fighters.ts';
import { chartPieces } from './charts.ts';
import { equipment } from './equipment.ts';
import { type Item, page, prop } from './item.ts';

const { TYPE_ITEM, TYPE_DEBRIS } = ItemConst;

/** How many chips make a hero. */
const piecesPerHero = 50;
/** The number of a hero's chips, of which he is composed. */
export const chipOf = (heroType: number) => 30_000_000 + heroType;

/** The chips of all heroes. They have the star with which their hero comes. */
export const chips: Item[] = people.map(({ id, name, quality }) => ({
  type_id: chipOf(id),
  name: `${name}碎片`,
  icon: `chip_${id}`,
  kind: ItemConst.ITEM_KIND_HERO_CHIP,
  color: quality,
  nation: Math.floor(id / 100_000),
  star: firstStarOf({ quality }),
  sell_price: 2 * quality,
  sell_price_type: ItemConst.COST_HERO_HUN,
  ping_fen: 10 * quality,
  big_type: TYPE_DEBRIS,
  bag_page_id: page.prop,
  link: String(PanelEventConstants.ALL_HERO),
}));

/** Whether an item is the chip of a hero, or one that stands for any hero. */
export const isHeroChip = ({ kind }: Item) =>
  kind === ItemConst.ITEM_KIND_HERO_CHIP || kind === ItemConst.COST_DEBRIS_STAR;

/** The number of the item that is a whole hero, for rewards. */
export const cardOf = (heroType: number) => 60_000_000 + heroType;

/** The heroes as items, which rewards may bring. */
export const cards: Item[] = people.map(({ id, name, quality }) => ({
  type_id: cardOf(id),
  name,
  icon: String(id),
  kind: ItemConst.KIND_HERO,
  color: quality,
  nation: Math.floor(id / 100_000),
  prop_value: id,
  big_type: TYPE_ITEM,
}));

/** The number of the fragments that make a piece of equipment. */
export const fragmentOf = (equipType: number) => equipType + 10_000_000;
/** How many fragments make a piece of equipment. */
const piecesPerEquip = 30;

export const equipmentChips: Item[] = equipment.map(({ type_id, name, icon, color }) => ({
  type_id: fragmentOf(type_id),
  name: `${name}残片`,
  icon,
  color,
  kind: ItemConst.ITEM_KIND_EQUIP_CHIP,
  big_type: TYPE_DEBRIS,
  bag_page_id: page.equip,
  // A quarter of what shops ask for it at first.
  sell_price: 6 * color,
  sell_price_type: ItemConst.COST_MING_WANG,
}));

/** The recipes of heroes. They are composed on the screen that shows the missing ones, to which the bag leads. */
export const heroRecipes = people.map(({ id }) => {
  return { item_id: chipOf(id), need_num: piecesPerHero, target_item_id: cardOf(id) };
});

/** The other recipes: which items make which. */
export const recipes = [
  ...equipment.map(({ type_id }) => ({
    item_id: fragmentOf(type_id),
    need_num: piecesPerEquip,
    target_item_id: type_id,
  })),
  ...chartPieces,
];

/** Stands in lists for the chips of any hero. */
export const anyHeroChip = 30111001;

/** The chips that stand for any hero who comes with three stars. */
export const commonChip = 12090005;

/** The chips that stand for those of other heroes, but never for those of the hero whose star is raised. */
export const commonChips: Item[] = (
  [
    [4, '万能橙将碎片', '6星起升星，除武将自身的碎片外，还需其他武将的碎片，可用它代替。'],
    [5, '万能红将碎片', '6星起升星，除武将自身的碎片外，还需其他武将的碎片，可用它代替。也可用于解锁【战魂】。'],
    [6, '万能金将碎片', '解锁群雄金将的时装时，可代替金将碎片。'],
  ] as const
).map(([color, name, desc]) => {
  const star = firstStarOf({ quality: color });
  return prop(12090000 + color, name, `piece_${color}`, color, { kind: ItemConst.COST_DEBRIS_STAR, star, desc });
});
