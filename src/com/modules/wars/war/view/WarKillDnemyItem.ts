/*
 * Shows a goal with its progress and rewards, and lets one button either fetch the reward or lead
 * to the fight. UpdateItem keeps the goal, and its state decides which parts are visible and what
 * the button says; a tap later acts on that same state.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { WarKillDnemyItemUI } from '#res/war/WarKillDnemyItemUI';
import { emphasize } from '#ui/controls/emphasize';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { type KillGoal, KillGoalState } from '../killGoals.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const goodsScale = 0.86;

/** A goal of the day: so many armies to beat, and the reward. */
export class WarKillDnemyItem extends WarKillDnemyItemUI {
  private goal!: KillGoal | null;
  private goods!: UIGoodsListViewH;
  private progress!: UIProgressBar;

  protected override initData(): void {
    this.goal = null;
  }

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, goodsScale);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.missionProgress);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.act);
  }

  /**
   * A reached goal only sends the request: the row changes with the next UpdateItem. Otherwise, if
   * city war is open to the player, the dialog for automatic war replaces this one.
   */
  private act(): void {
    const { row, state } = this.goal!;
    if (state === KillGoalState.Reached) {
      WarDataCenter.instance.m_war_kill_fetch_tos_req(row.key);
      return;
    }
    if (!SystemAccess.isSysOpen(PanelEventConstants.WAR, WarDataCenter.TYPE_CITY_WAR)) return;
    this.dispatchEvent(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
    this.dispatchEvent(ModuleCommand.CLOSE_WAR_KILL_DNEMY_DIALOG);
  }

  UpdateItem({ data: goal }: UIListItemData<KillGoal>): void {
    const { row, kills, state } = goal;
    const isReached = state === KillGoalState.Reached;
    this.goal = goal;
    this.txtTitle.text = `城战中击杀${row.kill_num}个敌人`;
    this.goods.array = GoodsVO.parseRewards(row);
    this.progress.SetProgress(kills, row.kill_num);
    // Bar and button show while the goal is open or reached. A locked goal shows the level it
    // needs instead, and a fetched one its picture.
    this.missionProgress.visible = isReached || state === KillGoalState.Open;
    this.btn.visible = this.missionProgress.visible;
    this.btn.label = isReached ? '领取' : '前往';
    // The button stands out only when there is something to fetch; the call is made in either case
    // because list rows are reused.
    emphasize(this.btn, isReached);
    this.imgFetched.visible = state === KillGoalState.Fetched;
    this.limitTxt.text = state === KillGoalState.Locked ? `主公${row.level_limit}级开启` : '';
  }
}
