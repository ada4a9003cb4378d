import { GameHelperSelectItemUI } from '#res/gameHelper/GameHelperSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const faint = 0.4;

/** The mark of a picture, which shines while the picture shows. */
export class GameHelperSelectItem extends GameHelperSelectItemUI {
  set isSelect(isSelected: boolean) {
    this.alpha = isSelected ? 1 : faint;
  }

  UpdateItem(_picture: UIListItemData<string>, isSelected: boolean): void {
    this.isSelect = isSelected;
  }
}
