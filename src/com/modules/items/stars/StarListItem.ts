import { UrlConfig } from '#core/UrlConfig';
import { StarItemUI } from '#res/base/StarItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** One star of a row: lit, or empty where the entry has no data. */
export class StarListItem extends StarItemUI {
  UpdateItem({ data }: UIListItemData<unknown, unknown>): void {
    this.soure.skin = `${UrlConfig.COMMON_PATH}${data ? 'star_1' : 'star_2'}.png`;
  }

  setGray(gray: boolean): void {
    this.soure.gray = gray;
  }
}
