/*
 * Takes the server's messages about the king war into the shared data and passes the news on as
 * events. Each handler stores first and dispatches afterwards, so that listeners already find the
 * new state. A status also decides which of two icons the menu shows, while match info and fetched
 * rewards both end in the same recount of the scores.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { answerAnew } from '#core/owed';
import { roleHooks } from '../login/roleHooks.ts';
import { MenuDataCenter } from '../menu/MenuDataCenter.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import { KingWarData } from './KingWarData.ts';
import { KingWarState } from './KingWarState.ts';
import type { m_king_match_status_toc } from './kingWarMessages.ts';

const { KING_WAR, KING_WAR_YU_SAI } = PanelEventConstants;
/**
 * Looked up at each call, so no listener holds an instance of its own.
 */
const data = () => KingWarData.instance;

/** The war for the throne, as the server leads it from one state to the next. */
export class KingWarController extends BaseController {
  protected override initModuleListeners(): void {
    answerAnew(warsHooks, 'kingWar', data);
    // Without a king's legion the answer is 0, which the messages use for none as well.
    roleHooks.kingFamilyId = () => data().king_family?.family_id ?? 0;
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, () => data().m_king_match_info_tos_req());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.KING_MATCH_STATUS, this.onStatus);
    this.addSocketListener(SocketCommand.KING_MATCH_INFO, (info) => {
      data().kingMatchInfo = info;
      this.tellScores();
    });
    this.addSocketListener(SocketCommand.KING_MATCH_FETCH, ({ type, update_list }) => {
      data().setFetched(type, update_list);
      this.tellScores();
    });
  }

  private tellScores(): void {
    // Called for its effect alone; the result is dropped.
    data().isScoreRed();
    this.dispatchEvent(ModuleCommand.M_KING_MATCH_INFO_TOC);
  }

  private onStatus(state: m_king_match_status_toc): void {
    data().setkingMatchStatus(state);
    const { status } = state;
    // Both ends belong to the range, so this relies on the numeric order of the states.
    const isFinal = status >= KingWarState.NOT_START && status <= KingWarState.ROUND_END;
    // Whether the system is open is asked only in this one state.
    const isPreliminary = status === KingWarState.YU_SAI && GameUtil.isSysOpen(KING_WAR, 0, false);
    // Both icons are settled at every status: one that fits neither case removes both.
    this.showIcon(KING_WAR, isFinal, ModuleCommand.OPEN_KING_WAR_CITY_DIALOG);
    this.showIcon(KING_WAR_YU_SAI, isPreliminary, ModuleCommand.OPEN_KING_YU_SAI_TIPS);
    this.dispatchEvent(ModuleCommand.KING_MATCH_STATUS);
  }

  private showIcon(id: number, isShown: boolean, event: ModuleCommand): void {
    if (isShown) MenuDataCenter.instance.addTipsIcon(id, null, event, false);
    else MenuDataCenter.instance.delTipsIcon(id);
  }
}
