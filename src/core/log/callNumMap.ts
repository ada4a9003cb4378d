import { GlobalConfig } from '../GlobalConfig.ts';

/** How often classes were used since the start, for the makers' report. Only debug builds count. */
export const callNumMap = new Map<string, number>();

export function addCallNum(name: string, amount = 1): void {
  if (GlobalConfig.IsDebug) callNumMap.set(name, (callNumMap.get(name) ?? 0) + amount);
}
