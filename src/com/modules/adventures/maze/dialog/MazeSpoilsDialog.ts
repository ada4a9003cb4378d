/*
 * Fills a list of cards from the shared spoils_list once at each opening, and shows a hint in its
 * place when there are none; later changes to the spoils appear at the next opening.
 */
import { MazeSpoilsDialogUI } from '#res/maze/MazeSpoilsDialogUI';
import { UIList } from '#ui/lists/UIList';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { MazeSpoilsItem } from '../view/MazeSpoilsItem.ts';

/** The spoils that help the player now. */
export class MazeSpoilsDialog extends MazeSpoilsDialogUI {
  override onOpen(): void {
    const { spoils_list } = MazeDataCenter.instance;
    const cards = UIList.SetUIList(this, this.boxList, MazeSpoilsItem, null, false);
    cards.SetSpace(8, 12);
    cards.array = spoils_list;
    this.emptyTips.UpdateInfo('击败守将后，可获得战利品');
    this.emptyTips.visible = spoils_list.length === 0;
  }
}
