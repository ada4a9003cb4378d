import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { BaseDialog } from '#ui/BaseDialog';

/** What the player was last told that he has, by the types of items. */
const told = new Map<number, string>();

/** Shows how much the player has of something. What he has just won waits until his draw has shown it. */
export function showAmount(icon: Image, label: Label, typeId: number): void {
  icon.skin = UrlConfig.getGoodsIconByTypeId(typeId);
  const isSecret = dialogs.hasOrAwaits((one) => one instanceof BaseDialog && one.isInSuspense);
  if (!isSecret || !told.has(typeId)) {
    told.set(typeId, MoneyTransformUtil.MoneyFormat(GoodsManager.instance.GetGoodsNumByTypeId(typeId)));
  }
  label.text = told.get(typeId)!;
}
