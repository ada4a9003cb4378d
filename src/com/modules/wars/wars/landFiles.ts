import { UrlConfig } from '#core/UrlConfig';
import { landUrl } from '#world/LandPicture';
import { preloadMap } from '#world/preloadMap';

/**
 * The pictures that the screen of a war needs to open. They include a small picture of the whole map, which is shown while
 * the map itself loads.
 */
export function landFiles(warType: number): string[] {
  preloadMap(warType);
  return [UrlConfig.WORLD_MAP_RES, UrlConfig.WAR_RES, landUrl(warType)];
}
