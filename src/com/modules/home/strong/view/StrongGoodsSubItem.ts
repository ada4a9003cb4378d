/*
 * Lays out one way and, on a tap, runs its `go`, closing the guide if that succeeds.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { StrongGoodsSubItemUI } from '#res/strong/StrongGoodsSubItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { Way } from '../waysOf.ts';

/** Around a row's text. */
const edge = 20;

/** A way to grow. Who takes it leaves the guide. */
export class StrongGoodsSubItem extends StrongGoodsSubItemUI {
  private way!: Way;

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () => {
      // A false answer leaves the guide open, so the player can choose another way.
      if (this.way.go?.()) this.dispatchEvent(ModuleCommand.CLOSE_STRONG_DIALOG);
    });
  }

  UpdateItem({ data: way }: UIListItemData<Way>): void {
    this.way = way;
    this.iconImg.skin = way.icon;
    this.nameTxt.innerHTML = way.name;
    this.nameTxt.centerY = way.desc ? -24 : 0;
    this.descTxt.text = way.desc;
    const left = way.icon ? 74 : edge;
    const right = way.go ? 134 : edge;
    this.nameTxt.left = left;
    // With icon and button the name loses 74 + 134 = 208 of the width, without them 40.
    this.nameTxt.width = this.width - left - right;
    this.btnGo.visible = way.go !== null;
  }
}
