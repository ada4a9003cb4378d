/*
 * Ties the data of the king war to the menu icons, red points and dialogs. A status message sets
 * off the most: it stores the new state, asks for fresh match info, sets the icons, may announce
 * the war and then tells the listeners. Answers about match info and fetched rewards only change
 * the stored info and share one event. The icons are also set again on the events that can open
 * systems.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { answerAnew } from '#core/owed';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { SocketCommand } from '#modules/SocketCommand';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { roleHooks } from '#modules/start/login/roleHooks';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { whenDue } from '#ui/whenDue';
import { askWhileFought } from '../wars/askWhileFought.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import { KingWarData } from './KingWarData.ts';
import { KingWarState } from './KingWarState.ts';
import type { m_king_match_status_toc } from './kingWarMessages.ts';

const { KING_WAR, KING_WAR_END_TIPS, KING_WAR_YU_SAI, KING_WAR_YUGAO } = PanelEventConstants;
/**
 * The import is passed as a function, which leaves its start to lateDialogs instead of tying it to
 * the loading of this module.
 */
const {
  KindWarFinalDialog,
  KingWarABDialog,
  KingWarDoorDialog,
  KingWarDoorHaveDialog,
  KingWarEndDialog,
  KingWarJiFenRankDialog,
  KingWarPrepareDialog,
  KingWarRankDialog,
  KingWarSceneDialog,
  KingWarScoreAwardDialog,
  KingWarScoreNextAwardDialog,
  KingWarScoreRankDialog,
  KingWarTipsDialog,
} = lateDialogs(() => import('./dialogs.ts'));

/**
 * A function and not a constant, because the data belongs to a role: a stored instance would still
 * be the former role's after a change of role.
 */
const kingWar = () => KingWarData.instance;

/** Kept for each role, so that the war is announced to it only once. */
class Announcement {
  isPending = true;
}

/** The war for the throne, as the server leads it from one state to the next. */
export class KingWarController extends BaseController {
  protected override initModuleListeners(): void {
    answerAnew(warsHooks, 'kingWar', kingWar);
    // Gives 0 as long as no reigning family is known, since king_family is null until a status
    // message names one.
    roleHooks.kingFamilyId = () => kingWar().king_family?.family_id ?? 0;
    // The answer also tells the score of the player's legion, so it is needed again whenever he changes it.
    for (const event of [ModuleCommand.FIRST_MAP_ENTER, ModuleCommand.ON_QUIT_FAMILY, ModuleCommand.JOIN_FAMILY]) {
      this.addEventListener(event, this, () => kingWar().m_king_match_info_tos_req());
    }
    this.addEventListener(ModuleCommand.ON_QUIT_FAMILY, this, this.closeDialogs);
    askWhileFought(this, () => {
      // Nothing is asked in the states None and END, in which no scores are made.
      if (kingWar().isScored) kingWar().m_king_match_info_tos_req();
    });
    // A function, because endTime is worked out from start_time, which a status message can
    // change. With 3 days of preliminaries and 4 rounds, for example, it lies 7 days after the
    // start. Rewards left over from a finished war can't be claimed from then on, so the red
    // points depend on this time as well as the end icon.
    const ends = () => [kingWar().endTime];
    keepCounted(this, () => kingWar().isScoreRed(), ends);
    whenDue(this, ends, () => this.showEndIcon());
    for (const event of SystemAccess.systemsOpenOn) this.addEventListener(event, this, this.showIcons);
    this.addEventListener(ModuleCommand.OPEN_KING_YU_SAI_TIPS, this, this.showPreliminaries);
    this.addEventListener(ModuleCommand.MOVE_KING_WAR_CITY_EVENT, this, this.showCity);
    this.registerDialogs();
  }

  private registerDialogs(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_KING_WAR_CITY_DIALOG, this, LayerManager.makeRoomForPlace);
    this.registerDialog(KingWarSceneDialog, command.OPEN_KING_WAR_CITY_DIALOG, { isModal: false });
    this.registerDialog(KingWarABDialog, command.OPEN_KING_WAR_ABDIALOG);
    this.registerDialog(KingWarTipsDialog, command.OPEN_KING_WAR_TIPS_DIALOG);
    this.registerDialog(KingWarPrepareDialog, command.OPEN_KING_WAR_PREPARE_DIALOG);
    this.registerDialog(KindWarFinalDialog, command.OPEN_KIND_WAR_FINAL_DIALOG);
    this.registerDialog(KingWarEndDialog, command.OPEN_KING_WAR_END_DIALOG);
    this.registerDialog(KingWarJiFenRankDialog, command.OPEN_KING_WAR_JIFEN_RANKDIALOG);
    this.registerDialog(KingWarRankDialog, command.OPEN_KING_WAR_RANK_DIALOG);
    this.registerDialog(KingWarScoreAwardDialog, command.OPEN_KING_WAR_SCORE_AWARD_DIALOG);
    this.registerDialog(KingWarScoreNextAwardDialog, command.OPEN_KING_WAR_SCORE_NEXT_AWARD_DIALOG);
    this.registerDialog(KingWarScoreRankDialog, command.OPEN_KING_WAR_SCORE_RANK_DIALOG);
    this.registerDialog(KingWarDoorDialog, command.OPEN_KING_WAR_DOOR_DIALOG);
    this.registerDialog(KingWarDoorHaveDialog, command.OPEN_KING_WAR_DOOR_HAVE_DIALOG);
  }

  private showCity(cityId?: number): void {
    const map = this.openedDialog(KingWarSceneDialog);
    // Without an open map, the opening event brings it up and carries the city along. A cityId of
    // 0 counts as none, so the event then carries null.
    if (!map || !cityId) {
      this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_CITY_DIALOG, cityId ? { city_id: cityId } : null);
      return;
    }
    // An open map is reused without the opening event, so the listener that makes room on that
    // event doesn't run and the call is needed here.
    LayerManager.makeRoomForPlace();
    map.showCity(cityId);
  }

  /** The preliminaries are fought on the map of the national war. */
  private showPreliminaries(): void {
    this.dispatchEvent(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, null);
    this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_JIFEN_RANKDIALOG, null);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.KING_MATCH_STATUS, this.onStatus);
    this.addSocketListener(SocketCommand.KING_MATCH_INFO, (info) => {
      kingWar().kingMatchInfo = info;
      this.dispatchEvent(ModuleCommand.M_KING_MATCH_INFO_TOC);
    });
    this.addSocketListener(SocketCommand.KING_MATCH_FETCH, ({ type, update_list }) => {
      // Replaces just the list of taken rewards for this type, and changes nothing while no match
      // info has arrived. The event is the same as for full info, so its listeners need not tell
      // the two apart.
      kingWar().setFetched(type, update_list);
      this.dispatchEvent(ModuleCommand.M_KING_MATCH_INFO_TOC);
    });
  }

  private onStatus(state: m_king_match_status_toc): void {
    // Has to come first: the icons below read status and endTime from the stored state, and
    // listeners of the event sent last should find the new state too.
    kingWar().setkingMatchStatus(state);
    // Each round has rewards of its own.
    kingWar().m_king_match_info_tos_req();
    this.showIcons();
    this.announce();
    this.dispatchEvent(ModuleCommand.KING_MATCH_STATUS);
  }

  private showIcons(): void {
    const { status } = kingWar();
    const isOpen = SystemAccess.isOpen(KING_WAR);
    // Relies on the numeric order of KingWarState: each state from NOT_START to ROUND_END shows
    // this icon, so a new state numbered between them would show it as well.
    const isFinal = isOpen && status >= KingWarState.NOT_START && status <= KingWarState.ROUND_END;
    const isPreliminary = isOpen && status === KingWarState.YU_SAI;
    this.showIcon(KING_WAR, isFinal, ModuleCommand.OPEN_KING_WAR_CITY_DIALOG);
    this.showIcon(KING_WAR_YU_SAI, isPreliminary, ModuleCommand.OPEN_KING_YU_SAI_TIPS);
    this.showEndIcon();
  }

  /** Shows an icon that leads to the last result. Once the player has seen the result, the icon stays away for that day. */
  private showEndIcon(): void {
    const { status, endTime } = kingWar();
    const isNews = status === KingWarState.ROUND_END || status === KingWarState.END;
    // Removal is decided before the stored mark is looked at, so the icon goes whether or not the
    // result has been seen. The end itself counts as over: at exactly endTime the icon is taken
    // away.
    if (!isNews || !SystemAccess.isOpen(KING_WAR) || roleState.serverTimeSeconds >= endTime) {
      this.showIcon(KING_WAR_END_TIPS, false, ModuleCommand.OPEN_KING_WAR_END_DIALOG);
    } else if (!LocalStorageUtil.CheckUserLocalStorage(String(KING_WAR_END_TIPS), 1)) {
      this.showIcon(KING_WAR_END_TIPS, true, ModuleCommand.OPEN_KING_WAR_END_DIALOG);
    }
  }

  private announce(): void {
    const announcement = perRole(Announcement);
    if (!announcement.isPending) return;
    // Cleared before the conditions are tested, so only the first status message for a role can
    // announce the war. If the conditions fail then, later messages return early above.
    announcement.isPending = false;
    const lastDay = KingWarData.first_open_days + KingWarData.pre_duration;
    // The last day still counts: with a first opening day of 8 and 3 days of preliminaries,
    // lastDay is 11, so day 11 passes this test and day 12 does not.
    const isNear = kingWar().isOpenTipsIcon && lastDay >= roleState.originalOpenedDay;
    if (isNear && SystemAccess.isOpen(KING_WAR_YUGAO)) {
      PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_KING_WAR_ABDIALOG);
    }
  }

  private showIcon(id: number, isShown: boolean, event: ModuleCommand): void {
    const menu = MenuDataCenter.instance;
    // Makes repeated calls harmless. Status messages and system events both lead here, often with
    // nothing changed, and an icon is added only when absent and deleted only when present.
    if (isShown === menu.showIconList.has(id)) return;
    if (isShown) menu.addTipsIcon(id, null, event, false);
    else menu.delTipsIcon(id);
  }
}
