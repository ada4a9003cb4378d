import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { byStatus, isReady } from '#modules/start/mission/missions';
import { TopsActivityDialogUI } from '#res/topsActivity/TopsActivityDialogUI';
import { UIList } from '#ui/lists/UIList';
import { UIPageView } from '#ui/lists/UIPageView';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { RaceRequest, TopsActDataCenter } from '../TopsActDataCenter.ts';
import type { p_tops_activity } from '../topsActivityMessages.ts';
import { type RaceCard, TopsActivityRoleItem } from '../view/TopsActivityRoleItem.ts';
import { TopsActivityTaskItem } from '../view/TopsActivityTaskItem.ts';

const timeMs = 334;
const picture = (name: string) => `${UrlConfig.TOPS_ACTIVITY_UI_URL}${name}`;
const races = () => TopsActDataCenter.ins;

/** The races as cards; below them what the one in the middle brings, and what the running one sells. */
export class TopsActivityDialog extends TopsActivityDialogUI {
  /** Races that the server has told of since the dialog opened. */
  private actTypeData: Set<number> = new Set();
  /** The race in the middle. */
  private cfgTopsActivity: ConfigManager.cfg_tops_activity | null = null;
  /** Whether the server had told of no race yet when the dialog opened. */
  private isSeeking = false;
  private endTime = 0;
  /** The race whose offer shows; 0 for none. */
  private offering = 0;
  private cards!: UIPageView<TopsActivityRoleItem>;
  private tasks!: UIList<TopsActivityTaskItem>;

  protected override initData(): void {
    this.panelBgURL = picture('top_act_bg.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.act_bg.skin = picture('act_bg_1.png');
    this.buyBox.visible = false;
    this.tasks = UIList.SetUIList(this, this.taskList, TopsActivityTaskItem, null, false);
    this.tasks.keepPlacesBy((row) => ('id' in row ? row.id : row));
    this.tasks.SetSpace(0, 8);
    this.cards = UIPageView.setUIPageView(this, this.roleList, TopsActivityRoleItem, this.onCard, false);
    this.cards.spaceX = 50;
    this.timer.loop(timeMs, this, this.countDown);
    TweenUtil.onUpDown(this.jianTou, 15, 800);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.buyBtn, () => {
      const { cur_act_type } = races();
      if (cur_act_type > 0) races().m_tops_activity_operate_tos_req(cur_act_type, RaceRequest.Buy, 0);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.TOPS_ACTIVITY_INFO_TOC, this, this.showRace);
    this.addEventListener(ModuleCommand.TOPS_ACTIVITY_ITEM_CLICK, this, ({ index }: RaceCard) => {
      this.cards.scrollToIndex(index, true);
    });
  }

  override onOpen(): void {
    RedPointMgr.ins.cleanRedData(PanelEventConstants.TOPS_ACT, ActBigType.TOPS_ACT);
    const types = [...ConfigManager.cfg_tops_activityCache.keys()].sort((one, other) => one - other);
    this.cards.array = types.map((act_type, index): RaceCard => ({ index, act_type }));
    this.isSeeking = races().cur_act_type === 0;
    this.turnToCurrent();
  }

  private turnToCurrent(): void {
    const cards = [...this.cards.array.values()];
    const place = cards.findIndex(({ data }) => data.act_type === races().cur_act_type);
    this.cards.scrollToIndex(Math.max(0, place), false, true);
  }

  private onCard({ data: { index, act_type } }: { data: RaceCard }): void {
    this.cfgTopsActivity = ConfigManager.cfg_tops_activityCache.get(act_type)!;
    this.tasks.ScrollTo(0);
    // What is known shows at once. Only the offer waits for the server: it may have another price by now.
    const race = races().getInfo(act_type);
    if (race) this.showTasks(race);
    // The neighbours are asked for as well, as they are seen beside it.
    for (const place of [index, index - 1, index + 1]) this.askFor(this.cards.array.get(place)?.data);
  }

  private askFor(card: RaceCard | undefined): void {
    if (!card || this.actTypeData.has(card.act_type)) return;
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.TOPS_ACT, card.act_type);
  }

  private showRace(actType: number): void {
    const { cur_act_type, isSeriesOver } = races();
    if (this.isSeeking && cur_act_type > 0) {
      this.isSeeking = false;
      this.turnToCurrent();
    }
    if (cur_act_type <= 0) this.showNoRace(isSeriesOver);
    else if (cur_act_type !== actType && cur_act_type !== this.offering) this.askForOffer(cur_act_type);
    const race = races().getInfo(actType);
    if (!this.cfgTopsActivity || !race) return;
    this.actTypeData.add(actType);
    if (actType === cur_act_type) this.showOffer(race);
    // A player who turns the cards fast has passed this one already.
    if (actType === this.cfgTopsActivity.act_type) this.showTasks(race);
  }

  /** Asks for the offer of a race that has begun to run. What the former one sold is gone. */
  private askForOffer(actType: number): void {
    this.offering = actType;
    this.buyBox.visible = false;
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.TOPS_ACT, actType);
  }

  private showNoRace(isSeriesOver: boolean): void {
    this.tipsIcon.skin = picture(isSeriesOver ? 'act_title_end.png' : 'act_title_tips.png');
    this.titleTxt.text = isSeriesOver ? '活动已结束，排行奖励将由邮件发放' : '';
    this.buyBox.visible = false;
    this.endTime = 0;
    this.countDown();
  }

  private showOffer({ act_type, shop_items: [offer], end_time, close_time }: p_tops_activity): void {
    this.offering = act_type;
    this.tipsIcon.skin = picture(`act_title_${act_type}.png`);
    this.endTime = offer ? end_time : close_time;
    this.titleTxt.text = offer ? '剩余时间：' : '活动界面关闭倒计时：';
    this.buyBox.visible = offer !== undefined && GlobalConfig.showRecharge;
    this.countDown();
    if (!offer) return;
    this.goodsItem.SetItemData(offer.item_id, offer.item_num);
    this.discount.visible = offer.discount > 0;
    this.discountNum.value = offer.discount;
    this.buyBtn.label = `${offer.price}元`;
  }

  private countDown(): void {
    const left = secondsUntil(this.endTime);
    this.timeTxt.text = left > 0 ? DateUtil.GetHMS(left) : '';
  }

  /** Lists rewards that wait, then those of the places, then the other missions. */
  private showTasks({ act_type, mission }: p_tops_activity): void {
    const places = ConfigManager.cfg_tops_activity_rewardsCache.get(act_type) ?? [];
    const missions = mission.toSorted(byStatus);
    this.tasks.parameter = act_type;
    this.tasks.array = [
      ...missions.filter(isReady),
      ...places.toSorted((one, other) => one.from_rank - other.from_rank),
      ...missions.filter((one) => !isReady(one)),
    ];
  }
}
