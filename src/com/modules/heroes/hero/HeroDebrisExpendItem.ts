import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroDebrisExpendItemUI } from '#res/hero/HeroDebrisExpendItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** So many chips of a kind are needed, so many are there or have been chosen. */
export interface ChipCost {
  /** The kind of chips. Its `num` tells how many are needed. */
  readonly need: GoodsVO;
  readonly count: number;
}

/** What a star costs of one kind of chips. */
export class HeroDebrisExpendItem extends HeroDebrisExpendItemUI {
  private need!: GoodsVO | null;
  private progress!: UIProgressBar;

  protected override initData(): void {
    this.need = null;
  }

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.expBar1);
    this.itemGoods.clickEnable = false;
  }

  /** Common chips are for the player to choose: a sign says so while there are too few. */
  UpdateItem({ data }: UIListItemData<ChipCost>): void {
    this.setData(data.need);
    this.setCount(data.count);
    this.selectIcon.visible = data.need.kind === ItemConst.COST_DEBRIS_STAR && data.count < data.need.num;
  }

  setData(need: GoodsVO): void {
    this.need = need;
    this.itemGoods.SetGoodsVoData(need);
    this.itemGoods.HideGoodsNum();
  }

  setCount(count: number): void {
    const need = this.need?.num ?? 0;
    const color = count < need ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN_2;
    this.barValue.innerHTML = `${ColorUtil.GetColorHtml(count, color)}/${need}`;
    this.progress.SetValue(count, need);
    this.progress.SetValueTxt('');
  }

  /** For a cell that stands alone on a screen: it has no bar, and explains the chips when it is tapped. */
  setHideBar(): void {
    this.expBar1.visible = this.selectIcon.visible = false;
    this.itemGoods.clickEnable = true;
    this.barValue.y = 109;
  }
}
