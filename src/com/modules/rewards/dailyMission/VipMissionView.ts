import { ConfigManager } from '#core/config/ConfigManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import type { ScoredMissions } from '#modules/start/mission/ScoredMissions';
import { VipMissionDataCenter } from '../vipMission/VipMissionDataCenter.ts';
import type { DailyMissionItem } from './DailyMissionItem.ts';
import type { ActiveBoxView } from './view/ActiveBoxView.ts';
import { DailyMissionInsView } from './view/DailyMissionInsView.ts';
import { VipActiveBoxView } from './view/VipActiveBoxView.ts';
import { VipMissionItem } from './view/VipMissionItem.ts';

/** The tab of the missions for VIPs. Whoever shows it has asked the server for them, and may have his answer already. */
export class VipMissionView extends DailyMissionInsView {
  /** Of the boxes, ascending. */
  private scores!: readonly number[];
  /** The kind of the day that the boxes are made for. */
  private giftType!: number;

  protected override get missions(): ScoredMissions {
    return VipMissionDataCenter.instance;
  }

  protected override get rowClass(): new () => DailyMissionItem {
    return VipMissionItem;
  }

  /** They have been asked for already. */
  protected override start(): void {}

  /** Their distances are equal, whatever their scores. */
  protected override createBoxes(): ActiveBoxView[] {
    const { gifts, GiftType } = VipMissionDataCenter.instance;
    this.giftType = GiftType;
    this.scores = gifts.map(({ score }) => score).sort((a, b) => a - b);
    return gifts.map((gift, index) => this.addBox(VipActiveBoxView, gift, (index + 1) / gifts.length, -9));
  }

  /** The server says only now which boxes today has. */
  protected override Refresh(): void {
    if (VipMissionDataCenter.instance.GiftType !== this.giftType) this.renewBoxes();
    super.Refresh();
  }

  protected override isListed({ id }: p_simp_mission): boolean {
    const row = ConfigManager.cfg_vip_daily_missionCache.get(id);
    return !row || (roleState.myLevel >= row.level && SystemAccess.isOpen(row.sys_id, row.child_id));
  }

  protected override showScore(score: number): void {
    this.bar.SetValue(score, this.scores.at(-1));
    this.bar.percentValue = shareOf(score, this.scores);
  }
}

/** How much of the bar a score fills on which each box has an equal part. */
export function shareOf(score: number, boxes: readonly number[]): number {
  const next = boxes.findIndex((box) => box > score);
  if (next < 0) return 1;
  const [from, to] = [boxes[next - 1] ?? 0, boxes[next]];
  return (next + (score - from) / (to - from)) / boxes.length;
}
