import type { p_hero } from '#core/net/sharedRecords';
import { LineUpHeroSelectItemUI } from '#res/lineUp/LineUpHeroSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { healthBar } from '../healthBar.ts';

/** What a picker says about one of its heroes. */
export interface HeroMark {
  /** Whether the card is veiled: the hero is fielded, or can't be. */
  readonly isVeiled?: boolean;
  /** A picture at the card's edge. */
  readonly badge?: string;
  /** Why the hero can't be fielded. */
  readonly note?: string;
  /** What is left of the hero's health, in percent, where wounds stay. */
  readonly health?: number;
  /** How fresh the hero is, where marches tire. */
  readonly stamina?: string;
}

export interface PickerLook {
  markOf(hero: p_hero): HeroMark;
}

const plain = { select: false, state: false };

/** A hero to choose for a line-up. */
export class LineUpHeroSelectItem extends LineUpHeroSelectItemUI {
  protected override initUI(): void {
    this.heroItem.isShowRed = this.heroItem.isShowGetBox = false;
  }

  UpdateItem({ data: hero, parameter }: UIListItemData<p_hero, PickerLook>): void {
    const { isVeiled = false, badge = '', note = '', health = null, stamina = '' } = parameter.markOf(hero);
    this.heroItem.Clean();
    this.heroItem.setItemData(hero, plain);
    this.imgGrayMask.visible = isVeiled;
    this.stateImg.visible = badge !== '';
    if (badge) this.stateImg.skin = badge;
    this.noteBox.visible = note !== '';
    this.noteTxt.innerHTML = note;
    this.staminaBox.visible = stamina !== '';
    this.staminaTxt.text = stamina;
    healthBar(this, health);
  }
}
