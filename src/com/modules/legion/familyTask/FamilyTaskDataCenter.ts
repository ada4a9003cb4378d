/*
 * Holds the legion's tasks, their common score and the boxes already taken, and sends the player's
 * requests about them. Requests change nothing here: the state moves when the controller passes in
 * the server's answers. Most setters then announce the change. The red points are worked out from
 * this state together with the config tables.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GameValues } from '#core/GameValues';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { SocketCommand } from '#modules/SocketCommand';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import {
  m_family_task_do_tos,
  m_family_task_gift_tos,
  m_family_task_info_tos,
  m_family_task_op_tos,
  type p_family_task,
} from './familyTaskMessages.ts';

/** What the members of the legion do together: they donate, and send each other gifts. */
export class FamilyTaskDataCenter {
  static readonly TASK_TYPE_FAMILY_DONATE = 101;
  static readonly TASK_TYPE_FAMILY_MEMBER_PRESENT = 102;

  // How far the gifts are.
  static readonly STATUS_RUNNING = 0;
  static readonly STATUS_REWARD = 1;
  static readonly STATUS_DONE = 2;

  // What can be asked of a task that is under way.
  static readonly OP_REWARD = 1;
  static readonly OP_COLLECT = 2;

  static readonly news = [
    ModuleCommand.UPDATE_FAMILY_TASK_INFO,
    SocketCommand.FAMILY_TASK_UPDATE,
    ModuleCommand.ON_QUIT_FAMILY,
  ];

  /**
   * Look it up anew instead of keeping the object: the controller calls forget on this class when
   * the player quits the legion.
   */
  static get instance(): FamilyTaskDataCenter {
    return perRole(FamilyTaskDataCenter);
  }

  /** By their kinds. */
  readonly taskList = new Map<number, p_family_task>();
  /** What all members have reached together. */
  private sum_score = 0;
  /** The scores of the boxes that the player has taken. */
  private fetch_gift_list: readonly number[] = [];

  // ---- requests ----

  readonly m_family_task_info_tos = request(m_family_task_info_tos);

  /**
   * A donation has no receiver and leaves `target_id` at 0; a gift needs the member's role id.
   */
  m_family_task_do_tos(type_id: number, target_id = 0): void {
    send(new m_family_task_do_tos({ type_id, target_id }));
  }

  /**
   * Claims the reward unless told otherwise, so collecting received gifts must pass OP_COLLECT.
   */
  m_family_task_op_tos(type_id: number, op_type = FamilyTaskDataCenter.OP_REWARD): void {
    send(new m_family_task_op_tos({ type_id, op_type }));
  }

  readonly m_family_task_gift_tos = request(m_family_task_gift_tos, 'gift_score');

  // ---- score and boxes ----

  getSumScore(): number {
    return this.sum_score;
  }

  setSumScroe(score: number): void {
    this.sum_score = score;
    this.tell();
  }

  /**
   * Announces nothing, unlike the setters of the score and the tasks; whoever calls it must see to
   * that.
   */
  setFetchGiftList(scores: readonly number[]): void {
    this.fetch_gift_list = scores;
  }

  isFetchGift(score: number): boolean {
    return this.fetch_gift_list.includes(score);
  }

  // ---- tasks ----

  isHasTaskInfo(): boolean {
    return this.taskList.size > 0;
  }

  /**
   * The answer is the full list, so kinds that it no longer contains disappear. If a kind came
   * twice, the later entry would stay.
   */
  setTaskList(tasks: readonly p_family_task[]): void {
    this.taskList.clear();
    for (const task of tasks) this.taskList.set(task.type_id, task);
    this.tell();
  }

  /**
   * A task of a kind not held so far is stored without an announcement.
   */
  updateTaskInfo(task: p_family_task): void {
    const isKnown = this.taskList.has(task.type_id);
    this.taskList.set(task.type_id, task);
    if (isKnown) this.tell();
  }

  private tell(): void {
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FAMILY_TASK_INFO);
  }

  getTaskInfoByTypeId(type: number): p_family_task | undefined {
    return this.taskList.get(type);
  }

  /**
   * Undefined until the server has sent this task, which callers use to tell "not known yet" from
   * "nothing given".
   */
  get gifts(): p_family_task | undefined {
    return this.taskList.get(FamilyTaskDataCenter.TASK_TYPE_FAMILY_MEMBER_PRESENT);
  }

  /** Members who have got a gift from the player. */
  getSendGiftTargetList(): readonly number[] {
    return this.gifts?.target_list ?? [];
  }

  /** The price in gold of doing a task for the nth time; undefined if the table has none. */
  getTaskCostInfo(type: number, times: number): number | undefined {
    // Both ends of the range count: a row from 2 to 5 covers the second up to and including the
    // fifth time.
    const row = ConfigManager.cfg_family_task_costCache.find(
      ({ type_id, min_times, max_times }) => type_id === type && min_times <= times && times <= max_times,
    );
    // A missing row stays undefined, so that it can't be mistaken for a price of 0.
    return row && GameValues.gold(row.cost_gold);
  }

  // ---- red points ----

  isHasRedPoint(type: number): boolean {
    const row = ConfigManager.cfg_family_taskCache.get(type);
    const task = this.taskList.get(type);
    if (!row || !task) return false;
    const isGift = type === FamilyTaskDataCenter.TASK_TYPE_FAMILY_MEMBER_PRESENT;
    // Comes before the count of members, as a reward earned can be claimed even if nobody else is
    // left in the legion.
    if (isGift && task.status === FamilyTaskDataCenter.STATUS_REWARD) return true;
    // While gifts are left this alone decides, and `free_type` isn't looked at. The player is no
    // receiver: with 5 members and 2 gifts sent, 4 > 2 calls him; with 4 sent, 4 > 4 doesn't. An
    // unknown legion counts as 0 comrades.
    if (isGift && task.progress < row.max_progress) {
      const comrades = Math.max(0, (FamilyDataCenter.instance.familyInfo?.cur_members ?? 0) - 1);
      return comrades > task.progress;
    }
    return task.free_type === 1;
  }

  /** Sets the red points. Boxes count only if no task has one. */
  checkFamilyMissionRedPoint(): void {
    const waiting = [...ConfigManager.cfg_family_taskCache.keys()].filter((type) => this.isHasRedPoint(type));
    const hasBox = ConfigManager.cfg_family_task_giftCache.some(({ score }) => this.isBoxReady(score));
    const { SUB_ID_FAMILY_MISSION, SUB_ID_SEND_GIFT } = FamilyDataCenter;
    const { FAMILY } = PanelEventConstants;
    // Two waiting tasks give 2, whether or not a box is ready; with no task waiting, a ready box
    // gives 1.
    RedPointMgr.ins.SetRedData(FAMILY, SUB_ID_FAMILY_MISSION, waiting.length || Number(hasBox));

    const { TASK_TYPE_FAMILY_MEMBER_PRESENT, STATUS_REWARD } = FamilyTaskDataCenter;
    const { gifts } = this;
    // A reward that waits also puts the gifts among `waiting`, but then there is nothing to send,
    // so the status is checked again.
    const canSend = waiting.includes(TASK_TYPE_FAMILY_MEMBER_PRESENT) && gifts?.status !== STATUS_REWARD;
    const canCollect = (gifts?.remain_fetch_times ?? 0) > 0;
    RedPointMgr.ins.SetRedData(FAMILY, SUB_ID_SEND_GIFT, canSend || canCollect);
  }

  /**
   * Reaching the score exactly is enough: at a sum of 120 the box for 120 is ready until it's
   * taken.
   */
  isBoxReady(score: number): boolean {
    return score <= this.sum_score && !this.isFetchGift(score);
  }
}
