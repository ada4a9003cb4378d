/*
 * Draws a friend's head when role_id is above 0, and otherwise an empty head with a centred add
 * picture.
 */
import type { p_role_profile } from '#core/net/sharedRecords';
import { Image } from '#engine/ui/Image';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An invited friend, or the place of the next one. */
export class WxShareLevelItem extends RoleHeadItem {
  private emptyImg!: Image;

  protected override initUI(): void {
    super.initUI();
    this.emptyImg = this.addChild(new Image('common/add.png'));
    this.emptyImg.centerX = this.emptyImg.centerY = 0;
  }

  override UpdateItem(item: UIListItemData<p_role_profile>): void {
    const isFriend = item.data.role_id > 0;
    // Set for both cases, so that an item which gets other data doesn't keep the picture of its
    // former state.
    this.emptyImg.visible = !isFriend;
    if (isFriend) super.UpdateItem(item);
    else this.showNull();
  }
}
