import { UrlConfig } from '#core/UrlConfig';
import { adviceFor, changesFor, foesAhead } from '#modules/start/guide/standingAdvice';
import { LineUpAheadUI } from '#res/lineUp/LineUpAheadUI';
import { numberedParts } from '#ui/controls/numberedParts';
import { placeCount } from '../LineUpDraft.ts';
import type { LineUpFoe } from './LineUpFoe.ts';

const margin = 14;

/** The pictures of the enemies in a fight, as far as they are known. */
export const facesAhead = (matchType: number): string[] =>
  (foesAhead(matchType)?.foes ?? []).filter((typeId) => typeId > 0).map((typeId) => UrlConfig.getHeroHead(typeId));

/** What is known of the fight ahead: its enemies as they stand there, and what the player was told to do about them. */
export class LineUpAhead extends LineUpAheadUI {
  /** Shows what is known of a fight, and takes as much height as that needs; none if nothing is known. */
  tell(matchType: number): void {
    const ahead = foesAhead(matchType);
    const advice = adviceOn(matchType, []);
    this.visible = ahead !== undefined || advice !== '';
    this.foesBox.visible = ahead !== undefined;
    if (ahead) this.showFoes(ahead);
    this.adviceTxt.innerHTML = advice;
    this.adviceTxt.y = ahead ? this.foesBox.y + this.foesBox.height + 8 : margin;
    this.height = advice ? this.adviceTxt.y + this.adviceTxt.contextHeight + margin : this.adviceTxt.y;
  }

  /** Follows the line-up that the player arranges. The height stays, so that the heroes to choose from don't jump. */
  follow(matchType: number, heroIds: readonly number[]): void {
    this.adviceTxt.innerHTML = adviceOn(matchType, heroIds);
  }

  private showFoes({ foes, words }: { foes: readonly number[]; words: string }): void {
    const faces = numberedParts<LineUpFoe>(this.foesBox, 'foe', placeCount);
    for (const [place, face] of faces.entries()) face.show(foes[place]);
    this.habitTxt.innerHTML = words;
  }
}

const adviceOn = (matchType: number, heroIds: readonly number[]) =>
  [adviceFor(matchType), changesFor(matchType, heroIds)].filter(Boolean).join('<br/>');
