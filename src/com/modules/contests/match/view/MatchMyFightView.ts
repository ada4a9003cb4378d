/*
 * Lists the nine fights of the day with the player's record and a countdown. Opening the view and
 * a five-second timer ask the server for news, while Refresh draws what MatchDataCenter holds at
 * that moment. Places without a log are filled by fightOf, so the list has its full length from
 * the start.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { MatchMyFightViewUI } from '#res/match/MatchMyFightViewUI';
import { UIList } from '#ui/lists/UIList';
import { MatchDataCenter } from '../MatchDataCenter.ts';
import { fightOf, MatchMyFightItem } from './MatchMyFightItem.ts';

const fightCount = 9;
const refreshMs = 5000;

/** The player's fights of the day: three rounds of three fights, one for each of his troops. */
export class MatchMyFightView extends MatchMyFightViewUI {
  private fights!: UIList<MatchMyFightItem>;
  /** The number of fights when the list was scrolled last. */
  private seen!: number;

  protected override initData(): void {
    this.seen = 0;
  }

  protected override initUI(): void {
    this.fights = UIList.SetUIList(this, this.list, MatchMyFightItem);
    this.fights.SetSpace(0, 6);
    this.fights.parameter = { hasBoxes: true };
  }

  protected override addEvent(): void {
    const { instance: match } = MatchDataCenter;
    // Saving the squad can change what info says, for it is also how a player signs up, so it is
    // fetched again.
    this.addEventListener(ModuleCommand.SQUAD_LINEUP_SET_TOC, this, () => match.m_arena_match_info_tos());
    this.timer.loop(refreshMs, this, this.refreshFights);
    this.timer.loop(300, this, this.showCountdown);
  }

  override onOpen(): void {
    MatchDataCenter.instance.m_arena_match_info_tos();
    // Draws what is already held, without waiting for the answer to the request above.
    this.Refresh();
  }

  /** Asks for the newest fights while the match goes on. */
  private refreshFights(): void {
    const { instance: match } = MatchDataCenter;
    // The timer runs as long as the view does, but a hidden view or a closed match sends no
    // requests.
    if (!this.visible || !match.isOpenMatch) return;
    match.m_arena_match_simple_info_tos();
    match.m_arena_match_info_tos();
  }

  protected override Refresh(): void {
    const { info, logInfo } = MatchDataCenter.instance;
    const { win_times = 0, lose_times = 0, score = 0, rank = 0 } = info ?? {};
    this.timesTxt.text = `我的战绩：${win_times}胜${lose_times}负`;
    this.jifenTxt.text = `积分：${score}`;
    this.ranTxt.text = `当前排名：${rank || '未上榜'}`;
    // The position in the list decides which round and fight the title names, so the logs must be
    // in order of reward_id. toSorted leaves the data centre's own array as it was.
    const logs = (logInfo?.fight_log ?? []).toSorted((a, b) => a.reward_id - b.reward_id);
    // With four logs, places 0 to 3 show them and places 4 to 8 get placeholders.
    this.fights.array = Array.from({ length: fightCount }, (_, index) => logs[index] ?? fightOf(index));
    // Fights without an opponent are still to come.
    const met = logs.filter(({ right_troop }) => right_troop.role_id > 0).length;
    // Scrolls only when a new opponent has appeared, so the regular refresh does not pull the list
    // away from where the player has scrolled. Going from 3 to 4 met opponents scrolls to index 3.
    if (met > this.seen) this.fights.ScrollTo(Math.min(met, fightCount) - 1);
    this.seen = met;
    this.showCountdown();
  }

  private showCountdown(): void {
    const { logInfo, isOpenMatch, cfgMatch } = MatchDataCenter.instance;
    if (!logInfo) return;
    const start = DateUtil.GetTodaySecondsTime(cfgMatch?.start_time ?? '0:0:0');
    // During the match it counts to the next fight, otherwise to today's start. Once that moment
    // has passed, seconds is negative and the text is blank.
    const next = isOpenMatch ? logInfo.next_time : start;
    const seconds = next - roleState.serverTimeSeconds;
    const caption = isOpenMatch ? '下一场比赛：' : '距离开战：';
    this.nextTimeTxt.text = seconds < 0 ? '' : caption + DateUtil.GetHMS(seconds);
  }
}
