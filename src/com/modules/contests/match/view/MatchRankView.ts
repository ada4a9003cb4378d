/*
 * Adapts the general ranking view by refilling the two captions and values for the player himself;
 * both values are 0 while there is no info.
 */
import { RankContentView } from '#modules/people/rank/RankContentView';
import { MatchDataCenter } from '../MatchDataCenter.ts';

/** The tournament's ranking, with the player's own victories and score below it. */
export class MatchRankView extends RankContentView {
  protected override initUI(): void {
    super.initUI();
    this.drawAnew();
  }

  protected override Refresh(): void {
    this.showOwnValue();
    this.countDown();
  }

  protected override showOwnValue(): void {
    const { info } = MatchDataCenter.instance;
    this.posNameTxt.text = '胜场：';
    this.posTxt.text = String(info?.win_times ?? 0);
  }

  /**
   * Writes the score in place of a time, so a single call from Refresh is enough.
   */
  protected override countDown(): void {
    this.posNameTxt2.text = '积分：';
    this.posTxt2.text = String(MatchDataCenter.instance.info?.score ?? 0);
  }
}
