import type { p_war_family_info, p_war_notice } from '#core/net/sharedRecords';
import type { Price } from '../costs.ts';
import type { Burden } from './Army.ts';
import type { WarLand } from './lands.ts';
import type { Siege } from './Siege.ts';

/** What sets one kind of war apart from others. All of them are fought in the same way. */
export interface WarRules {
  readonly land: WarLand;
  /** How many armies of its own guard a city. */
  guardsOf(cityType: number, cityId: number): number;
  /**
   * How strong a guard of a city is, as a share of the player's best team, if so many others stand behind him. Without
   * it, all are equally weak.
   */
  readonly forceOf?: (cityId: number, behind: number) => number;
  /** How many cities of a type a legion may hold. */
  mostCities(legionLevel: number, cityType: number): number;
  /** Types of cities that share one limit; all others have a limit each. */
  readonly countedTogether?: readonly number[];
  /**
   * How much its cities weaken the armies of a legion, and how much the defenders of a city without land beside it are
   * weakened.
   */
  readonly burdens?: { ofCities(cities: number): Burden; readonly ofLonelyCity: Burden };
  /**
   * Which share of the cities that the player's legion may hold his comrades take by themselves. The others are left to
   * him.
   */
  readonly comradesShare?: number;
  /** Whether such a city can only be attacked by a rally of the legion, and not by single armies. */
  needsRally(cityType: number): boolean;
  /** What a city brings in so many hours. */
  yieldOf(cityType: number, hours: number): Price[];
  /** Whether such a city can't be attacked. */
  isSafe(cityType: number): boolean;
  /** Whether all legions fight together against a common enemy. */
  readonly areAllied?: boolean;
  /**
   * Only for the trials of a single legion: the level from which players may march to a city. Such marches cost
   * nothing.
   */
  readonly levelOf?: (cityId: number) => number;
  /**
   * For how many seconds nobody attacks a city that the player's legion has taken, or held with his help. Without it,
   * the truce is as long as after any fight.
   */
  readonly hold?: number;
  /** How many seconds pass between two attacks on the player's legion. */
  readonly calm?: number;
  /** For how many seconds other legions leave a city alone that one of them has taken. */
  readonly settling?: number;
  /** How many seconds before an attack the player hears of it, so that he can come from wherever he is. */
  readonly warning?: number;
  /**
   * After how many seconds each fallen guard of a city that has held out comes back. Without it, all come back at the
   * end of the truce.
   */
  readonly guardRest?: number;
  /**
   * How many times as long as others the duels last in fights of the player's own teams. Without it, they last as long
   * as in those of his legion.
   */
  readonly ownDuels?: number;
  /** How many times as long as usual the legions take for a decision. */
  readonly patience?: number;
  /** The hordes that attack cities, and in which share of the decisions one comes. */
  readonly hordes: { readonly names: readonly string[]; readonly share: number };
}

export interface WarCity {
  readonly id: number;
  readonly type: number;
  /** The legion that holds it; 0 for none. */
  owner: number;
  since: number;
  /** Whether the player's legion has lost it, and hasn't won it back. */
  isMissed: boolean;
  truceUntil: number;
  guards: number;
  /** Whether all its guards come back at the end of the truce. */
  awaitsGuards: boolean;
  siege: Siege | null;
  /** Until when a legion gathers before it; 0 if none does. */
  ralliedUntil: number;
  /** The legion that gathers there, or was the last to do so. */
  ralliedBy: number;
  order: p_war_notice | null;
  /** Whether a chest of the beaten enemies waits there for the player. */
  hasChest: boolean;
}

/** The state of a city to which nobody has come yet. */
const untouched = {
  owner: 0,
  since: 0,
  isMissed: false,
  truceUntil: 0,
  awaitsGuards: false,
  siege: null,
  ralliedUntil: 0,
  ralliedBy: 0,
  order: null,
  hasChest: false,
};

export interface Legion {
  readonly info: p_war_family_info;
  readonly home: number;
  level: number;
}

/** The land that a war is fought for: its cities, and the legions that hold them. */
export class Realm {
  readonly rules: WarRules;
  readonly cities: ReadonlyMap<number, WarCity>;
  readonly legions = new Map<number, Legion>();
  /** The player's legion. */
  readersLegion = () => 0;

  constructor(rules: WarRules) {
    const { land } = rules;
    this.rules = rules;
    const cityOf = (id: number): WarCity => {
      const type = land.typeOf(id);
      return { id, type, guards: rules.guardsOf(type, id), ...untouched };
    };
    this.cities = new Map([...land.cities.keys()].map((id) => [id, cityOf(id)]));
  }

  get type(): number {
    return this.rules.land.type;
  }

  /** Makes a city nobody's again, with all its guards. */
  protected clear(city: WarCity): void {
    Object.assign(city, untouched, { guards: this.rules.guardsOf(city.type, city.id) });
  }

  enter(info: p_war_family_info, level: number): Legion {
    const { homes } = this.rules.land;
    const taken = [...this.legions.values()].map((legion) => legion.home);
    const home = homes.find((one) => !taken.includes(one)) ?? homes[this.legions.size % homes.length];
    info.init_city_id = home;
    const legion: Legion = { info, home, level };
    this.legions.set(info.family_id, legion);
    return legion;
  }

  protected isReaders(legion: number): boolean {
    return legion > 0 && legion === this.readersLegion();
  }

  citiesOf(legion: number): WarCity[] {
    return [...this.cities.values()].filter(
      ({ owner, id }) => legion > 0 && (owner === legion || this.isHome(legion, id)),
    );
  }

  /** The cities that a legion has taken: all but the home from which it sets out. */
  conquestsOf(legion: number): WarCity[] {
    return this.citiesOf(legion).filter(({ id }) => !this.isHome(legion, id));
  }

  private isHome(legion: number, city: number): boolean {
    return this.legions.get(legion)?.home === city;
  }

  holds(legion: number, city: WarCity): boolean {
    const isFriendly = city.owner === legion || (this.rules.areAllied === true && city.owner > 0);
    return legion > 0 && (isFriendly || this.isHome(legion, city.id));
  }

  nameOf(cityId: number): string {
    return this.rules.land.cities.get(cityId)?.name ?? '';
  }

  neighboursOf(city: WarCity): WarCity[] {
    return this.rules.land.cities.get(city.id)!.neighbours.map((id) => this.cities.get(id)!);
  }

  borders(legion: number, city: WarCity): boolean {
    return this.neighboursOf(city).some((neighbour) => this.holds(legion, neighbour));
  }

  /** Whether a legion has no land beside a city. */
  isAlone(legion: number, city: WarCity): boolean {
    return !this.rules.isSafe(city.type) && !this.borders(legion, city);
  }

  /** Whether a legion can keep a city that it has taken: not if it has too many already, or no land beside this one. */
  canHold(legion: number, city: WarCity): boolean {
    return this.borders(legion, city) && this.hasRoom(legion, city.type);
  }

  /** Whether a legion holds less than it may, or than a share of that. */
  hasRoom(legion: number, cityType: number, share = 1): boolean {
    const level = this.legions.get(legion)?.level ?? 0;
    const { countedTogether = [] } = this.rules;
    const types = countedTogether.includes(cityType) ? countedTogether : [cityType];
    const held = this.citiesOf(legion).filter(({ type }) => types.includes(type)).length;
    return held < share * this.rules.mostCities(level, cityType);
  }
}
