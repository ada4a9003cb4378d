/*
 * Lists the rewards for the legions' city score in a single column. They come from the config
 * alone, so the list is filled once when the interface is built; a key without rows leaves it
 * empty.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { WarUnifyAwardDialogUI } from '#res/war/WarUnifyAwardDialogUI';
import { UIList } from '#ui/UIList';
import { OtherRankRewardItem } from '../../rank/OtherRankRewardItem.ts';
import { RankVO } from '../../rank/RankVO.ts';

/** What the land of a legion brings its members. */
export class WarUnifyAwardDialog extends WarUnifyAwardDialogUI {
  protected override initUI(): void {
    const bands = UIList.SetUIList(this, this.list, OtherRankRewardItem);
    bands.SetRepeat(1, 0);
    bands.SetSpace(0, 8);
    bands.array = ConfigManager.cfg_rank_rewardsCache.get(RankVO.RANK_KEY_FAMILY_WAR_CITY_SCORE) ?? [];
  }
}
