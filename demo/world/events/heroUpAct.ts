/*
 * Runs an activity of six days in which stages open with the stars of certain heroes, next to a
 * pack shop and a ranking. The best star count and the best power are worked out from the roster
 * whenever they are needed; only the stage records and the growth last reported are kept per
 * player. The info message and the check that runs afterwards both note that report, so unchanged
 * growth isn't sent again. The same stage records serve the info, the selling and the claim at the
 * end.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import {
  m_hero_up_act_info_toc,
  m_hero_up_act_star_toc,
  m_hero_up_act_update_toc,
  p_hero_up_act_info,
} from '#modules/events/heroUpAct/heroUpActMessages';
import { personNamed } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { endings, placeRows } from '../endings.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { placeBands } from '../rows.ts';
import { openPackShop } from '../shop/packs.ts';
import { hasPlayedToday } from '../stages.ts';
import { endOf } from './timeActivity.ts';
import { claimStages, offerRows, placeGains, sellStages, stagePacks, upgradeOffers } from './upgradePacks.ts';

const plan = 1;
const days = 6;
const stageShop = 9311;
const offerShop = 9312;
/** The ranking of this activity. The client knows no name for its number. */
export const heroRiseList = 415;
/**
 * One entry for each stage, in rising order. The client's table and isReached both read it, so
 * they agree on what a stage needs.
 */
const stars = [3, 5, 6, 8, 10, 12];
/** The heroes whose growth counts: two of each nation. */
export const risingHeroes = ['曹操', '典韦', '关羽', '赵云', '周瑜', '孙权', '吕布', '貂蝉'].map(
  (name) => personNamed(name).id,
);

const endFor = (player: Player) => endOf(player, { days });
const race = { rankKey: heroRiseList, bands: placeBands(1000), gainsOf: placeGains };

const risingOf = (player: Player) => rosterOf(player).filter(({ type_id }) => risingHeroes.includes(type_id));
/**
 * The 0 covers a player who has none of these heroes, for whom Math.max would otherwise return
 * -Infinity.
 */
const mostStars = (player: Player) => Math.max(0, ...risingOf(player).map(({ star }) => star));
/**
 * The two values are separate maxima and may come from different heroes.
 */
const growthOf = (player: Player) => ({
  hero_max_star: mostStars(player),
  power: Math.max(0, ...risingOf(player).map(({ power }) => power)),
});
/**
 * Stages count from 1, so stage 4 needs stars[3], which is 8. A stage past the end compares with
 * undefined and is never reached.
 */
const isReached = (player: Player, stage: number) => mostStars(player) >= stars[stage - 1];

const stateOf = perPlayer((player) => ({
  /** The stars and the power that the player was last told of. */
  told: '',
  tasks: stagePacks(stageShop, [0, 0, 0, 30, 0, 68], (stage) => hasPlayedToday(player) && isReached(player, stage)).map(
    (task) => new p_hero_up_act_info(task),
  ),
}));

function infoFor(player: Player): m_hero_up_act_info_toc {
  const state = stateOf(player);
  const growth = growthOf(player);
  // Noted here as well, so that tellOfGrowth doesn't repeat what this message already says.
  state.told = Object.values(growth).join();
  return new m_hero_up_act_info_toc({ rewards_id: plan, end_time: endFor(player), ...growth, list: state.tasks });
}

/** Tells the player when the best of these heroes has got a star or has become stronger. */
function tellOfGrowth(player: Player): Answers {
  const state = stateOf(player);
  const growth = growthOf(player);
  const news = Object.values(growth).join();
  if (state.told === news) return undefined;
  state.told = news;
  return new m_hero_up_act_star_toc(growth);
}

sellStages(
  stageShop,
  endFor,
  (player) => stateOf(player).tasks,
  isReached,
  (task) => new m_hero_up_act_update_toc({ info: new p_hero_up_act_info(task) }),
);
endings.push({
  name: '武将飞升',
  endFor,
  claim: (player) => claimStages(stageShop, player, stateOf(player).tasks),
  lists: [race],
});
/**
 * The shop and the client's table below are both made from this one list, which keeps their offers
 * the same.
 */
const offers = upgradeOffers(offerShop);
openPackShop(offerShop, offers, endFor);

/** Packs that open with the stars of certain heroes. */
export const heroUpAct = feature()
  .icon(id.HERO_UP_ACT, { at: id.GENG_DUO, order: 88, until: endFor })
  .activity(ActBigType.HERO_UP_ACT, ActSubType.HERO_UP_ACT, { days, info: infoFor })
  .table(
    tables.cfg_hero_up_act,
    stars.map((need_star, index) => ({ rewards_id: plan, id: index + 1, need_star })),
  )
  .table(tables.cfg_hero_up_act_misc, [
    {
      rewards_id: plan,
      hero_list: risingHeroes.join('|'),
      payment_shop: offerShop,
      banner: 'banner_1',
      rank_key: heroRiseList,
    },
  ])
  .table(tables.cfg_payment_shop_item, offerRows(offers))
  .table(tables.cfg_rank_rewards, placeRows(race))
  .afterwards(tellOfGrowth);
