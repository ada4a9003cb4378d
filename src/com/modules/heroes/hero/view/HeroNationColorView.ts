/*
 * Puts the picture of a nation behind a hero, with a moving effect above it for the types whose
 * configuration asks for it. updateView chooses both. The picture is fitted by cover, which runs
 * when it has loaded and again whenever the view changes its size.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Rectangle } from '#engine/geom/Rectangle';
import { HeroNationColorViewUI } from '#res/heroInfo/HeroNationColorViewUI';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { GameUtil } from '#ui/GameUtil';

export const homelandOf = ({ nation }: { readonly nation: number }): string =>
  UrlConfig.getResUIUrl('heroInfo', `img_hero_nation_bg_${nation}.jpg`);

/** The homeland behind a hero. That of some heroes moves. */
export class HeroNationColorView extends HeroNationColorViewUI {
  private life?: GSkeleton;

  protected override initUI(): void {
    this.imgBg.on(EventType.LOADED, this, this.cover);
  }

  updateView(typeId: number, isShowEff: boolean, effX = 0, effY = 0): void {
    const type = ConfigManager.cfg_hero_baseCache.get(typeId);
    const isMoving = isShowEff && type?.is_show_nation_eff === 1;
    if (type) this.imgBg.skin = homelandOf(type);
    if (isMoving) this.move(type.nation, effX, effY);
    // The effect is kept for later heroes and merely hidden for those without one.
    if (this.life) this.life.visible = isMoving;
  }

  private move(nation: number, x: number, y: number): void {
    // Created when first needed, then reused with another skin.
    this.life ??= GameUtil.createSkeletonEmptyByType(ESkeletonType.EFFECT, this.sprSk, 0, 0, 1.5);
    GameUtil.getActionSkin(`hero_nation_bg_${nation}`, this.life, ESkeletonType.EFFECT, x, y);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    // The size may change before the picture exists.
    if (this.imgBg) this.cover();
  }

  /**
   * The picture keeps its shape and fills the view, upper edge on upper edge; nothing of it lies beside screens of wide
   * windows.
   */
  private cover(): void {
    const { width, height } = this.imgBg;
    // Without a size there is nothing to fit, and the division below would give no usable scale.
    if (width === 0 || height === 0) return;
    // The larger ratio wins: a picture of 400 by 800 in a view of 800 by 1200 is doubled, and the
    // lowest 400 are cut off.
    this.imgBg.scale(Math.max(this.width / width, this.height / height));
    this.scrollRect = new Rectangle(0, 0, this.width, this.height);
    this.sprSk.pos(this.width / 2, this.height / 2);
  }
}
