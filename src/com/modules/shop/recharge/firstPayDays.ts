import type { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FirstPay, FirstPayState } from './FirstPay.ts';
import type { p_first_pay_info } from './rechargeMessages.ts';
import type { FirstPayDay } from './view/FirstRechargeRewardItem.ts';

const lastDay = 7;
const allDays = numbersFrom(1, lastDay);
const giftsOn = (tier: ConfigManager.cfg_first_pay, day: number) => GoodsVO.parseRewards(tier, `day${day}_reward_`);

/** The type of the hero among the gifts of a tier; 0 for none. */
export const heroOf = (tier: ConfigManager.cfg_first_pay): number =>
  Number(allDays.flatMap((day) => giftsOn(tier, day)).find(({ IsHero }) => IsHero)?.item.prop_value ?? 0);

/**
 * The cards for the days of a tier. Only the dearest tier has other gifts on each day. The others have cards for the
 * first and the last day, and a single one for all days between.
 */
export function firstPayDays(tier: ConfigManager.cfg_first_pay, task: p_first_pay_info): FirstPayDay[] {
  const dayOf = (day: number, title = `第${day}天免费领取`): FirstPayDay => ({
    title,
    goods: giftsOn(tier, day),
    isTaken: day <= task.fetch_num,
  });
  if (tier.gift_id !== FirstPay.topTier?.gift_id) {
    return [dayOf(1), dayOf(lastDay), dayOf(dayBetween(task), '每日登录可领取')];
  }
  return allDays.map((day) => dayOf(day)).filter(({ goods }) => goods.length > 0);
}

/** The day that the middle card shows: the one whose gifts come next, or have come today. */
function dayBetween({ status, fetch_num }: p_first_pay_info): number {
  if (status === FirstPayState.NotBought) return 2;
  const day = status === FirstPayState.Waiting ? fetch_num + 1 : fetch_num;
  return Math.max(2, Math.min(day, lastDay - 1));
}
