/*
 * Draws one cell of a buff list: a string is written as text with the icon hidden, while a
 * `BuffDataVo` or a bare buff type chooses the icon's skin.
 */
import { BuffDataVo } from '#battle/playback/BuffDataVo';
import { buffIconOf } from '#battle/role/BloodView';
import { BuffIconItemUI } from '#res/fight/BuffIconItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** The icon of a buff, or how many there are besides. */
export class BuffIconItem extends BuffIconItemUI {
  UpdateItem({ data }: UIListItemData<BuffDataVo | number | string | null>): void {
    const isBuff = typeof data !== 'string';
    this.moreTxt.text = isBuff ? '' : data;
    this.icon.visible = isBuff;
    if (isBuff && data) this.icon.skin = buffIconOf(data instanceof BuffDataVo ? data.buffType : data);
  }

  Clean(): void {}
}
