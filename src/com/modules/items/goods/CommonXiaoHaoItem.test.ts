/*
 * Plays the demo world with one button whose price is spread over several cost cells, and checks
 * after each change whether the button is grey. Each cell puts its own hold on the button through
 * payAt, and the button is grey while any hold, or its own gray, remains.
 */
import { expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { gain } from '#demo/world/items/items';
import { Button } from '#engine/ui/Button';
import { Label } from '#engine/ui/Label';
import { useDemoWorld } from '#test/demoGame';
import { showPayable } from '#ui/controls/showPayable';
import { CommonXiaoHaoItem, showPrices } from './CommonXiaoHaoItem.ts';

const { COST_SILVER, EQUIP_WAKEFUL } = ItemConst;
const demo = useDemoWorld();

test('a button is grey for as long as anything of its price is missing, or its screen says so', () => {
  const game = demo.enter();
  const row = game.stage.stage.addChild(new Button());
  const button = row.addChild(new Button());
  const first = row.addChild(new CommonXiaoHaoItem());
  first.payAt(button);
  const look = () => {
    game.stage.wait(100);
    return button.gray;
  };
  const tooMuch = 1_000_000;
  // The second one has no cell of its own yet.
  showPrices(first, [
    { typeId: COST_SILVER, num: 1 },
    { typeId: EQUIP_WAKEFUL, num: tooMuch },
  ]);
  expect(look()).toBe(true);
  // The gain reaches the second cell through its item listener, which runs setTxt and so lifts its
  // hold.
  game.server.push(gain(game.player, EQUIP_WAKEFUL, tooMuch));
  expect(look()).toBe(false);
  button.gray = true;
  // A cell that can be paid lifts only its own hold, so the gray set by the screen stays.
  first.setData(COST_SILVER, 1);
  expect(look()).toBe(true);
  button.gray = false;
  expect(look()).toBe(false);
  showPrices(first, [{ typeId: COST_SILVER, num: 1e12 }]);
  expect(look()).toBe(true);
  // The first cell still wants 1e12, but a hidden cell doesn't count as lacking.
  showPrices(first, []);
  expect(look()).toBe(false);

  const price = row.addChild(new Label());
  showPayable(price, button, false);
  first.visible = true;
  first.setData(COST_SILVER, 1);
  expect(look()).toBe(true);
  showPayable(price, button, true);
  expect(look()).toBe(false);
  row.destroy();
});
