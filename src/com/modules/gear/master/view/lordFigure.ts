/*
 * Picks the lord's animated figure by the player's sex, scales it and adds it to the given place.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import type { Sprite } from '#engine/display/Sprite';
import { DataCenter } from '#modules/start/login/DataCenter';
import { T8AnimGrpManager } from '#ui/animation/T8AnimGrpManager';

const man = 1;

/** Shows the lord's moving figure, with his feet at the place. */
export function showLord(place: Sprite, scale: number): void {
  const { CREATE_PLAYER_MAN_SPINE_RES, CREATE_PLAYER_WOMAN_SPINE_RES } = UrlConfig;
  // Without a user, or with a value other than 1, the woman's figure is taken.
  const look = DataCenter.user?.base.sex === man ? CREATE_PLAYER_MAN_SPINE_RES : CREATE_PLAYER_WOMAN_SPINE_RES;
  const figure = T8AnimGrpManager.ins.createAnimaionGrp(look, ESkeletonType.MODEL_LIHUI);
  figure.scale(scale);
  // Nothing is removed here, so a second call for the same place would add a second figure.
  place.addChild(figure);
}
