import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { SystemAccess } from '#core/SystemAccess';
import { MenuDataCenter, openedByServer } from '#modules/start/icons/MenuDataCenter';
import type { IconRow } from '../menu/iconLayers.ts';

/** The icons behind another one that the player may see. Those that the server runs go when it ends them. */
export function subIconsOf(parentId: number): IconRow[] {
  const icons = ConfigManager.cfg_activity_iconParentCache.get(parentId) ?? [];
  return icons.filter(({ id, openlv, openType }) => {
    if (openlv === never || SystemAccess.hideIosShenheIcon(id)) return false;
    return openType !== openedByServer || MenuDataCenter.instance.isIconOpen(id);
  });
}
