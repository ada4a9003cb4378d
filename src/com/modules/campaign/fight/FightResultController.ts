import type { m_fight_start_toc } from '#battle/recordMessages';
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import type { CommandId } from '#core/net/codec';
import { doings } from '#core/net/Doings';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { BcConst } from '#modules/people/broadcast/BcConst';
import type { m_broadcast_normal_toc } from '#modules/people/broadcast/broadcastMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { isResultOpen, waitFor } from '#ui/dialogs/comingUp/results';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import type { m_main_battle_fight_result_toc } from '../guaJi/guaJiMessages.ts';
import { FightSuccCommon } from './dialog/FightSuccCommon.ts';
import { FightSuccDialog } from './dialog/FightSuccDialog.ts';
import { FightFailDialog } from './FightFailDialog.ts';
import { FightKeeper } from './FightKeeper.ts';
import { fightHooks } from './fightHooks.ts';
import {
  m_fight_finish_toc,
  type m_random_boss_fight_result_toc,
  type m_team_boss_fight_result_toc,
  type m_training_fight_toc,
} from './fightMessages.ts';
import { brokenOff, type FightResult, matchTypeOf, rewardsOf } from './results.ts';

const killMs = 1000;
const assisted = 1;

/** Modes with a result message of their own, or none at all: for them `m_fight_finish_toc` shows nothing. */
const withoutPlainResult: readonly number[] = [
  GameConst.MATCH_TYPE_ARENA_MATCH,
  GameConst.MATCH_TYPE_CLIMB_TOWER,
  GameConst.MATCH_TYPE_RANDOM_BOSS,
  GameConst.MATCH_TYPE_WORLD_BOSS,
  GameConst.MATCH_TYPE_MAIN_BATTLE,
  GameConst.MATCH_TYPE_ARENA,
  GameConst.MATCH_TYPE_DAILY_FB,
  GameConst.MATCH_TYPE_CHAOS_FB,
  GameConst.MATCH_TYPE_MAZE,
  GameConst.MATCH_TYPE_TRAINING,
  GameConst.MATCH_TYPE_MONSTER_NIAN,
  GameConst.MATCH_TYPE_DICE,
  GameConst.MATCH_TYPE_VIP_BOSS,
  GameConst.MATCH_TYPE_HERO_COLLECT_MISSION_BOSS,
  GameConst.MATCH_TYPE_TM_BOSS_TEAM,
  GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM,
  GameConst.MATCH_TYPE_CS_RANDOM_PVP,
  GameConst.MATCH_TYPE_HERO_ACT_PASS,
  GameConst.MATCH_TYPE_NEW_STORY,
  GameConst.MATCH_TYPE_WAR,
  GameConst.MATCH_TYPE_KING_WAR,
  GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR,
];

/**
 * Shows the results of fights, one at a time. A fight may name an event that shows its result again after the player has
 * watched it once more.
 */
export class FightResultController extends BaseController {
  private campaignResult: m_main_battle_fight_result_toc | null = null;

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_FIGHT_SUCC_DIALOG, this, this.showVictory);
    this.addEventListener(ModuleCommand.OPEN_FIGHT_FAIL_DIALOG, this, this.showDefeat);
    this.addEventListener(ModuleCommand.OPEN_FIGHT_RESULT_DIALOG, this, this.showCampaignResult);
  }

  protected override initNetListeners(): void {
    const event = ModuleCommand;
    this.addSocketListener(SocketCommand.BROADCAST_NORMAL, keepReport);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_FIGHT_RESULT, this.onCampaignResult);
    this.onResult(SocketCommand.FIGHT_FINISH, [event.FIGHT_CONTEST_DATA], this.show, hasPlainResult);
    // This result doesn't tell whether the fight was watched, so the line-up closes in any case.
    this.addSocketListener(SocketCommand.MAZE_FIGHT_RESULT, (result) => this.closeLineUp(result));
    this.onResult(SocketCommand.MAZE_FIGHT_RESULT, [event.FIGHT_MAZE_DATA], this.show);
    this.onResult(SocketCommand.DICE_FIGHT_RESULT, [event.OPEN_DICE_FIGHT_RESULT_DIALOG], this.show);
    this.onResult(SocketCommand.VIP_BOSS_FIGHT_RESULT, [event.OPEN_VIP_BOSS_RESULT_DIALOG], this.show);
    this.onResult(
      SocketCommand.HERO_COLLECT_BOSS_FIGHT_RESULT,
      [event.OPEN_HERO_COLLECT_MISSION_RESULT_DIALOG],
      this.show,
    );
    const copies = [event.GROW_DAILY_FIGHT_FINISH, event.CHAOS_COPY_FIGHT_FINISH];
    this.onResult(SocketCommand.FIGHT_SIMP_RESULT, copies, this.showInTurn);
    // Raised only for the first result, not again after a review: by then the training of another day may have begun.
    this.addSocketListener(SocketCommand.TRAINING_FIGHT, (result) => {
      if (result.is_success) this.dispatchEvent(event.TRAINING_FIGHT_FINISH_INFO, result);
    });
    this.onResult(SocketCommand.TRAINING_FIGHT, [event.TRAINING_COPY_FIGHT_FINISH], this.showTraining);
    this.onResult(SocketCommand.TEAM_BOSS_FIGHT_RESULT, [event.TEAM_BOSS_FIGHT_FINISH], this.showTeamBoss);
    this.onResult(SocketCommand.RANDOM_BOSS_FIGHT_RESULT, [event.FIGHT_RADNOM_BOSS_DATA], this.showRandomBoss);
  }

  /** Shows the results that come with a message. The review events show the result of the watched fight again. */
  private onResult<Result extends FightResult>(
    command: CommandId<Result>,
    reviewEvents: readonly string[],
    show: (result: Result) => void,
    isShown: (result: Result) => boolean = () => true,
  ): void {
    // The last result of each match type, as several modes may share a message.
    let results: readonly Result[] = [];
    this.addSocketListener(command, (result) => {
      if (!isShown(result)) return;
      results = [...results.filter((other) => matchTypeOf(other) !== matchTypeOf(result)), result];
      // The fight was decided from the line-up, which has nothing more to do.
      if (result.is_fight_pass) this.closeLineUp(result);
      keepStatistics(result);
      if (result.is_success) this.dispatchEvent(ModuleCommand.FIGHT_WON, matchTypeOf(result));
      show.call(this, result);
    });
    const watched = () => results.find((one) => LayerManager.runningFight(matchTypeOf(one))) ?? results.at(-1);
    const showAgain = (result = watched()) => result && show.call(this, result);
    for (const event of reviewEvents) this.addEventListener(event, this, showAgain);
  }

  /** Closes the line-up of the mode to which the result belongs. */
  private closeLineUp(result: FightResult): void {
    this.dispatchEvent(ModuleCommand.CLOSE_LINE_UP_DIALOG, matchTypeOf(result) || null);
  }

  // ---- modes ----

  private show(result: FightResult): void {
    if (result.is_success) this.showVictory(result);
    else this.showDefeat(matchTypeOf(result));
  }

  /** Queues a victory before its rewards. A waiting victory stays in the queue, as it may be another mode's. */
  private showInTurn(result: FightResult): void {
    if (result.is_success) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_FIGHT_SUCC_DIALOG, result, -1, true);
    else this.show(result);
  }

  private showTraining(result: m_training_fight_toc): void {
    this.showInTurn(result);
    const hasMore = result.is_success && result.ext_rewards.length > 0;
    if (hasMore) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_TRAINING_REWARD_DIALOG, result);
  }

  private showTeamBoss(result: m_team_boss_fight_result_toc): void {
    const isHelper = result.is_success && result.assist_status === assisted;
    if (isHelper) this.dispatchEvent(ModuleCommand.OPEN_CROSS_ASSIST_TIP_DIALOG, result);
    else this.show(result);
    this.dispatchEvent(ModuleCommand.UPDATE_AUTO_FIGHT_TIME);
  }

  private showRandomBoss(result: m_random_boss_fight_result_toc): void {
    if (!result.is_fight_pass) {
      this.show(result);
      return;
    }
    this.dispatchEvent(ModuleCommand.UPDATE_RANDOM_BOSS_ATTACK, result.boss_id);
    if (!result.is_success) TipsUtil.showTips('挑战失败');
    else if (result.is_kill) {
      const celebrate = () => this.showVictory(result);
      engine.timer.once(killMs, this, doings.onThisScreen(celebrate), null, false);
    } else TipsUtil.showGoodsListTip(goodsOf(result));
  }

  // ---- the campaign ----

  private onCampaignResult(result: m_main_battle_fight_result_toc): void {
    const { instance: campaign } = GuaJiDataCenter;
    if (result.is_fight_pass) this.closeLineUp(result);
    keepStatistics(result);
    this.campaignResult = result;
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_FIGHT_RESULT_DIALOG);
    if (!result.is_success) return;
    const leadsOn = ConfigManager.cfg_world_cityCache.get(campaign.curChapter)?.autoOpen === 1;
    if (campaign.isNeedNewChapter && leadsOn) this.dispatchEvent(ModuleCommand.REQUEST_UNLOCK_CITY_BY_FIGHT_SUCC);
    this.dispatchEvent(ModuleCommand.ON_MAIN_BATTLE_FIGHT_SUCC, campaign.curPass);
  }

  private showCampaignResult(): void {
    const { campaignResult: result } = this;
    if (!result) return;
    if (!result.is_success) this.showDefeat(GameConst.MATCH_TYPE_MAIN_BATTLE);
    else if (isResultOpen()) PopUpWindows.showInTurn(ModuleCommand.OPEN_FIGHT_RESULT_DIALOG, null);
    else this.open(new FightSuccDialog(), goodsOf(result));
  }

  // ---- one at a time ----

  private showVictory(result: FightResult): void {
    if (isResultOpen()) PopUpWindows.showInTurn(ModuleCommand.OPEN_FIGHT_SUCC_DIALOG, result);
    else this.open(new FightSuccCommon(), result);
  }

  private showDefeat(matchType: number): void {
    if (isResultOpen()) PopUpWindows.showInTurn(ModuleCommand.OPEN_FIGHT_FAIL_DIALOG, matchType);
    else this.open(new FightFailDialog(), matchType);
  }

  private open(dialog: BaseDialog, param: unknown): void {
    // Guides wait from now on, while the pictures of the result are still loading.
    GuideMgr.ins.hideWhileOpen(dialog);
    waitFor(dialog);
    dialog.open(false, param);
  }
}

const hasPlainResult = ({ match_type, finish_type }: m_fight_finish_toc) =>
  finish_type !== brokenOff && !withoutPlainResult.includes(match_type) && !fightHooks.isCrossServerWar(match_type);

/** Keeps the server's report on a fight. It comes before the result. */
function keepReport({ type, content, exts: [matchType] }: m_broadcast_normal_toc): void {
  if (type === BcConst.BC_TYPE_CENTER && matchType) FightKeeper.instance.reports.set(matchType, content);
}

const recordsWithResult = new WeakSet<m_fight_start_toc>();

const goodsOf = (result: FightResult) => GoodsVO.GetPItemToVos(rewardsOf(result));

/** Keeps the statistics of a fight that nobody has watched. The client has the record of all others. */
function keepStatistics(result: FightResult): void {
  const { skippedFights } = FightKeeper.instance;
  const matchType = matchTypeOf(result);
  if (result.is_fight_pass && result.stats) skippedFights.set(matchType, result.stats);
  else skippedFights.delete(matchType);
  // This message answers the client's own report: its record is the right one.
  if (result instanceof m_fight_finish_toc) return;
  // A record belongs to a single result. If it has had one, or is a replay, this fight was decided without a record.
  const record = FightKeeper.FIGHT_DATA_CACHE.get(matchType);
  if (!record) return;
  if (record.replay_type > 0 || recordsWithResult.has(record)) FightKeeper.FIGHT_DATA_CACHE.delete(matchType);
  else recordsWithResult.add(record);
}
