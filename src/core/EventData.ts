import type { EventName } from './DispatchManager.ts';

/**
 * What travels with an event. Each feature adds its own, beside the dialog that takes it:
 *
 *     declare module '#core/EventData' {
 *       interface EventData {
 *         OPEN_BAG_DIALOG: BagParam | null;
 *       }
 *     }
 *
 * Whoever raises the event with something else doesn't compile.
 */
// biome-ignore lint/suspicious/noEmptyInterface: features fill it
export interface EventData {}

/** Events that aren't declared carry anything, or nothing. */
export type DataOf<Name extends EventName> = [Name] extends [keyof EventData] ? EventData[Name] : unknown;

/** The arguments behind an event's name: none where it can do without data. */
export type EventArguments<Name extends EventName> =
  null extends DataOf<Name> ? [data?: DataOf<Name>] : [data: DataOf<Name>];

/** A link to a panel names at most a page of it. */
export interface PanelLink {
  child_id: number;
}

/** Whether an event can be raised with a link. */
export type TakesLink<Name extends EventName> = PanelLink extends DataOf<Name> ? Name : never;
