import type { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';

/** The heroes whose halos are shown; null for those of the main line-up. */
export type HaloHeroes = readonly p_hero[] | null;

interface HaloRow {
  readonly iconImg: Image;
  readonly lbLv: Label;
  readonly activeimg: Image;
}

/** How many of the heroes count for a halo. */
export function countFor(type: number, heroes: HaloHeroes): number {
  const { instance: halos } = MasterHaloDataCenter;
  return heroes ? halos.getNowNationActiveByPHero(type, heroes) : halos.getNowNationActive(type);
}

/** Shows on a row which halo it is; returns how many of the heroes count for it. */
export function showHalo(row: HaloRow, halo: ConfigManager.cfg_nation_halo, heroes: HaloHeroes): number {
  const halos = MasterHaloDataCenter.instance;
  const count = countFor(halo.type, heroes);
  const isLit = halos.isLit(halo.type, count);
  row.iconImg.skin = halos.groupOf(halo).icon;
  row.iconImg.gray = !isLit;
  row.activeimg.visible = isLit;
  row.lbLv.text = `${halo.name}${halos.levelOf(halo.type)}级`;
  return count;
}
