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

/** A fight that goes on without being seen. */
export interface KeptFight extends UnfinishedFight {
  info: m_fight_start_toc;
}

/** Keeps the fights of all modes from their record to the player's return: on the screen, unseen, and to look at again. */
export class FightKeeper {
  static get instance(): FightKeeper {
    return perRole(FightKeeper);
  }

  static readonly FIGHT_STEP_TIME = unseenStepMs;
  /** Marks the end of a fight that nobody has watched: the player isn't taken anywhere. */
  static readonly MULTI_FIGHT_OPREA1 = 1;
  /** Role setting: the player knows the skip button. */
  static readonly FIGHT_TIPS_JUMP = 'FIGHT_TIPS_JUMP';

  /** The next change of tabs comes from a fight that is shown. */
  static isManuChange = false;
  private static isFightOpen = false;

  // By match type.
  private readonly records = new Map<number, m_fight_start_toc>();
  private readonly unfinished = new Map<number, KeptFight>();
  private readonly jumpTimes = new Map<number, number>();
  /** Skips used that cost nothing. */
  finish_times = 0;
  /** Statistics of modes whose last fight nobody has watched. */
  readonly skippedFights = new Map<number, readonly p_fight_stats[]>();
  /** What the server has told of them. */
  readonly reports = new Map<number, string>();

  /** The last record of each match type. */
  static get FIGHT_DATA_CACHE(): Map<number, m_fight_start_toc> {
    return FightKeeper.instance.records;
  }

  /** Those that were left, or whose end the server hasn't confirmed. */
  static get FIGHT_DATA_MAP(): Map<number, KeptFight> {
    return FightKeeper.instance.unfinished;
  }

  /** The server's second from which fights of a match type may be skipped. */
  static get jumpTimeMap(): Map<number, number> {
    return FightKeeper.instance.jumpTimes;
  }

  /** The fight screen is open. The guide's hands would lie over it. */
  static get isInFight(): boolean {
    return FightKeeper.isFightOpen;
  }

  static set isInFight(value: boolean) {
    FightKeeper.isFightOpen = value;
    if (value) GuideMgr.ins.hideAllHand();
  }

  /** The server has ended the fight on the screen. */
  static get isOver(): boolean {
    return SceneBaseMap.current?.isOver === true;
  }

  // ---- requests ----

  /** Tells the server that a fight is over. Not everybody may skip one: where the player may not, the answer is false. */
  m_fight_finish_tos(match_type: number, finish_type: number = FinishType.Played, operate_type = 0): boolean {
    if (finish_type === FinishType.Skipped && !this.checkSkip()) return false;
    const end = new m_fight_finish_tos({ match_type, finish_type, operate_type });
    // He has watched it: what it has brought is for him, now.
    if (send(end)) doings.begin(end);
    return true;
  }

  m_fight_set_speed_tos(speed: number): void {
    send(new m_fight_set_speed_tos({ speed }));
  }

  /** Tells who may not skip how he could. */
  private checkSkip(): boolean {
    const level = levelToSkip(this.finish_times);
    if (level === 0) return true;
    if (SystemAccess.isOpen(PanelEventConstants.FIRST_RECHARG)) offerRecharge(level);
    else TipsUtil.showTips(`充值6元或主公${level}级可跳过战斗`);
    return false;
  }

  // ---- fights that nobody watches ----

  /** Every second: ends those whose time is up. The server answers, and until then it is asked again. */
  static checkMultiFight(): void {
    const now = engine.clock.now();
    for (const [matchType, { leftime }] of FightKeeper.FIGHT_DATA_MAP) {
      if (leftime <= 0 || leftime >= now || LayerManager.runningFight(matchType)) continue;
      FightKeeper.endUnseen(matchType);
    }
  }

  static endUnseen(match_type: number): void {
    const operate_type = FightKeeper.MULTI_FIGHT_OPREA1;
    send(new m_fight_finish_tos({ match_type, finish_type: FinishType.Played, operate_type }));
  }

  /** Moves a fight on by the steps that it has taken since it was left. */
  static updateNewIndex(fight: UnfinishedFight): void {
    const { turns } = fight.info as m_fight_start_toc;
    let left = fight.time > 0 ? engine.clock.now() - fight.time : Number.POSITIVE_INFINITY;
    // One that is over, but not yet for the server, still shows who has fought last.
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

  /** Ends what is shown of a fight, and brings the player back to its mode. Answers whether that has a place to go. */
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
  const offer = TipsUtil.showDialog(null, text, '提 示', recharge, { okName: '前往充值' });
  // There is nothing left to skip.
  offer?.addEventListener(ModuleCommand.FIGHT_END, offer, () => offer.close());
}

hooks.fights = FightKeeper;
hooks.progress.freeSkips = () => FightKeeper.instance.finish_times;
