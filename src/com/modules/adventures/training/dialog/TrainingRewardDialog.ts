/*
 * Lists the extra rewards from the message of a won training fight and closes at a tap on the
 * dialog.
 */
import { UrlConfig } from '#core/UrlConfig';
import type { m_training_fight_toc } from '#modules/campaign/fight/fightMessages';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TrainingRewardDialogUI } from '#res/training/TrainingRewardDialogUI';

/** What a great pass has brought, after its victory. */
export class TrainingRewardDialog extends TrainingRewardDialogUI {
  protected override initData(): void {
    this.resName = [UrlConfig.FIGHT_RES, UrlConfig.FIGHT_SUCC_RES];
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ ext_rewards }: m_training_fight_toc): void {
    const list = this.list.addChild(new CommonRewardList());
    // The new list takes the size of its container before it gets its data.
    list.size(this.list.width, this.list.height);
    // Only ext_rewards is taken from the message; the other results of the fight aren't shown
    // here.
    list.setData(GoodsVO.GetPItemToVos(ext_rewards));
  }
}
