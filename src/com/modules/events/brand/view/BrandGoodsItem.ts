import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { BrandGoodsItemUI } from '#res/brand/BrandGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export interface Card {
  readonly typeId: number;
  /** How many the player has; without it the card is one to wish for. */
  readonly owned?: number;
}

/** A card to choose. */
export class BrandGoodsItem extends BrandGoodsItemUI {
  protected override initUI(): void {
    this.cell.mouseEnabled = false;
  }

  UpdateItem({ data: { typeId, owned } }: UIListItemData<Card>): void {
    this.cell.SetItemData(typeId);
    this.cell.SetGoodsNumStr(owned ? MoneyTransformUtil.MoneyFormat(owned) : '');
    this.cell.gray = owned === 0;
  }

  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }
}
