/*
 * Takes the server's messages about the race into the data center and then tells the rest of the
 * client through events. Each message handler stores first and ends in tell, so that listeners
 * read the new state. The list of icons is only asked to update when the race's use has changed,
 * for which the controller remembers the last answer.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { whenDue } from '#ui/whenDue';
import { askInLegion } from '../family/askInLegion.ts';
import { FamilyRankActivityDialog } from './dialog/FamilyRankActivityDialog.ts';
import { FamilyRankActivityScoreDialog } from './dialog/FamilyRankActivityScoreDialog.ts';
import { FamilyRankActivityDataCenter } from './FamilyRankActivityDataCenter.ts';
import type {
  m_family_buildup_fetch_toc,
  m_family_buildup_info_toc,
  m_family_buildup_update_toc,
} from './familyRankActivityMessages.ts';

const race = () => FamilyRankActivityDataCenter.instance;

/** Keeps the race of the legions as the server tells it, and opens its dialogs. */
export class FamilyRankActivityController extends BaseController {
  /** Whether the race had an icon when the icons were last updated. */
  private hadIcon = false;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(FamilyRankActivityDialog, command.OPEN_FAMILY_RANK_ACTIVITY_DIALOG);
    this.registerDialog(FamilyRankActivityScoreDialog, command.OPEN_FAMILY_RANK_ACTIVITY_SCROE_DIALOG);
    for (const event of [command.LEAVE_FAMILY, command.ON_QUIT_FAMILY]) {
      this.addEventListener(event, this, this.leaveLegion);
    }
    askInLegion(this, () => race().m_family_buildup_info_tos());
    keepCounted(this, () => race().GetIsShowRed());
    // The end of the race comes without a message from the server, so tell has to run at that time
    // for the icon to go. While no info is known, the time given is 0.
    whenDue(
      this,
      () => [race().info?.end_time ?? 0],
      () => this.tell(),
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAMILY_BUILDUP_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.FAMILY_BUILDUP_FETCH, this.onFetched);
    this.addSocketListener(SocketCommand.FAMILY_BUILDUP_UPDATE, this.onUpdate);
  }

  /**
   * The data is reset before the event, so that the icons are worked out without the old race.
   * hadIcon has to fall back too: if it stayed true, a race in the next legion would look
   * unchanged to tell, and its icon would not be asked for.
   */
  private leaveLegion(): void {
    FamilyRankActivityDataCenter.reset();
    this.hadIcon = false;
    this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
    this.closeDialogs();
  }

  private onInfo(info: m_family_buildup_info_toc): void {
    race().setTrialInfo(info);
    this.tell();
  }

  private onFetched({ mission }: m_family_buildup_fetch_toc): void {
    race().UpdateMissionList([mission]);
    this.tell();
  }

  private onUpdate({ score, mission_list }: m_family_buildup_update_toc): void {
    const { info } = race();
    // An update may come before the info; its score then has nowhere to go, but its missions are
    // still passed on.
    if (info) info.score = score;
    race().UpdateMissionList(mission_list);
    this.tell();
  }

  private tell(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_RANK_ACTIVITY);
    const { isOfUse } = race();
    // Scores change far more often than the icon, so the dialogs hear of each change and the icon
    // list only of a switch: false to true sends the event, true to true doesn't.
    if (isOfUse === this.hadIcon) return;
    this.hadIcon = isOfUse;
    this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
  }

  override reset(): void {
    this.hadIcon = false;
  }
}
