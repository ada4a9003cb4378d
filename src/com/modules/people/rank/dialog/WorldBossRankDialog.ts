import { RankKeys } from '#core/constants/RankKeys';
import { UITab } from '#ui/tabs/UITab';
import { RankTabsDialog } from '../RankTabsDialog.ts';
import { WorldBossRankRewardView } from '../view/WorldBossRankRewardView.ts';

/** The players and the legions that have hurt the world boss most, and what that brings. */
export class WorldBossRankDialog extends RankTabsDialog {
  override onOpen(): void {
    this.topIns.setTitle('排行奖励');
    this.showTabs([
      UITab.GetItemData(RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX, '个人奖励', null, WorldBossRankRewardView),
      UITab.GetItemData(RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC, '军团奖励', null, WorldBossRankRewardView),
    ]);
  }
}
