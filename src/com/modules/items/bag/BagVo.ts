import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { entryOf } from '#engine/core/entryOf';
import type { GoodsVO } from '../goods/GoodsVO.ts';

type Goods = Map<number, GoodsVO>;

/** The items of one bag, filed by id, kind of item and big type. They keep the order in which they came. */
export class BagVo {
  readonly goodsDic: Goods = new Map();
  readonly goodsTypeIdDic = new Map<number, Goods>();
  readonly goodsBigTypeDic = new Map<number, Goods>();

  get count(): number {
    return this.goodsDic.size;
  }

  AddGoods(vo: GoodsVO): void {
    this.goodsDic.set(vo.oid, vo);
    entryOf(this.goodsTypeIdDic, vo.typeId, () => new Map()).set(vo.oid, vo);
    entryOf(this.goodsBigTypeDic, vo.bigType, () => new Map()).set(vo.oid, vo);
  }

  /** Tells of the change also when the bag didn't hold the item. */
  DeleteGoods(vo: GoodsVO): void {
    this.goodsTypeIdDic.get(vo.typeId)?.delete(vo.oid);
    this.goodsBigTypeDic.get(vo.bigType)?.delete(vo.oid);
    this.goodsDic.delete(vo.oid);
    DispatchManager.dispatchEvent(ModuleCommand.GOODS_UPDATE, vo);
  }

  DeleteGoodsById(id: number): void {
    const vo = this.GetItemById(id);
    if (vo) this.DeleteGoods(vo);
  }

  GetItemById(id: number): GoodsVO | null {
    return this.goodsDic.get(id) ?? null;
  }

  GetAllItem(): GoodsVO[] {
    return [...this.goodsDic.values()];
  }

  /** The items of a big type, sorted if they are items or equipment; without a type, all items as they came. */
  GetItemByBigType(bigType = 0): GoodsVO[] {
    const goods = [...((bigType === 0 ? this.goodsDic : this.goodsBigTypeDic.get(bigType))?.values() ?? [])];
    if (bigType === ItemConst.TYPE_ITEM) goods.sort(ItemConst.SortItem);
    if (bigType === ItemConst.TYPE_EQUIP) goods.sort(ItemConst.SortEquip);
    return goods;
  }

  GetItemByTypeId(typeId: number): GoodsVO[] {
    return [...(this.goodsTypeIdDic.get(typeId)?.values() ?? [])];
  }

  GetItemNumByTypeId(typeId: number): number {
    return countOf(this.GetItemByTypeId(typeId));
  }

  GetAllItemByKind(kind: number): GoodsVO[] {
    return this.GetAllItem().filter(({ item }) => item.kind === kind);
  }

  // What the lord, the cross-server wars and the souls of heroes wear: all kinds, or one.

  getBagRoleEquipList(kind: number): GoodsVO[] {
    return this.GetAllItem().filter((vo) => vo.isRoleEquip && isOfKind(vo, kind));
  }

  getBagCrossrealmWarEquipList(kind: number): GoodsVO[] {
    return this.GetAllItem().filter((vo) => vo.IsCrossrealmWarEquip && isOfKind(vo, kind));
  }

  getBagHeroSoulEquipList(kind: number): GoodsVO[] {
    return this.GetAllItem().filter((vo) => vo.isHeroSoul && isOfKind(vo, kind));
  }
}

export const countOf = (goods: readonly GoodsVO[]) => goods.reduce((sum, { num }) => sum + num, 0);

const isOfKind = (vo: GoodsVO, kind: number) => kind === 0 || vo.kind === kind;
