import { ItemConst } from '#core/constants/ItemConst';
import { numbered } from '../rows.ts';
import { attack, type Gain, hp, magicDefence, physicalDefence, speed } from './attributes.ts';
import { type Item, page } from './item.ts';

const { TYPE_EQUIP } = ItemConst;

/** What the pieces of a quality are called, by its number. */
const qualityNames = ['', '精铁', '青铜', '镔铁', '赤金', '龙鳞', '天命'];

/**
 * The attributes of equipment are counted in parts: a piece has so many by its quality, and forging adds more. From
 * orange on a quality gives more than twice as much as the one before: heroes train long until they may wear it, and the
 * change has to be felt in their fights.
 */
const partsOfQuality = [0, 4, 8, 12, 18, 30, 100];
/** The kinds of equipment, with how much of which attribute a part gives. */
export const slots = [
  { kind: ItemConst.ITEM_KIND_WEAPON, name: '剑', icon: 'sword', attribute: attack, value: 24 },
  { kind: ItemConst.ITEM_KIND_ARMOR, name: '甲', icon: 'armour', attribute: hp, value: 460 },
  { kind: ItemConst.ITEM_KIND_ARMET, name: '盔', icon: 'helmet', attribute: physicalDefence, value: 25 },
  { kind: ItemConst.ITEM_KIND_SHOES, name: '靴', icon: 'boots', attribute: magicDefence, value: 28 },
];

/** The pieces of equipment: a whole set of each quality. */
export const equipment = [1, 2, 3, 4, 5, 6].flatMap((color) =>
  slots.map(({ kind, name, icon, attribute, value }) => ({
    type_id: kind * 1000 + color,
    name: qualityNames[color] + name,
    icon: `${icon}_${color}`,
    kind,
    color,
    big_type: TYPE_EQUIP,
    bag_page_id: page.equip,
    light: color === 6 ? 50 : 0,
    min_hero_lv: color === 1 ? 1 : 15 * color,
    suit_id: color >= 5 ? color : 0,
    ...numbered('ft_attr_', [`${attribute}|${value * partsOfQuality[color]}`, `${speed}|${color}`]),
  })),
);

/**
 * What several pieces of a suit add. It is less than a single better piece gives, so that nobody keeps old ones for it.
 */
export const suits = [5, 6].flatMap((suit_id) =>
  [2, 4].map((num) => ({ suit_id, num, gain: [attack, 3 * suit_id * num] satisfies Gain })),
);

export const mounts: readonly Item[] = ['赤兔', '的卢', '绝影'].map((name, index) => ({
  type_id: 20120001 + index,
  name,
  icon: `horse_${index + 1}`,
  kind: ItemConst.ITEM_KIND_RIDE,
  color: 6 - index,
  big_type: TYPE_EQUIP,
  bag_page_id: page.equip,
}));

/** The mount of 赵云, which nobody else can ride. */
export const loyalMount: Item = {
  ...mounts[1],
  type_id: 20120004,
  name: '白龙驹',
  icon: 'horse_4',
  color: 5,
  hero_limit: 230301,
};

export const souls: Item[] = [1, 2, 3, 4].map((place) => ({
  type_id: 20210000 + place,
  name: `${'黄玄地天'[place - 1]}字战魂`,
  icon: `soul_${place}`,
  kind: 2020 + place,
  color: 2 + place,
  star: place,
  big_type: TYPE_EQUIP,
  bag_page_id: page.soul,
}));
