import { ItemConst } from '#core/constants/ItemConst';
import type { GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsTipBttomViewUI } from '#res/bag/GoodsTipBttomViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { pressTipButton } from '../pressTipButton.ts';
import { GoodsTipBttomItem } from './GoodsTipBttomItem.ts';

const columns = 3;
const gap = 10;
/** How high a row of buttons is, with and without a line below them. */
const rowHeights = { plain: 60, withCost: 100 };

/** What can be done with an item, and with how many of it. */
export class GoodsTipBttomView extends GoodsTipBttomViewUI {
  private goodsVo!: GoodsVO;
  private buttons!: UIList<GoodsTipBttomItem>;

  protected override initUI(): void {
    this.countBox.fullTip = '已达使用上限';
    this.buttons = UIList.SetUIList(this, this.buttonBox, GoodsTipBttomItem, this.onSelect, false);
    this.buttons.isBoxCenter = true;
  }

  /** With `isShowBtn` the player may say how many to use. */
  setData(vo: GoodsVO, buttons: readonly GoodsTipsBtnVo[], isShowBtn: boolean): void {
    this.goodsVo = vo;
    const { can_use, batch_use } = vo.item;
    this.countBox.visible = isShowBtn && can_use > 0 && batch_use > 0;
    const { pieces } = vo;
    // Whole stacks of items are used at once; boxes are opened one by one unless the player asks for more.
    this.countBox.setRange(pieces, vo.bigType === ItemConst.TYPE_ITEM ? pieces : 1);
    this.showButtons(buttons);
  }

  private showButtons(buttons: readonly GoodsTipsBtnVo[]): void {
    const hasCosts = buttons.some(({ params }) => params?.tp);
    const rowHeight = hasCosts ? rowHeights.withCost : rowHeights.plain;
    const rows = Math.ceil(buttons.length / columns);
    this.buttonBox.height = rows * (rowHeight + gap) - gap;
    this.buttons.SetRepeat(columns, rows);
    this.buttons.SetSpace(gap, gap + rowHeight - rowHeights.plain);
    this.buttons.parameter = { goods: this.goodsVo, leading: buttons.at(-1) };
    this.buttons.array = buttons;
  }

  private onSelect({ data }: UIListItemData<GoodsTipsBtnVo>): void {
    pressTipButton(data, this.goodsVo, this.countBox.count);
  }
}
