import { expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { bagOf, changed, gone } from '#demo/world/items/items';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { useDemoWorld } from '#test/demoGame';

const demo = useDemoWorld();
const stacks = () => GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_HERO_CHIP);

test('chosen chips are sold after a question, for what they are worth', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SELL_DIALOG, ItemConst.TYPE_DEBRIS);
  game.tapOn('出 售');
  expect(game.texts).toContain('当前没有可出售的碎片');
  const chips = stacks().find(({ name }) => name === '许褚碎片');
  const before = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_HERO_HUN);
  game.tapOn(chips!.name);
  game.tapOn('出 售');
  game.tapOn('确 认');
  const gained = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_HERO_HUN) - before;
  expect(gained).toBe(chips!.item.sell_price * chips!.num);
  expect(stacks().some(({ oid }) => oid === chips!.oid)).toBe(false);
});

test('what was sold before the line was cut is offered no more', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SELL_DIALOG, ItemConst.TYPE_DEBRIS);
  game.tapOn('许褚碎片');
  const sold = stacks().find(({ name }) => name === '许褚碎片')!;
  bagOf(game.player).take(sold.oid);
  game.server.push(changed(gone(sold.oid)));
  game.stage.wait(100);
  expect(game.texts).toContain('已经选择数量：0');
  expect(game.texts).not.toContain('许褚碎片');
});
