import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_client_p6_effect, cfg_client_p6_skin } from '#core/config/tables/battle';
import type { cfg_hero_base } from '#core/config/tables/heroes';
import { ActorType } from '#core/constants/ActorType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { ColorFilter } from '#engine/display/Filter';
import { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import type { Image } from '#engine/ui/Image';
import { T8AnimEvent } from '#ui/animation/T8AnimationGrp';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { Camp } from '../actors.ts';
import { rowHeight } from '../places.ts';
import type { BuffDataVo } from '../playback/BuffDataVo.ts';
import type { Vitality } from '../playback/FightState.ts';
import { HurtMark, HurtType, isCriticalBlow, type p_fight_actor, type p_fight_hurt } from '../recordMessages.ts';
import { reportMissing } from '../reportMissing.ts';
import type { SceneElementMgr } from '../SceneElementMgr.ts';
import { SceneType } from '../SceneType.ts';
import { CombatType, type SkillAttackVo } from '../skill/SkillAttackVo.ts';
import { AnimationCtrl } from './AnimationCtrl.ts';
import { BloodView } from './BloodView.ts';
import { BuffShow } from './BuffShow.ts';
import { Escort } from './Escort.ts';
import { RoleFSMMgr } from './RoleFSMMgr.ts';
import { SoulRow } from './SoulRow.ts';

/** How a blow throws its target back: `fly_type` of an effect's row. */
export const HurtFly = { None: 0, X: 1, Y: 2, XY: 3 } as const;

const usualBody = { width: 60, height: 80 };
const signHeight = 40;
/** From the top of his head to the middle of what is written over it. */
const overHead = 18;
/** How much of the height of somebody with a helmet that has horns or a plume is he himself. */
const withoutPlume = 0.8;
/** So high above somebody's feet his face begins. */
const chin = 70;
/**
 * Up to here the name of whoever stands before him may hide him: only his feet, wherever that is possible. A leader's plate
 * hides all that lies behind it.
 */
const hidden = { plain: 40, leader: 12 };
/** With his name, which is about as wide. */
const faceWidth = 96;
/** From the middle of what is written over a head to its upper edge; a leader's name has a plate. */
const halfSign = { plain: 16, leader: 24 };
/** How far above the figures of their own light names lie: over whoever stands before them, below the darkness. */
const signOrder = 500;
/** The middle of the ring on the ground. */
const ringMiddle = { x: 62, y: 26 };
/** How far from his place a fighter still counts as standing there. */
const nearHome = 24;
/** How much is seen of the names of those whom a skill isn't about: players still read who they are. */
const faintName = 0.75;
/** How much is seen of whoever stands in a blow's way. */
const faint = 0.35;
/** A filter fades the figure as a whole: with `alpha`, his limbs would shine through each other. */
const faintFilters = [
  new ColorFilter([...[1, 0, 0, 0, 0], ...[0, 1, 0, 0, 0], ...[0, 0, 1, 0, 0], ...[0, 0, 0, faint, 0]]),
];
/** The models of a side load one after the other. */
const loadStepMs = 50;
const growMs = 1000;
const skillNameMs = 1500;

/** Fight souls stand above his head. */
const soulsTop = -120;
/** They stand before all else of him. */
const soulsOrder = 1999;

/** How far somebody who reels from a blow leans back, in widths of his body. */
const reelingReach = 1.4;

/** How a blow moves the model within its place, and in how many ms. */
const throws = {
  back: { x: -50, y: 0, ms: 200 },
  /** By a critical blow. */
  hard: { x: -90, y: -16, ms: 200 },
  up: { x: 0, y: -150, ms: 400 },
  far: { x: -100, y: -50, ms: 150 },
};

/** One fighter on a battle ground: his model with its escort, and his hit points and buffs over his head. */
export class RoleBase extends Sprite {
  readonly scene: SceneElementMgr;
  readonly avtoar = AnimationCtrl.create();
  readonly bloodView = new BloodView();
  /** Carries what is written over his head, on the ground itself: nobody in front of him hides it there. */
  private readonly sign = new Sprite();
  readonly escort = new Escort(this);
  readonly fsm = new RoleFSMMgr(this);
  private readonly buffs = new BuffShow(this);

  data: p_fight_actor | null = null;
  hp = 0;
  max_hp = 0;
  birthPosX = 0;
  birthPosY = 0;
  /** Who stands lower on the ground stands before the others. */
  birthZOrder = 0;
  /** He was dead before the player could see him die, as in a fight that is resumed. */
  isDead = false;
  isKnockedBack = false;
  /** Whose blow he has taken last; 0 for wounds, which hurt by themselves. */
  lastStriker = 0;
  /** The hero that he is, or that he looks like. */
  hero: cfg_hero_base | null = null;
  private headTop = 0;
  private skin: cfg_client_p6_skin | null = null;
  private _camp: number = Camp.Left;
  private _scaleSize = 1;
  /** His size without any buff. */
  private ownSize = 1;
  private lastCast: SkillAttackVo | null = null;
  private floorImg: Image | null = null;
  private souls: SoulRow | null = null;
  private thrown: Tween[] = [];
  private isAtHome = true;
  private isMarked = false;
  private isAside = false;
  /** Somebody strikes right behind him, where his name would lie on that one's face. */
  private isBeforeBlow = false;

  constructor(scene: SceneElementMgr) {
    super();
    this.scene = scene;
    this.bloodView.anchor(0.5);
    scene.mapLayer.addChild(this.sign).addChild(this.bloodView);
    this.fsm.stand();
  }

  // ---- who he is ----

  get actor_sn(): number {
    return this.data?.actor_sn ?? 0;
  }

  get isMonster(): boolean {
    return this.data?.actor_type === ActorType.Monster;
  }

  /** Right fighters look to the left. */
  get camp(): number {
    return this._camp;
  }

  set camp(value: number) {
    this._camp = value;
    this.scaleX = value === Camp.Left ? 1 : -1;
    this.bloodView.setCamp(value);
  }

  setInitData(actor: p_fight_actor, camp: number, isSoldier = true, loadIndex = 0): void {
    this.name = `actor_sn${actor.actor_sn}`;
    this.data = actor;
    this.camp = camp;
    this.escort.isShown = isSoldier;
    this.hp = actor.hp;
    this.max_hp = actor.max_hp;
    this.isDead = actor.hp <= 0;
    if (actor.type_id !== 0) this.takeModel(actor, loadIndex);
  }

  private takeModel(actor: p_fight_actor, loadIndex: number): void {
    const monsterRow = this.isMonster ? ConfigManager.cfg_monsterCache.get(actor.type_id) : null;
    const skinId = Number(UrlConfig.getsetSkins(actor));
    this.hero = ConfigManager.cfg_hero_baseCache.get(monsterRow?.hero_id ?? actor.type_id) ?? null;
    this.skin = ConfigManager.cfg_client_p6_skinCache.get(skinId) ?? null;
    const { hero, skin, scene } = this;
    if (!hero) reportMissing(`武将或怪物id:${actor.type_id}`);
    if (!skin) {
      reportMissing(`武将或怪物id:${actor.type_id}__模型不存在：${skinId}`);
      return;
    }
    this.ownSize = scene.sceneType === SceneType.GUA_JI_NEW ? 1 : monsterRow?.scale || skin.size;
    this.scaleSize = this.ownSize;
    const soldier = ConfigManager.cfg_client_p6_skinCache.get(Number(hero?.soldier_skin));
    if (soldier) Object.assign(this.escort, { skin: soldier.skin_url, size: soldier.size });
    this.bloodView.setInfo(actor);
    // The leader of the enemies is taller than his men.
    if ((monsterRow?.scale ?? 0) > skin.size) this.bloodView.honour();
    // In a time of his own: that of the scene begins anew when a fight is skipped.
    this.timer.once(loadStepMs * loadIndex, this, this.loadModel, [skin.skin_url]);
  }

  private loadModel(name: string): void {
    this.avtoar.Load(name, this.scaleSize);
    const model = this.addChild(this.avtoar.skeleton!);
    model.on(T8AnimEvent.ANI_LOADED, this, this.measure);
    this.measure();
  }

  /** His name stands above what he wears on his head, which only his model knows. */
  private measure(): void {
    this.headTop = this.avtoar.headTop;
    this.setBloodViewOffset();
  }

  /** Whether he can be seen: his model has loaded, or he has none. */
  get isThere(): boolean {
    return !this.skin || this.avtoar.isLoaded;
  }

  // ---- size and place ----

  get bodyWidth(): number {
    return this.skin?.width || usualBody.width;
  }

  get bodyHeight(): number {
    return this.skin?.height || usualBody.height;
  }

  /** With what is written over his head. */
  get fullHeight(): number {
    return (this.headTop || this.bodyHeight) * this.scaleSize + signHeight;
  }

  /** Where blows reach him, seen from his feet. His own skills start there, too. */
  get hurtX(): number {
    return (this._camp === Camp.Left ? -this.bodyWidth : this.bodyWidth) / 2;
  }

  get hurtY(): number {
    return -this.bodyHeight / 2;
  }

  /** What of him has to be seen on the ground: his name and his face, and all of him while a skill is about him. */
  get focus(): Rectangle {
    const { x, y, inAir, bloodView, scaleSize, isMarked } = this;
    const top = bloodView.y * this.scaleY - halfSign.leader;
    const bottom = isMarked ? 0 : -chin * Math.max(1, scaleSize);
    return new Rectangle(x - faceWidth / 2, y + inAir + top, faceWidth, bottom - top);
  }

  get scaleSize(): number {
    return this._scaleSize;
  }

  set scaleSize(value: number) {
    this._scaleSize = value;
    this.avtoar.skeleton?.scaleActor(value);
    this.setBloodViewOffset();
  }

  /** For a buff that makes him larger; 1 for his own size. */
  growTo(factor: number): void {
    if (this.skin) Tween.to(this, { scaleSize: this.ownSize * factor }, this.scene.time.real(growMs));
  }

  setBloodViewOffset(dx = 0, dy = 0): void {
    const { headTop, bodyHeight, scaleSize } = this;
    const head = (headTop + dy) * scaleSize;
    // The name of whoever is very tall lies over his horns or his plume, not over whoever stands behind him.
    const rank = this.bloodView.leaderPlate.visible ? 'leader' : 'plain';
    const room = rowHeight() + hidden[rank] - halfSign[rank] - overHead;
    const top = Math.max(head * withoutPlume, Math.min(head, room));
    const height = headTop > 0 ? top + overHead : (bodyHeight + 5 + dy) * scaleSize;
    // A long plume may reach up to the counters.
    const highest = this.birthPosY - this.scene.mapLayer.ceiling - overHead;
    this.bloodView.pos(dx, -Math.min(height, highest));
  }

  /** For looking at a model in other sizes. */
  setCMDScale(scale: number, soldierScale: number, isSoldier = true): void {
    this.avtoar.skeleton?.scaleActor(scale);
    for (const { skeleton } of this.escort.soldiers) {
      skeleton?.scaleActor(soldierScale);
      if (skeleton) skeleton.visible = isSoldier;
    }
  }

  /** His place in the line-up. The marker lies on the ground there while a skill reaches him. */
  setBirthPos(x: number, y: number, floorImg: Image | null = null): void {
    this.birthPosX = x;
    this.birthPosY = y;
    this.birthZOrder = Math.floor(y / 10);
    this.floorImg = floorImg;
    // The places are others in a window of another height, and whoever is very tall stands below his.
    floorImg?.pos(x - ringMiddle.x, y - ringMiddle.y);
    this.pos(x, y);
    this.resetZOrder();
    this.setBloodViewOffset();
    this.carrySign();
  }

  private carrySign(): void {
    const { sign, x, y, scaleY, zOrder } = this;
    // Whoever is thrown into the air takes his name along.
    sign.pos(x, y + this.inAir);
    sign.scale(scaleY, scaleY);
    // Names without figures would hang in the air.
    sign.visible = this.visible && this.isThere;
    sign.zOrder = zOrder + signOrder;
    if (this.scene.state) this.clearView();
  }

  /** How far he is thrown up: below 0 while he is. */
  private get inAir(): number {
    return (this.avtoar.skeleton?.y ?? 0) * this.scaleY;
  }

  /**
   * Whoever runs up to another, or flies up before him, would cover faces with his name: it waits until he is back in his
   * place.
   */
  private clearView(): void {
    const isAtHome = Math.hypot(this.x - this.birthPosX, this.y + this.inAir - this.birthPosY) < nearHome;
    if (isAtHome === this.isAtHome) return;
    this.isAtHome = isAtHome;
    this.fadeSign();
    this.showMarker();
  }

  /**
   * Others act: his name doesn't lie over them, nor is he himself in the way of whoever strikes right before him. `nearer`
   * tells how much nearer to the player he stands than a blow beside him.
   */
  stepAside(isAside: boolean, nearer = 0): void {
    this.filters = nearer < 0 ? faintFilters : null;
    const isBeforeBlow = nearer > 0;
    if (isAside === this.isAside && isBeforeBlow === this.isBeforeBlow) return;
    Object.assign(this, { isAside, isBeforeBlow });
    this.fadeSign();
  }

  /** The arms that the fallen have left on the ground are hidden while they would show through somebody who is faint. */
  clearGround(isClear: boolean): void {
    this.alpha = isClear && this.hp <= 0 ? 0 : 1;
  }

  /** In a skirmish that nobody has decided there are no names. */
  private fadeSign(): void {
    if (!this.scene.state) return;
    this.bloodView.fade(this.isAtHome && !this.isBeforeBlow, this.isAside ? faintName : 1);
  }

  resetbBirthPos(): void {
    this.pos(this.birthPosX, this.birthPosY);
  }

  resetZOrder(): void {
    this.isMarked = false;
    this.showMarker();
    this.setZOrder(this.birthZOrder);
  }

  /** On a place that he has left, the ring would hang over the head of whoever stands before it. */
  private showMarker(): void {
    if (this.floorImg) this.floorImg.visible = this.isMarked && this.isAtHome;
  }

  /** The marker stays on the ground, where it hides nobody's name. */
  setZOrder(order: number): void {
    this.zOrder = order;
  }

  /** Marks him for whoever acts: as himself, as one of his side or as an enemy. */
  setfloorSkin(actor: number, camp: number): void {
    if (!this.floorImg) return;
    const kind = actor === this.actor_sn ? 3 : camp === this._camp ? 2 : 1;
    this.floorImg.skin = `fight/tar_${kind}.png`;
    this.isMarked = true;
    this.showMarker();
  }

  // ---- fight souls ----

  /** Shows one more over him. Returns how many there are. */
  addZhanHun(icon: Image): number {
    if (!this.souls) {
      this.souls = this.addChild(new SoulRow());
      this.souls.pos(this.hurtX, soulsTop);
      this.souls.zOrder = soulsOrder;
    }
    return this.souls.addIcon(icon);
  }

  /** The others stay where they are. */
  removeZhanHun(icon: Image): void {
    icon.destroy();
  }

  autoZhanHun(): number {
    return this.souls?.layOut() ?? 0;
  }

  // ---- actions ----

  /** Nobody waits for the dead, whatever a record asks of them. */
  isAttackState(): boolean {
    return !this.isDead && this.fsm.isAttacking;
  }

  /** Runs to a place and stands there. */
  move(x: number, y: number): void {
    this.fsm.runTo(x, y);
  }

  playAni(action: string, isLoop = false): void {
    this.avtoar.play(action, isLoop, this.scene.playSpeed);
    this.escort.play(action, isLoop);
  }

  ShowSkillEffect(cast: SkillAttackVo): void {
    this.lastCast = cast;
    this.scene.skillMgr.UserSkill(cast);
  }

  showSkillName(skillId: number): void {
    const announcement = [this.actor_sn, this.hero?.type_id ?? 0, skillId, this.isMonster] as const;
    DispatchManager.dispatchEvent(ModuleCommand.SHOW_SKILL_NAME, announcement);
    this.scene.timer.once(skillNameMs, this, () => DispatchManager.dispatchEvent(ModuleCommand.HIDE_SKILL_NAME));
  }

  updateFrame(seconds: number): void {
    if (!this.isDead) {
      this.fsm.update(seconds);
      this.escort.grow();
    }
    this.carrySign();
  }

  set playSpeed(speed: number) {
    for (const model of [this.avtoar, ...this.escort.soldiers]) model.playbackRate(speed);
  }

  // ---- hurts ----

  /** The effect of a blow on him. */
  showHit(effect: cfg_client_p6_effect, facing: number): void {
    this.scene.effectMgr.setData(effect, this, this, { isOnlySound: true }).setScaleX(facing);
  }

  /** Takes a hurt after so many ms of play time. */
  ToHurt(hurt: p_fight_hurt, delay = 0, fly: number = HurtFly.X, striker = 0): void {
    this.scene.timer.once(delay, this, this.takeHurt, [hurt, fly, striker], false);
  }

  private takeHurt(hurt: p_fight_hurt, fly: number, striker: number): void {
    const { hurt_type, hurt_val, dest_val, params } = hurt;
    this.lastStriker = striker;
    if (hurt_type === HurtType.Dodge) this.fsm.dodge();
    if (hurt_type !== HurtType.HitPoints || hurt_val === 0) return;
    this.updateCurrentHp(dest_val);
    if (hurt_val > 0) return;
    if (!this.isAttackState()) this.fsm.getHit(params.includes(HurtMark.Block));
    if (fly !== HurtFly.None) this.knockBack(fly, isCriticalBlow(hurt));
  }

  /** Away from the enemy, and back. Whoever has run up to the enemy himself is thrown further. */
  private knockBack(fly: number, isHard: boolean): void {
    const { skeleton } = this.avtoar;
    if (!skeleton) return;
    const isFar =
      fly === HurtFly.XY && (this.lastCast?.skillInfo?.combat_type ?? CombatType.Stand) !== CombatType.Stand;
    const usual = isHard ? throws.hard : throws.back;
    const { x: back, y, ms } = fly === HurtFly.Y ? throws.up : isFar ? throws.far : usual;
    // The back row stands near the edge: nobody is thrown out of the picture, and the largest come forward for it.
    const room = this.scene.mapLayer.roomBehind(this._camp, this.x) - reelingReach * this.bodyWidth * this.scaleSize;
    const x = Math.max(back, -room);
    skeleton.x = Math.max(skeleton.x, x);
    const duration = this.scene.time.real(ms);
    for (const tween of this.thrown) tween.clear();
    this.isKnockedBack = true;
    const onComplete = () => {
      this.isKnockedBack = false;
    };
    this.thrown = [
      Tween.to(skeleton, { x, y }, duration, { ease: ease.sineOut }),
      Tween.to(skeleton, { y: 0 }, duration, { ease: ease.sineIn, delay: duration }),
      Tween.to(skeleton, { x: 0 }, isFar ? 2 * duration : duration, {
        ease: ease.sineInOut,
        delay: duration,
        onComplete,
      }),
    ];
  }

  updateCurrentHp(hp: number): void {
    const wasDead = this.hp <= 0;
    this.hp = hp;
    this.bloodView.updateBlood(hp, this.max_hp);
    if (hp <= 0) this.ToDead();
    else if (wasDead) this.revive();
    this.scene.onLife?.();
    if (hp <= 0 && !wasDead) this.fall();
    this.escort.revive();
  }

  private fall(): void {
    this.scene.sound(MusicUtil.HERO_FALL);
    this.scene.onFall?.(this);
  }

  ToDead(): void {
    this.fsm.die();
    this.buffs.clear();
    this.bloodView.visible = false;
  }

  private revive(): void {
    this.isDead = false;
    this.visible = this.bloodView.visible = true;
    this.fsm.stand();
  }

  // ---- the state of a fight ----

  /** Takes his place as the fight has left him. */
  setVitality({ hp, maxHp }: Vitality): void {
    this.hp = hp;
    this.max_hp = maxHp;
    this.bloodView.updateBlood(hp, maxHp, false);
    this.isDead = hp <= 0;
    // Whoever has fallen before may have been revived since.
    this.visible = this.bloodView.visible = !this.isDead;
  }

  /** Shows what has changed without a blow. */
  refresh(vitality: Vitality | null, buffs: readonly BuffDataVo[]): void {
    if (vitality && vitality.maxHp !== this.max_hp) {
      this.max_hp = vitality.maxHp;
      this.updateCurrentHp(vitality.hp);
    }
    if (this.hp > 0) this.buffs.update(buffs);
  }

  addBuff(buffType: number, effectId: number, effectOrder = 0, scaleSize = 0): void {
    this.buffs.add(buffType, effectId, effectOrder, scaleSize);
  }

  delBuff(buffTypes: readonly number[]): void {
    this.buffs.remove(buffTypes);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.scene.timer.clearAll(this);
    this.buffs.clear();
    this.avtoar.destroy();
    this.escort.destroy();
    this.sign.destroy();
    super.destroy(destroyChild);
  }
}
