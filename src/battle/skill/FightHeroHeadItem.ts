/*
 * Shows a hero's head in a circular mask, with a picture chosen by his colour, until a timer hides
 * it.
 */
import type { cfg_hero_base } from '#core/config/tables/heroes';
import { UrlConfig } from '#core/UrlConfig';
import { FightHeroHeadItemUI } from '#res/fight/FightHeroHeadItemUI';
import type { PlayTime } from '../PlayTime.ts';

const shownMs = 700;

/** The head of a fighter that an effect carries away. */
export class FightHeroHeadItem extends FightHeroHeadItemUI {
  constructor(hero: cfg_hero_base, time: PlayTime) {
    super();
    this.icon.skin = UrlConfig.getHeroHeadByCfg(hero);
    this.color.skin = `${UrlConfig.COMMON_PATH}color_${hero.color}.png`;
    this.pos(-52, -45);
    this.timer.once(time.real(shownMs), this, () => {
      // Only hides it: it stays a child of its effect, which may go on for longer.
      this.visible = false;
    });
  }

  protected override initUI(): void {
    this.icon.mask = this.circleMask;
  }
}
