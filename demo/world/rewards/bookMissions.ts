/*
 * Runs a book of chapters, each with steps for one kind of deed and a single prize for the whole
 * chapter. The chapters are flattened into tasks at load, and both lists fill the client's tables.
 * For each player, bookOf keeps the progress of the tasks and the chapters whose prize is gone.
 * Deeds come in through advance, which reports what has moved; a request either goes to take,
 * which pays a complete chapter, or gets the state of the whole book.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';
import { BookMissionDataCenter } from '#modules/rewards/bookMission/BookMissionDataCenter';
import {
  m_book_mission_info_toc,
  m_book_mission_op_tos,
  m_book_mission_update_toc,
} from '#modules/rewards/bookMission/bookMissionMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, rewardCells } from '../costs.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { begunTasks, countDeeds, type Deed, rewardStatus, type Task } from '../tasks.ts';

interface Chapter {
  readonly system: number;
  readonly desc: string;
  readonly deed: Deed;
  readonly title: string;
  /** The place where the deed can be done, if it isn't the usual one. */
  readonly link?: string;
  /**
   * Each number becomes a task of its own, as its max_progress and in its title. All tasks of a
   * chapter count the same deed.
   */
  readonly goals: readonly number[];
}

const chapters: readonly Chapter[] = [
  { system: id.LOTTERY_NORMAL, desc: '酒馆之中，英雄云集。', deed: 'recruit', title: '招募{0}次', goals: [1, 5, 10] },
  {
    system: id.SMITHY,
    desc: '工欲善其事，必先利其器。',
    deed: 'forge',
    title: '强化或精炼装备{0}次',
    goals: [1, 10, 30],
  },
  {
    system: id.ARENA_TYPE,
    desc: '与天下群雄一较高下。',
    deed: 'fight',
    title: '战斗{0}次',
    link: String(id.ARENA_COMMON),
    goals: [1, 5, 20],
  },
  { system: id.TREASURE, desc: '循着罗盘，珍宝自现。', deed: 'hunt', title: '寻宝{0}次', goals: [1, 5, 10] },
  { system: id.FAMILY, desc: '众人拾柴，军团自强。', deed: 'donate', title: '军团捐献{0}次', goals: [1, 3, 10] },
];

interface BookTask extends Task {
  readonly chapter: number;
  readonly name: string;
  readonly link: string;
}

/**
 * Ids come from the position: the second chapter (index 1) has tasks 20, 21 and 22. This leaves
 * room for ten goals in a chapter before ids run into those of the next. The rewards stay empty
 * because the chapter pays, not its steps.
 */
const tasks: readonly BookTask[] = chapters.flatMap(({ deed, title, link = linkTo(deed), goals }, index) =>
  goals.map((max_progress, step) => ({
    id: 10 * (index + 1) + step,
    chapter: index + 1,
    name: title.replace('{0}', String(max_progress)),
    link,
    deed,
    max_progress,
    rewards: [],
  })),
);

const prize: readonly Price[] = [
  [ItemConst.COST_GOLD, 100],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 20],
];

const tasksOf = (chapter: number) => tasks.filter((task) => task.chapter === chapter);

/**
 * The player's book. What he had done before his first visit counts, and the rewards of chapters that were complete by
 * that are taken.
 */
const bookOf = perPlayer((player) => {
  const list = begunTasks(player, tasks, { recruit: 10, forge: 12, fight: 12, donate: 1 });
  // Asked just once, when the book is made. From then on a chapter gets into the set only through
  // take.
  const isTaken = (chapter: number) => tasksOf(chapter).every((task) => list.statusOf(task) === MissionStatus.Taken);
  return { list, taken: new Set(chapters.map((_, index) => index + 1).filter(isTaken)) };
});

function chapterStates(player: Player): p_kv[] {
  const { list, taken } = bookOf(player);
  return chapters.map((_, index) => {
    const key = index + 1;
    // Ready is enough: the steps have no rewards of their own that would have to be fetched before
    // the chapter counts as done.
    const isDone = tasksOf(key).every((task) => list.statusOf(task) !== MissionStatus.Running);
    return new p_kv({ key, val: rewardStatus(taken.has(key), isDone) });
  });
}

const bookInfo = (player: Player) =>
  new m_book_mission_info_toc({ reward_list: chapterStates(player), mission_list: bookOf(player).list.records });

function take(player: Player, chapter: number): Answers {
  const state = chapterStates(player).find(({ key }) => key === chapter);
  // A chapter number that isn't in the book finds no state, and is refused in the same way as an
  // unfinished one.
  if (state?.val !== MissionStatus.Ready) return refusal('尚未完成本章任务');
  // Has to come before the states are built for the answer, or the client would still be shown a
  // chapter to take.
  bookOf(player).taken.add(chapter);
  return [...reward(player, prize), new m_book_mission_update_toc({ reward_list: chapterStates(player) })];
}

function advance(player: Player, deed: Deed, times: number): Message[] {
  const mission_list = bookOf(player).list.advance(deed, times);
  // Deeds that move no task of the book send nothing. Otherwise the chapters go along with the
  // tasks, as the last step may have completed one.
  if (mission_list.length === 0) return [];
  return [new m_book_mission_update_toc({ mission_list, reward_list: chapterStates(player) })];
}

/** The mission book, which leads players through the systems chapter by chapter. */
export const bookMissions = countDeeds(feature(), advance)
  .system(id.BOOK_MISSION, { name: '任务手册', about: '逐章历练，必有厚赏。', level: 18 })
  .icon(id.BOOK_MISSION, { at: 'idleLeft', order: 15 })
  .table(
    tables.cfg_book_mission_chapter,
    chapters.map(({ system, desc }, index) => ({
      chapter: index + 1,
      sort: index + 1,
      link: `${system}|0`,
      desc,
      res: `chapter_${index + 1}`,
      ...rewardCells(prize),
    })),
  )
  .table(
    tables.cfg_book_mission_type,
    tasks.map(({ id: taskId, chapter, name, link, max_progress }) => ({
      id: taskId,
      chapter,
      event_name: name,
      max_progress,
      link,
    })),
  )
  .answer(m_book_mission_op_tos, ({ op_type, target_id }, player) =>
    op_type === BookMissionDataCenter.OP_TYPE_REWARD ? take(player, target_id) : bookInfo(player),
  );
