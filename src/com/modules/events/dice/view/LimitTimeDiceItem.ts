/*
 * Draws one cell and answers taps on it. setData keeps the grid and its pass and shows either a
 * guard or a find; the tap handler reads the same fields, so a cell does nothing until it has been
 * given data.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LimitTimeDiceItemUI } from '#res/dice/LimitTimeDiceItemUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { p_dice_grid } from '../../timeActivity/timeActivityMessages.ts';
import { GridStatus, OpponentKind } from '../DiceDataCenter.ts';

/** A cell of the board: something to find, or a guard. */
export class LimitTimeDiceItem extends LimitTimeDiceItemUI {
  private grid!: p_dice_grid | null;
  private pass!: number;
  private item!: GoodsVO | undefined;
  private guard!: T8AnimationGrp | null;

  protected override initData(): void {
    this.grid = this.guard = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.hitBox, () => {
      if (!this.grid) return;
      const guard = { dice_data: this.grid, cur_pass: this.pass, type: OpponentKind.Guard };
      // The guard is checked first, so an item kept from earlier data of this cell can't be opened
      // in his place.
      if (this.grid.npc_id > 0) this.dispatchEvent(ModuleCommand.OPEN_LIMIT_TIMEDICE_NPC_LIST_DIALOG, guard);
      else if (this.item) TipsUtil.ShowGoodsVoToTips(this.item);
    });
  }

  setData(grid: p_dice_grid, pass: number): void {
    this.grid = grid;
    this.pass = pass;
    const isDone = grid.status === GridStatus.Done;
    const isGuarded = grid.npc_id > 0;
    // The icon and the figure share the cell, and exactly one of them is visible.
    this.icon.visible = !isGuarded;
    this.icon.gray = isDone;
    this.showeff.visible = isGuarded;
    this.dead.visible = isDone;
    this.dead.skin = isGuarded ? 'activity/img_die.png' : 'common/tick.png';
    if (isGuarded) this.showGuard(grid.npc_id, isDone);
    else this.showFind(grid);
  }

  private showGuard(id: number, isBeaten: boolean): void {
    const row = ConfigManager.cfg_time_activity_dice_npcCache.get(id);
    // The figure is made at the first guard and kept, so drawing the cell again changes its skin
    // and doesn't stack a second one on it.
    this.guard ??= GameUtil.createT8AnimationGrpEmpty(this.showeff, 0, 0, 0.36);
    if (row) GameUtil.getHeroSkinByTypeId2(Number(row.skin), this.guard, ESkeletonType.MODEL_ACTION);
    this.guard.gray = isBeaten;
  }

  /** Shows the best of what lies here. */
  private showFind({ type, gains }: p_dice_grid): void {
    const goods = GoodsVO.GetPItemToVos(gains).filter(({ kind }) => kind !== ItemConst.ITEM_KIND_RIDE_SKILL);
    // The highest colour comes first, and equals keep their order: of 3, 5 and 5 the first 5 is
    // taken. With nothing left after the filter, item is undefined, and the picture for the cell's
    // type is shown.
    this.item = goods.sort((a, b) => b.color - a.color)[0];
    this.icon.skin = this.item?.skin ?? `activity/type_${type}.png`;
  }
}
