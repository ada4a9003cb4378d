/*
 * Shows one tab for each type of topic, and below it a column of items for the type that is
 * chosen. Choosing a tab builds the items anew and hands over to toggle, which keeps at most one
 * of them open. As an item's height depends on whether it is open, toggle also stacks the whole
 * column again each time.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { GameHelperHelperDialogUI } from '#res/gameHelper/GameHelperHelperDialogUI';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { GameHelperHelperItem } from '../view/GameHelperHelperItem.ts';
import { GameHelperHelperTabItem } from '../view/GameHelperHelperTabItem.ts';

const spacing = 12;
const none = -1;

/** Articles about the game, by topics that unfold one at a time. */
export class GameHelperHelperDialog extends GameHelperHelperDialogUI {
  private _uiTab1!: UITab<GameHelperHelperTabItem>;
  private mItemList: GameHelperHelperItem[] = [];
  private mCurrSelectIndex: number = none;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg9.jpg`;
  }

  protected override initUI(): void {
    this._uiTab1 = UITab.SetUITab(this, this.p_tab, GameHelperHelperTabItem, null, this.onTabSelectHandler);
    this._uiTab1.SetSpace(0, 5);
    // The tab takes its name from the first topic of its type, so a type needs at least one.
    this._uiTab1.array = [...ConfigManager.cfg_game_helperTypeCache].map(([type, [first]]) =>
      UITab.GetItemData(type, first!.type_name),
    );
  }

  protected override addClick(): void {
    this.addOnClick(this, this.imgEmpty, () => this.close());
  }

  private onTabSelectHandler({ childId }: UITabData): void {
    for (const item of this.mItemList) item.destroy();
    const topics = ConfigManager.cfg_game_helperTypeCache.get(childId) ?? [];
    this.mItemList = topics.map((topic, index) => {
      const item = this.itemBox.addChild(new GameHelperHelperItem());
      item.setData(topic);
      this.addOnClick(this, item.imgHead, () => this.toggle(index));
      return item;
    });
    // Has to be forgotten before the first topic opens: if topic 0 was open under the former tab,
    // toggle(0) would close it instead.
    this.mCurrSelectIndex = none;
    this.toggle(0);
    this.panel.scrollTo(0, 0);
  }

  /** Opens a topic in place of the open one, or closes it if it is that one. */
  private toggle(index: number): void {
    this.mCurrSelectIndex = index === this.mCurrSelectIndex ? none : index;
    let y = 0;
    for (const [position, item] of this.mItemList.entries()) {
      // Must be set before the height is read below, or the next item would be placed by the old
      // height.
      item.selected = position === this.mCurrSelectIndex;
      item.y = y;
      y += item.height + spacing;
    }
    // The gap after the last item counts too: three closed items of 60 make 3 * (60 + 12) = 216.
    this.itemBox.height = y;
    this.panel.refresh();
  }
}
