import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import type { p_goods } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { SocketCommand } from '#modules/SocketCommand';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { ComposeType, m_item_compose_tos } from '../goods/goodsMessages.ts';
import { BagDataCenter } from './BagDataCenter.ts';
import { BagVo, countOf } from './BagVo.ts';

/** The bag that every screen reads. */
const mainBag = 1;

const boxKinds: readonly number[] = [ItemConst.COST_FIXED_BOX, ItemConst.COST_RANDOM_BOX, ItemConst.COST_SELECT_BOX];

/**
 * Everything that the player owns as items. The server sends each bag once and then what changes; screens hear of it
 * through `GOODS_UPDATE`, or through `GoodsChangeManager` where they show only a few kinds of items.
 */
export class GoodsManager {
  static get instance(): GoodsManager {
    return perRole(GoodsManager);
  }

  private readonly bags = new Map<number, BagVo>();

  // ---- what the server says ----

  /**
   * Takes over a whole bag. The first one raises no events. A later one, as after a lost connection, raises
   * `GOODS_UPDATE` for each item that has changed meanwhile.
   */
  static SetGoodsList(list: readonly p_goods[], bagId: number): void {
    const { bags } = GoodsManager.instance;
    const before = bags.get(bagId);
    const statesBefore = statesOf(before);
    const bag = new BagVo();
    bags.set(bagId, bag);
    for (const record of list) bag.AddGoods(sameItem(before?.GetItemById(record.id), record));
    if (!before) return;
    for (const vo of differences(statesBefore, statesOf(bag))) {
      DispatchManager.dispatchEvent(ModuleCommand.GOODS_UPDATE, vo);
    }
  }

  updateGoodsToBag(list: readonly p_goods[]): void {
    for (const record of list) {
      if (record.num <= 0) {
        this.deleteGoods(record.id);
        continue;
      }
      const bag = GoodsManager.GetGoodsList(mainBag);
      // Removed before it is added again: listeners to the first event count the bag without the old item, and the new
      // one goes to the end.
      const known = bag?.GetItemById(record.id);
      if (known) bag?.DeleteGoods(known);
      const vo = sameItem(known, record);
      bag?.AddGoods(vo);
      DispatchManager.dispatchEvent(ModuleCommand.GOODS_UPDATE, vo);
    }
  }

  deleteGoods(goodsId: number, bagId = mainBag): void {
    const bag = GoodsManager.GetGoodsList(bagId);
    const vo = bag?.GetItemById(goodsId);
    if (!bag || !vo) return;
    bag.DeleteGoods(vo);
    DispatchManager.dispatchEvent(ModuleCommand.DELETE_GOODS, vo);
  }

  // ---- bags and their items ----

  static GetGoodsList(bagId = mainBag): BagVo | undefined {
    // A whole bag may come late, and raises no event for its items.
    changesWith(ModuleCommand.GOODS_UPDATE, SocketCommand.BAG_GOODS_LIST);
    return GoodsManager.instance.bags.get(bagId);
  }

  getGoodsById(goodsId: number, bagId = mainBag): GoodsVO | null {
    return GoodsManager.GetGoodsList(bagId)?.GetItemById(goodsId) ?? null;
  }

  /** Null before the server has sent the bag. */
  GetGoodsByTypeId(typeId: number, bagId = mainBag): GoodsVO[] | null {
    return GoodsManager.GetGoodsList(bagId)?.GetItemByTypeId(typeId) ?? null;
  }

  /** The items of a big type, without mounts, souls and symbols, which have bags of their own. */
  GetBagEquipList(bigType: number, bagId = mainBag): GoodsVO[] {
    const goods = GoodsManager.GetGoodsList(bagId)?.GetItemByBigType(bigType) ?? [];
    return goods.filter((vo) => !vo.IsRide && !vo.isHeroSoul && !vo.isSymbol && !vo.isUnlook);
  }

  GetBagEquipListByKind(kind: number, bagId = mainBag): GoodsVO[] {
    return GoodsManager.GetGoodsList(bagId)?.GetAllItemByKind(kind) ?? [];
  }

  getBagRoleEquipList(kind: number): GoodsVO[] {
    return GoodsManager.GetGoodsList()?.getBagRoleEquipList(kind) ?? [];
  }

  getBagCrossrealmWarEquipList(kind: number): GoodsVO[] {
    return GoodsManager.GetGoodsList()?.getBagCrossrealmWarEquipList(kind) ?? [];
  }

  getBagHeroSoulEquipList(kind: number): GoodsVO[] {
    return GoodsManager.GetGoodsList()?.getBagHeroSoulEquipList(kind) ?? [];
  }

  // ---- counts ----

  /** How many the player has, be it in the bag or as an amount of the role. */
  GetGoodsNumByItem(item: ConfigManager.cfg_item | undefined, bagId = mainBag): number {
    if (!item || item.type_id <= 0) return 0;
    if (item.trans_attr && item.trans_attr !== '0') return roleState.getValueByFieldName(item.trans_attr);
    return GoodsManager.GetGoodsList(bagId)?.GetItemNumByTypeId(item.type_id) ?? 0;
  }

  GetGoodsNumByTypeId(typeId: number, bagId = mainBag): number {
    return this.GetGoodsNumByItem(ConfigManager.cfg_itemCache.get(typeId), bagId);
  }

  GetBagEquipListByKindCount(kind: number, bagId = mainBag): number {
    return countOf(this.GetBagEquipListByKind(kind, bagId));
  }

  // ---- red points ----

  isCanCompose({ typeId, num }: Pick<GoodsVO, 'typeId' | 'num'>): boolean {
    const row = ConfigManager.cfg_item_composeCache.get(typeId);
    return row !== undefined && row.need_num <= num;
  }

  /** Whether an item can be composed of its pieces, and the bag points that out. */
  isCanComposeRed(vo: Pick<GoodsVO, 'typeId' | 'num'>): boolean {
    return this.isCanCompose(vo) && ConfigManager.cfg_item_composeCache.get(vo.typeId)?.red_in_bag === 1;
  }

  /** Whether the item is a box that the player may open. */
  isCheckRedPointKind({ kind, item }: GoodsVO): boolean {
    const isOpen = item.open_day_limit <= roleState.serverOpenedDay && item.min_level <= roleState.myLevel;
    return boxKinds.includes(kind) && isOpen;
  }

  /** Whether something can be made of the item at once. */
  isRed(vo: GoodsVO): boolean {
    return vo.isComposeDebris ? this.isCanComposeRed(vo) : this.isCheckRedPointKind(vo);
  }

  /** Counts the red points of the bag's pages anew. */
  isRedAll(): void {
    const redPages = new Set<number>();
    for (const vo of GoodsManager.GetGoodsList()?.goodsDic.values() ?? []) {
      const page = vo.item.bag_page_id;
      if (!redPages.has(page) && this.isRed(vo)) redPages.add(page);
    }
    for (const page of [BagDataCenter.TAB_EQUIP, BagDataCenter.TAB_PROP]) {
      RedPointMgr.ins.SetRedData(PanelEventConstants.BAG, page, redPages.has(page));
    }
  }

  /** Makes items of a stack of their pieces. */
  m_item_compose_tos_req(goodsId: number, compose_cnt = 1): void {
    send(new m_item_compose_tos({ compose_type: ComposeType.Items, compose_cnt, goods_ids: [goodsId] }));
  }
}

/** Screens hold on to what they show, or the player has chosen: an item stays the same object, however it changes. */
function sameItem(known: GoodsVO | null | undefined, record: p_goods): GoodsVO {
  known?.setRecord(record);
  return known ?? GoodsVO.GetVoByGoods(record);
}

type States = ReadonlyMap<string, GoodsVO>;

const statesOf = (bag?: BagVo): States =>
  new Map((bag?.GetAllItem() ?? []).map((vo) => [JSON.stringify(vo.goods), vo]));

/** The items that are gone, have come, or have changed. */
function differences(before: States, after: States): Set<GoodsVO> {
  const gone = [...before].filter(([state]) => !after.has(state));
  const come = [...after].filter(([state]) => !before.has(state));
  return new Set([...gone, ...come].map(([, vo]) => vo));
}

tipsHooks.items = {
  GetVoByTypeId: (typeId, count) => GoodsVO.GetVoByTypeId(typeId, count),
  GetGoodsNumByTypeId: (typeId) => GoodsManager.instance.GetGoodsNumByTypeId(typeId),
  isCanComposeRed: (item) => GoodsManager.instance.isCanComposeRed(item as GoodsVO),
};
