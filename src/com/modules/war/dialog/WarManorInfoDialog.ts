/*
 * Lists the captured cities of the legion and lets the player collect from them or give them up.
 * Opening sends a request but draws straight away from what the data centre already holds, so the
 * list can be out of date until a later redraw. Collecting sends a request too, and giving up only
 * opens another dialog; neither changes the list here.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WarManorInfoDialogUI } from '#res/war/WarManorInfoDialogUI';
import { RedPointMgr } from '#ui/RedPointMgr';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import { FamilyDataCenter } from '../../family/FamilyDataCenter.ts';
import { WarManorInfoItem } from '../view/WarManorInfoItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const war = () => WarDataCenter.instance;

/** The cities that the legion holds, and what has grown there since the player came last. */
export class WarManorInfoDialog extends WarManorInfoDialogUI {
  /**
   * The events that call for a new drawing; they matter because `onOpen` draws before its request
   * can have been answered.
   */
  static override readonly redrawsOn = [ModuleCommand.UPDATE_FAMILY_CITY_LIST, ModuleCommand.M_WAR_FAMILY_CITY_TOC];

  private cities!: UIList<WarManorInfoItem>;

  protected override initUI(): void {
    this.cities = UIList.SetUIList(this, this.list, WarManorInfoItem);
    this.cities.SetRepeat(3, 0);
    this.cities.SetSpace(9, 10);
    this.emptyTips.UpdateInfo('暂无领地');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.allLingQueBtn, () => war().m_war_family_city_fetch_tos_req(0, true));
    this.addOnClick(this, this.fangQiBtn, this.giveUp);
  }

  override onOpen(): void {
    war().m_wars_family_city_tos_req();
    this.Refresh();
  }

  protected override Refresh(): void {
    // A city without a capture time above 0 is left out, and also doesn't count for the empty
    // hint.
    const taken = war().family_citys.filter(({ capture_time }) => capture_time > 0);
    // Most accumulated hours first: 3, 10 and 7 become 10, 7, 3. The sorting works on a copy, so
    // `family_citys` keeps its order.
    this.cities.array = [...taken].sort((one, other) => other.acc_hour - one.acc_hour);
    this.emptyTips.visible = taken.length === 0;
    // Greyed but not disabled, so that a tap by an ordinary member still reaches `giveUp` and gets
    // the reason.
    this.fangQiBtn.gray = !this.isOwner;
    const isRipe = RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.WAR, WarDataCenter.RED_CITY_RAWARD);
    this.SetRedPoint(this.allLingQueBtn, isRipe);
  }

  private get isOwner(): boolean {
    return FamilyDataCenter.instance.myFamilyTitle === FamilyDataCenter.FAMILY_TITLE_OWNER;
  }

  /**
   * The order decides which hint appears: without cities everyone, even the owner, hears that
   * there are none, and only then does the title count. The number of cities is that of the last
   * drawing.
   */
  private giveUp(): void {
    if (this.cities.length === 0) TipsUtil.showTips('军团暂未占领城池');
    else if (!this.isOwner) TipsUtil.showTips('军团长才能放弃城池');
    else this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_WAIVE_DIALOG);
  }
}
