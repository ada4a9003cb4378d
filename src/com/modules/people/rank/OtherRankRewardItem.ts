/*
 * Fills a row with a band of ranks and its goods. UpdateItem first brings the two shapes of a band
 * to one pair of bounds; medal, label and background follow from these bounds alone, while the
 * goods are parsed from the band itself.
 */
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { OtherRankRewardItemUI } from '#res/rank/OtherRankRewardItemUI';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { groundOf, medalOf, medals } from './places.ts';

/** A row of any table of rewards for ranks. */
type RankBand =
  { readonly from_rank: number; readonly end_rank: number } | { readonly min_rank: number; readonly max_rank: number };

const goodsScale = 0.82;

/** What a band of ranks brings: the first places have medals. */
export class OtherRankRewardItem extends OtherRankRewardItemUI {
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.boxReward, 'left', GoodsItem, goodsScale);
    this.goods.SetSpace(8);
    this.goods.isBoxRight = true;
  }

  UpdateItem({ data: band, parameter }: UIListItemData<RankBand, { reward_prefix?: string } | null>): void {
    const [from, to] = 'from_rank' in band ? [band.from_rank, band.end_rank] : [band.min_rank, band.max_rank];
    const hasMedal = from <= medals;
    const isBand = from !== to;
    // The medal of the best place, above all places that bring the same.
    const hasBoth = hasMedal && isBand;
    this.imgBg.skin = groundOf(isBand ? 0 : from);
    // If `medals` is 3, the band 2 to 2 shows its picture alone, 2 to 3 the picture above "2 ~ 3",
    // 4 to 10 the text alone, and 7 to 7 both the picture and "7", each centred.
    this.labRank.visible = isBand || !hasMedal;
    this.labRank.text = isBand ? `${from} ~ ${to}` : String(to);
    this.imgRank.visible = hasMedal || !isBand;
    this.imgRank.skin = medalOf(from);
    // Both offsets go back to 0 for other bands, as the row may have shown a medal with a text
    // before.
    this.imgRank.centerY = hasBoth ? -14 : 0;
    this.labRank.centerY = hasBoth ? 32 : 0;
    this.goods.array = GoodsVO.parseRewards(band, parameter?.reward_prefix);
  }

  Clean(): void {
    this.labRank.text = '';
  }
}
