/*
 * Plays through the equipment screens on a test stage, with a fake server that feeds the real
 * controllers. Each test pushes server messages to set up the bag and what heroes wear, raises the
 * event that opens a screen, taps on it, and then checks the texts, the requests sent and the
 * pieces selected. The selection lives in EquipDataCenter and is shared by the screens, so after
 * each test it must be empty again. Configuration tables and the role's state are shared too: they
 * are filled before a test and dropped after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { p_goods, p_hero, p_hero_equip } from '#core/net/sharedRecords';
import { provideRoleState, roleState } from '#core/roleState';
import type { Handler } from '#engine/core/Handler';
import { live } from '#engine/core/live';
import { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { dialogs } from '#engine/ui/dialogs';
import { HeroController } from '#modules/heroes/hero/HeroController';
import { m_hero_list_toc } from '#modules/heroes/hero/heroMessages';
import { BagController } from '#modules/items/bag/BagController';
import { m_bag_goods_list_toc, m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { EquipReturnGoodsVo } from '#modules/items/goods/EquipReturnGoodsVo';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { m_item_compose_toc, m_item_compose_tos } from '#modules/items/goods/goodsMessages';
import { type FakeServer, startWithFakeServer } from '#test/fakes/fakeServer';
import { useScenes } from '#test/screens/scenes';
import { textsIn } from '#test/screens/visible';
import { startStage, type TestStage } from '#test/testStage';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ForgeController } from '../forge/ForgeController.ts';
import { ForgeDataCenter } from '../forge/ForgeDataCenter.ts';
import { m_ride_info_tos } from '../ride/rideMessages.ts';
import { EquipBatchRecycDialog } from './dialog/EquipBatchRecycDialog.ts';
import { EquipComposeTipsDialog } from './dialog/EquipComposeTipsDialog.ts';
import { EquipCompoundBatchDialog } from './dialog/EquipCompoundBatchDialog.ts';
import { EquipCompoundDialog } from './dialog/EquipCompoundDialog.ts';
import { EquipDialog } from './dialog/EquipDialog.ts';
import { EquipLoadDialog } from './dialog/EquipLoadDialog.ts';
import { EquipRecyclePingZhiDialog } from './dialog/EquipRecyclePingZhiDialog.ts';
import { EquipRecycNewDialog } from './dialog/EquipRecycNewDialog.ts';
import { EquipReturnDialog } from './dialog/EquipReturnDialog.ts';
import { EquipSelectDialog } from './dialog/EquipSelectDialog.ts';
import { EquipController } from './EquipController.ts';
import { EquipDataCenter } from './EquipDataCenter.ts';
import { m_equip_decompose_toc, m_equip_decompose_tos, m_equip_info_toc } from './equipMessages.ts';
import { RecycleTabType } from './RecycleTabType.ts';
import type { EquipLoadItem } from './view/EquipLoadItem.ts';
import type { EquipRecyclePingZhiItem } from './view/EquipRecyclePingZhiItem.ts';
import type { EquipSelectItem } from './view/EquipSelectItem.ts';

const { ITEM_KIND_WEAPON, ITEM_KIND_EQUIP_CHIP, TYPE_EQUIP, TYPE_DEBRIS } = ItemConst;
/** Weapons by their quality, the fragments of each, and a weapon that only one hero may wear. */
const weapon = (color: number) => 100 + color;
/**
 * Ids don't overlap: weapons are 101 to 105, fragments 201 to 205, and the heirloom 110 lies
 * between them. The last digit of a weapon or fragment is its quality.
 */
const fragment = (color: number) => 200 + color;
const heirloom = 110;
const qualities = [1, 2, 3, 4, 5];
const wearer = 1;
const other = 2;
const heir = 3;

let play: TestStage;
let server: FakeServer;
let toasts: string[];

/**
 * Cells come last and win over the defaults. A fragment therefore has to bring its own kind, or it
 * would arrive as a weapon.
 */
const owned = (id: number, type_id: number, num = 1, cells: Partial<p_goods> = {}) =>
  new p_goods({ id, type_id, num, kind: ITEM_KIND_WEAPON, ...cells });
const bring = (...goods: p_goods[]) => server.push(new m_bag_goods_list_toc({ bag_id: 1, goods }));
/**
 * Listeners run at once, but what a screen shows may settle later, so some stage time passes
 * before the test looks at it.
 */
const raise = (event: EventName, data?: unknown) => {
  DispatchManager.dispatchEvent(event, data);
  play.wait(50);
};
/**
 * Gives undefined when no such dialog is open, although the type doesn't say so. Tests use that to
 * check that a dialog did not open or has gone. A reference taken earlier stays usable for asking
 * whether the dialog is destroyed.
 */
const shown = <Type extends BaseDialog>(type: new () => Type) =>
  dialogs.children.find((child) => child instanceof type) as Type;
/** Taps on a button, and waits until it answers again. */
const tap = (node: Parameters<TestStage['tap']>[0]) => {
  play.tap(node);
  play.wait(320);
};
/** The rows and cells of a list that can be seen. */
const rowsOf = <Row extends Sprite>(listBox: Box) =>
  listBox.getChildByName('content')!.children.filter(({ visible }) => visible) as Row[];
/**
 * The keys come in the order in which they were put in, so a test can check the order of selection
 * as well as its content.
 */
const selectedIds = () => [...EquipDataCenter.instance.selectGoodsVO.keys()];

/**
 * Each table filled below must also be listed here, since this list is what the cleanup goes
 * through. One left out would carry its rows over into the next test.
 */
const tables = [ConfigManager.cfg_item, ConfigManager.cfg_item_compose, ConfigManager.cfg_hero_base];

beforeEach(() => {
  play = startStage();
  useScenes();
  LayerManager.init();
  const piece = { kind: ITEM_KIND_WEAPON, big_type: TYPE_EQUIP };
  fillTable(ConfigManager.cfg_item, [
    ...qualities.map((color) => ({ type_id: weapon(color), name: `剑${color}`, color, ...piece })),
    ...qualities.map((color) => ({
      type_id: fragment(color),
      name: `残片${color}`,
      color,
      kind: ITEM_KIND_EQUIP_CHIP,
      big_type: TYPE_DEBRIS,
    })),
    { type_id: heirloom, color: 5, hero_limit: heir, ...piece },
  ]);
  // Ten fragments make one weapon of the same quality: ten of 202 become one of 102.
  fillTable(
    ConfigManager.cfg_item_compose,
    qualities.map((color) => ({ item_id: fragment(color), need_num: 10, target_item_id: weapon(color) })),
  );
  fillTable(
    ConfigManager.cfg_hero_base,
    [wearer, other, heir].map((type_id) => ({ type_id, name: `将${type_id}` })),
  );
  provideRoleState({ ...roleState, myLevel: 50 });
  // Resources count as loaded at once, so a dialog goes on to open without waiting for files.
  // Effects are replaced by an empty sprite that still hangs on its parent, and toasts are
  // collected instead of shown.
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback: Handler) => callback.run());
  vi.spyOn(EffectUtil, 'ShowEffect').mockImplementation(
    (_name, parent) => parent.addChild(new Sprite()) as CCAnimation,
  );
  toasts = [];
  vi.spyOn(TipsUtil, 'showTips').mockImplementation((text) => toasts.push(text));
  server = startWithFakeServer(BagController, HeroController, ForgeController, EquipController);
});

afterEach(() => {
  // Goes through a copy of the children, because destroying a dialog can take it out of the list
  // that is being walked.
  for (const child of [...dialogs.children]) if (child instanceof BaseDialog) child.destroy();
  play.frame();
  // A rule for every test here: once its dialogs are gone, no piece may stay selected. A test
  // whose selection outlives its screen has to clear it itself.
  expect(selectedIds()).toEqual([]);
  for (const table of tables) forgetRows(table);
  provideRoleState();
});

test('a hero may wear what lies in the bag and what others wear, each asked for in its way', () => {
  const heroes = [wearer, other].map((id) => new p_hero({ hero_id: id, type_id: id }));
  server.push(new m_hero_list_toc({ hero_list: heroes }));
  const worn = (hero_id: number, piece: p_goods) => new p_hero_equip({ hero_id, equips: [piece] });
  // Four weapons, two of which the first hero can't choose: number 1 is already on that hero, and
  // the heirloom is limited to hero 3. Number 2 on the other hero and number 3 in the bag remain.
  server.push(new m_equip_info_toc({ equip: [worn(wearer, owned(1, weapon(3))), worn(other, owned(2, weapon(2)))] }));
  bring(owned(3, weapon(4)), owned(4, heirloom));
  const asked: unknown[] = [];
  const { REQUEST_REPLACE_EQUIP, REQUEST_LOAD_EQUIP } = ModuleCommand;
  for (const event of [REQUEST_REPLACE_EQUIP, REQUEST_LOAD_EQUIP]) {
    // Both listeners are registered under the stage as their caller, which lets the last line of
    // the test remove them together.
    DispatchManager.addEventListener(event, play, (request) => asked.push(request));
  }

  raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: wearer, equip_type: ITEM_KIND_WEAPON });
  const dialog = shown(EquipLoadDialog);
  const rows = () => rowsOf<EquipLoadItem>(dialog.listBox);
  expect(rows().map((row) => [row.nameTxt.text, row.wearerTxt.text, row.loadBtn.label])).toEqual([
    ['剑2', '将2', '更换'],
    ['剑4', '', '更换'],
  ]);
  // A piece from another hero is asked for as a replacement that names that hero; one from the bag
  // is asked for as a plain load.
  for (const row of rows()) tap(row.loadBtn);
  expect(asked).toEqual([
    { goodsId: 2, hero_id: wearer, targer_hero_id: other },
    { equip: expect.objectContaining({ oid: 3 }), hero_id: wearer },
  ]);
  // The box leaves out what other heroes wear, so of the two rows just the one from the bag is
  // left.
  tap(dialog.showBox);
  expect(rows().map((row) => row.nameTxt.text)).toEqual(['剑4']);
  DispatchManager.removeEventListenerAllCaller(play);
});

test('a piece that is taken off is listed once, whichever the server tells first', () => {
  const piece = owned(1, weapon(3));
  server.push(new m_equip_info_toc({ equip: [new p_hero_equip({ hero_id: wearer, equips: [piece] })] }));
  bring(owned(2, weapon(2)));
  raise(ModuleCommand.OPEN_EQUIP_DIALOG);
  const count = () => textsIn(shown(EquipDialog)).find((text) => text.startsWith('数量'));
  // One worn piece and one in the bag are counted together.
  expect(count()).toBe('数量：2');
  // The bag hears of the piece first. Until the next step takes it off the hero, number 1 is known
  // in both places, and a plain sum would come to three.
  server.push(new m_goods_update_toc({ goods: [piece] }));
  play.wait(50);
  ForgeDataCenter.instance.RefreshUnLoadEquipInfo(wearer, piece);
  play.wait(50);
  expect(count()).toBe('数量：2');
});

test('what is selected is taken apart, and nothing else', () => {
  // The server confirms, and then sends each piece with a count of 0, which is how it leaves the
  // bag.
  server.answer(m_equip_decompose_tos, ({ goods_ids }) => [
    new m_equip_decompose_toc({ goods_ids }),
    new m_goods_update_toc({ goods: goods_ids.map((id) => new p_goods({ id, num: 0 })) }),
  ]);
  // Five pieces of quality 2, number 6 of quality 1 and number 7 of quality 3: seven pieces for
  // five places.
  bring(...[1, 2, 3, 4, 5, 6].map((id) => owned(id, weapon(id < 6 ? 2 : 1))), owned(7, weapon(3)));
  raise(ModuleCommand.OPEN_EQUIP_RECYC_NEW_DIALOG);
  const dialog = shown(EquipRecycNewDialog);
  const places = [dialog.item1, dialog.item2, dialog.item3, dialog.item4, dialog.item5];
  const inPlaces = () => places.map(({ goodsItem }) => (goodsItem.visible ? goodsItem.goodsVo!.oid : 0));

  // The cheapest first, as many as there are places.
  tap(dialog.allAddBtn);
  expect(inPlaces()).toEqual([6, 1, 2, 3, 4]);
  // Taking out number 1 moves the later pieces up, so the gap ends up in the last place. The tap
  // must not also count as one on the place itself, which would open the dialog for selecting.
  tap(dialog.item2.jianBtn1);
  expect([inPlaces(), shown(EquipSelectDialog)]).toEqual([[6, 2, 3, 4, 0], undefined]);

  tap(dialog.fenJieBtn);
  tap(shown(EquipReturnDialog).okBtn);
  expect(server.requests).toEqual([new m_equip_decompose_tos({ goods_ids: [6, 2, 3, 4] })]);
  // Four of seven are gone, which leaves numbers 1, 5 and 7 to choose from.
  expect([inPlaces(), EquipDataCenter.instance.getSelectable(TYPE_EQUIP).length]).toEqual([[0, 0, 0, 0, 0], 3]);

  // Whatever stays selected here would be sold by the next screen that shares the selection.
  tap(dialog.allAddBtn);
  // Number 7, of quality 3, isn't added though three places are still free.
  expect(selectedIds()).toEqual([1, 5]);
  dialog.close();
  expect(selectedIds()).toEqual([]);
});

test('fragments that come while the player is asked about a stack aren’t sold with it unseen', () => {
  const stack = (num: number) => owned(1, fragment(2), num, { kind: ITEM_KIND_EQUIP_CHIP });
  bring(stack(10));
  raise(ModuleCommand.OPEN_EQUIP_RECYC_NEW_DIALOG);
  const { instance } = EquipDataCenter;
  // Selected directly in the data center rather than by taps; the question is then built from that
  // selection.
  for (const chips of instance.getSelectable(ITEM_KIND_EQUIP_CHIP)) instance.selectGoodsVO.set(chips.oid, chips);
  raise(ModuleCommand.OPEN_EQUIP_RETURN_DIALOG, instance.returnOfSelection(ITEM_KIND_EQUIP_CHIP));
  const question = shown(EquipReturnDialog);
  // The same stack grows from 10 to 60. The question still speaks of 10, so it has to go away
  // instead of taking a yes for all 60.
  server.push(new m_goods_update_toc({ goods: [stack(60)] }));
  play.wait(50);
  expect(question.destroyed).toBe(true);
});

test('pieces are ticked one by one or by quality, up to a limit', () => {
  // Sorted, number 4 comes first for its lower quality, and number 5 comes after the others of
  // quality 2 because it has been strengthened.
  bring(...[1, 2, 3].map((id) => owned(id, weapon(2))), owned(4, weapon(1)), owned(5, weapon(2), 1, { strength: 9 }));
  raise(ModuleCommand.OPEN_EQUIP_SELECT_DIALOG, { bigType: TYPE_EQUIP, max: 2 });
  const dialog = shown(EquipSelectDialog);
  const rows = rowsOf<EquipSelectItem>(dialog.listBox);
  const ticked = () => rows.filter(({ checkBox }) => checkBox.selected).length;
  for (const row of rows.slice(0, 3)) tap(row);
  // The third tap is refused with a toast, as the limit is 2.
  expect([ticked(), toasts]).toEqual([2, ['您已达到选择上限']]);
  // Quality first, then strength: what is worth least stands at the top.
  expect(selectedIds()[0]).toBe(4);

  tap(dialog.pingZhiBtn);
  const byQuality = shown(EquipRecyclePingZhiDialog);
  const [green, blue, purple] = rowsOf<EquipRecyclePingZhiItem>(byQuality.listBox);
  // Green, blue and purple stand for qualities 1, 2 and 3. There is no piece of quality 3, so the
  // third tap gives a toast and leaves the box unticked.
  for (const quality of [green, blue, purple]) tap(quality);
  expect([purple.checkBox.selected, toasts.at(-1)]).toEqual([false, '没有可分解的紫色品质装备']);
  tap(green);
  expect(byQuality.btnSure.gray).toBe(false);
  tap(blue);
  // The button is grey only once the last quality is unticked: after green alone was taken away,
  // blue still kept it active.
  expect(byQuality.btnSure.gray).toBe(true);
  const byHand = selectedIds();
  tap(byQuality.btnSure);
  // A grey button still answers a tap: it asks for a quality, keeps the dialog open and leaves the
  // selection made by hand as it was.
  expect([selectedIds(), byQuality.destroyed, toasts.at(-1)]).toEqual([byHand, false, '请选择品质']);
  tap(blue);
  tap(byQuality.btnSure);
  // Confirming blue leaves exactly the four pieces of quality 2: number 4, ticked by hand before,
  // drops out. The limit of 2 doesn't cut this choice short.
  expect([selectedIds(), dialog.selectNumTxt.text]).toEqual([[3, 2, 1, 5], '已选择数量：4']);
  tap(dialog.selectBtn);
  // Confirming closes the dialog and resets the type it keeps statically, but the selection stays
  // for whoever asked for it. No such screen is open here, so the test clears it.
  expect([dialog.destroyed, EquipSelectDialog.selectType]).toEqual([true, -1]);
  EquipDataCenter.instance.selectGoodsVO.clear();
});

test('closing the batch dialog leaves nothing selected in the screen behind it', () => {
  bring(...[1, 2, 3, 4, 5, 6, 7].map((id) => owned(id, weapon(2))));
  raise(ModuleCommand.OPEN_EQUIP_RECYC_NEW_DIALOG);
  tap(shown(EquipRecycNewDialog).batchBtn);
  const batch = shown(EquipBatchRecycDialog);
  tap(batch.allBtn);
  // With no quality ticked, the button for all selects nothing and says so.
  expect([selectedIds().length, toasts]).toEqual([0, ['请选择需要分解的装备']]);
  tap(rowsOf(batch.colorBox)[1]);
  tap(batch.allBtn);
  // The batch isn't bound to the five places of the screen behind it: all seven pieces of quality
  // 2 are selected.
  expect(selectedIds().length).toBe(7);
  batch.close();
  // Closing counts as giving up, so the first place behind must be empty too and not show a piece
  // that is no longer selected.
  expect([selectedIds().length, shown(EquipRecycNewDialog).item1.goodsItem.visible]).toEqual([0, false]);
});

test('a quality that is unticked isn’t taken apart with the others', () => {
  bring(...[1, 2, 3].map((color) => owned(color, weapon(color))));
  raise(ModuleCommand.OPEN_EQUIP_BATCH_RECYC_DIALOG);
  const batch = shown(EquipBatchRecycDialog);
  const [green, blue, purple] = rowsOf(batch.colorBox);
  for (const control of [green, blue, purple, batch.allBtn]) tap(control);
  expect(selectedIds()).toHaveLength(3);
  // Unticking takes effect at once on what is already selected, without another tap on the button
  // for all.
  tap(purple);
  expect(selectedIds()).toHaveLength(2);
  for (const quality of [green, blue]) tap(quality);
  // With the last quality unticked nothing is left to take apart, so both buttons turn grey.
  expect([selectedIds(), batch.fenJieBtn.gray, batch.allBtn.gray]).toEqual([[], true, true]);
});

test('the chosen fragments stay chosen while rewards arrive, until they are used up', () => {
  // The server stays silent on requests, so that the test can send the answers itself at the
  // moments it wants to check.
  server.answer(m_item_compose_tos, () => undefined);
  const chips = (id: number, color: number, num: number) => owned(id, fragment(color), num, { kind: 0 });
  bring(chips(1, 2, 19), chips(2, 4, 5), chips(3, 3, 25));
  raise(ModuleCommand.OPEN_EQUIP_COMPOUND_DIALOG);
  const dialog = shown(EquipCompoundDialog);
  const names = () => rowsOf<GoodsItem>(dialog.listBox).flatMap(({ goodsVo }) => goodsVo?.name ?? []);
  // At ten a weapon, 25 of quality 3 make two, 19 of quality 2 make one and 5 of quality 4 make
  // none. Those that suffice come first, the higher quality ahead, and the first is chosen when
  // the dialog opens.
  expect([names(), dialog.nameTxt.text]).toEqual([['残片3', '残片2', '残片4'], '残片3']);

  tap(rowsOf(dialog.listBox)[1]);
  server.push(new m_goods_update_toc({ goods: [chips(9, 5, 99), chips(1, 2, 19)] }));
  play.wait(50);
  // New fragments of quality 5 take the top row, yet the choice stays with quality 2, which the
  // player had tapped. It must not simply follow the row's position.
  expect([names()[0], dialog.nameTxt.text]).toEqual(['残片5', '残片2']);
  tap(dialog.compoundBtn);
  // 19 fragments are enough for just one weapon, so the request goes out without asking how many.
  expect(server.requests).toEqual([new m_item_compose_tos({ compose_type: 1, compose_cnt: 1, goods_ids: [1] })]);
  server.push(new m_goods_update_toc({ goods: [chips(1, 2, 9)] }));
  play.wait(50);
  // 9 are too few for another weapon, so the choice falls back to the first row.
  expect(dialog.nameTxt.text).toBe('残片5');
  // The first ones are still the first after a change of their own.
  server.push(new m_goods_update_toc({ goods: [chips(9, 5, 89)] }));
  play.wait(50);
  expect(dialog.nameTxt.text).toBe('残片5');

  // Enough for several: the player says how many, after a look at what lies there now.
  play.wait(1000);
  tap(dialog.compoundBtn);
  // The count offered is what the present stack allows: 89 fragments at ten each make 8, with 9
  // left over.
  expect(shown(EquipCompoundBatchDialog).countBox.count).toBe(8);
  // The answer for other fragments comes late.
  server.push(new m_item_compose_toc());
  // The dialog must have survived the answer before it, or there would be no button to tap here.
  // Only an answer after its own request closes it.
  tap(shown(EquipCompoundBatchDialog).okBtn);
  server.push(new m_item_compose_toc());
  expect(shown(EquipCompoundBatchDialog)).toBeUndefined();
});

test('new equipment is presented kind by kind, and then everything that came with it', () => {
  // Reward popups are recorded rather than queued, so the test can tell when they are asked for
  // and with what.
  const queued = vi.spyOn(PopUpWindows, 'setPopUpWindows').mockImplementation(() => {});
  // Each entry stands for 2 items, and weapon 4 appears twice.
  const goods = [weapon(4), weapon(5), weapon(4), fragment(1)].map((typeId) => GoodsVO.GetVoByTypeId(typeId, 2));
  const won = { get_type: 0, privilege_id: 3, privilege_cost: [{ type_id: 1002, num: 5000 }] };
  raise(ModuleCommand.OPEN_EQUIP_COMPOSE_TIPS_DIALOG, { goods, ...won });
  const dialog = shown(EquipComposeTipsDialog);
  play.wait(400);
  // Both entries of weapon 4 are put together: 2 and 2 make 4.
  expect(dialog.descTxt.innerHTML).toContain('x4件');
  play.tapAt(360, 1270);
  // The second kind follows in the same dialog, and the rewards aren't announced yet while kinds
  // remain.
  expect([dialog.descTxt.innerHTML.includes('剑5'), queued.mock.calls.length]).toEqual([true, 0]);
  play.tapAt(360, 1270);
  // The fragment isn't presented by itself, but it is in the final list, which passes on all goods
  // and the other cells of the gain unchanged.
  expect([dialog.destroyed, queued.mock.calls]).toEqual([
    true,
    [[ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, { goods, ...won }]],
  ]);
});

test('equipment that is won while other pieces are presented comes after them', () => {
  const queued = vi.spyOn(PopUpWindows, 'setPopUpWindows').mockImplementation(() => {});
  const gains = [weapon(4), weapon(5)].map((typeId) => [GoodsVO.GetVoByTypeId(typeId)]);
  // The second gain arrives while the dialog for the first is open, and joins it instead of
  // opening another.
  for (const goods of gains) raise(ModuleCommand.OPEN_EQUIP_COMPOSE_TIPS_DIALOG, { goods, get_type: 0 });
  const dialog = shown(EquipComposeTipsDialog);
  play.wait(400);
  expect(dialog.descTxt.innerHTML).toContain('剑4');
  play.tapAt(360, 1270);
  expect(dialog.descTxt.innerHTML).toContain('剑5');
  play.tapAt(360, 1270);
  // One popup closes the whole series, with the goods of both gains in the order they came.
  expect(queued.mock.calls).toEqual([
    [ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, { goods: gains.flat(), get_type: 0 }],
  ]);
});

test('a screen that ends leaves nothing behind', () => {
  // A silent answer is enough here, as the test only looks at what stays alive after closing.
  server.answer(m_ride_info_tos, () => undefined);
  server.push(new m_equip_info_toc({ equip: [new p_hero_equip({ hero_id: wearer, equips: [owned(1, weapon(3))] })] }));
  bring(owned(2, weapon(2)), owned(3, fragment(2), 30, { kind: 0 }));
  const chip = GoodsVO.GetVoByGoods(owned(3, fragment(2), 30));
  // Each entry is an opening event with the data its screen needs; a new screen should be added
  // here to be covered.
  const screens: [event: EventName, data?: unknown][] = [
    [ModuleCommand.OPEN_SMITHY_DIALOG],
    [ModuleCommand.OPEN_EQUIP_DIALOG],
    [ModuleCommand.OPEN_EQUIP_JUEXING_DIALOG],
    [ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: wearer, equip_type: ITEM_KIND_WEAPON }],
    [ModuleCommand.OPEN_EQUIP_NOT_UP_LOAD_DIALOG, new p_hero()],
    [ModuleCommand.OPEN_EQUIP_RECYC_NEW_DIALOG],
    [ModuleCommand.OPEN_EQUIP_BATCH_RECYC_DIALOG],
    [ModuleCommand.OPEN_EQUIP_SELECT_DIALOG, TYPE_EQUIP],
    [ModuleCommand.OPEN_EQUIP_RECYCLE_PING_ZHI_DIALOG],
    [ModuleCommand.OPEN_EQUIP_RETURN_DIALOG, new EquipReturnGoodsVo({ goodsList: [chip] })],
    [ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, RecycleTabType.SWEAPON],
    [ModuleCommand.OPEN_EQUIP_COMPOUND_DIALOG],
    [ModuleCommand.OPEN_EQUIP_COMPOUND_BATCH_DIALOG, chip],
    [ModuleCommand.OPEN_EQUIP_COMPOSE_TIPS_DIALOG, { goods: [GoodsVO.GetVoByTypeId(weapon(3))], get_type: 0 }],
    [ModuleCommand.OPEN_EQUIP_RIDE_DIALOG],
    [ModuleCommand.OPEN_RIDE_ONE_DIALOG],
  ];
  const leftBy = ([event, data]: (typeof screens)[number]) => {
    // A copy, since the counters themselves go on changing while the screen is open.
    const before = { ...live };
    raise(event, data);
    const dialog = shown(BaseDialog);
    dialog.close();
    // Gives delayed work that the screen started time to end before the counters are compared.
    play.wait(5000);
    // Any difference is reported, so a counter that sinks below its old value fails as well as one
    // that grows.
    const left = Object.entries(live).filter(([name, count]) => count !== before[name as keyof typeof live]);
    return left.map(([name]) => `${dialog.name}: ${name}`);
  };
  // What screens share is made when the first of them opens, and stays.
  screens.forEach(leftBy);
  // The second round is the one that counts: whatever is shared was made in the first and no
  // longer shows as a difference.
  expect(screens.flatMap(leftBy)).toEqual([]);
});
