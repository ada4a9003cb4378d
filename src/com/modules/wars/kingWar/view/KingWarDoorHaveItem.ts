/*
 * Draws one city of the legion as a list row and lets the leader give it up. UpdateItem stores the
 * row's city, giveUp reads it back on a click, and the request goes out only once the player
 * confirms.
 */
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { KingWarDoorHaveItemUI } from '#res/kingWar/KingWarDoorHaveItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { cityPicture } from '../../war/cityRewards.ts';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import type { WarCityVO } from '../../wars/WarCityVO.ts';
import { WarCodes } from '../../wars/WarCodes.ts';

const isLeader = () => FamilyDataCenter.instance.isOwner;

/** A gate of the legion's. */
export class KingWarDoorHaveItem extends KingWarDoorHaveItemUI {
  private gate!: WarCityVO | null;

  protected override initData(): void {
    this.gate = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.fangQiBtn, this.giveUp);
  }

  UpdateItem({ data: gate }: UIListItemData<WarCityVO>): void {
    this.gate = gate;
    this.nameTxt.text = gate.cfgCity?.name ?? '';
    this.doorIcon.skin = cityPicture(gate.cfgCity);
    // Grey is only a hint; giveUp checks the leader again, so a change since drawing still counts.
    this.fangQiBtn.gray = !isLeader();
  }

  private giveUp(): void {
    if (!isLeader()) {
      TipsUtil.showTips('军团长才能放弃城池');
      return;
    }
    // Read before the dialog opens, so that confirming gives up the city named in the question
    // even if the row was refilled meanwhile.
    const { city_id, war_type, cfgCity } = this.gate!;
    const send = () => WarDataCenter.instance.m_wars_operate_tos_req(WarCodes.TYPE_GIVE_UP, city_id, { war_type });
    const name = cfgCity ? `【${cfgCity.name}】` : '';
    TipsUtil.showDialog(this, `是否放弃城池${name}？`, '提示', send, { okName: '放弃城池' });
  }
}
