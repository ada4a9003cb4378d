import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv_64 } from '#core/net/sharedRecords';
import { comparisons, PowerCompareType } from '#modules/people/powerCompare/PowerCompareType';
import { m_role_compare_toc, m_role_compare_tos, m_role_look_profile_toc } from '#modules/people/role/roleMessages';
import { feature } from '../../server/World.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { lookOf, playerOf } from './profile.ts';

const { HERO, EQUIP, SWEAPON, RIDE, HERO_SOUL, ZHENTU, ZHU_HUN, BINGFU } = PowerCompareType;
/** How much each system weighs in a player's power. */
const shares: Readonly<Record<number, number>> = {
  [HERO]: 0.5,
  [EQUIP]: 0.28,
  [SWEAPON]: 0.12,
  [RIDE]: 0.06,
  [HERO_SOUL]: 0.04,
  [ZHENTU]: 0.03,
  [ZHU_HUN]: 0.02,
  [BINGFU]: 0.02,
};

/** Everybody sets store by something else; together it is all of his power. */
function powersOf(power: number, id: number): p_kv_64[] {
  const parts = comparisons.map(({ type }) => {
    const taste = 1 + (((id * 3 + type * 5) % 7) - 3) / 12;
    return { key: type, weight: shares[type]! * taste };
  });
  const all = parts.reduce((sum, { weight }) => sum + weight, 0);
  return parts.map(({ key, weight }) => new p_kv_64({ key, val: Math.round((power * weight) / all) }));
}

const shownRival = () => new m_role_look_profile_toc(lookOf(others[0]!));

/** What makes players strong, side by side. */
export const powerCompare = feature()
  .answer(m_role_compare_tos, ({ role_id }, player) => {
    const rival = playerOf(role_id);
    if (!rival) return refusal('该玩家不存在');
    const my_powers = powersOf(roleOf(player).attr.power, player.id);
    return new m_role_compare_toc({ role_id, my_powers, tar_powers: powersOf(rival.power, role_id) });
  })
  .opensWith(ModuleCommand.OPEN_POWER_COMPARE_DIALOG, shownRival)
  .opensWith(ModuleCommand.OPEN_POWER_COMPARE_SINGLE_DIALOG, () => ({ type: EQUIP, roleInfo: shownRival() }));
