import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { LotterySubSoulViewUI } from '#res/lottery/LotterySubSoulViewUI';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import { offerOf, pityOfSoul } from './drawTerms.ts';
import { BetterRewardShowItem } from './view/BetterRewardShowItem.ts';

/** The hero whose figure stands on the page. */
const soulHero = 430101;

/** War souls: a page of the tavern, and a tab wherever else it is put. */
export class LotterySubSoulView extends LotterySubSoulViewUI {
  private pool!: UIList<BetterRewardShowItem>;

  protected override initUI(): void {
    const figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.effSpr, 0, 0, 0.8);
    GameUtil.getHeroSkinByTypeId2(soulHero, figure);
    this.pool = UIList.SetUIList(this, this.listBox, BetterRewardShowItem);
    this.pool.SetRepeat(4, 2);
    this.pool.SetSpace(30, 4);
    this.pool.isBoxCenter = true;
  }

  onParameter(lotteryType: number): void {
    this.pool.array = ConfigManager.cfg_lottery_showCache.get(lotteryType) ?? [];
    this.draws.show(lotteryType, pityOfSoul);
    this.offer.setVo(offerOf(lotteryType));
  }
}
