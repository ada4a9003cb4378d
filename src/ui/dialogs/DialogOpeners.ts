import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { DataOf, EventArguments, EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import type { p_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { type TipItem, tipsHooks } from '../tips/tipsHooks.ts';
import { openScreen } from './openScreen.ts';
import { PopUpWindows } from './PopUpWindows.ts';

/** A stack of items, as messages carry them. */
export interface ItemStack {
  readonly type_id: number;
  readonly num: number;
}

type ItemTip = DataOf<'OPEN_GOOD_TIPS'>;

/** The line-up that a hero is changed in unless another is named. */
const usualLineUp = 4;
/** How a hero comes who has taken over what another one had learned. */
const inherited = 4;

/** Opens the dialogs that features everywhere need. Each says which event opens it, and with what. */
export class DialogOpeners extends PopUpWindows {
  // ---- items ----

  /** Shows what there is to know and to do about an item. */
  static ShowGoodsVoToTips(
    goodsVo: TipItem,
    isShowBtn = false,
    isShowForgeBtn = false,
    btns: ItemTip['btns'] = null,
    isPathBtn = true,
  ): void {
    const { kind } = goodsVo;
    const isFragment = kind === ItemConst.ITEM_KIND_EQUIP_CHIP && goodsVo.isComposeDebris;
    if (isFragment && isShowBtn && tipsHooks.items.isCanComposeRed(goodsVo)) {
      openScreen(ModuleCommand.OPEN_BAG_COMPOSE_DIALOG, goodsVo);
      return;
    }
    const param = { goods: goodsVo, isShowBtn, isShowForgeBtn, zOrder: 0, btns, isPathBtn };
    if (kind === ItemConst.COST_SELECT_BOX) {
      openScreen(
        isShowBtn ? ModuleCommand.OPEN_GOODS_SELECT_BOX_DIALOG : ModuleCommand.GOODS_BOX_PREVIEW_DIALOG,
        param,
      );
    } else if (kind === ItemConst.ITEM_KIND_HERO_SKIN) {
      openScreen(ModuleCommand.OPEN_HERO_SKIN_SHOP_TIP_DIALOG, param);
    } else {
      openScreen(ModuleCommand.OPEN_GOOD_TIPS, param);
    }
  }

  static showGoodsContrastTips(params: DataOf<'OPEN_GOODS_CONTRAST_DIALOG'>): void {
    openScreen(ModuleCommand.OPEN_GOODS_CONTRAST_DIALOG, params);
  }

  /** Where an item comes from. */
  static ShowPathGoodsVoToTips(goodsVo: TipItem | null): void {
    openScreen(ModuleCommand.OPEN_GOODS_PATH_DIALOG, goodsVo);
  }

  protected static openItemSource(typeId: number): void {
    if (typeId <= 0) return;
    const { items } = tipsHooks;
    DialogOpeners.ShowPathGoodsVoToTips(items.GetVoByTypeId(typeId, items.GetGoodsNumByTypeId(typeId)));
  }

  static openFailShopTips(shop_id: number, isShow = true): boolean {
    const isOpen = isShow && tipsHooks.isFailedShopOpen(shop_id);
    if (isOpen) DispatchManager.dispatchEvent(ModuleCommand.OPEN_FAILED_SHOP_TIPS, shop_id);
    return isOpen;
  }

  static openFailShopDialog(shop_id: number, isShow = true): void {
    if (isShow) openScreen(ModuleCommand.OPEN_FAILED_SHOP_DIALOG, shop_id);
  }

  // ---- heroes, line-ups and players ----

  /** A hero of the player's, or with `isPreview` any hero at its best. */
  static OpenHeroInfoDialog(
    hero: p_hero | null,
    type_id: number,
    index = 0,
    isPreview = false,
    isShowSingleNation = false,
  ): void {
    const event = isPreview ? ModuleCommand.OPEN_HERO_INFO_MAXLV_DIALOG : ModuleCommand.OPEN_HERO_IFNO_DIALOG;
    openScreen(event, { hero, type_id, index, isShowSingleNation });
  }

  static OpenHeroOneLvInfoDialog(hero: p_hero | null, type_id: number, index = 0, isShowSingleNation = false): void {
    openScreen(ModuleCommand.OPEN_HERO_INFO_MINLV_DIALOG, { hero, type_id, index, isShowSingleNation });
  }

  static OpenHeroSingleInfoDialog(type_id: number): void {
    openScreen(ModuleCommand.OPEN_HERO_SINGLE_IFNO_DIALOG, type_id);
  }

  static openHeroLineUpDialog(
    lineup_type: number,
    callback: Handler | null = null,
    param: DataOf<'OPEN_LINE_UP_DIALOG'>[2] = null,
    isMultiple = false,
  ): void {
    openScreen(ModuleCommand.OPEN_LINE_UP_DIALOG, [lineup_type, callback, param, isMultiple]);
  }

  static showChangeHeroDialog(position: number, lineup_type = usualLineUp): void {
    openScreen(ModuleCommand.OPEN_LINE_UP_HERO_LIST_DIALOG, { type: lineup_type, position });
  }

  static openRoleOtherInfo(roleId: number, server_key = 0, match_type = 0): void {
    if (roleId !== 0)
      openScreen(ModuleCommand.OPEN_ROLE_OTHER_INFO_DIALOG, { hero_id: roleId, server_key, match_type });
  }

  // ---- skills and attributes ----

  static showSkillDetailDialog(vo: DataOf<'OPEN_SKILL_DETAIL_DIALOG'>): void {
    openScreen(ModuleCommand.OPEN_SKILL_DETAIL_DIALOG, vo);
  }

  static showSkillDetailOnlySimpleDescDialog(vo: DataOf<'OPEN_SKILL_DETAIL_ONLY_SIMPLE_DESC_DIALOG'>): void {
    openScreen(ModuleCommand.OPEN_SKILL_DETAIL_ONLY_SIMPLE_DESC_DIALOG, vo);
  }

  static showSkillDetailOnlySimpleLevelDescDialog(vo: DataOf<'OPEN_SKILL_DETAIL_ONLY_SIMPLE_LEVEL_DESC_DIALOG'>): void {
    openScreen(ModuleCommand.OPEN_SKILL_DETAIL_ONLY_SIMPLE_LEVEL_DESC_DIALOG, vo);
  }

  static showRideSkillDetailDialog(vo: DataOf<'OPEN_RIDE_SKILL_DETAIL_DIALOG'>): void {
    openScreen(ModuleCommand.OPEN_RIDE_SKILL_DETAIL_DIALOG, vo);
  }

  static showCommonAttrTips(attrVos: DataOf<'OPEN_COMMON_ATTR_TIPS_DIALOG'>['attrVos'], txtName = '', hint = ''): void {
    if (attrVos.length > 0) openScreen(ModuleCommand.OPEN_COMMON_ATTR_TIPS_DIALOG, { attrVos, txtName, hint });
    else hooks.tips.showTips('尚未激活任何属性');
  }

  // ---- results, one after another ----

  /** Shows what the player got. The way it was gained chooses the title, and `occasion` says what it was for. */
  static showRewardDialog(
    goods: readonly TipItem[] | null,
    getType = 0,
    privilegeId = 0,
    privilegeCost: readonly ItemStack[] | null = null,
    rideSkillList: readonly number[] | null = null,
    occasion = '',
  ): void {
    if (!goods) return;
    const reward = { goods, get_type: getType, privilege_id: privilegeId, privilege_cost: privilegeCost, occasion };
    if (goods.some((item) => item.IsEquip && item.color >= ColorUtil.QUALITY_BLUE)) {
      DispatchManager.dispatchEvent(ModuleCommand.OPEN_EQUIP_COMPOSE_TIPS_DIALOG, reward);
    } else {
      PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, { ...reward, rideSkillList });
    }
  }

  /** Shows rewards out of a box that opens first. Each box brings rewards of its own, so all of them show. */
  static showRewardEffDialog(
    goods: readonly TipItem[],
    getType = 0,
    privilegeId = 0,
    privilegeCost: readonly ItemStack[] | null = null,
  ): void {
    const reward = { goods, get_type: getType, privilege_id: privilegeId, privilege_cost: privilegeCost };
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_COMMON_REWARD_EFF_TIP_DIALOG, reward, 0, true);
  }

  /** The player may have several heroes of the type: with an id, that one is celebrated. */
  static showHeroGainDialog(type_id: number, show_type = 1, args: unknown = null, hero_id = 0): void {
    if (!ConfigManager.cfg_hero_baseCache.has(type_id)) {
      console.error(`cfg_hero_base has no hero ${type_id}`);
      return;
    }
    const event =
      show_type === inherited ? ModuleCommand.OPEN_HERO_INHERIT_SUCC_DIALOG : ModuleCommand.OPEN_HERO_SHOW_DIALOG;
    PopUpWindows.setPopUpWindows(event, { type_id, show_type, args, hero_id });
  }

  // ---- any screen, later ----

  /** Raises an event after some ms. In the wide layout the city comes first: most screens lie over it. */
  static onceOpenUI<Name extends EventName>(eventName: Name, ...rest: [...EventArguments<Name>, delay?: number]): void;
  static onceOpenUI(eventName: EventName, data: unknown = null, delay = 0): void {
    const raise = DispatchManager.dispatchEvent;
    if (GlobalConfig.isYeGame && eventName !== ModuleCommand.HIDE_ALL_UI) raise(ModuleCommand.OPEN_CITY_DIALOG);
    if (delay === 0) raise(eventName, data);
    else engine.timer.once(delay, DialogOpeners, raise, [eventName, data], false);
  }
}
