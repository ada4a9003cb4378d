/*
 * Holds what the gift boxes have in common: it draws a config row into a given view and answers
 * taps on it. `show` must run before a tap can do something, since it stores the row that the
 * getters and `onBox` work with. Whether the gift is reached, ready or taken is worked out from
 * `SevenGoalDataCenter` at each reading and isn't stored here, so the box has to be shown again
 * after news.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { showClaimable } from '#modules/items/goods/claimableLight';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroStarLevelItem, litStars } from '#modules/items/stars/HeroStarLevelItem';
import type { BaseView } from '#ui/dialogs/BaseView';
import { UIList } from '#ui/lists/UIList';
import { SevenGoalDataCenter } from '../SevenGoalDataCenter.ts';

/** The parts that the boxes of all seven gifts have. */
interface GiftView extends BaseView {
  readonly goodsBox: GoodsItem;
  readonly starList: Box;
  readonly clickBox: Box;
  readonly needTxt: Label;
  readonly titleTxt: Label;
  readonly maskImg: Image;
  readonly progressImg: Image;
}

/** The gift for a score: a tap takes it, or shows its contents. */
export class SevenGoalGift {
  private readonly view: GiftView;
  private readonly stars: UIList<HeroStarLevelItem>;
  private gift: ConfigManager.cfg_seven_goal_gift | null = null;

  constructor(view: GiftView) {
    this.view = view;
    this.stars = UIList.SetUIList(view, view.starList, HeroStarLevelItem);
    this.stars.SetRepeat(7, 1);
    this.stars.SetSpace(-15);
    this.stars.isBoxCenter = true;
    view.addOnClick(this, view.clickBox, this.onBox);
  }

  private get isReached(): boolean {
    // Without a gift the needed score is infinite, so nothing counts as reached. A score of 5 is
    // reached at exactly 5.
    return (this.gift?.score ?? Number.POSITIVE_INFINITY) <= (SevenGoalDataCenter.instance.info?.finish_num ?? 0);
  }

  /** Whether the gift can be taken. */
  get isReady(): boolean {
    // `isReached` is false without a gift, which is why `gift` can be used here unchecked.
    return this.isReached && !SevenGoalDataCenter.instance.IsCompleteReward(this.gift!.score);
  }

  show(gift: ConfigManager.cfg_seven_goal_gift): void {
    this.gift = gift;
    // Read after `gift` is stored, because both getters depend on it.
    const { view, isReached, isReady } = this;
    view.needTxt.text = String(gift.score);
    view.titleTxt.text = `第${gift.xuhao}天`;
    view.goodsBox.SetItemData(gift.item_id);
    view.goodsBox.SetColor(gift.color);
    this.stars.parameter = { level: gift.hero_star };
    this.stars.array = litStars(gift.hero_star);
    // Reached but not ready means that the gift has been taken, and the mask covers it.
    view.maskImg.visible = isReached && !isReady;
    view.progressImg.skin = `sevenGoal/progress_${isReached ? 2 : 1}.png`;
    view.SetRedPoint(view, isReady);
    showClaimable(view.goodsBox, isReady);
  }

  private onBox(): void {
    if (!this.gift) return;
    // A reached score leads to the request, a lower one to the preview of the rewards.
    if (this.isReached) SevenGoalDataCenter.instance.m_seven_goal_gift_tos(this.gift.score);
    else this.view.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [GoodsVO.parseRewards(this.gift)]);
  }
}
