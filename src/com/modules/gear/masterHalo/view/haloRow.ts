import type { ConfigManager } from '#core/config/ConfigManager';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';

/** Hero ids; without them those of the main line-up count. */
export type HeroIds = readonly number[] | null;

interface HaloRow {
  readonly iconImg: Image;
  readonly lbLv: Label;
  readonly activeimg: Image;
}

/** Shows on a row which halo it is; answers how many of the heroes count for it. */
export function showHalo(row: HaloRow, halo: ConfigManager.cfg_nation_halo, heroIds: HeroIds): number {
  const halos = MasterHaloDataCenter.instance;
  const count = halos.getNowNationActive(halo.type, heroIds);
  const isLit = halos.isLit(halo.type, count);
  row.iconImg.skin = halos.groupOf(halo).icon;
  row.iconImg.gray = !isLit;
  row.activeimg.visible = isLit;
  row.lbLv.text = `${halo.name}${halos.levelOf(halo.type)}级`;
  return count;
}
