import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Button } from '#engine/ui/Button';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import type { BaseView } from '#ui/dialogs/BaseView';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';

/** The way from a page to everything that its weapon gives. */
export function openAttributes(page: BaseView, button: Button): void {
  page.addOnClick(page, button, () => {
    page.dispatchEvent(ModuleCommand.OPEN_FAMILY_SYMBOL_ATTR_DIALOG, FamilySymbolDataCenter.instance.selectKindId);
  });
}

/** Weapons work for all heroes of their owner. */
export const nameFor = ({ name }: FightAttrVO) => `${name.includes('全体') ? '' : '全体'}${name}`;
export const lineFor = (attribute: FightAttrVO) => `${nameFor(attribute)}：${attribute.valStringLimitLen}`;
