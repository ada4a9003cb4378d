import { GameConst } from '#core/constants/GameConst';
import { p_simp_mission } from '#core/net/sharedRecords';
import { m_fight_finish_tos, m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import { m_hanging_quick_tos, m_hanging_reward_tos } from '#modules/campaign/guaJi/guaJiMessages';
import { TreasureDataCenter } from '#modules/events/treasure/TreasureDataCenter';
import { m_hunt_run_tos } from '#modules/events/treasure/treasureMessages';
import { m_equip_auto_reinforce_tos, m_equip_reinforce_tos } from '#modules/gear/equip/equipMessages';
import { m_hero_upgrade_tos } from '#modules/heroes/hero/heroMessages';
import { drawsOf, m_lottery_start_tos } from '#modules/heroes/lottery/lotteryMessages';
import { FamilyTaskDataCenter } from '#modules/legion/familyTask/FamilyTaskDataCenter';
import { m_family_task_do_tos } from '#modules/legion/familyTask/familyTaskMessages';
import { m_friend_give_tos } from '#modules/people/friend/friendMessages';
import { allMissions, MissionStatus } from '#modules/start/mission/missions';
import { m_wars_team_op_tos, m_wars_walk_tos } from '#modules/wars/wars/warsMessages';
import { type Answers, type FeatureBuilder, type Player, perPlayer } from '../server/World.ts';
import { type Price, stacksOf } from './costs.ts';
import { hasPlayedToday } from './stages.ts';

/** What players do all day, and missions count. */
export type Deed =
  | 'login'
  | 'fight'
  | 'recruit'
  | 'forge'
  | 'train'
  /** A hero has gained a level. Told by the features that raise heroes, as they know which one it was. */
  | 'grow'
  | 'collect'
  | 'raid'
  | 'give'
  | 'hunt'
  | 'donate'
  | 'muster'
  | 'march'
  | 'duel'
  | 'wonDuel'
  | 'duelInARow'
  /** The player has helped to win a fight of a team. Told by these fights. */
  | 'assist';

/** The way of raising a hero by levels; the request also raises him by stages and stars. */
const byLevels = 1;

/**
 * How many pieces the last request has forged. The forge notes it here, as it depends on the player's gear and means.
 */
export const forgedAtOnce = perPlayer(() => ({ pieces: 0 }));
/** How many levels the last request has brought a hero. His growth notes it here, as it ends where the means do. */
export const trainedAtOnce = perPlayer(() => ({ levels: 0 }));
/** How many friends have got something by the last request. The friends note it here. */
export const givenAtOnce = perPlayer(() => ({ gifts: 0 }));

/** How many draws a request for a hunt makes. */
export const huntsIn = ({ big_type, num_type }: m_hunt_run_tos) =>
  num_type === TreasureDataCenter.MULTI ? TreasureDataCenter.multiDrawOf(big_type) : 1;

/** Lets a feature hear of everything that the player does and tasks count. */
export function countDeeds(
  builder: FeatureBuilder,
  hear: (player: Player, deed: Deed, times: number) => Answers,
): FeatureBuilder {
  const counts = (deed: Deed) => (_: unknown, player: Player) => hear(player, deed, 1);
  return builder
    .follows(m_fight_finish_tos, ({ match_type }, player) =>
      match_type === GameConst.MATCH_TYPE_NEW_STORY ? undefined : hear(player, 'fight', 1),
    )
    .follows(m_fight_start_pass_tos, counts('fight'))
    .follows(m_lottery_start_tos, ({ times_type }, player) => hear(player, 'recruit', drawsOf(times_type)))
    .follows(m_equip_reinforce_tos, counts('forge'))
    .follows(m_equip_auto_reinforce_tos, (_, player) => hear(player, 'forge', forgedAtOnce(player).pieces))
    .follows(m_hero_upgrade_tos, ({ up_type }, player) =>
      up_type === byLevels ? hear(player, 'train', trainedAtOnce(player).levels) : undefined,
    )
    .follows(m_hanging_reward_tos, counts('collect'))
    .follows(m_hanging_quick_tos, counts('raid'))
    .follows(m_friend_give_tos, (_, player) => hear(player, 'give', givenAtOnce(player).gifts))
    .follows(m_hunt_run_tos, (request, player) => hear(player, 'hunt', huntsIn(request)))
    .follows(m_family_task_do_tos, ({ type_id }, player) =>
      type_id === FamilyTaskDataCenter.TASK_TYPE_FAMILY_DONATE ? hear(player, 'donate', 1) : undefined,
    )
    .follows(m_wars_team_op_tos, counts('muster'))
    .follows(m_wars_walk_tos, counts('march'));
}

/** The status of a reward as the client shows it. */
export function rewardStatus(isTaken: boolean, isReached: boolean): number {
  if (isTaken) return MissionStatus.Taken;
  return isReached ? MissionStatus.Ready : MissionStatus.Running;
}

/**
 * So many times somebody does most things in an evening. Whoever was here earlier today has finished the tasks that are
 * nearer than that: otherwise one after the other would call him while he plays.
 */
const deedsPerEvening = 15;
/** The fights and wars of the evening still bring him something. */
const leftForEvening: readonly Deed[] = ['fight', 'march', 'duel', 'wonDuel', 'assist'];

/** A task: a deed to be done a number of times. */
export interface Task {
  readonly id: number;
  readonly deed: Deed;
  readonly max_progress: number;
  readonly rewards: readonly Price[];
}

/** How far a player has come with the tasks of a feature. */
export class TaskList<Kind extends Task = Task> {
  private readonly tasks: readonly Kind[];
  private readonly done: Partial<Record<Deed, number>>;
  private readonly taken: Set<number>;

  constructor(tasks: readonly Kind[], done: Partial<Record<Deed, number>> = {}, taken: readonly number[] = []) {
    this.tasks = tasks;
    this.done = { ...done };
    this.taken = new Set(taken);
  }

  doneOf(deed: Deed): number {
    return this.done[deed] ?? 0;
  }

  progressOf({ deed, max_progress }: Kind): number {
    return Math.min(max_progress, this.doneOf(deed));
  }

  statusOf(task: Kind): number {
    return rewardStatus(this.taken.has(task.id), this.progressOf(task) >= task.max_progress);
  }

  /** Takes over what was done for an earlier list: nobody loses by playing on before he claims. */
  goOnFrom({ done }: TaskList): void {
    Object.assign(this.done, done);
  }

  /** Counts a deed, and returns the tasks that have come further by it. */
  advance(deed: Deed, times: number): p_simp_mission[] {
    const moving = this.tasks.filter((task) => task.deed === deed && this.statusOf(task) === MissionStatus.Running);
    this.done[deed] = this.doneOf(deed) + times;
    return moving.map((task) => this.recordOf(task));
  }

  /** Takes the reward of a task, or all that wait if `id` is 0. Returns the tasks whose rewards were taken. */
  take(id: number): Kind[] {
    const ready = this.tasks.filter(
      (task) => (id === allMissions || task.id === id) && this.statusOf(task) === MissionStatus.Ready,
    );
    for (const task of ready) this.taken.add(task.id);
    return ready;
  }

  /** Lets the player have done whatever he needs at most so many deeds for. */
  finishNear(deeds: number): void {
    const before = { ...this.done };
    for (const { deed, max_progress } of this.tasks) {
      const isNear = max_progress - (before[deed] ?? 0) <= deeds;
      if (isNear && !leftForEvening.includes(deed)) this.done[deed] = Math.max(this.doneOf(deed), max_progress);
    }
  }

  get takenTasks(): Kind[] {
    return this.tasks.filter(({ id }) => this.taken.has(id));
  }

  recordOf(task: Kind): p_simp_mission {
    const { id, rewards } = task;
    return new p_simp_mission({
      id,
      status: this.statusOf(task),
      cur_progress: this.progressOf(task),
      rewards: stacksOf(rewards),
    });
  }

  get records(): p_simp_mission[] {
    return this.tasks.map((task) => this.recordOf(task));
  }
}

/** What returning players had done earlier on their first day. The screens of these deeds show the same. */
const doneBefore: Partial<Record<Deed, number>> = { collect: 1, fight: 2, recruit: 1, give: 1, donate: 1 };

/** The tasks of a day, to be kept with `perDay`. On his first day a returning player has done some already. */
export const tasksOfDay = <Kind extends Task>(player: Player, tasks: readonly Kind[], isFirst: boolean) =>
  begunTasks(player, tasks, isFirst ? doneBefore : {});

/**
 * Tasks of which a player has done something before he came; without `deeds` they are new. If he was here earlier today,
 * he has finished what was near, and taken the rewards.
 */
export function begunTasks<Kind extends Task>(
  player: Player,
  tasks: readonly Kind[],
  deeds: Partial<Record<Deed, number>>,
  taken: readonly number[] = [],
): TaskList<Kind> {
  const list = new TaskList(tasks, player.isNewcomer ? { login: deeds.login ?? 0 } : deeds, taken);
  if (hasPlayedToday(player)) {
    if (Object.keys(deeds).length > 0) list.finishNear(deedsPerEvening);
    list.take(allMissions);
  }
  return list;
}
