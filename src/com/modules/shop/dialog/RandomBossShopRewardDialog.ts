import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankDataCenter } from '../../rank/RankDataCenter.ts';
import { RankVO } from '../../rank/RankVO.ts';
import { ShopDataCenter } from '../ShopDataCenter.ts';
import { ShopRewardDialog } from './ShopRewardDialog.ts';

/** What merits against the wandering bosses are worth. Some of it is only for the best of the legion. */
export class RandomBossShopRewardDialog extends ShopRewardDialog {
  protected override get title(): string {
    return '功绩商店';
  }

  protected override get shopIds(): readonly number[] {
    return ShopDataCenter.instance.getRandomBossShopIdList();
  }

  protected override addEvent(): void {
    super.addEvent();
    this.addEventListener(ModuleCommand.UPDATE_RANK_LIST_DIALOG, this, this.ApplyRefresh);
  }

  override onOpen(): void {
    RankDataCenter.instance.m_ranking_list_tos(RankVO.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE);
  }
}
