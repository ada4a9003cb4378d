/*
 * Plays the smithy against a demo server: the tests open a page, tap what a player would tap, and
 * read the texts on the screen, the client's pieces or the server's own records. Time passes for
 * animations and late answers through game.stage.wait, and tests about the order of messages slow
 * the server down or replace its answers. The expected levels and prices belong to the demo
 * account, so a change of its pieces changes them as well.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import { p_goods, p_kv } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { Player } from '#demo/server/World';
import { wornBy as wornInWorld } from '#demo/world/gear/equip';
import { fragmentOf } from '#demo/world/items/chips';
import { equipment } from '#demo/world/items/equipment';
import { bagOf, gain } from '#demo/world/items/items';
import { roleOf } from '#demo/world/role';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { m_equip_auto_unload_tos } from '#modules/heroes/hero/heroMessages';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { EquipDataCenter } from '../../equip/EquipDataCenter.ts';
import {
  m_equip_filter_info_toc,
  m_equip_filter_set_tos,
  m_equip_load_tos,
  m_equip_star_op_tos,
} from '../../equip/equipMessages.ts';
import { SmithyItem } from '../../equip/view/SmithyItem.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { ForgeRefineView } from '../view/ForgeRefineView.ts';
import { ForgeStarCostItem } from '../view/ForgeStarCostItem.ts';
import { ForgeStarFilterItem } from '../view/ForgeStarFilterItem.ts';
import { ForgeStarSelectItem } from '../view/ForgeStarSelectItem.ts';
import { ForgeStarView } from '../view/ForgeStarView.ts';
import { ForgeStrongView } from '../view/ForgeStrongView.ts';
import { ForgeDialog } from './ForgeDialog.ts';
import { ForgeStarSelectColorDialog } from './ForgeStarSelectColorDialog.ts';

const demo = useDemoWorld();

const { TYPE_FORGE, TYPE_REFINE, TYPE_CARVE, TYPE_STAR, TYPE_ENCHANT } = ForgeDataCenter;

/** The first hero wears four red pieces; the weapon is finished. */
const wornBy = (heroId: number) => HeroEquipManager.instance.getEquips(heroId);
const levelsOf = (heroId: number) => wornBy(heroId).map(({ strength }) => strength);

/**
 * The place counts from 0, so the default of 1 passes over the finished weapon and takes the piece
 * after it. Where the hero wears nothing, goodsVO is undefined, and the dialog has to cope with
 * that.
 */
function openForge(game: DemoGame, child_id = TYPE_FORGE, place = 1, hero_id = 1): void {
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG, { child_id, hero_id, goodsVO: wornBy(hero_id)[place] });
}

test('a piece grows for silver, all together by five levels, never above the role', () => {
  const game = demo.enter();
  const { attr } = roleOf(game.player);
  const silver = attr.silver;
  openForge(game);
  game.tapOn('强 化');
  // The numbers roll to what they are now.
  expect(game.texts).not.toContain('当前强化：21生命：14260');
  // The level has risen at once, but its text needs these 400 ms to roll there.
  game.stage.wait(400);
  expect(game.texts).toContain('当前强化：21生命：14260');
  expect(levelsOf(1)).toEqual([60, 21, 20, 20]);
  expect(attr.silver).toBe(silver - 10_500);

  // Read again after the single stroke, so that the difference below holds the price of the common
  // strengthening alone.
  const left = attr.silver;
  game.tapOn('一键强化');
  // Kept before the answer, to be compared with what has really been paid.
  const question = game.texts.find((text) => text.includes('次强化吗'));
  game.tapOn('确 认');
  // With three strokes of luck, which cost nothing.
  expect(levelsOf(1)).toEqual([60, 27, 26, 26]);
  // Three pieces rise by six levels, 18 in all, and the weapon stays at 60. Without the three by
  // luck, 15 are left to pay for, and the question must have named exactly their price.
  expect(question).toContain(`共需银币${left - attr.silver}`);
  // All four have reached the master's next level.
  expect(game.texts).toContain('全身装备强化至25级');
  // Whoever goes on isn't stopped by it.
  game.tapOn('强 化');
  expect(levelsOf(1)).toEqual([60, 28, 26, 26]);
  // ForgeDaChengDialog shows a rise for 1500 ms and then closes by itself, so it is gone after
  // 2000.
  game.stage.wait(2000);
  expect(game.texts).not.toContain('全身装备强化至25级');

  // The piece on the anvil is at 28 already, above a role of level 26, so the next stroke has to
  // be refused.
  game.setRole({ level: 26 });
  game.tapOn('强 化');
  const limit = '装备强化等级上限为主角等级';
  expect(game.texts).toContain(limit);
  // Opened anew, the page has to show the limit from the start, not only after a refused stroke.
  openForge(game);
  const { oneBtn, limitTxt } = game.findAll(ForgeStrongView)[0];
  expect([oneBtn.gray, limitTxt.text]).toEqual([true, limit]);
});

test('a mission leads to the kind of forging that is left', () => {
  const game = demo.enter();
  // Strengthening costs silver, so without any the link has to end at refining, which takes
  // stones.
  game.setRole({ silver: 0 });
  SystemAccess.gotoSystemPanel(`${PanelEventConstants.FORGE}|0`);
  game.stage.wait(500);
  expect(game.texts).toContain('装备精炼');
});

test('whoever can pay for nothing sees what is left to do, and not what is finished', () => {
  const game = demo.enter();
  // With null here, no piece that waits for work can lead the dialog, and it has to look for
  // unfinished work by itself. The spy sits on the prototype and would reach into later tests if
  // it weren't restored.
  const waiting = vi.spyOn(EquipDataCenter.prototype, 'waitingForge', 'get').mockReturnValue(null);
  onTestFinished(() => waiting.mockRestore());
  const worn = [...HeroEquipManager.instance.equipHeroMap.values()].flatMap(({ equipList }) => equipList);
  // At 60 a piece is finished, as the first hero's weapon is. All heroes' pieces are raised, or
  // the dialog could still find one to strengthen.
  for (const { goods } of worn) goods.strength = 60;
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG);
  expect(game.texts).toContain('装备精炼');
  // The piece that is chosen must have refining left, too: the right page with a finished piece
  // wouldn't do.
  expect(game.findAll(ForgeRefineView)[0].maxLvIcon.visible).toBe(false);
});

test.each(['start', 'middle', 'rich'])('an account of the stage "%s" has work for the smith', (account) => {
  const player = new Player(account, 1);
  const { level } = roleOf(player).attr;
  // Whatever else a hero wears has no part in this and would distort the lowest level.
  const levels = wornInWorld(player, 1)
    .filter(({ kind }) => ItemConst.isEquip(kind))
    .map(({ strength }) => strength);
  // No piece may stand above the role, which is the limit of strengthening, and at least one has
  // to be below it, or there would be nothing left to do.
  expect(Math.max(...levels)).toBeLessThanOrEqual(level);
  expect(Math.min(...levels)).toBeLessThan(level);
});

test('too little silver leads to where it comes from', () => {
  const game = demo.enter();
  // A stroke at level 20 costs 10500 in this account, so 100 can't pay for one.
  game.setRole({ silver: 100 });
  openForge(game);
  game.tapOn('强 化');
  expect(game.texts).toContain('银币数量不足');
  expect(levelsOf(1)).toEqual([60, 20, 20, 20]);
});

test('a piece of the bag is worked on alone', () => {
  const game = demo.enter();
  const goodsVO = GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP)[0];
  const { strength } = goodsVO;
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG, { goodsVO });
  game.tapOn('强 化');
  // The same object is read again, so the server's answer has to reach the piece that the bag
  // already holds.
  expect(goodsVO.strength).toBe(strength + 1);
  expect(game.texts.some((text) => text.startsWith(`当前强化：${strength + 1}`))).toBe(true);
  // Strengthening all together is for worn pieces. This one belongs to no hero, so the player is
  // told to put it on first.
  game.tapOn('一键强化');
  expect(game.texts).toContain('请先穿戴装备');
});

test('whoever has turned to another hero isn’t told there what the former one’s piece has gained', () => {
  const game = demo.enter();
  openForge(game);
  const [dialog] = game.findAll(ForgeDialog);
  // The answer has to come after the turn to another hero, hence the long delay.
  game.server.delayMs = 900;
  game.tapOn('强 化');
  // At the end of the list there is no next hero, so the test goes back instead. Either way the
  // page shows someone else.
  game.tap(dialog.nestBtn.disabled ? dialog.backBtn : dialog.nestBtn);
  game.stage.wait(900);
  // The stroke itself still counts for the first hero; only the text about it is dropped.
  expect(levelsOf(1)[1]).toBe(21);
  expect(game.findAll(FlyAttributeChangeDialog)).toEqual([]);
});

test('whoever turns from hero to hero sees each of them once, though one overtakes another meanwhile', () => {
  const game = demo.enter();
  // Sorted in a copy by falling power, the order in which the player turns the pages.
  const [first, second, third] = [...HeroDataCenter.instance.hero_list].sort((a, b) => b.power - a.power);
  openForge(game, TYPE_FORGE, 1, second.hero_id);
  // The second now leads by 1. Sorted afresh, the list would be second, first, third, and the next
  // page would show the first hero again instead of the third.
  second.power = first.power + 1;
  game.raise(ModuleCommand.UPDATE_FORGE_INFO);
  game.tap(game.findAll(ForgeDialog)[0].nestBtn);
  expect(game.findAll(ForgeDialog)[0].pageParam.hero_id).toBe(third.hero_id);
});

test('what a piece has gained is told until the player turns to another page', () => {
  const game = demo.enter();
  openForge(game);
  const told = () => game.findAll(FlyAttributeChangeDialog).length;
  game.tapOn('强 化');
  // The gain must have been on the screen first, or its absence after the turn would prove
  // nothing.
  game.stage.wait(1000);
  expect(told()).toBe(1);
  game.tapOn('精炼');
  game.stage.wait(50);
  expect(told()).toBe(0);
});

test('stones are experience; a full bar is a level', () => {
  const game = demo.enter();
  openForge(game, TYPE_REFINE);
  // Counted in the server's bag, so the numbers show what was really spent.
  const stones = () => bagOf(game.player).count(ItemConst.COST_JIAN_LIAN_SHI_1);
  const before = stones();
  game.tapOn('精 炼');
  expect([wornBy(1)[1].refine, stones()]).toEqual([1, before - 2]);
  // All pieces together take no more than a level each.
  game.tapOn('一键精炼');
  // The second piece was at 1 after the single refining and is at 2 now, one level more, however
  // many stones are left.
  expect(wornBy(1).map(({ refine }) => refine)).toEqual([20, 2, 2, 1]);
  // This ends only because every press uses up stones while there are any. A press that took none
  // would keep the loop going for ever.
  while (stones() > 0) game.tapOn('一键精炼');
  game.tapOn('一键精炼');
  expect(game.texts).toContain('精炼石不足');
});

test('a greater master is celebrated while the player goes on', () => {
  const game = demo.enter();
  openForge(game, TYPE_REFINE);
  // The celebration mustn't bring up the loading sign, which would come between the player and his
  // work.
  const wait = vi.spyOn(DialogLoadingProgress.instance, 'Show');
  onTestFinished(() => wait.mockRestore());
  game.tapOn('一键精炼');
  // ForgeDaChengDialog writes the former level beside the new one, so level 0 means that the hero
  // has just become a master of refining.
  expect(game.texts).toContain('精炼大师 0 级');
  expect(wait).not.toHaveBeenCalled();
});

test('after a greater master, the power waits for what the pieces have gained', () => {
  const game = demo.enter();
  openForge(game, TYPE_REFINE);
  game.tapOn('一键精炼');
  // Looks at the screen 70 times, every 100 ms, for seven seconds. If both texts were there at
  // once, the sample would read "gains over power".
  const seen = Array.from({ length: 70 }, () => {
    game.stage.wait(100);
    const [gains] = game.findAll(FlyAttributeChangeDialog);
    const [power] = game.findAll(FlyFightingChangeDialog);
    return [gains && 'gains', power && 'power'].filter(Boolean).join(' over ');
  });
  // A set keeps the order in which its values first came, so this checks both that the gains
  // precede the power and that the two never share the screen in a sample.
  expect([...new Set(seen)]).toEqual(['', 'gains', 'power']);
});

test('who carves while a greater master is still celebrated reads the result before his power rolls', () => {
  const game = demo.enter();
  openForge(game, TYPE_REFINE);
  game.tapOn('一键精炼');
  game.tapOn('刻印');
  // No time is given to the celebration before this: the carving's result has to come while it is
  // still due.
  game.tapOn('刻 印');
  const isRolling = () => game.findAll(FlyFightingChangeDialog).length > 0;
  game.stage.wait(1000);
  expect([game.texts.includes('精炼大师 0 级'), isRolling()]).toEqual([false, false]);
  // What the pieces have gained floats by. Then he closes the carving, and the suit that it belongs to.
  game.stage.wait(2500);
  // Closing the carving is what asks for the suit, so the pause has to let that dialog come up
  // before the second round takes the topmost one. The power may roll only after both.
  for (const _ of Array(2)) {
    dialogs.topDialog()!.close();
    game.stage.wait(500);
  }
  expect(isRolling()).toBe(true);
});

test('few stones bring forward what is furthest behind, and none is lost in a level that is out of reach', () => {
  const game = demo.enter();
  const [sword, ...others] = wornInWorld(game.player, 1);
  // One level short of 20, and ahead of the other pieces: the sword is the one that has to wait.
  sword.refine = 19;
  const stack = bagOf(game.player).goods.find(({ type_id }) => type_id === ItemConst.COST_JIAN_LIAN_SHI_1)!;
  stack.num = 12;
  openForge(game, TYPE_REFINE);
  game.tapOn('一键精炼');
  // The experience is checked beside the level, because stones put into a bar that they can't fill
  // would show up there and nowhere else.
  expect([sword.refine, sword.exp]).toEqual([19, 0]);
  expect(others.every(({ refine }) => refine > 0)).toBe(true);
});

test('the smithy’s red point leads to the piece that is furthest behind', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SMITHY_DIALOG);
  game.tap(game.findAll(SmithyItem)[0]);
  // The weapon is at 60, so a level of 20 shows that the way led past it. The texts are joined
  // because the level is only the beginning of a longer one.
  expect(game.texts.join()).toContain('当前强化：20');
});

test('pieces that don’t know a kind of forging are refused, and lead back from its page', () => {
  const game = demo.enter();
  // The third hero’s pieces are purple, the second one’s orange.
  openForge(game, TYPE_CARVE, 0, 3);
  // Two things have to happen: the player reads why his pieces are refused, and the page falls
  // back to strengthening, which they do know.
  expect(game.texts).toContain('只有橙色以上品质装备才可刻印');
  expect(game.texts).toContain('装备强化');
  openForge(game, TYPE_CARVE, 0, 2);
  expect(game.texts).toContain('装备刻印');
});

test('a link to a kind of forging begins with a piece that knows it', () => {
  const game = demo.enter();
  const purple = wornBy(3).map(({ goods }) => goods);
  // The first hero now wears purple pieces, which can't be carved, so taking simply the first
  // piece of the first hero would fail.
  HeroEquipManager.instance.updateAllEquip(1, purple);
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG, { child_id: TYPE_CARVE });
  expect(game.texts).toContain('装备刻印');
  expect(game.texts).not.toContain('只有橙色以上品质装备才可刻印');
});

test('a carved piece makes more of the suit, which is presented after the carving', () => {
  const game = demo.enter();
  openForge(game, TYPE_CARVE);
  game.tapOn('刻 印');
  // The dialog of the carving shows this as the growth of the first attribute.
  expect(game.texts).toContain('100');
  // The suit isn't asked for before this dialog closes.
  dialogs.topDialog()!.close();
  game.stage.wait(100);
  // Whoever has just closed the one band sees another one come in.
  const aside = dialogs.topDialog()!.x;
  game.stage.wait(400);
  // After 100 ms the band stood further to the right than after 500, so it comes in from there.
  expect(aside).toBeGreaterThan(dialogs.topDialog()!.x);
  // Weapon and boots were a suit of two before. The third piece brings something, too.
  expect(game.texts).toEqual(expect.arrayContaining(['装备刻印套装激活 2 条', '生命+1000']));
});

test('what a hero gains by putting on his pieces is told there, and not of the next hero', () => {
  const game = demo.enter();
  // Carved in the server's records before the pieces come off, so that putting them on again
  // completes a suit of level 1.
  for (const piece of bagOf(game.player).goods) piece.carve = 1;
  TipsUtil.OpenHeroInfoDialog(HeroDataCenter.instance.getHero(1)!, 0);
  send(new m_equip_auto_unload_tos({ hero_id: 1 }));
  game.stage.wait(3000);
  game.tapOn('一键穿戴');
  // The suit is told after what he has become as a master.
  const suit = '装备刻印套装激活 3 条';
  // Four pieces make a suit of two, of three and of four, which are three steps. At this moment
  // the hero's rise as a master still has to come first.
  expect(game.texts).not.toContain(suit);
  game.stage.wait(6000);
  expect(game.texts).toContain(suit);
  dialogs.topDialog()!.close();
  game.stage.wait(3000);
  const { power } = tipsHooks;
  // The power that is shown has caught up, and no suit is left waiting: anything left over here
  // would be told at the next hero's page.
  expect([power._oldPower, FlyAttributeChangeDialog.carveGoods]).toEqual([power.current, null]);
});

test('material fills a star, and a break-through brings the next one', () => {
  const game = demo.enter();
  openForge(game, TYPE_STAR);
  game.tapOn('自动添加');
  // The material is worth 120, but the star takes only 100.
  expect(game.texts).toContain('0+120/100');
  game.tapOn('升 星');
  const armour = wornBy(1)[1];
  // A full bar alone doesn't raise the star; that takes the break-through, which also empties the
  // bar.
  expect([armour.star, armour.equipStarExp]).toEqual([0, 100]);
  // What the star didn’t take is still there.
  expect(GoodsManager.instance.GetGoodsNumByTypeId(equipment[5].type_id)).toBe(1);

  game.tapOn('突 破');
  expect([armour.star, armour.equipStarExp]).toEqual([1, 0]);
  expect(game.texts).toContain('星级：1 星');
});

test('whoever is too young for the next star reads so before he gathers material for it', () => {
  const game = demo.enter();
  // Set straight in the client's piece: the next star asks for a role of 75, and the role below is
  // five levels short.
  wornBy(1)[1].goods.star = 4;
  game.setRole({ level: 70 });
  openForge(game, TYPE_STAR);
  expect(game.texts).toContain('主公75级可继续升星');
  expect(game.texts).not.toContain('自动添加');
});

test('material that is chosen by hand joins what lies there already', () => {
  const game = demo.enter();
  openForge(game, TYPE_STAR);
  game.tapOn('自动添加');
  // The cells keep their order, and hidden ones add nothing, so the list is just what lies there.
  const placed = () =>
    game.findAll(ForgeStarCostItem).flatMap(({ goodsItem: { visible, goodsVo } }) => (visible ? goodsVo!.oid : []));
  const before = placed();
  const freePlace = () => game.findAll(ForgeStarCostItem).find(({ jia1 }) => jia1.visible);
  game.tap(freePlace());
  const rows = game.findAll(ForgeStarSelectItem);
  // What was added before has to be ticked already, or confirming would replace it instead of
  // adding to it.
  expect(rows.some(({ checkBox }) => checkBox.selected)).toBe(true);
  const added = rows.find(({ checkBox }) => !checkBox.selected)!;
  const { oid } = added.goodsItem.goodsVo!;
  game.tap(added);
  game.tapOn('确 定');
  // The comparison is exact: nothing may drop out or change its place, and the new material comes
  // last.
  expect(placed()).toEqual([...before, oid]);
});

test('a full star that waits for a higher lord doesn’t call', () => {
  const game = demo.enter();
  const [, piece] = wornBy(1);
  // One star below the highest, so there is still a next one whose price and required level can be
  // read.
  const star = ForgeDataCenter.instance.getEquipMaxForgeLevel(TYPE_STAR, piece.typeId) - 1;
  const { cost_exp, level_limit } = ForgeDataCenter.instance.getCfgStar(piece.typeId, star)!;
  // Filled exactly to the price of the star: only the role's level is left in the way.
  const other_vals = [new p_kv({ key: GoodsVO.ARR_TYPE_STAREXP, val: cost_exp })];
  HeroEquipManager.instance.updateEquip(1, [new p_goods({ ...piece!.goods, star, other_vals })]);
  openForge(game, TYPE_STAR);
  const [page] = game.findAll(ForgeStarView);
  // The button may have no red point yet, which counts the same as a hidden one.
  const isRed = () => (page.tuPoBtn.getChildByName('redPoint') as Image | null)?.visible ?? false;
  expect([page.tupo.visible, isRed()]).toEqual([true, false]);
  game.setRole({ level: level_limit });
  // The page looks at the role again when it is told of a change in the smithy.
  game.raise(ModuleCommand.UPDATE_FORGE_INFO);
  expect(isRed()).toBe(true);
});

test('the player chooses what may go into stars by itself', () => {
  const wanted = 50;
  const game = demo.enter();
  openForge(game, TYPE_STAR);
  for (const name of ['筛 选', '绿色装备', '蓝色装备', '绿色碎片', '确 定']) game.tapOn(name);
  expect(game.texts).toContain('保存成功');
  // The taps switch over what was chosen: both kinds of equipment go out, and the green fragments
  // come in.
  expect(ForgeDataCenter.instance.filter_list).toEqual([4]);
  game.tapOn('自动添加');
  const stack = bagOf(game.player).goods.find(({ name }) => name === '精铁剑残片')!;
  // A stack below 50 goes in whole, a larger one gives just 50.
  expect(game.itemCell('精铁剑残片')?.goodsVo?.num).toBe(Math.min(stack.num, wanted));
});

/** The id of a filter for which nobody has any material. */
const noMaterial = 99;

test('material that only the filter leaves out isn’t said to be missing', () => {
  const game = demo.enter();
  ForgeDataCenter.instance.filter_list = [noMaterial];
  openForge(game, TYPE_STAR);
  // Star stones go in whatever the filter says.
  const stones = GoodsManager.instance.GetBagEquipListByKind(ItemConst.COST_EQUIP_STAR);
  // A count of 0 takes the stones out of the bag. Otherwise they would go in despite the filter,
  // and the message wouldn't come.
  game.server.push(new m_goods_update_toc({ goods: stones.map(({ goods }) => new p_goods({ ...goods, num: 0 })) }));
  game.stage.wait(100);
  game.tapOn('自动添加');
  expect(game.texts).toContain('没有符合筛选的材料');
});

test('the former choice of material that comes late neither undoes the new one nor confirms it', () => {
  const game = demo.enter();
  game.server.delayMs = 900;
  game.raise(ModuleCommand.OPEN_FORGESTAR_SELECTCOLOR_DIALOG);
  game.tapOn('绿色装备');
  // The answer with the former choice takes 900 ms, so it arrives after the tap and mustn't
  // overwrite it.
  game.stage.wait(1000);
  game.server.delayMs = 0;
  // The server keeps silent about the new choice, so nothing but a real confirmation could bring
  // the message of success.
  game.server.answer(m_equip_filter_set_tos, () => undefined);
  game.tapOn('确 定');
  game.cutLine();
  // The dialog is still open after the line was cut, and the choice can be confirmed again.
  expect(game.texts).toContain('筛 选');
  expect(game.texts).not.toContain('保存成功');
  game.server.answer(m_equip_filter_set_tos, ({ filter_list }) => new m_equip_filter_info_toc({ filter_list }));
  game.tapOn('确 定');
  // The tap has taken green equipment out, and that has outlived both the late answer and the lost
  // request.
  expect(ForgeDataCenter.instance.filter_list).toEqual([2]);
  expect(game.texts).toContain('保存成功');
});

test('whoever takes back his choice of material before it is confirmed keeps what he had', () => {
  const game = demo.enter();
  const before = ForgeDataCenter.instance.filter_list;
  game.raise(ModuleCommand.OPEN_FORGESTAR_SELECTCOLOR_DIALOG);
  game.server.delayMs = 900;
  const [green] = game.findAll(ForgeStarFilterItem);
  const [{ okBtn }] = game.findAll(ForgeStarSelectColorDialog) as [ForgeStarSelectColorDialog];
  // Four taps at 200 ms each take 800 ms, less than the 900 of an answer. The second choice is
  // therefore confirmed while the first is still on its way, and it has to win.
  for (const target of [green, okBtn, green, okBtn]) {
    game.stage.tap(target);
    game.stage.wait(200);
  }
  game.stage.wait(2000);
  game.server.delayMs = 0;
  expect(ForgeDataCenter.instance.filter_list).toEqual(before);
});

test('what a hero has taken off meanwhile is gone from the anvil', () => {
  const game = demo.enter();
  openForge(game, TYPE_FORGE, 1);
  const { name } = wornBy(1)[1];
  expect(game.texts).toContain(name);
  // Sent without the dialog's doing, so it can learn of the change only from the server's answer.
  send(new m_equip_auto_unload_tos({ hero_id: 1 }));
  game.stage.wait(300);
  expect(game.texts).not.toContain(name);
});

test('a helmet that is put on instead of the chosen one is on the anvil, and no other piece', () => {
  const game = demo.enter();
  openForge(game, TYPE_FORGE, 2);
  const { kind, oid } = wornBy(1)[2];
  // Of the same kind, so that it takes the place of the chosen piece and no other.
  const other = GoodsManager.instance.GetBagEquipListByKind(kind)[0];
  send(new m_equip_load_tos({ hero_id: 1, goods_id: other.oid }));
  game.stage.wait(400);
  // Makes sure that the exchange has happened; without it, the rest would pass for the old helmet
  // as well.
  expect(wornBy(1)[2].oid).not.toBe(oid);
  const strength = levelsOf(1);
  game.tapOn('强 化');
  // Only place 2 gains a level, the others gain 0.
  expect(levelsOf(1)).toEqual(strength.map((level, place) => level + Number(place === 2)));
});

test('where nobody wears anything, there is nothing to press', () => {
  const game = demo.enter();
  // With no heroes at all, the page still opens under its title, but has to hide its buttons.
  HeroEquipManager.instance.setHeroList([]);
  openForge(game, TYPE_STAR);
  expect(game.texts).toEqual(expect.arrayContaining(['装备升星', '请先穿戴装备']));
  expect(game.texts).not.toContain('突 破');
});

test('golden pieces are enchanted, also those of the bag', () => {
  const game = demo.enter();
  const goodsVO = GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP).find(({ color }) => color === 6)!;
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG, { child_id: TYPE_ENCHANT, goodsVO });
  game.tapOn('附 魔');
  // Looked up again by its id, so it is the bag's present piece that counts.
  expect(GoodsManager.instance.getGoodsById(goodsVO.oid)?.enchant).toBe(1);
});

test('the hero’s masters lead to the piece that holds them up', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FORGE_SUIT_DIALOG, [HeroEquipManager.instance.getHeroEquipVo(1)!, TYPE_FORGE]);
  // The weakest pieces, at 20, decide the level, not the weapon at 60.
  expect(game.texts).toContain('装备强化大师 4 级');
  game.tapOn('精 炼');
  expect(game.texts).toContain('全身4件装备精炼满1级激活精炼大师');
  // This helmet isn't refined yet, so it is one of those that keep the master of refining from
  // level 1.
  game.tapOn('龙鳞盔');
  expect(game.texts).toContain('当前精炼：0物防：0');
});

test('material that a hero wears by now stays with him; the rest goes into the star', () => {
  const game = demo.enter();
  openForge(game, TYPE_STAR);
  game.tapOn('自动添加');
  const worn = GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP).find(({ name }) => name === '精铁剑');
  // The third hero puts on the sword after it was laid out as material, so the page's choice is
  // out of date when the star is fed.
  send(new m_equip_load_tos({ hero_id: 3, goods_id: worn!.oid }));
  game.stage.wait(300);
  game.tapOn('升 星');
  // The sword must drop out alone: the other material still has to count.
  expect(wornBy(1)[1].equipStarExp).toBeGreaterThan(0);
  expect(wornBy(3).map(({ oid }) => oid)).toContain(worn!.oid);
});

test('whoever is asked again about all pieces, while their levels rise, pays no more than he was told', () => {
  const game = demo.enter();
  const { attr } = roleOf(game.player);
  openForge(game);
  game.server.delayMs = 700;
  const before = attr.silver;
  const asked: string[] = [];
  for (let question = 0; question < 2; question++) {
    game.tapOn('一键强化');
    asked.push(game.texts.find((text) => text.includes('次强化吗'))!);
    // Nothing in the first round, so the request goes out at once. In the second, 1000 ms outlast
    // the delay of 700, and the first answer arrives while the question is open.
    game.stage.wait(question * 1000);
    game.tapOn('确 认');
  }
  // The second question was put before the first answer came, so it names the same price, which no
  // longer fits the risen levels.
  expect(asked[1]).toBe(asked[0]);
  // Silver has gone for one round only. The second confirmation is turned down with the message
  // below.
  expect(asked[0]).toContain(`共需银币${before - attr.silver}`);
  expect(game.texts).toContain('网络不给力，请重试');
});

test('whoever is asked again about precious material, while it goes into the star, gives no more', () => {
  const game = demo.enter();
  // A red fragment counts as precious, so the page asks before it uses it up.
  const red = fragmentOf(equipment.find(({ color }) => color === ColorUtil.QUALITY_RED)!.type_id);
  game.server.push(gain(game.player, red));
  openForge(game, TYPE_STAR);
  game.raise(ModuleCommand.FORGE_EQUIP_STAR_ALL_SELECT, [GoodsManager.instance.GetGoodsByTypeId(red)!]);
  const [{ starBtn }] = game.findAll(ForgeStarView) as [ForgeStarView];
  game.server.delayMs = 700;
  for (let question = 0; question < 2; question++) {
    game.tap(starBtn);
    // The first answer comes while he is asked once more.
    game.stage.wait(question * 1000);
    game.tapOn('升 星');
  }
  // When the second question is confirmed, the fragment has already gone into the star, and no
  // further request may leave.
  expect(game.server.sent(m_equip_star_op_tos)).toHaveLength(1);
});

test('material is used up once, however often the player presses before the answer', () => {
  const game = demo.enter();
  openForge(game, TYPE_STAR);
  game.tapOn('自动添加');
  // Without an answer the first request stays open, so the second press meets a page that is still
  // waiting.
  game.server.answer(m_equip_star_op_tos, () => undefined);
  for (let press = 0; press < 2; press++) game.tapOn('升 星');
  expect(game.server.sent(m_equip_star_op_tos)).toHaveLength(1);
});
