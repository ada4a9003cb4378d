/*
 * Takes the server's answers about the lord's equipment and passes them on as module events.
 * Answers that change a place are written into MasterEquipManager before the events go out, so
 * that a listener reads the new state. Refining has a longer path: the suits active afterwards
 * gather in one shared list, a timer runs, and then a pop-up gets that list, at once or when the
 * player is free. The same class ties dialogs to the commands that open them and keeps the red
 * points counted.
 */
import { BaseController } from '#core/BaseController';
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { whenFree } from '#ui/dialogs/comingUp/whenFree';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { wearers } from '../equip/wearers.ts';
import { MasterEquipDataCenter, refining, strengthening } from './MasterEquipDataCenter.ts';
import { MasterEquipManager } from './MasterEquipManager.ts';
import type {
  m_role_equip_auto_load_toc,
  m_role_equip_auto_unload_toc,
  m_role_equip_compose_toc,
  m_role_equip_info_toc,
  m_role_equip_load_toc,
  m_role_equip_operate_toc,
  m_role_equip_unload_toc,
  m_role_equip_up_skill_toc,
} from './masterMessages.ts';

/**
 * The import stands inside a function, so loading the controller doesn't by itself load the
 * dialogs.
 */
const dialogs = lateDialogs(() => import('./dialogs.ts'));

// Both look the manager up at each call, because its instance is kept per role. They can differ
// for one kind: after a piece with strength 12 is taken off, the first gives null and the second
// still 12, since the level belongs to the place.
wearers.lord = {
  getEquipGoodsVo: (kind) => MasterEquipManager.instance.getEquipGoodsVo(kind),
  strengthOf: (kind) => MasterEquipManager.instance.roleEquipMap.get(kind)?.strength ?? 0,
};

/**
 * How long the pop-up about suits waits: several refines follow one another, and one pop-up tells of all their suits.
 */
const suitDelay = 2500;

/** Keeps the lord's equipment as the server tells of it, and opens everything about it. */
export class MasterEquipController extends BaseController {
  /**
   * Must stay the same array, because the pop-up holds a reference to it; it is filled and emptied
   * in place, not replaced.
   */
  private readonly refineSuitList: ConfigManager.cfg_role_equip_refine_suit[] = [];

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(dialogs.MasterEquipDialog, command.OPEN_MASTER_EQUIP_DIALOG, {
      closeEvent: command.COLSE_MASTER_EQUIP_DIALOG,
    });
    this.registerDialog(dialogs.MasterEquipBagDialog, command.OPEN_ROLE_EUIQP_BAG_DIALOG, {
      closeEvent: command.COLSE_ROLE_EUIQP_BAG_DIALOG,
    });
    this.registerDialog(dialogs.MasterEquipComposeDialog, command.OPEN_ROLE_EQUIP_COMPOSE_DIALOG);
    this.registerDialog(dialogs.MasterEquipAutoComposeDialog, command.OPEN_ROLE_EQUIP_AUTO_COMPOSE_DIALOG);
    this.registerDialog(dialogs.MasterEquipCultivateDialog, command.OPEN_ROLE_EQUIP_CULTIVATE_DIALOG);
    this.registerDialog(dialogs.MasterSpecialTipDialog, command.OPEN_ROLE_SPECIAL_TIP_DIALOG);
    this.registerDialog(dialogs.MasterSpecialEquipDialog, command.OPEN_ROLE_SPECIAL_EQUIP_DIALOG);
    this.registerDialog(dialogs.MasterEquipRefineSuitDialog, command.OPEN_MASTER_EQUIP_REFINE_SUIT_DIALOG);
    this.registerDialog(dialogs.MasterEquipRefineSuitSuccDialog, command.OPEN_MASTER_EQUIP_REFINE_SUIT_SUCC_DIALOG);

    keepCounted(this, () => MasterEquipDataCenter.instance.updateRoleEquipBaseRedPoint());
    keepCounted(this, () => MasterEquipDataCenter.instance.updateRoleEquipStrengthRedPoint());
    keepCounted(this, () => MasterEquipDataCenter.instance.updateRoleEquipRefineRedPoint());
    // Reads the red points that the three counts above set, so it comes after them.
    keepCounted(this, () => MasterEquipDataCenter.instance.updateMainRoleIconRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ROLE_EQUIP_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.ROLE_EQUIP_AUTO_LOAD, this.onAllLoaded);
    this.addSocketListener(SocketCommand.ROLE_EQUIP_AUTO_UNLOAD, this.onAllUnloaded);
    this.addSocketListener(SocketCommand.ROLE_EQUIP_UNLOAD, this.onUnloaded);
    this.addSocketListener(SocketCommand.ROLE_EQUIP_LOAD, this.onLoaded);
    this.addSocketListener(SocketCommand.ROLE_EQUIP_COMPOSE, this.onComposed);
    this.addSocketListener(SocketCommand.ROLE_EQUIP_OPERATE, this.onTrained);
    this.addSocketListener(SocketCommand.ROLE_EQUIP_UP_SKILL, this.onSkill);
  }

  override reset(): void {
    // Drops a waiting tellOfSuits, which would otherwise still fire after the reset.
    engine.timer.clearAll(this);
    this.refineSuitList.length = 0;
  }

  // ---- what the server says ----

  private get places(): MasterEquipManager {
    return MasterEquipManager.instance;
  }

  private onInfo({ update_type, equip, attr_list }: m_role_equip_info_toc): void {
    // Only type 0 carries places to take over; with other types just the attributes change. Places
    // that the list doesn't name keep what they had.
    if (update_type === 0) this.places.updateEquipList(equip);
    MasterEquipDataCenter.instance.attr_list = attr_list;
    this.tellOfPlaces();
    this.dispatchEvent(ModuleCommand.UPDATE_ROLE_EQUIP_TIP_INFO);
  }

  private tellOfPlaces(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_ROLE_EQUIP_INFO);
  }

  private onLoaded({ load_equip }: m_role_equip_load_toc): void {
    // The record replaces the place's whole data, strength, refine and skills included, not only
    // the piece.
    this.places.updateEquip(load_equip);
    this.tellOfPlaces();
    this.dispatchEvent(ModuleCommand.UPDATE_ROLE_EQUIP_TIP_INFO);
    this.dispatchEvent(ModuleCommand.CLOSE_EQUIP_LOAD_DIALOG);
  }

  private onAllLoaded({ load_equips }: m_role_equip_auto_load_toc): void {
    this.places.updateEquipList(load_equips);
    this.tellOfPlaces();
  }

  private onUnloaded({ unload_equip }: m_role_equip_unload_toc): void {
    this.places.unloadEquip(unload_equip.kind);
    this.tellOfPlaces();
  }

  private onAllUnloaded({ unload_equips }: m_role_equip_auto_unload_toc): void {
    // Clears only the pieces. Levels stay, so an empty place still counts towards refine suits,
    // though it can't be raised until something is worn.
    for (const { kind } of unload_equips) this.places.unloadEquip(kind);
    this.tellOfPlaces();
  }

  private onComposed({ item_list }: m_role_equip_compose_toc): void {
    // An empty list shows no reward and leaves the dialogs open, but the event below is sent even
    // then.
    if (item_list.length > 0) {
      TipsUtil.showRewardDialog(item_list.map(({ key, val }) => GoodsVO.GetVoByTypeId(key, val)));
      // If the player has turned to another piece since, its dialog stays open.
      if (!doings.isPassedOver) this.closeComposing();
    }
    this.dispatchEvent(ModuleCommand.UPDATE_ROLE_EQUIP_COMPOSE_INFO);
  }

  private closeComposing(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_ROLE_EQUIP_COMPOSE_DIALOG);
    this.dispatchEvent(ModuleCommand.COLSE_ROLE_EUIQP_BAG_DIALOG);
    this.dispatchEvent(ModuleCommand.CLOSE_ROLE_SPECIAL_TIP_DIALOG);
  }

  private onTrained({ op_type, equip_info: equips }: m_role_equip_operate_toc): void {
    // Has to come before celebrateSuits, which counts suits from the refine levels stored in the
    // places.
    this.places.updateEquipList(equips);
    this.tellOfPlaces();
    // Each training has two operation types: 1 and 2 strengthen, 3 and 4 refine. An answer with 4
    // fails the first check, passes the second and so goes on to the suits.
    const isOf = ({ some, all }: typeof refining) => op_type === some || op_type === all;
    if (isOf(strengthening)) this.dispatchEvent(ModuleCommand.UPDATE_ROLE_STRENGTH_SUCC, { equips });
    if (!isOf(refining)) return;
    this.celebrateSuits();
    this.dispatchEvent(ModuleCommand.UPDATE_ROLE_REFINE_SUCC, { equips });
  }

  /** The pop-up gets the list itself: what is refined while it waits for its turn joins it. */
  private celebrateSuits(): void {
    const { actRefineSuitList } = MasterEquipDataCenter.instance;
    if (actRefineSuitList.length === 0) return;
    // Adds all suits active now, not just those that the last refine completed, so a suit can
    // stand here repeatedly; sortingRefineSuitCfgList drops such repeats.
    this.refineSuitList.push(...actRefineSuitList);
    engine.timer.once(suitDelay, this, this.tellOfSuits);
  }

  /** If the player has turned to something else since, the suits wait until he has time. */
  private tellOfSuits(): void {
    // Checked when the timer fires, not when the refine came in, as the player may have closed the
    // dialog meanwhile.
    if (this.dialogInSight(dialogs.MasterEquipDialog)) this.showSuits();
    else whenFree(this, this.showSuits);
  }

  private showSuits(): void {
    const cfgList = this.refineSuitList;
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_MASTER_EQUIP_REFINE_SUIT_SUCC_DIALOG, { cfgList });
  }

  private onSkill(answer: m_role_equip_up_skill_toc): void {
    // Comes first so that skillLevel already gives the new level to those who hear the event. The
    // general event about places isn't sent here; MasterEquipManager lists this one among its news
    // too.
    this.places.updateEquip(answer.equip_info);
    this.dispatchEvent(ModuleCommand.ROLE_EQUIP_UP_SKILL, answer);
  }
}
