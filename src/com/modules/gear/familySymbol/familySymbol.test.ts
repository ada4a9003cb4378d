/*
 * Plays the legion weapons through against a demo server: charging, stars, stages, gems and
 * rerolled attributes. Most tests enter the game, tap on controls by their labels and then look
 * both at the texts on the screen and at the client's data in FamilySymbolDataCenter. Several
 * delay, drop or replay the server's answers, so the order of taps and waits is part of what they
 * check. A few skip the screen and feed records or plain values straight to the data classes.
 */
import { expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_bingfu, p_kv, p_kv3 } from '#core/net/sharedRecords';
import { messagesIn } from '#demo/server/World';
import { familySymbol } from '#demo/world/gear/familySymbol';
import { highestStage } from '#demo/world/gear/symbolGrowth';
import { openWeapons } from '#demo/world/gear/symbols';
import { attack } from '#demo/world/items/attributes';
import { bagOf } from '#demo/world/items/items';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { SymbolDialog } from './dialog/SymbolDialog.ts';
import { SymbolGemBagDialog } from './dialog/SymbolGemBagDialog.ts';
import { SymbolShiftDialog } from './dialog/SymbolShiftDialog.ts';
import { SymbolStarUpDialog } from './dialog/SymbolStarUpDialog.ts';
import { FamilySymbolDataCenter, gemSlots, ShiftOperation } from './FamilySymbolDataCenter.ts';
import { m_bingfu_breed_toc } from './familySymbolMessages.ts';
import { betterOnes, type ShiftAttribute, targetOf } from './SymbolInfoVo.ts';

const demo = useDemoWorld();
const symbols = () => FamilySymbolDataCenter.instance;
const weapon = (kind: number) => symbols().symbolInfoMap.get(kind)!;
const gemsOf = (kind: number) => gemSlots.map((slot) => weapon(kind).stones(slot)?.name);
/**
 * Counts what the bag holds of a gem by its name, added up over all matching types. It looks among
 * the gems of the first slot, so the name of a gem for another slot gives 0.
 */
const owned = (name: string) =>
  symbols()
    .getGemByType(gemSlots[0])
    .filter((gem) => gem.name === name)
    .reduce((sum, { typeId }) => sum + GoodsManager.instance.GetGoodsNumByTypeId(typeId), 0);

/**
 * Enters with the weapons' screen open and taps the given labels in turn, so each must be on the
 * screen once those before it are tapped. Composing type 4 merely asks what can be composed and
 * spends nothing.
 */
function enter(...taps: string[]): DemoGame {
  const game = demo.enter();
  symbols().m_bingfu_compose_tos(4);
  game.raise(ModuleCommand.OPEN_FAMILY_SYMBOL_DIALOG, null);
  for (const name of taps) game.tapOn(name);
  return game;
}

test('a weapon is charged until its star can rise, and opens a talent with it', () => {
  const game = enter('震天鼓', '升 星');
  expect(weapon(102).star).toBe(1);
  // The button is named after the charges that the player can pay for, ten at most, and is hidden
  // once the weapon is full. The loop needs enough stones to get there: with fewer than ten
  // charges' worth the label would change and end it too early.
  while (game.texts.includes('充能十次')) game.tapOn('充能十次');
  game.tapOn('升 星');
  expect(weapon(102).star).toBe(2);
  expect(game.texts).toContain('升星成功');
  expect(game.texts.some((text) => text.startsWith('【2星天赋】'))).toBe(true);
});

test('weapons that rise one after the other on a slow line are celebrated in turn', () => {
  const game = enter();
  for (const equip_info of openWeapons(game.player).slice(0, 2)) {
    const up_type = FamilySymbolDataCenter.KEY_BREED_STAR;
    game.answer(new m_bingfu_breed_toc({ up_type, kind_id: equip_info.kind_id, equip_info }));
  }
  // Both answers are sent before the first wait. Each round closes the dialog it finds, which
  // makes room for the next; the third round finds none, so no rise is celebrated twice.
  const celebrated = [1, 2, 3].map(() => {
    game.stage.wait(500);
    const [shown] = game.findAll(SymbolStarUpDialog);
    shown?.close();
    return shown?.kind_2.txtName.text;
  });
  expect(celebrated).toEqual(['青龙刃', '震天鼓', undefined]);
});

test('a weapon looks ready to rise only where its lord’s level allows it', () => {
  const game = enter();
  const star = weapon(101).star + 1;
  // Every attribute is charged up to the cap of the new star. That leaves the lord's level as the
  // one thing that can hold the star back.
  const breed_attrs = weapon(101)
    .capsAt(star)
    .map(({ code, val }) => new p_kv({ key: code, val }));
  symbols().onUpdateInfoVo(new p_bingfu({ kind_id: 101, stage: 3, star, breed_attrs }));
  const isReady = (name: string, level: number) => {
    DataCenter.setMyLevel(level, 0, 100);
    game.raise(ModuleCommand.LEVEL_UP);
    // The tab and the button on its page have the same label; the last one found is the button.
    return !game.findAll(Button).findLast(({ label }) => label === name)!.gray;
  };
  // Both sides of each limit are tried: the stage opens at 32 and not at 31, the star at 48 and
  // not at 47.
  expect([31, 32].map((level) => isReady('升 阶', level))).toEqual([false, true]);
  game.tapOn('升 星');
  expect([47, 48].map((level) => isReady('升 星', level))).toEqual([false, true]);
});

test('nobody pays for charges that a full weapon doesn’t take', () => {
  const game = enter('升 星');
  const caps = weapon(101).capsAt(weapon(101).star);
  // Changes the demo server's own records, so that each attribute lacks a single point to its cap.
  for (const held of openWeapons(game.player)[0].breed_attrs) {
    held.val = caps.find(({ code }) => code === held.key)!.val - 1;
  }
  const stones = () => bagOf(game.player).count(ItemConst.SYMBOL_BREED);
  const before = stones();
  symbols().m_bingfu_breed_tos(FamilySymbolDataCenter.KEY_BREED_BREED, 101, 10);
  game.stage.wait(400);
  // Ten charges were asked for, but the weapon is full long before, and two stones are all that is
  // taken.
  expect(before - stones()).toBe(2);
});

test('a weapon rises by stages while the lord can pay; the one that is locked says when it opens', () => {
  const game = enter('升 阶');
  const before = weapon(101).stage;
  game.tapOn('升 阶');
  expect(weapon(101).stage).toBe(before + 1);
  // A tap on the locked weapon brings the tip and leaves the selection at 101.
  game.tapOn('100级开启');
  expect(game.texts).toContain('主公达到100级开启');
  expect(symbols().selectKindId).toBe(101);
});

test('weapons that the server tells of only when their screen is open are shown there all the same', () => {
  const game = demo.enter();
  const news = messagesIn(familySymbol.onEnter!(game.player));
  // The news is collected first and the client's map emptied, as if the server hadn't told of any
  // weapon yet. The screen then opens on 102 with nothing to show, and has to remember that choice
  // until the news arrives.
  symbols().symbolInfoMap.clear();
  game.raise(ModuleCommand.OPEN_FAMILY_SYMBOL_DIALOG, { grandchildId: 102 });
  expect(game.texts.filter((text) => /兵器属性|开启/.test(text))).toEqual([]);
  game.server.push(...news);
  game.stage.wait(400);
  expect([symbols().selectKindId, game.texts.includes('兵器属性')]).toEqual([102, true]);
});

test('whoever has come from another screen goes back to it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_SYMBOL_DIALOG, { from: `${PanelEventConstants.BAG}|0` });
  // Closed with the type that stands for the player's own closing; the way back is taken from the
  // link in `from`.
  game.findAll(SymbolDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(400);
  expect(game.texts).toContain('背 包');
});

test('the best gems go into their settings, and come off or get better there', () => {
  const game = enter('宝 石', '一键镶嵌');
  expect(gemsOf(101)).toEqual(['4阶赤焰宝石', '4阶玄冰宝石', '4阶翠羽宝石', '4阶紫电宝石']);
  // A special gem works for one weapon at a time.
  expect(gemsOf(102)).toEqual(['4阶赤焰宝石', '4阶玄冰宝石', '4阶翠羽宝石', undefined]);

  game.tapOn('4阶赤焰宝石');
  game.tapOn('合 成');
  game.tapOn('合 成');
  expect(gemsOf(101)[0]).toBe('5阶赤焰宝石');
  game.closeDialogs();

  // The screen is opened anew, directly at the page of gems, with the gem composed just before
  // still in its setting.
  game.raise(ModuleCommand.OPEN_FAMILY_SYMBOL_DIALOG, { child_id: FamilySymbolDataCenter.KEY_SYMBOL_GEM });
  game.tapOn('5阶赤焰宝石');
  game.tapOn('卸 下');
  expect(gemsOf(101)[0]).toBeUndefined();
  // The gem is back among the goods, so taking it off hasn't used it up.
  expect(owned('5阶赤焰宝石')).toBe(1);
});

test('whoever looks into the bag finds there what is left when all weapons have their best gems', () => {
  const game = enter('宝 石', '宝石背包');
  expect(game.texts).toContain('已帮您自动镶嵌宝石');
  // The first press sets the gems, and the bag follows when the answer is in; hence the wait here
  // and none after the second press.
  game.stage.wait(500);
  expect([gemsOf(101)[0], game.findAll(SymbolGemBagDialog).length]).toEqual(['4阶赤焰宝石', 1]);
  game.findAll(SymbolGemBagDialog)[0].close();
  // All gems are in their settings by now: the bag opens at once.
  game.tapOn('宝石背包');
  expect(game.findAll(SymbolGemBagDialog)).toHaveLength(1);
});

test('the bag of gems doesn’t come over what the player has turned to meanwhile', () => {
  const game = enter('宝 石');
  game.server.delayMs = 600;
  game.tapOn('宝石背包');
  game.tapOn('攻击宝石');
  // The wait outlasts the delay of 600 ms, so the answer that would have opened the bag has come
  // by now, while the player is at the setting.
  game.stage.wait(2000);
  expect([game.texts.includes('宝石镶嵌'), game.findAll(SymbolGemBagDialog).length]).toEqual([true, 0]);
});

test('whoever turns to a setting before the best gems are in still chooses a gem there, until he has set it', () => {
  const game = enter('宝 石');
  game.server.delayMs = 900;
  game.tapOn('一键镶嵌');
  game.tapOn('攻击宝石');
  // The answer to the first request arrives while the page for choosing is open. It fills the
  // setting but mustn't close the page; the answer to the player's own choice, a second later,
  // does.
  game.stage.wait(1000);
  expect([gemsOf(101)[0], game.texts.includes('宝石镶嵌')]).toEqual(['4阶赤焰宝石', true]);
  game.tapOn('镶 嵌');
  game.stage.wait(1000);
  expect(game.texts).not.toContain('宝石镶嵌');
});

test('whoever sets a gem as the line breaks comes back to the weapon that has it', () => {
  const game = enter('宝 石', '攻击宝石');
  game.cutLineDuring(() => game.tapOn('镶 嵌'));
  game.stage.wait(1000);
  // Which gem was set doesn't matter here, just that there is one and that the page for choosing
  // has closed.
  expect([gemsOf(101)[0], game.texts.includes('宝石镶嵌')]).toEqual([expect.any(String), false]);
});

test('a special gem moves from one weapon to the other only when the player agrees', () => {
  const game = enter('宝 石', '一键镶嵌', '震天鼓', '特殊宝石', '镶 嵌');
  expect(game.texts.some((text) => text.includes('是否卸下青龙刃的4阶紫电宝石'))).toBe(true);
  game.tapOn('确 认');
  // The gem of stage 4 leaves the first weapon, and the second gets the chosen one of stage 1.
  // That frees a better gem for the next step, where the first weapon, now without one, mustn't
  // get it back.
  expect([gemsOf(101)[3], gemsOf(102)[3]]).toEqual([undefined, '1阶紫电宝石']);
  // A better one goes where the player wants to have it.
  game.tapOn('一键镶嵌');
  expect([gemsOf(101)[3], gemsOf(102)[3]]).toEqual([undefined, '4阶紫电宝石']);
});

test('all gems are composed at once, until nothing is left to compose', () => {
  const game = enter('宝 石', '一键合成');
  // The first tap only asks: all 11 gems are still there. Confirming uses up 8, and the 3 that are
  // left are too few for another one, as the last tap shows.
  expect(owned('1阶赤焰宝石')).toBe(11);
  game.tapOn('确 认');
  expect(owned('1阶赤焰宝石')).toBe(3);
  dialogs.clickOutside();
  game.tapOn('一键合成');
  expect(game.texts).toContain('没有可合成的宝石');
});

test('a roll only proposes: the weapon keeps what the player chooses to keep', () => {
  const game = enter('洗 炼', '洗 炼');
  expect(game.texts).toContain('洗炼结果');
  expect(weapon(101).shiftAttributes).toEqual([]);
  // A tap beside the dialog counts as giving the roll up. The weapon has no attributes yet, so
  // whatever was rolled is better and the question comes first.
  dialogs.clickOutside();
  expect(game.texts).toContain('当前洗炼属性高于原有属性，是否放弃当前新属性？');
  game.tapOn('替 换');
  expect(weapon(101).shiftAttributes.length).toBeGreaterThan(0);
  expect(game.texts).not.toContain('洗炼结果');
});

test('no roll costs a weapon what it has, once all its places are taken', () => {
  const game = enter('洗 炼');
  let held = new Set<number>();
  for (let roll = 0; roll < 30; roll++) {
    symbols().m_bingfu_shift_tos(101, ShiftOperation.Roll, []);
    game.stage.wait(400);
    // If the roll has nothing better, this tap brings just a tip and the dialog stays open. The
    // next round then goes on with it.
    game.tap(game.findAll(SymbolShiftDialog)[0].btnShift);
    game.stage.wait(400);
    const keys = new Set(weapon(101).shiftAttributes.map(({ key }) => key));
    // Lists the keys that the weapon had after the round before and lacks now. New keys may come
    // and values may rise, but no key may go.
    expect([...held].filter((key) => !keys.has(key))).toEqual([]);
    held = keys;
  }
  expect(held.size).toBe(9);
});

test('whoever has kept what a roll brought isn’t asked about it again, even if the answer was lost with the line', () => {
  const game = enter('洗 炼', '洗 炼');
  const [result] = game.findAll(SymbolShiftDialog);
  game.stage.tap(result.btnShift);
  // The choice has reached the server, but its answer is dropped. The weapon's new attributes come
  // with the news that is sent on entering, and the open dialog has to compare its roll with them
  // again.
  game.server.loseAnswers();
  game.server.push(...messagesIn(familySymbol.onEnter!(game.player)));
  game.stage.wait(400);
  dialogs.clickOutside();
  expect(game.texts).not.toContain('当前洗炼属性高于原有属性，是否放弃当前新属性？');
  expect(result.destroyed).toBe(true);
});

test('a roll that is paid for waits for the player’s choice, whatever has kept him from it', () => {
  const game = enter('洗 炼');
  const isOffered = () => game.findAll(SymbolShiftDialog).length > 0;
  // Reloads the game and tells whether the roll is offered before the weapons' screen is open, and
  // whether it is after turning to the page for rerolling.
  const comeBack = () => {
    game.stage.wait(1000);
    game.reload();
    const isEarly = isOffered();
    game.raise(ModuleCommand.OPEN_FAMILY_SYMBOL_DIALOG, null);
    game.tapOn('洗 炼');
    return [isEarly, isOffered()];
  };
  game.cutLineDuring(() => game.tapOn('洗 炼'));
  game.stage.wait(1000);
  // The array is evaluated from left to right, so the dialog is looked for before comeBack reloads
  // the game. The expected pair means that a waiting roll doesn't push itself forward but shows up
  // on its page.
  expect([isOffered(), comeBack()]).toEqual([true, [false, true]]);
  game.tapOn('放 弃');
  game.stage.wait(1000);
  // The first tap is on the dialog's button, the second on the answer of the same name in the
  // question that follows. It takes both to end the roll.
  game.tapOn('放 弃');
  expect(comeBack()).toEqual([false, false]);
});

test('whoever leaves before he hears that it is kept isn’t asked about it any more either', () => {
  const game = enter('洗 炼', '洗 炼');
  const [result] = game.findAll(SymbolShiftDialog);
  // With this delay the answer is still under way when the player taps beside the dialog. The
  // client doesn't know yet that the attributes are kept, so it asks; finishing the server's work
  // has to take the question away again.
  game.server.delayMs = 60_000;
  game.stage.tap(result.btnShift);
  dialogs.clickOutside();
  expect(game.texts).toContain('当前洗炼属性高于原有属性，是否放弃当前新属性？');
  game.server.finish();
  expect(game.texts).not.toContain('当前洗炼属性高于原有属性，是否放弃当前新属性？');
});

test('what a roll has brought stays as it was, also when the tables have changed since', () => {
  enter();
  // No table row is found for this record, so `row` is undefined. The value and the heroes it is
  // for must come from the record itself.
  const one = { key: 20_000 + attack, val: 123, three: 987_654 };
  weapon(101).setInfo(new p_bingfu({ kind_id: 101, shift_attrs: [new p_kv3(one)] }));
  const [held] = weapon(101).shiftAttributes;
  expect([held.attribute.val, targetOf(held), held.row]).toEqual([123, '前排武将', undefined]);
});

test('of a roll, only what is better than the same attribute for the same heroes is worth keeping', () => {
  // Key and value are all that the comparison needs here.
  const one = (key: number, val: number) => ({ key, attribute: { val } }) as ShiftAttribute;
  const attack = 10_001;
  const attackInFront = 20_001;
  const held = [one(attack, 120)];
  const rolled = [one(attack, 100), one(attack, 120), one(attack, 130), one(attackInFront, 10)];
  // Against the 120 that is held, 100 is lower and 120 merely equal, so both drop out and 130
  // stays. The 10 stays as well, small as it is, because the weapon has nothing under that key.
  expect(betterOnes(held, rolled)).toEqual([rolled[2], rolled[3]]);
});

test('the tabs tell of the selected weapon, the weapons each of themselves', () => {
  enter();
  const isRed = (subId: number) => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.SYMBOL, subId);
  expect([10, 20, 30, 40].map(isRed)).toEqual([true, true, true, false]);
  const tabs = [FamilySymbolDataCenter.KEY_SYMBOL_STAGE, FamilySymbolDataCenter.KEY_SYMBOL_BREED];
  expect(tabs.map(isRed)).toEqual([true, true]);
});

test('the weapons open at the page that calls, also when nobody has looked at them yet', () => {
  const game = demo.enter();
  // At the highest stage nothing is left to do on the page for stages, so the screen should open
  // at the one for charging. The record arrives before the screen has been opened at all.
  symbols().onUpdateInfoVo(new p_bingfu({ kind_id: 101, stage: highestStage }));
  game.raise(ModuleCommand.OPEN_FAMILY_SYMBOL_DIALOG, null);
  expect(game.findAll(SymbolDialog)[0].chosenTab).toBe(FamilySymbolDataCenter.KEY_SYMBOL_BREED);
});
