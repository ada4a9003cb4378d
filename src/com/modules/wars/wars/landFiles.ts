import { UrlConfig } from '#core/UrlConfig';
import { landUrl } from '#world/LandPicture';
import { preloadMap } from '#world/preloadMap';

/**
 * What the screen of a war's land needs to open: whoever comes sees the land from afar at once. The map itself is already on
 * its way meanwhile.
 */
export function landFiles(warType: number): string[] {
  preloadMap(warType);
  return [UrlConfig.WORLD_MAP_RES, UrlConfig.WAR_RES, landUrl(warType)];
}
