import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { GuaJiDataCenter } from './GuaJiDataCenter.ts';
import type {
  m_hanging_info_toc,
  m_main_battle_auto_pass_toc,
  m_main_battle_chapter_info_toc,
  m_main_battle_info_toc,
  m_main_battle_mission_info_toc,
  m_main_battle_mission_status_toc,
} from './guaJiMessages.ts';

/** What the server says about the campaign. */
export class GuaJiController extends BaseController {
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

  private m_main_battle_info_toc(info: m_main_battle_info_toc): void {
    const { instance: campaign } = GuaJiDataCenter;
    campaign.main_battle_info = info;
    const { auto_pass_status, auto_start_time, auto_reach_pass, auto_end_pass, auto_max_pass, mission_status } = info;
    Object.assign(campaign, { auto_pass_status, auto_start_time, auto_reach_pass, auto_end_pass, auto_max_pass });
    campaign.mission_status = mission_status;
    campaign.checkAutoPassRedPoint();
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
