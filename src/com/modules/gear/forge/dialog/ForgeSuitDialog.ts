/*
 * Shows one hero's master level for one kind of forging at a time, with a tab for each of the two
 * kinds. Opening stores what the hero wears and selects a tab; the tab's callback then fills the
 * texts and the list of pieces from that stored state. A tap on a piece leads on to the forge
 * dialog, with the hero and the kind of the selected tab, and closes this one.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeSuitDialogUI } from '#res/forge/ForgeSuitDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { goalOf, isWholeSet, nextMaster, tellOfMissingPieces } from '../masters.ts';
import { ForgeSuitItem } from '../view/ForgeSuitItem.ts';

type MasterRow = ConfigManager.cfg_equip_reinforce_suit;

const { TYPE_FORGE, TYPE_REFINE } = ForgeDataCenter;

/** A hero as a master of strengthening and refining: what he gains by it, and what he needs for more. */
export class ForgeSuitDialog extends ForgeSuitDialogUI {
  private worn!: HeroEquipVo;
  private pieces!: UIList<ForgeSuitItem>;
  private tabs!: UITab<TabPageWItem>;

  protected override initUI(): void {
    this.pieces = UIList.SetUIList(this, this.equipBox, ForgeSuitItem, this.openForge, false);
    this.pieces.isBoxCenter = true;
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.showMaster, false);
    this.tabs.SetSpace(8);
    this.tabs.array = [UITab.GetItemData(TYPE_FORGE, '强 化'), UITab.GetItemData(TYPE_REFINE, '精 炼')];
  }

  override onOpen([worn, type]: [worn: HeroEquipVo, type: number]): void {
    // Has to be set before the tab is selected, as showMaster reads the hero and his pieces from
    // it.
    this.worn = worn;
    this.tabs.selectedIndex = this.tabs.getIdToIndex(type);
  }

  /**
   * Runs for the tab that is selected; its id is the kind of forging. The title, the pieces and
   * the hint about missing ones don't need a master row, but the level texts are filled only if
   * there is one.
   */
  private showMaster({ childId: type }: UITabData): void {
    const { instance: smithy } = ForgeDataCenter;
    const { hero_id, equipList } = this.worn;
    const name = smithy.nameOf(type);
    const row = smithy.masterRow(hero_id, type);
    this.titleTxt.text = smithy.masterName(type);
    this.tileNameTxt.text = `${name}进度`;
    this.descTxt.text = `点击装备可以直接去${name}`;
    // Each piece is measured against the level that the whole set needs. A row from 10 to 20 gives
    // 20, the last row gives its own min_level, and no row gives 0.
    this.pieces.parameter = { type, level: row ? goalOf(row) : 0 };
    this.pieces.array = equipList;
    if (!isWholeSet(equipList)) tellOfMissingPieces(type);
    if (row) this.showLevels(row, name);
  }

  private showLevels(row: MasterRow, name: string): void {
    const next = nextMaster(row);
    const titleOf = ({ show_level }: MasterRow) => `装备${name}大师 ${show_level} 级`;
    this.curNameLbl.innerHTML = titleOf(row);
    // A row whose attributes are all 0 yields an empty string, which is falsy, so the condition
    // for becoming a master takes the place of the gains.
    this.curValueTxt.innerHTML =
      gainsOf(row) || red(`全身4件装备${name}满${next?.min_level ?? 0}级<br/>激活${name}大师`);
    this.nextNameLbl.innerHTML = next ? `${red(`（全身装备${name} ${next.min_level} 级）`)}<br/>${titleOf(next)}` : '';
    this.nextValueTxt.innerHTML = next ? gainsOf(next) : '已满级';
  }

  private openForge({ data: goodsVO }: UIListItemData<GoodsVO>): void {
    const { childId: child_id } = this.tabs.selectData;
    this.dispatchEvent(ModuleCommand.OPEN_FORGE_DIALOG, { child_id, hero_id: this.worn.hero_id, goodsVO });
    this.close();
  }
}

const red = (text: string) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_RED);

/**
 * Joins the attributes of a row that aren't 0, one to a line. The result is empty if none is left,
 * and showLevels relies on that.
 */
const gainsOf = (row: MasterRow) =>
  FightAttrMgr.instance
    .parseAttrVo(row)
    .filter(({ val }) => val !== 0)
    .map(({ line }) => line)
    .join('<br/>');
