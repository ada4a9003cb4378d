/*
 * Lets the player page through the kinds, choose a blessing and buy a packet to send. Refresh
 * rebuilds the row when the set of kinds has changed, then draws the details. The page view
 * reports each page through onPage, which sets pageType and nowBlessId; showPage and buy both work
 * from these two. Cards and view talk through events: a card sends its index to turn the row, and
 * the view sends the chosen blessing to the cards.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyRedPackSendViewUI } from '#res/familyRedPack/FamilyRedPackSendViewUI';
import { showPayable } from '#ui/controls/showPayable';
import { UIPageView } from '#ui/lists/UIPageView';
import { blessingsOf, textOf } from '../blessings.ts';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';
import type { p_family_hongbao_info } from '../familyRedPackMessages.ts';
import { FamilyRedPackItem } from './FamilyRedPackItem.ts';

const doubled = 2;
/**
 * Negative spacing, so neighbouring cards cover each other by 70 units.
 */
const overlap = -70;
const arrivalMs = 100;

/** The kinds of packets that the player can send, in a row; below it, what the one in the middle holds. */
export class FamilyRedPackSendView extends FamilyRedPackSendViewUI {
  private pages!: UIPageView<FamilyRedPackItem>;
  private rewards!: UIGoodsListViewH;
  private kinds!: readonly number[];
  /** The kind of packet on the present page. */
  private pageType!: number;
  private nowBlessId!: number;
  private wantedKind!: number;

  protected override initData(): void {
    this.kinds = [];
    this.pageType = this.nowBlessId = this.wantedKind = 0;
  }

  protected override initUI(): void {
    this.pages = UIPageView.setUIPageView(this, this.pageBox, FamilyRedPackItem, this.onPage, false);
    this.pages.spaceX = overlap;
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center');
    this.btnLeft.visible = this.btnRight.visible = false;
  }

  onParameter(_data: unknown, parameter: { showparameter?: number | string } | null): void {
    // A kind may arrive as text: "12" gives 12, while a missing value or text that isn't a number
    // ends as 0, which means no wish.
    this.wantedKind = Math.trunc(Number(parameter?.showparameter ?? 0)) || 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLeft, () => this.pages.turn(-1));
    this.addOnClick(this, this.btnRight, () => this.pages.turn(1));
    this.addOnClick(this, this.blessLine, () => {
      this.blessBox.visible = !this.blessBox.visible;
    });
    for (const [index, choice] of [this.choice0, this.choice1, this.choice2].entries()) {
      this.addOnClick(this, choice, () => this.bless(index));
    }
    const { BUY_BY_MONEY, BUY_BY_ITEM } = FamilyRedPackDataCenter;
    this.addOnClick(this, this.btnMoney, () => this.buy(BUY_BY_MONEY));
    this.addOnClick(this, this.btnItem, () => this.buy(BUY_BY_ITEM));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FAMILY_REDPACK_ITEM_CHOOSE, this, this.turnTo);
  }

  protected override Refresh(): void {
    const infos = FamilyRedPackDataCenter.instance.infoList ?? new Map<number, p_family_hongbao_info>();
    const kinds = [...infos.keys()].sort((one, other) => one - other);
    // Compared as joined text, such as "1,3,5", so new counts or marks for the same kinds redraw
    // the details without rebuilding the row or moving the player off his page.
    if (String(kinds) !== String(this.kinds)) this.fill(kinds, infos);
    this.showPage();
  }

  // ---- the row ----

  private fill(kinds: readonly number[], infos: ReadonlyMap<number, p_family_hongbao_info>): void {
    // Has to be read before kinds is replaced below. A row that was empty for a while counts as
    // first again.
    const isFirst = this.kinds.length === 0;
    this.kinds = kinds;
    this.pages.setLimit(0, Math.max(0, kinds.length - 1));
    this.pages.array = kinds;
    if (kinds.length === 0) return;
    // Follows the kind, not the position: if the row grows from 1,3 to 1,2,3 while kind 3 is
    // shown, the index goes from 1 to 2. A kind that is gone gives -1, raised to 0.
    const kept = Math.max(0, kinds.indexOf(this.pageType));
    if (isFirst) this.timer.once(arrivalMs, this, () => this.pages.scrollToIndex(this.firstPage(infos), false, true));
    else this.pages.scrollToIndex(kept, false, true);
  }

  /** The page to begin with: the wanted kind, else one that is doubled, else the second one. */
  private firstPage(infos: ReadonlyMap<number, p_family_hongbao_info>): number {
    const wanted = this.kinds.indexOf(this.wantedKind);
    if (wanted >= 0) return wanted;
    // The last match wins, and since the kinds are sorted upwards that is the highest one: marks
    // 2,0,2 give index 2. With no match, a row of three starts at index 1 and a row of one at
    // index 0.
    const best = this.kinds.findLastIndex((kind) => infos.get(kind)!.mark === doubled);
    return best >= 0 ? best : Math.min(1, this.kinds.length - 1);
  }

  private turnTo(index: number): void {
    // The index comes from a card's event, so it is checked against the present row first.
    if (index >= 0 && index < this.kinds.length) this.pages.scrollToIndex(index, true);
  }

  private onPage({ index }: { index: number }): void {
    this.btnLeft.visible = index > 0;
    this.btnRight.visible = index < this.kinds.length - 1;
    const kind = this.kinds[index] ?? 0;
    // The default blessing is set just when the kind changes. A rebuild that lands on the same
    // kind therefore keeps what the player chose.
    if (kind !== this.pageType) this.nowBlessId = blessingsOf(kind)[0] ?? 0;
    this.pageType = kind;
    this.blessBox.visible = false;
    // The details are drawn from pageType and nowBlessId, so both are set before this refresh is
    // asked for.
    this.ApplyRefresh();
  }

  // ---- what it holds ----

  private showPage(): void {
    const info = FamilyRedPackDataCenter.instance.infoList?.get(this.pageType);
    // Before the first page is reported pageType is 0, and a kind may have left the list; in both
    // cases the details stay as they are.
    if (!info) return;
    const row = ConfigManager.cfg_family_hongbaoCache.get(this.pageType);
    this.contentImg.skin = UrlConfig.getGoodsIconByTypeId(info.reward_type);
    this.contentTxt.text = String(GameValues.gold(info.reward_num));
    this.shareTxt.text = String(info.total_num);
    this.btnMoney.label = `${info.price}元发红包`;
    this.doubleImg.visible = info.mark === doubled;
    this.rewards.parameter = { titleUrl: info.mark === doubled ? 'common/familyredpack_title.png' : '' };
    this.rewards.array = rewardsOf(info);
    // With a maximum of 5 and 3 bought, 2 are left; at 0 or below both buttons turn gray.
    const left = info.max_buy_num - info.buy_num;
    this.timesTxt.innerHTML = row ? `(今日还可发${ColorUtil.GetColorHtml(left, ColorUtil.FONT_GREEN)})` : '';
    for (const button of [this.btnMoney, this.btnItem]) button.gray = left <= 0;
    this.showBlessings();
    this.showItems();
  }

  private showItems(): void {
    const row = ConfigManager.cfg_family_hongbaoCache.get(this.pageType);
    // Counts the goods in the bag that pay for this kind; one is enough for the button to show as
    // payable.
    const count = row ? GoodsManager.instance.GetGoodsNumByTypeId(row.item_type_id) : 0;
    this.itemTxt.text = row ? `x${count}` : '';
    showPayable(this.itemTxt, this.btnItem, count > 0);
  }

  private showBlessings(): void {
    const blessings = blessingsOf(this.pageType);
    for (const [index, label] of [this.choiceTxt0, this.choiceTxt1, this.choiceTxt2].entries()) {
      label.text = textOf(blessings[index]);
    }
    // Drawn from nowBlessId and not from the list, so a choice survives a refresh.
    this.blessTxt.text = textOf(this.nowBlessId);
  }

  private bless(index: number): void {
    this.blessBox.visible = false;
    const id = blessingsOf(this.pageType)[index];
    // A kind may have fewer blessings than the three choices; a tap on a spare one just closes the
    // box.
    if (id === undefined) return;
    this.nowBlessId = id;
    this.blessTxt.text = textOf(id);
    // The selected card shows the blessing too and learns of the change through this event.
    this.dispatchEvent(ModuleCommand.FAMILY_REDPACK_BLESS_CHOOSE, id);
  }

  private buy(way: number): void {
    // A pageType of 0 means that no kind is shown yet, so nothing is sent.
    if (this.pageType > 0) {
      FamilyRedPackDataCenter.instance.m_family_hongbao_buy_tos(this.pageType, this.nowBlessId, way);
    }
  }
}

/** What the sender gets grows with his level. */
function rewardsOf({ type, item_list }: p_family_hongbao_info): GoodsVO[] {
  const level = roleState.myLevel;
  const rows = ConfigManager.cfg_family_hongbao_rewardCache.get(type) ?? [];
  // Both bounds are inclusive and the last fitting row wins: with rows 1 to 50 and 50 to 100,
  // level 50 takes the second.
  const row = rows.findLast(({ min_level, max_level }) => min_level <= level && level <= max_level);
  // If no row fits the level, or the kind has none, the items sent with the info are shown
  // instead.
  return row ? GoodsVO.parseRewards(row) : GoodsVO.GetPItemToVos(item_list);
}
