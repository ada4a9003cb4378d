import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';

/** One step in making better equipment of the lord's: what it takes, and what comes of it. */
export class RoleEquipComposeVo {
  readonly item_id: number;
  readonly target_id: number;
  /** Item types and counts. */
  readonly costMap: ReadonlyMap<number, number>;
  prev: RoleEquipComposeVo | null = null;
  next: RoleEquipComposeVo | null = null;

  constructor(row: ConfigManager.cfg_role_equip_compose) {
    this.item_id = row.item_id;
    this.target_id = row.target_item_id;
    const costs = new Map<number, number>();
    for (const { typeId, num } of goodsCells(row, 'item_list_')) {
      if (ConfigManager.cfg_itemCache.has(typeId)) costs.set(typeId, (costs.get(typeId) ?? 0) + num);
    }
    this.costMap = costs;
  }

  /** The lord's level from which the product can be worn. */
  get target_min_level(): number {
    return ConfigManager.cfg_itemCache.get(this.target_id)?.min_level ?? 0;
  }
}

/** All steps by the pieces that they begin with, and the last step of each kind. */
export class ComposeChains {
  readonly equipComposeVoMap = new Map<number, RoleEquipComposeVo>();
  readonly endComposeVoMap = new Map<number, RoleEquipComposeVo>();

  constructor() {
    for (const row of ConfigManager.cfg_role_equip_composeCache.values()) {
      this.equipComposeVoMap.set(row.item_id, new RoleEquipComposeVo(row));
    }
    const steps = [...this.equipComposeVoMap.values()];
    for (const step of steps) this.link(step);
    for (const head of steps.filter(({ prev }) => !prev)) this.fileEnd(head);
  }

  /** Joins a step with the one that goes on from its product. A chain ends where it would lead back into itself. */
  private link(step: RoleEquipComposeVo): void {
    const next = this.equipComposeVoMap.get(step.target_id);
    if (!next || endOf(next) === step) return;
    step.next = next;
    next.prev = step;
  }

  private fileEnd(head: RoleEquipComposeVo): void {
    const kind = ConfigManager.cfg_itemCache.get(head.item_id)?.kind;
    if (kind === undefined) return;
    this.endComposeVoMap.set(kind, endOf(head));
  }
}

function endOf(step: RoleEquipComposeVo): RoleEquipComposeVo {
  let end = step;
  while (end.next) end = end.next;
  return end;
}
