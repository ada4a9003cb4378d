/*
 * Checks that upgrades made outside the hero's own page still reach his power. Each test sends a
 * request to the demo server, gives the answer 400 ms on the stage and compares the power in
 * HeroDataCenter with the value read before. Only the direction counts, not the amount.
 */
import { expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { send } from '#core/net/send';
import { m_role_equip_operate_tos } from '#modules/gear/master/masterMessages';
import { m_nation_halo_upgrade_tos } from '#modules/gear/masterHalo/masterHaloMessages';
import { RideDataCenter } from '#modules/gear/ride/RideDataCenter';
import { m_ride_upgrade_tos } from '#modules/gear/ride/rideMessages';
import { useDemoWorld } from '#test/demoGame';
import { EHeroSoulOptionType } from '../heroSoul/HeroSoulDataCenter.ts';
import { m_hero_soul2_op_tos } from '../heroSoul/heroSoulMessages.ts';
import { EHeroTempleOperateType } from '../heroTemple2/HeroTemple2DataCenter.ts';
import { m_temple_operate_tos } from '../heroTemple2/heroTemple2Messages.ts';
import { TotemUpgrade } from '../heroTuTeng/HeroTuTengDataCenter.ts';
import { m_totem_upgrade_tos } from '../heroTuTeng/heroTuTengMessages.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';

const demo = useDemoWorld();
const hero_id = 1;
const powerOf = (heroId: number) => HeroDataCenter.instance.getHero(heroId)!.power;
/**
 * A function, because the mount can be looked up only once a test has entered the world.
 */
const mount = () => HeroEquipManager.instance.getHeroEquipbyKind(hero_id, ItemConst.ITEM_KIND_RIDE)!.oid;

// The rows hold functions for the same reason: the table is built when the module loads, the
// requests only after demo.enter().
test.each([
  ['a totem', () => new m_totem_upgrade_tos({ totem_id: 1001, up_type: TotemUpgrade.level })],
  ['a war soul', () => new m_hero_soul2_op_tos({ op_type: EHeroSoulOptionType.upLv, hero_id, slot: 1 })],
  ['a halo', () => new m_nation_halo_upgrade_tos({ type: 1 })],
  [
    'a piece of the lord’s equipment',
    () => new m_role_equip_operate_tos({ op_type: 1, kind: ItemConst.ITEM_KIND_ROLE_WEAPON, num: 1 }),
  ],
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
  const before = powerOf(hero_id);
  send(raise());
  game.stage.wait(400);
  expect(powerOf(hero_id)).toBeGreaterThan(before);
});

test('a hero in the temple also gains by the souls of his main hero', () => {
  const game = demo.enter();
  // The last hero of the list is the guest; he has to be another than hero 1, who becomes the main
  // hero.
  const guest = HeroDataCenter.instance.hero_list.at(-1)!.hero_id;
  const { LOAD_MAIN_HERO, UNLOCK_GRID, LOAD_SHARE_HERO } = EHeroTempleOperateType;
  const place = { row_id: 1, grid_id: 1 };
  // All three requests concern the same place: the main hero moves in, the grid is unlocked, and
  // then the guest takes it.
  send(new m_temple_operate_tos({ ...place, op_type: LOAD_MAIN_HERO, hero_id }));
  send(new m_temple_operate_tos({ ...place, op_type: UNLOCK_GRID }));
  send(new m_temple_operate_tos({ ...place, op_type: LOAD_SHARE_HERO, hero_id: guest }));
  game.stage.wait(400);
  // Read only after the guest has moved in, so that whatever the temple itself changes isn't taken
  // for the gain from the soul.
  const before = powerOf(guest);
  send(new m_hero_soul2_op_tos({ op_type: EHeroSoulOptionType.upLv, hero_id, slot: 1 }));
  game.stage.wait(400);
  expect(powerOf(guest)).toBeGreaterThan(before);
});
