import { UrlConfig } from '#core/UrlConfig';
import { StarItem2UI } from '#res/base/StarItem2UI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A large star of a row: lit, or empty where the entry has no data. */
export class StarListBigItem extends StarItem2UI {
  UpdateItem({ data }: UIListItemData<unknown, unknown>): void {
    this.soure.skin = `${UrlConfig.COMMON_PATH}${data ? 'star_1' : 'star_2'}.png`;
  }

  setGray(gray: boolean): void {
    this.soure.gray = gray;
  }
}
