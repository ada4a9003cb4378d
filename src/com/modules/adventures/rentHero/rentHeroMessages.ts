/*
 * Defines what is sent and received about lending heroes. A request and its answer share both
 * numbers, such as 127 and 16257, and differ only in their direction and fields.
 */
import { claiming, float64, int16, int32, listOf, message, record, string } from '#core/net/codec';
import { p_hero, p_hero_profile } from '#core/net/sharedRecords';

export class m_rent_hero_list_tos extends message(127, 16256, { match_type: int16 }) {}

export class p_rent_hero extends record({
  hero_id: int32,
  owner_role_id: float64,
  used_times: int32,
  owner_role_name: string,
  hero: p_hero,
}) {}

/**
 * The player's own lent heroes come as ids, to be looked up among his heroes; offered and borrowed
 * ones come as whole records, since they belong to others.
 */
export class m_rent_hero_list_toc extends message(127, 16256, {
  match_type: int16,
  lent_hero_id: listOf(int32),
  all_heroes: listOf(p_rent_hero),
  borrow_heroes: listOf(p_rent_hero),
}) {}

/** `op_type`: lend or borrow. */
export class m_rent_hero_op_tos extends claiming(127, 16257, { match_type: int16, op_type: int32, hero_id: int32 }) {}

/** `op_type`: lend or borrow. */
export class m_rent_hero_op_toc extends message(127, 16257, {
  match_type: int16,
  op_type: int32,
  lent_hero_id: int32,
  borrow_hero: p_rent_hero,
}) {}

export class m_rent_hero_look_tos extends message(127, 16258, { match_type: int16, hero_id: int32 }) {}

export class m_rent_hero_look_toc extends message(127, 16258, { hero: p_hero_profile }) {}
