/*
 * Offers packs for six stages that open with the average level of a player's heroes, four free and
 * two for money, beside a shop of other packs and a ranking. The records made by tasksOf are the
 * shared state: selling counts purchases in them, infoFor sends them, and the ending claims the
 * free ones left over. sellStages has to register the shop before that ending runs, as claimStages
 * looks up the counter there.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import {
  m_lineup_up_act_info_toc,
  m_lineup_up_act_update_toc,
  p_lineup_up_act_info,
} from '#modules/events/warUpAct/warUpActMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { endings, placeRows } from '../endings.ts';
import { placeBands } from '../rows.ts';
import { openPackShop } from '../shop/packs.ts';
import { hasPlayedToday } from '../stages.ts';
import { heroesAtWar } from '../wars/warriors.ts';
import { endOf } from './timeActivity.ts';
import { claimStages, offerRows, placeGains, sellStages, stagePacks, upgradeOffers } from './upgradePacks.ts';

const plan = 1;
const days = 5;
const stageShop = 9321;
const offerShop = 9322;
const rank_key = RankKeys.RANK_KEY_WAR_ACT_HURT;
const levels = [10, 20, 40, 60, 80, 100];

const endFor = (player: Player) => endOf(player, { days });
const race = { rankKey: rank_key, bands: placeBands(1000), gainsOf: placeGains };

/** The average level of the heroes in the first two teams. Empty places count as level 0. */
const averageLevel = (player: Player) => Math.ceil(heroesAtWar(player).reduce((sum, { level }) => sum + level, 0) / 12);
/**
 * Stages count from 1. The average is rounded up, so levels that add up to 109 over twelve places
 * give 10 and open stage 1.
 */
const isReached = (player: Player, stage: number) => averageLevel(player) >= levels[stage - 1];

/**
 * The prices go with levels by index, so stages 4 and 6 cost 30 and 68. The test for free stages
 * already taken runs once, when the records are made; later purchases raise buy_num.
 */
const tasksOf = perPlayer((player) =>
  stagePacks(stageShop, [0, 0, 0, 30, 0, 68], (stage) => hasPlayedToday(player) && isReached(player, stage)).map(
    (task) => new p_lineup_up_act_info(task),
  ),
);

const infoFor = (player: Player) =>
  new m_lineup_up_act_info_toc({ rewards_id: plan, end_time: endFor(player), list: tasksOf(player) });

sellStages(
  stageShop,
  endFor,
  tasksOf,
  isReached,
  (task) => new m_lineup_up_act_update_toc({ info: new p_lineup_up_act_info(task) }),
);
endings.push({
  name: '阵容飞跃',
  endFor,
  claim: (player) => claimStages(stageShop, player, tasksOf(player)),
  lists: [race],
});
const offers = upgradeOffers(offerShop);
openPackShop(offerShop, offers, endFor);

/** Packs that open with the level of the teams for the national war. */
export const warUpAct = feature()
  .icon(id.WAR_UP_ACT, { at: id.GENG_DUO, order: 86, until: endFor })
  .activity(ActBigType.WAR_UP_ACT, ActSubType.WAR_UP_ACT, { days, info: infoFor })
  .table(
    tables.cfg_lineup_up_act,
    levels.map((need_power, index) => ({ rewards_id: plan, id: index + 1, need_power })),
  )
  .table(tables.cfg_lineup_up_act_misc, [{ rewards_id: plan, payment_shop: offerShop, rank_key }])
  .table(tables.cfg_payment_shop_item, offerRows(offers))
  .table(tables.cfg_rank_rewards, placeRows(race));
