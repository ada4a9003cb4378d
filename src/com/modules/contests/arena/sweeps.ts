import { TipsUtil } from '#ui/tips/TipsUtil';
import { ArenaDataCenter } from './ArenaDataCenter.ts';

/** Asks the player whether the server shall fight five challenges at once. */
export function askForSweep(): void {
  const { instance: arena, SWEEP_TYPE_5_TIMES } = ArenaDataCenter;
  const sweep = () => arena.m_arena_sweep_tos(SWEEP_TYPE_5_TIMES, 1);
  // The question closes when an earlier sweep uses up free challenges meanwhile, as this one would then cost tokens.
  TipsUtil.showDialog(null, '主公，是否连续扫荡5次？', '扫荡确认', sweep, { about: () => arena.free_times });
}
