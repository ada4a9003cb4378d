import { UrlConfig } from '#core/UrlConfig';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { Image } from '#engine/ui/Image';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { drawEnemies } from '../guaJi/skirmish.ts';
import type { IdleMap } from './CnfMgr.ts';
import { type Course, GuajiMapLayer, keyOf, lookOf } from './GuajiMapLayer.ts';
import { angleTo, distance, type Facing, facingTo, type Place, slotOf, within } from './places.ts';
import type { Walker } from './Walker.ts';

const speed = { patrol: 80, march: 180, rush: 300 };
/** At these distances the team strikes an enemy, or rushes at him. */
const range = { strike: 120, rush: 300 };
/** How far from the leader enemies appear: out of the player's sight. */
const nearest = 480;
const farthest = 960;
const sight = 120;
/** From so many places one is drawn if no enemy can appear ahead. */
const choice = 3;
const restSeconds = 1;
const startleSeconds = 0.8;
const noticeSeconds = 0.3;
const sharpTurn = 30;
const patrolWidth = 120;
/** Least distance from the edge of the land. At the top it is twice that, as heads need room. */
const edge = 60;
const usualEnemy = 415101;
const face = { charge: 1, surprise: 2 };

interface Member {
  readonly walker: Walker;
  /** The hero and his looks, as `keyOf` has them. */
  readonly key: string;
}

/** The player's line-up marches over a wide land and fights one group of enemies after the other. */
export class MarchingTeam extends GuajiMapLayer {
  /** An invisible walker, around whom the heroes march in formation. */
  protected readonly leader: Walker;
  /** The heroes, by their places in the line-up. */
  private readonly members = new Map<number, Member>();
  private nextPlace: Place | null;

  constructor(map: IdleMap) {
    super(map);
    this.leader = this.addWalker(null, ArrayUtil.anyOf(map.ways.points)!);
    this.nextPlace = this.drawPlace();
    this.leader.turn(facingTo(this.leader, map.ways.route(this.leader, this.nextPlace)[0]));
    this.regroup();
    this.setOut();
  }

  private get followers(): [slot: number, walker: Walker][] {
    return [...this.members].map(([slot, { walker }]) => [slot, walker]);
  }

  private get team(): Walker[] {
    return [this.leader, ...this.followers.map(([, walker]) => walker)];
  }

  /** Replaces only those heroes who have changed their place or looks. All others walk on. */
  regroup(): void {
    const heroes = HeroDataCenter.instance;
    const lineUp = heroes.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT).map((id) => heroes.getHero(id) ?? null);
    let isChanged = false;
    for (const [slot, { walker, key }] of this.members) {
      if (keyOf(lineUp[slot]) === key) continue;
      this.removeWalker(walker);
      this.members.delete(slot);
      isChanged = true;
    }
    for (const [slot, hero] of lineUp.entries()) {
      if (!hero || this.members.has(slot)) continue;
      const walker = this.addWalker(lookOf(hero), this.slotOf(slot, this.leader, this.leader.facing));
      walker.turn(this.leader.facing);
      this.members.set(slot, { walker, key: keyOf(hero) });
      isChanged = true;
    }
    if (isChanged) this.setOut();
  }

  private setOut(): void {
    for (const walker of this.team) walker.halt();
    this.hideBrawl();
    this.setCourse(this.leader, this.lead());
  }

  // ---- the player's side ----

  private *lead(): Course {
    for (;;) {
      yield restSeconds;
      const { enemy } = this;
      if (!enemy || enemy.isDown) continue;
      if (this.enemyDistance >= range.rush) yield* this.approach(enemy);
      while (this.enemyDistance >= range.strike && this.enemyDistance < range.rush) yield* this.rush(enemy);
      while (this.enemyDistance < range.strike && !enemy.isDown) yield* this.strike(this.team, enemy);
      this.hideBrawl();
      for (const walker of this.team) walker.halt();
    }
  }

  /** Marches in formation along the ways of the land, until the enemy is near. */
  private *approach(enemy: Walker): Generator<number, void> {
    for (const walker of this.team) walker.halt();
    const { leader } = this;
    let at: Place = { x: leader.x, y: leader.y };
    let { facing } = leader;
    for (const next of this.map.ways.route(leader, enemy)) {
      if (angleTo(at, facing, next) > sharpTurn) {
        facing = facingTo(at, next);
        this.form(at, facing);
        leader.look(facing);
      }
      leader.walk(next, speed.march);
      this.form(next, facing);
      at = next;
    }
    while (leader.isBusy && this.enemyDistance >= range.rush) yield 0;
  }

  /** Sends everybody to his place around the leader, where he waits for the others. */
  private form(leader: Place, facing: Facing): void {
    for (const [slot, walker] of this.followers) walker.walk(this.slotOf(slot, leader, facing), speed.march, facing);
    this.waitForAll();
  }

  /** A hero's place around the leader. Near the edge of the land the formation closes up. */
  private slotOf(slot: number, leader: Place, facing: Facing): Place {
    const { width, height } = this.map;
    const { x, y } = slotOf(slot, leader, facing);
    return { x: within(x, edge, width - edge), y: within(y, 2 * edge, height - edge) };
  }

  private waitForAll(): void {
    const { team } = this;
    const seconds = Math.max(...team.map(({ busySeconds }) => busySeconds));
    for (const walker of team) walker.wait(seconds - walker.busySeconds);
  }

  private *rush(enemy: Walker): Generator<number, void> {
    const { leader, team } = this;
    const to: Place = { x: enemy.x, y: enemy.y };
    const facing = facingTo(leader, to);
    for (const walker of team) {
      walker.halt();
      walker.wait(startleSeconds);
    }
    leader.walk(to, speed.rush);
    if (team[1]) showFace(team[1], face.charge);
    for (const [slot, walker] of this.followers) walker.walk(this.slotOf(slot, to, facing), speed.rush, facing);
    this.setCourse(enemy, this.defend(enemy, leader.busySeconds));
    this.waitForAll();
    yield leader.busySeconds;
  }

  // ---- enemies ----

  /**
   * Draws a place for the next enemies: out of sight, and ahead of the leader if possible. Otherwise it is one of the places
   * that are reached soonest, as a long march without a fight is dull.
   */
  private drawPlace(): Place {
    const { leader, map } = this;
    const { points } = map.ways;
    const away = points.filter((place) => distance(leader, place) > nearest && !this.isInSight(place));
    const isAhead = (place: Place) =>
      distance(leader, place) < farthest && angleTo(leader, leader.facing, place) <= sight;
    const ahead = away.filter(isAhead);
    if (ahead.length > 0) return ArrayUtil.anyOf(ahead)!;
    const marches = new Map(away.map((place) => [place, this.lengthOfMarch(place)]));
    const soonest = away.sort((one, other) => marches.get(one)! - marches.get(other)!).slice(0, choice);
    return ArrayUtil.anyOf(soonest.length > 0 ? soonest : points)!;
  }

  private lengthOfMarch(to: Place): number {
    const { leader, map } = this;
    const stops = [leader, ...map.ways.route(leader, to)];
    return stops.slice(1).reduce((sum, stop, index) => sum + distance(stops[index], stop), 0);
  }

  protected placeEnemy(): void {
    const place = this.nextPlace ?? this.drawPlace();
    this.nextPlace = null;
    const type_id = drawEnemies()?.monster_id_1 || usualEnemy;
    const enemy = this.addWalker(lookOf({ type_id, skin_id: 0 }), place);
    enemy.turn(facingTo(place, this.map.ways.route(place, this.leader)[0]));
    this.enemies.push(enemy);
    this.setCourse(enemy, this.patrol(enemy));
  }

  /** Lets an enemy walk about near the place where he appeared. */
  private *patrol(enemy: Walker, home: Place = { x: enemy.x, y: enemy.y }): Course {
    for (;;) {
      yield restSeconds;
      const to = { x: home.x + Math.random() * patrolWidth, y: home.y + Math.random() * patrolWidth };
      if (distance(enemy, to) < patrolWidth / 2) continue;
      enemy.walk(to, speed.patrol);
      yield enemy.busySeconds;
    }
  }

  /** An enemy at whom the team rushes: he notices it only shortly before, and then strikes back. */
  private *defend(enemy: Walker, seconds: number): Course {
    const home: Place = { x: enemy.x, y: enemy.y };
    const facing = facingTo(enemy, this.leader);
    enemy.halt();
    yield seconds - noticeSeconds;
    enemy.look(facing);
    showFace(enemy, face.surprise);
    yield noticeSeconds;
    while (this.enemyDistance < range.strike) {
      enemy.strike(restSeconds);
      yield restSeconds;
    }
    return yield* this.patrol(enemy, home);
  }
}

/** A bubble over his head tells what he feels. */
function showFace(walker: Walker, type: number): void {
  const bubble = walker.addChild(new Image(`${UrlConfig.T8RES_URL}guaji/faceanim${type}.png`));
  bubble.anchor(0.5);
  bubble.pos(40, -120);
  bubble.scale(0.1);
  Tween.to(bubble, { scaleX: 0.4, scaleY: 0.4 }, 500, { ease: ease.elasticOut, onComplete: () => bubble.destroy() });
}
