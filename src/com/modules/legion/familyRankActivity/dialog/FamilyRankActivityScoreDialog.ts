/*
 * Lists the items of the race's shop table, sorted at each opening, and fits its own height to the
 * rows they fill. It needs nothing but the tables, so it waits for no answer of the server.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { FamilyRankActivityScoreDialogUI } from '#res/familyRankActivity/FamilyRankActivityScoreDialogUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyRankActivityScoreItem } from '../view/FamilyRankActivityScoreItem.ts';

const perRow = 5;
const rowHeight = 186;
const aroundRows = 150;

/** The items that bring score, the most precious first. */
export class FamilyRankActivityScoreDialog extends FamilyRankActivityScoreDialogUI {
  private items!: UIList<FamilyRankActivityScoreItem>;

  protected override initUI(): void {
    this.items = UIList.SetUIList(this, this.listBox, FamilyRankActivityScoreItem);
    this.items.SetSpace(8, 10);
    this.items.isBoxCenter = true;
  }

  override onOpen(): void {
    // An item without a row in the item table ranks as colour 0.
    const colorOf = (id: number) => ConfigManager.cfg_itemCache.get(id)?.color ?? 0;
    // The sorted copy leaves the shared table in its order; items of one colour go by ascending
    // id.
    this.items.array = ConfigManager.cfg_family_buildup_act_shopCache.toSorted(
      (one, other) => colorOf(other.item_id) - colorOf(one.item_id) || one.item_id - other.item_id,
    );
    const rows = Math.ceil(ConfigManager.cfg_family_buildup_act_shopCache.length / perRow);
    // Twelve items fill 3 rows and need 150 + 3 * 186 = 708; the present height is the upper
    // limit.
    this.fitHeight(Math.min(this.height, aroundRows + rows * rowHeight));
  }
}
