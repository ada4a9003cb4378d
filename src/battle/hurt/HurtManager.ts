import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_buff_type } from '#core/config/tables/skills';
import { GlobalConfig } from '#core/GlobalConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Camp } from '../actors.ts';
import { HurtExtra, HurtMark, HurtType, type p_fight_hurt } from '../recordMessages.ts';
import type { RoleBase } from '../role/RoleBase.ts';
import type { SceneElementMgr } from '../SceneElementMgr.ts';
import { type HitPart, shareOf } from '../skill/hitTimes.ts';
import { NumberFont, Word } from './fonts.ts';
import { type Floating, HurtLine } from './HurtLine.ts';
import { alone } from './turns.ts';

/** How far over a fighter's feet his numbers and words begin to rise: they have faded before they reach his face. */
const startY = 14;
/** So much further up they begin where the name of whoever stands before him would lie below them. */
const mostLift = 44;
const zOrder = 9998;
const popMs = 100;
const popScale = 1.3;
/** That of critical damage slams in. */
const criticalPopScale = 1.75;
/** The same for one of many numbers. */
const quietPopScale = 1.12;
const fadeMs = 700;
/** Pixels a second, outwards and upwards. */
const drift = { x: 30, y: 60 };
/** Numbers of many fighters come one after the other, so that the eye can follow. */
const turnMs = 60;
/** What comes so soon after something else belongs to the same blow. */
const sameBlowMs = 350;

/** Marks of a hurt from here on are types of buffs. */
const firstBuffMark = 10_000;
const wordsByMark: Readonly<Record<number, string>> = {
  [HurtMark.Dodge]: Word.Dodge,
  [HurtMark.Block]: Word.Block,
  [HurtMark.Reflect]: Word.Reflect,
  [HurtMark.Leech]: Word.Leech,
  [HurtMark.Counter]: Word.Counter,
};

interface Shown {
  line: HurtLine;
  /** When something was added to it, in play time. */
  changedAt: number;
}

/** Where the field ends on the stage: narrow layouts have a frame in windows that are wider than they. */
function fieldEdges(): readonly number[] {
  const { DeviceW, DesignDeviceW, isYeGame, uiScale } = GlobalConfig;
  const frame = isYeGame ? 0 : Math.max(0, DeviceW - DesignDeviceW * uiScale) / 2;
  return [frame, DeviceW - frame];
}

/** Numbers and words that float up from fighters: hurts, healing, and what becomes of them. Each has one line. */
export class HurtManager {
  private readonly scene: SceneElementMgr;
  private readonly lines = new Map<number, Shown>();

  constructor(scene: SceneElementMgr) {
    this.scene = scene;
  }

  /** What a hurt, or one of its parts, looks like. `turn` is that of the fighter among many. */
  showFightHurt(role: RoleBase, hurt: p_fight_hurt, delay: number, turn = alone, part?: HitPart): void {
    const share = (value: number) => (part ? shareOf(value, part) : value);
    for (const floating of floatingsOf(hurt, share)) this.show(role, floating, delay, turn);
  }

  showBuff(role: RoleBase, { word }: cfg_buff_type, turn = alone): void {
    this.showWord(role, word, turn);
  }

  /** A picture of the fight's atlas. */
  showWord(role: RoleBase, word: string, turn = alone): void {
    if (word.length > 1) this.show(role, { font: NumberFont.Hurt, value: 0, word: `fight/${word}.png` }, 0, turn);
  }

  /** Nobody looks while the client is in the background, and nothing is shown later. */
  private show(role: RoleBase, floating: Floating, delay: number, turn: number): void {
    const [isOneOfMany, wait] = [turn !== alone, Math.max(0, turn) * turnMs];
    if (GlobalConfig.onFocus)
      this.scene.timer.once(delay + wait, this, this.float, [role, floating, isOneOfMany], false);
  }

  private float(role: RoleBase, floating: Floating, isOneOfMany: boolean): void {
    if (role.destroyed || !role.visible) return;
    const line = this.lineOf(role);
    line.isOneOfMany ||= isOneOfMany;
    line.tell(floating);
    this.play(line, role);
  }

  /** A new blow takes the place of the one before it. */
  private lineOf(role: RoleBase): HurtLine {
    const { now } = this.scene.time;
    const shown = this.lines.get(role.actor_sn);
    if (shown && now - shown.changedAt < sameBlowMs) {
      shown.changedAt = now;
      return shown.line;
    }
    shown?.line.destroy();
    const line = this.scene.mapLayer.addChild(new HurtLine());
    line.anchor(0.5, 1);
    line.zOrder = zOrder;
    this.lines.set(role.actor_sn, { line, changedAt: now });
    return line;
  }

  /** Places a line by its foot. At the edge of the screen it stays on it, also while it is largest. */
  private place(line: HurtLine, x: number, y: number): void {
    const { mapLayer } = this.scene;
    const [left, right] = fieldEdges().map((edge) => mapLayer.globalToLocal(new Point(edge, 0)).x);
    const half = (line.width * Math.max(line.scaleX, line.fittingScale * popScale)) / 2;
    line.pos(Math.max(left + half, Math.min(right - half, x)), y);
  }

  /** Where the numbers and words of a fighter begin: above the names of others. */
  private footOf(role: RoleBase): number {
    const foot = role.y - startY;
    const named = [...this.scene.allRole.values()].filter(({ bloodView }) => bloodView.visible && bloodView.alpha > 0);
    const below = named.filter((one) => one !== role && one.focus.contains(role.x, foot));
    return Math.max(foot - mostLift, Math.min(foot, ...below.map(({ focus }) => focus.y)));
  }

  /** Pops up, then fades away from the middle of the fight. */
  private play(line: HurtLine, role: RoleBase): void {
    const { time } = this.scene;
    const pop = time.real(popMs);
    const { fittingScale: usual } = line;
    const large = usual * (line.isOneOfMany ? quietPopScale : line.isCritical ? criticalPopScale : popScale);
    const outwards = role.camp === Camp.Left ? -1 : 1;
    Tween.clearAll(line);
    line.alpha = 1;
    this.place(line, role.x, this.footOf(role));
    // Its letters may still be on their way, and the ground may shake.
    const onUpdate = () => this.place(line, line.x, line.y);
    Tween.to(line, { scaleX: large, scaleY: large }, pop, { ease: ease.strongIn, onUpdate });
    Tween.to(line, { scaleX: usual, scaleY: usual }, pop, { delay: 2 * pop, ease: ease.strongIn });
    Tween.to(line, { alpha: 0 }, time.real(fadeMs), {
      delay: 3 * pop,
      ease: ease.strongIn,
      onUpdate: () => {
        const seconds = (engine.clock.delta * time.speed) / 1000;
        this.place(line, line.x + drift.x * outwards * seconds, line.y - drift.y * seconds);
      },
      onComplete: () => {
        this.lines.delete(role.actor_sn);
        line.destroy();
      },
    });
  }

  removeAll(): void {
    for (const { line } of this.lines.values()) line.destroy();
    this.lines.clear();
    this.scene.timer.clearAll(this);
  }
}

/** How much of a value one hit shows, where several share a hurt. */
type Part = (value: number) => number;

/** The numbers and words that stand for a hurt, in the order in which they float up. */
function floatingsOf(hurt: p_fight_hurt, part: Part): Floating[] {
  const { hurt_type, hurt_val } = hurt;
  switch (hurt_type) {
    case HurtType.HitPoints:
      return hitPointNumbers(hurt, part);
    case HurtType.Rage:
      return [{ font: NumberFont.Combo, value: part(hurt_val), word: hurt_val > 0 ? Word.RageUp : Word.RageDown }];
    case HurtType.Dodge:
      return [{ font: NumberFont.Hurt, value: hurt_val, word: Word.Dodge }];
    case HurtType.BuffWord:
      return [{ font: NumberFont.Hurt, value: 0, word: buffWord(hurt_val) }].filter(({ word }) => word !== '');
    default:
      return [];
  }
}

function hitPointNumbers({ hurt_val, params, extras }: p_fight_hurt, part: Part): Floating[] {
  const isHealing = hurt_val > 0;
  const isCritical = params.includes(HurtMark.Critical);
  const font = isHealing ? NumberFont.Heal : isCritical ? NumberFont.Critical : NumberFont.Hurt;
  const words = params.map((mark) => {
    if (mark === HurtMark.Critical) return isHealing ? Word.Heal : Word.Critical;
    return mark > firstBuffMark ? buffWord(mark) : (wordsByMark[mark] ?? '');
  });
  const extra = extras.findLast(({ key }) => key === HurtExtra.Offset || key === HurtExtra.Shield);
  const shield = extras.findLast(({ key }) => key === HurtExtra.Shield);
  const numbers: Floating[] = [
    { font, value: part(shield?.val2 ?? hurt_val), word: words.findLast((word) => word !== '') ?? '' },
  ];
  if (extra) {
    // Below it and in a font of its own: it isn't part of the damage.
    const word = extra === shield ? Word.Shield : Word.Offset;
    numbers.push({ font: NumberFont.Shield, value: part(extra.val1), word });
  }
  return numbers.filter(({ value }) => value !== 0);
}

/** The picture of a buff's word; empty for a buff without one. */
function buffWord(buffType: number): string {
  const word = ConfigManager.cfg_buff_typeCache.get(buffType)?.word;
  return word ? `fight/${word}.png` : '';
}
