import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import { Point } from '#engine/geom/Point';
import { LineUpHeroItemUI } from '#res/lineUp/LineUpHeroItemUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';

const arrivalMs = 300;
const figureScale = 0.76;

/** A hero at its place in a line-up, or nobody. */
export class LineUpHeroItem extends LineUpHeroItemUI {
  hero!: p_hero | null;
  private figure!: T8AnimationGrp;

  protected override initUI(): void {
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_ACTION, this.spr, 0, 0, figureScale);
    this.setHeroInfo(null);
  }

  setHeroInfo(hero: p_hero | null): void {
    const type = hero && ConfigManager.cfg_hero_baseCache.get(hero.type_id);
    this.hero = hero;
    this.spr.visible = this.nameBox.visible = Boolean(type);
    if (!hero || !type) return;
    GameUtil.getHeroSkinByTypeId2(hero.skin_id || hero.type_id, this.figure, ESkeletonType.MODEL_ACTION);
    const bigStage = HeroDataCenter.getHeroBigStage(hero);
    this.txtName.text = bigStage > 0 ? `${type.name} +${bigStage}` : type.name;
    this.txtName.color = ColorUtil.qualityOnPicture(HeroDataCenter.getColorByHeroOrCfgHero(hero));
    this.imgNation.skin = `${UrlConfig.COMMON_PATH}nation_${type.nation}.png`;
  }

  /** Says at the hero's feet, or on his empty place, what will be there in the fight. */
  mark(words: string): void {
    this.markBox.visible = words !== '';
    this.markTxt.text = words;
  }

  /** Turns the figure to the left, as opponents stand. */
  faceLeft(): void {
    this.figure.isFlipX = true;
  }

  /** The hero comes from where the player has picked it. */
  playHeroAddAction(from: Point): void {
    const { x, y } = this.spr.globalToLocal(new Point(from.x, from.y));
    this.figure.pos(x, y);
    Tween.to(this.figure, { x: 0, y: 0 }, arrivalMs);
  }
}
