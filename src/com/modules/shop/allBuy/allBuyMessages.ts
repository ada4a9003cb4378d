/*
 * Describes the messages about the combined offers; a request and its answer share both numbers.
 */
import { claiming, int16, listOf, message } from '#core/net/codec';

export class m_combination_info_tos extends message(129, 16512) {}

export class m_combination_info_toc extends message(129, 16512, {
  finish_num: int16,
  unlock_list: listOf(int16),
  fetch_list: listOf(int16),
}) {}

export class m_combination_fetch_tos extends claiming(129, 16513, { id: int16 }) {}

export class m_combination_fetch_toc extends message(129, 16513, { fetch_list: listOf(int16) }) {}

/**
 * There is no fetch_list here, so merging this message leaves the taken gifts as they were.
 */
export class m_combination_update_toc extends message(129, 16514, { finish_num: int16, unlock_list: listOf(int16) }) {}
