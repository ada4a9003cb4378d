import { ItemConst } from '#core/constants/ItemConst';
import { p_kv, type p_shop_item } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { people } from '../../content/people.ts';
import type { Player } from '../../server/World.ts';
import { comingHeroes } from '../heroes/heroes.ts';
import { whoMayCome } from '../heroes/tavern.ts';
import { chipOf, fragmentOf } from '../items/chips.ts';
import { equipment } from '../items/equipment.ts';
import { gemsForBetter } from '../items/gems.ts';
import type { Item } from '../items/item.ts';
import {
  carvingStone,
  enchantingEssence,
  enchantingStone,
  supplies as materials,
  starSand,
} from '../items/itemTypes.ts';

const { COST_HERO_HUN: souls } = ItemConst;

/** One thing on the shelf of a shop. */
export type Goods = Partial<p_shop_item> &
  Pick<p_shop_item, 'item_id' | 'price'> & {
    /** How many a returning player has bought before he came. */
    readonly bought?: number;
  };

/** A discount: the purchase with this number costs only so many tenths of the price. */
export const stepOf = (purchase: number, discount: number) => new p_kv({ key: purchase, val: discount });
/** Goods that are sold from this day of the server on. */
export const fromDay = (day: number) => new p_kv({ key: ShopItemDataVO.KEY_OPEN_DAY, val: day });

/** How many goods fill the shelf of a high screen. On lower ones players scroll. */
export const onShelf = 12;

/** Some of the goods. Each refresh brings others. */
export const someOf = <Thing>(things: readonly Thing[], count: number, round: number) =>
  Array.from({ length: count }, (_, index) => things[(round * count + index) % things.length]);

const chipsOf = (isSold: (hero: number) => boolean) =>
  people
    .filter(({ id, quality }) => quality >= ColorUtil.QUALITY_ORANGE && isSold(id))
    .map(
      ({ id, quality }, index): Goods => ({
        item_id: chipOf(id),
        item_num: 5,
        price: 40 * (quality - 2),
        max_buy_num: index % 3 === 0 ? 1 : 4,
      }),
    );

/** The chips of all other heroes. */
export const heroChips = chipsOf((hero) => !comingHeroes.includes(hero));
/** The chips of heroes who weren't there at the beginning, if the player can draw them by now or has them. */
export const lateChipsFor = (player: Player) => chipsOf((hero) => whoMayCome(player, comingHeroes).includes(hero));

/** A gem for sale. A better one costs as much as those of which it can be made. */
export const gemForSale = ({ type_id, stage = 1 }: Item): Goods => ({
  item_id: type_id,
  price: 30 * gemsForBetter ** (stage - 1),
});

/** What many shops sell, with prices in gold. */
export const materialsForGold = materials.map((goods) => ({ ...goods, price: goods.price / 10 }));
export const forSouls = (goods: Goods): Goods => ({ ...goods, price_type: souls });

/** The equipment of a quality for sale. Better pieces ask for stars in the tower. */
export const equipmentOf = (quality: number, stars: number): Goods[] =>
  equipment
    .filter(({ color }) => color === quality)
    .flatMap(({ type_id }, index) => [
      {
        item_id: type_id,
        price: 700 * quality,
        show_price: 1000 * quality,
        max_buy_num: 1,
        other_limit: stars + 10 * index,
      },
      {
        item_id: fragmentOf(type_id),
        item_num: 5,
        price: 90 * quality,
        show_price: 120 * quality,
        max_buy_num: 10,
        other_limit: stars + 10 * index,
      },
    ]);

/** The materials that awaken equipment. They cost less than in the arena's shops. */
export const awakeningFrom = (stars: number): Goods[] =>
  [
    { item_id: ItemConst.EQUIP_WAKEFUL, item_num: 1, show_price: 1200 },
    { item_id: enchantingStone, item_num: 5, show_price: 600 },
    { item_id: enchantingEssence, item_num: 2, show_price: 1000 },
    { item_id: carvingStone, item_num: 5, show_price: 600 },
    { item_id: starSand, item_num: 3, show_price: 900 },
  ].map((goods, index) => ({
    ...goods,
    price: 0.7 * goods.show_price,
    max_buy_num: 10,
    other_limit: stars + 5 * index,
  }));
