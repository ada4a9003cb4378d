/*
 * Sets up the band behind the defeat screen, with a background toned by a filter, a blinking hint
 * for closing and darkness below it. Its end hands over to the next pop-up.
 */
import { UrlConfig } from '#core/UrlConfig';
import { FilterUtil } from '#core/util/FilterUtil';
import { FightFailTopInsUI } from '#res/fightfail/FightFailTopInsUI';
import { blinkCloseHint } from '#ui/dialogs/blinkCloseHint';
import { darkenBelow } from '#ui/dialogs/darkenBelow';
import { leaveInPeace } from '#ui/dialogs/leaveInPeace';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';

/** The band behind defeats. When it goes, the next pop-up comes. */
export class FightFailTopIns extends FightFailTopInsUI {
  protected override initUI(): void {
    this.mouseThrough = true;
    leaveInPeace(this);
    this.bg.skin = UrlConfig.getResCommon('reward_bg2.png');
    this.bg.filters = FilterUtil.nightFilter;
    blinkCloseHint(this.clickTipsIcon);
  }

  protected override onDisplay(): void {
    super.onDisplay();
    darkenBelow(this);
  }

  override destroy(destroyChild = true): void {
    // A repeated call stops here; otherwise it would clear the pop-up windows a second time.
    if (this.destroyed) return;
    super.destroy(destroyChild);
    PopUpWindows.forgetStale();
    PopUpWindows.clearPopUpWindows();
  }
}
