import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MasterEquipComposeDialogUI } from '#res/master/MasterEquipComposeDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { ComposeOperate } from '../ComposeOperate.ts';
import type { RoleEquipComposeVo } from '../composeChains.ts';
import { MasterEquipDataCenter } from '../MasterEquipDataCenter.ts';
import { MasterEquipManager } from '../MasterEquipManager.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_ROLE_EQUIP_COMPOSE_DIALOG: { vo: GoodsVO };
  }
}

/** Turns a piece, worn or in the bag, into the next better one. Stays open until the server has answered. */
export class MasterEquipComposeDialog extends MasterEquipComposeDialogUI {
  static override readonly redrawsOn = [ModuleCommand.GOODS_UPDATE, ModuleCommand.UPDATE_ROLE_EQUIP_INFO];

  private composeVo!: RoleEquipComposeVo | null;
  private kind!: number;

  protected override initData(): void {
    this.resName = UrlConfig.MASTER_RES;
    this.composeVo = null;
    this.kind = 0;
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
    const left = new Map([...composeVo.costMap.keys()].map((id) => [id, MasterEquipManager.instance.materialNum(id)]));
    const needs = needsOf(composeVo);
    [this.cost1, this.cost2, this.cost3].forEach((cell, index) => {
      cell.visible = needs[index] !== undefined;
      if (!needs[index]) return;
      const { typeId, need, isPiece } = needs[index];
      const held = left.get(typeId) ?? 0;
      cell.updateItem(typeId, isPiece ? Math.min(held, need) : held, need);
      left.set(typeId, Math.max(0, held - need));
    });
    this.plus1.visible = this.cost2.visible;
    this.plus2.visible = this.cost3.visible;
    this.target.showTarget(composeVo.target_id);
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

/** Where several of the same are taken, the piece itself stands apart from the others. */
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
