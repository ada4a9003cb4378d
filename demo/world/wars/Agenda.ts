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
    this.entries.splice(this.placeAfter(time), 0, { time, happen });
  }

  /** The place behind all entries up to a time. There may be hundreds, and as many changes a second. */
  private placeAfter(time: number): number {
    let [from, to] = [0, this.entries.length];
    while (from < to) {
      const middle = (from + to) >> 1;
      if (this.entries[middle].time <= time) from = middle + 1;
      else to = middle;
    }
    return from;
  }

  /** The next entry that is due by now. */
  next(now: number): Entry | undefined {
    return this.entries[0]?.time <= now ? this.entries.shift() : undefined;
  }
}
