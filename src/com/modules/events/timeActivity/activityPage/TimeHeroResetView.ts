import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RecycleTabType } from '#modules/gear/equip/RecycleTabType';
import { TimeHeroResetViewUI } from '#res/timeActivity/TimeHeroResetViewUI';
import { ActivityPage } from '../ActivityPage.ts';

/** For some days heroes begin anew for nothing, and give back what they have cost. */
export class TimeHeroResetView extends ActivityPage(TimeHeroResetViewUI) {
  static readonly subTypes = [ActSubType.HERO_RESET];

  protected override addClick(): void {
    this.addOnClick(this, this.resetBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, RecycleTabType.HERO);
    });
  }
}
