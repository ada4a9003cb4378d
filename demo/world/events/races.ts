/*
 * Sets up two timed races, one for players' power and one for legions, and pays their prizes by
 * place. The same place bands feed both the reward table the client shows and the lists used for
 * paying at the end, so what is promised and what is given come from one source. The length in
 * days is likewise shared between the registered activity and the ending, which keeps the closing
 * of the page and the end of the race exactly one day apart.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { m_rank_activity_info_toc } from '#modules/events/timeActivity/timeActivityMessages';
import { feature, type Player } from '../../server/World.ts';
import { cellOf, type Price, rewardCells } from '../costs.ts';
import { endings } from '../endings.ts';
import { chestOfHeroes, chestOfNations } from '../items/itemTypes.ts';
import { gainsOfPost } from '../legion/legions.ts';
import { placeBands, rowsOf } from '../rows.ts';
import { day } from '../time.ts';
import { endOf } from './timeActivity.ts';

const { POWER_RANK, FAMILY_RANK } = ActSubType;

const bands = placeBands(1000);

/**
 * The gold of a band sets the other prizes too: 1000 gold brings 4 chests and 50 of the stage
 * item. Chests are rounded up, so even a small sum brings one; the last amount isn't rounded, so a
 * band's gold has to be a multiple of 20.
 */
const gainsOf = (gold: number): Price[] => [
  [ItemConst.COST_GOLD, gold],
  [chestOfHeroes, Math.ceil(gold / 250)],
  [ItemConst.ITEM_HERO_STAGE_BIG, gold / 20],
];

/** What the head of a legion gets for its place beside the others' reward. His deputies get less. */
const ofHead: Price = [chestOfNations, 1];
const ofDeputy: Price = [chestOfHeroes, 1];
/**
 * The player is needed here because the extra prize depends on his post in the legion.
 */
const gainsOfMember = (gold: number, player?: Player) => [...gainsOfPost(player, ofHead, ofDeputy), ...gainsOf(gold)];

/**
 * The cells hold gainsOf alone, since the prizes for head and deputy have columns of their own in
 * the legion race.
 */
const rewardsOf = (type: number) =>
  rowsOf(
    tables.cfg_rank_activity_rewards,
    bands.map(([from_rank, end_rank, gold]) => ({
      type,
      from_rank,
      end_rank,
      show_str: '进入前50名即可获得奖励',
      ...(type === FAMILY_RANK ? { ower_reward_1: cellOf(ofHead), ower2_reward_1: cellOf(ofDeputy) } : {}),
      ...rewardCells(gainsOf(gold)),
    })),
  );

/** The state of a race. Its page stays open for a day after the end, to show the result. */
const info = (type: number) => (_: unknown, close_time: number) =>
  new m_rank_activity_info_toc({ type, end_time: close_time - day, close_time });

/**
 * These days include the one for showing the result: the race for power runs 3 days and its page
 * closes after the 4th.
 */
const daysOf = { [POWER_RANK]: 4, [FAMILY_RANK]: 6 };

for (const [name, type, gains] of [
  ['战力冲榜', POWER_RANK, gainsOf],
  ['军团冲榜', FAMILY_RANK, gainsOfMember],
] as const) {
  // The same moment as the end_time in info, so places are settled when the client's countdown
  // runs out, not when the page closes.
  const endFor = (player: Player) => endOf(player, { days: daysOf[type] }) - day;
  endings.push({ name, endFor, lists: [{ rankKey: RankKeys.timeActivityIdToRank(type), bands, gainsOf: gains }] });
}

const descOf = (type: number, button_name: string, link: string | number) => ({
  type,
  button_name,
  sys_id: String(link),
  title_format: '',
  desc: '',
});

/** Races for places: of players and of legions. */
export const races = feature()
  .activity(ActBigType.LIMIT_TIME_RANK, POWER_RANK, { order: 1, days: daysOf[POWER_RANK], info: info(POWER_RANK) })
  .activity(ActBigType.LIMIT_TIME_RANK, FAMILY_RANK, { order: 2, days: daysOf[FAMILY_RANK], info: info(FAMILY_RANK) })
  .table(tables.cfg_rank_activity_rewards, [...rewardsOf(POWER_RANK), ...rewardsOf(FAMILY_RANK)])
  .table(tables.cfg_activity_desc, [
    descOf(POWER_RANK, '提升战力', id.MENU_TAB_5),
    descOf(FAMILY_RANK, '前往军团', id.FAMILY),
  ])
  .help(93, '战力冲榜', '活动期间按主公总战力排名。', '活动结束后按最终排名发放奖励。')
  .help(94, '军团冲榜', '活动期间按军团总战力排名。', '军团长与副团长另有奖励。');
