/*
 * Draws a row for a piece that may awaken, with a nested list of its conditions. Each update
 * stores the piece, fills the texts and hands the conditions to the inner list, whose rows turn
 * them into coloured lines. The awaken button acts on the piece stored last.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { textColor } from '#core/util/palette';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipJuexingConditionUI } from '#res/equip/EquipJuexingConditionUI';
import { EquipJuexingListItemUI } from '#res/equip/EquipJuexingListItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { type AwakeningCondition, awakeningConditions } from '../../forge/awakeningConditions.ts';
import { ForgeDataCenter } from '../../forge/ForgeDataCenter.ts';
import { awaken, canAwaken } from '../awakening.ts';
import { nameAndRefine, nameOfHero, showPiece } from '../equipRows.ts';
import type { OwnedEquip } from './EquipListItem.ts';

/** A piece with what the smithy has still to do before it awakens. */
export class EquipJuexingListItem extends EquipJuexingListItemUI {
  private piece!: GoodsVO;
  private conditions!: UIList<EquipJuexingCondition>;

  protected override initUI(): void {
    this.goodsItem.isShowForgeBtn = true;
    this.conditions = UIList.SetUIList(this, this.conditionBox, EquipJuexingCondition);
  }

  protected override addClick(): void {
    // The arrow function reads the piece at the moment of the tap, so a row that was given other
    // data awakens what it shows now.
    this.addOnClick(this, this.awakenBtn, () => awaken(this.piece));
  }

  UpdateItem({ data: { equip, hero_id: heroId } }: UIListItemData<OwnedEquip>): void {
    this.piece = equip;
    showPiece(this, equip);
    this.nameTxt.innerHTML = nameAndRefine(equip);
    this.wearerTxt.text = nameOfHero(heroId);
    this.wornMark.visible = heroId !== 0;
    this.conditions.array = awakeningConditions(equip);
    // Gray alone doesn't disable the button here: a tap still calls awaken.
    this.awakenBtn.gray = !canAwaken(equip);
    this.SetRedPoint(this.awakenBtn, canAwaken(equip));
  }
}

class EquipJuexingCondition extends EquipJuexingConditionUI {
  UpdateItem({ data }: UIListItemData<AwakeningCondition>): void {
    this.conditionTxt.text = describe(data);
    this.conditionTxt.color = data.isMet ? textColor.good : textColor.bad;
  }
}

/**
 * Carving shows the name for the required level instead of a count, so its line stays the same
 * while the level rises; only the colour tells whether it is met. A type without a case of its own
 * reads as enchanting.
 */
function describe({ type, level, max }: AwakeningCondition): string {
  switch (type) {
    case ForgeDataCenter.TYPE_FORGE:
      return `强化等级：${level}/${max}`;
    case ForgeDataCenter.TYPE_REFINE:
      return `精炼等级：${level}/${max}`;
    case ForgeDataCenter.TYPE_CARVE:
      return `刻印品质：${nameOfCarving(max)}`;
    case ForgeDataCenter.TYPE_STAR:
      return `星级等级：${level}/${max}`;
    default:
      return `附魔等级：${level}/${max}`;
  }
}

function nameOfCarving(level: number): string {
  const rows = ConfigManager.cfg_equip_carve_suitCache.get(level) ?? [];
  // With no row or just one for the level, the fixed name is used; from two rows on, the first one
  // names the suit.
  return rows.length > 1 ? rows[0].suit_name : '龙纹';
}
