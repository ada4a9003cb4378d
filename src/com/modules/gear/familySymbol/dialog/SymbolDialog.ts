/*
 * Lets the player pick one of up to four weapons and work on it in four tabs. The choice is kept
 * in the data centre as selectKindId, where the gem dialogs read it too, and 0 means that nothing
 * is chosen. Each change of weapon goes through one method that checks the opening level, renews
 * the red points, tells the tabs and redraws. Redrawing can in turn make the first choice, in case
 * the weapons arrive after the dialog has opened.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { SymbolDialogUI } from '#res/familySymbol/SymbolDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import type { SymbolParam } from '../familySymbolEvents.ts';
import { SymbolBreedView } from '../view/SymbolBreedView.ts';
import { SymbolGemView } from '../view/SymbolGemView.ts';
import { SymbolShiftView } from '../view/SymbolShiftView.ts';
import { SymbolStageView } from '../view/SymbolStageView.ts';

const { SYMBOL } = PanelEventConstants;
const { KEY_SYMBOL_STAGE, KEY_SYMBOL_BREED, KEY_SYMBOL_GEM, KEY_SYMBOL_SHIFT } = FamilySymbolDataCenter;
const symbols = () => FamilySymbolDataCenter.instance;

/** The four legion weapons, and the ways in which the chosen one grows. */
export class SymbolDialog extends SymbolDialogUI {
  private tabs!: UITab<TabPageWItem>;
  private from!: string;
  /** The weapon that the player has come for; 0 for any. */
  private wantedKind = 0;

  protected override initData(): void {
    this.resName = [UrlConfig.SYMBOL_RES, UrlConfig.SYMBOL_COMMON_RES];
    this.panelBgURL = UrlConfig.getResUIUrl('familySymbol', 'bg.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, this.boxView, null, false);
    this.tabs.SetTabSize(150, 60);
    this.tabs.SetSpace(10);
    const tab = (key: number, name: string, page: TabPageClass) => systemTab(SYMBOL, key, name, { page });
    this.tabs.array = [
      tab(KEY_SYMBOL_STAGE, '升 阶', SymbolStageView),
      tab(KEY_SYMBOL_BREED, '升 星', SymbolBreedView),
      tab(KEY_SYMBOL_GEM, '宝 石', SymbolGemView),
      tab(KEY_SYMBOL_SHIFT, '洗 炼', SymbolShiftView),
    ];
  }

  protected override addClick(): void {
    for (const [index, item] of this.items.entries()) {
      this.addOnClick(this, item, () => {
        // The buttons match the weapons by position, and a button beyond the end of the list does
        // nothing.
        const weapon = symbols().weapons[index];
        if (weapon) this.select(weapon.kind_id);
      });
    }
  }

  private get items() {
    return [this.kind_1, this.kind_2, this.kind_3, this.kind_4];
  }

  /**
   * The choice is reset first, as selecting the weapon that is already chosen returns early and
   * would skip the red points. The weapon must be selected before callingIndex is read, because
   * the red points depend on it. A missing child_id or one of 0 leaves the tab to callingIndex.
   */
  override onOpen(param: SymbolParam | null = null): void {
    this.from = param?.from ?? '';
    this.wantedKind = param?.grandchildId ?? 0;
    symbols().selectKindId = 0;
    this.selectWanted();
    this.tabs.selectedIndex = param?.child_id || this.tabs.callingIndex;
    this.Refresh();
  }

  /**
   * Selects the first weapon with something waiting, or else the first of all, and then the one
   * the player came for. If that last one isn't open yet, the player gets the tip and the earlier
   * choice stays.
   */
  private selectWanted(): void {
    const { weapons } = symbols();
    const first = weapons.find(({ kind_id }) => symbols().isWaiting(kind_id)) ?? weapons[0];
    if (first) this.select(first.kind_id);
    if (this.wantedKind > 0) this.select(this.wantedKind);
  }

  private select(kind: number): void {
    const weapon = symbols().symbolInfoMap.get(kind);
    if (!weapon || kind === symbols().selectKindId) return;
    if (!symbols().checkOpenSymbol(kind)) {
      TipsUtil.showTips(`主公达到${weapon.cfg.level_limit}级开启`);
      return;
    }
    // This must be set before the redraw below: with 0 still in place, Refresh would start
    // selecting again.
    symbols().selectKindId = kind;
    // The tabs tell of this weapon from now on, and the dialog opens at the one that calls.
    symbols().initRedPoint();
    this.dispatchEvent(ModuleCommand.UPDATE_SYMBOL_TAB_INFO);
    this.Refresh();
  }

  /**
   * Besides drawing, this catches up on a choice that couldn't be made on opening. It doesn't try
   * while the first weapon is still closed.
   */
  protected override Refresh(): void {
    const { weapons, selectKindId } = symbols();
    const [first] = weapons;
    // The server may tell of the weapons only now.
    if (selectKindId === 0 && first && symbols().checkOpenSymbol(first.kind_id)) {
      // A successful selection calls Refresh itself, so this run can end here.
      this.selectWanted();
      return;
    }
    // Without a weapon there is nothing to show or to press.
    this.boxView.visible = selectKindId > 0;
    this.chosen.skin = selectKindId > 0 ? `familySymbol_common/big_${selectKindId}.png` : '';
    for (const [index, item] of this.items.entries()) {
      const weapon = weapons[index];
      // With fewer than four weapons the remaining buttons are hidden.
      item.visible = weapon !== undefined;
      if (!weapon) continue;
      item.setData(weapon);
      item.setSelect(weapon.kind_id === selectKindId);
      this.SetRedPoint(item, symbols().isWaiting(weapon.kind_id), item.width - 24, 0);
    }
  }

  /**
   * Without an origin in the parameter, closing leads nowhere else.
   */
  protected override leadBack(): void {
    if (this.from) SystemAccess.gotoSystemPanel(this.from);
  }
}
