import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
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
import { MusicUtil } from '#ui/MusicUtil';
import { TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';
import { WarCodes } from '../WarCodes.ts';
import type { p_war_march } from '../warsMessages.ts';
import { WarBubbleView } from './WarBubbleView.ts';
import { WarRoleNameItem } from './WarRoleNameItem.ts';

const figureScale = 0.8;
const playersArmy = 1;
const msPerPixel = 5;
/** Where it can be tapped, seen from its feet. */
const body = new Rectangle(-60, -140, 120, 160);
const plate = { x: -65, y: -172 };
const bubblePlace = { x: -105, y: -210 };
const hurt = { from: -70, to: -160, ms: 800 };
/** Not as high as who fights on the lane behind. */
const victory = { from: -110, to: -160, ms: 1600 };
const fallMs = 1000;
/** The more an army has beaten in a row, the brighter it burns. */
const streaks = [
  { wins: 10, effect: 'kill_cheng' },
  { wins: 5, effect: 'kill_zi' },
  { wins: 1, effect: 'kill_lan' },
];

/** Who leads an army: its strongest hero. Guards have a figure that stands for them. */
function leaderOf({ actor_type, skin_id, fighter_list }: p_war_march) {
  const { cfg_hero_baseCache, cfg_hero_skinCache, cfg_war_npc_skinCanhe } = ConfigManager;
  const strongest = fighter_list.reduce<p_hero_sm | null>(
    (best, one) => (one.power > (best?.power ?? -1) ? one : best),
    null,
  );
  const guard = actor_type === playersArmy ? undefined : cfg_war_npc_skinCanhe.get(skin_id);
  const hero = cfg_hero_baseCache.get(guard?.warskin ?? strongest?.type_id ?? 0);
  const skin = cfg_hero_skinCache.get(strongest?.skin_id ?? 0) ?? hero;
  return { model: Number(skin?.skin ?? 0), blow: blowOf(hero?.normal_skill ?? 0) };
}

/** As in the hero's other fights. */
function blowOf(skill: number): string {
  const { cfg_client_p6_effectCache, cfg_client_p6_skillCache, cfg_musicCache } = ConfigManager;
  const effects = numberList(cfg_client_p6_skillCache.get(skill)?.effect_id ?? '');
  const sounds = effects.flatMap((id) => cfg_client_p6_effectCache.get(id)?.sound || []);
  return sounds[0] ?? cfg_musicCache.get(MusicUtil.ROLE_SHOUJI)?.music_name ?? '';
}

/** An army on the battlefield. It walks from place to place, and strikes when it is told to. */
export class ArmyItem extends TiledSceneHeroSimple {
  /** As the server told of it; what its duels have cost is kept up to date. */
  readonly info: p_war_march;
  isFighting = false;
  /** How its blows sound: a cell of sounds that take turns. */
  readonly blow: string;
  private readonly blood: WarRoleNameItem;
  private streak: Sprite | null = null;

  constructor(info: p_war_march) {
    super();
    this.info = info;
    const { model, blow } = leaderOf(info);
    this.setLook({ skin: model });
    this.blow = blow;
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

  runTo(place: Point, onMove: () => void): void {
    const distance = Math.hypot(place.x - this.x, place.y - this.y);
    this.runPath({ path: [place], msPerTile: Math.max(1, distance * msPerPixel), onMove });
  }

  /** Who arrives waits for the enemy. */
  override setAtk(): void {
    this.action = ESkeletonAction.STAND;
  }

  /** A round of its duel. */
  strike(hpHurt: number, hpRate: number): void {
    this.action = ESkeletonAction.ATTACK;
    this.blood.updateBlood(hpRate);
    this.showHurt(hpHurt);
  }

  endFight(): void {
    this.isFighting = false;
    this.setAtk();
  }

  /** The sign of a won duel rises over its head. */
  showVictory(): void {
    const sign = this.addChild(new Image('warFight/img_win.png'));
    sign.mouseEnabled = false;
    sign.anchorX = 0.5;
    sign.pos(0, victory.from);
    Tween.to(sign, { y: victory.to, alpha: 0 }, victory.ms, { ease: ease.quadIn, onComplete: () => sign.destroy() });
  }

  /** Blows differ a little. */
  private showHurt(value: number): void {
    const shown = Math.floor((0.8 + 0.2 * Math.random()) * Math.abs(value));
    if (shown === 0) return;
    const label = this.addChild(hurtLabel(`${value < 0 ? '-' : '+'}${StringUtil.numberToString(shown)}`, value < 0));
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
    // It burns at their feet.
    this.setChildIndex(this.streak, 0);
  }

  say(text: string): void {
    const bubble = this.addChild(new WarBubbleView());
    bubble.pos(bubblePlace.x, bubblePlace.y);
    bubble.say(text);
  }

  /** It falls, and soon nobody sees it any more. */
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
