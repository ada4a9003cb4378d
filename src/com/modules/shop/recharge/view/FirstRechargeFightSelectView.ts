import { ConfigManager } from '#core/config/ConfigManager';
import { FirstRechargeFightSelectViewUI } from '#res/recharge/FirstRechargeFightSelectViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FirstRechargeSelectItem } from './FirstRechargeSelectItem.ts';

type Demonstration = ConfigManager.cfg_fight_show;

/** The demonstration fights of a tier that has several. */
export class FirstRechargeFightSelectView extends FirstRechargeFightSelectViewUI {
  /** Called with the fight that the player has chosen. */
  onChoose!: (fight: Demonstration) => void;
  private fights!: UIList<FirstRechargeSelectItem>;

  protected override initUI(): void {
    const choose = ({ data }: UIListItemData<Demonstration>) => this.onChoose(data);
    this.fights = UIList.SetUIList(this, this.fightBox, FirstRechargeSelectItem, choose, false);
    this.fights.SetSpace(8);
    this.fights.isBoxCenter = true;
  }

  get count(): number {
    return this.fights.length;
  }

  /** Fights that the table doesn't know are left out. */
  show(ids: readonly number[]): void {
    this.fights.array = ids.flatMap((id) => ConfigManager.cfg_fight_showCache.get(id) ?? []);
  }
}
