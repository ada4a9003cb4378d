import { preloadPlace } from '#battle/preloadFight';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { ResManager } from '#core/ResManager';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import { reasonOf } from '#engine/core/faults';
import { Point } from '#engine/geom/Point';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MainIconOnlineRewardView } from '#modules/rewards/onlineReward/MainIconOnlineRewardView';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HandEff, isStoryAhead } from '#modules/start/guide/HandEff';
import { iconHooks } from '#modules/start/icons/iconHooks';
import { GuaJiPanelUI } from '#res/guaJi/GuaJiPanelUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { drawReading } from '#ui/dialogs/drawReading';
import { entryWidgets } from '#ui/entryWidgets';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { keepToEdges } from '#world/keepToEdges';
import { FightDataCenter } from '../../fight/FightDataCenter.ts';
import { TowerBattleMap } from '../../towerBattle/TowerBattleMap.ts';
import { Mission } from '../campaignMission.ts';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { GuaJiMap } from '../parade/GuaJiMap.ts';
import { GuajiTalkView } from '../parade/GuajiTalkView.ts';
import { preloadPass } from '../preloadPass.ts';
import { QuickFightPrivilege } from '../quickFightPrivileges.ts';
import { flyIncome } from '../view/flyIncome.ts';
import { IncomeBox } from '../view/IncomeBox.ts';
import { MainBattleRewardView } from '../view/MainBattleRewardView.ts';
import { MainBattleVipView } from '../view/MainBattleVipView.ts';
import type { GuaJiMap2 } from '../walk/GuaJiMap2.ts';

/** Drawn below all dialogs, above the stage of the fights. */
const order = -2;
/** The height at the bottom that the parade leaves to the rest of the screen. */
const footHeight = 300;
const iconsY = 120;
const tipsAboveFoot = 354;
/** The height of a hero in the parade. */
const figureHeight = 155;
/** The last VIP level that is given as a present for the role's level. */
const mostGivenVip = 6;
/** The place of the notice about VIP levels: above the mission's text, but away from its bar. */
const noticePlace = [124, -51] as const;
const boxClickMs = 1500;
const fightClickMs = 1000;
const preloadStepMs = 500;
const askAgainMs = 20_000;
/** The item whose tip tells of the privileges for quick fights. */
const quickFightCard = 60_010_001;
/** Index of the page with ways to become stronger in the strength guide. The first page tells what opens next. */
const waysToGrow = 2;

const campaignOf = () => GuaJiDataCenter.instance;
type PassRow = ConfigManager.cfg_main_battle;

/** The idle screen: the heroes on their way, what they have earned, and the next fight of the campaign. */
export class GuaJiDialog extends GuaJiPanelUI {
  static override readonly wideLayout: WideLayout = { isPlace: true };

  private parade: GuaJiMap | GuaJiMap2 | null = null;
  /** The chapter of the tower game, where that is the idle scene. */
  private tower: TowerBattleMap | null = null;
  private chapterBar!: UIProgressBar;

  protected override initData(): void {
    this.resName = [
      UrlConfig.GUA_JI_RES,
      ...(GuaJiDataCenter.useGuaJi_P6_Old ? GuaJiMap.firstPictures : []),
      ...(GuaJiDataCenter.useGuaJi_Tower ? TowerBattleMap.firstPictures : []),
    ];
    this.isFullScreen = this.isChangeTopGoodsShow = this.mouseThrough = true;
  }

  protected override initUI(): void {
    this.chapterBar = UIProgressBar.SetUIProgressBar(this, this.fightProgressUI, '已通关 {0}/{1}');
    if (GuaJiDataCenter.useGuaJi_P6_Old) this.parade = this.guaji.addChild(new GuaJiMap());
    if (GuaJiDataCenter.useGuaJi_P6_SLG) this.loadWalk();
    if (GuaJiDataCenter.useGuaJi_Tower) this.addTower();
    const icons = this.addChild(iconHooks.createIdleIcons(false));
    icons.right = 0;
    icons.top = iconsY + GlobalConfig.excursion_y;
    const tips = this.addChild(iconHooks.createIdleTips());
    tips.centerX = 0;
    tips.bottom = tipsAboveFoot;
    const box = new IncomeBox(this);
    this.addOnClick(box, this.effBox, box.claim, EventType.CLICK, null, boxClickMs);
    this.addEventListener(ModuleCommand.UPDATE_GUA_JI_INFO, box, box.update);
    this.showMission();
    MainIconOnlineRewardView.addOnlineRewardView(this.goodOnlineBox);
    this.updateRecharge();
    keepToEdges(this);
    this.resize();
    this.updateCampaign();
  }

  private addTower(): void {
    const tower = this.guaji.addChild(new TowerBattleMap());
    const show = () => tower.showCurrent();
    this.tower = tower;
    if (GlobalConfig.isYeGame) {
      tower.spread();
      // The bottom of the screen is as wide as the land above it.
      this.bg.left = this.bg.right = tower.panel.left;
    }
    drawReading(tower, show, show);
  }

  /**
   * Loads the walk over the world map, whose script is big: only players who have it as their idle scene get it. If it
   * can't be loaded, it is tried again.
   */
  private async loadWalk(): Promise<void> {
    try {
      const { GuaJiMap2 } = await import('../walk/GuaJiMap2.ts');
      if (this.destroyed) return;
      this.parade = this.guaji.addChild(new GuaJiMap2());
      this.resize();
      this.parade.onOpen();
    } catch (error) {
      console.error(`The land behind the idle screen can't be loaded: ${reasonOf(error)}`);
      if (!this.destroyed && !this.parade) this.timer.once(askAgainMs, this, this.loadWalk);
    }
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFight, this.onClickFight, EventType.CLICK, null, fightClickMs);
    this.addOnClick(this, this.btnQuickFight, () => this.dispatchEvent(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG));
    this.addOnClick(this, this.historyBtn, this.askForLineUps);
    const opened = [
      [this.dropOutBtn, ModuleCommand.OPEN_GUAJI_DROP_OUT_DIALOG],
      [this.btnShop, ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG],
    ] as const;
    for (const [button, event] of opened) this.addOnClick(this, button, () => this.dispatchEvent(event));
    this.addOnClick(this, this.btnShow, () =>
      this.dispatchEvent(ModuleCommand.OPEN_STRONG_DIALOG, { child_id: waysToGrow }),
    );
    this.addOnClick(this, this.guozhanbtn, () => this.dispatchEvent(ModuleCommand.GO_TO_WAR));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_MAIN_BATTLE_INFO, this, this.updateCampaign);
    this.addEventListener(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, this, this.updateRecharge);
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.resize);
    this.addEventListener(ModuleCommand.BTN_FIGHT_HAND_EFF, this, () => this.pointAtFight(true));
    this.addEventListener(ModuleCommand.GUIDE_OPEN_DIALOG, this, () => this.pointAtFight(GuideConst.isTaskEffect));
    this.addEventListener(ModuleCommand.GUA_JI_TOWER_AWARD, this, this.onBeaten);
    this.addEventListener(ModuleCommand.WAR_ROLE_MAO_PAO_ADD, this, this.onTalk);
  }

  override onOpen(): void {
    if (!campaignOf().main_battle_info) campaignOf().m_main_battle_info_tos();
    this.dispatchEvent(ModuleCommand.CLOSE_GUA_JI_WROLD_MAP_DIALOG);
    this.dispatchEvent(ModuleCommand.CLOSE_LAST_OPEN_MAIN);
    this.zOrder = order;
    this.parade?.onOpen();
    this.tower?.showCurrent();
    // After a chapter, the player can go on to the next city.
    this.dispatchEvent(ModuleCommand.ENTERED_AUTO_FIGHT);
  }

  /** Shows the mission and, above it, the notice about the next VIP level. */
  private showMission(): void {
    if (roleState.vipLevel < mostGivenVip) this.goodFightBox.addChild(new MainBattleVipView()).pos(...noticePlace);
    this.goodFightBox.addChild(new MainBattleRewardView());
  }

  private resize(): void {
    this.y = 0;
    this.height = this.relativeHeight;
    this.guaji.height = this.relativeHeight - footHeight;
    this.parade?.size(this.guaji.width, this.guaji.height);
    if (this.parade instanceof GuaJiMap) this.parade.hangSky(this.offsetY);
    // In wide windows the map of the campaign fills the whole window.
    else if (GlobalConfig.isYeGame) this.parade?.size(this.relativeWidth, this.relativeHeight).pos(this.offsetX, 0);
  }

  /** Updates everything that has to do with paying, which some players see only after some time. */
  private updateRecharge(): void {
    const { showRecharge } = GlobalConfig;
    this.btnShow.visible = this.btnQuickFight.visible = showRecharge;
    if (showRecharge && this.entryBox.numChildren === 0) {
      // The highest stands left: on the others, the time until an attack would cover their first words.
      const entries = entryWidgets.toSorted((a, b) => b.height - a.height);
      for (const { create } of entries) this.entryBox.addChild(create()).showTask();
    }
    this.showShop();
  }

  protected override Refresh(): void {
    this.showShop();
    if (campaignOf().main_battle_info) this.updateButtons();
  }

  /** The shop takes the place of the campaign's missions once all of them are done. */
  private showShop(): void {
    const { main_battle_mission_status: mission } = campaignOf();
    this.btnShop.visible = GlobalConfig.showRecharge && mission.val === Mission.AllDone;
  }

  // ---- the campaign ----

  /** Starts a new parade if the next pass lies in another land. */
  private marchOn(): void {
    if (!(this.parade instanceof GuaJiMap) || !this.parade.isLeft) return;
    this.parade.destroy();
    this.parade = this.guaji.addChildAt(new GuaJiMap(), 0);
    this.resize();
    this.parade.onOpen();
  }

  private updateCampaign(): void {
    const campaign = campaignOf();
    if (!campaign.main_battle_info) return;
    this.marchOn();
    const { curGuajiPass } = campaign;
    const won = ConfigManager.cfg_main_battleCache.get(campaign.isNeedNewChapter ? curGuajiPass : curGuajiPass - 1);
    // After the very last pass, that one stays on the screen.
    const next = campaign.main_battle ?? won;
    if (!next) {
      console.error(`<<<<<<<<<没有关卡${curGuajiPass}配置`);
      return;
    }
    const name = won?.group === next.group ? won.name : next.name.split('·')[0];
    this.txtTitle.text = `第${next.group}章 ${name}`;
    this.txtSubTitle.text = '挂机奖励';
    this.showRates(won ?? next);
    this.chapterBar.SetValue(campaign.getGroupCurProgress(), GuaJiDataCenter.getGroupMaxProgress(next.id));
    this.updateButtons();
    if (!campaign.hasNextPass || campaign.isNeedNewChapter) return;
    // The next tap may open the line-up, which shows this place.
    preloadPlace(next.scenename);
    this.timer.once(preloadStepMs, this, this.preload, [next]);
  }

  /** Loads the files of the next fight as soon as nothing else is loading. */
  private preload(next: PassRow): void {
    if (ResManager.checkIsFreeNet()) preloadPass(next);
    else this.timer.once(preloadStepMs, this, this.preload, [next]);
  }

  /** Shows the yield of a minute. */
  private showRates(pass: PassRow): void {
    const rates = GoodsVO.parseRewards(pass, 'guaji_reward_');
    const icons: Image[] = [this.txt_img_1, this.txt_img_2, this.txt_img_3, this.txt_img_4];
    const labels: Label[] = [this.txt_1, this.txt_2, this.txt_3, this.txt_4];
    for (const [index, icon] of icons.entries()) {
      const rate = rates[index];
      icon.skin = rate ? UrlConfig.getGoodsIconByTypeId(rate.typeId) : '';
      labels[index].text = rate ? `${rate.num}/m` : '';
    }
  }

  private updateButtons(): void {
    this.btnFight.visible = campaignOf().hasNextPass;
    this.btnFight.label = this.fightLabel;
    this.guozhanbtn.visible = SystemAccess.isOpen(PanelEventConstants.WAR);
    this.updateRedPoints();
  }

  private get fightLabel(): string {
    const { needLevel, isNeedNewChapter, mission_status, main_battle: next } = campaignOf();
    if (needLevel > roleState.myLevel) return `${needLevel}级挑战`;
    if (isNeedNewChapter) return '解锁城池';
    return mission_status || !next ? '攻击城池' : missionOf(next);
  }

  private updateRedPoints(): void {
    const { GUA_JI } = PanelEventConstants;
    const { FIGHT_START_RED_POINT, QUICK_FIGHT_RED_POINT } = GuaJiDataCenter;
    this.SetRedPoint(this.btnFight, RedPointMgr.ins.getRedNum(GUA_JI, FIGHT_START_RED_POINT) > 0);
    this.SetRedPoint(this.btnQuickFight, RedPointMgr.ins.getRedNum(GUA_JI, QUICK_FIGHT_RED_POINT) > 0);
    this.SetRedPoint(this.guozhanbtn, RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.WAR));
  }

  // ---- clicks ----

  private onClickFight(): void {
    if (isStoryAhead()) return;
    const campaign = campaignOf();
    const { main_battle: next } = campaign;
    this.pointAtFight(false);
    if (campaign.isAutoPass() || !next) return;
    if (next.need_level > roleState.myLevel) {
      this.offerLevels();
    } else if (campaign.isNeedNewChapter) {
      if (!campaign.isCityDue || !this.openMap()) campaign.m_main_battle_next_tos();
    } else if (campaign.mission_status) {
      startFight(next);
    } else {
      TipsUtil.showTips(`需要将${missionOf(next)}`);
      SystemAccess.gotoSystemPanel(next.link);
    }
  }

  /** Points to the button of the next fight for a task that wants it. Guides have hands of their own. */
  private pointAtFight(isWanted: boolean): void {
    GuideConst.isTaskEffect = isWanted && !GuideMgr.ins.isGuideing;
    if (GuideConst.isTaskEffect) HandEff.addEff(this.btnFight);
    else HandEff.removeEff(this.btnFight);
  }

  /**
   * For a player whose level is too low: offers quick fights, which bring experience, or the privilege for more of them.
   */
  private offerLevels(): void {
    const isPrivileged = PaymentDataCenter.instance.isPrivilegeOpen(QuickFightPrivilege.Everybody);
    const isOffered = GlobalConfig.showRecharge;
    if (isOffered && campaignOf().quick_times.key > 0) this.dispatchEvent(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
    else if (isPrivileged || !isOffered) TipsUtil.showTips('等级不足，请提升等级');
    else TipsUtil.ShowGoodsVoToTips(GoodsVO.GetVoByTypeId(quickFightCard), true);
  }

  /** Opens the map on which the next city falls. Returns whether there is one. */
  private openMap(): boolean {
    return DispatchManager.dispatchEvent(ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG);
  }

  private askForLineUps(): void {
    const campaign = campaignOf();
    // After the very last pass, the line-ups that won this one.
    const pass = campaign.idlePass?.id ?? campaign.curGuajiPass;
    campaign.m_recommend_lineup_info_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, pass);
  }

  // ---- what happens in the parade ----

  private onBeaten(x: number, y: number): void {
    const box = this.globalToLocal(this.effBox.localToGlobal(new Point(50, 50)));
    flyIncome(this, this.fromParade(x, y), box);
  }

  private onTalk(_speaker: number, x: number, y: number, text: string): void {
    // The bubble stands among the heroes, below all icons.
    const bubble = this.guaji.addChild(new GuajiTalkView());
    const head = this.fromParade(x, y - figureHeight);
    bubble.setDesc(text);
    bubble.pos(head.x + 20, head.y - bubble.height);
  }

  protected override onClosed(type?: string): void {
    GuideConst.isTaskEffect = false;
    super.onClosed(type);
  }

  private fromParade(x: number, y: number): Point {
    const place = new Point(x, y);
    if (this.parade) return this.globalToLocal(this.parade.showLayer.localToGlobal(place));
    return GuaJiDataCenter.useGuaJi_Q5 ? this.globalToLocal(place) : place;
  }
}

/** The text of the mission that a pass asks for. */
const missionOf = ({ event_name, max_progress, event_condition }: PassRow) =>
  StringUtil.Format(event_name, max_progress, event_condition);

function startFight(pass: PassRow): void {
  const { scenename, name: targetname } = pass;
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, {
    scenename,
    targetname,
    finishevent: ModuleCommand.OPEN_FIGHT_RESULT_DIALOG,
    is_show_skip: campaignOf().curPass >= MiscConst.main_battle_quick_fight_pass,
  });
  // The files may have been dropped since the screen has opened. Those of the line-up are already being loaded.
  preloadPass(pass);
}
