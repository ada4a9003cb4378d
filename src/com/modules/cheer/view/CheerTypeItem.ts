/*
 * Shows a tab's system as a cell with icon, title, lock and two badges. UpdateItem stores the
 * system's id and draws the cell from it. Afterwards an event about that same id redraws the
 * new-tips badge alone, while the rest waits for the next UpdateItem.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { CheerTypeItemUI } from '#res/cheer/CheerTypeItemUI';
import { GameUtil } from '#ui/GameUtil';
import { NewTipsMgr } from '#ui/NewTipsMgr';
import type { NewTipsVo } from '#ui/NewTipsVo';
import { RedPointMgr } from '#ui/RedPointMgr';
import type { UITabData } from '#ui/UITabData';

const { CHEER } = PanelEventConstants;

/** A system of the hub. */
export class CheerTypeItem extends CheerTypeItemUI {
  private system!: number;

  protected override initData(): void {
    this.system = 0;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.NEW_CHILD_CHANGE, this, ({ eventId }: NewTipsVo) => {
      if (eventId === this.system) this.showBadge();
    });
  }

  UpdateItem({ childId: system }: UITabData): void {
    // Has to come before showBadge, which reads the field and not the argument.
    this.system = system;
    this.imgIcon.skin = `cheer/cheer_type_${system}.png`;
    this.imgTitle.skin = `cheer/cheer_${system}.png`;
    this.imgLock.visible = !GameUtil.isSysOpen(system, 0, false);
    this.SetRedPoint(this, RedPointMgr.ins.IsCheckRedPoint(CHEER, system), this.width - 30, 2);
    this.showBadge();
  }

  private showBadge(): void {
    // A system without a record of tips counts as having none.
    this.SetNewTips(this, NewTipsMgr.ins.getNewVo(this.system)?.isTips ?? false, 8, 4);
  }
}
