import { ActBigType } from '#core/constants/ActBigType';
import type { Label } from '#engine/ui/Label';
import { TimeLeft } from '#ui/controls/TimeLeft';
import type { BaseView } from '#ui/dialogs/BaseView';
import type { TimeActSubTypeVO } from './TimeActBigTypeVO.ts';
import { TimeActivityDataCenter } from './TimeActivityDataCenter.ts';

/** What stands before the time left, by big type, where it isn't the usual words. */
const captions: Readonly<Record<number, string>> = {
  [ActBigType.HUNT_ACT]: '主题剩余时间：',
  [ActBigType.PREPARE]: '活动倒计时：',
};

// biome-ignore lint/suspicious/noExplicitAny: a mixin's base takes any arguments
export type EventScreen = abstract new (...args: any[]) => BaseView & { labTime: Label };

/**
 * A page of the hub. It knows its activity, and keeps the time left in the scene's `labTime`:
 *
 *     export class TreeView extends ActivityPage(TreeViewUI) {
 *       static readonly subTypes = [ActSubType.TREE];
 */
export function ActivityPage<Screen extends EventScreen>(Base: Screen) {
  abstract class Page extends Base {
    protected subType!: number;
    protected bigType!: number;
    private timeLeft!: TimeLeft;

    onParameter(subType: number, bigType: number): void {
      this.subType = subType;
      this.bigType = bigType;
      this.timeLeft = new TimeLeft(this, this.labTime);
    }

    /** The words before the time left. */
    protected get timeCaption(): string {
      return captions[this.bigType] ?? '剩余时间：';
    }

    /** The words in its place when the time is over. */
    protected get timeOver(): string {
      return `${this.timeCaption}已结束`;
    }

    /** What the server has told of the activity and its rows. */
    protected get activity(): TimeActSubTypeVO | undefined {
      return TimeActivityDataCenter.instance.getSubActVo(this.bigType, this.subType);
    }

    /** When the activity ends, in server seconds; 0 while it isn't known. */
    protected get endTime(): number {
      const { bigType, subType, activity } = this;
      return activity?.end_time || TimeActivityDataCenter.instance.getActEndTime(bigType, subType);
    }

    protected override Refresh(): void {
      this.timeLeft.show(this.endTime, this.timeCaption, this.timeOver);
    }
  }
  return Page;
}
