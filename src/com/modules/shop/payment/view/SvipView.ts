/*
 * Lets the player browse VIP levels and take their gifts. onOpen fills the column of levels and
 * selects one; the list then calls showLevel, which draws the conditions, privileges and gift of
 * that level. Refresh redraws the progress and the gift but leaves the selection alone. The chosen
 * level is held by the list itself, and both showGift and buy read it from there. onParameter has
 * to come before a level is shown, as the light is decided at that moment.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import { textColor } from '#core/util/palette';
import { TweenUtil } from '#core/util/TweenUtil';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { HandEff } from '#modules/start/guide/HandEff';
import { DataCenter } from '#modules/start/login/DataCenter';
import { SvipViewUI } from '#res/payment/SvipViewUI';
import { showPayable } from '#ui/controls/showPayable';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { PaymentVipDataCenter } from '../../paymentVip/PaymentVipDataCenter.ts';
import { askForGold } from '../../shop/askForGold.ts';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';
import type { PaymentParam } from '../PaymentVO.ts';
import { GoodsLittleItemWithCustomColorEffect, vipGiftOf } from './GoodsLittleItemWithCustomColorEffect.ts';
import { SvipContentItem } from './SvipContentItem.ts';
import { SvipItem } from './SvipItem.ts';
import { goldFor, showVipNeed } from './showVipNeed.ts';

type Level = ConfigManager.cfg_pay_vip;

/** The VIP levels: the player's progress, and the gift and the privileges of each level. */
export class SvipView extends SvipViewUI {
  private levels!: UIList<SvipItem>;
  private gift!: UIList<GoodsLittleItemWithCustomColorEffect>;
  private privileges!: UIList<SvipContentItem>;
  private progress!: UIProgressBar;
  /** The level that another screen has sent the player to: it is lit. */
  private shiningLevel!: number;

  protected override initData(): void {
    // No level is -1, so nothing is lit until a parameter names one.
    this.shiningLevel = -1;
  }

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.progressBox);
    this.gift = UIList.SetUIList(this, this.giftBox, GoodsLittleItemWithCustomColorEffect);
    this.gift.SetSpace(4);
    this.privileges = UIList.SetUIList(this, this.privilegeBox, SvipContentItem);
    this.privileges.bindSlideSprite(null, this.downImg, 400, true, false);
    TweenUtil.onUpDown(this.downImg, 10, 1500);
    // Choosing a row runs showLevel, so selectLevel needs no drawing of its own.
    this.levels = UIList.SetUIList(this, this.levelBox, SvipItem, this.showLevel, false);
    this.levels.SetSpace(0, 8);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_VIP_SELECT, this, this.selectLevel);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, this.buy);
  }

  onParameter(param: PaymentParam | null): void {
    this.shiningLevel = param?.target_eff_condition ?? -1;
  }

  override onOpen(): void {
    const { newVipHand } = GuideConst;
    if (newVipHand) HandEff.addToPrice(this.btnBuy);
    // Read before the list is refilled, so that a reopened view returns to the level chosen last.
    // While the hand is shown, that choice is passed over for the player's own level.
    const level = (newVipHand ? null : this.chosen?.level) ?? firstLevel();
    this.levels.array = [...ConfigManager.cfg_pay_vipCache.values()].map((row) => UIList.GetItemData(row.id, row));
    // Capped because selectLevel ignores a level that has no row: with a highest level of 15, a
    // wish for 16 selects 15.
    this.selectLevel(Math.min(level, PaymentDataCenter.maxVipLevel));
    this.Refresh();
  }

  protected override Refresh(): void {
    this.showProgress();
    this.showGift();
  }

  // ---- the player ----

  private showProgress(): void {
    const { vipLevel, myPaymoney } = DataCenter;
    const highest = PaymentDataCenter.maxVipLevel;
    const isHighest = vipLevel >= highest;
    // At the top the row of the highest level stands in for the next one: if that is 15, levels 14
    // and 15 both give row 15.
    const next = ConfigManager.cfg_pay_vipCache.get(Math.min(vipLevel + 1, highest));
    this.vipTxt.text = `VIP${vipLevel}`;
    this.tipsBox.visible = !isHighest;
    this.highestTxt.visible = isHighest;
    if (!next) return;
    this.progress.SetValue(goldFor(myPaymoney), goldFor(next.rmb));
    // Payments do not move the player on while the next level comes with the role's level, so the
    // bar is hidden then.
    this.progressBox.visible = !PaymentVipDataCenter.isLvVip;
    showVipNeed(this, next);
  }

  // ---- the chosen level ----

  /** The chosen VIP level; null if the tables have none. */
  private get chosen(): Level | null {
    return this.levels.array.get(this.levels.selectedIndex)?.data ?? null;
  }

  private selectLevel(vipLevel: number): void {
    // The config is keyed by VIP level but the list by row id, hence the two lookups.
    const row = ConfigManager.cfg_pay_vipCache.get(vipLevel);
    if (!row) return;
    const place = this.levels.getIdToIndex(row.id);
    this.levels.choose(place);
    this.levels.ScrollTo(place);
  }

  private showLevel(): void {
    const { chosen } = this;
    if (!chosen) return;
    const { level, role_level, rmb } = chosen;
    // Level 6 still asks for a role level and hides the gold icon; level 7 is the first to show a
    // sum of gold.
    const isByRoleLevel = PaymentVipDataCenter.isShowLvVip(level);
    this.levelTxt.text = `VIP${level}`;
    this.conditionTxt.text = isByRoleLevel ? '等级达到' : '累计充值';
    this.amountTxt.text = String(isByRoleLevel ? role_level : goldFor(rmb));
    this.goldIcon.visible = !isByRoleLevel;
    // Set before the array, as each row reads the level from it while being filled.
    this.privileges.parameter = { vip: level };
    this.privileges.array = PaymentDataCenter.showVipPrivilegeCfg(level);
    this.privileges.ScrollTo(0);
    this.gift.array = vipGiftOf(chosen);
    this.gift.ScrollTo(0);
    this.showGift();
    const light = this.ShowEffectCenter('seven_item_bg', this.effectBox, true);
    light.visible = level === this.shiningLevel;
    light.scale(3.25, 1.8);
  }

  private showGift(): void {
    const { chosen } = this;
    if (!chosen) return;
    const { id, show_price, cost_price } = chosen;
    const payment = PaymentDataCenter.instance;
    const isBought = payment.checkIsBuyVipGifts(id);
    const price = GameValues.gold(cost_price);
    // Lacking gold counts only for a gift on offer. With a price of 500 and 300 gold, an offered
    // gift shows its price in the bad color and the button stays unmarked; one not on offer keeps
    // the normal color.
    const isOffered = payment.checkVipRedPoint(chosen);
    const isLacking = isOffered && price > DataCenter.myGold;
    const isReady = isOffered && !isLacking;
    this.valueTxt.text = String(GameValues.gold(show_price));
    this.priceTxt.text = String(price);
    showPayable(this.priceTxt, this.btnBuy, !isLacking, [textColor.number, textColor.bad]);
    this.btnBuy.visible = !isBought;
    this.btnBuy.label = cost_price > 0 ? '购 买' : '领 取';
    this.boughtImg.visible = isBought;
    this.markButton(this.btnBuy, isReady);
    this.lightButton(this.btnBuy, isReady);
  }

  private buy(): void {
    const { chosen } = this;
    if (!chosen) return;
    const { level, id, cost_price } = chosen;
    const price = GameValues.gold(cost_price);
    const offer = () => ({ goods: { name: `VIP${level}礼包` }, price });
    // The level is checked before the gold, so a player below it is led to ways of reaching it,
    // whatever gold he has. The request names the gift by row id, not by level.
    if (roleState.vipLevel < level) this.dispatchEvent(ModuleCommand.OPEN_PAYMENT_SHOP_LINK_DIALOG, level);
    else if (price > DataCenter.myGold) TipsUtil.ShowPathTypeIdToTips(ItemConst.COST_GOLD, true);
    else askForGold(this, offer, () => PaymentDataCenter.instance.m_vip_buy_gift_tos(id));
    // A click ends the guiding hand even if it did not lead to a purchase.
    GuideConst.newVipHand = false;
    HandEff.removeEff(this.btnBuy);
  }
}

/**
 * The level to begin with: the first one with a free gift to take, or else with any gift to buy. Without such a level,
 * or when a hand has led here to celebrate a new level, it is the player's own.
 */
function firstLevel(): number {
  const { instance: payment } = PaymentDataCenter;
  if (GuideConst.newVipHand || !payment.isInitVip) return roleState.vipLevel;
  const waiting = [...ConfigManager.cfg_pay_vipCache.values()].filter((row) => payment.checkVipRedPoint(row));
  // Rows keep the order of the table. If level 4 waits at a price and level 6 for free, 6 wins;
  // without 6 it is 4.
  const present = waiting.find(({ cost_price }) => cost_price === 0);
  return (present ?? waiting[0])?.level ?? roleState.vipLevel;
}
