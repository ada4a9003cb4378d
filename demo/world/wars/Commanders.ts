import { GameConst } from '#core/constants/GameConst';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import type { Army } from './Army.ts';
import { type Camps, mostArmies, type Rally } from './Camps.ts';
import type { Legion, WarCity } from './Realm.ts';
import { Side } from './Siege.ts';
import type { War } from './War.ts';

const mostSieges = 4;
const rallyShare = 0.25;
const fewestSent = 3;
const mostSent = 6;
const gathering = 25;
/**
 * How long comrades wait before a city for a player who is led to them: he may look around first, and have to form a
 * team.
 */
const secondsForGuest = 600;
const joinsEvery = 3;
const companions = { usual: 2, toTheSeat: 3 };
const mostCalled = 4;
/**
 * After how many seconds comrades think again whether an attacked city of theirs needs them. If so many are there, they
 * leave the rest to the player.
 */
const watchEvery = 10;
const mostDefenders = 3;
/** After how many seconds they think again whether they can win back a lost city. */
const winBackEvery = 30;
/** A city that the player watches gets help if it has no more defenders than so many for each attacker. */
const wavering = 2;
/** How many armies defend or help a city that the player attacks: if he goes on attacking, he takes it. */
const mostAgainstPlayer = 2;
const mostWorth = 100;

/** Leads the armies of all legions: they help their cities, attack those of others, and gather for great ones. */
export class Commanders {
  private readonly war: War;
  private readonly camps: Camps;
  /** How many seconds pass until the next decision. */
  private readonly pace: () => number;
  /** The player's legion: others don't attack it everywhere at once. */
  private readonly spared: () => number;
  private turn = 0;
  private isLeading = false;
  /** The player's free teams, if he has allowed them to follow each call to the camp. */
  volunteers = (): readonly Army[] => [];
  /** The city on the map that the player has chosen, and may be about to attack; 0 for none. */
  chosenCity = () => 0;
  /** Whether the player is an officer, and gives the orders in the camp himself. */
  isPlayerOfficer = () => false;

  constructor(war: War, camps: Camps, pace: () => number, spared: () => number) {
    this.war = war;
    this.camps = camps;
    this.pace = pace;
    this.spared = spared;
    war.onAttack = (city) => this.defend(city);
  }

  /** Begins to decide something every few seconds. Called again, it decides at once. */
  lead(): void {
    const { war } = this;
    this.isLeading = true;
    const turn = ++this.turn;
    const goOn = () => {
      if (turn !== this.turn) return;
      this.decide();
      war.agenda.at(war.now + this.pace(), goOn);
    };
    war.agenda.at(war.now + 1, goOn);
  }

  /** Ends the decisions, until `lead` is called again. */
  rest(): void {
    this.isLeading = false;
    this.turn++;
  }

  /** Sends comrades along with a player who attacks a city, unless enough of them are there already. */
  follow(legion: number, city: WarCity): void {
    const { war } = this;
    const count = this.awaitsPlayer(city) ? companions.toTheSeat : companions.usual;
    const missing = Math.max(0, count - this.comradesAt(city, legion));
    for (const [index, army] of this.armiesFor(legion, city).slice(0, missing).entries()) {
      war.agenda.at(war.now + 2 * (index + 1), () => {
        if (army.isFree) war.send(army, city.id);
      });
    }
  }

  /**
   * Answers a player's call for help at a city where his legion gathers or fights: who comes. Undefined where it does
   * neither.
   */
  callTo(legion: number, city: WarCity): readonly Army[] | undefined {
    const rally = this.camps.at(legion, city.id);
    if (rally) this.gather(rally, true);
    const isOurs = city.siege && [city.owner, city.siege.attackingLegion].includes(legion);
    return rally?.armies ?? (isOurs ? this.support(legion, city) : undefined);
  }

  /**
   * Sends some comrades into a fight for which a player has called for help. If too few are free, others break off
   * their rest or turn back on their way.
   */
  private support(legion: number, city: WarCity): Army[] {
    const { war } = this;
    const missing = mostCalled - this.comradesAt(city, legion);
    if (this.armiesFor(legion, city).length < companions.usual) this.wake(legion);
    const isOnAnotherWay = ({ isLedByServer, march }: Army) => isLedByServer && march && march.to !== city.id;
    const onTheirWay = war.armiesOfLegion(legion).filter(isOnAnotherWay);
    const helpers = [...this.armiesFor(legion, city), ...onTheirWay]
      .filter((army) => war.obstacle(army, city) === '')
      .slice(0, Math.max(0, Math.min(companions.usual, missing)));
    for (const army of helpers) war.send(army, city.id);
    return helpers;
  }

  /** Ends the rest of some armies of a legion. */
  wake(legion: number): void {
    const { war } = this;
    const isResting = (army: Army) => army.isLedByServer && army.status === WarCodes.WAR_TEAM_STATUS_REST;
    for (const army of war.armiesOfLegion(legion).filter(isResting).slice(0, mostCalled)) war.revive(army);
  }

  /**
   * Lets some armies of a legion wait before a city that players may attack by themselves, so that one who comes now
   * can join them.
   */
  openFront(legion: Legion): void {
    const { war } = this;
    const { family_id } = legion.info;
    const isFront = ({ siege, type }: WarCity) =>
      siege?.attackingLegion === family_id && !siege.hasBegun && !war.rules.needsRally(type);
    const city = [...war.cities.values()].find(isFront) ?? this.targetOf(legion, false, 1);
    if (!city) return;
    const armies = this.armiesFor(family_id, city).slice(0, fewestSent);
    if (!city.siege && armies.length > 0) war.storm(city, family_id, armies);
    if (city.siege) war.begin(city.siege, war.now + secondsForGuest);
  }

  private decide(): void {
    const { dice, legions, cities, rules } = this.war;
    if (this.rescue()) return;
    const besieged = [...cities.values()].filter((city) => city.siege && city.owner > 0 && !this.isForsaken(city));
    const inNeed = besieged.find(
      (city) =>
        city.siege!.count(Side.Defenders) + this.helpersOnTheirWay(city).length <= city.siege!.count(Side.Attackers),
    );
    if (inNeed && this.help(inNeed)) return;
    for (const city of cities.values()) if (this.isAttackedByPlayer(city)) this.follow(this.spared(), city);
    if (dice.next() < rules.hordes.share && this.raid()) return;
    const legion = dice.pick([...legions.values()]);
    if (dice.next() < rallyShare && this.rally(legion)) return;
    this.attack(legion);
  }

  /**
   * Sends help to a city of the player's legion that is about to fall before his eyes. Returns whether somebody comes.
   */
  private rescue(): boolean {
    const city = this.war.cities.get(this.war.watchedCity());
    if (!city?.siege?.hasBegun || city.owner === 0 || city.owner !== this.spared()) return false;
    const isSafe =
      city.siege.count(Side.Defenders) + this.helpersOnTheirWay(city).length >
      wavering * city.siege.count(Side.Attackers);
    return !isSafe && this.support(city.owner, city).length > 0;
  }

  /** The free armies of a legion that the server leads, the nearest to a city first. */
  private armiesFor(legion: number, { id }: WarCity): Army[] {
    const { land } = this.war.rules;
    const target = land.tileOf(id);
    const distanceOf = (army: Army) => {
      const { x, y } = land.tileOf(this.war.placeOf(army));
      return Math.abs(x - target.x) + Math.abs(y - target.y);
    };
    return this.war
      .armiesOfLegion(legion)
      .filter((army) => army.isFree && army.isLedByServer)
      .map((army) => ({ army, distance: distanceOf(army) }))
      .sort((one, other) => one.distance - other.distance)
      .map(({ army }) => army);
  }

  /** As `armiesFor`, but first come the armies that members have left to the officers in the camp. */
  private troopsFor(legion: number, city: WarCity): Army[] {
    const waiting = this.isPlayerOfficer() ? [] : this.camps.waitingOf(legion).filter(({ isInCamp }) => isInCamp);
    return [...waiting, ...this.armiesFor(legion, city)];
  }

  private isAttackedByPlayer({ siege }: WarCity): boolean {
    if (!siege) return false;
    return [...siege.veterans].some(({ isLedByServer, legion }) => !isLedByServer && legion === siege.attackingLegion);
  }

  private isForsaken(city: WarCity): boolean {
    const defenders = [...city.siege!.veterans].filter(({ legion }) => legion === city.owner).length;
    return this.isAttackedByPlayer(city) && defenders + this.helpersOnTheirWay(city).length >= mostAgainstPlayer;
  }

  /**
   * Lets comrades think again and again whether a city of the player's legion holds out against its attackers, and help
   * it if not. They don't wait for the next decision: while the player only looks on, these are minutes apart.
   */
  private defend(city: WarCity): void {
    const { war } = this;
    const { siege } = city;
    war.agenda.at(war.now + watchEvery, () => {
      if (!siege || city.siege !== siege) {
        this.winBack(city);
        return;
      }
      const isLeftToPlayer = !this.isLeading || this.comradesAt(city, city.owner) >= mostDefenders;
      if (!isLeftToPlayer && !war.holdsOut(city, this.helpersOnTheirWay(city))) this.help(city);
      this.defend(city);
    });
  }

  /** Sends comrades to a city that the player's legion has lost, as soon as it may be attacked and enough are free. */
  private winBack(city: WarCity): void {
    const { war } = this;
    const legion = this.spared();
    if (!city.isMissed) return;
    const isOpen = !city.siege && war.canHold(legion, city) && war.safetyOf(city, legion, false) === '';
    if (this.isLeading && isOpen && this.comradesAt(city, legion) === 0) {
      const armies = this.armiesFor(legion, city).slice(0, mostSent);
      if (armies.length >= fewestSent) for (const army of armies) war.send(army, city.id);
    }
    war.agenda.at(war.now + winBackEvery, () => this.winBack(city));
  }

  private helpersOnTheirWay({ id, owner }: WarCity): Army[] {
    return this.war.armiesOfLegion(owner).filter(({ march }) => march?.to === id);
  }

  /** How many armies that the server leads fight for a city, or are on their way there. */
  private comradesAt({ id }: WarCity, own: number): number {
    const isThere = ({ isLedByServer, march, isFree, city }: Army) =>
      isLedByServer && (march ? march.to === id : city === id && !isFree);
    return this.war.armiesOfLegion(own).filter(isThere).length;
  }

  private help(city: WarCity): boolean {
    const helpers = this.troopsFor(city.owner, city).filter((army) => this.war.placeOf(army) !== city.id);
    for (const army of helpers.slice(0, 2)) this.war.send(army, city.id);
    return helpers.length > 0;
  }

  /** Whether a city is the seat of the common enemy: the legions don't attack it until the player leads them there. */
  awaitsPlayer({ type, owner }: WarCity): boolean {
    return this.war.rules.areAllied === true && type === GameConst.WARS_CITY_TYPE_KING && owner === 0;
  }

  /** The next city for a legion to attack. Those of great legions are rather attacked than those of small ones. */
  private targetOf(legion: Legion, isRally: boolean, share = this.shareOf(legion)): WarCity | undefined {
    const { war } = this;
    const { needsRally } = war.rules;
    const { family_id } = legion.info;
    const isSpared = ({ owner }: WarCity) => owner === this.spared() && this.hasEnough(owner);
    const isSettled = (city: WarCity) => family_id === this.spared() || war.isSettled(city);
    // Where another legion gathers, nobody attacks before it.
    const isAwaited = ({ ralliedBy, ralliedUntil }: WarCity) => ralliedBy !== family_id && ralliedUntil > war.now;
    // No other legion takes the city that the player has just chosen on the map.
    const isChosen = ({ id }: WarCity) => family_id !== this.spared() && id === this.chosenCity();
    // The officers of the legion have given the order to attack this city.
    const isOrdered = ({ order }: WarCity) => order?.family_id === family_id;
    const targets = war
      .citiesOf(family_id)
      .flatMap((city) => war.neighboursOf(city))
      .filter((city) => !war.holds(family_id, city) && !city.siege && needsRally(city.type) === isRally)
      .filter((city) => war.hasRoom(family_id, city.type, isOrdered(city) ? 1 : share))
      .filter((city) => !isSpared(city) && !isAwaited(city) && !isChosen(city) && !this.awaitsPlayer(city))
      .filter(isSettled)
      .filter((city) => war.safetyOf(city, family_id, isRally) === '');
    const worth = (city: WarCity) =>
      (isOrdered(city) ? mostWorth : war.citiesOf(city.owner).length) + war.dice.between(0, 6);
    const worths = new Map(targets.map((city) => [city, worth(city)]));
    return [...worths.keys()].sort((one, other) => worths.get(other)! - worths.get(one)!)[0];
  }

  /** Which share of the cities that it may hold a legion takes without the player's help. */
  private shareOf({ info: { family_id } }: Legion): number {
    return family_id === this.spared() ? (this.war.rules.comradesShare ?? 1) : 1;
  }

  /** Whether a city of the legion is under attack, or enemies are on their way to one. */
  private isAttacked(legion: number): boolean {
    const cities = this.war.citiesOf(legion);
    const targets = new Set([...this.war.armies.values()].map((army) => (army.legion === legion ? 0 : army.march?.to)));
    return cities.some(({ siege, id }) => siege || targets.has(id));
  }

  /** Whether a legion is attacked already. The player's legion is also left alone for a while after an attack. */
  private hasEnough(legion: number): boolean {
    return this.isAttacked(legion) || (legion === this.spared() && this.war.calmUntil > this.war.now);
  }

  /**
   * Sends a horde against a city of the player's legion, or of any legion where all fight a common enemy. Returns
   * whether it comes.
   */
  private raid(): boolean {
    const { war } = this;
    const legion = war.rules.areAllied ? war.dice.pick([...war.legions.keys()]) : this.spared();
    const targets = war.citiesOf(legion).filter((city) => city.owner === legion && city.truceUntil <= war.now);
    if (targets.length === 0 || this.hasEnough(legion)) return false;
    war.raid(war.dice.pick(targets), war.dice.pick(war.rules.hordes.names), Math.round(war.dice.between(4, 9)));
    return true;
  }

  private attack(legion: Legion): void {
    const sieges = [...this.war.cities.values()].filter(({ siege }) => siege).length;
    const isGathering = this.camps.of(legion.info.family_id).some(({ isLaunched }) => !isLaunched);
    if (sieges >= mostSieges || isGathering) return;
    const target = this.targetOf(legion, false);
    if (!target) return;
    const armies = this.troopsFor(legion.info.family_id, target);
    if (armies.length < fewestSent) return;
    const count = Math.round(this.war.dice.between(fewestSent, mostSent));
    for (const army of armies.slice(0, count)) this.war.send(army, target.id);
  }

  private rally(legion: Legion): boolean {
    const { family_id } = legion.info;
    const target = this.targetOf(legion, true);
    if (!target || this.camps.of(family_id).length > 0) return false;
    const armies = this.armiesFor(family_id, target);
    if (armies.length < mostSent) return false;
    this.gather(this.camps.declare(target, family_id, armies[0].leader, this.war.now + gathering));
    return true;
  }

  /**
   * Fills a rally with armies: the first at once, and then one after the other as they get free. If officers have
   * called for more, several come at once, even from their rest.
   */
  gather(rally: Rally, isCalled = false): void {
    const own = this.volunteers().filter(({ legion }) => legion === rally.legion);
    for (const army of own) if (this.isOpen(rally)) this.camps.join(rally, army);
    if (isCalled) {
      this.wake(rally.legion);
      for (let more = mostCalled; more > 0; more--) this.joinNext(rally);
    } else {
      this.joinNext(rally);
      this.joinLater(rally);
    }
  }

  private isOpen(rally: Rally): boolean {
    const { isLaunched, armies, legion, city } = rally;
    return !isLaunched && armies.length < mostArmies && this.camps.at(legion, city.id) === rally;
  }

  private joinNext(rally: Rally): void {
    const [next] = this.isOpen(rally) ? this.troopsFor(rally.legion, rally.city) : [];
    if (next) this.camps.join(rally, next);
  }

  private joinLater(rally: Rally): void {
    const { agenda, now } = this.war;
    agenda.at(now + joinsEvery, () => {
      this.joinNext(rally);
      if (this.isOpen(rally)) this.joinLater(rally);
    });
  }
}
