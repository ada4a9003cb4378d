/*
 * Checks item cells by what can be seen in them and by who hears a tap. Each test fills the item
 * table with a few rows, gives a cell one of their types, and then reads its visible texts and
 * pictures or taps it on a test stage. Cells are given a second item on purpose, because whatever
 * the first one left behind would show up there.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { provideRoleState, roleState } from '#core/roleState';
import type { Sprite } from '#engine/display/Sprite';
import { Clip } from '#engine/ui/Clip';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { List } from '#engine/ui/List';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import { UIList } from '#ui/lists/UIList';
import { GoodsItem } from './GoodsItem.ts';
import { GoodsVO } from './GoodsVO.ts';

const listener = {};
const { TYPE_ITEM, TYPE_EQUIP, TYPE_DEBRIS } = ItemConst;
let play: TestStage;

beforeEach(() => {
  play = startStage();
  useScenes();
  // Day 4 lies between the two day limits in the table of cases: a limit of 5 still locks its
  // item, a limit of 4 no longer does.
  provideRoleState({ ...roleState, serverOpenedDay: 4 });
});

afterEach(() => {
  // The listeners, the item table and the role state are shared, so without this they would reach
  // into the next test.
  DispatchManager.removeEventListenerAllCaller(listener);
  fillTable(ConfigManager.cfg_item, []);
  provideRoleState();
});

/**
 * Types are numbered from 1 in the order given, and each item's own fields override the defaults.
 */
const define = (...items: Partial<ConfigManager.cfg_item>[]) =>
  fillTable(
    ConfigManager.cfg_item,
    items.map((item, index) => ({ type_id: index + 1, icon: 'sword', color: 4, params_list: '0', ...item })),
  );

/** Every text and number that can be seen in a node. */
function textsIn(node: Sprite): string[] {
  // A hidden node hides its children too, so the search stops here.
  if (!node.visible) return [];
  const text = node instanceof Label ? node.text : node instanceof Clip ? String(node.value) : '';
  return [...(text ? [text] : []), ...node.children.flatMap(textsIn)];
}

/** The names of all pictures that can be seen in a node. */
function picturesIn(node: Sprite): string[] {
  if (!node.visible) return [];
  // Strips the folder and the ending: a skin that ends in "/nation_2.png" gives "nation_2".
  const name = node instanceof Image ? node.skin.replace(/.*\/|\.png$/g, '') : '';
  return [...(name ? [name] : []), ...node.children.flatMap(picturesIn)];
}

// Each case gives the item's fields, the count, and then the texts and marks in the order in which
// the nodes are walked. A count of 123456 is 12.3456 times ten thousand, hence "12.3万". A light of
// 102 is outside the range below 100 that gets a glow, and shows a badge instead.
test.each<[string, Partial<ConfigManager.cfg_item>, number, string[], string[]]>([
  ['a single item', { big_type: TYPE_ITEM }, 1, [], []],
  ['a stack', { big_type: TYPE_ITEM }, 123_456, ['12.3万'], []],
  ['equipment with stars', { big_type: TYPE_EQUIP, kind: ItemConst.ITEM_KIND_WEAPON, star: 7 }, 1, ['7'], ['star_1']],
  ['pieces', { big_type: TYPE_DEBRIS, star: 3, nation: 2 }, 5, ['3', '5'], ['debris', 'nation_2', 'star_1']],
  ['an item that is locked', { big_type: TYPE_ITEM, open_day_limit: 5 }, 1, ['未解锁'], ['item_mask']],
  ['an item that was locked', { big_type: TYPE_ITEM, open_day_limit: 4 }, 1, [], []],
  ['an item that lasts for hours', { big_type: TYPE_ITEM, kind: 1107, prop_value: 8 }, 1, ['8小时'], ['item_mask']],
  ['a gem', { big_type: TYPE_ITEM, kind: ItemConst.KIND_SYMBOL_GEM2, prop_value: 3 }, 1, ['+3'], ['img_13']],
  ['an item for later levels', { big_type: TYPE_ITEM, min_level: 60 }, 1, ['60'], ['icon_ji']],
  ['a masterpiece', { big_type: TYPE_ITEM, light: 102 }, 1, [], ['ji_ping_102']],
])('%s', (_, item, count, texts, marks) => {
  define(item);
  const cell = new GoodsItem();
  cell.SetItemData(1, count);
  // The cell's background, the frame for colour 4 and the icon come with each of these items, so
  // only the special marks are compared.
  const pictures = picturesIn(cell).filter((name) => !['itemBg0', 'itemBg4', 'sword'].includes(name));
  expect([textsIn(cell), pictures]).toEqual([texts, marks]);

  // An unknown item empties the cell completely.
  cell.SetItemData(999);
  expect([textsIn(cell), picturesIn(cell), cell.goodsVo]).toEqual([[], ['itemBg0'], null]);
  cell.destroy();
});

test('the head of a hero leaves the frame of its cell to be seen, and the next item its whole size', () => {
  define({ kind: ItemConst.KIND_HERO, prop_value: 220101 }, { big_type: TYPE_ITEM });
  const cell = new GoodsItem();
  const sizes = [1, 2].map((type) => {
    cell.SetItemData(type);
    return [cell.icon.x, cell.icon.width, cell.icon.height];
  });
  // A head is 80 wide in a cell of 96, so it starts at (96 - 80) / 2 = 8. The plain item after it
  // must get both place and size back.
  expect(sizes).toEqual([
    [8, 80, 80],
    [0, 96, 96],
  ]);
  cell.destroy();
});

test('a tap tells about the item, unless the owner or the row wants it', () => {
  define({ big_type: TYPE_ITEM }, { kind: ItemConst.KIND_HERO, prop_value: 220101 });
  const heard: string[] = [];
  const note = (name: string) => () => heard.push(name);
  DispatchManager.addEventListener(ModuleCommand.OPEN_GOOD_TIPS, listener, note('item'));
  DispatchManager.addEventListener(ModuleCommand.OPEN_HERO_INFO_MAXLV_DIALOG, listener, note('hero'));
  play.stage.on('click', listener, note('row'));
  const cell = play.stage.addChild(new GoodsItem());
  const tap = () => {
    play.wait(400);
    play.tap(cell);
    // Taking everything out of the list leaves each tap with only what it caused itself.
    return heard.splice(0).join();
  };

  // Even an empty cell stops the tap, so the row hears nothing.
  expect(tap()).toBe('');
  cell.SetItemData(1);
  expect(tap()).toBe('item');
  cell.SetItemData(2);
  expect(tap()).toBe('hero');
  cell.clickEnable = false;
  // With its taps switched off, the cell lets the row below hear them.
  expect(tap()).toBe('row');
  cell.clickEnable = true;
  expect(tap()).toBe('hero');
});

test('cells of a list select although taps on them do nothing else, and leave nothing behind', () => {
  define({ big_type: TYPE_ITEM, light: 50 }, { big_type: TYPE_DEBRIS, star: 2 });
  const box = play.stage.addChild(new List());
  box.size(400, 100);
  const chosen: number[] = [];
  const list = UIList.SetUIList(null, box, GoodsItem, ({ index }) => chosen.push(index), false);
  // This switches off the taps of each cell that gets an item, so the choice has to come from the
  // list itself.
  list.parameter = { isClick: false };
  list.array = [GoodsVO.GetVoByTypeId(1), GoodsVO.GetVoByTypeId(2)];
  play.frame();
  play.tap(list.GetItem(1)!);
  // The picture img_4 is the selection frame, which a cell makes only when it is first chosen.
  expect([chosen, picturesIn(box).includes('img_4')]).toEqual([[1], true]);

  box.destroy();
  play.wait(100);
  expect(play.leftBehind()).toEqual({});
});
