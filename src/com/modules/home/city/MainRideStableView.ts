import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { mainRideStableViewUI } from '#res/mainui/mainRideStableViewUI';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { followFloors } from './floors.ts';

/** The two parts of the stable: the mounts, and their training. */
export class MainRideStableView extends mainRideStableViewUI {
  protected override addClick(): void {
    this.addOnClick(this, this.btn1, () => {
      this.dispatchEvent(ModuleCommand.OPEN_RIDE_STABLE_DIALOG);
      // Takes away the badge of the building, which otherwise goes only by the system's own event: that opens the other
      // floor.
      NewTipsMgr.ins.cleanRedData(PanelEventConstants.RIDE_STABLE);
    });
    this.addOnClick(this, this.btn2, () => this.dispatchEvent(ModuleCommand.OPEN_RIDE_TRAIN_DIALOG));
  }

  protected override addEvent(): void {
    followFloors(this, PanelEventConstants.RIDE_STABLE, 0);
  }
}
