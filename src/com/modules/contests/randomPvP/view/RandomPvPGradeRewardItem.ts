/*
 * Shows one grade of the table, its reward goods and a button that claims them. `UpdateItem`
 * remembers the grade and draws the row from the state that the data center knows; the click only
 * sends a request, and the row changes when it is updated again.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { RandomPvPGradeRewardItemUI } from '#res/randomPvP/RandomPvPGradeRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { showGrade } from '../grades.ts';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';

const { OP_TYPE_GRADE_REWARD, SCOPE_SERVER } = RandomPvPDataCenter;

/** A grade with the reward for reaching it. */
export class RandomPvPGradeRewardItem extends RandomPvPGradeRewardItemUI {
  /**
   * Read at the moment of the click, so the handler set up once claims for the grade that
   * `UpdateItem` showed last.
   */
  private grade!: number;
  private rewards!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.8);
    this.rewards.SetSpace(8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () =>
      RandomPvPDataCenter.instance.m_random_pvp_op_tos(OP_TYPE_GRADE_REWARD, SCOPE_SERVER, this.grade),
    );
  }

  UpdateItem({ data: grade }: UIListItemData<ConfigManager.cfg_random_pvp>): void {
    this.grade = grade.id;
    showGrade(grade, this.icGrade);
    this.txtTitle.text = GameValues.getRandomPvPGradeName(grade.id);
    this.txtDesc.text = `积分：${grade.min_score}`;
    this.rewards.array = GoodsVO.parseRewards(grade);
    // A grade of which no state is known counts as 0.
    this.showState(RandomPvPDataCenter.instance.getGradeRewardInfo(grade.id)?.val ?? 0);
  }

  /**
   * Ready gives an enabled button with a red point, Taken swaps the button for the picture, and
   * any other state leaves it visible but disabled.
   */
  private showState(state: number): void {
    const isReady = state === MissionStatus.Ready;
    this.btn.visible = state !== MissionStatus.Taken;
    this.imgFetched.visible = state === MissionStatus.Taken;
    this.btn.label = isReady ? '领奖' : '未达成';
    this.btn.disabled = !isReady;
    this.SetRedPoint(this.btn, isReady);
  }
}
