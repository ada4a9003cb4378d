import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { BaseDialog } from '#ui/BaseDialog';

/** Shows how much the player has of something. What he has just won waits until his draw has shown it. */
export function showAmount(icon: Image, label: Label, typeId: number): void {
  const skin = UrlConfig.getGoodsIconByTypeId(typeId);
  const isShown = icon.skin === skin && label.text !== '';
  icon.skin = skin;
  const isSecret = dialogs.topDialog((one) => one instanceof BaseDialog && one.isInSuspense) !== null;
  if (isShown && isSecret) return;
  label.text = MoneyTransformUtil.MoneyFormat(GoodsManager.instance.GetGoodsNumByTypeId(typeId));
}
