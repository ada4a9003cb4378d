import type { cfg_client_p6_skill } from '#core/config/tables/battle';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { FightDuoPingViewUI } from '#res/fight/FightDuoPingViewUI';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import { Camp } from '../actors.ts';
import type { PlayTime } from '../PlayTime.ts';
import type { RoleBase } from '../role/RoleBase.ts';

const screenWidth = 720;
const stepMs = 300;
const leaveMs = 120;
/** Portraits don't stand still: they move on slowly, and come a little nearer. */
const drift = { from: 219, to: 271, nearer: 1.05 };
/** The middle of a skill's name, on the side of whoever has it, and how many times larger it comes in. */
const nameX: Readonly<Record<number, number>> = { [Camp.Left]: 220, [Camp.Right]: 500 };
const nearest = 3;
/** Living portraits stay longer. */
const holdMs = { picture: 500, skeleton: 800 };

/** The picture behind a name in `fulleffname`, or behind the number of a skin. */
export const portraitUrl = (name: string | number) =>
  `${UrlConfig.HERO_MODELS_PATH_2D}${String(name).toLowerCase().replace('.png', '')}.png`;

/** The portrait of whoever is about to do something great runs across the screen, with the name of his skill. */
export class FightDuoPingView extends FightDuoPingViewUI {
  private skeletons!: GSkeleton[];

  protected override initData(): void {
    this.skeletons = [];
  }

  protected override initUI(): void {
    this.zOrder = 9999;
    this.visible = false;
  }

  play(skill: cfg_client_p6_skill, user: RoleBase, time: PlayTime, onEnd: () => void): void {
    this.stop();
    this.visible = true;
    const side = user.camp === Camp.Left ? 1 : -1;
    const isLiving = this.showPortrait(skill, user.data?.skin_id ?? 0);
    this.showBanner(skill.skill_id, side);

    const step = time.real(stepMs);
    const leave = time.real(leaveMs);
    const hold = time.real(isLiving ? holdMs.skeleton : holdMs.picture);
    const { moveBox, skillImg, heroImg } = this;
    moveBox.x = -screenWidth;
    heroImg.x = drift.from;
    heroImg.scale(1);
    Tween.to(heroImg, { x: drift.to, scaleX: drift.nearer, scaleY: drift.nearer }, 2 * step + hold + leave);
    Tween.to(moveBox, { x: 0 }, step, { ease: ease.backOut });
    this.timer.once(step, this, () => this.slamName(user, step));
    Tween.to(moveBox, { x: -screenWidth }, leave, { delay: 2 * step + hold });
    this.timer.once(2 * step + hold, this, () => Tween.to(skillImg, { alpha: 0 }, leave));
    this.timer.once(2 * step + hold + leave, this, () => {
      this.stop();
      onEnd();
    });
  }

  /** The name comes from as near as the window has room for it, and can be read from its first moment to its last. */
  private slamName({ camp, scene: { mapLayer } }: RoleBase, ms: number): void {
    const { skillImg } = this;
    // The width of a picture that is still on its way isn't known.
    const width = skillImg.width || screenWidth;
    const [near, resting] = [nearest, 1].map((scale) => mapLayer.fitAcross(width, nameX[camp], scale));
    skillImg.visible = true;
    skillImg.alpha = 1;
    skillImg.x = near.x;
    skillImg.scale(near.scale);
    Tween.to(skillImg, { x: resting.x, scaleX: resting.scale, scaleY: resting.scale }, ms, { ease: ease.backOut });
  }

  private showBanner(skillId: number, side: number): void {
    const owner = side > 0 ? '_own' : '';
    this.boby.scaleX = side;
    this.banner.skin = `fight/splash_bg${owner}.png`;
    this.foot.skin = `fight/splash_foot${owner}.png`;
    this.skillImg.skin = `${UrlConfig.BASE_RES_URL}skill_joint/${skillId}.png`;
    this.skillImg.visible = false;
  }

  /** Returns whether it is a living one. Who wears a skin shows himself in it. */
  private showPortrait({ fulleffname, short_effect }: cfg_client_p6_skill, skinId: number): boolean {
    const name = skinId > 0 ? String(skinId) : fulleffname.toLowerCase();
    const isLiving = name.includes('.sk');
    this.heroImg.skin = isLiving || name.length < 2 ? '' : portraitUrl(name);
    if (skinId === 0 && short_effect.length > 1) this.showSkeleton(short_effect, ESkeletonType.EFFECT);
    if (isLiving) this.showSkeleton(name, ESkeletonType.MODEL_LIHUI);
    return isLiving;
  }

  /** Cells like `name.sk,40,-20`. */
  private showSkeleton(cell: string, type: number): void {
    const [name = '', x = 0, y = 0] = cell.split(',');
    const skeleton = SkeletonManager.ins.createSkeleton(name.replace('.sk', ''), type);
    skeleton.pos(Number(x), Number(y));
    // Portraits that know how to fight show it; all others, and what drifts behind them, do what they always do.
    skeleton.playAction(ESkeletonAction.ATTACK);
    this.skeletons.push(this.skBox.addChild(skeleton));
  }

  stop(): void {
    this.timer.clearAll(this);
    for (const node of [this.moveBox, this.skillImg, this.heroImg]) Tween.clearAll(node);
    for (const skeleton of this.skeletons.splice(0)) skeleton.destroy();
    this.visible = false;
  }
}
