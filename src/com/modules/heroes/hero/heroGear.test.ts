/*
 * Checks how heroes put on, take off and exchange equipment, by playing the demo game. A test
 * opens a hero's page with `openInfo`, taps buttons or sends requests, and reads the outcome from
 * `HeroEquipManager` or from the screen. `game.server` stands at the other end: it answers, and a
 * test can make it refuse, delay or push messages. Where a test changes the demo player's bag, it
 * also has to push a message, since the client only knows what it was told.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send } from '#core/net/send';
import { p_hero_equip, p_ride_slot } from '#core/net/sharedRecords';
import { mountSkill } from '#demo/world/gear/equip';
import { loyalMount, mounts } from '#demo/world/items/equipment';
import { bagOf, changed } from '#demo/world/items/items';
import { refusal } from '#demo/world/refusal';
import { engine } from '#engine/Engine';
import { EquipNotUploadDialog } from '#modules/gear/equip/dialog/EquipNotUploadDialog';
import { m_equip_info_update_toc, m_equip_load_tos, m_equip_unload_tos } from '#modules/gear/equip/equipMessages';
import { EquipLoadItem } from '#modules/gear/equip/view/EquipLoadItem';
import { m_bag_goods_list_toc } from '#modules/items/bag/bagMessages';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { useDemoWorld } from '#test/demoGame';
import { HeroInfoDialog } from './dialog/HeroInfoDialog.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';
import { m_equip_auto_load_tos } from './heroMessages.ts';
import { closeCelebration, openInfo, reads } from './heroScreens.fixture.ts';

const demo = useDemoWorld();

test('a hero puts on the best that he may wear, and takes all off; a double tap doesn’t do both', () => {
  const game = openInfo(demo.enter(), 4, HeroDataCenter.TAB_SUM);
  const worn = () => HeroEquipManager.instance.getAllEquips(4).map(({ name }) => name);
  game.tapOn('一键穿戴');
  // "Take off" stands now where "Put on" was: a quick second tap must not take off what the first one has put on.
  game.stage.tapAt(engine.pointer.x, engine.pointer.y);
  // Leaves time for a wrongly accepted second tap to show in the list below.
  game.stage.wait(1000);
  expect(worn()).toEqual(['龙鳞剑', '龙鳞甲', '龙鳞盔', '龙鳞靴', '的卢']);
  closeCelebration(game);
  game.tapOn('一键卸下');
  expect(worn()).toEqual([]);
});

test('mounts that don’t suit the hero neither offer to put on more nor keep him from putting on the rest', () => {
  const game = openInfo(demo.enter(), 4, HeroDataCenter.TAB_SUM);
  game.tapOn('一键穿戴');
  const { career } = ConfigManager.cfg_hero_baseCache.get(HeroDataCenter.instance.getHero(4)!.type_id)!;
  // The first skill suits all careers, the next two one career each: this one isn't that of the hero.
  const skill_id = mountSkill + (career === 2 ? 2 : 1);
  const ride_slots = [new p_ride_slot({ slot: 1, skill_id, skill_lv: 1 })];
  game.server.push(
    changed(
      bagOf(game.player).add(loyalMount.type_id, 1, { strength: 30, star: 3 }),
      bagOf(game.player).add(mounts[1].type_id, 1, { ride_slots }),
    ),
  );
  game.stage.wait(500);
  // The button still offers to take off: neither of the new mounts counts as something better to
  // put on.
  reads(game, '一键卸下');
  const weapon = () => HeroEquipManager.instance.getHeroEquipbyKind(4, ItemConst.ITEM_KIND_WEAPON);
  // With the weapon off, there is something to put on again. It only comes back if the unsuitable
  // mounts in the bag don't spoil the request for the whole set.
  send(new m_equip_unload_tos({ hero_id: 4, goods_id: weapon()!.oid }));
  game.stage.wait(500);
  closeCelebration(game);
  game.tapOn('一键穿戴');
  expect(weapon()?.name).toBe('龙鳞剑');
});

test('if a place stays empty because the hero’s level is too low for all pieces, the player is told', () => {
  const game = openInfo(demo.enter(), 4, HeroDataCenter.TAB_SUM);
  const { level } = HeroDataCenter.instance.getHero(4)!;
  // Only weapons above the hero's level stay in the bag, so his weapon place must remain empty
  // although the bag still holds some.
  for (const { oid, item } of GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_WEAPON)) {
    if (item.min_hero_lv <= level) bagOf(game.player).take(oid);
  }
  game.server.push(new m_bag_goods_list_toc({ bag_id: 1, goods: bagOf(game.player).goods }));
  game.tapOn('一键穿戴');
  // One less than the five pieces of the first test: the weapon is missing.
  expect(HeroEquipManager.instance.getAllEquips(4)).toHaveLength(4);
  // This button belongs to the message, so finding it proves that the message is shown.
  game.tapOn('去升级');
  reads(game, '77级');
});

test('after a refused request to put on everything, a single piece raises no message about empty places', () => {
  const game = openInfo(demo.enter(), 4, HeroDataCenter.TAB_SUM);
  game.server.answer(m_equip_auto_load_tos, () => refusal('稍后再试'));
  game.tapOn('一键穿戴');
  const [armour] = GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_ARMOR);
  // One piece leaves the other places empty. If the refused request still counted as open, this
  // answer would be taken for its result and raise the message.
  send(new m_equip_load_tos({ hero_id: 4, goods_id: armour.oid }));
  game.stage.wait(1000);
  expect(HeroEquipManager.instance.getAllEquips(4)).toHaveLength(1);
  expect(game.findAll(EquipNotUploadDialog)).toEqual([]);
});

test('no message about empty places shows if the player has turned to another hero before the answer', () => {
  const game = openInfo(demo.enter(), 4, HeroDataCenter.TAB_SUM);
  const [best] = GoodsManager.instance
    .GetBagEquipListByKind(ItemConst.ITEM_KIND_WEAPON)
    .sort((a, b) => b.item.min_hero_lv - a.item.min_hero_lv);
  // Hero 5 is made to meet the conditions for the message: his places are empty, and his level is
  // one below what the best weapon asks for. Only the fact that the request was for hero 4 can
  // keep the message away.
  const next = HeroDataCenter.instance.getHero(5)!;
  next.level = best.item.min_hero_lv - 1;
  game.server.push(new m_equip_info_update_toc({ equip: new p_hero_equip({ hero_id: 5, equips: [] }) }));
  // The answer has to be slow enough for the tap on the arrow to come first.
  game.server.delayMs = 1000;
  game.tapOn('一键穿戴');
  game.tap(game.findAll(HeroInfoDialog)[0].rightBtn);
  game.server.delayMs = 0;
  game.server.finish();
  game.stage.wait(400);
  // Proves that the answer for hero 4 did arrive while hero 5 was selected. Without this, the
  // absence of the message would prove nothing.
  expect([HeroDataCenter.instance.select_hero_id, HeroEquipManager.instance.getAllEquips(4).length > 0]).toEqual([
    5,
    true,
  ]);
  expect(game.findAll(EquipNotUploadDialog)).toEqual([]);
});

test('two heroes exchange what they wear, and a set that the server changes is worn at once', () => {
  const game = openInfo(demo.enter(), 4, HeroDataCenter.TAB_SUM);
  const weaponOf = (heroId: number) =>
    HeroEquipManager.instance.getHeroEquipbyKind(heroId, ItemConst.ITEM_KIND_WEAPON)?.oid;
  game.tapOn('一键穿戴');
  const [first, fourth] = [weaponOf(1), weaponOf(4)];
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 4, equip_type: ItemConst.ITEM_KIND_WEAPON });
  // The list also offers what other heroes wear, here the weapon of hero 1. Choosing it gives him
  // the weapon of hero 4 in return.
  const row = game.findAll(EquipLoadItem).find(({ goodsItem }) => goodsItem.goodsVo?.oid === first)!;
  game.tap(row.loadBtn);
  expect([weaponOf(1), weaponOf(4)]).toEqual([fourth, first]);
  // The message holds the whole set of one hero: an empty list strips hero 4 and leaves hero 1 as
  // he is.
  game.server.push(new m_equip_info_update_toc({ equip: new p_hero_equip({ hero_id: 4, equips: [] }) }));
  expect([weaponOf(1), weaponOf(4)]).toEqual([fourth, undefined]);
});
