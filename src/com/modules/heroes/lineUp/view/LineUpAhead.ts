import { placeCount } from '#core/constants/lineUpPlaces';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { adviceFor, changesFor, type Foes, warning } from '#modules/start/guide/standingAdvice';
import { LineUpAheadUI } from '#res/lineUp/LineUpAheadUI';
import { numberedParts } from '#ui/controls/numberedParts';
import { wordsFor } from '../fears.ts';
import type { LineUpFoe } from './LineUpFoe.ts';

const margin = 14;
/** So many kinds of heroes are advised at once. */
const mostAdvised = 2;

/** The pictures of the enemies in a fight. */
export const facesOf = ({ foes }: Foes): string[] =>
  foes.flatMap((typeId) => (typeId > 0 ? UrlConfig.getHeroHead(typeId) : []));

/** What is known of the fight ahead: its enemies as they stand there, and what the player was told to do about them. */
export class LineUpAhead extends LineUpAheadUI {
  private ahead?: Foes;
  private matchType!: number;

  protected override initData(): void {
    this.matchType = 0;
  }

  /**
   * Shows who waits in a fight, if that is known, and the advice for its type. Takes as much height as that needs; none
   * if nothing is known.
   */
  tell(ahead: Foes | undefined, matchType = 0): void {
    this.ahead = ahead;
    this.matchType = matchType;
    const advice = this.adviceOn([]);
    this.visible = ahead !== undefined || advice !== '';
    this.foesBox.visible = ahead !== undefined;
    for (const [place, face] of this.faces.entries()) face.show(ahead?.foes[place], ahead?.leader);
    this.adviceTxt.innerHTML = advice;
    this.adviceTxt.y = ahead ? this.foesBox.y + this.foesBox.height + 8 : margin;
    this.height = advice ? this.adviceTxt.y + this.adviceTxt.contextHeight + margin : this.adviceTxt.y;
  }

  /** Follows the line-up that the player arranges. The height stays, so that the heroes to choose from don't jump. */
  follow(heroes: readonly (p_hero | null)[], power?: number): void {
    this.adviceTxt.innerHTML = this.adviceOn(heroes, power);
    const lacking = this.faces.flatMap((face) => face.face(heroes) ?? []).map(wordsFor);
    this.habitTxt.innerHTML = this.ahead?.words || this.counselFor(lacking);
  }

  private get faces(): LineUpFoe[] {
    return numberedParts<LineUpFoe>(this.foesBox, 'foe', placeCount);
  }

  private adviceOn(heroes: readonly (p_hero | null)[], power?: number): string {
    const { matchType, ahead } = this;
    const heroIds = heroes.map((hero) => hero?.hero_id ?? 0);
    const strength = ahead?.power ? `敌军战力${StringUtil.powerFormat(ahead.power)}。` : '';
    const lines = [
      warning(strength, ahead?.power ?? 0, power),
      adviceFor(matchType, power),
      changesFor(matchType, heroIds),
    ];
    return lines.filter(Boolean).join('<br/>');
  }

  /** Advises the heroes whom most of the enemies fear, of those whom the line-up lacks. */
  private counselFor(lacking: readonly string[]): string {
    if (lacking.length === 0) return this.faces.some(({ dauntedTxt }) => dauntedTxt.visible) ? '敌军皆有克星！' : '';
    const countOf = (words: string) => lacking.filter((one) => one === words).length;
    const wanted = [...new Set(lacking)].sort((one, other) => countOf(other) - countOf(one));
    return `可用${wanted.slice(0, mostAdvised).join('、')}克敌。`;
  }
}
