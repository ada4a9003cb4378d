import { p_kv } from '#core/net/sharedRecords';
import { now } from '../time.ts';

const secondsPerPoint = 12;

/** Marches between servers tire the heroes. What they lose comes back by and by. */
export class Stamina {
  private readonly most: number;
  private readonly cost: () => number;
  /** When a tired hero will be rested again. */
  private readonly restedAt = new Map<number, number>();

  constructor(most: number, cost: () => number) {
    this.most = most;
    this.cost = cost;
  }

  private of(hero: number): number {
    const missing = Math.ceil(((this.restedAt.get(hero) ?? 0) - now()) / secondsPerPoint);
    return Math.min(this.most, this.most - missing);
  }

  /** Of those who aren't rested. */
  get list(): p_kv[] {
    const tired = [...this.restedAt.keys()].filter((hero) => this.of(hero) < this.most);
    return tired.map((hero) => new p_kv({ key: hero, val: this.of(hero) }));
  }

  /** Some of them have too little for a march. */
  areTired(heroes: readonly number[]): boolean {
    const cost = this.cost();
    return heroes.some((hero) => this.of(hero) < cost);
  }

  /** Answers whether all of them had enough. */
  spend(heroes: readonly number[]): boolean {
    const cost = this.cost();
    if (this.areTired(heroes)) return false;
    for (const hero of heroes) {
      this.restedAt.set(hero, Math.max(now(), this.restedAt.get(hero) ?? 0) + cost * secondsPerPoint);
    }
    return true;
  }
}
