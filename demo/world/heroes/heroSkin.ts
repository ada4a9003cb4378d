/*
 * Provides the fashions of heroes: their table rows, their items, and the requests to list, wear
 * and unlock them. All rows come from the wardrobe, and a fashion's number alone decides whether
 * it costs chips or money, and how much it adds. What a player owns is kept in one map, which
 * `giveSkin` fills and the other functions consult. Which fashion is worn is stored on the heroes
 * in the roster instead.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';
import {
  m_hero_skin_active_toc,
  m_hero_skin_active_tos,
  m_hero_skin_info_toc,
  m_hero_skin_info_tos,
  m_hero_skin_load_tos,
  p_hero_skin,
} from '#modules/heroes/heroSkin/heroSkinMessages';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { wardrobe } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { payWithChips } from '../costs.ts';
import { attack, attributeCells, type Gain, hp } from '../items/attributes.ts';
import { wayInto } from '../items/items.ts';
import { refusal } from '../refusal.ts';
import { rosterOf } from './heroes.ts';
import { changed } from './heroGrowth.ts';

/** Whether a fashion is bought with chips. The others are sold for money. */
const isForChips = (skinId: number) => skinId < 2_000_000;
/**
 * In chips, for each fashion that is bought with them.
 */
const price = 60;
/** What a fashion for sale is worth in gold. */
export const skinGold = 680;
/** The end time of fashions that the player keeps. */
const forGood = 0;

/**
 * Fashions sold for money give more: 500 attack and 6000 life, against 300 and 3600. These gains
 * fill the table cells and also count in `skinGains`, so both stay equal.
 */
const gainsOf = (skinId: number): Gain[] => [
  [attack, isForChips(skinId) ? 300 : 500],
  [hp, isForChips(skinId) ? 3600 : 6000],
];

/**
 * A `cost_chip` of 0 marks a fashion as sold for money; `skinsForSale`, `unlock` and the item's
 * `get_path` rely on that. The nation comes from the digits of the hero's number above the lowest
 * five, modulo 4: 512345 gives 5, and so 1.
 */
const skins = wardrobe.map(({ id: skin_id, person, name }) => ({
  skin_id,
  hero_type_id: person.id,
  skin: String(skin_id),
  skin_half: String(skin_id),
  skin_half_scale: 100,
  skin_name: name,
  desc: isForChips(skin_id) ? '霞光织锦，出征必胜。' : '霜雪为甲，不染纤尘。',
  cost_chip: isForChips(skin_id) ? price : 0,
  nation: Math.floor(person.id / 100_000) % 4,
  color: person.quality,
  ...attributeCells(gainsOf(skin_id)),
}));

/** The fashion of a hero that is sold in a certain way: each hero with fashions has one for chips and one for money. */
const skinOf = (heroType: number, isMeant: (skinId: number) => boolean) =>
  skins.find(({ hero_type_id, skin_id }) => hero_type_id === heroType && isMeant(skin_id))!.skin_id;
/**
 * Both lookups expect a hero who has fashions, and throw for any other.
 */
export const skinForChips = (heroType: number): number => skinOf(heroType, isForChips);
export const skinForSale = (heroType: number): number => skinOf(heroType, (skinId) => !isForChips(skinId));

export const skinsForSale = skins.filter(({ cost_chip }) => cost_chip === 0).map(({ skin_id }) => skin_id);
export const isSkin = (typeId: number) => skins.some(({ skin_id }) => skin_id === typeId);

/** The player's fashions, with their end times. */
const ownedBy = perPlayer(() => new Map<number, number>());

export const hasSkin = (player: Player, skinId: number) => ownedBy(player).has(skinId);

/** What all heroes gain by the player's fashions. */
export const skinGains = (player: Player): Gain[] => [...ownedBy(player).keys()].flatMap(gainsOf);

function skinsOf(player: Player, hero_type_id: number): m_hero_skin_info_toc {
  const own = skins.filter((skin) => skin.hero_type_id === hero_type_id && ownedBy(player).has(skin.skin_id));
  // Reads the first copy of the hero, which is enough because `wear` dresses all copies alike. It
  // is 0 if the player doesn't have the hero.
  const skin_id = rosterOf(player).find(({ type_id }) => type_id === hero_type_id)?.skin_id ?? 0;
  const active_list = own.map((skin) => new p_kv({ key: skin.skin_id, val: ownedBy(player).get(skin.skin_id)! }));
  return new m_hero_skin_info_toc({ info: new p_hero_skin({ hero_type_id, skin_id, active_list }) });
}

/**
 * Dresses every copy of the hero in the roster. The number 0 takes the fashion off, so it skips
 * the check of ownership.
 */
function wear(player: Player, { hero_type_id, skin_id }: m_hero_skin_load_tos): Answers {
  const hero_list = rosterOf(player).filter(({ type_id }) => type_id === hero_type_id);
  if (skin_id > 0 && !ownedBy(player).has(skin_id)) return refusal('尚未拥有该时装');
  for (const hero of hero_list) hero.skin_id = skin_id;
  return [changed(...hero_list), skinsOf(player, hero_type_id)];
}

/**
 * Adds a fashion without asking for payment, so callers settle that first. The number must be one
 * of `skins`, or this throws. Giving a fashion twice changes nothing, as the map holds it once.
 */
export function giveSkin(player: Player, skin_id: number): Message[] {
  const { hero_type_id } = skins.find((one) => one.skin_id === skin_id)!;
  ownedBy(player).set(skin_id, forGood);
  return [new m_hero_skin_active_toc({ skin_id, end_time: forGood }), skinsOf(player, hero_type_id)];
}

function unlock(player: Player, { skin_id, goods_list }: m_hero_skin_active_tos): Answers {
  const skin = skins.find((one) => one.skin_id === skin_id);
  // Checked before payment, so that no chips are spent on a fashion that is unknown, sold for
  // money or already owned.
  if (!skin || skin.cost_chip === 0 || ownedBy(player).has(skin_id)) return refusal('该时装无法解锁');
  // The last argument rates a chip by its color: 1 if it matches the fashion's, otherwise 0.
  const paid = payWithChips(player, goods_list, skin.cost_chip, ({ color }) => Number(color === skin.color));
  // The messages about the payment go first, then those about the new fashion. If the payment
  // fails, nothing is given.
  return paid ? [...paid, ...giveSkin(player, skin_id)] : refusal('碎片不足');
}

/** The fashions of heroes. */
export const heroSkin = feature()
  .sparseTable(tables.cfg_hero_skin, skins)
  .sparseTable(
    tables.cfg_item,
    skins.map(({ skin_id, skin_name, color, desc, cost_chip }) => ({
      type_id: skin_id,
      name: skin_name,
      icon: String(skin_id),
      kind: ItemConst.ITEM_KIND_HERO_SKIN,
      color,
      desc,
      trans_attr: '0',
      params_list: '0',
      get_path: cost_chip > 0 ? '0' : String(wayInto(ShopVO.HERO_SKIN_SHOP)),
    })),
  )
  .answer(m_hero_skin_info_tos, ({ hero_type_id }, player) => skinsOf(player, hero_type_id))
  .answer(m_hero_skin_load_tos, (request, player) => wear(player, request))
  .answer(m_hero_skin_active_tos, (request, player) => unlock(player, request))
  .opensWith(ModuleCommand.OPEN_HERO_SKIN_DIALOG, (player) => rosterOf(player)[0].type_id)
  .opensWith(ModuleCommand.OPEN_HERO_SKIN_DEBRIS_SELECT_DIALOG, () => skins[0].skin_id)
  .opensWith(
    ModuleCommand.OPEN_HERO_SKIN_ACTIVITE_DIALOG,
    () => new m_hero_skin_active_toc({ skin_id: skins[1].skin_id, end_time: forGood }),
  )
  .opensWith(ModuleCommand.OPEN_HERO_SKIN_SHOP_TIP_DIALOG, () => ({ goods: GoodsVO.GetVoByTypeId(skins[1].skin_id) }));
