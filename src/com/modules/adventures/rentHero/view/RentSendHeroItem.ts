/*
 * Turns the row for borrowing into one for lending: the same layout with other labels, and without
 * an owner or a count of uses. It keeps the whole hero, so that a look at him needs no request.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ERentHeroOption, RentHeroDataCenter } from '../RentHeroDataCenter.ts';
import { RentHeroItem } from './RentHeroItem.ts';

/** One of the player's own heroes, who can help others. */
export class RentSendHeroItem extends RentHeroItem {
  private hero!: p_hero;

  protected override initUI(): void {
    this.btnRent.label = '派 遣';
    this.imgRented.skin = 'rentHero/sent.png';
    this.lbMasterName.visible = this.txtBorrowNum.visible = false;
    this.normalBox.centerY = this.btnRent.centerY = 0;
  }

  protected override look(): void {
    this.dispatchEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, this.hero);
  }

  protected override rent(): void {
    RentHeroDataCenter.instance.m_rent_hero_op_tos(ERentHeroOption.send, this.hero.hero_id);
  }

  override UpdateItem({ data }: UIListItemData<p_hero>): void {
    this.setMySendHeroInfo(data);
    // Has to come second, as setMySendHeroInfo marks the hero as lent.
    this.showRented(false);
  }

  setMySendHeroInfo(hero: p_hero): void {
    this.hero = hero;
    this.setHeroBaseInfo(hero);
    this.showRented(true);
  }

  /**
   * Leaves txtBorrowNum alone. The inherited method would show it again along with the button,
   * though initUI has hidden it.
   */
  protected override showRented(isRented: boolean): void {
    this.btnRent.visible = !isRented;
    this.imgRented.visible = isRented;
  }
}
