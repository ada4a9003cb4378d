import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { GoodsLittleItem } from './GoodsLittleItem.ts';

/** The names of the light effects around an item; empty for none. */
interface GiftLook {
  customFrameEffName: string;
  customItemEffName: string;
}

/** An item of a VIP level's gift, with the lights that the level gives it. */
export class GoodsLittleItemWithCustomColorEffect extends GoodsLittleItem {
  override UpdateItem(item: UIListItemData<GoodsVO, GiftLook | null>): void {
    super.UpdateItem(item);
    const { customFrameEffName = '', customItemEffName = '' } = item.parameter ?? {};
    this.item.ShowColorEffect(customFrameEffName);
    this.item.ShowItemEffect(customItemEffName);
  }
}

/**
 * Items with the light effects that a row of `cfg_pay_vip` gives them. By default they are those of the level's gift.
 */
export function vipGiftOf(row: object, goods = GoodsVO.parseRewards(row)): UIListItemData<GoodsVO, GiftLook>[] {
  return goods.map((vo, index) => {
    const effects = (row as Record<string, string | undefined>)[`reward_eff_${index + 1}`] ?? '';
    const [customFrameEffName = '', customItemEffName = ''] = effects.split('|');
    return new UIListItemData(index, vo, { customFrameEffName, customItemEffName });
  });
}
