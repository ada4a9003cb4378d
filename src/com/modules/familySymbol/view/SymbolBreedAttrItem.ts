/*
 * Shows one attribute of a legion weapon as a name and a bar. The row's data gives the attribute
 * with its cap, and the list's parameter gives the weapon, whose charge for the same attribute
 * code fills the bar.
 */
import { SymbolBreedAttrItemUI } from '#res/familySymbol/SymbolBreedAttrItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { UIProgressBar } from '#ui/UIProgressBar';
import type { FightAttrVO } from '../../hero/FightAttrVO.ts';
import type { SymbolInfoVo } from '../SymbolInfoVo.ts';

/** How far an attribute is charged, and how far it can be. */
export class SymbolBreedAttrItem extends SymbolBreedAttrItemUI {
  private progress!: UIProgressBar;

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.boxProgress);
  }

  UpdateItem({ data: cap, parameter: weapon }: UIListItemData<FightAttrVO, SymbolInfoVo>): void {
    this.txtName.text = `全体${cap.name}`;
    this.progress.SetValue(weapon.charged(cap.code), cap.val);
  }
}
