import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { showPlace } from '#modules/people/rank/places';
import { KingWarRankItemUI } from '#res/kingWar/KingWarRankItemUI';
import type { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsItem } from '#widgets/GoodsItem';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';
import type { RankedLine } from '../rankedLines.ts';

const goodsScale = 0.76;

/** A player or a legion with its place. */
export class KingWarRankItem extends KingWarRankItemUI {
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, goodsScale);
    this.goods.SetSpace(6);
  }

  UpdateItem({ data: { place, until, name, note, value, band } }: UIListItemData<RankedLine>): void {
    showPlace(this, place);
    if (until > place) {
      this.indexImg.skin = '';
      this.indexLabel.text = `${place}~${until}`;
    }
    this.nameTxt.text = name;
    this.noteTxt.text = note;
    this.valueTxt.text = value;
    this.emptyTxt.visible = name === '';
    this.goods.array = band ? GoodsVO.parseRewards(band) : [];
  }
}
