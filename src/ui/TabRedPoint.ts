import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { BaseView } from './BaseView.ts';
import { RedPointMgr } from './RedPointMgr.ts';
import type { RedPointVo } from './RedPointVo.ts';
import type { UITabData } from './UITabData.ts';

/**
 * The dot on a tab's view: it follows the red point that the tab names, as long as the view lives. Where nothing is
 * reported under that name, screens may put dots of their own, which stay when the tab is drawn anew.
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
    view.addEventListener(ModuleCommand.RED_CHILD_CHANGE, this, this.onChange);
  }

  follow(tab: UITabData): void {
    const entry = tab.eventId > 0 ? RedPointMgr.ins.getRedVo(tab.eventId, tab.redId) : null;
    if (entry || tab !== this.tab) this.show(entry);
    this.tab = tab;
  }

  private onChange(changed: RedPointVo): void {
    const { eventId = 0, redId } = this.tab ?? {};
    if (eventId > 0 && changed.eventId === eventId && changed.redId === redId) this.show(changed);
  }

  private show(entry: RedPointVo | null): void {
    this.view.SetRedPoint(this.view, entry?.isRedState ?? false, this.x, this.y);
  }
}
