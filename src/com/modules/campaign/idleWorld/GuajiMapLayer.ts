import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import type { p_hero } from '#core/net/sharedRecords';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import type { HeroLook } from '#world/TiledSceneHeroSimple';
import { Brawl } from './Brawl.ts';
import type { IdleMap } from './CnfMgr.ts';
import { MapPicture } from './MapPicture.ts';
import { distance, type Place, within } from './places.ts';
import { isWithin, Walker } from './Walker.ts';

const longestFrame = 1;
/**
 * The height of what covers the window: the bar at the top, and the idle screen's buttons at the bottom. In wide windows
 * there is only a bar at the bottom, too.
 */
const covered = { bar: 76, foot: 300 };
const appear = { latestSeconds: 2, ms: 300 };
/** For so long after its fall a beaten enemy still counts, and the team rests. */
const restSeconds = 3;
/** For so long a beaten enemy can be seen. */
const fallSeconds = 1.4;
const struckAfter = 0.5;
const strikeSeconds = 0.8 / 1.2;
const betweenStrikes = 1 / 1.2;
const effectScale = 0.7;
const waistHeight = 40;

/**
 * What a walker does from now on. Each `yield` gives the seconds until the next step; after 0 it follows in the next frame.
 */
export type Course = Generator<number, never>;

type Hero = Pick<p_hero, 'type_id' | 'skin_id'>;

interface Event {
  seconds: number;
  readonly run: () => void;
}

/** A map of the idle world, with walkers who go from enemy to enemy. Who walks and how is up to its subclasses. */
export abstract class GuajiMapLayer extends Sprite {
  protected readonly map: IdleMap;
  private readonly picture: MapPicture;
  private readonly people = this.addChild(new Sprite());
  private readonly effects = this.addChild(new Sprite());
  private readonly brawl = this.effects.addChild(new Brawl());
  private readonly walkers = new Set<Walker>();
  private readonly courses = new Map<Walker, { course: Course; wait: number }>();
  private readonly events = new Set<Event>();
  /** The enemies, in the order in which they came. Beaten ones stay for a while. */
  protected readonly enemies: Walker[] = [];
  private readonly window = new Rectangle();

  constructor(map: IdleMap) {
    super();
    this.map = map;
    this.picture = new MapPicture(map);
    this.addChildAt(this.picture, 0);
    // The map appears once its ground is loaded, or after some time if it can't be.
    this.alpha = 0;
    this.picture.once(EventType.LOADED, this, this.appear);
    this.after(appear.latestSeconds, () => this.appear());
  }

  private appear(): void {
    Tween.to(this, { alpha: 1 }, appear.ms);
  }

  /** The walker whom the view follows. */
  protected abstract readonly leader: Walker;
  protected abstract placeEnemy(): void;
  /** To be called when the player's line-up or the looks of a hero may have changed. */
  abstract regroup(): void;

  // ---- people ----

  protected addWalker(look: HeroLook | null, place: Place): Walker {
    const walker = this.people.addChild(new Walker(look));
    this.walkers.add(walker);
    walker.put(place);
    return walker;
  }

  protected setCourse(walker: Walker, course: Course): void {
    this.courses.set(walker, { course, wait: 0 });
  }

  protected removeWalker(walker: Walker): void {
    this.courses.delete(walker);
    this.walkers.delete(walker);
    walker.destroy();
  }

  // ---- fights ----

  protected get enemy(): Walker | null {
    return this.enemies[0] ?? null;
  }

  protected get enemyDistance(): number {
    return this.enemy ? distance(this.leader, this.enemy) : Number.POSITIVE_INFINITY;
  }

  /** Lets the whole team strike once. */
  protected *strike(team: readonly Walker[], enemy: Walker): Generator<number, void> {
    for (const walker of team) walker.strike(strikeSeconds);
    this.after(struckAfter, () => this.hurt(enemy));
    this.showBrawl(enemy);
    yield betweenStrikes;
  }

  protected hurt(enemy: Walker): void {
    if (enemy.isDown) return;
    enemy.strength--;
    if (!enemy.isDown) return;
    this.courses.delete(enemy);
    enemy.fall();
    this.hideBrawl();
    const { x, y } = enemy.localToGlobal(new Point());
    DispatchManager.dispatchEvent(ModuleCommand.GUA_JI_TOWER_AWARD, [x, y]);
    this.after(fallSeconds, () => {
      enemy.visible = false;
    });
    this.after(restSeconds, () => {
      this.enemies.splice(this.enemies.indexOf(enemy), 1);
      this.removeWalker(enemy);
    });
  }

  protected showBrawl({ x, y }: Place): void {
    this.brawl.showAt(x, y - waistHeight);
  }

  protected hideBrawl(): void {
    this.brawl.hide();
  }

  protected showSkeleton(name: string, { x, y }: Place): GSkeleton {
    const effect = this.effects.addChild(SkeletonManager.ins.createSkeleton(name, ESkeletonType.EFFECT));
    effect.scale(effectScale);
    return effect.pos(x, y - waistHeight);
  }

  // ---- time ----

  protected after(seconds: number, run: () => void): void {
    this.events.add({ seconds, run });
  }

  update(frameSeconds: number): void {
    const seconds = Math.min(frameSeconds, longestFrame);
    if (this.enemies.every(({ isDown }) => isDown)) this.placeEnemy();
    for (const mind of this.courses.values()) {
      mind.wait -= seconds;
      if (mind.wait <= 0) mind.wait = mind.course.next().value;
    }
    for (const event of this.events) {
      event.seconds -= seconds;
      if (event.seconds > 0) continue;
      this.events.delete(event);
      event.run();
    }
    for (const walker of this.walkers) walker.live(seconds);
  }

  // ---- the view ----

  /** Whether a place can be seen now: nobody must appear there out of nothing. */
  protected isInSight(place: Place): boolean {
    return isWithin(place, this.window);
  }

  /**
   * Moves the map so that the leader stands in the middle of a window of this size, as far as the edges of the land allow.
   */
  follow(width: number, height: number): void {
    const { map, leader, window } = this;
    const scale = Math.max(1, height / map.height, map.isEndless ? 0 : width / map.width);
    const left = leader.x * scale - width / 2;
    const top = leader.y * scale - (height - covered.foot) / 2;
    const x = map.isEndless ? left : within(left, 0, map.width * scale - width);
    // An endless map is scaled to the height of the window, so it needs no room for the bars.
    const above = map.isEndless ? 0 : covered.bar;
    const below = map.isEndless ? 0 : GlobalConfig.isYeGame ? covered.bar : covered.foot;
    // If each repetition of the land lies lower, the view sinks with it.
    const repeated = map.repeatY * (leader.x / map.width - 0.5) * scale;
    const y = repeated + within(top - repeated, -above, map.height * scale - height + below);
    this.scale(scale);
    this.pos(-Math.round(x), -Math.round(y));
    window.setTo(x / scale, y / scale, width / scale, height / scale);
    this.picture.show(window);
    for (const walker of this.walkers) walker.showWithin(window);
  }
}

/** A text that changes with the hero or his looks. */
export const keyOf = (hero: Hero | null | undefined) => (hero ? `${hero.type_id} ${hero.skin_id}` : '');

/** The models of one of the player's heroes, in the skin that he wears. */
export function lookOf({ type_id, skin_id }: Hero): HeroLook | null {
  const hero = ConfigManager.cfg_hero_baseCache.get(type_id);
  if (!hero) return null;
  const skin = ConfigManager.cfg_hero_skinCache.get(skin_id)?.skin ?? hero.skin;
  return { skin: Number(skin), soldierSkin: Number(hero.soldier_skin) };
}
