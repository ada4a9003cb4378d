import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { type GoodsCellLook, GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroDebrisDataCenter } from '../HeroDebrisDataCenter.ts';

/** What chips are good for now. */
const ChipUse = { none: 0, star: 1, compose: 2 } as const;

export function useOfChips({ typeId }: GoodsVO): number {
  const heroType = HeroDebrisDataCenter.instance.getCfgHeroByDebrisId(typeId)?.type_id ?? 0;
  if (HeroDataCenter.instance.IsCanCompose(heroType)) return ChipUse.compose;
  return HeroDataCenter.instance.IsCanStarUpdateTypeId(heroType) ? ChipUse.star : ChipUse.none;
}

/** Chips of a hero, with how many there are; a dot tells that they are good for something at once. */
export class HeroDebrisGoodsItem extends GoodsItem {
  override UpdateItem(item: UIListItemData<GoodsVO | null, GoodsCellLook | null>, isSelect = false): void {
    super.UpdateItem(item, isSelect);
    const { data: chips } = item;
    this.SetRedPoint(this, chips !== null && useOfChips(chips) !== ChipUse.none, 81, -6);
    if (chips) this.SetGoodsNumStr(MoneyTransformUtil.MoneyFormat(chips.num));
  }
}
