import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import { roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { SocketCommand } from '#modules/SocketCommand';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { isWarOpen } from '#modules/start/icons/MenuTipsVo';
import { DataCenter } from '#modules/start/login/DataCenter';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { askWhileFought } from '../wars/askWhileFought.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { hearWars, type WarsEvent, type WarsMessage } from '../wars/warsNews.ts';
import { FightNews } from './FightNews.ts';
import { goToWar } from './goToWar.ts';
import { WarDataCenter } from './WarDataCenter.ts';

const { WarCityTipDialog, WarTroopsDialog, WarWorldSceneDialog } = lateDialogs(() => import('./dialogs.ts'));

const war = () => WarDataCenter.instance;

/** Orders that change which teams stand in a legion's camp. */
const campOrders: readonly number[] = [WarCodes.TYPE_QIANSAN, WarCodes.TYPE_CHEHUI, WarCodes.TYPE_JOIN_CAMP];

/** Handles the national war and the king war, and opens their map. */
export class WarController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.requestAll);
    // Kills are counted for each day.
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => war().m_war_kill_info_tos_req());
    askWhileFought(this, () => {
      if (DataCenter.myFamilyId > 0) war().m_wars_family_city_tos_req();
    });
    keepCounted(this, () => war().isRedPoint());
    keepCounted(this, () => war().forageRedPoint());
    this.addEventListener(ModuleCommand.SET_ICON_LIST, this, this.followAttack);
    this.addEventListener(ModuleCommand.UPDATE_FAMILY_INFO, this, this.onLegion);
    this.addEventListener(ModuleCommand.ON_QUIT_FAMILY, this, this.onLeft);
    this.addEventListener(ModuleCommand.JOIN_FAMILY, this, this.onJoined);
    this.addEventListener(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, this, this.openMap);
    this.addEventListener(ModuleCommand.CLOSE_WAR_WORLD_SCENE_DIALOG, this, this.closeDialog, [WarWorldSceneDialog]);
    this.addEventListener(ModuleCommand.GO_TO_WAR, this, () => goToWar());
    this.addEventListener(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, this, this.showCity);
    this.registerDialog(WarCityTipDialog, ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
    this.registerDialog(WarTroopsDialog, ModuleCommand.OPEN_WAR_TROOPS_DIALOG);
  }

  private openMap(param: { city_id?: number } | null = null): void {
    if (!war().checkWar()) return;
    LayerManager.makeRoomForPlace();
    this.openDialog(WarWorldSceneDialog, param, { isModal: false });
  }

  private showCity(cityId?: number): void {
    const map = this.openedDialog(WarWorldSceneDialog);
    if (!map || !cityId) {
      this.dispatchEvent(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, cityId ? { city_id: cityId } : null);
      return;
    }
    LayerManager.makeRoomForPlace();
    map.showCity(cityId);
  }

  private requestAll(): void {
    // Specialities that the legion has held since before the login aren't news.
    war().isSpecialtyRed = false;
    this.askForLands();
    war().m_wars_team_info_tos_req(GameConst.MATCH_TYPE_WAR);
    war().m_wars_family_city_tos_req();
    // With this list known, a red point shows when the legion wins a city with a speciality.
    war().m_war_city_speciality_tos_req();
  }

  private onLegion(): void {
    const home = FamilyDataCenter.instance.familyInfo?.init_city_id;
    if (home) WarState.of(GameConst.MATCH_TYPE_WAR).bornCityId = home;
  }

  /** Clears what the player had of the war through his legion. */
  private onLeft(): void {
    this.closeDialogs();
    war().leaveLegion();
    for (const warType of WarDataCenter.WAR_TYPE_LIST) WarState.of(warType).bornCityId = 0;
  }

  /** The new legion has a home and cities of its own, and may be so young that its name isn't known yet. */
  private onJoined(): void {
    this.askForLands();
    war().m_wars_family_city_tos_req();
  }

  /** Asks which legions there are and who holds which city. Screens outside the war name these cities, too. */
  private askForLands(): void {
    for (const warType of WarDataCenter.WAR_TYPE_LIST) {
      war().m_war_family_list_tos_req(warType);
      war().m_wars_city_sm_list_tos_req(warType);
    }
  }

  protected override initNetListeners(): void {
    this.hearCities();
    this.hearLegion();
    this.hearAlerts();
  }

  private addWarsEventListener<Name extends WarsEvent>(
    event: Name,
    method: (message: WarsMessage<Name>) => void,
  ): void {
    hearWars(WarDataCenter.WAR_TYPE_LIST, event, this, method);
  }

  private hearCities(): void {
    this.addWarsEventListener('M_WARS_CITY_SM_LIST', ({ war_type, init_city_id, city_list }) => {
      if (init_city_id === 0) this.onLegion();
      meet(war_type, ...city_list.map(({ owner_id }) => owner_id));
    });
    this.addWarsEventListener('M_WARS_UPDATE_CITY', (update) => {
      war().onCity(update);
      meet(update.war_type, update.city_info.owner_id);
    });
    this.addWarsEventListener('M_WARS_CITY_INFO', ({ war_type, city_info }) => {
      meet(war_type, city_info.attack_family);
      this.dispatchEvent(ModuleCommand.M_WAR_CITY_INFO, city_info);
    });
    this.addWarsEventListener('M_WARS_OPERATE', ({ op_type, city_id }) => {
      if (op_type === WarCodes.TYPE_JIESAN_CAMP) war().deleteFamilyTeamList(city_id);
      if (campOrders.includes(op_type)) this.dispatchEvent(ModuleCommand.UPDATE_WAR_ATK_LIST);
    });
  }

  // ---- the legion ----

  private hearLegion(): void {
    this.addWarsEventListener('M_WARS_FAMILY_CAMP', (camp) => {
      war().setFamilyCamp(camp);
      this.dispatchEvent(ModuleCommand.M_WAR_FAMILY_CAMP, camp);
    });
    this.addWarsEventListener('M_WARS_CONSCRIPTION_SEND', (call) =>
      this.dispatchEvent(ModuleCommand.M_WAR_CONSCRIPTION_SEND_TOC, call),
    );
    this.addSocketListener(SocketCommand.WAR_FAMILY_TITLE_LIST, ({ affairs_level, list }) => {
      war().affairs_level = affairs_level;
      war().warfamilytitle = new Map(list.map((post) => [post.title_id, post]));
      this.dispatchEvent(ModuleCommand.M_WAR_FAMILY_TITLE_LIST);
    });
    this.addSocketListener(SocketCommand.WAR_FAMILY_SET_TITLE, () => {
      war().m_war_family_title_list_tos_req();
      // If the player has gone on to another post meanwhile, its dialog stays open.
      if (!doings.isPassedOver) this.dispatchEvent(ModuleCommand.M_WAR_FAMILY_SET_TITLE);
    });
    this.addSocketListener(SocketCommand.WAR_FAMILY_BOX_INFO, (boxes) =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_FAISED_DIALOG, boxes),
    );
    this.addSocketListener(SocketCommand.WAR_FAMILY_BOX_LOTTERY, ({ pos }) =>
      this.dispatchEvent(ModuleCommand.M_FAMILY_BOX_LOTTERY, pos),
    );
    this.addSocketListener(SocketCommand.WAR_FAMILY_BOX_REWARDS, (content) =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_LOCK_AWARD_DIALOG, content),
    );
  }

  // ---- what happens in the national war ----

  /** Asks when the attackers retreat, to which the alert counts down. An old time would close it at once. */
  private followAttack(): void {
    const isAttacked = MenuDataCenter.instance.isIconOpen(PanelEventConstants.WAR_ENEMY_ATTACK);
    if (!isAttacked || war().robotEndTime > roleState.serverTimeSeconds) return;
    war().robotEndTime = 0;
    engine.later.add(this, this.askForAttack);
  }

  /**
   * Ends the alert when no city is attacked any more. The server raises it once for each attack: whoever comes amid one
   * finds it here, and can put it away for good.
   */
  private followAlert({ tips }: WarsMessage<'M_WARS_FIGHT_TIPS'>): void {
    const { instance: menu } = MenuDataCenter;
    const { instance: news } = FightNews;
    if (tips.length === 0) menu.delTipsIcon(PanelEventConstants.WAR_ENEMY_ATTACK);
    else if (!news.isFollowed && isWarOpen()) menu.addTipsIcon(PanelEventConstants.WAR_ENEMY_ATTACK);
    news.isFollowed = true;
  }

  private askForAttack(): void {
    war().m_war_fight_help_tos_req();
  }

  private hearAlerts(): void {
    hearWars([GameConst.MATCH_TYPE_WAR], 'M_WARS_FIGHT_TIPS', this, this.followAlert);
    this.addSocketListener(SocketCommand.WAR_FIGHT_HELP, (help) => {
      war().robotEndTime = Math.max(0, ...help.robot_declare.map(({ time }) => time));
      FightNews.instance.follow(help);
      this.dispatchEvent(ModuleCommand.WAR_FIGHT_HELP_TOC, help);
    });
    this.addSocketListener(SocketCommand.WAR_CITY_AREA, ({ is_open }) =>
      this.dispatchEvent(ModuleCommand.M_WAR_CITY_AREA_TOC, is_open),
    );
    this.addSocketListener(SocketCommand.WAR_CITY_SPECIALITY, (answer) => {
      war().war_city_speciality_list = answer.list;
      this.dispatchEvent(ModuleCommand.WAR_CITY_SPECIALITY_TOC, answer);
    });
    this.addSocketListener(SocketCommand.WAR_KILL_INFO, (kills) => {
      war().killBoxInfo = kills;
      this.dispatchEvent(ModuleCommand.WAR_KILL_FETCH_TOC);
    });
    this.addSocketListener(SocketCommand.WAR_ASSEMBLE_LIST, (rallies) =>
      this.dispatchEvent(ModuleCommand.WAR_ASSEMBLE_LIST, rallies),
    );
  }
}

/** Legions are founded every day. Asks for their names when one of them appears on the land for the first time. */
function meet(warType: number, ...legions: readonly number[]): void {
  if (legions.some((legion) => WarState.of(warType).isStranger(legion))) war().m_war_family_list_tos_req(warType);
}
