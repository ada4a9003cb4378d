/*
 * Joins the arena's server messages to its data center and its screens. Messages that change the
 * state are stored in ArenaDataCenter before an event or a dialog follows, so whoever reacts finds
 * the new state there. Commands open the dialogs, some through a method that first looks at the
 * stored data. A line-up from the server is turned into the same command that opens its dialog.
 */
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { m_role_look_lineup_toc } from '#modules/people/role/roleMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ArenaDataCenter } from './ArenaDataCenter.ts';
import type {
  m_arena_fight_result_toc,
  m_arena_hint_up_toc,
  m_arena_info_toc,
  m_arena_list_toc,
  m_arena_logs_toc,
  m_arena_sweep_toc,
  m_arena_update_toc,
} from './arenaMessages.ts';
import { ArenaAwardDialog } from './dialog/ArenaAwardDialog.ts';
import { ArenaDialog } from './dialog/ArenaDialog.ts';
import { ArenaFightFailDialog } from './dialog/ArenaFightFailDialog.ts';
import { ArenaFightSuccDialog } from './dialog/ArenaFightSuccDialog.ts';
import { ArenaHintUpDialog } from './dialog/ArenaHintUpDialog.ts';
import { ArenaLineupDialog } from './dialog/ArenaLineupDialog.ts';
import { ArenaLogDialog } from './dialog/ArenaLogDialog.ts';
import { ArenaRankPreviewDialog } from './dialog/ArenaRankPreviewDialog.ts';
import { ArenaSweepSuccDialog } from './dialog/ArenaSweepSuccDialog.ts';
import { ArenaSweepTipDialog } from './dialog/ArenaSweepTipDialog.ts';
import { ArenaTypeDialog } from './dialog/ArenaTypeDialog.ts';

/** Files what the server says of the arena, and opens its screens. */
export class ArenaController extends BaseController {
  /**
   * Undefined until the controller has been constructed.
   */
  static instance: ArenaController;

  constructor() {
    super();
    ArenaController.instance = this;
  }

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(ArenaTypeDialog, command.OPEN_ARENA_TYPE_DIALOG, { isModal: false });
    // This command and the one for the reports have two uses here: the listener clears the notice,
    // and the registration opens the dialog.
    this.addEventListener(command.OPEN_ARENA_DIALOG, this, this.forgetChallenges);
    this.addEventListener(command.OPEN_ARENA_LOG_DIALOG, this, this.forgetChallenges);
    this.registerDialog(ArenaDialog, command.OPEN_ARENA_DIALOG, { isModal: false });
    // The answer for an opponent whom the player has tapped on first may come late: the line-up of the last one counts.
    this.addEventListener(command.OPEN_ARENA_LINEUP_DIALOG, this, (lineUp) =>
      this.showLatest(ArenaLineupDialog, lineUp),
    );
    this.registerDialog(ArenaLogDialog, command.OPEN_ARENA_LOG_DIALOG);
    this.registerDialog(ArenaAwardDialog, command.OPEN_ARENA_AWARD_DIALOG);
    this.registerDialog(ArenaRankPreviewDialog, command.OPEN_ARENA_RANK_PREVIEW_DIALOG);
    this.registerDialog(ArenaSweepTipDialog, command.OPEN_ARENA_SWEEP_TIP_DIALOG);
    this.addEventListener(command.OPEN_ARENA_HINT_UP_DIALOG, this, this.showBestRank);
    // Shows the last result again, as it stays in the data center.
    this.addEventListener(command.REVIEW_ARENA_FIGHT, this, this.showResult);
    this.addEventListener(command.REQUEST_DUEL, this, this.duel);
    this.addEventListener(command.EVENT_GET_ITEM_YUANG_WU_LING, this, this.showTokenSources);
    this.addEventListener(command.ASK_FOR_STATE, this, () =>
      ArenaDataCenter.instance.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_INFO),
    );
    // Passes a function and not a value, so the state can be read afresh at each count.
    keepCounted(this, () => ArenaDataCenter.instance.isAllRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ARENA_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.ARENA_UPDATE, this.onUpdate);
    this.addSocketListener(SocketCommand.ARENA_LIST, this.onRoleList);
    this.addSocketListener(SocketCommand.ARENA_LOGS, this.onLogs);
    this.addSocketListener(SocketCommand.ARENA_FIGHT_RESULT, this.onFightResult);
    this.addSocketListener(SocketCommand.ARENA_SWEEP, this.onSweep);
    this.addSocketListener(SocketCommand.ARENA_HINT_UP, this.onBestRank);
    this.addSocketListener(SocketCommand.ROLE_LOOK_LINEUP, this.onLineUp);
  }

  // ---- screens ----

  /** Removes the main screen's notice of challenges, as the player has opened the arena or the reports. */
  private forgetChallenges(): void {
    MenuDataCenter.instance.delTipsIcon(PanelEventConstants.ARENA_TYPE);
  }

  /** Tells of a new best rank only if it has brought a reward. */
  private showBestRank(): void {
    // Without a stored notice, or with a reward of 0, nothing opens.
    if (ArenaDataCenter.instance.hintUpInfo?.reward_gold) this.openDialog(ArenaHintUpDialog, null);
  }

  /**
   * Reads the result from the data center instead of taking it as an argument, because it serves
   * both the end of a fight and a later look back. With no result stored, nothing opens.
   */
  private showResult(): void {
    const { fightEndInfo: result } = ArenaDataCenter.instance;
    if (result) this.openDialog(result.is_success ? ArenaFightSuccDialog : ArenaFightFailDialog, result);
  }

  /** A friendly duel with any player, outside of the arena. */
  private duel(roleId: number): void {
    // Takes the first map configured for this type of contest; without one, no request goes out.
    const [map] = ConfigManager.getPvpMapTypeToCfg(GameConst.MATCH_TYPE_CONTEST);
    if (map) ArenaDataCenter.instance.reqFight(GameConst.MATCH_TYPE_CONTEST, roleId, map.mapId);
  }

  private showTokenSources(): void {
    TipsUtil.ShowPathTypeIdToTips(ItemConst.ITEM_YUANG_WU_LING_ID);
  }

  // ---- what the server says ----

  private onInfo(info: m_arena_info_toc): void {
    // Stored before the event, which carries no data: listeners have to read the data center.
    ArenaDataCenter.instance.setArenaInfo(info);
    this.dispatchEvent(ModuleCommand.ARENA_INFO);
  }

  private onUpdate(change: m_arena_update_toc): void {
    ArenaDataCenter.instance.update(change);
    // A change raises the same event as the full state, so a screen needs one listener for both.
    this.dispatchEvent(ModuleCommand.ARENA_INFO);
  }

  private onRoleList(answer: m_arena_list_toc): void {
    // setRoleList tells whether the list is new, and the event passes that on to the listeners.
    const isNew = ArenaDataCenter.instance.setRoleList(answer);
    this.dispatchEvent(ModuleCommand.ARENA_ROLE_LIST, isNew);
  }

  private onLogs(answer: m_arena_logs_toc): void {
    // The reports themselves are not stored here: they travel with the event, and the mark for new
    // ones goes off.
    ArenaDataCenter.instance.has_new_log = false;
    this.dispatchEvent(ModuleCommand.ARENA_LOGS, answer);
  }

  private onFightResult(result: m_arena_fight_result_toc): void {
    // Has to be set before showResult, which reads this field.
    ArenaDataCenter.instance.fightEndInfo = result;
    // A victory is announced before the dialog opens; a defeat raises no such event.
    if (result.is_success) this.dispatchEvent(ModuleCommand.FIGHT_WON, GameConst.MATCH_TYPE_ARENA);
    this.showResult();
  }

  /** Shows the result in a dialog of its own, and asks how many challenges the player still has. */
  private onSweep(result: m_arena_sweep_toc): void {
    new ArenaSweepSuccDialog().open(false, result);
    ArenaDataCenter.instance.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_INFO);
  }

  private onBestRank(notice: m_arena_hint_up_toc): void {
    // Opens nothing by itself: the notice waits until OPEN_ARENA_HINT_UP_DIALOG leads to
    // showBestRank.
    ArenaDataCenter.instance.hintUpInfo = notice;
  }

  /** Other contests ask for line-ups with the same message. */
  private onLineUp(lineUp: m_role_look_lineup_toc): void {
    // Without this check, the line-up of another contest would open the arena's dialog.
    if (lineUp.match_type !== GameConst.MATCH_TYPE_ARENA) return;
    // Goes through the command and not straight to the dialog, so that showLatest can settle which
    // line-up counts.
    this.dispatchEvent(ModuleCommand.OPEN_ARENA_LINEUP_DIALOG, lineUp);
  }
}
