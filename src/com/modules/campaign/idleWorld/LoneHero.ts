import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { IdleMap } from './CnfMgr.ts';
import { type Course, GuajiMapLayer, keyOf, lookOf } from './GuajiMapLayer.ts';
import { type Facing, facingTo, type Place } from './places.ts';
import type { Walker } from './Walker.ts';

const speed = 120;
/**
 * How near an enemy must be. Weak ones are swallowed from afar, but only where the player sees them: their distance is
 * measured on the screen.
 */
const reach = { strong: 170, weak: 340 };
const strong = 2;
const swallow = { beginsAfter: 0.5, drawsMs: 700, strikesAfter: 1.2, seconds: 2.75 };
const shoutSeconds = 1;
/** The least distance at which enemies appear. */
const nearest = 400;
const usualEnemy = 215201;

/** The picture of the whirl, seen from the side, from behind or from the front. */
const mawOf = ({ x, y }: Facing) => (x < 0 ? 'tunshi' : y < 0 ? 'tun_back' : 'tun_front');

/** The player's strongest hero walks through an endless land, from one enemy to the next. */
export class LoneHero extends GuajiMapLayer {
  protected leader: Walker;
  /** Number of the point to which the hero walks. It only grows, as the land repeats itself. */
  private goal = Math.floor(Math.random() * this.map.ways.points.length);
  private heroKey: string | null = null;
  private whirl: Sprite | null = null;
  private isEnemyStrong = false;

  constructor(map: IdleMap) {
    super(map);
    this.leader = this.addWalker(null, this.pointAt(this.goal));
    this.regroup();
  }

  /** The place of a point. After the last point of the map, they go on with those of its next repetition. */
  private pointAt(index: number): Place {
    const { ways, width, repeatY } = this.map;
    const { x, y } = ways.points[index % ways.points.length];
    const copy = Math.floor(index / ways.points.length);
    return { x: x + copy * width, y: y + copy * repeatY };
  }

  regroup(): void {
    const hero = HeroDataCenter.instance.getMaxPowerHeroByLineupTyte(HeroDataCenter.LINE_UP_FIGHT);
    if (keyOf(hero) === this.heroKey) return;
    this.heroKey = keyOf(hero);
    const former = this.leader;
    this.leader = this.addWalker(hero && lookOf(hero), former);
    this.leader.turn(former.facing);
    this.removeWalker(former);
    this.hideBrawl();
    this.whirl?.destroy();
    this.setCourse(this.leader, this.run());
  }

  private *run(): Course {
    const hero = this.leader;
    for (;;) {
      hero.walk(this.pointAt(this.goal), speed);
      while (hero.isBusy && !this.isInReach) yield 0;
      const { enemy } = this;
      if (!hero.isBusy) this.goal++;
      if (!enemy || !this.isInReach) continue;
      hero.halt();
      hero.look(facingTo(hero, enemy));
      if (this.isEnemyStrong) {
        while (!enemy.isDown) yield* this.strike([hero], enemy);
        this.hideBrawl();
      } else {
        yield* this.swallow(hero, enemy);
      }
    }
  }

  /** The next enemy who still stands. */
  protected override get enemy(): Walker | null {
    return this.enemies.find(({ isDown }) => !isDown) ?? null;
  }

  private get isInReach(): boolean {
    const { enemy } = this;
    const far = this.isEnemyStrong ? reach.strong : reach.weak / this.scaleX;
    return enemy !== null && this.enemyDistance < far;
  }

  /** The hero turns into a whirl that draws the enemy in, and then back into himself. */
  private *swallow(hero: Walker, enemy: Walker): Generator<number, void> {
    const whirl = this.showSkeleton(mawOf(facingTo(hero, enemy)), hero);
    this.whirl = whirl;
    const hide = () => {
      hero.visible = false;
    };
    // The hero is visible until the whirl is loaded.
    if (whirl.isLoadComplete) hide();
    else whirl.once(EventType.COMPLETE, this, hide);
    this.after(swallow.beginsAfter, () => {
      if (enemy.destroyed) return;
      Tween.to(enemy, { x: hero.x, y: hero.y, scaleX: 0.01, scaleY: 0.01 }, swallow.drawsMs);
    });
    this.after(swallow.strikesAfter, () => this.hurt(enemy));
    yield swallow.seconds;
    whirl.destroy();
    hero.visible = true;
    yield shoutSeconds;
  }

  /** Places the next enemy one or two points ahead, or further if he would appear in sight. He looks towards the hero. */
  protected placeEnemy(): void {
    let index = this.goal + 1 + Math.floor(Math.random() * 2);
    const isNear = (place: Place) => place.x < this.leader.x + nearest || this.isInSight(place);
    while (isNear(this.pointAt(index))) index++;
    const place = this.pointAt(index);
    const enemy = this.addWalker(lookOf({ type_id: usualEnemy, skin_id: 0 }), place);
    enemy.turn(facingTo(place, this.pointAt(index - 1)));
    enemy.strength = 1 + Math.floor(Math.random() * strong);
    this.isEnemyStrong = enemy.strength === strong;
    this.enemies.push(enemy);
  }
}
