import { GameConst } from '#core/constants/GameConst';
import { m_war_fight_help_toc, p_war_fight_help } from '#modules/wars/war/warMessages';
import { personNamed } from '../../content/people.ts';
import type { WarCity } from './Realm.ts';
import type { War } from './War.ts';

/** The head that the list shows for a horde, which has no leader. */
const rebel = personNamed('张角').id;
/** How long the player may look at the list and choose a team. */
const secondsToDecide = 20;
const helpRewards = [GameConst.ITEM_TYPE_GONG_JI];

/** A fight for a city, or a rally before one, as the list of fights shows it. */
function fightIn({ legions }: War, { id, siege, owner, ralliedBy, ralliedUntil }: WarCity): p_war_fight_help {
  const family_id = siege?.attackingLegion ?? ralliedBy;
  const attacker = legions.get(family_id)?.info;
  const isHorde = family_id === 0;
  return new p_war_fight_help({
    family_id,
    head: isHorde ? rebel : (attacker?.owner_head ?? 0),
    robot_type: isHorde ? 1 : 0,
    city_id: id,
    time: siege?.begins ?? ralliedUntil,
    owner_family_id: owner,
    family_name: siege?.attackerName ?? attacker?.family_name ?? '',
    flag: attacker?.flag_name ?? '',
    owner_family_name: legions.get(owner)?.info.family_name ?? '',
    rewards: helpRewards,
  });
}

/** The list of fights, sorted by what they mean to a legion. */
export function fightHelp(war: War, own: number): m_war_fight_help_toc {
  const record = (city: WarCity) => fightIn(war, city);
  const isWithinReach = (city: WarCity) => city.siege!.attackingLegion !== own || canJoin(war, own, city);
  const fights = [...war.cities.values()].filter((city) => city.siege && isWithinReach(city));
  const hordes = fights.filter(isRaided);
  const wars = fights.filter((city) => !isRaided(city));
  const isRalliedByUs = ({ siege, ralliedBy, ralliedUntil }: WarCity) =>
    !siege && ralliedBy === own && ralliedUntil > war.now;
  const isFocus = ({ order }: WarCity) => order?.family_id === own && own > 0;
  const isOurs = ({ siege }: WarCity) => siege!.attackingLegion === own;
  const isTheirs = ({ owner }: WarCity) => owner === own && own > 0;
  const attacks = [...wars.filter(isOurs), ...[...war.cities.values()].filter(isRalliedByUs)];
  const others = wars.filter((city) => !isOurs(city) && !isTheirs(city) && !isFocus(city));
  // While some fights need the player, those that he can only look at are left out of the list.
  const isNeeded = attacks.length + wars.filter(isTheirs).length + hordes.length > 0;
  return new m_war_fight_help_toc({
    self_declare: attacks.map(record),
    enemy_declare: wars.filter(isTheirs).map(record),
    focus_list: wars.filter((city) => isFocus(city) && !isOurs(city) && !isTheirs(city)).map(record),
    robot_declare: hordes.map(record),
    other_declare: isNeeded ? [] : others.map(record),
    notices: [...war.cities.values()].flatMap(({ order }) => (order?.family_id === own ? order : [])),
  });
}

/** Whether the player's teams can still come to an attack of his legion, or take part in it already. */
export function canJoin(war: War, own: number, city: WarCity): boolean {
  // If the legion has lost the land beside the city, nobody can follow its armies there.
  if (!war.borders(own, city)) return false;
  const { siege, id } = city;
  const teams = [...war.armies.values()].filter(({ isLedByServer }) => !isLedByServer);
  if (!siege?.hasBegun || teams.some(({ march, city: place }) => (march?.to ?? place) === id)) return true;
  const arrivals = teams.filter(({ isFree }) => isFree).map((team) => war.secondsTo(team, id));
  return Math.min(...arrivals) + secondsToDecide < siege.secondsToFall;
}

const isRaided = ({ siege }: WarCity) => siege?.attackingLegion === 0;
