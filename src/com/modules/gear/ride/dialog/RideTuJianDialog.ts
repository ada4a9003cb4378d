/*
 * Shows two progress bars, one for levels and one for stars, above the attributes that the active
 * entries give. Opening draws what RideDataCenter already knows and then asks the server for the
 * current state. Refresh reads everything anew, so it can be called at any time once initUI has
 * made the bars and the list.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { CommonAttrBaseItem } from '#modules/items/common/CommonAttrBaseItem';
import { RideTuJianDialogUI } from '#res/ride/RideTuJianDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { RideDataCenter } from '../RideDataCenter.ts';

const { TYPE_TUJIAN_LEVEL, TYPE_TUJIAN_STAR } = RideDataCenter;

/** How far both parts of the mounts' book have come, and what they give together. */
export class RideTuJianDialog extends RideTuJianDialogUI {
  private levels!: UIProgressBar;
  private stars!: UIProgressBar;
  private attributes!: UIList<CommonAttrBaseItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.levels = UIProgressBar.SetUIProgressBar(this, this.expBar1);
    this.stars = UIProgressBar.SetUIProgressBar(this, this.expBar2);
    this.attributes = UIList.SetUIList(this, this.listBox, CommonAttrBaseItem);
    this.attributes.SetSpace(60, 18);
    // Collecting stars isn't open yet.
    this.box2.disabled = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.box1, () => this.dispatchEvent(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_DIALOG));
  }

  override onOpen(): void {
    this.Refresh();
    RideDataCenter.instance.m_ride_tujian_info_tos();
  }

  protected override Refresh(): void {
    const rides = RideDataCenter.instance;
    const attributes = rides.GetRideTuJianActiveAttr();
    // The plain names levels and stars are the config tables here, while this.levels and
    // this.stars are the bars. The size of a table is the full length of its bar: 3 active entries
    // out of 20 fill it to 3 of 20.
    const { cfg_ride_tujian_levelSingleCache: levels, cfg_ride_tujian_starSingleCache: stars } = ConfigManager;
    this.levels.SetValue(rides.GetRideTuJianActiveNum(TYPE_TUJIAN_LEVEL), levels.size);
    this.stars.SetValue(rides.GetRideTuJianActiveNum(TYPE_TUJIAN_STAR), stars.size);
    this.attributes.array = attributes;
    this.noAttrTxt.visible = attributes.length === 0;
    this.SetRedPoint(this.box1, rides.CheckTuJianLevelSum(), this.box1.width - 30, 0);
  }
}
