import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import type { IconRow } from '../menu/iconLayers.ts';

/** The icons behind another one. Those that come with a level are shown before: a tap tells which it is. */
export function subIconsOf(parentId: number): IconRow[] {
  const icons = ConfigManager.cfg_activity_iconParentCache.get(parentId) ?? [];
  return icons.filter(({ id, openlv }) => openlv !== never && MenuDataCenter.instance.isIconOpen(id, false));
}
