import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { ForgeStarDebrisDialogUI } from '#res/forge/ForgeStarDebrisDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import { mostStacks, offeredFor } from '../starMaterial.ts';
import { ForgeStarSelectItem, type MaterialChoice } from '../view/ForgeStarSelectItem.ts';

/** Lets the player choose by hand what goes into a star. */
export class ForgeStarDebrisDialog extends ForgeStarDebrisDialogUI implements MaterialChoice {
  private piece!: GoodsVO;
  private offered: readonly GoodsVO[] = [];
  private ticked: Set<GoodsVO> = new Set();
  private rows!: UIList<ForgeStarSelectItem>;

  protected override initData(): void {
    this.resName = UrlConfig.EQUIP_RES;
  }

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.listBox, ForgeStarSelectItem);
    this.rows.SetSpace(0, 8);
    this.rows.parameter = this;
    this.emptyTips.UpdateInfo('主公，还没有材料哦~', true, '前往获取', this, this.openShop);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.selectBtn, this.confirm);
  }

  override onOpen(piece: GoodsVO): void {
    this.piece = piece;
    this.Refresh();
  }

  /** Of another bag, what was ticked stays so as far as it is there. */
  protected override Refresh(): void {
    const ticked = new Set([...this.ticked].map(({ oid }) => oid));
    this.offered = offeredFor(this.piece);
    this.ticked = new Set(this.offered.filter(({ oid }) => ticked.has(oid)));
    this.rows.array = this.offered;
    this.emptyTips.visible = this.offered.length === 0;
    this.showCount();
  }

  private showCount(): void {
    this.countTxt.text = `已选择数量：${this.ticked.size}`;
    this.selectBtn.gray = this.ticked.size === 0;
  }

  // ---- what the rows ask ----

  has(material: GoodsVO): boolean {
    return this.ticked.has(material);
  }

  toggle(material: GoodsVO): void {
    if (this.ticked.delete(material)) this.showCount();
    else if (this.ticked.size >= mostStacks) TipsUtil.showTips('您已达到选择上限');
    else {
      this.ticked.add(material);
      this.showCount();
    }
  }

  // ---- ways out ----

  private confirm(): void {
    const chosen = this.offered.filter((material) => this.ticked.has(material));
    // Wrapped, as the bus spreads lists.
    if (chosen.length > 0) this.dispatchEvent(ModuleCommand.FORGE_EQUIP_STAR_ALL_SELECT, [chosen]);
    this.close();
  }

  private openShop(): void {
    const { OTHER_SHOP } = PanelEventConstants;
    SystemAccess.gotoSystemPanelById(
      OTHER_SHOP,
      ShopVO.GOLD_EQUIP_ONE_SHOP,
      ModuleCommand.CLOSE_FORGE_STAR_DEBRIS_DIALOG,
    );
  }
}
