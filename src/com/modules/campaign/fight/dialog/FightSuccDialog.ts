/*
 * Tells the player what a won pass of the campaign has brought, with his level, his experience and
 * the way to the next mission reward. The files of the fight's best hero are loaded along with the
 * screen; `initUI` then builds the head, the bar and the hint, and `onOpen` fills in the rest from
 * the goods it is given. On closing, the dialog notes that the scene has to change and asks for
 * it, unless it closed for a review or a level-up window comes first.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { showExperience } from '#modules/people/role/showExperience';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FightSuccUI } from '#res/fightsucc/FightSuccUI';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { Mission, missionHint } from '../../guaJi/campaignMission.ts';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';
import { addResultButtons, canReview, fitToRewards, reviewed, showResultButtons } from '../resultButtons.ts';
import { bestFighterOf } from '../statistics.ts';

/**
 * This dialog serves a single mode, so `onOpen` takes only the goods, and each call that needs a
 * match type gets this one.
 */
const matchType = GameConst.MATCH_TYPE_MAIN_BATTLE;

/** A won pass of the campaign: what it has brought, and how far the next reward is. */
export class FightSuccDialog extends FightSuccUI {
  /**
   * Both are built in `initUI` and must exist before `onOpen`, which calls `Refresh` first of all.
   */
  private head!: RoleHeadItem;
  private experience!: UIProgressBar;

  protected override initData(): void {
    // The best hero is known only from the fight itself, so his files are looked up here. Without
    // a best fighter, hero type 0 is asked for.
    const best = filesOfHero(bestFighterOf(matchType)?.heroType ?? 0);
    this.resName = [UrlConfig.FIGHT_RES, UrlConfig.FIGHT_SUCC_RES, best].flat();
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    this.head = this.headBox.addChild(new RoleHeadItem());
    this.experience = UIProgressBar.SetUIProgressBar(this, this.expProgressUI);
    this.showMission();
  }

  protected override addClick(): void {
    addResultButtons(this, () => matchType);
  }

  override onOpen(goods: readonly GoodsVO[]): void {
    this.Refresh();
    this.titleIcon.visible = goods.length > 0;
    showResultButtons(this, matchType, canReview(matchType));
    this.fightSuccTopIns.setMvpHeroInfo(matchType);
    fitToRewards(this, this.rewardPanel, goods.length);
    const list = this.rewardPanel.addChild(new CommonRewardList());
    // The size is read after `fitToRewards`, so that the list takes the panel as it is once fitted
    // to the number of goods.
    list.size(this.rewardPanel.width, this.rewardPanel.height);
    list.setData(goods);
  }

  /** Shows the role's level and experience. They may change after the result has opened. */
  protected override Refresh(): void {
    const { myHead, myHeadFrame, myLevel, vipLevel } = DataCenter;
    this.head.UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
    this.levelTxt.text = `Lv.${myLevel}`;
    showExperience(this.experience);
  }

  /** Shows how many passes are left until the campaign's mission is done, or that its reward waits. */
  private showMission(): void {
    const { main_battle_mission_status: mission, curPass } = GuaJiDataCenter.instance;
    const isOpen = SystemAccess.isOpen(PanelEventConstants.NEW_MAIN_BATTLE_REWARD);
    const row = ConfigManager.cfg_main_battle_missionCache.get(mission.key);
    // No hint is written when all missions are done, when the reward feature isn't open yet, or
    // when the table has no row for the mission.
    if (mission.val === Mission.AllDone || !isOpen || !row) return;
    UIHTMLDiv.SetUIHTMLDiv(this.htmlRewardTip, 22, '#ffead4', 4, 'center');
    // With a limit of 20 and 17 as the current pass, the hint is made for 3 passes.
    this.htmlRewardTip.innerHTML = ColorUtil.lighten(missionHint(row, row.pass_limit - curPass));
  }

  /** Lets the scene change to the next pass. If the player has reached a new level, that is shown first. */
  protected override onClosed(type?: string): void {
    // Closed for a review, the dialog leaves the scene as it is: neither is the change noted nor
    // the event sent.
    if (type === reviewed) return;
    // Both values are set before the event goes out, so that its listeners find them. If a
    // level-up window is waiting, they stay set, but no event is sent from here.
    GuaJiDataCenter.isNeedChangeScene = true;
    GuaJiDataCenter.changeSceneType = matchType;
    const hasNewLevel = PopUpWindows.HasPopUpWindow(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG);
    if (!hasNewLevel) this.dispatchEvent(ModuleCommand.CHECK_FIGHT_CHANGE_SCENE);
  }
}
