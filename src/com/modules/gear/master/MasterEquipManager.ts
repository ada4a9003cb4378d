import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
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

/** The codes of attack, life and both defences; then where the two groups of further attributes begin. */
const baseCodes = [11, 12, 13, 14];
const firstFurtherCode = 23;
const firstLastCode = 63;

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

  /** What the worn pieces give together: all of it, the lord's own attributes, and two groups of further ones. */
  getEquipAttr(): Record<'totalAttr' | 'baseAttr' | 'attr1' | 'attr2', FightAttrVO[]> {
    // Without the mirror and the kit, which only teach skills.
    const pieces = equipKindArr
      .filter(ItemConst.isRoleEquipNormal)
      .flatMap((kind) => this.getEquipGoodsVo(kind)?.item ?? []);
    const totalAttr = FightAttrMgr.instance.parseAttrVoList(pieces, 'ft_attr_');
    const totalOf = (code: number) =>
      totalAttr.find((one) => one.code === code) ?? FightAttrMgr.instance.getAttrVO(code);
    return {
      totalAttr,
      baseAttr: baseCodes.flatMap((code) => totalOf(code) ?? []),
      attr1: totalAttr.filter(({ code }) => code >= firstFurtherCode && code < firstLastCode),
      attr2: totalAttr.filter(({ code }) => code >= firstLastCode),
    };
  }

  isCanReplaceEquip(piece: GoodsVO): boolean {
    return this.roleEquipMap.get(piece.kind)?.checkReplaceEquip(piece) ?? true;
  }

  /** Whether the bag has something better that the lord may wear. */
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

  /** How many of a type may go into composing: the worn piece counts as well. */
  materialNum(typeId: number): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(typeId) + (this.isWorn(typeId) ? 1 : 0);
  }

  /** Whether the worn piece of a kind could be made better now. */
  isCanComposeEquip(kind: number): boolean {
    const step = this.composeStep(this.getEquipGoodsVo(kind)?.typeId ?? 0);
    if (!step || step.target_min_level > roleState.myLevel || !this.checkComposeEquipOpen()) return false;
    return [...step.costMap].every(([typeId, num]) => this.materialNum(typeId) >= num);
  }

  /** What composing everything at once would bring; null if nothing can be made. */
  get composePlan(): ComposePlan | null {
    return this.checkComposeEquipOpen() ? this.getAutoComposeEquipData() : null;
  }

  /** What could be made of the pieces of one kind, or of all with 0, whether composing is open or not. */
  getAutoComposeEquipData(onlyKind = 0): ComposePlan | null {
    const bag = GoodsManager.instance.getBagRoleEquipList(onlyKind);
    if (bag.length === 0) return null;
    const worn = equipKindArr.filter((kind) => onlyKind === 0 || kind === onlyKind);
    const held = [...bag, ...worn.flatMap((kind) => this.getEquipGoodsVo(kind) ?? [])];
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
