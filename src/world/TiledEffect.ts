/*
 * Shows one table row's effect on a map, hidden until the seen rectangle comes near. Each
 * showWithin call compares the two places and flips visible; the first sight also sets a timer
 * that builds the picture one to two seconds later. What is built stays as a child, so later calls
 * only show or hide it. A drifting picture restarts its own flight whenever it ends.
 */
import type { cfg_tiled_effect } from '#core/config/tables/campaign';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { Sprite } from '#engine/display/Sprite';
import type { Rectangle } from '#engine/geom/Rectangle';
import { Image } from '#engine/ui/Image';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { GameUtil } from '#ui/GameUtil';
import { randomBetween } from './randomBetween.ts';

const EffectType = { Frames: 1, Skeleton: 2, Drifting: 3 } as const;
/** The tables have no negative offsets: larger numbers than this stand for them. */
const negativeFrom = 100_000;
const reach = 200;
const firstMs = 1000;
const laterMs = 2000;
const drift = { way: 1600, ms: 50_000, fadeMs: 1000 };

/** Something that moves on a map: birds, smoke, a cloud. It is made when it first comes into sight, and rests out of it. */
export class TiledEffect extends Sprite {
  private readonly row: cfg_tiled_effect;
  private shown: Sprite | null = null;

  constructor(row: cfg_tiled_effect) {
    super();
    this.row = row;
    // Were this true, a first call with the effect in sight would return early and create nothing.
    this.visible = false;
  }

  showWithin({ x, y, right, bottom }: Rectangle): void {
    // What drifts has come from the upper left.
    const way = this.row.type === EffectType.Drifting ? drift.way : 0;
    // With the view's left edge at 5000, other effects count from x 4800 on, a drifting one from
    // 3200, since it may be up to 1600 further right by now.
    const isBeside = this.x < x - reach - way || this.x > right + reach;
    const isSeen = !isBeside && this.y > y - reach - way / 2 && this.y < bottom + reach;
    if (isSeen === this.visible) return;
    this.visible = isSeen;
    // Many may come into sight at once.
    if (isSeen && !this.shown) this.timer.once(randomBetween(firstMs, laterMs), this, this.create);
  }

  private create(): void {
    const { type, effect_name: name, xoff, yoff, scale } = this.row;
    const [x, y] = [offsetOf(xoff), offsetOf(yoff)];
    if (type === EffectType.Frames) {
      this.shown = EffectUtil.ShowEffect(name, this, true, x, y).scale(scale / 100);
    } else if (type === EffectType.Skeleton) {
      const place = { px: x, py: y, scale: scale / 100 };
      this.shown = GameUtil.createAndShowSkeleton(name, ESkeletonType.MODEL_ACTION, this, place);
    } else if (type === EffectType.Drifting) {
      const image = this.addChild(new Image(UrlConfig.getResUIUrl('worldMap', `${name}.png`)));
      this.shown = image.pos(x, y).scale(scale / 100);
      this.drift(image, x, y);
    }
  }

  private drift(image: Sprite, x: number, y: number): void {
    image.pos(x, y).alpha = 0;
    Tween.to(image, { alpha: 1 }, drift.fadeMs);
    // Begins at 49,000 ms and ends with the flight, so the jump back to the start is unseen.
    Tween.to(image, { alpha: 0 }, drift.fadeMs, { delay: drift.ms - drift.fadeMs });
    const onComplete = () => this.drift(image, x, y);
    Tween.to(image, { x: x + drift.way, y: y + drift.way / 2 }, drift.ms, { onComplete });
  }
}

/**
 * 100,050 becomes -50, while 50 and 100,000 itself stay as they are.
 */
const offsetOf = (cell: number) => (cell > negativeFrom ? negativeFrom - cell : cell);
