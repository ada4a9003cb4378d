/*
 * Shows the reward bands of the trial tower, with the player's place, stars and own rewards.
 * Everything is read once in onOpen from the config and two data centers; nothing is requested
 * here, so the place and the stars must have been told before the view opens.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { textColor } from '#core/util/palette';
import { OtherRankRewardViewUI } from '#res/rank/OtherRankRewardViewUI';
import { UIList } from '#ui/UIList';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { TrialDataCenter } from '../../trial/TrialDataCenter.ts';
import { OtherRankRewardItem } from '../OtherRankRewardItem.ts';
import { RankDataCenter } from '../RankDataCenter.ts';
import { RankVO } from '../RankVO.ts';
import { RankRewardItem } from './RankRewardItem.ts';

/** What the week in the trial tower brings: to all places, and to the player's. */
export class OtherRankRewardView extends OtherRankRewardViewUI {
  private bands!: UIList<OtherRankRewardItem>;
  private own!: UIList<RankRewardItem>;

  protected override initUI(): void {
    this.bands = UIList.SetUIList(this, this.boxReward, OtherRankRewardItem);
    this.bands.SetRepeat(1, 5);
    this.bands.SetSpace(0, 6);
    this.own = UIList.SetUIList(this, this.boxMyReward, RankRewardItem);
    this.own.SetRepeat(5, 1);
    this.own.SetSpace(15);
    this.own.parameter = { color: textColor.onNightStrong };
  }

  override onOpen(): void {
    const { climbTowerRank: place } = RankDataCenter.instance;
    const bands = ConfigManager.cfg_rank_rewardsCache.get(RankVO.RANK_KEY_CLIMB_TOWER) ?? [];
    // Both ends belong to the band: place 10 falls into 4 to 10. Should bands overlap, the last
    // one that fits wins.
    const own = bands.findLast(({ min_rank, max_rank }) => min_rank <= place && place <= max_rank);
    // Place 0 means that the player isn't ranked.
    this.labRank.text = String(place || '未上榜');
    this.labStar.text = String(TrialDataCenter.instance.info?.week_star ?? 0);
    this.bands.array = bands;
    // A place outside the bands empties the list, so no rewards from an earlier opening stay.
    this.own.array = own ? GoodsVO.parseRewards(own) : [];
  }
}
