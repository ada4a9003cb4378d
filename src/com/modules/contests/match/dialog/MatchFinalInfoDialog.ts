/*
 * Shows the fights of one game and keeps them current. Opening stores the game and sends a
 * request; the answer comes back as an event, fills the list, sets the score and decides whether
 * the two timers run again. One timer repeats the request, the other redraws the countdown.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { DataOf } from '#core/EventData';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { MatchFinalInfoDialogUI } from '#res/match/MatchFinalInfoDialogUI';
import { UIList } from '#ui/lists/UIList';
import { FightState, MatchDataCenter } from '../MatchDataCenter.ts';
import type { m_arena_match_finals_info_toc } from '../matchMessages.ts';
import { MatchMyFightItem } from '../view/MatchMyFightItem.ts';

const refreshMs = 5000;

/** The three fights of a game. The server is asked for them again and again until they are over. */
export class MatchFinalInfoDialog extends MatchFinalInfoDialogUI {
  private game!: DataOf<'OPEN_INFO_DIALOG'>;
  private fights!: UIList<MatchMyFightItem>;
  private score = '';

  protected override initUI(): void {
    this.fights = UIList.SetUIList(this, this.list, MatchMyFightItem);
    this.fights.SetSpace(0, 6);
    this.fights.parameter = { hasBoxes: false };
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ARENA_MATCH_FINALS_INFO, this, this.showFights);
  }

  override onOpen(game: DataOf<'OPEN_INFO_DIALOG'>): void {
    this.game = game;
    this.ask();
  }

  private ask(): void {
    MatchDataCenter.instance.m_arena_match_finals_info_tos(this.game.type, this.game.id);
  }

  private showFights({ id, type, fight_log }: m_arena_match_finals_info_toc): void {
    // The event may carry another game's answer, so both keys of the open game must match.
    if (id !== this.game.id || type !== this.game.type) return;
    this.fights.array = fight_log.toSorted((a, b) => a.reward_id - b.reward_id);
    const won = (side: number) => fight_log.filter(({ result }) => result === side).length;
    this.score = `${won(FightState.LeftWon)} : ${won(FightState.RightWon)}`;
    // Both timers stop on each answer and start again only if a fight is undecided: results 2, 3,
    // 1 go on, while 2, 3, 2 end with "2 : 1".
    this.timer.clear(this, this.ask);
    this.timer.clear(this, this.showCountdown);
    this.nextTimeTxt.text = this.score;
    if (fight_log.every(({ result }) => result >= FightState.LeftWon)) return;
    this.timer.loop(refreshMs, this, this.ask);
    this.timer.loop(300, this, this.showCountdown);
    this.showCountdown();
  }

  private showCountdown(): void {
    // With `finals_cd` 100, server time 98 gives 3 and 101 gives 0; from 102 on the score returns.
    const seconds = MatchDataCenter.instance.finals_cd - roleState.serverTimeSeconds + 1;
    this.nextTimeTxt.text = seconds < 0 ? this.score : `下一场比赛：${DateUtil.GetHMS(seconds)}`;
  }
}
