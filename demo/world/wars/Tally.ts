import { now } from '../time.ts';
import type { War } from './War.ts';

interface Points {
  /** That a role gets for each army that it beats. */
  readonly kill: (role: number) => number;
  /** That a legion's land brings in a second. */
  readonly land: (legion: number) => number;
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
  private countedUntil = now();

  /** From now on; what was before doesn't count. */
  begin({ kills }: War): void {
    this.kills = new Map(kills);
    this.countedUntil = now();
  }

  /** What has come since the last time. */
  count(war: War, { kill, land }: Points): void {
    const legionOf = new Map([...war.armies.values()].map(({ leader, legion }) => [leader.role_id, legion]));
    for (const [role, kills] of war.kills) {
      const points = kill(role) * (kills - (this.kills.get(role) ?? 0));
      add(this.scores, role, points);
      add(this.familyScores, legionOf.get(role) ?? 0, points);
    }
    const passed = now() - this.countedUntil;
    for (const legion of war.legions.keys()) add(this.familyScores, legion, land(legion) * passed);
    this.begin(war);
  }
}

/** The place of somebody among all who have scored; 0 for who hasn't. */
export function placeIn(scores: ReadonlyMap<number, number>, id: number): number {
  const own = scores.get(id) ?? 0;
  return own === 0 ? 0 : 1 + [...scores.values()].filter((score) => score > own).length;
}
