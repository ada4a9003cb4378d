/*
 * Takes the idle pass when the dialog opens, shows its drops in a box of their own, and derives
 * from it the later passes whose drops fill the list.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { GuaJiDropOutDialogUI } from '#res/guaJi/GuaJiDropOutDialogUI';
import { UIList } from '#ui/lists/UIList';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { GuaJiDropOutItem } from '../view/GuaJiDropOutItem.ts';

const step = 10;
const previews = 5;

/** What the heroes find now, and on the next tens of passes. */
export class GuaJiDropOutDialog extends GuaJiDropOutDialogUI {
  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  override onOpen(): void {
    const pass = GuaJiDataCenter.instance.idlePass?.id ?? 1;
    // Multiples of ten strictly above the pass: 37 gives 40 to 80, and 40 itself starts at 50.
    const next = Array.from({ length: previews }, (_, index) => step * (Math.floor(pass / step) + index + 1));
    const list = UIList.SetUIList(this, this.listBox, GuaJiDropOutItem);
    list.SetSpace(0, 10);
    list.isBoxSpread = true;
    // Counts rows as if pass ids ran from 1 without gaps. Near the end of the campaign the list
    // gets shorter, and finally empty.
    list.array = next.filter((coming) => coming <= ConfigManager.cfg_main_battleCache.size);
    this.curBox.addChild(new GuaJiDropOutItem()).show(pass, '当前关卡掉落');
  }
}
