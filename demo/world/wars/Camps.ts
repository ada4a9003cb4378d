import { RallyPhase, WarCodes } from '#modules/wars/wars/WarCodes';
import type { Army, Leader } from './Army.ts';
import type { WarCity } from './Realm.ts';
import { Side, type Siege } from './Siege.ts';
import { truce, type War } from './War.ts';

/** A legion's armies that gather to attack a city together. */
export interface Rally {
  readonly city: WarCity;
  readonly legion: number;
  readonly leader: Leader;
  readonly armies: Army[];
  /** When the armies set out by themselves; 0 if the leader gives the order. */
  readonly attacksAt: number;
  /** When they set out at the latest, also without the leader's order. The client counts down to it. */
  readonly until: number;
  isLaunched: boolean;
}

/** A legion's attack on a city, from the gathering of its armies to their rest afterwards. */
interface Attack {
  readonly city: WarCity;
  /** Who has called to the rally, or who came first where there was none; undefined if those have fallen. */
  readonly leader: Leader | undefined;
  readonly phase: RallyPhase;
  readonly ends: number;
}

/** How many seconds a rally waits for its leader's order. */
const longestWait = 1800;
export const mostRallies = 3;
export const mostArmies = 12;

/** The camps of all legions in a war. */
export class Camps {
  private readonly war: War;
  private rallies: Rally[] = [];

  constructor(war: War) {
    this.war = war;
    war.onSiege = (city, legion) => {
      const rally = this.at(legion, city.id);
      if (rally) this.launch(rally);
    };
  }

  /** The rallies of a legion. They stay in the list while their cities are in a truce after the fight. */
  of(legion: number): Rally[] {
    this.rallies = this.rallies.filter((rally) => {
      const { phase, ends } = this.phaseOf(rally);
      return phase !== RallyPhase.Resting || ends > this.war.now;
    });
    return this.rallies.filter((rally) => rally.legion === legion);
  }

  at(legion: number, city: number): Rally | undefined {
    return this.of(legion).find((rally) => rally.city.id === city && !rally.isLaunched);
  }

  /** All attacks of a legion: its rallies, and the attacks of single armies. Those that rest already come last. */
  attacksOf(legion: number): Attack[] {
    const rallies = this.of(legion);
    const isAlone = (city: WarCity) =>
      city.siege?.attackingLegion === legion && !rallies.some((rally) => rally.city === city);
    const others = [...this.war.cities.values()].filter((city) => isAlone(city) && this.war.borders(legion, city));
    return [
      ...rallies.map((rally) => ({ city: rally.city, leader: rally.leader, ...this.phaseOf(rally) })),
      ...others.map((city) => {
        const [first] = city.siege!.armiesOf(Side.Attackers);
        return { city, leader: first?.leader, ...this.phaseIn(city.siege!) };
      }),
    ].sort((one, other) => Number(one.phase === RallyPhase.Resting) - Number(other.phase === RallyPhase.Resting));
  }

  private phaseIn({ begins }: Siege): { phase: RallyPhase; ends: number } {
    return { phase: begins > this.war.now ? RallyPhase.Waiting : RallyPhase.Fighting, ends: begins };
  }

  phaseOf({ isLaunched, city, legion, until }: Rally): { phase: RallyPhase; ends: number } {
    if (!isLaunched) return { phase: RallyPhase.Waiting, ends: until };
    if (city.siege?.attackingLegion === legion) return this.phaseIn(city.siege);
    // After a victory the city may be at peace for an hour, but the armies rest only as long as after any other fight.
    return { phase: RallyPhase.Resting, ends: city.owner === legion ? city.since + truce : city.truceUntil };
  }

  declare(city: WarCity, legion: number, leader: Leader, attacksAt = 0): Rally {
    const until = attacksAt || this.war.now + longestWait;
    const rally: Rally = { city, legion, leader, armies: [], attacksAt, until, isLaunched: false };
    this.rallies.push(rally);
    Object.assign(city, { ralliedUntil: until, ralliedBy: legion });
    this.war.agenda.at(until, () => this.launch(rally));
    this.war.changed(city);
    return rally;
  }

  join(rally: Rally, army: Army): void {
    rally.armies.push(army);
    army.stand(rally.city.id, WarCodes.WAR_TEAM_STATUS_FML_CAMP, WarCodes.TYPE_DECLARE_WAR);
    this.war.told(army);
  }

  /** Lets an army wait in the camp, without a target, for an order of the officers. */
  wait(army: Army): void {
    army.stand(0, WarCodes.WAR_TEAM_STATUS_FML_CAMP);
    this.war.told(army);
  }

  /** The armies of a legion that its officers may send out. */
  waitingOf(legion: number): Army[] {
    return this.war.armiesOfLegion(legion).filter(({ isCallable }) => isCallable);
  }

  /** Sends an army home from a rally or from the camp. Returns false if it was in neither. */
  leave(army: Army): boolean {
    const rally = this.rallies.find(({ armies, isLaunched }) => !isLaunched && armies.includes(army));
    if (!rally && !army.isInCamp) return false;
    rally?.armies.splice(rally.armies.indexOf(army), 1);
    this.sendHome(army);
    return true;
  }

  private sendHome(army: Army): void {
    army.stand(0);
    this.war.told(army);
  }

  dissolve(rally: Rally): void {
    this.rallies.splice(this.rallies.indexOf(rally), 1);
    rally.city.ralliedUntil = 0;
    for (const army of rally.armies) this.sendHome(army);
    this.war.changed(rally.city);
  }

  /**
   * Begins the attack of a rally, or dissolves it if the city can't be attacked any more, as others may have come
   * first.
   */
  launch(rally: Rally): void {
    if (rally.isLaunched || !this.rallies.includes(rally)) return;
    if (rally.armies.length === 0 || this.war.safetyOf(rally.city, rally.legion, true)) {
      this.dissolve(rally);
      return;
    }
    rally.isLaunched = true;
    this.war.storm(rally.city, rally.legion, rally.armies);
  }
}
