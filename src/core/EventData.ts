import type { Method } from '#engine/core/Handler';

/** Commands and panels are raised under their number; the bus knows them by its decimal text. */
export type EventName = string | number;

/**
 * All events of the bus with what travels with them. Each feature declares its own in its `…Events.ts`; `npm run scenes`
 * gathers them here and in `ModuleCommand`:
 *
 *     export interface BagEvents {
 *       OPEN_BAG_DIALOG: BagParam | null;
 *       GOODS_UPDATE: GoodsVO;
 *     }
 *
 * Whoever raises the event with something else doesn't compile, and neither does a dialog or listener that expects
 * something else.
 */
// biome-ignore lint/suspicious/noEmptyInterface: features fill it
export interface EventData {}

/** What an `OPEN_…` event has opened, its `CLOSE_…` event closes. That one is declared only if it carries something. */
export type ClosingEvent<Name = keyof EventData> = Name extends `OPEN_${infer Opened}` ? `CLOSE_${Opened}` : never;

/** The event that closes what this one opens. Where this one opens nothing, it is its own. */
export const closingEvent = (name: EventName): string => String(name).replace(/^OPEN_/, 'CLOSE_');

/** A link to a panel names at most a page of it. */
export interface PanelLink {
  child_id: number;
}

/**
 * What an event carries. For command ids and names composed at run time that isn't declared: their listeners know it.
 */
export type DataOf<Name extends EventName> = [Name] extends [keyof EventData]
  ? EventData[Name]
  : [Name] extends [ClosingEvent]
    ? null
    : unknown;

/** The arguments behind an event's name: none where it can do without data. */
export type EventArguments<Name extends EventName> =
  null extends DataOf<Name> ? [data?: DataOf<Name>] : [data: DataOf<Name>];

/** Whether an event can be raised with a link. */
export type TakesLink<Name extends EventName> = PanelLink extends DataOf<Name> ? Name : never;

type List = readonly unknown[];

/** What an event's listeners are called with: nothing for null, and a list is spread into arguments. */
type Heard<Data> = [Data] extends [null]
  ? []
  : NonNullable<Data> extends List
    ? null extends Data
      ? Partial<NonNullable<Data>>
      : Data
    : null extends Data
      ? [data?: NonNullable<Data>]
      : [data: Data];

export type ListenerOf<Name extends EventName> =
  unknown extends DataOf<Name>
    ? Method
    : (...data: Heard<DataOf<Name>> extends infer Arguments extends List ? Arguments : never) => void;

/** What a dialog gets instead of null: an empty list. */
export type None = readonly [];

/** Read as a record, it lacks every field. */
type NoRecord<Fields> = [Fields] extends [never] ? None : None & { readonly [Field in keyof Fields]?: undefined };

/** How a dialog gets a value that may be missing. */
export type Given<Value> =
  NonNullable<Value> | ([Extract<Value, null | undefined>] extends [never] ? never : NoRecord<Extract<Value, object>>);

/** What a dialog was opened with, or null. */
export const given = <Value>(param: Value | None): Value | null =>
  Array.isArray(param) && param.length === 0 ? null : (param as Value);

/** How a dialog gets what its open event carries: one value by itself, several as a list. */
export type Received<Data> = unknown extends Data ? unknown : Given<Unlisted<Data>>;

type Unlisted<Data> = Data extends readonly [infer Only]
  ? Only
  : Data extends readonly (infer One)[]
    ? number extends Data['length']
      ? One | Data
      : Data
    : Data;
