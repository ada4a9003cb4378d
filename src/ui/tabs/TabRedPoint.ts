import type { BaseView } from '../dialogs/BaseView.ts';
import { RedPointMgr } from '../redPoints/RedPointMgr.ts';
import type { RedPointVo } from '../redPoints/RedPointVo.ts';
import type { UITabData } from './UITabData.ts';

/**
 * The dot on a tab's view, for the red point that the tab names. Where nothing is reported under that name, screens may
 * put dots of their own, which stay when the tab is drawn anew.
 */
export class TabRedPoint {
  private readonly view: BaseView;
  private readonly x: number;
  private readonly y: number;
  private tab: UITabData | null = null;

  constructor(view: BaseView, x = 0, y = 0) {
    this.view = view;
    this.x = x;
    this.y = y;
  }

  follow(tab: UITabData): void {
    const entry = tab.eventId > 0 ? RedPointMgr.ins.getRedVo(tab.eventId, tab.redId) : null;
    if (entry || tab !== this.tab) this.show(entry);
    this.tab = tab;
  }

  private show(entry: RedPointVo | null): void {
    this.view.SetRedPoint(this.view, entry?.isRedState ?? false, this.x, this.y);
  }
}
