/*
 * Leaves the list to listRallies and asks for the rallies when it opens, while players for whom
 * isSecOwner is false read who may start one.
 */
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { FamilyXuanZhanDialogUI } from '#res/family/FamilyXuanZhanDialogUI';
import { askForRallies, listRallies } from '../listRallies.ts';
import { FamilyXuanZhanItem } from '../view/FamilyXuanZhanItem.ts';

/** The rallies of the legion, from its hall. */
export class FamilyXuanZhanDialog extends FamilyXuanZhanDialogUI {
  protected override initUI(): void {
    listRallies(this, this.list, FamilyXuanZhanItem, 8);
    if (!FamilyDataCenter.instance.isSecOwner) this.hintTxt.text = '军团长、副军团长可发起集结';
  }

  override onOpen(): void {
    askForRallies();
  }
}
