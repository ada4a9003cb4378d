/*
 * Shows two rankings of one war as tabs that share a view and differ in their ranking key. The
 * parameter chooses the war and the period; without it, the current war and its present ranking
 * are shown. A further button opens the rewards of the same war.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankTabsDialog } from '#modules/people/rank/RankTabsDialog';
import { RankRewardsButtonUI } from '#res/csgdwar/RankRewardsButtonUI';
import { UITab } from '#ui/tabs/UITab';
import type { RankParam } from '../CsgdWarController.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { CsgdWarRankView } from '../view/CsgdWarRankView.ts';

/** The legions and players of a war by their scores: of the one that goes on, or of the one before. */
export class CsgdWarRankDialog extends RankTabsDialog {
  override onOpen(param: RankParam = null): void {
    const war = param?.vo ?? CsgdWarDataCenter.instance.typeVo;
    const isLast = param?.is_last ?? false;
    const tabOf = (key: number, name: string) => UITab.GetItemData(key, name, war, CsgdWarRankView);
    // Legions come first and players second. The tabs below and the index in the parameter count
    // on this order.
    const keys = isLast
      ? [war.RANK_KEY_WAR_FAMILY_LAST, war.RANK_KEY_WAR_SOLE_LAST]
      : [war.RANK_KEY_WAR_FAMILY, war.RANK_KEY_WAR_SOLE];
    this.topIns.setTitle(isLast ? '上期排行' : '排行榜');
    this.showTabs([tabOf(keys[0], '军团排行'), tabOf(keys[1], '个人排行')], param?.index);
    const { rewardshow } = this.addChild(new RankRewardsButtonUI());
    this.addOnClick(this, rewardshow, () =>
      this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_RANK_REWARD_DIALOG, war.warType),
    );
  }
}
