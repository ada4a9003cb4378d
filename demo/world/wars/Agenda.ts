interface Entry {
  readonly time: number;
  readonly happen: () => void;
}

/**
 * What will happen in a war, and when. Time can jump from one entry to the next, so that hours in which nothing happens
 * cost nothing.
 */
export class Agenda {
  private readonly entries: Entry[] = [];

  /** Entries of the same time happen in the order in which they were made. */
  at(time: number, happen: () => void): void {
    const place = this.entries.findLastIndex((entry) => entry.time <= time) + 1;
    this.entries.splice(place, 0, { time, happen });
  }

  /** The next entry that is due by now. */
  next(now: number): Entry | undefined {
    const [first] = this.entries;
    return first && first.time <= now ? this.entries.shift() : undefined;
  }
}
