import type { p_time_activity_info } from './timeActivityMessages.ts';

/** An activity that is open, as the server last told of it. Times are in server seconds, 0 before it has told. */
export class TimeActSubTypeVO {
  readonly subType: number;
  end_time = 0;
  /** When the screen of a race closes; until then it shows how the race has ended. */
  close_time = 0;
  /** The player's place; 0 without one. */
  rank = 0;
  items: readonly p_time_activity_info[] = [];

  constructor(subType: number) {
    this.subType = subType;
  }

  /** Stores one row of the activity; false if the activity has no such row. */
  updateItemInfo(info: p_time_activity_info): boolean {
    const isKnown = this.items.some(({ id }) => id === info.id);
    this.items = this.items.map((item) => (item.id === info.id ? info : item));
    return isKnown;
  }
}

/** The activities of one big type that are open now. */
export class TimeActBigTypeVO {
  private subTypes = new Map<number, TimeActSubTypeVO>();

  /** Takes over which activities are open. Those that stay open keep what is known of them. */
  setActIDList(ids: readonly number[]): void {
    this.subTypes = new Map(ids.map((id) => [id, this.subTypes.get(id) ?? new TimeActSubTypeVO(id)]));
  }

  getActIDList(): number[] {
    return [...this.subTypes.keys()];
  }

  getsubActVO(subType: number): TimeActSubTypeVO | undefined {
    return this.subTypes.get(subType);
  }

  /** The latest end among the open activities, 0 without any. */
  getActFirstEndTime(): number {
    return Math.max(0, ...[...this.subTypes.values()].map(({ end_time }) => end_time));
  }
}
