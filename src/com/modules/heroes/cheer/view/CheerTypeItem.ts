import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { CheerTypeItemUI } from '#res/cheer/CheerTypeItemUI';
import { NewTipsMgr } from '#ui/NewTipsMgr';
import type { NewTipsVo } from '#ui/NewTipsVo';
import { TabRedPoint } from '#ui/TabRedPoint';
import type { UITabData } from '#ui/UITabData';

/** A system of the hub. */
export class CheerTypeItem extends CheerTypeItemUI {
  private system!: number;
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    this.system = 0;
    this.redPoint = new TabRedPoint(this, this.width - 30, 2);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.NEW_CHILD_CHANGE, this, ({ eventId }: NewTipsVo) => {
      if (eventId === this.system) this.showBadge();
    });
  }

  UpdateItem(tab: UITabData): void {
    const { childId: system } = tab;
    this.system = system;
    this.imgIcon.skin = `cheer/cheer_type_${system}.png`;
    this.imgTitle.skin = `cheer/cheer_${system}.png`;
    this.imgLock.visible = !SystemAccess.isOpen(system);
    this.redPoint.follow(tab);
    this.showBadge();
  }

  private showBadge(): void {
    this.SetNewTips(this, NewTipsMgr.ins.getNewVo(this.system)?.isTips ?? false, 8, 4);
  }
}
