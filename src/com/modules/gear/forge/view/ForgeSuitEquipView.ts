/*
 * Compares a hero's present master level in one kind of forging with the next, beside his pieces
 * and their progress. setData looks up the row of the master and hands the pieces their common
 * goal; showLevels then turns this row and the following one into lines by valuesOf, which
 * ForgeMasterLine draws. Without a following row, the second column, the arrows and the condition
 * give way to a note.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { ForgeMasterLineUI } from '#res/forge/ForgeMasterLineUI';
import { ForgeSuitEquipViewUI } from '#res/forge/ForgeSuitEquipViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { goalOf, isWholeSet, nextMaster, tellOfMissingPieces } from '../masters.ts';
import { ForgeSuitItem } from './ForgeSuitItem.ts';

type MasterRow = ConfigManager.cfg_equip_reinforce_suit;

/** A level or an attribute of a master, and its next value. At the last level there is none. */
interface MasterValue {
  readonly name: string;
  readonly value: string | number;
  readonly next?: string | number;
}

/** How far a value moves to the middle if no next one stands beside it. */
const besideNothing = 100;

/** Shows the hero as a master of one kind of forging: what he is, and how near he is to more. */
export class ForgeSuitEquipView extends ForgeSuitEquipViewUI {
  private pieces!: UIList<ForgeSuitItem>;
  private values!: UIList<ForgeMasterLine>;
  /**
   * Set after the first message about missing pieces, so later calls of setData don't repeat it.
   */
  private hasToldOfSet!: boolean;
  private type!: number;
  private worn!: HeroEquipVo;

  protected override initUI(): void {
    this.hasToldOfSet = false;
    this.pieces = UIList.SetUIList(this, this.equipBox, ForgeSuitItem);
    this.pieces.isBoxCenter = true;
    this.values = UIList.SetUIList(this, this.attrBox, ForgeMasterLine);
    this.values.isBoxSpread = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.moreBtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_FORGE_SUIT_DIALOG, [this.worn, this.type]),
    );
  }

  setData(type: number, worn: HeroEquipVo): void {
    const { instance: smithy } = ForgeDataCenter;
    const { hero_id, equipList } = worn;
    this.type = type;
    this.worn = worn;
    // The dialog is offered for a real hero only, and not for enchanting.
    this.moreBtn.visible = type !== ForgeDataCenter.TYPE_ENCHANT && hero_id > 0;
    const row = smithy.masterRow(hero_id, type);
    this.levelTxt.text = smithy.masterName(type);
    // All pieces are measured against the same level; without a row the goal is 0.
    this.pieces.parameter = { type, level: row ? goalOf(row) : 0 };
    this.pieces.array = equipList;
    this.showLevels(type, row);
    // The lists are already filled here: this return skips nothing but the message.
    if (this.hasToldOfSet || hero_id === 0 || isWholeSet(equipList)) return;
    this.hasToldOfSet = true;
    tellOfMissingPieces(type);
  }

  private showLevels(type: number, row: MasterRow | undefined): void {
    const next = row && nextMaster(row);
    this.values.array = row ? valuesOf(row, next) : [];
    this.attrBox.centerX = next ? 0 : besideNothing;
    this.conditionTxt.innerHTML = next ? condition(type, next) : '（已满级）';
  }
}

function condition(type: number, { min_level }: MasterRow): string {
  const level = ColorUtil.GetColorHtml(min_level, ColorUtil.FONT_GREEN);
  return `（全身装备${ForgeDataCenter.instance.nameOf(type)}&nbsp;${level}&nbsp;级时升级）`;
}

function valuesOf(row: MasterRow, next: MasterRow | undefined): MasterValue[] {
  const [now = [], then = []] = [row, next].map((one) => FightAttrMgr.instance.parseAttrVo(one));
  // Attributes are matched by code and not by position, as the two levels may list different ones.
  const valueIn = (list: typeof now, code: number) => list.find((one) => one.code === code)?.valString;
  // The next level may bring what this one hasn't yet: the first one has nothing at all.
  const added = then.filter(({ code }) => valueIn(now, code) === undefined);
  // If this level gives attack 50 and the next one attack 80 and defence 20, the lines are attack
  // 50 to 80 and defence 0 to 20.
  const attributes = [...now, ...added].map(({ code, name }) => ({
    name,
    value: valueIn(now, code) ?? 0,
    next: valueIn(then, code),
  }));
  // The line for the level comes first and uses show_level, whereas the condition names min_level,
  // which the pieces have to reach.
  return [{ name: '等级', value: row.show_level, next: next?.show_level }, ...attributes];
}

class ForgeMasterLine extends ForgeMasterLineUI {
  UpdateItem({ data: { name, value, next } }: UIListItemData<MasterValue>): void {
    this.nameTxt.text = name;
    this.valueTxt.text = String(value);
    this.nextTxt.text = String(next ?? '');
    // Tests for undefined, not for a falsy value, so a next value of 0 would still get its arrow.
    this.arrow.visible = next !== undefined;
  }
}
