import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TabPageWItem } from '#ui/TabPageWItem';
import type { UITabData } from '#ui/UITabData';
import { CheerPrefixDataCenter } from '../CheerPrefixDataCenter.ts';

/** The title's tab, or that of a page of tactics, which is grey while the page is closed. */
export class CheerPrefixTabItem extends TabPageWItem {
  private page!: number;

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CHEER_PREFIX_SKILL_UPDATE, this, this.showLock);
  }

  override UpdateItem(tab: UITabData, select: boolean): void {
    super.UpdateItem(tab, select);
    this.page = tab.childId;
    this.showLock();
  }

  private showLock(): void {
    this.tabBtn.gray = CheerPrefixDataCenter.instance.getTypeVo(this.page)?.isOpen === false;
  }
}
