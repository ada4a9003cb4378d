import { ConfigManager } from '#core/config/ConfigManager';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { VipBossDataCenter } from '../VipBossDataCenter.ts';
import type { VipBossTask } from './VipBossTask.ts';

/** Shows what can be done before the fight with a boss. Answers what that takes from him. */
export function showTasks(kind: number, tasks: readonly VipBossTask[]): string {
  const row = ConfigManager.getCfgVipBossByType(kind);
  const events = VipBossDataCenter.instance.getInfo(kind)?.event_list ?? [];
  const names = [row?.event_name_1, row?.event_name_2];
  const links = [row?.sys_id_1, row?.sys_id_2];
  for (const [index, task] of tasks.entries()) task.show(names[index] ?? '', links[index] ?? '', events[index]);
  const weakened = FightAttrMgr.instance.parseAttrVo(row, 'debuff_attr_');
  return weakened.map(({ name }) => `${name}降低`).join('，');
}
