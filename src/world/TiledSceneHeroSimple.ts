import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { roleState } from '#core/roleState';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { Sprite } from '#engine/display/Sprite';
import type { Rectangle } from '#engine/geom/Rectangle';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { TiledHeroInfo } from './TiledHeroInfo.ts';
import { TiledSceneHeroBase } from './TiledSceneHeroBase.ts';

const usualScale = 0.55;
const glowY = -60;
/** Soldiers follow their hero. */
const soldierPlaces = [
  [-84, -2],
  [-72, -32],
  [-72, 29],
] as const;

/** On the map, in each millisecond. */
const soldierSpeed = 0.25;

/** Models of a hero and of his soldiers: ids of `cfg_client_p6_skin`. */
export interface HeroLook {
  skin: number;
  soldierSkin?: number;
}

/** A hero with his soldiers on a map. */
export class TiledSceneHeroSimple extends TiledSceneHeroBase {
  /** Turns with him; what is written about him doesn't. */
  private readonly troop = this.addChild(new Sprite());
  private readonly models: T8AnimationGrp[] = [];
  /** The movements of soldiers who are still on the way to their places. */
  private readonly runs: Tween[] = [];
  private glow: Sprite | null = null;
  /** What is written about an army on its way. */
  plate: TiledHeroInfo | null = null;
  private aniScale = usualScale;
  private isFlipped = false;

  constructor() {
    super();
    this.troop.scale(usualScale);
  }

  setLook({ skin, soldierSkin = 0 }: HeroLook): void {
    for (const model of this.models.splice(0)) model.destroy();
    // Soldiers on the far side are behind him.
    const [beside, behind, before] = soldierPlaces;
    this.addModel(soldierSkin, behind);
    this.addModel(skin, [0, 0]);
    this.addModel(soldierSkin, beside);
    this.addModel(soldierSkin, before);
  }

  private addModel(skin: number, [x, y]: readonly [number, number]): void {
    const row = ConfigManager.cfg_client_p6_skinCache.get(skin);
    if (!row?.skin_url) return;
    const place = { px: x, py: y, scale: row.size };
    const model = GameUtil.createAndShowT8AnimationGrp(row.skin_url, ESkeletonType.MODEL_ACTION, this.troop, place);
    this.act(model);
    this.models.push(model);
  }

  /** Whoever falls stays down. */
  private act(model: T8AnimationGrp): void {
    model.playAction(this._action, this._action !== ESkeletonAction.DEATH);
  }

  setAniScale(scale: number): void {
    this.aniScale = scale;
    this.troop.scale(this.isFlipped ? -scale : scale, scale);
  }

  override set isFlipX(value: boolean) {
    this.isFlipped = value;
    this.setAniScale(this.aniScale);
  }

  /** The hero turns round at once. His soldiers stay where they are, and run to their places behind him. */
  turnRound(isFlipped: boolean): void {
    if (isFlipped === this.isFlipped) return;
    this.isFlipX = isFlipped;
    for (const run of this.runs.splice(0)) run.clear();
    for (const soldier of this.models.filter(({ initPx }) => initPx !== 0)) {
      soldier.x = -soldier.x;
      // Where they run to, they look.
      soldier.scaleX = Math.sign(soldier.initPx - soldier.x);
      soldier.playAction(ESkeletonAction.RUN);
      const ms = (Math.abs(soldier.initPx - soldier.x) * this.aniScale) / soldierSpeed;
      this.runs.push(Tween.to(soldier, { x: soldier.initPx }, ms, { onComplete: () => this.arrive(soldier) }));
    }
  }

  private arrive(soldier: T8AnimationGrp): void {
    soldier.scaleX = 1;
    this.act(soldier);
  }

  protected showAction(): void {
    for (const model of this.models) this.act(model);
    if (this.glow) this.glow.visible = this._action === ESkeletonAction.ATTACK;
  }

  /** Plays an action from its beginning, also the one that he is in, and then stands as it leaves him. */
  protected playOnce(action: string, pace = 1): void {
    this._action = action;
    for (const model of this.models) model.playAction(action, false, true, pace);
  }

  /** Takes a step towards whom he faces, or with a negative one back from him, and returns to his place. */
  protected sway(step: number, ms: number): void {
    const { troop } = this;
    Tween.clearAll(troop);
    Tween.to(troop, { x: this.isFlipped ? -step : step }, ms / 3, { ease: ease.quadOut });
    Tween.to(troop, { x: 0 }, ms / 2, { delay: ms / 2 });
  }

  /** Whoever attacks a city glows. */
  override setAtk(): void {
    super.setAtk();
    this.glow ??= EffectUtil.ShowEffect('buff_jiagong', this.troop, true, 0, glowY);
  }

  override showWithin(seen: Rectangle): void {
    this.troop.visible = this.isWithin(seen);
  }

  /** Tells on a war map whose army it is, where it goes and when it will be there. */
  addInfo(endTime: number, name: string, cityName: string, heroTypeId: number): void {
    this.plate = this.addChild(new TiledHeroInfo());
    this.plate.pos(-80, 0);
    this.plate.setData(endTime, name, cityName, heroTypeId);
  }
}

/** The player's own hero looks as his lord does, also when the lord changes. */
export class MyTiledHero extends TiledSceneHeroSimple {
  constructor() {
    super();
    this.takeLook();
    DispatchManager.addEventListener(ModuleCommand.UPDATE_ROLE_SHOW, this, this.takeLook);
  }

  private takeLook(): void {
    const look = ConfigManager.cfg_profileCache.get(roleState.myappearance);
    const hero =
      ConfigManager.cfg_hero_skinCache.get(look?.need_hero_fashion ?? 0) ??
      ConfigManager.cfg_hero_baseCache.get(look?.need_hero_id ?? 0);
    if (hero) this.setLook({ skin: Number(hero.skin) });
  }

  override destroy(destroyChild = true): void {
    DispatchManager.removeEventListener(ModuleCommand.UPDATE_ROLE_SHOW, this, this.takeLook);
    super.destroy(destroyChild);
  }
}
