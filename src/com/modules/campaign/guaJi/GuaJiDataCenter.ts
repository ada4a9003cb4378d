import { battleHooks } from '#battle/battleHooks';
import { ConfigManager } from '#core/config/ConfigManager';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { MiscConst } from '#core/constants/MiscConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { request, send } from '#core/net/send';
import { p_kv, type p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Method } from '#engine/core/Handler';
import { m_recommend_lineup_info_tos } from '#modules/heroes/lineUp/lineUpMessages';
import { rankHooks } from '#modules/people/rank/rankHooks';
import { DataCenter } from '#modules/start/login/DataCenter';
import { roleHooks } from '#modules/start/login/roleHooks';
import { m_simp_mission_fetch_tos } from '#modules/start/mission/missionMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FightKeeper } from '../fight/FightKeeper.ts';
import { CampaignProgress } from './CampaignProgress.ts';
import {
  type m_hanging_info_toc,
  m_hanging_quick_tos,
  m_hanging_reward_tos,
  m_main_battle_auto_pass_tos,
  m_main_battle_chapter_fetch_tos,
  m_main_battle_fetch_pass_tos,
  m_main_battle_info_tos,
  m_main_battle_mission_fetch_tos,
  m_main_battle_mission_info_tos,
  m_main_battle_next_tos,
  PushingWork,
} from './guaJiMessages.ts';

/** States of pushing passes automatically. */
export const AutoPass = { Off: 0, Running: 1, Ended: 2 } as const;
/** What the player can do in each of these states. */
const workIn: Readonly<Record<number, number>> = {
  [AutoPass.Off]: PushingWork.Start,
  [AutoPass.Running]: PushingWork.Stop,
  [AutoPass.Ended]: PushingWork.Claim,
};

/** Idle scenes: a walk over the world map, the idle world, the tower, and the parade. */
const IdleScene = { Walk: 0, World: 1, Tower: 2, Parade: 3 } as const;

/** A quick fight gives what two idle hours do. */
const quickFightSeconds = 7200;

/** The main campaign: how far the role has come, and what it does by itself while the player looks elsewhere. */
export class GuaJiDataCenter extends CampaignProgress {
  static readonly news = [
    ModuleCommand.UPDATE_MAIN_BATTLE_INFO,
    ModuleCommand.UPDATE_GUA_JI_INFO,
    ModuleCommand.UPDATE_AUTO_PASS_INFO,
    ModuleCommand.UPDATE_GUAJI_CHAPTER_INFO,
    ModuleCommand.UPDATE_MAIN_BATTLE_MISSION_STATUS,
    ModuleCommand.UPDATE_GUA_JI_SUB_MISSION,
    ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG,
  ];

  static get instance(): GuaJiDataCenter {
    return perRole(GuaJiDataCenter);
  }

  // Red points below the panel `GUA_JI`.
  static readonly QUICK_FIGHT_RED_POINT = 1;
  static readonly FIGHT_START_RED_POINT = 2;
  static readonly PASS_REWARD_RED_POINT = 3;
  static readonly SUB_MISSION_RED_POINT = 4;
  static readonly CHAPTER_RED_POINT = 5;

  // Kinds of recommended line-ups: least power and least stars.
  static readonly RECOMMEND_LINE_UP_TYPE_POWER = 1;
  static readonly RECOMMEND_LINE_UP_TYPE_STAR = 2;

  /** The role setting that remembers whether the player has looked at automatic pushing; followed by the end pass. */
  static readonly GUAJI_AUTO_PASS = 'guaji_auto_pass';

  /** Whether automatic pushing has reached its last pass. */
  static isAutoPassEnd = false;
  /** Whether the scene still has to change after a fight, as the reward for a new level is shown first. */
  static isNeedChangeScene = false;
  /** The match type of the fight after which the scene has to change. */
  static changeSceneType = 0;

  // Idle rewards
  start_time = 0;
  /** The longest idle time that is rewarded, in seconds. */
  max_duration = 0;
  /** Idle minutes saved up before `start_time`. */
  rewards_times = 0;
  /** Quick fights left, and in all. */
  free_quick_times = new p_kv();
  quick_times = new p_kv();
  cost_gold = 0;
  is_activity = false;
  /** Whether the player hasn't looked at the quick fights since the login. */
  loginRedPoint = true;

  // Automatic pushing
  auto_pass_status = 0;
  auto_start_time = 0;
  auto_reach_pass = 0;
  auto_end_pass = 0;
  auto_max_pass = 0;

  /** Whether the mission that the next pass asks for is done. */
  mission_status = true;
  /** The present mission of the campaign, and its state. */
  main_battle_mission_status = new p_kv();
  /** The link that the player has followed from the result of a lost fight. */
  OPEN_FAIL_PANEL = '';
  readonly subMissionMap = new Map<number, p_simp_mission>();

  // ---- which idle scene ----

  /**
   * The idle scene. Hosts may choose one by a global: a number 0 there means that they haven't, but the text "0"
   * chooses the first.
   */
  static get guaJiIndex(): number {
    const chosenByHost = (globalThis as { guaji_index?: unknown }).guaji_index;
    if (chosenByHost) return Number(chosenByHost);
    const platforms = ConfigManager.cfg_guide_group_limitCache;
    const platform = platforms.get(GlobalConfig.PlatName) ?? platforms.get('default');
    return platform?.guaji_index ?? IdleScene.Walk;
  }

  static get useGuaJi_P6_SLG(): boolean {
    return GuaJiDataCenter.guaJiIndex === IdleScene.Walk;
  }

  static get useGuaJi_Q5(): boolean {
    return GuaJiDataCenter.guaJiIndex === IdleScene.World;
  }

  static get useGuaJi_Tower(): boolean {
    return GuaJiDataCenter.guaJiIndex === IdleScene.Tower;
  }

  static get useGuaJi_P6_Old(): boolean {
    return GuaJiDataCenter.guaJiIndex === IdleScene.Parade;
  }

  // ---- fights, which `FightKeeper` keeps for all modes ----

  static get isInFight(): boolean {
    return FightKeeper.isInFight;
  }

  static get FIGHT_DATA_CACHE(): typeof FightKeeper.FIGHT_DATA_CACHE {
    return FightKeeper.FIGHT_DATA_CACHE;
  }

  m_fight_finish_tos(matchType: number, finishType?: number): void {
    FightKeeper.instance.m_fight_finish_tos(matchType, finishType);
  }

  static checkPlotSkip(matchType: number): boolean {
    return GuaJiDataCenter.instance.canSkipPass(matchType);
  }

  // ---- idle rewards ----

  setHangingInfo({ buy_quick_times, cost_gold, ...info }: m_hanging_info_toc): void {
    const { start_time, max_duration, rewards_times, is_activity, free_quick_times } = info;
    Object.assign(this, { start_time, max_duration, rewards_times, is_activity, free_quick_times });
    this.quick_times = buy_quick_times;
    this.cost_gold = GameValues.gold(cost_gold);
  }

  /** Idle seconds that haven't been rewarded. */
  get guaJiTime(): number {
    return 60 * this.rewards_times + roleState.serverTimeSeconds - this.start_time;
  }

  /** The idle seconds that bring rewards: no more than the longest idle time. */
  get rewardedSeconds(): number {
    return Math.min(this.guaJiTime, this.max_duration);
  }

  /** The effect that shows how full the box of idle rewards is. */
  static getGuajiBoxEffName(seconds: number): string | undefined {
    const minutes = seconds / 60;
    const rows = [...ConfigManager.cfg_guaji_box_timeCache.values()];
    return rows.find(({ min_time, max_time }) => min_time <= minutes && minutes < max_time)?.eff_name;
  }

  /**
   * Asks first if the player would lose travel score because he can't hold more, and then runs `confirm`. Returns whether
   * it has asked; if not, `confirm` is left to the caller.
   */
  checkTravelScore(seconds: number, caller: unknown, confirm: Method | null = null, about?: () => unknown): boolean {
    const perMinute = Number(XmlFormatVo.GetVo(this.idlePass?.guaji_reward_4 ?? '').vlaue1) || 0;
    const { myTravelScore: score, maxTravelScore: most } = DataCenter;
    // The maximum is 0 until the server has told it.
    if (most === 0 || Math.floor(seconds / 60) * perMinute + score <= most) return false;
    const full = ColorUtil.GetColorHtml(`${score}/${most}`, ColorUtil.FONT_GREEN);
    const text = `当前已有${full}政务值，领取后超出上限部分将损失，是否确认领取？`;
    TipsUtil.showDialog(caller, text, '提示', confirm, { about });
    return true;
  }

  /** Starts a quick fight. Returns whether the request went out at once, and not after a question. */
  onQuickFight(): boolean {
    const isBought = this.quick_times.key > 0;
    // If the last free quick fight is used up while the question is open, the question closes: the next one costs gold.
    const price = () => (this.free_quick_times.key > 0 ? 0 : this.cost_gold);
    if (isBought && this.checkTravelScore(quickFightSeconds, this, this.m_hanging_quick_tos, price)) return false;
    return this.m_hanging_quick_tos();
  }

  // ---- automatic pushing ----

  /** The pass that automatic pushing has reached by now. */
  static get auto_pass_val(): number {
    const { auto_reach_pass, auto_start_time, auto_max_pass, curPass } = GuaJiDataCenter.instance;
    if (auto_reach_pass !== 0) return auto_reach_pass;
    const seconds = auto_start_time === 0 ? 0 : roleState.serverTimeSeconds - auto_start_time;
    const steps = Math.max(0, Math.floor(seconds / MiscConst.main_auto_pass_loop_interval));
    return Math.min(curPass + steps, auto_max_pass);
  }

  /** Whether automatic pushing runs, or its reward waits. If so, the player is told that this comes first. */
  isAutoPass(): boolean {
    const status = this.auto_pass_status;
    if (status === AutoPass.Off) return false;
    const isRunning = status === AutoPass.Running;
    // Pushing may end while the question is open: then the button takes the reward.
    const goOn = () => this.goOnPushing(Math.max(status, this.auto_pass_status));
    TipsUtil.showDialog(null, '当前正在自动推关，停止自动或领取完推关奖励后可用', '提示', goOn, {
      btnType: isRunning ? TipsUtil.TYPE_DEFAULT : TipsUtil.TYPE_OK,
      okName: isRunning ? '停止自动' : '领取奖励',
      cancelName: '继续自动',
    });
    return true;
  }

  // ---- sub missions ----

  SetSubMissionMap(missions: readonly p_simp_mission[]): void {
    this.subMissionMap.clear();
    for (const mission of missions) this.subMissionMap.set(mission.id, mission);
  }

  UpdateSubMissionMap(mission: p_simp_mission): void {
    this.subMissionMap.set(mission.id, mission);
  }

  // ---- red points; each returns whether it is on ----

  isGuaJiRedPoint(): void {
    this.checkRedQuickFight();
    this.checkRedFightStart();
    this.checkAutoPassRedPoint();
    this.isPassRewardRedPoint();
    this.checkSubMissionRedPoint();
    this.checkChapterRedPoint();
  }

  checkRedQuickFight(): boolean {
    const canBuy =
      this.loginRedPoint && this.quick_times.key > 0 && roleState.getValueByFieldName('gold') >= this.cost_gold;
    // The button for quick fights is hidden where the shop is.
    const canFight = GlobalConfig.showRecharge && (this.free_quick_times.key > 0 || canBuy);
    return mark(GuaJiDataCenter.QUICK_FIGHT_RED_POINT, canFight);
  }

  checkRedFightStart(): boolean {
    const isReady = this.hasNextPass && this.mission_status && roleState.myLevel >= this.needLevel;
    return mark(GuaJiDataCenter.FIGHT_START_RED_POINT, isReady);
  }

  checkAutoPassRedPoint(): boolean {
    const isWaiting = this.auto_pass_status === AutoPass.Ended;
    RedPointMgr.ins.SetRedData(PanelEventConstants.GUAJI_AUTO_PASS, 0, isWaiting);
    return isWaiting;
  }

  isPassRewardRedPoint(): boolean {
    const isReady = this.getShowPassRewardInfo()?.val === MissionStatus.Ready;
    RedPointMgr.ins.SetRedData(PanelEventConstants.PASS_REWARD, 0, isReady);
    return mark(GuaJiDataCenter.PASS_REWARD_RED_POINT, isReady);
  }

  checkSubMissionRedPoint(): boolean {
    const done = [...this.subMissionMap.values()].filter(({ status }) => status === MissionStatus.Ready);
    return mark(GuaJiDataCenter.SUB_MISSION_RED_POINT, done.length);
  }

  checkChapterRedPoint(): boolean {
    return mark(GuaJiDataCenter.CHAPTER_RED_POINT, this.numOfChapterReward);
  }

  // ---- requests ----

  readonly m_hanging_reward_tos = request(m_hanging_reward_tos);
  readonly m_hanging_quick_tos = request(m_hanging_quick_tos);
  readonly m_main_battle_info_tos = request(m_main_battle_info_tos);

  /** Opens the next chapter. */
  readonly m_main_battle_next_tos = request(m_main_battle_next_tos);

  m_main_battle_fetch_pass_tos(pass: number, is_show_reward = true): void {
    send(new m_main_battle_fetch_pass_tos({ pass, is_show_reward }));
  }

  readonly m_main_battle_mission_info_tos = request(m_main_battle_mission_info_tos);
  readonly m_main_battle_mission_fetch_tos = request(m_main_battle_mission_fetch_tos, 'id');

  readonly m_main_battle_auto_pass_tos = request(m_main_battle_auto_pass_tos, 'op_type');

  /** Does what can be done in a state of automatic pushing: start it, stop it, or take its reward. */
  goOnPushing(status = this.auto_pass_status): void {
    this.m_main_battle_auto_pass_tos(workIn[status]);
  }

  readonly m_main_battle_chapter_fetch_tos = request(m_main_battle_chapter_fetch_tos, 'id');

  m_simp_mission_fetch_tos(id: number): void {
    send(new m_simp_mission_fetch_tos({ mission_type: MissionConst.MISSION_TYPE_SUB, id }));
  }

  readonly m_recommend_lineup_info_tos = request(m_recommend_lineup_info_tos, 'match_type', 'pass');
}

function mark(redPoint: number, count: number | boolean): boolean {
  RedPointMgr.ins.SetRedData(PanelEventConstants.GUA_JI, redPoint, count);
  return Number(count) > 0;
}

hooks.progress.campaignPass = () => {
  changesWith(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
  return GuaJiDataCenter.instance.curPass;
};
hooks.progress.checkPlotSkip = GuaJiDataCenter.checkPlotSkip;
battleHooks.currentPass = () => GuaJiDataCenter.instance.main_battle;
roleHooks.requestFirst = () => GuaJiDataCenter.instance.m_main_battle_info_tos();
rankHooks.liveValues.set(RankKeys.RANK_KEY_MAIN_BATTLE, () => {
  changesWith(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
  return GuaJiDataCenter.instance.main_battle_info?.cur_pass ?? 0;
});
