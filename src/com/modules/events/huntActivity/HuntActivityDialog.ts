/*
 * Sets up the shared activity dialog for the hunt.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { TimeActivityDialog } from '../timeActivity/TimeActivityDialog.ts';

/** The hunt: shops, missions and boxes. */
export class HuntActivityDialog extends TimeActivityDialog {
  protected override get ownType(): number {
    return ActBigType.HUNT_ACT;
  }

  /**
   * Each tab's info is stored on its own, so the answer for one doesn't fill another.
   */
  protected override get asksAtEachTab(): boolean {
    return true;
  }
}
