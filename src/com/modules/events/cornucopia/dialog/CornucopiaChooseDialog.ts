/*
 * Lets the player choose an item for each place of a pack, over pages of five places. The number
 * of the shown place is kept in CornucopiaDataCenter, where the items that draw the places read it
 * too. Opening, turning a page, tapping a place and going on all lead to showPlace, which sets
 * that number and then fills the candidates. A tapped candidate is sent at once and noted in
 * chosen, which takes precedence over the server's data when the mark and the next empty place are
 * worked out.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Tween } from '#engine/core/Tween';
import { Point } from '#engine/geom/Point';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { CornucopiaChooseDialogUI } from '#res/cornucopia/CornucopiaChooseDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIPageView } from '#ui/lists/UIPageView';
import { CornucopiaDataCenter, CornucopiaOperation } from '../CornucopiaDataCenter.ts';
import type { CornucopiaGoodsVo } from '../CornucopiaGoodsVo.ts';
import { CornucopiaChooseGoodsItem } from '../view/CornucopiaChooseGoodsItem.ts';
import { CornucopiaPageItem } from '../view/CornucopiaPageItem.ts';

const perPage = 5;
const slotStep = 116;
const flyMs = 400;

/** Fills the places of a pack, one after the other. */
export class CornucopiaChooseDialog extends CornucopiaChooseDialogUI {
  private shop_id!: number;
  /**
   * -1 matches no page, so the first page reported is not taken for the one already shown.
   */
  private pageIndex = -1;
  /** What the player has chosen, by its place: he may walk on, and come back, before the server has answered. */
  private readonly chosen: Map<number, number> = new Map();
  private pages!: UIPageView<CornucopiaPageItem>;
  private candidates!: UIList<CornucopiaChooseGoodsItem>;
  private flyGoodsItem!: GoodsItem;
  /** Where the mark of the first place of a page stands. */
  private firstX!: number;

  protected override initUI(): void {
    this.pages = UIPageView.setUIPageView(this, this.boxPage, CornucopiaPageItem, ({ index }) => this.onPage(index));
    this.pages.spaceX = 5;
    this.candidates = UIList.SetUIList(this, this.box, CornucopiaChooseGoodsItem, this.onCandidate, false);
    this.candidates.SetSpace(20, 14);
    this.firstX = this.imgMask.x;
    this.flyGoodsItem = this.addChild(GoodsItem.create());
    // It lies above the list and must let taps through to the candidates.
    this.flyGoodsItem.visible = this.flyGoodsItem.mouseEnabled = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLeft, () => this.turnPage(-1));
    this.addOnClick(this, this.btnRight, () => this.turnPage(1));
    this.addOnClick(this, this.btnNext, this.goOn);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_CORNUCAPIA_CHOOSE_INFO, this, ({ box_id }: CornucopiaGoodsVo) => {
      this.showPlace(box_id);
    });
    // The error is not matched to a choice, so all notes are dropped and the marks go back to what
    // the server has.
    this.addEventListener(SocketCommand.COMMON_ERROR, this, () => {
      this.chosen.clear();
      this.markPicked();
      this.showChoice();
    });
  }

  override onOpen({ shop_id, box_id }: { shop_id: number; box_id?: number }): void {
    this.shop_id = shop_id;
    this.showPages();
    // A box_id of 0 counts as none, because places start at 1. If every place is filled, the first
    // one shows. showPages has to come before, since setPage compares with the number of pages.
    this.goTo(box_id || (this.emptyPlaces[0]?.box_id ?? 1));
  }

  protected override onClose(): void {
    // No place has this number, so none counts as shown once the dialog is closed.
    CornucopiaDataCenter.instance.select_box_id = -1;
  }

  // ---- places ----

  private get places(): readonly CornucopiaGoodsVo[] {
    return CornucopiaDataCenter.instance.placesOf(this.shop_id);
  }

  private get emptyPlaces(): CornucopiaGoodsVo[] {
    // A noted choice counts as filled even before the server confirms it, so that goOn does not
    // lead back to it.
    return this.places.filter(({ select_grids, box_id }) => !select_grids && !this.chosen.has(box_id));
  }

  /** The place that the dialog shows, as the server has it now. */
  private get shown(): CornucopiaGoodsVo | undefined {
    return this.places.find(({ box_id }) => box_id === CornucopiaDataCenter.instance.select_box_id);
  }

  private showPages(): void {
    const { places } = this;
    const count = Math.ceil(places.length / perPage);
    // Seven places give two pages, the first with places 1 to 5 and the second with 6 and 7.
    this.pages.array = Array.from({ length: count }, (_, page) => places.slice(page * perPage, (page + 1) * perPage));
    this.btnLeft.visible = this.btnRight.visible = count > 1;
  }

  private turnPage(by: number): void {
    const page = this.pageIndex + by;
    // This moves just the carousel. The arrows and the shown place follow when it reports the new
    // page to onPage.
    if (page >= 0 && page < this.pages.length) this.pages.selectedIndex = page;
  }

  /** Shows the first place of another page. The carousel also tells of the page that is shown already. */
  private onPage(page: number): void {
    if (page === this.pageIndex) return;
    this.setPage(page);
    this.showPlace(page * perPage + 1);
  }

  private setPage(page: number): void {
    this.pageIndex = page;
    this.btnLeft.gray = page === 0;
    this.btnRight.gray = page === this.pages.length - 1;
  }

  private goTo(place: number): void {
    // For place 7 the page is floor(6 / 5) = 1. The page is set before scrolling, so that onPage
    // ignores the report of it; otherwise the dialog would jump from place 7 to place 6.
    this.setPage(Math.floor((place - 1) / perPage));
    this.pages.scrollToIndex(this.pageIndex);
    this.showPlace(place);
  }

  private showPlace(place: number): void {
    // This has to come first: shown, the mark and the listeners of the event below all go by this
    // number.
    CornucopiaDataCenter.instance.select_box_id = place;
    this.imgMask.x = this.firstX + ((place - 1) % perPage) * slotStep;
    const { shown } = this;
    this.candidates.array = shown?.cfg ? GoodsVO.parseRewards(shown.cfg, 'items_') : [];
    this.markPicked();
    this.dispatchEvent(ModuleCommand.UPDATE_CORNUCAPIA_CHOOSE_SELECT);
    this.showChoice();
  }

  private markPicked(): void {
    // The player's own note wins over the server's item. Without a shown place the key is 0, which
    // no place has.
    const picked = this.chosen.get(this.shown?.box_id ?? 0) ?? this.shown?.select_grids?.item_id;
    // If nothing matches, the index is -1 and no candidate is marked; Refresh tests for that.
    this.candidates.SetIndex([...this.candidates.array.values()].findIndex(({ data }) => data.typeId === picked));
  }

  /** Goes on to the next empty place, or ends after the last one. */
  private goOn(): void {
    const { emptyPlaces } = this;
    const { select_box_id } = CornucopiaDataCenter.instance;
    // Looks behind the shown place first and then from the start. With 2 and 6 empty and 4 shown,
    // it goes to 6 and afterwards to 2.
    const next = emptyPlaces.find(({ box_id }) => box_id > select_box_id) ?? emptyPlaces[0];
    if (next) this.goTo(next.box_id);
    else this.close();
  }

  // ---- choosing ----

  private onCandidate({ index, data }: UIListItemData<GoodsVO>): void {
    const { instance: cornucopia } = CornucopiaDataCenter;
    cornucopia.m_option_activity_operate_tos(
      CornucopiaOperation.Choose,
      this.shop_id,
      cornucopia.select_box_id,
      data.typeId,
    );
    // Noted before showChoice runs, so that the label of the next button already counts this place
    // as filled.
    this.chosen.set(cornucopia.select_box_id, data.typeId);
    this.fly(data, index);
    this.showChoice();
  }

  /** Lets the chosen item fly to its place. */
  private fly(goods: GoodsVO, index: number): void {
    const cell = this.candidates.GetItem(index);
    // Without a cell for the index only the flight is left out; the choice has been sent already.
    if (!cell) return;
    const { flyGoodsItem } = this;
    // The flying item is a child of the dialog, so the cell's corner is converted to the dialog's
    // coordinates.
    const from = this.globalToLocal(cell.localToGlobal(new Point()));
    flyGoodsItem.SetData(goods);
    flyGoodsItem.visible = true;
    flyGoodsItem.pos(from.x, from.y);
    // After a quick second tap the earlier flight would otherwise end first and hide the item in
    // the middle of the new one.
    Tween.clearAll(flyGoodsItem);
    Tween.to(flyGoodsItem, { x: this.imgMask.x, y: this.boxPage.y }, flyMs, {
      onComplete: () => {
        flyGoodsItem.visible = false;
      },
    });
  }

  private showChoice(): void {
    const { shown } = this;
    const picked = shown?.select_grids?.item_id ?? 0;
    // txtName tells what the server holds for the place, while the other texts follow the marked
    // candidate. The two can differ until the answer is in.
    const marked = this.candidates.array.get(this.candidates.selectedIndex)?.data.typeId ?? picked;
    const item = ConfigManager.cfg_itemCache.get(marked);
    this.txtName.text = ConfigManager.cfg_itemCache.get(picked)?.name ?? '无';
    this.txtGoodsName.text = item?.name ?? '';
    this.htmlDesc.innerHTML = item?.desc ?? '';
    this.txtChoose.text = item ? '' : '请选择心仪道具';
    this.btnNext.label = this.emptyPlaces.length > 1 ? '下一个' : '确定';
  }

  protected override Refresh(): void {
    this.showPages();
    // A mark that is already set stays, so an update does not move it while the player is
    // choosing.
    if (this.candidates.selectedIndex < 0) this.markPicked();
    this.showChoice();
  }
}
