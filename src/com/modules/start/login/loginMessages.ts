import { bool, byte, float64, int16, int32, keeping, listOf, message, record, spending, string } from '#core/net/codec';
import { p_family_info, p_kv, p_role_ext } from '#core/net/sharedRecords';

export class m_login_scene_tos extends message(10, 1280) {}

export class m_login_scene_toc extends message(10, 1280) {}

/** `title`: id and level. */
export class p_role_base extends record({
  role_id: float64,
  create_time: int32,
  sex: byte,
  family_id: float64,
  team_id: int32,
  account_type: byte,
  role_type: byte,
  server_id: int32,
  is_disabled: bool,
  platform_id: int32,
  head: int32,
  head_frame: int32,
  appearance: int32,
  chat_bubble: int32,
  robot_id: int32,
  robot_rate: int32,
  server_open_time: int32,
  ext_3: int32,
  ext_4: int32,
  ext_5: int32,
  account_name: string,
  role_name: string,
  family_name: string,
  login_platform: string,
  title: p_kv,
}) {}

export class p_role_attr extends record({
  role_id: float64,
  exp: float64,
  next_level_exp: float64,
  level: int16,
  gold: int32,
  gold_bind: int32,
  silver: float64,
  power: float64,
  pay_count: int32,
  pay_money: int32,
  real_pay_money: int32,
  vip_level: int16,
  super_vip_lv: int16,
  progress: int16,
  status: byte,
  friend_point: int32,
  active_point: int32,
  family_contrib: int32,
  family_active: int32,
  prestige: int32,
  honor: int32,
  hero_exp: float64,
  hero_soul: int32,
  travel_score: int32,
  hunt_score: int32,
  zhan_gong: int32,
  ride_score: int32,
  vip_score: int32,
  forage: int32,
  gong_xun: int32,
  equips_jinglian: int32,
  hufu: int32,
  max_power: float64,
  prefix: int32,
  war_city_coin: int32,
  pvp_grade: int32,
  ext_6: int32,
  ext_7: int32,
  ext_8: int32,
  ext_9: int32,
  other_vals: listOf(p_kv),
}) {}

/** `ext_1` 1: the platform's follow icon shows. */
export class p_role_login extends record({
  last_login_time: int32,
  last_offline_time: int32,
  cur_pass: int32,
  need_new_chapter: bool,
  ext_1: int32,
  ext_2: int32,
}) {}

export class p_role extends record({ base: p_role_base, attr: p_role_attr, ext: p_role_ext, login: p_role_login }) {}

/**
 * The role that the server lets in, unasked. `story_status` 0: a new role. `server_key` modulo 100000 is the server's
 * id.
 */
export class m_login_chose_toc extends message(10, 1281, {
  succ: bool,
  story_status: byte,
  server_id: int32,
  server_time: int32,
  opened_time: int32,
  earliest_opened_time: int32,
  original_opened_time: int32,
  server_key: int32,
  key: string,
  relogin_token: string,
  role_details: p_role,
  family: p_family_info,
}) {}

/** `err_code` 0: the role was created. */
export class m_login_add_toc extends message(10, 1282, { err_code: int32, err_msg: string, role_id: float64 }) {}

export class m_login_gen_name_tos extends message(10, 1283, { sex: byte }) {}

export class m_login_gen_name_toc extends message(10, 1283, { name: string }) {}

export class m_login_give_name_tos extends spending(10, 1285, { sex: byte, role_name: string }) {
  /** The role itself tells that it was created, as it is in the game then. */
  override isToldByState(): boolean {
    return true;
  }
}

export class m_login_give_name_toc extends message(10, 1285, { role_base: p_role_base }) {}

export class m_login_fetch_vip_toc extends message(10, 1286, { create_vip_status: byte }) {}

/** Reports how far a new player got; 12 is the first stop of the guide in the story fight. */
export class m_login_client_click_tos extends keeping(10, 1287, { type: int32 }) {}

/** VIP buttons that the menu shows. */
export class m_login_filter_fun_toc extends message(10, 1288, { list: listOf(int32) }) {}

export class m_login_sdk_misc_tos extends message(10, 1290, {
  type: int16,
  from_role_id: float64,
  ext_2: int32,
  invite_account_name: string,
  extra_str: listOf(string),
}) {}

export class m_role_fcm_tos extends keeping(17, 2181, { age: int16 }) {}
