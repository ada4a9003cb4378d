import { ConfigManager } from '#core/config/ConfigManager';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { ErrorConst } from '#core/constants/ErrorConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { StringUtil } from '#core/util/StringUtil';
import type { Method } from '#engine/core/Handler';
import { Image } from '#engine/ui/Image';
import { AlertDialog, type AlertOptions, callBack } from '../dialogs/AlertDialog.ts';
import { DialogOpeners } from '../dialogs/DialogOpeners.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { joinTypedParts } from './serverTexts.ts';
import { Toast } from './Toast.ts';
import { type StartedWar, type TipItem, tipsHooks } from './tipsHooks.ts';

const toastColor = '#ffffff';
const toastSkin = 'common2/tipsBg.png';

/** How the texts of successes end: these have a sound. */
const wentWell = /成功[!！]?$/;
const hasGrown = /升级|激活|洗炼|学习/;

/** A refusal for want of gold. Where recharging is hidden, its text must not offer it. */
const notEnoughGold = 101;

/** The VIP privilege whose gain ends each midnight, and the VIP page of the payment panel. */
const mountStarRate = 18;
const vipPage = 8006;

/**
 * Everything that tells or asks the player something, for all features: toasts, alerts and the texts of the server's
 * codes here; common dialogs, the pop-up queue and fly texts in the classes below.
 */
export class TipsUtil extends DialogOpeners {
  static readonly TYPE_DEFAULT = AlertDialog.TYPE_DEFAULT;
  static readonly TYPE_OK = AlertDialog.TYPE_OK;
  static readonly TYPE_CANCEL = AlertDialog.TYPE_CANCEL;
  static readonly TYPE_NONE = AlertDialog.TYPE_NONE;

  // ---- toasts ----

  static showTips(text: string, color = toastColor, bgSkin = toastSkin): void {
    soundNews(text);
    Toast.show(text, color, Toast.NORMAL_TYPE, bgSkin);
  }

  /** A short word that pops up. Several come one after another. */
  static showTips2(text: string, color = toastColor, bgSkin = toastSkin): void {
    Toast.show(text, color, Toast.SCALE_TYPE, bgSkin);
  }

  /** `showTips2` with an icon, which ends with its toast. */
  static showTipsImg(text: string, image: Image | null = null, color = toastColor, bgSkin = toastSkin): void {
    Toast.show(text, color, Toast.SCALE_TYPE, bgSkin, image);
  }

  static showGoodsGainTip(typeId: number, num: number): void {
    TipsUtil.showGoodsGainTipByVo(tipsHooks.items.GetVoByTypeId(typeId, num));
  }

  static showGoodsGainTipByVo(vo: TipItem | null, remark = ''): void {
    if (!vo?.typeId) return;
    GameSoundManager.instance.musicIdPlay(MusicUtil.GOODS);
    const icon = new Image(vo.skin);
    icon.scale(0.63);
    const text = `获得${vo.name}${HtmlUtil.Space(1)}x${vo.showUINum}${remark}`;
    TipsUtil.showTipsImg(text, icon, ColorUtil.qualityOnPicture(vo.color));
  }

  static showGoodsListTip(list: readonly TipItem[] | null): void {
    for (const vo of list ?? []) TipsUtil.showGoodsGainTipByVo(vo);
  }

  // ---- alerts ----

  /**
   * Asks the player and returns the open alert. A prompt that the player has switched off counts as confirmed: the
   * callback runs at once, and there is no alert. Of a reminder nothing comes then.
   */
  static showDialog(
    caller: unknown,
    content: string,
    title = '',
    confirmCall: Method | null = null,
    options: Partial<AlertOptions> = {},
  ): AlertDialog | null {
    if (isSwitchedOff(options)) {
      if (!options.isReminder) callBack(caller, confirmCall, options.args);
      return null;
    }
    const alert = new AlertDialog();
    alert.open(false, { ...options, caller, content, title, okCall: confirmCall });
    return alert;
  }

  // ---- what the server says by code ----

  /** Why the server refused. What is missing leads to where it comes from. */
  static showErrCode(code: number, reason = '', params: readonly string[] | null = null): void {
    GameSoundManager.instance.musicIdPlay(MusicUtil.ERROR);
    if (code === ErrorConst.ERR_MATERIAL_NOT_ENOUGH) {
      showMissingMaterial(reason, params?.[0]);
    } else if (code >= ErrorConst.ERR_ATTR_NOT_ENOUGH_MIN && code < ErrorConst.ERR_ATTR_NOT_ENOUGH_MAX) {
      const typeId = Number.parseInt(params?.[0] ?? '', 10);
      if (typeId > 0 && !tipsHooks.offerPrivilege(typeId)) TipsUtil.ShowPathTypeIdToTips(typeId, true);
    } else {
      const words = withoutMarkup(params);
      const text = TipsUtil.getErrorReason(code, reason, words);
      TipsUtil.showTips(text ? StringUtil.Format(text, ...words) : `错误码:${code}`);
    }
  }

  /** The server's own text goes before the table's. */
  static getErrorReason(code: number, reason = '', params: readonly string[] | null = null): string | null {
    if (reason) return reason;
    const row = ConfigManager.cfg_errorCodeCache.get(code);
    if (!row) return null;
    const hidesRecharge = row.codeId === notEnoughGold && !GlobalConfig.showRecharge;
    return joinTypedParts(hidesRecharge ? '元宝不足' : row.codeReason, params);
  }

  static showTipsCode(code: number, reason = '', params: readonly string[] | null = null): void {
    const words = withoutMarkup(params);
    const text = reason || joinTypedParts(ConfigManager.cfg_tipsCache.get(code)?.msg ?? '', words);
    if (text) TipsUtil.showTips(StringUtil.Format(text, ...words));
  }

  // ---- missing items ----

  /** Where an item comes from; with `isTips` first that there is too little of it. */
  static ShowPathTypeIdToTips(typeId: number, isTips = false): void {
    const row = ConfigManager.cfg_itemCache.get(typeId);
    if (isTips && row) TipsUtil.showTips(`${row.name}数量不足`);
    TipsUtil.openItemSource(typeId);
  }

  static onShowItemNotHavePanel(type_id: number, isShowTip = false): void {
    TipsUtil.ShowPathTypeIdToTips(type_id, isShowTip);
  }

  // ---- prompts that lead elsewhere ----

  /** The player has used up what the VIP level allows; `txtMax` says so where no level allows more. */
  static showVipDialog(type: number, txtMax: string, caller: unknown = null, callFun: Method | null = null): void {
    if (!GlobalConfig.showRecharge) {
      TipsUtil.showTips('次数不足');
      return;
    }
    if (tipsHooks.vip.isVipLevelAddMax(type)) {
      TipsUtil.showTips(txtMax);
      return;
    }
    if (caller) callFun?.call(caller);
    const { txt, lv, count } = tipsHooks.vip.getVipTipsObj(type);
    const ending =
      type === mountStarRate ? `<br/>${ColorUtil.GetColorHtml('每日00:00重置VIP加成概率', '#d31616')}` : '';
    const text = StringUtil.Format(`提升至VIP{1}级，${txt}${ending}`, count, lv);
    const openVipPage = () => SystemAccess.gotoSystemPanel(`${PanelEventConstants.PAYMENT}|${vipPage}|${lv}`);
    TipsUtil.showDialog(TipsUtil, text, '提升VIP', openVipPage);
  }

  static kingWarJionTips(): void {
    const watch = () => DispatchManager.dispatchEvent(ModuleCommand.OPEN_KING_WAR_CITY_DIALOG);
    TipsUtil.showDialog(TipsUtil, '争夺战期间，国战暂时休战，是否前往观看？', '', watch, { okName: '前 往' });
  }

  /** Offers to go to the cross-server war that keeps the national one from going on; returns whether there is one. */
  static CheckCAndShowCsgdWarJionTips(): boolean {
    const { crossServerWar } = tipsHooks;
    const war = crossServerWar.lastStarted();
    if (!war) return false;
    const enter = () => crossServerWar.OpenCsgdWar(war.warType);
    TipsUtil.showDialog(TipsUtil, truceText(war), '', enter, { okName: '前 往' });
    return true;
  }
}

/** Some parameters are names that players chose. */
const withoutMarkup = (params: readonly string[] | null) => (params ?? []).map(HtmlUtil.onlyColors);

function isSwitchedOff({ firstTimeKey, todayTipKey }: Partial<AlertOptions>): boolean {
  if (firstTimeKey) return AlertDialog.alertDialogKey[firstTimeKey] === true;
  return Boolean(todayTipKey) && !tipsHooks.today.checkTodayTip(todayTipKey!);
}

function showMissingMaterial(reason: string, parameter: string | undefined): void {
  if (parameter === undefined) {
    TipsUtil.showTips(reason ? `${reason}数量不足` : '材料数量不足');
    return;
  }
  const typeId = Number.parseInt(parameter, 10);
  if (ConfigManager.cfg_itemCache.has(typeId)) TipsUtil.ShowPathTypeIdToTips(typeId);
  else TipsUtil.showTips(`物品id不存在:${parameter}`);
}

function truceText({ showName, war_start_time, war_truce_time }: StartedWar): string {
  const [start, truce] = [war_start_time, war_truce_time].map((cell) => XmlFormatVo.GetArr(cell).join(':'));
  return (
    `${showName}期间（${start}~${truce}），国战暂时休战；<br/>` +
    `${showName}休战期间（${truce}~次日${start}）国战恢复正常，<br/>是否前往观看${showName}？`
  );
}

/** What the player has done by himself can be heard, and what has grown still more. */
function soundNews(text: string): void {
  if (!wentWell.test(text)) return;
  GameSoundManager.instance.musicIdPlay(hasGrown.test(text) ? MusicUtil.ATTRIBUTE_CHANGES : MusicUtil.SUCCESS);
}

hooks.tips = TipsUtil;
