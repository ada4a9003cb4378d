import type { EventName } from './EventData.ts';

/** Hears, while it reads, which events will tell that what it has read is another. */
export interface Reader {
  hear(event: EventName): void;
}

let reader: Reader | null = null;

/**
 * Runs `read` and lets `next` hear of everything that it reads from data centers. A reader inside another one hears
 * alone, and null lets nobody hear.
 */
export function readAs(next: Reader | null, read: () => void): void {
  const outer = reader;
  reader = next;
  try {
    read();
  } finally {
    reader = outer;
  }
}

export const isSomebodyReading = (): boolean => reader !== null;

/** Said by a data center as it answers: after these events it may answer something else. Whoever shows it draws anew. */
export function changesWith(...events: EventName[]): void {
  if (reader) for (const event of events) reader.hear(event);
}
