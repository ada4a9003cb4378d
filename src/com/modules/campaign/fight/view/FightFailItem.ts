import { iconOf, type ObtainPath } from '#modules/gear/itemTips/obtainPaths';
import { FightFailItemUI } from '#res/fightfail/FightFailItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A system in which the player can become stronger. */
export class FightFailItem extends FightFailItemUI {
  UpdateItem({ data }: UIListItemData<ObtainPath>): void {
    this.icon.skin = iconOf(data);
    this.nameTxt.text = data.systemName;
  }
}
