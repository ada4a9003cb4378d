/*
 * Checks that the first answer about the trial's floors is swallowed as known, while a later floor
 * still brings a badge. The test fills the table of systems with two that open by floors, starts
 * the controller against a fake server, and then tells the floors itself by swapping the progress
 * hook and raising the event.
 */
import { afterEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { forgetRole } from '#core/perRole';
import { provideRoleState, roleState } from '#core/roleState';
import { m_climb_tower_info_tos } from '#modules/adventures/trial/trialMessages';
import { startWithFakeServer } from '#test/fakes/fakeServer';
import { startStage } from '#test/testStage';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { NewTipsController } from './NewTipsController.ts';

const { MAZE, CHAOS } = PanelEventConstants;
const { progress } = hooks;

afterEach(() => {
  DispatchManager.removeEventListenerAllCaller(NewTipsMgr.ins);
  fillTable(ConfigManager.cfg_sys_openlv, []);
  // The hook, the table and the manager's listeners outlive a test, so they are put back here
  // rather than at its end, where a failed check would skip it.
  hooks.progress = progress;
  provideRoleState();
});

test('systems that old floors of the trial have opened are not announced as new', () => {
  startStage();
  forgetRole();
  provideRoleState({ ...roleState, myRoleID: 7, myLevel: 50 });
  fillTable(ConfigManager.cfg_sys_openlv, [
    { eventId: MAZE, tower_pass: 20, open_tips_index: 1 },
    { eventId: CHAOS, tower_pass: 30, open_tips_index: 1 },
  ]);
  const server = startWithFakeServer(NewTipsController);
  server.answer(m_climb_tower_info_tos, () => undefined);
  DispatchManager.dispatchEvent(ModuleCommand.FIRST_MAP_ENTER);
  // The controller asks for the floors under the same condition under which it adds its one-time
  // listener. One request therefore also shows that the listener is in place.
  expect(server.requests).toHaveLength(1);

  // The hook has to change before the event, whose listeners look at the floor.
  const reachFloor = (floor: number) => {
    hooks.progress = { ...progress, trialFloor: () => floor };
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_TRIAL_INFO);
    return [MAZE, CHAOS].map((panelId) => NewTipsMgr.ins.IsCheckNewTip(panelId));
  };
  expect(reachFloor(25)).toEqual([false, false]);
  // Floor 25 passes the 20 of the first system, but it is the first one told, so that opening
  // counts as seen. Floor 30 comes second and opens the other as news.
  expect(reachFloor(30)).toEqual([false, true]);
});
