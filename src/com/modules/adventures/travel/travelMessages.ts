/*
 * Defines the messages that client and server exchange about travelling. A request ending in _tos
 * shares its number pair with the _toc of the same name. The info message carries the whole state,
 * with accepted missions as nested records.
 */
import { byte, claiming, int32, listOf, message, record, spending } from '#core/net/codec';

export class m_travel_info_tos extends message(47, 6016) {}

/** `status` 1: finished. */
export class p_travel_mission extends record({
  mission_id: int32,
  mission_type: int32,
  status: byte,
  finish_time: int32,
}) {}

export class m_travel_info_toc extends message(47, 6016, {
  max_travel_score: int32,
  refresh_gold: int32,
  mission_type_list: listOf(int32),
  travel_hero_list: listOf(int32),
  accept_list: listOf(p_travel_mission),
}) {}

export class m_travel_refresh_tos extends spending(47, 6017) {}

export class m_travel_refresh_toc extends message(47, 6017) {}

/**
 * An offer is named by its type; the id comes with the answer, and hurrying and fetching use that
 * id.
 */
export class m_travel_accept_tos extends spending(47, 6018, { mission_type: int32, hero_id_list: listOf(int32) }) {}

export class m_travel_accept_toc extends message(47, 6018, { mission_id: int32 }) {}

export class m_travel_speed_tos extends spending(47, 6019, { mission_id: int32 }) {}

export class m_travel_speed_toc extends message(47, 6019) {}

/**
 * Takes a list, so one request can fetch several rewards; a mission's own row sends just one id.
 */
export class m_travel_fetch_tos extends claiming(47, 6020, { mission_ids: listOf(int32) }) {}

export class m_travel_fetch_toc extends message(47, 6020) {}
