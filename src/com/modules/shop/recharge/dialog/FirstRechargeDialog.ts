/*
 * Sells the tiers of the first-payment offer and hands out their daily gifts from one dialog. Each
 * row of the config table becomes a tab that carries its row, and `showTier`, the handler of the
 * tabs, draws poster, price, button and day cards from that row and from the server's task for it.
 * Progress isn't copied into fields: `taskOf` looks it up in `RechargeDataCenter` whenever it is
 * needed, also at the tap on the main button. `Refresh` compares all states with `seen` and moves
 * to another tab only when one of them has changed.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { hooks } from '#core/hooks';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Rectangle } from '#engine/geom/Rectangle';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HandEff } from '#modules/start/guide/HandEff';
import { IconSwitch, MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { FirstRechargeDialogUI } from '#res/recharge/FirstRechargeDialogUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { PaymentDataCenter } from '../../payment/PaymentDataCenter.ts';
import { PaymentVO } from '../../payment/PaymentVO.ts';
import { FirstPay, FirstPayState } from '../FirstPay.ts';
import { firstPayDays, heroOf } from '../firstPayDays.ts';
import { RechargeDataCenter } from '../RechargeDataCenter.ts';
import type { p_first_pay_info } from '../rechargeMessages.ts';
import { FirstRechargeRewardItem } from '../view/FirstRechargeRewardItem.ts';

type Tier = ConfigManager.cfg_first_pay;

const { FIRST_RECHARG } = PanelEventConstants;
const { NotBought, Waiting, TakenToday, AllTaken } = FirstPayState;

/** The hero on the poster of tiers that bring no hero. */
const usualHero = 450201;
/** With more cards than this, the player can scroll. */
const cardsSeen = 4;
/**
 * Keyed by the status that the server sends. `act` branches on the same status, so a changed text
 * here has to fit what a tap does there.
 */
const labels: Readonly<Record<number, string>> = {
  [NotBought]: '前往充值',
  [Waiting]: '领取奖励',
  [TakenToday]: '明日再来',
  [AllTaken]: '已领取',
};

/** The gifts for a first payment: sells them, and hands out those of each day. */
export class FirstRechargeDialog extends FirstRechargeDialogUI {
  private figure!: T8AnimationGrp;
  private tiers!: UITab<TabPageWItem>;
  private days!: UIList<FirstRechargeRewardItem>;
  /** The states of all tiers when the dialog was drawn last. */
  private seen = '';

  protected override initData(): void {
    this.resName = UrlConfig.FIRST_RECHARGE_RES;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    const { poster } = this;
    // Cuts off what heroes have outside the poster.
    poster.scrollRect = new Rectangle(0, 0, poster.width, poster.height);
    // Starts without a skin. `showTier` puts the hero of the chosen tier into this same object, so
    // a change of tabs creates no second figure.
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.heroBox, 0, 0, 0.86);
    this.days = UIList.SetUIList(this, this.dayBox, FirstRechargeRewardItem);
    this.days.isBoxCenter = true;
    this.days.SetSpace(8);
    this.days.bindSlideSprite(this.btnLeft, this.btnRight, 400);

    const tiers = [...ConfigManager.cfg_first_payCache.values()];
    // `showTier` draws into `figure` and `days`, so both are made before the tabs that call it.
    this.tiers = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.showTier, false);
    this.tiers.isBoxCenter = true;
    this.tiers.SetSpace(8);
    this.tabBox.visible = tiers.length > 1;
    this.tiers.array = tiers.map((tier, place) =>
      UITab.GetItemData(place, tier.tab_name, tier, null, 'firstRecharge/tab.png', FIRST_RECHARG, tier.gift_id),
    );
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, this.act);
    this.addOnClick(this, this.btnFight, this.showFight, EventType.MOUSE_DOWN);
    this.fights.onChoose = (fight) => this.startFight(fight.id);
  }

  override onOpen(): void {
    GuideMgr.ins.hideWhileOpen(this);
    this.Refresh();
  }

  /**
   * Relies on a chosen tab. `Refresh` takes care of that by never setting an index below 0.
   */
  private get tier(): Tier {
    return this.tiers.selectData.data;
  }

  /**
   * Undefined for a tier that the server hasn't told about, so callers read the result with `?.`.
   */
  private taskOf({ gift_id }: Tier): p_first_pay_info | undefined {
    return RechargeDataCenter.instance.firstPay.getFirstPayTaskInfoByGiftId(gift_id);
  }

  /**
   * When a state has changed, a tier with gifts to take comes to the front. Otherwise the player stays at the tier that
   * he is looking at.
   */
  protected override Refresh(): void {
    const tiers = [...this.tiers.array.values()].map(({ data }) => data as Tier);
    // One text for all tiers: a first tier that waits and a second one not bought give `1 0,0 0`.
    // `fetch_num` belongs to it because a status can be the same again on another day while the
    // number of taken days has grown.
    const state = tiers.map((tier) => `${this.taskOf(tier)?.status} ${this.taskOf(tier)?.fetch_num}`).join();
    if (state === this.seen) return;
    this.seen = state;
    const waiting = tiers.findIndex((tier) => this.taskOf(tier)?.status === Waiting);
    // `findIndex` gives -1 when nothing waits. Then the index stays, and a negative one becomes 0,
    // so that `tier` has a row to read.
    this.tiers.selectedIndex = waiting >= 0 ? waiting : Math.max(0, this.tiers.selectedIndex);
    const { topTier } = FirstPay;
    // A tier that was served today still has gifts on later days, so it counts as owed just like
    // one that waits.
    const isOwed = tiers.some((tier) => {
      const status = this.taskOf(tier)?.status;
      return status === Waiting || status === TakenToday;
    });
    // The icon goes once the dearest tier is used up and no other tier owes anything. A cheaper
    // tier that was never bought doesn't keep it: statuses 0 and 3 close it, 2 and 3 don't.
    if (topTier && !isOwed && this.taskOf(topTier)?.status === AllTaken) {
      MenuDataCenter.instance.updateIconState(FIRST_RECHARG, IconSwitch.Close);
    }
  }

  private showTier(): void {
    const { tier } = this;
    const task = this.taskOf(tier);
    this.fights.visible = false;
    this.fights.show(numberList(tier.fight_show_id));
    // `count` belongs to the list filled one line above, so the order of these two lines matters.
    this.btnFight.visible = this.fights.count > 0;
    this.goldTxt.text = String(GameValues.gold(tier.gold));
    // `heroOf` gives 0 for a tier without a hero. `||` replaces that 0, which `??` would let
    // through.
    GameUtil.getHeroSkinByTypeId2(heroOf(tier) || usualHero, this.figure);
    this.moneyImg.skin = `firstRecharge/${tier.money}yuan.png`;
    this.markButton(this.btnGet, task?.status === Waiting);
    if (!task) return;
    const { status, fetch_num } = task;
    this.btnGet.label = labels[status];
    this.btnGet.gray = status === AllTaken;
    // The button is shared by all tabs, so the hand of the previous tier has to be removed where a
    // tap brings nothing.
    if (status === NotBought || status === Waiting) HandEff.addToPrice(this.btnGet);
    else HandEff.removeEff(this.btnGet);
    const days = firstPayDays(tier, task);
    this.days.array = days;
    // Cards count from 0 and days from 1: in a full row of seven, three taken days scroll to index
    // 3, which is the card of day 4.
    this.days.ScrollTo(fetch_num);
    this.btnLeft.visible = this.btnRight.visible = days.length > cardsSeen;
  }

  /**
   * Reads the status at the tap, so one button can pay, fetch or say goodbye. With everything
   * taken, or without a task, a tap does nothing.
   */
  private act(): void {
    const { gift_id } = this.tier;
    const status = this.taskOf(this.tier)?.status;
    if (status === NotBought) {
      PaymentDataCenter.instance.m_payment_buy_tos(PaymentVO.KEY_FIRST_PAY_SHOP, gift_id);
    } else if (status === Waiting) {
      // Both pop-ups leave the queue before the gifts are asked for, so the player isn't offered
      // again what he is just taking.
      PopUpWindows.removePopUpWindowVO(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG);
      PopUpWindows.removePopUpWindowVO(ModuleCommand.OPEN_AD_DIALOG);
      RechargeDataCenter.instance.firstPay.m_first_pay_fetch_tos(gift_id);
    } else if (status === TakenToday) {
      TipsUtil.showTips('明日再来！');
      this.close();
    }
  }

  /** Shows the tier's hero in a fight. If there are several fights, the player chooses one. */
  private showFight(): void {
    const fights = numberList(this.tier.fight_show_id);
    // With several fights the button opens and closes the list, whose choice goes to `startFight`
    // as well. A single one starts directly, but only if its id has a row in the table.
    if (fights.length > 1) this.fights.visible = !this.fights.visible;
    else if (ConfigManager.cfg_fight_showCache.has(fights[0] ?? 0)) this.startFight(fights[0]);
  }

  /**
   * During another fight the player gets a message and the dialog stays open. It closes only when
   * the demonstration has been started.
   */
  private startFight(fight: number): void {
    if (hooks.fights.isInFight) {
      TipsUtil.showTips('当前正在战斗中');
      return;
    }
    hooks.startFight(GameConst.MATCH_TYPE_FIGHT_SHOW, fight);
    this.close();
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG);
  }
}
