import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { isCovered, isFighting, isVeiled } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { isReady } from '#modules/start/mission/missions';
import { MissionCompleteTipViewUI } from '#res/dailyMission/MissionCompleteTipViewUI';
import { floatBy } from '#ui/dialogs/comingUp/whenFree';
import { AchievementDataCenter } from '../achievement/AchievementDataCenter.ts';
import { VipMissionDataCenter } from '../vipMission/VipMissionDataCenter.ts';
import { DailyMissionDataCenter, MissionTab } from './DailyMissionDataCenter.ts';

/** Where the news begin beside the lord's plate. They reach beyond the screen's edge, where they have no words. */
const besidePlate = 286;
const shownMs = 3000;
const inMs = 300;
const outMs = 200;
/** The time until this one makes room for the next news. */
const readMs = 1200;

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

/** Several missions may be completed at once: tells when the next news may come, and which ones came last. */
class Turn {
  nextAt = 0;
  latest: MissionCompleteTipView | null = null;
}

/** News of a completed mission, which slides in at the top for a few seconds. A tap leads to its reward. */
export class MissionCompleteTipView extends MissionCompleteTipViewUI {
  subId!: number;

  /**
   * Tells of a completed mission. During a fight it would cover names and rounds, so it waits until the player is back.
   */
  static show(mission: p_simp_mission, kind: number): void {
    const showLater = () => {
      // The player may have taken the reward meanwhile.
      const missions = kindOf(kind).known().getMissionList();
      if (missions.some((one) => one.id === mission.id && isReady(one))) MissionCompleteTipView.show(mission, kind);
    };
    if (isFighting()) floatBy(mission, showLater);
    else MissionCompleteTipView.slideDown(mission, kind);
  }

  private static slideDown(mission: p_simp_mission, kind: number): void {
    const tip = dialogs.addChild(new MissionCompleteTipView());
    tip.scale(GlobalConfig.uiScale);
    tip.zOrder = LayerManager.DIALOG_ZORDE_99994;
    tip.init(mission, kind);
  }

  protected override initUI(): void {
    this.visible = false;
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
    this.comeInTurn();
  }

  private comeInTurn(): void {
    const turn = perRole(Turn);
    const now = engine.clock.now();
    const at = Math.max(now, turn.nextAt);
    turn.nextAt = at + readMs;
    if (at > now) this.timer.once(at - now, this, this.slideIn);
    else this.slideIn();
  }

  private slideIn(): void {
    const turn = perRole(Turn);
    const former = turn.latest?.destroyed === false ? turn.latest : null;
    former?.slideOut();
    turn.latest = this;
    this.visible = true;
    this.pos(this.placeX, -this.height);
    Tween.to(this, { y: GlobalConfig.excursion_y }, inMs, { delay: former ? outMs : 0 });
    this.timer.once(shownMs, this, this.slideOut);
    this.timer.frameLoop(1, this, this.stayInSight);
  }

  /** In the middle, but on the main screen beside the lord's plate, which shows his name and his power. */
  private get placeX(): number {
    const { uiScale, DeviceW, DesignDeviceW, isYeGame } = GlobalConfig;
    const isBesidePlate = !isYeGame && hooks.menu.coversTitle();
    const fromMiddle = isBesidePlate ? besidePlate - DesignDeviceW / 2 : -this.width / 2;
    return Math.floor(DeviceW / 2 + fromMiddle * uiScale);
  }

  /**
   * Stays above a pop-up that comes a moment later, as with a reward for the same mission, and beside the plate of the
   * main screen, to which the player may only come back now.
   */
  private stayInSight(): void {
    this.x = this.placeX;
    if (isVeiled(this) && !isCovered(this)) dialogs.addChild(this);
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
