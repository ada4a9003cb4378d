/*
 * Shows one gem that can be set and sends a request for it when the button is clicked. UpdateItem
 * fills the row and keeps the gem for that click.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SymbolGemSettingItemUI } from '#res/familySymbol/SymbolGemSettingItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { lineFor } from './WeaponPage.ts';

/** A gem to set. Of special ones, only one of a sort works at a time. */
export class SymbolGemSettingItem extends SymbolGemSettingItemUI {
  private gem!: GoodsVO;

  protected override addClick(): void {
    this.addOnClick(this, this.btnSet, () => this.dispatchEvent(ModuleCommand.REQUEST_SYMBOL_GEM_CHANGE, this.gem));
  }

  UpdateItem({ data: gem }: UIListItemData<GoodsVO>): void {
    // The click handler reads this field only when it runs, so a row that is filled again sends
    // its new gem.
    this.gem = gem;
    this.goods.SetData(gem);
    this.txtName.text = gem.name;
    this.txtName.color = ColorUtil.GetQualityToColor(gem.color);
    const lines = FightAttrMgr.instance.parseAttrVo(gem.item, 'ft_attr_').map(lineFor);
    this.txtAttr.text = inPairs(lines);
    this.imgOnly.visible = gem.kind === ItemConst.KIND_SYMBOL_GEM4;
    // Null hides the note; otherwise it names the weapon that holds a gem of the same sort.
    const held = FamilySymbolDataCenter.instance.onlyGem(gem);
    this.txtHeld.visible = held !== null;
    if (held) this.txtHeld.text = `${held.weapon.cfg.name}已镶嵌同类`;
  }
}

const inPairs = (lines: readonly string[]) =>
  lines
    .map((line, place) => line + (place % 2 === 0 ? '　' : '\n'))
    .join('')
    .trimEnd();
