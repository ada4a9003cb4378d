import { Tween } from '#engine/core/Tween';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { ForgeDaChengItemUI } from '#res/forge/ForgeDaChengItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An attribute of a master before and after he has become a greater one. */
export interface MasterGain {
  readonly before: FightAttrVO | undefined;
  readonly now: FightAttrVO;
}

const unfoldMs = 200;

/** An attribute of a greater master. The row unfolds after those above it. */
export class ForgeDaChengItem extends ForgeDaChengItemUI {
  UpdateItem({ index, data: { before, now } }: UIListItemData<MasterGain>): void {
    const old = before?.val ?? 0;
    this.curAttr.text = `${now.name}：+${FightAttrVO.formatVal(old, now.val_type)}`;
    this.nextAttr.text = `+${now.valString}`;
    this.addAttr.text = FightAttrVO.formatVal(now.val - old, now.val_type);
    Tween.clearAll(this.body);
    this.body.scaleY = 0;
    Tween.to(this.body, { scaleY: 1 }, unfoldMs, { delay: unfoldMs * (index + 1) });
  }
}
