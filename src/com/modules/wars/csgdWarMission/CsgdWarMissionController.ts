/*
 * Binds four dialogs to their opening commands and turns news from the server into stored state,
 * followed by an update event. Missions come through the general mission events, blessings
 * straight from the socket. In each case the data center is written first and the event sent
 * afterwards, so that listeners read the new state.
 */
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import type { m_csm_war_bless_toc } from '../csgdWar/csgdWarMessages.ts';
import { CsgdWarMissionDataCenter } from './CsgdWarMissionDataCenter.ts';

/**
 * The dialogs' module is imported inside a function, so it isn't loaded together with this
 * controller.
 */
const { CsgdBlessActiveDialog, CsgdBlessSelectDialog, CsgdMissionConditionDialog, CsgdWarBlessInfoDialog } =
  lateDialogs(() => import('./dialogs.ts'));
const { MATCH_TYPE_FLY_WAR } = GameConst;
const { MISSION_TYPE_CSGD_FLY } = MissionConst;
const missions = () => CsgdWarMissionDataCenter.instance;

/** What leads the emperors' legions against a common enemy: missions, and the blessings under which they fight. */
export class CsgdWarMissionController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(CsgdWarBlessInfoDialog, ModuleCommand.OPEN_CSGD_WAR_BLESS_INFO_DIALOG);
    this.registerDialog(CsgdBlessSelectDialog, ModuleCommand.OPEN_CSGD_WAR_BLESS_SELECT_DIALOG);
    this.registerDialog(CsgdBlessActiveDialog, ModuleCommand.OPEN_CSGD_WAR_BLESS_ACTIVE_DIALOG);
    this.registerDialog(CsgdMissionConditionDialog, ModuleCommand.OPEN_CSGD_WAR_MISSION_CONDITION_DIALOG);
  }

  protected override initNetListeners(): void {
    const { SIMP_MISSION_LIST, SIMP_MISSION_UPDATE, UPDATE_CSGD_WAR_MISSION } = ModuleCommand;
    this.addSocketListener(SocketCommand.CSM_WAR_BLESS, this.onBlessing);
    // The mission type is part of the event's name, so lists of other types don't arrive here. The
    // list replaces all missions kept for the war type.
    this.addEventListener(`${SIMP_MISSION_LIST}${MISSION_TYPE_CSGD_FLY}`, this, (list: m_simp_mission_list_toc) => {
      missions().setMissionList(MATCH_TYPE_FLY_WAR, list.mission_list);
      this.dispatchEvent(UPDATE_CSGD_WAR_MISSION);
    });
    this.addEventListener(`${SIMP_MISSION_UPDATE}${MISSION_TYPE_CSGD_FLY}`, this, (news: m_simp_mission_update_toc) => {
      // Missions that the message doesn't name stay as they are. A story may start in here, before
      // the update event goes out.
      missions().updateMission(MATCH_TYPE_FLY_WAR, news.mission_list);
      this.dispatchEvent(UPDATE_CSGD_WAR_MISSION);
    });
  }

  private onBlessing(answer: m_csm_war_bless_toc): void {
    // This has to be read before setBlessToc stores the answer: afterwards the first blessing
    // would already be counted.
    const isFirst = missions().getBlessToc(answer.war_type).length === 0;
    // Gives the blessing just gained: if 3 was known and the answer lists 3 and 7, it is 7. With
    // op_type 0 or no new id, setBlessToc returns undefined and 0 is looked up.
    const blessing = ConfigManager.cfg_csfjj_war_blessCache.get(missions().setBlessToc(answer) ?? 0);
    if (blessing) {
      PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_CSGD_WAR_BLESS_ACTIVE_DIALOG, blessing);
      if (isFirst) missions().checkFirstEnterPlot(answer.war_type);
    }
    // Sent even if nothing was gained, because the stored answer has been replaced anyway.
    this.dispatchEvent(ModuleCommand.UPDATE_CSGD_WAR_BLESS);
  }
}
