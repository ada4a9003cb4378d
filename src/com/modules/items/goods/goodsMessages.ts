import { bool, byte, forGood, int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

/** `effect_ids`: the rewards chosen from a box. */
export class m_item_use_tos extends spending(14, 1792, { goods_id: int32, usenum: int32, effect_ids: listOf(int32) }) {}

/** `rest`: how many are left. */
export class m_item_use_toc extends message(14, 1792, {
  goods_id: int32,
  item_type: int16,
  type_id: int32,
  used_num: int32,
  rest: int32,
}) {}

/** What is composed: the `compose_type` of the messages. */
export const ComposeType = { Items: 1, Heroes: 2, Others: 3 } as const;

/** `goods_ids`: the one stack of pieces that it is made of. */
export class m_item_compose_tos extends spending(14, 1793, {
  compose_type: byte,
  is_auto: bool,
  compose_cnt: int32,
  goods_ids: listOf(int32),
}) {}

/** `compose_cnt`: how many of each. */
export class m_item_compose_toc extends message(14, 1793, {
  compose_type: byte,
  compose_cnt: int32,
  item_id_list: listOf(int32),
}) {}

/** `show_type`: a dialog or floating lines. `privilege_cost`: the items that `privilege_id` doubled. */
export class m_item_show_gains_toc extends message(14, 1794, {
  show_type: int16,
  get_type: int16,
  privilege_id: int16,
  skill_list: listOf(int32),
  privilege_cost: listOf(p_item),
  gains: listOf(p_item),
}) {}

/** `count` 0: whole stacks. */
export class m_item_sale_tos extends forGood(14, 1795, { count: int32, goods_ids: listOf(int32) }) {}

export class m_item_sale_toc extends message(14, 1795) {}
