import { bool, claiming, forGood, int16, int32, keeping, listOf, message, record, spending } from '#core/net/codec';
import { p_kv_64, p_rank_row } from '#core/net/sharedRecords';

export class m_csm_war_status_tos extends message(133, 17024, { war_type: int16 }) {}

/** `state`: 0 ended, 2 truce, 3 night battle. `final_reward_level`: stars earned, up to 3. */
export class m_csm_war_status_toc extends message(133, 17024, {
  war_type: int16,
  is_start: bool,
  state: int16,
  round: int32,
  start_time: int32,
  end_time: int32,
  world_level: int32,
  active_num: int32,
  final_reward_level: int16,
}) {}

export class m_csm_war_end_toc extends message(133, 17025, {
  war_type: int16,
  round: int32,
  owner_rank: int32,
  owner_family_rank: int32,
  ranking_list: listOf(p_rank_row),
}) {}

export class m_csm_war_kill_info_tos extends message(133, 17026, { war_type: int16 }) {}

export class m_csm_war_kill_info_toc extends message(133, 17026, {
  war_type: int16,
  get_daily_gift: bool,
  fetch_list: listOf(int32),
  family_fetch_list: listOf(int32),
}) {}

export class m_csm_war_score_info_toc extends message(133, 17027, {
  war_type: int16,
  score: int32,
  family_score: int32,
  max_score: int32,
}) {}

/** `type`: reward for the own score, for the legion's, or the daily gift. */
export class m_csm_war_kill_fetch_tos extends claiming(133, 17028, { war_type: int16, type: int32, id: int32 }) {}

export class m_csm_war_kill_fetch_toc extends message(133, 17028, { war_type: int16 }) {}

export class m_csm_war_buff_info_tos extends message(133, 17029, { war_type: int16 }) {}

export class p_csm_war_buff_attr extends record({ career: int16, attrs: listOf(p_kv_64) }) {}

/** `attrs`: penalty on attack and defence, in hundredths of a percent. */
export class p_csm_war_buff extends record({ city_id: int32, attrs: listOf(int32) }) {}

/** `occ_attrs`: penalty on attack and defence, in hundredths of a percent. */
export class m_csm_war_buff_info_toc extends message(133, 17029, {
  war_type: int16,
  city_num: int32,
  buff_lv: int32,
  occ_attrs: listOf(int32),
  attrs: listOf(p_csm_war_buff_attr),
  alone_buff: listOf(p_csm_war_buff),
}) {}

export class m_csm_war_equip_info_tos extends message(133, 17030, { war_type: int16 }) {}

/** `put_kind` 0: the slot is empty. */
export class p_war_equip extends record({ kind: int16, put_kind: int16, color: int16 }) {}

export class m_csm_war_equip_info_toc extends message(133, 17030, { war_type: int16, equip: listOf(p_war_equip) }) {}

/** `goods_id` 0 takes the piece off. */
export class m_csm_war_equip_load_tos extends keeping(133, 17031, { war_type: int16, goods_id: int32, kind: int16 }) {}

export class m_csm_war_equip_load_toc extends message(133, 17031, {
  war_type: int16,
  load_equip: p_war_equip,
  unload_equip: p_war_equip,
}) {}

/** `type`: 1 forge one colour, 2 upgrade. */
export class m_csm_war_equip_up_tos extends spending(133, 17032, { war_type: int16, kind: int16, type: int16 }) {}

/** `type`: 1 forged, 2 upgraded. */
export class m_csm_war_equip_up_toc extends message(133, 17032, {
  war_type: int16,
  kind: int16,
  type: int16,
  equip_info: p_war_equip,
}) {}

export class m_csm_war_equip_decompose_tos extends forGood(133, 17033, { war_type: int16, goods_ids: listOf(int32) }) {}

export class m_csm_war_equip_decompose_toc extends message(133, 17033, { war_type: int16 }) {}

/** `op_type`: 0 says what is active, else something was activated. */
export class m_csm_war_bless_toc extends message(133, 17034, {
  war_type: int16,
  op_type: int16,
  id_list: listOf(int32),
}) {}

/** `fill_up`: pays what is missing with fill-up items. */
export class m_csm_war_buff_upgrade_tos extends spending(133, 17035, { war_type: int16, fill_up: bool }) {}

export class m_csm_war_buff_upgrade_toc extends message(133, 17035, { war_type: int16, buff_lv: int32 }) {}

export class m_csm_war_totem_active_tos extends spending(133, 17036, { war_type: int16, totem_id: int32 }) {}

/** `totem_id`: the highest active one. */
export class m_csm_war_totem_active_toc extends message(133, 17036, { war_type: int16, totem_id: int32 }) {}

/** Answered by `m_wars_family_list_toc`. */
export class m_csm_war_family_list_tos extends message(133, 17037, { war_type: int16 }) {}

/** Answered by `m_wars_family_city_toc`. */
export class m_csm_war_family_city_tos extends message(133, 17038, { war_type: int16 }) {}

/** All cities with `city_id` 0 and `is_all`. Answered by `m_wars_family_city_fetch_toc`. */
export class m_csm_war_family_city_fetch_tos extends claiming(133, 17039, {
  war_type: int16,
  city_id: int32,
  is_all: bool,
}) {}

/** Answered by `m_wars_city_info_toc`. */
export class m_csm_war_city_info_tos extends message(133, 17040, { war_type: int16, city_id: int32 }) {}

/** Answered by `m_wars_conscription_send_toc`. */
export class m_csm_war_conscription_send_tos extends spending(133, 17041, { war_type: int16, city_id: int32 }) {}
