import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import type { cfg_client_p6_effect } from '#core/config/tables/battle';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import type { Sprite } from '#engine/display/Sprite';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import { MusicUtil } from '#ui/sound/MusicUtil';

/** The sounds and effects of an army's blows, which are those of its leader in other fights. */
export interface Weapon {
  /** Sounds that take turns, as a cell of the tables. */
  readonly sound: string;
  /** The effect that flashes over the enemy, or flies to him. */
  readonly stroke: cfg_client_p6_effect | undefined;
  /** The effect on the one who is hit. */
  readonly mark: cfg_client_p6_effect | undefined;
}

export function weaponOf(skill: number): Weapon {
  const { cfg_client_p6_effectCache: effects, cfg_client_p6_skillCache, cfg_musicCache } = ConfigManager;
  const strokes = numberList(cfg_client_p6_skillCache.get(skill)?.effect_id ?? '').flatMap(
    (id) => effects.get(id) ?? [],
  );
  return {
    sound:
      strokes.flatMap(({ sound }) => sound || [])[0] ?? cfg_musicCache.get(MusicUtil.ROLE_SHOUJI)?.music_name ?? '',
    stroke: strokes[0],
    mark: effects.get(strokes[0]?.hit_effect_id ?? 0),
  };
}

/** Plays an effect once; the caller has to end it. Effects look to the left by themselves. */
export function showStroke(
  { effect, ani_index }: cfg_client_p6_effect,
  parent: Sprite,
  isToTheRight: boolean,
): GSkeleton {
  const skeleton = parent.addChild(SkeletonManager.ins.createSkeleton(effect, ESkeletonType.EFFECT, false));
  skeleton.PlayActionByIndex(ani_index, false);
  skeleton.scaleX = isToTheRight ? 1 : -1;
  return skeleton;
}
