import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_client_p6_effect } from '#core/config/tables/battle';
import type { p_hero_sm } from '#core/net/sharedRecords';
import { textColor } from '#core/util/palette';
import { StringUtil } from '#core/util/StringUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';
import { WarCodes } from '../WarCodes.ts';
import type { p_war_march } from '../warsMessages.ts';
import { WarBubbleView } from './WarBubbleView.ts';
import { WarRoleNameItem } from './WarRoleNameItem.ts';
import { showStroke, type Weapon, weaponOf } from './weaponOf.ts';

const figureScale = 0.8;
const playersArmy = 1;
const msPerPixel = 5;
/** The area that can be tapped, seen from the army's feet. */
const body = new Rectangle(-60, -140, 120, 160);
const plate = { x: -65, y: -172 };
/** All of the army that has to be seen while another one speaks: its figure and its name plate. */
const focus = { left: -81, right: 75, top: plate.y, bottom: 10 };
const hurt = { from: -70, to: -160, ms: 800 };
/** The sign of a victory rises no higher than the feet of the armies on the lane behind. */
const victory = { from: -110, to: -160, ms: 1600 };
const fallMs = 1000;
/** Two kinds of blows. The great one is faster than in other fights, as the next round doesn't wait for it. */
const blows = {
  usual: { action: ESkeletonAction.ATTACK, pace: 1, ms: 850, landMs: 400, step: 44 },
  great: { action: ESkeletonAction.KILL, pace: 1.5, ms: 900, landMs: 570, step: 60 },
};
const greatShare = 0.2;
const flightMs = 160;
const reel = { step: 16, ms: 300 };
/** The effects are made for the larger figures of other fights. */
const markScale = 0.7;
const chest = 62;
/** The fire at an army's feet grows with the number of victories in a row. */
const streaks = [
  { wins: 10, effect: 'kill_cheng' },
  { wins: 5, effect: 'kill_zi' },
  { wins: 1, effect: 'kill_lan' },
];

/** What a round of a duel costs an army, and how much life it has left, in percent. */
export interface Loss {
  readonly value: number;
  readonly hpRate: number;
}

/** The figure that stands for an army: its strongest hero. Guards have a figure of their own. */
function leaderOf({ actor_type, skin_id, fighter_list }: p_war_march) {
  const { cfg_hero_baseCache, cfg_hero_skinCache, cfg_war_npc_skinCanhe } = ConfigManager;
  const strongest = fighter_list.reduce<p_hero_sm | null>(
    (best, one) => (one.power > (best?.power ?? -1) ? one : best),
    null,
  );
  const guard = actor_type === playersArmy ? undefined : cfg_war_npc_skinCanhe.get(skin_id);
  const hero = cfg_hero_baseCache.get(guard?.warskin ?? strongest?.type_id ?? 0);
  const skin = (guard ? undefined : cfg_hero_skinCache.get(strongest?.skin_id ?? 0)) ?? hero;
  return { model: Number(skin?.skin ?? 0), weapon: weaponOf(hero?.normal_skill ?? 0) };
}

/** An army on the battlefield. It walks from place to place, and strikes when it is told to. */
export class ArmyItem extends TiledSceneHeroSimple {
  /** The army's record from the server, updated with the losses of its duels. */
  readonly info: p_war_march;
  isFighting = false;
  readonly weapon: Weapon;
  private readonly blood: WarRoleNameItem;
  private streak: Sprite | null = null;
  private hurtText: Label | null = null;

  constructor(info: p_war_march) {
    super();
    this.info = info;
    const { model, weapon } = leaderOf(info);
    this.setLook({ skin: model });
    this.weapon = weapon;
    this.setAniScale(figureScale);
    // Attackers come from the left.
    this.isFlipX = info.side !== WarCodes.SIDE_ATTACK;
    this.blood = this.addChild(new WarRoleNameItem());
    this.blood.pos(plate.x, plate.y);
    this.blood.setArmy(info);
    this.blood.updateBlood(info.hp_rate);
    this.setKillNum(info.win_cnt);
    this.hitArea = body;
  }

  set isFriend(value: boolean) {
    this.blood.isFriend = value;
  }

  runTo(place: Point, onMove: () => void): void {
    const distance = Math.hypot(place.x - this.x, place.y - this.y);
    this.runPath({ path: [place], msPerTile: Math.max(1, distance * msPerPixel), onMove });
  }

  /** An army that arrives waits for the enemy instead of attacking at once. */
  override setAtk(): void {
    this.action = ESkeletonAction.STAND;
  }

  // ---- blows ----

  /** Strikes at the enemy, who feels it only when the blow lands. */
  strike(enemy: ArmyItem, loss: Loss): void {
    if (enemy.destroyed) return;
    const landMs = this.swing();
    const { stroke } = this.weapon;
    if (stroke?.fly) this.timer.once(landMs - flightMs, this, this.shoot, [enemy, stroke]);
    enemy.timer.once(landMs, enemy, enemy.suffer, [loss, this]);
  }

  /** Plays a blow, now and then a great one. Returns after how many ms it lands. */
  swing(): number {
    const blow = Math.random() < greatShare ? blows.great : blows.usual;
    this.playOnce(blow.action, blow.pace);
    if (!this.weapon.stroke?.fly) this.sway(blow.step, blow.ms);
    this.timer.once(blow.ms, this, this.recover);
    return blow.landMs;
  }

  /** Lets an arrow or a spell fly to the enemy. */
  private shoot(enemy: ArmyItem, missile: cfg_client_p6_effect): void {
    if (!this.parent || enemy.destroyed) return;
    const shown = showStroke(missile, this.parent as Sprite, enemy.x < this.x);
    shown.pos(this.x, this.y - chest);
    Tween.to(shown, { x: enemy.x }, flightMs, { onComplete: () => shown.destroy() });
  }

  /** Takes the losses of a round. */
  suffer({ value, hpRate }: Loss, { x, weapon: { stroke, mark } }: ArmyItem): void {
    // A blow that hasn't landed yet would take the losses of the same round again.
    this.clearTimer(this, this.suffer);
    this.blood.updateBlood(hpRate);
    this.showHurt(value);
    for (const effect of [stroke, mark]) if (effect && !effect.fly) this.showMark(effect, x < this.x);
    // An army that is just striking isn't interrupted.
    if (this.action !== ESkeletonAction.STAND) return;
    this.playOnce(ESkeletonAction.GET_HIT);
    this.sway(-reel.step, reel.ms);
    this.timer.once(reel.ms, this, this.recover);
  }

  private showMark(effect: cfg_client_p6_effect, isFromTheLeft: boolean): void {
    const shown = showStroke(effect, this, isFromTheLeft);
    shown.pos(0, -chest);
    shown.scale(shown.scaleX * markScale, markScale);
    shown.timer.once(effect.time_out, shown, shown.destroy);
  }

  private recover(): void {
    if (!this.isWalking && this.action !== ESkeletonAction.DEATH) this.action = ESkeletonAction.STAND;
  }

  /** Ends a duel: blows that have begun are played to their end, but cost nothing more. */
  endFight(): void {
    this.isFighting = false;
    for (const method of [this.strike, this.suffer]) this.clearTimer(this, method);
  }

  /** A sign of victory rises over the army's head, once the last number has gone from there. */
  showVictory(): void {
    this.timer.once(hurt.ms, this, this.raiseSign);
  }

  private raiseSign(): void {
    const sign = this.addChild(new Image('warFight/img_win.png'));
    sign.mouseEnabled = false;
    sign.anchorX = 0.5;
    sign.pos(0, victory.from);
    Tween.to(sign, { y: victory.to, alpha: 0 }, victory.ms, { ease: ease.quadIn, onComplete: () => sign.destroy() });
  }

  /** The shown losses vary a little, but there is always at least one. */
  private showHurt(value: number): void {
    const shown = Math.abs(Math.floor((0.8 + 0.2 * Math.random()) * value));
    if (shown === 0) return;
    // Two blows may land shortly after each other: their numbers would lie on one another.
    this.hurtText?.destroy();
    const label = this.addChild(
      hurtLabel(`${value < 0 ? '-' : '+'}${StringUtil.numberToString(shown, 0, 6)}`, value < 0),
    );
    this.hurtText = label;
    label.pos(0, hurt.from);
    Tween.to(label, { y: hurt.to }, hurt.ms, { onComplete: () => label.destroy() });
  }

  setKillNum(count: number): void {
    this.info.win_cnt = count;
    this.blood.updateWinCnt(count);
    const effect = streaks.find(({ wins }) => count >= wins)?.effect;
    if (!effect || effect === this.streak?.name) return;
    this.streak?.destroy();
    this.streak = EffectUtil.ShowEffect(effect, this, true, 0, -20);
    this.streak.name = effect;
    // The fire burns at the army's feet.
    this.setChildIndex(this.streak, 0);
  }

  get focus(): Rectangle {
    return new Rectangle(this.x + focus.left, this.y + focus.top, focus.right - focus.left, focus.bottom - focus.top);
  }

  /** Says something, unless that would hide one of the others. Returns whether it has. */
  say(text: string, seen: Rectangle, others: readonly ArmyItem[]): boolean {
    const bubble = this.addChild(new WarBubbleView());
    const areas = others.map((one) => one.focus);
    const hasRoom = bubble.say(text, this, seen, areas);
    if (!hasRoom) bubble.destroy();
    return hasRoom;
  }

  /** The army falls, and fades away. */
  toDead(): void {
    this.reset();
    this.action = ESkeletonAction.DEATH;
    this.mouseEnabled = false;
    Tween.to(this, { alpha: 0 }, fallMs, { onComplete: () => this.destroy() });
  }
}

function hurtLabel(text: string, isLoss: boolean): Label {
  const label = new Label(text);
  label.fontSize = 26;
  label.bold = true;
  label.color = isLoss ? textColor.badOnNight : textColor.goodOnNight;
  label.stroke = 3;
  label.strokeColor = textColor.stroke;
  label.anchorX = 0.5;
  label.mouseEnabled = false;
  return label;
}
