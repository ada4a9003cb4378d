import { ConfigManager } from '#core/config/ConfigManager';
import { GameUtil } from '#core/GameUtil';

/** `openlv` of icons that are never offered. */
const never = 999;

/** The icons behind another one that the player may see. */
export function subIconsOf(parentId: number): ConfigManager.cfg_activity_icon[] {
  const icons = ConfigManager.cfg_activity_iconParentCache.get(parentId) ?? [];
  return icons.filter(({ id, openlv }) => openlv !== never && !GameUtil.hideIosShenheIcon(id));
}
