import { hour, now } from '../time.ts';
import type { War } from './War.ts';

interface Points {
  /** That a role gets for each army that it beats. */
  readonly kill: (role: number) => number;
  /** For each city that it helps to take. */
  readonly conquest?: number;
  /** That a legion's land brings in an hour. */
  readonly land?: (legion: number) => number;
}

const add = (scores: Map<number, number>, id: number, points: number) => {
  if (id > 0 && points > 0) scores.set(id, (scores.get(id) ?? 0) + points);
};

/** Counts what players and their legions score in a war. */
export class Tally {
  /** By role, and by legion. */
  readonly scores = new Map<number, number>();
  readonly familyScores = new Map<number, number>();
  private kills = new Map<number, number>();
  private conquests = new Map<number, number>();
  /** Parts of points that the land has brought. */
  private readonly parts = new Map<number, number>();
  private countedUntil = now();

  /** From now on; what was before doesn't count. */
  begin({ kills, conquests }: War): void {
    this.kills = new Map(kills);
    this.conquests = new Map(conquests);
    this.countedUntil = now();
  }

  /** What has come since the last time. Land brings something as long as it is fought for. */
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

  /** Only whole points are told. */
  private grow(legion: number, points: number): void {
    const all = points + (this.parts.get(legion) ?? 0);
    add(this.familyScores, legion, Math.floor(all));
    this.parts.set(legion, all % 1);
  }
}

/** The place of somebody among all who have scored; 0 for who hasn't. */
export function placeIn(scores: ReadonlyMap<number, number>, id: number): number {
  const own = scores.get(id) ?? 0;
  return own === 0 ? 0 : 1 + [...scores.values()].filter((score) => score > own).length;
}
