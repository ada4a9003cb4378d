/*
 * Plays two recruitments in the demo game and follows the tokens they cost. Just the parts of the
 * demo world and the controllers named below take part, so whatever the test touches must be
 * listed there.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { bag } from '#demo/world/bag';
import { heroes } from '#demo/world/heroes';
import { bagOf, items } from '#demo/world/items';
import { lottery } from '#demo/world/lottery';
import { settings } from '#demo/world/settings';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BagController } from '../bag/BagController.ts';
import { TipsController } from '../common/TipsController.ts';
import { HeroController } from '../hero/HeroController.ts';
import { SettingController } from '../setting/SettingController.ts';
import { LotteryController } from './LotteryController.ts';

const demo = useDemoWorld(
  [items, bag, heroes, settings, lottery],
  [TipsController, BagController, HeroController, SettingController, LotteryController],
);

/** What the high recruitment costs. */
const token = 12000022;
/**
 * Counts what the server's bag holds, not what the screen shows; 0 if there is none.
 */
const countOf = ({ player }: DemoGame, typeId: number) =>
  bagOf(player).goods.find(({ type_id }) => type_id === typeId)?.num ?? 0;

/** Waits until the cards lie on the table, and turns them all. */
function skipReveal(game: DemoGame): void {
  game.stage.wait(1200);
  game.tapOn('跳 过');
}

test('draws cost tokens, and can be repeated from their results', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('招募10次');
  skipReveal(game);
  // '26/10' means 26 tokens left and 10 needed for the next ten draws.
  expect(game.texts).toEqual(expect.arrayContaining(['召唤成功，赠送10杜康酒', '26/10']));
  game.tapOn('再招募10次');
  skipReveal(game);
  // Closes the results, which brings back the dialog beneath.
  game.tapOn('确 认');
  // The second round takes 10 more, 26 - 10 = 16, and the bag and the screen must agree on it.
  expect([countOf(game, token), game.texts]).toEqual([16, expect.arrayContaining(['16/10'])]);
});
