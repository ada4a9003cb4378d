import { p_goods } from '#core/net/sharedRecords';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';

/** An item by its type, with further values for its record if needed. */
type SampleItem = Partial<p_goods> & { readonly item: number };

/** The type of event data in which items may be written as `SampleItem`. Optional parts may be left out. */
export type SampleOf<Data> = Data extends GoodsVO
  ? GoodsVO | SampleItem
  : Data extends object
    ? { readonly [Key in keyof Data]?: SampleOf<Data[Key]> }
    : Data;

/** Replaces items that are written down by their type, as in `{ goods: { item: 2001005, star: 3 } }`, by real ones. */
export function withItems(value: unknown): unknown {
  return isPlain(value) && typeof value.item === 'number' ? itemFrom(value.item, value) : mapParts(value, withItems);
}

/**
 * A copy of a list or a plain object in which `change` has replaced all parts. Other values are returned as they are.
 */
export function mapParts(value: unknown, change: (part: unknown) => unknown): unknown {
  if (Array.isArray(value)) return value.map((part) => change(part));
  if (!isPlain(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, change(part)]));
}

function isPlain(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}

/**
 * The player's own item of a type, or if he has none, one as rewards show it. With further values, it is a new item
 * that has them.
 */
function itemFrom(typeId: number, { item, ...record }: Record<string, unknown>): GoodsVO {
  if (Object.keys(record).length > 0) return GoodsVO.GetVoByGoods(new p_goods({ type_id: typeId, num: 1, ...record }));
  return GoodsManager.instance.GetGoodsByTypeId(typeId)?.[0] ?? GoodsVO.GetVoByTypeId(typeId);
}
