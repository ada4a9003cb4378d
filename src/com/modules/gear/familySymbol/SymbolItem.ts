import { SymbolItemUI } from '#res/familySymbol/SymbolItemUI';
import { FamilySymbolDataCenter } from './FamilySymbolDataCenter.ts';
import type { SymbolInfoVo } from './SymbolInfoVo.ts';

/** A legion weapon with its stage and star, or the level at which it opens. */
export class SymbolItem extends SymbolItemUI {
  /** `isOpen` is given for another player's weapon, which is open however far this player has come. */
  setData(
    weapon: SymbolInfoVo,
    star = weapon.star,
    isOpen = FamilySymbolDataCenter.instance.checkOpenSymbol(weapon.kind_id),
  ): void {
    const { kind_id, stage, cfg } = weapon;
    this.showtype.skin = `familySymbol_common/kind_${kind_id}.png`;
    this.showtype.gray = !isOpen;
    this.imgLock.visible = this.tips.visible = !isOpen;
    this.tips.text = `${cfg.level_limit}级开启`;
    this.txtName.text = cfg.name;
    this.txtName.visible = isOpen;
    this.stagetxt.text = isOpen && stage > 0 ? `${stage}阶` : '';
    this.imgStar.visible = isOpen && star > 0;
    this.txtStar.text = String(star);
  }

  setSelect(isSelected: boolean): void {
    this.imgSelect.visible = isSelected;
  }
}
