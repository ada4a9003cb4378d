import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { p_family_summary } from '../familyMessages.ts';

/** What the player lacks to join a legion; empty when he may. */
export function missingFor({ level_limit, power_limit }: p_family_summary): string {
  const level = roleState.myLevel < level_limit ? `${level_limit}级` : '';
  const power = DataCenter.myPower < power_limit ? `${StringUtil.numberToString(power_limit)}战力` : '';
  return level || power ? `需要达到${level}${power}` : '';
}
