/*
 * Lists the bosses that HeroCollectDataCenter gives, which are those with an attribute to win,
 * sorted by day. The list is built once and filled on opening.
 */
import { HeroCollectMissionAttrDialogUI } from '#res/heroCollect/HeroCollectMissionAttrDialogUI';
import { UIList } from '#ui/lists/UIList';
import { HeroCollectDataCenter } from '../HeroCollectDataCenter.ts';
import { HeroCollectMissionAttrItem } from '../view/HeroCollectMissionAttrItem.ts';

/** What each boss brings when he is beaten. */
export class HeroCollectMissionAttrDialog extends HeroCollectMissionAttrDialogUI {
  private bosses!: UIList<HeroCollectMissionAttrItem>;

  protected override initUI(): void {
    this.bosses = UIList.SetUIList(this, this.boxAttrList, HeroCollectMissionAttrItem);
    this.bosses.SetSpace(0, 10);
  }

  override onOpen(): void {
    this.bosses.array = HeroCollectDataCenter.instance.bosses;
  }
}
