/*
 * Shows one gem setting of the selected weapon and reacts to a tap on it. The list hands a slot
 * number to UpdateItem, which keeps it and shows either the gem with its attributes or a hint
 * about what fits. A tap looks the gem up anew by the kept slot, so it relies on UpdateItem having
 * run.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import { SymbolGemItemUI } from '#res/familySymbol/SymbolGemItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter, gemSlots } from '../FamilySymbolDataCenter.ts';
import { lineFor } from './WeaponPage.ts';

/**
 * Stands in the order of gemSlots: a slot's position there, not its number, picks the word.
 */
const names = ['攻击', '防御', '生命', '特殊'];
const symbols = () => FamilySymbolDataCenter.instance;

/** A setting of the selected weapon. */
export class SymbolGemItem extends SymbolGemItemUI {
  private slot!: number;

  protected override initUI(): void {
    this.goods.mouseEnabled = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  private onTap(): void {
    // An empty setting leads to the choice of a gem for this slot, a filled one to the gem's tips
    // with buttons.
    const gem = symbols().selectInfoVo?.stones(this.slot);
    if (!gem) {
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_SYMBOL_GEM_DIALOG, this.slot);
      return;
    }
    const params = { isEquip: true };
    TipsUtil.ShowGoodsVoToTips(gem, true, false, [
      GoodsTipsBtnVo.GetVo('合 成', ModuleCommand.REQUEST_COMPOSE_GOODS_GEM2, null, params),
      GoodsTipsBtnVo.GetVo('替 换', ModuleCommand.REQUEST_REPLACE_GEM, null, params),
      GoodsTipsBtnVo.GetVo('卸 下', ModuleCommand.REQUEST_UNLOAD_SYMBOL_GEM),
    ]);
  }

  UpdateItem({ data: slot }: UIListItemData<number>): void {
    this.slot = slot;
    const { selectInfoVo: weapon } = symbols();
    // No weapon and no gem both become null, because the strict test below would take undefined
    // for a gem.
    const gem = weapon?.stones(slot) ?? null;
    this.goods.visible = gem !== null;
    this.imgEmpty.visible = !gem;
    if (gem) this.goods.SetData(gem);
    const attributes = gem ? FightAttrMgr.instance.parseAttrVo(gem.item, 'ft_attr_') : [];
    const place = (gemSlots as readonly number[]).indexOf(slot);
    this.txtAttr.text = gem ? attributes.map(lineFor).join('\n') : `可镶嵌${names[place]}宝石`;
    this.txtName.text = gem?.name ?? `${names[place]}宝石`;
    this.SetRedPoint(this, weapon !== undefined && symbols().isSlotWaiting(slot, weapon), this.width - 24, 4);
  }
}
