/*
 * Opening sends the info request and then draws straight from the data centre, without waiting for
 * the answer. Refresh fills two lists: one gets the rows, the other the column numbers, from which
 * the column items look up their own places. A single TempleDrag serves the whole board. It
 * reaches the places through the list's parameter, and a finished drag comes back to move.
 */
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import { HeroTemple2DialogUI } from '#res/heroTemple2/HeroTemple2DialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EHeroTempleGridState, HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';
import { HeroTemple2ColumnItem } from '../view/HeroTemple2ColumnItem.ts';
import { HeroTemple2MainItem } from '../view/HeroTemple2MainItem.ts';
import type { HeroTemple2ShareItem } from '../view/HeroTemple2ShareItem.ts';
import { TempleDrag } from '../view/TempleDrag.ts';

/** The temple: main heroes on the left, and beside each of them the heroes who share his growth and gear. */
export class HeroTemple2Dialog extends HeroTemple2DialogUI {
  private mains!: UIList<HeroTemple2MainItem>;
  private columns!: UIList<HeroTemple2ColumnItem>;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('heroTemple', 'bg.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.mains = UIList.SetUIList(this, this.mainBox, HeroTemple2MainItem);
    this.columns = UIList.SetUIList(this, this.shareBox, HeroTemple2ColumnItem);
    const drag = new TempleDrag(
      this,
      this.shareBox,
      () => this.cells,
      (from, to) => this.move(from, to),
    );
    // Has to be set before Refresh fills the list, because each column takes the drag from its
    // item data and hands it to its cells.
    this.columns.parameter = drag;
  }

  override onOpen(): void {
    HeroTemple2DataCenter.instance.m_temple_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { instance: temple } = HeroTemple2DataCenter;
    this.mains.array = temple.rows;
    this.columns.array = numbersFrom(1, temple.maxShareNumPerRow);
  }

  private get cells(): HeroTemple2ShareItem[] {
    // Worked out anew on each call, so the drag sees the columns as they are now. Hidden ones
    // offer no targets.
    return this.columns.itemList.flatMap((column) => (column.visible ? column.cells : []));
  }

  private move(from: HeroTemple2ShareItem, to: HeroTemple2ShareItem): void {
    const { instance: temple } = HeroTemple2DataCenter;
    // A target that holds a hero passes too: the drag message then swaps the two.
    if (temple.getShareGridState(to.seat) === EHeroTempleGridState.LOCK) TipsUtil.showTips('请先解锁此共享位.');
    else temple.sendDragShareHero(from.seat, to.seat);
  }

  override getShowItemID1(): number {
    return GameConst.ITEM_TYPE_TEMPLE_SOUL;
  }
}
