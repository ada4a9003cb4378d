/*
 * Draws a hero with picture, career and power, either as an offer with a button or as the one
 * already rented. UpdateItem serves the rows of a list, and setMyBorrowHeroInfo also serves the
 * single item for the borrowed hero. Clicks send requests by way of RentHeroDataCenter; the row
 * itself changes only when it is filled again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { RentHeroItemUI } from '#res/rentHero/RentHeroItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ERentHeroOption, RentHeroDataCenter } from '../RentHeroDataCenter.ts';
import type { p_rent_hero } from '../rentHeroMessages.ts';

/** A hero that another player lends. */
export class RentHeroItem extends RentHeroItemUI {
  heroId!: number;

  protected override initData(): void {
    this.heroId = 0;
  }

  protected override addClick(): void {
    // Passes the methods through this, so that a subclass that overrides look or rent gets the
    // clicks.
    this.addOnClick(this, this.head, this.look);
    this.addOnClick(this, this.btnRent, this.rent);
  }

  protected look(): void {
    RentHeroDataCenter.instance.m_rent_hero_look_tos(this.heroId);
  }

  protected rent(): void {
    RentHeroDataCenter.instance.m_rent_hero_op_tos(ERentHeroOption.borrow, this.heroId);
    // The list may be old: other players may have borrowed the hero meanwhile.
    RentHeroDataCenter.instance.m_rent_hero_list_tos();
  }

  /**
   * The type admits p_hero for the subclass, which fills its rows with the player's own heroes.
   */
  UpdateItem({ data }: UIListItemData<p_rent_hero | p_hero>): void {
    const offer = data as p_rent_hero;
    this.setMyBorrowHeroInfo(offer);
    // Must follow setMyBorrowHeroInfo, which ends by showing the hero as rented.
    this.showRented(false);
    const most = Number(ConfigManager.cfg_rent_hero_miscCache.get('max_used_time')?.value);
    // With a limit of 5, an offer used 5 times is taken and shows 5/5 in red, while 4/5 is still
    // green.
    const isTaken = offer.used_times >= most;
    const color = isTaken ? ColorUtil.RED : ColorUtil.FONT_GREEN;
    this.btnRent.gray = isTaken;
    this.txtBorrowNum.innerHTML = `已助阵人数: ${ColorUtil.GetColorHtml(`${offer.used_times}/${most}`, color)}`;
  }

  setMyBorrowHeroInfo({ hero_id, owner_role_name, hero }: p_rent_hero): void {
    this.heroId = hero_id;
    this.setHeroBaseInfo(hero);
    this.lbMasterName.text = `主公: ${owner_role_name}`;
    this.showRented(true);
  }

  /** A rented hero has a mark instead of the button. */
  protected showRented(isRented: boolean): void {
    this.btnRent.visible = this.txtBorrowNum.visible = !isRented;
    this.imgRented.visible = isRented;
  }

  protected setHeroBaseInfo(hero: p_hero): void {
    const type = ConfigManager.cfg_hero_baseCache.get(hero.type_id);
    // Rows are used again: without a known hero, the last one's picture has to go.
    this.head.visible = this.normalBox.visible = type !== undefined;
    if (!type) return;
    this.head.SetInfo(hero);
    this.lbHeroName.text = type.name;
    this.imgCareer.skin = `${UrlConfig.COMMON_PATH}career_${type.career}.png`;
    this.lbPower.text = StringUtil.powerFormat(hero.power);
  }
}
