import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import type { m_training_fight_toc } from '#modules/campaign/fight/fightMessages';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  type m_training_info_toc,
  m_training_info_tos,
  type m_training_operate_toc,
  m_training_operate_tos,
} from './trainingMessages.ts';

export type TrainingPass = ConfigManager.cfg_training;

const { TRAINING } = PanelEventConstants;
/** Each day another nation is open. After so many days it is the first one's turn again. */
export const cycleDays = 4;
/** A screen shows five passes, the last of which has additional rewards. */
export const groupSize = 5;

/** The day of the cycle, from 1. */
export const cycleDay = () => ((roleState.serverOpenedDay - 1) % cycleDays) + 1;

/** Training against the armies of four nations, one of them each day, with two teams. */
export class TrainingDataCenter {
  /** Where the fights are, in `cfg_pvp_map`. */
  static readonly MAP_ID = 1_080_001;
  // Sub ids of the red points.
  static readonly SUB_ID_TRAINING_NATION = 1;
  static readonly SUB_ID_TRAINING_EMPOWERMENT = 2;

  static readonly news = [ModuleCommand.TRAINING_INFO, ModuleCommand.TRAINING_OPERATE_UPDATE];

  static get instance(): TrainingDataCenter {
    return perRole(TrainingDataCenter);
  }

  /** None before the first answer. */
  info: m_training_info_toc | null = null;
  nowNation = 0;
  /** Both teams while the player arranges them, and the index of the one that he edits: no hero may be in both. */
  teamList: number[][] = [];
  teamIndex = 0;
  /** The last pass that was cleared, by its nation. */
  private readonly cleared = new Map<number, number>();

  // ---- what the server says ----

  setTrainingInfo(info: m_training_info_toc): void {
    this.info = info;
    this.cleared.clear();
    for (const { key, val } of info.list) this.cleared.set(key, val);
    this.updateDay();
  }

  setTrainingVoUpdate({ today_pass, info }: m_training_fight_toc): void {
    if (!this.info) return;
    this.info.today_pass = today_pass;
    this.cleared.set(info.key, info.val);
  }

  setTrainingOperate(answer: m_training_operate_toc): void {
    const { cur_id, remain_fetch_times, remain_refresh_times, cost, lottery_times } = answer;
    if (this.info) Object.assign(this.info, { cur_id, remain_fetch_times, remain_refresh_times, cost, lottery_times });
  }

  updateDay(): void {
    this.nowNation = ConfigManager.cfg_training_dayCache.get(cycleDay())?.type ?? this.nowNation;
  }

  // ---- passes ----

  /** The next pass to fight today; one past the last when all are cleared. */
  get nowPass(): number {
    return (this.cleared.get(this.nowNation) ?? 0) + 1;
  }

  /** The pass on a nation's card: the next one, or the last when all are cleared. */
  getNationpass(nation: number): number {
    const last = ConfigManager.cfg_training_nationList.get(nation)?.length ?? 0;
    return Math.min((this.cleared.get(nation) ?? 0) + 1, last);
  }

  static passOf(nation: number, pass: number): TrainingPass | undefined {
    return ConfigManager.cfg_trainingCache.get(`${nation}_${pass}`);
  }

  /** The next pass with additional rewards. */
  get nextGreatPass(): number {
    return Math.ceil(this.nowPass / groupSize) * groupSize;
  }

  get nextGreatRewards(): GoodsVO[] {
    const pass = TrainingDataCenter.passOf(this.nowNation, this.nextGreatPass);
    return pass ? GoodsVO.parseRewards(pass, 'ext_reward_') : [];
  }

  // ---- teams ----

  /** The index of the other team, if it has the hero; else −1. */
  getOtherTeamIndex(heroId: number): number {
    return this.teamList.findIndex((team, index) => index !== this.teamIndex && team.includes(heroId));
  }

  isOtherTroopId(heroId: number): boolean {
    return this.getOtherTeamIndex(heroId) >= 0;
  }

  // ---- requests ----

  readonly m_training_info_tos = request(m_training_info_tos);
  /** `op_type` 0 trains with the current general, 1 asks for another one. */
  readonly m_training_operate_tos = request(m_training_operate_tos, 'op_type');

  /** Fights today's next pass. The teams fight in the order of their ids. */
  reqFight(teamIds: number[]): void {
    FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_TRAINING, this.nowNation, {
      scenename: ConfigManager.cfg_pvp_mapCache.get(TrainingDataCenter.MAP_ID)?.scenename,
      targetname: `第${this.nowPass}关`,
      finishevent: ModuleCommand.TRAINING_COPY_FIGHT_FINISH,
      target_arg: teamIds,
    });
  }

  // ---- red points ----

  updateRed(): void {
    if (!this.info) return;
    const { SUB_ID_TRAINING_NATION, SUB_ID_TRAINING_EMPOWERMENT } = TrainingDataCenter;
    // When all passes of the day's nation are cleared, there is nothing to do.
    const hasPass = TrainingDataCenter.passOf(this.nowNation, this.nowPass) !== undefined;
    const isNationOpen = Number(hasPass && this.info.today_pass === 0);
    const hasTrainings = Number(this.info.remain_fetch_times > 0);
    RedPointMgr.ins.SetRedData(TRAINING, SUB_ID_TRAINING_NATION, isNationOpen);
    RedPointMgr.ins.SetRedData(TRAINING, SUB_ID_TRAINING_EMPOWERMENT, hasTrainings);
    RedPointMgr.ins.SetRedData(TRAINING, 0, isNationOpen + hasTrainings);
  }
}
