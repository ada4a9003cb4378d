/*
 * Plays the halos through against a demo server: who lights them, when they call for attention,
 * how a level is paid for, and whether long lists of gains fit. Each test enters the game anew,
 * then raises commands, taps buttons by their labels and pushes bag changes as the server would.
 * Results are read from the texts on screen, the red points and MasterHaloDataCenter.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_goods } from '#core/net/sharedRecords';
import { bagOf, changed, gone } from '#demo/world/items/items';
import { HeroController } from '#modules/heroes/hero/HeroController';
import { HeroDebrisItemView } from '#modules/heroes/hero/HeroDebrisItemView';
import { lineUpDot } from '#modules/heroes/hero/lineUpDots';
import { BagController } from '#modules/items/bag/BagController';
import { m_bag_goods_list_toc } from '#modules/items/bag/bagMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MasterHaloController } from '../MasterHaloController.ts';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';
import { MasterHaloHuanItem } from '../view/MasterHaloHuanItem.ts';
import { MasterHaloHuanUpItem } from '../view/MasterHaloHuanUpItem.ts';

const demo = useDemoWorld({ controllers: [BagController, HeroController, MasterHaloController] });

/** The player's tokens, as the demo server has them. */
const tokensOf = ({ player }: DemoGame) => bagOf(player).goods.filter(({ type_id }) => type_id === 12000106);
/**
 * Reads the number that checkRed has stored, not a fresh count, so it also shows whether the
 * recount took place.
 */
const halosThatCanRise = () =>
  RedPointMgr.ins.getRedNum(PanelEventConstants.MASTER_HALO, MasterHaloDataCenter.TYPE_HUAN);

function enter() {
  const game = demo.enter();
  // The bag comes first, since costs and chips are checked against it; the command after it makes
  // the controller ask for the halo levels.
  game.server.push(new m_bag_goods_list_toc({ bag_id: 1, goods: bagOf(game.player).goods }));
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  return game;
}

test('enough heroes of a nation light its halo', () => {
  enter();
  const halos = MasterHaloDataCenter.instance;
  // The first six heroes are all of one nation, the next ones of another.
  const countOf = (...heroIds: number[]) => halos.getNowNationActive(1, heroIds);
  // In the first line-up 1, 2 and 3 count, 0 is an empty place and 7 and 8 belong elsewhere, which
  // gives 3. The last call passes an empty list, not null, so it doesn't fall back to the main
  // line-up and gives 0.
  expect([countOf(1, 2, 3, 0, 7, 8), countOf(1, 2, 0, 0, 7, 8), countOf()]).toEqual([3, 2, 0]);
  expect([halos.isLit(1, 3), halos.isLit(1, 2)]).toEqual([true, false]);
});

test('the line-up calls to raise halos only when they are open', () => {
  const game = enter();
  const isCalling = () => RedPointMgr.ins.getRedNum(PanelEventConstants.ACT_HERO_LIST, lineUpDot) > 0;
  const rise = (level: number) => {
    game.setRole({ level });
    game.raise(ModuleCommand.LEVEL_UP);
    return isCalling();
  };
  // Level 14 is still too low for the halos to be open, and level 15 is enough.
  expect([rise(14), rise(15)]).toEqual([false, true]);
});

test('a halo is raised with items, and with chips that the player chooses', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_MASTER_HALO_HUAN_DIALOG, { child_id: 1 });
  // One of the five waits for the first to rise.
  expect(halosThatCanRise()).toBe(4);
  // Level 2 of the first halo meets the need of the waiting one, while the first can itself rise
  // again: 4 becomes 5.
  game.tapOn('升 级');
  expect([game.texts, halosThatCanRise()]).toEqual([expect.arrayContaining(['魏国光环2级']), 5]);

  // The next level takes chips, too. Without them nothing is paid, and the button leads to their choice.
  const [tokens] = tokensOf(game) as [p_goods];
  // Changed in the demo server's own record, without a push to the client.
  tokens.num = 2;
  game.tapOn('升 级');
  expect(game.texts).toContain('魏国光环2级');
  expect(tokensOf(game)).toEqual([tokens]);
  // Choosing and confirming spends nothing yet; only the tap on the upgrade button after it asks
  // for level 3.
  game.tap(game.findAll(HeroDebrisItemView)[0]);
  game.tapOn('确 定');
  game.tapOn('升 级');
  expect(game.texts).toContain('魏国光环3级');
});

test('nothing calls any more once its chips have gone elsewhere', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_MASTER_HALO_HUAN_DIALOG, { child_id: 1 });
  game.tapOn('升 级');
  expect(halosThatCanRise()).toBe(5);
  const chips = bagOf(game.player).goods.filter(({ kind }) => kind === ItemConst.ITEM_KIND_HERO_CHIP);
  // With all chips gone, only the first halo drops out: it is at level 2, whose row asks for
  // chips, while the others can still rise without them. So 5 becomes 4.
  game.server.push(changed(...chips.map(({ id }) => gone(id))));
  // Gives the recount time to run before its number is read.
  game.stage.wait(100);
  expect(halosThatCanRise()).toBe(4);
});

test('chips that were chosen for a halo and have gone elsewhere since are chosen anew', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_MASTER_HALO_HUAN_DIALOG, { child_id: 1 });
  game.tapOn('升 级');
  game.tapOn('升 级');
  // Only nation and star decide which stacks are found; the number plays no part in chipsFor.
  const [chosen] = MasterHaloDataCenter.instance.chipsFor({ nation: 1, star: 3, num: 20 });
  game.tap(game.findAll(HeroDebrisItemView)[0]);
  game.tapOn('确 定');
  const { goods } = bagOf(game.player);
  const place = goods.findIndex(({ id }) => id === chosen.oid);
  // The splice takes the stack out of the demo server's bag, and the message tells the client, so
  // both sides agree that it is gone.
  game.server.push(changed(...goods.splice(place, 1).map(({ id }) => gone(id))));
  game.tapOn('升 级');
  // Chips on screen again mean that the button has led back to the choice instead of raising the
  // halo.
  expect(game.findAll(HeroDebrisItemView)).not.toEqual([]);
});

test('stacks whose ids the request has no room for are no choice', () => {
  const game = enter();
  const need = { nation: 0, star: 4, num: 1 };
  const [chip] = MasterHaloDataCenter.instance.chipsFor(need);
  const { goods } = bagOf(game.player);
  const stack = goods.find(({ id }) => id === chip.oid)!;
  // Moves the stack past the limit of 32767 but keeps its low 16 bits: id 5 would become 65541.
  game.server.push(changed(gone(stack.id), new p_goods({ ...stack, id: stack.id + 0x10000 })));
  // Compared by type, as the stack no longer has its old id.
  const offered = MasterHaloDataCenter.instance.chipsFor(need).map(({ typeId }) => typeId);
  expect(offered).not.toContain(stack.type_id);
});

test('halos with many gains have room for all of them', () => {
  const game = enter();
  // The rows are changed in place before the panel opens, so the views read the longer lists.
  for (const row of ConfigManager.cfg_nation_halo_levelCache.values()) {
    // The first level has fewer than the next one.
    Object.assign(row, { attr_3: row.attr_1, attr_4: row.level > 1 ? row.attr_2 : '' });
  }
  game.raise(ModuleCommand.OPEN_MASTER_HALO_HUAN_DIALOG, {});
  game.tapOn('国家光环');
  const [halo] = game.findAll(MasterHaloHuanItem);
  const { stepsTxt } = halo;
  // The text field must be as tall as its text, and the item must reach below the field's lower
  // edge.
  expect([stepsTxt.height, halo.height > stepsTxt.y + stepsTxt.height]).toEqual([stepsTxt.textHeight, true]);
  game.tapOn('升级光环');
  const [row] = game.findAll(MasterHaloHuanUpItem);
  const { attr2 } = row;
  expect([attr2.height, row.height > attr2.y + attr2.height]).toEqual([attr2.textHeight, true]);
});

test('heroes without equipment read that they gain nothing as masters of it yet', () => {
  const game = enter();
  // The list of ids is wrapped in another one, as the bus spreads lists and onOpen expects the ids
  // as a single argument.
  game.raise(ModuleCommand.OPEN_MASTER_HALO_DIALOG, [[1, 2]]);
  expect(game.texts).toEqual(expect.arrayContaining(['强化大师0级', '尚未激活任何属性']));
});
