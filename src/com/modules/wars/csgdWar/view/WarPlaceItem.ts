/*
 * Fills a row of a ranking from a p_rank_row: order_id picks the medal, the leader's name is
 * followed by a server number, as in [S12], and sort_val is the score.
 */
import type { p_rank_row } from '#core/net/sharedRecords';
import { medalOf } from '#modules/people/rank/places';
import { WarPlaceItemUI } from '#res/csgdwar/WarPlaceItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A legion among the first of a war. */
export class WarPlaceItem extends WarPlaceItemUI {
  UpdateItem({ data: row }: UIListItemData<p_rank_row>): void {
    this.medalImg.skin = medalOf(row.order_id);
    this.nameTxt.text = row.entity_name;
    this.leaderTxt.text = `军团长：${row.secnd_name}[S${row.entity_info.server_id}]`;
    this.scoreTxt.text = String(row.sort_val);
  }
}
