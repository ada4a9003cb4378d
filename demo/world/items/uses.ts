/*
 * Finds the sentence that tells the player what an item is for. Sentences are written in rows,
 * each with the type ids it serves, and are turned once at load into a map from type id to
 * sentence. A second table makes sentences from an item's kind, for groups too large or too varied
 * to list by id. The lookup goes from the kind of gems to the item's own id, then to its kind, and
 * ends with a keepsake text, so a caller gets a sentence even for an item that neither table
 * knows.
 */
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { kitLore, mirrorLore, refineDust, strengthenOre, weaponStones } from '../gear/lordItems.ts';
import {
  annals,
  chartSeal,
  soulIron,
  soulJade,
  soulStone,
  starDust,
  titleDecree,
  totemFragment,
} from '../heroes/heroMaterials.ts';
import type { Item } from './item.ts';
import * as types from './itemTypes.ts';

/** What items are for, if neither they themselves nor their kind tell it. */
const uses: readonly (readonly [text: string, typeIds: readonly number[]])[] = [
  ['贵重的货币，可在各处商店购买珍品。', [ItemConst.COST_GOLD]],
  ['通用的货币，锻造装备、购买物品都用得上。', [ItemConst.COST_SILVER]],
  ['积满后主公升级，开启更多玩法。', [ItemConst.COST_EXP]],
  ['可在【武将商店】与【阵图商店】兑换物品。', [ItemConst.COST_HERO_HUN]],
  ['可在【竞技商店】与【主公商店】兑换物品。', [ItemConst.COST_MING_WANG]],
  ['【国战】中调动部队时消耗。', [ItemConst.COST_FORAGE]],
  ['派遣武将处理【政务】时消耗。', [ItemConst.COST_TRIVAL]],
  ['可在【功勋商店】兑换物品。', [GameConst.ITEM_TYPE_GONG_JI]],
  ['可在【虎符商店】兑换物品。', [ItemConst.COST_HUFU]],

  ['在【铁匠铺】为装备升星时使用。', [types.starSand]],
  ['在【铁匠铺】刻印装备时使用。', [types.carvingStone]],
  ['在【铁匠铺】附魔装备时使用。', [types.enchantingStone, types.enchantingEssence]],
  ['装备各项满级后，觉醒时使用。', [ItemConst.EQUIP_WAKEFUL]],
  ['为【军团兵器】充能时使用。', [ItemConst.SYMBOL_BREED]],
  ['为【军团兵器】升星时使用。', [ItemConst.SYMBOL_BREED_STAR]],
  ['为【军团兵器】进阶时使用。', [ItemConst.SYMBOL_STAGE]],
  ['强化【主公装备】时使用。', [strengthenOre]],
  ['精炼【主公装备】时使用。', [refineDust]],
  ['提升主公宝镜的技能时使用。', [mirrorLore]],
  ['提升主公锦囊的技能时使用。', [kitLore]],
  ['【神兵】进阶时使用。', weaponStones.map(({ type_id }) => type_id)],

  ['高星武将升星时使用。', [ItemConst.ITEM_HERO_STAGE_BIG]],
  ['提升【战魂】时使用。', [soulJade]],
  ['洗炼【战魂】时使用。', [soulStone]],
  ['在【占星台】开启星位时使用。', [GameConst.ITEM_TYPE_TEMPLE_SOUL]],
  ['晋升高阶【头衔】时使用。', [titleDecree]],
  ['点亮【星图】时使用。', [starDust]],
  ['【铸魂】时使用。', [soulIron]],
  ['提升【阵图】时使用。', [chartSeal]],
  ['【武将列传】升星时使用。', [annals]],
  ['唤醒、提升【兽灵】时使用。', [1001, 1002, 1003, 1004, 1005].map(totemFragment)],

  ['在【马厩】驯养良驹时使用。', [ItemConst.COST_RIDE_GRAIN]],
  ['在【马厩】加快驯养时使用。', [types.whip]],
  ['坐骑升星时使用。', [types.starStone]],
  ['精炼坐骑时使用。', [types.ironForMounts]],
  ['提升坐骑技能与【坐骑图鉴】时使用。', [types.bookPage]],

  ['【竞技场】免费次数用完后，每个可挑战一次。', [ItemConst.ITEM_YUANG_WU_LING_ID]],
  ['【组队讨伐】免费次数用完后，每个可讨伐一次。', [ItemConst.JINGLI]],
  ['刷新【政务】时使用。', [ItemConst.ITEM_TRAVEL_REFRESH_ID]],
  ['每三枚可在【国战】中换取一份战利品。', [types.spoilsToken]],
  ['在【寻宝】的秘宝中使用，每个可寻宝一次。', [ItemConst.TREASURE_ADVANCED]],
  ['【新春庆典】中挑战年兽时使用。', [types.firecracker]],
  ['可在【新春庆典】兑换物品。', [ItemConst.COST_SPRING_SCORE]],
  ['每张可抽取一次军备奖励。', [ItemConst.PREPARE_LOTTETY]],
  ['祭祀时用作祭品。', [ItemConst.PREPARE_LOW_SACRIFICE, ItemConst.PREPARE_SENIOR_SACRIFICE]],
  ['在【冰窟寻宝】中用来破冰。', [ItemConst.ICE_HAMMER]],
  ['在【拼图寻宝】中用来点亮拼图。', [1, 2, 3, 4, 5].map(types.puzzleItem)],
  ['竞技场取胜的凭证，可激活头像框「龙争虎斗」。', [types.pennant]],
];
/**
 * A row with two ids becomes two entries with the same text, as for the enchanting stone and
 * essence. If an id stood in two rows, the later row would win, since a Map keeps the last value
 * set for a key.
 */
const textOf = new Map(uses.flatMap(([text, typeIds]) => typeIds.map((typeId) => [typeId, text] as const)));

/**
 * The type promises a function for any number, but few kinds have one, so a lookup here has to
 * allow for undefined.
 */
const kinds: Readonly<Record<number, (item: Item) => string>> = {
  // The functions get the whole item so that a text can hold its name: an item named 甲 gives
  // 获得后，武将甲即归入麾下。
  [ItemConst.KIND_HERO]: ({ name }) => `获得后，武将${name}即归入麾下。`,
  [ItemConst.ITEM_KIND_FASHION]: () => '主公的时装，获得后即可换上。',
  [ItemConst.ITEM_KIND_ZHENTU]: () => '研习【阵图】时使用。',
  // This key is compared with an item's kind, not with its type id, unlike the COST constants in
  // the rows above.
  [ItemConst.COST_BRAND]: () => '在【集字有礼】中集齐，可兑换奖励。',
};

/** The text of things that are of no use any more. Shops shouldn't sell them. */
export const memento = '昔日征战所得，留作纪念。';

/** The text that tells what an item is for. */
export function useOf(item: Item): string {
  const { type_id, kind = 0 } = item;
  // This comes before the lookup by id, so a row in `uses` for such a gem would have no effect.
  if (ItemConst.isSymbolGem(kind)) return '镶嵌在【军团兵器】上，提升属性。';
  // The own id goes before the kind, so one item can have a text that differs from the rest of its
  // kind.
  return textOf.get(type_id) ?? kinds[kind]?.(item) ?? memento;
}
