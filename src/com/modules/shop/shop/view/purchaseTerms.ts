/** What a cell of a shop says below its goods. */
import { RankKeys } from '#core/constants/RankKeys';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { ShopDataCenter } from '../ShopDataCenter.ts';
import { ShopGoodsResetType, type ShopItemDataVO } from '../ShopItemDataVO.ts';
import { ShopVO } from '../ShopVO.ts';
import { shopHooks } from '../shopHooks.ts';

export interface Terms {
  readonly text: string;
  /** The player doesn't meet the condition yet. */
  readonly isLocked?: boolean;
  /** Nobody can buy the goods yet. */
  readonly isComing?: boolean;
}

const { DAILY, WEEK, SEASON, LIMITE } = ShopGoodsResetType;
const captions: Readonly<Record<number, string>> = {
  [DAILY]: '每日限购：',
  [WEEK]: '每周限购：',
  [SEASON]: '每赛季限购：',
  [LIMITE]: '限购：',
};
const countSize = 22;

/**
 * The condition that the player doesn't meet, or else the limit of his purchases. `soldOutColor` is for rows that have
 * no stamp for sold out goods.
 */
export function termsOf(goods: ShopItemDataVO, soldOutColor: string = ColorUtil.FONT_GREEN): Terms {
  const { daysLeft } = goods;
  const { level_limit, other_limit } = goods.info;
  if (daysLeft > 0) return { text: `${daysLeft}天后解锁购买`, isLocked: true };
  if (goods.shop_id === ShopVO.ARENA_REWARD_SHOP) return { text: `排名进入${other_limit}名` };
  if (roleState.myLevel < level_limit) return { text: `主公达到${level_limit}级可购买`, isLocked: true };
  return termsOfGroup(goods) ?? { text: limitOf(goods, soldOutColor) };
}

/** The conditions that only some groups of shops have: stars, a rank or a VIP level. */
function termsOfGroup({ shop_id, other_limit }: ShopItemDataVO): Terms | null {
  const shop = ShopDataCenter.instance.getShopVoByShopID(shop_id);
  if (!shop || other_limit === 0) return null;
  if (shop.shop_group === ShopVO.GROUP_GOLD_EQUIP_SHOP) {
    return shop.other_params < other_limit ? { text: `达到${other_limit}星可购买`, isLocked: true } : null;
  }
  if (shop.shop_group === ShopVO.GROUP_RANDOM_BOSS_SHOP) {
    const place = shopHooks.rankIn(RankKeys.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE);
    return place === 0 || place > other_limit ? { text: `排名进入${other_limit}名`, isLocked: true } : null;
  }
  return shop.shop_group === ShopVO.GROUP_GOODS_SHOP ? { text: `VIP${other_limit}专属` } : null;
}

function limitOf({ reset_type, isSellOut, info }: ShopItemDataVO, soldOutColor: string): string {
  const { buy_num, max_buy_num } = info;
  if (max_buy_num <= 0) return '';
  const text = `${captions[reset_type] ?? '限购：'}${buy_num}/${max_buy_num}`;
  return ColorUtil.GetColorHtml(text, isSellOut ? soldOutColor : ColorUtil.FONT_GREEN, countSize);
}
