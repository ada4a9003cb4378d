import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { preloadHeroPage } from '#modules/heroes/hero/heroLands';
import { nationTabs } from '#modules/heroes/hero/nationTabs';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsTipParam } from '#modules/items/goods/GoodsTipsBtnVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { m_item_use_toc } from '#modules/items/goods/goodsMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { GoodsSelectBoxDialogUI } from '#res/bag/GoodsSelectBoxDialogUI';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type BoxReward, GoodsSelectBoxItem } from '../view/GoodsSelectBoxItem.ts';
import { GoodsSelectHeroItem, heroOf, isWhole } from '../view/GoodsSelectHeroItem.ts';

const allNations = 0;
/** The `sub_type` of boxes whose rewards are listed by nation. */
const byNation = 1;
/** How many heroes stand side by side. */
const heroesInRow = 3;
/**
 * How much higher the window is when a box gives heroes: less for a single row, more to let others be seen below it.
 */
const roomForHeroes = { oneRow: -80, more: 60 };
const countHeight = 76;

/** Lets the player choose what a box gives, and open several at once. */
export class GoodsSelectBoxDialog extends GoodsSelectBoxDialogUI {
  private box!: GoodsVO;
  private rewards!: UIList<GoodsSelectBoxItem>;
  private chosen!: BoxReward | null;

  protected override initData({ goods: box }: GoodsTipParam): void {
    this.box = box;
  }

  protected override initUI(): void {
    const isForHeroes = this.offered.every(({ typeId }) => heroOf(typeId));
    const view = isForHeroes ? GoodsSelectHeroItem : GoodsSelectBoxItem;
    this.rewards = UIList.SetUIList(this, this.rewardBox, view, this.onSelect, false);
    this.rewards.SetSpace(12, 8);
    // A single box leaves nothing to count.
    this.countBox.visible = this.box.pieces > 1;
    const unused = this.countBox.visible ? 0 : countHeight;
    this.useBox.height -= unused;
    this.rewardBox.bottom = Number(this.rewardBox.bottom) - unused;
    const { oneRow, more } = roomForHeroes;
    // With several rows the height doesn't depend on the count below: the button of the last box stays where that of
    // the others was.
    if (isForHeroes) this.fitHeight(this.height + (this.offered.length > heroesInRow ? more : oneRow - unused));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.useBtn, this.use);
  }

  override onOpen({ goods: box, isShowBtn = true }: GoodsTipParam): void {
    this.box = box;
    this.titleTxt.text = isShowBtn ? box.name : '奖励预览';
    this.descTxt.innerHTML = box.item.desc;
    this.useBox.visible = isShowBtn;
    if (!isShowBtn) this.rewardBox.bottom = this.useBox.bottom;
    this.nationBox.visible = box.item.sub_type === byNation;
    if (this.nationBox.visible) {
      nationTabs(this, this.nationBox, (nation) => this.showRewards(nation));
    } else {
      this.rewardBox.top = this.nationBox.top;
      this.showRewards();
    }
    this.timer.loop(1000, this, this.showUnlock);
    this.showUnlock();
    this.Refresh();
  }

  /** Shows how many boxes are left, and closes after the last one, also if its answer got lost with the line. */
  protected override Refresh(): void {
    const { box } = this;
    this.restTxt.text = `剩余：${box.pieces}`;
    this.countBox.setRange(box.pieces, this.countBox.count);
    if (this.useBox.visible && box.oid > 0 && !GoodsManager.instance.getGoodsById(box.oid)) this.close();
  }

  // ---- rewards ----

  private get offered(): BoxReward[] {
    const row = ConfigManager.cfg_select_boxCache.get(this.box.typeId);
    return (row ? goodsCells(row) : []).map(({ typeId, num, cornerMark }) => {
      return { typeId, num, openDay: Number(cornerMark ?? 0) };
    });
  }

  /** Lists the rewards of a nation, or all. Nothing is chosen at first. */
  private showRewards(nation = allNations): void {
    this.chosen = null;
    this.showUnlock();
    this.rewards.SetIndex(-1);
    this.rewards.array = this.offered.filter(
      ({ typeId }) => nation === allNations || ConfigManager.cfg_itemCache.get(typeId)?.nation === nation,
    );
    this.rewards.ScrollTo(0);
  }

  private onSelect({ data }: UIListItemData<BoxReward>): void {
    this.chosen = data;
    this.showUnlock();
    const hero = isWhole(data) ? heroOf(data.typeId) : null;
    if (hero) preloadHeroPage(hero.type_id);
  }

  // ---- using ----

  private use(): void {
    const { box, chosen, countBox } = this;
    if (!chosen) {
      TipsUtil.showTips('没有选择奖励');
      return;
    }
    closeWhenDone(this, SocketCommand.ITEM_USE, ({ goods_id }: m_item_use_toc) => goods_id === box.oid);
    this.dispatchEvent(ModuleCommand.REQUEST_USE_ITEM, [box, countBox.count, [chosen.typeId]]);
  }

  /** Shows the time until the box can be opened: some wait for a day of the server. */
  private showUnlock(): void {
    const { open_day_limit: openDay } = this.box.item;
    const seconds = openDay > 0 ? secondsUntil(DateUtil.getEndTimeByOpenServerDay(openDay - 1)) : 0;
    const isLocked = seconds > 0;
    this.useBtn.gray = isLocked || !this.chosen;
    this.unlockTxt.text = isLocked ? `剩余时间：${DateUtil.AutoChooseShowDHMS(seconds)}` : '';
  }
}
