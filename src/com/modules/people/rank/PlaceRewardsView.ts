import { textColor } from '#core/util/palette';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { OtherRankRewardViewUI } from '#res/rank/OtherRankRewardViewUI';
import { isTold } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import type { AnyItemView } from '#ui/lists/UIListItemData';
import { OtherRankRewardItem } from './OtherRankRewardItem.ts';
import { RankRewardItem } from './view/RankRewardItem.ts';

interface Band {
  readonly min_rank: number;
  readonly max_rank: number;
}

/** Rows of whole screens are wider than those of pop-ups. */
export const screenRow = 640;

class ScreenBand extends OtherRankRewardItem {
  protected override initUI(): void {
    this.width = screenRow;
    super.initUI();
  }
}

/** What a ranking brings: to all places, and to the player's own. */
export abstract class PlaceRewardsView extends OtherRankRewardViewUI {
  private bands!: UIList<AnyItemView>;
  private own!: UIList<RankRewardItem>;

  protected override initUI(): void {
    this.bands = UIList.SetUIList(this, this.boxReward, this.bandType);
    this.bands.SetSpace(0, 6);
    this.own = UIList.SetUIList(this, this.boxMyReward, RankRewardItem);
    this.own.SetSpace(2);
    this.own.parameter = { color: textColor.onNightStrong };
  }

  /** The kind of row that shows a band of places. */
  protected get bandType(): new () => AnyItemView {
    return ScreenBand;
  }

  /** Shows the rewards. `place` is that of the player, 0 while he has none; `value` says by what he is ranked. */
  protected showRewards(bands: readonly Band[], place: number, value: string): void {
    // Unlike `bandOf`: where bands overlap, the later one counts here.
    const own = bands.findLast(({ min_rank, max_rank }) => min_rank <= place && place <= max_rank);
    const isKnown = isTold(this);
    const unranked = isKnown ? '未上榜' : '';
    this.labRank.text = place > 0 ? String(place) : unranked;
    this.labValue.text = value;
    this.bands.array = bands;
    this.own.array = own ? GoodsVO.parseRewards(own) : [];
    this.noneTxt.visible = !own && isKnown;
  }
}
