/*
 * Shows both training teams side by side and lets the player rearrange them by dragging or in the
 * editor. All changes happen on copies, which TrainingDataCenter shares so that the editor starts
 * from the unsaved state. The editor's result comes back as UPDATE_SQUAD_LINEUP, and each change
 * ends in a full redraw. Only saving sends the teams to the server, both at once; leaving after an
 * edit asks first.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { StringUtil } from '#core/util/StringUtil';
import { TrainingTeamDialogUI } from '#res/training/TrainingTeamDialogUI';
import { numberedParts } from '#ui/numberedParts';
import { TipsUtil } from '#ui/TipsUtil';
import type { HeroHeadItem } from '#widgets/HeroHeadItem';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { CardSwap } from '../../lineUp/CardSwap.ts';
import { LineUpDataCenter } from '../../lineUp/LineUpDataCenter.ts';
import { placeCount } from '../../lineUp/LineUpDraft.ts';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_TRAINING_TEAM_DIALOG: number;
    /** A team as its editor leaves it; the screen that has opened the editor saves it. */
    UPDATE_SQUAD_LINEUP: { matchType: number; teamIndex: number; heroids: number[] };
  }
}

const { MATCH_TYPE_TRAINING: matchType } = GameConst;
/**
 * Places run through both teams: those below placeCount belong to team 0, the next placeCount to
 * team 1. The remainder is the place within the team.
 */
const teamOf = (place: number) => Math.floor(place / placeCount);

/** The two teams of the training. Heroes change their places within a team, or with one of the other. */
export class TrainingTeamDialog extends TrainingTeamDialogUI {
  private teams!: number[][];
  /**
   * Whether something has been changed here; leaving asks only then.
   */
  private isEdited!: boolean;
  private heads!: HeroHeadItem[];
  private swap!: CardSwap<HeroHeadItem>;

  protected override initData(): void {
    this.panelBgURL = 'res/ui/training/team_bg.jpg';
    this.teams = [];
    this.isEdited = false;
  }

  protected override initUI(): void {
    // One row of heads for both teams, in the numbering that teamOf takes apart.
    this.heads = numberedParts<HeroHeadItem>(this, 'hero', 2 * placeCount);
    this.swap = new CardSwap({
      places: numberedParts(this, 'place', 2 * placeCount),
      cards: this.heads,
      mark: this.mark,
      // An empty place has no hero to drag, though one can be dropped there.
      canDrag: ({ data }) => data !== null,
      onSwap: (from, to) => this.move(from, to),
    });
  }

  protected override addEvent(): void {
    // Also the way in which the teams arrive when onOpen had to ask for them.
    this.addEventListener(ModuleCommand.UPDATE_COMPLETE_LINE_UP, this, this.load);
    this.addEventListener(ModuleCommand.UPDATE_SQUAD_LINEUP, this, this.onEdited);
  }

  protected override addClick(): void {
    for (const [index, button] of [this.btn0, this.btn1].entries()) {
      // The index of the button is that of the team, which the editor receives on opening.
      this.addOnClick(this, button, () => TipsUtil.openHeroLineUpDialog(matchType, null, index));
    }
    this.addOnClick(this, this.saveBtn, this.save);
    this.addOnClick(this, this.backBtn, this.leave);
  }

  override onOpen(): void {
    // Both teams must be known. With fewer the server is asked, and its answer draws the screen
    // through load.
    if (HeroDataCenter.instance.getCompleteLineUpListByType(matchType).length > 1) this.load();
    else LineUpDataCenter.instance.m_complete_lineup_get_tos(matchType);
  }

  /** Copies: what isn't saved is forgotten. */
  private load(): void {
    const known = HeroDataCenter.instance.getCompleteTeamList(matchType);
    // Each team is filled up to placeCount with 0 for an empty place, so that every place has an
    // entry to swap with.
    this.showList(known.map((team) => Array.from({ length: placeCount }, (_, place) => team[place] ?? 0)));
  }

  private showTeams(): void {
    this.showList(this.teams);
  }

  private showList(teams: number[][]): void {
    // The same arrays for both, not copies: a swap made here is at once what the editor would
    // read.
    this.teams = TrainingDataCenter.instance.teamList = teams;
    const heroes = HeroDataCenter.instance;
    for (const [place, head] of this.heads.entries()) {
      const hero = heroes.getHero(teams[teamOf(place)]?.[place % placeCount] ?? 0);
      // Emptied first, as a place without a hero would otherwise keep showing the former one.
      head.Clean();
      if (hero) head.SetInfo(hero);
    }
    // After the heads have their new heroes, the cards return to their places.
    this.swap.settle();
    const [first = [], second = []] = teams;
    this.power0.text = StringUtil.powerFormat(heroes.teamHeroPower(first));
    this.power1.text = StringUtil.powerFormat(heroes.teamHeroPower(second));
  }

  // ---- changes ----

  private onEdited(edited: { matchType: number; teamIndex: number; heroids: number[] }): void {
    // The event serves other kinds of line-ups too; those are not for this screen.
    if (edited.matchType !== matchType) return;
    this.teams[edited.teamIndex] = [...edited.heroids];
    this.isEdited = true;
    this.showTeams();
  }

  /** Both teams keep their sizes. */
  private move(from: number, to: number): void {
    // The two are the same array when the hero stays in his team, which is what the comparison
    // below relies on.
    const [source, target] = [this.teams[teamOf(from)], this.teams[teamOf(to)]];
    // Kept before the target is overwritten, or the hero who stood there would be lost.
    const other = target?.[to % placeCount] ?? 0;
    // A hero moved to an empty place of the other team would leave one too few behind. Within a
    // team an empty place is fine: [5, 7, 0] with 0 to 2 becomes [0, 7, 5].
    if (source !== target && other === 0) {
      TipsUtil.showTips('跨队伍时，目标位不能为空!!!');
    } else if (source && target) {
      target[to % placeCount] = source[from % placeCount]!;
      source[from % placeCount] = other;
      this.isEdited = true;
    }
    // Also after a refusal, since the dragged card has to go back to where it was.
    this.showTeams();
  }

  // ---- the end ----

  private save(): void {
    const heroes = HeroDataCenter.instance;
    const size = heroes.getCompleteTeamMaxNum(matchType);
    // Finds the first team whose heroes, without the zeros, aren't exactly as many as asked for.
    // Index 1 is named to the player as team 2; -1 means that both are complete.
    const lacking = this.teams.findIndex((team) => team.filter((id) => id > 0).length !== size);
    if (lacking >= 0) {
      TipsUtil.showTips(`队伍${lacking + 1}成员不足`);
      return;
    }
    const teamIds = heroes.getCompleteLineUpListByType(matchType);
    // The server's ids are matched with the teams by their order, so the order of the teams here
    // must stay the one in which they were loaded.
    LineUpDataCenter.instance.m_complete_lineup_set_tos(
      matchType,
      teamIds.map((teamId, index) => [teamId, this.teams[index]!] as const),
    );
    this.close();
  }

  private leave(): void {
    const close = () => this.close();
    // The dialog closes the screen only when confirmed. The copies are then dropped, and the
    // server keeps the teams as they were.
    if (this.isEdited) TipsUtil.showDialog(this, '返回将不保存本次阵容调整，是否返回?', '', close);
    else close();
  }
}
