/*
 * Brings two server messages into the state of the war. The teams are kept for `checkWar`, which
 * refuses a player without any; the help message is reduced to one end time, stored before the
 * event passes the whole message on.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { WarDataCenter } from './WarDataCenter.ts';

export class WarController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.WARS_TEAM_INFO, ({ war_type, my_teams }) => {
      // Teams that belong to another type of war are ignored, so they can't replace these.
      if (war_type === GameConst.MATCH_TYPE_WAR) WarDataCenter.instance.my_teams = my_teams;
    });
    this.addSocketListener(SocketCommand.WAR_FIGHT_HELP, (help) => {
      // The latest time wins: 500 and 800 give 800. The leading 0 covers an empty list, for which
      // `Math.max` would otherwise return -Infinity.
      WarDataCenter.instance.robotEndTime = Math.max(0, ...help.robot_declare.map(({ time }) => time));
      this.dispatchEvent(ModuleCommand.WAR_FIGHT_HELP_TOC, help);
    });
  }
}
