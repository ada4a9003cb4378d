import type { m_fight_start_toc } from '#battle/recordMessages';
import { FinishType, SceneBaseMap, unseenStepMs } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { hooks, type UnfinishedFight } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { doings } from '#core/net/Doings';
import { send } from '#core/net/send';
import type { p_fight_stats } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { engine } from '#engine/Engine';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { m_fight_finish_tos, m_fight_set_speed_tos } from './fightMessages.ts';
import { returnFromFight } from './fightReturns.ts';
import { levelToSkip, skippingVipLevel } from './privileges.ts';

/** A fight that goes on in the background. */
export interface KeptFight extends UnfinishedFight {
  info: m_fight_start_toc;
}

/**
 * Keeps the fights of all modes, from their record until the player returns: the one on the screen, those in the
 * background, and the last ones to be watched again.
 */
export class FightKeeper {
  static get instance(): FightKeeper {
    return perRole(FightKeeper);
  }

  static readonly FIGHT_STEP_TIME = unseenStepMs;
  /** Reports the end of a fight in the background, after which the player stays where he is. */
  static readonly MULTI_FIGHT_OPREA1 = 1;
  /** Role setting that remembers whether the player knows the button to skip fights. */
  static readonly FIGHT_TIPS_JUMP = 'FIGHT_TIPS_JUMP';

  /** Whether the next change of tabs belongs to a fight that is about to be shown. */
  static isManuChange = false;
  private static isFightOpen = false;

  // These three are kept by match type.
  private readonly records = new Map<number, m_fight_start_toc>();
  private readonly unfinished = new Map<number, KeptFight>();
  private readonly jumpTimes = new Map<number, number>();
  /** How many of his free skips the player has used. */
  finish_times = 0;
  /** Statistics of the last fight of a mode, if it was decided without being watched. */
  readonly skippedFights = new Map<number, readonly p_fight_stats[]>();
  /** The server's reports on these fights. */
  readonly reports = new Map<number, string>();

  /** The last record of each match type. */
  static get FIGHT_DATA_CACHE(): Map<number, m_fight_start_toc> {
    return FightKeeper.instance.records;
  }

  /** Fights that the player has left, or whose end the server hasn't confirmed, by match type. */
  static get FIGHT_DATA_MAP(): Map<number, KeptFight> {
    return FightKeeper.instance.unfinished;
  }

  /** The server's second from which fights of a match type may be skipped. */
  static get jumpTimeMap(): Map<number, number> {
    return FightKeeper.instance.jumpTimes;
  }

  /** Whether the fight screen is open. The hands of guides are hidden meanwhile. */
  static get isInFight(): boolean {
    return FightKeeper.isFightOpen;
  }

  static set isInFight(value: boolean) {
    FightKeeper.isFightOpen = value;
    if (value) GuideMgr.ins.hideAllHand();
  }

  /** Whether the server has ended the fight on the screen. */
  static get isOver(): boolean {
    return SceneBaseMap.current?.isOver === true;
  }

  // ---- requests ----

  /** Reports the end of a fight. Returns false if the player wanted to skip it but may not. */
  m_fight_finish_tos(match_type: number, finish_type: number = FinishType.Played, operate_type = 0): boolean {
    if (finish_type === FinishType.Skipped && !this.checkSkip()) return false;
    const end = new m_fight_finish_tos({ match_type, finish_type, operate_type });
    // What comes from now on, such as rewards, counts as the answer to this.
    if (send(end)) doings.begin(end);
    return true;
  }

  m_fight_set_speed_tos(speed: number): void {
    send(new m_fight_set_speed_tos({ speed }));
  }

  /** Whether the player may skip fights. If not, he is told how he could. */
  private checkSkip(): boolean {
    const level = levelToSkip(this.finish_times);
    if (level === 0) return true;
    if (SystemAccess.isOpen(PanelEventConstants.FIRST_RECHARG)) offerRecharge(level);
    else TipsUtil.showTips(`充值6元或主公${level}级可跳过战斗`);
    return false;
  }

  // ---- fights that nobody watches ----

  /** To be called every second: reports the end of fights in the background. Repeated until the server answers. */
  static checkMultiFight(): void {
    const now = engine.clock.now();
    for (const [matchType, { info, leftime }] of FightKeeper.FIGHT_DATA_MAP) {
      if (leftime <= 0 || leftime >= now || LayerManager.runningFight(matchType)) continue;
      // Its result tells of this record. A replay may have taken its place.
      FightKeeper.FIGHT_DATA_CACHE.set(matchType, info);
      FightKeeper.endUnseen(matchType);
    }
  }

  static endUnseen(match_type: number): void {
    const operate_type = FightKeeper.MULTI_FIGHT_OPREA1;
    send(new m_fight_finish_tos({ match_type, finish_type: FinishType.Played, operate_type }));
  }

  /** Moves a fight in the background on to where it is by now. */
  static updateNewIndex(fight: UnfinishedFight): void {
    const { turns } = fight.info as m_fight_start_toc;
    let left = fight.time > 0 ? engine.clock.now() - fight.time : Number.POSITIVE_INFINITY;
    // A fight that has ended, but not yet for the server, stays at its last turn.
    fight.turnindex = Math.min(fight.turnindex, Math.max(0, turns.length - 1));
    fight.roundindex = Math.max(1, fight.roundindex);
    for (;;) {
      const rounds = turns[fight.turnindex]?.rounds ?? [];
      const stepCount = rounds[fight.roundindex - 1]?.steps.length ?? 0;
      const steps = Math.min(stepCount - fight.stepindex, Math.floor(left / FightKeeper.FIGHT_STEP_TIME));
      fight.stepindex += Math.max(0, steps);
      left -= steps * FightKeeper.FIGHT_STEP_TIME;
      if (fight.stepindex < stepCount) return;
      if (fight.roundindex < rounds.length) fight.roundindex++;
      else if (fight.turnindex < turns.length - 1)
        Object.assign(fight, { turnindex: fight.turnindex + 1, roundindex: 1 });
      else return;
      fight.stepindex = 0;
    }
  }

  // ---- on the screen ----

  resetDownTime(matchType: number): void {
    FightKeeper.jumpTimeMap.delete(matchType);
  }

  /** Leaves the stage, and leads the player to where the fight was started. Returns whether there is such a place. */
  checkFightClose(matchType: number): boolean {
    DispatchManager.dispatchEvent(ModuleCommand.TO_AUTO_FIGHT);
    return returnFromFight(matchType);
  }
}

const orange = (text: string) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_ORANGE);

function offerRecharge(level: number): void {
  const { free_finish_fight_times: free, finish_fight_lv_limit: limit } = MiscConst;
  const gain = level < limit ? `${orange(`${free}次`)}免费跳过战斗` : '跳过战斗特权';
  const missing = (ConfigManager.cfg_pay_vipCache.get(skippingVipLevel)?.rmb ?? 0) - DataCenter.myPaymoney;
  const price = missing > 0 ? `<br/>需充值${orange(String(missing))}元` : '';
  const text =
    `主公等级达到${orange(`${level}级`)}可获得${gain}。<br/>` +
    `${orange(`VIP${skippingVipLevel}`)}可立即获得 ${orange('终身跳过战斗特权')}${price}`;
  const recharge = () => DispatchManager.dispatchEvent(ModuleCommand.OPEN_FIRST_RECHARGE_DIALOG);
  TipsUtil.showDialog(null, text, '提 示', recharge, { okName: '前往充值' });
}

hooks.fights = FightKeeper;
hooks.progress.freeSkips = () => FightKeeper.instance.finish_times;
