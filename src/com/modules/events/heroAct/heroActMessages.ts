/*
 * Describes the messages of the activity as classes built from a group number, a message number
 * and typed fields. Names ending in _tos go to the server and those in _toc come back, while the
 * p_ records are parts nested in them. A request and its answer may share a number, as with 12800
 * and 12805, so the direction tells them apart.
 */
import { bool, float64, int16, int32, keeping, listOf, message, record, spending } from '#core/net/codec';
import { p_item, p_kv3, p_status_item } from '#core/net/sharedRecords';

/** `id` is a number of draws, a card or a daily reward, by `type`. */
export class m_hero_act_fetch_tos extends spending(100, 12800, { type: int32, id: int32 }) {}

export class m_hero_act_fetch_toc extends message(100, 12800, {
  type: int32,
  id: int32,
  gains: listOf(p_item),
  lottery_gains: listOf(p_kv3),
}) {}

/** `cost`: of one draw. `gains`: given with every draw. */
export class m_hero_act_lottery_toc extends message(100, 12801, {
  chose_id: int32,
  end_time: int32,
  rewards_id: int32,
  rank_score: int32,
  cost: p_item,
  gains: p_item,
}) {}

export class m_hero_act_lottery_chose_tos extends keeping(100, 12802, { chose_id: int32 }) {}

export class p_hero_act_box extends record({ id: int16, is_fetch: bool, rewards: listOf(p_item) }) {}

/**
 * `score` is what is left after the turned cards: with 30 left, a need_score of 100 and two cards
 * turned, 230 were earned.
 */
export class m_hero_act_box_toc extends message(100, 12803, {
  end_time: int32,
  score: int32,
  need_score: int32,
  box_list: listOf(p_hero_act_box),
  show_gains: listOf(p_item),
}) {}

/** `hero_type_id` 0: an empty place. */
export class p_hero_act_lineup extends record({ hero_type_id: int32, ride_skill: int32, soul_skill: int32 }) {}

export class p_hero_act_hero extends record({ hero_type_id: int32, star: int32, color: int32 }) {}

/** `fetch_status`: 0 too little damage, 1 can be taken, 2 taken. */
export class m_hero_act_pass_toc extends message(100, 12804, {
  rewards_id: int32,
  start_time: int32,
  end_time: int32,
  max_hurt: float64,
  acc_hurt: float64,
  today_max_hurt: float64,
  fetch_status: listOf(p_status_item),
  lineup_list: listOf(p_hero_act_lineup),
  hero_list: listOf(p_hero_act_hero),
}) {}

export class m_hero_act_lineup_tos extends keeping(100, 12805, { lineup_list: listOf(p_hero_act_lineup) }) {}

export class m_hero_act_lineup_toc extends message(100, 12805, { lineup_list: listOf(p_hero_act_lineup) }) {}

/**
 * Damage is float64 because it may outgrow int32, which ends at 2,147,483,647.
 */
export class m_hero_act_fight_result_toc extends message(100, 12806, { hurt: float64, last_hurt: float64 }) {}
