import { TipsUtil } from '#ui/tips/TipsUtil';
import { ArenaDataCenter } from './ArenaDataCenter.ts';

/** Lets the server fight five challenges at once, if the player agrees. */
export function askForSweep(): void {
  const { instance: arena, SWEEP_TYPE_5_TIMES } = ArenaDataCenter;
  const sweep = () => arena.m_arena_sweep_tos(SWEEP_TYPE_5_TIMES, 1);
  // The sweep before may use up the free challenges meanwhile: this one would take tokens.
  TipsUtil.showDialog(null, '主公，是否连续扫荡5次？', '扫荡确认', sweep, { about: () => arena.free_times });
}
