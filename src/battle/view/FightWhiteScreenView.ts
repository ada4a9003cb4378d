import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import type { Image } from '#engine/ui/Image';
import { FightWhiteScreenViewUI } from '#res/fight/FightWhiteScreenViewUI';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import type { PlayTime } from '../PlayTime.ts';
import type { SceneLayer } from '../SceneLayer.ts';

const appearMs = 1000;
const fadeMs = 400;
/** In wide windows, the names of those who fight would lie over the name of a skill. */
const belowHeader = 85;
/** High windows have sky above the fighters: the name rises so far into it that it covers nobody, nor what stands on top. */
const riseShare = 0.8;
const white = 'fight/white_bg.png';
/** What flares up behind the name of a skill. */
export const nameBurst = 'zhandobiao';

/** Light, or another place, behind the fighters during a great skill, until it hits. */
export class FightWhiteScreenView extends FightWhiteScreenViewUI {
  private shortBg: Image;
  private bolt!: GSkeleton | null;
  private isShown!: boolean;
  private hasName!: boolean;
  private readonly layer: SceneLayer;
  private readonly time: PlayTime;

  constructor(layer: SceneLayer, time: PlayTime) {
    super();
    this.layer = layer;
    this.time = time;
    this.shortBg = layer.addGround(-2);
    this.shortBg.alpha = 0;
  }

  protected override initData(): void {
    this.bolt = null;
    this.isShown = this.hasName = false;
  }

  protected override initUI(): void {
    this.zOrder = 9999;
    this.mouseEnabled = false;
    this.short.alpha = 0;
    const { width, height } = engine.stage;
    // This view stands in the middle of the window.
    const sky = Math.max(0, (height * this.width) / width - this.height) / 2;
    const down = width > height ? belowHeader : -riseShare * sky;
    for (const node of [this.effect, this.short]) node.y += down;
  }

  /** The icon is the name of a picture and, after "|", 0 for no light behind it. */
  play(icon: string, picture: string): void {
    const [name = '', flag = ''] = icon.split('|');
    const { shortBg, short } = this;
    this.stop();
    this.isShown = true;
    this.hasName = name !== '';
    if (this.hasName) short.skin = `${UrlConfig.BASE_RES_URL}skill_joint/${name}.png`;
    if (!picture && flag === '0') return;
    shortBg.skin = picture ? `${UrlConfig.SCENE_P6_RES_URL}${picture}.jpg` : white;
    shortBg.alpha = picture ? 0.3 : 0;
    Tween.to(shortBg, { alpha: picture ? 1 : 0.5 }, this.time.real(appearMs));
  }

  /** The skill hits: its name flashes up, and all of it fades. */
  burst(): void {
    if (!this.isShown) return;
    this.isShown = false;
    const { shortBg, short, time } = this;
    Tween.clearAll(shortBg);
    // The blow itself is the brightest moment.
    if (shortBg.alpha > 0) shortBg.alpha = 1;
    Tween.to(shortBg, { alpha: 0 }, time.real(fadeMs), { delay: time.real(1000) });
    // The stroke says nothing while its words are still on their way.
    if (!this.hasName || short.awaited) return;
    // Announced below until now, it would be read twice.
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_SKILL_NAME);
    this.bolt ??= this.effect.addChild(SkeletonManager.ins.createSkeleton(nameBurst, ESkeletonType.EFFECT, false));
    this.bolt.visible = true;
    this.bolt.PlayActionByIndex(0, false, true, time.speed);
    short.scale(this.layer.fitAcross(short.width, short.x, 1).scale);
    short.alpha = 1;
    Tween.to(short, { alpha: 0 }, time.real(fadeMs), { delay: time.real(600) });
  }

  stop(): void {
    for (const node of [this.shortBg, this.short]) {
      Tween.clearAll(node);
      node.alpha = 0;
    }
    if (this.bolt) this.bolt.visible = false;
    this.isShown = false;
  }
}
