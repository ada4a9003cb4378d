import '#battle/MainBattleLayer';
import { battleHooks } from '#battle/battleHooks';
import type { m_fight_start_toc } from '#battle/recordMessages';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Successor } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { doings } from '#core/net/Doings';
import { isPlayerFree } from '#core/sight';
import { SocketCommand } from '#modules/SocketCommand';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { BossInfoDialog } from './dialog/BossInfoDialog.ts';
import { FightBuffDialog } from './dialog/FightBuffDialog.ts';
import { FightBuffInfoDialog } from './dialog/FightBuffInfoDialog.ts';
import { FightDialog } from './dialog/FightDialog.ts';
import { FightPlayBackDialog } from './dialog/FightPlayBackDialog.ts';
import { FightStatDialog } from './dialog/FightStatDialog.ts';
import { FightStatisticsDialog } from './dialog/FightStatisticsDialog.ts';
import { FightKeeper } from './FightKeeper.ts';
import { fightHooks } from './fightHooks.ts';
import type { m_fight_finish_times_toc, m_fight_finish_toc, m_fight_set_speed_toc } from './fightMessages.ts';
import { preloadResult } from './preloadResult.ts';
import { brokenOff } from './results.ts';

/** Leads fights of all modes: from the server's record onto the stage, and back to where the player has come from. */
export class FightController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(FightDialog, ModuleCommand.OPEN_FIGHT_DIALOG, { isModal: false });
    this.registerDialog(FightBuffDialog, ModuleCommand.OPEN_FIGHT_BUFF_DIALOG);
    this.registerDialog(FightBuffInfoDialog, ModuleCommand.OPEN_FIGHT_BUFF_INFO_DIALOG);
    this.registerDialog(FightStatisticsDialog, ModuleCommand.OPEN_FIGHT_STAT_DIALOG);
    this.registerDialog(FightStatDialog, ModuleCommand.OPEN_FIGHT_STAT2_DIALOG);
    this.registerDialog(FightPlayBackDialog, ModuleCommand.OPEN_FIGHT_PLAY_BACK_DIALOG);
    this.addEventListener(ModuleCommand.MULTI_ENTER_FIGHT, this, this.enterFormalFight);
    this.addEventListener(ModuleCommand.TO_AUTO_FIGHT, this, this.toAutoFight);
    this.addEventListener(ModuleCommand.REPLAY_FIHISHED, this, this.onReplayed);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FIGHT_START, this.onRecord);
    this.addSocketListener(SocketCommand.FIGHT_FINISH, this.onFinished);
    this.addSocketListener(SocketCommand.FIGHT_SET_SPEED, this.onSpeed);
    this.addSocketListener(SocketCommand.FIGHT_FINISH_TIMES, this.onFreeSkips);
  }

  override reset(): void {
    LayerManager.destroyMap(Successor.SameFight);
  }

  // ---- onto the stage ----

  private onRecord(record: m_fight_start_toc): void {
    const { match_type, replay_type } = record;
    // The player has gone on to something else since he asked to watch this fight.
    if (replay_type > 0 && doings.isPassedOver) return;
    if (match_type === GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM && doings.comesByItself && !isPlayerFree()) {
      // The player's team has begun this fight while he does something else: he is only told the result.
      FightKeeper.endUnseen(match_type);
      return;
    }
    FightKeeper.FIGHT_DATA_CACHE.set(match_type, record);
    // The player's own fight goes on while he watches a replay of its kind; another one of his own takes its place.
    const isReplay = replay_type > 0;
    if (!isReplay) LayerManager.deleteFightData(match_type);
    const successor = !isReplay && LayerManager.runningFight(match_type) ? Successor.SameFight : Successor.OtherFight;
    // The fight counts as an answer, so that the screen on which the player has waited for it makes room.
    doings.atOnce(() => this.enterFormalFight(record, 0, 0, 0, 0, false, successor));
    if (!isReplay) preloadResult(match_type);
  }

  private enterFormalFight(
    record: m_fight_start_toc,
    index1 = 0,
    index2 = 0,
    lasttime = 0,
    turnindex = 0,
    review = false,
    destroytype: number = Successor.OtherFight,
  ): void {
    this.dispatchEvent(ModuleCommand.START_FIGHT);
    this.dispatchEvent(ModuleCommand.CLOSE_GUA_JI_DIALOG);
    LayerManager.runMap(false, { mapId: record, index1, index2, lasttime, turnindex, destroytype, review });
  }

  private onSpeed({ speed }: m_fight_set_speed_toc): void {
    this.dispatchEvent(ModuleCommand.UPDATE_RATE, speed);
  }

  private onFreeSkips({ finish_times }: m_fight_finish_times_toc): void {
    FightKeeper.instance.finish_times = finish_times;
    this.dispatchEvent(ModuleCommand.UPDATE_FREE_PASS_TIMES);
  }

  // ---- off the stage ----

  private onFinished({ match_type, finish_type, operate_type }: m_fight_finish_toc): void {
    if (finish_type === brokenOff && !isUnconfirmed(match_type)) return;
    if (finish_type === brokenOff && LayerManager.runningFight(match_type)) {
      console.error('战斗通信异常，强制退出');
      this.dispatchEvent(ModuleCommand.TO_AUTO_FIGHT);
      // After leaving the fight, as that keeps it to go on with later.
      LayerManager.deleteFightData(match_type);
      return;
    }
    LayerManager.deleteFightData(match_type);
    FightKeeper.instance.resetDownTime(match_type);
    // Told late, it doesn't end a replay of its kind that the player watches by now.
    if (LayerManager.runningFight(match_type) && LayerManager.currentMap?.isRepeated) return;
    this.dispatchEvent(ModuleCommand.FIGHT_FINISH_END, match_type);
    // A fight in the background doesn't take the player anywhere.
    if (operate_type !== FightKeeper.MULTI_FIGHT_OPREA1) this.leaveWithoutResult(match_type);
  }

  /**
   * Leaves a fight that has no result to show, such as those of wars and stories. Whoever has left it before the server
   * told its end isn't called back.
   */
  private leaveWithoutResult(matchType: number): void {
    // The opening story has cleared the stage by itself.
    if (matchType === GameConst.MATCH_TYPE_NEW_STORY) {
      this.dispatchEvent(ModuleCommand.CLOSE_FIGHT_DIALOG);
      TipsUtil.onceOpenUI(ModuleCommand.OPEN_CITY_DIALOG);
      return;
    }
    if (!LayerManager.runningFight(matchType)) return;
    const leave = () => this.dispatchEvent(ModuleCommand.TO_AUTO_FIGHT);
    if (fightHooks.isCrossServerWar(matchType)) {
      leave();
      this.dispatchEvent(ModuleCommand.CSGD_WAR_RETURN_FIGHT, matchType);
    } else if (matchType === GameConst.MATCH_TYPE_WAR || matchType === GameConst.MATCH_TYPE_KING_WAR) {
      leave();
      this.dispatchEvent(ModuleCommand.WAR_RETURN_FIGHT, matchType);
    } else if (matchType === GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR) {
      leave();
      this.dispatchEvent(ModuleCommand.FAMILY_TRIAL_WAR_RETURN_FIGHT);
    } else if (matchType === GameConst.MATCH_TYPE_FIGHT_SHOW) {
      leave();
      TipsUtil.onceOpenUI(ModuleCommand.OPEN_CITY_DIALOG);
    }
  }

  /** Leaves the stage of the fights, and returns to what was there before. */
  private toAutoFight(): void {
    if (!LayerManager.isInAutoFight()) LayerManager.runMap(true, { destroytype: Successor.NoFight });
  }

  /**
   * Ends a replay, and opens the screens again that were there before. It doesn't lead to the fight's mode, as the player
   * may have no part in it, such as in a war.
   */
  private onReplayed(record: m_fight_start_toc): void {
    const { replay_type, match_type } = record;
    if (replay_type <= 0) return;
    if (match_type === GameConst.MATCH_TYPE_ARENA_MATCH) {
      this.dispatchEvent(ModuleCommand.OPEN_FIGHT_PLAY_BACK_DIALOG, record);
    } else if (LayerManager.runningFight(match_type)) {
      this.dispatchEvent(ModuleCommand.TO_AUTO_FIGHT);
    }
  }
}

/**
 * Whether the end of a fight still has to be confirmed by the server. On a slow line the client reports it several times,
 * but the server accepts only the first.
 */
const isUnconfirmed = (matchType: number) =>
  FightKeeper.FIGHT_DATA_MAP.has(matchType) ||
  (LayerManager.runningFight(matchType) && SceneBaseMap.current?.isOver === false);

battleHooks.ends = {
  tell: (matchType, finishType) => FightKeeper.instance.m_fight_finish_tos(matchType, finishType),
  leaveReview: (matchType) => void FightKeeper.instance.checkFightClose(matchType),
};
battleHooks.introduceBoss = (heroId) => new BossInfoDialog(heroId);
