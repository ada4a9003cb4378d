/*
 * Lists what one kind of hunt can give, sorted by the items' colour.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { TreasureDescDialogUI } from '#res/treasure/TreasureDescDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TreasureDataCenter } from '../TreasureDataCenter.ts';
import { TreasureDescItem } from '../view/TreasureDescItem.ts';

/**
 * An item missing from the table counts as colour 0 and so sinks towards the end.
 */
const colorOf = ({ item_id }: ConfigManager.cfg_treasure_desc) => ConfigManager.cfg_itemCache.get(item_id)?.color ?? 0;

/** Everything that a kind of hunt can give, the best first. */
export class TreasureDescDialog extends TreasureDescDialogUI {
  private goods!: UIList<TreasureDescItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.list, TreasureDescItem);
  }

  override onOpen(kind: number): void {
    const rows = ConfigManager.cfg_treasure_descCache.get(kind === TreasureDataCenter.TYPE_COMMON ? 1 : 2) ?? [];
    // Sorts a copy, because sorting in place would reorder the cached config rows for other
    // readers. Equal colours go by item number, which keeps the order the same at each opening.
    this.goods.array = [...rows].sort((a, b) => colorOf(b) - colorOf(a) || a.item_id - b.item_id);
  }
}
