/*
 * Lists the reward bands of the legions' preliminary ranking, from the best place down, in a row
 * class that comes from the general rankings.
 */
import { RankKeys } from '#core/constants/RankKeys';
import { UrlConfig } from '#core/UrlConfig';
import { OtherRankRewardItem } from '#modules/people/rank/OtherRankRewardItem';
import { KingWarPreviewDialogUI } from '#res/kingWar/KingWarPreviewDialogUI';
import { UIList } from '#ui/lists/UIList';
import { bandsOf } from '../rankedLines.ts';

/** What the places of the legions bring after the preliminaries. */
export class KingWarScoreRankDialog extends KingWarPreviewDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.RANK_RES;
  }

  protected override initUI(): void {
    const bands = UIList.SetUIList(this, this.list, OtherRankRewardItem);
    bands.SetSpace(0, 6);
    // `sort` works in place, so it gets a copy; the array that `bandsOf` returns keeps its order.
    bands.array = [...bandsOf(RankKeys.RANK_KEY_FAMILY_KING_MATCH_SCORE)].sort((a, b) => a.min_rank - b.min_rank);
    this.titleTxt.text = '预赛奖励';
  }
}
