import { BuffDataVo } from '#battle/playback/BuffDataVo';
import { buffIconOf } from '#battle/role/BloodView';
import { BuffIconItemUI } from '#res/fight/BuffIconItemUI';
import type { UIListItemData } from '#ui/UIListItemData';

/** The icon of a buff. */
export class BuffIconItem extends BuffIconItemUI {
  UpdateItem({ data }: UIListItemData<BuffDataVo | number | null>): void {
    if (data) this.icon.skin = buffIconOf(data instanceof BuffDataVo ? data.buffType : data);
  }

  Clean(): void {}
}
