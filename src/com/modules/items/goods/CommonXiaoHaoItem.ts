import { type GoodsCell, goodsCell } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { CommonXiaoHaoItemUI } from '#res/common/CommonXiaoHaoItemUI';
import { TipsUtil } from '#ui/TipsUtil';
import { GoodsChangeManager } from '../bag/GoodsChangeManager.ts';
import { GoodsManager } from '../bag/GoodsManager.ts';
import { GoodsVO } from './GoodsVO.ts';

/** What an action costs, under its button: what the player has of it, and what it takes. */
export class CommonXiaoHaoItem extends CommonXiaoHaoItemUI {
  typeId!: number;
  expend!: number;
  /** The sign leads to where the item comes from instead of to its tip. */
  isNotShowTips!: boolean;

  protected override initData(): void {
    this.typeId = this.expend = 0;
    this.isNotShowTips = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.addBtn, this.onShowGoods);
    this.addOnClick(this, this.costIcon, this.showTips);
  }

  /** The player has enough. */
  get isSatisfy(): boolean {
    return this.owned >= this.expend;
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

  /** The cost of a table's cell. Where there is none it hides, and answers false. */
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
    // The strip is dark.
    this.valTxt.color = this.isSatisfy ? ColorUtil.FONT_WHITE2 : ColorUtil.FONT_RED_ITEM;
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
 * Shows what is to be paid together, from the first of the row's cells on. Further ones come where the scene has too few.
 * Answers whether the player lacks any of it.
 */
export function showPrices(first: CommonXiaoHaoItem, prices: readonly GoodsCell[]): boolean {
  const row = first.parent!;
  const cells = row.children.filter((child) => child instanceof CommonXiaoHaoItem);
  while (cells.length < prices.length) {
    const cell = row.addChild(new CommonXiaoHaoItem());
    cell.isNotShowTips = first.isNotShowTips;
    cells.push(cell);
  }
  for (const [place, cell] of cells.entries()) {
    const price = prices[place];
    cell.visible = price !== undefined;
    if (price) cell.setData(price.typeId, price.num);
  }
  return isLacking(...cells);
}

const missingOf = (costs: readonly CommonXiaoHaoItem[]) =>
  costs.find(({ visible, isSatisfy }) => visible && !isSatisfy);

/**
 * Whether the player lacks something of a price. Buttons in colour are ready: one that can't be paid for is grey, and
 * still takes taps, to lead to what is missing.
 */
export const isLacking = (...costs: readonly CommonXiaoHaoItem[]): boolean => missingOf(costs) !== undefined;

/** Leads to what is missing; answers whether the player has enough. */
export function hasEnough(...costs: readonly CommonXiaoHaoItem[]): boolean {
  const missing = missingOf(costs);
  if (missing) TipsUtil.ShowPathTypeIdToTips(missing.typeId, true);
  return !missing;
}
