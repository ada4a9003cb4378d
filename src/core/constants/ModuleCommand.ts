import { type ClosingEvent, closingEvent, type EventData } from '../EventData.ts';
import { eventNames } from './eventNames.ts';

/**
 * The module events that travel on the event bus; every event's value is its own name. `OPEN_` and `CLOSE_` events are
 * bound to a dialog by its controller; `UPDATE_` events tell open screens that a state changed.
 *
 * The bus also carries command and panel ids, and names composed at run time: an event followed by "_" and a panel id,
 * and "WAR_" followed by a war type. No event may be named like one of those.
 */
export const ModuleCommand: { readonly [Name in ModuleCommand]: Name } = Object.fromEntries(
  eventNames.flatMap((name) => [name, closingEvent(name)]).map((name) => [name, name]),
) as { readonly [Name in DeclaredEvent | ClosingEvent<DeclaredEvent>]: Name };

/** An event that no `…Events.ts` declares is missing here. */
type DeclaredEvent = (typeof eventNames)[number];

export type ModuleCommand = keyof EventData | ClosingEvent;
