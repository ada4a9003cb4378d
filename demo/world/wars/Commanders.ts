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
/** Whoever is led to his comrades looks around first, and may have to form a team: they wait, and attack when he is there. */
const secondsForGuest = 600;
const joinsEvery = 3;
const companions = { usual: 2, toTheSeat: 3 };
const mostCalled = 4;
/** With fewer defenders for each attacker a city may fall. */
const wavering = 2;
/** So many come to the help of a city that the player attacks: whoever keeps at it takes it. */
const mostAgainstPlayer = 2;
const mostWorth = 100;

/** Lead all legions: they help their cities, attack others' and gather for great ones. */
export class Commanders {
  private readonly war: War;
  private readonly camps: Camps;
  /** Seconds until the next decision. */
  private readonly pace: () => number;
  /** The legion of a player: it isn't attacked everywhere at once. */
  private readonly spared: () => number;
  private turn = 0;
  /** Free teams of the player's that come to the camp whenever it calls. */
  volunteers = (): readonly Army[] => [];
  /** The city on the map that he thinks about; 0 for none. */
  chosenCity = () => 0;
  /** An officer himself, he gives the orders in the camp. */
  isPlayerOfficer = () => false;

  constructor(war: War, camps: Camps, pace: () => number, spared: () => number) {
    this.war = war;
    this.camps = camps;
    this.pace = pace;
    this.spared = spared;
  }

  /** Decides something now and then; called again, it begins at once. */
  lead(): void {
    const { war } = this;
    const turn = ++this.turn;
    const goOn = () => {
      if (turn !== this.turn) return;
      this.decide();
      war.agenda.at(war.now + this.pace(), goOn);
    };
    war.agenda.at(war.now + 1, goOn);
  }

  /** Nothing new begins until they lead again. */
  rest(): void {
    this.turn++;
  }

  /** Others march along with a player, unless they are there already. */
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

  /** A player calls his comrades to where they gather or fight; answers who comes, or nothing where they do neither. */
  callTo(legion: number, city: WarCity): readonly Army[] | undefined {
    const rally = this.camps.at(legion, city.id);
    if (rally) this.gather(rally, true);
    const isOurs = city.siege && [city.owner, city.siege.attackingLegion].includes(legion);
    return rally?.armies ?? (isOurs ? this.support(legion, city) : undefined);
  }

  /** A player calls for help in a fight: some comrades set out, if need be from their rest or from another way. */
  private support(legion: number, city: WarCity): Army[] {
    const { war } = this;
    const missing = mostCalled - this.comradesAt(city, legion);
    if (this.armiesFor(legion, city).length < companions.usual) this.wake(legion);
    const onTheirWay = [...war.armies.values()].filter(
      (army) => army.legion === legion && army.isLedByServer && army.march && army.march.to !== city.id,
    );
    const helpers = [...this.armiesFor(legion, city), ...onTheirWay]
      .filter((army) => war.obstacle(army, city) === '')
      .slice(0, Math.max(0, Math.min(companions.usual, missing)));
    for (const army of helpers) war.send(army, city.id);
    return helpers;
  }

  /** Some of those who rest are ready at once. */
  wake(legion: number): void {
    const isResting = (army: Army) =>
      army.legion === legion && army.isLedByServer && army.status === WarCodes.WAR_TEAM_STATUS_REST;
    for (const army of [...this.war.armies.values()].filter(isResting).slice(0, mostCalled)) this.war.revive(army);
  }

  /** Some armies of a legion stand before a city that players may attack by themselves: whoever comes now can join them. */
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
      (city) => city.siege!.count(Side.Defenders) + this.helpersOnTheirWay(city) <= city.siege!.count(Side.Attackers),
    );
    if (inNeed && this.help(inNeed)) return;
    for (const city of cities.values()) if (this.isAttackedByPlayer(city)) this.follow(this.spared(), city);
    if (dice.next() < rules.hordes.share && this.raid()) return;
    const legion = dice.pick([...legions.values()]);
    if (dice.next() < rallyShare && this.rally(legion)) return;
    this.attack(legion);
  }

  /** Where the player watches a city of his legion waver, comrades come to turn the tide, if need be from their rest. */
  private rescue(): boolean {
    const city = this.war.cities.get(this.war.watchedCity());
    if (!city?.siege?.hasBegun || city.owner === 0 || city.owner !== this.spared()) return false;
    const isSafe =
      city.siege.count(Side.Defenders) + this.helpersOnTheirWay(city) > wavering * city.siege.count(Side.Attackers);
    return !isSafe && this.support(city.owner, city).length > 0;
  }

  /** Its own armies that are free, the nearest first. Players decide for theirs. */
  private armiesFor(legion: number, { id }: WarCity): Army[] {
    const { land } = this.war.rules;
    const target = land.tileOf(id);
    const distance = (army: Army) => {
      const { x, y } = land.tileOf(this.war.placeOf(army));
      return Math.abs(x - target.x) + Math.abs(y - target.y);
    };
    return [...this.war.armies.values()]
      .filter((army) => army.legion === legion && army.isFree && army.isLedByServer)
      .sort((one, other) => distance(one) - distance(other));
  }

  /** The same, after those of members who leave theirs to the officers in the camp. */
  private troopsFor(legion: number, city: WarCity): Army[] {
    const waiting = this.isPlayerOfficer() ? [] : this.camps.waitingOf(legion).filter(({ isInCamp }) => isInCamp);
    return [...waiting, ...this.armiesFor(legion, city)];
  }

  private isAttackedByPlayer({ siege }: WarCity): boolean {
    const isPlayers = ({ isLedByServer, legion }: Army) => !isLedByServer && legion === siege!.attackingLegion;
    return siege !== null && [...siege.veterans].some(isPlayers);
  }

  private isForsaken(city: WarCity): boolean {
    const defenders = [...city.siege!.veterans].filter(({ legion }) => legion === city.owner).length;
    return this.isAttackedByPlayer(city) && defenders + this.helpersOnTheirWay(city) >= mostAgainstPlayer;
  }

  private helpersOnTheirWay({ id, owner }: WarCity): number {
    return [...this.war.armies.values()].filter(({ legion, march }) => legion === owner && march?.to === id).length;
  }

  /** Armies of others that fight for a city, or soon will. */
  private comradesAt({ id }: WarCity, own: number): number {
    const isThere = ({ legion, isLedByServer, march, isFree, city }: Army) =>
      legion === own && isLedByServer && (march ? march.to === id : city === id && !isFree);
    return [...this.war.armies.values()].filter(isThere).length;
  }

  private help(city: WarCity): boolean {
    const helpers = this.troopsFor(city.owner, city).filter((army) => this.war.placeOf(army) !== city.id);
    for (const army of helpers.slice(0, 2)) this.war.send(army, city.id);
    return helpers.length > 0;
  }

  /** Where a common enemy has his seat, the legions wait for the player to lead them. */
  awaitsPlayer({ type, owner }: WarCity): boolean {
    return this.war.rules.areAllied === true && type === GameConst.WARS_CITY_TYPE_KING && owner === 0;
  }

  /** Great legions are attacked rather than small ones. */
  private targetOf(legion: Legion, isRally: boolean, share = this.shareOf(legion)): WarCity | undefined {
    const { war } = this;
    const { needsRally } = war.rules;
    const { family_id } = legion.info;
    const isSpared = ({ owner }: WarCity) => owner === this.spared() && this.hasEnough(owner);
    const isSettled = (city: WarCity) => family_id === this.spared() || war.isSettled(city);
    // Where another legion gathers, nobody comes before it.
    const isAwaited = ({ ralliedBy, ralliedUntil }: WarCity) => ralliedBy !== family_id && ralliedUntil > war.now;
    // Nor does anybody take a city away under the player's hands.
    const isChosen = ({ id }: WarCity) => family_id !== this.spared() && id === this.chosenCity();
    // Its officers have pointed it there.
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

  /** Of the cities that it may hold, without a player's help. */
  private shareOf({ info: { family_id } }: Legion): number {
    return family_id === this.spared() ? (this.war.rules.comradesShare ?? 1) : 1;
  }

  /** Others stand before one of its cities, or are on their way there. */
  private isAttacked(legion: number): boolean {
    const cities = this.war.citiesOf(legion);
    const targets = new Set([...this.war.armies.values()].map((army) => (army.legion === legion ? 0 : army.march?.to)));
    return cities.some(({ siege, id }) => siege || targets.has(id));
  }

  /** The player's legion is attacked, or was a moment ago. */
  private hasEnough(legion: number): boolean {
    return this.isAttacked(legion) || (legion === this.spared() && this.war.calmUntil > this.war.now);
  }

  /** Hordes come over the cities of the player's legion, one at a time; those who hold the land itself over anybody's. */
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

  /** Members join one after the other as they get free, the first at once. Called by their officers, some come at once, even from their rest. */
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
