/*
 * Fetches a fighter's model or a place's picture ahead of the fight; a skin without a table entry
 * or a place without a url is passed over silently.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { pictures } from '#engine/resource/pictures';
import { T8AnimGrpManager } from '#ui/animation/T8AnimGrpManager';
import { placeUrl } from './SceneLayer.ts';

/** Loads the model of somebody who will fight soon. */
export function preloadFighter(skinId: number): void {
  const skin = ConfigManager.cfg_client_p6_skinCache.get(skinId);
  if (skin) T8AnimGrpManager.ins.preloadAnimation(skin.skin_url, ESkeletonType.MODEL_ACTION);
}

export function preloadPlace(sceneName: string): void {
  const url = placeUrl(sceneName);
  // Nothing waits for the picture, so the callback is empty.
  if (url) pictures.load(`${url}.jpg`, preloadPlace, () => {});
}
