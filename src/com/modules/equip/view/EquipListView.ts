/*
 * Shows worn and bagged equipment in one list, with a tip leading to the shop when there is
 * nothing to show. The view keeps no state of its own: opening it, the check box and two update
 * events all lead to refresh, which gathers the entries anew from the hero and goods managers.
 * Each entry pairs a piece with a hero id, and 0 marks a piece from the bag.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { EventType } from '#engine/core/EventType';
import { EquipListViewUI } from '#res/equip/EquipListViewUI';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/UIList';
import { GoodsManager } from '../../bag/GoodsManager.ts';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroEquipManager } from '../../hero/HeroEquipManager.ts';
import { ShopVO } from '../../shop/ShopVO.ts';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipListItem, type OwnedEquip } from './EquipListItem.ts';

/** All equipment of the player: what the line-up wears, what other heroes wear, and the bag. */
export class EquipListView extends EquipListViewUI {
  private pieces!: UIList<EquipListItem>;

  protected override initUI(): void {
    this.pieces = UIList.SetUIList(this, this.listBox, EquipListItem);
    this.pieces.SetSpace(0, 10);
    this.emptyTips.UpdateInfo('主公,还没有装备哦~', true, '前往获取', this, this.openShop);
  }

  protected override addEvent(): void {
    this.check.on(EventType.CHANGE, this, this.refresh);
    this.addEventListener(ModuleCommand.UPDATE_FORGE_INFO, this, this.refresh);
    this.addEventListener(ModuleCommand.GOODS_UPDATE, this, this.refresh);
  }

  override onOpen(): void {
    // Each opening starts unticked, which means that worn pieces are included.
    this.check.selected = false;
    this.refresh();
  }

  private refresh(): void {
    // Ticking the box leaves only the bag. Worn pieces come first, and the two groups are sorted
    // separately, never mixed.
    const entries = [...(this.check.selected ? [] : wornPieces()), ...bagPieces()];
    this.pieces.array = entries;
    // Updates from the server pass through here too, so they also send the list back to its top.
    this.pieces.ScrollTo(0);
    this.countTxt.text = `数量：${entries.length}`;
    this.emptyTips.visible = entries.length === 0;
  }

  private openShop(): void {
    const { OTHER_SHOP } = PanelEventConstants;
    GameUtil.gotoSystemPanelById(OTHER_SHOP, ShopVO.GOLD_EQUIP_ONE_SHOP, ModuleCommand.CLOSE_EQUIP_DIALOG);
  }
}

function wornPieces(): OwnedEquip[] {
  const lineUp = HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  // Gives 0 for a hero in the line-up and 1 for any other, so that subtracting two results puts
  // the line-up first.
  const isReserve = ({ hero_id }: OwnedEquip) => Number(!lineUp.includes(hero_id));
  // Later criteria only break ties: hero 30 of the line-up comes before reserve hero 5, since 0 -
  // 1 is negative. Ids decide within a group, and the kind orders the pieces of one hero.
  return [...HeroEquipManager.instance.equipHeroMap.values()]
    .flatMap(({ hero_id, equipList }) => equipList.map((equip) => ({ hero_id, equip })))
    .sort((a, b) => isReserve(a) - isReserve(b) || a.hero_id - b.hero_id || a.equip.kind - b.equip.kind);
}

function bagPieces(): OwnedEquip[] {
  const pieces = GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP);
  return pieces.sort(EquipDataCenter.bestFirst).map((equip) => ({ hero_id: 0, equip }));
}
