import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { lateDialogs } from '#core/lateDialogs';
import { isPlayerFree, screenInFront } from '#core/sight';
import { fightHooks } from '#modules/campaign/fight/fightHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { openWhenFree } from '#ui/dialogs/comingUp/turns';
import { floatBy } from '#ui/dialogs/comingUp/whenFree';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { editTeam } from './editTeam.ts';
import { noteArrival, noteVictory, repeatOutcome, tellOfSiege } from './siegeNews.ts';
import { showWarCity } from './teamOrders.ts';
import { SiegeResult, WarCodes } from './WarCodes.ts';
import { WarScreen } from './WarScreen.ts';
import { WarState } from './WarState.ts';
import { WorldSceneDataCenter } from './WorldSceneDataCenter.ts';
import { warsHooks } from './warsHooks.ts';
import {
  m_wars_city_fight_result_toc,
  type m_wars_conscription_send_toc,
  type m_wars_deploy_toc,
  type m_wars_team_revive_toc,
  p_war_city_sm,
} from './warsMessages.ts';
import { type WarsEvent, type WarsMessage, warsEvent, warsMessages } from './warsNews.ts';

/** Updates the state of a war with each message, before any screen gets it. */
const updaters: { [Name in WarsEvent]?: (war: WarState, message: WarsMessage<Name>) => void } = {
  M_WARS_CITY_SM_LIST: (war, list) => war.setCities(list),
  M_WARS_UPDATE_CITY: (war, { city_info }) => war.updateCity(city_info),
  M_WARS_CITY_INFO: (war, { city_info: { city_id, status, owner_id, time } }) => {
    // In a campaign the server doesn't tell by itself that a siege or a truce is over: only this answer does.
    if (war.type.isCampaign) war.updateCity(new p_war_city_sm({ city_id, status, owner_id, time }));
  },
  M_WARS_FAMILY_LIST: (war, { family_list }) => war.setFamilies(family_list),
  M_WARS_FAMILY_CITY: (war, { city_list }) => {
    war.familyCities = city_list;
  },
  M_WARS_FAMILY_CITY_FETCH: (war, { city_list }) => war.updateFamilyCities(city_list),
  M_WARS_TEAM_INFO: (war, answer) => {
    // An answer about a war without own teams is empty: it must not replace the shared ones.
    if (war.type.teamsOf === war.type.warType) war.teams.take(answer);
  },
  M_WARS_TEAM_UPDATE: (war, update) => war.teams.update(update),
  M_WARS_FIGHT_TIPS: (war, { tips }) => {
    war.fightTips = tips;
  },
  M_WARS_OPERATE: (war, { op_type, city_id }) => {
    if (op_type === WarCodes.TYPE_GIVE_UP) {
      war.removeFamilyCity(city_id);
      DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FAMILY_CITY_LIST);
    }
    const success = successes[op_type] ?? '操作成功';
    if (success) TipsUtil.showTips(success);
  },
};

/** Events that follow the messages of all wars, for screens that don't care which war it is. */
const generalEvents: Partial<Record<WarsEvent, string>> = {
  M_WARS_UPDATE_CITY: ModuleCommand.M_WAR_CITY_INFO_SM,
  M_WARS_FAMILY_LIST: ModuleCommand.M_WAR_FAMILY_LIST,
  M_WARS_FAMILY_CITY: ModuleCommand.M_WAR_FAMILY_CITY_TOC,
  M_WARS_FAMILY_CITY_FETCH: ModuleCommand.UPDATE_FAMILY_CITY_LIST,
  M_WARS_TEAM_INFO: ModuleCommand.WAR_ROLE_TEAM_INFO_TOC,
  M_WARS_TEAM_UPDATE: ModuleCommand.WAR_ROLE_TEAM_UPDATE,
  M_WARS_OPERATE: ModuleCommand.M_WAR_OPERATE_TOC,
  M_WARS_FIGHT_TIPS: ModuleCommand.CSGD_WAR_FIGHT_TIPS_UPDATE,
};

/** What the player is told when an order was carried out. */
const successes: Readonly<Record<number, string>> = {
  [WarCodes.TYPE_ATTACK]: '派遣成功',
  [WarCodes.TYPE_DEFEND]: '派遣成功',
  [WarCodes.TYPE_GIVE_UP]: '放弃成功',
  [WarCodes.TYPE_DECLARE_WAR]: '集结成功',
  [WarCodes.TYPE_JIESAN_CAMP]: '解散集结成功',
  [WarCodes.TYPE_QIANSAN]: '遣散成功',
  [WarCodes.TYPE_RETREAT]: '',
  [WarCodes.TYPE_SELECT_BLESS]: '',
  [WarCodes.TYPE_FETCH_MISSION_REWARD]: '',
};

const nationalWars: readonly number[] = [GameConst.MATCH_TYPE_WAR, GameConst.MATCH_TYPE_KING_WAR];

const cityFallsAtStop = 4;
const foughtFor: readonly number[] = [
  WarCodes.CITY_STATUS_WAR,
  WarCodes.CITY_STATUS_XUAN_WAR,
  WarCodes.CITY_STATUS_AUTO_WAR,
];

const {
  WarCityFightInfoDialog,
  WarExchangeDialog,
  WarFightDialog,
  WarHeroFuHuoDialog,
  WarRoleInfoDialog,
  WarRoleVSDialog,
  WarTroopsListDialog,
  WarTroopsRetireDialog,
  WarWorldSmallMapDialog,
  WorldSceneFightLogDialog,
  WorldScenePkLogDialog,
  WorldSceneSinglePkLogDialog,
} = lateDialogs(() => import('./dialogs.ts'));

/**
 * The messages that all wars share: each is kept with its war and passed on to the screens of that war. Also opens the
 * dialogs about teams, which are the same in all wars.
 */
export class WarsController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.ON_QUIT_FAMILY, this, this.closeDialogs);
    this.registerDialog(WarTroopsListDialog, ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG);
    this.registerDialog(WarTroopsRetireDialog, ModuleCommand.OPEN_WAR_TROOPS_RETIRE_DIALOG);
    this.registerDialog(WarExchangeDialog, ModuleCommand.WAR_EXCHANGE_DIALOG);
    this.registerDialog(WorldSceneFightLogDialog, ModuleCommand.OPEN_WAR_WORLD_FIGHT_LOGS_DIALOG);
    this.registerDialog(WorldScenePkLogDialog, ModuleCommand.OPEN_WAR_WORLD_PK_LOGS_DIALOG);
    this.registerDialog(WorldSceneSinglePkLogDialog, ModuleCommand.OPEN_WAR_WORLD_SHARE_PK_LOGS_DIALOG);
    this.registerDialog(WarWorldSmallMapDialog, ModuleCommand.OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG);
    this.registerDialog(WarFightDialog, ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { isModal: false });
    this.registerDialog(WarCityFightInfoDialog, ModuleCommand.OPEN_WAR_CITY_FIGHT_INFO_DIALOG);
    this.registerDialog(WarHeroFuHuoDialog, ModuleCommand.OPEN_WAR_HERO_FU_HUO_DIALOG);
    this.registerDialog(WarRoleInfoDialog, ModuleCommand.OPEN_WAR_ROLE_INFO_DIALOG);
    this.registerDialog(WarRoleVSDialog, ModuleCommand.OPEN_WAR_ROLE_VS_DIALOG);
    this.addEventListener(ModuleCommand.EDIT_WAR_TEAM, this, editTeam);
    this.addEventListener(ModuleCommand.WAR_RETURN_FIGHT, this, this.returnToCity);
    this.addEventListener(ModuleCommand.WAR_GUIDE_STOP, this, this.explain);
    this.addEventListener(ModuleCommand.CSGD_WAR_RETURN_FIGHT, this, this.returnToCity);
  }

  /** Goes on with the tutorial when the staged battle pauses. At the last pause the city falls. */
  private explain(stop: number): void {
    const { curWarType } = GuideConst;
    const battlefield = this.openedDialog(WarFightDialog);
    if (stop === cityFallsAtStop && battlefield) {
      const counts = { atk_lost: 6, atk_rest: 3, dfs_lost: 16, dfs_rest: 0 };
      const { warType: war_type, cityId: city_id } = battlefield;
      this.dispatchEvent(
        ModuleCommand.OPEN_WAR_END_DIALOG,
        new m_wars_city_fight_result_toc({ war_type, city_id, result: SiegeResult.Taken, ...counts }),
      );
    }
    GuideMgr.ins.setGranchGuideId(curWarType + 2 + stop, true);
  }

  /**
   * Leads back from a duel: to the battlefield where the player has opened it, if the city is still fought for, or else to
   * the map. A duel from the log of another war leads to that war's map.
   */
  private returnToCity(war_type: number): void {
    const { cityWar, cityId } = WarDataCenter.instance;
    const city_id = cityWar === war_type ? cityId : 0;
    const status = WarState.of(war_type).city(city_id)?.status ?? WarCodes.CITY_STATUS_NONE;
    if (!foughtFor.includes(status)) showWarCity(war_type, city_id);
    else this.dispatchEvent(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id, war_type });
  }

  protected override initNetListeners(): void {
    const { M_WARS_CONSCRIPTION_SEND, ...messages } = warsMessages;
    for (const [event, command] of Object.entries(messages)) {
      this.addSocketListener<{ war_type: number }>(command, (message) =>
        dispatchWarsEvent(message, event as WarsEvent),
      );
    }
    this.addSocketListener(M_WARS_CONSCRIPTION_SEND, this.onConscription);
    this.addSocketListener(SocketCommand.WARS_TEAM_SINGLE, ({ team_list }) =>
      this.dispatchEvent(ModuleCommand.M_WAR_ROLE_TEAM_SINGLE, team_list),
    );
    this.addSocketListener(SocketCommand.WARS_CITY_FIGHT_RESULT, this.onFightResult);
    this.addSocketListener(SocketCommand.WARS_DEPLOY, this.onDeployed);
    this.addSocketListener(SocketCommand.WARS_TEAM_REVIVE, this.onRevived);
    this.addSocketListener(SocketCommand.WARS_TEAM_OP, () => TipsUtil.showTips('操作成功'));
    this.addSocketListener(SocketCommand.WARS_LOGS, (logs) => {
      WorldSceneDataCenter.instance.m_wars_logs_toc.set(logs.war_type, logs);
      this.dispatchEvent(ModuleCommand.UPDATE_WAR_WORLD_LOGS_DIALOG);
    });
    this.addSocketListener(SocketCommand.WARS_LOGS_INFO, (news) => {
      WorldSceneDataCenter.instance.m_wars_logs_info_toc.set(news.war_type, news);
      this.dispatchEvent(ModuleCommand.UPDATE_WAR_WORLD_LOGS_INFO_DIALOG);
    });
    this.addSocketListener(SocketCommand.WARS_LOGS_SHARE, (duel) =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_WORLD_SHARE_PK_LOGS_DIALOG, duel),
    );
    this.addSocketListener(SocketCommand.WARS_DEPLOY_VIEW, (view) =>
      this.dispatchEvent(ModuleCommand.M_WAR_DEPLOY_VIEW, view),
    );
    this.addSocketListener(SocketCommand.WARS_FAMILY_CAMP_SM, (camps) =>
      this.dispatchEvent(ModuleCommand.M_WARS_CAMP_SM_LIST, camps),
    );
  }

  /** Only for the officer who has called the members. These get a news line instead. */
  private onConscription(call: m_wars_conscription_send_toc): void {
    if (!call.is_self) return;
    TipsUtil.showTips('征兵令已发出');
    dispatchWarsEvent(call, 'M_WARS_CONSCRIPTION_SEND');
  }

  private onFightResult(result: m_wars_city_fight_result_toc): void {
    const { err_code, war_type } = result;
    if (err_code > 0) TipsUtil.showErrCode(err_code);
    noteArrival(result);
    noteVictory(result);
    if (nationalWars.includes(war_type) || fightHooks.isCrossServerWar(war_type)) {
      if (!this.showEnd(result)) {
        tellOfSiege(result);
        this.showEndLater(result);
      }
    } else if (war_type === GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR) {
      this.dispatchEvent(ModuleCommand.FAMILY_TRIAL_WAR_END, result);
    }
  }

  private showEnd(result: m_wars_city_fight_result_toc): boolean {
    const isSeen = this.isAt(result.war_type, result.city_id);
    if (isSeen) this.dispatchEvent(ModuleCommand.OPEN_WAR_END_DIALOG, result);
    return isSeen;
  }

  /**
   * If the player is choosing teams over the battlefield or the map, or writing in the chat, the result waits until he is
   * back. Elsewhere a few words tell what has come of the teams that he has sent there: he may have missed the news line.
   */
  private showEndLater(result: m_wars_city_fight_result_toc): void {
    const battlefield = this.openedDialog(WarFightDialog);
    if (battlefield) openWhenFree(battlefield, () => this.showEnd(result), { kind: 'result' });
    else
      floatBy(result, () => {
        if (!this.showEnd(result)) repeatOutcome(result);
      });
  }

  /** Whether the player looks at the map of the war, or at the battlefield of this city, with nothing above it. */
  private isAt(warType: number, cityId: number): boolean {
    const front = screenInFront();
    const battlefield = this.openedDialog(WarFightDialog);
    if (!isPlayerFree() || front === null) return false;
    if (front !== battlefield) return WarScreen.isShown(warType, front);
    return battlefield.warType === warType && battlefield.cityId === cityId;
  }

  private onDeployed(answer: m_wars_deploy_toc): void {
    const { war_type, op_type, city_id } = answer;
    const war = WarDataCenter.instance;
    TipsUtil.showTips('操作成功!');
    if (war_type === GameConst.MATCH_TYPE_WAR && op_type === WarCodes.TYPE_DECLARE_WAR) {
      war.deleteFamilyTeamList(city_id);
    }
    this.dispatchEvent(ModuleCommand.M_WAR_DEPLOY, answer);
    war.m_wars_deploy_view_tos_req(war_type, city_id, op_type);
  }

  private onRevived({ war_type }: m_wars_team_revive_toc): void {
    if (!warsHooks.isHosted(war_type)) TipsUtil.showTips('部队复活成功');
  }
}

function dispatchWarsEvent(message: { war_type: number }, event: WarsEvent): void {
  const { war_type } = message;
  if (war_type === 0) return;
  const update = updaters[event] as ((war: WarState, message: unknown) => void) | undefined;
  update?.(WarState.of(war_type), message);
  DispatchManager.dispatchEvent(warsEvent(war_type, event), message);
  if (generalEvents[event]) DispatchManager.dispatchEvent(generalEvents[event], message);
}
