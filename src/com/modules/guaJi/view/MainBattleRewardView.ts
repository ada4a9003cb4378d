/*
 * Draws the mission that GuaJiDataCenter holds and claims it on a tap. The view starts hidden and
 * asks the server for the mission; when UPDATE_MAIN_BATTLE_MISSION_STATUS comes, updateView
 * decides whether to show it and fills reward, progress and hint. A change of the campaign redraws
 * the progress alone. Whether the reward is ready is read from the state the server sent, not
 * worked out from the passes left.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { MainBattleRewardViewUI } from '#res/guaJi/MainBattleRewardViewUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/TipsUtil';
import { UIHTMLDiv } from '#ui/UIHTMLDiv';
import { UIProgressBar } from '#ui/UIProgressBar';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';

/** States of the campaign's mission. */
const Mission = { Running: 0, Ready: 1, AllDone: 2 } as const;
type MissionRow = ConfigManager.cfg_main_battle_mission;

const hintMs = 5000;
/** Room around the words of a hint, and the smallest bubble. */
const bubble = { margin: 40, least: 100 };

/** The campaign's present mission: its reward, and how many passes are left. A tap claims it, or tells what it wants. */
export class MainBattleRewardView extends MainBattleRewardViewUI {
  private bar!: UIProgressBar;
  private figure!: T8AnimationGrp | null;

  protected override initData(): void {
    this.figure = null;
  }

  protected override initUI(): void {
    this.visible = false;
    this.bar = UIProgressBar.SetUIProgressBar(this, this.progressBar);
    this.goodUI.mouseEnabled = false;
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc, 18, ColorUtil.FONT_WHITE, 4, 'center');
    UIHTMLDiv.SetUIHTMLDiv(this.htmlTips, 20, '#5f4242', 13);
    GuaJiDataCenter.instance.m_main_battle_mission_info_tos();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_MAIN_BATTLE_MISSION_STATUS, this, this.updateView);
    // A new level can open the system that updateView asks about.
    this.addEventListener(ModuleCommand.LEVEL_UP, this, this.updateView);
    this.addEventListener(ModuleCommand.UPDATE_MAIN_BATTLE_INFO, this, this.showProgress);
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
    // With pass_limit 30 and curPass 27 this gives 3; past the limit it stays at 0.
    return Math.max(0, (this.row?.pass_limit ?? 0) - GuaJiDataCenter.instance.curPass);
  }

  private updateView(): void {
    const { row } = this;
    const isAllDone = GuaJiDataCenter.instance.main_battle_mission_status.val === Mission.AllDone;
    const isOpen = GameUtil.isSysOpen(PanelEventConstants.NEW_MAIN_BATTLE_REWARD, 0, false);
    this.visible = row !== undefined && !isAllDone && isOpen;
    if (!row || !this.visible) return;
    this.showReward(row);
    this.showProgress();
    this.showHint();
  }

  /** As a picture or a figure where the mission has one, else as its item. */
  private showReward({ show_img, show_profile, ...row }: MissionRow): void {
    // A picture wins over a figure, and the item is shown only when both are empty; of its rewards
    // only the first appears.
    const hasFigure = !show_img && show_profile !== '';
    this.imgBigInfo.visible = show_img !== '';
    this.showModel.visible = hasFigure;
    this.goodUI.visible = !show_img && !hasFigure;
    if (show_img) this.imgBigInfo.skin = `${UrlConfig.GUA_JI_URL}${show_img}.png`;
    else if (hasFigure) this.showFigure(show_profile);
    else this.goodUI.SetGoodsVoData(GoodsVO.parseRewards(row)[0] ?? null);
  }

  private showFigure(skin: string): void {
    // Made at the first mission with a figure and used again for later ones, which only change its
    // skin.
    this.figure ??= GameUtil.createT8AnimationGrpEmpty(this.showModel);
    GameUtil.getActionSkin2(skin, this.figure);
  }

  private showProgress(): void {
    const { row, isReady } = this;
    // UPDATE_MAIN_BATTLE_INFO calls this directly and can come before the mission is known, so the
    // check in updateView isn't enough.
    if (!row) return;
    this.bar.SetValue(GuaJiDataCenter.instance.curPass, row.pass_limit);
    this.htmlDesc.innerHTML = isReady ? ColorUtil.GetColorHtml('可领取', ColorUtil.FONT_GREEN) : row.desc;
    this.progressBar.visible = this.imgDescBg.visible = !isReady;
    this.btnReward.visible = isReady;
    this.SetRedPoint(this.goodUI, isReady);
  }

  private claimOrTell(): void {
    if (this.isReady) {
      // A tap needs a visible view, and updateView shows it only when there is a row.
      GuaJiDataCenter.instance.m_main_battle_mission_fetch_tos(this.row!.id);
      return;
    }
    TipsUtil.showTips(`再通关${this.passesLeft}关可领取`);
    this.showHint();
  }

  /** For a while, beside the reward. */
  private showHint(): void {
    const { show_tips: hint = '' } = this.row ?? {};
    const { passesLeft: left, tips, htmlTips } = this;
    tips.visible = hint !== '';
    if (!hint) return;
    // With 3 passes left, the first pass mark in the hint becomes 3. With none left, only the part
    // from the last font tag on is kept behind the new words, so the configured hint has to
    // contain such a tag.
    htmlTips.innerHTML =
      left > 0 ? hint.replace('|pass|', String(left)) : `可领取${hint.slice(hint.lastIndexOf('<font'))}`;
    // Measured after the text is set, because the bubble grows with it: a height of 50 gives a
    // bubble of 100 and y 20, a height of 80 gives 120 and y 15.
    const { contextHeight: height } = htmlTips;
    this.imgTips.height = Math.max(bubble.least, height + bubble.margin);
    htmlTips.y = (this.imgTips.height - height) / 2 - 5;
    this.timer.once(hintMs, this, this.hideHint);
  }

  private hideHint(): void {
    this.tips.visible = false;
  }
}
