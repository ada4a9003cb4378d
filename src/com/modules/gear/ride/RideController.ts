/*
 * Connects the server's messages about mounts with the data centres and the dialogs. One listener
 * method ties dialogs, red points and the requests for the state to their commands; the other
 * gives each kind of answer its handler. The handlers store an answer in RideDataCenter or
 * RideSkillDataCenter before they dispatch a command, so that listeners read the new state. New
 * stars are celebrated after a delay, and new rows of the book through the pop-ups that are shown
 * in turn.
 */
import { BaseController } from '#core/BaseController';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import type { p_goods } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { comparison, GrowthSuccessDialog, GrowthTitle } from '#modules/items/common/GrowthSuccessDialog';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { whenFree } from '#ui/dialogs/comingUp/whenFree';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDialog } from './dialog/RideDialog.ts';
import { RideStableDialog } from './dialog/RideStableDialog.ts';
import { RideStarUpdateSuccessDialog } from './dialog/RideStarUpdateSuccessDialog.ts';
import { RideTrainChooseDialog } from './dialog/RideTrainChooseDialog.ts';
import { RideTrainDialog } from './dialog/RideTrainDialog.ts';
import { RideTrainSpeedDialog } from './dialog/RideTrainSpeedDialog.ts';
import { RideDataCenter } from './RideDataCenter.ts';
import { RideSkillDataCenter } from './RideSkillDataCenter.ts';
import { RideSkillItem } from './RideSkillItem.ts';
import { RideSkillItemVo } from './RideSkillItemVo.ts';
import { rowBefore, rowOf } from './RideTuJian.ts';
import type {
  m_ride_info_toc,
  m_ride_stable_info_toc,
  m_ride_tujian_active_toc,
  m_ride_tujian_info_toc,
  m_ride_upgrade_toc,
} from './rideMessages.ts';

/**
 * These dialogs come through a dynamic import, apart from this module, while the dialogs imported
 * by name above are loaded together with it.
 */
const late = lateDialogs(() => import('./dialogs.ts'));

// Set as soon as this module is loaded, without waiting for a controller to be created.
rewardHooks.createRideSkill = (rideSkillId) => {
  const cell = new RideSkillItem();
  cell.setVo(new RideSkillItemVo({ rideSkillId, isShowSkillName: true }));
  cell.anchor(0.5);
  // The cell is handed over hidden, so whoever asked for it has to show it.
  cell.visible = false;
  return cell;
};

/** How long the pop-up about a mount's star, or the bad news, waits for the effect on the mount. */
const delay = { success: 1000, failure: 700 };

/** `op_type` of a message that has only the books that changed. */
const changesOnly = 1;

/** Keeps the mounts as the server tells of them, and opens everything about their training. */
export class RideController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(RideDialog, command.OPEN_RIDE_DIALOG, { isModal: false });
    this.registerDialog(RideStableDialog, command.OPEN_RIDE_STABLE_DIALOG, { isModal: false });
    this.registerDialog(RideTrainDialog, command.OPEN_RIDE_TRAIN_DIALOG, { isModal: false });
    this.registerDialog(RideTrainChooseDialog, command.OPEN_RIDE_TRAIN_CHOOSE_DIALOG);
    this.registerDialog(RideTrainSpeedDialog, command.OPEN_RIDE_TRAIN_SPEED_DIALOG);
    // A listener instead of a plain registration, because the command carries a RideSkillItemVo
    // that has to be turned into the parameter of the dialog. The skill id and the button flag are
    // fixed when it opens.
    this.addEventListener(command.OPEN_RIDE_SKILL_DETAIL_DIALOG, this, (place: RideSkillItemVo) => {
      const { rideSkillId: skill_id, isShowButton } = place;
      this.openDialog(late.RideSkillDetailTipDialog, {
        skill_id,
        heroInfo: null,
        isShowButton,
        // Looked up each time, as the player's own skills may rise while their tip is open.
        get skill_level() {
          return place.level;
        },
      });
    });
    this.registerDialog(late.RideSkillListDialog, command.OPEN_RIDE_SKILL_LIST_DIALOG);
    this.registerDialog(late.RideSkillPreviewDialog, command.OPEN_RIDE_SKILL_SHOW_DIALOG);
    this.registerDialog(late.RideLianhuaDialog, command.OPEN_RIDE_LIANHUA_DIALOG);
    this.registerDialog(late.RideRecycleDialog, command.OPEN_RIDE_RECYCLE_DIALOG);
    this.registerDialog(late.RideTuJianDialog, command.OPEN_RIDE_TUJIAN_DIALOG);
    this.registerDialog(late.RideTuJianLevelDialog, command.OPEN_RIDE_TUJIAN_LEVEL_DIALOG);
    this.registerDialog(late.RideTuJianLevelActDialog, command.OPEN_RIDE_TUJIAN_LEVEL_ACTIVE_DIALOG);
    this.registerDialog(late.RideTuJianLevelAttrShowDialog, command.OPEN_RIDE_TUJIAN_LEVEL_ATTR_DIALOG);
    this.registerDialog(late.RideTuJianStarDialog, command.OPEN_RIDE_TUJIAN_STAR_DIALOG);
    this.registerDialog(late.RideTuJianStarAttrDialog, command.OPEN_RIDE_TUJIAN_STAR_ATTR_DIALOG);
    this.registerDialog(late.RideTuJianSkillShowDialog, command.OPEN_RIDE_TUJIAN_SKILL_SHOW_DIALOG);
    this.registerDialog(late.RideSkillSuccessDialog, command.OPEN_RIDE_SKILL_SUCCESS_DIALOG);
    this.registerDialog(late.RideUpdatePingZhiDialog, command.OPEN_RIDE_COLOR_DIALOG);
    // Goes to a method and not straight to a dialog, since the parameter has to be built from the
    // rows of the book first.
    this.addEventListener(command.OPEN_RIDE_TUJIAN_ACTIVE_SUCCESS_DIALOG, this, this.celebrateBook);
    keepCounted(this, () => RideDataCenter.instance.CheckRideRedPoint());
    // Besides the count, this one hands over the finish time of the stable, or 0 while no stable
    // info has arrived.
    keepCounted(
      this,
      () => RideDataCenter.instance.stableRedUpdate(),
      () => [RideDataCenter.instance.stableinfo?.finish_time ?? 0],
    );
    // The answers come back separately, to onInfo, onStable and onBook, so none of these may count
    // on another having arrived.
    this.addEventListener(command.ASK_FOR_STATE, this, () => {
      RideDataCenter.instance.m_ride_info_tos();
      RideDataCenter.instance.m_ride_stable_info_tos();
      RideDataCenter.instance.m_ride_tujian_info_tos();
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.RIDE_UPGRADE, this.onUpgrade);
    this.addSocketListener(SocketCommand.RIDE_TUJIAN_INFO, this.onBook);
    this.addSocketListener(SocketCommand.RIDE_TUJIAN_ACTIVE, this.onActivated);
    this.addSocketListener(SocketCommand.RIDE_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.RIDE_STABLE_INFO, this.onStable);
  }

  // ---- what the server says ----

  private onUpgrade({ is_success, type, hero_id, new_goods }: m_ride_upgrade_toc): void {
    // Done for failures too, and before the events below, so that their listeners find the goods
    // as the server left them.
    RideDataCenter.instance.updateMount(hero_id, new_goods);
    if (!is_success) this.tellOfFailure(type);
    else if (type === RideDataCenter.TYPE_UPDATE_STAR) {
      // Only a new star gets a pop-up here; a successful upgrade of another type is told by the
      // events alone.
      engine.timer.once(delay.success, this, this.celebrateStar, [new_goods], false);
    }
    // Sent at once, so screens can react before the delayed pop-up or tip appears.
    this.dispatchEvent(is_success ? ModuleCommand.RIDE_UPDATE_SUCCESS : ModuleCommand.RIDE_UPDATE_FAILED, type);
    this.dispatchEvent(ModuleCommand.UPDATE_EQUIP_STATE);
  }

  /**
   * A failed level is told immediately. Any other type is taken for a star and told after 700 ms.
   */
  private tellOfFailure(type: number): void {
    if (type === RideDataCenter.TYPE_UPDATE_LEVEL) TipsUtil.showTips('升级失败');
    else engine.timer.once(delay.failure, this, () => TipsUtil.showTips('升星失败，材料破碎'));
  }

  /**
   * Celebrates a new star, in the dialog that may still be open from the last one. If the player has turned to
   * something else since, he sees it when he has time.
   */
  private celebrateStar(goods: p_goods): void {
    const show = () => this.showLatest(RideStarUpdateSuccessDialog, goods);
    // Checked when the timer has run out, not when the message came, so it counts what the player
    // is looking at one second later.
    if (this.dialogInSight(RideDialog)) show();
    else whenFree(this, show);
  }

  private onInfo(info: m_ride_info_toc): void {
    const skills = RideSkillDataCenter.instance;
    // With op_type 1 only the listed skills are updated; with any other value the whole message is
    // taken as the new state.
    if (info.op_type === changesOnly) skills.updateRideSkill(info.skill_list);
    else skills.setRideInfo(info);
    this.dispatchEvent(ModuleCommand.RIDE_INFO_UPDATE_SUCCESS);
  }

  private onBook(info: m_ride_tujian_info_toc): void {
    RideDataCenter.instance.SetTuJianInfo(info);
    this.dispatchEvent(ModuleCommand.RIDE_UPDATE_TUJIAN_INFO);
  }

  /** Celebrates a row of the book that was activated, and tells the screens of the book. */
  private onActivated(answer: m_ride_tujian_active_toc): void {
    RideDataCenter.instance.UpdateTuJianInfo(answer);
    // The answer travels with the command and comes back to celebrateBook when its turn has come.
    // The book is already updated by then.
    PopUpWindows.showInTurn(ModuleCommand.OPEN_RIDE_TUJIAN_ACTIVE_SUCCESS_DIALOG, answer);
    this.dispatchEvent(ModuleCommand.RIDE_UPDATE_TUJIAN_INFO);
  }

  /** Shows what a new row of the book adds: each row of a chain holds everything that those before it gave. */
  private celebrateBook({ tujian_type, tujian_id }: m_ride_tujian_active_toc): void {
    const row = rowOf(tujian_type, tujian_id);
    if (!row) {
      // No dialog opens for an unknown row, so its pop-up is cleared here by hand.
      PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_RIDE_TUJIAN_ACTIVE_SUCCESS_DIALOG);
      return;
    }
    // Undefined for the first row of a chain; the dialog then shows a grey icon and 未激活 on the
    // left side of the comparison.
    const before = rowBefore(row);
    // The field ride_list tells the two kinds of row apart. A level row with two mounts and level
    // 3 gives two icons and 3级; a star row with star 5 gives the icon of its one mount and 5星.
    const [mounts, reached] =
      'ride_list' in row ? [numberList(row.ride_list), `${row.level}级`] : [[row.ride_id], `${row.star}星`];
    const icon = mounts.map((mount) => UrlConfig.getGoodsIconByTypeId(mount));
    this.openDialog(GrowthSuccessDialog, {
      title: GrowthTitle.Achieved,
      before: { icon, name: before?.tuanjian_name ?? '未激活', isGray: !before },
      after: { icon, name: row.tuanjian_name },
      rows: comparison(before, row, '全体'),
      note: `拥有坐骑达到${reached}`,
    });
  }

  private onStable(info: m_ride_stable_info_toc): void {
    // Stored before the event, as the red point of the stable reads its finish time from here.
    RideDataCenter.instance.stableinfo = info;
    this.dispatchEvent(ModuleCommand.RIDE_STABLE_UPDATE, info);
  }
}
