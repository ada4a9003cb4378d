import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import { engine } from '#engine/Engine';
import type { Dialog } from '#engine/ui/Dialog';
import { askInLegion } from '#modules/legion/family/askInLegion';
import { SocketCommand } from '#modules/SocketCommand';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { openWhenFree } from '#ui/dialogs/comingUp/turns';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { WorldSceneDataCenter } from '../wars/WorldSceneDataCenter.ts';
import {
  type m_wars_city_fight_result_toc,
  m_wars_logs_info_toc,
  m_wars_logs_toc,
  p_wars_pk_log,
  p_wars_txt_log,
} from '../wars/warsMessages.ts';
import { hearWars, warsEvent } from '../wars/warsNews.ts';
import { FamilyTrialWarDataCenter } from './FamilyTrialWarDataCenter.ts';
import type {
  m_fmlwar_fb_fight_reward_toc,
  m_fmlwar_fb_info_toc,
  m_fmlwar_fb_logs_toc,
} from './familyTrialWarMessages.ts';

const {
  FamilyTrialWarEndDialog,
  FamilyTrialWarLookDialog,
  FamilyTrialWarRankDialog,
  FamilyTrialWarSceneDialog,
  FamilyTrialWarScoreDialog,
  FamilyTrialWarTeamShowDialog,
} = lateDialogs(() => import('./dialogs.ts'));

const war_type = GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR;
/** After the fall of a city the server mostly names the next one by itself. If it hasn't by then, it is asked. */
const patienceMs = 1000;
const trial = () => FamilyTrialWarDataCenter.instance;

/** The trials of the player's legion. `WarsController` handles the messages that all wars share. */
export class FamilyTrialWarController extends BaseController {
  /** Results of the player's teams, several of which may have fought for the same city. */
  private rewards: m_fmlwar_fb_fight_reward_toc[] = [];

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(FamilyTrialWarScoreDialog, command.OPEN_FAMILY_TRIAL_WAR_SCORE_DIALOG);
    this.registerDialog(FamilyTrialWarRankDialog, command.OPEN_FAMILY_TRIAL_WAR_RANK_DIALOG);
    this.registerDialog(FamilyTrialWarLookDialog, command.OPEN_FAMILY_TRIAL_WAR_LOOK_DIALOG);
    this.addEventListener(command.OPEN_FAMILY_TRIAL_WAR_RANK_REWARD_DIALOG, this, () =>
      this.dispatchEvent(command.OPEN_CSGD_WAR_RANK_REWARD_DIALOG, war_type),
    );
    this.registerDialog(FamilyTrialWarEndDialog, command.OPEN_FAMILY_TRIAL_WAR_END_DIALOG);
    this.registerDialog(FamilyTrialWarTeamShowDialog, command.OPEN_FAMILY_TRIAL_WAR_TEAM_SHOW_DIALOG);
    this.addEventListener(command.OPEN_FAMILY_TRIAL_WAR_SCENE_DIALOG, this, this.openMap);
    this.addEventListener(command.CLOSE_FAMILY_TRIAL_WAR_SCENE_DIALOG, this, this.closeDialog, [
      FamilyTrialWarSceneDialog,
    ]);
    this.addEventListener(command.MOVE_TO_FAMILY_TRIAL_WAR_CITY_EVENT, this, this.showCity);
    this.addEventListener(command.FAMILY_TRIAL_WAR_END, this, this.leaveField);
    this.addEventListener(command.FAMILY_TRIAL_WAR_RETURN_FIGHT, this, this.comeBack);
    this.addEventListener(command.ON_QUIT_FAMILY, this, this.leaveLegion);
    // A claim may have been lost with the line.
    this.addEventListener(command.SOCKET_CLOSED, this, () => {
      trial().claimedRank = 0;
    });
    keepCounted(this, () => trial().checkRewardRedpoint());
    askInLegion(this, () => {
      if (!trial().isOpen) return;
      trial().m_fmlwar_fb_info_tos();
      // Reports name the player's teams, on whatever screen he is.
      WarDataCenter.instance.m_wars_team_info_tos_req(war_type);
    });
  }

  private leaveLegion(): void {
    trial().leaveLegion();
    this.closeDialogs();
  }

  // ---- the map ----

  private openMap(param: { city_id?: number } | null = null): void {
    // He may have lost his legion while he watched a duel, which leads back here.
    if (DataCenter.myFamilyId <= 0) {
      TipsUtil.showTips('加入军团,才能参加军团试炼');
      return;
    }
    LayerManager.makeRoomForPlace();
    this.openDialog(FamilyTrialWarSceneDialog, param, { isModal: false });
  }

  private showCity(city_id: number): void {
    const map = this.openedDialog(FamilyTrialWarSceneDialog);
    if (!map) {
      this.openMap({ city_id });
      return;
    }
    LayerManager.makeRoomForPlace();
    map.showCity(city_id);
  }

  /**
   * After the fight for a city, a player who has watched it finds himself before the city on the map. All other members get
   * the same news, and stay where they are.
   */
  private leaveField({ city_id }: m_wars_city_fight_result_toc): void {
    const { cityId, cityWar } = WarDataCenter.instance;
    if (!GuideConst.isWarFight || cityWar !== war_type || cityId !== city_id) return;
    this.dispatchEvent(ModuleCommand.CLOSE_WAR_FIGHT_DIALOG);
    doings.atOnce(() => this.showCity(city_id));
  }

  /** Leaves a duel: for the battlefield where the player has opened it, or for the map if it came from the log. */
  private comeBack(): void {
    const { cityId, cityWar } = WarDataCenter.instance;
    if (cityWar === war_type && cityId > 0) this.dispatchEvent(ModuleCommand.WAR_RETURN_FIGHT, war_type);
    else this.openMap(null);
  }

  // ---- what the server says ----

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FMLWAR_FB_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.FMLWAR_FB_LOGS, this.onLogs);
    this.addSocketListener(SocketCommand.FMLWAR_FB_FIGHT_REWARD, this.onReward);
    hearWars([war_type], 'M_WARS_UPDATE_CITY', this, ({ city_info: { city_id, owner_id } }) => {
      if (owner_id === DataCenter.myFamilyId) engine.timer.once(patienceMs, this, this.goOnFrom, [city_id]);
    });
  }

  /** After a city has been taken, asks for the next one, unless the server has named it by itself. */
  private goOnFrom(cityId: number): void {
    if (trial().info && trial().target === cityId) trial().m_fmlwar_fb_info_tos();
  }

  private onReward(reward: m_fmlwar_fb_fight_reward_toc): void {
    if (!this.hasOpen(FamilyTrialWarEndDialog)) this.rewards = [];
    this.rewards.push(reward);
    // The result often arrives together with the answer to a tap, such as the start of a fight, but doesn't belong to it.
    doings.unasked(() => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_END_DIALOG, { rewards: this.rewards }));
  }

  private onInfo(info: m_fmlwar_fb_info_toc): void {
    const cities = trial().setInfo(info);
    const { new_log_num } = info;
    const news = new m_wars_logs_info_toc({ war_type, new_log_num });
    WorldSceneDataCenter.instance.m_wars_logs_info_toc.set(war_type, news);
    this.dispatchEvent(ModuleCommand.UPDATE_WAR_WORLD_LOGS_INFO_DIALOG);
    const map = this.openedDialog(FamilyTrialWarSceneDialog);
    if (map && map.chapter !== trial().nowChapter) this.turnPage(map);
    else this.dispatchEvent(warsEvent(war_type, 'M_WARS_CITY_SM_LIST'), cities);
    this.dispatchEvent(ModuleCommand.FAMILY_TRIAL_WAR_FB_INFO, info);
  }

  /**
   * Opens the map of the next chapter, which has other cities. It may open below the result of the siege. If a page covers
   * the map, the next chapter waits until the player comes back from that page.
   */
  private turnPage(map: Dialog, isBack = false): void {
    const isInSight = this.dialogInSight(FamilyTrialWarSceneDialog) !== null;
    if (!isInSight && !isBack) {
      openWhenFree(map, () => this.turnPage(map, true));
      return;
    }
    this.closeDialog(FamilyTrialWarSceneDialog);
    if (isInSight) doings.atOnce(() => this.openMap(null));
  }

  /** Keeps the logs of the trials with those of the other wars: the same screens show them. */
  private onLogs({ txt_logs, pk_logs }: m_fmlwar_fb_logs_toc): void {
    const logs = new m_wars_logs_toc({
      war_type,
      txt_logs: txt_logs.map((log) => new p_wars_txt_log(log)),
      pk_logs: pk_logs.map((log) => new p_wars_pk_log(log)),
    });
    WorldSceneDataCenter.instance.m_wars_logs_toc.set(war_type, logs);
    this.dispatchEvent(ModuleCommand.UPDATE_WAR_WORLD_LOGS_DIALOG);
  }
}
