import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import type { GoodsTipParam, GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import { GoodsTipInsUI } from '#res/bag/GoodsTipInsUI';
import { blinkCloseHint } from '#ui/dialogs/blinkCloseHint';

const lowest = 410;
/** The margin below the last part. */
const edge = 30;

/** The card that explains an item, wherever the player taps one. It shows the item as it was when it opened. */
export class GoodsTipDialog extends GoodsTipInsUI {
  override onOpen(param: GoodsTipParam): void {
    const { goods, isShowBtn = false, zOrder = 0 } = param;
    if (zOrder > 0) this.zOrder = zOrder;
    this.infoTop.SetData(goods);
    this.infoDesc.SetData(goods, param);
    const buttons = buttonsOf(param);
    this.btnBox.visible = buttons.length > 0;
    if (buttons.length > 0) this.btnBox.setData(goods, buttons, isShowBtn);
    this.fitHeight(Math.max(lowest, this.parts.height + edge));
    blinkCloseHint(this.clickTipsIcon);
  }
}

/** The buttons of a tip. The way to where the item comes from stands first. */
function buttonsOf({ goods, isShowBtn, isPathBtn, btns }: GoodsTipParam): GoodsTipsBtnVo[] {
  const data = GoodsDataCenter.instance;
  const path = isPathBtn && data.isShowGetPath(goods) ? [data.getPathData()] : [];
  if (!isShowBtn) return path;
  return [...path, ...(btns?.length ? btns : data.getButtons(goods))];
}
