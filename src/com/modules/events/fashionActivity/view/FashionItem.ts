/*
 * Draws one list cell for a fashion: UpdateItem sets picture, name and worn mark, while the mark
 * of choice is switched separately through isSelect.
 */
import { UrlConfig } from '#core/UrlConfig';
import { FashioItemUI } from '#res/fashionActivity/FashioItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { type Fashion, isOwned, isWorn } from '../fashions.ts';

/** A fashion in the wardrobe. */
export class FashionItem extends FashioItemUI {
  UpdateItem({ data: fashion }: UIListItemData<Fashion>): void {
    this.rolepic.skin = `${UrlConfig.FASHION_ACTIVITY_UI_URL}card_${fashion.id}.png`;
    // A fashion the player doesn't own still appears, but in grey.
    this.rolepic.gray = !isOwned(fashion);
    this.txtName.text = fashion.name;
    this.apparelpic.visible = isWorn(fashion);
  }

  set isSelect(value: boolean) {
    this.choosepic.visible = value;
  }
}
