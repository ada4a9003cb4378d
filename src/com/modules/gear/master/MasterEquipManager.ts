import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ComposeChains, type RoleEquipComposeVo } from './composeChains.ts';
import { type ComposePlan, planComposing } from './composePlan.ts';
import type { p_role_equip } from './masterMessages.ts';
import { RoleEquipVo } from './RoleEquipVo.ts';

/** The order in which the lord's equipment stands everywhere. */
export const equipKindArr: readonly number[] = [
  ItemConst.ITEM_KIND_ROLE_WEAPON,
  ItemConst.ITEM_KIND_ROLE_ARMET,
  ItemConst.ITEM_KIND_ROLE_ARMOR,
  ItemConst.ITEM_KIND_ROLE_SHOES,
  ItemConst.ITEM_KIND_ROLE_MIRROR,
  ItemConst.ITEM_KIND_ROLE_KIT,
];

/** What the lord wears, and what could be made of his equipment. */
export class MasterEquipManager {
  static readonly news = [ModuleCommand.UPDATE_ROLE_EQUIP_INFO, ModuleCommand.ROLE_EQUIP_UP_SKILL];

  static get instance(): MasterEquipManager {
    return perRole(MasterEquipManager);
  }

  readonly roleEquipMap: ReadonlyMap<number, RoleEquipVo> = new Map(
    equipKindArr.map((kind) => [kind, new RoleEquipVo(kind)]),
  );
  private readonly chains = new ComposeChains();

  // ---- what the server says ----

  updateEquip(equip: p_role_equip): void {
    this.roleEquipMap.get(equip.kind)?.replaceEquip(equip);
  }

  updateEquipList(equips: readonly p_role_equip[]): void {
    for (const equip of equips) this.updateEquip(equip);
  }

  unloadEquip(kind: number): void {
    this.roleEquipMap.get(kind)?.unLoadEquip();
  }

  // ---- what is worn ----

  getEquipGoodsVo(kind: number): GoodsVO | null {
    return this.roleEquipMap.get(kind)?.goods ?? null;
  }

  isWorn(typeId: number): boolean {
    return [...this.roleEquipMap.values()].some(({ goods }) => goods?.typeId === typeId);
  }

  isCanReplaceEquip(piece: GoodsVO): boolean {
    return this.roleEquipMap.get(piece.kind)?.checkReplaceEquip(piece) ?? true;
  }

  /** The bag has something better that the lord may wear. */
  isBetterEquip(kind: number): boolean {
    return GoodsManager.instance
      .GetBagEquipListByKind(kind)
      .some((piece) => piece.item.min_level <= roleState.myLevel && this.isCanReplaceEquip(piece));
  }

  // ---- composing ----

  /** What a piece can become; none for the last one of its kind. */
  composeStep(typeId: number): RoleEquipComposeVo | null {
    return this.chains.equipComposeVoMap.get(typeId) ?? null;
  }

  checkComposeEquipOpen(): boolean {
    const { mod_role_equip_compose_day_limit: days, mod_role_equip_compose_lv_limit: level } = MiscConst;
    return roleState.serverOpenedDay >= days && roleState.myLevel >= level;
  }

  /** So many of a type may go into composing: the worn piece counts as well. */
  materialNum(typeId: number): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(typeId) + (this.isWorn(typeId) ? 1 : 0);
  }

  /** The worn piece of a kind could be made better now. */
  isCanComposeEquip(kind: number): boolean {
    const step = this.composeStep(this.getEquipGoodsVo(kind)?.typeId ?? 0);
    if (!step || step.target_min_level > roleState.myLevel || !this.checkComposeEquipOpen()) return false;
    return [...step.costMap].every(([typeId, num]) => this.materialNum(typeId) >= num);
  }

  /** What composing at once would bring; none where nothing can be made. */
  get composePlan(): ComposePlan | null {
    const bag = GoodsManager.instance.getBagRoleEquipList(0);
    if (bag.length === 0 || !this.checkComposeEquipOpen()) return null;
    const held = [...bag, ...equipKindArr.flatMap((kind) => this.getEquipGoodsVo(kind) ?? [])];
    const kinds = [...new Set(held.map(({ kind }) => kind))];
    return planComposing(
      held,
      kinds.flatMap((kind) => this.highestStep(kind) ?? []),
    );
  }

  /** The step that makes the best piece that the lord can wear. */
  private highestStep(kind: number): RoleEquipComposeVo | null {
    let step = this.chains.endComposeVoMap.get(kind) ?? null;
    while (step && step.target_min_level > roleState.myLevel) step = step.prev;
    return step;
  }
}
