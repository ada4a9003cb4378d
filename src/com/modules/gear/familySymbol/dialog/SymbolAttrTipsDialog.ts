import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { SymbolAttrTipsDialogUI } from '#res/familySymbol/SymbolAttrTipsDialogUI';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { targetOf } from '../SymbolInfoVo.ts';
import { lineFor } from '../view/WeaponPage.ts';

/** The header and the lower edge. */
const aroundText = 156;

const { instance: attributes } = FightAttrMgr;
const summed = (list: readonly FightAttrVO[]) =>
  attributes
    .GetSumFightAttr(list)
    .sort((a, b) => a.code - b.code)
    .map(lineFor);

/** Everything that a weapon gives, by where it comes from. */
export class SymbolAttrTipsDialog extends SymbolAttrTipsDialogUI {
  override onOpen(kind: number): void {
    const weapon = FamilySymbolDataCenter.instance.symbolInfoMap.get(kind);
    if (!weapon) return;
    const shift = weapon.shiftAttributes
      .sort((a, b) => a.attribute.code - b.attribute.code)
      .map((one) => `${targetOf(one)}${one.attribute.name}：${one.attribute.valString}`);
    this.attrTxt.innerHTML = [
      section('升阶属性', summed(attributes.parseAttrVo(weapon.stageRow))),
      section(
        '升星属性',
        summed([...attributes.parseAttrKV([...weapon.breedAttrs]), ...weapon.talentsAt(weapon.star)]),
      ),
      section('宝石属性', summed(weapon.stoneAttr)),
      section('洗炼属性', shift.length > 0 ? shift : ['请进行一次洗炼']),
    ].join('<br/><br/>');
    this.fitHeight(Math.min(this.height, aroundText + this.attrTxt.contextHeight));
  }
}

const section = (title: string, lines: readonly string[]) =>
  [ColorUtil.GetColorHtml(title, ColorUtil.FONT_TITLE_SMALL, 24), ...(lines.length > 0 ? lines : ['暂无属性'])].join(
    '<br/>',
  );
