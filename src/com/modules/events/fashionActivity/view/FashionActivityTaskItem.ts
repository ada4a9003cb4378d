/*
 * Fits the daily mission item to the missions of a fashion activity. The server's record is
 * matched by its id with a config row, from which come the name, the points, the rewards and the
 * big type that a claim needs. A mission without a row shows empty texts and no rewards.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import { FashionActivityTaskTextUI } from '#res/fashionActivity/FashionActivityTaskTextUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FashionActivityDataCenter, FashionFetch } from '../FashionActivityDataCenter.ts';

/** A mission on the way to a fashion. */
export class FashionActivityTaskItem extends DailyMissionItem {
  private title!: FashionActivityTaskTextUI;

  protected override initUI(): void {
    super.initUI();
    this.title = this.addChild(new FashionActivityTaskTextUI());
  }

  override UpdateItem(item: UIListItemData<p_simp_mission>): void {
    super.UpdateItem(item);
    const row = ConfigManager.cfg_fashion_activityCache.get(item.data.id);
    // Read after super.UpdateItem, so that the text takes the height that the title has for this
    // mission.
    this.title.infotxt.height = this.txtTitle.height;
    this.title.infotxt.innerHTML = row?.event_name ?? '';
    this.title.lvtxt.text = row ? `${row.score}点` : '';
  }

  /** The mission's name may be marked up, and stands in a text of its own. */
  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    const row = ConfigManager.cfg_fashion_activityCache.get(id);
    // A copy is emptied, because UpdateItem still needs the name in the config row.
    return row && { ...row, event_name: '' };
  }

  protected override rewardsOf({ id }: p_simp_mission): GoodsVO[] {
    const row = ConfigManager.cfg_fashion_activityCache.get(id);
    return row ? GoodsVO.parseRewards(row) : [];
  }

  protected override fetch(mission: number): void {
    // Only the mission's id is handed in, so the big type is looked up; without a row it is 0.
    const { big_type = 0 } = ConfigManager.cfg_fashion_activityCache.get(mission) ?? {};
    FashionActivityDataCenter.instance.m_fashion_activity_fetch_tos(big_type, FashionFetch.Mission, mission);
  }

  protected override get closeEvent(): EventName {
    return ModuleCommand.CLOSE_FASHION_ACTIVITY_DIALOG;
  }
}
