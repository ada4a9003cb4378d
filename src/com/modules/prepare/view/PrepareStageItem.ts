/*
 * Shows a stage of the altar as if it were a daily mission. UpdateItem wraps the stage in a
 * p_simp_mission for the parent class, and the overrides supply the text, the rewards and the
 * request that a stage needs instead of a mission's.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { p_simp_mission } from '#core/net/sharedRecords';
import type { UIListItemData } from '#ui/UIListItemData';
import { DailyMissionItem, type MissionText } from '../../dailyMission/DailyMissionItem.ts';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { PrepareDataCenter, Sacrifice } from '../PrepareDataCenter.ts';

/** A stage of the player's sacrifices, or of those of the whole server. */
export interface Stage {
  readonly id: number;
  readonly status: number;
  readonly score: number;
  readonly isGlobal: boolean;
}

export class PrepareStageItem extends DailyMissionItem {
  private stage!: Stage;

  override UpdateItem({ data }: UIListItemData): void {
    // Kept before the parent's UpdateItem is called, because row, and with it rowOf and rewardsOf,
    // reads it.
    this.stage = data as Stage;
    // The score serves as the mission's progress, measured against need_score from rowOf.
    const { id, status, score: cur_progress } = this.stage;
    super.UpdateItem({ data: new p_simp_mission({ id, status, cur_progress }) } as UIListItemData<p_simp_mission>);
    // Comes after the parent's update, so that nothing there can show the button again for status
    // 0.
    if (status === 0) this.btn.visible = false;
  }

  private get row() {
    const { cfg_arms_act_sacrifice_globalCache, cfg_arms_act_sacrificeCache } = ConfigManager;
    // Own and global stages have separate tables, so the id alone doesn't find the row.
    return (this.stage.isGlobal ? cfg_arms_act_sacrifice_globalCache : cfg_arms_act_sacrificeCache).get(this.stage.id);
  }

  protected override rowOf(): MissionText | undefined {
    const { row } = this;
    return row && { event_name: this.stage.isGlobal ? '全服祭祀' : '个人祭祀', max_progress: row.need_score, link: '' };
  }

  protected override rewardsOf(): GoodsVO[] {
    return this.row ? GoodsVO.parseRewards(this.row) : [];
  }

  protected override fetch(id: number): void {
    const operation = this.stage.isGlobal ? Sacrifice.TakeGlobal : Sacrifice.TakeOwn;
    PrepareDataCenter.instance.m_armament_activity_sacrifice_op_tos(operation, id);
  }
}
