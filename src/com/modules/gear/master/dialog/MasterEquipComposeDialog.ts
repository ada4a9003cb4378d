import type { Sprite } from '#engine/display/Sprite';
import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MasterEquipComposeDialogUI } from '#res/master/MasterEquipComposeDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ComposeOperate } from '../ComposeOperate.ts';
import type { RoleEquipComposeVo } from '../composeChains.ts';
import { MasterEquipDataCenter } from '../MasterEquipDataCenter.ts';
import { MasterEquipManager } from '../MasterEquipManager.ts';
import { MasterComposeItem } from '../view/equip/MasterComposeItem.ts';

/** How wide the row of pieces may be: more of them are shown smaller. */
const rowWidth = 600;

/** Turns a piece, worn or in the bag, into the next better one. Stays open until the server has answered. */
export class MasterEquipComposeDialog extends MasterEquipComposeDialogUI {
  private composeVo: RoleEquipComposeVo | null = null;
  private kind = 0;
  /** The cells for what composing takes, each but the first behind a plus. */
  private cells!: [cell: MasterComposeItem, plus: Sprite | null][];

  protected override initUI(): void {
    this.cells = [
      [this.cost1, null],
      [this.cost2, this.plus1],
      [this.cost3, this.plus2],
    ];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCannel, () => this.close());
    this.addOnClick(this, this.btnCompose, this.compose);
  }

  override onOpen({ vo }: { vo: GoodsVO }): void {
    this.kind = vo.kind;
    this.composeVo = MasterEquipManager.instance.composeStep(vo.typeId);
    if (this.composeVo) {
      this.Refresh();
      return;
    }
    TipsUtil.showTips('已合成最大等级!');
    this.close();
  }

  protected override Refresh(): void {
    const { composeVo } = this;
    if (!composeVo) return;
    // The piece has been composed already, though the answer got lost.
    if (MasterEquipManager.instance.materialNum(composeVo.item_id) === 0) {
      this.close();
      return;
    }
    const left = new Map([...composeVo.costMap.keys()].map((id) => [id, MasterEquipManager.instance.materialNum(id)]));
    const needs = needsOf(composeVo);
    this.btnCompose.gray = [...composeVo.costMap].some(([typeId, need]) => (left.get(typeId) ?? 0) < need);
    while (this.cells.length < needs.length) this.addCell();
    for (const [index, [cell, plus]] of this.cells.entries()) {
      const wanted = needs[index];
      cell.visible = wanted !== undefined;
      if (plus) plus.visible = cell.visible;
      if (!wanted) continue;
      const { typeId, need, isPiece } = wanted;
      const held = left.get(typeId) ?? 0;
      cell.updateItem(typeId, isPiece ? Math.min(held, need) : held, need);
      left.set(typeId, Math.max(0, held - need));
    }
    this.target.showTarget(composeVo.target_id);
    this.composeBox.scale(Math.min(1, rowWidth / this.composeBox.width));
  }

  /** Adds a cell for material: some pieces take more than the scene has cells for. */
  private addCell(): void {
    const { composeBox, arrow } = this;
    const plus = new Box();
    plus.size(this.plus1.width, this.plus1.height);
    const sign = plus.addChild(new Image('common/add.png'));
    sign.size(plus.width, plus.width);
    sign.centerY = 0;
    const cell = new MasterComposeItem();
    for (const part of [plus, cell]) composeBox.addChildAt(part, composeBox.getChildIndex(arrow));
    this.cells.push([cell, plus]);
  }

  /** A piece of the bag that is also worn counts as the worn one. */
  private compose(): void {
    if (!this.composeVo) return;
    const { item_id } = this.composeVo;
    const isWorn = MasterEquipManager.instance.getEquipGoodsVo(this.kind)?.typeId === item_id;
    const operation = isWorn ? ComposeOperate.EQUIPPING_COMPOSE : ComposeOperate.BAG_COMPOSE;
    MasterEquipDataCenter.instance.m_role_equip_compose_tos(operation, item_id);
  }
}

/**
 * What composing takes, as the cells show it. Where several of the same are taken, the piece itself stands apart from
 * the others.
 */
function needsOf({ costMap }: RoleEquipComposeVo): { typeId: number; need: number; isPiece: boolean }[] {
  const costs = [...costMap].map(([typeId, need]) => ({ typeId, need, isPiece: false }));
  const [only] = costs;
  if (!only || costs.length > 1) return costs;
  const pair = [
    { ...only, need: 1, isPiece: true },
    { ...only, need: only.need - 1 },
  ];
  return pair.filter(({ need }) => need > 0);
}
