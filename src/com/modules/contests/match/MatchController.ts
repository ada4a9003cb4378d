/*
 * Passes server answers to `MatchDataCenter` and then dispatches events, so that listeners find
 * the new state already stored. The first half of the class ties dialogs to commands, asks for the
 * first state and keeps the red points current; the second half handles the answers. Details of
 * finals games and the top list are only passed on in their events and not stored here.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { lineUpVariants } from '#modules/heroes/lineUp/LineUpEditors';
import { SocketCommand } from '#modules/SocketCommand';
import { askWhenOpen } from '#ui/dialogs/askWhenOpen';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { whenDue } from '#ui/whenDue';
import { LineUpMatchDialog } from './dialog/LineUpMatchDialog.ts';
import { MatchDataCenter } from './MatchDataCenter.ts';

/**
 * The dynamic import lets these dialogs load apart from this module. `LineUpMatchDialog` is
 * imported directly, because the loop below needs the class at once.
 */
const {
  MatchDialog,
  MatchTeamDialog,
  MatchGambleDialog,
  MatchFinalInfoDialog,
  MatchRankDialog,
  MatchLastFinalsDialog,
} = lateDialogs(() => import('./dialogs.ts'));

const { MATCH_TYPE_ARENA_MATCH, MATCH_TYPE_TM_BOSS_TEAM } = GameConst;

/** The matches that are fought by squads, with the ids of their systems. */
const matches = [
  [MATCH_TYPE_ARENA_MATCH, PanelEventConstants.MATCH],
  [MATCH_TYPE_TM_BOSS_TEAM, PanelEventConstants.CROSS_TEAM],
] as const;

// Runs when the module is loaded, so both match types have their editor before a controller
// exists.
for (const [matchType] of matches) lineUpVariants.set(matchType, LineUpMatchDialog);

/**
 * A function and not a constant, as the instance is kept per role and has to be looked up at each
 * use.
 */
const match = () => MatchDataCenter.instance;

/** Keeps the match of the day and the squads of all matches as the server tells them, and opens their screens. */
export class MatchController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(MatchDialog, command.OPEN_MATCH_DIALOG);
    this.registerDialog(MatchTeamDialog, command.OPEN_MATCH_LINEUP_DIALOG);
    this.registerDialog(MatchGambleDialog, command.OPEN_GAMBLE_DIALOG);
    this.registerDialog(MatchFinalInfoDialog, command.OPEN_INFO_DIALOG);
    this.registerDialog(MatchRankDialog, command.OPEN_MATCH_RANK_DIALOG);
    this.registerDialog(MatchLastFinalsDialog, command.OPEN_MATCH_LAST_FINALS_DIALOG);
    this.addEventListener(command.ASK_FOR_STATE, this, () => match().m_arena_match_simple_info_tos());
    // Other line-ups mark heroes who are in a squad.
    for (const [matchType, system] of matches) {
      // Each squad is asked for under its own system, so one of the two can be open without the
      // other.
      askWhenOpen(this, system, () => match().m_squad_lineup_get_tos(matchType));
    }
    // The player may have guessed on another device: then there is no red point here.
    askWhenOpen(this, PanelEventConstants.MATCH, () => match().m_arena_match_guess_info_tos());
    // `isRedAll` returns nothing: it sets the red points for signing up, guessing and the squad
    // itself.
    keepCounted(this, () => match().isRedAll());
    // When the match begins, signing up and guessing end: red points and screens are drawn anew.
    whenDue(
      this,
      () => [match().startTime],
      () => this.dispatchEvent(command.MATCH_SIMPLE_INFO),
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SQUAD_LINEUP_GET, ({ info }) => {
      // Stored before the dialog loads, because `load` is given only the match type and not the
      // squad.
      match().setSquadLineup(info);
      this.openedDialog(MatchTeamDialog)?.load(info.match_type);
    });
    // Nothing is stored here; squads enter the data center with the answer to `SQUAD_LINEUP_GET`.
    this.addSocketListener(SocketCommand.SQUAD_LINEUP_SET, () => {
      TipsUtil.showTips('保存成功');
      this.dispatchEvent(ModuleCommand.SQUAD_LINEUP_SET_TOC);
    });
    this.hearOfMatch();
  }

  private hearOfMatch(): void {
    this.addSocketListener(SocketCommand.ARENA_MATCH_SIGN, () => {
      TipsUtil.showTips('报名成功');
      // The sign-up isn't noted locally. The state is asked for again, and its answer brings the
      // new `is_sign` and the event that redraws screens.
      match().m_arena_match_simple_info_tos();
    });
    this.addSocketListener(SocketCommand.ARENA_MATCH_SIMPLE_INFO, (info) => {
      match().info = info;
      this.dispatchEvent(ModuleCommand.MATCH_SIMPLE_INFO);
    });
    this.addSocketListener(SocketCommand.ARENA_MATCH_INFO, (info) => {
      match().logInfo = info;
      this.dispatchEvent(ModuleCommand.ARENA_MATCH_INFO);
    });
    this.addSocketListener(SocketCommand.ARENA_MATCH_FETCH, ({ reward_id }) => {
      // Marks every fight with the fetched reward and leaves earlier marks alone: after an answer
      // with `reward_id` 7, fights with 7 are fetched and the others keep their value. Before the
      // log has arrived there is nothing to mark.
      for (const log of match().logInfo?.fight_log ?? []) log.is_fetch ||= log.reward_id === reward_id;
      this.dispatchEvent(ModuleCommand.ARENA_MATCH_FETCH);
    });
    this.addSocketListener(SocketCommand.ARENA_MATCH_FINALS, (finals) => {
      // Only the time is kept; the games themselves travel with the event.
      match().finals_cd = finals.time;
      this.dispatchEvent(ModuleCommand.ARENA_MATCH_FINALS, finals);
    });
    this.addSocketListener(SocketCommand.ARENA_MATCH_GUESS_INFO, (answer) => {
      // Comes before the event, so that a listener asking for the red point already finds the
      // guess remembered.
      match().noteGuess(answer);
      this.dispatchEvent(ModuleCommand.ARENA_MATCH_GUESS_INFO, answer);
    });
    this.addSocketListener(SocketCommand.ARENA_MATCH_FINALS_INFO, (answer) => {
      this.dispatchEvent(ModuleCommand.ARENA_MATCH_FINALS_INFO, answer);
    });
    this.addSocketListener(SocketCommand.ARENA_MATCH_TOP_INFO, (answer) => {
      this.dispatchEvent(ModuleCommand.ARENA_MATCH_TOP_INFO, answer);
    });
  }
}
