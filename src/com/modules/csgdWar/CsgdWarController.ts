/*
 * Connects the wars between servers with the rest of the client. On the first map entry it
 * requests the data of every war type; the answers are stored per war in the data center, and most
 * are then announced by an event. It also opens the map for one war at a time, keeps the menu icon
 * in step with the war's status, and fills the hooks through which fights, tips, goods and the
 * shared war code ask about these wars.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { PanelLink } from '#core/EventData';
import { GameUtil } from '#core/GameUtil';
import { lateDialogs } from '#core/lateDialogs';
import { tipsHooks } from '#ui/tipsHooks';
import { fightHooks } from '../fight/fightHooks.ts';
import { goodsHooks } from '../goods/goodsHooks.ts';
import { MenuDataCenter } from '../menu/MenuDataCenter.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import type { WarTypeVO } from '../wars/WarTypeVO.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import { CsgdWarDataCenter } from './CsgdWarDataCenter.ts';
import type { m_csm_war_status_toc } from './csgdWarMessages.ts';

/**
 * Every field is optional: `vo` picks the war, `city_id` the city.
 */
export type MapParam = Partial<{ city_id: number; vo: WarTypeVO } & PanelLink> | null;

declare module '#core/EventData' {
  interface EventData {
    /** A war between servers and its city to show first; by default the current one, and where the player's legion began. */
    OPEN_CSGD_WAR_SCENE_DIALOG: MapParam;
    /** A city of the current war to be shown on its map. */
    MOVE_TO_CSGD_WAR_CITY_EVENT: number | null;
    ON_CSGD_WAR_STATUS_UPDATE: m_csm_war_status_toc;
  }
}

const { CrossrealmwarLobbyDialog, CsgdWarSceneDialog } = lateDialogs(() => import('./dialogs.ts'));
/**
 * A function and not a constant, so that `instance` is read anew at each use.
 */
const data = () => CsgdWarDataCenter.instance;

/** The wars between servers: how they stand, and what they bring. What all wars have, their own controller hears. */
export class CsgdWarController extends BaseController {
  /** The war whose map was opened last. */
  private shownWar = 0;

  protected override initModuleListeners(): void {
    this.fillHooks();
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.requestAll);
    this.registerDialog(CrossrealmwarLobbyDialog, ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG, { isModal: false });
    this.addEventListener(ModuleCommand.OPEN_CSGD_WAR_SCENE_DIALOG, this, this.openMap);
    this.addEventListener(ModuleCommand.CLOSE_CSGD_WAR_SCENE_DIALOG, this, this.closeDialog, [CsgdWarSceneDialog]);
    this.addEventListener(ModuleCommand.MOVE_TO_CSGD_WAR_CITY_EVENT, this, this.showCity);
  }

  private fillHooks(): void {
    fightHooks.crossServerWar = {
      isFight: (matchType) => CsgdWarDataCenter.isCrossMath(matchType),
      cityId: () => WarDataCenter.instance.cityId,
    };
    tipsHooks.crossServerWar = {
      lastStarted: () => {
        // The last one in the order of the list, not the one that began last. If none has started,
        // type 0 is looked up.
        const started = CsgdWarDataCenter.WAR_TYPE_LIST.filter((warType) => data().getIsStart(warType));
        return data().getTypeVo(started.at(-1) ?? 0);
      },
      OpenCsgdWar: (warType) => data().OpenCsgdWar(warType),
    };
    warsHooks.staminaCost = (warType) => data().get_war_team_cost_tili(warType);
    goodsHooks.worldLevel = () => data().getWorldLevel();
  }

  private requestAll(): void {
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) {
      data().m_csm_war_family_list_tos(warType);
      data().m_csm_war_kill_info_tos(warType);
      data().m_csm_war_family_city_tos(warType);
      data().m_csm_war_buff_info_tos(warType);
    }
  }

  // ---- the map ----

  /** The map of another war gives way. */
  private openMap(param: MapParam): void {
    const war = param?.vo ?? data().typeVo;
    // Both checks come before any change, so a refused opening leaves the current war and the map
    // on screen as they were.
    if (!war || !GameUtil.isSysOpen(war.panelEvent)) return;
    data().warType = war.warType;
    // If the map of war 1 is open and war 2 is asked for, the old dialog is closed first; asking
    // for war 1 again leaves it open. As `shownWar` starts at 0, the first opening passes through
    // here too.
    if (war.warType !== this.shownWar) this.closeDialog(CsgdWarSceneDialog);
    this.shownWar = war.warType;
    this.baseOpenDialog(CsgdWarSceneDialog, false, param);
  }

  private showCity(cityId: number | null): void {
    const map = this.openedDialog(CsgdWarSceneDialog);
    // An open map just moves to the city. Without a map, or without a city (null or 0), the
    // request takes the usual way through `openMap` with all its checks.
    if (map && cityId) map.showCity(cityId);
    else this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_SCENE_DIALOG, cityId ? { city_id: cityId } : null);
  }

  // ---- what the server tells ----

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.CSM_WAR_STATUS, this.onStatus);
    this.addSocketListener(SocketCommand.CSM_WAR_KILL_INFO, (claims) => {
      // Stored before the event goes out, so that listeners find the new claims.
      data().of(claims.war_type).claims = claims;
      this.dispatchEvent(ModuleCommand.CSGD_WAR_KILL_FETCH_TOC);
    });
    this.addSocketListener(SocketCommand.CSM_WAR_SCORE_INFO, (scores) => {
      // Scores are only stored; no event tells of them.
      data().of(scores.war_type).scores = scores;
    });
    this.hearGear();
  }

  private onStatus(status: m_csm_war_status_toc): void {
    const { war_type, is_start } = status;
    const type = data().getTypeVo(war_type);
    // The status of an unknown war type is dropped: it is neither stored nor announced.
    if (!type) return;
    data().of(war_type).status = status;
    const menu = MenuDataCenter.instance;
    // The icon needs both a running war and a panel open to the player; if either fails, it is
    // taken away. The inner check keeps repeated status messages from adding it twice.
    if (is_start && GameUtil.isSysOpen(type.panelEvent, 0, false)) {
      if (!menu.showIconList.has(type.panelEvent)) menu.addTipsIcon(type.panelEvent, null, '', false);
    } else menu.delTipsIcon(type.panelEvent);
    this.dispatchEvent(ModuleCommand.ON_CSGD_WAR_STATUS_UPDATE, status);
  }

  /** What makes the player's teams stronger there. */
  private hearGear(): void {
    this.addSocketListener(SocketCommand.CSM_WAR_BUFF_INFO, (buffs) => {
      data().of(buffs.war_type).buffs = buffs;
      this.dispatchEvent(ModuleCommand.M_CSGD_WAR_BUFF_INFO_TOC, buffs);
    });
    this.addSocketListener(SocketCommand.CSM_WAR_BUFF_UPGRADE, (answer) => {
      const { buffs } = data().of(answer.war_type);
      // The answer brings only the new level, which is written into the buffs received earlier. If
      // none have come yet, nothing is stored, but the event still goes out.
      if (buffs) buffs.buff_lv = answer.buff_lv;
      this.dispatchEvent(ModuleCommand.M_CSGD_WAR_BUFF_UPGRADE_TOC, answer);
    });
    this.addSocketListener(SocketCommand.CSM_WAR_TOTEM_ACTIVE, (answer) => {
      data().of(answer.war_type).totemId = answer.totem_id;
      this.dispatchEvent(ModuleCommand.M_CSGD_WAR_TOTEM_ACTIVE_TOC, answer);
    });
    this.addSocketListener(SocketCommand.CSM_WAR_EQUIP_INFO, ({ war_type, equip }) => {
      // The whole map is replaced, so slots missing from the message disappear. If a kind came
      // twice, the later slot would win.
      data().of(war_type).equips = new Map(equip.map((slot) => [slot.kind, slot]));
      this.dispatchEvent(ModuleCommand.CROSSREALM_WAR_UPDATE_EQUIP_INFO);
    });
    // The answers on upgrading, loading and decomposing are only passed on; the stored equipment
    // changes when the equipment info arrives.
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
