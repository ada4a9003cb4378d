/*
 * Shows the map of the chapter that the legion is fighting in, with its progress and the ways to
 * rewards, ranking and teams. The map itself is left to a WarScreen, which is given the request
 * for the cities and is then opened, refreshed and turned to a city from here. onOpen notes the
 * target before its first Refresh, and later refreshes compare the present target with that note
 * to see whether the view has to move.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { WideLayout } from '#core/GameDialog';
import { Dialog } from '#engine/ui/Dialog';
import { FamilyTrialWarSceneDialogUI } from '#res/worldScene/FamilyTrialWarSceneDialogUI';
import { returnToTab } from '#ui/dialogs/mainPlace';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { landFiles } from '../../wars/landFiles.ts';
import { WarScreen } from '../../wars/WarScreen.ts';
import { citiesPerChapter, FamilyTrialWarDataCenter, FamilyTrialWarRedId } from '../FamilyTrialWarDataCenter.ts';
import '../trialMap.ts';

const trial = () => FamilyTrialWarDataCenter.instance;
const isRed = (id: number) => RedPointMgr.ins.getRedNum(PanelEventConstants.FAMILY, id) > 0;

/** The land of the present chapter, always with the next city in sight. */
export class FamilyTrialWarSceneDialog extends FamilyTrialWarSceneDialogUI {
  static override readonly wideLayout: WideLayout = { isPlace: true };
  private screen!: WarScreen;
  /** The chapter whose land is shown. */
  chapter!: number;
  /** The city that was to be taken next when the map was last drawn. */
  private target!: number;

  protected override initData(): void {
    this.resName = landFiles(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR);
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.boxAuto.visible = false;
    this.screen = new WarScreen(this, GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR, {
      askForCities: () => trial().m_fmlwar_fb_info_tos(),
    });
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.scoreRewardBtn, () => this.dispatchEvent(command.OPEN_FAMILY_TRIAL_WAR_SCORE_DIALOG));
    this.addOnClick(this, this.rankBtn, () => this.dispatchEvent(command.OPEN_FAMILY_TRIAL_WAR_RANK_DIALOG));
    this.addOnClick(this, this.teamshowbtn, () => this.dispatchEvent(command.OPEN_FAMILY_TRIAL_WAR_TEAM_SHOW_DIALOG));
  }

  override onOpen(param: { city_id?: number } | null = null): void {
    // Refresh leaves this field alone, so it still tells which chapter was opened when nowChapter
    // has moved on.
    this.chapter = trial().nowChapter;
    this.target = trial().target;
    // With || a city_id of 0 counts as none, like a missing param, and the next city is shown.
    this.screen.open(param?.city_id || this.target);
    this.Refresh();
  }

  /** Shows a city with what can be done there. */
  showCity(cityId: number): void {
    this.screen.showCity(cityId);
  }

  protected override Refresh(): void {
    const { nowChapter, taken, target } = trial();
    this.difficultytxt.text = `第${nowChapter}章(${taken}/${citiesPerChapter}关)`;
    this.SetRedPoint(this.scoreRewardBtn, isRed(FamilyTrialWarRedId.SCORE_SOLO_RED));
    this.SetRedPoint(this.rankBtn, isRed(FamilyTrialWarRedId.RANK_RED));
    this.screen.refresh();
    // Without this return, every refresh would pull the view back to the target, away from the
    // city that the player has turned to.
    if (target === this.target) return;
    this.target = target;
    this.showCity(target);
  }

  override close(type?: string): void {
    super.close(type);
    if (type === Dialog.CLOSE) returnToTab();
  }
}
