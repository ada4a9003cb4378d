import { UrlConfig } from '#core/UrlConfig';
import { FamilyLogDialogUI } from '#res/family/FamilyLogDialogUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyGiftLogItem } from '../view/FamilyGiftLogItem.ts';

/** The members who have sent the player gifts. */
export class FamilyGiftLogDialog extends FamilyLogDialogUI {
  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  /** Replaces the tabs of the usual log, which this one doesn't have. */
  protected override initUI(): void {
    this.sheet.top = 116;
    this.boxLog.top = 136;
  }

  override onOpen({ array }: { array: readonly string[] }): void {
    this.topIns.title = '获赠记录';
    this.emptyView.UpdateInfo('主公,暂时还没获赠记录哦~');
    this.emptyView.visible = array.length === 0;
    const gifts = UIList.SetUIList(this, this.boxLog, FamilyGiftLogItem);
    gifts.SetSpace(0, 10);
    gifts.array = array;
  }
}
