/*
 * Draws a row's main hero on a card, or a sign for adding one, and turns taps into events for
 * other dialogs. A tap on the item asks for the chooser with the current seat, while the watch
 * image opens the hero's page. Colour and tap share one test, so a grey place answers with a hint.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HeroTemple2MainItemUI } from '#res/heroTemple2/HeroTemple2MainItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';
import type { p_temple_pos } from '../heroTemple2Messages.ts';

/** The main hero of a row, or the place for him. Each further row needs one more hero of red quality. */
export class HeroTemple2MainItem extends HeroTemple2MainItemUI {
  private seat!: p_temple_pos;

  protected override initUI(): void {
    this.card.setSmallItemMode(true);
    this.card.isShowGetBox = this.card.isShowUpdateRedPoint = false;
    // The card lets touches through, so that they reach the item's own handler.
    this.card.mouseEnabled = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.choose);
    this.addOnClick(this, this.imgWatch, this.openHero);
  }

  UpdateItem({ data }: UIListItemData<p_temple_pos>): void {
    const hero = HeroDataCenter.instance.getHero(data.hero_id);
    this.seat = data;
    // Reads the seat, which therefore has to be set first.
    this.gray = this.isTooEarly;
    this.card.visible = this.imgWatch.visible = hero !== null;
    this.addBox.visible = !hero;
    // Row 1 takes the first numeral; the string covers five rows.
    this.rowTxt.text = `${'一二三四五'[data.row_id - 1]}星位`;
    if (hero) this.card.setItemData(hero, { state: false, select: false });
  }

  private get isTooEarly(): boolean {
    // With two red heroes, an empty row 3 is too early (3 > 2) and row 2 is not. A filled row
    // never is.
    return this.seat.hero_id === 0 && this.seat.row_id > HeroTemple2DataCenter.instance.redHeroList.length;
  }

  private choose(): void {
    if (this.isTooEarly) TipsUtil.showTips('红色品质武将数量不足,无法装载!');
    else this.dispatchEvent(ModuleCommand.OPEN_HERO_TEMPLE2_SELECT_MAIN_HERO_DIALOG, this.seat);
  }

  private openHero(): void {
    const hero = HeroDataCenter.instance.getHero(this.seat.hero_id);
    if (hero) this.dispatchEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, hero);
  }
}
