import { ConfigManager } from '#core/config/ConfigManager';
import { placeCount, rowAt } from '#core/constants/lineUpPlaces';
import { UrlConfig } from '#core/UrlConfig';
import { adviceFor, changesFor, foesAhead, type KnownFoe } from '#modules/start/guide/standingAdvice';
import { LineUpAheadUI } from '#res/lineUp/LineUpAheadUI';
import { numberedParts } from '#ui/controls/numberedParts';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import type { LineUpFoe } from './LineUpFoe.ts';

const margin = 14;

/** The pictures of the enemies in a fight, as far as they are known. */
export const facesAhead = (matchType: number): string[] =>
  (foesAhead(matchType)?.foes ?? []).flatMap(([typeId]) => (typeId > 0 ? UrlConfig.getHeroHead(typeId) : []));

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
  follow(matchType: number, heroIds: readonly number[], power: number): void {
    this.adviceTxt.innerHTML = adviceOn(matchType, heroIds, power);
    const foes = foesAhead(matchType)?.foes ?? [];
    for (const [place, face] of this.faces.entries()) face.daunt(isFeared(foes[place], heroIds));
  }

  private get faces(): LineUpFoe[] {
    return numberedParts<LineUpFoe>(this.foesBox, 'foe', placeCount);
  }

  private showFoes({ foes, leader, words }: NonNullable<ReturnType<typeof foesAhead>>): void {
    for (const [place, face] of this.faces.entries()) face.show(foes[place], leader);
    this.habitTxt.innerHTML = words;
  }
}

/** Whether a line-up has somebody whom an enemy fears, in the row where that counts. */
const isFeared = ([, career, row]: KnownFoe = [0, 0, 0], heroIds: readonly number[]) =>
  heroIds.some((heroId, place) => {
    const hero = HeroDataCenter.instance.getHero(heroId);
    const type = hero && ConfigManager.cfg_hero_baseCache.get(hero.type_id);
    return type?.career === career && [-1, rowAt(place)].includes(row);
  });

const adviceOn = (matchType: number, heroIds: readonly number[], power?: number) =>
  [adviceFor(matchType, power), changesFor(matchType, heroIds)].filter(Boolean).join('<br/>');
