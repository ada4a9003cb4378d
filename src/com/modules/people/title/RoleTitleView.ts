import { ConfigManager } from '#core/config/ConfigManager';
import { send } from '#core/net/send';
import { RoleTitleViewUI } from '#res/role/RoleTitleViewUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import type { ItemOf } from '#ui/UIListItemData';
import { TitleDataCenter } from './TitleDataCenter.ts';
import { m_title_list_tos, m_title_load_tos, p_title } from './titleMessages.ts';
import { RoleTitleItem, wornTitleId } from './view/RoleTitleItem.ts';

const minute = 60_000;

/** The player's titles, the worn one first, and those that he can still win. */
export class RoleTitleView extends RoleTitleViewUI {
  private titles!: UIList<RoleTitleItem>;
  private chosen!: p_title | null;

  protected override initData(): void {
    this.chosen = null;
  }

  protected override initUI(): void {
    this.titles = UIList.SetUIList(this, this.listBox, RoleTitleItem, this.choose);
    this.titles.SetRepeat(1, 0);
    this.titles.SetSpace(0, 10);
    // Remaining times are shown in minutes.
    this.timer.loop(minute, this, this.Refresh);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnChange, this.wear);
  }

  override onOpen(): void {
    send(new m_title_list_tos());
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
    const { selectedIndex } = this.titles;
    // Wherever it moves, the chosen one stays chosen.
    const place = all.findIndex(({ id }) => id === this.chosen?.id);
    this.titles.array = all;
    this.titles.selectedIndex = Math.max(0, place >= 0 ? place : selectedIndex);
  }

  private choose({ data }: ItemOf<RoleTitleItem>): void {
    this.chosen = data instanceof p_title ? data : null;
    this.btnChange.gray = !this.chosen;
    this.btnChange.label = this.chosen && this.chosen.id === wornTitleId() ? '卸 下' : '佩 戴';
  }

  /** The server takes the title off when it is worn already. */
  private wear(): void {
    if (this.chosen) send(new m_title_load_tos({ title_id: this.chosen.id }));
    else TipsUtil.showTips('未拥有该称号');
  }
}
