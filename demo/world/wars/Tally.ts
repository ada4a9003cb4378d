import { hour, now } from '../time.ts';
import type { War } from './War.ts';

interface Points {
  /** What a role gets for each army that it has beaten. */
  readonly kill: (role: number) => number;
  /** What it gets for each city that it has helped to take. */
  readonly conquest?: number;
  /** What its land brings a legion in an hour. */
  readonly land?: (legion: number) => number;
}

const add = (scores: Map<number, number>, id: number, points: number) => {
  if (id > 0 && points > 0) scores.set(id, (scores.get(id) ?? 0) + points);
};

/** Counts what players and their legions score in a war. */
export class Tally {
  /** The scores of roles; those of legions are in `familyScores`. */
  readonly scores = new Map<number, number>();
  readonly familyScores = new Map<number, number>();
  private kills = new Map<number, number>();
  private conquests = new Map<number, number>();
  /** Fractions of points that the land of each legion has brought, and that aren't counted yet. */
  private readonly parts = new Map<number, number>();
  private countedUntil = now();

  /** Counts from now on: what was before brings no points. */
  begin({ kills, conquests }: War): void {
    this.kills = new Map(kills);
    this.conquests = new Map(conquests);
    this.countedUntil = now();
  }

  /** Adds the points for all that has happened since the last call. Land brings points until `foughtUntil`. */
  count(war: War, { kill, conquest = 0, land = () => 0 }: Points, foughtUntil = now()): void {
    const legionOf = new Map([...war.armies.values()].map(({ leader, legion }) => [leader.role_id, legion]));
    const reward = (role: number, points: number) => {
      add(this.scores, role, points);
      add(this.familyScores, legionOf.get(role) ?? 0, points);
    };
    for (const [role, kills] of war.kills) reward(role, kill(role) * (kills - (this.kills.get(role) ?? 0)));
    for (const [role, cities] of war.conquests) reward(role, conquest * (cities - (this.conquests.get(role) ?? 0)));
    const hours = Math.max(0, Math.min(now(), foughtUntil) - this.countedUntil) / hour;
    for (const legion of war.legions.keys()) this.grow(legion, land(legion) * hours);
    this.begin(war);
  }

  /** Adds points for land. Only whole points are counted; the rest waits. */
  private grow(legion: number, points: number): void {
    const all = points + (this.parts.get(legion) ?? 0);
    add(this.familyScores, legion, Math.floor(all));
    this.parts.set(legion, all % 1);
  }
}

/** The place of a role or legion among all who have scored; 0 if it hasn't. */
export function placeIn(scores: ReadonlyMap<number, number>, id: number): number {
  const own = scores.get(id) ?? 0;
  return own === 0 ? 0 : 1 + [...scores.values()].filter((score) => score > own).length;
}
