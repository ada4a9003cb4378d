/*
 * Searches the item list of CmdDataCenter and shows the matches as GmShopItem cells. Typed text
 * waits for the button or Enter, while emptying the field searches at once through onInput, which
 * also decides whether the button for showing all is visible.
 */
import { EventType } from '#engine/core/EventType';
import { GmShopPanelUI } from '#res/cmd/GmShopPanelUI';
import { UIList } from '#ui/lists/UIList';
import { CmdDataCenter } from '../CmdDataCenter.ts';
import { GmShopItem } from '../view/GmShopItem.ts';

/** All items of the game. */
export class GmShopDialog extends GmShopPanelUI {
  private goods!: UIList<GmShopItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.listBox, GmShopItem);
    this.goods.SetSpace(10, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSearch, this.search);
    this.inputSearch.on(EventType.ENTER, this, this.search);
    this.inputSearch.on(EventType.INPUT, this, this.onInput);
    this.addOnClick(this, this.btnShowAll, () => {
      this.inputSearch.text = '';
      this.onInput();
    });
  }

  override onOpen(): void {
    // With an empty field this runs the first search; without it the list would stay unfilled
    // until someone searched.
    this.onInput();
  }

  private onInput(): void {
    this.btnShowAll.visible = this.inputSearch.text !== '';
    if (this.inputSearch.text === '') this.search();
  }

  private search(): void {
    this.goods.array = CmdDataCenter.instance.searchGmGoods(this.inputSearch.text);
  }
}
