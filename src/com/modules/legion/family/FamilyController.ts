import { BaseController } from '#core/BaseController';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { doings } from '#core/net/Doings';
import { p_family_info, type p_kv } from '#core/net/sharedRecords';
import { forget } from '#core/perRole';
import { roleState } from '#core/roleState';
import { isFighting, pageInFront } from '#core/sight';
import { engine } from '#engine/Engine';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import type { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { MenuEventVO } from '#ui/tabs/MenuEventVO';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyRankDataCenter } from '../familyRankActivity/FamilyRankDataCenter.ts';
import { FamilyTaskDataCenter } from '../familyTask/FamilyTaskDataCenter.ts';
import { FamilyAlertDialog } from './dialog/FamilyAlertDialog.ts';
import { FamilyApplyListDialog } from './dialog/FamilyApplyListDialog.ts';
import { FamilyAttrTipsDialog } from './dialog/FamilyAttrTipsDialog.ts';
import { FamilyBuildLvUpDialog } from './dialog/FamilyBuildLvUpDialog.ts';
import { FamilyDialog } from './dialog/FamilyDialog.ts';
import { FamilyHallDialog } from './dialog/FamilyHallDialog.ts';
import { FamilyLogDialog } from './dialog/FamilyLogDialog.ts';
import { FamilyMemberDialog } from './dialog/FamilyMemberDialog.ts';
import { FamilyNotJoinDialog } from './dialog/FamilyNotJoinDialog.ts';
import { FamilyRankDialog } from './dialog/FamilyRankDialog.ts';
import { FamilyRewardTipsDialog } from './dialog/FamilyRewardTipsDialog.ts';
import { LetterlSendPanel } from './dialog/LetterlSendPanel.ts';
import { FamilyDataCenter } from './FamilyDataCenter.ts';
import type {
  m_family_audit_limit_toc,
  m_family_create_toc,
  m_family_join_toc,
  m_family_list_toc,
  m_family_operate_toc,
  m_family_ranking_list_toc,
  m_family_self_toc,
  m_family_update_notice_toc,
  m_family_uplevel_toc,
} from './familyMessages.ts';

const { TAB_CITY, TAB_FAMILY } = MainIconConst;
const { FAMILY, FAMILY_NOT_JOIN, MENU_TAB_6 } = PanelEventConstants;
const { OP_TYPE_LEAVE, OP_TYPE_FIRE, OP_TYPE_IMPEACH, OP_TYPE_DISMISS, NOTICE_WAR_ORDER } = FamilyDataCenter;

/** Keys by which the server tells that a value of the legion has changed. */
const Change = { Experience: 10, Contribution: 11, TaskScore: 12 } as const;

const attributeDelayMs = 200;
/** If a gain comes with a reward, the window of that reward is open by then. */
const rewardComesMs = 600;

const legion = () => FamilyDataCenter.instance;

/** Keeps the player's legion as the server tells it, and opens its dialogs. Its members have a controller of their own. */
export class FamilyController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_FAMILY_DIALOG, this, this.openLegion);
    this.addEventListener(command.CLOSE_FAMILY_DIALOG, this, this.closeLegion);
    this.registerDialog(FamilyNotJoinDialog, command.OPEN_FAMILY_NOT_JOIN_DIALOG, { isModal: false });
    this.registerDialog(FamilyHallDialog, command.OPEN_FAMILY_HALL_DIALOG);
    this.registerDialog(FamilyMemberDialog, command.OPEN_FAMILY_MEMBER_DIALOG);
    this.registerDialog(FamilyApplyListDialog, command.OPEN_FAMILY_APPLY_LIST_DIALOG);
    this.registerDialog(FamilyLogDialog, command.OPEN_FAMILY_LOG_DIALOG);
    this.registerDialog(FamilyAlertDialog, command.OPEN_FAMILY_ALERT_DIALOG);
    this.registerDialog(FamilyBuildLvUpDialog, command.OPEN_FAMILY_BUILD_LV_UP_DIALOG);
    this.registerDialog(FamilyRankDialog, command.OPEN_FAMILY_RANK_DIALOG);
    this.registerDialog(LetterlSendPanel, command.OPEN_LETTERL_SEND_PANEL);
    this.addEventListener(command.CLOSED_COMMON_REWARD_TIP_DIALOG, this, () => {
      engine.timer.once(attributeDelayMs, this, this.showAttributes);
    });
    this.addEventListener(command.FIRST_MAP_ENTER, this, this.updateMenuSlot);
    this.addEventListener(command.REQUEST_FAMILY_RANKING_TOS, this, (key) => legion().m_family_ranking_list_tos(key));
    this.addEventListener(command.CHANGE_DAY, this, () => {
      legion().family_transfer_count = 0;
    });
    this.addEventListener(command.ASK_FOR_STATE, this, () => {
      if (DataCenter.myFamilyId > 0) legion().m_family_self_tos();
    });
    keepCounted(this, () => legion().checkApplyRedPoint());
  }

  protected override initNetListeners(): void {
    this.hearOfLegion();
    this.hearOfOthers();
  }

  private hearOfLegion(): void {
    this.addSocketListener(SocketCommand.FAMILY_CREATE, this.onFounded);
    this.addSocketListener(SocketCommand.FAMILY_SELF, this.onOwnLegion);
    this.addSocketListener(SocketCommand.FAMILY_UPLEVEL, this.onLevelUp);
    this.addSocketListener(SocketCommand.FAMILY_AUDIT_LIMIT, this.onJoinSettings);
    this.addSocketListener(SocketCommand.FAMILY_UPDATE_NOTICE, this.onNotice);
    this.addSocketListener(SocketCommand.FAMILY_INFO_CHANGE, ({ changes }) => this.onChanges(changes));
    this.addSocketListener(SocketCommand.FAMILY_RENAME, ({ return_self, family_name }) => {
      if (return_self) TipsUtil.showTips('军团改名成功！');
      this.change({ family_name });
    });
    this.addSocketListener(SocketCommand.FAMILY_FLAGNAME, ({ return_self, flag_name }) => {
      if (return_self) TipsUtil.showTips('军团旗号更改成功！');
      this.change({ flag_name });
    });
    this.addSocketListener(SocketCommand.FAMILY_TASK_DO, (answer) => {
      if (answer.type_id !== FamilyTaskDataCenter.TASK_TYPE_FAMILY_MEMBER_PRESENT) return;
      // Each answer has a dialog of its own, as the next one may come before this one is closed.
      new FamilyRewardTipsDialog().open(false, answer, false);
    });
    this.addSocketListener(SocketCommand.FAMILY_LOGS, ({ type, logs }) => {
      legion().setLogsList(type, logs);
      this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_LOG_DIALOG);
    });
    this.addSocketListener(SocketCommand.FAMILY_ATTR_TIP, ({ changes }) => {
      legion().attrChanges = changes;
      engine.timer.once(rewardComesMs, this, this.showWithoutReward);
    });
    this.addSocketListener(SocketCommand.WAR_FAMILY_VIEW, (answer) => {
      legion().warView = answer;
      this.dispatchEvent(ModuleCommand.UPDATE_WAR_FAMILY_INFO);
    });
  }

  /** Messages about other legions, and about joining and leaving. */
  private hearOfOthers(): void {
    this.addSocketListener(SocketCommand.FAMILY_LIST, this.onLegions);
    this.addSocketListener(SocketCommand.FAMILY_JOIN, this.onAskedToJoin);
    this.addSocketListener(SocketCommand.FAMILY_TRANSFER_JOIN, this.onAskedToJoin);
    this.addSocketListener(SocketCommand.FAMILY_TRANSFER_COUNT, ({ count }) => {
      legion().family_transfer_count = count;
    });
    this.addSocketListener(SocketCommand.ROLE_FAMILY_CHANGE, this.onMoved);
    this.addSocketListener(SocketCommand.FAMILY_OPERATE, this.onOperated);
    this.addSocketListener(SocketCommand.FAMILY_INFO, (answer) => {
      this.dispatchEvent(ModuleCommand.OTHER_FAMILY_INFO, answer);
    });
    this.addSocketListener(SocketCommand.FAMILY_RANKING_LIST, this.onRanking);
  }

  // ---- dialogs ----

  /** Opens the grounds of the player's legion, or the list of legions if he has none. */
  private openLegion(): void {
    if (DataCenter.myFamilyId > 0) this.openDialog(FamilyDialog, null, { isModal: false });
    else this.dispatchEvent(ModuleCommand.OPEN_FAMILY_NOT_JOIN_DIALOG);
  }

  private closeLegion(): void {
    this.closeDialog(FamilyDialog);
    this.dispatchEvent(ModuleCommand.CLOSE_FAMILY_NOT_JOIN_DIALOG);
  }

  /** Shows the legion's gains at once, unless the window of a reward is open: they then follow when it closes. */
  private showWithoutReward(): void {
    if (!PopUpWindows.isShowing) this.showAttributes();
  }

  /** Lets the gains that rewards have brought the legion float by. */
  private showAttributes(): void {
    if (legion().attrChanges.length === 0) return;
    this.closeDialog(FamilyAttrTipsDialog);
    this.openDialog(FamilyAttrTipsDialog, null, { isModal: false });
    legion().attrChanges = [];
  }

  /** In the wide layout the tab of the legion names the dialog that it opens. */
  private updateMenuSlot(): void {
    if (!GlobalConfig.isYeGame) return;
    const { CLOSE_FAMILY_DIALOG, CLOSE_FAMILY_NOT_JOIN_DIALOG } = ModuleCommand;
    if (DataCenter.myFamilyId > 0) {
      MenuEventVO.SetMenuEventVo(TAB_FAMILY, MENU_TAB_6, CLOSE_FAMILY_DIALOG, 'FamilyDialog');
    } else {
      MenuEventVO.SetMenuEventVo(TAB_FAMILY, FAMILY_NOT_JOIN, CLOSE_FAMILY_NOT_JOIN_DIALOG, 'FamilyNotJoinDialog');
    }
  }

  // ---- the legion as a whole ----

  /** Changes the player's legion, if there is one, and tells its screens. */
  private change(values: Partial<p_family_info>): void {
    const info = legion().familyInfo;
    if (info) legion().familyInfo = Object.assign(info, values);
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_INFO);
  }

  private onOwnLegion({ family_info, quit_times }: m_family_self_toc): void {
    legion().familyInfo = family_info;
    legion().quit_family_times = quit_times;
    // Only the members' titles tell who leads the legion.
    if (family_info.members.length === 0) legion().m_family_members_tos();
    legion().askForApplicants();
    this.updateMenuSlot();
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_INFO);
  }

  private onLevelUp({ return_self, new_level: level, exp, total_contrib }: m_family_uplevel_toc): void {
    if (return_self) TipsUtil.showTips('军团升级成功');
    if (legion().familyInfo) this.change({ level, exp, total_contrib });
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_BUILD_LV, FamilyDataCenter.SUB_ID_FAMILY_HALL);
    legion().m_war_family_view_tos();
  }

  /** The ranking of red packets is kept with the public rankings, all others of a legion with its own. */
  private onRanking(answer: m_family_ranking_list_toc): void {
    const { rank_key: key } = answer;
    if (key === RankKeys.RANK_KEY_FAMILY_RED_PACK) {
      this.dispatchEvent(ModuleCommand.UPDATE_RANK_LIST_DIALOG, RankDataCenter.instance.setRankData(answer));
    } else {
      const list = FamilyRankDataCenter.instance.setRankVOInfo(key, answer);
      this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_RANKING_DIALOG, list);
    }
  }

  private onChanges(changes: readonly p_kv[]): void {
    if (!legion().familyInfo) return;
    const newest = (wanted: number) => changes.findLast(({ key }) => key === wanted)?.val;
    const { exp, total_contrib } = legion().familyInfo!;
    const score = newest(Change.TaskScore);
    if (score !== undefined) FamilyTaskDataCenter.instance.setSumScroe(score);
    this.change({
      exp: newest(Change.Experience) ?? exp,
      total_contrib: newest(Change.Contribution) ?? total_contrib,
    });
  }

  private onJoinSettings({ return_self, is_audit, level_limit, power_limit }: m_family_audit_limit_toc): void {
    if (return_self) TipsUtil.showTips('修改入团设置成功！');
    Object.assign(legion().familyInfo ?? {}, { is_audit, level_limit, power_limit });
  }

  private onNotice({ op_type, content }: m_family_update_notice_toc): void {
    if (op_type !== NOTICE_WAR_ORDER) {
      this.change({ public_notice: content });
      return;
    }
    this.dispatchEvent(ModuleCommand.UPDATE_JUNLING_NOTICE);
    TipsUtil.showTips('军令发布成功');
  }

  // ---- joining and leaving ----

  private onLegions({ family_list, request_family_id }: m_family_list_toc): void {
    legion().familyList = family_list;
    legion().setFamilyIds(request_family_id);
    this.dispatchEvent(ModuleCommand.INFO_FAMILY_LIST);
  }

  private onAskedToJoin({ return_self, auto_join, family_id }: m_family_join_toc): void {
    if (return_self) TipsUtil.showTips(auto_join ? '加入军团成功' : '申请已发送');
    legion().setFamilyIds(family_id);
    this.dispatchEvent(ModuleCommand.INFO_FAMILY_LIST);
  }

  private onFounded({ family_info }: m_family_create_toc): void {
    TipsUtil.showTips('创建军团成功！');
    legion().familyInfo = family_info;
    this.enterLegion();
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_INFO);
    this.dispatchEvent(ModuleCommand.JOIN_FAMILY);
  }

  private onOperated(answer: m_family_operate_toc): void {
    const { op_type } = answer;
    if (op_type === OP_TYPE_LEAVE) this.onLeft(answer);
    else if (op_type === OP_TYPE_FIRE) this.onFired(answer);
    else if (op_type === OP_TYPE_IMPEACH) this.onImpeached();
    else if (op_type === OP_TYPE_DISMISS) TipsUtil.showTips('解散军团成功！');
  }

  /** The new leader comes with the legion's whole record. */
  private onImpeached(): void {
    TipsUtil.showTips('弹劾团长成功！');
    legion().m_family_self_tos();
  }

  private onLeft({ return_self, target_id }: m_family_operate_toc): void {
    if (!return_self) {
      this.removeMember(target_id);
      return;
    }
    TipsUtil.showTips('退出军团成功！');
    MenuDataCenter.instance.delTipsIcon(FAMILY);
    this.dispatchEvent(ModuleCommand.LEAVE_FAMILY);
    this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
    // A message of its own may already have told that the player has no legion any more.
    if (legion().familyInfo) this.loseLegion();
    FamilyDataCenter.reset();
  }

  /** Tells who was sent away. That the player has no legion any more comes as a message of its own. */
  private onFired({ return_self, target_id }: m_family_operate_toc): void {
    if (return_self) {
      TipsUtil.showTips('开除成员成功！');
    } else if (target_id === roleState.myRoleID) {
      TipsUtil.showTips('您已被请出军团！');
      this.dispatchEvent(ModuleCommand.CLOSE_FAMILY_TRIAL_WAR_SCENE_DIALOG);
      MenuDataCenter.instance.delTipsIcon(FAMILY);
    }
    this.removeMember(target_id);
  }

  private removeMember(roleId: number): void {
    if (!legion().removeMemberByID(roleId)) return;
    this.dispatchEvent(ModuleCommand.INFO_FAMILY_MEMBERS);
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_INFO);
  }

  /** The player has come to a legion, or has none any more. */
  private onMoved(change: m_role_family_change_toc): void {
    const former = legion().familyInfo?.family_id ?? 0;
    if (change.family_id !== 0) this.takeLegion(change, former);
    // If the player has left by himself, his legion is already forgotten.
    else if (former > 0) this.loseLegion();
    this.updateMenuSlot();
  }

  /** The player's legion may be a new one, or the same again after a cut line. */
  private takeLegion({ family_id, family_name }: m_role_family_change_toc, former: number): void {
    const isNew = family_id !== former;
    if (isNew) {
      if (former > 0) this.dispatchEvent(ModuleCommand.ON_QUIT_FAMILY);
      this.forgetLegion();
    }
    legion().familyInfo = Object.assign(legion().familyInfo ?? new p_family_info(), { family_id, family_name });
    legion().m_family_self_tos();
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_INFO);
    if (!isNew) return;
    this.enterLegion();
    this.dispatchEvent(ModuleCommand.JOIN_FAMILY);
  }

  /** Forgets everything about the former legion. */
  private forgetLegion(): void {
    legion().familyInfo = null;
    legion().applyList = null;
    legion().logsList = null;
    legion().warView = null;
    forget(FamilyRankDataCenter);
  }

  /** Shows the player's new legion, if he has just been in the list of legions. */
  private enterLegion(): void {
    this.updateMenuSlot();
    if (!this.hasOpen(FamilyNotJoinDialog)) return;
    const isInSight = this.dialogInSight(FamilyNotJoinDialog) !== null;
    this.dispatchEvent(ModuleCommand.CLOSE_FAMILY_NOT_JOIN_DIALOG);
    // The list of legions may have been open above another tab.
    if (isInSight && hooks.menu.selectedTab() !== TAB_FAMILY) {
      this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, TAB_FAMILY);
    }
    this.openLegionSoon();
  }

  private loseLegion(): void {
    const wasThere = this.hasOpen(FamilyDialog);
    this.closeDialogs();
    this.forgetLegion();
    this.dispatchEvent(ModuleCommand.ON_QUIT_FAMILY);
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_INFO);
    if (!isPlayerElsewhere()) this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, TAB_CITY);
    if (wasThere) this.openLegionSoon();
  }

  /** Opens the legion once the closing dialogs are gone. If others have decided that, it waits until he is free. */
  private openLegionSoon(): void {
    const open = doings.postponed(() => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_DIALOG));
    engine.later.add(this, open);
  }
}

/** Whether the player fights or reads another page. Others may have sent him out of his legion, so he isn't interrupted. */
function isPlayerElsewhere(): boolean {
  const page = pageInFront();
  return isFighting() || (page !== null && !GameValues.isPlace(page));
}
