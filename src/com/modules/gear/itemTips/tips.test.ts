/*
 * Checks tips on two levels. Some tests ask directly for an item's buttons or sections and compare
 * the words; the others enter the demo world, raise a command, tap a label and look at what was
 * dispatched or is still on screen. Items come from the small helpers at the top. Listeners and
 * table rows that a test adds are taken away again, since they would outlive it.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ActBigType } from '#core/constants/ActBigType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { p_goods } from '#core/net/sharedRecords';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { BagController } from '#modules/items/bag/BagController';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { useDemoWorld } from '#test/demoGame';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { GoodsPathDialog } from './dialog/GoodsPathDialog.ts';
import { GoodsController } from './GoodsController.ts';
import { sectionsOf } from './tip/sectionsOf.ts';

const demo = useDemoWorld({ controllers: [BagController, GoodsController] });

const sword = 2001006;
const redSword = 2001005;
const fragment = 12001006;
const redFragment = 12001005;
const soul = 20210001;

/**
 * Cells given by the caller are spread last, so they win over the defaults: a cell num of 5 would
 * replace the 1.
 */
const owned = (type_id: number, cells: Partial<p_goods> = {}) =>
  GoodsVO.GetVoByGoods(new p_goods({ id: 7, type_id, num: 1, ...cells }));
/**
 * Changes the item it is given and returns the same one; a hero's id is what makes it count as
 * worn.
 */
const worn = (vo: GoodsVO) => Object.assign(vo, { hero_id: 1 });

// Items are given as functions, so they are made when their test runs and not while this table is
// read.
test.each<[string, () => GoodsVO, string[]]>([
  ['a box', () => owned(40010001), ['立即使用']],
  ['an item that can only be looked at', () => owned(12000132), []],
  ['equipment in the bag', () => owned(sword), []],
  ['worn equipment', () => worn(owned(sword)), ['卸 下', '更 换']],
  ['a soul in the bag', () => owned(soul), ['装 备']],
  ['a soul of five stars that is worn', () => worn(owned(soul, { star: 5 })), ['卸 下', '更 换', '觉 醒']],
  ['fragments', () => owned(fragment), ['合 成']],
])('the tip of %s offers what fits', (_name, vo, labels) => {
  // The comparison covers the order of the buttons as well as their labels.
  expect(GoodsDataCenter.instance.getButtons(vo()).map(({ labelName }) => labelName)).toEqual(labels);
});

/**
 * Makes one line of each section: title, text without markup, and button label. Missing texts and
 * buttons become empty strings, so that a search never meets the word undefined.
 */
const said = (vo: GoodsVO) =>
  sectionsOf(vo, { goods: vo, isShowForgeBtn: true }).map(
    ({ title, text = '', button }) => `${title} ${HtmlUtil.filterHtml(text)} ${button?.label ?? ''}`,
  );

test('fragments tell of the piece that they make, which the smithy takes only when it is whole', () => {
  const lines = said(owned(fragment)).join('\n');
  expect(lines).not.toContain('强 化');
  // The whole sword does show this label, which proves that its absence above comes from the
  // fragments and not from a changed word.
  expect(said(owned(sword)).join('\n')).toContain('强 化');
  expect(lines).toContain('强化等级：0/60');
  expect(lines).toContain('基础属性');
  expect(said(owned(redFragment)).join('\n')).toContain('装备觉醒');
});

test('a piece that is ready to awaken says so first, any other last of what the smithy does', () => {
  const full = { strength: 60, refine: 20, carve: 4, star: 5 };
  // The two pieces differ in a single step of refining, 20 against 19, so nothing else can account
  // for the different places.
  const places = [full, { ...full, refine: 19 }].map((forged) =>
    said(owned(redSword, forged)).findIndex((line) => line.startsWith('装备觉醒')),
  );
  // Place 0 belongs to the description, which sectionsOf puts before everything else, so 1 is the
  // first place after it. A missing section would give -1.
  expect(places).toEqual([1, 6]);
});

test("the lord's equipment raises events with what its caller says, or else with itself", () => {
  const game = demo.enter();
  const heard: unknown[] = [];
  DispatchManager.addEventListener('LORD', heard, (data) => heard.push(data));
  const vo = owned(22010001);
  const params = { vo, op_type: 2 };
  // The first round gives the button data of its own, the second gives null, for which the item
  // itself has to be sent.
  for (const given of [params, null]) {
    const btns = [GoodsTipsBtnVo.GetVo('更 换', 'LORD', null, given)];
    game.raise(ModuleCommand.OPEN_GOOD_TIPS, { goods: vo, isShowBtn: true, btns });
    game.tapOn('更 换');
  }
  // Removal comes before the checks, so a failed check doesn't leave the listener behind for later
  // tests.
  DispatchManager.removeEventListenerAllCaller(heard);
  expect(heard).toEqual([params, vo]);
  // No texts on screen means that the tip closed after the tap.
  expect(game.texts).toEqual([]);
});

test('a button that asks its caller first leaves the tip open when the answer is no', () => {
  const game = demo.enter();
  const heard: unknown[] = [];
  DispatchManager.addEventListener('GIVE', heard, (data) => heard.push(data));
  const vo = owned(redSword);
  let isAgreed = false;
  // The answer is read anew at each tap, so the same button can refuse first and agree later.
  const btns = [GoodsTipsBtnVo.GetVo('赠 送', 'GIVE', null, null, () => isAgreed)];
  game.raise(ModuleCommand.OPEN_GOOD_TIPS, { goods: vo, isShowBtn: true, btns });
  game.tapOn('赠 送');
  expect(heard).toEqual([]);
  isAgreed = true;
  // The tip isn't raised again in between, so this tap finds its label only because the refusal
  // left the tip open.
  game.tapOn('赠 送');
  DispatchManager.removeEventListenerAllCaller(heard);
  expect([heard, game.texts]).toEqual([[vo], []]);
});

test('tickets of the treasure hunt lead nowhere while it is closed', () => {
  const game = demo.enter();
  const { cfg_activity_open_week: days } = ConfigManager;
  fillTable(days, [{ big_type: ActBigType.TREASURE, week: '1|3|7' }]);
  const goods = owned(ItemConst.TREASURE_COMMON);
  // The link is set on a new object that inherits from the item's row; writing to the row itself
  // would change it for every other item of the type.
  goods.item = Object.assign(Object.create(goods.item), { link: '1|0' });
  game.raise(ModuleCommand.OPEN_GOOD_TIPS, { goods, isShowBtn: true });
  game.tapOn('前往使用');
  forgetRows(days);
  // The days 1, 3 and 7 of the cell are told as Monday, Wednesday and Sunday.
  expect(game.texts).toContain('周一、周三、周日开启');
});

test('the ways to more of something open without the power that still rolls', () => {
  const game = demo.enter();
  new FlyFightingChangeDialog().open(false, { old: 10, new: 20 }, false);
  game.stage.wait(500);
  // Without this check the 0 at the end would prove nothing, as the rolling power might never have
  // been shown.
  expect(game.findAll(FlyFightingChangeDialog)).toHaveLength(1);
  game.raise(ModuleCommand.OPEN_GOODS_PATH_DIALOG, owned(fragment));
  expect([game.findAll(GoodsPathDialog).length, game.findAll(FlyFightingChangeDialog).length]).toEqual([1, 0]);
});
