import { ConfigManager } from '#core/config/ConfigManager';
import { entryOf } from '#engine/core/entryOf';

/** A buff of a fighter; and, as statics, all buffs of the fight that runs, for whoever wants to show them. */
export class BuffDataVo {
  /** Loses a layer when a skill that hurts nobody gives it again. */
  static readonly BUFF_TYPE_511 = 511;
  /** Lasts so many attacks of its holder. */
  static readonly BUFF_DURATION_TYPE_3 = 3;

  private static readonly buffMap = new Map<number, BuffDataVo[]>();

  readonly actor_sn: number;
  readonly buffType: number;
  layer: number;

  private constructor(actor: number, buffType: number, layer: number) {
    this.actor_sn = actor;
    this.buffType = buffType;
    this.layer = layer;
  }

  /** 1 for a gain, 0 for a loss. */
  get gainType(): number {
    return this.row?.gain_type ?? 0;
  }

  get durationType(): number {
    return this.row?.duration_type ?? 0;
  }

  private get row() {
    return ConfigManager.cfg_buff_typeCache.get(this.buffType);
  }

  /** Sets the layers of a buff that the fighter has already. */
  static addBuff(actor: number, buffType: number, layer: number): void {
    const buffs = entryOf(BuffDataVo.buffMap, actor, () => []);
    const known = buffs.find((buff) => buff.buffType === buffType);
    if (known) known.layer = layer;
    else buffs.push(new BuffDataVo(actor, buffType, layer));
  }

  /** In the order in which they came. */
  static getActorBuff(actor: number): readonly BuffDataVo[] {
    return BuffDataVo.buffMap.get(actor) ?? [];
  }

  /** Type 0 stands for all of them. */
  static delBuff(actor: number, buffType: number): void {
    BuffDataVo.keep(actor, (buff) => buffType !== 0 && buff.buffType !== buffType);
  }

  /** Changes the layers of all buffs that last in the same way. Returns the types that have run out. */
  static buffDurationTypeCheck(actor: number, durationType: number, delta: number): number[] {
    return BuffDataVo.changeLayers(actor, (buff) => buff.durationType === durationType, delta);
  }

  static buffLayerChange(actor: number, buffTypes: readonly number[], delta: number): number[] {
    return BuffDataVo.changeLayers(actor, (buff) => buffTypes.includes(buff.buffType), delta);
  }

  static clear(): void {
    BuffDataVo.buffMap.clear();
  }

  private static changeLayers(actor: number, isMeant: (buff: BuffDataVo) => boolean, delta: number): number[] {
    const changed = BuffDataVo.getActorBuff(actor).filter(isMeant);
    for (const buff of changed) buff.layer += delta;
    const ended = changed.filter(({ layer }) => layer <= 0);
    BuffDataVo.keep(actor, (buff) => !ended.includes(buff));
    return ended.map(({ buffType }) => buffType);
  }

  private static keep(actor: number, isKept: (buff: BuffDataVo) => boolean): void {
    const buffs = BuffDataVo.buffMap.get(actor);
    if (buffs) BuffDataVo.buffMap.set(actor, buffs.filter(isKept));
  }
}
