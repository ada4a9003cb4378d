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

/** The tab of the missions for VIPs. Both dialogs that show it ask the server for them. */
export class VipMissionView extends DailyMissionInsView {
  /** The scores of the boxes, ascending. */
  private scores!: readonly number[];
  /** The `GiftType` for which the boxes were made. */
  private giftType!: number;

  protected override get missions(): ScoredMissions {
    return VipMissionDataCenter.instance;
  }

  protected override get rowClass(): new () => DailyMissionItem {
    return VipMissionItem;
  }

  /** Asks for nothing, as the dialog has done so. */
  protected override start(): void {}

  /** The boxes stand in equal distances, whatever their scores. */
  protected override createBoxes(): ActiveBoxView[] {
    const { gifts, GiftType } = VipMissionDataCenter.instance;
    this.giftType = GiftType;
    this.scores = gifts.map(({ score }) => score).sort((a, b) => a - b);
    return gifts.map((gift, index) => this.addBox(VipActiveBoxView, gift, (index + 1) / gifts.length, -9));
  }

  /** Makes other boxes when the server has told that today has some. */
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

/** The share of the bar that a score fills, if the boxes stand on it in equal distances. */
export function shareOf(score: number, boxes: readonly number[]): number {
  const next = boxes.findIndex((box) => box > score);
  if (next < 0) return 1;
  const [from, to] = [boxes[next - 1] ?? 0, boxes[next]];
  return (next + (score - from) / (to - from)) / boxes.length;
}
