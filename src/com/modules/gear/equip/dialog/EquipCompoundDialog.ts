/*
 * Lists the stacks of fragments that can become equipment, shows the chosen one with its progress,
 * and composes from it. Refresh rebuilds the sorted list and picks a row, and the picked row goes
 * through choose to showChip, which remembers the stack, its id and its size. onGoodsUpdate
 * compares changed goods with that id and size, and so decides whether the next Refresh keeps the
 * choice or starts again at the top.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { compareInTurn } from '#core/util/compareInTurn';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsListNameItem } from '#modules/items/goods/GoodsListNameItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipCompoundDialogUI } from '#res/equip/EquipCompoundDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';

/** Makes equipment of its fragments. */
export class EquipCompoundDialog extends EquipCompoundDialogUI {
  /** The fragments that come first: those that the player was sent here for, also at later openings. */
  static item_id = 0;

  private chips!: UIList<GoodsListNameItem>;
  private progress!: UIProgressBar;
  private chosen: GoodsVO | null = null;
  /** The id of the chosen stack, which stays chosen while other fragments come and go; 0 for the first one. */
  private chosenId = 0;
  /**
   * The size of the chosen stack when it was last shown. A smaller number in an update tells that
   * fragments were used.
   */
  private chosenCount = 0;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg.jpg`;
  }

  protected override initUI(): void {
    this.chips = UIList.SetUIList(this, this.listBox, GoodsListNameItem, this.choose, false);
    this.chips.SetSpace(28, 56);
    this.chips.isFillGrid = true;
    // A tap selects; the tip is to be had from the selected one.
    this.chips.parameter = { isClick: false };
    this.progress = UIProgressBar.SetUIProgressBar(this, this.progressBox);
    UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem).array = ['合 成'].map((name) => ({ name }));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getBtn, () => this.chosen && TipsUtil.ShowPathGoodsVoToTips(this.chosen));
    this.addOnClick(this, this.compoundBtn, this.compose);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.GOODS_UPDATE, this, this.onGoodsUpdate);
  }

  override onOpen({ item_id = 0 }: { item_id?: number } = {}): void {
    // An opening without an id leaves the earlier one in force, so those fragments go on leading
    // the list.
    if (item_id > 0) EquipCompoundDialog.item_id = item_id;
    this.Refresh();
  }

  // ---- fragments ----

  /** Offers the first fragments again once the chosen ones are used. */
  private onGoodsUpdate({ oid, num }: GoodsVO): void {
    // Only a loss resets the choice: if the stack was shown with 120, an update to 70 clears the
    // id, while one to 130 keeps it.
    if (oid === this.chosenId && num < this.chosenCount) this.chosenId = 0;
  }

  protected override Refresh(): void {
    const chips = composableChips();
    this.chips.array = chips;
    // Gives -1 when the id is 0 or the stack is gone, which the next line raises to 0, the first
    // row. An empty list has no row to pick, so the display is cleared directly.
    const place = chips.findIndex(({ oid }) => oid === this.chosenId);
    if (chips.length > 0) this.chips.choose(Math.max(0, place));
    else this.showChip(null);
  }

  private choose({ data }: UIListItemData<GoodsVO | null>): void {
    this.showChip(data);
  }

  private showChip(chip: GoodsVO | null): void {
    this.chosen = chip;
    this.chosenId = chip?.oid ?? 0;
    // Without a chip both numbers are 0, and 0 >= 0 would count as enough. That is why the
    // readiness below also asks for a chip.
    const { num = 0, need_num = 0 } = chip ?? {};
    this.chosenCount = num;
    if (chip) this.goodsItem.SetGoodsVoData(chip);
    else this.goodsItem.Clean();
    this.nameTxt.text = chip?.name ?? '';
    this.nameBg.visible = chip !== null;
    this.descTxt.innerHTML = chip?.item.desc ?? '主公，还没有装备碎片哦~';
    this.getBtn.visible = chip !== null;
    this.attrTxt.text = chip ? attributesOfTarget(chip) : '';
    this.progress.maxValue = need_num;
    this.progress.SetValue(num, need_num);
    this.showReady(chip !== null && num >= need_num);
  }

  private showReady(isReady: boolean): void {
    this.compoundBtn.gray = !isReady;
    this.lightButton(this.compoundBtn, isReady);
  }

  private compose(): void {
    const { chosen } = this;
    // With 50 needed, 30 fragments give 0 and a message, 70 give 1 and are composed at once, and
    // 130 give 2, so the batch dialog asks for the number. composableChips lets only stacks with
    // need_num above 0 through, which keeps the division finite.
    const count = chosen ? Math.floor(chosen.num / chosen.need_num) : 0;
    if (!chosen || count === 0) TipsUtil.showTips('碎片数量不足，不能合成');
    else if (count === 1) GoodsManager.instance.m_item_compose_tos_req(chosen.oid);
    else this.dispatchEvent(ModuleCommand.OPEN_EQUIP_COMPOUND_BATCH_DIALOG, chosen);
  }
}

/** First those that the player came for, then what can be composed, then the most precious. */
function composableChips(): GoodsVO[] {
  // Keys from the most to the least important, the smaller value first. A condition that holds
  // becomes 1 and moves the chip back, so both are phrased as drawbacks. The colour is negated to
  // bring higher ones forward: 5 and 4 become -5 and -4. The type id settles what is still equal.
  const orderOf = (chip: GoodsVO) => [
    Number(chip.typeId !== EquipCompoundDialog.item_id),
    Number(chip.num < chip.need_num),
    -chip.color,
    chip.typeId,
  ];
  // Keys are computed once for each chip before sorting, not again at each comparison.
  return EquipDataCenter.instance
    .getSelectable(ItemConst.ITEM_KIND_EQUIP_CHIP)
    .filter(({ need_num }) => need_num > 0)
    .map((chip) => ({ chip, order: orderOf(chip) }))
    .sort((a, b) => compareInTurn(a.order, b.order))
    .map(({ chip }) => chip);
}

/**
 * Describes the equipment that the fragments turn into, not the fragments themselves: the compose
 * table leads from their type to the target's type, and a piece made from that type supplies the
 * lines. With no entry in the table the target is type 0.
 */
function attributesOfTarget({ typeId }: GoodsVO): string {
  const target = ConfigManager.cfg_item_composeCache.get(typeId)?.target_item_id ?? 0;
  const attributes = GoodsVO.GetVoByTypeId(target).getEquipBaseAttr();
  return attributes.map(({ line }) => line).join('　');
}
