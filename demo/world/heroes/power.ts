import type { Message } from '#core/net/codec';
import type { p_goods, p_hero } from '#core/net/sharedRecords';
import { m_hero_update_fight_toc } from '#modules/heroes/hero/heroMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { collectGains } from '../adventures/heroCollect.ts';
import { summed } from '../costs.ts';
import { fashionGains, jointGains } from '../events/fashions.ts';
import { soulGains } from '../gear/castingSoul.ts';
import { wornBy } from '../gear/equip.ts';
import { carveSuitGains, gearGains, starTalentGains } from '../gear/forgeGains.ts';
import { haloGains, masterGains } from '../gear/halos.ts';
import { equipmentGains } from '../gear/lordEquipment.ts';
import { weaponPower } from '../gear/master.ts';
import { mountGains } from '../gear/ride.ts';
import { mountBookGains } from '../gear/rideBook.ts';
import { commonSymbolGains, placeGains } from '../gear/symbolGains.ts';
import { suits } from '../items/equipment.ts';
import { itemOf } from '../items/itemTypes.ts';
import { badgeGains } from '../people/titles.ts';
import { change, roleOf } from '../role.ts';
import { fateGains } from './buddy.ts';
import { tacticGains, titleGains } from './cheerPrefix.ts';
import { arm, lineUpOf, rosterOf } from './heroes.ts';
import { skinGains } from './heroSkin.ts';
import { warSoulGains } from './heroSouls.ts';
import { biographyGains } from './lieZhuan.ts';
import { reinforcementGains } from './reinforcements.ts';
import { totemGains } from './totems.ts';
import { starGains } from './xingTu.ts';
import { chartGains } from './zhenTu.ts';

const powerCode = 6;
const highestPowerCode = 36;

/** The divine weapons make heroes grow by one step for each so much of their power. */
const powerPerStep = 600;

/** What makes all heroes stronger: the lord's equipment and all collections. */
const collections = [
  equipmentGains,
  fateGains,
  titleGains,
  badgeGains,
  soulGains,
  chartGains,
  mountBookGains,
  biographyGains,
  fashionGains,
  skinGains,
  totemGains,
  collectGains,
  commonSymbolGains,
  haloGains,
  starGains,
  reinforcementGains,
];

/** The hero whose gear, mount and souls count for this one. In the temple these are those of the main hero. */
export const outfitOf = ({ hero_id, temple_hero_id }: p_hero) => temple_hero_id || hero_id;

export const suitGains = (worn: readonly p_goods[]) =>
  suits
    .filter(({ suit_id, num }) => worn.filter(({ type_id }) => itemOf(type_id)?.suit_id === suit_id).length >= num)
    .map(({ gain }) => gain);

/** What a hero gains by things that are his alone. */
const ownGains = (player: Player, hero: p_hero, worn: readonly p_goods[]) => [
  ...tacticGains(player, hero),
  ...jointGains(player, hero),
  ...warSoulGains(player, outfitOf(hero)),
  ...placeGains(player, hero),
  ...suitGains(worn),
  ...masterGains(worn),
  ...carveSuitGains(worn),
  ...starTalentGains(worn),
  ...gearGains(worn),
  ...mountGains(worn),
];

/**
 * Brings the support of all heroes up to date, and returns those who have changed. Resting heroes are included, so that
 * players see whom to take.
 */
function armHeroes(player: Player): Message[] {
  const gift = Math.ceil(weaponPower(player) / powerPerStep);
  const shared = summed(collections.flatMap((gainsOf) => gainsOf(player)));
  return rosterOf(player).flatMap((hero) => {
    const { hero_id } = hero;
    const worn = wornBy(player, outfitOf(hero));
    if (!arm(hero, gift, summed([...shared, ...ownGains(player, hero, worn)]))) return [];
    return [new m_hero_update_fight_toc({ hero_id, power: hero.power, fight: hero.fight })];
  });
}

/** The player's power, and the title that he wore when it was counted. */
const countedOf = perPlayer(() => ({ power: 0, title: 0 }));

const titleOf = (player: Player) => roleOf(player).base.title.key;

/** Counts the player's power, which is that of his main line-up, and tells what has changed. */
export function countPower(player: Player): Message[] {
  const changes = armHeroes(player);
  const lineUp = lineUpOf(player);
  const heroes = rosterOf(player).filter(({ hero_id }) => lineUp.includes(hero_id));
  const power = heroes.reduce((sum, hero) => sum + hero.power, 0);
  const counted = countedOf(player);
  counted.title = titleOf(player);
  if (power === counted.power) return changes;
  counted.power = power;
  const { attr } = roleOf(player);
  const isHigher = power > attr.max_power;
  return [
    ...changes,
    change(player, 'power', powerCode, power - attr.power),
    ...(isHigher ? [change(player, 'max_power', highestPowerCode, power - attr.max_power)] : []),
  ];
}

/**
 * Counts the power anew after each request, as many of them make heroes stronger. A title may be won by others, while the
 * player does nothing.
 */
export const power = feature()
  .afterwards(countPower)
  .happens(1, (player) => (countedOf(player).title === titleOf(player) ? undefined : countPower(player)));
