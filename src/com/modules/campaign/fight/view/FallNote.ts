import type { Fall } from '#battle/battleEvents';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { FightFallUI } from '#res/fight/FightFallUI';

/** Right below the names of both sides; where there is room, also below what has to be done to win. */
const highest = 98;
const lowest = 156;
const roomShare = 0.25;
const comeMs = 220;
const stayMs = 1500;
const goMs = 200;
/** The heads come from so far outside, and meet. */
const run = 200;
/** Whoever falls so soon after another one, by the same hand, has fallen to the same blow. */
const sameBlowMs = 500;

/**
 * Tells in the sky who has felled whom: so one knows why the fight turns. It makes way for the victors.
 */
export class FallNote extends FightFallUI {
  private last!: Fall | null;
  private lastAt!: number;
  /** How many have fallen to the last blow. */
  private count!: number;

  protected override initData(): void {
    this.last = null;
    this.lastAt = this.count = 0;
  }

  protected override initUI(): void {
    this.mouseEnabled = false;
    this.visible = false;
    this.centerX = 0;
    const { DeviceH, DesignDeviceH, uiScale } = GlobalConfig;
    this.top = Math.min(lowest, highest + roomShare * Math.max(0, DeviceH / uiScale - DesignDeviceH));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FIGHT_FALL, this, this.show);
    this.addEventListener(ModuleCommand.FIGHT_HONOUR, this, this.go);
  }

  private show(fall: Fall): void {
    const { last } = this;
    const now = engine.clock.now();
    const isSameBlow = last?.victor === fall.victor && last.isOwn === fall.isOwn && now - this.lastAt < sameBlowMs;
    this.count = isSameBlow ? this.count + 1 : 1;
    this.last = fall;
    this.lastAt = now;
    this.words.text = wordsFor(fall, this.count);
    this.showHeads(fall);
    if (!isSameBlow) this.come();
    this.timer.once(comeMs + stayMs, this, this.go);
  }

  private showHeads({ fallen, victor, isOwn }: Fall): void {
    const [own, foe] = isOwn ? [fallen, victor] : [victor, fallen];
    this.ground.skin = `fight2/${isOwn ? 'dihong' : 'dilan'}.png`;
    this.own.visible = own !== null;
    this.foe.visible = foe !== null;
    if (own) this.ownHead.skin = UrlConfig.getHeroHeadByCfg(own);
    if (foe) this.foeHead.skin = UrlConfig.getHeroHeadByCfg(foe);
    this.ownHead.gray = isOwn;
    this.foeHead.gray = !isOwn;
  }

  private come(): void {
    const { own, foe, width } = this;
    for (const node of [this, own, foe]) Tween.clearAll(node);
    this.visible = true;
    this.alpha = 0;
    Tween.to(this, { alpha: 1 }, comeMs / 2);
    own.x = -run;
    foe.x = width - foe.width + run;
    Tween.to(own, { x: 0 }, comeMs, { ease: ease.backOut });
    Tween.to(foe, { x: width - foe.width }, comeMs, { ease: ease.backOut });
  }

  private go(): void {
    const onComplete = () => {
      this.visible = false;
    };
    Tween.to(this, { alpha: 0 }, goMs, { onComplete });
  }
}

function wordsFor({ fallen, victor, isOwn }: Fall, count: number): string {
  if (count > 1 && isOwn) return `我军连折${count}人`;
  if (count > 1) return victor ? `${victor.name} 连破${count}人` : `敌军连折${count}人`;
  if (!victor) return `${fallen.name} 倒下`;
  // Among players the same hero may fight on both sides.
  const foes = fallen === victor ? '敌军' : '';
  return isOwn ? `${fallen.name} 败于 ${foes}${victor.name}` : `${victor.name} 击破 ${foes}${fallen.name}`;
}
