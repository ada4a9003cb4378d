/*
 * Passes the campaign's state from the server to the screens. Each socket handler writes its
 * message into the one GuaJiDataCenter instance and only then dispatches an event; the events
 * carry no data, so listeners such as MainBattleRewardView read the data centre again. The same
 * class registers the idle dialog and reopens it when the interface comes back after being hidden.
 * A reset swaps the data centre's instance, so the handlers look it up anew on each message.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { MainUIManager } from '../mainui/MainUIManager.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { GuaJiDialog } from './dialog/GuaJiDialog.ts';
import { GuaJiDataCenter } from './GuaJiDataCenter.ts';
import type {
  m_hanging_info_toc,
  m_main_battle_auto_pass_toc,
  m_main_battle_chapter_info_toc,
  m_main_battle_info_toc,
  m_main_battle_mission_info_toc,
  m_main_battle_mission_status_toc,
} from './guaJiMessages.ts';
import { HiddenScreens } from './HiddenScreens.ts';

/** Keeps the campaign as the server tells it, and opens the idle screen with its dialogs. */
export class GuaJiController extends BaseController {
  private readonly hiddenScreens = new HiddenScreens();

  protected override initModuleListeners(): void {
    this.registerDialog(GuaJiDialog, ModuleCommand.OPEN_GUA_JI_DIALOG, ModuleCommand.CLOSE_GUA_JI_DIALOG, false);
    this.addEventListener(ModuleCommand.HIDE_ALL_UI, this, this.hideScreens);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.MAIN_BATTLE_INFO, this.m_main_battle_info_toc);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_AUTO_PASS, this.m_main_battle_auto_pass_toc);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_MISSION_STATUS, this.m_main_battle_mission_status_toc);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_MISSION_INFO, this.m_main_battle_mission_info_toc);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_CHAPTER_INFO, this.m_main_battle_chapter_info_toc);
    this.addSocketListener(SocketCommand.HANGING_INFO, this.m_hanging_info_toc);
  }

  override reset(): void {
    super.reset();
    GuaJiDataCenter.reset();
  }

  /** Whoever comes back from a fight to the idle tab finds its screen again. */
  private hideScreens(isHidden: boolean): void {
    this.hiddenScreens.set(isHidden);
    const isIdleTab = MainUIManager.instance.selectTabIndex === MainIconConst.TAB_GUAJI;
    // Either sign of a fight keeps the idle dialog shut: the data centre's flag, or a running
    // fight of the main battle type. Hiding stops after the call above; only coming back on the
    // idle tab goes on to open the dialog.
    const isFighting = GuaJiDataCenter.isInFight || LayerManager.runningFight(GameConst.MATCH_TYPE_MAIN_BATTLE);
    if (!isHidden && isIdleTab && !isFighting) this.dispatchEvent(ModuleCommand.OPEN_GUA_JI_DIALOG);
  }

  private m_main_battle_info_toc(info: m_main_battle_info_toc): void {
    const { instance: campaign } = GuaJiDataCenter;
    // The setter also sorts pass_status in place, claimable rewards first, and sets the red dot of
    // the pass rewards.
    campaign.main_battle_info = info;
    const { auto_pass_status, auto_start_time, auto_reach_pass, auto_end_pass, auto_max_pass, mission_status } = info;
    Object.assign(campaign, { auto_pass_status, auto_start_time, auto_reach_pass, auto_end_pass, auto_max_pass });
    campaign.mission_status = mission_status;
    // Reads auto_pass_status, so it has to follow the copy above; earlier it would judge by the
    // status of the last message.
    campaign.checkAutoPassRedPoint();
    // With auto_max_pass 120, a cur_pass of 119 still leaves a pass to push, while 120 ends it and
    // closes the auto-pass dialog.
    GuaJiDataCenter.isAutoPassEnd = info.cur_pass >= auto_max_pass;
    if (GuaJiDataCenter.isAutoPassEnd) this.dispatchEvent(ModuleCommand.CLOSE_AUTO_PASS_DIALOG);
    this.dispatchEvent(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
  }

  private m_main_battle_auto_pass_toc({ auto_pass_status, auto_start_time }: m_main_battle_auto_pass_toc): void {
    Object.assign(GuaJiDataCenter.instance, { auto_pass_status, auto_start_time });
    this.dispatchEvent(ModuleCommand.UPDATE_AUTO_PASS_INFO);
  }

  private m_main_battle_mission_status_toc({ mission_status }: m_main_battle_mission_status_toc): void {
    GuaJiDataCenter.instance.mission_status = mission_status;
    this.dispatchEvent(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
  }

  /**
   * Keeps the mission's id and state as a pair, apart from the yes or no in mission_status. Its
   * event makes MainBattleRewardView rebuild itself whole, where UPDATE_MAIN_BATTLE_INFO refreshes
   * only the progress there.
   */
  private m_main_battle_mission_info_toc({ mission_status }: m_main_battle_mission_info_toc): void {
    GuaJiDataCenter.instance.main_battle_mission_status = mission_status;
    this.dispatchEvent(ModuleCommand.UPDATE_MAIN_BATTLE_MISSION_STATUS);
  }

  private m_main_battle_chapter_info_toc({ pass_status }: m_main_battle_chapter_info_toc): void {
    GuaJiDataCenter.instance.chapter_info_list = pass_status;
    GuaJiDataCenter.instance.checkChapterRedPoint();
    this.dispatchEvent(ModuleCommand.UPDATE_GUAJI_CHAPTER_INFO);
  }

  private m_hanging_info_toc(info: m_hanging_info_toc): void {
    GuaJiDataCenter.instance.setHangingInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_GUA_JI_INFO);
  }
}
