/*
 * Ties the wars between servers to the rest of the client. Events and hooks come in from other
 * modules, requests go out for each war in `WAR_TYPE_LIST`, and the answers come back through the
 * socket listeners. An answer that is kept is stored under its war type before its event goes out,
 * so a listener reads the new state. One map dialog serves all of these wars: `shownWar` decides
 * whether it can be used again, while the data centre's `warType` is the current war that other
 * commands fall back on.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { PanelLink } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { SystemAccess } from '#core/SystemAccess';
import { isAtHome } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { fightHooks } from '#modules/campaign/fight/fightHooks';
import { goodsHooks } from '#modules/items/goods/goodsHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { IconSwitch, MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { askWhileFought } from '../wars/askWhileFought.ts';
import { WarState } from '../wars/WarState.ts';
import type { WarTypeVO } from '../wars/WarTypeVO.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import { hearWars } from '../wars/warsNews.ts';
import { crossServerWars } from '../wars/warTraits.ts';
import { CsgdWarDataCenter } from './CsgdWarDataCenter.ts';
import { CsgdWarPhase } from './CsgdWarState.ts';
import type { m_csm_war_end_toc, m_csm_war_status_toc } from './csgdWarMessages.ts';

/**
 * Without `vo` the current war is meant; without `city_id` no particular city.
 */
export type MapParam = Partial<{ city_id: number; vo: WarTypeVO } & PanelLink> | null;

const {
  CrossrealmwarLobbyDialog,
  CsgdWarABDialog,
  CsgdWarAtkDialog,
  CsgdWarEndHintDialog,
  CsgdWarRankDialog,
  CsgdWarRankRewardDialog,
  CsgdWarRewardDoubleDialog,
  CsgdWarSceneDialog,
  CsgdWarScoreDialog,
  CsgdWarShopGiftDialog,
  CsgdWarTeamDialog,
  CsgdWarTimeTipsDialog,
} = lateDialogs(() => import('./dialogs.ts'));
const wars = () => CsgdWarDataCenter.instance;

/** Which page of the rankings to show first, and of which war; by default the current one, as it stands now. */
export type RankParam = Partial<{ index: number; is_last: boolean; vo: WarTypeVO }> | null;

/**
 * The wars between servers: how they stand, and what they bring. `WarsController` handles the messages that all wars share.
 */
export class CsgdWarController extends BaseController {
  /** The war whose map was opened last. */
  private shownWar = 0;

  protected override initModuleListeners(): void {
    this.fillHooks();
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.requestAll);
    // A legion joined during play needs the same set of answers as entering the game does.
    this.addEventListener(ModuleCommand.JOIN_FAMILY, this, this.requestAll);
    askWhileFought(this, () => {
      // Filtered at each call, so a war that has begun or ended in the meantime is taken up or
      // dropped.
      for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST.filter((one) => wars().getIsStart(one))) {
        wars().m_csm_war_family_city_tos(warType);
        wars().m_csm_war_buff_info_tos(warType);
      }
    });
    this.addEventListener(ModuleCommand.ON_QUIT_FAMILY, this, () => {
      wars().leaveLegion();
      this.closeDialogs();
    });
    this.addEventListener(ModuleCommand.KING_MATCH_STATUS, this, () => wars().loginAdTips());
    keepCounted(this, () => wars().checkAllRed());
    // An icon needs both a started war and an open system. `onStatus` covers the first; these
    // events cover a system that opens after the status has come.
    for (const event of [...SystemAccess.systemsOpenOn, ModuleCommand.FIRST_MAP_ENTER]) {
      this.addEventListener(event, this, () => CsgdWarDataCenter.WAR_TYPE_LIST.forEach(showIcon));
    }
    this.addEventListener(ModuleCommand.FULL_SCREEN_CHANGE, this, this.askForResting);
    this.registerDialog(CrossrealmwarLobbyDialog, ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG, { isModal: false });
    this.registerDialog(CsgdWarScoreDialog, ModuleCommand.OPEN_CSGD_WAR_SCORE_DIALOG);
    this.registerDialog(CsgdWarTimeTipsDialog, ModuleCommand.OPEN_CSGD_WAR_TIME_TIPS_DIALOG);
    this.registerDialog(CsgdWarRankDialog, ModuleCommand.OPEN_CSGD_WAR_RANK_DIALOG);
    this.registerDialog(CsgdWarRankRewardDialog, ModuleCommand.OPEN_CSGD_WAR_RANK_REWARD_DIALOG);
    this.registerDialog(CsgdWarRewardDoubleDialog, ModuleCommand.OPEN_CSGD_WAR_REWARDDOUBLE_DIALOG);
    this.registerDialog(CsgdWarEndHintDialog, ModuleCommand.OPEN_CSGD_WAR_END_HINT);
    this.registerDialog(CsgdWarABDialog, ModuleCommand.OPEN_CSGD_WAR_ABDIALOG);
    this.registerDialog(CsgdWarShopGiftDialog, ModuleCommand.OPEN_CSGD_WAR_SHOP_GIFT);
    this.registerDialog(CsgdWarTeamDialog, ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG, { isModal: false });
    this.registerDialog(CsgdWarAtkDialog, ModuleCommand.OPEN_CROSSREALM_WAR_FIGHT_TIPS_DIALOG);
    // The help dialog isn't bound to these wars, so the command is passed on with a war type: that
    // of the given war, or of the current one.
    this.addEventListener(ModuleCommand.OPEN_CSGD_WAR_HELP_DIALOG, this, (war) =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_HELP_DIALOG, war?.warType ?? wars().warType),
    );
    this.addEventListener(ModuleCommand.OPEN_CSGD_WAR_MANOR_WAIVE_DIALOG, this, () =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_WAIVE_DIALOG, wars().warType),
    );
    this.addEventListener(ModuleCommand.OPEN_CSGD_WAR_SCENE_DIALOG, this, this.openMap);
    this.addEventListener(ModuleCommand.CLOSE_CSGD_WAR_SCENE_DIALOG, this, this.closeDialog, [CsgdWarSceneDialog]);
    this.addEventListener(ModuleCommand.MOVE_TO_CSGD_WAR_CITY_EVENT, this, this.showCity);
  }

  /**
   * Functions rather than values are handed over, so whoever asks gets the state of that moment.
   */
  private fillHooks(): void {
    fightHooks.isCrossServerWar = (matchType) => CsgdWarDataCenter.isCrossMath(matchType);
    tipsHooks.crossServerWar = {
      lastStarted: () => {
        const started = CsgdWarDataCenter.WAR_TYPE_LIST.filter((warType) => wars().getIsStart(warType));
        // Last by its place in `WAR_TYPE_LIST`, not by time: if the first and the third are
        // started, the third is given. With none started, type 0 is looked up.
        return wars().getTypeVo(started.at(-1) ?? 0);
      },
      OpenCsgdWar: (warType) => wars().OpenCsgdWar(warType),
    };
    warsHooks.staminaCost = (warType) => wars().get_war_team_cost_tili(warType);
    goodsHooks.worldLevel = () => wars().getWorldLevel();
  }

  private requestAll(): void {
    // This only sends. The answers arrive later, each at its own listener, so nothing after this
    // call may count on them.
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) {
      wars().m_csm_war_family_list_tos(warType);
      wars().m_csm_war_kill_info_tos(warType);
      wars().m_csm_war_family_city_tos(warType);
      wars().m_csm_war_buff_info_tos(warType);
      wars().m_csm_war_equip_info_tos(warType);
      // Other screens have to know which heroes stand in the teams of this war.
      WarDataCenter.instance.m_wars_team_info_tos_req(warType);
    }
  }

  /**
   * A war rests while the player looks at one at home, also in its hours. Back in town he finds it going on, and its icon
   * there.
   */
  private askForResting(page?: Sprite): void {
    if (!page || !isAtHome()) return;
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) {
      // Only a truce with rest time left is asked about. The answer comes in at `onStatus`, which
      // stores it and sets the icon.
      const isResting = wars().getWarState(warType) === CsgdWarPhase.Truce;
      if (isResting && wars().restTimeOf(WarState.of(warType).type) > 0) wars().m_csm_war_status_tos(warType);
    }
  }

  // ---- the map ----

  /** Shows the map of the current war, or of the one in `param`. That of another war closes. */
  private openMap(param: MapParam = null): void {
    const war = param?.vo ?? wars().typeVo;
    // Stops before anything changes: while the system is closed, the current war and `shownWar`
    // stay as they were.
    if (!SystemAccess.isSysOpen(war.panelEvent)) return;
    // Set before the dialog opens, because the help and manor commands go by it when no war is
    // named.
    wars().warType = war.warType;
    // Compared before `shownWar` is overwritten; the other way round the two would always be
    // equal, and the map of the former war would never be closed here.
    if (war.warType !== this.shownWar) this.closeDialog(CsgdWarSceneDialog);
    this.shownWar = war.warType;
    LayerManager.makeRoomForPlace();
    this.openDialog(CsgdWarSceneDialog, param, { isModal: false });
  }

  private showCity(cityId: number, warType: number): void {
    // `shownWar` keeps its value after the map is closed, so the open dialog has to be looked for
    // as well.
    const map = warType === this.shownWar ? this.openedDialog(CsgdWarSceneDialog) : null;
    // Without an open map of this war, or with city 0, the way leads through `openMap`, which also
    // checks the system and sets the current war. Otherwise the open map is just told which city
    // to show.
    if (!map || !cityId) {
      this.openMap({ city_id: cityId, vo: WarState.of(warType).type });
      return;
    }
    LayerManager.makeRoomForPlace();
    map.showCity(cityId);
  }

  // ---- what the server tells ----

  protected override initNetListeners(): void {
    // All wars use these two messages; the list picks those between servers. They are passed on
    // and not stored.
    hearWars(crossServerWars, 'M_WARS_FAMILY_CAMP', this, (camp) =>
      this.dispatchEvent(ModuleCommand.CSGD_WAR_FAMILY_CAMP, camp),
    );
    hearWars(crossServerWars, 'M_WARS_CONSCRIPTION_SEND', this, (call) =>
      this.dispatchEvent(ModuleCommand.M_WAR_CONSCRIPTION_SEND_TOC, call),
    );
    this.addSocketListener(SocketCommand.CSM_WAR_STATUS, this.onStatus);
    this.addSocketListener(SocketCommand.CSM_WAR_KILL_INFO, (claims) => {
      // Answers for a type that the data centre doesn't know are dropped before `of` is asked for
      // a record.
      if (!wars().getTypeVo(claims.war_type)) return;
      wars().of(claims.war_type).claims = claims;
      this.dispatchEvent(ModuleCommand.CSGD_WAR_KILL_FETCH_TOC);
    });
    // This answer doesn't say which rewards have been taken.
    this.addSocketListener(SocketCommand.CSM_WAR_KILL_FETCH, ({ war_type }) =>
      wars().m_csm_war_kill_info_tos(war_type),
    );
    this.addSocketListener(SocketCommand.CSM_WAR_SCORE_INFO, (scores) => {
      if (!wars().getTypeVo(scores.war_type)) return;
      wars().of(scores.war_type).scores = scores;
    });
    this.addSocketListener(SocketCommand.CSM_WAR_END, this.onEnd);
    this.hearGear();
  }

  private onStatus(status: m_csm_war_status_toc): void {
    const { war_type } = status;
    if (!wars().getTypeVo(war_type)) return;
    // Stored first: `showIcon` asks the data centre whether the war has started, and would
    // otherwise go by the old status.
    wars().of(war_type).status = status;
    showIcon(war_type);
    wars().loginAdTips();
    this.dispatchEvent(ModuleCommand.ON_CSGD_WAR_STATUS_UPDATE, status);
  }

  /** Shows the player how a round has ended for him. Without a place he hasn't fought. Several wars may end together. */
  private onEnd(end: m_csm_war_end_toc): void {
    // Both ranks have to be above 0: a legion in place 2 with a player in place 0 brings up
    // nothing.
    const hasPlace = end.owner_family_rank > 0 && end.owner_rank > 0;
    if (!wars().getTypeVo(end.war_type) || end.ranking_list.length === 0 || !hasPlace) return;
    PopUpWindows.showInTurn(ModuleCommand.OPEN_CSGD_WAR_END_HINT, end);
  }

  /** Follows what makes the player's teams stronger in a war: boosts, totems and equipment. */
  private hearGear(): void {
    this.addSocketListener(SocketCommand.CSM_WAR_BUFF_INFO, (buffs) => {
      wars().of(buffs.war_type).buffs = buffs;
      this.dispatchEvent(ModuleCommand.M_CSGD_WAR_BUFF_INFO_TOC, buffs);
    });
    this.addSocketListener(SocketCommand.CSM_WAR_BUFF_UPGRADE, (answer) => {
      const { buffs } = wars().of(answer.war_type);
      // The level is set at once for listeners of the event below. If no record has come yet,
      // there is nothing to change, and the request below asks for a whole one.
      if (buffs) buffs.buff_lv = answer.buff_lv;
      GameSoundManager.instance.musicIdPlay(MusicUtil.HERO_LEVEL_UPDATE);
      // This answer doesn't say what the legion gains by the new level.
      wars().m_csm_war_buff_info_tos(answer.war_type);
      this.dispatchEvent(ModuleCommand.M_CSGD_WAR_BUFF_UPGRADE_TOC, answer);
    });
    this.addSocketListener(SocketCommand.CSM_WAR_TOTEM_ACTIVE, (answer) => {
      wars().of(answer.war_type).totemId = answer.totem_id;
      this.dispatchEvent(ModuleCommand.M_CSGD_WAR_TOTEM_ACTIVE_TOC, answer);
    });
    this.addSocketListener(SocketCommand.CSM_WAR_EQUIP_INFO, ({ war_type, equip }) => {
      // The whole map is replaced, so a kind that the message leaves out is gone. Of two slots of
      // one kind the later one stays.
      wars().of(war_type).equips = new Map(equip.map((slot) => [slot.kind, slot]));
      this.dispatchEvent(ModuleCommand.CROSSREALM_WAR_UPDATE_EQUIP_INFO);
    });
    this.addSocketListener(SocketCommand.CSM_WAR_EQUIP_UP, (answer) =>
      this.dispatchEvent(ModuleCommand.CROSSREALM_WAR_UPDATE_EQUIP_UP, answer),
    );
    this.addSocketListener(SocketCommand.CSM_WAR_EQUIP_LOAD, (answer) =>
      this.dispatchEvent(ModuleCommand.CROSSREALM_WAR_UPDATE_EQUIP_LOAD, answer),
    );
    this.addSocketListener(SocketCommand.CSM_WAR_EQUIP_DECOMPOSE, () =>
      this.dispatchEvent(ModuleCommand.CROSSREALM_WAR_EQUIP_DECOMPOSE),
    );
  }
}

/** Shows a war's icon on the main screen as long as it is fought, if the player's level is high enough for it. */
function showIcon(warType: number): void {
  const { panelEvent } = WarState.of(warType).type;
  const menu = MenuDataCenter.instance;
  const isShown = wars().getIsStart(warType) && SystemAccess.isOpen(panelEvent);
  // Links lead to the war only while its icon is open, and the server doesn't switch that with the war.
  menu.updateIconState(panelEvent, isShown ? IconSwitch.Open : IconSwitch.Close);
  // The switch for links above is set every time, the icon only on a change: this function runs on
  // many events, and a repeated answer must not add the icon again.
  if (isShown === menu.showIconList.has(panelEvent)) return;
  if (isShown) menu.addTipsIcon(panelEvent, null, '', false);
  else menu.delTipsIcon(panelEvent);
}
