import { ConfigManager } from '#core/config/ConfigManager';
import type { BuffDataVo } from '../playback/BuffDataVo.ts';
import type { EffectBase } from '../skill/EffectBase.ts';
import type { RoleBase } from './RoleBase.ts';

const mostEffects = 3;

interface ShownBuff {
  effect: EffectBase | null;
  /** If a fighter has many effects, those of the highest order are shown. */
  order: number;
}

/** The buffs of a fighter as they can be seen: icons over his head, and effects around him. */
export class BuffShow {
  private readonly role: RoleBase;
  /** By type, in the order in which they came. */
  private readonly shown = new Map<number, ShownBuff>();

  constructor(role: RoleBase) {
    this.role = role;
  }

  /** Shows exactly these. */
  update(buffs: readonly BuffDataVo[]): void {
    const types = buffs.map(({ buffType }) => buffType);
    this.remove([...this.shown.keys()].filter((type) => !types.includes(type)));
    for (const type of types) {
      const row = ConfigManager.cfg_buff_typeCache.get(type);
      if (row && !this.shown.has(type)) this.add(type, row.effect, row.effect_order, row.scale_size);
    }
  }

  add(type: number, effectId: number, order = 0, scaleSize = 0): void {
    if (this.shown.has(type)) return;
    const { role } = this;
    const effect = effectId > 0 ? role.scene.effectMgr.setDataId(effectId, role, role, { isLoop: true }) : null;
    this.shown.set(type, { effect, order });
    if (scaleSize > 0) role.growTo(scaleSize);
    this.refresh();
  }

  remove(types: readonly number[]): void {
    if (types.length === 0) return;
    for (const type of types) {
      this.shown.get(type)?.effect?.end();
      this.shown.delete(type);
      if ((ConfigManager.cfg_buff_typeCache.get(type)?.scale_size ?? 0) > 0) this.role.growTo(1);
    }
    this.refresh();
  }

  clear(): void {
    this.remove([...this.shown.keys()]);
  }

  private refresh(): void {
    this.role.bloodView.setBuffIcon([...this.shown.keys()]);
    const byOrder = [...this.shown.values()].filter(({ effect }) => effect).sort((a, b) => b.order - a.order);
    byOrder.forEach(({ effect }, place) => {
      effect!.visible = place < mostEffects;
    });
  }
}
