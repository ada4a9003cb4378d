import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { SymbolTalentDialogUI } from '#res/familySymbol/SymbolTalentDialogUI';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { lineFor } from '../view/WeaponPage.ts';

/** What the stars of a weapon open; those that it has are green. */
export class SymbolTalentDialog extends SymbolTalentDialogUI {
  override onOpen(kind: number): void {
    const weapon = FamilySymbolDataCenter.instance.symbolInfoMap.get(kind);
    if (!weapon) return;
    const lines = weapon.talents.map((talent) => {
      const gains = FightAttrMgr.instance.parseAttrVo(talent).map(lineFor).join('　');
      const text = `升到${talent.star}星开启<br/>${gains}`;
      return talent.star <= weapon.star ? ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN) : text;
    });
    this.talentTxt.innerHTML = lines.join('<br/><br/>');
  }
}
