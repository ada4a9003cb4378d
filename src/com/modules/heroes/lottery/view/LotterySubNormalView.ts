import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { LotterySubNormalViewUI } from '#res/lottery/LotterySubNormalViewUI';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { GameUtil } from '#ui/GameUtil';
import { offerOf, pityOnPage } from '../drawTerms.ts';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';

const { TYPE_LOTTERY_1 } = LotteryDataCenter;

/** The hero who stands on the page, and the picture behind him. */
const heroOf = (isHigh: boolean) => (isHigh ? 220101 : 130301);
const groundOf = (isHigh: boolean) => UrlConfig.getResUIUrl('lottery', `lottery_bg_${isHigh ? 2 : 1}.png`);

export const filesOfPage = (isHigh: boolean): string[] => [groundOf(isHigh), ...filesOfHero(heroOf(isHigh))];

/** How much height the score takes in the panel. */
const scoreHeight = 82;

/** The page of the normal and of the high recruitment. Only the high one fills boxes and grants wishes. */
export class LotterySubNormalView extends LotterySubNormalViewUI {
  onParameter(lotteryType: number): void {
    const isHigh = lotteryType === TYPE_LOTTERY_1;
    this.roleImg.skin = groundOf(isHigh);
    this.imgTitle.skin = `lottery/lottery_title_${LotteryDataCenter.getViewTypeByLotteryType(lotteryType)}.png`;
    const figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.roleImg2);
    GameUtil.getHeroSkinByTypeId2(heroOf(isHigh), figure);
    if (!isHigh) this.leaveOutScore();
    this.draws.show(lotteryType, pityOnPage);
    this.links.show(lotteryType);
    this.wishes.show(lotteryType);
    this.offer.setVo(offerOf(lotteryType));
    LotteryDataCenter.instance.m_lottery_wish_info_tos(lotteryType);
  }

  /** Without the score the panel is lower. The figure stands behind it, and comes down with it. */
  private leaveOutScore(): void {
    this.score.destroy();
    this.ground.height -= scoreHeight;
    this.roleImg2.bottom = Number(this.roleImg2.bottom) - scoreHeight;
  }
}
