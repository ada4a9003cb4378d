/*
 * Lets the player arrange both training teams and save them together. A board holds the edited
 * teams and reports them to the training data centre, from which the editor for a single team
 * reads. Saved teams arrive through an event and replace the shown ones only while nothing has
 * been edited. Saving demands two full teams and closes the dialog once the server has answered.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { Dialog } from '#engine/ui/Dialog';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { TeamBoard } from '#modules/heroes/lineUp/TeamBoard';
import { SocketCommand } from '#modules/SocketCommand';
import { TrainingTeamDialogUI } from '#res/training/TrainingTeamDialogUI';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import type { Unsaved } from '#ui/dialogs/unsaved';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';

const { MATCH_TYPE_TRAINING: matchType } = GameConst;

/** The two teams of the training. */
export class TrainingTeamDialog extends TrainingTeamDialogUI {
  private board!: TeamBoard;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('training', 'team_bg.jpg');
    // Covers the tabs of the main screen, which would lead away from unsaved teams.
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    // The callback copies the reference to the board's teams into the shared data, so the editor
    // opened by either button works with the current state.
    this.board = new TeamBoard(this, [this.power0, this.power1], (teams) => {
      TrainingDataCenter.instance.teamList = teams;
    });
    this.board.matchType = matchType;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_COMPLETE_LINE_UP, this, this.load);
  }

  protected override addClick(): void {
    for (const [index, button] of [this.btn0, this.btn1].entries()) {
      // The index tells the editor which of the two teams to open.
      this.addOnClick(this, button, () => TipsUtil.openHeroLineUpDialog(matchType, null, index));
    }
    this.addOnClick(this, this.saveBtn, this.save);
    this.addOnClick(this, this.backBtn, () => this.close(Dialog.CLOSE));
  }

  override get unsaved(): Unsaved | null {
    return this.board.unsaved;
  }

  override onOpen(): void {
    // At least two team ids must be known to show both teams. Otherwise they are requested, and
    // the update event calls load later.
    if (HeroDataCenter.instance.getCompleteLineUpListByType(matchType).length > 1) this.load();
    else LineUpDataCenter.instance.m_complete_lineup_get_tos(matchType);
  }

  /** Shows the saved teams. What the player has moved since then stays. */
  private load(): void {
    const saved = HeroDataCenter.instance.getCompleteTeamList(matchType);
    // The first argument is always the saved state and the second what is shown. Passing both
    // keeps edited teams distinguishable from the saved ones.
    this.board.show(saved, this.board.isEdited ? this.board.teams : saved);
  }

  private save(): void {
    const { teams } = this.board;
    const heroes = HeroDataCenter.instance;
    const size = heroes.getCompleteTeamMaxNum(matchType);
    // Places with 0 are empty and don't count: [5, 0, 7] has two members. findIndex yields the
    // first team that isn't full, or -1 if both are.
    const lacking = teams.findIndex((team) => team.filter((id) => id > 0).length !== size);
    if (lacking >= 0) {
      TipsUtil.showTips(`队伍${lacking + 1}成员不足`);
      return;
    }
    const teamIds = heroes.getCompleteLineUpListByType(matchType);
    // The wait for the answer is set up before the request goes out, and the dialog closes only
    // when the answer has come.
    awaitAnswer(this, SocketCommand.COMPLETE_LINEUP_SET, () => this.close(), { work: () => this.board.teams });
    LineUpDataCenter.instance.m_complete_lineup_set_tos(
      matchType,
      teamIds.map((teamId, index) => [teamId, teams[index]] as const),
    );
  }
}
