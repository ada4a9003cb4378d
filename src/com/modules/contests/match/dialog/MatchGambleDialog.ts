import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MatchGambleDialogUI } from '#res/match/MatchGambleDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { hourOf, MatchDataCenter } from '../MatchDataCenter.ts';
import type { m_arena_match_guess_info_toc } from '../matchMessages.ts';
import { MatchGambleItem } from '../view/MatchGambleItem.ts';

/** Who will win today: every player may guess once. */
export class MatchGambleDialog extends MatchGambleDialogUI {
  private candidates!: UIList<MatchGambleItem>;

  protected override initUI(): void {
    this.candidates = UIList.SetUIList(this, this.list, MatchGambleItem);
    this.candidates.SetSpace(0, 8);
    this.showHint();
    this.timer.loop(1000, this, this.showHint);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ARENA_MATCH_GUESS_INFO, this, this.showCandidates);
  }

  override onOpen(): void {
    // A guess that was refused before must not be called a success now.
    MatchDataCenter.instance.isGuess = false;
    MatchDataCenter.instance.m_arena_match_guess_info_tos();
  }

  /** Tells until when the player can guess. When the match begins, the buttons go. */
  private showHint(): void {
    const { cfgMatch, isNotOpen } = MatchDataCenter.instance;
    const chance = isNotOpen ? `${hourOf(cfgMatch?.start_time)} 前可免费竞猜一次今日冠军` : '今日竞猜已截止';
    const hasGuessed = (this.candidates.parameter ?? 0) > 0;
    this.hintTxt.text = `${hasGuessed ? '今日已竞猜' : chance}，奖励由邮件发放`;
    if (!isNotOpen) for (const { btn } of this.candidates.itemList) btn.visible = false;
  }

  /** Lists the candidates, those with the most guesses first. */
  private showCandidates({ guess_id, guess_list }: m_arena_match_guess_info_toc): void {
    const { instance: match } = MatchDataCenter;
    if (match.isGuess && guess_id > 0) TipsUtil.showTips('竞猜成功!');
    match.isGuess = false;
    this.emptyTips.visible = guess_list.length === 0;
    this.candidates.parameter = guess_id;
    this.candidates.array = guess_list.toSorted(
      (a, b) => b.guess_role_num - a.guess_role_num || a.last_rank - b.last_rank,
    );
    this.showHint();
  }
}
