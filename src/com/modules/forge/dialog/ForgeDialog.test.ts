/*
 * Plays through strengthening in the forge dialog of a demo game and checks both the texts on the
 * screen and the strength of the pieces. Most cases open the dialog through openForge, tap a
 * button and then read the result from HeroEquipManager or from the role's attributes. The cases
 * cover a single level, five levels for all pieces, the limits of role level and silver, and a
 * piece that nobody wears.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { attributes } from '#demo/world/attributes';
import { bag } from '#demo/world/bag';
import { equip } from '#demo/world/equip';
import { forge } from '#demo/world/forge';
import { halos } from '#demo/world/halos';
import { heroes } from '#demo/world/heroes';
import { items } from '#demo/world/items';
import { roleOf } from '#demo/world/role';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BagController } from '../../bag/BagController.ts';
import { GoodsManager } from '../../bag/GoodsManager.ts';
import { CommonController } from '../../common/CommonController.ts';
import { TipsController } from '../../common/TipsController.ts';
import { EquipController } from '../../equip/EquipController.ts';
import { GoodsController } from '../../goods/GoodsController.ts';
import { HeroController } from '../../hero/HeroController.ts';
import { HeroEquipManager } from '../../hero/HeroEquipManager.ts';
import { RoleController } from '../../role/RoleController.ts';
import { ForgeController } from '../ForgeController.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';

const demo = useDemoWorld(
  [attributes, items, bag, heroes, halos, equip, forge],
  [
    RoleController,
    BagController,
    GoodsController,
    HeroController,
    EquipController,
    ForgeController,
    CommonController,
    TipsController,
  ],
);

const { TYPE_FORGE } = ForgeDataCenter;

/** The first hero wears four red pieces; the weapon is finished. */
const wornBy = (heroId: number) => HeroEquipManager.instance.getEquips(heroId);
/**
 * Levels come in the order of the worn pieces, so place 1 of openForge is the second number here.
 */
const levelsOf = (heroId: number) => wornBy(heroId).map(({ strength }) => strength);

function openForge(game: DemoGame, child_id = TYPE_FORGE, place = 1, hero_id = 1): void {
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG, { child_id, hero_id, goodsVO: wornBy(hero_id)[place] });
}

test('a piece grows for silver, all together by five levels, never above the role', () => {
  const game = demo.enter();
  const { attr } = roleOf(game.player);
  // Taken before any tap, because attr is the live record that the game changes.
  const silver = attr.silver;
  openForge(game);
  game.tapOn('强 化');
  expect(game.texts).toContain('当前强化：21生命：7875');
  expect(levelsOf(1)).toEqual([60, 21, 20, 20]);
  expect(attr.silver).toBe(silver - 10_500);

  game.tapOn('一键强化');
  game.tapOn('确 认');
  // Five more for each piece below its end: 21 becomes 26 and 20 becomes 25, while the finished
  // weapon stays at 60.
  expect(levelsOf(1)).toEqual([60, 26, 25, 25]);
  // All four have reached the master's next level.
  expect(game.texts).toContain('全身装备强化至25级');
  game.stage.wait(2000);
  expect(game.texts).not.toContain('全身装备强化至25级');

  // The chosen piece is at 26 by now. A role of the same level already stops it, since the limit
  // is reached at equality.
  attr.level = 26;
  game.tapOn('强 化');
  expect(game.texts).toContain('装备强化等级上限为主角等级');
});

test('too little silver leads to where it comes from', () => {
  const game = demo.enter();
  roleOf(game.player).attr.silver = 100;
  openForge(game);
  game.tapOn('强 化');
  expect(game.texts).toContain('银币数量不足');
  // A refused request must leave all levels as they were.
  expect(levelsOf(1)).toEqual([60, 20, 20, 20]);
});

test('a piece of the bag is worked on alone', () => {
  const game = demo.enter();
  const goodsVO = GoodsManager.instance.GetBagEquipList(2)[0]!;
  // Without a hero_id the piece counts as not worn, which decides the answer to the last tap.
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG, { goodsVO });
  game.tapOn('强 化');
  // The piece is looked up again by its oid, as goodsVO still holds the level from before the tap.
  expect(GoodsManager.instance.getGoodsById(goodsVO.oid)?.strength).toBe(goodsVO.strength + 1);
  expect(game.texts.some((text) => text.startsWith(`当前强化：${goodsVO.strength + 1}`))).toBe(true);
  game.tapOn('一键强化');
  expect(game.texts).toContain('请先穿戴装备');
});
