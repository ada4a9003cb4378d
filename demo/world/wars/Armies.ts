import type { Point } from '#engine/geom/Point';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import { Army, type Burden, type Leader, Levy, noBurden, type Troops } from './Army.ts';
import { Realm, type WarCity, type WarRules } from './Realm.ts';
import { likelyWinner, Side, type Siege } from './Siege.ts';

/** A duel that is over. */
export interface PastDuel {
  readonly id: number;
  readonly time: number;
  readonly city: number;
  readonly attacker: Army;
  readonly defender: Army;
  /** Whether the attacker has won. */
  readonly isTaken: boolean;
  /** How much strength each had left before the duel, and the winner after it, in percent. */
  readonly health: { readonly attacker: number; readonly defender: number; readonly winner: number };
  /** The strength of both in the duel, after all that has weakened them. */
  readonly power: { readonly attacker: number; readonly defender: number };
}

/** Whether a team of the player has fought in it. */
export const isPlayers = ({ attacker, defender }: PastDuel): boolean =>
  !attacker.isLedByServer || !defender.isLedByServer;

/** How many duels are kept. Those of the player's teams are forgotten last. */
const mostPastDuels = 200;
const idsPerWar = 1_000_000;
const captain: Leader = { role_id: 0, role_name: '守将', head: 0, level: 60 };

/**
 * The armies of a war: whom they follow, where they stand, which cities they guard or may attack, and what they have
 * done. What they do next is up to `War`.
 */
export class Armies extends Realm {
  readonly armies = new Map<number, Army>();
  /** How many armies each role's armies have beaten. */
  readonly kills = new Map<number, number>();
  /** How many cities each role has helped to take. */
  readonly conquests = new Map<number, number>();
  /** The latest duels, the newest last. */
  readonly pastDuels: PastDuel[] = [];
  now: number;
  /** The strength of an army that is neither weak nor strong. */
  readonly might: number;
  /** The numbers of armies and duels begin elsewhere in each war, as some armies fight in two wars. */
  private lastId: number;

  constructor(rules: WarRules, might: number, now: number) {
    super(rules);
    this.lastId = idsPerWar * this.type;
    this.might = might;
    this.now = now;
  }

  /** Takes a legion out of the war, with all armies that the server leads. */
  leave(legion: number): void {
    this.legions.delete(legion);
    for (const army of this.armies.values()) {
      if (army.legion === legion && army.isLedByServer) this.armies.delete(army.id);
    }
  }

  raise(leader: Leader, team: number, legion: number, troops: Troops): Army {
    const army = new Army(++this.lastId, leader, team, legion, troops);
    this.armies.set(army.id, army);
    return army;
  }

  armiesOfLegion(legion: number): Army[] {
    return [...this.armies.values()].filter((army) => army.legion === legion);
  }

  armyLedBy(roleId: number, team: number): Army | undefined {
    return [...this.armies.values()].find((army) => army.leader.role_id === roleId && army.team === team);
  }

  /** The city where an army stands, or stood before it set out. */
  placeOf({ city, legion }: Army): number {
    return this.cities.has(city) ? city : (this.legions.get(legion)?.home ?? 0);
  }

  /** Whether a legion has gathered before a city. It may attack then, even if it has lost the land beside it. */
  private isBefore(legion: number, { ralliedBy, ralliedUntil }: WarCity): boolean {
    return ralliedBy === legion && ralliedUntil >= this.now;
  }

  // ---- where they may go ----

  /** Why an army can't go to a city; empty if it can. */
  obstacle(army: Army, city: WarCity | undefined, isRally = false): string {
    if (!city) return '没有该城池';
    if (!army.canTurn && !army.isInCamp) return '当前状态无法行军';
    if (this.holds(army.legion, city)) return '';
    return this.safetyOf(city, army.legion, isRally);
  }

  /** Why a legion can't attack a city; empty if it can. */
  safetyOf(city: WarCity, legion: number, isRally: boolean): string {
    const { siege } = city;
    if (this.rules.isSafe(city.type)) return '该城池不能攻打';
    if (!this.borders(legion, city) && !this.isBefore(legion, city)) return '不相邻的城池无法城战';
    if (city.truceUntil > this.now) return '城池免战中，无法出兵';
    if (siege && siege.attackingLegion !== legion && !this.rules.areAllied) return '其他大军正在进攻该城池';
    if (!siege && !isRally && this.rules.needsRally(city.type)) return '都城需由军团长发动集结攻城';
    return '';
  }

  /** Where on the map an army is now. If it marches in another war, it counts as being at its legion's home. */
  tileOf(army: Army): Point {
    const { march } = army;
    if (!march || !this.cities.has(march.to)) return this.rules.land.tileOf(this.placeOf(army));
    const share = (this.now - march.start) / (march.end - march.start);
    return march.way[Math.min(march.way.length - 1, Math.floor(share * march.way.length))];
  }

  /** Whether these armies of one legion would win the fight for a city. */
  canWin(armies: readonly Army[], city: WarCity): boolean {
    const isOwn = armies.some(({ legion }) => this.holds(legion, city));
    return isOwn ? this.holdsOut(city, armies) : !this.holdsOut(city, [], armies);
  }

  /** Whether the defenders of a city would win if these armies came to help, or to attack. */
  holdsOut(city: WarCity, helpers: readonly Army[], enemies: readonly Army[] = []): boolean {
    const attackers = city.siege?.armiesOf(Side.Attackers) ?? [];
    return likelyWinner([...attackers, ...enemies], [...this.defendersOf(city), ...helpers]) === Side.Defenders;
  }

  protected burdenOf({ legion }: Army, cityId: number, side: Side): Burden {
    const { burdens } = this.rules;
    if (!burdens || legion === 0) return noBurden;
    const { attack, defence } = burdens.ofCities(this.conquestsOf(legion).length);
    const isLonely = side === Side.Defenders && this.isAlone(legion, this.cities.get(cityId)!);
    const more = isLonely ? burdens.ofLonelyCity : noBurden;
    return { attack: attack + more.attack, defence: defence + more.defence };
  }

  // ---- who guards a city ----

  /**
   * The strength of a guard of a city, by his place among them: a good army of a player usually beats some of them in a
   * row.
   */
  guardPower({ id, guards }: WarCity, place: number): number {
    return Math.round(this.might * (this.rules.forceOf?.(id, guards - 1 - place) ?? 0.4));
  }

  garrisonOf(city: WarCity): Army[] {
    const stands = (army: Army) => army.isFree && this.placeOf(army) === city.id && this.holds(army.legion, city);
    return [...this.armies.values()].filter(stands);
  }

  /** Who fights for a city, or would do so if it were attacked: the armies of its legion, and then its guards. */
  defendersOf(city: WarCity): Army[] {
    if (city.siege) return city.siege.armiesOf(Side.Defenders);
    const guards = Array.from({ length: city.guards }, (_, place) => {
      return new Army(place, captain, 0, 0, { power: this.guardPower(city, place), heroes: [] });
    });
    return [...this.garrisonOf(city), ...guards];
  }

  /** The defenders of a city who have fallen, and recover there. */
  restingIn({ id, owner }: WarCity): Army[] {
    return this.armiesOfLegion(owner).filter(
      ({ city, status }) => city === id && status === WarCodes.WAR_TEAM_STATUS_REST,
    );
  }

  guard(city: WarCity, number: number, name = captain.role_name): Army {
    const seed = `${name} ${city.id} ${number}`;
    const troops = new Levy(this.guardPower(city, number), 60, seed);
    return new Army(++this.lastId, { ...captain, role_name: name }, 0, 0, troops);
  }

  // ---- what they have done ----

  /** Keeps a duel for the reports. Without `details`, it is over now, and neither army was weakened before it. */
  remember(
    city: number,
    attacker: Army,
    defender: Army,
    isTaken: boolean,
    details: Partial<Pick<PastDuel, 'time' | 'health' | 'power'>> = {},
  ): void {
    this.pastDuels.push({
      id: ++this.lastId,
      time: this.now,
      city,
      attacker,
      defender,
      isTaken,
      health: { attacker: 100, defender: 100, winner: 50 },
      power: { attacker: attacker.troops.power, defender: defender.troops.power },
      ...details,
    });
    if (this.pastDuels.length <= mostPastDuels) return;
    const forgotten = this.pastDuels.findIndex((duel) => !isPlayers(duel));
    this.pastDuels.splice(Math.max(0, forgotten), 1);
  }

  /** Counts the taken city for each leader whose armies stand there. */
  protected honour({ veterans, city, defendingLegion }: Siege): void {
    const victors = [...veterans].filter((army) => army.city === city && army.legion !== defendingLegion);
    for (const role of new Set(victors.map(({ leader }) => leader.role_id))) {
      if (role > 0) this.conquests.set(role, (this.conquests.get(role) ?? 0) + 1);
    }
  }
}
