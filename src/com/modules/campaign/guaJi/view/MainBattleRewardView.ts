import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HandEff } from '#modules/start/guide/HandEff';
import { MainBattleRewardViewUI } from '#res/guaJi/MainBattleRewardViewUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Mission, missionHint } from '../campaignMission.ts';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';

type MissionRow = ConfigManager.cfg_main_battle_mission;

const hintMs = 5000;
const bobbing = { height: 8, ms: 500 };
/** Heroes are scaled down to the size of an item. */
const figureScale = 0.6;
/** Where a figure flies in from, relative to its place, and how long it takes. */
const flight = { x: 170, y: 120, restMs: 1000, ms: 600 };
/** Room around the words of a hint, and the smallest bubble. */
const bubble = { margin: 28, least: 88 };

/** The ground below one line of the mission. */
const descHeight = 30;

/** The campaign's present mission: its reward, and how many passes are left. A tap claims it, or tells what it wants. */
export class MainBattleRewardView extends MainBattleRewardViewUI {
  private bar!: UIProgressBar;
  /** The light around a reward that can be taken, and the hand that points to it. */
  private light?: Sprite;
  private hand?: HandEff | null;
  private figure!: T8AnimationGrp | null;
  /** The item that the player has just claimed, until its reward was shown; 0 for none. */
  private claimed!: number;

  protected override initData(): void {
    this.figure = null;
    this.claimed = 0;
  }

  protected override initUI(): void {
    this.visible = false;
    this.bar = UIProgressBar.SetUIProgressBar(this, this.progressBar);
    this.goodUI.mouseEnabled = false;
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc, 18, ColorUtil.FONT_WHITE, 4, 'center');
    UIHTMLDiv.SetUIHTMLDiv(this.htmlTips, 20, '#5f4242', 13);
    TweenUtil.onUpDown(this.imgBigInfo, bobbing.height, bobbing.ms);
    GuaJiDataCenter.instance.m_main_battle_mission_info_tos();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_MAIN_BATTLE_MISSION_STATUS, this, this.updateView);
    this.addEventListener(ModuleCommand.LEVEL_UP, this, this.updateView);
    this.addEventListener(ModuleCommand.UPDATE_MAIN_BATTLE_INFO, this, this.onPass);
    for (const event of SystemAccess.systemsOpenOn) this.addEventListener(event, this, this.onOpening);
    this.addEventListener(ModuleCommand.GUIDE_FLY_MODEL, this, this.flyIn);
    // The bubble of a speaking hero has the same place as the hint.
    this.addEventListener(ModuleCommand.WAR_ROLE_MAO_PAO_ADD, this, this.hideHint);
    this.addEventListener(ModuleCommand.CLOSED_COMMON_REWARD_TIP_DIALOG, this, this.openChest);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.claimOrTell);
  }

  private get row(): MissionRow | undefined {
    return ConfigManager.cfg_main_battle_missionCache.get(GuaJiDataCenter.instance.main_battle_mission_status.key);
  }

  private get isReady(): boolean {
    return GuaJiDataCenter.instance.main_battle_mission_status.val === Mission.Ready;
  }

  private get passesLeft(): number {
    return Math.max(0, (this.row?.pass_limit ?? 0) - GuaJiDataCenter.instance.curPass);
  }

  private updateView(): void {
    const { row } = this;
    const isAllDone = GuaJiDataCenter.instance.main_battle_mission_status.val === Mission.AllDone;
    const isOpen = SystemAccess.isOpen(PanelEventConstants.NEW_MAIN_BATTLE_REWARD);
    this.visible = row !== undefined && !isAllDone && isOpen;
    if (!row || !this.visible) return;
    this.showReward(row);
    this.showProgress();
    this.showHint();
  }

  /** Missions may have opened with the player's new level or pass. */
  private onOpening(): void {
    if (!this.visible) this.updateView();
  }

  private onPass(): void {
    this.showProgress();
    const { val } = GuaJiDataCenter.instance.main_battle_mission_status;
    // The server tells only when asked that a mission is done.
    if (this.row && val === Mission.Running && this.passesLeft === 0)
      GuaJiDataCenter.instance.m_main_battle_mission_info_tos();
  }

  /** As a picture or a figure where the mission has one, else as its item. */
  private showReward({ show_img, show_profile, show_title, ...row }: MissionRow): void {
    this.titleImg.skin = show_title && `${UrlConfig.GUA_JI_URL}${show_title}.png`;
    const hasFigure = !show_img && show_profile !== '';
    this.imgBigInfo.visible = show_img !== '';
    this.showModel.visible = this.modelBg.visible = hasFigure;
    this.goodUI.visible = !show_img && !hasFigure;
    if (show_img) this.imgBigInfo.skin = `${UrlConfig.GUA_JI_URL}${show_img}.png`;
    else if (hasFigure) this.showFigure(show_profile);
    else this.goodUI.SetGoodsVoData(GoodsVO.parseRewards(row)[0] ?? null);
  }

  private showFigure(skin: string): void {
    this.figure ??= GameUtil.createT8AnimationGrpEmpty(this.showModel, 0, 0, figureScale);
    GameUtil.getActionSkin2(skin, this.figure);
  }

  private showProgress(): void {
    const { row, isReady } = this;
    if (!row) return;
    this.bar.SetValue(GuaJiDataCenter.instance.curPass, row.pass_limit);
    this.htmlDesc.innerHTML = row.desc;
    this.imgDescBg.height = Math.max(descHeight, this.htmlDesc.contextHeight + 8);
    this.htmlDesc.visible = this.progressBar.visible = this.imgDescBg.visible = !isReady;
    this.btnReward.visible = isReady;
    this.SetRedPoint(this.goodUI, isReady);
    this.callToClaim(isReady);
  }

  private callToClaim(isReady: boolean): void {
    this.lightButton(this.btnReward, isReady);
    if (isReady) {
      this.light ??= this.ShowEffectCenter('pssreward_lingqu', this.goodUI, true);
      this.hand ??= HandEff.addEff(this.btnReward, 20, 10);
      return;
    }
    this.light?.destroy();
    this.hand?.destroy();
    this.light = this.hand = undefined;
  }

  /** A guide has spoken of a figure that can be won: lets this figure fly from its place to the mission. */
  private flyIn(): void {
    const { x, y } = this.showModel;
    GuideMgr.ins.hideAllHand();
    const hasFrame = this.modelBg.visible;
    this.showModel.visible = true;
    this.modelBg.visible = false;
    this.showModel.pos(x + flight.x, y + flight.y).scale(1.2);
    const onComplete = () => {
      this.modelBg.visible = hasFrame;
      GuideMgr.ins.startGuide();
    };
    Tween.to(this.showModel, { x, y, scaleX: 1, scaleY: 1 }, flight.ms, { delay: flight.restMs, onComplete });
  }

  private claimOrTell(): void {
    if (this.isReady) {
      this.claimed = GoodsVO.parseRewards(this.row!)[0]?.typeId ?? 0;
      GuaJiDataCenter.instance.m_main_battle_mission_fetch_tos(this.row!.id);
      // Ask for the next mission.
      GuaJiDataCenter.instance.m_main_battle_mission_info_tos();
      return;
    }
    TipsUtil.showTips(`再通关${this.passesLeft}关可领取`);
    this.showHint();
  }

  /** Opens the reward at once if it is a chest to choose from, so that the player needn't look for it in the bag. */
  private openChest(goods: readonly GoodsVO[]): void {
    if (!goods.some(({ typeId }) => typeId === this.claimed)) return;
    const [chest] = GoodsManager.instance.GetGoodsByTypeId(this.claimed) ?? [];
    this.claimed = 0;
    if (chest?.kind === ItemConst.COST_SELECT_BOX) TipsUtil.ShowGoodsVoToTips(chest, true);
  }

  /** Shows the hint beside the reward for some time. */
  private showHint(): void {
    const { row, passesLeft, tips, htmlTips } = this;
    const hint = row ? missionHint(row, passesLeft) : '';
    tips.visible = hint !== '';
    if (!hint) return;
    htmlTips.innerHTML = hint;
    const { contextHeight: height } = htmlTips;
    this.imgTips.height = Math.max(bubble.least, height + bubble.margin);
    htmlTips.y = (this.imgTips.height - height) / 2;
    this.timer.once(hintMs, this, this.hideHint);
  }

  private hideHint(): void {
    this.tips.visible = false;
  }
}
