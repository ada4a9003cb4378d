/*
 * Runs the main screen of the arena: it draws the opponents on a ladder, shows rank, tries and
 * rewards, and turns taps into requests or events. The state lives in the shared
 * `ArenaDataCenter`; opening asks for it, and the events `ARENA_INFO` and `ARENA_ROLE_LIST` then
 * lead to the ladder being drawn. `noteRise` has to run before that drawing, because
 * `showOpponents` uses up `hasRisen`. The times of the last requests are kept in the data centre,
 * so the waits go on while the dialog is closed.
 */
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { doings } from '#core/net/Doings';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SocketCommand } from '#modules/SocketCommand';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { showPrivilege } from '#modules/shop/payment/showPrivilege';
import { hasSweepPrivilege } from '#modules/shop/payment/sweepPrivilege';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { spokenText } from '#modules/start/guide/stepContent';
import { DataCenter } from '#modules/start/login/DataCenter';
import { ArenaDialogUI } from '#res/arena/ArenaDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import { openScreen } from '#ui/dialogs/openScreen';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';
import { askForSweep } from '../sweeps.ts';
import { ArenaBtnItem } from '../view/ArenaBtnItem.ts';
import { ArenaLadder } from '../view/ArenaLadder.ts';
import type { ArenaUIRoleItem } from '../view/ArenaUIRoleItem.ts';

const { ARENA_TYPE, OTHER_SHOP } = PanelEventConstants;
const { LOG_RED_ID, LINE_UP_RED_ID, AWARD_RED_ID } = ArenaDataCenter;

/** The ids of the buttons in the bar. */
const Entry = { Ranks: 0, Logs: 2, LineUp: 3, Rewards: 4 } as const;

/** If the arena opens again sooner, the opponents aren't asked for at once, but when the state has come. */
const listRestSeconds = 10;
const rewardScale = 0.76;

/** The arena: a ladder with the player and his opponents, and the buttons that belong to it. */
export class ArenaDialog extends ArenaDialogUI {
  static override readonly wideLayout: WideLayout = { hasSides: true };
  private ladder!: ArenaLadder;
  private rewards!: UIGoodsListViewH;
  /**
   * The wait in seconds between two requests for other opponents, read once when the dialog is
   * created.
   */
  private refresh_list_cd: number = ArenaDataCenter.refresh_list_cd;
  /** The player has risen since the arena was last open: his figure will celebrate it. */
  private hasRisen = false;

  protected override initData(): void {
    this.resName = [UrlConfig.ARENA_RES, ...[0, 1].map((part) => `${UrlConfig.ARENA_URL}arena_bg_${part}.jpg`)];
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.imgBg.mouseEnabled = true;
    // The ladder gets callbacks, so the checks for tries and privileges stay in this dialog.
    this.ladder = new ArenaLadder(
      this,
      (opponent) => this.challenge(opponent),
      () => this.sweepFive(),
    );
    this.rewards = UIGoodsListViewH.setListView(this, this.boxReward1, 'left', GoodsItem, rewardScale);
    this.yuLanTxt.visible = !GlobalConfig.is_ios_shenhe;
    UIHTMLDiv.SetUIHTMLDiv(this.unlockHtml, 20, ColorUtil.FONT_NORAML, 4);
    this.showButtons();
  }

  private showButtons(): void {
    const bar = UITab.SetUITab(this, this.btnList, ArenaBtnItem, null, this.follow, false);
    bar.SetRepeat(6, 1);
    bar.SetSpace(10, 4);
    const { OPEN_ARENA_LOG_DIALOG: logs, OPEN_ARENA_AWARD_DIALOG: rewards } = ModuleCommand;
    const ranks = UITab.GetItemData(Entry.Ranks, '', '', null, 'arena/207.png');
    const shop = UITab.GetItemData(ShopVO.BI_WU_SHOP, '', '', null, 'arena/104.png', OTHER_SHOP);
    // Two entries depend on the configuration, so a button's position isn't fixed and `follow`
    // goes by id and event instead. The shop's entry has the id of the shop itself, which `follow`
    // passes on.
    bar.array = [
      ...(GlobalConfig.is_ios_shenhe ? [] : [ranks]),
      UITab.GetItemData(Entry.Logs, '', logs, null, 'arena/a_btn_log.png', ARENA_TYPE, LOG_RED_ID),
      UITab.GetItemData(Entry.LineUp, '', '', null, 'arena/a_btn_fan_shou.png', ARENA_TYPE, LINE_UP_RED_ID),
      UITab.GetItemData(Entry.Rewards, '', rewards, null, 'arena/a_btn_award.png', ARENA_TYPE, AWARD_RED_ID),
      ...(GlobalConfig.showRecharge ? [shop] : []),
    ];
  }

  protected override addEvent(): void {
    // The event's boolean arrives in `showOpponents` as `areNew`.
    this.addEventListener(ModuleCommand.ARENA_ROLE_LIST, this, this.showOpponents);
    this.addEventListener(ModuleCommand.ARENA_INFO, this, this.onInfo);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.addBtn, this.showTokenSources);
    this.addOnClick(this, this.btnRefresh, this.changeOpponents);
    this.addOnClick(this, this.btnSweep, this.sweepAll);
    this.addOnClick(this, this.yuLanTxt, () => this.dispatchEvent(ModuleCommand.OPEN_ARENA_RANK_PREVIEW_DIALOG));
    this.addOnClick(this, this.rankTipsBox, () => {
      SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.ARENA_REWARD_SHOP);
    });
  }

  override onOpen(): void {
    const { instance: arena } = ArenaDataCenter;
    this.noteRise();
    // Stays hidden until `showUnlock` has a state to fill it from.
    this.rankTipsBox.visible = false;
    this.Refresh();
    this.coolDown();
    // Marks the list as due even if one is held. After more than 10 seconds it is asked for right
    // here, which clears the mark; otherwise the mark stays and `onInfo` asks once the state has
    // come. With `lastReqTime` at 100, opening at 108 waits, and opening at 111 asks at once.
    arena.isReqList = true;
    if (roleState.serverTimeSeconds - arena.lastReqTime > listRestSeconds) {
      this.checkOpponents();
      arena.lastReqTime = roleState.serverTimeSeconds;
    }
    arena.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_INFO);
    this.dispatchEvent(ModuleCommand.OPEN_ARENA_HINT_UP_DIALOG);
  }

  private noteRise(): void {
    const { instance: arena } = ArenaDataCenter;
    const { ui_change_front_rank: before, rank } = arena;
    // Before the first answer, the player's former place is unknown.
    if (before === -1) return;
    // Smaller is better, and 0 means unranked: from 0, any rank is a rise; from 500, 480 is one
    // and 520 is not.
    this.hasRisen = before === 0 ? rank > 0 : rank < before;
    // The present rank is the one to compare with at the next opening, so the same rise isn't
    // celebrated twice.
    arena.ui_change_front_rank = rank;
  }

  // ---- opponents ----

  private onInfo(): void {
    const { instance: arena } = ArenaDataCenter;
    // The first state only sets the starting place, against which later openings measure a rise.
    if (arena.ui_change_front_rank === -1) arena.ui_change_front_rank = arena.rank;
    // If a list has just been requested, the ladder is left alone here and drawn when
    // `ARENA_ROLE_LIST` arrives.
    if (!this.checkOpponents()) this.showOpponents(false);
    this.showUnlock();
  }

  /** Asks for other opponents if that is due. Returns whether it has done so. */
  private checkOpponents(): boolean {
    const { instance: arena } = ArenaDataCenter;
    // An empty list is due even without the mark, so a dialog that holds no opponents asks again
    // with the next state.
    if (!arena.isReqList && arena.arena_list.length > 0) return false;
    arena.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_ROLE_LIST);
    arena.isReqList = false;
    return true;
  }

  /** Shows the opponents. Known ones are drawn only if the ladder is still empty. */
  private showOpponents(areNew: boolean): void {
    // Returning here leaves `hasRisen` set, so the celebration waits for the next real drawing.
    if (!areNew && (this.ladder.lastItem || ArenaDataCenter.instance.arena_list.length === 0)) return;
    this.ladder.show(ArenaDataCenter.instance.arena_list, this.hasRisen);
    // The celebration belongs to one drawing; left set, it would be repeated with the next list.
    this.hasRisen = false;
    // The guide may need a figure of the ladder as its target, so it is checked again after the
    // drawing.
    this.checkGuide();
  }

  /** The guide of the arena points at the lowest opponent, whom the usual guide can't find. */
  override checkGuide(): void {
    const step = GuideMgr.ins.getCurCfg();
    const isArenaGuide = GuideMgr.ins.curGuideId === GuideConst.arenaId && step?.ui_name === this.name;
    // Other steps of the guide, or an empty ladder, give no target and fall through to the usual
    // guide.
    const target = isArenaGuide && step.btn_name === 'panel' ? this.ladder.lastItem : null;
    if (step && target) GuideMgr.ins.showHandIn(this, step, target, spokenText(step));
    else super.checkGuide();
  }

  private challenge(opponent: ArenaUIRoleItem): void {
    const { instance: arena } = ArenaDataCenter;
    // The tries are checked first: without any left, even a tap on the player's own figure ends at
    // the token sources. Otherwise the opponent's line-up is requested; the fight doesn't start
    // here.
    if (arena.allTimes <= 0) this.showTokenSources();
    else if (opponent.isMine) TipsUtil.showTips('不能挑战自己');
    else arena.m_role_look_lineup_tos(opponent.data.role_id, GameConst.MATCH_TYPE_ARENA);
  }

  // ---- texts ----

  protected override Refresh(): void {
    const { instance: arena } = ArenaDataCenter;
    const { free_times, goodsCount, rank } = arena;
    // Free tries come first; once they are used up, the label changes to the number of tokens.
    this.tiaoZhanCountTxt.text = free_times > 0 ? `免费次数：${free_times}` : `演武令：${goodsCount}`;
    this.myMingWangTxt.text = `名望：${DataCenter.myPrestige}`;
    this.myRankTxt.text = `我的排名：${rank > 0 ? rank : '未上榜'}`;
    this.btnSweep.visible = roleState.myLevel >= MiscConst.arena_all_sweep_open_lv;
    showPrivilege(this.btnSweep, PaymentDataCenter.ARENA_SWEEP_ALL);
    const row = arena.myArenaCfg(ArenaDataCenter.RANK_TYPE_EVERYDAY);
    // Without a row for the player's rank, the list keeps the rewards it had.
    if (row) this.rewards.array = GoodsVO.parseRewards(row);
  }

  /** Shows the item that the shop for ranks will sell from a better rank on. */
  private showUnlock(): void {
    const { next_unlock_item: item, next_unlock_rank: rank } = ArenaDataCenter.instance;
    if (item > 0) this.goodsItem.SetItemData(item);
    // The box depends on the rank alone. An item id of 0 leaves the icon as it was, and a rank of
    // 0 hides the box and leaves its text untouched.
    this.rankTipsBox.visible = rank > 0 && GlobalConfig.showRecharge;
    if (rank > 0) this.unlockHtml.innerHTML = `排名至${ColorUtil.GetColorHtml(rank, ColorUtil.FONT_RED)}名可解锁`;
  }

  // ---- buttons ----

  private follow({ childId, data: event, eventId }: UITabData<string>): void {
    // The order decides: the ranks go by id, then any entry with an event dispatches it, then the
    // shop is recognised by its event id. What is left is the line-up.
    if (childId === Entry.Ranks) openScreen(ModuleCommand.OPEN_RANK_LIST_DIALOG, RankKeys.RANK_KEY_ARENA);
    else if (event) this.dispatchEvent(event);
    else if (eventId === OTHER_SHOP) SystemAccess.gotoSystemPanelById(OTHER_SHOP, childId);
    else TipsUtil.openHeroLineUpDialog(GameConst.MATCH_TYPE_ARENA);
  }

  private showTokenSources(): void {
    TipsUtil.ShowPathTypeIdToTips(ItemConst.ITEM_YUANG_WU_LING_ID);
  }

  private sweepFive(): void {
    if (hasSweepPrivilege(PaymentDataCenter.ARENA_SWEEP_5, '开启扫荡5次')) askForSweep();
  }

  private sweepAll(): void {
    // The privilege comes before the tries, so a player without it isn't sent to the token
    // sources.
    if (!hasSweepPrivilege(PaymentDataCenter.ARENA_SWEEP_ALL, '开启一键扫荡')) return;
    if (ArenaDataCenter.instance.allTimes <= 0) this.showTokenSources();
    else this.dispatchEvent(ModuleCommand.OPEN_ARENA_SWEEP_TIP_DIALOG);
  }

  // ---- other opponents; the player has to wait between two requests ----

  private changeOpponents(): void {
    const { instance: arena } = ArenaDataCenter;
    // Forgets a tap on one of the old opponents that is still being answered.
    doings.turn();
    arena.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_REFRESH_LIST);
    // The time is noted in the callback and not at the tap, so the wait counts from the answer.
    awaitAnswer(this, SocketCommand.ARENA_LIST, () => {
      arena.last_refresh_time = roleState.serverTimeSeconds;
      this.coolDown();
    });
  }

  private coolDown(): void {
    // The loop starts before the direct call, so a wait that is already over clears it at once;
    // the other way round it would tick once more. The direct call spares the button a second with
    // an old label.
    this.timer.loop(1000, this, this.showCoolDown);
    this.showCoolDown();
  }

  private showCoolDown(): void {
    // With a wait of 30 and a last refresh at 1000, the time 1012 leaves 30 - 12 = 18 seconds.
    // From 1030 on the result is 0 or less, which frees the button and ends the loop.
    const seconds = this.refresh_list_cd - (roleState.serverTimeSeconds - ArenaDataCenter.instance.last_refresh_time);
    const isOver = seconds <= 0;
    this.btnRefresh.disabled = !isOver;
    this.btnRefresh.label = isOver ? '换一批' : DateUtil.GetHMS(seconds, '{1}:{2}');
    if (isOver) this.timer.clear(this, this.showCoolDown);
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_ARENA_TYPE_DIALOG);
  }
}
