/*
 * Files the server's news of the world boss in RandomBossDataCenter. Each message replaces the one
 * before it, and no event is raised from here.
 */
import { BaseController } from '#core/BaseController';
import { SocketCommand } from '../SocketCommand.ts';
import { RandomBossDataCenter } from './RandomBossDataCenter.ts';

export class RandomBossController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.WORLD_BOSS_INFO, (info) => {
      RandomBossDataCenter.instance.world_boss_info = info;
    });
    this.addSocketListener(SocketCommand.WORLD_BOSS_FIGHT_RESULT, (result) => {
      RandomBossDataCenter.instance.world_boss_fight = result;
    });
  }
}
