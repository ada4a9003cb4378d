/*
 * Links the server's messages about the duels with the data centre and the dialogs. A typical
 * handler first files the message in RandomPvPDataCenter and then sends an event, mostly without
 * data, so that screens read the new state from there. The search for an opponent and the result
 * of a fight also decide which dialog opens.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import type { m_random_pvp_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { RandomPvPDataCenter } from './RandomPvPDataCenter.ts';
import type {
  m_random_pvp_info_toc,
  m_random_pvp_logs_toc,
  m_random_pvp_match_toc,
  m_random_pvp_new_season_toc,
  m_random_pvp_palace_toc,
  m_random_pvp_update_toc,
} from './randomPvPMessages.ts';

/**
 * The import stands inside a function, so loading this controller does not load the dialogs with
 * it. A dialog has to be named here before it can be registered or opened below.
 */
const {
  RandomPvPDialog,
  RandomPvPRandomDialog,
  RandomPvPFightSuccDialog,
  RandomPvPScoreFightChangeDialog,
  RandomPvPScoreChangeDialog,
  RandomPvPNewSeasonDialog,
  RandomPvPGradeShowDialog,
  RandomPvPRewardDialog,
  RandomPvPPalaceDialog,
  RandomPvPSeasonSelectDialog,
  RandomPvPLogsDialog,
  RandomPvPRankDialog,
} = lateDialogs(() => import('./dialogs.ts'));

const { MATCH_TYPE_CS_RANDOM_PVP } = GameConst;
const { MISSION_TYPE_RANDOM_PVP } = MissionConst;

/** `result_state` of an answer to the search for an opponent. */
const Search = { Begun: 2, Found: 3 } as const;

/** Files how the player's season goes, and opens the screens of the duels. */
export class RandomPvPController extends BaseController {
  /**
   * Ties each dialog to the command that opens it. RandomPvPFightSuccDialog is left out because
   * showResult opens it directly with the result.
   */
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(RandomPvPDialog, command.OPEN_RANDOM_PVP_DIALOG);
    this.registerDialog(RandomPvPRandomDialog, command.OPEN_RANDOM_PVP_RANDOM_DIALOG);
    this.registerDialog(RandomPvPScoreFightChangeDialog, command.OPEN_RANDOM_PVP_SCORE_FIGHT_CHANGE_DIALOG);
    this.registerDialog(RandomPvPScoreChangeDialog, command.OPEN_RANDOM_PVP_SCORE_CHANGE_DIALOG);
    this.registerDialog(RandomPvPNewSeasonDialog, command.OPEN_RANDOM_PVP_NEW_SEASON_DIALOG);
    this.registerDialog(RandomPvPGradeShowDialog, command.OPEN_RANDOM_PVP_GRADE_SHOW_DIALOG);
    this.registerDialog(RandomPvPRewardDialog, command.OPEN_RANDOM_PVP_REWARD_DIALOG);
    this.registerDialog(RandomPvPPalaceDialog, command.OPEN_RANDOM_PVP_PALACE_DIALOG);
    this.registerDialog(RandomPvPSeasonSelectDialog, command.OPEN_RANDOM_PVP_SEASON_SELECT_DIALOG);
    this.registerDialog(RandomPvPLogsDialog, command.OPEN_RANDOM_PVP_LOGS_DIALOG);
    this.registerDialog(RandomPvPRankDialog, command.OPEN_RANDOM_PVP_RANK_DIALOG);
    // Leads to the same method as a fresh result from the server. It takes no data from the event
    // and shows the result filed last.
    this.addEventListener(command.FIGHT_RANDOM_PVP_FINISH, this, this.showResult);
    this.addEventListener(command.ASK_FOR_STATE, this, () => RandomPvPDataCenter.instance.askForSeason());
    keepCounted(this, () => RandomPvPDataCenter.instance.checkRewardRedPoint());
    // The mission type is part of the event's name, so the two handlers get only the missions of
    // these duels and need not check the type.
    this.addEventListener(`${command.SIMP_MISSION_LIST}${MISSION_TYPE_RANDOM_PVP}`, this, this.onMissions);
    this.addEventListener(`${command.SIMP_MISSION_UPDATE}${MISSION_TYPE_RANDOM_PVP}`, this, this.onMission);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.RANDOM_PVP_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.RANDOM_PVP_MATCH, this.onSearch);
    this.addSocketListener(SocketCommand.RANDOM_PVP_FIGHT_RESULT, this.onFightResult);
    this.addSocketListener(SocketCommand.RANDOM_PVP_UPDATE, this.onUpdate);
    this.addSocketListener(SocketCommand.RANDOM_PVP_PALACE, this.onPalace);
    this.addSocketListener(SocketCommand.RANDOM_PVP_LOGS, this.onLogs);
    this.addSocketListener(SocketCommand.RANDOM_PVP_NEW_SEASON, this.onNewSeason);
  }

  private onInfo(info: m_random_pvp_info_toc): void {
    // Filing comes before the event: the event carries no data, and a listener that reads the data
    // centre would otherwise still find the old season.
    RandomPvPDataCenter.instance.updateInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_PVP_INFO);
  }

  private onNewSeason(notice: m_random_pvp_new_season_toc): void {
    RandomPvPDataCenter.instance.beginSeason(notice);
    // Brings an open screen up to date.
    RandomPvPDataCenter.instance.askForSeason();
    // Goes out right after the request, so listeners can count only on what beginSeason has filed,
    // not on the answer.
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_PVP_NEW_SEASON);
  }

  // ---- fights ----

  private onSearch(answer: m_random_pvp_match_toc): void {
    const { instance: duels } = RandomPvPDataCenter;
    // A found opponent is only stored here; no event is sent and no dialog opened for it.
    if (answer.result_state === Search.Found) duels.pk_role_toc = answer;
    // Only the start of a search goes on from here. State 3 stores the opponent and ends, state 2
    // clears the opponent and may open the search dialog, and other states change nothing.
    if (answer.result_state !== Search.Begun) return;
    // Forgets an opponent who was found too late for an earlier search.
    duels.pk_role_toc = null;
    // The line may have been slow, and the player gone: the search would lead him into a fight wherever he is by then.
    if (!this.dialogInSight(RandomPvPDialog)) return;
    // Stands behind the check of the dialog, so a player who has left the screen does not get the
    // search music either.
    GameSoundManager.instance.musicIdPlay(MusicUtil.RANDOM_PVP_1);
    this.dispatchEvent(ModuleCommand.OPEN_RANDOM_PVP_RANDOM_DIALOG);
  }

  private onFightResult(result: m_random_pvp_fight_result_toc): void {
    // Has to come first, because showResult is given nothing and reads the result back from the
    // data centre.
    RandomPvPDataCenter.instance.setFightResult(result);
    this.showResult();
  }

  /** Shows the result of the last duel, also when the player has looked at it once more. */
  private showResult(): void {
    const { fight_res: result } = RandomPvPDataCenter.instance;
    // The finish event can come when no result is filed; then nothing opens.
    if (!result) return;
    // A victory hands the whole result to its own dialog. A defeat goes to the general failure
    // dialog, which is told only the type of the match.
    if (result.is_success) this.openDialog(RandomPvPFightSuccDialog, result);
    else this.dispatchEvent(ModuleCommand.OPEN_FIGHT_FAIL_DIALOG, MATCH_TYPE_CS_RANDOM_PVP);
  }

  // ---- missions and rewards ----

  private onMissions({ mission_list }: m_simp_mission_list_toc): void {
    // Takes the whole list, while onMission below takes a single mission. Both send the same
    // event, so a listener cannot tell from it how much has changed.
    RandomPvPDataCenter.instance.updateMissionList(mission_list);
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_PVP_MISSION_LIST);
  }

  private onMission({ mission }: m_simp_mission_update_toc): void {
    RandomPvPDataCenter.instance.updateMission(mission);
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_PVP_MISSION_LIST);
  }

  private onUpdate({ mission_list, grade_rewards }: m_random_pvp_update_toc): void {
    const { instance: duels } = RandomPvPDataCenter;
    // One message may bring several missions and grade rewards. All of them are filed before the
    // first event, so a listener to either event finds both kinds up to date. Two missions and no
    // reward mean two updates, and still one event of each kind.
    for (const mission of mission_list) duels.updateMission(mission);
    for (const reward of grade_rewards) duels.updateGradeRewards(reward);
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_PVP_MISSION_LIST);
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_PVP_GRADE_REWARD);
  }

  // ---- memories ----

  private onPalace(answer: m_random_pvp_palace_toc): void {
    // The answer is filed before the event, which does not carry it.
    RandomPvPDataCenter.instance.setSeasonRank(answer);
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_PVP_PALACE_INFO);
  }

  private onLogs({ list: logs }: m_random_pvp_logs_toc): void {
    // The player reads the reports: the main screen's notice of challenges goes.
    MenuDataCenter.instance.delTipsIcon(PanelEventConstants.RANDOM_PVP);
    // The logs travel with the command to the dialog and are not filed in the data centre, so each
    // opening from here shows the list that has just arrived.
    this.dispatchEvent(ModuleCommand.OPEN_RANDOM_PVP_LOGS_DIALOG, { logs });
  }
}
