import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { WarUnifyDialogUI } from '#res/war/WarUnifyDialogUI';
import { UIList } from '#ui/lists/UIList';
import { WarUnifyItem } from '../view/WarUnifyItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const { RANK_KEY_FAMILY_WAR_CITY_SCORE: rankKey } = RankKeys;
const rules = 59;
const tickMs = 333;
/** After the weekly reset the server needs a moment for the new list. */
const slackSeconds = 5;

/** The legions by the land that they hold, until the week ends and all begin anew. */
export class WarUnifyDialog extends WarUnifyDialogUI {
  private legions!: UIList<WarUnifyItem>;
  private resetTime = 0;

  protected override initUI(): void {
    this.legions = UIList.SetUIList(this, this.list, WarUnifyItem);
    this.legions.SetSpace(0, 4);
    this.html.innerHTML = ConfigManager.cfg_game_descCache.get(rules)?.desc ?? '';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.jifenBtn, () => this.dispatchEvent(ModuleCommand.OPEN_WAR_UNIFY_AWARD_DIALOG));
  }

  override onOpen(): void {
    RankDataCenter.instance.m_ranking_list_tos(rankKey);
    this.Refresh();
  }

  protected override Refresh(): void {
    const ranks = RankDataCenter.instance.getRankVoByID(rankKey);
    if (!ranks) return;
    const { item_list, self_ranking, self_progress } = ranks;
    this.legions.array = item_list;
    this.emptyView.visible = item_list.length === 0;
    this.rankTxt.text = String(self_ranking || '未上榜');
    this.jiFenTxt.text = String(self_progress);
    const weekday = ConfigManager.cfg_war_miscCache.get(WarDataCenter.WAR_RESET_DATA_WEEKEND)?.value;
    if (!weekday) return;
    // This list may still be from before the reset: the countdown keeps its time until it has asked for the new one.
    if (this.secondsLeft < 0) this.resetTime = DateUtil.getWeekToTime(Number(weekday));
    this.timer.loop(tickMs, this, this.countDown);
    this.countDown();
  }

  private get secondsLeft(): number {
    return this.resetTime - roleState.serverTimeSeconds + slackSeconds;
  }

  private countDown(): void {
    if (this.secondsLeft >= 0) {
      this.timeTxt.text = `${DateUtil.GetDHMS(this.secondsLeft)}后重置`;
      return;
    }
    this.timer.clear(this, this.countDown);
    RankDataCenter.instance.m_ranking_list_tos(rankKey);
  }
}
