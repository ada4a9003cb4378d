/*
 * Declares the messages for recommended line-ups and for line-ups of several teams, with the wire
 * type of each field. A request and its answer share their pair of numbers.
 */
import { float64, int16, int32, keeping, listOf, message, record } from '#core/net/codec';
import { p_hero_profile, p_role_profile } from '#core/net/sharedRecords';

export class m_recommend_lineup_info_tos extends message(82, 10496, { match_type: int16, pass: int32 }) {}

/**
 * Declared before the answer that holds it, as the field lists are evaluated while the module
 * loads.
 */
export class p_recommend_lineup_info extends record({
  params: float64,
  power: float64,
  profile: p_role_profile,
  hero_list: listOf(p_hero_profile),
}) {}

export class m_recommend_lineup_info_toc extends message(82, 10496, {
  match_type: int16,
  pass: int32,
  min_power: p_recommend_lineup_info,
  min_star: p_recommend_lineup_info,
}) {}

export class m_complete_lineup_get_tos extends message(93, 11904, { match_type: int16 }) {}

export class p_edit_team extends record({ team_id: int32, fighter_list: listOf(int32) }) {}

/** If there are fewer teams than `cfg_lineup_num` asks for, they don't count at all. */
export class m_complete_lineup_get_toc extends message(93, 11904, { match_type: int16, info: listOf(p_edit_team) }) {}

export class m_complete_lineup_set_tos extends keeping(93, 11905, { match_type: int16, info: listOf(p_edit_team) }) {}

/**
 * Has no fields: the answer doesn't repeat the teams that were set.
 */
export class m_complete_lineup_set_toc extends message(93, 11905) {}
