import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import type { UITabData } from '#ui/tabs/UITabData';
import { CheerPrefixDataCenter } from '../CheerPrefixDataCenter.ts';

/** The title's tab, or that of a page of tactics, which is grey while the page is closed. */
export class CheerPrefixTabItem extends TabPageWItem {
  override UpdateItem(tab: UITabData, select: boolean): void {
    super.UpdateItem(tab, select);
    this.tabBtn.gray = CheerPrefixDataCenter.instance.getTypeVo(tab.childId)?.isOpen === false;
  }
}
