import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ColorFilter } from '#engine/display/Filter';
import { engine } from '#engine/Engine';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { type T8AnimationGrp, T8AnimEvent } from '#ui/animation/T8AnimationGrp';
import { T8AnimGrpManager } from '#ui/animation/T8AnimGrpManager';
import { headTop } from './headTop.ts';

const { STAND, GET_HIT, DEATH } = ESkeletonAction;

/** Whoever is hit flares up first, then he is red. His outlines stay dark: on a bright ground he would pale instead. */
const flareMs = 60;
const flareFilters = [
  new ColorFilter([...[2, 0, 0, 0, 45], ...[0, 1.9, 0, 0, 35], ...[0, 0, 1.7, 0, 20], ...[0, 0, 0, 1, 0]]),
];
const redMs = 300;
const redFilters = [
  new ColorFilter([...[1, 0, 0, 0, 40], ...[0, 0.66, 0, 0, 0], ...[0, 0, 0.6, 0, 0], ...[0, 0, 0, 1, 0]]),
];
/** A model that never loads is taken to have played an action after this time: nobody waits for it without end. */
const longestActionMs = 1500;

/** The model of a fighter or of a soldier. It counts how often its action has come to the end. */
export class AnimationCtrl {
  /** What is shown; none before `Load`. */
  skeleton: T8AnimationGrp | null = null;
  /** Completions of the present action. */
  playTimer = 0;
  /** A soldier stands while his hero has this share of his hit points, in percent. */
  index = 0;
  aniName: string = STAND;
  isLoop = false;
  /** How fast he moves beside others at the same speed. */
  pace = 1;
  private speed = 1;
  private x = 0;
  private y = 0;
  private isVisible = true;

  static create(): AnimationCtrl {
    return new AnimationCtrl();
  }

  Load(name: string, scale = 1): void {
    const skeleton = T8AnimGrpManager.ins.createAnimaionGrp(name, ESkeletonType.MODEL_ACTION);
    this.skeleton = skeleton;
    skeleton.scaleActor(scale);
    skeleton.on(T8AnimEvent.ANI_COMPLETE, this, this.onPlayed);
    this.pos(this.x, this.y);
    this.start();
  }

  /** Its pictures have come. */
  get isLoaded(): boolean {
    return Boolean(this.skeleton?.baseSkeleton ?? this.skeleton?.baseAnimation);
  }

  /** How high above his feet his head ends, in the model's own size; 0 for as long as nobody knows. */
  get headTop(): number {
    const armature = this.skeleton?.baseSkeleton;
    return armature ? headTop(armature) : 0;
  }

  /** Not every model knows every action. */
  can(action: string): boolean {
    return this.skeleton?.hasAction(action) ?? false;
  }

  pos(x: number, y: number): void {
    this.x = x;
    this.y = y;
    if (!this.skeleton) return;
    this.skeleton.pos(x, y);
    this.skeleton.zOrder = y;
  }

  // ---- playing ----

  play(name: string = STAND, isLoop = false, speed = 1): void {
    this.aniName = name;
    this.isLoop = isLoop;
    this.speed = speed;
    this.start();
    engine.timer.once(longestActionMs / speed, this, this.onPlayed);
  }

  private start(): void {
    const { skeleton, aniName, isLoop, speed, pace } = this;
    this.playTimer = 0;
    skeleton?.playAction(aniName, isLoop, true, speed * pace);
    this.setRedFilter(aniName === GET_HIT || aniName === DEATH);
  }

  playbackRate(speed: number): void {
    this.speed = speed;
    this.skeleton?.playBackRate(speed * this.pace);
  }

  private onPlayed(): void {
    engine.timer.clear(this, this.onPlayed);
    this.playTimer++;
    if (this.skeleton) this.skeleton.visible = this.isVisible;
  }

  // ---- look ----

  /** One that is to hide plays its action to the end first. */
  get visible(): boolean {
    return this.isVisible;
  }

  set visible(value: boolean) {
    this.isVisible = value;
    if (value && this.skeleton) this.skeleton.visible = true;
  }

  hide(): void {
    this.isVisible = false;
    if (this.skeleton) this.skeleton.visible = false;
  }

  /** For the moment of a blow. */
  setRedFilter(isRed: boolean): void {
    const { skeleton, speed } = this;
    if (!skeleton || skeleton.destroyed) return;
    skeleton.filters = isRed ? flareFilters : null;
    engine.timer.clear(this, this.redden);
    engine.timer.clear(this, this.setRedFilter);
    if (!isRed) return;
    engine.timer.once(flareMs / speed, this, this.redden);
    engine.timer.once(redMs / speed, this, this.setRedFilter, [false]);
  }

  private redden(): void {
    if (this.skeleton && !this.skeleton.destroyed) this.skeleton.filters = redFilters;
  }

  destroy(): void {
    engine.timer.clearAll(this);
    this.skeleton?.destroy();
    this.skeleton = null;
  }
}
