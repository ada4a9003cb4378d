import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';
import { Mission } from '#modules/campaign/guaJi/campaignMission';
import {
  m_main_battle_chapter_fetch_tos,
  m_main_battle_chapter_info_toc,
  m_main_battle_fetch_pass_toc,
  m_main_battle_fetch_pass_tos,
  m_main_battle_mission_fetch_tos,
  m_main_battle_mission_info_toc,
  m_main_battle_mission_info_tos,
} from '#modules/campaign/guaJi/guaJiMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { personNamed } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, refund, reward, rewardCells, summed } from '../costs.ts';
import { modelOf } from '../fighters.ts';
import { seekingToken } from '../heroes/drawKinds.ts';
import { chipOf } from '../items/chips.ts';
import { chestOfHeroes, chestOfThree, itemOf, silverCharm } from '../items/itemTypes.ts';
import { sendGoods } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { rewardStatus } from '../tasks.ts';
import { lastPass, passesPerChapter } from './chapters.ts';
import { campaignOf } from './progress.ts';

const rewardEvery = 4;
const passReward: readonly Price[] = [
  [ItemConst.COST_GOLD, 50],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 5],
];
/** What a rewarded pass brings beside its main item, by its place in the chapter: the most before the city. */
const finds: readonly (readonly Price[])[] = [
  [],
  [[seekingToken, 1]],
  [[ItemConst.COST_JIAN_LIAN_SHI_1, 5]],
  [[ItemConst.TREASURE_COMMON, 2]],
  [[silverCharm, 1]],
  [[ItemConst.COST_GOLD, 250]],
];
const rewardFor = (pass: number) => summed([...passReward, ...finds[(pass / rewardEvery - 1) % finds.length]]);

const rewardedPasses = numbersFrom(1, lastPass / rewardEvery).map((step) => step * rewardEvery);

interface Attraction {
  readonly item: Price;
  /** How the reward is shown, if it isn't just the item. */
  readonly look?: object;
}

const guest = personNamed('关羽').id;
/** How many chips of a hero stand for him as a reward. */
const chipsOfGuest = 50;
const chest: Price = [chestOfHeroes, 1];
const newcomers: Attraction = { item: [chestOfThree, 1] };
/** The main rewards of the missions, in turn. */
const attractions: readonly Attraction[] = [
  { item: [chipOf(guest), chipsOfGuest], look: { show_profile: modelOf(guest), show_title: 'title_hero' } },
  { item: chest },
  { item: chest, look: { show_img: 'chest', show_title: 'title_chest' } },
  { item: chest },
];

const attractionOf = (id: number) => (id === 1 ? newcomers : attractions[(id - 1) % attractions.length]);
const named = ([typeId, num]: Price) => itemOf(typeId)!.name + (num > 1 ? `×${num}` : '');
/** The missions: so many passes to win, and their rewards. */
const missions = [3, 15, 25, 40, 60, 80, 100, 120, 140, 160, 180, 200, 220].map((pass_limit, index) => {
  const { item, look } = attractionOf(index + 1);
  return {
    id: index + 1,
    pass_limit,
    desc: `通关${pass_limit}关`,
    show_tips: `再通关|pass|关可领取<font color="#c25f0f">${named(item)}</font>`,
    reward_1: cellOf(item),
    ...look,
  };
});

/** The gold for a won chapter. It grows with each. */
const chapterGold = 300;
const chapterRewards = [2, 4, 6, 8, 10].map((chapter, index) => ({
  id: index + 1,
  chapter,
  reward_1: cellOf([ItemConst.COST_GOLD, chapterGold]),
}));

const rewardsOf = perPlayer((player) => ({
  mission: missions.find(({ pass_limit }) => pass_limit > stageOf(player).passes)!.id,
  /** The passes whose reward the player has taken. */
  claimed: new Set(rewardedPasses.filter((pass) => pass <= stageOf(player).passes - (hasPlayedToday(player) ? 0 : 16))),
}));

export function rewardStates(player: Player): p_kv[] {
  const { claimed } = rewardsOf(player);
  const { pass } = campaignOf(player);
  const stateOf = (rewarded: number) => rewardStatus(claimed.has(rewarded), rewarded <= pass);
  return rewardedPasses.map((key) => new p_kv({ key: key / rewardEvery, val: stateOf(key) }));
}

function missionOf(player: Player): m_main_battle_mission_info_toc {
  const { mission: key } = rewardsOf(player);
  const { pass } = campaignOf(player);
  const mission = missions.find(({ id }) => id === key);
  const statusIn = ({ pass_limit }: { pass_limit: number }) => (pass >= pass_limit ? Mission.Ready : Mission.Running);
  const val = mission ? statusIn(mission) : Mission.AllDone;
  return new m_main_battle_mission_info_toc({ mission_status: new p_kv({ key, val }) });
}

/** How many chapters are won with a pass. */
const chaptersWith = (pass: number) => Math.floor(pass / passesPerChapter);

/** The rewards for chapters. The client has no button for them, so they are paid as soon as a chapter is won. */
function chaptersOf(player: Player): m_main_battle_chapter_info_toc {
  const done = chaptersWith(campaignOf(player).pass);
  const pass_status = chapterRewards.map(
    ({ id: key, chapter }) => new p_kv({ key, val: chapter <= done ? MissionStatus.Taken : MissionStatus.Running }),
  );
  return new m_main_battle_chapter_info_toc({ pass_status });
}

/** Pays the chapters that were won since the pass `before`. */
export function payChapters(player: Player, before: number): Message[] {
  const from = chaptersWith(before);
  const to = chaptersWith(campaignOf(player).pass);
  const won = chapterRewards.filter(({ chapter }) => chapter > from && chapter <= to);
  if (won.length === 0) return [];
  const letters = won.map(({ chapter }) =>
    sendGoods(player, '章节奖励', `恭喜您通关第${chapter}章，特赐嘉奖。`, [[ItemConst.COST_GOLD, chapterGold]]),
  );
  return [chaptersOf(player), ...letters];
}

/** What passes bring beside their spoils: rewards for some of them, for chapters, and for missions. */
export const passRewards = feature()
  .system(id.MENU_TAB_4, { name: '征战', about: '关卡越远，收益越多。', isPart: true })
  .icon(id.PASS_REWARD, { at: 'idleLeft', order: 40 })
  .table(
    tables.cfg_main_battle_fetch,
    rewardedPasses.map((pass_id) => ({
      id: pass_id / rewardEvery,
      pass_id,
      ...rewardCells(rewardFor(pass_id)),
    })),
  )
  .sparseTable(tables.cfg_main_battle_mission, missions)
  .sparseTable(tables.cfg_main_battle_chapter, chapterRewards)
  .answer(m_main_battle_fetch_pass_tos, ({ pass: id, is_show_reward }, player) => {
    const { claimed } = rewardsOf(player);
    const rewarded = id * rewardEvery;
    if (claimed.has(rewarded)) return refusal('奖励已领取');
    if (!rewardedPasses.includes(rewarded) || rewarded > campaignOf(player).pass) return refusal('请先通关该关卡');
    claimed.add(rewarded);
    // Some screens show the reward by themselves.
    const give = is_show_reward ? reward : refund;
    return [...give(player, rewardFor(rewarded)), new m_main_battle_fetch_pass_toc({ pass: id, is_show_reward })];
  })
  .answer(m_main_battle_chapter_fetch_tos, () => refusal('奖励已领取'))
  .answer(m_main_battle_mission_info_tos, (_, player) => missionOf(player))
  .answer(m_main_battle_mission_fetch_tos, (_, player) => {
    if (missionOf(player).mission_status.val !== Mission.Ready) return undefined;
    const { item } = attractionOf(rewardsOf(player).mission++);
    return reward(player, [item]);
  })
  .enter(chaptersOf);
