/*
 * Shows one item, how many the player owns and the chart entries that take it. onOpen keeps the
 * item, and Refresh fills the list from it. Choosing an entry leads to showPath, which unfolds the
 * details and grows the dialog to its full height. From there one button goes on to the chapter of
 * the chosen entry, another to the ways to get the item.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ZhenTuPathDialogUI } from '#res/zhentu/ZhenTuPathDialogUI';
import { UIList } from '#ui/lists/UIList';
import { costGoods } from '../chartCosts.ts';
import { type ChartPath, PathState, pathsOf, whatOpens } from '../chartPaths.ts';
import { entryRow } from '../chartRows.ts';
import { gainText } from '../gainText.ts';
import { ZhenTuPathItem } from '../view/ZhenTuPathItem.ts';
import { ZhenTuUpdateGoodsItem } from '../view/ZhenTuUpdateGoodsItem.ts';

/** Below the list. */
const edge = 40;

/** Which entries of the charts an item is for, and the way to them. */
export class ZhenTuPathDialog extends ZhenTuPathDialogUI {
  private chart!: GoodsVO;
  private paths!: UIList<ZhenTuPathItem>;
  private costs!: UIList<ZhenTuUpdateGoodsItem>;
  /** The height with the details of a chosen entry. While none is chosen, the dialog ends below the list. */
  private fullHeight!: number;

  protected override initUI(): void {
    this.fullHeight = this.height;
    this.paths = UIList.SetUIList(this, this.listBox, ZhenTuPathItem, ({ data }) => this.showPath(data), false);
    this.paths.SetSpace(12, 8);
    this.costs = UIList.SetUIList(this, this.goodsBox, ZhenTuUpdateGoodsItem);
    this.costs.isBoxCenter = true;
    this.costs.SetSpace(14);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getBtn, () => {
      if (!SystemAccess.isSysOpen(PanelEventConstants.GOODS_PATH)) return;
      this.dispatchEvent(ModuleCommand.OPEN_GOODS_PATH_DIALOG, GoodsVO.GetVoByTypeId(this.chart.typeId));
    });
    this.addOnClick(this, this.goBtn, () => {
      // While nothing is chosen the index is -1 and no path is found, so the tap does nothing.
      const path = this.paths.array.get(this.paths.selectedIndex)?.data;
      if (!path) return;
      // The row goes along and not just the chapter, so that the chapter's dialog can scroll to
      // this entry.
      this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_UPDATE_DIALOG, path.row);
      this.close();
    });
  }

  override onOpen(chart: GoodsVO): void {
    this.chart = chart;
    // Drops the choice made for an earlier item, whose index would point into another list.
    this.paths.SetIndex(-1);
    this.descBox.visible = false;
    this.Refresh();
    // Runs after Refresh, as the unused part of the list box is known once the list is filled.
    // With the box at 100, 300 high and 120 of it spare, the dialog becomes 100 + 300 - 120 + 40 =
    // 320 high.
    this.fitHeight(this.listBox.y + this.listBox.height - this.paths.spareHeight + edge);
  }

  protected override Refresh(): void {
    const { typeId, name, color } = this.chart;
    const paths = pathsOf(typeId);
    // Compares by order, so states that rank above Finished would count as well.
    const learnt = paths.filter(({ state }) => state >= PathState.Finished).length;
    this.item.SetItemData(typeId);
    this.nametxt.text = name;
    this.nametxt.color = ColorUtil.GetQualityToColor(color);
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(typeId);
    this.ownNumTxt.text = `拥有：${MoneyTransformUtil.MoneyFormat(owned)}`;
    this.titleNameTxt.text = `已激活阵图：${learnt}/${paths.length}`;
    this.paths.array = paths;
  }

  private showPath({ row, state }: ChartPath): void {
    const { mission_id, level, name, chapter } = row;
    this.descBox.visible = true;
    this.fitHeight(this.fullHeight);
    this.tilteTxt.text = `${name}(第${chapter}章)`;
    // Set before the array, so that the cells find it when they are filled.
    this.costs.parameter = { isPaid: state === PathState.Finished };
    this.costs.array = costGoods(row);
    // The costs stand on the row of the present level, the gain on the next one: at level 0 the
    // costs come from row 0 and the gain from row 1. At the last level there is no next row, and
    // the present one is shown.
    this.attrTxt.innerHTML = gainText(entryRow(mission_id, level + 1) ?? row);
    this.goBtn.visible = state !== PathState.Closed;
    this.openTxt.text = whatOpens(row);
  }
}
