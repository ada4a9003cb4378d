import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsPathDialogUI } from '#res/bag/GoodsPathDialogUI';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { UIList } from '#ui/lists/UIList';
import { Toast } from '#ui/tips/Toast';
import { UIUtil } from '#ui/UIUtil';
import { type ObtainPath, pathsOf } from '../obtainPaths.ts';
import { ownedText } from '../ownedText.ts';
import { GoodsPathItem } from '../view/GoodsPathItem.ts';

const rowHeight = 108;
const rowsSeen = 4;
/** The margin below the last part. */
const edge = 40;

/** Where an item comes from: boxes in the bag that hold it, then the systems that give it. */
export class GoodsPathDialog extends GoodsPathDialogUI {
  protected goodsVo!: GoodsVO;
  private paths!: UIList<GoodsPathItem>;

  protected override initUI(): void {
    this.paths = UIList.SetUIList(this, this.pathBox, GoodsPathItem);
    this.paths.SetSpace(0, 6);
  }

  protected override addClick(): void {
    const wish = () => this.dispatchEvent(ModuleCommand.REQUEST_GM_SHOP_BUY, this.goodsVo);
    this.addOnClick(this, this.gmTxt, wish);
  }

  override onOpen(vo: GoodsVO): void {
    this.goodsVo = vo;
    // The player may just have used up the item: his rolling power makes room for the ways to more, and comes again
    // later.
    FlyFightingChangeDialog.putOff();
    // The message that there is too little of the item would lie over its name.
    Toast.keepOff(this);
    this.goodsItem.SetData(vo);
    this.goodsItem.HideGoodsNum();
    UIUtil.showName(this.nameTxt, vo);
    this.gmTxt.visible = GlobalConfig.IsDebug;
    this.showOffers();
    this.Refresh();
  }

  /** Shows offers to buy the item at once, which only items of the quick shop have. */
  protected showOffers(): void {
    this.offers.visible = false;
  }

  protected override Refresh(): void {
    const { item, typeId } = this.goodsVo;
    this.countTxt.text = ownedText(item);
    const boxes = item.get_path ? GoodsDataCenter.instance.GetSelectBoxList(typeId) : [];
    this.paths.parameter = typeId;
    this.showWays([...boxes, ...pathsOf(item.get_path)]);
  }

  /** Few ways take little room; many scroll. */
  private showWays(ways: readonly (GoodsVO | ObtainPath)[]): void {
    this.pathBox.height = rowHeight * Math.max(1, Math.min(ways.length, rowsSeen));
    this.paths.array = ways;
    this.noWayTxt.visible = ways.length === 0;
    this.fitHeight(this.parts.y + this.parts.height + edge);
  }
}
