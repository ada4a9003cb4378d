import { expect, onTestFinished, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { features } from '#demo/world/features';
import { familyRedPack } from '#demo/world/legion/familyRedPack';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/RedPointMgr';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import { FamilyRedPackController } from './FamilyRedPackController.ts';
import { FamilyRedPackDataCenter } from './FamilyRedPackDataCenter.ts';
import { FamilyRedMissionCompleteTipsDialog } from './view/FamilyRedMissionCompleteTipsDialog.ts';
import { FamilyRedPackMissionItem } from './view/FamilyRedPackMissionItem.ts';

const demo = useDemoWorld(features, [FamilyRedPackController]);

test('the player sends packets that he was given with a tap, and is told of new ones once he is in the game', () => {
  const game = demo.enter();
  const othersAct = () => {
    for (const { push } of familyRedPack.happenings) game.server.push(...[push(game.player) ?? []].flat());
    game.stage.wait(400);
  };
  const celebrations = () => game.findAll(FamilyRedMissionCompleteTipsDialog).length;
  othersAct();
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

test('packets call nobody while recharging is hidden, and with it their button', () => {
  const game = demo.enter();
  const { FAMILY } = PanelEventConstants;
  const dot = () => RedPointMgr.ins.getRedNum(FAMILY, FamilyDataCenter.SUB_ID_FAMILY_REDPACK);
  expect(dot()).toBeGreaterThan(0);
  GlobalConfig.showRecharge = false;
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  game.raise(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  expect(dot()).toBe(0);
});
