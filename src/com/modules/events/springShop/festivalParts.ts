import { ActBigType } from '#core/constants/ActBigType';
import type { ScoreGiftBar } from '../activity/ScoreGiftBar.ts';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import { SpringAction } from './SpringShopConsts.ts';
import { SpringShopDataCenter } from './SpringShopDataCenter.ts';

/** Shows the gifts of a part of the festival. A tap takes what can be taken. */
export function showGifts(bar: ScoreGiftBar, part: number, unit = ''): void {
  const { instance: festival } = SpringShopDataCenter;
  bar.show(festival.getActGift(part), unit, (stage) => {
    festival.m_spring_act_op_tos(part, SpringAction.TakeGift, stage);
  });
}

/** Asks for the state of a part, which may have changed. */
export const askFor = (part: number) =>
  TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.SPRING_SHOP_ACT, part);
