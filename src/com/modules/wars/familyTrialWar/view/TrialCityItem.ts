/*
 * Puts a level requirement on top of the shared city item: the number of missing levels decides
 * the lock sign, whether an attack is allowed and which tips a tap brings. It is read anew at each
 * use, but the sign itself changes only on Refresh.
 */
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarCityItem } from '../../wars/WarCityItem.ts';
import type { WarCityVO } from '../../wars/WarCityVO.ts';
import { FamilyTrialWarDataCenter } from '../FamilyTrialWarDataCenter.ts';

/** A city of the trials. One leads to the next, and later ones need a higher level. */
export class TrialCityItem extends WarCityItem {
  private get missingLevel(): number {
    return FamilyTrialWarDataCenter.instance.missingLevel(this.cfg.id);
  }

  protected override Refresh(): void {
    super.Refresh();
    const { lockBox, lockTxt } = this.signs;
    lockBox.visible = this.missingLevel > 0;
    lockTxt.text = `${this.missingLevel}级解锁`;
  }

  protected override canAttack(city: WarCityVO): boolean {
    return this.missingLevel === 0 && super.canAttack(city);
  }

  protected override onTap(): void {
    const { missingLevel, city } = this;
    const { target } = FamilyTrialWarDataCenter.instance;
    if (missingLevel > 0) TipsUtil.showTips(`主公${missingLevel}级解锁下一座城池`);
    // A city that is neither owned nor the target gets no second tip while levels are missing, as
    // the level tip has already been shown.
    if (city?.isMyFamily) TipsUtil.showTips('城池已占领');
    else if (this.cfg.id === target) super.onTap();
    else if (missingLevel === 0) TipsUtil.showTips('请先占领上一个城池');
  }
}
