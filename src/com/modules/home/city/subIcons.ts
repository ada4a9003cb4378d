import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { MenuDataCenter, openedByServer } from '#modules/start/icons/MenuDataCenter';
import { GameUtil } from '#ui/GameUtil';
import type { IconRow } from '../menu/iconLayers.ts';

/** The icons behind another one that the player may see. Those that the server runs go when it ends them. */
export function subIconsOf(parentId: number): IconRow[] {
  const icons = ConfigManager.cfg_activity_iconParentCache.get(parentId) ?? [];
  return icons.filter(({ id, openlv, openType }) => {
    if (openlv === never || GameUtil.hideIosShenheIcon(id)) return false;
    return openType !== openedByServer || MenuDataCenter.instance.isIconOpen(id);
  });
}
