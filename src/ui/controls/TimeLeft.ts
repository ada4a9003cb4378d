import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import type { BaseView } from '../dialogs/BaseView.ts';

const second = 1000;

interface Written {
  text: string;
}

/** Keeps the time that is left to something in a label of its screen. Nothing stands there while it isn't known. */
export class TimeLeft {
  private readonly view: Pick<BaseView, 'timer'>;
  private readonly label: Written;
  private end = 0;
  private caption = '';
  private over = '';
  private lastDay = '';

  constructor(view: Pick<BaseView, 'timer'>, label: Written) {
    this.view = view;
    this.label = label;
    this.label.text = '';
  }

  /**
   * The end is in server seconds; 0 while the server hasn't told. `over` stands there afterwards. `lastDay` is how hours,
   * minutes and seconds are written.
   */
  show(end: number, caption = '剩余时间：', over = `${caption}已结束`, lastDay = DateUtil.TYPE_HMS_DEFAULT): void {
    Object.assign(this, { end, caption, over, lastDay });
    this.view.timer.loop(second, this, this.write);
    this.write();
  }

  private write(): void {
    const left = secondsUntil(this.end);
    if (left > 0) this.label.text = this.caption + DateUtil.AutoChooseShowDHMS(left, this.lastDay);
    else {
      this.label.text = this.end > 0 ? this.over : '';
      this.view.timer.clear(this, this.write);
    }
  }
}
