import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import type { p_goods, p_hero_equip } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';

/** What one hero wears: equipment, mount and souls, one item of each kind. */
export class HeroEquipVo {
  hero_id: number;
  readonly equip_map = new Map<number, GoodsVO>();

  constructor(heroId: number) {
    this.hero_id = heroId;
  }

  static newInstance(info: p_hero_equip): HeroEquipVo {
    return new HeroEquipVo(info.hero_id).setInfo(info);
  }

  setInfo({ hero_id, equips }: p_hero_equip): this {
    this.hero_id = hero_id;
    this.updateAllEquip(equips);
    return this;
  }

  // ---- changes ----

  updateAllEquip(newGoods: readonly p_goods[]): void {
    this.equip_map.clear();
    this.put(newGoods);
  }

  autoLoadEquip(newGoods: readonly p_goods[], unLoadGoods: readonly p_goods[]): void {
    this.unLoadEquip(unLoadGoods);
    this.put(newGoods);
  }

  /** Empties the places of these kinds, whatever is worn there. */
  unLoadEquip(goods: readonly p_goods[]): void {
    for (const { kind } of goods) this.equip_map.delete(kind);
  }

  /** Pieces that were worked on. The items stay the same objects, so screens that hold one see what became of it. */
  updateEquip(newGoods: readonly p_goods[]): void {
    for (const record of newGoods) {
      const worn = this.equip_map.get(record.kind);
      if (!worn) {
        this.put([record]);
        continue;
      }
      const item = ConfigManager.cfg_itemCache.get(record.type_id);
      if (item && worn.typeId !== record.type_id) worn.item = item;
      worn.goods = record;
    }
  }

  private put(goods: readonly p_goods[]): void {
    for (const record of goods) this.equip_map.set(record.kind, GoodsVO.getVoByEquip(record, this.hero_id));
  }

  // ---- what is worn ----

  getEquipByKind(kind: number): GoodsVO | null {
    return this.equip_map.get(kind) ?? null;
  }

  get ride(): GoodsVO | null {
    return this.getEquipByKind(ItemConst.ITEM_KIND_RIDE);
  }

  /** Weapon, armour, helmet and shoes. */
  get equipList(): GoodsVO[] {
    return this.listOf(ItemConst.equip_kind_list);
  }

  get isHasEquip(): boolean {
    return this.equipList.length > 0;
  }

  private listOf(kinds: readonly number[]): GoodsVO[] {
    return kinds.flatMap((kind) => this.equip_map.get(kind) ?? []);
  }
}
