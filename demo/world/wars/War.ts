import { WarCodes } from '#modules/wars/wars/WarCodes';
import { type Dice, random } from '../../art/random.ts';
import { Agenda } from './Agenda.ts';
import { Armies } from './Armies.ts';
import type { Army, March } from './Army.ts';
import type { WarCity, WarRules } from './Realm.ts';
import { type Duel, hasMoves, Side, Siege, type Turn } from './Siege.ts';

/** Is told what happens in a war. */
export interface WarNews {
  onCity(city: WarCity): void;
  onArmy(army: Army): void;
  onMarch(army: Army): void;
  /** An army has come in vain, and goes back. */
  onReturn(army: Army, city: WarCity, reason: string): void;
  /** An army has come to a fight that is over, and that its legion has won. */
  onLate(army: Army, city: WarCity): void;
  /** Armies have moved on the field, or begun to fight. */
  onTurn(siege: Siege, turn: Turn): void;
  onFall(siege: Siege, loser: Army): void;
  /** A fight is over. `city.owner` is the new holder already. */
  onEnd(siege: Siege, winner: Side): void;
}

const secondsPerTile = 0.5;
const secondsToGetReady = 10;
/** How many seconds before a fight of the player's legion he is told of it, so that his teams can come in time. */
const secondsToCome = 45;
const secondsWithoutAttackers = 12;
/**
 * How many seconds a fight goes on after the player's legion has lost its last attackers: he may send more, or revive
 * the fallen.
 */
const secondsForMore = 30;
const secondsToRevive = 60;
/**
 * How many times as long as others duels last where the player's legion fights: he may come to watch, and send help.
 */
const awaitedDuels = 3;
/** The same in a fight that he watches: nobody has to wait for him there. */
const watchedDuels = 2;
/** Which share of a horde follows later. */
const rearShare = 0.4;
/** For how many seconds after a fight nobody attacks the city. */
export const truce = 90;
/** How many seconds the fallen rest before they can march again. */
const rest = 90;

const secondsFor = ({ marchShare }: Army, way: March['way']) => Math.ceil(way.length * secondsPerTile * marchShare);

/** Whether a team of the player has fought in it. */
const hasPlayers = ({ veterans }: Siege) => [...veterans].some(({ isLedByServer }) => !isLedByServer);

/** A war of legions for the cities of a land. It has no clock of its own: `advance` brings it up to a time. */
export class War extends Armies {
  readonly agenda = new Agenda();
  readonly dice: Dice;
  /** Called when a legion begins the fight for a city, so that its other armies that gather there come along. */
  onSiege: (city: WarCity, legion: number) => void = () => {};
  onSiegeOver: (siege: Siege) => void = () => {};
  /** Called when a city of the player's legion is attacked, some time before the fight begins. */
  onAttack: (city: WarCity) => void = () => {};
  /** The city whose battlefield the player looks at; 0 for none. */
  watchedCity = () => 0;
  /** Until then nobody attacks the player's legion. */
  calmUntil = 0;
  private readonly news: WarNews;

  constructor(rules: WarRules, seed: string, might: number, now: number, news: WarNews) {
    super(rules, might, now);
    this.dice = random(`${seed} ${this.type}`);
    this.news = news;
  }

  /** Begins another war: the land is nobody's, nobody has done anything yet, and all armies stand at home. */
  beginAnew(): void {
    this.kills.clear();
    this.conquests.clear();
    for (const army of this.armies.values()) {
      army.stand(0);
      Object.assign(army, { health: 100, restsUntil: 0 });
      this.news.onArmy(army);
    }
    for (const city of this.cities.values()) {
      this.clear(city);
      this.news.onCity(city);
    }
  }

  advance(now: number): void {
    for (let entry = this.agenda.next(now); entry; entry = this.agenda.next(now)) {
      this.now = Math.max(this.now, entry.time);
      entry.happen();
    }
    this.now = now;
  }

  /** Tells of a city that others have changed, such as a camp. */
  changed(city: WarCity): void {
    this.news.onCity(city);
  }

  /** Tells of an army that others have moved. Where it stands, the client ends its march. */
  told(army: Army): void {
    this.news.onMarch(army);
    this.news.onArmy(army);
  }

  // ---- marches ----

  send(army: Army, to: number): void {
    const from = this.placeOf(army);
    const start = this.now;
    const way = this.wayOf(army, to);
    const march: March = { way, from, to, start, end: start + secondsFor(army, way) };
    Object.assign(army, { march, status: WarCodes.WAR_TEAM_STATUS_WALK, task: this.taskAt(to, army.legion) });
    if (!army.isLedByServer) this.waitFor(army, to);
    this.news.onMarch(army);
    this.news.onArmy(army);
    this.agenda.at(march.end, () => {
      // The army may have been sent elsewhere on its way.
      if (army.march === march) this.arrive(army, march);
    });
  }

  private wayOf(army: Army, to: number): March['way'] {
    const { land } = this.rules;
    return land.way(this.tileOf(army), to) ?? [land.tileOf(to)];
  }

  /** How long an army would march to a city if it set out now. */
  secondsTo(army: Army, to: number): number {
    return secondsFor(army, this.wayOf(army, to));
  }

  /** The task of an army that is sent to a city: to attack it, to defend it, or none. */
  private taskAt(cityId: number, legion: number): number {
    const city = this.cities.get(cityId)!;
    if (!this.holds(legion, city)) return WarCodes.TYPE_ATTACK;
    return city.siege ? WarCodes.TYPE_DEFEND : WarCodes.TYPE_NONE;
  }

  /**
   * Puts off a fight until a player is there who sets out before it begins. If his legion attacks, the fight begins as
   * soon as he is there. His further armies join in later: the time that he was told holds.
   */
  private waitFor({ legion, leader: { role_id } }: Army, cityId: number): void {
    const { siege } = this.cities.get(cityId)!;
    if (!siege || siege.begins <= this.now) return;
    const own = [...this.armies.values()].filter(({ leader }) => leader.role_id === role_id);
    if (own.some((army) => siege.veterans.has(army))) return;
    const arrivals = own.flatMap(({ march }) => (march?.to === cityId ? march.end : []));
    const ready = Math.max(...arrivals) + secondsToGetReady;
    const isTooLate = siege.attackingLegion === legion && siege.begins > ready;
    if (isTooLate || siege.begins < Math.min(...arrivals)) this.begin(siege, ready);
  }

  private arrive(army: Army, { from, to, start }: March): void {
    const city = this.cities.get(to)!;
    const obstacle = this.holds(army.legion, city) ? '' : this.safetyOf(city, army.legion, false);
    const wasToFight = army.task !== WarCodes.TYPE_NONE;
    army.stand(to);
    if (obstacle) {
      army.stand(this.holds(army.legion, this.cities.get(from)!) ? from : 0);
      this.news.onReturn(army, city, city.since > start ? '城池已经易主' : obstacle);
    } else if (!this.holds(army.legion, city)) {
      this.join(city.siege ?? this.besiege(city, army.legion, army.isLedByServer), army, Side.Attackers);
    } else if (city.siege) {
      this.join(city.siege, army, Side.Defenders);
    } else if (wasToFight) {
      this.news.onLate(army, city);
    }
    this.news.onMarch(army);
    this.news.onArmy(army);
  }

  // ---- sieges ----

  private join(siege: Siege, army: Army, side: Side): void {
    if (!siege.veterans.has(army)) army.revivals = 0;
    siege.veterans.add(army);
    this.enlist(siege, army, side);
  }

  private enlist(siege: Siege, army: Army, side: Side): void {
    army.burden = this.burdenOf(army, siege.city, side);
    const { TYPE_ATTACK, TYPE_DEFEND, WAR_TEAM_STATUS_FIGHT } = WarCodes;
    army.stand(siege.city, WAR_TEAM_STATUS_FIGHT, side === Side.Attackers ? TYPE_ATTACK : TYPE_DEFEND);
    siege.join(army, side);
  }

  /** Begins the fight for a city. If the server leads the attackers, they wait until players can come. */
  private besiege(city: WarCity, legion: number, isLedByServer: boolean, name = ''): Siege {
    const attacker = { legion, name: name || (this.legions.get(legion)?.info.family_name ?? '') };
    const begins = this.now + (isLedByServer ? this.timeToCome(city, legion) : secondsToGetReady);
    const siege = new Siege(city, attacker, begins, this.dice, (duel) => this.fall(siege, duel));
    // If another legion gathers there, it goes on waiting.
    Object.assign(city, { siege, ralliedUntil: city.ralliedBy === legion ? 0 : city.ralliedUntil });
    for (const army of this.garrisonOf(city)) {
      this.join(siege, army, Side.Defenders);
      this.news.onArmy(army);
    }
    for (let guard = 0; guard < city.guards; guard++) this.join(siege, this.guard(city, guard), Side.Defenders);
    this.begin(siege, begins);
    this.onSiege(city, legion);
    if (this.isReaders(city.owner)) this.onAttack(city);
    this.agenda.at(this.now, () => this.gather(city, siege));
    return siege;
  }

  /** Lets both sides take up their places until the fight begins. */
  private gather(city: WarCity, siege: Siege): void {
    if (city.siege !== siege || siege.hasBegun) return;
    if (!siege.isQuietAt(this.now)) {
      const turn = siege.gather(this.now);
      if (hasMoves(turn)) this.news.onTurn(siege, turn);
    }
    this.agenda.at(this.now + 1, () => this.gather(city, siege));
  }

  private timeToCome({ owner }: WarCity, attackers: number): number {
    if (this.isReaders(owner)) return this.rules.warning ?? secondsToCome;
    return this.isReaders(attackers) ? secondsToCome : secondsToGetReady;
  }

  /** Sets when a fight begins. Until then it may be put off or brought forward. */
  begin(siege: Siege, time: number): void {
    const city = this.cities.get(siege.city)!;
    siege.begins = time;
    this.news.onCity(city);
    this.agenda.at(time, () => {
      if (siege.begins !== time || siege.hasBegun) return;
      siege.begin();
      // The map shows the city as fought for from now on.
      this.news.onCity(city);
      this.goOn(city, siege);
    });
  }

  /** Lets armies that have gathered before a city attack it together. */
  storm(city: WarCity, legion: number, armies: readonly Army[]): void {
    const isLedByServer = armies.every((army) => army.isLedByServer);
    const siege = city.siege ?? this.besiege(city, legion, isLedByServer);
    for (const army of armies) {
      this.join(siege, army, Side.Attackers);
      this.news.onArmy(army);
    }
  }

  /** Lets a horde attack a city. */
  raid(city: WarCity, name: string, size: number): void {
    const siege = this.besiege(city, 0, true, name);
    const armies = Array.from({ length: size }, (_, number) => this.guard(city, number, name));
    siege.rear = armies.splice(size - Math.floor(rearShare * size));
    for (const army of armies) siege.join(army, Side.Attackers);
  }

  private bringRear(siege: Siege): void {
    if (siege.rearArrives > this.now) return;
    for (const army of siege.rear) siege.join(army, Side.Attackers);
    siege.rear = [];
  }

  private goOn(city: WarCity, siege: Siege): void {
    if (city.siege !== siege) return;
    this.bringRear(siege);
    if (!this.isIdle(siege)) this.fight(siege);
    const winner = this.winnerOf(siege);
    if (winner) this.end(city, siege, winner);
    else this.agenda.at(this.now + 1, () => this.goOn(city, siege));
  }

  /**
   * Whether a second of a fight may be passed over. Whoever comes back after weeks waits at the login for a million of
   * them, and most bring nothing.
   */
  private isIdle(siege: Siege): boolean {
    return siege.isQuietAt(this.now) && siege.city !== this.watchedCity();
  }

  private fight(siege: Siege): void {
    siege.patience = this.patienceOfDuels(siege);
    this.news.onTurn(siege, siege.fight(this.now));
  }

  private patienceOfDuels(siege: Siege): number {
    if (siege.city === this.watchedCity()) return watchedDuels;
    if (hasPlayers(siege) && this.rules.ownDuels) return this.rules.ownDuels;
    const isOurs = this.isReaders(siege.defendingLegion) || siege.has(({ legion }) => this.isReaders(legion));
    return isOurs ? awaitedDuels : 1;
  }

  /**
   * When the last army of a player reaches a fight to help this side, or the rear of a horde; 0 if none comes. A fight
   * doesn't end before.
   */
  private arrivalOfHelp({ city, rearArrives }: Siege, side: Side): number {
    const isOnItsWay = ({ march, legion, isLedByServer }: Army) =>
      march?.to === city && !isLedByServer && this.holds(legion, this.cities.get(city)!) === (side === Side.Defenders);
    let latest = side === Side.Attackers ? rearArrives : 0;
    for (const army of this.armies.values()) if (isOnItsWay(army)) latest = Math.max(latest, army.march!.end);
    return latest;
  }

  /** For how many seconds a fight goes on without attackers. */
  private patienceIn({ attackingLegion, veterans, city }: Siege): number {
    const isRevivable = (army: Army) =>
      !army.isLedByServer &&
      army.legion === attackingLegion &&
      army.status === WarCodes.WAR_TEAM_STATUS_DEAD &&
      army.city === city;
    if ([...veterans].some(isRevivable)) return secondsToRevive;
    return this.isReaders(attackingLegion) ? secondsForMore : secondsWithoutAttackers;
  }

  private winnerOf(siege: Siege): Side | undefined {
    if (siege.count(Side.Attackers) > 0) {
      siege.ends = 0;
      const isBroken = siege.count(Side.Defenders) === 0 && this.arrivalOfHelp(siege, Side.Defenders) === 0;
      return isBroken ? Side.Attackers : undefined;
    }
    // More attackers may still be on their way.
    siege.ends = Math.max(
      siege.ends || this.now + this.patienceIn(siege),
      this.arrivalOfHelp(siege, Side.Attackers) + 1,
    );
    return siege.ends <= this.now ? Side.Defenders : undefined;
  }

  private fall(siege: Siege, duel: Duel): void {
    const { winner, loser } = duel;
    this.keepForReports(siege.city, duel);
    if (!loser.army.isGuard) this.layLow(loser.army);
    const { role_id } = winner.army.leader;
    if (role_id > 0) this.kills.set(role_id, (this.kills.get(role_id) ?? 0) + 1);
    this.news.onFall(siege, loser.army);
  }

  private keepForReports(city: number, { attacker, defender, winner }: Duel): void {
    const isTaken = winner === attacker.troop;
    const { after } = isTaken ? attacker : defender;
    this.remember(city, attacker.troop.army, defender.troop.army, isTaken, {
      health: { attacker: attacker.before, defender: defender.before, winner: after },
      power: { attacker: attacker.power, defender: defender.power },
    });
  }

  private layLow(army: Army): void {
    Object.assign(army, { health: 0, fellAt: this.now });
    // An army that can't be revived any more recovers at home, and doesn't hold up the end of the fight.
    if (army.revivals < army.mostRevivals) army.status = WarCodes.WAR_TEAM_STATUS_DEAD;
    else this.letRest(army, 0);
    this.news.onArmy(army);
  }

  /** Leaves the player's legion in peace for a while. */
  calm(): void {
    this.calmUntil = this.now + (this.rules.calm ?? 0);
  }

  private end(city: WarCity, siege: Siege, winner: Side): void {
    const isTaken = winner === Side.Attackers;
    const guards = siege.armiesOf(Side.Defenders).filter(({ isGuard }) => isGuard).length;
    Object.assign(city, { siege: null, guards });
    if (isTaken) {
      this.honour(siege);
      this.hand(city, siege.attackingLegion);
      if (this.isReaders(siege.defendingLegion)) city.isMissed = true;
      else if (this.isReaders(siege.attackingLegion)) city.isMissed = false;
    }
    city.truceUntil = this.now + this.peaceAfter(siege, isTaken);
    if (this.isReaders(siege.defendingLegion)) this.calm();
    city.hasChest = isTaken && this.rules.areAllied === true;
    for (const army of this.armies.values()) if (army.city === city.id && !army.march) this.dismiss(army, city);
    this.replaceGuards(city, isTaken);
    if (city.truceUntil > this.now + truce) this.agenda.at(city.truceUntil, () => this.news.onCity(city));
    this.news.onCity(city);
    this.news.onEnd(siege, winner);
    this.onSiegeOver(siege);
  }

  /** Brings the guards of a city back after a fight: new ones at the end of the truce, or the fallen one by one. */
  private replaceGuards(city: WarCity, isTaken: boolean): void {
    const { guardRest = 0 } = this.rules;
    // A city that has a new owner gets new guards.
    city.awaitsGuards = isTaken || guardRest === 0;
    this.agenda.at(this.now + truce, () => {
      if (city.awaitsGuards) city.guards = this.rules.guardsOf(city.type, city.id);
      city.awaitsGuards = false;
      this.news.onCity(city);
    });
    if (!isTaken && guardRest > 0) this.recover(city, guardRest);
  }

  /**
   * For how long a city is left in peace after a fight. What the player has won, or has held himself, isn't lost again
   * in a few minutes; what his comrades have held is at peace for half as long.
   */
  private peaceAfter(siege: Siege, isTaken: boolean): number {
    const { hold } = this.rules;
    if (!hold || !this.isReaders(this.cities.get(siege.city)!.owner)) return truce;
    return isTaken || hasPlayers(siege) ? hold : hold / 2;
  }

  /**
   * Whether other legions may attack a city: one that was taken lately is left to its new owner for a while. Players
   * may attack it all the same.
   */
  isSettled({ owner, since }: WarCity): boolean {
    return owner === 0 || this.now >= since + (this.rules.settling ?? 0);
  }

  /** Brings back one guard after the other, until all are there or the city is attacked again. */
  private recover(city: WarCity, guardRest: number): void {
    const { id, type, truceUntil } = city;
    this.agenda.at(this.now + guardRest, () => {
      const isAtPeace = !city.siege && city.truceUntil === truceUntil;
      if (!isAtPeace || city.guards >= this.rules.guardsOf(type, id)) return;
      city.guards++;
      this.recover(city, guardRest);
    });
  }

  hand(city: WarCity, legion: number): void {
    Object.assign(city, { owner: this.canHold(legion, city) ? legion : 0, since: this.now, order: null });
  }

  /**
   * Sends the armies of a fight that is over where they belong: they stay if the city is theirs, and the fallen have to
   * rest.
   */
  private dismiss(army: Army, city: WarCity): void {
    const { WAR_TEAM_STATUS_REST, WAR_TEAM_STATUS_FML_CAMP } = WarCodes;
    if (army.status === WAR_TEAM_STATUS_REST || army.status === WAR_TEAM_STATUS_FML_CAMP) return;
    const place = this.holds(army.legion, city) ? city.id : 0;
    if (army.status === WarCodes.WAR_TEAM_STATUS_DEAD) this.letRest(army, place);
    else army.stand(place);
    army.health = 100;
    this.news.onArmy(army);
  }

  private letRest(army: Army, place: number): void {
    army.stand(place, WarCodes.WAR_TEAM_STATUS_REST);
    const restsUntil = this.now + rest * army.restShare;
    army.restsUntil = restsUntil;
    this.agenda.at(restsUntil, () => {
      if (army.restsUntil === restsUntil && army.status === WarCodes.WAR_TEAM_STATUS_REST) this.revive(army);
    });
  }

  /** Revives a fallen army, which then fights on where it has fallen, or ends the rest of one. */
  revive(army: Army): void {
    const { TYPE_ATTACK, TYPE_NONE, WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_IDLE, WAR_TEAM_STATUS_REVIV } = WarCodes;
    const isDead = army.status === WAR_TEAM_STATUS_DEAD;
    const siege = isDead ? this.cities.get(army.city)?.siege : null;
    if (isDead) army.revivals++;
    Object.assign(army, { restsUntil: 0, health: 100, march: null });
    if (siege) this.enlist(siege, army, army.task === TYPE_ATTACK ? Side.Attackers : Side.Defenders);
    else Object.assign(army, { task: TYPE_NONE, status: isDead ? WAR_TEAM_STATUS_REVIV : WAR_TEAM_STATUS_IDLE });
    this.news.onArmy(army);
  }

  /** Calls an army back from a fight. Returns false if it stands on the field already. */
  withdraw(army: Army): boolean {
    const siege = this.cities.get(this.placeOf(army))?.siege;
    if (!siege?.withdraw(army)) return false;
    army.stand(0);
    this.news.onArmy(army);
    return true;
  }

  /** Takes an army out of whatever fight it is in, as it has changed its legion. */
  release(army: Army): void {
    for (const { siege } of this.cities.values()) siege?.release(army);
  }

  /** Gives up a city: the armies that stand or rest there go home. */
  giveUp(city: WarCity): void {
    const { WAR_TEAM_STATUS_IDLE, WAR_TEAM_STATUS_REST } = WarCodes;
    Object.assign(city, { owner: 0, since: this.now, order: null });
    for (const army of this.armies.values()) {
      const isResting = army.status === WAR_TEAM_STATUS_REST;
      if (army.city !== city.id || !(army.isFree || isResting)) continue;
      army.stand(0, isResting ? WAR_TEAM_STATUS_REST : WAR_TEAM_STATUS_IDLE);
      this.news.onArmy(army);
    }
    this.news.onCity(city);
  }
}

/** What the legions have scored by the cities that they have taken since `start`. Larger cities count more. */
export function cityScores(war: War, start: number): ReadonlyMap<number, number> {
  const scoreOf = (legion: number) =>
    war
      .citiesOf(legion)
      .filter(({ since }) => since >= start)
      .reduce((sum, { type }) => sum + 10 * type, 0);
  return new Map([...war.legions.keys()].map((legion) => [legion, scoreOf(legion)]));
}
