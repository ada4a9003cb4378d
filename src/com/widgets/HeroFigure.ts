import { ESkeletonType } from '#core/constants/ESkeletonType';
import type { Sprite } from '#engine/display/Sprite';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';

/** A hero who stands on a screen, and makes way for the next one. */
export class HeroFigure {
  private readonly animation: T8AnimationGrp;
  private typeId = 0;

  constructor(place: Sprite, scale = 1) {
    this.animation = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, place, 0, 0, scale);
  }

  /** 0 for nobody. */
  show(typeId: number): void {
    this.animation.visible = typeId > 0;
    if (typeId <= 0 || typeId === this.typeId) return;
    this.typeId = typeId;
    GameUtil.getHeroSkinByTypeId2(typeId, this.animation);
  }
}
