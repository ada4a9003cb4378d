import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Sprite } from '#engine/display/Sprite';
import { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { HScrollBar, VScrollBar } from '#engine/ui/ScrollBar';
import { overGold, showPayable } from './controls/showPayable.ts';
import { tipsHooks } from './tips/tipsHooks.ts';

/** Item icons have an empty edge, over which the price may stand. */
const iconOverlap = 4;

/** What the auto-hide asks of a dialog; the battle layer has only some of it. */
interface Hideable extends Sprite {
  readonly isFullScreen?: boolean;
  /** Its ground is still on its way: what lies below shows until then. */
  readonly isGroundMissing?: boolean;
  /** Held dialogs and those that ask for it stay visible under a full-screen one. */
  readonly _hold_?: boolean;
  readonly _visible_?: boolean;
}

/** Hides what a full-screen dialog covers, so that only what can be seen is drawn; and small helps for screens. */
export class UIUtil {
  /** The idle screen has hidden all dialogs by itself: the auto-hide leaves them alone. */
  static isHideAllUi = false;
  private static readonly autoHideDialogList = new Set<Hideable>();
  /** Hidden by the auto-hide. What a screen hides itself is the screen's own business. */
  private static readonly hidden = new Set<Hideable>();

  // ---- auto-hide ----

  static setIsDialogAutoHide(dialog: Hideable, isAutoHide: boolean): void {
    if (GlobalConfig.isYeGame) return;
    if (isAutoHide) {
      UIUtil.autoHideDialogList.add(dialog);
    } else if (UIUtil.autoHideDialogList.delete(dialog)) {
      UIUtil.hidden.delete(dialog);
      dialog.visible = true;
    }
  }

  /** A full-screen dialog came, went, or left the screen for a while. */
  static onDialogOpenOrClose(dialog: Hideable): void {
    if (dialog.destroyed) UIUtil.forget(dialog);
    if (dialog.isFullScreen) UIUtil.hideCovered();
  }

  /** Only what can be seen stays visible. */
  static hideCovered(): void {
    if (UIUtil.isHideAllUi || GlobalConfig.isYeGame) return;
    const top = dialogs.topDialog((one: Hideable) => one.isFullScreen === true && !one.isGroundMissing);
    for (const one of UIUtil.autoHideDialogList) {
      if (one.destroyed) UIUtil.forget(one);
      else if (top && liesBelow(one, top)) UIUtil.hide(one);
      else UIUtil.endHiding(one);
    }
  }

  /** Shows again what the auto-hide has hidden. An opening dialog does it first: its own hooks may hide it anew. */
  static endHiding(dialog: Hideable): void {
    if (UIUtil.hidden.delete(dialog)) dialog.visible = true;
  }

  private static hide(dialog: Hideable): void {
    if (!dialog.visible) return;
    dialog.visible = false;
    UIUtil.hidden.add(dialog);
  }

  private static forget(dialog: Hideable): void {
    UIUtil.autoHideDialogList.delete(dialog);
    UIUtil.hidden.delete(dialog);
  }

  // ---- questions ----

  static checkIsDialogOpened(dialogName: string): boolean {
    return dialogs.topDialog((dialog) => dialog.name === dialogName) !== null;
  }

  /** Whether neither the node nor one of so many of its parents is hidden. */
  static checkSpriteVisible(target: Sprite, checkParentNum: number): boolean {
    if (!target.visible) return false;
    return checkParentNum <= 0 || !target.parent || UIUtil.checkSpriteVisible(target.parent, checkParentNum - 1);
  }

  /** The names from the node's dialog down to the node, joined by "_". */
  static getViewPathNameUntilBaseDialog(node: Sprite): string {
    if (node instanceof Dialog || !node.parent) return node.name;
    return `${UIUtil.getViewPathNameUntilBaseDialog(node.parent)}_${node.name}`;
  }

  // ---- building ----

  /** The name of an item or a hero, in the colour of its quality: the label should be bold. */
  static showName(label: Label, { name, color }: { readonly name: string; readonly color: number }): void {
    label.text = name;
    label.color = ColorUtil.GetQualityToColor(color);
  }

  /** A box in which a list scrolls: 1 for sideways, 2 for up and down. */
  static createBoxWithScrollBar(scrollBarType: number): Box {
    const box = new Box();
    if (scrollBarType === 1) box.addChild(Object.assign(new HScrollBar(), { name: 'bar', left: 0, right: 0 }));
    if (scrollBarType === 2) box.addChild(Object.assign(new VScrollBar(), { name: 'bar', top: 0, bottom: 0 }));
    return box;
  }

  /**
   * Writes a price on a buy button: icon and amount together in its middle, money and free offers without an icon. While the
   * player has too little for it, the amount is red and the button grey.
   */
  static setPayButtonUiByPriceType(
    btnBuy: Button,
    imgCost: Image,
    labCost: Label,
    price_type: number,
    price: number,
  ): void {
    UIUtil.setPayButtonUiByShownPrice(btnBuy, imgCost, labCost, price_type, GameValues.gold(price, price_type));
  }

  /** `setPayButtonUiByPriceType` for amounts that are as players see them already, as those of shops are. */
  static setPayButtonUiByShownPrice(
    btnBuy: Button,
    imgCost: Image,
    labCost: Label,
    price_type: number,
    price: number,
  ): void {
    const isPlain = price === 0 || price_type === ItemConst.COST_RMB;
    imgCost.visible = !isPlain;
    const isPayable = isPlain || tipsHooks.items.GetGoodsNumByTypeId(price_type) >= price;
    showPayable(labCost, btnBuy, isPayable, overGold);
    if (isPlain) {
      labCost.text = price === 0 ? '免 费' : `${price}元`;
      labCost.x = (btnBuy.width - labCost.width) / 2;
      return;
    }
    imgCost.skin = UrlConfig.getGoodsIconByTypeId(price_type);
    labCost.text = String(price);
    imgCost.x = (btnBuy.width - imgCost.width - labCost.width) / 2;
    labCost.x = imgCost.x + imgCost.width - iconOverlap;
  }
}

/** Held dialogs, and those that ask for it, stay in sight wherever they lie. */
function liesBelow(one: Hideable, top: Dialog): boolean {
  if (one === top || one._visible_ || one._hold_) return false;
  if (one.zOrder !== top.zOrder) return one.zOrder < top.zOrder;
  return dialogs.getChildIndex(one) < dialogs.getChildIndex(top);
}
