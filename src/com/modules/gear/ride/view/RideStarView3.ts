/*
 * Shows a mount's current star beside the next one, with the costs, and sends the request to raise
 * it. UpdateData draws everything from the mount in training and the config rows of its star and
 * the one after. The label for the needed level also serves as the lock: the button's grey, the
 * risk text and the click handler all go by whether it is visible.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { type HeroLevelUpdateItem, listOfSteps } from '#modules/items/attributes/HeroLevelUpdateItem';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { RideStarView3UI } from '#res/ride/RideStarView3UI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { showCost } from '../costs.ts';
import { RideDataCenter } from '../RideDataCenter.ts';
import { attributesOf, Growth, showNeededLevel, showStep } from './steps.ts';

/** Brings a mount its next star, which may fail and take the material all the same. */
export class RideStarView3 extends RideStarView3UI {
  attributes!: UIList<HeroLevelUpdateItem>;
  private stars!: UIList<HeroStarBigItem>;
  private nextStars!: UIList<HeroStarBigItem>;
  private growth!: Growth;

  protected override initUI(): void {
    this.attributes = listOfSteps(this.skillBox);
    this.growth = new Growth(this, '升星成功');
    this.stars = UIList.SetUIList(this, this.currentStarList, HeroStarBigItem);
    this.nextStars = UIList.SetUIList(this, this.nextStarList, HeroStarBigItem);
    this.stars.isBoxCenter = this.nextStars.isBoxCenter = true;
    this.expExpend.isNotShowTips = this.silverExpend.isNotShowTips = true;
    for (const cost of [this.expExpend, this.silverExpend]) cost.payAt(this.updateBtn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.updateBtn, this.raise);
  }

  UpdateData(): void {
    const mount = RideDataCenter.instance.equip;
    if (!mount) return;
    const { typeId, star, oid } = mount;
    const row = ConfigManager.getRideStar(typeId, star);
    // Undefined after the last star. The page then shows the mark for the maximum and hides the
    // second list of stars.
    const next = ConfigManager.getRideStar(typeId, star + 1);
    showStep(this, this.maxImg, {
      owner: oid,
      now: attributesOf(row),
      next: next ? attributesOf(next) : null,
      texts: [`${star}星`, `${star + 1}星`],
    });
    showCost(this.expExpend, row?.cost_item_1);
    showCost(this.silverExpend, row?.cost_item_2);
    // Has to run before the lines below and before any click, since they read the label's
    // visibility.
    showNeededLevel(this.needGradeTxt, row?.level_limit ?? 0);
    this.updateBtn.gray = this.needGradeTxt.visible;
    this.riskTxt.visible = !this.needGradeTxt.visible;
    HeroStarBigItem.setUiStarList(this.stars, star);
    HeroStarBigItem.setUiStarList(this.nextStars, next?.star ?? 0);
    this.nextStars.visible = next !== undefined;
    this.SetRedPoint(this.updateBtn, RideDataCenter.instance.CheckIsCanStarUp(mount));
    // A mount that went from star 3 to 4 is celebrated here. A failed attempt leaves the star at 3
    // and passes quietly, as does a change to another mount.
    this.growth.show(oid, star);
  }

  private raise(): void {
    const { instance: rides, TYPE_UPDATE_STAR: type } = RideDataCenter;
    const { equip: mount } = rides;
    // While the lord's level is too low, a click shows the label's text as a tip and sends
    // nothing.
    if (this.needGradeTxt.visible) TipsUtil.showTips(this.needGradeTxt.text);
    else if (mount) rides.m_ride_upgrade_tos({ type, hero_id: mount.hero_id, goods_id: mount.oid });
  }
}
