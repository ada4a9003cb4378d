/*
 * Connects the gathering's server messages with its data and dialogs. Answers are stored in
 * BrandDataCenter first and announced by an event afterwards, since listeners read the data from
 * there and not from the event. The state is asked for at entry and when the activity list names
 * the gathering; missions arrive through events of the mission module.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { whenDue } from '#ui/whenDue';
import { ActivityShopDataCenter } from '../activity/ActivityShopDataCenter.ts';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { BrandDataCenter, SwapOperation } from './BrandDataCenter.ts';

/**
 * The dialogs are loaded through a dynamic import, so their code isn't a static dependency of this
 * controller.
 */
const { BrandDialog, BrandMissionDialog, BrandReqDealDialog, BrandSwapDialog } = lateDialogs(
  () => import('./dialogs.ts'),
);
const { MISSION_TYPE_GATHER } = MissionConst;

/** Keeps the gathering of characters as the server tells it, and opens its dialogs. */
export class BrandController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(BrandDialog, command.OPEN_BRAND_DIALOG, { closeEvent: command.COLSE_BRAND_DIALOG });
    this.registerDialog(BrandMissionDialog, command.OPEN_BRAND_MISSION_DIALOG, {
      closeEvent: command.COLSE_BRAND_MISSION_DIALOG,
    });
    this.registerDialog(BrandReqDealDialog, command.OPEN_BRAND_REQ_DEAL_DIALOG);
    this.registerDialog(BrandSwapDialog, command.OPEN_BRAND_SWAP_DIALOG);
    // Asked for at each entry: cards are exchanged after the end, too, when the activity may have left the list of open
    // ones.
    this.addEventListener(command.ASK_FOR_STATE, this, this.ask);
    // A changed list may have opened the gathering after entry, so its state is asked for again,
    // but not while the list lacks it.
    this.addEventListener(command.UPDATE_ACTIVITY_LIST, this, () => {
      if (TimeActivityDataCenter.instance.getBigTypeVo(ActBigType.GATHER)) this.ask();
    });
    // The callbacks look the instance up at each call instead of capturing it, because instances
    // are kept per role.
    keepCounted(this, () => BrandDataCenter.instance.isRedPoint());
    keepCounted(this, () => BrandDataCenter.instance.isShopRedPoint());
    // The end comes by the clock, without any message. Announcing the missions then lets their red
    // point and dialog notice that isRunning has turned false.
    whenDue(
      this,
      () => [BrandDataCenter.instance.endTime],
      () => this.tellOfMissions(),
    );
    this.followMissions();
  }

  /**
   * Asks for the exchange state and the shop. The swap offers aren't included: BrandDialog
   * requests them when it opens.
   */
  private ask(): void {
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.GATHER, ActSubType.ACT_GATHER);
    ActivityShopDataCenter.instance.activity_shop_info_tos(ActBigType.GATHER, ActSubType.ACT_GATHER);
  }

  /**
   * The event names end in the mission type, so the lists and updates of other types don't arrive
   * here. A list replaces all missions, while an update changes one of them.
   */
  private followMissions(): void {
    const { SIMP_MISSION_LIST, SIMP_MISSION_UPDATE } = ModuleCommand;
    this.addEventListener(`${SIMP_MISSION_LIST}${MISSION_TYPE_GATHER}`, this, (list: m_simp_mission_list_toc) => {
      BrandDataCenter.instance.mission_list = list.mission_list;
      this.tellOfMissions();
    });
    this.addEventListener(`${SIMP_MISSION_UPDATE}${MISSION_TYPE_GATHER}`, this, (news: m_simp_mission_update_toc) => {
      BrandDataCenter.instance.updateMission(news.mission);
      this.tellOfMissions();
    });
  }

  private tellOfMissions(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_BRAND_ACTIVITY_MISSION);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.GATHER_ACTIVITY_INFO, ({ end_time, exchange_list }) => {
      const { instance: gathering } = BrandDataCenter;
      // The list is replaced whole, even by an empty one, whereas the end below is kept if the
      // message has none.
      gathering.exchange_list = exchange_list;
      // News without an end leave the known one as it is.
      if (end_time > 0) gathering.endTime = end_time;
      this.dispatchEvent(ModuleCommand.UPDATE_BRAND_EXCHANGE_LIST);
    });
    this.addSocketListener(SocketCommand.GATHER_ACTIVITY_SWAP_INFO, ({ list }) => {
      BrandDataCenter.instance.swap_list = list;
      this.dispatchEvent(ModuleCommand.UPDATE_GATHER_SWAP);
    });
    this.addSocketListener(SocketCommand.GATHER_ACTIVITY_SWAP_OP, ({ op_type }) => {
      // Accepting and withdrawing need nothing more here. After publishing, the player gets a tip
      // and is led to the offers.
      if (op_type !== SwapOperation.Publish) return;
      TipsUtil.showTips('操作成功');
      this.dispatchEvent(ModuleCommand.OPEN_BRAND_SWAP_DIALOG);
    });
  }
}
