import { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { p_role_equip, p_role_equip_skill } from './masterMessages.ts';

/** A place of the lord's equipment. Levels and skills belong to it and outlive the piece that is worn there. */
export class RoleEquipVo {
  readonly kind: number;
  /** The worn piece. */
  goods: GoodsVO | null = null;
  private data: p_role_equip | null = null;

  constructor(kind: number) {
    this.kind = kind;
  }

  get strength(): number {
    return this.data?.strength ?? 0;
  }

  get refine(): number {
    return this.data?.refine ?? 0;
  }

  get load_skills(): readonly p_role_equip_skill[] {
    return this.data?.load_skills ?? [];
  }

  /** The level that a skill has here; 0 for one that hasn't been learnt. */
  skillLevel(skillId: number): number {
    return this.load_skills.find(({ skill_id }) => skill_id === skillId)?.level ?? 0;
  }

  replaceEquip(equip: p_role_equip): void {
    this.data = equip;
    this.goods = equip.type_id > 0 ? GoodsVO.GetVoByTypeId(equip.type_id) : null;
  }

  unLoadEquip(): void {
    this.goods = null;
  }

  /** Whether a piece is better than the worn one. The lord may have to grow into it. */
  checkReplaceEquip({ stage, prop_value }: GoodsVO): boolean {
    const { goods } = this;
    return !goods || stage > goods.stage || (stage === goods.stage && prop_value > goods.prop_value);
  }
}
