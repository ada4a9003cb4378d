/*
 * Shows the gems of the bag in a grid, filtered by a row of tabs. Choosing a tab redraws the
 * dialog, which turns the tab's index into a gem kind and asks the data centre for the matching
 * gems. A click on a gem opens its tips with two buttons, whose commands carry out the composing
 * or setting elsewhere. The button for composing everything ignores the chosen tab.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SymbolGemBagDialogUI } from '#res/familySymbol/SymbolGemBagDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { SymbolGemBagItem } from '../view/SymbolGemBagItem.ts';
import { composeAll, goToGemShop } from '../view/SymbolGemView.ts';

/**
 * The order matters: the index of a name is added to the base kind, so the third tab asks for the
 * base plus 2 and the first for the base itself.
 */
const kinds = ['全部', '攻击', '防御', '生命', '特殊'];

/** The player's gems by their kinds: to set, or to compose. */
export class SymbolGemBagDialog extends SymbolGemBagDialogUI {
  private tabs!: UITab<TabPageWItem>;
  private gems!: UIList<SymbolGemBagItem>;

  protected override initUI(): void {
    this.gems = UIList.SetUIList(this, this.listBox, SymbolGemBagItem, showGem, false);
    this.gems.parameter = { isClick: false };
    this.gems.SetSpace(14, 14);
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.Refresh);
    this.tabs.SetTabSize(108, 54);
    this.tabs.SetSpace(6);
    this.tabs.array = kinds.map((name, index) => UITab.GetItemData(index, name));
    this.emptyView.UpdateInfo('主公,还没有宝石哦~');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCompose, () => composeAll(this));
    this.addOnClick(this, this.btnShop, goToGemShop);
  }

  protected override Refresh(): void {
    // An index below 0, when no tab is chosen, counts as the first tab.
    const kind = ItemConst.KIND_SYMBOL_GEM + Math.max(0, this.tabs.selectedIndex);
    const gems = FamilySymbolDataCenter.instance.getGemByType(kind);
    // The grid is filled up with blank cells if there are gems; an empty bag leaves the space to
    // the hint.
    this.gems.isFillGrid = gems.length > 0;
    this.gems.array = gems;
    this.emptyView.visible = gems.length === 0;
    this.btnShop.visible = gems.length === 0 && GlobalConfig.showRecharge;
    // Asked without a kind, like the click on the button, so it can be lit although the current
    // tab has nothing to compose.
    const isRed = FamilySymbolDataCenter.instance.canComposeAll();
    this.btnCompose.gray = !isRed;
    this.SetRedPoint(this.btnCompose, isRed, this.btnCompose.width - 20, 0);
  }
}

/**
 * Blank cells that fill up the grid carry no gem, and a click on them is ignored.
 */
function showGem({ data: gem }: UIListItemData<GoodsVO | null>): void {
  if (!gem) return;
  TipsUtil.ShowGoodsVoToTips(gem, true, false, [
    GoodsTipsBtnVo.GetVo('合 成', ModuleCommand.REQUEST_COMPOSE_GOODS_GEM, null, { isEquip: false }),
    GoodsTipsBtnVo.GetVo('装 备', ModuleCommand.REQUEST_EQUIP_GOODS_GEM),
  ]);
}
