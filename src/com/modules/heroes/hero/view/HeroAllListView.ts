/*
 * Shows the whole hero table in a HeroGallery, with owned and missing heroes sorted by
 * HeroDataCenter. The gallery is set up in initUI and filled when the view opens.
 */
import { HeroListViewUI } from '#res/hero/HeroListViewUI';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { bindFates } from './fatesButton.ts';
import { HeroAllListItemHelper } from './galleryEntries.ts';
import { HeroGallery } from './HeroGallery.ts';

/** Every hero there is. */
export class HeroAllListView extends HeroListViewUI {
  private gallery!: HeroGallery;

  protected override initUI(): void {
    this.gallery = new HeroGallery(this, {
      entry: HeroAllListItemHelper,
      sortOwned: (heroes) => HeroDataCenter.instance.sortHeroes(heroes),
      sortMissing: HeroDataCenter.instance.SortCfgHero,
    });
    bindFates(this, this.btn_1);
  }

  override onOpen(): void {
    this.gallery.open();
  }
}
