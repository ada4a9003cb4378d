import type * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';

/** The cells of an item's row in the tables, as far as they are filled. */
export type Item = Partial<tables.cfg_item> & { type_id: number; name: string; icon: string };

const { TYPE_ITEM } = ItemConst;

/** The pages of the bag. */
export const page = { equip: 1, prop: 2, soul: 3, chart: 4 };

/** Describes an item that is used up, such as a token or a material. */
export const prop = (type_id: number, name: string, icon: string, color: number, cells: Partial<Item> = {}): Item => ({
  type_id,
  name,
  icon,
  color,
  big_type: TYPE_ITEM,
  bag_page_id: page.prop,
  ...cells,
});
