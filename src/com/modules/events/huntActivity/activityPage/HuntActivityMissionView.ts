/*
 * Puts the hunt's missions on the shared mission page, under the poster of the running theme.
 * Missions, end time and theme all come from the data centre, which has them from the messages of
 * the server.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ActivityMissionPage } from '../../activity/ActivityMissionPage.ts';
import { HuntActivityDataCenter } from '../HuntActivityDataCenter.ts';
import { HuntActivityMissionItem } from '../view/HuntActivityMissionItem.ts';
import { HuntActivityThemeView } from '../view/HuntActivityThemeView.ts';

/** The missions of the hunt. */
export class HuntActivityMissionView extends ActivityMissionPage {
  static readonly subTypes = [ActSubType.HUNT_TAB_10202];
  private theme!: HuntActivityThemeView;

  protected override initUI(): void {
    super.initUI();
    this.theme = this.addChild(new HuntActivityThemeView());
  }

  protected override Refresh(): void {
    super.Refresh();
    const info = HuntActivityDataCenter.instance.getInfo(this.subType);
    // Until this tab's info has come, the poster stays as it is, and `missions` gives an empty
    // list.
    if (info) this.theme.show(this.imgBg, info.theme_type, this.subType, info.rewards);
  }

  protected override get rowType() {
    return HuntActivityMissionItem;
  }

  protected override get missions() {
    return HuntActivityDataCenter.instance.missions;
  }

  protected override get endTime(): number {
    return HuntActivityDataCenter.instance.endTime;
  }
}
