import { bool, byte, int16, int32, listOf, message } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

/** `effect_ids`: chosen reward type ids of a choose box. */
export class m_item_use_tos extends message(14, 1792, { goods_id: int32, usenum: int32, effect_ids: listOf(int32) }) {}

/** `rest`: count left. */
export class m_item_use_toc extends message(14, 1792, {
  goods_id: int32,
  item_type: int16,
  type_id: int32,
  used_num: int32,
  rest: int32,
}) {}

/** `compose_type` 1; one instance id. */
export class m_item_compose_tos extends message(14, 1793, {
  compose_type: byte,
  is_auto: bool,
  compose_cnt: int32,
  goods_ids: listOf(int32),
}) {}

/** `compose_type` 1 items, 2 hero fragments, 3 reward tip; `compose_cnt` of each result. */
export class m_item_compose_toc extends message(14, 1793, {
  compose_type: byte,
  compose_cnt: int32,
  item_id_list: listOf(int32),
}) {}

/** `show_type` pop-up or floating lines; `privilege_cost`: items doubled by `privilege_id`. */
export class m_item_show_gains_toc extends message(14, 1794, {
  show_type: int16,
  get_type: int16,
  privilege_id: int16,
  skill_list: listOf(int32),
  privilege_cost: listOf(p_item),
  gains: listOf(p_item),
}) {}

/** `count` 0: whole stacks. */
export class m_item_sale_tos extends message(14, 1795, { count: int32, goods_ids: listOf(int32) }) {}

export class m_item_sale_toc extends message(14, 1795) {}
