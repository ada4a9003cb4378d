/*
 * Shows a mount's level beside the next one, with the experience it costs, and sends the request
 * to raise it. UpdateData looks up both levels under the mount's present star, so the last level
 * of a star looks like an end even if a further star opens more. The label for the needed level
 * decides whether the button is grey and whether a click sends anything.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { EventType } from '#engine/core/EventType';
import { type HeroLevelUpdateItem, listOfSteps } from '#modules/items/attributes/HeroLevelUpdateItem';
import { RideUpdateView3UI } from '#res/ride/RideUpdateView3UI';
import type { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../RideDataCenter.ts';
import { attributesOf, Growth, showNeededLevel, showStep } from './steps.ts';

/** Raises the level of a mount. How far it gets depends on its star. */
export class RideUpdateView3 extends RideUpdateView3UI {
  attributes!: UIList<HeroLevelUpdateItem>;
  private growth!: Growth;

  protected override initUI(): void {
    this.attributes = listOfSteps(this.skillBox);
    this.growth = new Growth(this, '升级成功');
    this.expExpend.isNotShowTips = true;
    this.expExpend.payAt(this.updateBtn);
  }

  protected override addClick(): void {
    // Without the usual pause between taps: players gain levels by tapping on and on.
    this.addOnClick(this, this.updateBtn, this.raise, EventType.CLICK, null, 0);
  }

  UpdateData(): void {
    const mount = RideDataCenter.instance.equip;
    if (!mount) return;
    const { typeId, star, strength: level, oid } = mount;
    const row = ConfigManager.getRideUpdate(typeId, star, level);
    // Undefined when this star has no row for the next level.
    const next = ConfigManager.getRideUpdate(typeId, star, level + 1);
    showStep(this, this.maxImg, {
      owner: oid,
      now: attributesOf(row),
      next: next ? attributesOf(next) : null,
      texts: [`${level}级`, `${level + 1}级`],
    });
    // Tells the end of a star from the real end: shown only when there is no next row here but
    // RideDataCenter still finds levels ahead.
    this.starTxt.visible = !next && RideDataCenter.instance.hasLevelsAhead(mount);
    this.showPrice(row);
    this.SetRedPoint(this.updateBtn, RideDataCenter.instance.CheckIsCanLevelUp(mount));
    // Celebrates only if the same mount has a higher level than at the last update, such as 12
    // after 11.
    this.growth.show(oid, level);
  }

  /**
   * A missing row falls back on a cost of 0 and a limit of 0, which hides the label.
   */
  private showPrice({ need_exp = 0, level_limit = 0 }: Partial<ConfigManager.cfg_ride_upgrade> = {}): void {
    this.expExpend.setData(ItemConst.COST_RIDE_EXP, need_exp);
    showNeededLevel(this.needGradeTxt, level_limit);
    this.updateBtn.gray = this.needGradeTxt.visible;
  }

  private raise(): void {
    const { instance: rides, TYPE_UPDATE_LEVEL: type } = RideDataCenter;
    const { equip: mount } = rides;
    // Relies on showPrice having set the label: while it is visible, its text becomes the tip and
    // no request goes out.
    if (this.needGradeTxt.visible) TipsUtil.showTips(this.needGradeTxt.text);
    else if (mount) rides.m_ride_upgrade_tos({ type, hero_id: mount.hero_id, goods_id: mount.oid });
  }
}
