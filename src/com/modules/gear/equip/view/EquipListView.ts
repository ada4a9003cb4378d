/*
 * Collects the player's equipment and shows it through an OwnedList, which also holds the switch
 * that hides worn pieces. A refresh gathers both sources, lets arrange put them in order, shows
 * the result and toggles the empty hint. Subclasses change the row, the texts, the order and the
 * shop by overriding members, while the gathering stays here.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { EquipListViewUI } from '#res/equip/EquipListViewUI';
import { UIList } from '#ui/lists/UIList';
import type { ItemView, UIListItemData } from '#ui/lists/UIListItemData';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipListItem, type OwnedEquip } from './EquipListItem.ts';
import { OwnedList } from './OwnedList.ts';

type Row = ItemView<UIListItemData<OwnedEquip>>;

/** All equipment of the player: what the line-up wears, what other heroes wear, and the bag. */
export class EquipListView extends EquipListViewUI {
  private pieces!: OwnedList<Row>;

  protected override initUI(): void {
    // The row class and the empty text are read during this call, so an override can't rely on
    // anything that a subclass sets up after super.initUI().
    const list = UIList.SetUIList(this, this.listBox, this.rowClass);
    list.SetSpace(0, 10);
    this.pieces = new OwnedList(this, list, () => this.drawAnew());
    this.emptyTips.UpdateInfo(this.emptyText, GlobalConfig.showRecharge, '前往获取', this, this.openShop);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.shopBtn, this.openShop);
  }

  override onOpen(): void {
    this.pieces.open();
  }

  protected override Refresh(): void {
    // While worn pieces are hidden, arrange gets an empty first list, so the hint can appear even
    // though heroes wear something.
    const pieces = this.arrange(this.pieces.isWornHidden ? [] : wornPieces(), bagPieces());
    this.pieces.show(pieces);
    this.emptyTips.visible = pieces.length === 0;
  }

  // ---- what lists of other pieces do in their own way ----

  protected get rowClass(): new () => Row {
    return EquipListItem;
  }

  protected get emptyText(): string {
    return '主公,还没有装备哦~';
  }

  /** What is worn comes sorted by its wearers, those of the line-up first; the bag by worth. */
  protected arrange(worn: OwnedEquip[], bag: OwnedEquip[]): OwnedEquip[] {
    return [...worn, ...bag];
  }

  protected openShop(): void {
    const { OTHER_SHOP } = PanelEventConstants;
    SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.GOLD_EQUIP_ONE_SHOP, ModuleCommand.CLOSE_EQUIP_DIALOG);
  }
}

/**
 * A number and not a boolean, so that it can be subtracted or added in sorting: 0 for a hero of
 * the fighting line-up, 1 for anyone else.
 */
export const isReserve = ({ hero_id }: OwnedEquip) =>
  Number(!HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT).includes(hero_id));

/**
 * Each comparison counts only when the one before it ties. With hero 7 in the line-up and hero 3
 * outside, 0 - 1 puts 7 first despite the higher id; a hero's own pieces then follow by kind.
 */
function wornPieces(): OwnedEquip[] {
  return [...HeroEquipManager.instance.equipHeroMap.values()]
    .flatMap(({ hero_id, equipList }) => equipList.map((equip) => ({ hero_id, equip })))
    .sort((a, b) => isReserve(a) - isReserve(b) || a.hero_id - b.hero_id || a.equip.kind - b.equip.kind);
}

function bagPieces(): OwnedEquip[] {
  const pieces = GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP);
  // Hero id 0 marks the piece as unworn, which rows and grouping rely on.
  return pieces.sort(EquipDataCenter.bestFirst).map((equip) => ({ hero_id: 0, equip }));
}
