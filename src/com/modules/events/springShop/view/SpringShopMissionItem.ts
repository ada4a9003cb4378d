/*
 * Shows one mission by joining two sources: the server's record with status, progress and rewards,
 * and the configured row with title, goal, link and score. UpdateItem stores both, and showState
 * and the click handler read them from there. The list has to pass the sub type as its parameter,
 * since the row is looked up by sub type and mission id together.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { isReady, MissionStatus } from '#modules/start/mission/missions';
import { showMissionStatus } from '#modules/start/mission/showMissionStatus';
import { SpringShopMissionItemUI } from '#res/springShop/SpringShopMissionItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';

/** A mission of the festival: its button leads to it, or takes what it brings. */
export class SpringShopMissionItem extends SpringShopMissionItemUI {
  private mission!: p_simp_mission;
  /**
   * Undefined when the tables have no row for this mission; the click then does nothing.
   */
  private row!: ConfigManager.cfg_activity_mission | undefined;
  private rewards!: UIGoodsListViewH<GoodsItem>;
  private progress!: UIProgressBar;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.7);
    this.rewards.SetSpace(8);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.progressBox);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      const { mission, row } = this;
      if (!row) return;
      // Ready is tested first, so a reward can still be taken while the festival is closing. Only
      // a mission that isn't ready gets the notice instead of being led to its panel.
      if (isReady(mission)) SpringShopDataCenter.instance.takeMission(row.act_type, mission.id);
      else if (SpringShopDataCenter.instance.isClosing) TipsUtil.showTips('活动已结束');
      else SystemAccess.gotoSystemPanel(row.link, ModuleCommand.CLOSE_SPRING_SHOP_DIALOG);
    });
  }

  UpdateItem({ data: mission, parameter: subType }: UIListItemData<p_simp_mission, number>): void {
    this.mission = mission;
    // Has to be set before showState, which reads the link from it.
    this.row = ConfigManager.getActivityMission(subType, mission.id);
    this.showState(mission.status);
    if (!this.row) {
      this.showNothing();
      return;
    }
    const { event_name, max_progress, add_score } = this.row;
    const { cur_progress } = mission;
    this.titleTxt.innerHTML = ColorUtil.ReplaceAttrHtml(event_name);
    this.progress.SetValue(cur_progress, max_progress);
    // The bar gets the plain numbers, while the text gets them formatted by numberToString.
    this.progress.SetValueTxt(
      `${StringUtil.numberToString(cur_progress, 2)}/${StringUtil.numberToString(max_progress)}`,
    );
    // An add_score of one character or none, such as 0, adds nothing. A longer one is turned into
    // a goods item that stands after the mission's own rewards.
    const score = add_score.length > 1 ? [GoodsVO.GetGoodsByString(add_score)] : [];
    this.rewards.array = [...GoodsVO.GetPItemToVos(mission.rewards), ...score];
  }

  /** Empties the row, which has shown another mission before: the tables may lack this one. */
  private showNothing(): void {
    this.titleTxt.innerHTML = '';
    // Works only after showState, as showMissionStatus is handed this same box and deals with it
    // by status.
    this.progressBox.visible = false;
    this.rewards.array = [];
  }

  private showState(status: number): void {
    const { btn: button, doneImg: stamp, progressBox: progress } = this;
    // Without a row the link falls back to an empty one, so the status can be shown for a mission
    // that the tables lack.
    showMissionStatus(status, { button, stamp, progress, leadsOn: SystemAccess.leadsOn(this.row?.link ?? '') });
    // Changes only a running mission while the festival is closing. It comes after
    // showMissionStatus, which is handed the same button and could otherwise replace the label.
    // The button is greyed but not disabled, so a click can still bring the notice that the event
    // is over.
    if (status !== MissionStatus.Running || !SpringShopDataCenter.instance.isClosing) return;
    button.gray = true;
    button.label = '已结束';
  }
}
