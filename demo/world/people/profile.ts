import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_goods, p_hero_profile, p_ride_slot, type p_role_profile, p_sweapon } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { m_role_look_profile_toc, m_role_look_profile_tos, p_show_weapon } from '#modules/people/role/roleMessages';
import { divineWeapons } from '../../content/divineWeapons.ts';
import { people } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { soulsOf } from '../gear/castingSoul.ts';
import { mountSkill } from '../gear/equip.ts';
import { last } from '../gear/forgeSteps.ts';
import { weaponOf } from '../gear/lordItems.ts';
import { symbolsOf } from '../gear/symbols.ts';
import { raiseTo, trained } from '../heroes/heroes.ts';
import { soulsOfOthers } from '../heroes/heroSouls.ts';
import { chartsOf } from '../heroes/zhenTu.ts';
import { equipment, mounts } from '../items/equipment.ts';
import { withLegion } from '../legion/legions.ts';
import { levelGiftsAt } from '../levels.ts';
import { everybody, others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { type FightMode, ownSide, rivalSide } from '../sides.ts';

const contest = GameConst.MATCH_TYPE_CONTEST;

/** The players of other servers, whom one only meets in the wars between servers. These add them here. */
export const foreignLords: p_role_profile[] = [];
export const playerOf = (roleId: number) => [...everybody, ...foreignLords].find(({ role_id }) => role_id === roleId);
const gone = () => refusal('该玩家不存在');

const heroesPerPlayer = 6;

type Rival = Pick<p_role_profile, 'role_id' | 'level' | 'power' | 'prefix'>;

/** The six heroes of another player. Together they have his power. */
export function heroesOf(owner: Omit<Rival, 'prefix'>): p_hero_profile[] {
  const profiles = traineesOf(owner);
  const heroes = profiles.map(({ hero_info }) => hero_info);
  const share = owner.power / heroes.reduce((sum, { power }) => sum + power, 0);
  for (const hero of heroes) raiseTo(hero, hero.power * share);
  return profiles;
}

/** How well other players of a level have trained their heroes: as well as this player will have at the same level. */
function trainingAt(level: number) {
  const best = Math.round(level * (1 + level / 190));
  return { best, step: Math.round(best / 18) };
}

/** The heroes of another player as their levels make them, before they are raised to his power. */
export function traineesOf(owner: Pick<p_role_profile, 'role_id' | 'level' | 'power'>): p_hero_profile[] {
  const { role_id, level } = owner;
  const training = trainingAt(level);
  return Array.from({ length: heroesPerPlayer }, (_, place) => {
    const { id } = people[(role_id * 7 + place * 5) % people.length];
    return new p_hero_profile({
      hero_info: trained(id, training, place),
      equips: [...armourOf(owner, place), ...mountOf(owner, place)],
      hero_soul: soulsOfOthers(place + 1, level),
    });
  });
}

const { QUALITY_ORANGE: orange, QUALITY_RED: red, QUALITY_GOLD: golden } = ColorUtil;

/**
 * The equipment of another player's hero: the better, the more power his lord has. Heroes further back have plainer
 * pieces.
 */
export function armourOf({ power, level }: Pick<p_role_profile, 'power' | 'level'>, place: number): p_goods[] {
  const finest = power >= 600_000 ? golden : power >= 350_000 ? red : orange;
  const strength = Math.min(level, last.strength);
  return equipment
    .filter(({ color }) => color === finest - Math.floor(place / 2))
    .map(({ type_id, kind, name }, index) => new p_goods({ id: index + 1, type_id, kind, name, num: 1, strength }));
}

const powerPerRider = 300_000;

/** The mount of another player's hero. Strong lords have some for those in front. */
function mountOf({ role_id, power }: Pick<p_role_profile, 'role_id' | 'power'>, place: number): p_goods[] {
  if (power < powerPerRider * (place + 1)) return [];
  const { type_id, kind, name } = mounts[(role_id + place) % mounts.length];
  const ride_slots = [new p_ride_slot({ slot: 1, skill_id: mountSkill, skill_lv: 2 })];
  return [new p_goods({ id: 100, type_id, kind, name, num: 1, strength: 12, star: 2, ride_slots })];
}

const powerPerStar = 60_000;
const starsPerWeapon = 4;
const lastStar = 7;

/**
 * The divine weapons of another player: the stronger he is, the more he has and the more stars they have. He carries
 * the first one.
 */
function weaponsOf({ role_id, power }: p_role_profile): p_sweapon[] {
  const stars = Math.max(2, Math.round(power / powerPerStar));
  const count = Math.min(divineWeapons.length, Math.ceil(stars / starsPerWeapon));
  return Array.from({ length: count }, (_, place) => {
    const type_id = weaponOf(1 + ((role_id + place) % divineWeapons.length));
    return new p_sweapon({ type_id, star: Math.min(lastStar, Math.ceil((stars - place) / count)) });
  });
}

/** All that others can see of a player. */
export function lookOf(profile: p_role_profile) {
  const { role_id } = profile;
  const all_weapons = weaponsOf(profile);
  const hero_list = heroesOf(profile);
  return {
    role_id,
    profile,
    hero_list,
    fighter_id_list: hero_list.map(({ hero_info }) => hero_info.hero_id),
    weapon_info: new p_show_weapon({ load_list: [all_weapons[0].type_id], all_weapons }),
    zhentu_info: chartsOf(profile),
    casting_info: soulsOf(profile),
    bingfu_info: symbolsOf(profile),
  };
}

/**
 * The opponents in each type of fight, with the strength that they show there. Type 0 gives the strength that the
 * player knows them by elsewhere.
 */
export const metIn = new Map<number, (player: Player, roleId: number) => p_role_profile | undefined>();

/** The power that others showed when the player last looked at them, by their ids. */
export const powersSeenBy = perPlayer(() => new Map<number, number>());

function lookAt({ role_id, way, match_type }: m_role_look_profile_tos, player: Player) {
  const found = metIn.get(match_type)?.(player, role_id) ?? playerOf(role_id);
  if (!found) return gone();
  powersSeenBy(player).set(role_id, found.power);
  return new m_role_look_profile_toc({ ...lookOf(found), profile: withLegion(player, found), way, match_type });
}

/**
 * The side of another player, as strong as his power says. With a higher `weight`, a difference of power counts more,
 * and a line-up can make up for less of it.
 */
export function foesOf(player: Player, matchType: number, rival: Rival, weight = 2): Combatant[] {
  const ratio = rival.power / roleOf(player).attr.power;
  const heroes = heroesOf(rival).map(({ hero_info }) => hero_info);
  return rivalSide(player, ownSide(player, matchType), rival, heroes, ratio ** weight);
}

/** Friendly fights against the heroes of another player. They cost nothing and bring nothing. */
export const duels: FightMode = {
  begin: (_, target) => (playerOf(target) ? [] : gone()),
  foes: (player, target) => foesOf(player, contest, playerOf(target)!),
  nameOf: (target) => playerOf(target)!.role_name,
  end: () => [],
};

/** The profiles of players, and friendly fights. */
export const profile = feature()
  .table(tables.cfg_pvp_map, [{ mapId: contest, match_type: contest, scenename: 'arena', name: '切磋' }])
  .answer(m_role_look_profile_tos, lookAt)
  .opensWith(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, () => ({
    old_level: 68,
    new_level: 69,
    old_vip: 8,
    new_vip: 8,
    goodsList: levelGiftsAt(2).map(([item, num]) => ({ item, num })),
  }))
  .opensWith(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, () => heroesOf(others[0])[0]);
