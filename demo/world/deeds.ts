import { m_hanging_quick_tos } from '#modules/campaign/guaJi/guaJiMessages';
import { m_tax_silver_fetch_tos } from '#modules/rewards/tax/taxMessages';
import { feature, type Player, perPlayer } from '../server/World.ts';
import { roleOf } from './role.ts';

/** What the player has done since he came, and what he had paid before. */
const doneBy = perPlayer((player) => ({ taxes: 2, quickFights: 1, paidBefore: roleOf(player).attr.pay_money }));

export const taxesOf = (player: Player) => doneBy(player).taxes;
export const quickFightsOf = (player: Player) => doneBy(player).quickFights;
/** In yuan. */
export const paidBy = (player: Player) => roleOf(player).attr.pay_money - doneBy(player).paidBefore;

/** Counts what activities reward and rank. */
export const deeds = feature()
  .follows(m_tax_silver_fetch_tos, (_, player) => {
    doneBy(player).taxes++;
    return undefined;
  })
  .follows(m_hanging_quick_tos, (_, player) => {
    doneBy(player).quickFights++;
    return undefined;
  })
  .enter((player) => {
    doneBy(player);
    return undefined;
  });
