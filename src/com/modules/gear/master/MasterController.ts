/*
 * Ties the lord and his weapons to the rest of the game. Commands open the dialogs, and socket
 * answers are first stored in MasterDataCenter and then announced by an event, so that listeners
 * read the new state. Answers to operations take a longer path: the old stage is noted, the weapon
 * is stored, a pop-up may be queued, and then the news goes out.
 */
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { comparison, GrowthSuccessDialog, GrowthTitle } from '#modules/items/common/GrowthSuccessDialog';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { MasterDataCenter, membersOf } from './MasterDataCenter.ts';
import type {
  m_master_info_toc,
  m_master_update_fight_toc,
  m_sweapon_info_toc,
  m_sweapon_operate_toc,
  m_sweapon_set_lineup_toc,
} from './masterMessages.ts';
import { SweaponOperate } from './SweaponOperate.ts';

/**
 * The dialogs sit behind a dynamic import, so a plain import of one of them here would load them
 * together with this controller.
 */
const dialogs = lateDialogs(() => import('./dialogs.ts'));

/** How long new attributes wait: what has raised the lord's attributes shows first. */
const gainsDelay = 300;

/** Keeps the lord and his divine weapons as the server tells of them, and opens everything about them. */
export class MasterController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(dialogs.MasterDialog, command.OPEN_MAIN_ROLE_DIALOG, {
      closeEvent: command.COLSE_MAIN_ROLE_DIALOG,
    });
    this.registerDialog(dialogs.MasterSkillOrderDialog, command.OPEN_MASTER_SKILL_ORDER_DIALOG);
    this.registerDialog(dialogs.MasterSkillSetingDialog2, command.OPEN_MASTER_SKILL_SETING_DIALOG);
    this.registerDialog(dialogs.MasterWeaponForgeDialog, command.OPEN_MASTER_WEAPON_FORGE_DIALOG);
    this.registerDialog(dialogs.MasterStageActiviteDialog, command.OPEN_MASTER_WEAPON_STAGE_ACTIVITE_DIALOG);
    this.registerDialog(dialogs.MasterSkillShowDialog, command.OPEN_MASTER_WEAPON_SKILL_SHOW_DIALOG);
    this.registerDialog(dialogs.MasterStageTalDialog, command.OPEN_MASTER_WEAPON_TAL_DIALOG);
    this.registerDialog(dialogs.MasterWeaponLianxieDialog, command.OPEN_MASTER_WEAPON_LIANXIE_DIALOG);
    this.registerDialog(dialogs.MasterTipsInfoDialog, command.OPEN_MASTER_WEAPON_TIPS_INFO_DIALOG);
    this.registerDialog(dialogs.MasterWeaponActiviteDialog, command.OPEN_MASTER_WEAPON_ACTIVITE_DIALOG);
    // A bond has no dialog class of its own: the command ends in celebrateBond, which fills the
    // general success dialog.
    this.addEventListener(command.OPEN_MASTER_WEAPON_LIANXIE_ACTIVITE_DIALOG, this, this.celebrateBond);
    this.addEventListener(command.ASK_FOR_STATE, this, () => MasterDataCenter.instance.m_sweapon_info_tos_req());
    keepCounted(this, () => MasterDataCenter.instance.isAllRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.MASTER_INFO, this.onLord);
    this.addSocketListener(SocketCommand.MASTER_UPDATE_FIGHT, this.onGains);
    this.addSocketListener(SocketCommand.SWEAPON_OPERATE, this.onOperation);
    this.addSocketListener(SocketCommand.SWEAPON_SET_LINEUP, this.onCarried);
    this.addSocketListener(SocketCommand.SWEAPON_INFO, this.onWeapons);
  }

  // ---- the lord ----

  private onLord(answer: m_master_info_toc): void {
    // Replaces the lord's whole record. The event is the one for weapon operations, so whoever
    // follows MasterDataCenter.news hears of the lord too.
    MasterDataCenter.instance.data = answer;
    this.dispatchEvent(ModuleCommand.SWEAPON_OPERATE_TOC);
  }

  private onGains({ from_type, add_attrs }: m_master_update_fight_toc): void {
    const gains = new FlyFontVo();
    gains.type = from_type;
    // Losses and zeros are dropped: of changes by 120 and -30 the first alone is shown, and with
    // no gain at all no text flies.
    for (const { key, val } of add_attrs) if (val > 0) gains.setAttrVO(key, val);
    if (gains.listData.length > 0) FlyTexts.showFlyAttr(gains, gainsDelay);
  }

  // ---- weapons ----

  private onWeapons(answer: m_sweapon_info_toc): void {
    MasterDataCenter.instance.SetSweaponInfo(answer);
    this.dispatchEvent(ModuleCommand.SWEAPON_INFO_TOC);
  }

  private onCarried({ load_list }: m_sweapon_set_lineup_toc): void {
    MasterDataCenter.instance.load_list = load_list;
    this.dispatchEvent(ModuleCommand.SWEAPON_SET_LINEUP);
  }

  private onOperation(answer: m_sweapon_operate_toc): void {
    const { op_type, type_id, param_id, info } = answer;
    const master = MasterDataCenter.instance;
    // Here param_id is the new order of skills, not a bond. The answer ends here, without a weapon
    // to store and without an event.
    if (op_type === SweaponOperate.SkillOrder) {
      master.skill_cast_type = param_id;
      return;
    }
    // Must be read before updateSweapon, which puts the new record into the same weapon object. A
    // weapon that the player has not had counts as stage 0.
    const oldStage = master.getIdToSweapon(type_id)?.stage ?? 0;
    // An answer about a bond has no weapon.
    if (info.type_id > 0) master.updateSweapon(type_id, info);
    // Runs before the event, because it may add a bond to karma_list that listeners should already
    // find there.
    this.celebrate(answer, oldStage);
    this.dispatchEvent(ModuleCommand.SWEAPON_OPERATE_TOC);
  }

  /**
   * Chooses the pop-up for an operation; operations not named here pass without one. The old stage
   * has to be handed in, as the stored weapon is already the new one.
   */
  private celebrate(answer: m_sweapon_operate_toc, oldStage: number): void {
    const { op_type, param_id, info } = answer;
    const master = MasterDataCenter.instance;
    switch (op_type) {
      case SweaponOperate.Unlock:
      case SweaponOperate.Star:
        PopUpWindows.showInTurn(ModuleCommand.OPEN_MASTER_WEAPON_ACTIVITE_DIALOG, answer);
        break;
      case SweaponOperate.Forge:
      case SweaponOperate.AllForge:
        // Stones can go in without completing a stage: from stage 2 to 2 nothing opens, from 2 to
        // 3 the stage dialog does.
        if (info.stage === oldStage) break;
        PopUpWindows.showInTurn(ModuleCommand.OPEN_MASTER_WEAPON_STAGE_ACTIVITE_DIALOG, answer);
        break;
      // For a bond, param_id is its id. The check keeps the bond from being listed twice, and the
      // list is replaced by a longer copy, as its type is read-only.
      case SweaponOperate.LianXie:
        // The message with all weapons may have told of the bond already.
        if (!master.isKarmaAct(param_id))
          master.karma_list = [...master.karma_list, new p_kv({ key: param_id, val: 1 })];
        // Waits its turn like the other pop-ups and comes back to this controller through the
        // listener for this command.
        PopUpWindows.showInTurn(ModuleCommand.OPEN_MASTER_WEAPON_LIANXIE_ACTIVITE_DIALOG, answer);
        break;
      case SweaponOperate.RESET:
        this.dispatchEvent(ModuleCommand.UPDATE_SWEAPON_RECYCLE_VIEW, 0);
    }
  }

  private celebrateBond({ param_id }: m_sweapon_operate_toc): void {
    const bond = ConfigManager.cfg_sweapon_karmaByIdCache.get(param_id);
    const [weapon, ...others] = bond ? membersOf(bond) : [];
    // Without a row for the bond, or with a row that lists no weapons, there is no icon to show.
    // No dialog opens then, and the pop-ups are cleared instead.
    if (!weapon) {
      PopUpWindows.clearPopUpWindows();
      return;
    }
    const icon = UrlConfig.getGoodsIconByTypeId(weapon.typeId);
    // A weapon without an item row gives undefined here, which join turns into an empty name
    // rather than an error.
    const names = [weapon, ...others].map(({ typeId }) => ConfigManager.cfg_itemCache.get(typeId)?.name);
    this.openDialog(GrowthSuccessDialog, {
      title: GrowthTitle.Achieved,
      before: { icon, name: '未激活', isGray: true },
      after: { icon, name: '已激活' },
      rows: comparison(undefined, bond),
      note: names.join(' · '),
    });
  }
}
