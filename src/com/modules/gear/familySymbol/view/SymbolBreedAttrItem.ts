import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { SymbolBreedAttrItemUI } from '#res/familySymbol/SymbolBreedAttrItemUI';
import { UIProgressBarEx } from '#ui/controls/UIProgressBarEx';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { SymbolInfoVo } from '../SymbolInfoVo.ts';

const flashWidth = 350;

/** How far an attribute is charged, and how far it can be. It runs on while the weapon is the same. */
export class SymbolBreedAttrItem extends SymbolBreedAttrItemUI {
  private progress!: UIProgressBarEx;
  private weapon!: SymbolInfoVo | null;
  /** The weapon's star when the row was last drawn. */
  private star!: number;
  /** The attribute that was last shown: rows that are scrolled in had another one. */
  private code!: number;

  protected override initData(): void {
    this.weapon = null;
    this.code = 0;
  }

  protected override initUI(): void {
    this.progress = UIProgressBarEx.SetUIProgressBar(this, this.boxProgress);
    const { maxWidth: width } = this.progress;
    this.progress.ShowEffectWhenLvUp('lottery_box0', width / 2, undefined, width / flashWidth);
  }

  UpdateItem({ data: { name, code, val: cap }, parameter: weapon }: UIListItemData<FightAttrVO, SymbolInfoVo>): void {
    this.txtName.text = `全体${name}`;
    if (weapon === this.weapon && code === this.code)
      this.progress.SetValueLerp(weapon.charged(code), cap, weapon.star > this.star);
    else this.progress.SetValue(weapon.charged(code), cap);
    this.weapon = weapon;
    this.code = code;
    this.star = weapon.star;
  }
}
