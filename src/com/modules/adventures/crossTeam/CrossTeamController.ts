import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import type { p_kv } from '#core/net/sharedRecords';
import { welfareHooks } from '#modules/rewards/welfare/welfareHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { askWhenOpen } from '#ui/dialogs/askWhenOpen';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Attend, CrossTeamDataCenter, Operation } from './CrossTeamDataCenter.ts';
import type {
  m_team_boss_attend_toc,
  m_team_boss_create_team_toc,
  m_team_boss_info_toc,
  m_team_boss_look_lineup_toc,
  m_team_boss_look_teams_toc,
  m_team_boss_update_status_toc,
  m_team_boss_update_toc,
} from './crossTeamMessages.ts';
import { BossReward, FirstPassRewards } from './FirstPassRewards.ts';
import { applyChoice, applyStatus, isFull } from './TeamRoom.ts';
import { WelfareCrossTeamView } from './view/WelfareCrossTeamView.ts';

const dialogs = lateDialogs(() => import('./dialogs.ts'));

/** Why the player is no longer in his team. */
const farewells = ['', '您已经离开队伍', '您被队长请离队伍', '队伍已解散'];
/** `update_type` when the player has just come into the team. */
const entered = 2;

const teamBoss = () => CrossTeamDataCenter.instance;

/** Keeps bosses and teams as the server tells them, and opens their screens. */
export class CrossTeamController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(dialogs.CrossTeamDialog, command.OPEN_CROSSTEAM_DIALOG);
    // Asked for at the login, too, as a link or an icon may lead straight into a room, which shows the attempts.
    askWhenOpen(this, PanelEventConstants.CROSS_TEAM, () => teamBoss().m_team_boss_operate_tos(Operation.Info));
    this.registerDialog(dialogs.CrossTeamCreateTeamDialog, command.OPEN_CROSSTEAM_CREATE_TEAM_DIALOG);
    this.registerDialog(dialogs.CrossTeamDifficultyDialog, command.OPEN_CROSSTEAM_DIFFICULTY_DIALOG);
    this.registerDialog(dialogs.CrossTeamInviteDialog, command.OPEN_CROSSTEAM_INVITE_DIALOG);
    this.registerDialog(dialogs.CrossTeamJoinTeamDialog, command.OPEN_CROSSTEAM_JOIN_DIALOG);
    this.registerDialog(dialogs.CrossTeamUnlockDialog, command.OPEN_CROSSTEAM_UNLOCK_DIALOG);
    this.registerDialog(dialogs.CrossLookBossDialog, command.OPEN_LOOK_BOSS_DIALOG);
    this.registerDialog(dialogs.CrossBookDialog, command.OPEN_CROSS_BOOK_DIALOG);
    this.registerDialog(dialogs.CrossTodayGainsDialog, command.OPEN_CROSS_GAINS_DIALOG);
    this.registerDialog(dialogs.CrossFirstPassDialog, command.OPEN_CROSS_FIRST_PASS_DIALOG);
    this.registerDialog(dialogs.CrossPropertyDialog, command.OPEN_CROSS_PROPERTY_ADD_DIALOG);
    this.registerDialog(dialogs.CrossAssistTipDialog, command.OPEN_CROSS_ASSIST_TIP_DIALOG);
    this.registerDialog(dialogs.CrossTeamLogDialog, command.OPEN_CROSS_TEAM_LOG_DIALOG);
    this.registerDialog(dialogs.CrossTeamAwardDialog, command.OPEN_CROSS_TEAM_AWARD_DIALOG);
    this.addEventListener(command.OPEN_CHECKOPEN_TEAM_DIALOG, this, this.checkOpenCreateDialog);
    this.addEventListener(command.FIRST_MAP_ENTER, this, () => {
      FirstPassRewards.instance.m_team_boss_activity_tos(BossReward.Info, 0);
    });
    this.addEventListener(command.CLOSE_LOADING_DIALOG, this, this.onEnterGame);
    this.addEventListener(command.TO_MY_CROSS_TEAM, this, this.toMyCrossTeam);
    keepCounted(this, () => teamBoss().checkReward());
    keepCounted(this, () => FirstPassRewards.instance.countReady());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TEAM_BOSS_CREATE_TEAM, this.onCreated);
    this.addSocketListener(SocketCommand.TEAM_BOSS_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.TEAM_BOSS_ATTEND, this.onAttended);
    this.addSocketListener(SocketCommand.TEAM_BOSS_LOOK_LINEUP, this.onLineUps);
    this.addSocketListener(SocketCommand.TEAM_BOSS_LOOK_TEAMS, this.onTeams);
    this.addSocketListener(SocketCommand.TEAM_BOSS_UPDATE, this.onTeam);
    this.addSocketListener(SocketCommand.TEAM_BOSS_UPDATE_STATUS, this.onStatus);
    this.addSocketListener(SocketCommand.TEAM_BOSS_ACTIVITY, ({ boss_list, op_type }) => {
      FirstPassRewards.instance.setBosses(boss_list);
      this.dispatchEvent(ModuleCommand.UPDATE_BOSS_ACTIVITY, op_type);
    });
    const { OPEN_CROSS_GAINS_DIALOG, UPDATE_RECENT_TEAMMATE, TEAM_BOSS_LOGS } = ModuleCommand;
    this.addSocketListener(SocketCommand.TEAM_BOSS_LOOK_GAINS, (gains) => {
      this.dispatchEvent(OPEN_CROSS_GAINS_DIALOG, gains);
    });
    this.addSocketListener(SocketCommand.TEAM_BOSS_RECENT_TEAMMATES, ({ role_list }) => {
      this.dispatchEvent(UPDATE_RECENT_TEAMMATE, [role_list]);
    });
    this.addSocketListener(SocketCommand.TEAM_BOSS_LOGS, (logs) => this.dispatchEvent(TEAM_BOSS_LOGS, logs));
  }

  // ---- ways to the player's team ----

  private openRoom(): void {
    const { team } = teamBoss();
    if (team) this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_CREATE_TEAM_DIALOG, team);
  }

  /** After a fight: opens the bosses, and above them the room of the team. */
  private checkOpenCreateDialog(): void {
    // A room that is still open would lie under the bosses.
    this.closeDialog(dialogs.CrossTeamCreateTeamDialog);
    this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
    if (teamBoss().hasTeam) this.openRoom();
  }

  private toMyCrossTeam(): void {
    if (LayerManager.rebackFight(GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM)) return;
    if (teamBoss().hasTeam) this.openRoom();
    else MenuDataCenter.instance.delTipsIcon(PanelEventConstants.CROSS_TEAM);
  }

  private onEnterGame(): void {
    if (teamBoss().allTimes <= 0) return;
    RedPointMgr.ins.SetRedData(PanelEventConstants.CROSS_TEAM, CrossTeamDataCenter.SUB_ID_ENTRY, 1);
  }

  // ---- what the server says of the player's team ----

  private onCreated({ info }: m_team_boss_create_team_toc): void {
    teamBoss().team = info;
    teamBoss().hasTeam = true;
    // Teams start their fights by themselves until the leader switches that off.
    teamBoss().m_team_boss_attend_tos(Attend.AutoStart, info.team_id, 1);
    this.dispatchEvent(ModuleCommand.CLOSE_CROSSTEAM_DIFFICULTY_DIALOG);
    // The player has a team now, and no longer looks for one.
    this.dispatchEvent(ModuleCommand.CLOSE_CROSSTEAM_JOIN_DIALOG);
    this.openRoom();
    this.dispatchEvent(ModuleCommand.UPEATE_TEAM_BOSS);
  }

  private onTeam({ update_type, kick_type, team_list }: m_team_boss_update_toc): void {
    const isFirst = teamBoss().team === null;
    // A message about somebody's removal may still list the team.
    teamBoss().team = kick_type > 0 ? null : (team_list[0] ?? null);
    if (kick_type > 0) TipsUtil.showTips(farewells[kick_type] ?? '');
    if (!teamBoss().team) this.leave();
    // The answer to his joining was lost with the line: he still looks at the list of teams, though he is in one.
    else if (isFirst && this.isLookingForTeam) doings.atOnce(() => this.follow(true));
    else this.follow(isFirst && update_type === entered);
    this.dispatchEvent(ModuleCommand.UPEATE_TEAM_BOSS);
  }

  private get isLookingForTeam(): boolean {
    return this.hasOpen(dialogs.CrossTeamJoinTeamDialog) || this.hasOpen(dialogs.CrossTeamDifficultyDialog);
  }

  private follow(hasEntered: boolean): void {
    if (hasEntered) {
      teamBoss().hasTeam = true;
      this.dispatchEvent(ModuleCommand.CLOSE_CROSSTEAM_DIFFICULTY_DIALOG);
      this.dispatchEvent(ModuleCommand.CLOSE_CROSSTEAM_JOIN_DIALOG);
      this.openRoom();
    }
    const team = teamBoss().team!;
    // The team is full. Without the list of friends in the way, its leader sees the fight begin.
    if (isFull(team)) this.dispatchEvent(ModuleCommand.CLOSE_CROSSTEAM_INVITE_DIALOG);
    this.dispatchEvent(ModuleCommand.UPDATE_BOSS_TEAM, team);
  }

  private leave(): void {
    teamBoss().hasTeam = false;
    this.dispatchEvent(ModuleCommand.CLOSE_CROSSTEAM_INVITE_DIALOG);
    this.dispatchEvent(ModuleCommand.CLOSE_CROSSTEAM_CREATE_TEAM_DIALOG);
  }

  private onAttended(answer: m_team_boss_attend_toc): void {
    const { team } = teamBoss();
    if (team) applyChoice(team, answer);
    if (answer.op_type === Attend.Join && teamBoss().hasTeam) this.openRoom();
    if (answer.op_type === Attend.InviteAll) TipsUtil.showTips('一键邀请成功');
    if (answer.op_type === Attend.Invite) TipsUtil.showTips('邀请成功');
    this.dispatchEvent(ModuleCommand.CROSS_BOSS_JOIN_TOC);
  }

  private onStatus(answer: m_team_boss_update_status_toc): void {
    const { team } = teamBoss();
    if (team) for (const status of answer.status_list) applyStatus(team, status);
    this.dispatchEvent(ModuleCommand.UPDATE_TEAM_STATUS);
  }

  // ---- what it says of the bosses ----

  private onInfo(info: m_team_boss_info_toc): void {
    const statesOf = (bosses: readonly p_kv[] = []) => bosses.map(({ key, val }) => `${key} ${val}`).join();
    // A new state of a boss can mean a first victory, which changes the rewards in the welfare panel and the list of
    // first teams.
    const isNews = teamBoss().bossinfo && statesOf(teamBoss().bossinfo?.boss_list) !== statesOf(info.boss_list);
    teamBoss().setInfo(info);
    if (isNews) {
      FirstPassRewards.instance.m_team_boss_activity_tos(BossReward.Info, 0);
      teamBoss().m_team_boss_operate_tos(Operation.LineUps);
    }
    this.dispatchEvent(ModuleCommand.UPDATE_BOSS_INFO);
  }

  private onLineUps({ boss_id, lineup_list }: m_team_boss_look_lineup_toc): void {
    teamBoss().firstpassinfo ??= new Map();
    const known = teamBoss().firstpassinfo!;
    for (const team of lineup_list) known.set(team.fb_id, team);
    // An answer about a single boss comes with an empty list when nobody has beaten him.
    if (boss_id > 0) known.set(boss_id, lineup_list[0] ?? null);
    this.dispatchEvent(ModuleCommand.UPDATE_FIRST_PASS_INFO);
  }

  private onTeams({ boss_id, team_list }: m_team_boss_look_teams_toc): void {
    teamBoss().teaminfo.set(boss_id, team_list);
    this.dispatchEvent(ModuleCommand.UPDATE_TEAMLIST_INFO, boss_id);
  }
}

welfareHooks.firstPassPage = () => WelfareCrossTeamView;
