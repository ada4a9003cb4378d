/*
 * Shows two pieces of equipment side by side, with a row of buttons for what can be done with the
 * second. The parameter is kept from opening on, since both refreshing and pressing a button read
 * it. A press may first be stopped by the button's own check; otherwise it dispatches the button's
 * event and then asks for the dialog to be closed.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import { GoodsContrastDialogUI } from '#res/bag/GoodsContrastDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { ContrastParam } from '../itemTipsEvents.ts';
import { GoodsTipBttomItem } from '../view/GoodsTipBttomItem.ts';

/** The room for the buttons below both sides. */
const belowSides = 80;

/** Puts a piece beside the one that is worn in its place. */
export class GoodsContrastDialog extends GoodsContrastDialogUI {
  private param!: ContrastParam;
  private buttons!: UIList<GoodsTipBttomItem>;

  protected override initUI(): void {
    // Built once; Refresh only exchanges the data of this list.
    this.buttons = UIList.SetUIList(this, this.buttonBox, GoodsTipBttomItem, this.onPress, false);
    this.buttons.SetSpace(40);
    this.buttons.isBoxCenter = true;
  }

  override onOpen(param: ContrastParam): void {
    this.param = param;
    // A zOrder of 0 counts as not given and falls back to the default layer, as a missing one
    // does.
    this.zOrder = param.zOrder || LayerManager.DIALOG_ZORDE_99992;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { vo1, vo2, btns } = this.param;
    // The piece may be worn already: the player has tapped again before the answer.
    if (vo2.oid > 0 && !GoodsManager.instance.getGoodsById(vo2.oid)) {
      this.close();
      return;
    }
    this.wornView.setData({ vo: vo1, isEquip: true });
    this.otherView.setData({ vo: vo2, isEquip: false });
    // The taller side decides: needed heights of 300 and 420 give 420 + 80 = 500. Both views must
    // have their data first, as their heights are read here.
    this.fitHeight(belowSides + Math.max(this.wornView.neededHeight, this.otherView.neededHeight));
    // Set before the array, so that the items have it when they are filled. The last button is the
    // leading one; without buttons there is none.
    this.buttons.parameter = { goods: vo2, leading: btns?.at(-1) };
    this.buttons.array = btns ?? [];
  }

  private onPress({ data: { eventType, params, alertView } }: UIListItemData<GoodsTipsBtnVo>): void {
    // Only an explicit false stops the press. A button without a check, or a check that returns
    // nothing, goes on.
    if (alertView?.(this.param.vo2) === false) return;
    this.dispatchEvent(eventType, params);
    this.dispatchEvent(ModuleCommand.CLOSE_GOODS_CONTRAST_DIALOG);
  }
}
