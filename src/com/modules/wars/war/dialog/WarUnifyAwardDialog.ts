import { ConfigManager } from '#core/config/ConfigManager';
import { OtherRankRewardItem } from '#modules/people/rank/OtherRankRewardItem';
import { RankVO } from '#modules/people/rank/RankVO';
import { WarUnifyAwardDialogUI } from '#res/war/WarUnifyAwardDialogUI';
import { UIList } from '#ui/UIList';

/** What the land of a legion brings its members. */
export class WarUnifyAwardDialog extends WarUnifyAwardDialogUI {
  protected override initUI(): void {
    const bands = UIList.SetUIList(this, this.list, OtherRankRewardItem);
    bands.SetRepeat(1, 0);
    bands.SetSpace(0, 8);
    bands.array = ConfigManager.cfg_rank_rewardsCache.get(RankVO.RANK_KEY_FAMILY_WAR_CITY_SCORE) ?? [];
  }
}
