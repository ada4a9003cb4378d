import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { Rectangle } from '#engine/geom/Rectangle';
import { GuideHeroInfoDialogUI } from '#res/guide/GuideHeroInfoDialogUI';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { GameUtil } from '#ui/GameUtil';
import { GuideMgr } from '../GuideMgr.ts';
import { GuideEnd } from '../GuideTipIns.ts';
import { spokenText } from '../stepContent.ts';

/** Presents the hero that the running guide's step is about. With it the guide ends, however the card is closed. */
export class GuideHeroInfoDialog extends GuideHeroInfoDialogUI {
  private step: cfg_guide_helper | null = null;

  protected override initData(): void {
    this.resName = [UrlConfig.BOSS_INFO_RES, filesOfHero(Number(GuideMgr.ins.getCurCfg()?.model))].flat();
    this._hold_ = true;
    this.zOrder = LayerManager.DIALOG_ZORDE_99999 + 1;
  }

  protected override initUI(): void {
    // A long weapon ends at the picture's frame.
    const { width, height } = this.landBox;
    this.landBox.scrollRect = new Rectangle(0, 0, width, height);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, this.go);
  }

  /** A tap beside the card leads on as well: nobody else tells where the hero waits. */
  override tappedBeside(): void {
    this.go();
  }

  override onOpen(): void {
    this.step = GuideMgr.ins.getCurCfg();
    if (!this.step) {
      this.close();
      return;
    }
    this.descHtml.innerHTML = spokenText(this.step);
    this.showHero(Number(this.step.model));
  }

  /** Shows a hero by his type id, or by the id of one of his skins. */
  private showHero(id: number): void {
    const hero = ConfigManager.cfg_hero_baseCache.get(ConfigManager.cfg_hero_skinCache.get(id)?.hero_type_id ?? id);
    if (!hero) return;
    this.heroNameTxt.text = hero.name;
    this.landImg.skin = UrlConfig.getResUIUrl('heroInfo', `img_hero_nation_bg_${hero.nation}.jpg`);
    this.nationImg.skin = `common/nation_${hero.nation}.png`;
    this.colorIcon.skin = `bossInfo/color_${hero.color}.png`;
    this.rareTypeicon.skin = `common/hero_rare_type_${hero.rare_type}.png`;
    const figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.heroImg);
    GameUtil.getHeroSkinByTypeId2(id, figure);
  }

  private go(): void {
    const link = this.step?.param ?? '';
    this.close();
    HtmlLinkHandler.linkHandler(link, ModuleCommand.CLOSE_LETTER_ALL_DIALOG);
  }

  protected override onClose(): void {
    if (this.step) GuideMgr.ins.endGuide(this.step.guide_id, GuideEnd.Done);
  }
}
