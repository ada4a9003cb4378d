/*
 * Shows one weekend chest with its goal, rewards and state, and asks for its reward on a tap. The
 * owner calls setData, which keeps the sub type and id that a later claim sends.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { DateUtil } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { TimeActWeekBoxItemUI } from '#res/timeActivity/TimeActWeekBoxItemUI';
import { TimeActivityDataCenter } from '../TimeActivityDataCenter.ts';
import type { p_time_activity_info } from '../timeActivityMessages.ts';

const cellScale = 0.83;

/** A chest of the weekend, closed until it has been earned. */
export class WeekBoxItem extends TimeActWeekBoxItemUI {
  private subType!: number;
  private id!: number;
  private rewards!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, cellScale);
  }

  protected override addClick(): void {
    // Shared by the chest and the button below it. It reads sub type and id when tapped, so it
    // claims what setData stored last.
    const take = () => TimeActivityDataCenter.instance.m_time_activity_fetch_tos(this.subType, this.id);
    this.addOnClick(this, this.btnBox, take);
    this.addOnClick(this, this.btn, take);
  }

  setData(
    subType: number,
    { id, status, cur_progress, max_progress, rewards }: p_time_activity_info,
    place: number,
  ): void {
    this.subType = subType;
    this.id = id;
    const isTaken = status === MissionStatus.Taken;
    // The day names are read one entry further on: place 0 takes entry 1, place 1 entry 2.
    this.txtName.text = `周末宝箱${DateUtil.cnDayText[place + 1]}`;
    const words = ConfigManager.cfg_activity_descCache.get(subType)?.title_format || '{1}/{2}';
    // A chest without a goal, with max_progress 0, shows no progress text.
    this.txtGoal.text = max_progress > 0 ? StringUtil.Format(words, max_progress, cur_progress, max_progress) : '';
    this.btnBox.skin = `timeActivity/week_box_${isTaken ? 'open' : 'shut'}.png`;
    this.btn.visible = !isTaken;
    // Three states follow from the status: a taken chest is open and hides the button, a ready one
    // has a lit button with a red point, and any other keeps the button gray and reads 未达成.
    this.btn.gray = status !== MissionStatus.Ready;
    this.btn.label = status === MissionStatus.Ready ? '领 取' : '未达成';
    this.imgFetched.visible = isTaken;
    this.SetRedPoint(this.btn, status === MissionStatus.Ready);
    this.rewards.array = GoodsVO.GetPItemToVos(rewards);
  }
}
