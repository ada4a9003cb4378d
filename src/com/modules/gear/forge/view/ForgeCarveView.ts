/*
 * Shows a piece's present carving beside the next one, what the next costs, and what the suits of
 * carved pieces give the hero. setData stores the hero's equipment and the piece and redraws
 * everything from them; the buttons later act on that stored pair. Carving itself is only a
 * request sent through ForgeDataCenter, and this view changes no level by itself.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeCarveViewUI } from '#res/forge/ForgeCarveViewUI';
import { carveSuitAttributes, carveSuitLines, carveSuitRows, carveSuitTitle } from '../carvings.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { isAtLastLevel } from './LevelForging.ts';

const { TYPE_CARVE } = ForgeDataCenter;

/** Carves equipment. Carved pieces of a hero form suits. */
export class ForgeCarveView extends ForgeCarveViewUI {
  private worn!: HeroEquipVo | null;
  private piece!: GoodsVO | null;

  protected override initData(): void {
    this.worn = this.piece = null;
  }

  protected override initUI(): void {
    this.xiaohaoExpend1.isNotShowTips = true;
    this.xiaohaoExpend1.payAt(this.keYInBtn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.keYInBtn, this.carve);
    this.addOnClick(this, this.suitInfoBtn, () => {
      if (this.piece) this.dispatchEvent(ModuleCommand.OPEN_FORGE_CARVE_SUIT_DIALOG, this.piece);
    });
  }

  /**
   * The piece may be null, which hides both carvings and the mark for the last level and ends the
   * update there. At the last level the mark replaces the arrow and the next carving.
   */
  setData(worn: HeroEquipVo, piece: GoodsVO | null): void {
    this.worn = worn;
    this.piece = piece;
    const canRise = piece !== null && !isAtLastLevel(TYPE_CARVE, piece);
    this.current.visible = piece !== null;
    this.arrow.visible = this.next.visible = canRise;
    this.maxLvIcon.visible = piece !== null && !canRise;
    if (!piece) return;
    this.current.setData(piece, piece.carve);
    if (canRise) this.next.setData(piece, piece.carve + 1);
    // The row is looked up by the present level, not the next: a piece at carving 2 pays by row 2
    // to reach 3. At the last level there is no row, which hides the cost and the button.
    this.showCost(canRise ? ConfigManager.getEquipCarve(piece.typeId, piece.carve) : undefined);
    // An uncarved piece has level 0, so the suit of level 1 is shown as the first to aim for.
    this.showSuits(worn, Math.max(1, piece.carve));
  }

  /** Shows what the next carving costs, or why it has to wait: the role's level or the server's age may be too low. */
  private showCost(row: ConfigManager.cfg_equip_carve | undefined): void {
    const obstacle = row ? obstacleTo(row) : '';
    this.tipTxt.text = obstacle;
    this.xiaohaoExpend1.visible = row !== undefined;
    // While an obstacle stands, the cost remains visible and only the button gives way to the
    // text.
    this.keYInBtn.visible = row !== undefined && obstacle === '';
    if (row) this.xiaohaoExpend1.setData(row.cost_item, row.cost_num);
  }

  /** Shows the suit of this carving, and what all suits of the hero give. A piece of the bag belongs to none. */
  private showSuits({ hero_id, equipList }: HeroEquipVo, level: number): void {
    // An id of 0 stands for the bag, whose pieces aren't worn together; the empty list keeps them
    // from being counted as a suit.
    const pieces = hero_id > 0 ? equipList : [];
    const active = carveSuitAttributes(pieces);
    this.suitHtml.innerHTML = [carveSuitTitle(level), ...carveSuitLines(level, pieces)].join('<br/>');
    this.allHtml.innerHTML = (active.length > 0 ? active : nothingYet()).map(({ line }) => line).join('<br/>');
    this.allPanel.refresh();
  }

  private carve(): void {
    const { worn, piece } = this;
    // Without a piece, or before setData has run, a click sends nothing.
    if (worn && piece) ForgeDataCenter.instance.m_equip_reinforce_tos(worn.hero_id, TYPE_CARVE, piece.oid);
  }
}

/**
 * Returns the first obstacle, or an empty string if there is none, which showCost takes as leave
 * to carve. The level is checked first, so a role that is too low on a server that is too young
 * reads only about the level. Reaching the limit exactly is enough for both.
 */
function obstacleTo({ level_limit, open_day }: ConfigManager.cfg_equip_carve): string {
  if (roleState.myLevel < level_limit) return `主公${level_limit}级可继续刻印`;
  if (roleState.originalOpenedDay < open_day) return `开服第${StringUtil.numberToCN(open_day)}天可继续刻印`;
  return '';
}

/** The attributes of the first suit, all at 0, while no suit has been made. */
function nothingYet(): FightAttrVO[] {
  // The rows of level 1 supply the names, and each value is overwritten with 0, so the list isn't
  // empty before the first suit.
  const attributes = carveSuitRows(1).flatMap((row) => FightAttrMgr.instance.parseAttrVo(row));
  return FightAttrMgr.instance.GetSumFightAttr(attributes.map((one) => Object.assign(one, { val: 0 })));
}
