/*
 * Checks which red point checks `RedPointController` starts when an item or an amount of the role
 * changes. Before each test the functions in `redPointChecks` are replaced by spies that only note
 * their names in `ran`. A test then dispatches one event or more and compares the names, order
 * included.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { startWithFakeServer } from '#test/fakeServer';
import { startStage } from '#test/harness';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { RedPointController } from './RedPointController.ts';
import { redPointChecks } from './redPointChecks.ts';

/** The checks that ran, by their names. */
let ran: string[];

beforeEach(() => {
  startStage();
  LayerManager.init();
  startWithFakeServer(RedPointController);
  ran = [];
  for (const [feature, checks] of Object.entries(redPointChecks)) {
    const named = checks as Record<string, () => void>;
    for (const name of Object.keys(named)) {
      // `war` also holds the number `BOX_ITEM_ID`, which can't be spied on like a function.
      if (typeof named[name] === 'function')
        vi.spyOn(named, name).mockImplementation(() => void ran.push(`${feature}.${name}`));
    }
  }
});

afterEach(() => {
  vi.restoreAllMocks();
  // `restoreAllMocks` brings back only the functions. The id of the box's item and the item table
  // are shared by the tests, so they are emptied by hand.
  redPointChecks.war.BOX_ITEM_ID = 0;
  fillTable(ConfigManager.cfg_item, []);
});

test.each<[Partial<ConfigManager.cfg_item>, string[]]>([
  [{ kind: ItemConst.ITEM_KIND_EQUIP_CHIP }, ['equip.isCompoundRedPoint']],
  [
    { kind: ItemConst.ITEM_KIND_WEAPON, big_type: ItemConst.TYPE_EQUIP },
    ['equip.isRecycleEquipTabRedPoint', 'hero.CheckHeroInfoRedPoint'],
  ],
  [{ type_id: ItemConst.ITEM_HERO_STAGE_BIG }, ['hero.CheckHeroInfoRedPoint']],
  [{ type_id: 777 }, ['war.boxRedPoint']],
  [{ kind: ItemConst.ITEM_KIND_FASHION }, []],
])('a change of an item like %j asks only those whom it concerns', (item, checks) => {
  redPointChecks.war.BOX_ITEM_ID = 777;
  // The spread lets a case bring its own `type_id`: 777 equals the `BOX_ITEM_ID` set above and
  // reaches the box, while cases without one keep type 1 and don't.
  fillTable(ConfigManager.cfg_item, [{ type_id: 1, ...item }]);
  DispatchManager.dispatchEvent(ModuleCommand.GOODS_UPDATE, GoodsVO.GetVoByTypeId(item.type_id ?? 1));
  expect(ran).toEqual(checks);
});

test('of the amounts of the role, only the experience of its equipment counts here', () => {
  DispatchManager.dispatchEvent(ModuleCommand.ROLE_CURRENCY_CHANGE, ItemConst.COST_GOLD);
  DispatchManager.dispatchEvent(ModuleCommand.ROLE_CURRENCY_CHANGE, ItemConst.ITEM_KIND_WAR_EXP);
  expect(ran).toEqual(['lordEquip.updateRoleEquipBaseRedPoint']);
});
