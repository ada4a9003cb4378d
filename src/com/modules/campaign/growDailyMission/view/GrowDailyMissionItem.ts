/*
 * Draws one level of a daily copy and turns a tap into a sweep, a fight or an offer to buy another
 * try. `UpdateItem` stores the level and its index, which the getters below read, so it has to run
 * before any of them. Progress is judged by comparing that index with `curr_map_index` in the data
 * center, while free tries and price depend on the kind of copy. The tap handler asks the same
 * getters again instead of trusting what was drawn, so it goes by the state at the time of the
 * tap.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { GrowDailyMissionItemUI } from '#res/growDailyMission/GrowDailyMissionItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FightDataCenter } from '../../fight/FightDataCenter.ts';
import { type CopyLevel, GrowDailyMissionDataCenter } from '../GrowDailyMissionDataCenter.ts';

const goodsScale = 0.86;
/** Where a price begins, behind its gold. */
const pricePadding = '0,0,0,70';

/** A level of a daily copy: what it brings, and the way in. */
export class GrowDailyMissionItem extends GrowDailyMissionItemUI {
  private level!: CopyLevel | null;
  private index!: number;
  private rewards!: UIGoodsListViewH;

  protected override initData(): void {
    this.level = null;
    this.index = 0;
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'center', GoodsItem, goodsScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.onClick);
  }

  UpdateItem({ data: level, index }: UIListItemData<CopyLevel>): void {
    this.level = level;
    this.index = index;
    this.imgLevel.skin = `growDailyMission/level_${level.level}.png`;
    this.rewards.array = GoodsVO.parseRewards(level);
    this.imgMark.visible = index === GrowDailyMissionDataCenter.instance.recommend_index;
    this.showPower(level.need_power);
    this.showLock(lockOf(level));
  }

  /**
   * A level that asks for no power gets an empty text, so its colour doesn't matter then.
   */
  private showPower(power: number): void {
    this.txtDesc.text = power > 0 ? `推荐战力：${StringUtil.numberToString(power, 0)}` : '';
    this.txtDesc.color = DataCenter.myPower >= power ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM;
  }

  private showLock(lock: string): void {
    this.txtNeedLevel.text = lock;
    this.btn.disabled = lock !== '';
    // Set before the early return, so that a level with a lock text hides this hint as well: only
    // one of the two reasons is shown.
    this.waitsTxt.visible = !lock && this.isBehindOther;
    if (lock) {
      this.showButton('未开启');
      return;
    }
    // Grey but not disabled, as a tap says why.
    this.btn.gray = this.isBehindOther;
    this.showEntry();
  }

  /**
   * With no free try left and a price of 50, a level not yet won reads "50挑战"; with a free try,
   * the price is left out.
   */
  private showEntry(): void {
    const { isWon, price } = this;
    if (this.isFree) this.showButton(isWon ? '扫 荡' : '挑 战', isWon);
    else this.showButton(price + (isWon ? '扫荡' : '挑战'), isWon, true);
  }

  /**
   * The defaults fit a level that isn't open: yellow, centred and without the gold icon.
   */
  private showButton(label: string, isSweep = false, isPaid = false): void {
    const { btn } = this;
    btn.skin = isSweep ? 'common/btnGreen.png' : 'common/btnYellow.png';
    btn.labelColors = this.spentTxt.color = isSweep ? ColorUtil.BUTTON_BLUE : ColorUtil.BUTTON_YELLOW;
    btn.label = label;
    btn.text.align = isPaid ? 'left' : 'center';
    btn.labelPadding = isPaid ? pricePadding : '0';
    this.imgGold.visible = isPaid;
    // Gold counts only while a price is shown. Having exactly the price is enough.
    btn.greyFor(this.imgGold, isPaid && this.price > DataCenter.myGold);
  }

  /**
   * If `curr_map_index` is 2, the levels at 0 to 2 are won, 3 can be fought, and 4 and above wait
   * for the one before them.
   */
  private get isWon(): boolean {
    return this.index <= GrowDailyMissionDataCenter.instance.curr_map_index;
  }

  /** Whether the level before this one still has to be won. */
  private get isBehindOther(): boolean {
    return this.index > GrowDailyMissionDataCenter.instance.curr_map_index + 1;
  }

  private get isFree(): boolean {
    return GrowDailyMissionDataCenter.instance.freeTimesLeft(this.level!.copy_type) > 0;
  }

  /** Whether he has agreed to the price already, but the fight hasn't come. Sweeps of a level that is won since cost anew. */
  private get isPaid(): boolean {
    return !this.isWon && FightDataCenter.instance.isStartLost(GameConst.MATCH_TYPE_DAILY_FB, this.level!.map_id);
  }

  private get price(): number {
    // A kind without a config row goes in as 0. The label, the comparison with the player's gold
    // and the question all read this getter, so they name the same amount.
    return GameValues.gold(ConfigManager.cfg_daily_copy_typeCache.get(this.level!.copy_type)?.sweep_gold ?? 0);
  }

  // ---- the way in ----

  private onClick(): void {
    // The getters below read fields of the level and would throw before the first `UpdateItem`.
    if (!this.level) return;
    // Checked before the price: a player must not pay for a level that he can't enter yet.
    if (this.isBehindOther) TipsUtil.showTips('请先通关上一关卡');
    else if (this.isFree || this.isPaid) this.enter(this.level);
    else this.buy(this.level);
  }

  private buy(level: CopyLevel): void {
    if (GrowDailyMissionDataCenter.instance.buyTimesLeft(level.copy_type) === 0) {
      TipsUtil.showVipDialog(PaymentDataCenter.DAILY_COPY_BUY, '今日次数用完啦！');
      return;
    }
    const price = ColorUtil.GetColorHtml(`${this.price}元宝`, ColorUtil.FONT_RED);
    const question = `是否花费${price}购买挑战次数`;
    const todayTipKey = 'GrowDailyMissionItem_buy';
    // Agreeing sends no purchase of its own: `enter` goes straight to the request for the sweep or
    // the fight.
    TipsUtil.showDialog(this, question, '提示', () => this.enter(level), { todayTipKey });
  }

  private enter({ map_id, scenename, name }: CopyLevel): void {
    if (this.isWon) {
      GrowDailyMissionDataCenter.instance.m_daily_copy_sweep_tos(map_id);
      return;
    }
    const { MATCH_TYPE_DAILY_FB } = GameConst;
    const finishevent = ModuleCommand.GROW_DAILY_FIGHT_FINISH;
    FightDataCenter.instance.m_fight_start_tos(MATCH_TYPE_DAILY_FB, map_id, {
      scenename,
      targetname: name,
      finishevent,
    });
  }
}

/** When a level opens; empty once it is open. */
function lockOf({ need_level, need_day }: CopyLevel): string {
  // If a level needs day 5 and the server is on day 3, 2 days are left; on day 5 the result is 0
  // and the level is open.
  const daysLeft = need_day - roleState.serverOpenedDay;
  // The role level comes first, so a player who lacks both level and days is told about the level
  // only.
  if (roleState.myLevel < need_level) return `${need_level}级开启`;
  // `never` is compared with the configured day, as `daysLeft` has already had the server's day
  // taken off.
  if (daysLeft > 0) return need_day === never ? '暂未开放' : `${daysLeft}天后开启`;
  return '';
}
