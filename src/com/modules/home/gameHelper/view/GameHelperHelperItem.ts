/*
 * Stacks the numbered titles and texts of a topic into a column, and folds that column away under
 * the topic's title. `setData` adds up the heights of the sections and the `selected` setter reads
 * the sum, so the data has to be in before the topic opens.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GameHelperHelperItemUI } from '#res/gameHelper/GameHelperHelperItemUI';
import { GameHelperHelperItemContent } from './GameHelperHelperItemContent.ts';

const headHeight = 60;

/** A topic: its title, and its sections while it is open. */
export class GameHelperHelperItem extends GameHelperHelperItemUI {
  private mContentTotalHeight!: number;

  protected override initData(): void {
    this.mContentTotalHeight = 0;
  }

  setData(topic: ConfigManager.cfg_game_helper): void {
    this.lbTitle.text = topic.name;
    // Ends at the first gap: with pairs 1, 2 and 4 filled, two sections appear.
    for (let number = 1; topic[`res_${number}`] && topic[`desc_${number}`]; number++) {
      const section = this.boxContent.addChild(new GameHelperHelperItemContent());
      section.setData(topic[`res_${number}`], topic[`desc_${number}`]);
      section.y = this.mContentTotalHeight;
      this.mContentTotalHeight += section.height;
    }
  }

  set selected(isOpen: boolean) {
    this.boxContent.visible = isOpen;
    this.imgArrow.skin = `gameHelper/img_helper_Item_${isOpen ? 'down' : 'up'}_arrow.png`;
    this.height = headHeight + (isOpen ? this.mContentTotalHeight : 0);
  }
}
