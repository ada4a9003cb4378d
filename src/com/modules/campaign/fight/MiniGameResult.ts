/*
 * Shows the outcome of a fight as a title, a line of text and a list of goods. Whoever opens the
 * dialog passes the outcome to show, which plays music for a win or puts a night filter on the
 * background for a loss, and picks the text by whether there are any goods.
 */
import { UrlConfig } from '#core/UrlConfig';
import { FilterUtil } from '#core/util/FilterUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MiniGameResultUI } from '#res/common/MiniGameResultUI';
import { darkenBelow } from '#ui/dialogs/darkenBelow';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';

/** How a game has ended that the client has decided by itself. */
export class MiniGameResult extends MiniGameResultUI {
  /** What its dialog has to load. */
  static readonly pictures = [UrlConfig.FIGHT_SUCC_RES, UrlConfig.FIGHT_FAIL_RES];

  protected override initUI(): void {
    this.mouseThrough = true;
    this.bg.skin = UrlConfig.getResCommon('reward_bg2.png');
  }

  protected override onDisplay(): void {
    super.onDisplay();
    darkenBelow(this);
  }

  show(isWon: boolean, rewards: readonly GoodsVO[]): void {
    this.imgTitle.skin = isWon ? 'fightsucc/title.png' : 'fightfail/title.png';
    if (isWon) GameSoundManager.instance.musicIdPlay(MusicUtil.FIGHT_SUCC);
    else this.bg.filters = FilterUtil.nightFilter;
    this.messageTxt.text = messageOf(isWon, rewards.length > 0);
    // The spread makes a new array, so the list doesn't hold the caller's readonly one.
    UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem).array = [...rewards];
  }
}

function messageOf(isWon: boolean, hasRewards: boolean): string {
  if (!isWon) return '胜败乃兵家常事，重整旗鼓再来！';
  // A win with an empty list of goods is told as one whose rewards have been claimed already.
  return hasRewards ? '获得奖励' : '再次告捷，此关奖励已领取';
}
