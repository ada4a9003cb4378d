/*
 * Shows one rally with its city, its caller, the number of teams and the time until it attacks.
 * UpdateItem keeps the rally and its war for the two taps, and a timer rewrites the countdown
 * every second from the kept rally.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { WarAssembleItemUI } from '#res/war/WarAssembleItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { showWarCity } from '../../wars/teamOrders.ts';
import { warCityRow } from '../../wars/WarTypeVO.ts';
import type { p_assemble } from '../../wars/warsMessages.ts';
import { cityPicture } from '../cityRewards.ts';

/** A rally in the legion's camp. Its list names the war. */
export class WarAssembleItem extends WarAssembleItemUI {
  private rally!: p_assemble | null;
  private warType!: number;

  protected override initData(): void {
    this.rally = null;
    this.warType = 0;
  }

  protected override initUI(): void {
    this.timer.loop(1000, this, this.refreshTime);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.lookbtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid: this.rally!.city_id, war_type: this.warType }),
    );
    this.addOnClick(this, this.click, () => showWarCity(this.warType, this.rally!.city_id));
  }

  UpdateItem({ data: rally, parameter }: UIListItemData<p_assemble, number>): void {
    const row = warCityRow(parameter, rally.city_id);
    this.rally = rally;
    // The city's own row decides which war the taps lead to; the list's war serves only when no
    // row is found.
    this.warType = row?.map_type ?? parameter;
    this.cityicon.skin = cityPicture(row);
    this.nameTxt.text = row?.name ?? '';
    this.faqiname.text = rally.role_name;
    this.teamnum.text = String(rally.num);
    this.refreshTime();
  }

  private refreshTime(): void {
    // Before the first UpdateItem there is no rally, which counts as a time of 0.
    const { auto_attack_time = 0 } = this.rally ?? {};
    const left = secondsUntil(auto_attack_time);
    // 0 means that no hour is set, a later time is counted down, and a past one reads as launched.
    this.showtime.text = auto_attack_time === 0 ? '等待发起' : left > 0 ? DateUtil.GetHMS(left) : '已发动';
  }
}
