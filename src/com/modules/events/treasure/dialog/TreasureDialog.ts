/*
 * Runs the hunt's main window: it shows the board, luck, prices and log of one kind, and plays
 * each draw as a light running round eight places. A tap starts the light and the suspense, the
 * request follows a second later, and the answer slows the light and aims it at the slot that was
 * hit. When the light has stopped, the suspense ends and the gains show. Until then Refresh holds
 * back score, board, red points and log, since the store already knows the result.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import { has } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { CommonForeverPrivilegeItem } from '#modules/shop/foreverPrivilege/CommonForeverPrivilegeItem';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { offerVipLevel } from '#modules/shop/payment/offerVipLevel';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { showPrivilege } from '#modules/shop/payment/showPrivilege';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { activityHooks } from '#modules/start/mission/activityHooks';
import { TreasureDialogUI } from '#res/treasure/TreasureDialogUI';
import { showPayable } from '#ui/controls/showPayable';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { openAsking } from '#ui/dialogs/questions';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { leaveEnded } from '../../activity/countDown.ts';
import { showGains, tellGains } from '../showGains.ts';
import { TreasureDataCenter } from '../TreasureDataCenter.ts';
import type { m_hunt_run_toc, p_hunt_log } from '../treasureMessages.ts';
import { Marquee } from '../view/Marquee.ts';
import { TreasureBarItem } from '../view/TreasureBarItem.ts';

const { TYPE_COMMON, TYPE_ADVANCED, SINGLE, MULTI } = TreasureDataCenter;

/**
 * Shorter than a second, so that the clock of the free refresh changes soon after each second
 * turns.
 */
const countdownMs = 300;
const helpPage = 45;
/** The milliseconds between two steps of the light: while a draw runs, and before it stops. */
const pace = { fast: 50, slow: 300 };
/**
 * When things happen, in milliseconds: the request after the tap, the slower light and its aim after the answer, and
 * the gains after it has stopped.
 */
const delay = { request: 1000, slower: 1000, aim: 1800, gains: 1000 };
/** How long the light waits for an answer: a refused draw has none. */
const patienceMs = 3000;

const priceColors = [ColorUtil.TOTAL_GREEN, ColorUtil.FONT_RED_ITEM] as const;

/** The treasure hunt: a board with eight places, on one of which each draw comes to rest. */
export class TreasureDialog extends TreasureDialogUI {
  /**
   * The shown kind, on which prices, board, log and requests depend; showKind is where it changes.
   */
  private kind: number = TYPE_COMMON;
  private places!: readonly GoodsItem[];
  private marquee!: Marquee;
  private luck!: UIProgressBar;
  /**
   * Grows to the largest number of tiers shown so far and is reused from then on; showLuck hides
   * the surplus.
   */
  private markers: TreasureBarItem[] = [];
  /** The draw for which the light still runs. */
  private drawn: m_hunt_run_toc | null = null;
  override isEventOver = () => activityHooks.openOf(ActBigType.TREASURE).length === 0;

  protected override initData(): void {
    this.isShowBigBg = this.isPaidHere = true;
  }

  protected override initUI(): void {
    const { item1, item2, item3, item4, item5, item6, item7, item8 } = this;
    this.places = [item1, item2, item3, item4, item5, item6, item7, item8];
    // The callback runs once the light has come to rest. The pause lets the player see the place
    // before the gains cover it.
    this.marquee = new Marquee(this.timer, this.places, () => {
      this.timer.once(delay.gains, this, this.endDraw);
    });
    this.luck = UIProgressBar.SetUIProgressBar(this, this.expBar, '');
    UIHTMLDiv.SetUIHTMLDiv(this.logHtml, 20, ColorUtil.FONT_WHITE);
    this.shopBtn.visible = GlobalConfig.showRecharge;
    this.timer.loop(countdownMs, this, this.showRefresh);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.puTongBtn, () => this.choose(TYPE_COMMON));
    this.addOnClick(this, this.gaoJIBtn, () => this.choose(TYPE_ADVANCED));
    this.addOnClick(this, this.oneBtn, () => this.tryDraw(SINGLE));
    this.addOnClick(this, this.tenBtn, this.tryMultiDraw);
    this.addOnClick(this, this.refreshBtn, () => {
      // Ignored without a word while a draw runs, unlike a change of kind or a second draw, which
      // show a tip.
      if (!this.isInSuspense) TreasureDataCenter.instance.m_hunt_refresh_tos_req(this.kind);
    });
    this.addOnClick(this, this.lookOverBtn, () => this.dispatchEvent(ModuleCommand.TREASURE_DESC_DIALOG, this.kind));
    this.addOnClick(this, this.shopBtn, () => {
      SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.XUN_BAO_SHOP);
    });
    this.addOnClick(this, this.helpBtn, () => this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, helpPage));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.placeBadge);
    this.addEventListener(ModuleCommand.TREASURE_HUNT_RUN, this, this.onDrawn);
    this.addEventListener(ModuleCommand.TREASURE_EFFECT_CONTINUE, this, () => {
      // During a draw the light is left alone, as draw has resumed it already.
      if (!this.isInSuspense) this.marquee.resume();
    });
    // A new day may have no hunt: the server would refuse each draw.
    this.addEventListener(ModuleCommand.UPDATE_ACTIVITY_LIST, this, () => {
      if (this.isEventOver()) leaveEnded(this);
    });
  }

  override onOpen(param: { child_id?: number } | null): void {
    // Emptied, as each opening asks for what has been won since the last one.
    TreasureDataCenter.instance.clearLog();
    const kinds = [TYPE_COMMON, TYPE_ADVANCED];
    // Finds the first kind with something to claim or draw, the common one before the advanced.
    const calling = kinds.find((kind) => TreasureDataCenter.instance.bigTypeRedPoint(kind) > 0);
    // A valid child_id wins over a red point. With child_id 2 the advanced kind opens; with 7 and
    // a red point on the advanced kind alone it opens too; with neither, the common one does.
    this.choose(kinds.find((kind) => kind === param?.child_id) ?? calling ?? TYPE_COMMON);
    this.placeBadge();
  }

  /**
   * Has the shape that onOpen reads, so opening with it leads back to the same kind.
   */
  get pageParam(): { child_id: number } {
    return { child_id: this.kind };
  }

  private placeBadge(): void {
    const { FOREVER_PRIVILEG_TREASURE } = ForeverPrivilegeVo;
    // The height hangs on lookOverBtn, so the badge must be placed anew whenever the size of the
    // screen changes.
    CommonForeverPrivilegeItem.newInstance(this, FOREVER_PRIVILEG_TREASURE, 20, this.lookOverBtn.y - 140);
  }

  // ---- the shown kind ----

  private choose(kind: number): void {
    if (this.isInSuspense) TipsUtil.showTips('正在寻宝中...');
    else openAsking(this, () => this.showKind(kind));
  }

  private showKind(kind: number): void {
    this.kind = kind;
    this.Refresh();
    // The log of a kind is asked for until it has come whole; after that, switching back and forth
    // sends nothing more, and news is appended to it.
    if (!TreasureDataCenter.instance.hasWholeLog(kind)) TreasureDataCenter.instance.m_hunt_logs_tos_req(kind);
  }

  /**
   * Background, tabs, prices and the cost of a refresh are redrawn even during a draw, as they
   * give nothing away.
   */
  protected override Refresh(): void {
    const { kind } = this;
    const isCommon = kind === TYPE_COMMON;
    this.bg.skin = `${UrlConfig.DIALOG_BG_URL}${isCommon ? 'bg14.jpg' : 'bg15.jpg'}`;
    this.puTongBtn.selected = isCommon;
    this.gaoJIBtn.selected = !isCommon;
    this.puTongLbl.color = isCommon ? textColor.tabOn : textColor.tabOff;
    this.gaoJILbl.color = isCommon ? textColor.tabOff : textColor.tabOn;
    this.tenBtn.label = `寻宝${TreasureDataCenter.multiDrawOf(kind)}次`;
    showPrivilege(this.tenBtn, PaymentDataCenter.HUNT_RUN_15);
    this.showPrices();
    this.showRefresh();
    // Score and gifts would tell what the light is still running for.
    if (this.isInSuspense) return;
    this.showLuck();
    this.showBoard();
    this.showRedPoints();
    this.showWins();
  }

  /**
   * Undefined until the server's list has brought this kind, so readers fall back to 0, to an
   * empty list, or return.
   */
  private get info() {
    return TreasureDataCenter.instance.getHuntInfo(this.kind);
  }

  private showLuck(): void {
    const tiers = [...ConfigManager.getHuntTypeGift(this.kind)].sort((a, b) => a.lucky_score - b.lucky_score);
    // With no tiers this is 0, but then the loop below doesn't run and nothing is divided by it.
    const highest = tiers.at(-1)?.lucky_score ?? 0;
    const score = this.info?.lucky_score ?? 0;
    this.luck.SetProgress(score, highest);
    this.valAllTxt.text = String(score);
    // Gifts of nearly the same score stand side by side.
    let left = Number.NEGATIVE_INFINITY;
    // Each marker is centred on its score, pushed right by its left neighbour, and held back to
    // leave room for those after it. On a bar 400 wide with markers of 40 and tiers 50, 55 and
    // 100, the first stands at 180, the second would stand at 200 but moves to 220, and the third
    // stands at 380. The tiers must be in rising order for this.
    for (const [index, tier] of tiers.entries()) {
      // Made on first need and kept, so that switching kinds adds no second set of markers.
      this.markers[index] ??= this.barBox.addChild(new TreasureBarItem());
      const marker = this.markers[index];
      marker.setData(tier);
      const { width } = marker;
      const place = (tier.lucky_score / highest) * this.expBar.width - width / 2;
      const right = this.expBar.width - width / 2 - (tiers.length - 1 - index) * width;
      marker.x = Math.floor(Math.min(right, Math.max(left, place)));
      left = marker.x + width;
    }
    // A kind with fewer tiers than the last one would otherwise show leftover markers.
    for (const [index, marker] of this.markers.entries()) marker.visible = index < tiers.length;
  }

  private showBoard(): void {
    for (const [index, { item_id, item_num, is_over }] of (this.info?.items ?? []).entries()) {
      const place = this.places[index];
      // The order of the items is the order of the places; an item beyond the eighth finds no
      // place and is skipped.
      place?.SetItemData(item_id, item_num);
      if (place) place.gray = is_over;
    }
  }

  private showPrices(): void {
    const one = TreasureDataCenter.costOf(this.kind, SINGLE);
    const many = TreasureDataCenter.costOf(this.kind, MULTI);
    // One count serves both prices, so the single and the multi draw of a kind must take the same
    // ticket.
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(one.typeId);
    this.goodsTxt.text = String(owned);
    this.oneGoodsTxt.text = `x${one.num}`;
    this.tenGoodsTxt.text = `x${many.num}`;
    showPayable(this.oneGoodsTxt, this.oneBtn, owned >= one.num, priceColors);
    showPayable(this.tenGoodsTxt, this.tenBtn, owned >= many.num, priceColors);
    this.icon.skin = this.oneIcon.skin = UrlConfig.getGoodsIconByTypeId(one.typeId);
    this.tenIcon.skin = UrlConfig.getGoodsIconByTypeId(many.typeId);
  }

  private showRedPoints(): void {
    const treasure = TreasureDataCenter.instance;
    // Both tabs are marked whichever kind is shown, but the multi draw button just for the shown
    // one.
    const mark = (button: typeof this.tenBtn, count: number) => this.markButton(button, count > 0);
    mark(this.puTongBtn, treasure.bigTypeRedPoint(TYPE_COMMON));
    mark(this.gaoJIBtn, treasure.bigTypeRedPoint(TYPE_ADVANCED));
    mark(this.tenBtn, treasure.timeRedPoint(this.kind));
  }

  /** Shows what the next refresh costs, or that it is free. */
  private showRefresh(): void {
    const { info } = this;
    if (!info) return;
    // Rounded up: with 0.2 seconds left this is 1, and the refresh turns free only when the time
    // has fully come. It may fall below 0, which then counts as free and hides the clock.
    const left = Math.ceil(secondsUntil(info.next_free_time));
    this.goldIcon.visible = left > 0;
    const price = GameValues.gold(info.cost_gold);
    this.refreshBtn.label = left > 0 ? `${price}刷新` : '免费刷新';
    // Greyed for want of gold only while the refresh costs something.
    this.refreshBtn.greyFor(this.goldIcon, left > 0 && price > DataCenter.myGold);
    this.refreshBtn.labelPadding = left > 0 ? '0,0,0,32' : '0,0,0,0';
    this.refreshTime.visible = left > 0;
    this.refreshTime.text = DateUtil.GetHMS(left);
  }

  private showWins(): void {
    const { instance: treasure } = TreasureDataCenter;
    // A copy, as sort works in place and the stored log has to keep its order.
    const logs = [...(treasure.log_map.get(this.kind) ?? [])];
    // An empty list means that nobody has won only after the whole log has come; before that it
    // means that the answer is still on its way.
    this.logTips.visible = logs.length === 0 && treasure.hasWholeLog(this.kind);
    this.logHtml.innerHTML = logs
      .sort((a, b) => b.log_time - a.log_time)
      .flatMap(lineOf)
      .join('<br/>');
    this.panel.refresh();
  }

  // ---- drawing ----

  private tryMultiDraw(): void {
    const { HUNT_RUN_15 } = PaymentDataCenter;
    // The privilege comes before the tickets: without it the player is offered the level that
    // opens it. Both kinds share this one, though they bring 15 and 10 things.
    if (PaymentDataCenter.isOpenPrivilege(HUNT_RUN_15)) this.tryDraw(MULTI);
    else {
      const level = PaymentDataCenter.getOpenPrivilegeLv(HUNT_RUN_15);
      offerVipLevel(level, `开启寻宝${TreasureDataCenter.multiDrawOf(this.kind)}次`);
    }
  }

  private tryDraw(size: number): void {
    const { typeId, num } = TreasureDataCenter.costOf(this.kind, size);
    if (!has(typeId, num)) {
      // The general tip on where to get the tickets is the fallback for when no privilege is
      // offered for them.
      if (!tipsHooks.offerPrivilege(typeId)) TipsUtil.ShowPathTypeIdToTips(typeId, true);
      return;
    }
    GameSoundManager.instance.musicIdPlay(MusicUtil.TREASURE_SHOP_RESET);
    if (this.isInSuspense) TipsUtil.showTips('正在寻宝中...');
    else this.draw(size);
  }

  private draw(size: number): void {
    // Set at the tap, not at the request, so the second before sending is covered too: further
    // draws, refreshes and changes of kind are turned away.
    this.isInSuspense = true;
    this.marquee.resume();
    this.marquee.run(pace.fast);
    // The kind is read when the timer fires, which relies on choose turning away a change of kind
    // during the suspense.
    this.timer.once(delay.request, this, () => TreasureDataCenter.instance.m_hunt_run_tos_req(this.kind, size));
    // Falls 4000 ms after the tap: 1000 until the request and 3000 of waiting. An answer to this
    // draw cancels it.
    this.timer.once(delay.request + patienceMs, this, this.giveUp);
  }

  /**
   * Without this, a draw that gets no answer would leave the suspense on and the buttons dead. The
   * refresh then shows what was held back meanwhile.
   */
  private giveUp(): void {
    this.endSuspense();
    this.marquee.run();
    this.Refresh();
  }

  private onDrawn(answer: m_hunt_run_toc): void {
    // The light can run for one draw only: what the former one has won shows first.
    this.showDrawn();
    this.drawn = answer;
    // The light heads for the first slot alone, however many were hit. An empty list falls back to
    // slot 1, so the light still stops and the end of the draw still comes.
    const slot = answer.hit_slots[0] ?? 1;
    // The flag belongs to the last request sent. It is off for draws repeated through rewardHooks,
    // whose gains show at once.
    if (!TreasureDataCenter.isAwardDelayed) {
      // The player may have begun the next draw since: the light is for that one.
      if (!this.isInSuspense) this.marquee.stopAt(slot);
      this.showGains();
      return;
    }
    // The early return above skips this on purpose: there, a pending giveUp belongs to the draw
    // begun since and must stay.
    this.timer.clear(this, this.giveUp);
    this.marquee.run(pace.fast);
    // Counted from the answer: at 50 ms a step the light makes about 20 steps in the first second,
    // then two or three at 300 ms until it gets its aim at 1800 ms.
    this.timer.once(delay.slower, this, () => this.marquee.run(pace.slow));
    this.timer.once(delay.aim, this, () => this.marquee.aimAt(slot));
  }

  private endDraw(): void {
    // Comes before showGains, because its Refresh would otherwise stop short of score, board and
    // log.
    this.endSuspense();
    this.showGains();
  }

  private showGains(): void {
    this.showDrawn();
    this.Refresh();
  }

  private showDrawn(): void {
    if (this.drawn) showGains(this.drawn);
    // Cleared once shown, so that neither the next answer nor closing the dialog tells the same
    // gains twice.
    this.drawn = null;
  }

  /** A player who leaves before the light stops learns all the same what he has won. */
  protected override onClose(): void {
    // Covers the time between the answer and the end of the light. If the dialog closes before the
    // answer, the controller finds it gone and tells the gains itself.
    if (this.drawn) tellGains(this.drawn);
  }
}

/** A line of the log; none for an item that the table doesn't know. */
function lineOf({ role_name, item_id }: p_hunt_log): string[] {
  // The empty array makes flatMap drop the entry, so no blank line is left in the log.
  const item = ConfigManager.cfg_itemCache.get(item_id);
  if (!item) return [];
  // Escaped because the line becomes innerHTML, where a < or & in a player's name would be read as
  // markup.
  const player = ColorUtil.GetColorHtml(HtmlUtil.escape(role_name), ColorUtil.TOTAL_GREEN);
  return [`${player}&nbsp;获得&nbsp;${ColorUtil.GetColorHtml(item.name, ColorUtil.qualityOnPicture(item.color))}`];
}
