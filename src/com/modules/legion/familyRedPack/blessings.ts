import { ConfigManager } from '#core/config/ConfigManager';

/** The ids of the blessings that may go with a kind of packet. */
export function blessingsOf(kind: number): number[] {
  const list = ConfigManager.cfg_family_hongbaoCache.get(kind)?.blessing_list ?? '';
  return list.split('|').filter(Boolean).map(Number);
}

export function textOf(blessing = 0): string {
  return ConfigManager.cfg_family_hongbao_blessingCache.get(blessing)?.content ?? '';
}
