import { bool, float64, forGood, int16, int32, keeping, listOf, message, record, spending } from '#core/net/codec';
import { p_hero, p_hero_fight, p_kv } from '#core/net/sharedRecords';

export class p_hero_lineup extends record({ type: int16, hero_id_list: listOf(int32) }) {}

export class m_hero_list_toc extends message(37, 4736, {
  hero_list: listOf(p_hero),
  lineup_list: listOf(p_hero_lineup),
}) {}

/** `update_type`: 1 new heroes, else changed ones. */
export class m_hero_update_list_toc extends message(37, 4737, {
  update_type: int16,
  is_show_win: bool,
  hero_list: listOf(p_hero),
}) {}

/** `from_type`: what caused the change; 0 is shown to nobody. */
export class m_hero_update_fight_toc extends message(37, 4738, {
  hero_id: int32,
  power: float64,
  war_power: float64,
  from_type: int16,
  fight: p_hero_fight,
}) {}

/** `up_type`: level, stage, star or colour, as `HeroRules` numbers them. */
export class m_hero_upgrade_tos extends spending(37, 4739, {
  hero_id: int32,
  up_type: int16,
  up_val: int16,
  is_auto: bool,
  goods_list: listOf(int32),
}) {
  override isStep(): boolean {
    return this.up_type === 1;
  }
}

/** `new_level` is the value raised, whatever it is. */
export class m_hero_upgrade_toc extends message(37, 4739, {
  hero_id: int32,
  up_type: int16,
  is_auto: bool,
  new_level: int16,
  old_power: float64,
  new_power: float64,
  skill_list: listOf(p_kv),
}) {}

export class m_hero_inherit_tos extends forGood(37, 4740, { dest_hero_id: int32, src_hero_id: int32 }) {}

export class m_hero_inherit_toc extends message(37, 4740, { dest_hero_id: int32, src_hero_id: int32 }) {}

export class m_hero_recycle_tos extends forGood(37, 4741, { hero_id: int32 }) {}

/** `hero_id` above 0: the hero is gone. */
export class m_hero_recycle_toc extends message(37, 4741, { hero_id: int32 }) {}

export class m_hero_immolate_tos extends forGood(37, 4742, { hero_id: int32 }) {}

/** `hero_id_list`: six places, 0 for an empty one. */
export class m_hero_set_lineup_tos extends keeping(37, 4743, { lineup_type: int16, hero_id_list: listOf(int32) }) {}

export class m_hero_set_lineup_toc extends message(37, 4743, { lineup_list: listOf(p_hero_lineup) }) {}

export class m_hero_down_lineup_tos extends message(37, 4744, { hero_id: int32 }) {}

export class m_hero_down_lineup_toc extends message(37, 4744, { hero_id: int32 }) {}

export class m_equip_auto_load_tos extends spending(38, 4867, { hero_id: int32 }) {}

export class m_equip_auto_unload_tos extends spending(38, 4868, { hero_id: int32 }) {}
