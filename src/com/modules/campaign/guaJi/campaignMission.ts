import type { ConfigManager } from '#core/config/ConfigManager';

/** States of the campaign's mission. */
export const Mission = { Running: 0, Ready: 1, AllDone: 2 } as const;

/** Rich text: how many passes are left until the mission's reward, or that it waits. */
export function missionHint({ show_tips: hint }: ConfigManager.cfg_main_battle_mission, passesLeft: number): string {
  if (passesLeft > 0) return hint.replace('|pass|', String(passesLeft));
  return hint && `可领取${hint.slice(hint.lastIndexOf('<font'))}`;
}
