import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { ForgeStarDebrisDialogUI } from '#res/forge/ForgeStarDebrisDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { gainOf, mostStacks, offeredFor, type StarMaterial } from '../starMaterial.ts';
import { ForgeStarSelectItem, type MaterialChoice } from '../view/ForgeStarSelectItem.ts';

/** Lets the player choose by hand what goes into a star. */
export class ForgeStarDebrisDialog extends ForgeStarDebrisDialogUI implements MaterialChoice {
  /** The piece and its material when the dialog opened. */
  private before!: StarMaterial;
  /** What the player has chosen. It includes what the smith has taken by himself, and what isn't offered here. */
  private chosen: readonly GoodsVO[] = [];
  private rows!: UIList<ForgeStarSelectItem>;

  protected override initData(): void {
    this.resName = UrlConfig.EQUIP_RES;
  }

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.listBox, ForgeStarSelectItem);
    this.rows.SetSpace(0, 8);
    this.rows.parameter = this;
    this.emptyTips.UpdateInfo('主公，还没有材料哦~', GlobalConfig.showRecharge, '前往获取', this, this.openShop);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.selectBtn, this.confirm);
  }

  override onOpen(material: StarMaterial): void {
    this.before = material;
    this.chosen = material.chosen;
    this.Refresh();
  }

  /** What has left the bag meanwhile can't be chosen any more. */
  protected override Refresh(): void {
    this.chosen = this.chosen.filter(({ oid }) => GoodsManager.instance.getGoodsById(oid));
    const offered = offeredFor(this.before.piece);
    this.rows.array = offered;
    this.emptyTips.visible = offered.length === 0;
    this.showCount();
  }

  private showCount(): void {
    this.countTxt.text = `已选择数量：${this.chosen.length}    升星经验 +${gainOf(this.chosen)}`;
    this.selectBtn.gray = this.chosen.length + this.before.chosen.length === 0;
  }

  // ---- what the rows ask ----

  has({ oid }: GoodsVO): boolean {
    return this.chosen.some((one) => one.oid === oid);
  }

  toggle(material: GoodsVO): void {
    if (this.has(material)) this.chosen = this.chosen.filter(({ oid }) => oid !== material.oid);
    else if (this.chosen.length >= mostStacks) TipsUtil.showTips('您已达到选择上限');
    else this.chosen = [...this.chosen, material];
    this.showCount();
  }

  // ---- ways out ----

  private confirm(): void {
    // Wrapped, as the bus spreads lists.
    this.dispatchEvent(ModuleCommand.FORGE_EQUIP_STAR_ALL_SELECT, [this.chosen]);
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
