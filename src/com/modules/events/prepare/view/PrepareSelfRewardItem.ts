/*
 * Shows the player's own sacrifice stages through the daily mission cell. A key and status pair is
 * turned into a mission record first, and the overrides then find text, target and rewards by its
 * id and claim it with TakeOwn.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { type p_kv, p_simp_mission } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { PrepareDataCenter, Sacrifice } from '../PrepareDataCenter.ts';

/** What the player's own sacrifices bring. */
export class PrepareSelfRewardItem extends DailyMissionItem {
  override UpdateItem({ data }: UIListItemData): void {
    const { key: id, val: status } = data as p_kv;
    const cur_progress = PrepareDataCenter.instance.altar?.self_score ?? 0;
    // The parent expects a mission, so key 3 with val 1 and a self_score of 40 becomes id 3,
    // status 1, cur_progress 40.
    super.UpdateItem({ data: new p_simp_mission({ id, status, cur_progress }) } as UIListItemData<p_simp_mission>);
  }

  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    const row = ConfigManager.cfg_arms_act_sacrificeCache.get(id);
    return row && { event_name: `个人祭祀贡献达到${row.need_score}`, max_progress: row.need_score, link: '' };
  }

  protected override rewardsOf({ id }: p_simp_mission): GoodsVO[] {
    return GoodsVO.parseRewards(ConfigManager.cfg_arms_act_sacrificeCache.get(id) ?? {});
  }

  protected override fetch(id: number): void {
    PrepareDataCenter.instance.m_armament_activity_sacrifice_op_tos(Sacrifice.TakeOwn, id);
  }
}
