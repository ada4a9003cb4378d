/*
 * Shows the legion's cities in one war, collects what has grown there and leads on to giving a
 * city up. `onOpen` chooses the war and asks for its cities; `Refresh` draws them from
 * `familyCities`. That list can also hold lost cities with yield left over, told apart by a
 * `capture_time` of 0: they get no row, but the sum mentions them.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { WarManorInfoDialogUI } from '#res/war/WarManorInfoDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { showWarCity } from '../../wars/teamOrders.ts';
import { WarState } from '../../wars/WarState.ts';
import { askForCities, collectYield, showGrown } from '../cityRewards.ts';
import { WarManorInfoItem } from '../view/WarManorInfoItem.ts';

/** The cities that the legion holds, and what has grown there since the player came last. */
export class WarManorInfoDialog extends WarManorInfoDialogUI {
  private war: WarState = WarState.of(GameConst.MATCH_TYPE_WAR);
  private cities!: UIList<WarManorInfoItem>;

  protected override initUI(): void {
    this.cities = UIList.SetUIList(this, this.list, WarManorInfoItem);
    this.cities.keepPlacesBy(({ city_id }) => city_id);
    this.cities.SetSpace(9, 10);
    // The war is read at the click, not here, so the button follows the war of the latest opening.
    this.emptyTips.UpdateInfo('暂无领地', true, '前往攻城', this, () =>
      showWarCity(this.war.type.warType, this.war.bornCityId),
    );
  }

  protected override addClick(): void {
    this.addOnClick(this, this.allLingQueBtn, () => collectYield(this.war.type.warType));
    this.addOnClick(this, this.fangQiBtn, this.giveUp);
  }

  override onOpen({ war_type = GameConst.MATCH_TYPE_WAR }: { readonly war_type?: number }): void {
    this.war = WarState.of(war_type);
    this.cities.parameter = war_type;
    askForCities(war_type);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { familyCities } = this.war;
    const taken = familyCities.filter(({ capture_time }) => capture_time > 0);
    const hasLeft = familyCities.some(({ capture_time, acc_hour }) => capture_time === 0 && acc_hour > 0);
    // The city with the most hours comes first: 8 hours stand above 3.
    this.cities.array = [...taken].sort((one, other) => other.acc_hour - one.acc_hour);
    this.emptyTips.visible = taken.length === 0;
    this.allLingQueBtn.gray = !showGrown(this, this.war.type.warType);
    // This adds to the text instead of setting it, so it has to come after `showGrown`, which is
    // handed this dialog.
    if (hasLeft) this.sumTxt.text += '（含失守城池）';
    this.sumBox.visible = familyCities.length > 0;
    // The button is only greyed for other members, and `giveUp` tells them why it does nothing for
    // them.
    this.fangQiBtn.gray = !this.isOwner;
    this.fangQiBtn.visible = !this.war.type.isCrossServer;
    if (this.war.type.isCrossServer) this.titleTxt.text = this.war.type.showName;
    this.SetRedPoint(this.allLingQueBtn, this.war.ripeCities > 0);
  }

  private get isOwner(): boolean {
    return FamilyDataCenter.instance.isOwner;
  }

  private giveUp(): void {
    // Counts the rows, so lost cities with yield left over don't count as cities to give up.
    if (this.cities.length === 0) TipsUtil.showTips('军团暂未占领城池');
    else if (!this.isOwner) TipsUtil.showTips('军团长才能放弃城池');
    else this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_WAIVE_DIALOG);
  }
}
