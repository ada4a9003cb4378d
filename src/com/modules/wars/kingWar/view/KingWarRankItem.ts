/*
 * Draws one ranked line, for a player or a legion, from a RankedLine that is already put into
 * words. Rows are refilled with other lines, so UpdateItem sets each part anew, including those
 * that the new line leaves empty.
 */
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { showPlace } from '#modules/people/rank/places';
import { KingWarRankItemUI } from '#res/kingWar/KingWarRankItemUI';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { RankedLine } from '../rankedLines.ts';

const goodsScale = 0.76;
/** Where the name begins, to the right of the place. */
const besidePlace = 96;
const besideHead = 186;
const gap = 8;

/** A player or a legion with its place. */
export class KingWarRankItem extends KingWarRankItemUI {
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, goodsScale);
    this.goods.SetSpace(6);
  }

  UpdateItem({ data: { place, until, name, note, value, player, band } }: UIListItemData<RankedLine>): void {
    showPlace(this, place);
    // Has to follow showPlace, whose single place it replaces: a band from 4 to 10 reads 4~10,
    // without a picture.
    if (until > place) {
      this.indexImg.skin = '';
      this.indexLabel.text = `${place}~${until}`;
    }
    this.headItem.visible = player !== undefined;
    if (player) {
      const { role_head, role_headFrame, role_level, role_vip } = player;
      this.headItem.UpdateRoleInfo(role_head, role_headFrame, role_level, role_vip);
    }
    // Moved before the note is measured, since the width below starts from textBox.x. With the
    // goods at x 500 and the text at 96, the note gets 500 - 96 - 8 = 396.
    this.textBox.left = player ? besideHead : besidePlace;
    this.nameTxt.text = name;
    this.noteTxt.text = note;
    this.valueTxt.text = value;
    this.emptyTxt.visible = name === '';
    // An empty array clears the goods left by the line shown before.
    this.goods.array = band ? GoodsVO.parseRewards(band) : [];
    // Without rewards, the note may take their room.
    this.noteTxt.maxWidth = (band ? this.goodsBox : this.valueTxt).x - this.textBox.x - gap;
  }
}
