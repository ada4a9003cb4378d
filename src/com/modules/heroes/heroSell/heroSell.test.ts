/*
 * Tests the chip sale in the demo game: a sale after confirmation, a stack that vanishes while it
 * is ticked, and the way to the shop from an empty list. Changes are pushed from the demo server,
 * and the results are read from the dialog's texts and from GoodsManager.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { bagOf, changed, gain, gone } from '#demo/world/items/items';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { useDemoWorld } from '#test/demoGame';

const demo = useDemoWorld();
/**
 * Both dialogs have to follow showRecharge once the bag is empty.
 */
const emptyBags = [ModuleCommand.OPEN_HERO_SELL_DIALOG, ModuleCommand.OPEN_FAMILY_SYMBOL_GEM_BAG_DIALOG] as const;
/**
 * A function, so that each call sees the bag as it is at that moment.
 */
const stacks = () => GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_HERO_CHIP);

test('chosen chips are sold after a question, for what they are worth', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SELL_DIALOG, ItemConst.TYPE_DEBRIS);
  game.tapOn('出 售');
  expect(game.texts).toContain('当前没有可出售的碎片');
  const chips = stacks().find(({ name }) => name === '许褚碎片');
  // The player may own some already, so the proceeds are measured as a difference.
  const before = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_HERO_HUN);
  game.tapOn(chips!.name);
  game.tapOn('出 售');
  // More chips arrive while the game asks for confirmation: it has to ask again with the new number.
  const total = chips!.num + 5;
  game.server.push(gain(game.player, chips!.typeId, 5));
  game.stage.wait(500);
  game.tapOn('确 认');
  expect(game.texts.some((text) => text.includes(`已选择${total}个碎片`))).toBe(true);
  // The first press only brought the new question; this one sells.
  game.tapOn('确 认');
  const gained = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_HERO_HUN) - before;
  expect(gained).toBe(chips!.item.sell_price * total);
  expect(stacks().some(({ oid }) => oid === chips!.oid)).toBe(false);
});

test('what was sold before the line was cut is offered no more', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SELL_DIALOG, ItemConst.TYPE_DEBRIS);
  game.tapOn('许褚碎片');
  const sold = stacks().find(({ name }) => name === '许褚碎片')!;
  // The demo bag loses the stack first, then the game is told. The dialog still holds the ticked
  // id, which must no longer count.
  bagOf(game.player).take(sold.oid);
  game.server.push(changed(gone(sold.oid)));
  game.stage.wait(100);
  expect(game.texts).toContain('已经选择数量：0');
  expect(game.texts).not.toContain('许褚碎片');
});

test('an empty list of chips leads to the shop only where there are shops', () => {
  const game = demo.enter();
  // The switch is global, so it is set back even if an expectation fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  game.server.push(changed(...bagOf(game.player).goods.map(({ id }) => gone(id))));
  game.stage.wait(100);
  // Closes the dialog after each look, so that its texts don't show up in the next round.
  const offersShop = (isPaid: boolean, event: (typeof emptyBags)[number]) => {
    GlobalConfig.showRecharge = isPaid;
    game.raise(event, ItemConst.TYPE_DEBRIS);
    const isOffered = game.texts.includes('前往获取');
    game.closeDialogs();
    return isOffered;
  };
  for (const event of emptyBags)
    expect([true, false].map((isPaid) => offersShop(isPaid, event))).toEqual([true, false]);
});
