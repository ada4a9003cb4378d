/*
 * Checks the bonus packets, which the player was given and may send on, together with packets used
 * from the bag and the red point for both. A test enters the demo game, lets the simulated server
 * push its happenings, and compares the data center with what is drawn. Events are raised by hand
 * where the game would raise them, so their order matters: the first map must be entered before
 * new bonuses are celebrated.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { send } from '#core/net/send';
import { bagOf } from '#demo/world/items/items';
import { familyRedPack } from '#demo/world/legion/familyRedPack';
import { serverOf } from '#demo/world/legion/legions';
import { m_item_use_tos } from '#modules/items/goods/goodsMessages';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import { FamilyRedPackController } from './FamilyRedPackController.ts';
import { FamilyRedPackDataCenter } from './FamilyRedPackDataCenter.ts';
import { m_family_hongbao_mission_update_toc } from './familyRedPackMessages.ts';
import { FamilyRedMissionCompleteTipsDialog } from './view/FamilyRedMissionCompleteTipsDialog.ts';
import { FamilyRedPackMissionItem } from './view/FamilyRedPackMissionItem.ts';

const demo = useDemoWorld({ controllers: [FamilyRedPackController] });

test('the player sends packets that he was given with a tap, and is told of new ones once he is in the game', () => {
  const game = demo.enter();
  const othersAct = () => {
    game.hearOf(familyRedPack);
    game.stage.wait(400);
  };
  const celebrations = () => game.findAll(FamilyRedMissionCompleteTipsDialog).length;
  othersAct();
  // Three bonuses are stored although no dialog has appeared: the data is kept from the start,
  // while the celebration waits for FIRST_MAP_ENTER.
  expect([celebrations(), FamilyRedPackDataCenter.instance.mission_info_List.length]).toEqual([0, 3]);
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  othersAct();
  expect(celebrations()).toBe(1);
  const { SYS_REWARD: child_id } = FamilyRedPackDataCenter;
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id });
  const bonuses = () => game.findAll(FamilyRedPackMissionItem);
  expect(bonuses()).toHaveLength(4);
  game.tap(bonuses()[0]);
  expect(bonuses()).toHaveLength(3);
});

test('each day brings new packets for whoever is there for long', () => {
  const game = demo.enter();
  // A happening that has nothing to push adds no entry, thanks to the empty array. Six rounds make
  // up a day here: the first six bring all 4 grants, the next six none until nextDay.
  const grants = () => familyRedPack.happenings.flatMap(({ push }) => push(game.player) ?? []);
  const isGrant = (message: unknown) => message instanceof m_family_hongbao_mission_update_toc;
  const day = () => Array.from({ length: 6 }, grants).flat().filter(isGrant).length;
  expect([day(), day()]).toEqual([4, 0]);
  game.nextDay();
  expect(day()).toBeGreaterThan(0);
});

test('a packet of the bag goes to the legion; without one it stays', () => {
  const game = demo.enter();
  const stack = () => bagOf(game.player).goods.find(({ type_id }) => type_id === 40050001);
  const { id: goods_id, num } = stack()!;
  // The legion may have packets already, so the test compares with the number before use.
  const sent = () => FamilyRedPackDataCenter.instance.fetchList?.size ?? 0;
  const before = sent();
  const use = () => {
    send(new m_item_use_tos({ goods_id, usenum: 1 }));
    game.stage.wait(300);
  };
  use();
  expect([stack()!.num, sent()]).toEqual([num - 1, before + 1]);
  // With the server's legions gone, the second use must cost nothing: the stack stays at num - 1,
  // not num - 2.
  serverOf(game.player).legions.length = 0;
  use();
  expect(stack()!.num).toBe(num - 1);
});

test('packets call nobody while recharging is hidden, and with it their button', () => {
  const game = demo.enter();
  const { FAMILY } = PanelEventConstants;
  const dot = () => RedPointMgr.ins.getRedNum(FAMILY, FamilyDataCenter.SUB_ID_FAMILY_REDPACK);
  expect(dot()).toBeGreaterThan(0);
  GlobalConfig.showRecharge = false;
  // The flag is shared by the whole test file, so it is restored even when an expectation fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  // Changing the flag alone moves nothing, as updateRed reads isShown only when it runs.
  game.raise(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  expect(dot()).toBe(0);
});
