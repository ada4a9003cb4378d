import { ModuleCommand } from '#core/constants/ModuleCommand';
import { type p_goods, type p_hero, type p_hero_profile, p_kv_64 } from '#core/net/sharedRecords';
import { comparisons, PowerCompareType } from '#modules/people/powerCompare/PowerCompareType';
import { m_role_compare_toc, m_role_compare_tos, m_role_look_profile_toc } from '#modules/people/role/roleMessages';
import { feature, type Player } from '../../server/World.ts';
import { gainsOfCast, soulGains } from '../gear/castingSoul.ts';
import { wornBy } from '../gear/equip.ts';
import { carveSuitGains, gearGains, starTalentGains } from '../gear/forgeGains.ts';
import { masterGains } from '../gear/halos.ts';
import { mountGains } from '../gear/ride.ts';
import { commonSymbolGains, gainsOfSymbols, placeGains } from '../gear/symbolGains.ts';
import { lineUpOf, powerWithout, rosterOf } from '../heroes/heroes.ts';
import { gainsOfSouls, warSoulGains } from '../heroes/heroSouls.ts';
import { outfitOf, suitGains } from '../heroes/power.ts';
import { chartGains, gainsOfCharts } from '../heroes/zhenTu.ts';
import type { Gain } from '../items/attributes.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { lookOf, playerOf, powersSeenBy } from './profile.ts';

const { HERO, EQUIP, SWEAPON, RIDE, HERO_SOUL, ZHENTU, ZHU_HUN, BINGFU } = PowerCompareType;

const gainsOfEquipment = (worn: readonly p_goods[]) =>
  [gearGains, suitGains, masterGains, carveSuitGains, starTalentGains].flatMap((gainsOf) => gainsOf(worn));

/** What a hero gains by each system. The lord's weapons only add to his growth. */
const gainsBy: Readonly<Record<number, (player: Player, hero: p_hero) => readonly Gain[]>> = {
  [EQUIP]: (player, hero) => gainsOfEquipment(wornBy(player, outfitOf(hero))),
  [SWEAPON]: () => [],
  [RIDE]: (player, hero) => mountGains(wornBy(player, outfitOf(hero))),
  [HERO_SOUL]: (player, hero) => warSoulGains(player, outfitOf(hero)),
  [ZHENTU]: chartGains,
  [ZHU_HUN]: soulGains,
  [BINGFU]: (player, hero) => [...commonSymbolGains(player), ...placeGains(player, hero)],
};

/** How much power the player would lose without a system. */
function ownPowerBy(player: Player, type: number): number {
  const marching = rosterOf(player).filter(({ hero_id }) => lineUpOf(player).includes(hero_id));
  return marching.reduce((sum, hero) => {
    return sum + hero.power - powerWithout(hero, gainsBy[type](player, hero), type !== SWEAPON);
  }, 0);
}

type Look = ReturnType<typeof lookOf>;

/** What another player's hero gains by each system, as far as others can see. */
const shownGains: Readonly<Record<number, (look: Look, hero: p_hero_profile) => readonly Gain[]>> = {
  [EQUIP]: (_, { equips }) => gainsOfEquipment(equips),
  [RIDE]: (_, { equips }) => mountGains(equips),
  [HERO_SOUL]: (_, { hero_soul }) => gainsOfSouls(hero_soul),
  [ZHENTU]: ({ zhentu_info }) => gainsOfCharts(zhentu_info),
  [ZHU_HUN]: ({ casting_info }) => gainsOfCast(casting_info),
  [BINGFU]: ({ bingfu_info }) => gainsOfSymbols(bingfu_info),
};

/** Which share of their power other players have by their divine weapons. */
const shareOfWeapons = 0.012;

/** How much power another player has by a system. It agrees with the details that his profile shows. */
function powerOfOther(look: Look, type: number): number {
  const gainsOf = shownGains[type];
  if (!gainsOf) return Math.round(look.profile.power * shareOfWeapons);
  return look.hero_list.reduce((sum, hero) => {
    const { hero_info } = hero;
    const missing = gainsOf(look, hero).map(([code, value]): Gain => [code, -value]);
    return sum + powerWithout(hero_info, missing) - hero_info.power;
  }, 0);
}

/** The power of each system. What is left of the whole counts for the heroes themselves. */
function powersOf(power: number, powerBy: (type: number) => number): p_kv_64[] {
  const systems = comparisons.filter(({ type }) => type !== HERO);
  const powers = systems.map(({ type }) => new p_kv_64({ key: type, val: powerBy(type) }));
  const rest = powers.reduce((left, { val }) => left - val, power);
  return [new p_kv_64({ key: HERO, val: rest }), ...powers];
}

const shownRival = () => new m_role_look_profile_toc(lookOf(others[0]));

/** The comparison of two players, system by system. */
export const powerCompare = feature()
  .answer(m_role_compare_tos, ({ role_id }, player) => {
    const rival = playerOf(role_id);
    if (!rival) return refusal('该玩家不存在');
    const my_powers = powersOf(roleOf(player).attr.power, (type) => ownPowerBy(player, type));
    const look = lookOf(rival);
    // In the arena the other player may show less power than elsewhere. Then all his parts are smaller.
    const power = powersSeenBy(player).get(role_id) ?? rival.power;
    const tar_powers = powersOf(power, (type) => Math.round((powerOfOther(look, type) * power) / rival.power));
    return new m_role_compare_toc({ role_id, my_powers, tar_powers });
  })
  .opensWith(ModuleCommand.OPEN_POWER_COMPARE_DIALOG, shownRival)
  .opensWith(ModuleCommand.OPEN_POWER_COMPARE_SINGLE_DIALOG, () => ({ type: EQUIP, roleInfo: shownRival() }));
