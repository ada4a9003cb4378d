import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ForgeStarSelectColorDialogUI } from '#res/forge/ForgeStarSelectColorDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { ForgeStarFilterItem } from '../view/ForgeStarFilterItem.ts';

/** Lets the player say which material the smith may take for stars without asking. The server keeps the choice. */
export class ForgeStarSelectColorDialog extends ForgeStarSelectColorDialogUI {
  private kinds!: UIList<ForgeStarFilterItem>;
  /** The server's choice, from which the ticks began. */
  private known: readonly number[] = [];
  /** The new choice that the server hasn't confirmed yet. */
  private sent: readonly number[] | null = null;

  protected override initData(): void {
    this.resName = UrlConfig.EQUIP_RES;
  }

  protected override initUI(): void {
    this.kinds = UIList.SetUIList(this, this.list, ForgeStarFilterItem);
    this.kinds.SetRepeat(3, 3);
    this.kinds.SetSpace(0, 16);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.save);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_EQUIP_FILTER_INFO_TOC, this, this.onFilters);
  }

  override onOpen(): void {
    this.showFilters();
    ForgeDataCenter.instance.m_equip_filter_info_tos_req();
  }

  private showFilters(): void {
    this.known = ForgeDataCenter.instance.filter_list;
    this.kinds.parameter = new Set(this.known);
    this.kinds.array = [...ConfigManager.cfg_equip_star_extCache.values()];
  }

  /**
   * Closes once the server confirms the new choice. The old one may come again while the player ticks, or after he has
   * sent another: that means nothing.
   */
  private onFilters(): void {
    const isNow = (choice: readonly number[] | null) => choice?.join() === ForgeDataCenter.instance.filter_list.join();
    if (isNow(this.sent)) {
      TipsUtil.showTips('保存成功');
      this.close();
    } else if (!this.sent && !isNow(this.known)) this.showFilters();
  }

  private save(): void {
    const { instance: smithy } = ForgeDataCenter;
    const chosen = [...(this.kinds.parameter as Set<number>)].sort((a, b) => a - b);
    if (!this.sent && chosen.join() === smithy.filter_list.join()) {
      this.close();
      return;
    }
    // To the server an empty list means that nobody has ever chosen.
    if (chosen.length === 0) {
      TipsUtil.showTips('请至少选择一种材料');
      return;
    }
    this.sent = chosen;
    smithy.m_equip_filter_set_tos_req(chosen);
  }
}
