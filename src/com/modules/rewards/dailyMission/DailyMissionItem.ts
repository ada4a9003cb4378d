import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { isReady } from '#modules/start/mission/missions';
import { showMissionStatus } from '#modules/start/mission/showMissionStatus';
import { DailyMissionItemUI } from '#res/dailyMission/DailyMissionItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { DailyMissionDataCenter } from './DailyMissionDataCenter.ts';

/** The columns that the tables of all kinds of missions have. */
export interface MissionText {
  /** The title; may contain markup. */
  readonly event_name: string;
  readonly max_progress: number;
  /** The panel link to where the mission can be done. */
  readonly link: string;
  /** The points that the mission adds to the day's score. */
  readonly score?: number;
}

/** Stands for missions that the server knows and the tables don't. Their rewards can be taken all the same. */
const unknown: MissionText = { event_name: '', max_progress: 0, link: '' };

const cellScale = 0.8;

/**
 * A mission of the day, with its progress, its rewards and the way to where it can be done. Rows of other missions
 * derive from it.
 */
export class DailyMissionItem extends DailyMissionItemUI {
  private mission!: p_simp_mission | null;
  private bar!: UIProgressBar;
  private rewards!: UIGoodsListViewH<GoodsItem>;
  /** The height of the title if a bar stands below it. */
  private titleHeight!: number;

  protected override initData(): void {
    this.mission = null;
  }

  protected override initUI(): void {
    this.titleHeight = this.txtTitle.height;
    this.bar = UIProgressBar.SetUIProgressBar(this, this.missionProgress);
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, cellScale);
    this.rewards.SetSpace(10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.onButton);
  }

  // ---- what rows of other missions override ----

  protected rowOf({ id }: p_simp_mission): MissionText | undefined {
    return ConfigManager.cfg_daily_missionCache.get(id);
  }

  protected fetch(missionId: number): void {
    DailyMissionDataCenter.instance.m_simp_mission_fetch_tos(missionId);
  }

  protected leadsOn({ link }: MissionText): boolean {
    return SystemAccess.leadsOn(link);
  }

  /** Leads to where the mission can be done. */
  protected go(link: string): void {
    SystemAccess.gotoSystemPanel(link, this.closeEvent);
  }

  /** The event that closes the list's dialog when the player goes to do a mission. */
  protected get closeEvent(): EventName {
    return ModuleCommand.CLOSE_DAILY_MISSION_DIALOG;
  }

  protected rewardsOf({ rewards }: p_simp_mission, { score = 0 }: MissionText): GoodsVO[] {
    const points = score > 0 ? [GoodsVO.GetVoByTypeId(GameConst.ITEM_TYPE_DAILY_MISSION_SCORE, score)] : [];
    return [...points, ...GoodsVO.GetPItemToVos(rewards)];
  }

  /** Whether the row shows the player's progress. */
  protected get hasBar(): boolean {
    return true;
  }

  protected progressText(progress: number): string {
    return StringUtil.numberToString(progress, 1);
  }

  // ---- the row ----

  UpdateItem({ data: mission }: UIListItemData<p_simp_mission>): void {
    this.mission = mission;
    const row = this.rowOf(mission) ?? unknown;
    const { btn: button, imgFetched: stamp, missionProgress: progress } = this;
    showMissionStatus(mission.status, { button, stamp, progress, leadsOn: this.leadsOn(row) });
    progress.visible &&= this.hasBar && row !== unknown;
    // Without a bar below it, the title stands in the middle of the row.
    this.txtTitle.height = progress.visible ? this.titleHeight : this.height - 2 * this.txtTitle.y;
    this.txtTitle.innerHTML = row.event_name;
    this.bar.SetValue(mission.cur_progress, row.max_progress);
    this.bar.SetValueTxt(
      `${this.progressText(mission.cur_progress)}/${StringUtil.numberToString(row.max_progress, 1)}`,
    );
    this.rewards.array = this.rewardsOf(mission, row);
  }

  private onButton(): void {
    const { mission } = this;
    if (!mission) return;
    const row = this.rowOf(mission) ?? unknown;
    if (isReady(mission)) this.fetch(mission.id);
    else if (this.leadsOn(row)) this.go(row.link);
  }
}
