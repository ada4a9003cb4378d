/*
 * Describes, for each kind of place, the texts, the candidates from the bag and the way to more of
 * them. slotOf picks the description by kind, and a dialog can then work with any WearSlot alike.
 * Candidates are looked up at each call, so they follow the bag.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { wearers } from './wearers.ts';

/** A kind of place for something to be worn. */
export interface WearSlot {
  readonly title: string;
  readonly emptyText: string;
  /** What the bag has for the place, the best first. */
  candidates(kind: number): GoodsVO[];
  /** Leads to where more for this place comes from; null where there are no shops. */
  readonly openSource: (() => void) | null;
}

const { RIDE_STABLE, CROSS_TEAM, OTHER_SHOP } = PanelEventConstants;

const inBag = (kind: number) => GoodsManager.instance.GetBagEquipListByKind(kind);
/**
 * Returns a function, so that nothing opens while the slots below are being defined.
 */
const panel = (panelId: number, subId?: number) => () => SystemAccess.gotoSystemPanelById(panelId, subId);

/**
 * Null instead of a function tells the caller that there is nowhere to lead the player.
 */
const shop = (shopId: number) => (GlobalConfig.showRecharge ? panel(OTHER_SHOP, shopId) : null);

const mount: WearSlot = {
  title: '坐骑选择',
  emptyText: '主公,还没有坐骑哦~',
  candidates: (kind) => inBag(kind).sort(ItemConst.SortEquip),
  openSource: panel(RIDE_STABLE),
};

const equipment: WearSlot = {
  title: '装备选择',
  emptyText: '主公,还没有装备哦~',
  candidates: (kind) => inBag(kind).sort(ItemConst.SortEquip),
  // A getter, so `showRecharge` is read at each access; a plain property would fix its value when
  // the module loads.
  get openSource() {
    return shop(ShopVO.GOLD_EQUIP_ONE_SHOP);
  },
};

const soul: WearSlot = {
  title: '战魂选择',
  emptyText: '主公,还没有战魂哦~',
  candidates: (kind) => inBag(kind).sort(ItemConst.SortHeroSoul),
  openSource: panel(CROSS_TEAM),
};

export const lordSlot: WearSlot = {
  title: '装备选择',
  emptyText: '主公,还没有主公装备哦~',
  // Nothing worse than what the lord wears already.
  candidates(kind) {
    const worn = wearers.lord.getEquipGoodsVo(kind);
    // With stage 3 and value 50 worn, a piece of stage 4 gives -1 and stays, an equal one gives 0
    // and stays, and one of stage 3 with value 40 gives 10 and drops out.
    const isWorthIt = (piece: GoodsVO) => !worn || byStage(piece, worn) <= 0;
    return inBag(kind).filter(isWorthIt).sort(byStage);
  },
  get openSource() {
    return shop(ShopVO.JUN_XIANG_SHOP);
  },
};

export const commanderSlot: WearSlot = {
  title: '统帅装备选择',
  emptyText: '主公,还没有统帅装备哦~',
  candidates: (kind) => GoodsManager.instance.getBagCrossrealmWarEquipList(kind).sort((a, b) => b.color - a.color),
  openSource: () => DispatchManager.dispatchEvent(ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_SHOP_DIALOG),
};

/**
 * Higher stage first, then higher value; a negative result means that `a` is the better one.
 * lordSlot uses it only inside `candidates`, so its being defined further down does no harm once
 * the module has loaded.
 */
const byStage = (a: GoodsVO, b: GoodsVO) => b.stage - a.stage || b.prop_value - a.prop_value;

/**
 * The kind goes before the wearer: `isCommander` matters only for kinds that are neither mount,
 * soul nor lord's equipment.
 */
export function slotOf(kind: number, isCommander: boolean): WearSlot {
  if (ItemConst.isRide(kind)) return mount;
  if (ItemConst.isHeroSoul(kind)) return soul;
  if (ItemConst.isRoleEquip(kind)) return lordSlot;
  return isCommander ? commanderSlot : equipment;
}
