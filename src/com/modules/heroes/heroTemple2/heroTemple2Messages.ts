import { int16, int32, listOf, message, record, spending } from '#core/net/codec';

export class m_temple_info_tos extends message(91, 11648) {}

export class p_temple_pos extends record({ row_id: int32, hero_id: int32, open_grid_num: int32 }) {}

/** The old values are the hero's own, the new ones those shared by the row's main hero. */
export class p_temple_grid extends record({
  grid_id: int32,
  hero_id: int32,
  row_id: int32,
  old_level: int32,
  old_stage: int32,
  new_level: int32,
  new_stage: int32,
}) {}

export class m_temple_info_toc extends message(91, 11648, {
  max_grid_num: int32,
  show_list: listOf(p_temple_pos),
  load_list: listOf(p_temple_grid),
}) {}

/** `op_type` 1 opens a place. `grid_id` 0: the place of the main hero. `hero_id` 0: nobody. */
export class m_temple_operate_tos extends spending(91, 11649, {
  op_type: int16,
  row_id: int16,
  grid_id: int32,
  hero_id: int32,
}) {
  /** Each place that opens makes the next one dearer. */
  override isOneAtATime(): boolean {
    return this.op_type === 1;
  }
}

export class m_temple_operate_toc extends message(91, 11649, { op_type: int16, row_id: int16, grid_id: int32 }) {}

export class m_temple_load_toc extends message(91, 11650, { load_grid: p_temple_grid }) {}

/** Swaps the two when the target holds a hero. */
export class m_temple_drag_tos extends message(91, 11651, {
  grid_id: int32,
  row_id: int16,
  target_grid_id: int32,
  target_row_id: int16,
}) {}
