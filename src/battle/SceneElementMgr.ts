import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { shock } from './camera/shock.ts';
import type { Course } from './course.ts';
import { HurtManager } from './hurt/HurtManager.ts';
import { PlayTime } from './PlayTime.ts';
import { leaningScale, leaningX, type Place, rolePos, soldierPos } from './places.ts';
import { BuffDataVo } from './playback/BuffDataVo.ts';
import type { FightState } from './playback/FightState.ts';
import type { p_fight_actor } from './recordMessages.ts';
import { RoleBase } from './role/RoleBase.ts';
import { SceneLayer } from './SceneLayer.ts';
import { SceneType } from './SceneType.ts';
import { EffectMgr } from './skill/EffectMgr.ts';
import { SkillCasting } from './skill/SkillCasting.ts';
import { SkillLanding } from './skill/SkillLanding.ts';
import { SkillMgr } from './skill/SkillMgr.ts';

/** Longer frames don't let fighters jump. */
const longestFrameMs = 200;
/** Blows stop everybody as they land, for longer the longer they shake the ground. */
const stop = { ms: 40, share: 0.18, pace: 0.02 };
/** Critical blows shake the ground so much harder, and stop everybody for so much longer. */
const critical = { force: 1.8, ms: 50 };
/** How the ground shakes when somebody falls. */
const falling = '140,1,7,5,0.9,1';
/**
 * The same for a fall that decides the fight: the ground shakes longer, the camera comes closer, and time slows down.
 */
const turning = { shock: '260,1,12,9,0.9,1', scale: leaningScale, inMs: 200, slowMs: 600, pace: 0.25 };

interface Placing {
  isSoldier?: boolean;
  /** Models of a side load one after the other. */
  loadIndex?: number;
}

/** A battle scene: its ground with the fighters, effects and numbers on it, and the time that passes for them. */
export class SceneElementMgr {
  static readonly soldierPos = soldierPos;

  readonly sceneType: SceneType;
  readonly time = new PlayTime();
  readonly mapLayer: SceneLayer;
  readonly effectMgr = new EffectMgr(this);
  readonly skillMgr = new SkillMgr(this);
  readonly hurtMgr = new HurtManager(this);
  readonly casting = new SkillCasting(this);
  readonly landing = new SkillLanding(this);
  /** The fight stands still: nothing new happens on the stage, though fighters still move. */
  isRunStop = false;
  /** The numbers of the fight that is shown, where there is one. */
  state: FightState | null = null;
  private readonly roles = new Map<number, RoleBase>();
  private shaking: Course | null = null;
  /** Slow motion: its share of the usual pace, and for how many ms it still lasts. */
  private slowness = { ms: 0, pace: 1 };
  /** Told of everybody who falls. */
  onFall: ((role: RoleBase) => void) | null = null;
  /** Told whenever somebody's hit points change. */
  onLife: (() => void) | null = null;

  constructor(sceneType: SceneType) {
    this.sceneType = sceneType;
    this.mapLayer = new SceneLayer(sceneType, this.time);
    this.mapLayer.zOrder = -4;
  }

  /** Puts the ground below everything else on a node, and lets time pass for as long as it is there. */
  init(parent: Sprite, x = 0, y = 0): void {
    parent.addChildAt(this.mapLayer, 0).pos(x, y);
    this.mapLayer.once(EventType.REMOVED, this, this.clear);
    this.run();
  }

  private run(): void {
    engine.timer.frameLoop(1, this, this.updateFrame);
  }

  get timer() {
    return this.time.timer;
  }

  get playSpeed(): number {
    return this.time.speed;
  }

  /** 0 counts as 1. */
  set playSpeed(value: number) {
    this.time.speed = value || 1;
    this.setPace(this.time.speed);
  }

  /** Sets the speed of all models and effects. */
  private setPace(pace: number): void {
    for (const role of this.roles.values()) role.playSpeed = pace;
    this.effectMgr.playSpeed = pace;
  }

  /** Hidden pages have few frames, but their fights go on at the usual pace. */
  protected updateFrame(): void {
    const { clock, stage } = engine;
    const passed = stage.isVisibility ? Math.min(clock.delta, longestFrameMs) : clock.delta;
    for (let left = passed; left > 0; left -= longestFrameMs) this.passTime(Math.min(left, longestFrameMs));
  }

  private passTime(ms: number): void {
    const { slowness, time } = this;
    const seconds = time.advance(slowness.ms > 0 ? ms * slowness.pace : ms);
    if (slowness.ms > 0) {
      slowness.ms -= ms;
      if (slowness.ms <= 0) this.setPace(time.speed);
    }
    for (const role of this.roles.values()) role.updateFrame(seconds);
    if (this.isRunStop) return;
    this.effectMgr.updateFrame(seconds);
    if (this.shaking?.next(seconds).done) this.shaking = null;
  }

  /**
   * Plays a sound of `cfg_music`, unless the player has left the fight for another screen. Where figures fight without end,
   * their blows are enough.
   */
  sound(id: number): void {
    if (this.sceneType === SceneType.MAIN_BATTLE && !this.mapLayer.isMute) GameSoundManager.instance.musicIdPlay(id);
  }

  // ---- the ground ----

  setMapData(sceneName: string): void {
    this.mapLayer.setMapData(sceneName);
  }

  /** Shakes the ground as the cell of a skill's row says, after a moment in which nobody moves. */
  shake(cell: string, isCritical = false): void {
    const { mapLayer, time } = this;
    const { force, ms } = isCritical ? critical : { force: 1, ms: 0 };
    this.shaking = shock(cell, (x, y) => mapLayer.shake(force * x, force * y));
    this.slowDown(time.real(stop.ms + ms + Number.parseFloat(cell) * stop.share), stop.pace);
  }

  private slowDown(ms: number, pace: number): void {
    this.slowness = { ms, pace };
    this.setPace(this.time.speed * pace);
  }

  /** Somebody has fallen, and the fight goes on. */
  noteFall(): void {
    if (this.slowness.ms <= 0) this.shake(falling);
  }

  /**
   * The fight turns with somebody's fall: the ground shakes, the camera comes a little nearer, and he falls slowly. Those
   * who cheer at it stay in the picture.
   */
  dwellOn({ x, y }: RoleBase): void {
    this.shake(turning.shock);
    this.slowDown(turning.slowMs, turning.pace);
    this.mapLayer.leanIn(leaningX(x), y, turning);
  }

  // ---- fighters ----

  /** Puts a fighter on the place of a number, by default of his own. */
  addRole(actor: p_fight_actor, camp: number, number = actor.actor_sn, placing: Placing = {}): RoleBase {
    const role = this.addRoleByPos(actor, camp, rolePos(number) ?? [0, 0], placing);
    // Whoever is too tall for the window stands further down: his name and his life have to be seen.
    const y = Math.max(role.y, this.mapLayer.ceiling + role.fullHeight);
    role.setBirthPos(role.x, y, this.mapLayer.haloOf(number));
    return role;
  }

  addRoleByPos(
    actor: p_fight_actor,
    camp: number,
    [x, y, scale = 1]: Place,
    { isSoldier = true, loadIndex = 0 }: Placing = {},
  ): RoleBase {
    const role = this.mapLayer.addChild(new RoleBase(this));
    role.setInitData(actor, camp, isSoldier, loadIndex);
    role.setBirthPos(x, y);
    role.scale(role.scaleX * scale, scale);
    this.roles.set(actor.actor_sn, role);
    return role;
  }

  findRole(actor: number): RoleBase | null {
    return this.roles.get(actor) ?? null;
  }

  delRole(actor: number): void {
    this.roles.get(actor)?.destroy();
    this.roles.delete(actor);
  }

  get allRole(): ReadonlyMap<number, RoleBase> {
    return this.roles;
  }

  /** Lets the fighters, and whoever tells of them, show what the fight has made of them by now. */
  refreshRoles(): void {
    const { state } = this;
    if (!state) return;
    for (const [actor, role] of this.roles) role.refresh(state.vitalityOf(actor), BuffDataVo.getActorBuff(actor));
    DispatchManager.dispatchEvent(ModuleCommand.UPDATW_FIGHT_BUFF);
  }

  // ---- end ----

  /** Shows everybody as a fight has left him whose end nobody wanted to see: the beaten are gone. */
  settle(state: FightState): void {
    // Blows that are on their way would raise the fallen again.
    this.breakOff();
    for (const [actor, role] of this.roles) {
      const vitality = state.vitalityOf(actor);
      if (!vitality) continue;
      role.setVitality(vitality);
      role.resetbBirthPos();
      if (vitality.hp > 0) role.fsm.stand();
    }
    this.casting.settle();
    this.refreshRoles();
    this.onLife?.();
  }

  /** Whatever was about to happen doesn't, and nothing is left of what has. */
  breakOff(): void {
    this.casting.clear();
    this.timer.destroy();
    this.effectMgr.clear();
    this.hurtMgr.removeAll();
    this.mapLayer.pivot(0, 0);
    this.shaking = null;
    this.slowDown(0, 1);
    // Whoever was just announced has gone with it.
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_SKILL_NAME);
  }

  /** Empties the ground for the next fighters. */
  reset(): void {
    this.breakOff();
    for (const actor of [...this.roles.keys()]) this.delRole(actor);
    this.mapLayer.reset();
    this.onFall = this.onLife = null;
    this.isRunStop = false;
    this.state = null;
  }

  clear(): void {
    this.reset();
    engine.timer.clearAll(this);
  }
}
