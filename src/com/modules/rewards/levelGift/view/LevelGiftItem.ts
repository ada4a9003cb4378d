/*
 * Draws one row of the level gifts and requests the gift when its button is tapped. UpdateItem
 * compares the row's gift with the one the data center offers, and shows either the button or the
 * progress.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { LevelGiftItemUI } from '#res/levelGift/LevelGiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { LevelGiftDataCenter } from '../LevelGiftDataCenter.ts';

/** A gift for a level: the offered one, or a later one. */
export class LevelGiftItem extends LevelGiftItemUI {
  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      // The offer is read at the tap, as it may have changed or gone since the row was drawn.
      const { offeredGift } = LevelGiftDataCenter.instance;
      if (offeredGift) LevelGiftDataCenter.instance.m_level_gift_fetch_tos(offeredGift.id);
    });
  }

  UpdateItem({ data: gift }: UIListItemData<ConfigManager.cfg_level_gift>): void {
    const { offeredGift, isReady } = LevelGiftDataCenter.instance;
    const { myLevel } = roleState;
    // Comparing the objects works because giftsToCome passes on the very rows of the config cache.
    const isOffered = gift === offeredGift;
    const isReached = myLevel >= gift.min_level;
    // The level is capped, so at level 80 a gift for level 69 reads 69/69.
    const progress = `${Math.min(myLevel, gift.min_level)}/${gift.min_level}`;
    this.iconImg.skin = UrlConfig.getMainuiResUrl(gift.icon);
    // Some gifts also depend on the role's age.
    const isTooEarly = isOffered && isReached && !isReady;
    this.levelTxt.text = isTooEarly ? `创建角色第${gift.create_days}天即可领取` : `主公达到${gift.min_level}级即可领取`;
    this.btnGet.visible = isOffered && isReached;
    // isReady speaks of the offered gift, not of this row, which does no harm: other rows hide the
    // button.
    this.btnGet.gray = !isReady;
    this.markButton(this.btnGet, isOffered && isReady);
    this.progressTxt.text = this.btnGet.visible ? '' : progress;
  }
}
