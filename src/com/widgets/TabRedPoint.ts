/*
 * Ties one view's dot to whichever red point its current tab names. `follow` reads the state once,
 * the listener from the constructor brings later changes, and both end in `show`.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { BaseView } from '#ui/BaseView';
import { RedPointMgr } from '#ui/RedPointMgr';
import type { RedPointVo } from '#ui/RedPointVo';
import type { UITabData } from '#ui/UITabData';

/** The dot on a tab's view: it follows the red point that the tab names, as long as the view lives. */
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
    this.tab = tab;
    this.show(tab.eventId > 0 ? RedPointMgr.ins.getRedVo(tab.eventId, tab.redId) : null);
  }

  private onChange(changed: RedPointVo): void {
    // Before the first `follow` the id falls back to 0, so nothing passes. For a tab with 1007 and
    // 2, a change of 1007 and 4 is ignored.
    const { eventId = 0, redId } = this.tab ?? {};
    if (eventId > 0 && changed.eventId === eventId && changed.redId === redId) this.show(changed);
  }

  private show(entry: RedPointVo | null): void {
    this.view.SetRedPoint(this.view, entry?.isRedState ?? false, this.x, this.y);
  }
}
