import type { Dice } from '../../art/random.ts';
import type { Army } from './Army.ts';

export enum Side {
  Attackers = 1,
  Defenders = 2,
}

export const sides = [Side.Attackers, Side.Defenders] as const;
export const lanes = [1, 2, 3] as const;
/** How many places each side has on a lane. All six are counted from the attackers' end. */
const depth = 3;
const secondsPerPlace = 2;
const secondsPerRound = 1;
/** How many rounds most duels have. */
const usualRounds = 5;
const secondsToFollow = 30;

/** How far from the middle of the field both sides wait for the first blow, and how many places a lane has there. */
const standOff = 1;
const waiting = depth - standOff;

/** By how much luck changes the strength in a duel: it only decides between equals. */
const luck = 0.04;

/** An army on the field. */
export interface Troop {
  readonly army: Army;
  readonly side: Side;
  readonly lane: number;
  /** The place from which it came to the present one. */
  cameFrom: number;
  place: number;
  /** When it reaches its place. */
  arrives: number;
}

/** How one of two armies comes out of a duel. */
export interface Wound {
  readonly troop: Troop;
  /** Its strength in this duel, after all that has weakened it. */
  readonly power: number;
  readonly before: number;
  readonly after: number;
}

export interface Duel {
  readonly lane: number;
  readonly attacker: Wound;
  readonly defender: Wound;
  readonly winner: Troop;
  readonly loser: Troop;
  readonly rounds: number;
  readonly start: number;
  readonly end: number;
}

/** What has changed on the field in one second. */
export interface Turn {
  readonly arrived: Troop[];
  readonly advanced: Troop[];
  readonly duels: Duel[];
  readonly left: Troop[];
  /** Whether somebody has left in the middle of a duel. */
  readonly isBrokenOff: boolean;
}

export const hasMoves = ({ arrived, advanced, left }: Turn) => arrived.length + advanced.length + left.length > 0;

/** The place where a side enters a lane, and the place of its nth army there. */
const edgeOf = (side: Side) => (side === Side.Attackers ? 0 : 2 * depth - 1);
const placeOf = (side: Side, index: number) => (side === Side.Attackers ? depth - 1 - index : depth + index);
const lineOf = ({ isGuard, isLedByServer }: Army) => Number(isLedByServer) + Number(isGuard);
const other = (side: Side) => (side === Side.Attackers ? Side.Defenders : Side.Attackers);

/** The fight for a city: on three lanes, the foremost armies of both sides duel until one side has none left. */
export class Siege {
  readonly city: number;
  /** The attacking legion; 0 for a horde. */
  readonly attackingLegion: number;
  readonly attackerName: string;
  /** The legion that holds the city; 0 for none. */
  readonly defendingLegion: number;
  /** When the fight begins. Until then both sides gather. */
  begins: number;
  hasBegun = false;
  /** When the fight ends if no more attackers come; 0 while there are some. */
  ends = 0;
  /** How many times as many rounds as usual a duel has, so that players can follow it. */
  patience = 1;
  readonly field: Troop[] = [];
  readonly duels = new Map<number, Duel>();
  /** The part of a horde that comes some time after the first blow. The client announces it. */
  rear: readonly Army[] = [];
  readonly reserves: Record<Side, Army[]> = { [Side.Attackers]: [], [Side.Defenders]: [] };
  /** All armies that have fought here: one that comes back has no new revivals. */
  readonly veterans = new Set<Army>();
  readonly lost: Record<Side, number> = { [Side.Attackers]: 0, [Side.Defenders]: 0 };
  /** Armies that have left the field since the last turn. */
  private readonly released: Troop[] = [];
  private isBrokenOff = false;
  /** Until then nothing changes on the field by itself; 0 if something may change at once. */
  private quietUntil = 0;
  private readonly dice: Dice;
  private readonly onFall: (duel: Duel) => void;

  constructor(
    { id, owner }: { readonly id: number; readonly owner: number },
    attacker: { legion: number; name: string },
    begins: number,
    dice: Dice,
    onFall: (duel: Duel) => void,
  ) {
    this.city = id;
    this.defendingLegion = owner;
    this.attackingLegion = attacker.legion;
    this.attackerName = attacker.name;
    this.begins = begins;
    this.dice = dice;
    this.onFall = onFall;
  }

  /** When the rear of a horde comes; 0 if there is none. */
  get rearArrives(): number {
    return this.rear.length > 0 ? this.begins + secondsToFollow : 0;
  }

  /** About how long the defenders hold out if they lose each duel. */
  get secondsToFall(): number {
    const duels = Math.ceil(this.count(Side.Defenders) / lanes.length);
    return duels * usualRounds * this.patience * secondsPerRound;
  }

  /** Whether this second brings nothing new: duels go on, armies walk, and nobody has come or gone. */
  isQuietAt(now: number): boolean {
    return now < this.quietUntil;
  }

  /** Ends the gathering: from now on armies fight. */
  begin(): void {
    this.hasBegun = true;
    this.quietUntil = 0;
  }

  /** Adds an army to a side. Players fight first, then their comrades, and guards last. */
  join(army: Army, side: Side): void {
    army.wins = 0;
    army.health = 100;
    this.quietUntil = 0;
    const reserves = this.reserves[side];
    reserves.splice(reserves.findLastIndex((other) => lineOf(other) <= lineOf(army)) + 1, 0, army);
  }

  /** Calls an army back that doesn't fight on the field yet. Returns whether it worked. */
  withdraw(army: Army): boolean {
    for (const side of sides) {
      const place = this.reserves[side].indexOf(army);
      if (place < 0) continue;
      this.reserves[side].splice(place, 1);
      this.quietUntil = 0;
      return true;
    }
    const troop = this.field.find((one) => one.army === army);
    if (!troop || this.hasBegun) return false;
    this.remove(troop);
    this.released.push(troop);
    return true;
  }

  /** Takes an army out of the fight, also from the middle of a duel. */
  release(army: Army): void {
    this.withdraw(army);
    const troop = this.field.find((one) => one.army === army);
    if (!troop) return;
    const duel = this.duelOf(army.id);
    if (duel) {
      this.duels.delete(duel.lane);
      this.isBrokenOff = true;
    }
    this.remove(troop);
    this.released.push(troop);
  }

  armiesOf(side: Side): Army[] {
    return [...this.field.filter((troop) => troop.side === side).map(({ army }) => army), ...this.reserves[side]];
  }

  /** Whether such an army fights on either side, or waits to do so. */
  has(isWanted: (army: Army) => boolean): boolean {
    return this.field.some(({ army }) => isWanted(army)) || sides.some((side) => this.reserves[side].some(isWanted));
  }

  count(side: Side): number {
    return this.reserves[side].length + this.field.reduce((sum, troop) => sum + (troop.side === side ? 1 : 0), 0);
  }

  /** The duel in which an army fights. */
  duelOf(armyId: number): Duel | undefined {
    return [...this.duels.values()].find(({ winner, loser }) => [winner.army.id, loser.army.id].includes(armyId));
  }

  // ---- before the first blow ----

  /** Lets both sides take up their places, where they wait for each other: the best armies in front. */
  gather(now: number): Turn {
    const turn = this.nextTurn();
    for (const side of sides) {
      this.giveWay(side, turn);
      const reserves = this.reserves[side];
      while (reserves.length > 0) {
        const lane = this.laneInNeed(side, waiting, reserves[0]);
        if (lane === undefined) break;
        turn.arrived.push(this.enter(reserves.shift()!, side, lane, now));
      }
    }
    this.field.sort((one, other) => lineOf(one.army) - lineOf(other.army));
    for (const lane of lanes) {
      const moved = sides.flatMap((side) => this.closeUp(lane, side, now, standOff));
      turn.advanced.push(...moved.filter((troop) => !turn.arrived.includes(troop)));
    }
    this.quietUntil = hasMoves(turn) ? 0 : Number.POSITIVE_INFINITY;
    return turn;
  }

  /** Sends armies back from the field for better ones that wait for a place there. */
  private giveWay(side: Side, { left }: Turn): void {
    const best = this.armiesOf(side)
      .sort((one, other) => lineOf(one) - lineOf(other))
      .slice(0, waiting * lanes.length);
    for (const troop of this.field.filter((one) => one.side === side && !best.includes(one.army))) {
      this.remove(troop);
      left.push(troop);
      this.join(troop.army, side);
    }
  }

  // ---- a second of the fight ----

  private nextTurn(): Turn {
    const { isBrokenOff } = this;
    this.isBrokenOff = false;
    return { arrived: [], advanced: [], duels: [], left: this.released.splice(0), isBrokenOff };
  }

  fight(now: number): Turn {
    const turn = this.nextTurn();
    for (const duel of this.duels.values()) if (duel.end <= now) this.finish(duel);
    if (this.isStuck()) this.regroup(turn);
    for (const side of sides) this.coverLanes(side, now, turn);
    for (const lane of lanes) {
      for (const side of sides) turn.advanced.push(...this.closeUp(lane, side, now));
    }
    for (const side of sides) this.sendReserves(side, now, turn);
    for (const lane of lanes) this.meet(lane, now, turn);
    this.quietUntil = hasMoves(turn) ? 0 : this.nextChange(now);
    return turn;
  }

  /** When the next duel ends or the next army reaches its place. */
  private nextChange(now: number): number {
    const arrivals = this.field.map(({ arrives }) => arrives).filter((time) => time > now);
    return Math.min(...arrivals, ...[...this.duels.values()].map(({ end }) => end));
  }

  private line(lane: number, side: Side): Troop[] {
    return this.field.filter((troop) => troop.lane === lane && troop.side === side);
  }

  private countOn(lane: number, side: Side): number {
    let count = 0;
    for (const troop of this.field) if (troop.lane === lane && troop.side === side) count++;
    return count;
  }

  private finish(duel: Duel): void {
    const { lane, attacker, defender, winner, loser } = duel;
    this.duels.delete(lane);
    this.remove(loser);
    this.lost[loser.side]++;
    winner.army.wins++;
    winner.army.health = (attacker.troop === winner ? attacker : defender).after;
    this.onFall(duel);
  }

  private remove(troop: Troop): void {
    this.field.splice(this.field.indexOf(troop), 1);
    this.quietUntil = 0;
  }

  /** Whether the fight can't go on: both sides have armies, but no two of them stand on the same lane. */
  private isStuck(): boolean {
    return (
      this.duels.size === 0 &&
      sides.every((side) => this.count(side) > 0 && this.reserves[side].length === 0) &&
      this.field.every(({ lane, side }) => this.countOn(lane, other(side)) === 0)
    );
  }

  /** Takes the defenders from the field, so that they take up other lanes. */
  private regroup(turn: Turn): void {
    for (const troop of this.field.filter(({ side }) => side === Side.Defenders)) {
      this.remove(troop);
      turn.left.push(troop);
      this.reserves[Side.Defenders].push(troop.army);
    }
  }

  /** Lets an army that has nobody to fight go to another lane, where enemies stand. */
  private coverLanes(side: Side, now: number, turn: Turn): void {
    const goal = this.shortestQueue(this.foughtBy(side), side);
    if (goal === undefined) return;
    const next = this.idlePlayer(side) ?? this.lastInQueue(side, goal);
    if (!next || next.arrives > now) return;
    this.remove(next);
    turn.left.push(next);
    turn.arrived.push(this.send(next.army, side, goal, now));
  }

  /** The lanes on which a side has enemies. */
  private foughtBy(side: Side): number[] {
    return lanes.filter((lane) => this.countOn(lane, other(side)) > 0);
  }

  /** A player's army on a lane without enemies: he has come to fight, and leaves it to others to hold the lane. */
  private idlePlayer(side: Side): Troop | undefined {
    const fought = this.foughtBy(side);
    return this.field.find((troop) => troop.side === side && !troop.army.isLedByServer && !fought.includes(troop.lane));
  }

  /**
   * Who leaves the longest queue for a lane where enemies stand without an opponent. If all of them have one, only those
   * go who queue where nobody is left to fight.
   */
  private lastInQueue(side: Side, goal: number): Troop | undefined {
    if (this.reserves[side].length > 0) return undefined;
    const isOpen = this.countOn(goal, side) === 0;
    const fought = this.foughtBy(side);
    const queues = lanes.filter((lane) => isOpen || !fought.includes(lane)).map((lane) => this.line(lane, side));
    const [longest = []] = queues.sort((one, two) => two.length - one.length);
    return longest.slice(1).at(-1);
  }

  /** The one of some lanes on which a side has the fewest armies, if there is room for another. */
  private shortestQueue(among: readonly number[], side: Side): number | undefined {
    const withRoom = among.filter((lane) => this.countOn(lane, side) < depth);
    return withRoom.sort((one, two) => this.countOn(one, side) - this.countOn(two, side))[0];
  }

  /** Lets the armies of a lane move up, as far as `distance` places before the middle. */
  private closeUp(lane: number, side: Side, now: number, distance = 0): Troop[] {
    return this.line(lane, side).filter((troop, index) => {
      const place = placeOf(side, index + distance);
      if (troop.place === place) return false;
      this.walk(troop, place, now);
      return true;
    });
  }

  private walk(troop: Troop, place: number, now: number): void {
    troop.cameFrom = troop.place;
    troop.place = place;
    troop.arrives = now + secondsPerPlace * Math.abs(place - troop.cameFrom);
  }

  private sendReserves(side: Side, now: number, { arrived }: Turn): void {
    const reserves = this.reserves[side];
    while (reserves.length > 0) {
      const lane = this.laneInNeed(side, depth, reserves[0]);
      if (lane === undefined) return;
      arrived.push(this.send(reserves.shift()!, side, lane, now));
    }
  }

  /** Lets an army come onto a lane and walk up to the end of the queue there. */
  private send(army: Army, side: Side, lane: number, now: number): Troop {
    const place = placeOf(side, this.countOn(lane, side));
    const troop = this.enter(army, side, lane, now);
    this.walk(troop, place, now);
    return troop;
  }

  /** Puts an army on the end of a lane. Players go before comrades who only wait there: a fight may be over soon. */
  private enter(army: Army, side: Side, lane: number, now: number): Troop {
    const edge = edgeOf(side);
    const troop: Troop = { army, side, lane, cameFrom: edge, place: edge, arrives: now };
    const givesWay = (one: Troop) =>
      one.lane === lane && one.side === side && one.army.isLedByServer && !this.duelOf(one.army.id);
    const next = army.isLedByServer ? -1 : this.field.findIndex(givesWay);
    this.field.splice(next < 0 ? this.field.length : next, 0, troop);
    return troop;
  }

  /**
   * The lane that needs the next army: the one with the fewest, and rather one where enemies stand. Players only go
   * elsewhere if there is no room.
   */
  private laneInNeed(side: Side, room: number, next: Army): number | undefined {
    const open = lanes.filter((lane) => this.countOn(lane, side) < room);
    const fought = open.filter((lane) => this.countOn(lane, other(side)) > 0);
    const wanted = next.isLedByServer || fought.length === 0 ? open : fought;
    return wanted.sort((one, two) => this.waitingOn(one, side) - this.waitingOn(two, side))[0];
  }

  /** How many armies of a side stand on a lane. Where enemies stand as well, it counts for a little less. */
  private waitingOn(lane: number, side: Side): number {
    return this.countOn(lane, side) - (this.countOn(lane, other(side)) > 0 ? 0.5 : 0);
  }

  private meet(lane: number, now: number, { duels }: Turn): void {
    if (this.duels.has(lane)) return;
    const [attacker] = this.line(lane, Side.Attackers);
    const [defender] = this.line(lane, Side.Defenders);
    if (!attacker || !defender || attacker.arrives > now || defender.arrives > now) return;
    const duel = this.duel(attacker, defender, now);
    this.duels.set(lane, duel);
    duels.push(duel);
  }

  private duel(attacker: Troop, defender: Troop, now: number): Duel {
    const strikeOf = ({ army }: Troop) => strengthOf(army) * this.dice.between(1 - luck, 1 + luck);
    const attack = strikeOf(attacker);
    const defence = strikeOf(defender);
    const winner = attack > defence ? attacker : defender;
    const loser = winner === attacker ? defender : attacker;
    const closeness = Math.min(attack, defence) / Math.max(attack, defence);
    const woundOf = (troop: Troop): Wound => {
      const before = troop.army.health;
      const power = Math.round(strengthOf(troop.army));
      return { troop, power, before, after: troop === loser ? 0 : healthAfter(before, closeness) };
    };
    const rounds = (3 + Math.round(3 * closeness)) * this.patience;
    return {
      lane: attacker.lane,
      winner,
      loser,
      rounds,
      start: now,
      end: now + rounds * secondsPerRound,
      attacker: woundOf(attacker),
      defender: woundOf(defender),
    };
  }
}

/** What the winner of a duel has left, in percent: the nearer the duel was, the more he has lost. */
const healthAfter = (before: number, closeness: number) => Math.max(5, Math.round(before - 60 * closeness));

/** Who would win without luck, if the armies met one after the other. */
export function likelyWinner(attackers: readonly Army[], defenders: readonly Army[]): Side {
  const left = attackers.map((army) => army.atFullStrength);
  const right = defenders.map((army) => army.atFullStrength);
  while (left.length > 0 && right.length > 0) {
    const attack = strengthOf(left[0]);
    const defence = strengthOf(right[0]);
    const [winner] = attack > defence ? left : right;
    (attack > defence ? right : left).shift();
    winner.health = healthAfter(winner.health, Math.min(attack, defence) / Math.max(attack, defence));
    winner.wins++;
  }
  return left.length > 0 ? Side.Attackers : Side.Defenders;
}

/** The strength of an army in a duel, after all that strengthens or weakens it. */
const strengthOf = ({ troops, health, weakness: { atk_reduce, dfs_reduce }, spirit }: Army) =>
  spirit * troops.power * (0.4 + 0.006 * health) * (1 - atk_reduce / 10_000) * (1 - dfs_reduce / 10_000);
