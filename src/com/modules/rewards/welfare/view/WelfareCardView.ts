import { ConfigManager } from '#core/config/ConfigManager';
import { WelfareCardViewUI } from '#res/welfare/WelfareCardViewUI';
import { UIList } from '#ui/lists/UIList';
import { WelfareDataCenter } from '../WelfareDataCenter.ts';
import { WelfareVipCardItem } from './WelfareVipCardItem.ts';

/** Month cards: the ones on offer, and those that pay out each day. */
export class WelfareCardView extends WelfareCardViewUI {
  private cards!: UIList<WelfareVipCardItem>;

  protected override initUI(): void {
    this.cards = UIList.SetUIList(this, this.listBox, WelfareVipCardItem);
    this.cards.SetSpace(0, 16);
    this.cards.isBoxSpread = true;
  }

  /** The server names the price: cards that it doesn't know aren't on offer. */
  protected override Refresh(): void {
    this.cards.array = [...ConfigManager.cfg_fuli_yuekaCache.values()]
      .filter(({ yueka_type }) => WelfareDataCenter.instance.getVipCardVal(yueka_type))
      .sort((a, b) => a.sort - b.sort);
  }
}
