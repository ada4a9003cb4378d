/*
 * Shows the help for one kind of war, a page for each entry of `helpIds`, and the daily gift where
 * servers fight each other. `onOpen` settles which war it is, and the other methods read it from
 * there. Turning a page changes only `page`; `Refresh` then draws text, picture and gift button
 * anew, and takes the gift away once it can't be had.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { given, type None } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WarHelpDialogUI } from '#res/war/WarHelpDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import { stageTutorial } from '../../wars/stageTutorial.ts';
import { WarState } from '../../wars/WarState.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';

/** Explains a war, page by page. Where servers fight, those who help have a gift every day. */
export class WarHelpDialog extends WarHelpDialogUI {
  /**
   * Set in `onOpen`, which has to run before a page is turned or the gift is taken.
   */
  private war!: WarTypeVO;
  private page = 1;

  protected override addClick(): void {
    this.addOnClick(this, this.upBtn, () => this.turn(-1));
    this.addOnClick(this, this.nextBtn, () => this.turn(1));
    this.addOnClick(this, this.getBtn, this.takeGift);
    this.addOnClick(this, this.payGuideBtn, this.showBattle);
  }

  override onOpen(type: number | None): void {
    this.war = WarState.of(given(type) ?? GameConst.MATCH_TYPE_WAR).type;
    const { isCrossServer, showName } = this.war;
    this.titleTxt.text = `${isCrossServer ? showName : '城战'}助手`;
    this.payGuideBtn.visible = isCrossServer;
    // With a single page there is nothing to turn, so the arrows and the page number go.
    for (const part of [this.upBtn, this.pageTxt, this.nextBtn]) part.visible = this.war.helpIds.length > 1;
    this.showGift();
    this.Refresh();
  }

  private turn(step: number): void {
    // Keeps the page between 1 and the last: of 3 pages, a step on from page 3 stays at 3, and a
    // step back from page 1 stays at 1.
    this.page = Math.min(this.war.helpIds.length, Math.max(1, this.page + step));
    this.Refresh();
  }

  protected override Refresh(): void {
    const { page, war } = this;
    const { helpIds, isCrossServer, warType } = war;
    this.pageTxt.text = `${page}/${helpIds.length}`;
    this.upBtn.gray = page === 1;
    this.nextBtn.gray = page === helpIds.length;
    // Between servers the picture depends on the kind of war and is the same on each page;
    // otherwise every page has its own.
    this.iocn.skin = isCrossServer
      ? `${UrlConfig.CSGDWAR_UI_URL}crossrealmwar_help_${warType}.png`
      : `${UrlConfig.WAR_RES_URL}war_help_${page}.png`;
    this.desc.innerHTML = ConfigManager.cfg_game_descCache.get(helpIds[page - 1])?.desc ?? '';
    // As long as no claims are known, the gift counts as not taken.
    const isTaken = CsgdWarDataCenter.instance.of(warType).claims?.get_daily_gift ?? false;
    this.getBtn.disabled = isTaken;
    this.getBtn.label = isTaken ? '已领取' : '领 取';
    this.SetRedPoint(this.getBtn, !isTaken);
    // The test for visibility lets the height shrink only once; without it, each later refresh
    // would take the box's height off again.
    if (this.rewardBox.visible && !this.hasGift) this.leaveOutGift();
  }

  private showBattle(): void {
    if (stageTutorial(this.war.warType)) this.close();
    else TipsUtil.showTips('请完成当前引导后，再查看回放！');
  }

  // ---- the gift ----

  /** It can be taken only while the war is fought, which may end before the player's eyes. */
  private get hasGift(): boolean {
    return this.war.isCrossServer && CsgdWarDataCenter.instance.getIsStart(this.war.warType);
  }

  private leaveOutGift(): void {
    this.rewardBox.visible = false;
    this.fitHeight(this.height - this.rewardBox.height);
  }

  private showGift(): void {
    const goods = UIList.SetUIList(this, this.goodsList, GoodsItem);
    goods.SetSpace(12, 0);
    goods.array = GoodsVO.parseRewards(ConfigManager.cfg_wars_misc_config_VoCache.get('helper_reward') ?? {});
  }

  private takeGift(): void {
    const { panelEvent, warType } = this.war;
    // Nothing is marked as taken here: the button changes when a refresh finds the claim recorded.
    if (!SystemAccess.isSysOpen(panelEvent)) return;
    CsgdWarDataCenter.instance.m_csm_war_kill_fetch_tos(warType, CsgdWarDataCenter.CSGD_WAR_EVERDAY, 0);
  }
}
