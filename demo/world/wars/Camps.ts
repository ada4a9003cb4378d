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
  /** When they set out by themselves; 0 if their leader decides. */
  readonly attacksAt: number;
  /** They don't wait longer than that: without an order they set out, as everybody has read. */
  readonly until: number;
  isLaunched: boolean;
}

/** A legion attacks a city, is about to, or rests after it. */
interface Attack {
  readonly city: WarCity;
  /** Of those who have gone by themselves, the first; none when they have fallen. */
  readonly leader: Leader | undefined;
  readonly phase: RallyPhase;
  readonly ends: number;
}

/** For a leader who gives the order himself. */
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

  /** With those whose cities are in a truce after the fight. */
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

  /** Where its armies attack: those of its rallies, and those that have gone by themselves. Rests after rallies come last. */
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
    // A city that they have taken has peace for longer than they need.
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

  /** Without a target, it waits for the officers' orders. */
  wait(army: Army): void {
    army.stand(0, WarCodes.WAR_TEAM_STATUS_FML_CAMP);
    this.war.told(army);
  }

  /** Armies of a legion that its officers may send out. */
  waitingOf(legion: number): Army[] {
    return [...this.war.armies.values()].filter((army) => army.legion === legion && army.isCallable);
  }

  /** Calls an army back, or sends it away. */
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

  /** Meanwhile others may have come first. */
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
