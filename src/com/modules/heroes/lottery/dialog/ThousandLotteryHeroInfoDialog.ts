/*
 * Lays the gains of one slot into the numbered boxes of the dialog, which the OK button closes.
 */
import { UrlConfig } from '#core/UrlConfig';
import type { Box } from '#engine/ui/Box';
import { ThousandLotteryHeroInfoDialogUI } from '#res/lottery/ThousandLotteryHeroInfoDialogUI';
import type { DrawResult } from '../LotteryGainVO.ts';
import { LotteryGainItem } from '../view/LotteryGainItem.ts';

/** All that a slot of the thousand recruit holds, face up. */
export class ThousandLotteryHeroInfoDialog extends ThousandLotteryHeroInfoDialogUI {
  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('lottery', 'lottery_bg_2.png');
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, () => this.close());
  }

  override onOpen({ gains }: DrawResult): void {
    for (const [index, gain] of gains.entries()) {
      // The boxes are named from 1 while the entries count from 0, so the first gain goes into
      // `box1`. A gain for which there is no box is left out.
      const box = this.getChildByName(`box${index + 1}`) as Box | null;
      box?.addChild(new LotteryGainItem()).showGain(gain, true);
    }
  }
}
