/*
 * Draws one piece of city news and leads to where it happens when tapped. `UpdateItem` remembers
 * the position of the row, and `go` chooses the way by it: casting, the tavern or the patrol page
 * of this same dialog. Positions outside `Place` are shown as plain news.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { CityActInfoItemUI } from '#res/cityAct/CityActInfoItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CityActDataCenter } from '../CityActDataCenter.ts';

const Place = { Casting: 1, Tavern: 2, Patrol: 3 } as const;
/**
 * Decides whether the way text is shown, while `go` has a branch for each place. A new place needs
 * both: with only an entry in `Place`, its text would invite a tap that does nothing.
 */
const places: readonly number[] = Object.values(Place);
const jackpot = 188_888;

interface News {
  readonly row: ConfigManager.cfg_city_act_look;
  /** The number in this news; undefined if the server hasn't told one. */
  readonly count: number | undefined;
}

/** Some news, and the way to where they happen. */
export class CityActInfoItem extends CityActInfoItemUI {
  private position!: number;

  protected override addClick(): void {
    this.addOnClick(this, this, this.go);
  }

  UpdateItem({ data: { row, count } }: UIListItemData<News>): void {
    const { position_id: place, content, is_show } = row;
    this.position = place;
    this.imgBg.skin = UrlConfig.getResUIUrl('cityAct', `city_look_${place}.png`);
    // Needs both the row's consent and a number from the server. A count of 0 is a told number and
    // appears as x0; only undefined hides it.
    this.shownum.visible = is_show > 0 && count !== undefined;
    this.imgLimit.skin = `cityAct/city_look_icon_${place}.png`;
    this.countTxt.text = `x${count}`;
    this.wayTxt.visible = places.includes(place);
    // Only the patrol text has the jackpot formatted into it; the others are used as they stand in
    // the row.
    this.htmlDesc.innerHTML = place === Place.Patrol ? StringUtil.Format(content, GameValues.gold(jackpot)) : content;
  }

  private go(): void {
    const command = ModuleCommand;
    if (this.position === Place.Casting) {
      // The casting place belongs to a family, so a player with family id 0 gets a tip instead of
      // the event.
      if (DataCenter.myFamilyId > 0) this.dispatchEvent(command.ON_CLICK_FAMILY_CAST_MODEL);
      else TipsUtil.showTips('暂未加入军团');
    } else if (this.position === Place.Tavern) {
      this.dispatchEvent(command.OPEN_LOTTERY_DIALOG, { child_id: LotteryDataCenter.VIEW_TYPE_HIGH });
    } else if (this.position === Place.Patrol) {
      this.dispatchEvent(command.CITY_ACT_DIALOG_CHOOSE, CityActDataCenter.GAME);
    }
  }
}
