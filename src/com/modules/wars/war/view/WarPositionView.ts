/*
 * Shows the posts of one side at an affairs level, with the head apart from the others. setType
 * does the work and can be called again for another side or level; it replaces the head and the
 * whole list. The head is kept for its click, while the posts in the list handle their own.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { WarPositionViewUI } from '#res/war/WarPositionViewUI';
import { UIList } from '#ui/lists/UIList';
import { WarFamilyTitleVO } from '../WarFamilyTitleVO.ts';
import { showPost } from './showPost.ts';
import { WarPositionItem } from './WarPositionItem.ts';

const headClass = 2;

/** The posts of one side at an affairs level: its head, and those below. */
export class WarPositionView extends WarPositionViewUI {
  private posts!: UIList<WarPositionItem>;
  private head!: WarFamilyTitleVO | undefined;

  protected override initUI(): void {
    this.posts = UIList.SetUIList(this, this.list, WarPositionItem);
    this.posts.SetSpace(2, 40);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.houItem, () => {
      if (this.head) this.dispatchEvent(ModuleCommand.OPEN_WAR_POSITION_INFO_DIALOG, this.head);
    });
  }

  setType(side: number, affairsLevel: number): void {
    // A level without rows gives an empty list and hides the head.
    const rows = ConfigManager.cfg_war_family_titleCache.get(affairsLevel) ?? [];
    const posts = rows.filter(({ type }) => type === side).map(WarFamilyTitleVO.getVo);
    this.head = posts.find(({ cfg }) => cfg.class === headClass);
    // The head's item is hidden when there is none, so what an earlier call wrote there doesn't
    // show.
    this.houItem.visible = this.head !== undefined;
    if (this.head) showPost(this, this.head, 4);
    // The sort works in place, but on the new array that filter returns, so posts keeps its order.
    // Lower title ids come first.
    this.posts.array = posts
      .filter(({ cfg }) => cfg.class !== headClass)
      .sort((one, other) => one.title_id - other.title_id);
  }
}
