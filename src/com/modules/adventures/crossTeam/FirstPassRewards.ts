import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_team_boss_activity_tos, type p_team_boss_activity } from './crossTeamMessages.ts';

/**
 * `op_type` of `m_team_boss_activity_tos`: asks for the state, takes the player's own reward, or the one for everybody.
 */
export const BossReward = { Info: 1, Own: 2, Shared: 3 } as const;

/** Who beat each boss first, and the rewards for that, on a page of the welfare panel. */
export class FirstPassRewards {
  static readonly news = [ModuleCommand.UPDATE_BOSS_ACTIVITY];

  static get instance(): FirstPassRewards {
    return perRole(FirstPassRewards);
  }

  /** By the ids of the bosses. */
  readonly bossinfo = new Map<number, p_team_boss_activity>();

  readonly m_team_boss_activity_tos = request(m_team_boss_activity_tos, 'op_type', 'boss_id');

  setBosses(bosses: readonly p_team_boss_activity[]): void {
    for (const boss of bosses) this.bossinfo.set(boss.boss_id, boss);
  }

  countReady(): void {
    const rewards = [...this.bossinfo.values()].flatMap(({ pass_status, global_status }) => [
      pass_status,
      global_status,
    ]);
    const ready = rewards.filter((status) => status === MissionStatus.Ready).length;
    RedPointMgr.ins.SetRedData(PanelEventConstants.WELFARE, WelfareConst.CROSS_TEAM, ready);
  }
}
