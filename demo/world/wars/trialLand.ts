/** The trials of a legion: chapters of five cities each, all on the same land. */
import { GameConst } from '#core/constants/GameConst';
import type { Point } from '#engine/geom/Point';
import type { City } from '../../content/worldMap/plan.ts';
import type { Price } from '../costs.ts';
import { trialPlan, WarLand } from './lands.ts';
import type { WarRules } from './Realm.ts';

export const camp = 1;
export const citiesPerChapter = 5;

export interface Stage {
  readonly id: number;
  readonly name: string;
  readonly chapter: number;
  /** The city's place on the land, which all chapters share. */
  readonly place: number;
  readonly level: number;
  readonly guards: number;
}

const chapters = ['颍川 长社 宛城 下曲阳 广宗', '酸枣 荥阳 汜水关 虎牢关 洛阳', '白马 延津 乌巢 官渡 邺城'];
const levels = [20, 22, 24, 26, 30, 34, 38, 42, 46, 50, 56, 62, 70, 75, 80];

export const stages: readonly Stage[] = chapters
  .flatMap((names, chapter) => names.split(' ').map((name, index) => ({ name, chapter, index })))
  .map(({ name, chapter, index }, number) => ({
    id: camp + 1 + number,
    name,
    chapter: chapter + 1,
    place: camp + 1 + index,
    level: levels[number],
    guards: 3 + index + 2 * chapter,
  }));

export const chapterOf = (cityId: number) => Math.max(1, Math.ceil((cityId - camp) / citiesPerChapter));

class TrialLand extends WarLand {
  /** The chapter that is fought now. The cities of former chapters lie where the camp is. */
  chapter = 1;
  override readonly cities: ReadonlyMap<number, City> = new Map(
    [{ id: camp, place: camp }, ...stages].map(({ id, place }) => {
      const neighbours = [id - 1, id + 1].filter((other) => other >= camp && other <= camp + stages.length);
      return [id, { ...trialPlan.cities.find((city) => city.id === place)!, id, neighbours }];
    }),
  );

  constructor() {
    super(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR, trialPlan, [camp]);
  }

  override tileOf(cityId: number): Point {
    return super.tileOf(cityId <= camp + (this.chapter - 1) * citiesPerChapter ? camp : cityId);
  }
}

const nothing: Price[] = [];

export const trialWar = (): WarRules & { readonly land: TrialLand } => ({
  land: new TrialLand(),
  guardsOf: (_, cityId) => stages.find(({ id }) => id === cityId)?.guards ?? 0,
  // From the second city on, the last of the guards is a match for the player's best team.
  forceOf: (cityId, behind) => (cityId === camp + 1 ? 0.4 : Math.max(0.4, 1 - 0.2 * behind)),
  levelOf: (cityId) => stages.find(({ id }) => id === cityId)?.level ?? 0,
  mostCities: () => stages.length + 1,
  needsRally: () => false,
  isSafe: (cityType) => cityType === GameConst.WARS_CITY_TYPE_BORN,
  guardRest: 300,
  hordes: { names: [], share: 0 },
  yieldOf: () => nothing,
});
