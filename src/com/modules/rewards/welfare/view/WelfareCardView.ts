import { ConfigManager } from '#core/config/ConfigManager';
import { WelfareCardViewUI } from '#res/welfare/WelfareCardViewUI';
import { UIList } from '#ui/lists/UIList';
import { WelfareDataCenter } from '../WelfareDataCenter.ts';
import { WelfareVipCardItem } from './WelfareVipCardItem.ts';

/** The month cards: those on offer, and those that the player has. */
export class WelfareCardView extends WelfareCardViewUI {
  private cards!: UIList<WelfareVipCardItem>;

  protected override initUI(): void {
    this.cards = UIList.SetUIList(this, this.listBox, WelfareVipCardItem);
    this.cards.SetSpace(0, 16);
    this.cards.isBoxSpread = true;
  }

  /** Lists the cards that the server sells: it tells their prices. */
  protected override Refresh(): void {
    this.cards.array = [...ConfigManager.cfg_fuli_yuekaCache.values()]
      .filter(({ yueka_type }) => WelfareDataCenter.instance.getVipCardVal(yueka_type))
      .sort((a, b) => a.sort - b.sort);
  }
}
