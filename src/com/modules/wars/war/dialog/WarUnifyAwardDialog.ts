/*
 * Lists the rewards for the legion ranking by cities, read once from the configuration when the UI
 * is built.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { UrlConfig } from '#core/UrlConfig';
import { OtherRankRewardItem } from '#modules/people/rank/OtherRankRewardItem';
import { WarUnifyAwardDialogUI } from '#res/war/WarUnifyAwardDialogUI';
import { UIList } from '#ui/lists/UIList';

/** What the land of a legion brings its members. */
export class WarUnifyAwardDialog extends WarUnifyAwardDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.RANK_RES;
  }

  protected override initUI(): void {
    const bands = UIList.SetUIList(this, this.list, OtherRankRewardItem);
    bands.SetSpace(0, 8);
    const rows = ConfigManager.cfg_rank_rewardsCache.get(RankKeys.RANK_KEY_FAMILY_WAR_CITY_SCORE) ?? [];
    // Bands that start at places 4, 1 and 2 are shown as 1, 2, 4. `toSorted` makes a copy, so the
    // shared table keeps its order.
    bands.array = rows.toSorted((a, b) => a.min_rank - b.min_rank);
  }
}
