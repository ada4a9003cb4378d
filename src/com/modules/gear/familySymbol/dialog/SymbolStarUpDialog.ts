/*
 * Contrasts a weapon's new star with the one before it. The weapon is looked up in the data center
 * by the kind given on opening, and must have its new star there already, since the old state is
 * derived as star - 1. Pictures, caps and talent are all filled in from that one record; without
 * it the dialog closes at once.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { SymbolStarUpDialogUI } from '#res/familySymbol/SymbolStarUpDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { lineFor } from '../view/WeaponPage.ts';

/** A weapon has a new star: it can be charged further, and perhaps has another talent. */
export class SymbolStarUpDialog extends SymbolStarUpDialogUI {
  protected override initUI(): void {
    this.isTopDialog = true;
  }

  override onOpen(kind: number): void {
    const weapon = FamilySymbolDataCenter.instance.symbolInfoMap.get(kind);
    if (!weapon) {
      this.close();
      return;
    }
    const { star } = weapon;
    this.kind_1.setData(weapon, star - 1);
    this.kind_2.setData(weapon);
    const before = weapon.capsAt(star - 1);
    this.txtCaps.text = weapon
      .capsAt(star)
      .map((cap) => {
        // A cap that the star before didn't have is shown as rising from 0.
        const old = before.find(({ code }) => code === cap.code)?.valString ?? '0';
        return `兵器可升星${cap.name}上限　${old} → ${cap.valString}`;
      })
      .join('\n');
    const talent = weapon.talents.find((one) => one.star === star);
    const gains = FightAttrMgr.instance.parseAttrVo(talent).map(lineFor).join('　');
    this.txtTalent.text = talent ? `【${star}星天赋】${gains}` : '';
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_FAMILY_SYMBOL_STAR_UP_DIALOG);
  }
}
