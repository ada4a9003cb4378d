import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { SocketCommand } from '#modules/SocketCommand';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';
import type { m_temple_load_toc, p_temple_grid } from '../heroTemple2Messages.ts';
import { TempleHeroDialog } from './TempleHeroDialog.ts';

/** Chooses a hero to share the growth and gear of a main hero: any one who isn't in the temple yet. */
export class HeroTemple2LoadSelectDialog extends TempleHeroDialog {
  private seat!: p_temple_grid;

  protected override addEvent(): void {
    // The answer for another place may still be on its way when the player chooses for this one.
    this.addEventListener(SocketCommand.TEMPLE_LOAD, this, ({ load_grid }: m_temple_load_toc) => {
      if (load_grid.row_id === this.seat.row_id && load_grid.grid_id === this.seat.grid_id) this.close();
    });
    // The answer may have been lost with the line. The state of the temple tells then that the hero has his place.
    this.addEventListener(ModuleCommand.UPDATE_HERO_TEMPLE2_GRID_LIST, this, () => {
      const { row_id, grid_id } = this.seat;
      if (HeroTemple2DataCenter.instance.getShareGridByPos(row_id, grid_id).hero_id > 0) this.close();
    });
  }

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

  protected load(heroId: number): void {
    HeroTemple2DataCenter.instance.sendLoadShareHero(this.seat, heroId);
  }
}
