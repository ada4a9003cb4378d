/*
 * Drives the bag from the server's side: messages pushed through a fake server reach
 * `BagController`, which fills `GoodsManager`, and the tests check the events, order, counts and
 * red points that result. Tables, role state and event listeners outlive a single test, so they
 * are set up before each one and cleared after it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { p_goods } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { provideRoleState, roleState } from '#core/roleState';
import { type FakeServer, startWithFakeServer } from '#test/fakes/fakeServer';
import { startStage } from '#test/testStage';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { BagController } from './BagController.ts';
import { BagDataCenter } from './BagDataCenter.ts';
import { m_bag_goods_list_toc, m_goods_update_toc } from './bagMessages.ts';
import { GoodsChangeManager } from './GoodsChangeManager.ts';
import { GoodsManager } from './GoodsManager.ts';

const wine = 501;
const sword = 502;
const horse = 503;
const box = 504;
const pieces = 505;
const silver = 506;
/**
 * Taken before any role is reset, yet it stays usable: the methods called on it here look up the
 * bags through `GoodsManager.instance` each time, not in their own object.
 */
const bag = GoodsManager.instance;
const listener = {};

let server: FakeServer;

const stack = (id: number, type_id: number, num: number, cells: Partial<p_goods> = {}) =>
  new p_goods({ id, type_id, num, ...cells });
const change = (...goods: p_goods[]) => server.push(new m_goods_update_toc({ goods }));
/**
 * Gives the ids in the order in which the bag holds them; an item removed and added again moves to
 * the end.
 */
const idsInBag = () =>
  GoodsManager.GetGoodsList()!
    .GetAllItem()
    .map(({ oid }) => oid);

beforeEach(() => {
  startStage();
  forgetRole();
  const { TYPE_EQUIP, TYPE_ITEM, TYPE_GIFT, TYPE_DEBRIS } = ItemConst;
  // The wine's `trans_attr` of '0' leaves it counted in the bag, while silver names a field of the
  // role.
  fillTable(ConfigManager.cfg_item, [
    { type_id: wine, big_type: TYPE_ITEM, trans_attr: '0' },
    { type_id: sword, big_type: TYPE_EQUIP, kind: ItemConst.ITEM_KIND_WEAPON, color: 4 },
    { type_id: horse, big_type: TYPE_EQUIP, kind: ItemConst.ITEM_KIND_RIDE, color: 6 },
    { type_id: box, big_type: TYPE_GIFT, kind: ItemConst.COST_FIXED_BOX, min_level: 30, bag_page_id: 2 },
    { type_id: pieces, big_type: TYPE_DEBRIS, kind: ItemConst.ITEM_KIND_EQUIP_CHIP, bag_page_id: 1 },
    { type_id: silver, trans_attr: 'silver' },
  ]);
  fillTable(ConfigManager.cfg_item_compose, [{ item_id: pieces, need_num: 10, red_in_bag: 1 }]);
  server = startWithFakeServer(BagController);
  server.push(
    new m_bag_goods_list_toc({ bag_id: 1, goods: [stack(1, wine, 3), stack(2, sword, 1), stack(3, wine, 4)] }),
  );
});

afterEach(() => {
  DispatchManager.removeEventListenerAllCaller(listener);
  forgetRole();
  fillTable(ConfigManager.cfg_item, []);
  fillTable(ConfigManager.cfg_item_compose, []);
  provideRoleState();
});

test('a changed item leaves the bag before it comes back at its end', () => {
  const heard: string[] = [];
  const note = (name: string) => (vo: GoodsVO) =>
    heard.push(`${name} ${vo.num}, ${bag.GetGoodsNumByTypeId(wine)} left`);
  DispatchManager.addEventListener(ModuleCommand.GOODS_UPDATE, listener, note('changed'));
  DispatchManager.addEventListener(ModuleCommand.DELETE_GOODS, listener, note('gone'));

  // Stack 1 goes with its old 3, leaving the 4 of stack 3; then it returns with 5, which makes 9.
  change(stack(1, wine, 5));
  expect(heard.splice(0)).toEqual(['changed 3, 4 left', 'changed 5, 9 left']);
  expect(idsInBag()).toEqual([2, 3, 1]);

  // A count of 0 removes stack 3 and raises both events. Stack 99 isn't in the bag, so nothing is
  // told of it.
  change(stack(3, wine, 0), stack(99, wine, 0));
  expect(heard).toEqual(['changed 4, 5 left', 'gone 4, 5 left']);
  expect(idsInBag()).toEqual([2, 1]);
});

test('of a bag that comes again, only what is different is told', () => {
  const heard: string[] = [];
  DispatchManager.addEventListener(ModuleCommand.GOODS_UPDATE, listener, ({ oid, num }: GoodsVO) =>
    heard.push(`${oid}: ${num}`),
  );
  const goods = [stack(4, box, 1), stack(2, sword, 1), stack(3, wine, 9)];
  server.push(new m_bag_goods_list_toc({ bag_id: 1, goods }));
  // Stack 1 is gone and tells its last count. Stack 3 is one object before and after, already
  // updated, so it is told once, with 9. The unchanged sword is silent.
  expect(heard).toEqual(['1: 3', '3: 9', '4: 1']);
  expect(idsInBag()).toEqual([4, 2, 3]);
});

test('screens hear only of the items that they show, until they end', () => {
  const heard: unknown[] = [];
  const hear = (...values: unknown[]) => heard.push(values);
  GoodsChangeManager.ins.addItemListChangeListener([wine, silver], listener, hear, ['price']);
  GoodsChangeManager.ins.addItemChangeListener(wine, listener, hear, ['price']);
  change(stack(7, wine, 1), stack(8, sword, 1));
  DispatchManager.dispatchEvent(ModuleCommand.ROLE_CURRENCY_CHANGE, silver);
  // Wine was registered twice with the same caller and listener, yet is heard once; the sword has
  // no listener.
  expect(heard).toEqual([
    ['price', wine],
    ['price', silver],
  ]);
  GoodsChangeManager.ins.removeItemChangeAllByCaller(listener);
  change(stack(9, wine, 1));
  expect(heard).toHaveLength(2);
});

test('counts come from the bag, or from the role for its amounts', () => {
  provideRoleState({ ...roleState, getValueByFieldName: (field) => (field === 'silver' ? 777 : 0) });
  change(stack(4, silver, 5));
  // Wine is 3 + 4 from the bag. Silver is the role's 777 although a stack of 5 lies in the bag,
  // and a type without a row counts 0.
  expect([wine, silver, 12345].map((typeId) => bag.GetGoodsNumByTypeId(typeId))).toEqual([7, 777, 0]);
});

test('equipment is sorted by worth, without mounts', () => {
  change(stack(5, sword, 1, { refine: 2 }), stack(6, horse, 1), stack(7, sword, 1, { star: 1 }));
  // A star outranks two refinements, and both come before the plain sword; the mount, stack 6, is
  // left out.
  expect(bag.GetBagEquipList(ItemConst.TYPE_EQUIP).map(({ oid }) => oid)).toEqual([7, 5, 2]);
});

test('boxes that may be opened and whole sets of pieces have red points', () => {
  const dots = () =>
    [BagDataCenter.TAB_EQUIP, BagDataCenter.TAB_PROP].map((page) =>
      RedPointMgr.ins.getRedNum(PanelEventConstants.BAG, page),
    );
  // Nine pieces are one short of a set, and level 29 is one below what the box asks. Reaching
  // either limit exactly is enough.
  change(stack(5, box, 1), stack(6, pieces, 9));
  provideRoleState({ ...roleState, myLevel: 29 });
  bag.isRedAll();
  expect(dots()).toEqual([0, 0]);
  change(stack(6, pieces, 10));
  provideRoleState({ ...roleState, myLevel: 30 });
  bag.isRedAll();
  expect(dots()).toEqual([1, 1]);
});
