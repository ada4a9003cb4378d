import { ShopDataCenter } from '../ShopDataCenter.ts';
import { ShopRewardDialog } from './ShopRewardDialog.ts';

/** What merits against the wandering bosses are worth. */
export class RandomBossShopRewardDialog extends ShopRewardDialog {
  protected override get title(): string {
    return '功绩商店';
  }

  protected override get shopIds(): readonly number[] {
    return ShopDataCenter.instance.getRandomBossShopIdList();
  }
}
