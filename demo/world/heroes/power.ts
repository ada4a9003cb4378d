import type { Message } from '#core/net/codec';
import type { p_goods, p_hero } from '#core/net/sharedRecords';
import { m_hero_update_fight_toc } from '#modules/heroes/hero/heroMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { collectGains } from '../adventures/heroCollect.ts';
import { summed } from '../costs.ts';
import { fashionGains, jointGains } from '../events/fashions.ts';
import { soulGains } from '../gear/castingSoul.ts';
import { wornBy } from '../gear/equip.ts';
import { commonSymbolGains, placeGains } from '../gear/familySymbol.ts';
import { carveSuitGains, gearGains, starTalentGains } from '../gear/forge.ts';
import { haloGains, masterGains } from '../gear/halos.ts';
import { equipmentGains } from '../gear/lordEquipment.ts';
import { weaponPower } from '../gear/master.ts';
import { mountGains } from '../gear/ride.ts';
import { mountBookGains } from '../gear/rideBook.ts';
import { itemOf, suits } from '../items/itemTypes.ts';
import { badgeGains } from '../people/titles.ts';
import { change, roleOf } from '../role.ts';
import { fateGains } from './buddy.ts';
import { tacticGains, titleGains } from './cheerPrefix.ts';
import { arm, lineUpOf, rosterOf } from './heroes.ts';
import { skinGains } from './heroSkin.ts';
import { warSoulGains } from './heroSouls.ts';
import { biographyGains } from './lieZhuan.ts';
import { totemGains } from './totems.ts';
import { starGains } from './xingTu.ts';
import { chartGains } from './zhenTu.ts';

const powerCode = 6;
const highestPowerCode = 36;

/** What heroes grow by their lord's weapons: a step for each so much of the weapons' power. */
const powerPerStep = 600;

/** What all heroes have from their lord's equipment and collections. */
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
];

/** Whoever shares in the temple has the equipment, the mount and the souls of its main hero. */
export const outfitOf = ({ hero_id, temple_hero_id }: p_hero) => temple_hero_id || hero_id;

export const suitGains = (worn: readonly p_goods[]) =>
  suits
    .filter(({ suit_id, num }) => worn.filter(({ type_id }) => itemOf(type_id)?.suit_id === suit_id).length >= num)
    .map(({ gain }) => gain);

/** What a hero has for himself. */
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
 * Heroes whose gear, or what their lord has for them, has changed since the last look.
 * Whoever waits shows the strength that he will march with: so players see whom to take.
 */
function armHeroes(player: Player): Message[] {
  const gift = Math.ceil(weaponPower(player) / powerPerStep);
  const shared = collections.flatMap((gainsOf) => gainsOf(player));
  return rosterOf(player).flatMap((hero) => {
    const { hero_id } = hero;
    const worn = wornBy(player, outfitOf(hero));
    if (!arm(hero, gift, summed([...shared, ...ownGains(player, hero, worn)]))) return [];
    return [new m_hero_update_fight_toc({ hero_id, power: hero.power, fight: hero.fight })];
  });
}

const countedOf = perPlayer(() => ({ power: 0 }));

/** The player's power is that of the heroes in his main line-up, with everything that they have. */
export function countPower(player: Player): Message[] {
  const changes = armHeroes(player);
  const lineUp = lineUpOf(player);
  const heroes = rosterOf(player).filter(({ hero_id }) => lineUp.includes(hero_id));
  const power = heroes.reduce((sum, hero) => sum + hero.power, 0);
  const counted = countedOf(player);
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

/** Power follows whatever makes heroes stronger. */
export const power = feature().afterwards(countPower);
