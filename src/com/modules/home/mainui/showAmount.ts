import { isInSuspense } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GoodsManager } from '#modules/items/bag/GoodsManager';

/** The amounts that the player has last seen, by the types of items. */
const told = new Map<number, string>();

/** Shows how much the player has of something. What he has just won waits until his draw has shown it. */
export function showAmount(icon: Image, label: Label, typeId: number): void {
  icon.skin = UrlConfig.getGoodsIconByTypeId(typeId);
  if (!isInSuspense() || !told.has(typeId)) {
    told.set(typeId, MoneyTransformUtil.MoneyFormat(GoodsManager.instance.GetGoodsNumByTypeId(typeId)));
  }
  label.text = told.get(typeId)!;
}
