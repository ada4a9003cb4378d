import { bool, claiming, float64, int16, int32, keeping, listOf, message, record, string } from '#core/net/codec';
import { p_hero, p_role_profile } from '#core/net/sharedRecords';

export class m_squad_lineup_get_tos extends message(83, 10624, { match_type: int16 }) {}

export class p_squad_lineup extends record({
  match_type: int16,
  troop_1v1: listOf(int32),
  troop_2v2: listOf(int32),
  troop_3v3: listOf(int32),
}) {}

export class m_squad_lineup_get_toc extends message(83, 10624, { info: p_squad_lineup }) {}

export class m_squad_lineup_set_tos extends keeping(83, 10625, {
  match_type: int16,
  troop_1v1: listOf(int32),
  troop_2v2: listOf(int32),
  troop_3v3: listOf(int32),
}) {}

export class m_squad_lineup_set_toc extends message(83, 10625) {}

export class m_arena_match_sign_tos extends message(84, 10752) {}

export class m_arena_match_sign_toc extends message(84, 10752) {}

export class m_arena_match_fetch_tos extends claiming(84, 10753, { reward_id: int32, is_all: bool }) {}

export class m_arena_match_fetch_toc extends message(84, 10753, { reward_id: int32 }) {}

export class m_arena_match_guess_info_tos extends message(84, 10754) {}

/** `guess_role_num`: players who bet on this one. */
export class p_arena_match_guess extends record({
  role_id: float64,
  last_rank: int32,
  is_guess: bool,
  guess_role_num: int32,
  profile: p_role_profile,
}) {}

/** `guess_id`: whom the player bet on, or 0. */
export class m_arena_match_guess_info_toc extends message(84, 10754, {
  guess_id: float64,
  guess_list: listOf(p_arena_match_guess),
}) {}

/** Answered by `m_arena_match_guess_info_toc`. */
export class m_arena_match_guess_tos extends claiming(84, 10755, { target_role_id: float64 }) {
  /** A player can guess once a day: while one guess is being answered, no other one goes out. */
  override isOneAtATime(): boolean {
    return true;
  }
}

export class m_arena_match_simple_info_tos extends message(84, 10756) {}

export class m_arena_match_simple_info_toc extends message(84, 10756, {
  is_sign: bool,
  win_times: int32,
  lose_times: int32,
  score: int32,
  rank: int32,
}) {}

export class m_arena_match_info_tos extends message(84, 10757) {}

/** `role_id` 0: nobody yet. */
export class p_arena_match_role extends record({
  role_id: float64,
  troop_power: float64,
  profile: p_role_profile,
  hero_list: listOf(p_hero),
}) {}

/** `result`: 0 not fought, 1 running, 2 left won, 3 left lost. */
export class p_arena_match_log extends record({
  id: int32,
  reward_id: int32,
  result: int32,
  is_fetch: bool,
  left_troop: p_arena_match_role,
  right_troop: p_arena_match_role,
}) {}

export class m_arena_match_info_toc extends message(84, 10757, {
  next_time: int32,
  fight_log: listOf(p_arena_match_log),
}) {}

/** `type`: 0 these finals, 1 the last ones. */
export class m_arena_match_finals_tos extends message(84, 10758, { type: int16 }) {}

/** A role with `role_id` 0 stands for an empty place. */
export class p_arena_match_finals extends record({
  id: int32,
  left_role: p_role_profile,
  right_role: p_role_profile,
  win_role: p_role_profile,
}) {}

/** `type`: 0 these finals, 1 the last ones. */
export class m_arena_match_finals_toc extends message(84, 10758, {
  type: int16,
  time: int32,
  game_log: listOf(p_arena_match_finals),
}) {}

export class m_arena_match_leave_tos extends keeping(84, 10759) {}

/** `id`: game 1 to 7 of the bracket. */
export class m_arena_match_finals_info_tos extends message(84, 10760, { type: int16, id: int32 }) {}

export class m_arena_match_finals_info_toc extends message(84, 10760, {
  type: int16,
  id: int32,
  fight_log: listOf(p_arena_match_log),
}) {}

export class m_arena_match_top_info_tos extends message(84, 10761) {}

export class p_arena_match_top_info extends record({
  sort_sn: int32,
  role_id: float64,
  power: float64,
  role_name: string,
  hero_type_list: listOf(int32),
}) {}

export class m_arena_match_top_info_toc extends message(84, 10761, { list: listOf(p_arena_match_top_info) }) {}
