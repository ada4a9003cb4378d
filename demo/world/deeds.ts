import { m_hanging_quick_tos } from '#modules/campaign/guaJi/guaJiMessages';
import { m_tax_silver_fetch_tos } from '#modules/rewards/tax/taxMessages';
import { m_payment_confirm_tos } from '#modules/shop/payment/paymentMessages';
import { feature, type Player, perDay, perPlayer } from '../server/World.ts';
import { roleOf } from './role.ts';
import { hasPlayedToday } from './stages.ts';
import { today } from './time.ts';

/** What the player has done so far. Returning players begin with some deeds, and were here on the last two days. */
const doneBy = perPlayer((player) => ({
  taxes: player.isNewcomer ? 0 : 2,
  quickFights: player.isNewcomer ? 0 : 1,
  /** The numbers of the days on which the player was here, as `today` counts them. */
  daysHere: new Set([
    ...(player.isNewcomer ? [] : [today() - 2, today() - 1]),
    ...(hasPlayedToday(player) ? [today()] : []),
  ]),
  daysPaid: new Set<number>(),
}));

/** What the player had paid before this day began. */
const dayOf = perDay((player) => ({ paidBefore: roleOf(player).attr.pay_money }));

export const taxesOf = (player: Player) => doneBy(player).taxes;
export const quickFightsOf = (player: Player) => doneBy(player).quickFights;
/** What the player has paid today, in yuan. */
export const paidTodayBy = (player: Player) => roleOf(player).attr.pay_money - dayOf(player).paidBefore;
/** On how many of the `days` that begin with the day `first` the player was here. */
export const daysHereOf = (days: number, first: number, player: Player) =>
  [...doneBy(player).daysHere].filter((date) => date >= first && date < first + days).length;
export const daysPaidBy = (player: Player) => doneBy(player).daysPaid.size;

function countDay(player: Player): undefined {
  dayOf(player);
  doneBy(player).daysHere.add(today());
}

/** Counts those deeds that activities reward and rank. */
export const deeds = feature()
  .follows(m_tax_silver_fetch_tos, (_, player) => {
    doneBy(player).taxes++;
    return undefined;
  })
  .follows(m_hanging_quick_tos, (_, player) => {
    doneBy(player).quickFights++;
    return undefined;
  })
  .follows(m_payment_confirm_tos, (_, player) => void doneBy(player).daysPaid.add(today()))
  .newDay(countDay)
  .enter(countDay);
