/*
 * Fills five places with pieces to take apart and previews what they give back. The selection
 * lives in EquipDataCenter as a map by oid, which other screens use too, so a change to it shows
 * here only after Refresh. The Kind of the current tab decides which goods, texts and buttons
 * apply. Changing tabs, the events for decomposing and selling, and closing all empty the
 * selection.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { EquipRecycNewDialogUI } from '#res/equip/EquipRecycNewDialogUI';
import type { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import type { EquipDecomposeItem } from '../view/EquipDecomposeItem.ts';
import { goodsGrid } from '../view/goodsGrid.ts';

/** What a tab takes apart, and what it tells about it. */
interface Kind {
  readonly bigType: number;
  readonly desc: string;
  readonly emptyText: string;
  readonly nothingToAdd: string;
  readonly helpPage: number;
  readonly hasBatch: boolean;
}

const equipment: Kind = {
  bigType: ItemConst.TYPE_EQUIP,
  desc: '分解后返还所有培养资源、装备转化为装备碎片',
  emptyText: '主公，多余的装备可以分解成碎片，碎片可以兑换成名望，装备的养成资源全部返还!',
  nothingToAdd: '无满足自动添加条件的装备',
  helpPage: 65,
  hasBatch: true,
};

const fragments: Kind = {
  bigType: ItemConst.ITEM_KIND_EQUIP_CHIP,
  desc: '碎片回收后返还价值 25% 名望',
  emptyText: '主公，可以把多余的装备碎片回收成名望!',
  nothingToAdd: '无满足自动添加条件的碎片',
  helpPage: 123,
  hasBatch: false,
};

/** Takes equipment and fragments apart: up to five at a time, with a look at what they give back. */
export class EquipRecycNewDialog extends EquipRecycNewDialogUI {
  private kind: Kind = equipment;
  private places!: EquipDecomposeItem[];
  private returns!: UIList<GoodsItem>;
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg.jpg`;
  }

  protected override initUI(): void {
    this.places = [this.item1, this.item2, this.item3, this.item4, this.item5];
    // Places are numbered from 1, so Refresh subtracts 1 to find the piece for each.
    this.places.forEach((place, index) => {
      place.index = index + 1;
    });
    // Like the places above, this has to exist before a tab is chosen, because onTab ends in
    // Refresh, which writes to both.
    this.returns = goodsGrid(this, this.infoBox);
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.onTab);
    // The last argument travels with the tab and comes back to onTab as its data.
    this.tabs.array = [UITab.GetItemData(0, '装 备', equipment), UITab.GetItemData(1, '碎 片', fragments)];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.allAddBtn, this.addCheapest);
    this.addOnClick(this, this.batchBtn, () => this.dispatchEvent(ModuleCommand.OPEN_EQUIP_BATCH_RECYC_DIALOG));
    this.addOnClick(this, this.fenJieBtn, this.askForReturn);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.EQUIP_DECOMPOSE_TOC, this, this.clear);
    this.addEventListener(ModuleCommand.GOODS_SALE_UPDATE, this, this.clear);
  }

  private get selection() {
    return EquipDataCenter.instance.selectGoodsVO;
  }

  private onTab({ data: kind }: UITabData<Kind>): void {
    this.kind = kind;
    for (const place of this.places) place.bigType = kind.bigType;
    this.descTxt.text = kind.desc;
    this.emptyTxt.text = kind.emptyText;
    this.helpbtn.label = String(kind.helpPage);
    // The selection still holds goods of the former kind, which must not be taken apart under the
    // new one. This also redraws the dialog.
    this.clear();
  }

  private clear(): void {
    this.selection.clear();
    this.Refresh();
  }

  /** Shows what is selected, and what it gives back. */
  protected override Refresh(): void {
    // A map keeps the order of insertion, so pieces fill the places in the order they were
    // selected. With two selected, the first two places get them and the other three get null.
    const selected = [...this.selection.values()];
    for (const place of this.places) place.SetData(selected[place.index - 1] ?? null);
    const returns = EquipDataCenter.instance.getGoodsPreview();
    this.returns.array = returns;
    // What counts as selecting is a preview that isn't empty, not the size of the selection.
    this.showState(returns.length > 0);
    this.showTabDots();
  }

  private showState(isSelecting: boolean): void {
    const { hasBatch } = this.kind;
    this.fenJieInfoBox.visible = isSelecting;
    this.emptyBox.visible = this.allAddBtn.visible = !isSelecting;
    this.batchBtn.visible = !isSelecting && hasBatch;
    // Beside the batch button it stands at 240; on the tab without one, at 360.
    this.allAddBtn.x = hasBatch ? 240 : 360;
  }

  private showTabDots(): void {
    const equip = EquipDataCenter.instance;
    // The counts have to stand in the order of the tabs, equipment and then fragments, as the
    // index alone links them. A tab that the control doesn't return yet is passed over.
    [equip.getBagEquipCount(), equip.getBagEquipChipCount()].forEach((count, index) => {
      const tab = this.tabs.GetItem(index);
      if (tab) this.SetRedPoint(tab, count > 0);
    });
  }

  /** Selects what is worth least. */
  private addCheapest(): void {
    const { RECYCLE_MAX_COUNT, instance: equip } = EquipDataCenter;
    const cheap = equip.getSelectable(this.kind.bigType).filter(({ color }) => color < ColorUtil.QUALITY_PURPLE);
    // Tops up the selection: pieces already in it stay and count towards the limit. Lower colours
    // go first, and purple or better was filtered out above. A piece that is already selected
    // keeps its single entry, since the map is keyed by oid.
    for (const piece of cheap.sort((a, b) => a.color - b.color)) {
      if (this.selection.size < RECYCLE_MAX_COUNT) this.selection.set(piece.oid, piece);
    }
    // Appears only if nothing at all is selected, so not when earlier pieces are there but no
    // others could be added.
    if (this.selection.size === 0) TipsUtil.showTips(this.kind.nothingToAdd);
    this.Refresh();
  }

  private askForReturn(): void {
    this.dispatchEvent(
      ModuleCommand.OPEN_EQUIP_RETURN_DIALOG,
      EquipDataCenter.instance.returnOfSelection(this.kind.bigType),
    );
  }

  /** Other screens sell what is selected, and they wouldn't show these pieces. */
  protected override onClose(): void {
    this.selection.clear();
  }
}
