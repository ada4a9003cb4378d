import { ConfigManager } from '#core/config/ConfigManager';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil, secondsPerHour } from '#core/util/DateUtil';
import { TiledHeroInfoUI } from '#res/worldScene/TiledHeroInfoUI';

/** Other clocks beside it count down to the same moment: none may lag by a second. */
const clockMs = 250;
/** Long ways take more room. */
const usualWidth = 210;

/** Whose army marches there, where it goes and when it will be there. */
export class TiledHeroInfo extends TiledHeroInfoUI {
  private endTime!: number;
  private cityName!: string;

  setData(endTime: number, name: string, cityName: string, heroTypeId: number): void {
    const hero = ConfigManager.cfg_hero_baseCache.get(heroTypeId);
    this.endTime = endTime;
    this.cityName = cityName;
    this.heroNametxt.text = name;
    this.titleImg.skin = UrlConfig.getHeroHeadByCfg(hero);
    this.color_bg.skin = `common/color_${hero?.color ?? 0}.png`;
    this.refreshTime();
    // Many armies set out in the same second: their texts shall not all change in the same frame.
    this.timer.once(Math.random() * clockMs, this, this.startClock);
  }

  /** Speaks also for so many armies that march close by. */
  speakFor(others: number): void {
    this.othersBox.visible = others > 0;
    this.othersTxt.text = `+${others}`;
  }

  private startClock(): void {
    this.timer.loop(clockMs, this, this.refreshTime);
  }

  private refreshTime(): void {
    const left = secondsUntil(this.endTime);
    const time = left < secondsPerHour ? DateUtil.GetMS(left) : DateUtil.GetHMS(left);
    this.infotxt.innerHTML =
      ColorUtil.GetColorHtml(time, ColorUtil.FONT_WHITE2) +
      ColorUtil.GetColorHtml('前往', ColorUtil.FONT_WHITE) +
      ColorUtil.GetColorHtml(this.cityName, ColorUtil.FONT_RED_ITEM);
    this.width = Math.max(usualWidth, this.infotxt.x + this.infotxt.contextWidth + 12);
  }
}
