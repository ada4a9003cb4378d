/*
 * Shows a post with its holder in a list, on a background chosen by the post's class; a tap
 * anywhere on it opens the post's details.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { WarPositionItemUI } from '#res/war/WarPositionItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { WarFamilyTitleVO } from '../WarFamilyTitleVO.ts';
import { showPost } from './showPost.ts';

export class WarPositionItem extends WarPositionItemUI {
  private post!: WarFamilyTitleVO;

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.dispatchEvent(ModuleCommand.OPEN_WAR_POSITION_INFO_DIALOG, this.post));
  }

  UpdateItem({ data: post }: UIListItemData<WarFamilyTitleVO>): void {
    this.post = post;
    // The 4 limits the length of the holder's name; showPost would otherwise pass 0.
    showPost(this, post, 4);
    this.iconBg.skin = `war/img_pos_bg_${post.cfg.class}.png`;
  }
}
