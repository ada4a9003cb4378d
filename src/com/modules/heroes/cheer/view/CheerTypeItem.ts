/*
 * Draws one entry of the hub from the id of its system, which picks both pictures and decides on
 * the lock. `initData` must have made the red point before `UpdateItem` ties it to a tab.
 */
import { SystemAccess } from '#core/SystemAccess';
import { CheerTypeItemUI } from '#res/cheer/CheerTypeItemUI';
import { TabRedPoint } from '#ui/tabs/TabRedPoint';
import type { UITabData } from '#ui/tabs/UITabData';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';

/** A system of the hub. */
export class CheerTypeItem extends CheerTypeItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.redPoint = new TabRedPoint(this, this.width - 30, 2);
  }

  UpdateItem(tab: UITabData): void {
    const { childId: system } = tab;
    this.imgIcon.skin = `cheer/cheer_type_${system}.png`;
    this.imgTitle.skin = `cheer/cheer_${system}.png`;
    this.imgLock.visible = !SystemAccess.isOpen(system);
    this.redPoint.follow(tab);
    // A system without a record of news gets no mark.
    this.SetNewTips(this, NewTipsMgr.ins.getNewVo(system)?.isTips ?? false, 8, 4);
  }
}
