/*
 * Picks one of three texts for a hero: owned, arrived, or the time left until he comes.
 * `UpdateItem` stores the hero and the words of the place, and a timer then rebuilds the text each
 * second, so it changes by itself when the time runs out.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { secondsUntil } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { LotteryHeroLockItemUI } from '#res/lottery/LotteryHeroLockItemUI';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { getTodayLimitHeroIds, getUnLockHeroTime } from '../heroCalendar.ts';
import { LotteryHeroHeadItem } from './LotteryHeroHeadItem.ts';

/** What can be done with heroes at a place once they have come. */
export interface Place {
  readonly owned: string;
  readonly arrived: string;
  readonly arrival: string;
}

/** A hero who is still to come; the time to his arrival runs. */
export class LotteryHeroLockItem extends LotteryHeroLockItemUI {
  private head!: LotteryHeroHeadItem;
  private heroType!: number;
  private words!: Place;

  protected override initUI(): void {
    this.head = this.headBox.addChild(new LotteryHeroHeadItem());
  }

  UpdateItem({ data, parameter }: UIListItemData<number, Place>): void {
    this.heroType = data;
    this.words = parameter;
    this.head.UpdateItem(new UIListItemData(0, data));
    this.timer.loop(1000, this, this.showTime);
    // The loop first fires after a second; this call fills the text at once.
    this.showTime();
  }

  private showTime(): void {
    this.htmlDesc.innerHTML = this.describe();
  }

  private describe(): string {
    const { owned, arrived, arrival } = this.words;
    const isHeldBack = getTodayLimitHeroIds().includes(this.heroType);
    // Only a hero on today's list can give `owned`; one who isn't on it gets `arrived`, even if
    // the player has him.
    if (isHeldBack && HeroDataCenter.instance.getHeroByTypeId(this.heroType)) return owned;
    const seconds = secondsUntil(getUnLockHeroTime(this.heroType));
    // The countdown needs both a place on the list and time left: listed with 60 seconds to go
    // shows the time, listed with 0 shows `arrived`.
    if (!isHeldBack || seconds <= 0) return ColorUtil.GetColorHtml(arrived, ColorUtil.FONT_GREEN);
    const name = ConfigManager.cfg_hero_baseCache.get(this.heroType)?.name ?? '';
    const time = ColorUtil.GetColorHtml(DateUtil.AutoChooseShowDHMS(seconds), ColorUtil.FONT_GREEN);
    return `${ColorUtil.GetColorHtml(name, ColorUtil.FONT_RED)}将于${time}${arrival}`;
  }
}
