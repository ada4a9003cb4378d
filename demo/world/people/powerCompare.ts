import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { type p_goods, p_kv_64, type p_role_profile } from '#core/net/sharedRecords';
import { comparisons, PowerCompareType } from '#modules/people/powerCompare/PowerCompareType';
import { m_role_compare_toc, m_role_compare_tos, m_role_look_profile_toc } from '#modules/people/role/roleMessages';
import { feature, type Player } from '../../server/World.ts';
import { soulGains } from '../gear/castingSoul.ts';
import { weaponGains } from '../gear/divineWeapons.ts';
import { wornBy } from '../gear/equip.ts';
import { symbolGains } from '../gear/familySymbol.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { warSoulGains } from '../heroes/heroSouls.ts';
import { chartGains } from '../heroes/zhenTu.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { heroesOf, lookOf, playerOf } from './profile.ts';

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

/** What a player has of each system; without anything he has no power of it. */
type Riches = Readonly<Record<number, readonly unknown[]>>;

const isMount = ({ kind }: p_goods) => kind === ItemConst.ITEM_KIND_RIDE;

function richesOf(player: Player): Riches {
  const marching = rosterOf(player).filter(({ hero_id }) => lineUpOf(player).includes(hero_id));
  const worn = marching.flatMap(({ hero_id }) => wornBy(player, hero_id));
  return {
    [HERO]: marching,
    [EQUIP]: worn.filter((piece) => !isMount(piece)),
    [SWEAPON]: weaponGains(player),
    [RIDE]: worn.filter(isMount),
    [HERO_SOUL]: marching.flatMap(({ hero_id }) => warSoulGains(player, hero_id)),
    [ZHENTU]: chartGains(player),
    [ZHU_HUN]: soulGains(player),
    // The first weapon is there before it gives anything.
    [BINGFU]: marching.flatMap((hero) => symbolGains(player, hero)).filter(([, value]) => value > 0),
  };
}

/** Others have a bit of everything, but not all of them a horse. */
function richesOfOther(rival: p_role_profile): Riches {
  const some = Object.fromEntries(comparisons.map(({ type }) => [type, [type]]));
  return { ...some, [RIDE]: heroesOf(rival).flatMap(({ equips }) => equips.filter(isMount)) };
}

/** Everybody sets store by something else; together it is all of his power. */
function powersOf(power: number, id: number, riches: Riches): p_kv_64[] {
  const parts = comparisons.map(({ type }) => {
    const taste = 1 + (((id * 3 + type * 5) % 7) - 3) / 12;
    return { key: type, weight: riches[type]!.length > 0 ? shares[type]! * taste : 0 };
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
    const my_powers = powersOf(roleOf(player).attr.power, player.id, richesOf(player));
    const tar_powers = powersOf(rival.power, role_id, richesOfOther(rival));
    return new m_role_compare_toc({ role_id, my_powers, tar_powers });
  })
  .opensWith(ModuleCommand.OPEN_POWER_COMPARE_DIALOG, shownRival)
  .opensWith(ModuleCommand.OPEN_POWER_COMPARE_SINGLE_DIALOG, () => ({ type: EQUIP, roleInfo: shownRival() }));
