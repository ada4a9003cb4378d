import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { GoodsManager } from '../bag/GoodsManager.ts';
import { GoodsTipsBtnVo } from './GoodsTipsBtnVo.ts';
import type { GoodsVO } from './GoodsVO.ts';
import { goodsHooks } from './goodsHooks.ts';

/** A link or a list of ways has at least two characters; a single one stands for none. */
const isGiven = (cell: string) => cell.length > 1;
const isWorn = ({ hero_id }: GoodsVO) => hero_id > 0;
const hasLink = ({ item }: GoodsVO) => isGiven(item.link) && SystemAccess.leadsOn(item.link);

/** What can be done with items, and in which boxes they lie. */
export class GoodsDataCenter {
  // How the server wants gains to be shown: as floating lines or in a dialog.
  static readonly SHOW_TYPE_LITERAL = 1;
  static readonly SHOW_TYPE_POP_WIN = 2;

  static get instance(): GoodsDataCenter {
    return perRole(GoodsDataCenter);
  }

  /** The boxes and gifts that hold an item, by its type. */
  private readonly seleBoxBigList = new Map<number, number[]>();

  // ---- buttons of tips ----

  /** The buttons of an item's kind, without those that don't fit the item now. */
  getButtons(vo: GoodsVO): GoodsTipsBtnVo[] {
    return buttonsOfKind(vo).filter(({ isShowBtnFn }) => isShowBtnFn?.(vo) ?? true);
  }

  isShowGetPath({ item }: GoodsVO): boolean {
    return isGiven(item.get_path);
  }

  getPathData(): GoodsTipsBtnVo {
    return GoodsTipsBtnVo.GetVo('获取途径', ModuleCommand.OPEN_GOODS_PATH_DIALOG);
  }

  // ---- boxes ----

  /** Files the contents of all boxes and gifts. A box in a box counts with its contents. */
  onInitSelectBox(): void {
    this.seleBoxBigList.clear();
    for (const box of ConfigManager.cfg_select_boxCache.values()) this.fileContents(box.id, box, 'reward_');
    for (const gift of ConfigManager.cfg_giftCache.values()) this.fileContents(gift.id, gift, 'goods');
  }

  private fileContents(boxId: number, row: object, prefix: string): void {
    for (const { typeId } of goodsCells(row, prefix)) {
      this.file(typeId, boxId);
      const inner = ConfigManager.cfg_select_boxCache.get(typeId);
      for (const content of inner ? goodsCells(inner) : []) this.file(content.typeId, boxId);
    }
  }

  private file(typeId: number, boxId: number): void {
    const boxes = this.GetSelectBoxList2(typeId);
    if (!boxes.includes(boxId)) this.seleBoxBigList.set(typeId, [...boxes, boxId]);
  }

  /** The boxes and gifts, by their types, that hold an item. */
  GetSelectBoxList2(typeId: number): readonly number[] {
    return this.seleBoxBigList.get(typeId) ?? [];
  }

  /** The player's own boxes and gifts that hold an item. */
  GetSelectBoxList(typeId: number): GoodsVO[] {
    return this.GetSelectBoxList2(typeId).flatMap((box) => GoodsManager.instance.GetGoodsByTypeId(box) ?? []);
  }
}

function buttonsOfKind(vo: GoodsVO): GoodsTipsBtnVo[] {
  const button = GoodsTipsBtnVo.GetVo;
  const takeOff = button('卸 下', ModuleCommand.REQUEST_UN_LOAD_EQUIP, isWorn);
  const change = button('更 换', ModuleCommand.REQUEST_OPEN_EUQIPLOAD_EQUIP, isWorn);
  const goThere = button('前往使用', ModuleCommand.OPEN_GO_LINK, hasLink);

  if (vo.IsEquip || vo.IsRide) return [takeOff, change];
  if (vo.isHeroSoul) {
    return [
      takeOff,
      button('装 备', ModuleCommand.REQUEST_HERO_SOUL_LOAD, (soul) => !isWorn(soul)),
      change,
      button('觉 醒', ModuleCommand.REQUEST_HERO_SOUL_JUE_XING, ({ star }) => star === 5 || star === 6),
    ];
  }
  if (vo.isZhenTu) {
    const isOpen = () => SystemAccess.isOpen(PanelEventConstants.ZhEN_TU);
    return [
      button('详 情', ModuleCommand.OPEN_ZHEN_TU_PATH_DIALOG, isOpen),
      button('合 成', ModuleCommand.OPEN_ZHEN_TU_COMPOSE_DIALOG, canComposeChart),
    ];
  }
  if (vo.isComposeDebris) return [goThere, button('合 成', ModuleCommand.OPEN_BAG_COMPOSE_DIALOG)];
  if (vo.isStone) {
    return [button('合 成', ModuleCommand.REQUEST_COMPOSE_GOODS_GEM, null, { isEquip: false })];
  }
  return [button('立即使用', ModuleCommand.REQUEST_USE_ITEM, ({ item }) => item.can_use === 1), goThere];
}

const canComposeChart = ({ typeId }: GoodsVO) =>
  ConfigManager.cfg_item_composeCache.has(typeId) && goodsHooks.isSpecialChartOpen();
