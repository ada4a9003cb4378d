import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request, send } from '#core/net/send';
import type { p_goods } from '#core/net/sharedRecords';
import { answerAnew } from '#core/owed';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { gearHooks } from '#modules/heroes/hero/gearHooks';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { EquipReturnGoodsVo } from '#modules/items/goods/EquipReturnGoodsVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { m_item_sale_tos } from '#modules/items/goods/goodsMessages';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ForgeDataCenter } from '../forge/ForgeDataCenter.ts';
import { returnsOf } from './decomposition.ts';
import { EquipForging } from './EquipForging.ts';
import { m_equip_decompose_tos, m_equip_recycle_tos } from './equipMessages.ts';

const kindsOfForging = [
  ForgeDataCenter.TYPE_FORGE,
  ForgeDataCenter.TYPE_REFINE,
  ForgeDataCenter.TYPE_CARVE,
  ForgeDataCenter.TYPE_STAR,
  ForgeDataCenter.TYPE_ENCHANT,
];

/** Up to this level the role needs every piece that it finds, and nothing calls for taking pieces apart. */
const sparingLevel = 30;

/**
 * The equipment of heroes: what waits to be done with it, which pieces the player has selected to be taken apart or
 * sold, and the requests for it. What is worn is kept by `HeroEquipManager`, the rest by `GoodsManager`.
 */
export class EquipDataCenter extends EquipForging {
  /** How many pieces the decompose screen has places for: nothing may be taken apart that no place shows. */
  static readonly RECYCLE_MAX_COUNT = 5;

  // Sub ids of the equipment panel's red points.
  static readonly RED_LIST = 1;
  static readonly RED_COMPOSE = 2;
  static readonly RED_RECYCLE = 3;
  static readonly RED_AWAKEN = 4;

  static readonly news = [ModuleCommand.EQUIP_SELECT_RECYCLE_DATA, ModuleCommand.EQUIP_DECOMPOSE_JIAN_UPDATE];

  static get instance(): EquipDataCenter {
    return perRole(EquipDataCenter);
  }

  private readonly selected = new Map<number, GoodsVO>();

  /**
   * What is selected, by its id and in the order of selection. All screens that take apart or sell share it: each
   * empties it before it leaves. What has gone from the bag, maybe with an answer that got lost, isn't selected any more.
   */
  get selectGoodsVO(): Map<number, GoodsVO> {
    for (const goodsId of this.selected.keys()) {
      if (!GoodsManager.instance.getGoodsById(goodsId)) this.selected.delete(goodsId);
    }
    return this.selected;
  }

  reset(): void {
    this.selected.clear();
  }

  /** What the selected pieces give back. */
  getGoodsPreview(selection: ReadonlyMap<number, GoodsVO> = this.selectGoodsVO): GoodsVO[] {
    return returnsOf(selection.values());
  }

  /** The request to decompose the selected pieces. */
  returnOfSelection(bigType: number): EquipReturnGoodsVo {
    const goodsIds = [...this.selectGoodsVO.keys()];
    return new EquipReturnGoodsVo({ bigType, goodsList: this.getGoodsPreview(), goodsIds });
  }

  // ---- lists ----

  /** Everything in the bag that screens of equipment select from: whole pieces, or with another type fragments. */
  getSelectable(type: number): GoodsVO[] {
    return type === ItemConst.TYPE_EQUIP
      ? GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP)
      : GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_EQUIP_CHIP);
  }

  /** What is offered to be taken apart: golden pieces are too good for it. */
  getOffered(type: number): GoodsVO[] {
    return this.getSelectable(type).filter(({ color }) => color < ColorUtil.QUALITY_GOLD);
  }

  static onEqiupcColorSort(a: GoodsVO, b: GoodsVO): number {
    return b.color - a.color || b.strength - a.strength;
  }

  /** How lists of what the player has are sorted. */
  static bestFirst(a: GoodsVO, b: GoodsVO): number {
    return b.color - a.color || b.strength - a.strength || b.refine - a.refine || a.typeId - b.typeId;
  }

  /** Pieces that may be given away, the least precious ones first. */
  static cheapestFirst(pieces: readonly GoodsVO[]): GoodsVO[] {
    return [...pieces].sort(EquipDataCenter.onEqiupcColorSort).reverse();
  }

  // ---- red points ----

  isAllRedPoint(): void {
    this.isRecycleEquipTabRedPoint();
    this.isCompoundRedPoint();
    this.isEquipTabRedPoint();
  }

  isRecycleEquipTabRedPoint(): number {
    const count = this.getBagEquipCount() + this.getBagEquipChipCount();
    setRed(EquipDataCenter.RED_RECYCLE, count);
    return count;
  }

  /** How many pieces of low quality the bag has, for the red points of decomposing. */
  getBagEquipCount(): number {
    return countOfCheap(() => this.getSelectable(ItemConst.TYPE_EQUIP));
  }

  getBagEquipChipCount(): number {
    return countOfCheap(() => this.getSelectable(ItemConst.ITEM_KIND_EQUIP_CHIP));
  }

  /** Sets the red point for pieces that can be composed. */
  isCompoundRedPoint(): void {
    const chips = this.getSelectable(ItemConst.ITEM_KIND_EQUIP_CHIP);
    setRed(
      EquipDataCenter.RED_COMPOSE,
      chips.some((chip) => GoodsManager.instance.isCanCompose(chip)),
    );
  }

  /** Sets the red points for what heroes wear: whether the smithy can work on it, and whether it can awaken. */
  isEquipTabRedPoint(): void {
    const waiting = this.countOnce(() => firstCount((heroId) => sumOf(heroId, (goods) => this.countForgings(goods))));
    RedPointMgr.ins.SetRedData(PanelEventConstants.FORGE, 0, waiting);
    setRed(EquipDataCenter.RED_LIST, waiting);
    setRed(
      EquipDataCenter.RED_AWAKEN,
      firstCount((heroId) => this.isJueXingRed(heroId)),
    );
  }

  /** Where the forge's red point leads: to the work that waits for a hero, and to his piece that is furthest behind in it. */
  get waitingForge(): { child_id: number; hero_id: number; goodsVO: GoodsVO } | null {
    for (const hero_id of HeroEquipManager.instance.equipHeroMap.keys()) {
      for (const child_id of kindsOfForging) {
        const levelOf = (piece: GoodsVO) => ForgeDataCenter.instance.levelOf(child_id, piece);
        const [goodsVO] = HeroEquipManager.instance
          .getEquips(hero_id)
          .filter(({ goods }) => this.isForgeRedPoint(child_id, goods) > 0)
          .sort((one, other) => levelOf(one) - levelOf(other));
        if (goodsVO) return { child_id, hero_id, goodsVO };
      }
    }
    return null;
  }

  isHeroEquipRedPoint(heroId: number): number {
    return sumOf(heroId, (goods) => this.isEquipForgeRedPoint(goods));
  }

  isJueXingRed(heroId: number): number {
    return sumOf(heroId, (goods) => this.isJueXing(goods));
  }

  // ---- requests ----

  readonly m_equip_decompose_tos_req = request(m_equip_decompose_tos, 'goods_ids');
  readonly m_equip_recycle_tos_req = request(m_equip_recycle_tos, 'goods_ids');

  /** Sells whole stacks. */
  m_item_sale_tos_req(goods_ids: number[]): void {
    send(new m_item_sale_tos({ count: 0, goods_ids }));
  }
}

const setRed = (subId: number, count: number | boolean) =>
  RedPointMgr.ins.SetRedData(PanelEventConstants.EQUIP, subId, count);

function countOfCheap(pieces: () => GoodsVO[]): number {
  if (roleState.myLevel <= sparingLevel) return 0;
  return pieces().filter(({ color }) => color < ColorUtil.QUALITY_PURPLE).length;
}

/** Adds up a count over all pieces that a hero wears. */
const sumOf = (heroId: number, countOf: (goods: p_goods) => number) =>
  HeroEquipManager.instance.getEquips(heroId).reduce((sum, { goods }) => sum + countOf(goods), 0);

/** The count of the first hero for whom anything waits: more isn't shown anywhere. */
function firstCount(countOf: (heroId: number) => number): number {
  for (const heroId of HeroEquipManager.instance.equipHeroMap.keys()) {
    const count = countOf(heroId);
    if (count > 0) return count;
  }
  return 0;
}

answerAnew(gearHooks, 'forging', () => EquipDataCenter.instance);
