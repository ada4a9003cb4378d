/*
 * Brings the lights in line with the data center's buffed places: missing ones are added, outdated
 * ones destroyed, so it can be called again after each change.
 */
import type { Sprite } from '#engine/display/Sprite';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { ChaosDataCenter } from './ChaosDataCenter.ts';

/**
 * Also the name of the child, by which a later call finds the light instead of adding a second
 * one.
 */
const effect = 'chaos_wujiangbuff';

/** Lights the places of a line-up that are stronger now. */
export function markBuffed(places: readonly Sprite[]): void {
  const { buffedPlaces } = ChaosDataCenter.instance;
  for (const [index, place] of places.entries()) {
    const light = place.getChildByName(effect);
    if (!buffedPlaces.includes(index)) light?.destroy();
    else if (!light) EffectUtil.ShowEffect(effect, place, true, place.width / 2, place.height - 24, undefined, effect);
  }
}
