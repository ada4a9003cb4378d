import { ModuleCommand } from '#core/constants/ModuleCommand';
import { type p_goods, p_hero_equip } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroEquipVo } from './HeroEquipVo.ts';

/** What each hero wears, as the server last said. A hero who wears nothing may have no set. */
export class HeroEquipManager {
  static get instance(): HeroEquipManager {
    return perRole(HeroEquipManager);
  }

  private readonly sets = new Map<number, HeroEquipVo>();

  /** In the order in which the heroes first wore something. */
  get equipHeroMap(): Map<number, HeroEquipVo> {
    // The bag may tell of a piece before it is told who has put it on or off.
    changesWith(ModuleCommand.UPDATE_EQUIP_STATE, ModuleCommand.UPDATE_FORGE_INFO);
    return this.sets;
  }

  // ---- what the server says ----

  setHeroList(heroes: readonly p_hero_equip[]): void {
    this.equipHeroMap.clear();
    for (const info of heroes) this.equipHeroMap.set(info.hero_id, HeroEquipVo.newInstance(info));
  }

  setHeroEquipVo(info: p_hero_equip): void {
    const worn = this.getHeroEquipVo(info.hero_id);
    if (worn) worn.setInfo(info);
    else this.equipHeroMap.set(info.hero_id, HeroEquipVo.newInstance(info));
  }

  /** Begins the set of a hero who wore nothing yet. `hero_id` is 0 for items that were worked on in the bag. */
  addHero(hero_id: number, equips: p_goods[]): void {
    if (hero_id <= 0 || equips.length === 0 || this.equipHeroMap.has(hero_id)) return;
    this.setHeroEquipVo(new p_hero_equip({ hero_id, equips }));
  }

  updateAllEquip(heroId: number, newGoods: p_goods[]): void {
    this.getHeroEquipVo(heroId)?.updateAllEquip(newGoods);
    this.addHero(heroId, newGoods);
  }

  autoLoadEquip(heroId: number, newGoods: p_goods[], unLoadGoods: readonly p_goods[]): void {
    this.getHeroEquipVo(heroId)?.autoLoadEquip(newGoods, unLoadGoods);
    this.addHero(heroId, newGoods);
  }

  updateEquip(heroId: number, newGoods: p_goods[]): void {
    this.getHeroEquipVo(heroId)?.updateEquip(newGoods);
    this.addHero(heroId, newGoods);
  }

  unLoadEquip(heroId: number, unLoadGoods: readonly p_goods[]): void {
    this.getHeroEquipVo(heroId)?.unLoadEquip(unLoadGoods);
  }

  // ---- what is worn ----

  getHeroEquipVo(heroId: number): HeroEquipVo | null {
    return this.equipHeroMap.get(heroId) ?? null;
  }

  getHeroEquipbyKind(heroId: number, kind: number): GoodsVO | null {
    return this.getHeroEquipVo(heroId)?.getEquipByKind(kind) ?? null;
  }

  /** Everything that a hero wears: equipment, mount and souls. */
  getAllEquips(heroId: number): GoodsVO[] {
    return [...(this.getHeroEquipVo(heroId)?.equip_map.values() ?? [])];
  }

  getEquips(heroId: number): GoodsVO[] {
    return this.getHeroEquipVo(heroId)?.equipList ?? [];
  }

  getRide(heroId: number): GoodsVO | null {
    return this.getHeroEquipVo(heroId)?.ride ?? null;
  }

  getAllRide(): GoodsVO[] {
    return [...this.equipHeroMap.values()].flatMap(({ ride }) => ride ?? []);
  }
}
