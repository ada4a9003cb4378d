import { ConfigManager } from '#core/config/ConfigManager';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroDebrisDataCenter } from '../HeroDebrisDataCenter.ts';
import { HeroFullSumView } from '../view/HeroFullSumView.ts';
import { HeroPortraitDialog } from './HeroPortraitDialog.ts';

/** A type of hero as it begins, and how far the player is from owning it. */
export class HeroSingleInfoDialog extends HeroPortraitDialog {
  private progress!: UIProgressBar;
  private view!: HeroFullSumView;

  protected override initUI(): void {
    super.initUI();
    this.showOnlyHead();
    this.powerBox.visible = false;
    this.getImg.visible = true;
    this.progress = UIProgressBar.SetUIProgressBar(this, this.numBar);
    this.view = this.showPage(new HeroFullSumView());
  }

  protected override addClick(): void {
    super.addClick();
    const openPaths = () => this.cfg && TipsUtil.ShowPathTypeIdToTips(this.cfg.hero_chip_id);
    this.addOnClick(this, this.getImg, openPaths);
    this.addOnClick(this, this.btnAdd, openPaths);
  }

  override onOpen(typeId: number): void {
    this.ShowSingleHeroList(typeId);
  }

  /** Shows a type, also in the place of another one while the dialog is open. */
  ShowSingleHeroList(typeId: number): void {
    const cfg = ConfigManager.cfg_hero_baseCache.get(typeId);
    if (!cfg) {
      this.close();
      return;
    }
    this.showHead(cfg, cfg.init_star);
    this.showFigure(cfg, typeId, false);
    this.view.setData(null, cfg);
    this.drawAnew();
  }

  /** Once the hero is there, its chips are of no interest here. */
  protected override Refresh(): void {
    const { cfg } = this;
    if (!cfg) return;
    this.boxProgress.visible = HeroDataCenter.instance.getHeroByTypeId(cfg.type_id) === null;
    this.progress.SetValue(HeroDebrisDataCenter.instance.getHasDebrisNumByHero(cfg), cfg.compose_chip_num);
  }
}
