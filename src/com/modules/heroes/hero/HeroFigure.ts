import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GlobalConfig } from '#core/GlobalConfig';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { Dialog } from '#engine/ui/Dialog';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';

const tallest = 2000;

/** A hero who stands on a screen, and makes way for the next one. */
export class HeroFigure {
  private readonly animation: T8AnimationGrp;
  /**
   * Cuts the figure off where the page ends, such as a lance or a cloak. Only needed in wide windows, where pages have
   * frames.
   */
  private readonly window: Sprite | null;
  private typeId = 0;

  constructor(place: Sprite, scale = 1) {
    this.animation = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, place, 0, 0, scale);
    this.window = GlobalConfig.isYeGame ? windowFor(place) : null;
  }

  /** Shows a type of hero; nobody if it is 0. */
  show(typeId: number): void {
    this.animation.visible = typeId > 0;
    if (this.window) openAsWideAsPage(this.window);
    if (typeId <= 0 || typeId === this.typeId) return;
    this.typeId = typeId;
    GameUtil.getHeroSkinByTypeId2(typeId, this.animation);
  }
}

function windowFor(place: Sprite): Sprite {
  const parent = place.parent!;
  const window = parent.addChildAt(new Sprite(), parent.getChildIndex(place));
  window.mouseThrough = true;
  // The window is as large as the parent, so that distances from the middle or the edges still hold.
  const fill = () => window.size(parent.width, parent.height);
  parent.on(EventType.RESIZED, window, fill);
  fill();
  window.addChild(place);
  return window;
}

function openAsWideAsPage(window: Sprite): void {
  const box = window.parent!;
  let page = box;
  while (page.parent && !(page instanceof Dialog)) page = page.parent;
  const fromPage = (x: number) => box.globalToLocal(page.localToGlobal(new Point(x, 0))).x;
  const left = fromPage(0);
  window.scrollRect = new Rectangle(left, -tallest, fromPage(GlobalConfig.DesignDeviceW) - left, 2 * tallest);
  window.pos(left, -tallest);
}
