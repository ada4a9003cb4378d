import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { ForeverPrivilegeVo } from '../ForeverPrivilegeVo.ts';
import { ForeverPrivilegeItem } from './ForeverPrivilegeItem.ts';

/** A privilege in a list of many: only its glass ball. */
export class ForeverPrivilegeBallItem extends ForeverPrivilegeItem {
  UpdateItem({ data }: UIListItemData<ForeverPrivilegeVo>): void {
    this.setView(data);
  }
}
