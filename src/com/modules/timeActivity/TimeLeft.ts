import { DateUtil } from '#core/util/DateUtil';
import type { BaseView } from '#ui/BaseView';
import { DataCenter } from '../login/DataCenter.ts';

const second = 1000;

interface Written {
  text: string;
}

/** Keeps the time that is left to an activity in a label of its screen. Nothing stands there while it isn't known. */
export class TimeLeft {
  private readonly view: Pick<BaseView, 'timer'>;
  private readonly label: Written;
  private end = 0;
  private caption = '';

  constructor(view: Pick<BaseView, 'timer'>, label: Written) {
    this.view = view;
    this.label = label;
    this.label.text = '';
  }

  /** The end is in server seconds; 0 while the server hasn't told. */
  show(end: number, caption = '剩余时间：'): void {
    this.end = end;
    this.caption = caption;
    this.view.timer.loop(second, this, this.write);
    this.write();
  }

  private write(): void {
    const left = this.end - DataCenter.serverTimeSeconds;
    this.label.text = this.end > 0 ? this.caption + (DateUtil.AutoChooseShowDHMS(left) || '已结束') : '';
    if (left <= 0) this.view.timer.clear(this, this.write);
  }
}
