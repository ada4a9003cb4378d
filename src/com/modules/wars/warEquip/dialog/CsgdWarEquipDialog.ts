/*
 * Shows the commander's places with the gains and price of the chosen one, and sends the orders to
 * forge. Refresh rebuilds the view from the slots in WarEquipDataCenter, and a tap on a place
 * moves the choice. Forging all works through a queue: forgeAll fills it, forgeNext sends one
 * order, and the event of each answer sends the following one, until the queue is empty or giveUp
 * clears it. Other dialogs are opened by events and not by direct calls.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CsgdWarEquipDialogUI } from '#res/warEquip/CsgdWarEquipDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import type { p_war_equip } from '../../csgdWar/csgdWarMessages.ts';
import { CsgdWarEquipAttrItem, growthOf } from '../view/CsgdWarEquipAttrItem.ts';
import { CsgdWarEquipItem } from '../view/CsgdWarEquipItem.ts';
import { Step, WarEquipDataCenter } from '../WarEquipDataCenter.ts';

const equipment = () => WarEquipDataCenter.instance;
const { kinds } = WarEquipDataCenter;
/** After so long without an answer, the server has refused. */
const patienceMs = 3000;

/** What the player wears as a commander in the wars between servers, and how it is forged. */
export class CsgdWarEquipDialog extends CsgdWarEquipDialogUI {
  private places!: UIList<CsgdWarEquipItem>;
  private gains!: UIList<CsgdWarEquipAttrItem>;
  /** The kind of the chosen place. */
  private chosen = 0;
  /** The places that are still to be forged, one after each answer. */
  private waiting: number[] = [];

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_commander.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.places = UIList.SetUIList(this, this.placeBox, CsgdWarEquipItem, this.onPlace, false);
    this.places.SetSpace(10, 0);
    this.gains = UIList.SetUIList(this, this.attrBox, CsgdWarEquipAttrItem);
    this.gains.SetSpace(0, 6);
    this.emptyTips.UpdateInfo('主公,还没有穿戴装备哦~', true, '前往获取', this, this.openShop);
  }

  protected override addClick(): void {
    const leads = [
      [this.btnBag, ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_BAG_DIALOG],
      [this.totalAttrBtn, ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_ALL_ATTR_DIALOG],
      [this.btnBuff, ModuleCommand.OPEN_CSGD_WAR_BUFF_DIALOG],
    ] as const;
    for (const [button, event] of leads) this.addOnClick(this, button, () => this.dispatchEvent(event));
    this.addOnClick(this, this.btnShop, this.openShop);
    this.addOnClick(this, this.updateBtn, () => equipment().m_cross_war_equip_up_tos(this.chosen, Step.Forge));
    this.addOnClick(this, this.oneupdateBtn, this.forgeAll);
  }

  protected override addEvent(): void {
    // After a single order the queue is empty, so its answer starts nothing further.
    this.addEventListener(ModuleCommand.CROSSREALM_WAR_UPDATE_EQUIP_UP, this, () => {
      if (this.waiting.length > 0) this.forgeNext();
    });
  }

  override onOpen(): void {
    CsgdWarDataCenter.instance.m_csm_war_equip_info_tos(CsgdWarDataCenter.instance.warType);
    this.Refresh();
  }

  private openShop(): void {
    this.dispatchEvent(ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_SHOP_DIALOG);
  }

  // ---- places ----

  protected override Refresh(): void {
    const slots = kinds.map((kind) => equipment().slotOf(kind));
    const isToFill = (slot: p_war_equip) => slot.put_kind === 0 && equipment().isWaiting(slot);
    // Assigns only while chosen is 0, so the first refresh picks an empty place that has something
    // waiting, or else the first kind, and later ones keep the player's choice.
    this.chosen ||= slots.find(isToFill)?.kind ?? kinds[0];
    this.places.array = slots;
    this.places.SetIndex(kinds.indexOf(this.chosen));
    // Shown while some place still has a cost for forging, and grey while none can rise now. With
    // no cost left anywhere, the picture for the maximum takes its place.
    this.oneupdateBtn.visible = slots.some((slot) => equipment().costsOf(slot, Step.Forge).length > 0);
    this.oneupdateBtn.gray = !slots.some((slot) => equipment().canRise(slot, Step.Forge));
    this.ismaxpic.visible = !this.oneupdateBtn.visible;
    this.showChosen(equipment().slotOf(this.chosen));
  }

  private showChosen(slot: p_war_equip): void {
    const isWorn = slot.put_kind > 0;
    // Only the first cost is shown. If there is none, the price and the button are hidden
    // together.
    const [cost] = equipment().costsOf(slot, Step.Forge);
    this.nameTxt.text = isWorn ? GoodsVO.GetVoByTypeId(equipment().itemOf(slot)).name : '';
    this.gains.array = isWorn ? growthOf(slot) : [];
    this.emptyTips.visible = !isWorn;
    this.cost.visible = this.updateBtn.visible = cost !== undefined;
    if (cost) this.cost.setData(cost.typeId, cost.num);
    this.updateBtn.label = isWorn ? '锻 造' : '打 造';
    const isReady = equipment().canRise(slot, Step.Forge);
    this.updateBtn.gray = !isReady;
    this.SetRedPoint(this.updateBtn, isReady);
  }

  /**
   * A worn piece opens the dialog for raising it. An empty place opens the bag only if a fitting
   * piece is there; otherwise the tap just moves the choice.
   */
  private onPlace({ data: { kind, put_kind, color } }: UIListItemData<p_war_equip>): void {
    const isLoadable = put_kind === 0 && equipment().getIsHaveReplaceEquip(equipment().slotOf(kind));
    this.chosen = kind;
    this.showChosen(equipment().slotOf(kind));
    if (put_kind > 0) {
      this.dispatchEvent(ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_UP_DIALOG, { _kind: kind, color, put_kind });
    } else if (isLoadable) openBag(kind);
  }

  // ---- forging all ----

  /** Raises each place once, beginning with the chosen one. */
  private forgeAll(): void {
    // A queue that isn't empty belongs to a running round. Filling it again would raise some
    // places twice.
    if (this.waiting.length > 0) {
      TipsUtil.showTips('一键锻造中');
      return;
    }
    const begin = kinds.indexOf(this.chosen);
    // Turns the order round to the chosen place: with the third of six chosen it is 3, 4, 5, 6, 1,
    // 2. Earlier places get the shared materials first.
    this.waiting = [...kinds.slice(begin), ...kinds.slice(0, begin)];
    // Must be read before forgeNext, which empties the queue while it searches. Complete places
    // have no cost and drop out, so this is the first cost of the first place that can still be
    // forged.
    const [missing] = this.waiting.flatMap((kind) => equipment().costsOf(equipment().slotOf(kind), Step.Forge));
    if (this.forgeNext() || !missing) return;
    TipsUtil.ShowPathTypeIdToTips(missing.typeId);
    TipsUtil.showTips('材料不足');
  }

  /**
   * Forges the next place that the player can pay for; returns whether there was one. The others wait for the answer, as
   * all of them cost the same materials.
   */
  private forgeNext(): boolean {
    // Each kind leaves the queue before it is checked, so one that can't rise now is skipped for
    // the whole round. The loop ends at the undefined of an empty queue; a kind of 0 would end it
    // too, so kinds must be above 0.
    for (let kind = this.waiting.shift(); kind; kind = this.waiting.shift()) {
      if (!equipment().canRise(equipment().slotOf(kind), Step.Forge)) continue;
      equipment().m_cross_war_equip_up_tos(kind, Step.Forge);
      // Without this limit, a refused order would leave the rest of the queue in place, and
      // forgeAll would keep saying that a round is running.
      this.timer.once(patienceMs, this, this.giveUp);
      return true;
    }
    return false;
  }

  private giveUp(): void {
    // Ends the round: a late answer finds nothing to send, and forgeAll accepts a new start.
    this.waiting = [];
  }

  override getShowItemID1(): number {
    return ItemConst.COST_WAR_BUFF_COIN;
  }

  override getShowItemID2(): number {
    return ItemConst.COST_GOLD;
  }
}

/** Opens the pieces in the bag that fit into a place. */
export function openBag(equip_type: number): void {
  const place = { hero_id: 0, isCrossrealmWarEquip: true, equip_type };
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, place);
}
