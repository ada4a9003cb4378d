import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { StringUtil } from '#core/util/StringUtil';
import type { Sprite } from '#engine/display/Sprite';
import type { Label } from '#engine/ui/Label';
import { numberedParts } from '#ui/controls/numberedParts';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { Unsaved } from '#ui/dialogs/unsaved';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import type { HeroHeadItem } from '../hero/HeroHeadItem.ts';
import { CardSwap } from './CardSwap.ts';
import { refusalFor } from './LineUpHeroSelectView.ts';
import type { EditedTeam } from './lineUpEvents.ts';

/** The screen of a `TeamBoard`. Its scene has parts called `hero0`, `place0` and on, for the places of all teams. */
interface TeamScreen extends BaseDialog {
  readonly mark: Sprite;
}

const teamOf = (place: number) => Math.floor(place / placeCount);
/** A team's heroes by their places, 0 at free ones. Heroes whom the player no longer has leave theirs free. */
export const presentHeroes = (team: readonly number[]) =>
  Array.from({ length: placeCount }, (_, place) => HeroDataCenter.instance.getHero(team[place] ?? 0)?.hero_id ?? 0);

/** The teams of a fight that takes several. Heroes change their places within a team, or with one of another. */
export class TeamBoard {
  /** The teams as the player has arranged them. These are copies, so that nothing is left of what he doesn't save. */
  teams: number[][] = [];
  /** The teams as the server knows them. */
  saved: number[][] = [];
  matchType = 0;
  private readonly heads: HeroHeadItem[];
  /** The label with the power of each team. */
  private readonly powers: readonly Label[];
  private readonly swap: CardSwap<HeroHeadItem>;
  /** Gets the teams after each change: the editor of a single team has to know the others as they are now. */
  private readonly onShown: (teams: number[][]) => void;

  constructor(screen: TeamScreen, powers: readonly Label[], onShown: (teams: number[][]) => void) {
    this.onShown = onShown;
    this.powers = powers;
    const count = powers.length * placeCount;
    this.heads = numberedParts(screen, 'hero', count);
    this.swap = new CardSwap({
      places: numberedParts(screen, 'place', count),
      cards: this.heads,
      mark: screen.mark,
      canDrag: ({ data }) => data !== null,
      onSwap: (from, to) => this.move(from, to),
    });
    screen.addEventListener(ModuleCommand.UPDATE_SQUAD_LINEUP, this, this.onEdited);
    screen.addEventListener(ModuleCommand.REFRESH_HERO_INFO, this, this.redraw);
  }

  /** Shows the teams as they are saved, or as the player has `arranged` them since. */
  show(saved: readonly (readonly number[])[], arranged = saved): void {
    this.saved = saved.map(presentHeroes);
    this.teams = arranged.map(presentHeroes);
    this.redraw();
  }

  get isEdited(): boolean {
    return String(this.teams) !== String(this.saved);
  }

  private redraw(): void {
    const { teams, heads, powers } = this;
    const { instance: heroes } = HeroDataCenter;
    for (const [place, head] of heads.entries()) {
      const hero = heroes.getHero(teams[teamOf(place)]?.[place % placeCount] ?? 0);
      // An empty place shows nothing: a silhouette would ask for one more hero, but the teams can't grow here.
      head.visible = hero !== null;
      head.Clean();
      if (hero) head.SetInfo(hero);
    }
    this.swap.settle();
    for (const [index, label] of powers.entries()) {
      const team = teams[index];
      label.text = team ? StringUtil.powerFormat(heroes.teamHeroPower(team)) : '';
    }
    this.onShown(teams);
  }

  private onEdited({ matchType, teamIndex, heroids }: EditedTeam): void {
    if (matchType !== this.matchType) return;
    this.teams[teamIndex] = [...heroids];
    this.redraw();
  }

  /**
   * Lets two heroes change places. Between two teams both places must be filled, so that the teams keep their sizes.
   */
  private move(from: number, to: number): void {
    const source = this.teams[teamOf(from)];
    const target = this.teams[teamOf(to)];
    const hero = source?.[from % placeCount] ?? 0;
    const other = target?.[to % placeCount] ?? 0;
    if (source && target) {
      const refusal = source === target ? '' : refusalOf(source, hero, target, other);
      if (refusal) TipsUtil.showTips(refusal);
      else [source[from % placeCount], target[to % placeCount]] = [other, hero];
    }
    this.redraw();
  }

  get unsaved(): Unsaved | null {
    return this.isEdited ? { question: '返回将不保存本次阵容调整，是否返回?' } : null;
  }
}

type Team = readonly number[];

/** Why two heroes can't change their teams; empty when they can. */
function refusalOf(source: Team, hero: number, target: Team, other: number): string {
  if (other === 0) return '跨队伍时，目标位不能为空!!!';
  const rival = rivalIn(target, hero, other) ?? rivalIn(source, other, hero);
  return rival ? refusalFor(rival) : '';
}

/** The hero of a team who keeps a newcomer out, once another one has left it. */
function rivalIn(team: Team, newcomer: number, leaver: number) {
  const { instance: heroes } = HeroDataCenter;
  const hero = heroes.getHero(newcomer);
  const staying = team.filter((heroId) => heroId !== leaver);
  return hero && heroes.findOnSameStar(hero, staying);
}
