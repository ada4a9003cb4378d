/*
 * Decides which privilege can help a player who runs short of something, and whether that
 * privilege has put aside enough to be worth offering. The first step turns a shop or an item into
 * a privilege id, with 0 for none. The second looks up a test under the id of a privilege and
 * applies it to the listed rewards.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import type { p_item } from '#core/net/sharedRecords';
import { ShopDataCenter } from '../shop/ShopDataCenter.ts';
import { ShopVO } from '../shop/ShopVO.ts';
import { ForeverPrivilegeVo } from './ForeverPrivilegeVo.ts';

const type = ForeverPrivilegeVo;
const forage = 1026;
const arenaMedal = 1031;

/** The privilege that helps a player who lacks something in a shop, or an item elsewhere; 0 for none. */
export function privilegeFor(itemType: number, shopId: number): number {
  if (shopId === ShopVO.GOLD_EQUIP_ONE_SHOP) return type.FOREVER_PRIVILEG_TRIAL;
  if (shopId === ShopVO.RANDOM_BOSS_SHOP) return type.FOREVER_PRIVILEG_BARBARIAN;
  // Any other shop settles the choice here, even if its answer is 0. The item type counts only
  // when no positive shop id is given.
  if (shopId > 0) return ShopDataCenter.instance.getShopPrivilegeId(shopId);
  if (itemType === ItemConst.TREASURE_COMMON || itemType === ItemConst.TREASURE_ADVANCED) {
    return type.FOREVER_PRIVILEG_TREASURE;
  }
  return itemType === forage ? type.FOREVER_PRIVILEG_GRAIN : 0;
}

/** Whether a reward that the privilege has put aside is large enough to offer the privilege. */
type Test = (reward: p_item, itemType: number) => boolean;

/**
 * Ignores the type of the reward and of the lacking item; only the amount counts, and the limit
 * itself is enough.
 */
const atLeast =
  (amount: number): Test =>
  ({ num }) =>
    num >= amount;

const tests: Readonly<Record<number, Test>> = {
  [type.FOREVER_PRIVILEG_HERO]: ({ type_id, num }, itemType) =>
    type_id === itemType && num >= GameValues.gold(3000, type_id),
  [type.FOREVER_PRIVILEG_ARENA]: ({ type_id, num }, itemType) =>
    type_id === itemType &&
    ((type_id === ItemConst.COST_MING_WANG && num >= 3000) || (type_id === arenaMedal && num >= 1000)),
  [type.FOREVER_PRIVILEG_MYSTERY]: ({ type_id, num }) =>
    type_id === ItemConst.COST_GOLD && num >= GameValues.gold(3000, type_id),
  [type.FOREVER_PRIVILEG_FAMILY]: atLeast(3000),
  [type.FOREVER_PRIVILEG_TRIAL]: atLeast(3000),
  [type.FOREVER_PRIVILEG_BARBARIAN]: atLeast(3000),
  [type.FOREVER_PRIVILEG_TREASURE]: atLeast(20),
  [type.FOREVER_PRIVILEG_GRAIN]: atLeast(100_000),
};

/**
 * One reward must pass alone, as amounts aren't added up: with a limit of 3000, two rewards of
 * 2000 fail. An empty list or a privilege without a test gives false.
 */
export const isWorthOffering = ({ privilege_id, listedRewards }: ForeverPrivilegeVo, itemType: number) =>
  listedRewards.some((reward) => tests[privilege_id]?.(reward, itemType));
