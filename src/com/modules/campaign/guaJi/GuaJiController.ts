/*
 * Connects the campaign's server messages, its shared state and its dialogs. Net listeners write
 * each message into `GuaJiDataCenter` first and then dispatch an update event, so that whoever
 * listens reads the new values from there. Requests to open something arrive as module events:
 * some are bound straight to a dialog class, others run a method that checks the state beforehand.
 * Idle rewards and the warning of a full box go through the queue of `PopUpWindows`, while the
 * banner for the next pass is opened directly.
 */
import '../idleWorld/N7MainUIGuajiLayer.ts';
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { roleState } from '#core/roleState';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { whenFree } from '#ui/dialogs/comingUp/whenFree';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SceneOverAnimation } from '../worldMap/SceneOverAnimation.ts';
import { ChapterRewardDialog } from './dialog/ChapterRewardDialog.ts';
import { GuaJiDialog } from './dialog/GuaJiDialog.ts';
import { GuaJiDropOutDialog } from './dialog/GuaJiDropOutDialog.ts';
import { GuajiAutoFightDialog } from './dialog/GuajiAutoFightDialog.ts';
import { GuajiQuickFightDialog2 } from './dialog/GuajiQuickFightDialog2.ts';
import { GuajiRewardDialog, type IncomeParam, IncomeSource } from './dialog/GuajiRewardDialog.ts';
import { GuajiUpDialog } from './dialog/GuajiUpDialog.ts';
import { PassRewardDialog } from './dialog/PassRewardDialog.ts';
import { RecommendLineUpDialog } from './dialog/RecommendLineUpDialog.ts';
import { AutoPass, GuaJiDataCenter } from './GuaJiDataCenter.ts';
import type {
  m_hanging_info_toc,
  m_hanging_reward_toc,
  m_main_battle_auto_pass_toc,
  m_main_battle_chapter_info_toc,
  m_main_battle_fetch_pass_toc,
  m_main_battle_info_toc,
  m_main_battle_mission_info_toc,
  m_main_battle_mission_status_toc,
} from './guaJiMessages.ts';
import { HiddenScreens } from './HiddenScreens.ts';
import { GuaJiMap } from './parade/GuaJiMap.ts';
import { IncomeBox } from './view/IncomeBox.ts';

/** How full the box of idle rewards is when the player is warned. */
const nearlyFull = 0.9;
/**
 * How long the banner for the next pass is held back while `SceneOverAnimation` is shown.
 */
const smokeMs = 1500;
/** The idle screen's files are loaded after those of the city. */
const aheadMs = 2000;

/** Keeps the campaign as the server tells it, and opens the idle screen with its dialogs. */
export class GuaJiController extends BaseController {
  private readonly hiddenScreens = new HiddenScreens();

  protected override initModuleListeners(): void {
    this.registerDialog(GuaJiDialog, ModuleCommand.OPEN_GUA_JI_DIALOG, { isModal: false });
    this.registerDialog(GuajiRewardDialog, ModuleCommand.OPEN_GUA_JI_REWARD_DIALOG);
    this.registerDialog(GuaJiDropOutDialog, ModuleCommand.OPEN_GUAJI_DROP_OUT_DIALOG);
    this.registerDialog(PassRewardDialog, ModuleCommand.OPEN_PASS_REWARD_DIALOG);
    this.registerDialog(ChapterRewardDialog, ModuleCommand.OPEN_CHAPTER_DIALOG);
    this.registerDialog(RecommendLineUpDialog, ModuleCommand.OPEN_RECOMMEND_LINE_UP_DIALOG);
    // The wait starts when the loading dialog closes, so these files don't compete with what is
    // loaded before.
    this.addEventListener(ModuleCommand.CLOSE_LOADING_DIALOG, this, () =>
      engine.timer.once(aheadMs, this, this.loadAhead),
    );
    this.addEventListener(ModuleCommand.OPEN_GUA_JI_UP_DIALOG, this, this.announcePass);
    // After a won fight the banner goes through `whenFree`; the event above asks for it directly
    // and may pass `isDelay`.
    this.addEventListener(ModuleCommand.ON_MAIN_BATTLE_FIGHT_SUCC, this, () => whenFree(this, this.announcePass));
    this.addEventListener(ModuleCommand.OPEN_AUTO_PASS_DIALOG, this, this.openAutoPass);
    this.addEventListener(ModuleCommand.CLOSE_AUTO_PASS_DIALOG, this, this.closeDialog, [GuajiAutoFightDialog]);
    this.addEventListener(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG, this, this.openQuickFight);
    const { MISSION_TYPE_SUB } = MissionConst;
    // The mission type is part of the event name, so lists of other types don't arrive here and
    // the handlers needn't check the type.
    this.addEventListener(`${ModuleCommand.SIMP_MISSION_LIST}${MISSION_TYPE_SUB}`, this, this.onSubMissions);
    this.addEventListener(`${ModuleCommand.SIMP_MISSION_UPDATE}${MISSION_TYPE_SUB}`, this, this.onSubMission);
    keepCounted(this, () => GuaJiDataCenter.instance.isGuaJiRedPoint());
    this.addEventListener(ModuleCommand.HIDE_ALL_UI, this, this.hideScreens);
    // Listens for one event only. If the box isn't full enough at that check, later ones bring no
    // warning either.
    this.addEventListenerOnce(ModuleCommand.CHECK_GUAJI_REWARD_FULL, this, this.warnOfFullBox);
    this.addEventListener(ModuleCommand.OPEN_GUAJI_REWARD_FULL_TIP_DIALOG, this, this.offerFullBox);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.MAIN_BATTLE_INFO, this.onCampaign);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_AUTO_PASS, this.onAutoPass);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_MISSION_STATUS, this.onMissionStatus);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_MISSION_INFO, this.onMission);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_CHAPTER_INFO, this.onChapters);
    this.addSocketListener(SocketCommand.MAIN_BATTLE_FETCH_PASS, this.onPassReward);
    // The answer itself opens the dialog and is handed to it as its parameter, so asking the
    // server for line-ups is enough to show them.
    this.addSocketListener(SocketCommand.RECOMMEND_LINEUP_INFO, (lineUps) =>
      this.dispatchEvent(ModuleCommand.OPEN_RECOMMEND_LINE_UP_DIALOG, lineUps),
    );
    this.addSocketListener(SocketCommand.HANGING_INFO, this.onIncome);
    // Both answers have the same shape; the source is what tells the dialog whether the box or a
    // quick fight has paid.
    this.addSocketListener(SocketCommand.HANGING_REWARD, (paid) => this.showIncome(paid, IncomeSource.Box));
    this.addSocketListener(SocketCommand.HANGING_QUICK, (paid) => this.showIncome(paid, IncomeSource.QuickFight));
  }

  private loadAhead(): void {
    IncomeBox.preload();
    // The map belongs to the parade, so the other idle scenes don't load it.
    if (GuaJiDataCenter.useGuaJi_P6_Old) GuaJiMap.preload();
  }

  private onSubMissions({ mission_list }: m_simp_mission_list_toc): void {
    // A list replaces all sub missions known so far, whereas the single update below changes or
    // adds just the one with its id.
    GuaJiDataCenter.instance.SetSubMissionMap(mission_list);
    this.dispatchEvent(ModuleCommand.UPDATE_GUA_JI_SUB_MISSION);
  }

  private onSubMission({ mission }: m_simp_mission_update_toc): void {
    GuaJiDataCenter.instance.UpdateSubMissionMap(mission);
    this.dispatchEvent(ModuleCommand.UPDATE_GUA_JI_SUB_MISSION);
  }

  /** Hides or shows the open screens during a fight. If the player returns to the idle tab, its screen opens. */
  private hideScreens(isHidden: boolean): void {
    this.hiddenScreens.set(isHidden);
    const isIdleTab = hooks.menu.selectedTab() === MainIconConst.TAB_GUAJI;
    // Either kind of fight keeps the idle screen closed: one that `FightKeeper` holds, or a main
    // battle that runs in the layers.
    const isFighting = GuaJiDataCenter.isInFight || LayerManager.runningFight(GameConst.MATCH_TYPE_MAIN_BATTLE);
    if (!isHidden && isIdleTab && !isFighting) this.dispatchEvent(ModuleCommand.OPEN_GUA_JI_DIALOG);
  }

  private onCampaign(info: m_main_battle_info_toc): void {
    const { instance: campaign } = GuaJiDataCenter;
    // Read before the assignment below overwrites it; afterwards the comparison at the end would
    // find no change.
    const { auto_pass_status: statusBefore } = campaign;
    // The setter also sorts the rewards inside this message, by state and then by key.
    campaign.main_battle_info = info;
    const { auto_pass_status, auto_start_time, auto_reach_pass, auto_end_pass, auto_max_pass, mission_status } = info;
    // Copied out of the message because `onAutoPass` later changes the status and start time
    // alone, without a new campaign message.
    Object.assign(campaign, { auto_pass_status, auto_start_time, auto_reach_pass, auto_end_pass, auto_max_pass });
    campaign.mission_status = mission_status;
    // With a last pass of 40, pushing counts as ended at pass 40 but not at 39.
    GuaJiDataCenter.isAutoPassEnd = info.cur_pass >= auto_max_pass;
    if (GuaJiDataCenter.isAutoPassEnd) this.dispatchEvent(ModuleCommand.CLOSE_AUTO_PASS_DIALOG);
    // Dispatched once all fields are set, so that no listener sees the new pass beside the old
    // state of pushing.
    this.dispatchEvent(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
    // Automatic pushing may have ended while the line was cut.
    if (auto_pass_status !== statusBefore) this.dispatchEvent(ModuleCommand.UPDATE_AUTO_PASS_INFO);
  }

  /**
   * Brings only the status and the start time; the pass reached stays old until the campaign is
   * asked for again. That answer goes to `onCampaign`, which sends no request itself, so the two
   * can't call each other endlessly.
   */
  private onAutoPass({ auto_pass_status, auto_start_time }: m_main_battle_auto_pass_toc): void {
    Object.assign(GuaJiDataCenter.instance, { auto_pass_status, auto_start_time });
    this.dispatchEvent(ModuleCommand.UPDATE_AUTO_PASS_INFO);
    // Pushing has ended: ask which pass it has reached.
    if (auto_pass_status !== AutoPass.Running) GuaJiDataCenter.instance.m_main_battle_info_tos();
  }

  private onMissionStatus({ mission_status }: m_main_battle_mission_status_toc): void {
    GuaJiDataCenter.instance.mission_status = mission_status;
    this.dispatchEvent(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
  }

  /**
   * The field has the same name as in the message above but holds a key and a value, the mission
   * and its state, instead of a flag. The two are therefore kept apart in the data center.
   */
  private onMission({ mission_status }: m_main_battle_mission_info_toc): void {
    GuaJiDataCenter.instance.main_battle_mission_status = mission_status;
    this.dispatchEvent(ModuleCommand.UPDATE_MAIN_BATTLE_MISSION_STATUS);
  }

  private onChapters({ pass_status }: m_main_battle_chapter_info_toc): void {
    // In this message `pass_status` lists chapters, not passes.
    GuaJiDataCenter.instance.chapter_info_list = pass_status;
    this.dispatchEvent(ModuleCommand.UPDATE_GUAJI_CHAPTER_INFO);
  }

  private onIncome(info: m_hanging_info_toc): void {
    GuaJiDataCenter.instance.setHangingInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_GUA_JI_INFO);
  }

  /**
   * Shows a banner for the next pass, on the idle screen only. It isn't queued among the pop-ups, so nothing waits for it.
   */
  private announcePass(param?: { isDelay: boolean }): void {
    // Comes before the check of the tab, so it happens even if no banner is shown.
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_GUA_JI_UP_DIALOG);
    if (hooks.menu.openTab() !== MainIconConst.TAB_GUAJI) return;
    const { idlePass, curGuajiPass } = GuaJiDataCenter.instance;
    // After the very last pass, the banner names that one.
    const pass = idlePass?.id ?? curGuajiPass;
    // The pass is fixed by now: a banner that waits for the animation names this one, even if the
    // campaign moves on meanwhile.
    const open = () => new GuajiUpDialog().open(false, pass, false, false);
    if (param?.isDelay && SceneOverAnimation.isShown) engine.timer.once(smokeMs, this, open);
    else open();
  }

  /** Queues the idle rewards among the pop-ups. If they are already shown, they stay as they are. */
  private showIncome({ rewards_times: minutes, gains }: m_hanging_reward_toc, type: number): void {
    const goodVOList = GoodsVO.GetPItemToVos(gains);
    // The server counts minutes, but the dialog takes seconds under the same name: 90 minutes
    // become 5400.
    const income: IncomeParam = { rewards_times: 60 * minutes, goodVOList, type };
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_GUA_JI_REWARD_DIALOG, income, 0, this.hasOpen(GuajiRewardDialog));
  }

  private onPassReward({ pass, is_show_reward }: m_main_battle_fetch_pass_toc): void {
    // `pass` is the key of a row in the reward table here. The number of the pass that earns the
    // reward stands in the row's own `pass_id`.
    const row = ConfigManager.cfg_main_battle_fetchCache.get(pass);
    // With `is_show_reward` set, which is the default of the request, no dialog is opened here.
    if (row && !is_show_reward) TipsUtil.showRewardDialog(GoodsVO.parseRewards(row));
    // Ask which rewards are left.
    GuaJiDataCenter.instance.m_main_battle_info_tos();
  }

  /** Opens the panel of automatic pushing at the icon from which it was called. If it is already open, it moves there. */
  private openAutoPass(place: unknown): void {
    // Links have no icon to which the panel could move.
    const iconY = typeof place === 'number' ? place : 0;
    this.showLatest(GuajiAutoFightDialog, iconY, { isModal: false });
  }

  private openQuickFight(): void {
    const { instance: idle } = GuaJiDataCenter;
    // The player has now seen that there are quick fights to buy.
    idle.loginRedPoint = false;
    // `isAutoPass` is more than a test: if pushing runs or its reward waits, it opens a dialog
    // that says so. Call it only in answer to the player. The red point above is cleared in either
    // case.
    if (!idle.isAutoPass()) this.openDialog(GuajiQuickFightDialog2, null);
  }

  // ---- a box that gets full ----

  private warnOfFullBox(): void {
    const { max_duration: most, guaJiTime: seconds } = GuaJiDataCenter.instance;
    // The maximum is 0 until the server has told it, and any idle time would then look like a full
    // box. With a maximum of 36000 seconds, 32400 are still silent and 32401 bring the warning.
    // The idle time isn't capped, so it can pass the maximum, and the text then says that the
    // limit has been reached.
    if (most === 0 || roleState.myLevel <= 1 || seconds <= nearlyFull * most) return;
    const tip = `您的挂机收益${seconds > most ? '已' : '即将'}达到上限，请前往挂机界面领取`;
    // The tip waits its turn in the queue under this event, which `offerFullBox` answers.
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_GUAJI_REWARD_FULL_TIP_DIALOG, { tip });
  }

  private offerFullBox({ tip }: { tip: string }): void {
    const goThere = () => this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
    const alert = TipsUtil.showDialog(this, tip, '提示', goThere);
    // This is a general dialog and not one registered for the event, so the queue is cleared by
    // hand once it is removed, whether or not the player goes to the idle tab.
    alert?.once(EventType.REMOVED, this, () => PopUpWindows.clearPopUpWindows());
  }
}
