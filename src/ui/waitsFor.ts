/*
 * Turns the opening rule of a system into one short text: its conditions are tried in a fixed
 * order, and the first that the player misses is told, so later ones go unmentioned.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { roleState } from '#core/roleState';

const notYet = '暂未开放';

/** What a closed system waits for, in as few words as possible. */
export function waitsFor(eventId: number, childId = 0): string {
  const rule = ConfigManager.getSysOpenLvConfig(eventId, childId);
  if (!rule || rule.openLevel >= never) return notYet;
  const { open_vip, openLevel, openDays, guaji_pass, tower_pass, open_hour } = rule;
  if (roleState.vipLevel < open_vip) return GlobalConfig.showRecharge ? `VIP${open_vip}解锁` : notYet;
  if (roleState.myLevel < openLevel) return `${openLevel}级解锁`;
  if (roleState.originalOpenedDay < openDays) return `开服${openDays}天解锁`;
  if (hooks.progress.campaignPass() < guaji_pass) return `主线${guaji_pass}关解锁`;
  if (hooks.progress.trialFloor() < tower_pass) return `无双试炼${tower_pass}层解锁`;
  // Only the first entry counts: '9:5|18:0' gives 9:05开启. An entry without minutes gives 暂未开放.
  const [hours, minutes] = open_hour.split('|')[0].split(':');
  return minutes ? `${hours}:${minutes.padStart(2, '0')}开启` : notYet;
}
