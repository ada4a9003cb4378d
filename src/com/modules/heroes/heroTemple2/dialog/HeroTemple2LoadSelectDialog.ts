import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';
import type { p_temple_grid } from '../heroTemple2Messages.ts';
import { TempleHeroDialog } from './TempleHeroDialog.ts';

/** Who is to share what a main hero has: anybody who isn't in the temple yet. */
export class HeroTemple2LoadSelectDialog extends TempleHeroDialog {
  private seat!: p_temple_grid;

  override onOpen(place: p_temple_grid): void {
    this.seat = place;
    const { instance: temple } = HeroTemple2DataCenter;
    const isFree = (hero: p_hero) => !HeroDataCenter.checkIsInTemple(hero) && !temple.checkIsMainHero(hero.hero_id);
    const nationOf = ({ type_id }: p_hero) => ConfigManager.cfg_hero_baseCache.get(type_id)?.nation ?? 0;
    const colorOf = HeroDataCenter.getColorByHeroOrCfgHero;
    this.offer(
      HeroDataCenter.instance.hero_list
        .filter(isFree)
        .sort((a, b) => nationOf(a) - nationOf(b) || colorOf(b) - colorOf(a)),
    );
  }

  /** The answer closes it. */
  protected load(heroId: number): void {
    HeroTemple2DataCenter.instance.sendLoadShareHero(this.seat, heroId);
  }
}
