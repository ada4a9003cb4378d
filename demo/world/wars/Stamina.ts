import { p_kv } from '#core/net/sharedRecords';
import { now } from '../time.ts';

const secondsPerPoint = 12;

/** The stamina of heroes, which marches between servers cost and which comes back with time. */
export class Stamina {
  private readonly most: number;
  private readonly cost: () => number;
  /** When each tired hero will have all his stamina again. */
  private readonly restedAt = new Map<number, number>();

  constructor(most: number, cost: () => number) {
    this.most = most;
    this.cost = cost;
  }

  private of(hero: number): number {
    const missing = Math.ceil(((this.restedAt.get(hero) ?? 0) - now()) / secondsPerPoint);
    return Math.min(this.most, this.most - missing);
  }

  /** The stamina of all heroes who haven't all of it. */
  get list(): p_kv[] {
    const tired = [...this.restedAt.keys()].filter((hero) => this.of(hero) < this.most);
    return tired.map((hero) => new p_kv({ key: hero, val: this.of(hero) }));
  }

  /** Whether some of these heroes have too little stamina for a march. */
  areTired(heroes: readonly number[]): boolean {
    const cost = this.cost();
    return heroes.some((hero) => this.of(hero) < cost);
  }

  /** Takes the stamina for a march, or returns false if a hero hasn't enough. */
  spend(heroes: readonly number[]): boolean {
    const cost = this.cost();
    if (this.areTired(heroes)) return false;
    for (const hero of heroes) {
      this.restedAt.set(hero, Math.max(now(), this.restedAt.get(hero) ?? 0) + cost * secondsPerPoint);
    }
    return true;
  }
}
