/*
 * Declares the messages about the role and its looks that client and server exchange, and the
 * records inside them. Names in `_tos` go to the server and those in `_toc` come from it; a
 * request and its answer carry the same two numbers. Some answers have no request here and are
 * pushed by the server when something changes.
 */
import { bool, float64, int16, int32, listOf, message, record, spending, string } from '#core/net/codec';
import {
  p_bingfu,
  p_casting_info,
  p_hero,
  p_hero_book_info,
  p_hero_profile,
  p_item,
  p_kv,
  p_kv_64,
  p_ride_tujian,
  p_role_ext,
  p_role_profile,
  p_sweapon,
  p_xingtu_info,
  p_zhentu_info,
} from '#core/net/sharedRecords';

/**
 * Brings the old and new values together, so the rise can be shown even if the stored level has
 * already been replaced. Experience is a float64, which holds whole numbers exactly up to 2^53,
 * far beyond an int32.
 */
export class m_role_level_up_toc extends message(17, 2176, {
  old_level: int16,
  new_level: int16,
  old_vip: int16,
  new_vip: int16,
  exp: float64,
  next_level_exp: float64,
  gains: listOf(p_item),
}) {}

/** `key`: the code of an attribute of the role. */
export class p_attr_kv extends record({ key: int32, val: float64 }) {}

/**
 * Lists only some attributes, each with its new total. With 1000 gold, spending 60 arrives as 940,
 * not as -60.
 */
export class m_role_attr_change_toc extends message(17, 2177, { changes: listOf(p_attr_kv) }) {}

/**
 * Derives from `spending` because a new name can cost gold, though the first one is free.
 */
export class m_role_rename_tos extends spending(17, 2178, { new_name: string }) {}

export class m_role_rename_toc extends message(17, 2178, { new_name: string }) {}

export class m_role_rename_info_tos extends message(17, 2179) {}

export class m_role_rename_info_toc extends message(17, 2179, { is_first: bool }) {}

export class m_role_update_ext_toc extends message(17, 2180, { role_ext: p_role_ext }) {}

/** `way` is 1. `server_key` and `match_type` are 0 when unknown. */
export class m_role_look_profile_tos extends message(17, 2182, {
  role_id: float64,
  way: int16,
  server_key: int32,
  match_type: int16,
}) {}

export class p_show_weapon extends record({
  power: float64,
  load_list: listOf(int32),
  all_weapons: listOf(p_sweapon),
}) {}

/** `active_list`: fates. */
export class p_buddy extends record({ level: int32, score: int32, active_list: listOf(int32) }) {}

/**
 * Repeats the request's `role_id`, `way` and `match_type`, but not its `server_key`. With several
 * requests under way, `role_id` tells whose page an answer is for. The entries of `hero_list`
 * contain gear and soul, so nothing more has to be asked for to show a hero.
 */
export class m_role_look_profile_toc extends message(17, 2182, {
  match_type: int16,
  role_id: float64,
  way: int16,
  fighter_id_list: listOf(int32),
  profile: p_role_profile,
  hero_list: listOf(p_hero_profile),
  weapon_info: p_show_weapon,
  buddy_info: p_buddy,
  bingfu_info: listOf(p_bingfu),
  zhentu_info: listOf(p_zhentu_info),
  ride_tujain_info: listOf(p_ride_tujian),
  hero_book_info: listOf(p_hero_book_info),
  xingtu_info: listOf(p_xingtu_info),
  casting_info: listOf(p_casting_info),
}) {}

/** `family_id` 0: no longer in a legion. */
export class m_role_family_change_toc extends message(17, 2186, { family_id: float64, family_name: string }) {}

/** `type_id`: hero type. */
export class m_role_best_hero_tos extends message(17, 2187, { role_id: float64, type_id: int32 }) {}

export class m_role_best_hero_toc extends message(17, 2187, { best_hero: p_hero_profile }) {}

export class m_role_look_lineup_tos extends message(17, 2189, {
  role_id: float64,
  match_type: int16,
  server_key: int32,
}) {}

/**
 * The heroes are plain `p_hero` records here, unlike the profiles in `m_role_look_profile_toc`.
 * `shownHeroOf` takes a `p_hero` for one of the player's own and looks up its gear by `hero_id`.
 */
export class m_role_look_lineup_toc extends message(17, 2189, {
  role_id: float64,
  match_type: int16,
  hero_id_list: listOf(int32),
  profile: p_role_profile,
  hero_list: listOf(p_hero),
}) {}

export class m_role_compare_tos extends message(17, 2191, { role_id: float64, server_key: int32 }) {}

/** `my_powers` and `tar_powers`: what is compared, and its power. */
export class m_role_compare_toc extends message(17, 2191, {
  role_id: float64,
  my_powers: listOf(p_kv_64),
  tar_powers: listOf(p_kv_64),
}) {}

export class m_role_score_list_toc extends message(26, 3328, { score_list: listOf(p_kv) }) {}

/** A new server day began. */
export class m_change_day_toc extends message(28, 3584) {}

export class m_profile_info_tos extends message(45, 5760) {}

/**
 * The options of one type. `m_profile_info_toc` lists such records for several types, while
 * `m_profile_update_toc` brings a single one.
 */
export class p_profile_option extends record({ type: int32, option_list: listOf(int32) }) {}

export class m_profile_info_toc extends message(45, 5760, {
  province: int32,
  city: int32,
  hero_list: listOf(int32),
  active_list: listOf(p_profile_option),
}) {}

/** `change_type`: head, frame, appearance or chat bubble. */
export class m_profile_change_tos extends spending(45, 5761, { change_type: int32, new_val: int32 }) {
  /**
   * True for each change, whatever its type or value; `m_role_rename_tos` keeps the answer that it
   * inherits.
   */
  override isKeeping(): boolean {
    return true;
  }
}

/**
 * Names the type along with the value, so the right look can be updated without remembering what
 * was asked for.
 */
export class m_profile_change_toc extends message(45, 5761, { change_type: int32, new_val: int32 }) {}

export class m_profile_update_toc extends message(45, 5762, { update: p_profile_option }) {}

export class m_world_level_info_toc extends message(64, 8192, { level: int32 }) {}
