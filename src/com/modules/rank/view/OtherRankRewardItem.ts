/*
 * Shows one band of ranks with its rewards. The band's two ends decide between a picture, a label
 * or both, and the goods are parsed from the same row.
 */
import { UrlConfig } from '#core/UrlConfig';
import { OtherRankRewardItemUI } from '#res/rank/OtherRankRewardItemUI';
import type { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsItem } from '../../goods/GoodsItem.ts';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { UIGoodsListViewH } from '../../goods/UIGoodsListViewH.ts';

/** A row of any table of rewards for ranks. */
interface RankBand {
  readonly from_rank: number;
  readonly end_rank: number;
}

const medals = 3;
const goodsScale = 0.82;

/** What a band of ranks brings: the first three places have medals. */
export class OtherRankRewardItem extends OtherRankRewardItemUI {
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.boxReward, 'left', GoodsItem, goodsScale);
    this.goods.SetSpace(8);
  }

  UpdateItem({ data: band }: UIListItemData<RankBand>): void {
    const { from_rank: from, end_rank: to } = band;
    // Judged by the lower end, so a band 2 to 3 has a medal and no label.
    const hasMedal = to <= medals;
    this.labRank.visible = !hasMedal;
    this.labRank.text = from === to ? String(to) : `${from} ~ ${to}`;
    this.imgRank.visible = hasMedal || from === to;
    // Places after the third share picture 4. Band 1 to 1 shows picture 1 alone, 5 to 5 shows
    // picture 4 with the label 5, and 4 to 10 just its label.
    this.imgRank.skin = `${UrlConfig.COMMON_PATH}rank_${Math.min(to, medals + 1)}.png`;
    this.goods.array = GoodsVO.parseRewards(band);
  }

  Clean(): void {
    this.labRank.text = '';
  }
}
