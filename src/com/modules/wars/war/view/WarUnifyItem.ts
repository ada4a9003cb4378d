/*
 * Shows one line of a ranking of legions: the place, the legion's name and its points, all taken
 * from the row as they are.
 */
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { WarUnifyItemUI } from '#res/war/WarUnifyItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A legion and the points of its cities. */
export class WarUnifyItem extends WarUnifyItemUI {
  UpdateItem({ data: { order_id, sort_val, entity_name } }: UIListItemData<RankItemVO>): void {
    this.rankTxt.text = String(order_id);
    this.nameTxt.text = entity_name;
    this.scoreTxt.text = String(sort_val);
  }
}
