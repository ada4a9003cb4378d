/*
 * Lets the player pick one held city and give it up after a confirmation. The choice is kept as a
 * city id, with 0 for none, because places in the list shift when it is drawn again. `choose` sets
 * it, `Refresh` drops it when the city is no longer held, and `giveUp` sends it to the server.
 */
import { GameConst } from '#core/constants/GameConst';
import { given, type None } from '#core/EventData';
import { WarManorWaiveDialogUI } from '#res/war/WarManorWaiveDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import type { p_war_family_city } from '../../wars/warsMessages.ts';
import { askForCities } from '../cityRewards.ts';
import { WarManorWaiveItem } from '../view/WarManorWaiveItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

/** The leader gives up a city of the legion. */
export class WarManorWaiveDialog extends WarManorWaiveDialogUI {
  private warType: number = GameConst.MATCH_TYPE_WAR;
  private cities!: UIList<WarManorWaiveItem>;
  private chosen = 0;

  protected override initUI(): void {
    this.cities = UIList.SetUIList(this, this.list, WarManorWaiveItem, this.choose, false);
    this.cities.SetSpace(9, 10);
    this.emptyTips.UpdateInfo('暂无领地');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.fangQiBtn, this.giveUp);
  }

  override onOpen(warType: number | None): void {
    this.warType = given(warType) ?? GameConst.MATCH_TYPE_WAR;
    // The rows get the kind of war before `Refresh` hands them their cities.
    this.cities.parameter = this.warType;
    const { isCrossServer, showName } = this.war.type;
    if (isCrossServer) this.titleTxt.text = showName;
    askForCities(this.warType);
    this.Refresh();
  }

  private get war(): WarState {
    return WarState.of(this.warType);
  }

  private choose({ data }: UIListItemData<p_war_family_city>): void {
    this.chosen = data.city_id;
    this.fangQiBtn.gray = false;
  }

  /** The order of the cities may have changed: the selection stays with the chosen city. */
  protected override Refresh(): void {
    const held = this.war.familyCities.filter(({ capture_time }) => capture_time > 0);
    // With cities 3, 7 and 9 held and 7 chosen, the place is 1; once city 3 is gone it is 0. If 7
    // itself is lost, the place is -1, which clears both the choice and the selection.
    const place = held.findIndex(({ city_id }) => city_id === this.chosen);
    if (place < 0) this.chosen = 0;
    this.fangQiBtn.gray = this.chosen === 0;
    this.cities.array = held;
    this.emptyTips.visible = held.length === 0;
    // Comes after the new array, since the place was counted in that list and not in the one
    // before.
    this.cities.SetIndex(place);
  }

  private giveUp(): void {
    // Both values are fixed at the click, so a refresh while the question is open can't change
    // which city is given up.
    const { chosen, warType: war_type } = this;
    const city = this.war.type.cityCfg.get(chosen);
    if (!city) {
      TipsUtil.showTips('没有选择城池');
      return;
    }
    const send = () => WarDataCenter.instance.m_wars_operate_tos_req(WarCodes.TYPE_GIVE_UP, chosen, { war_type });
    TipsUtil.showDialog(this, `是否放弃选中的城池【${city.name}】？`, '提示', send, { okName: '放弃城池' });
  }
}
