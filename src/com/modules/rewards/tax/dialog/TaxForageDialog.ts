import { GameConst } from '#core/constants/GameConst';
import { TaxDataCenter } from '../TaxDataCenter.ts';
import { TaxDialog } from './TaxDialog.ts';

const helpPage = 57;

/** Where forage is collected. */
export class TaxForageDialog extends TaxDialog {
  protected override initUI(): void {
    super.initUI();
    this.titleTxt.text = '粮草征收';
    this.helpbtn.label = String(helpPage);
    this.labTips.visible = this.labRefresh.visible = false;
  }

  protected override get kind(): number {
    return TaxDataCenter.TYPE_TAX_FORAGE;
  }

  protected override ask(): void {
    TaxDataCenter.instance.m_tax_forage_info_tos();
  }

  override getShowItemID1(): number {
    return GameConst.ITEM_TYPE_FORAGE;
  }

  protected override Refresh(): void {
    this.showWays(TaxDataCenter.instance.forageInfoList);
  }
}
