/*
 * Narrows the equipment list to pieces whose colour allows awakening and gives it its own rows,
 * order, empty text and shop. The base class gathers worn and bag pieces and calls these
 * overrides.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { canAwaken } from '../awakening.ts';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipJuexingListItem } from './EquipJuexingListItem.ts';
import type { OwnedEquip } from './EquipListItem.ts';
import { EquipListView, isReserve } from './EquipListView.ts';

/** Pieces that can awaken one day. Those that can do so now come first, wherever they are. */
export class EquipJuexingListView extends EquipListView {
  protected override initUI(): void {
    super.initUI();
    this.shopBtn.visible = GlobalConfig.showRecharge;
  }

  protected override get rowClass() {
    return EquipJuexingListItem;
  }

  protected override get emptyText(): string {
    return '主公，还没有可觉醒的装备哦~';
  }

  protected override arrange(worn: OwnedEquip[], bag: OwnedEquip[]): OwnedEquip[] {
    const pieces = [...worn, ...bag].filter(({ equip }) => EquipDataCenter.instance.isJuexingColor(equip.goods));
    // The group is worked out once per piece, before sorting, as the comparison runs many times.
    // The map is keyed by the objects themselves, so the sort must use these same ones.
    const groups = new Map(pieces.map((piece) => [piece, groupOf(piece)]));
    return pieces.sort((a, b) => groups.get(a)! - groups.get(b)! || EquipDataCenter.bestFirst(a.equip, b.equip));
  }

  protected override openShop(): void {
    const { OTHER_SHOP } = PanelEventConstants;
    SystemAccess.gotoSystemPanelById(
      OTHER_SHOP,
      ShopVO.GOLD_EQUIP_THREE_SHOP,
      ModuleCommand.CLOSE_EQUIP_JUEXING_DIALOG,
    );
  }
}

/** Ready ones, then those of the line-up, of other heroes and of the bag. */
function groupOf(piece: OwnedEquip): number {
  if (canAwaken(piece.equip)) return 0;
  // The bag is tested first because its 0 is no hero. For the rest isReserve adds 0 or 1: the
  // line-up gets 1, other heroes 2.
  return piece.hero_id === 0 ? 3 : 1 + isReserve(piece);
}
