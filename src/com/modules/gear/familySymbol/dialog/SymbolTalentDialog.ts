/*
 * Lists the talents of a weapon, a row for each, with the gains of a talent joined into one line.
 * Each row also gets the weapon's present star to compare with its own.
 */
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { SymbolTalentDialogUI } from '#res/familySymbol/SymbolTalentDialogUI';
import { ForgeStarSkilltem } from '../../forge/ForgeStarSkilltem.ts';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { lineFor } from '../view/WeaponPage.ts';

/** What the stars of a weapon open; those that it has are green. */
export class SymbolTalentDialog extends SymbolTalentDialogUI {
  override onOpen(kind: number): void {
    const weapon = FamilySymbolDataCenter.instance.symbolInfoMap.get(kind);
    if (!weapon) return;
    for (const talent of weapon.talents) {
      const desc_1 = FightAttrMgr.instance.parseAttrVo(talent).map(lineFor).join('　');
      this.talentBox.addChild(new ForgeStarSkilltem()).show({ star: talent.star, desc_1 }, weapon.star);
    }
    this.panel.refresh();
    // Measured after all rows are in: positive if they leave room in the panel, negative if they
    // are higher than it.
    this.fitEntries(this.panel.height - this.talentBox.height);
  }
}
