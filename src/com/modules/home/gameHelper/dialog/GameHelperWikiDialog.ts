/*
 * Holds a view of heroes and one of souls in the same place and shows one of them at a time. Both
 * are made at the start and stay until the dialog goes, so changing between them only turns their
 * visibility over.
 */
import { UrlConfig } from '#core/UrlConfig';
import { GameHelperWikiDialogUI } from '#res/gameHelper/GameHelperWikiDialogUI';
import { emphasize } from '#ui/controls/emphasize';
import { GameHelperWikiHeroView } from '../view/GameHelperWikiHeroView.ts';
import { GameHelperWikiSoulView } from '../view/GameHelperWikiSoulView.ts';

/** All heroes and souls of the game. */
export class GameHelperWikiDialog extends GameHelperWikiDialogUI {
  private mHeroView!: GameHelperWikiHeroView;
  private mSoulView!: GameHelperWikiSoulView;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg9.jpg`;
  }

  protected override initUI(): void {
    this.mHeroView = this.addChild(new GameHelperWikiHeroView());
    this.mSoulView = this.addChild(new GameHelperWikiSoulView());
    // Comes after both views exist, as it sets the visibility of each.
    this.showHeroes(true);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnHero, () => this.showHeroes(true));
    this.addOnClick(this, this.btnSoul, () => this.showHeroes(false));
    this.addOnClick(this, this.imgEmpty, () => this.close());
  }

  /**
   * One flag drives both views and both buttons, so the emphasized button always belongs to the
   * view on show.
   */
  private showHeroes(areHeroes: boolean): void {
    this.mHeroView.visible = areHeroes;
    this.mSoulView.visible = !areHeroes;
    emphasize(this.btnHero, areHeroes);
    emphasize(this.btnSoul, !areHeroes);
  }
}
