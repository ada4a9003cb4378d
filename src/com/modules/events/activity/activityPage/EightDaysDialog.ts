/*
 * Shows the gifts for login days, the contents of the chosen one and a button that takes it.
 * Refresh fills the list from the stored login info and chooses a gift; onDay, the list's handler,
 * keeps that gift and draws its contents, title and button. A tap on the button sends the key of
 * the kept gift. News that this gift was taken clears the choice, so that the next Refresh can
 * move on to another one.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv } from '#core/net/sharedRecords';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EightDaysDialogUI } from '#res/activity/EightDaysDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ActivityDataCenter } from '../ActivityDataCenter.ts';
import { EightDaysItem } from '../view/EightDaysItem.ts';

const { eight_state_1: ready, eight_state_2: taken } = ActivityDataCenter;
/**
 * The selectedIndex of a list in which nothing is chosen; setting it drops the choice.
 */
const none = -1;
const rows = 2;
/**
 * Two rows take 2 * 142 = 284, so a list 320 high leaves 36 between them.
 */
const rowHeight = 142;

/** A gift for each of the first eight days. */
export class EightDaysDialog extends EightDaysDialogUI {
  static readonly subTypes = [ActSubType.EIGHT_DAYS];
  /**
   * Null until onDay first runs; until then a tap on the button sends nothing.
   */
  private gift!: p_kv | null;
  private days!: UIList<EightDaysItem>;
  private goods!: UIList<GoodsItem>;
  private progress!: UIProgressBar;

  protected override initData(): void {
    this.gift = null;
  }

  protected override initUI(): void {
    this.days = UIList.SetUIList(this, this.list, EightDaysItem, this.onDay, false);
    this.goods = UIList.SetUIList(this, this.goodsList, GoodsItem);
    this.goods.SetSpace(16);
    this.goods.isBoxCenter = true;
    this.progress = UIProgressBar.SetUIProgressBar(this, this.bar, '');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.lingQuBtn, () => {
      if (this.gift) ActivityDataCenter.instance.req_m_eight_login_fetch_tos(this.gift.key);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_EIGHT_LOGIN_FETCH, this, (reward: number) => {
      // The player may look at another gift by now.
      if (reward === this.gift?.key) this.days.SetIndex(none);
    });
  }

  /** Without a choice, the first gift that isn't taken shows. */
  protected override Refresh(): void {
    const { eightLoginInfo: info } = ActivityDataCenter.instance;
    // Until the login info is there, the dialog stays as it is and the flag below isn't set.
    if (!info) return;
    ActivityDataCenter.instance.hideEightDaysTipView = true;
    const { gift_list: gifts } = info;
    // Counts no further than the gifts: players go on logging in after the last day.
    const days = Math.min(info.login_days, gifts.length);
    // Ten logins with eight gifts show 8/8 and a full bar; three logins show 3/8.
    this.progress.SetValue(days, gifts.length);
    this.txtDays.text = `累计登录 ${days}/${gifts.length}天`;
    // Higher windows leave more room between the rows.
    this.days.SetSpace(20, this.list.height - rows * rowHeight);
    this.days.array = gifts;
    const next = gifts.findIndex(({ val }) => val !== taken);
    const { selectedIndex: chosen } = this.days;
    // Keeps the player's choice through a refresh. When every gift is taken, findIndex gives -1,
    // which becomes 0, the first gift.
    this.days.choose(chosen === none ? Math.max(0, next) : chosen);
  }

  private onDay({ data: gift }: UIListItemData<p_kv>): void {
    this.gift = gift;
    // A gift without a config row shows no contents and no title, but its button still follows its
    // state.
    const row = ConfigManager.cfg_eight_loginCache.get(gift.key);
    this.goods.array = row ? GoodsVO.parseRewards(row) : [];
    this.titleName.skin = row ? `activity/day${row.day}.png` : '';
    this.lingQuBtn.gray = gift.val !== ready;
    this.lingQuBtn.label = gift.val === taken ? '已领取' : '领 取';
    this.SetRedPoint(this.lingQuBtn, gift.val === ready);
  }
}
