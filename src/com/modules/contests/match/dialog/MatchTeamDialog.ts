import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import { Dialog } from '#engine/ui/Dialog';
import { CheckLineUpListInitialHero } from '#modules/heroes/lineUp/readiness';
import { TeamBoard } from '#modules/heroes/lineUp/TeamBoard';
import { SocketCommand } from '#modules/SocketCommand';
import { MatchTeamDialogUI } from '#res/match/MatchTeamDialogUI';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import { askBesides } from '#ui/dialogs/questions';
import type { Unsaved } from '#ui/dialogs/unsaved';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MatchDataCenter } from '../MatchDataCenter.ts';

/** A squad: troops of one, two and three heroes. */
export class MatchTeamDialog extends MatchTeamDialogUI {
  private board!: TeamBoard;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('training', 'team_bg.jpg');
    // Covers the tabs of the main screen, which would lead away from unsaved teams.
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.board = new TeamBoard(this, [this.power0, this.power1, this.power2], (troops) => {
      MatchDataCenter.instance.troops = troops;
    });
  }

  protected override addClick(): void {
    for (const [index, button] of [this.btn0, this.btn1, this.btn2].entries()) {
      this.addOnClick(this, button, () => {
        const { matchType, teams } = this.board;
        if (teams.length > 0) TipsUtil.openHeroLineUpDialog(matchType, null, index);
      });
    }
    this.addOnClick(this, this.saveBtn, this.save);
    this.addOnClick(this, this.backBtn, () => this.close(Dialog.CLOSE));
  }

  override get unsaved(): Unsaved | null {
    return this.board.unsaved;
  }

  override onOpen(matchType: number): void {
    this.board.matchType = matchType;
    this.board.show(MatchDataCenter.instance.getSquadLineup(matchType) ?? []);
    MatchDataCenter.instance.m_squad_lineup_get_tos(matchType);
  }

  /** Shows the squad that the server has sent. What the player has moved since then stays. */
  load(matchType: number): void {
    const { board } = this;
    if (matchType !== board.matchType) return;
    const saved = MatchDataCenter.instance.getSquadLineup(matchType) ?? [];
    board.show(saved, board.isEdited ? board.teams : saved);
  }

  private save(): void {
    const { matchType, teams } = this.board;
    const [first, second, third] = teams;
    if (!first || !second || !third) return;
    CheckLineUpListInitialHero([...first, ...second, ...third], () => {
      const { instance: matches } = MatchDataCenter;
      awaitAnswer(this, SocketCommand.SQUAD_LINEUP_SET, () => this.close(), { work: () => this.board.teams });
      matches.m_squad_lineup_set_tos(matchType, first, second, third);
      if (matchType === GameConst.MATCH_TYPE_ARENA_MATCH) signUp();
      // Asks what the server has saved, as it may have refused the squad.
      askBesides(() => matches.m_squad_lineup_get_tos(matchType));
    });
  }
}

/** Signs the player up with his saved squad, or tells him that the match has begun. */
function signUp(): void {
  const { instance: matches } = MatchDataCenter;
  if (matches.canSignUp) matches.m_arena_match_sign_tos();
  else if (matches.info?.is_sign === false) TipsUtil.showTips(matches.lateNotice);
}
