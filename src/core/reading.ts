/**
 * Keeps screens up to date. While a screen is drawn, the data centers that it reads name the events after which they may
 * answer something else. The screen listens to these, and is drawn anew: see `ui/dialogs/drawReading`. Red points are
 * counted anew in the same way (`keepCounted`).
 */
import type { EventName } from './EventData.ts';

/** Is told the events after which what it has read may be out of date. */
export interface Reader {
  hear(event: EventName): void;
}

let reader: Reader | null = null;

/**
 * Runs `read`, and tells `next` the events of everything that it reads from data centers. A call inside another one tells
 * only its own reader, and null none at all.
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

/** To be called by data centers as they answer: after these events they may answer something else. */
export function changesWith(...events: EventName[]): void {
  if (reader) for (const event of events) reader.hear(event);
}
