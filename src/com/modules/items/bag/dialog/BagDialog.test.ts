/*
 * Plays the bag dialog as a player would, by tapping on shown texts in a demo game, and checks
 * both what the screen shows and what the demo world holds. The goods in the world are the
 * server's side, the `GoodsVO` objects in `GoodsManager` the client's. A test that edits the world
 * directly has to push a message before the client knows of it, and some tests leave that out on
 * purpose or delay the answer.
 */
import { expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_goods } from '#core/net/sharedRecords';
import { personNamed } from '#demo/content/people';
import { rosterOf } from '#demo/world/heroes/heroes';
import { bagOf } from '#demo/world/items/items';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { GoodsSelectBoxDialog } from '#modules/gear/itemTips/dialog/GoodsSelectBoxDialog';
import { GoodsSelectBoxItem } from '#modules/gear/itemTips/view/GoodsSelectBoxItem';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { m_item_use_tos } from '../../goods/goodsMessages.ts';
import { m_bag_goods_list_toc, m_goods_update_toc } from '../bagMessages.ts';
import { GoodsManager } from '../GoodsManager.ts';
import { GoodsBigItem } from '../view/GoodsBigItem.ts';
import { BagDialog } from './BagDialog.ts';

const demo = useDemoWorld();

/** The only goods that the bag keeps, few enough to be visible without scrolling. */
const carried = ['军需礼包', '等级补给', '兵书', '天命剑', '天命剑残片', '杜康酒', '名将自选箱', '御敌令', '神秘药水'];

/** Opens the bag, with the given counts of the goods named. */
function openBag(counts: Record<string, number> = {}): DemoGame {
  const game = demo.enter();
  const { goods } = bagOf(game.player);
  // The array is changed in place, so whoever holds it sees the short bag. The filter has run
  // before `splice` empties the array.
  goods.splice(0, goods.length, ...goods.filter(({ name }) => carried.includes(name)));
  // Only names from `carried` work here: another one has no stack left, and setting its count
  // would throw.
  for (const [name, num] of Object.entries(counts)) stackOf(game, name).num = num;
  // The client doesn't see the edits above until a whole bag replaces the one it has.
  game.server.push(new m_bag_goods_list_toc({ bag_id: 1, goods }));
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  return game;
}

/**
 * Reads the world's stack, not the client's. In spite of the `!` the result is undefined once the
 * stack is gone, which the test of the books relies on.
 */
const stackOf = ({ player }: DemoGame, name: string) => bagOf(player).goods.find((stack) => stack.name === name)!;

const countsOf = (game: DemoGame, ...names: string[]) => names.map((name) => game.itemCell(name)?.numTxt.text);

test('what a box gives shows at once', () => {
  const game = openBag({ 军需礼包: 5, 杜康酒: 30 });
  game.tapOn('道具');
  game.tapOn('军需礼包');
  // The count goes to 1, then to 2, so two of the five boxes are opened: 3 stay, and the wine
  // rises from 30 to 40.
  for (const button of ['最小', '+1', '立即使用']) game.tapOn(button);
  expect(countsOf(game, '军需礼包', '杜康酒')).toEqual(['3', '40']);
});

test('a chosen reward is taken once, however late the answer comes', () => {
  const game = openBag({ 名将自选箱: 5 });
  game.tapOn('道具');
  game.tapOn('名将自选箱');
  game.tap(game.findAll(GoodsSelectBoxItem)[0]);
  // The answer is held back so that the second press comes while the first is still unanswered.
  // Only one box may go, 5 to 4.
  game.server.delayMs = 1000;
  for (let press = 0; press < 2; press++) game.tapOn('使 用');
  expect(stackOf(game, '名将自选箱').num).toBe(4);
  game.server.loseAnswers();
});

test('the button that opens a box stays in its place down to the last box', () => {
  const game = openBag({ 名将自选箱: 2 });
  // Each round uses up a box, so the second round meets the last one. The numbers only say how
  // many are left. The height is taken before the box is used, in global coordinates, so that the
  // two rounds compare.
  const places = [2, 1].map(() => {
    for (const name of ['道具', '名将自选箱', '曹操碎片']) game.tapOn(name);
    const { y } = game.findAll(GoodsSelectBoxDialog)[0].useBtn.localToGlobal(new Point(0, 0));
    game.tapOn('使 用');
    game.tapOn('点击空白处关闭');
    return y;
  });
  expect(places[1]).toBe(places[0]);
});

test('choosing all pieces of a new hero brings the hero himself', () => {
  const game = openBag({ 名将自选箱: 5 });
  const roster = rosterOf(game.player);
  const { id: caoCao } = personNamed('曹操');
  const heroTypes = () => roster.map(({ type_id }) => type_id);
  // The hero has to be in the roster: otherwise `indexOf` gives -1, and `splice` would take out
  // the last hero instead.
  roster.splice(heroTypes().indexOf(caoCao), 1);
  for (const name of ['道具', '名将自选箱', '曹操碎片', '使 用']) game.tapOn(name);
  expect(heroTypes()).toContain(caoCao);
});

test('books that were read are gone, and bring experience', () => {
  const game = openBag({ 兵书: 30 });
  // Nobody sets a count, and all 30 books are used. An order, below, goes one at a time under the
  // same taps.
  for (const name of ['兵书', '立即使用']) game.tapOn(name);
  expect(game.texts.join()).toContain('获得武将经验');
  expect(stackOf(game, '兵书')).toBeUndefined();
});

test('one tap uses one order, and no potion while no hero is hurt', () => {
  const game = openBag({ 御敌令: 4, 神秘药水: 4 });
  const use = (name: string) => {
    for (const button of [name, '立即使用']) game.tapOn(button);
    return stackOf(game, name).num;
  };
  // The entries are evaluated in order, so the item is used before the texts are searched.
  expect([use('御敌令'), game.texts.includes('御敌次数+1')]).toEqual([3, true]);
  expect([use('神秘药水'), game.texts.includes('武将均未受伤，无需使用')]).toEqual([4, true]);
});

test('supplies are used by the piece, and give what they promise', () => {
  const game = openBag({ 等级补给: 3 });
  const goods = GoodsManager.instance.getGoodsById(stackOf(game, '等级补给').id)!;
  game.raise(ModuleCommand.OPEN_GOOD_TIPS, { goods, isShowBtn: true });
  const silver = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_SILVER);
  const promised = GoodsVO.GetVoByTypeId(goods.typeId, 3).num;
  for (const button of ['最大', '立即使用']) game.tapOn(button);
  // Three pieces go out as one request with a count of 3, not as three requests.
  expect(game.server.requests).toContainEqual(new m_item_use_tos({ goods_id: goods.oid, usenum: 3 }));
  expect(GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_SILVER)).toBe(silver + promised);
});

test('pieces become whole items, as many as there are pieces for', () => {
  const game = openBag({ 天命剑残片: 78 });
  game.tapOn('天命剑残片');
  // With 78 pieces two swords can be made; they cost 60, 30 each, and leave 18. Asking for ten
  // more stops at that limit with a word to the player.
  expect(game.texts).toContain('可合成：2');
  game.tapOn('+10');
  expect(game.texts).toContain('已达上限');
  game.tapOn('合 成');
  expect(countsOf(game, '天命剑残片')).toEqual(['18']);
  expect(bagOf(game.player).goods.filter(({ name }) => name === '天命剑')).toHaveLength(3);
});

// The number of requests tells who refuses. A missing item is noticed by the client, which sends
// nothing. The full bag exists only in the world, of which the client isn't told, so its request
// goes out and is refused.
test.each<[string, (game: DemoGame) => void, refusal: string, requests: number]>([
  [
    'an item that is gone meanwhile',
    (game) => {
      const { id } = stackOf(game, '兵书');
      bagOf(game.player).take(id);
      game.server.push(new m_goods_update_toc({ goods: [new p_goods({ id, num: 0 })] }));
    },
    '物品不足',
    0,
  ],
  [
    'a full bag',
    ({ player }) => bagOf(player).goods.push(...Array.from({ length: 500 }, () => new p_goods())),
    '背包已满，请先整理背包',
    1,
  ],
])('%s keeps the player from using it', (_name, happen, refusal, requests) => {
  const game = openBag();
  game.tapOn('兵书');
  // Comes between choosing the item and using it, so the button acts on a choice made before the
  // change.
  happen(game);
  game.tapOn('立即使用');
  expect(game.texts).toContain(refusal);
  expect(game.server.sent(m_item_use_tos)).toHaveLength(requests);
});

test('an open bag shows the one that comes after a lost connection', () => {
  const game = openBag();
  const goods = [stackOf(game, '兵书')];
  game.server.push(new m_bag_goods_list_toc({ bag_id: 1, goods }));
  game.stage.wait(100);
  // Cells without an item add nothing to the list, so only the filled ones are compared.
  expect(game.findAll(GoodsBigItem).flatMap(({ goodsVo }) => goodsVo?.name ?? [])).toEqual(['兵书']);
});

test('the player stays where he is in a page when an item changes', () => {
  const game = openBag();
  const stacks = Array.from({ length: 80 }, (_, index) => new p_goods({ id: 1000 + index, type_id: 12000101, num: 1 }));
  game.server.push(new m_goods_update_toc({ goods: stacks }));
  game.stage.wait(100);
  const bar = game.findAll(BagDialog)[0].goodBox.children.find((child) => child instanceof ScrollBar);
  bar!.value = 200;
  // One of the eighty added stacks goes while the bar stands at 200. The refreshed list must not
  // move it; only turning to another page takes it back to 0.
  game.server.push(new m_goods_update_toc({ goods: [new p_goods({ id: 1000, num: 0 })] }));
  game.stage.wait(100);
  expect(bar!.value).toBe(200);
  game.tapOn('道具');
  expect(bar!.value).toBe(0);
});

test('items that the tables lack take no place, and those that came while the bag was away are there', () => {
  const game = openBag();
  game.raise(ModuleCommand.CLOSE_BAG_DIALOG);
  const wine = bagOf(game.player).add(12000101, 4);
  // Arrives while the dialog is closed, so the reopened bag has to read the items afresh. No row
  // describes type 999.
  game.server.push(new m_goods_update_toc({ goods: [new p_goods({ id: 9, type_id: 999, num: 1 }), wine] }));
  game.raise(ModuleCommand.OPEN_BAG_DIALOG, { child_id: 2 });
  // The count is read from the stack itself, so it holds also if `add` put the four on wine that
  // was there before.
  expect(countsOf(game, '杜康酒', '')).toEqual([`${wine.num}`, undefined]);
});

test('what a bag over another tab has hidden is there again when its event takes it away', () => {
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG, { child_id: 2 });
  const [bag] = game.findAll(BagDialog);
  game.raise(ModuleCommand.CLOSE_BAG_DIALOG);
  expect(dialogs.getChildByName('CityDialog')!.visible).toBe(true);
  bag.destroy();
});

test('pieces of a hero lead to the heroes, and make no second one of him', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  for (const name of ['道具', '曹操碎片', '前往使用']) game.tapOn(name);
  expect(game.texts).toContain('全部类型');
  // Asks past the dialogs for a hero whom the player already has. The refusal comes as an answer,
  // hence the wait before the texts are read.
  HeroDataCenter.instance.m_item_compose_tos(stackOf(game, '曹操碎片').id);
  game.stage.wait(400);
  expect(game.texts).toContain('已拥有该武将');
});
