/*
 * Builds one read-only sheet of a weapon's attributes, split by source into stage, charge and
 * stars, gems, and rolls. The weapon is looked up by its kind, and each source yields a list that
 * is renamed for display, sorted by code and added as a section. The first three lists are summed
 * per attribute, while the rolled ones stay apart because their names tell which heroes they are
 * for. The height is set last, since it depends on the sections already added.
 */
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { CommonAttrBaseView } from '#modules/items/common/CommonAttrBaseView';
import { SymbolAttrTipsDialogUI } from '#res/familySymbol/SymbolAttrTipsDialogUI';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { targetOf } from '../SymbolInfoVo.ts';
import { nameFor } from '../view/WeaponPage.ts';

/** The height of the header and the lower edge together. */
const aroundSections = 156;

const { instance: attributes } = FightAttrMgr;

/** Everything that a weapon gives, by where it comes from. */
export class SymbolAttrTipsDialog extends SymbolAttrTipsDialogUI {
  override onOpen(kind: number): void {
    const weapon = FamilySymbolDataCenter.instance.symbolInfoMap.get(kind);
    if (!weapon) return;
    const grown = [...attributes.parseAttrKV([...weapon.breedAttrs]), ...weapon.talentsAt(weapon.star)];
    // A key of 20005 stands for attribute 5 and hero group 2, so the words for group 2 go before
    // the name. Summing these would merge attributes meant for different heroes.
    const shifted = weapon.shiftAttributes.map((one) => named(one.attribute, targetOf(one) + one.attribute.name));
    this.addSection('升阶属性', summed(attributes.parseAttrVo(weapon.stageRow)));
    this.addSection('升星属性', summed(grown));
    this.addSection('宝石属性', summed(weapon.stoneAttr));
    this.addSection('洗炼属性', shifted, '请进行一次洗炼');
    this.panel.refresh();
    // Sections 300 high ask for 456; the present height is the upper limit, so long lists don't
    // enlarge the dialog.
    this.fitHeight(Math.min(this.height, aroundSections + this.sections.height));
  }

  private addSection(title: string, list: FightAttrVO[], emptyText = '暂无属性'): void {
    // This sorts in place, which is harmless as callers hand over freshly mapped lists.
    const sorted = list.sort((a, b) => a.code - b.code);
    this.sections.addChild(new CommonAttrBaseView()).setData(sorted, title, emptyText);
  }
}

const named = ({ code, val_type, val }: FightAttrVO, name: string) => new FightAttrVO(code, name, val_type, val);
const summed = (list: readonly FightAttrVO[]) =>
  attributes.GetSumFightAttr(list).map((attribute) => named(attribute, nameFor(attribute)));
