import { type GoodsCell, goodsCell } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import type { Button } from '#engine/ui/Button';
import { CommonXiaoHaoItemUI } from '#res/common/CommonXiaoHaoItemUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { GoodsChangeManager } from '../bag/GoodsChangeManager.ts';
import { GoodsManager } from '../bag/GoodsManager.ts';
import { GoodsVO } from './GoodsVO.ts';

/** What an action costs, under its button: what the player has of it, and what it takes. */
export class CommonXiaoHaoItem extends CommonXiaoHaoItemUI {
  typeId!: number;
  expend!: number;
  /** Whether the plus sign leads to where the item comes from, instead of to its tip. */
  isNotShowTips!: boolean;
  /** The buttons at which the cost is paid. */
  buttons!: readonly Button[];

  protected override initData(): void {
    this.typeId = this.expend = 0;
    this.isNotShowTips = false;
    this.buttons = [];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.addBtn, this.onShowGoods);
    this.addOnClick(this, this.costIcon, this.showTips);
  }

  /** Whether the player has enough. */
  get isSatisfy(): boolean {
    return this.owned >= this.expend;
  }

  override get visible(): boolean {
    return super.visible;
  }

  override set visible(value: boolean) {
    super.visible = value;
    this.showReadiness();
  }

  /**
   * Names the buttons at which the cost is paid. They are grey while the player has too little, and still take taps, to
   * lead him to more. What else may hinder is for their screen to say, by `gray`.
   */
  payAt(...buttons: readonly Button[]): void {
    this.buttons = buttons;
    this.showReadiness();
  }

  private showReadiness(): void {
    for (const button of this.buttons) button.greyFor(this, this.isLacking);
  }

  /** Whether the cost is shown, and the player has too little. */
  get isLacking(): boolean {
    return this.visible && !this.isSatisfy;
  }

  private get owned(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(this.typeId);
  }

  setData(typeId: number, expend: number): void {
    if (typeId !== this.typeId) this.follow(typeId);
    this.expend = expend;
    this.costIcon.skin = UrlConfig.getGoodsIconByTypeId(typeId);
    this.setTxt();
  }

  /** Shows the cost of a table's cell. If that is empty, this hides and returns false. */
  setCell(cell = ''): boolean {
    const cost = goodsCell(cell);
    this.visible = cost !== undefined;
    if (cost) this.setData(cost.typeId, cost.num);
    return this.visible;
  }

  private follow(typeId: number): void {
    GoodsChangeManager.ins.removeItemChangeAllByCaller(this);
    this.typeId = typeId;
    GoodsChangeManager.ins.addItemChangeListener(typeId, this, this.setTxt);
  }

  setTxt(): void {
    if (this.typeId === 0) return;
    this.valTxt.text = [this.owned, this.expend]
      .map((amount) => MoneyTransformUtil.MoneyFormat(amount, false))
      .join('/');
    // These colours can be read on the dark strip.
    this.valTxt.color = this.isSatisfy ? ColorUtil.FONT_WHITE2 : ColorUtil.FONT_RED_ITEM;
    this.showReadiness();
  }

  private onShowGoods(): void {
    if (this.typeId <= 0) return;
    if (this.isNotShowTips) TipsUtil.ShowPathGoodsVoToTips(GoodsVO.GetVoByTypeId(this.typeId));
    else this.showTips();
  }

  private showTips(): void {
    if (this.typeId > 0) TipsUtil.ShowGoodsVoToTips(GoodsVO.GetVoByTypeId(this.typeId));
  }
}

/**
 * Shows several costs that are paid together, in the row of the first cell and at its buttons. Cells that the scene
 * lacks are added.
 */
export function showPrices(first: CommonXiaoHaoItem, prices: readonly GoodsCell[]): void {
  const row = first.parent!;
  const cells = row.children.filter((child) => child instanceof CommonXiaoHaoItem);
  while (cells.length < prices.length) {
    const cell = row.addChild(new CommonXiaoHaoItem());
    cell.isNotShowTips = first.isNotShowTips;
    cells.push(cell);
  }
  for (const [place, cell] of cells.entries()) {
    const price = prices[place];
    cell.payAt(...first.buttons);
    cell.visible = price !== undefined;
    if (price) cell.setData(price.typeId, price.num);
  }
}

/** Whether the player has enough of everything; if not, leads him to what is missing. */
export function hasEnough(...costs: readonly CommonXiaoHaoItem[]): boolean {
  const missing = costs.find(({ isLacking }) => isLacking);
  if (missing) TipsUtil.ShowPathTypeIdToTips(missing.typeId, true);
  return !missing;
}
