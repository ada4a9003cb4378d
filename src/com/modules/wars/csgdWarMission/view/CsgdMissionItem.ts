/*
 * Draws one mission with its description and progress, and answers a tap on it. UpdateItem keeps
 * the mission and the war for follow, which fetches the reward of a ready mission and leads to a
 * city for a running one.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { TweenUtil } from '#core/util/TweenUtil';
import { fetchMission, isReady, MissionStatus } from '#modules/start/mission/missions';
import { CsgdMissionItemUI } from '#res/csgdwar/CsgdMissionItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { showWarCity } from '../../wars/teamOrders.ts';
import { WarState } from '../../wars/WarState.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';

const { goodOnNight, badOnNight } = textColor;
const pulseMs = 1000;

/** A mission of a war: a tap leads to its city, or takes what it has brought. */
export class CsgdMissionItem extends CsgdMissionItemUI {
  private mission!: p_simp_mission;
  private war!: WarTypeVO;

  protected override initUI(): void {
    // The pulse is started once for the row; UpdateItem merely shows or hides the picture.
    TweenUtil.onLight(this.readyImg, pulseMs);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.follow);
  }

  UpdateItem({ data: mission, parameter }: UIListItemData<p_simp_mission, WarTypeVO>): void {
    // A mission without a config entry gets an empty text and a maximum of 0, so the row can still
    // be drawn.
    const { desc = '', max_progress = 0 } = ConfigManager.cfg_csfjj_war_missionCache.get(mission.id) ?? {};
    const { status, cur_progress } = mission;
    this.mission = mission;
    this.war = parameter;
    const done = status === MissionStatus.Taken ? ColorUtil.GetColorHtml('(已完成)', goodOnNight) : '';
    this.descTxt.innerHTML = (isReady(mission) ? ColorUtil.GetColorHtml(desc, goodOnNight) : desc) + done;
    // Reaching the maximum is enough: 3 of 3 gets the good colour, 2 of 3 the bad one.
    const progress = ColorUtil.GetColorHtml(cur_progress, cur_progress >= max_progress ? goodOnNight : badOnNight);
    this.progressTxt.innerHTML = `${progress}/${max_progress}`;
    this.readyImg.visible = isReady(mission);
  }

  private follow(): void {
    const { mission, war } = this;
    if (isReady(mission)) fetchMission(war.missionType, mission.id);
    if (mission.status !== MissionStatus.Running) return;
    const { link = '' } = ConfigManager.cfg_csfjj_war_missionCache.get(mission.id) ?? {};
    // A link of 12 leads to city 12. A missing link or one that isn't a number gives 0 or NaN, and
    // both fall back to the war's next target.
    const cityId = Number(link) || WarState.of(war.warType).nextTarget;
    if (cityId) showWarCity(war.warType, cityId);
  }
}
