import type { p_war_family_info, p_war_notice } from '#core/net/sharedRecords';
import type { Price } from '../costs.ts';
import type { Burden } from './Army.ts';
import type { WarLand } from './lands.ts';
import type { Siege } from './Siege.ts';

/** What sets one war apart from another. All of them are fought by the same rules. */
export interface WarRules {
  readonly land: WarLand;
  /** Armies that guard a city by themselves. */
  guardsOf(cityType: number, cityId: number): number;
  /** How many cities of a type a legion may hold. */
  mostCities(legionLevel: number, cityType: number): number;
  /** Types of cities that count together there; otherwise each counts for itself. */
  readonly countedTogether?: readonly number[];
  /** What so many cities cost the armies of a legion, and what a city without land beside it costs its defenders. */
  readonly burdens?: { ofCities(cities: number): Burden; readonly ofLonelyCity: Burden };
  /** What his comrades take of the cities that the player's legion may hold; the others are left to him. */
  readonly comradesShare?: number;
  /** Single armies can't take such a city, only the whole legion. */
  needsRally(cityType: number): boolean;
  /** What a city brings. */
  yieldOf(cityType: number, hours: number): Price[];
  /** Nobody can take such a city. */
  isSafe(cityType: number): boolean;
  /** All legions stand together, against whoever holds the land. */
  readonly areAllied?: boolean;
  /** A single legion follows its players from city to city, each for those of some level. Marches cost nothing. */
  readonly levelOf?: (cityId: number) => number;
  /**
   * So many seconds nobody attacks a city that the reader's legion has taken, or he has held with it; otherwise as long as
   * after any fight without it.
   */
  readonly hold?: number;
  /** So many seconds after an attack on the reader's legion has ended, the next one begins. */
  readonly calm?: number;
  /** So many seconds after a legion has taken a city, others turn to it. */
  readonly settling?: number;
  /** So many seconds before a city of the reader's legion is stormed he hears of it, and can come from whatever he does. */
  readonly warning?: number;
  /** So many seconds after one another the guards of a city that has held out come back; otherwise all with its peace. */
  readonly guardRest?: number;
  /** How many times as long as others the duels last where the reader's own teams fight; otherwise as where his legion does. */
  readonly ownDuels?: number;
  /** How much longer than usual its legions take to decide something. */
  readonly patience?: number;
  /** Who comes over the legions' cities, and how often a decision brings them. */
  readonly hordes: { readonly names: readonly string[]; readonly share: number };
}

export interface WarCity {
  readonly id: number;
  readonly type: number;
  /** The legion that holds it; 0 for none. */
  owner: number;
  since: number;
  truceUntil: number;
  guards: number;
  /** After its last fight, it soon has all of them again. */
  awaitsGuards: boolean;
  siege: Siege | null;
  /** A legion gathers before it until then; 0 for none. */
  ralliedUntil: number;
  /** Which legion that is, or was. */
  ralliedBy: number;
  order: p_war_notice | null;
  /** What the land's defenders have left behind waits for the player. */
  hasChest: boolean;
}

/** Before anybody has come to a city. */
const untouched = {
  owner: 0,
  since: 0,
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
  /** The legion of whoever reads the news. */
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

  /** It is nobody's, and has all its guards. */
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

  /** Without the camp that it sets out from. */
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

  neighboursOf(city: WarCity): WarCity[] {
    return this.rules.land.cities.get(city.id)!.neighbours.map((id) => this.cities.get(id)!);
  }

  borders(legion: number, city: WarCity): boolean {
    return this.neighboursOf(city).some((neighbour) => this.holds(legion, neighbour));
  }

  /** A legion has no land beside a city. */
  isAlone(legion: number, city: WarCity): boolean {
    return !this.rules.isSafe(city.type) && !this.borders(legion, city);
  }

  /** A legion may have too many cities already, or none beside this one. */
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
