import { QQGameBlueIntroViewUI } from '#res/qqGame/QQGameBlueIntroViewUI';
import { QQGameDataCenter } from '../QQGameDataCenter.ts';

/** The privileges of subscribers, each with the way to its page. */
export class QQGameBlueIntroView extends QQGameBlueIntroViewUI {
  onParameter(choose: (tab: number) => void): void {
    const { BLUE_GIFT, BLUE_DAY, BLUE_LV } = QQGameDataCenter;
    this.addOnClick(this, this.btnGift, () => choose(BLUE_GIFT));
    this.addOnClick(this, this.btnDay, () => choose(BLUE_DAY));
    this.addOnClick(this, this.btnLv, () => choose(BLUE_LV));
  }
}
