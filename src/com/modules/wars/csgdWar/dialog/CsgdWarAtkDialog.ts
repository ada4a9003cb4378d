/*
 * Lists the fightTips of the war that is current in CsgdWarDataCenter, or a notice that nothing is
 * under attack when there are none. Both are read again at each Refresh, and no request is sent
 * from here.
 */
import { CsgdWarAtkDialogUI } from '#res/csgdwar/CsgdWarAtkDialogUI';
import { UIList } from '#ui/lists/UIList';
import { WarState } from '../../wars/WarState.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { CsgdWarAtkItem } from '../view/CsgdWarAtkItem.ts';

/** The cities of the player's legion that need help in the current war. */
export class CsgdWarAtkDialog extends CsgdWarAtkDialogUI {
  private cities!: UIList<CsgdWarAtkItem>;

  protected override initUI(): void {
    this.cities = UIList.SetUIList(this, this.list, CsgdWarAtkItem);
    this.cities.SetSpace(0, 6);
    this.emptyTips.UpdateInfo('当前没有遭受攻击');
  }

  override onOpen(): void {
    this.Refresh();
  }

  protected override Refresh(): void {
    const { warType } = CsgdWarDataCenter.instance;
    const { fightTips } = WarState.of(warType);
    // The war type reaches the rows as the list's parameter, set ahead of the array that fills
    // them.
    this.cities.parameter = warType;
    this.cities.array = fightTips;
    this.emptyTips.visible = fightTips.length === 0;
  }
}
