import { RoleHeadItem } from '#ui/controls/RoleHeadItem';

/** A head to choose, without the name of its hero. */
export class RoleHeadNoNamtItem extends RoleHeadItem {
  override UpdateItem(item: Parameters<RoleHeadItem['UpdateItem']>[0], select = false): void {
    super.UpdateItem(item, select);
    this.nameTxt.visible = false;
  }
}
