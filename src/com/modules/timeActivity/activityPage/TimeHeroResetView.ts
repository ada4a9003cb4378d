import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TimeHeroResetViewUI } from '#res/timeActivity/TimeHeroResetViewUI';
import { RecycleTabType } from '../../equip/RecycleTabType.ts';
import { ActivityPage } from '../ActivityPage.ts';

/** For some days heroes can begin anew and give back what they have cost. */
export class TimeHeroResetView extends ActivityPage(TimeHeroResetViewUI) {
  static readonly subTypes = [ActSubType.HERO_RESET];

  protected override addClick(): void {
    this.addOnClick(this, this.resetBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, RecycleTabType.HERO);
    });
  }
}
