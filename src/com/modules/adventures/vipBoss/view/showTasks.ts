import { ConfigManager } from '#core/config/ConfigManager';
import { loweredAttributes, preFightTerms } from '../../preFightTerms.ts';
import { VipBossDataCenter } from '../VipBossDataCenter.ts';
import type { VipBossTask } from './VipBossTask.ts';

/** Shows the tasks that weaken a boss. Returns which of his attributes they lower. */
export function showTasks(kind: number, tasks: readonly VipBossTask[]): string {
  const row = ConfigManager.getCfgVipBossByType(kind);
  const terms = preFightTerms(row, VipBossDataCenter.instance.getInfo(kind)?.event_list ?? []);
  for (const [index, task] of tasks.entries()) task.show(terms[index]);
  return loweredAttributes(row);
}
