import { bool, byte, float64, int16, int32, keeping, listOf, message, record, spending, string } from '#core/net/codec';
import {
  p_hero,
  p_hero_sm,
  p_item,
  p_kv,
  p_kv3,
  p_role_profile,
  p_war_city,
  p_war_family_info,
} from '#core/net/sharedRecords';

export class m_wars_city_troop_tos extends message(132, 16896, { war_type: int16, city_id: int32 }) {}

/** `status`: 2 fighting, 3 stationed, else in the camp. `power` 0: unknown. */
export class p_war_troop_sm extends record({
  troop_id: int32,
  role_id: float64,
  power: float64,
  status: byte,
  role_name: string,
}) {}

/** `lf_troops` attack, `rt_troops` defend. */
export class m_wars_city_troop_toc extends message(132, 16896, {
  war_type: int16,
  city_id: int32,
  lf_troops: listOf(p_war_troop_sm),
  rt_troops: listOf(p_war_troop_sm),
}) {}

/**
 * `side`: 0 none, 1 attacker, 2 defender. `robot_fight_status`: 0 no army is near, 2 it retreats at `robot_end_time`,
 * else it arrives then.
 */
export class m_wars_camp_info_toc extends message(132, 16897, {
  war_type: int16,
  city_id: int32,
  city_status: int16,
  robot_fight_status: int16,
  lf_rest_num: int32,
  rt_rest_num: int32,
  cur_npc: int32,
  max_npc: int32,
  side: byte,
  attack_family: float64,
  defend_family: float64,
  robot_end_time: int32,
  declare_end_time: int32,
  fight_over_time: int32,
  attack_family_name: string,
  lf_camps: listOf(int32),
  rt_camps: listOf(int32),
}) {}

/** `side` and `robot_fight_status` as in `m_wars_camp_info_toc`. */
export class m_wars_camp_update_toc extends message(132, 16898, {
  war_type: int16,
  city_id: int32,
  city_status: int16,
  robot_fight_status: int16,
  lf_rest_num: int32,
  rt_rest_num: int32,
  cur_npc: int32,
  side: byte,
  robot_end_time: int32,
  fight_over_time: int32,
  is_myself: bool,
  lf_camps: listOf(int32),
  rt_camps: listOf(int32),
}) {}

/**
 * `path_id`: lane 1 to 3. `side` 1: attacker. `actor_type` 1: a player's team. `hp_rate` in percent, the reductions
 * in hundredths of a percent.
 */
export class p_war_march extends record({
  troop_id: int32,
  path_id: byte,
  side: byte,
  actor_type: byte,
  actor_id: float64,
  actor_level: int32,
  skin_id: int32,
  flag_id: int32,
  title_id: int32,
  hp_rate: int32,
  family_id: float64,
  power: float64,
  win_cnt: int32,
  atk_reduce: int32,
  dfs_reduce: int32,
  status: byte,
  cur_pos: int16,
  end_pos: int16,
  actor_name: string,
  flag_name: string,
  family_name: string,
  params: listOf(int32),
  fighter_list: listOf(p_hero_sm),
}) {}

/** `old_hp_rate` and `new_hp_rate`: in percent. */
export class p_war_hurt extends record({
  troop_id: int32,
  hp_hurt: float64,
  old_hp_rate: int32,
  new_hp_rate: int32,
  atk_reduce: int32,
  dfs_reduce: int32,
}) {}

/** `fight_result` 1: the left side wins. `next_time` is the client's own. */
export class p_war_fight extends record({
  path_id: byte,
  fight_result: byte,
  cur_round: int16,
  round_cnt: int16,
  win_cnt: int32,
  finish_time: int32,
  next_time: int32,
  lf_hurt: p_war_hurt,
  rt_hurt: p_war_hurt,
}) {}

/** `type`: one of `MarchList`. */
export class m_wars_march_list_toc extends message(132, 16899, {
  war_type: int16,
  city_id: int32,
  type: byte,
  lf_marches: listOf(p_war_march),
  rt_marches: listOf(p_war_march),
  fight_list: listOf(p_war_fight),
}) {}

export class p_war_pos extends record({ troop_id: int32, cur_pos: int16, end_pos: int16 }) {}

export class m_wars_march_pos_toc extends message(132, 16900, {
  war_type: int16,
  city_id: int32,
  update_list: listOf(p_war_pos),
}) {}

export class m_wars_march_fight_toc extends message(132, 16901, {
  war_type: int16,
  city_id: int32,
  cur_npc: int32,
  fight_list: listOf(p_war_fight),
}) {}

export class m_wars_march_down_toc extends message(132, 16902, {
  war_type: int16,
  city_id: int32,
  del_list: listOf(int32),
}) {}

/** `err_code` above 0 is shown as its text. `result`: one of `SiegeResult`. */
export class m_wars_city_fight_result_toc extends message(132, 16903, {
  war_type: int16,
  err_code: int32,
  city_id: int32,
  result: byte,
  atk_lost: int32,
  atk_rest: int32,
  dfs_lost: int32,
  dfs_rest: int32,
}) {}

export class m_wars_city_info_tos extends message(132, 16904, { war_type: int16, city_id: int32 }) {}

export class m_wars_city_info_toc extends message(132, 16904, { war_type: int16, city_info: p_war_city }) {}

/** `box_status` 1: the box of a mission waits. `time`: end of the truce. */
export class p_war_city_sm extends record({
  city_id: int32,
  status: byte,
  owner_id: float64,
  is_focus: bool,
  is_notice: bool,
  time: int32,
  box_status: byte,
  auto_give_up_time: int32,
  family_list: listOf(float64),
  rewards: listOf(p_item),
}) {}

export class m_wars_update_city_toc extends message(132, 16905, { war_type: int16, city_info: p_war_city_sm }) {}

/** Asks the server to report everything that happens in the fight for a city. */
export class m_wars_city_in_tos extends message(132, 16906, { war_type: int16, city_id: int32 }) {}

/** Ends what `m_wars_city_in_tos` began. */
export class m_wars_city_out_tos extends keeping(132, 16907, { war_type: int16, city_id: int32 }) {}

/** A team of the player fell there. */
export class m_wars_city_death_toc extends message(132, 16908, { war_type: int16, city_id: int32 }) {}

export class m_wars_walk_list_tos extends message(132, 16909, { war_type: int16 }) {}

/** Tiles are 10000 x + y. */
export class p_war_walk extends record({
  role_id: float64,
  team_id: int32,
  family_id: float64,
  hero_type_id: int32,
  skin_id: int32,
  from_city: int32,
  from_tile: int32,
  to_city: int32,
  to_tile: int32,
  start_time: int32,
  end_time: int32,
  is_back: int32,
  role_name: string,
  tile_path: listOf(int32),
}) {}

export class m_wars_walk_list_toc extends message(132, 16909, {
  war_type: int16,
  update_type: int16,
  list: listOf(p_war_walk),
}) {}

/** Tiles are 10000 x + y. */
export class m_wars_walk_tos extends message(132, 16910, {
  war_type: int16,
  team_id: int32,
  from_tile: int32,
  to_city: int32,
}) {}

export class m_wars_team_info_tos extends message(132, 16911, { war_type: int16 }) {}

/** `status`: idle, walking, fighting, dead, resting, in the camp, revived. `op_type`: its task. */
export class p_war_my_team extends record({
  team_id: int32,
  city_id: int32,
  status: int16,
  op_type: int16,
  to_city_id: int32,
  cur_revive_times: int32,
  rest_end_time: int32,
  hero_list: listOf(int32),
}) {}

/** `tili_list`: hero and stamina. */
export class m_wars_team_info_toc extends message(132, 16911, {
  war_type: int16,
  max_revive_times: int32,
  lineup_cd_time: int32,
  my_teams: listOf(p_war_my_team),
  tili_list: listOf(p_kv),
}) {}

/** `op_type`: add (`team_id` 0), change, dissolve, exchange heroes with `ex_team_id`. */
export class m_wars_team_op_tos extends spending(132, 16912, {
  war_type: int16,
  op_type: int16,
  team_id: int32,
  ex_team_id: int32,
  hero_list: listOf(int32),
  ex_hero_list: listOf(int32),
}) {
  override isKeeping(): boolean {
    return this.op_type === 2 || this.op_type === 4;
  }

  override isForGood(): boolean {
    return this.op_type === 3;
  }
}

export class m_wars_team_op_toc extends message(132, 16912, { war_type: int16, op_type: int16 }) {}

/** `op_type`: 1 dead teams, 2 resting ones. */
export class m_wars_team_revive_tos extends spending(132, 16913, {
  war_type: int16,
  op_type: int16,
  team_id: listOf(int32),
}) {}

/** `op_type` as in the request. */
export class m_wars_team_revive_toc extends message(132, 16913, {
  war_type: int16,
  op_type: int16,
  team_id: listOf(int32),
}) {}

export class m_wars_team_update_toc extends message(132, 16914, {
  war_type: int16,
  my_team: p_war_my_team,
  tili_list: listOf(p_kv),
}) {}

export class m_wars_deploy_tos extends spending(132, 16915, {
  war_type: int16,
  city_id: int32,
  op_type: int16,
  team_list: listOf(int32),
}) {}

export class m_wars_deploy_toc extends message(132, 16915, { war_type: int16, city_id: int32, op_type: int16 }) {}

export class m_wars_family_camp_sm_tos extends message(132, 16916, { war_type: int16 }) {}

/** `auto_attack_time` 0: not set. */
export class p_assemble extends record({ city_id: int32, num: int32, auto_attack_time: int32, role_name: string }) {}

export class m_wars_family_camp_sm_toc extends message(132, 16916, {
  war_type: int16,
  city_list: listOf(int32),
  list: listOf(p_assemble),
}) {}

/** `city_id` 0: the legion's camp. */
export class m_wars_family_camp_tos extends message(132, 16917, { war_type: int16, city_id: int32 }) {}

/** `role_team_id`: the number that its owner gives the team. */
export class p_war_family_team extends record({
  team_id: int32,
  role_id: float64,
  head: int32,
  role_team_id: int32,
  power: float64,
  role_name: string,
  server_name: string,
}) {}

export class m_wars_family_camp_toc extends message(132, 16917, {
  war_type: int16,
  city_id: int32,
  auto_attack_time: int32,
  team_list: listOf(p_war_family_team),
}) {}

export class m_wars_family_city_tos extends message(132, 16918, { war_type: int16 }) {}

/** `acc_hour`: hours held that no reward was taken for. */
export class p_war_family_city extends record({ city_id: int32, capture_time: int32, acc_hour: int32 }) {}

export class m_wars_family_city_toc extends message(132, 16918, {
  war_type: int16,
  city_list: listOf(p_war_family_city),
}) {}

export class m_wars_family_list_tos extends message(132, 16919, { war_type: int16 }) {}

export class m_wars_family_list_toc extends message(132, 16919, {
  war_type: int16,
  family_list: listOf(p_war_family_info),
}) {}

/** `city_list`: the cities whose reward was taken. */
export class m_wars_family_city_fetch_toc extends message(132, 16920, {
  war_type: int16,
  city_list: listOf(p_war_family_city),
}) {}

export class m_wars_deploy_view_tos extends message(132, 16921, { war_type: int16, city_id: int32, op_type: int16 }) {}

export class m_wars_deploy_view_toc extends message(132, 16921, {
  war_type: int16,
  op_type: int16,
  city_id: int32,
  conscription_cd_time: int32,
  team_list: listOf(p_war_family_team),
}) {}

/** `is_self`: the receiver is the officer who called. */
export class m_wars_conscription_send_toc extends message(132, 16922, {
  war_type: int16,
  is_self: bool,
  from_role_id: float64,
  title_id: int32,
  city_id: int32,
  is_auto: bool,
}) {}

/** `op_type`: 0 reads, 1 saves. */
export class m_wars_conscription_op_tos extends message(132, 16923, {
  war_type: int16,
  op_type: int16,
  is_auto: bool,
  is_authorize: bool,
}) {
  override isKeeping(): boolean {
    return this.op_type === 1;
  }
}

/** The settings as they are now. */
export class m_wars_conscription_op_toc extends message(132, 16923, {
  war_type: int16,
  is_auto: bool,
  is_authorize: bool,
}) {}

/** `log_type`: one of `WarLog`. */
export class m_wars_logs_tos extends message(132, 16925, { war_type: int16, log_type: int16 }) {}

/** `log_type`: one of `LogType`. */
export class p_wars_txt_log extends record({
  role_id: float64,
  log_type: int32,
  city_id: int32,
  log_time: int32,
  role_name: string,
  family_name: string,
  params: listOf(int32),
}) {}

/** `win_result`: 1 and 3 the left side won. */
export class p_wars_pk_log extends record({
  log_id: int32,
  log_time: int32,
  win_result: int16,
  city_id: int32,
  left_profile: p_role_profile,
  right_profile: p_role_profile,
}) {}

export class m_wars_logs_toc extends message(132, 16925, {
  war_type: int16,
  new_log_num: int16,
  txt_logs: listOf(p_wars_txt_log),
  pk_logs: listOf(p_wars_pk_log),
}) {}

export class m_wars_logs_info_toc extends message(132, 16926, { war_type: int16, new_log_num: int16 }) {}

export class m_wars_logs_share_toc extends message(132, 16927, {
  war_type: int16,
  role_id: float64,
  pk_logs: listOf(p_wars_pk_log),
}) {}

export class m_wars_city_sm_list_tos extends message(132, 16928, { war_type: int16 }) {}

export class m_wars_city_sm_list_toc extends message(132, 16928, {
  war_type: int16,
  init_city_id: int32,
  city_list: listOf(p_war_city_sm),
}) {}

/**
 * `op_type`: attack, defend, retreat, recall, give up a city, rally, dissolve the rally, send a team away, join the
 * camp, choose a blessing, take a mission's reward, withdraw the war order. `auto_attack_hour`: `byHand` for none.
 */
export class m_wars_operate_tos extends spending(132, 16929, {
  war_type: int16,
  city_id: int32,
  op_type: int16,
  team_id: int32,
  is_auto_revive: bool,
  auto_attack_hour: int16,
  target_id: float64,
  team_list: listOf(int32),
  args: listOf(int32),
}) {
  override isForGood(): boolean {
    return [5, 7, 8].includes(this.op_type);
  }
}

export class m_wars_operate_toc extends message(132, 16929, { war_type: int16, city_id: int32, op_type: int16 }) {}

export class m_wars_role_auto_info_tos extends message(132, 16930, { war_type: int16 }) {}

/** `garrison_city_list` begins with the city to hold; `city_list`: the ones to attack. */
export class p_wars_auto_team extends record({
  team_id: int32,
  revive_times: int32,
  ext2: int32,
  condition_list: listOf(int32),
  garrison_city_list: listOf(int32),
  city_list: listOf(int32),
}) {}

export class m_wars_role_auto_info_toc extends message(132, 16930, {
  war_type: int16,
  is_auto: bool,
  forage: int32,
  single_forage: int32,
  end_time: int32,
  all_atk_cities: listOf(int32),
  all_dfs_cities: listOf(int32),
  team_list: listOf(p_wars_auto_team),
  default_team: p_wars_auto_team,
}) {}

/** `op_type`: 0 save, 1 start, which gives the server the forage, 2 stop. */
export class m_wars_role_auto_op_tos extends spending(132, 16931, {
  war_type: int16,
  op_type: int16,
  forage: int32,
  team_list: listOf(p_wars_auto_team),
}) {
  override isKeeping(): boolean {
    return this.op_type !== 1;
  }
}

/** `op_type` as in the request. */
export class m_wars_role_auto_op_toc extends message(132, 16931, { war_type: int16, op_type: int16 }) {}

/** `type` is 1. */
export class m_wars_team_single_tos extends message(132, 16932, {
  war_type: int16,
  team_id: int32,
  role_id: float64,
  type: byte,
}) {}

export class p_war_role_team extends record({
  role_id: float64,
  level: int32,
  team_id: int32,
  show_hero_type: int32,
  status: int16,
  pos: int32,
  power: float64,
  role_name: string,
  fighter_list: listOf(p_hero),
}) {}

/** A single record in spite of its name. */
export class m_wars_team_single_toc extends message(132, 16932, { war_type: int16, team_list: p_war_role_team }) {}

/** The whole legion hears of it: on a slow line, too, it does so once. */
export class m_wars_pub_notice_tos extends spending(132, 16933, {
  war_type: int16,
  city_id: int32,
  title: string,
  content: string,
}) {}

/** `tips`: city, whether the attack is yet to begin (1), and when. */
export class m_wars_fight_tips_toc extends message(132, 16934, { war_type: int16, tips: listOf(p_kv3) }) {}
