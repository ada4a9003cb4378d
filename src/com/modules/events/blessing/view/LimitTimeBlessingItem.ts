/*
 * Shows one gift with its level and a button that rolls it again for a price. The page calls
 * setData with a gift and its place, which are kept for the click; price, refreshes and the taken
 * state are read from BlessingDataCenter at that moment.
 */
import type { p_kv3 } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LimitTimeBlessingItemUI } from '#res/blessing/LimitTimeBlessingItemUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { BlessingDataCenter } from '../BlessingDataCenter.ts';

const highest = 5;
/**
 * A full turn takes 180 steps of 33 ms, about six seconds.
 */
const turn = { degrees: 2, ms: 33 };

/** A gift of the day: the higher its level, the better. */
export class LimitTimeBlessingItem extends LimitTimeBlessingItemUI {
  private level!: number;
  private position!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.refresh, this.askToRoll);
  }

  /**
   * Called again for the same item whenever the page refreshes, so each call has to set or undo
   * all that an earlier gift left behind.
   */
  setData({ key, val, three: level }: p_kv3, place: number): void {
    this.level = level;
    this.position = place;
    const gift = GoodsVO.GetVoByTypeId(key, val);
    this.goodItem.SetData(gift);
    this.itemNameTxt.text = gift.name;
    this.levelTxt.text = `等级${level}`;
    this.light.visible = level === highest;
    // A gift below the highest level must stop the loop, or the light would go on turning, hidden,
    // after a better gift was rolled away.
    if (level === highest) this.timer.loop(turn.ms, this, this.turnLight);
    else this.timer.clear(this, this.turnLight);
    const { info, refreshesLeft } = BlessingDataCenter.instance;
    const canRoll = refreshesLeft > 0 && !info?.is_fetch;
    this.refresh.gray = !canRoll;
    this.lightButton(this.refresh, canRoll);
  }

  private turnLight(): void {
    this.light.rotation += turn.degrees;
  }

  /**
   * The order of the checks matters: a taken round and used-up refreshes end in a tip before any
   * question. After that a gift of level 5 brings a warning that it is already the best, and one
   * of level 3 the question with the price.
   */
  private askToRoll(): void {
    const { instance: blessing } = BlessingDataCenter;
    const { info } = blessing;
    // The answer to the last roll may have come since the question, with another price or the best gift of all: then
    // the player is asked again.
    const roll = () => (info === blessing.info ? blessing.rollAgain(this.position) : this.askToRoll());
    if (info?.is_fetch) TipsUtil.showTips('本轮奖励已领取！');
    else if (blessing.refreshesLeft <= 0) TipsUtil.showTips('今日刷新次数已用完');
    else if (this.level === highest) TipsUtil.showDialog(this, '当前奖励为最高等级是否继续刷新', '提示', roll);
    else {
      const question = `本次刷新需要消耗${blessing.refreshPrice}元宝`;
      TipsUtil.showDialog(this, question, '提示', roll, { firstTimeKey: 'limittimeblessing' });
    }
  }
}
