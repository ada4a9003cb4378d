/*
 * Gives the reward tabs a common frame: the list is built once in `initUI`, and each `Refresh`
 * writes the player's score and grade and hands over the rewards. A subclass decides the row class
 * and the rewards.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { RandomPvPRewardViewUI } from '#res/randomPvP/RandomPvPRewardViewUI';
import { UIList } from '#ui/lists/UIList';
import type { AnyItemView } from '#ui/lists/UIListItemData';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';

interface Reward {
  readonly id: number;
}

/** A list of rewards above the player's score and grade. */
export abstract class RandomPvPRewardPage extends RandomPvPRewardViewUI {
  private rows!: UIList<AnyItemView>;

  protected abstract readonly rowType: new () => AnyItemView;
  /**
   * Read at each `Refresh`, so a getter can return a newly sorted list every time.
   */
  protected abstract readonly rewards: readonly Reward[];

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.listBox, this.rowType);
    this.rows.keepPlacesBy(({ id }: Reward) => id);
    this.rows.SetSpace(0, 6);
  }

  protected override Refresh(): void {
    const { cur_score, pvp_grade, max_pvp_grade } = RandomPvPDataCenter.instance.getInfoVo();
    // A grade that isn't in the table means that the player has none yet, and the season's best is
    // then left out too.
    const hasGrade = ConfigManager.cfg_random_pvpAllCache.has(pvp_grade);
    const best = GameValues.getRandomPvPGradeName(max_pvp_grade);
    this.txtMyScore.text = `我的积分：${cur_score}`;
    this.txtDesc.text = hasGrade
      ? `我的段位：${GameValues.getRandomPvPGradeName(pvp_grade)}（赛季最高：${best}）`
      : '我的段位：暂无';
    this.rows.array = this.rewards;
  }
}
