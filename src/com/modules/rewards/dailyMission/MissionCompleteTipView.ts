import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { Rectangle } from '#engine/geom/Rectangle';
import { dialogs } from '#engine/ui/dialogs';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { isReady } from '#modules/start/mission/missions';
import { MissionCompleteTipViewUI } from '#res/dailyMission/MissionCompleteTipViewUI';
import { floatBy } from '#ui/dialogs/comingUp/whenFree';
import { giveWayToWindows, wayToFreePlace } from '#ui/floatOver';
import { AchievementDataCenter } from '../achievement/AchievementDataCenter.ts';
import { VipMissionDataCenter } from '../vipMission/VipMissionDataCenter.ts';
import { DailyMissionDataCenter, MissionTab } from './DailyMissionDataCenter.ts';

const shownMs = 3000;
const inMs = 300;
const outMs = 200;
/** How far down the screen they may stand, and in what steps a free place is looked for. */
const lowest = 480;
const step = 15;

/** The title, the data center and the table of each kind of missions, by `MissionTab`. */
const kinds = [
  {
    title: '日常完成',
    known: () => DailyMissionDataCenter.instance,
    row: (id: number) => ConfigManager.cfg_daily_missionCache.get(id),
  },
  {
    title: '成就达成',
    known: () => AchievementDataCenter.instance,
    row: (id: number) => ConfigManager.cfg_achievementCache.get(id),
  },
  {
    title: 'VIP日常完成',
    known: () => VipMissionDataCenter.instance,
    row: (id: number) => ConfigManager.cfg_vip_daily_missionCache.get(id),
  },
] as const;
const kindOf = (kind: number) => kinds[kind] ?? kinds[MissionTab.Vip];

/** The news on the screen: they make room for the next ones. */
class Latest {
  tip: MissionCompleteTipView | null = null;
}

/** News of a completed mission, which slide in from the top for a few seconds. A tap leads to its reward. */
export class MissionCompleteTipView extends MissionCompleteTipViewUI {
  subId!: number;

  /** Tells of a completed mission when the player is back on the main screen: elsewhere he reads what it would cover. */
  static show(mission: p_simp_mission, kind: number): void {
    floatBy(mission, () => {
      // The player may have taken the reward meanwhile.
      const missions = kindOf(kind).known().getMissionList();
      if (missions.some((one) => one.id === mission.id && isReady(one)))
        MissionCompleteTipView.slideDown(mission, kind);
    });
  }

  private static slideDown(mission: p_simp_mission, kind: number): void {
    const tip = dialogs.addChild(new MissionCompleteTipView());
    tip.scale(GlobalConfig.uiScale);
    tip.zOrder = LayerManager.DIALOG_ZORDE_99994;
    tip.init(mission, kind);
  }

  protected override initUI(): void {
    this.bg1.skin = this.bg2.skin = UrlConfig.getResUIUrl('dailyMission', 'tip_bg.png');
    // Lets a tap on the reward's icon count as one on the news.
    this.goodItem.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.follow);
  }

  init(mission: p_simp_mission, kind: number): void {
    this.subId = kind;
    const { title, row: rowOf } = kindOf(kind);
    const row = rowOf(mission.id);
    this.txtBigTitle.text = title;
    if (row) {
      this.txtTitle.text = `${row.event_name} (${mission.cur_progress}/${row.max_progress})`;
      const [reward] = [...GoodsVO.GetPItemToVos(mission.rewards), ...GoodsVO.parseRewards(row)];
      if (reward) this.goodItem.SetGoodsVoData(reward);
    }
    this.slideIn();
  }

  private slideIn(): void {
    const latest = perRole(Latest);
    if (latest.tip?.destroyed === false) latest.tip.slideOut();
    latest.tip = this;
    const { uiScale, DeviceW, excursion_y } = GlobalConfig;
    this.pos(Math.floor((DeviceW - this.width * uiScale) / 2), excursion_y);
    const ways = numbersFrom(0, lowest / step).map((count) => count * step);
    const y = excursion_y + uiScale * wayToFreePlace(this, new Rectangle(0, 0, this.width, this.height), ways);
    this.y = -this.height;
    Tween.to(this, { y }, inMs);
    this.timer.once(shownMs, this, this.slideOut);
    giveWayToWindows(this, () => this.slideOut());
  }

  private slideOut(): void {
    this.timer.clearAll(this);
    Tween.to(this, { y: -this.height }, outMs, { onComplete: () => this.destroy() });
  }

  private follow(): void {
    const { DAIL_MISSION, VIP_MISSION } = PanelEventConstants;
    if (this.subId === MissionTab.Vip) SystemAccess.gotoSystemPanelById(VIP_MISSION);
    else SystemAccess.gotoSystemPanelById(DAIL_MISSION, this.subId);
    this.slideOut();
  }
}
