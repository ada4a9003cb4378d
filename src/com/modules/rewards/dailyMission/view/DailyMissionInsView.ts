/*
 * Shows the missions of the day with a score bar, its reward boxes and a button that takes
 * whatever is ready. initUI builds the bar, the list and the boxes, and then start asks the server
 * for the data. Refresh reads the current data from missions and passes it on to the rows, the
 * boxes, the button and the bar. A subclass can replace the data source, the row class, the boxes
 * and the rule for listing a mission through the protected members.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { allMissions, isReady } from '#modules/start/mission/missions';
import { BoxState, type ScoredMissions } from '#modules/start/mission/ScoredMissions';
import { DailyMissionInsViewUI } from '#res/dailyMission/DailyMissionInsViewUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { MainIconQipaoTipView } from '#ui/tips/MainIconQipaoTipView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { DailyMissionDataCenter } from '../DailyMissionDataCenter.ts';
import { DailyMissionItem } from '../DailyMissionItem.ts';
import { ActiveBoxView, type ScoreBox } from './ActiveBoxView.ts';

/** The speech bubble above one of the boxes: its place, and the index of the box whose opening removes it. */
const bubble = { left: 70, top: -142, lastBox: 2 };

/** The missions of the day, and the boxes that their score opens. */
export class DailyMissionInsView extends DailyMissionInsViewUI {
  protected bar!: UIProgressBar;
  private list!: UIList<DailyMissionItem>;
  private boxes!: readonly ActiveBoxView[];
  private praise?: MainIconQipaoTipView;

  protected override initData(): void {
    // The empty array lets renewBoxes run its loop over former boxes the first time too, when
    // there are none.
    this.boxes = [];
  }

  protected override initUI(): void {
    this.bar = UIProgressBar.SetUIProgressBar(this, this.activeProgress);
    this.list = UIList.SetUIList(this, this.missionBox, this.rowClass);
    this.list.keepPlacesBy(({ id }) => id);
    this.list.SetSpace(0, 10);
    this.renewBoxes();
    this.start();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOneKey, this.takeAll);
  }

  // ---- what the missions for VIPs override ----

  protected get missions(): ScoredMissions {
    return DailyMissionDataCenter.instance;
  }

  protected get rowClass(): new () => DailyMissionItem {
    return DailyMissionItem;
  }

  protected start(): void {
    DailyMissionDataCenter.instance.m_daily_mission_info_tos();
  }

  protected createBoxes(): ActiveBoxView[] {
    const { cfg_daily_mission_giftCache: gifts, cfg_daily_mission_max_score: highest } = ConfigManager;
    // The share places the box along the bar: with a highest score of 100, a gift at 40 gets 0.4
    // and stands at 40% of the width. The boxes keep the order of the cache, and showPraise counts
    // on that when it uses the index of a row to find a box.
    return [...gifts.values()].map((gift) => this.addBox(ActiveBoxView, gift, gift.score / highest, -16));
  }

  protected renewBoxes(): void {
    // The former boxes are children of the bar, so without this they would stay visible beneath
    // the new ones.
    for (const box of this.boxes) box.destroy();
    this.boxes = this.createBoxes();
  }

  protected addBox(type: new () => ActiveBoxView, gift: ScoreBox, share: number, y: number): ActiveBoxView {
    const box = this.activeProgress.addChild(new type());
    box.anchor(0.5);
    box.pos(this.activeProgress.width * share, y);
    box.InitInfo(gift);
    return box;
  }

  /** Whether the mission is listed. Those with a reward to take always are. */
  protected isListed({ id }: p_simp_mission): boolean {
    const row = ConfigManager.cfg_daily_missionCache.get(id);
    // A mission without a row names no system that could be closed, so it is listed.
    return !row || SystemAccess.isOpen(row.sys_id, row.child_id);
  }

  protected showScore(score: number): void {
    this.bar.SetValue(score, ConfigManager.cfg_daily_mission_max_score);
    this.showPraise();
  }

  // ---- drawing ----

  protected override Refresh(): void {
    const { missions } = this;
    this.list.array = missions.getMissionList().filter((mission) => isReady(mission) || this.isListed(mission));
    for (const box of this.boxes) box.status = missions.boxState(box.configVO.score);
    // readyBoxes reads the statuses that the loop above has just set, so this line must stay below
    // it.
    this.btnOneKey.gray = missions.getMissionRedPointNum() === 0 && this.readyBoxes.length === 0;
    // The score may still be undefined before the server has answered; the bar then starts at 0.
    this.showScore(missions.daily_score ?? 0);
  }

  private showPraise(): void {
    // The last row with a text wins: if the rows 0 and 2 have one, the result is 2. If no row has
    // one, it is -1, there is no such box, and no bubble is made.
    const praised = [...ConfigManager.cfg_daily_mission_giftCache.values()].findLastIndex((row) => row.qipao_text);
    const box = this.boxes[praised];
    if (!box) return;
    this.praise ??= this.createPraise(box);
    // With fewer than three boxes the status here is undefined, which is not Opened, so the bubble
    // stays visible.
    this.praise.visible = this.boxes[bubble.lastBox]?.status !== BoxState.Opened;
  }

  private createPraise(box: ActiveBoxView): MainIconQipaoTipView {
    const praise = this.activeProgress.addChild(new MainIconQipaoTipView());
    praise.pos(box.x - bubble.left, bubble.top);
    // A tap on the bubble does the same as a tap on the box it belongs to.
    this.addOnClick(this, praise, () => box.openOrPreview());
    praise.onOpen(ConfigManager.cfg_daily_mission_giftCache.get(box.configVO.score)?.qipao_text ?? '');
    return praise;
  }

  private get readyBoxes(): ActiveBoxView[] {
    return this.boxes.filter(({ status }) => status === BoxState.Ready);
  }

  private takeAll(): void {
    this.list.sortNext();
    const hasMissions = this.missions.getMissionRedPointNum() > 0;
    // Both answers are gathered before the first request goes out, so the tip at the end speaks of
    // the state at the moment of the tap.
    const boxes = this.readyBoxes;
    if (hasMissions) this.missions.m_simp_mission_fetch_tos(allMissions);
    // One request covers the missions together, but a box is asked for by its own score, so the
    // boxes need one request apiece.
    for (const box of boxes) box.open();
    if (!hasMissions && boxes.length === 0) TipsUtil.showTips('当前没有可领取奖励');
  }
}
