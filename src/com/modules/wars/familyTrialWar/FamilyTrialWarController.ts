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
import { openWhenFree } from '#ui/dialogs/comingUp';
import { keepCounted } from '#ui/redPoints/keepCounted';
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
/** Between the fall of a city and what it means for the legion. */
const patienceMs = 1000;
const trial = () => FamilyTrialWarDataCenter.instance;

/** The trials of the player's legion: how far it has come, and what that brings. What all wars have, their own hears. */
export class FamilyTrialWarController extends BaseController {
  /** Several teams may have fought for the same city. */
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
    // What the player has claimed may be lost with the line.
    this.addEventListener(command.SOCKET_CLOSED, this, () => {
      trial().claimedRank = 0;
    });
    keepCounted(this, () => trial().checkRewardRedpoint());
    askInLegion(this, () => {
      if (!trial().isOpen) return;
      trial().m_fmlwar_fb_info_tos();
      // Reports name them, wherever the player is.
      WarDataCenter.instance.m_wars_team_info_tos_req(war_type);
    });
  }

  private leaveLegion(): void {
    trial().leaveLegion();
    this.closeDialogs();
  }

  // ---- the map ----

  private openMap(param: { city_id?: number } | null = null): void {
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

  /** Whoever has watched the fight for a city finds himself before it. All others are told, too, wherever they are. */
  private leaveField({ city_id }: m_wars_city_fight_result_toc): void {
    const { cityId, cityWar } = WarDataCenter.instance;
    if (!GuideConst.isWarFight || cityWar !== war_type || cityId !== city_id) return;
    this.dispatchEvent(ModuleCommand.CLOSE_WAR_FIGHT_DIALOG);
    doings.atOnce(() => this.showCity(city_id));
  }

  /** From a duel, to the battlefield where the player has seen it; from one of the log, to the map. */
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

  /** Another city comes next. Unless the server has said so by itself, it is asked. */
  private goOnFrom(cityId: number): void {
    if (trial().info && trial().target === cityId) trial().m_fmlwar_fb_info_tos();
  }

  private onReward(reward: m_fmlwar_fb_fight_reward_toc): void {
    if (!this.hasOpen(FamilyTrialWarEndDialog)) this.rewards = [];
    this.rewards.push(reward);
    // It often comes with the answer to something else, such as the start of a fight.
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
   * Other cities stand on the land of the next chapter. It comes at once, also below the result of the siege, but not over
   * a page: then it is there when the player comes back from that.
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

  /** They are kept with those of the other wars, and shown by the same screens. */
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
