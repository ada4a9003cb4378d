/*
 * Lists the bands of places with their rewards, and below them the player's own place and what it
 * brings. The rows come from the config table, and the activity's data center adds the extra item
 * to each of them. The place is read from the ranking's data as it stands, since nothing is
 * requested here.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { OtherRankRewardItem } from '#modules/people/rank/OtherRankRewardItem';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { FamilyActivityRankRewardViewUI } from '#res/familyActivity/FamilyActivityRankRewardViewUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyActivityDataCenter } from '../FamilyActivityDataCenter.ts';

/** What the places bring, and the player's own. */
export class FamilyActivityRankRewardView extends FamilyActivityRankRewardViewUI {
  private bands!: UIList<OtherRankRewardItem>;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.bands = UIList.SetUIList(this, this.listBox, OtherRankRewardItem);
    this.bands.SetSpace(0, 8);
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.8);
  }

  override onOpen(): void {
    // Sorts a copy, so the shared table keeps its order. The list items expect the start of a band
    // as from_rank, which is set after the spread.
    this.bands.array = ConfigManager.cfg_family_activity_single_rewardCache
      .toSorted((one, other) => one.start_rank - other.start_rank)
      .map((row) => ({
        ...FamilyActivityDataCenter.instance.withExtra(row),
        from_rank: row.start_rank,
        end_rank: row.end_rank,
      }));
    this.Refresh();
  }

  protected override Refresh(): void {
    const place = RankDataCenter.instance.ownPlaceIn(RankKeys.RANK_KEY_FAMILY_ACTIVITY);
    // Both ends belong to the band: in one from 4 to 10, the places 4, 7 and 10 all match.
    const row = ConfigManager.cfg_family_activity_single_rewardCache.find(
      ({ start_rank, end_rank }) => start_rank <= place && place <= end_rank,
    );
    this.indexTxt.text = place > 0 ? String(place) : '未上榜';
    this.rewards.array = row ? GoodsVO.parseRewards(FamilyActivityDataCenter.instance.withExtra(row)) : [];
    // Besides players without a place, this also covers a place beyond the last band, which still
    // shows its number but brings nothing.
    this.descTxt.visible = !row;
  }
}
