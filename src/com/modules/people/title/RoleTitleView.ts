import { ConfigManager } from '#core/config/ConfigManager';
import { RoleTitleViewUI } from '#res/role/RoleTitleViewUI';
import { UIList } from '#ui/lists/UIList';
import type { ItemOf } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TitleDataCenter } from './TitleDataCenter.ts';
import { RoleTitleItem, wornTitleId } from './view/RoleTitleItem.ts';

const minute = 60_000;

/** The player's titles, the worn one first, and those that he can still win. */
export class RoleTitleView extends RoleTitleViewUI {
  private titles!: UIList<RoleTitleItem>;
  /** The title that is chosen in the list. The player may not have won it yet. */
  private chosenId!: number;

  protected override initData(): void {
    this.chosenId = 0;
  }

  protected override initUI(): void {
    this.titles = UIList.SetUIList(this, this.listBox, RoleTitleItem, this.choose);
    this.titles.SetSpace(0, 10);
    // Remaining times are shown in minutes.
    this.timer.loop(minute, this, this.Refresh);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnChange, this.wear);
  }

  override onOpen(): void {
    TitleDataCenter.instance.m_title_list_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const worn = wornTitleId();
    const owned = [...TitleDataCenter.instance.geTitleList()].sort(
      (a, b) => Number(b.id === worn) - Number(a.id === worn) || b.id - a.id,
    );
    const others = [...ConfigManager.cfg_titleCache.values()]
      .filter(({ id }) => !owned.some((title) => title.id === id))
      .sort((a, b) => a.id - b.id);
    const all = [...owned, ...others];
    // The chosen title stays chosen, wherever it moves in the list.
    const known = all.findIndex(({ id }) => id === this.chosenId);
    const place = Math.max(0, known);
    this.titles.array = all;
    this.titles.choose(place);
    // The player's own titles may still be on their way: the first of the others was only selected in their place.
    if (known < 0 && owned.length === 0) this.chosenId = 0;
  }

  private choose({ data }: ItemOf<RoleTitleItem>): void {
    this.chosenId = data.id;
    this.btnChange.gray = !this.isOwned;
    this.btnChange.label = this.chosenId === wornTitleId() ? '卸 下' : '佩 戴';
  }

  private get isOwned(): boolean {
    return TitleDataCenter.instance.geTitleList().some(({ id }) => id === this.chosenId);
  }

  private wear(): void {
    if (this.isOwned) TitleDataCenter.instance.m_title_load_tos(this.chosenId);
    else TipsUtil.showTips('未拥有该称号');
  }
}
