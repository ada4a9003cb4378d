import type { cfg_client_p6_effect } from '#core/config/tables/battle';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { Sprite } from '#engine/display/Sprite';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { Camp } from '../actors.ts';
import { type Course, moveTo, pause } from '../course.ts';
import { campCenterPos, mapCenterPos } from '../places.ts';
import { reportMissing } from '../reportMissing.ts';
import type { RoleBase } from '../role/RoleBase.ts';
import type { SceneElementMgr } from '../SceneElementMgr.ts';
import { arc } from './arc.ts';
import { FightHeroHeadItem } from './FightHeroHeadItem.ts';
import { firstDelayHarm } from './hitTimes.ts';

/** Where an effect is shown: `play_pos` of its row. */
const EffectPlace = {
  PosUse: 1,
  PosTar: 2,
  PosUseMap: 3,
  PosTargetMap: 4,
  PosTargetCampCenter: 5,
  posMapCenter: 6,
} as const;

/** Whether it flies: `fly` of its row. Of the last kind one flies to each target of the skill. */
export const EffectFly = { FlyNot: 0, Fly: 1, FLY_MULTIPLE: 2 } as const;

const { PosUse, PosTar, PosUseMap, PosTargetCampCenter, posMapCenter } = EffectPlace;

const usualSpeed = 800;
const firstStepSeconds = 0.001;
const zOrders = { floor: -1, above: 4999 };
const beheadingEffect = 41520110;
/** Sparks of a hit go on for a moment after a flight. */
const arrivedMs = 1000;

export interface EffectOptions {
  isLoop?: boolean;
  /** Its sound isn't begun anew while it can still be heard. */
  isOnlySound?: boolean;
  /** Told once, when it hits, with the effect that the hit has on its targets. */
  onHit?: (hitEffectId: number) => void;
}

/** An effect of a skill or buff. Its row says where it is shown, whether it flies, and when it hits. */
export class EffectBase extends Sprite {
  /** Over, to be taken away. */
  isRemove = false;
  private readonly scene: SceneElementMgr;
  private readonly row: cfg_client_p6_effect;
  private readonly user: RoleBase;
  private readonly target: RoleBase | null;
  private readonly options: EffectOptions;
  private readonly skeleton: GSkeleton;
  private readonly course: Course;

  constructor(
    scene: SceneElementMgr,
    row: cfg_client_p6_effect,
    user: RoleBase,
    target: RoleBase | null,
    options: EffectOptions = {},
  ) {
    super();
    this.scene = scene;
    this.row = row;
    this.user = user;
    this.target = target;
    this.options = options;
    this.zOrder = row.floor === 1 ? zOrders.floor : zOrders.above;
    this.skeleton = this.addChild(SkeletonManager.ins.createSkeleton(row.effect, ESkeletonType.EFFECT, this.isLoop));
    this.skeleton.visible = false;
    this.place();
    this.course = this.live();
  }

  private get isLoop(): boolean {
    return this.options.isLoop ?? false;
  }

  private get flies(): boolean {
    return this.row.fly !== EffectFly.FlyNot;
  }

  // ---- place and facing ----

  /** Effects on a fighter move with him, all others are the ground's. */
  get carrier(): Sprite {
    if (!this.flies && this.row.play_pos === PosUse) return this.user;
    if (!this.flies && this.row.play_pos === PosTar && this.target) return this.target;
    return this.scene.mapLayer;
  }

  /** Where it aims at. */
  private get aim(): { x: number; y: number } | null {
    const { target, row } = this;
    if (!target) return null;
    return { x: target.x + target.hurtX + this.offsetFor(target), y: target.y + target.hurtY + row.offsetY };
  }

  private offsetFor({ camp }: RoleBase): number {
    return camp === Camp.Left ? this.row.offsetX : -this.row.offsetX;
  }

  private place(): void {
    const { row, user, target } = this;
    this.scaleX = this.facing;
    if (this.flies) {
      this.pos(row.bezier > 0 ? user.x + user.hurtX : user.x, user.y + user.hurtY);
    } else if (row.play_pos === PosUse || row.play_pos === PosTar) {
      this.pos(row.offsetX, row.offsetY);
    } else if (row.play_pos === PosUseMap) {
      this.pos(user.x + user.hurtX + this.offsetFor(user), user.y + user.hurtY + row.offsetY);
    } else if (row.play_pos === posMapCenter) {
      this.pos(mapCenterPos[0], mapCenterPos[1]);
    } else if (row.play_pos === PosTargetCampCenter && target) {
      this.pos(...(campCenterPos(target.camp).slice(0, 2) as [number, number]));
    } else if (this.aim) {
      this.pos(this.aim.x, this.aim.y);
    } else {
      reportMissing(`攻击目标缺失特效报错_特效id:${row.effect_id}_使用者:${user.name}`);
    }
  }

  private get facing(): number {
    const { row, user, target } = this;
    // Flights turn to where they go.
    if (this.flies || row.play_pos === posMapCenter) return 1;
    if (row.play_pos === PosUse) return row.mirror === 1 ? Math.sign(user.scaleX) : -1;
    if (row.play_pos === PosTar) return row.mirror === 1 && target ? Math.sign(target.scaleX) : -1;
    return user.camp === Camp.Left ? 1 : -1;
  }

  /** Effects on the ground take the facing of the skill that they belong to. */
  setScaleX(value: number): void {
    if (this.row.play_pos === PosUseMap || this.row.play_pos === EffectPlace.PosTargetMap) this.scaleX = value;
  }

  // ---- life ----

  update(seconds: number): void {
    if (this.course.next(seconds).done) this.isRemove = true;
  }

  end(): void {
    this.isRemove = true;
  }

  private *live(): Course {
    const { row, options } = this;
    yield* pause(row.delay);
    this.appear();
    if (this.flies) {
      yield* this.fly();
      this.skeleton.visible = false;
    }
    const hitMs = firstDelayHarm(row.effect_id);
    yield* pause(hitMs);
    options.onHit?.(row.hit_effect_id);
    while (options.isLoop && !this.flies) yield;
    yield* pause((this.flies ? arrivedMs : row.time_out) - hitMs);
  }

  private appear(): void {
    const { row, skeleton, scene, target } = this;
    skeleton.visible = true;
    skeleton.PlayActionByIndex(row.ani_index, this.isLoop, true, scene.playSpeed);
    if (!scene.mapLayer.isMute) GameSoundManager.instance.playInTurn(row.sound, this.options.isOnlySound ?? false);
    if (row.effect_id === beheadingEffect && target?.hero)
      this.addChildAt(new FightHeroHeadItem(target.hero, scene.time), 0);
  }

  private *fly(): Course {
    const { row, aim } = this;
    if (!aim) return;
    const speed = row.fly_speed || usualSpeed;
    const flight = row.bezier > 0 ? arc(this, aim, row.bezier, speed) : moveTo(this, aim.x, aim.y, speed);
    flight.next();
    // The first step is taken at once, as the effect takes its direction from its movement.
    for (let passed = firstStepSeconds; ; passed = yield) {
      const { x, y } = this;
      const { done } = flight.next(passed);
      // Effects are drawn flying to the left.
      if (x !== this.x || y !== this.y) this.rotation = (Math.atan2(this.y - y, this.x - x) * 180) / Math.PI + 180;
      if (done) return;
    }
  }

  set playSpeed(speed: number) {
    this.skeleton.playBackRate(speed);
  }
}
