/*
 * Fills one row of the sacrifice ranking. The place picks the medal picture and is written out
 * only beyond the medals: if there are 3, place 3 has no number and place 4 shows 4.
 */
import { medalOf, medals } from '#modules/people/rank/places';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { PrepareRankItemUI } from '#res/prepare/PrepareRankItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** One of those who have sacrificed most. */
export class PrepareRankItem extends PrepareRankItemUI {
  UpdateItem({ data: { order_id, entity_name, sort_val } }: UIListItemData<RankItemVO>): void {
    this.imgRank.skin = medalOf(order_id);
    this.txtRank.text = order_id > medals ? String(order_id) : '';
    this.txtName.text = entity_name;
    this.txtScore.text = String(sort_val);
  }
}
