import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { ForeverPrivilegeVo } from '../ForeverPrivilegeVo.ts';
import { ForeverPrivilegeItem } from './ForeverPrivilegeItem.ts';

/** One of many privileges: only its ball. */
export class ForeverPrivilegeBallItem extends ForeverPrivilegeItem {
  UpdateItem({ data }: UIListItemData<ForeverPrivilegeVo>): void {
    this.setView(data);
  }
}
