/*
 * Runs six ranking races one after the other, two days each, on a clock that starts for each
 * player when their state is made. The number of the running race is worked out from that clock
 * when it is needed, and status, sale and tasks follow from it. Deeds advance the tasks of the
 * running race, and requests claim those tasks or buy the race's pack. To announce a change, the
 * race last told is compared with the current one. The endings registered here collect finished
 * tasks that were not claimed.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { RaceRequest, RaceStatus } from '#modules/events/topsActivity/TopsActDataCenter';
import {
  m_tops_activity_info_toc,
  m_tops_activity_operate_tos,
  m_tops_activity_update_toc,
  p_tops_activity,
  p_tops_activity_item,
} from '#modules/events/topsActivity/topsActivityMessages';
import { m_icon_switch_toc } from '#modules/start/icons/iconMessages';
import { IconSwitch } from '#modules/start/icons/MenuDataCenter';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, rewardCells } from '../costs.ts';
import { endings } from '../endings.ts';
import { chestOfHeroes } from '../items/itemTypes.ts';
import { leadersOf } from '../people/rank.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { placeBands } from '../rows.ts';
import { purchase } from '../shop/payment.ts';
import { begunTasks, countDeeds, type Deed, type Task } from '../tasks.ts';
import { day, now } from '../time.ts';
import { activityStates } from './timeActivity.ts';

const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL, ITEM_HERO_STAGE_BIG } = ItemConst;
const { RANK_KEY_POWER, RANK_KEY_MAIN_BATTLE, RANK_KEY_ARENA, RANK_KEY_BEST_HERO, RANK_KEY_ZHENTU } = RankKeys;

/** The rankings by which the races go. Players come while the third race runs. */
const races = [
  RANK_KEY_POWER,
  RANK_KEY_MAIN_BATTLE,
  RANK_KEY_ARENA,
  RANK_KEY_BEST_HERO,
  RANK_KEY_ZHENTU,
  RankKeys.RANK_KEY_CLIMB_TOWER,
];
/**
 * Race numbers start at 1, so race 3 is races[2]. A player's clock starts with this race.
 */
const firstRace = 3;
const raceSeconds = 2 * day;

const bands = placeBands(1000, 200);
/**
 * Only the chest count is rounded: 1000 gold gives 4 chests, and 200 still gives 1. The gold of a
 * band should divide by 20, or the third gain is no whole number.
 */
const gainsOf = (gold: number): Price[] => [
  [chestOfHeroes, Math.ceil(gold / 250)],
  [COST_GOLD, gold],
  [ITEM_HERO_STAGE_BIG, gold / 20],
  [COST_SILVER, gold * 500],
];

const deeds: readonly { deed: Deed; name: string; max_progress: number }[] = [
  { deed: 'raid', name: '快速战斗', max_progress: 1 },
  { deed: 'forge', name: '强化或精炼装备', max_progress: 10 },
  { deed: 'train', name: '升级武将', max_progress: 5 },
  { deed: 'recruit', name: '招募武将', max_progress: 10 },
];
/**
 * Ids are the race times ten plus a place from 1, so race 3 has 31 to 34. An eleventh deed would
 * get 41 and collide with race 4. Rewards grow with the place, from 50 gold for the first task to
 * 200 for the fourth.
 */
const tasksOf = (race: number): Task[] =>
  deeds.map(({ deed, max_progress }, index) => ({
    id: race * 10 + index + 1,
    deed,
    max_progress,
    rewards: [
      [COST_GOLD, 50 * (index + 1)],
      [ITEM_HERO_EXP_CARD, 10 * (index + 1)],
      [ITEM_HERO_STAGE_SMALL, 20 * (index + 1)],
    ],
  }));

/** A pack for money. The weekly packs sell five of the same for 68. */
const offer = { item_id: chestOfHeroes, item_num: 10, price: 98, discount: 7 };

/**
 * told is the race last announced, with 0 for none, which matches no race and not the -1 after the
 * last one either.
 */
const stateOf = perPlayer((player) => ({
  since: now(),
  told: 0,
  bought: new Set<number>(),
  tasks: new Map(
    races.map((_, index) => {
      // For a later race, only what is done during it counts.
      const deeds = index + 1 > firstRace ? {} : { raid: 1, forge: 4 };
      return [index + 1, begunTasks(player, tasksOf(index + 1), deeds)];
    }),
  ),
}));

/**
 * Race 3 ends 2 days after since, as (3 - 3 + 1) * 2, and race 6 after 8 days.
 */
const endOfRace = (player: Player, race: number) => stateOf(player).since + (race - firstRace + 1) * raceSeconds;
const endFor = (player: Player) => endOfRace(player, races.length);

for (const [index, rankKey] of races.entries()) {
  const race = index + 1;
  // The earlier races are over when players come.
  if (race < firstRace) continue;
  endings.push({
    name: `登峰造极第${race}场`,
    endFor: (player) => endOfRace(player, race),
    claim: (player) => {
      // Calls claim directly, since operate refuses once a race isn't running. Unfinished tasks
      // are refused, and the answers are dropped.
      for (const { id } of tasksOf(race)) claim(player, race, id);
    },
    lists: [{ rankKey, bands, gainsOf }],
  });
}

/** The race that runs now; -1 after the last one. */
function currentRace(player: Player): number {
  // After 5 days, floor(5 / 2) is 2 and the race is 5. From 8 days on the sum is 7 or more, past
  // the six races, and the result is -1.
  const race = firstRace + Math.floor((now() - stateOf(player).since) / raceSeconds);
  return race > races.length ? -1 : race;
}

function statusOf(player: Player, race: number): number {
  const current = currentRace(player);
  if (race === current) return RaceStatus.Running;
  // The -1 after the last race is smaller than every race number, so without the first test all
  // races would go back to waiting.
  return current < 0 || race < current ? RaceStatus.Over : RaceStatus.Waiting;
}

function infoFor(player: Player, race: number): Answers {
  const rank_key = races[race - 1];
  // Numbers without a race, such as the 0 and -1 that tellOfNext can pass, end here with no
  // message.
  if (!rank_key) return undefined;
  const { bought, tasks } = stateOf(player);
  const act_status = statusOf(player, race);
  const isForSale = act_status === RaceStatus.Running && !bought.has(race);
  const info = new p_tops_activity({
    act_type: race,
    act_status,
    end_time: endOfRace(player, race),
    close_time: endFor(player),
    buy_num: Number(bought.has(race)),
    mission: tasks.get(race)!.records,
    top_profiles: act_status === RaceStatus.Waiting ? [] : leadersOf(rank_key, player),
    shop_items: isForSale ? [new p_tops_activity_item(offer)] : [],
  });
  return new m_tops_activity_info_toc({ info, cur_act_type: currentRace(player) });
}

function claim(player: Player, race: number, wanted: number): Answers {
  const list = stateOf(player).tasks.get(race)!;
  const [task] = wanted > 0 ? list.take(wanted) : [];
  if (!task) return refusal('任务未完成');
  const update = new m_tops_activity_update_toc({ act_type: race, mission: list.recordOf(task) });
  return [update, ...reward(player, task.rewards)];
}

function buy(player: Player, race: number): Answers {
  const { bought } = stateOf(player);
  if (bought.has(race)) return refusal('已经达到购买上限');
  return purchase(player, offer.price, '冲榜特惠', () => {
    // Marked before infoFor is called, so the message already shows one pack bought and none for
    // sale.
    bought.add(race);
    return [infoFor(player, race) ?? [], reward(player, [[offer.item_id, offer.item_num]])].flat();
  });
}

function operate(player: Player, { act_type, op_type, id: wanted }: m_tops_activity_operate_tos): Answers {
  const status = statusOf(player, act_type);
  if (status !== RaceStatus.Running) return refusal(status === RaceStatus.Over ? '活动已结束' : '活动未开启');
  return op_type === RaceRequest.Buy ? buy(player, act_type) : claim(player, act_type, wanted);
}

function advance(player: Player, deed: Deed, times: number): Answers {
  const race = currentRace(player);
  // After the last race the key is -1, the map has no list for it, and nothing moves.
  const moved = stateOf(player).tasks.get(race)?.advance(deed, times) ?? [];
  return moved.map((mission) => new m_tops_activity_update_toc({ act_type: race, mission }));
}

/** Tells the player that a new race has begun, and how the last one has ended. */
function tellOfNext(player: Player): Answers {
  const state = stateOf(player);
  const current = currentRace(player);
  if (state.told === current) return undefined;
  // Kept before told is overwritten, as both races go out: when race 4 follows race 3, the client
  // gets race 3 as over, with its leaders, and race 4 as running.
  const before = state.told;
  state.told = current;
  // The client has closed the icon with the race before.
  const icon = current > 0 ? [new m_icon_switch_toc({ icon_id: id.TOPS_ACT, op_type: IconSwitch.Open })] : [];
  return [...[before, current].flatMap((race) => infoFor(player, race) ?? []), ...icon];
}

activityStates.set(ActBigType.TOPS_ACT, infoFor);

/** A series of races, each for a place in another ranking. */
export const topsActivity = countDeeds(feature(), advance)
  .icon(id.TOPS_ACT, { at: id.GENG_DUO, order: 18, until: endFor })
  .table(
    tables.cfg_tops_activity,
    races.map((rank_key, index) => ({ act_type: index + 1, rank_key })),
  )
  .sparseTable(
    tables.cfg_tops_activity_rewards,
    races.flatMap((_, index) =>
      bands.map(([from_rank, end_rank, gold]) => ({
        act_type: index + 1,
        from_rank,
        end_rank,
        ...rewardCells(gainsOf(gold)),
      })),
    ),
  )
  .table(
    tables.cfg_tops_activity_mission,
    races.flatMap((_, index) =>
      tasksOf(index + 1).map((task, place) => ({
        id: task.id,
        act_type: index + 1,
        event_name: `${deeds[place].name}${task.max_progress}次`,
        max_progress: task.max_progress,
        link: linkTo(task.deed),
      })),
    ),
  )
  .answer(m_tops_activity_operate_tos, (request, player) => operate(player, request))
  .happens(2, tellOfNext)
  .enter((player) => {
    // Forgets what was told, so a player who enters gets the current race again even if it hasn't
    // changed.
    stateOf(player).told = 0;
    return tellOfNext(player);
  });
