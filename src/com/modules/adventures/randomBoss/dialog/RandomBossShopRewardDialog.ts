/*
 * Fills a general shop dialog with a title, its shop ids and the player's place in one ranking
 * list. Opening it asks for that list, while the text shows whatever place is stored at that
 * moment.
 */
import { RankKeys } from '#core/constants/RankKeys';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopRewardDialog } from '#modules/shop/shop/ShopRewardDialog';
import { isTold } from '#ui/dialogs/questions';

/** What merits against the wandering bosses are worth. Some of it is only for the best of the legion. */
export class RandomBossShopRewardDialog extends ShopRewardDialog {
  protected override get title(): string {
    return '功绩商店';
  }

  protected override get shopIds(): readonly number[] {
    return ShopDataCenter.instance.getRandomBossShopIdList();
  }

  protected override reachedIn(): string {
    // A list that isn't there gives place 0, just like a player without a rank.
    const place =
      RankDataCenter.instance.getRankVoByID(RankKeys.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE)?.self_ranking ?? 0;
    // Without a place, nothing follows the colon until isTold holds for this dialog.
    const nowhere = isTold(this) ? '未上榜' : '';
    return `当前排名：${place > 0 ? `${place}名` : nowhere}`;
  }

  override onOpen(): void {
    RankDataCenter.instance.m_ranking_list_tos(RankKeys.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE);
  }
}
