import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GmShopBuyTipDialogUI } from '#res/cmd/GmShopBuyTipDialogUI';
import { CmdDataCenter } from '../CmdDataCenter.ts';

const addItem = 'j5_add_item';
/**
 * The highest count that can be typed. Five million times as many, as the largest button adds, is still written as a
 * whole number.
 */
const mostAtOnce = 1_800_000_000;

/** Asks how many of an item are wanted. It stays open for more. */
export class GmShopBuyTipDialog extends GmShopBuyTipDialogUI {
  private shopItem!: GoodsVO;
  private buyNum = 1;

  protected override initData(goods: GoodsVO): void {
    this.isTopDialog = true;
    this.shopItem = goods;
  }

  protected override initUI(): void {
    this.goodItem.SetData(this.shopItem);
    this.txtName.text = this.shopItem.name;
    this.txtName.color = ColorUtil.GetQualityToColor(this.shopItem.item.color);
    this.setCount(1);
  }

  protected override addClick(): void {
    const steps = [
      [this.btnSub10, -10],
      [this.btnSub, -1],
      [this.btnAdd, 1],
      [this.btnAdd10, 10],
    ] as const;
    const add = (step: number) => this.setCount(this.buyNum + step);
    for (const [button, step] of steps) this.addOnClick(this, button, () => add(step), EventType.CLICK, null, 0);
    const buys = [
      [this.btnBuy, 1],
      [this.btnBuy500, 500],
      [this.btnBuy50000, 50_000],
      [this.btnBuy5000000, 5_000_000],
    ] as const;
    for (const [button, times] of buys) this.addOnClick(this, button, () => this.buy(times));
    // What is typed takes the place of the count, and an empty field waits for it.
    this.inputNum.on(EventType.FOCUS, this.inputNum, this.inputNum.select);
    this.inputNum.on(EventType.INPUT, this, this.onTyped);
    this.inputNum.on(EventType.BLUR, this, () => this.setCount(this.buyNum));
  }

  private onTyped(): void {
    const count = Number.parseInt(this.inputNum.text, 10);
    this.setCount(count || 1);
    if (!count) this.inputNum.text = '';
  }

  protected override Refresh(): void {
    this.txtHasNum.text = `拥有：${GoodsManager.instance.GetGoodsNumByTypeId(this.shopItem.typeId)}`;
  }

  private setCount(count: number): void {
    this.buyNum = Math.max(1, Math.min(count, mostAtOnce));
    this.inputNum.text = String(this.buyNum);
  }

  private buy(times: number): void {
    CmdDataCenter.instance.requestGmCmd(addItem, `${this.shopItem.typeId}|${this.buyNum * times}`);
  }
}
