/*
 * Drives the scene around the national war's map: a WarScreen does the map itself, and the class
 * here keeps the buttons, their red points, the fight count and the king war countdown in step
 * with it. Opening asks the server for the fights; the answer arrives as an event, replaces
 * `fights` and asks for a refresh. Whether the buttons are unfolded is a flag in the data centre,
 * so it isn't bound to one dialog, while `isFolded` tells that the slide to the edge has ended.
 * `initUI` must have built the screen before a city can be shown or anything refreshed.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState, secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil } from '#core/util/DateUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { CommonForeverPrivilegeItem } from '#modules/shop/foreverPrivilege/CommonForeverPrivilegeItem';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarSceneDialogUI } from '#res/worldScene/WarSceneDialogUI';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { returnToTab } from '#ui/dialogs/mainPlace';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { KingWarState } from '../../kingWar/KingWarState.ts';
import { landFiles } from '../../wars/landFiles.ts';
import { tellIfGreaterWar } from '../../wars/obstacles.ts';
import { WarScreen } from '../../wars/WarScreen.ts';
import { warsHooks } from '../../wars/warsHooks.ts';
import { FightNews } from '../FightNews.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import { fightsOf, isOver } from '../WarFightHelpVO.ts';
import type { m_war_fight_help_toc, p_war_fight_help } from '../warMessages.ts';

const { WAR } = PanelEventConstants;
/**
 * Sub ids of the red points under WAR. Four of them are summed up on the camp button;
 * RED_CITY_RAWARD marks the manor button alone.
 */
const { RED_BOX, RED_CITY, RED_CITY_RAWARD, RED_KILL, RED_SPECIALTY } = WarDataCenter;
/** Sub id of the opening rule for the buttons beside the map. */
const duties = 2;
/** What the server grants new players in this war. */
const newcomersBonus = '新手期间部队移动速度提升1000% <br/>部队休整时间减少70%';
const foldMs = 300;
/**
 * Taken off the box's distance to the right edge, so the box moves outwards: a distance of 10
 * becomes -110.
 */
const foldedBy = 120;
/**
 * A function, so that the instance is fetched at each use and not while the module loads.
 */
const war = () => WarDataCenter.instance;

/** The land of the national war: the player sends his teams from here, and finds everything else about the war. */
export class WarWorldSceneDialog extends WarSceneDialogUI {
  static override readonly wideLayout: WideLayout = { isPlace: true };
  private screen!: WarScreen;
  /** Where the buttons beside the map stand when they aren't folded away to its edge. */
  private unfoldedRight!: number;
  /**
   * Stays false while the box slides, in either direction, because Refresh hides the box as soon
   * as this is true.
   */
  private isFolded = false;
  /** The player has come for a certain city. */
  private hasGoal = false;
  /**
   * The fights as last told, replaced as a whole by each message. Entries may have ended since, so
   * whoever counts them must filter.
   */
  private fights: readonly p_war_fight_help[] = [];

  protected override initData(): void {
    this.resName = landFiles(GameConst.MATCH_TYPE_WAR);
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    // Both options are functions, so the screen can ask for the guide's state of the moment. A
    // home of 0 means that the war tutorial names no city.
    this.screen = new WarScreen(this, GameConst.MATCH_TYPE_WAR, {
      isLocked: () => GuideConst.isWorldScene,
      home: () => (GuideConst.isWar ? war().getMyNearBornCity() : 0),
    });
    // Has to be read before the first fold moves the box, or the folded place would be taken for
    // the unfolded one.
    this.unfoldedRight = this.btnBox.right!;
    this.tongYiBtn.visible = !GlobalConfig.is_ios_shenhe;
    CommonForeverPrivilegeItem.newInstance(this.privilegeBox, ForeverPrivilegeVo.FOREVER_PRIVILEG_GRAIN, 0, 0, 0.72);
    // With no duration the box goes to the place that the stored flag asks for, without a slide
    // the player would see.
    this.fold(0);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    const opens = (button: Button, event: keyof typeof ModuleCommand) =>
      this.addOnClick(this, button, () => this.dispatchEvent(event));
    opens(this.cityWarInfoBtn, command.OPEN_WAR_CITY_TIP_DIALOG);
    opens(this.campBtn, command.OPEN_WAR_DIALOG);
    opens(this.helpBtn, command.OPEN_WAR_HELP_DIALOG);
    opens(this.troopsBtn, command.OPEN_WAR_TROOPS_DIALOG);
    opens(this.killBtn, command.OPEN_WAR_KILL_DNEMY_DIALOG);
    opens(this.tongYiBtn, command.OPEN_WAR_UNIFY_DIALOG);
    this.addOnClick(this, this.xinshoufulibtn, () =>
      TipsUtil.showDialog(this, newcomersBonus, '新手福利', null, { btnType: AlertDialog.TYPE_OK }),
    );
    // Membership is checked at the tap and not here, so a player who joins a legion while the map
    // is open can use the button at once.
    this.addOnClick(this, this.manorBtn, () =>
      this.forMembers(() => this.dispatchEvent(command.OPEN_WAR_MANOR_DIALOG)),
    );
    this.addOnClick(this, this.guanZhiBtn, () =>
      this.forMembers(() => this.dispatchEvent(command.OPEN_WAR_POSITION_DIALOG)),
    );
    this.addOnClick(this, this.fenShangBtn, () => this.forMembers(() => war().m_war_family_box_info_tos_req()));
    this.addOnClick(this, this.kingWarBtn, this.enterKingWar);
    this.addOnClick(this, this.kinWarTipBtn, this.readKingNotice);
    this.addOnClick(this, this.topGuanBtn, this.openHosting);
    // The flag must flip before `fold`, which reads its direction from it. The refresh right after
    // it updates the red point of this button and shows the box for the slide; another one follows
    // when the slide ends.
    this.addOnClick(this, this.hideBtn, () => {
      war().isShowWarBtn = !war().isShowWarBtn;
      this.fold(foldMs);
      this.ApplyRefresh();
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.WAR_FIGHT_HELP_TOC, this, (help: m_war_fight_help_toc) => {
      this.fights = fightsOf(help);
      // The map shows all fights, so the player knows them now.
      FightNews.instance.markRead();
      this.ApplyRefresh();
    });
    this.addEventListener(ModuleCommand.WAR_GUIDE_CHECK, this, this.checkGuide);
  }

  /** The tutorial first shows a city that can be attacked, unless the player has come for another one. */
  override firstOpenGuide(): void {
    // Leaving before the super call keeps the tutorial unstarted, so it can still begin on a later
    // visit without a goal.
    if (this.hasGoal) return;
    super.firstOpenGuide();
    // Asked after the super call, since that may have just started the war tutorial.
    if (GuideConst.isWar) this.screen.showHome();
  }

  override onOpen(param: { city_id?: number } | null = null): void {
    this.dispatchEvent(ModuleCommand.CLOSE_GUA_JI_DIALOG);
    // Set anew at each opening, so an earlier goal doesn't linger. No parameter, no id and an id
    // of 0 all count as no goal.
    this.hasGoal = Boolean(param?.city_id);
    this.screen.open(param?.city_id);
    war().m_war_fight_help_tos_req();
    this.Refresh();
    // Refresh has just drawn the notice, so the loop needs to take over only from the next second
    // on.
    this.timer.loop(1000, this, this.showKingNotice);
    this.dispatchEvent(ModuleCommand.SHOW_GUOZHAN);
  }

  /** Shows a city with what can be done there. */
  showCity(cityId: number): void {
    this.screen.showCity(cityId);
  }

  protected override Refresh(): void {
    const red = (subId: number) => RedPointMgr.ins.getRedNum(WAR, subId) > 0;
    const isHubRed = [RED_BOX, RED_CITY, RED_KILL, RED_SPECIALTY].some(red);
    const { hasReward } = warsHooks.kingWar;
    this.SetRedPoint(this.campBtn, isHubRed);
    this.SetRedPoint(this.kingWarBtn, hasReward);
    // While the buttons are folded away their red points can't be seen, so this button carries
    // them. Unfolded, it shows none, even if the camp button is red.
    this.SetRedPoint(this.hideBtn, (isHubRed || hasReward) && !war().isShowWarBtn);
    this.SetRedPoint(this.killBtn, red(RED_KILL));
    this.SetRedPoint(this.fenShangBtn, red(RED_BOX));
    this.SetRedPoint(this.manorBtn, red(RED_CITY_RAWARD));
    // One opening rule governs the fold button, the box and the hosting button; the latter two
    // have a further condition each.
    const hasDuties = SystemAccess.isOpen(WAR, duties);
    this.hideBtn.visible = hasDuties;
    // On a wide screen the folded buttons would still be visible beside the edge.
    this.btnBox.visible = hasDuties && !this.isFolded;
    this.topGuanBtn.visible = hasDuties && WarDataCenter.isCityWarOpen;
    const { status, endTime } = warsHooks.kingWar;
    // The end itself no longer counts: with an end time of 1000 the button shows at 999 and is
    // gone at 1000.
    this.kingWarBtn.visible = status > KingWarState.None && roleState.serverTimeSeconds < endTime;
    this.showKingNotice();
    this.countFights();
    this.screen.refresh();
  }

  private countFights(): void {
    // Counted anew at each refresh, so a fight that has ended drops out without a new message:
    // three fights with one over give 2. At 0 the whole box is hidden.
    const count = this.fights.filter((fight) => !isOver(fight)).length;
    this.warNumTxtBox.visible = count > 0;
    this.warNumTxt.text = String(count);
  }

  // ---- the buttons beside the map ----

  private fold(ms: number): void {
    // The direction is captured here, so the completion handler marks the state that this very
    // slide has led to.
    const { btnBox, hideBtn, unfoldedRight } = this;
    const isShown = war().isShowWarBtn;
    const onComplete = () => {
      this.isFolded = !isShown;
      this.ApplyRefresh();
    };
    this.isFolded = false;
    // A second tap may come amid a slide. The old tween has to go, or both would pull at `right`
    // and the older one could still mark the box as folded.
    Tween.clearAll(btnBox);
    Tween.to(btnBox, { right: unfoldedRight - (isShown ? 0 : foldedBy) }, ms, { ease: ease.backOut, onComplete });
    hideBtn.scaleX = isShown ? 1 : -1;
  }

  private forMembers(open: () => void): void {
    // An id of 0 stands for a player without a legion.
    if (DataCenter.myFamilyId > 0) open();
    else TipsUtil.showTips('请先加入军团');
  }

  private openHosting(): void {
    if (!tellIfGreaterWar(GameConst.MATCH_TYPE_WAR)) this.dispatchEvent(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  }

  // ---- the king war ----

  private showKingNotice(): void {
    // Runs each second and at each refresh. A war that isn't announced counts as 0 seconds left,
    // which hides the notice, as does a countdown that has run out.
    const { isAnnounced, nextTime } = warsHooks.kingWar;
    const left = isAnnounced ? secondsUntil(nextTime) : 0;
    this.kingNotice.visible = left > 0;
    if (left > 0) this.endTimeTxt.text = `争夺战 ${DateUtil.AutoChooseShowDHMS(left)}`;
  }

  private readKingNotice(): void {
    const isComing = warsHooks.kingWar.status === KingWarState.None;
    this.dispatchEvent(
      isComing ? ModuleCommand.OPEN_KING_WAR_TIPS_DIALOG : ModuleCommand.OPEN_KING_WAR_JIFEN_RANKDIALOG,
    );
  }

  private enterKingWar(): void {
    // Relies on the order of the states: all up to and including YU_SAI open the dialog, later
    // ones lead to the city.
    const isEarly = warsHooks.kingWar.status <= KingWarState.YU_SAI;
    this.dispatchEvent(isEarly ? ModuleCommand.OPEN_KIND_WAR_FINAL_DIALOG : ModuleCommand.MOVE_KING_WAR_CITY_EVENT);
  }

  /** Leads back to the war's dialog, over the tab of the main screen from which the player has come. */
  override close(type?: string): void {
    // Any other kind of closing ends here, so the way back to the tab and the war's dialog is
    // taken just for an explicit CLOSE.
    super.close(type);
    if (type !== Dialog.CLOSE) return;
    returnToTab();
    this.dispatchEvent(ModuleCommand.OPEN_WAR_DIALOG, null);
  }
}
