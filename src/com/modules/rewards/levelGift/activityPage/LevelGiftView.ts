import { ActSubType } from '#core/constants/ActSubType';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { LevelGiftViewUI } from '#res/levelGift/LevelGiftViewUI';
import { LevelGiftDataCenter } from '../LevelGiftDataCenter.ts';

/** The gift for a level of the lord: the one that comes next, or that can be taken. */
export class LevelGiftView extends LevelGiftViewUI {
  static readonly subTypes = [ActSubType.CONTINUE_LOTTERY_ACT];
  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      const { offeredGift } = LevelGiftDataCenter.instance;
      if (offeredGift) LevelGiftDataCenter.instance.m_level_gift_fetch_tos(offeredGift.id);
    });
  }

  protected override Refresh(): void {
    const { offeredGift: gift, isReady } = LevelGiftDataCenter.instance;
    if (!gift) return;
    const isReached = roleState.myLevel >= gift.min_level;
    this.iconImg.skin = UrlConfig.getMainuiResUrl(gift.icon);
    // Some gifts wait for the role's age as well.
    this.levelTxt.text =
      isReached && !isReady ? `创建角色第${gift.create_days}天即可领取` : `主公达到${gift.min_level}级即可领取`;
    this.btnGet.gray = !isReady;
    this.btnGet.label = isReached ? '领 取' : `${roleState.myLevel}/${gift.min_level}`;
    this.markButton(this.btnGet, isReady);
  }
}
