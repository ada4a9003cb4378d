import { UrlConfig } from '#core/UrlConfig';
import { HtmlUtil } from '#core/util/HtmlUtil';
import type { GoodsTipsBtnVo, TipButtonParams } from '#modules/items/goods/GoodsTipsBtnVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsTipBttomItemUI } from '#res/bag/GoodsTipBttomItemUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilySymbolDataCenter } from '../../familySymbol/FamilySymbolDataCenter.ts';
import { ForgeDataCenter } from '../../forge/ForgeDataCenter.ts';
import { MasterEquipManager } from '../../master/MasterEquipManager.ts';

/** The `tp` of buttons that tell a cost; others tell what they give. */
const costs = 1;

/** What the buttons of a tip share. */
interface TipButtons {
  goods: GoodsVO;
  /** The button that most players want. */
  leading?: GoodsTipsBtnVo;
}

export class GoodsTipBttomItem extends GoodsTipBttomItemUI {
  UpdateItem({ data, parameter: { goods, leading } }: UIListItemData<GoodsTipsBtnVo, TipButtons>): void {
    this.btn.label = data.labelName;
    emphasize(this.btn, data === leading);
    this.markButton(this.btn, isPointedOut(data, goods));
    this.costTxt.innerHTML = data.params?.tp ? costLine(data.params) : '';
  }
}

function costLine({ tp, typeId, num }: TipButtonParams): string {
  const icon = typeId ? HtmlUtil.GetHtmlImg(UrlConfig.getGoodsIconByTypeId(typeId), 30, 30) : '';
  return (tp === costs ? '消耗：' : '获得：') + icon + (num ?? '');
}

/**
 * Whether a button is pointed out: pressing it would do the player good. Only its label tells what it does, as buttons
 * come from many places.
 */
function isPointedOut({ labelName, params }: GoodsTipsBtnVo, vo: GoodsVO): boolean {
  if (labelName === '更 换') {
    return !vo.isHeroSoul && !vo.isRoleEquip && ForgeDataCenter.instance.GetIsCanChangeEquip(vo);
  }
  if (labelName === '装 备') return vo.isStone || vo.isSymbol;
  if (labelName !== '合 成') return false;
  if (vo.isStone) return FamilySymbolDataCenter.instance.checkCompose(vo, params?.isEquip);
  return vo.isRoleEquip && canBetterLord(vo);
}

/**
 * Whether the lord wears this piece and can make a better one of it. Others of the kind in the bag may lack the
 * material.
 */
function canBetterLord({ typeId, kind }: GoodsVO): boolean {
  const { instance: manager } = MasterEquipManager;
  return manager.isWorn(typeId) && manager.isCanComposeEquip(kind);
}
