import { int32, listOf, message, spending } from '#core/net/codec';
import { p_kv3 } from '#core/net/sharedRecords';

export class m_daily_copy_process_tos extends message(43, 5504) {}

/** `type_process`: kind of copy, entries used today, map. */
export class m_daily_copy_process_toc extends message(43, 5504, { type_process: listOf(p_kv3) }) {}

export class m_daily_copy_sweep_tos extends spending(43, 5505, { map_id: int32 }) {
  /** All levels of a kind share its free entries: the next sweep may cost gold. */
  override isOneAtATime(): boolean {
    return true;
  }
}

export class m_daily_copy_sweep_toc extends message(43, 5505) {}
