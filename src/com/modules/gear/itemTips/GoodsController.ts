/*
 * Connects module commands and server answers with everything that can be done with items and
 * equipment. Commands either open a dialog or become a request to the server; the requests change
 * nothing locally. The answers come back through the socket listeners, which first bring the data
 * of ForgeDataCenter up to date where equipment is concerned and then tell the other modules by
 * events. That order matters, since listeners read the data as soon as they are told. Reward
 * messages take a path of their own, to a dialog or to floating lines, and those from a war wait
 * until the player is free.
 */
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { doings } from '#core/net/Doings';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { openFrom, wayBackFromPopUp } from '#core/wayBack';
import { engine } from '#engine/Engine';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import type { GoodsTipParam } from '#modules/items/goods/GoodsTipsBtnVo';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import {
  ComposeType,
  type m_item_compose_toc,
  m_item_sale_tos,
  type m_item_show_gains_toc,
  type m_item_use_toc,
  m_item_use_tos,
} from '#modules/items/goods/goodsMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { TipsUtil } from '#ui/tips/TipsUtil';
import {
  type m_equip_auto_load_toc,
  type m_equip_auto_unload_toc,
  type m_equip_info_update_toc,
  type m_equip_load_toc,
  m_equip_load_tos,
  type m_equip_replace_toc,
  m_equip_replace_tos,
  type m_equip_unload_toc,
  m_equip_unload_tos,
} from '../equip/equipMessages.ts';
import { ForgeDataCenter } from '../forge/ForgeDataCenter.ts';
import { m_role_equip_load_tos, m_role_equip_unload_tos } from '../master/masterMessages.ts';
import { GoodsBoxPreviewDialog } from './dialog/GoodsBoxPreviewDialog.ts';
import { GoodsContrastDialog } from './dialog/GoodsContrastDialog.ts';
import { GoodsJueXingDialog } from './dialog/GoodsJueXingDialog.ts';
import { GoodsPathDialog } from './dialog/GoodsPathDialog.ts';
import { GoodsQuickShopDialog } from './dialog/GoodsQuickShopDialog.ts';
import { GoodsSelectBoxDialog } from './dialog/GoodsSelectBoxDialog.ts';
import { GoodsTipDialog } from './dialog/GoodsTipDialog.ts';
import { symbolActions } from './symbolActions.ts';

/** Items that count in a contest from this day of the server on. */
const contests: Readonly<Record<number, { day: number; name: string }>> = {
  [ItemConst.SPE_TYPE_ID]: { day: 3, name: '武将碎片冲榜' },
  [ItemConst.SPE_TYPE_ID2]: { day: 4, name: '兵魂冲榜' },
};

/**
 * The `get_type` of rewards that were won in a war. They are news wherever the player is, and never what he has just
 * asked for.
 */
const wonInWar = [202, 203];

/** How long red points wait after a change of equipment, for the new fight attributes to arrive. */
const equipChangeDelay = 200;

/** Carries out what can be done with items, and opens their tips, boxes and ways to obtain them. */
export class GoodsController extends BaseController {
  /**
   * Set by the constructor, so it is undefined until the controller has been built; a later
   * instance would take its place.
   */
  static instance: GoodsController;

  constructor() {
    super();
    GoodsController.instance = this;
  }

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, () => GoodsDataCenter.instance.onInitSelectBox());

    // Dialogs
    this.addEventListener(ModuleCommand.OPEN_GOOD_TIPS, this, this.openTip);
    this.addEventListener(ModuleCommand.CLOSE_GOOD_TIPS, this, () => this.closeDialog(GoodsTipDialog));
    this.addEventListener(ModuleCommand.OPEN_GOODS_PATH_DIALOG, this, this.openPaths);
    this.addEventListener(ModuleCommand.CLOSE_GOODS_PATH_DIALOG, this, this.closePaths);
    this.addEventListener(ModuleCommand.GOODS_BOX_PREVIEW_DIALOG, this, this.openPreview);
    this.registerDialog(GoodsSelectBoxDialog, ModuleCommand.OPEN_GOODS_SELECT_BOX_DIALOG);
    this.registerDialog(GoodsJueXingDialog, ModuleCommand.OPEN_GOODS_JUE_XING_DIALOG);
    this.registerDialog(GoodsContrastDialog, ModuleCommand.OPEN_GOODS_CONTRAST_DIALOG);

    // Items
    this.addEventListener(ModuleCommand.REQUEST_USE_ITEM, this, this.OnUseItem);
    // The event carries the whole item, of which just the oid is needed. Without a count the
    // entire stack is sold.
    this.addEventListener(ModuleCommand.REQUEST_SELL_GOODS, this, ({ oid }) => this.request_m_item_sale_tos([oid]));
    this.addEventListener(ModuleCommand.OPEN_GO_LINK, this, this.followLink);

    // Equipment of heroes and of the lord
    this.addEventListener(ModuleCommand.REQUEST_OPEN_EUQIPLOAD_EQUIP, this, this.chooseOther);
    this.addEventListener(ModuleCommand.REQUEST_LOAD_EQUIP, this, this.loadEquip);
    this.addEventListener(ModuleCommand.REQUEST_REPLACE_EQUIP, this, this.replaceEquip);
    this.addEventListener(ModuleCommand.REQUEST_UN_LOAD_EQUIP, this, this.unloadEquip);
    this.addEventListener(ModuleCommand.REQUEST_LOAD_ROLE_EQUIP, this, this.loadLordEquip);
    this.addEventListener(ModuleCommand.REQUEST_UNLOAD_ROLE_EQUIP, this, this.unloadLordEquip);

    // Further events come as pairs of event and action. The actions are called with this
    // controller as their caller, like the methods above.
    for (const [event, action] of symbolActions) this.addEventListener(event, this, action);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ITEM_SHOW_GAINS, this.showGains);
    this.addSocketListener(SocketCommand.ITEM_USE, this.onUsed);
    this.addSocketListener(SocketCommand.ITEM_SALE, this.onSold);
    this.addSocketListener(SocketCommand.ITEM_COMPOSE, this.onComposed);
    this.addSocketListener(SocketCommand.EQUIP_LOAD, this.onLoaded);
    this.addSocketListener(SocketCommand.EQUIP_UNLOAD, this.onUnloaded);
    this.addSocketListener(SocketCommand.EQUIP_AUTO_LOAD, this.onAllLoaded);
    this.addSocketListener(SocketCommand.EQUIP_AUTO_UNLOAD, this.onAllUnloaded);
    this.addSocketListener(SocketCommand.EQUIP_REPLACE, this.onReplaced);
    this.addSocketListener(SocketCommand.EQUIP_INFO_UPDATE, this.onWorn);
  }

  // ---- dialogs ----

  /** Opens the tip of an item in place of the one before. */
  private openTip(param: GoodsTipParam): void {
    this.closeDialog(GoodsTipDialog);
    this.openDialog(GoodsTipDialog, param);
  }

  /**
   * Opens the ways to an item. Items that are for sale have a dialog of their own, which can lie over the other one.
   */
  private openPaths(vo?: GoodsVO): void {
    // The event may come without an item; then nothing opens.
    if (!vo) return;
    const isForSale = ConfigManager.cfg_quick_shopCache.has(vo.typeId);
    this.openDialog(isForSale ? GoodsQuickShopDialog : GoodsPathDialog, vo);
  }

  /**
   * Which of the two is open depends on the item, and both can be open at once, so both are
   * closed.
   */
  private closePaths(): void {
    this.closeDialog(GoodsPathDialog);
    this.closeDialog(GoodsQuickShopDialog);
  }

  /** Opens one preview over the other: boxes may lie in boxes. */
  private openPreview(param: GoodsTipParam): void {
    // Each call builds a new dialog, so the preview of an inner box leaves that of the outer one
    // in place.
    new GoodsBoxPreviewDialog().open(false, param);
  }

  /** Leads to where an item is used, and from there back to where the player has it. */
  private followLink({ item }: GoodsVO): void {
    // A link of length 0 or 1 leads nowhere and is ignored. The way back is determined before the
    // panel opens, while the pop-up the player comes from is still there to be found.
    if (item.link.length > 1) openFrom(wayBackFromPopUp(), () => SystemAccess.gotoSystemPanel(item.link));
  }

  // ---- using, selling, composing ----

  request_m_item_use_tos(goods_id: number, usenum: number, effect_ids: number[] = []): void {
    this.sendSocketMessage(new m_item_use_tos({ goods_id, usenum, effect_ids }));
  }

  /** Sells items; whole stacks without a count. */
  request_m_item_sale_tos(goods_ids: number[], count = 0): void {
    this.sendSocketMessage(new m_item_sale_tos({ goods_ids, count }));
  }

  /** `ids`: the rewards chosen from a box. */
  OnUseItem({ oid, typeId }: GoodsVO, useNum = 1, ids: number[] = []): void {
    // Kept as a function because it runs either now or later from the dialog, in both cases with
    // the same item, count and choice.
    const send = () => this.request_m_item_use_tos(oid, useNum, ids);
    const contest = contests[typeId];
    if (!contest || roleState.serverOpenedDay >= contest.day) {
      send();
      return;
    }
    const green = (text: string) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN_2);
    const text = `建议开服${green(`第${contest.day}天`)}使用，可参与${green(contest.name)}活动，是否继续开启`;
    TipsUtil.showDialog(this, text, '提示', send);
  }

  /**
   * The payload is an array with the goods id first and the item type second. Listeners need the
   * id to tell the answer for their own stack from that for another.
   */
  private onUsed({ goods_id, item_type }: m_item_use_toc): void {
    this.dispatchEvent(ModuleCommand.ITEM_USE_SUCCEED, [goods_id, item_type]);
  }

  private onSold(): void {
    this.dispatchEvent(ModuleCommand.GOODS_SALE_UPDATE);
  }

  /**
   * The general event goes out for every kind of composition. Heroes get a short line of text,
   * while Items and Others show what was made in a dialog; further kinds end after the event.
   */
  private onComposed({ compose_type, compose_cnt, item_id_list }: m_item_compose_toc): void {
    this.dispatchEvent(ModuleCommand.GOODS_ITEM_COMPOSE);
    if (compose_type === ComposeType.Heroes) TipsUtil.showTips('武将碎片合成成功！');
    if (compose_type !== ComposeType.Items && compose_type !== ComposeType.Others) return;
    // The one count applies to each type in the list: two types with a compose_cnt of 3 become two
    // entries of 3.
    const goods = item_id_list.map((typeId) => GoodsVO.GetVoByTypeId(typeId, compose_cnt));
    // An empty list would open an empty dialog, and the next line reads the first entry.
    if (goods.length === 0) return;
    // The first entry decides for the whole list, so a composition is shown either as equipment or
    // as common rewards, never split between the two dialogs.
    const isEquip = compose_type === ComposeType.Items && goods[0].IsEquip;
    const dialog = isEquip ? ModuleCommand.OPEN_EQUIP_COMPOSE_TIPS_DIALOG : ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG;
    this.dispatchEvent(dialog, { goods, get_type: 0 });
  }

  /** What the player has gained: in a dialog, or in lines that float by. */
  private showGains(answer: m_item_show_gains_toc): void {
    const { show_type, get_type, privilege_id, privilege_cost, skill_list } = answer;
    const gains = GoodsVO.GetPItemToVos(answer.gains);
    if (show_type === GoodsDataCenter.SHOW_TYPE_POP_WIN) {
      // Wrapped in a function so that it can run later. The gains are already converted and are
      // held until then.
      const show = (victory?: string) =>
        TipsUtil.showRewardDialog(gains, get_type, privilege_id, privilege_cost, skill_list, victory);
      // The text of the victory is fetched inside the callback, that is when the dialog is really
      // shown and not when the message arrives.
      if (wonInWar.includes(get_type)) doings.unasked(() => show(rewardHooks.victory()));
      else show();
      return;
    }
    // Without information on the privilege nothing is marked as doubled.
    const isDoubling = rewardHooks.privileges.getInfoVo(privilege_id)?.isActivate ?? false;
    for (const vo of gains) {
      // The mark needs both an active privilege and the item's type in privilege_cost. It is just
      // a text behind the line; the amount in vo stays as the server sent it.
      const isDoubled = isDoubling && privilege_cost.some(({ type_id }) => type_id === vo.typeId);
      TipsUtil.showGoodsGainTipByVo(vo, isDoubled ? ColorUtil.GetColorHtml('(特权翻倍)', ColorUtil.TOTAL_GREEN) : '');
    }
  }

  // ---- wearing equipment ----

  private chooseOther({ hero_id, kind }: GoodsVO): void {
    this.dispatchEvent(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id, equip_type: kind });
  }

  private loadEquip({ equip, hero_id }: { equip: GoodsVO; hero_id: number }): void {
    this.sendSocketMessage(new m_equip_load_tos({ hero_id, goods_id: equip.oid }));
  }

  /** Lets two heroes exchange what they wear. */
  private replaceEquip(wish: { goodsId: number; hero_id: number; targer_hero_id: number }): void {
    // The event spells the second hero's field targer_hero_id, the message target_hero_id.
    // Renaming one side alone would lose the value.
    const { goodsId: goods_id, hero_id, targer_hero_id: target_hero_id } = wish;
    this.sendSocketMessage(new m_equip_replace_tos({ hero_id, goods_id, target_hero_id }));
  }

  /** Takes a piece off. The player is asked first if the hero would lose a level of a skill by it. */
  private unloadEquip({ oid: goods_id, hero_id, kind }: GoodsVO): void {
    const send = () => this.sendSocketMessage(new m_equip_unload_tos({ hero_id, goods_id }));
    // The check gets send along, so that it can run after the player's consent. If it returns true
    // the question is open and nothing may be sent here, or the piece would come off before the
    // answer. Kinds that aren't equipment skip the check.
    const isAsked = ItemConst.isEquip(kind) && SkillDataCenter.ins.checkSkillLvChangeWhenEquipUnload(hero_id, send);
    if (!isAsked) send();
  }

  /**
   * The lord's equipment has messages of its own, which name no hero, just the piece.
   */
  private loadLordEquip({ vo }: { vo: GoodsVO }): void {
    this.sendSocketMessage(new m_role_equip_load_tos({ goods_id: vo.oid }));
  }

  private unloadLordEquip({ vo }: { vo: GoodsVO }): void {
    this.sendSocketMessage(new m_role_equip_unload_tos({ goods_id: vo.oid }));
  }

  private onLoaded({ hero_id, load_equip, unload_equip }: m_equip_load_toc): void {
    // Comes before the events, so that listeners find the new piece in place.
    ForgeDataCenter.instance.RefreshLoadEquipInfo(hero_id, load_equip, unload_equip);
    this.dispatchEvent(ModuleCommand.CLOSE_EQUIP_LOAD_DIALOG);
    // Types are compared, not ids: 2001004 replaced by 2001005 is told, one 2001005 replaced by
    // another is not.
    if (load_equip.type_id !== unload_equip.type_id) this.tellOfChange();
  }

  /**
   * Only brings the data up to date; unlike a single piece, this dispatches no event from here.
   */
  private onAllLoaded({ hero_id, load_equips, unload_equips }: m_equip_auto_load_toc): void {
    ForgeDataCenter.instance.RefreshAutoLoadEquipInfo(hero_id, load_equips, unload_equips);
  }

  private onUnloaded({ hero_id, unload_equip }: m_equip_unload_toc): void {
    ForgeDataCenter.instance.RefreshUnLoadEquipInfo(hero_id, unload_equip);
    this.tellOfUnloaded();
  }

  private onAllUnloaded({ hero_id, unload_equips }: m_equip_auto_unload_toc): void {
    ForgeDataCenter.instance.RefreshAutoUnLoadEquipInfo(hero_id, unload_equips);
    this.tellOfUnloaded();
  }

  /**
   * Shared by one piece and all pieces coming off. The karma event goes out at once, the change of
   * equipment after the delay.
   */
  private tellOfUnloaded(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_KARMA);
    this.tellOfChange();
  }

  private tellOfChange(): void {
    // Listeners to this event run 200 ms after the data has changed, so they must not count on
    // being called within the same step.
    engine.timer.once(equipChangeDelay, this, () => this.dispatchEvent(ModuleCommand.HERO_EQUIP_CHANGE_UPDATE));
  }

  private onReplaced({ equip, target_equip, my_equip, op_equip }: m_equip_replace_toc): void {
    // Both heroes are brought up to date before anything is told; otherwise a piece could appear
    // on both of them or on neither.
    for (const { hero_id, equips } of [equip, target_equip]) ForgeDataCenter.instance.UpdateAllEquip(hero_id, equips);
    this.dispatchEvent(ModuleCommand.CLOSE_EQUIP_LOAD_DIALOG);
    TipsUtil.showTips('穿戴装备成功！');
    // A piece that the other hero's level is too low for goes into the bag.
    const worn = [...equip.equips, ...target_equip.equips].map(({ id }) => id);
    // An id of 0 stands for an empty place and is passed over. If pieces 7 and 9 were exchanged
    // and only 7 is worn now, 9 is the one reported. At most one piece is named.
    const left = [my_equip, op_equip].find(({ id }) => id > 0 && !worn.includes(id));
    if (left) TipsUtil.showTips(`${GoodsVO.GetVoByGoods(left).name}无法交换，已放入背包`);
    // Told last, when the data of both heroes is complete.
    ForgeDataCenter.instance.tellOfWorn();
  }

  private onWorn({ equip }: m_equip_info_update_toc): void {
    ForgeDataCenter.instance.UpdateAllEquip(equip.hero_id, equip.equips);
    ForgeDataCenter.instance.tellOfWorn();
  }
}
