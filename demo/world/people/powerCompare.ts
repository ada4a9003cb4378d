import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { type p_goods, type p_hero, p_kv_64, type p_role_profile } from '#core/net/sharedRecords';
import { comparisons, PowerCompareType } from '#modules/people/powerCompare/PowerCompareType';
import { m_role_compare_toc, m_role_compare_tos, m_role_look_profile_toc } from '#modules/people/role/roleMessages';
import { feature, type Player } from '../../server/World.ts';
import { soulGains } from '../gear/castingSoul.ts';
import { wornBy } from '../gear/equip.ts';
import { symbolGains } from '../gear/familySymbol.ts';
import { carveSuitGains, gearGains, starTalentGains } from '../gear/forge.ts';
import { masterGains } from '../gear/halos.ts';
import { mountGains } from '../gear/ride.ts';
import { lineUpOf, powerWithout, rosterOf } from '../heroes/heroes.ts';
import { warSoulGains } from '../heroes/heroSouls.ts';
import { outfitOf, suitGains } from '../heroes/power.ts';
import { chartGains } from '../heroes/zhenTu.ts';
import type { Gain } from '../items/attributes.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { heroesOf, lookOf, playerOf } from './profile.ts';

const { HERO, EQUIP, SWEAPON, RIDE, HERO_SOUL, ZHENTU, ZHU_HUN, BINGFU } = PowerCompareType;

const equipmentGains = [gearGains, suitGains, masterGains, carveSuitGains, starTalentGains];

/** What a hero has of each system. The lord's weapons give him nothing but growth. */
const gainsBy: Readonly<Record<number, (player: Player, hero: p_hero) => readonly Gain[]>> = {
  [EQUIP]: (player, hero) => equipmentGains.flatMap((gainsOf) => gainsOf(wornBy(player, outfitOf(hero)))),
  [SWEAPON]: () => [],
  [RIDE]: (player, hero) => mountGains(wornBy(player, outfitOf(hero))),
  [HERO_SOUL]: (player, hero) => warSoulGains(player, outfitOf(hero)),
  [ZHENTU]: chartGains,
  [ZHU_HUN]: soulGains,
  [BINGFU]: symbolGains,
};

/** What the player's power would lack without a system. */
function ownPowerBy(player: Player, type: number): number {
  const marching = rosterOf(player).filter(({ hero_id }) => lineUpOf(player).includes(hero_id));
  return marching.reduce((sum, hero) => {
    return sum + hero.power - powerWithout(hero, gainsBy[type]!(player, hero), type !== SWEAPON);
  }, 0);
}

/** How much of their power others owe to each system. */
const shares: Readonly<Record<number, number>> = {
  [EQUIP]: 0.03,
  [SWEAPON]: 0.012,
  [RIDE]: 0.003,
  [HERO_SOUL]: 0.003,
  [ZHENTU]: 0.0015,
  [ZHU_HUN]: 0.0025,
  [BINGFU]: 0.015,
};

const isMount = ({ kind }: p_goods) => kind === ItemConst.ITEM_KIND_RIDE;

/** Everybody sets store by something else. Not all of them have a horse. */
function powerOfOther(rival: p_role_profile, type: number): number {
  if (type === RIDE && !heroesOf(rival).some(({ equips }) => equips.some(isMount))) return 0;
  const taste = 1 + (((rival.role_id * 3 + type * 5) % 7) - 3) / 12;
  return Math.round(rival.power * shares[type]! * taste);
}

/** The heroes themselves bring whatever comes from nothing else. */
function powersOf(power: number, powerBy: (type: number) => number): p_kv_64[] {
  const systems = comparisons.filter(({ type }) => type !== HERO);
  const powers = systems.map(({ type }) => new p_kv_64({ key: type, val: powerBy(type) }));
  const rest = powers.reduce((left, { val }) => left - val, power);
  return [new p_kv_64({ key: HERO, val: rest }), ...powers];
}

const shownRival = () => new m_role_look_profile_toc(lookOf(others[0]!));

/** What makes players strong, side by side. */
export const powerCompare = feature()
  .answer(m_role_compare_tos, ({ role_id }, player) => {
    const rival = playerOf(role_id);
    if (!rival) return refusal('该玩家不存在');
    const my_powers = powersOf(roleOf(player).attr.power, (type) => ownPowerBy(player, type));
    const tar_powers = powersOf(rival.power, (type) => powerOfOther(rival, type));
    return new m_role_compare_toc({ role_id, my_powers, tar_powers });
  })
  .opensWith(ModuleCommand.OPEN_POWER_COMPARE_DIALOG, shownRival)
  .opensWith(ModuleCommand.OPEN_POWER_COMPARE_SINGLE_DIALOG, () => ({ type: EQUIP, roleInfo: shownRival() }));
