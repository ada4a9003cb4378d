/*
 * Tests which red point checks run when items, the bag or amounts of the role change. Before each
 * test every feature of the checks gives way to a recorder that writes "feature.name" into a
 * shared list; events or a server message then set things going, and the list is compared whole,
 * so order and repeats count too.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { type FakeServer, startWithFakeServer } from '#test/fakeServer';
import { startStage, type TestStage } from '#test/harness';
import { m_bag_goods_list_toc } from '../bag/bagMessages.ts';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { RedPointController } from './RedPointController.ts';
import { redPointChecks } from './redPointChecks.ts';

/**
 * Taken as descriptors, not values, so that the checks can be put back exactly as they were
 * defined.
 */
const usualChecks = Object.getOwnPropertyDescriptors(redPointChecks);
const boxCost = 777;
let stage: TestStage;
let server: FakeServer;
/** The checks that ran, by their names. */
let ran: string[];

beforeEach(() => {
  stage = startStage();
  server = startWithFakeServer(RedPointController);
  ran = [];
  for (const feature of Object.keys(redPointChecks)) {
    const note = (name: string) => () => ran.push(`${feature}.${name}`);
    // Any name read from a feature yields a function that notes its call. The box cost is the
    // exception: it is a number to compare with, not a check to call.
    const noting = new Proxy({}, { get: (_, name) => (name === 'BOX_ITEM_ID' ? boxCost : note(String(name))) });
    Object.defineProperty(redPointChecks, feature, { value: noting });
  }
});

afterEach(() => {
  // The checks and the item table are shared by the whole module, so both are reset, or the next
  // test would start with this one's.
  Object.defineProperties(redPointChecks, usualChecks);
  fillTable(ConfigManager.cfg_item, []);
});

test.each<[Partial<ConfigManager.cfg_item>, string[]]>([
  [{ kind: ItemConst.COST_BRAND }, ['brand.isRedPoint']],
  [{ type_id: ItemConst.TREASURE_COMMON }, ['treasure.isRedPoint']],
  [{ type_id: boxCost }, ['war.boxRedPoint']],
  [{ kind: ItemConst.ITEM_KIND_FASHION }, []],
])('a change of an item like %j asks only those whom it concerns', (item, checks) => {
  // The spread comes last: a row with only a kind keeps type 1, while the box row turns it into
  // 777. The lookup below falls back to the same 1.
  fillTable(ConfigManager.cfg_item, [{ type_id: 1, ...item }]);
  DispatchManager.dispatchEvent(ModuleCommand.GOODS_UPDATE, GoodsVO.GetVoByTypeId(item.type_id ?? 1));
  expect(ran).toEqual(checks);
});

test('heroes and their gear grow by many things: however many change at once, they are looked through once', () => {
  fillTable(ConfigManager.cfg_item, [{ type_id: 1 }, { type_id: 2 }]);
  for (const typeId of [1, 2]) {
    DispatchManager.dispatchEvent(ModuleCommand.GOODS_UPDATE, GoodsVO.GetVoByTypeId(typeId));
  }
  // Both changes are sent before the clock moves, so one pass has to answer for the two.
  stage.wait(20);
  expect(ran).toEqual(['equip.isAllRedPoint', 'hero.CheckListRedPoint']);
});

test('a bag that comes after the map is looked through, too', () => {
  server.push(new m_bag_goods_list_toc({ bag_id: 1 }));
  expect(ran).toEqual(['equip.isAllRedPoint', 'hero.CheckListRedPoint']);
});

// Gold goes first and must leave no trace: a single entry is expected after both events.
test('of the amounts of the role, only the experience of its equipment counts here', () => {
  DispatchManager.dispatchEvent(ModuleCommand.ROLE_CURRENCY_CHANGE, ItemConst.COST_GOLD);
  DispatchManager.dispatchEvent(ModuleCommand.ROLE_CURRENCY_CHANGE, ItemConst.ITEM_KIND_WAR_EXP);
  expect(ran).toEqual(['lordEquip.updateRoleEquipBaseRedPoint']);
});
