import { expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { send } from '#core/net/send';
import { m_nation_halo_upgrade_tos } from '#modules/gear/masterHalo/masterHaloMessages';
import { RideDataCenter } from '#modules/gear/ride/RideDataCenter';
import { m_ride_upgrade_tos } from '#modules/gear/ride/rideMessages';
import { useDemoWorld } from '#test/demoGame';
import { EHeroSoulOptionType } from '../heroSoul/HeroSoulDataCenter.ts';
import { m_hero_soul2_op_tos } from '../heroSoul/heroSoulMessages.ts';
import { TotemUpgrade } from '../heroTuTeng/HeroTuTengDataCenter.ts';
import { m_totem_upgrade_tos } from '../heroTuTeng/heroTuTengMessages.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';

const demo = useDemoWorld();
const hero_id = 1;
const mount = () => HeroEquipManager.instance.getHeroEquipbyKind(hero_id, ItemConst.ITEM_KIND_RIDE)!.oid;

test.each([
  ['a totem', () => new m_totem_upgrade_tos({ totem_id: 1001, up_type: TotemUpgrade.level })],
  ['a war soul', () => new m_hero_soul2_op_tos({ op_type: EHeroSoulOptionType.upLv, hero_id, slot: 1 })],
  ['a halo', () => new m_nation_halo_upgrade_tos({ type: 1 })],
  [
    'the gear of a mount',
    () =>
      new m_ride_upgrade_tos({
        type: RideDataCenter.TYPE_UPDATE_HUNLIAN,
        hero_id,
        goods_id: mount(),
        slot: 1,
      }),
  ],
])('%s that is raised makes its heroes stronger', (_, raise) => {
  const game = demo.enter();
  const power = () => HeroDataCenter.instance.getHero(hero_id)!.power;
  const before = power();
  send(raise());
  game.stage.wait(400);
  expect(power()).toBeGreaterThan(before);
});
