import { ConfigManager } from '#core/config/ConfigManager';
import type { Label } from '#engine/ui/Label';
import { loweredAttributes, preFightTerms } from '../../preFightTerms.ts';
import { VipBossDataCenter } from '../VipBossDataCenter.ts';
import type { VipBossTask } from './VipBossTask.ts';

interface TasksScreen {
  readonly task1: VipBossTask;
  readonly task2: VipBossTask;
  readonly termsTxt: Label;
  readonly lbDesc1: Label;
}

/** Shows the tasks that weaken a boss, whether he is weak already, and which of his attributes they lower. */
export function showTasks(kind: number, { task1, task2, termsTxt, lbDesc1 }: TasksScreen): void {
  const row = ConfigManager.getCfgVipBossByType(kind);
  const terms = preFightTerms(row, VipBossDataCenter.instance.getInfo(kind)?.event_list ?? []);
  for (const [index, task] of [task1, task2].entries()) task.show(terms[index]);
  lbDesc1.text = terms.length > 0 ? loweredAttributes(row) : '';
  // A second task adds nothing.
  if (terms.length === 0) termsTxt.text = '';
  else if (terms.some(({ isMet }) => isMet)) termsTxt.text = '完成一项即可，首领已被削弱：';
  else termsTxt.text = '完成任意一项，首领将被削弱：';
}
