/*
 * Takes the puzzle's state and its missions from the server into PuzzleDataCenter and then
 * announces each change. The mission listener is bound to the list event of the puzzle's own
 * mission type.
 */
import { BaseController } from '#core/BaseController';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc } from '#modules/start/mission/missionMessages';
import { PuzzleDataCenter } from './PuzzleDataCenter.ts';

/** The puzzle of the limited-time activities. */
export class PuzzleController extends BaseController {
  protected override initModuleListeners(): void {
    const missions = `${ModuleCommand.SIMP_MISSION_LIST}${MissionConst.MISSION_TYPE_PUZZLE}`;
    this.addEventListener(missions, this, ({ mission_list }: m_simp_mission_list_toc) => {
      // Store first, announce second: the event carries no data, so whoever hears it reads the
      // data centre.
      PuzzleDataCenter.instance.missionList = mission_list;
      this.dispatchEvent(ModuleCommand.UPDATE_PUZLE_SUB_MISSION);
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.PUZZLE_ACTIVITY_INFO, (info) => {
      PuzzleDataCenter.instance.info = info;
      this.dispatchEvent(ModuleCommand.PUZZLE_ACTIVITY_INFO_TOC);
    });
  }
}
