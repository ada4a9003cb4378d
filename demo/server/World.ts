import { type EncodedTable, encodeTable } from '#core/config/encodePack';
import type { CellsOf, Columns, Table } from '#core/config/table';
import { cfg_activity_icon, cfg_game_desc, cfg_grow_tips, cfg_sys_openlv } from '#core/config/tables/systems';
import { cfg_activity_client } from '#core/config/tables/timeActivities';
import type { DataOf, EventName } from '#core/EventData';
import type { Message } from '#core/net/codec';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { m_icon_list_toc, m_icon_switch_toc } from '#modules/start/icons/iconMessages';
import { IconSwitch } from '#modules/start/icons/MenuDataCenter';
import type { SampleOf } from '../play/withItems.ts';
import { rowsOf } from '../world/rows.ts';
import { hasPlayedToday } from '../world/stages.ts';
import { now, thisWeek, today } from '../world/time.ts';
import { type ActivityRule, activities, activityTab } from './activities.ts';
import type { Session } from './GameServer.ts';
import { helpPage, type IconPlace, iconOf, openingOf, type SystemRule, trialOf } from './systems.ts';

/** The messages that the server sends to a player, in their order: one, several or none. */
export type Answers = Message | readonly Message[] | undefined;

export const messagesIn = (answers: Answers): Message[] => [answers ?? []].flat();

/** Handles a request, and returns what the player is sent for it. */
type Answering<Request extends Message> = (request: Request, player: Player, session: Session) => Answers;

/** Every how many seconds icons are opened or closed, and the date is looked at. */
const lookAtIcons = 1;
const lookAtCalendar = 5;

/** A player's role. Each feature keeps its own part of it by `perPlayer`. */
export class Player {
  readonly account: string;
  readonly id: number;
  /** How many requests the player has made that spend or draw something, or begin a fight. */
  deeds = 0;
  /** The time of the last heartbeat from the player's client, in server seconds; 0 before the first. */
  heardAt = 0;

  constructor(account: string, id: number) {
    this.account = account;
    this.id = id;
  }

  /** Whether the account is new: it has no role yet, and names one first. */
  get isNewcomer(): boolean {
    return this.account.startsWith('new');
  }
}

/**
 * A feature's part of every role, made when it is first asked for:
 *
 *     const bagOf = perPlayer(() => new Bag());
 *     bagOf(player).add(…)
 */
export function perPlayer<State>(create: (player: Player) => State): (player: Player) => State {
  const states = new WeakMap<Player, State>();
  return (player) => {
    if (!states.has(player)) states.set(player, create(player));
    return states.get(player) as State;
  };
}

/**
 * Sends players the rewards that they haven't taken when something ends, such as a day with its missions. Filled in by
 * `demo/world/endings.ts`.
 */
export const endingsHook = { settle: (_player: Player): void => {} };
/** The players for whom that is being done. */
const settling = new Set<Player>();

/**
 * Sends a player the rewards of everything that has ended. They depend on what he had done by then, so his states of the
 * past day or week are kept until all rewards are sent.
 */
export function settleAll(player: Player): void {
  settling.add(player);
  try {
    endingsHook.settle(player);
  } finally {
    settling.delete(player);
  }
}

/**
 * Like `perPlayer`, for a state that begins anew with each period, such as a day. `create` also hears whether it is the
 * player's first period, into which he comes in the middle, and gets his state of the last one.
 */
export const perPeriod =
  (periodOf: () => number) =>
  <State>(create: (player: Player, isFirst: boolean, before?: State) => State): ((player: Player) => State) => {
    const kept = perPlayer((player) => ({ period: periodOf(), state: create(player, true) }));
    return (player) => {
      const own = kept(player);
      if (own.period !== periodOf() && !settling.has(player)) {
        settleAll(player);
        Object.assign(own, { period: periodOf(), state: create(player, false, own.state) });
      }
      return own.state;
    };
  };

export const perDay = perPeriod(today);
export const perWeek = perPeriod(thisWeek);

/** One feature of the demo world: its rows in the tables, and how the server handles its requests. */
export interface Feature {
  readonly rows: readonly TableRows[];
  readonly answers: ReadonlyMap<unknown, Answering<never>>;
  /** What this feature adds to the answers of others, by the requests that they have granted. */
  readonly consequences: ReadonlyMap<unknown, Answering<never>>;
  /** What the player is told after each request that was granted, whatever feature it belongs to. */
  readonly onAnswered: ((player: Player) => Answers) | null;
  /** What players are told when they enter the game. */
  readonly onEnter: ((player: Player) => Answers) | null;
  /** The icons that the server opens for a player who enters. */
  readonly openIcons: readonly ((player: Player) => readonly number[])[];
  /** What players are told from time to time while they are in the game. */
  readonly happenings: readonly Happening[];
  /** Requests that a returning player has made earlier today. Each is repeated until the server refuses it. */
  readonly habits: readonly Message[];
  /** Sample data for dialogs that show nothing without data, by the events that open them. */
  readonly openings: ReadonlyMap<EventName, (player: Player) => unknown>;
}

interface Happening {
  readonly everySeconds: number;
  readonly push: (player: Player) => Answers;
}

interface TableRows {
  readonly table: Table<object, Columns>;
  readonly rows: readonly object[];
}

/** Gathers everything that belongs to a feature. Its file exports the result: `export const mail = feature()…`. */
export class FeatureBuilder implements Feature {
  readonly rows: TableRows[] = [];
  readonly answers = new Map<unknown, Answering<never>>();
  readonly consequences = new Map<unknown, Answering<never>>();
  onAnswered: ((player: Player) => Answers) | null = null;
  onEnter: ((player: Player) => Answers) | null = null;
  readonly openIcons: ((player: Player) => readonly number[])[] = [];
  readonly happenings: Happening[] = [];
  readonly habits: Message[] = [];
  readonly openings = new Map<EventName, (player: Player) => unknown>();
  /** The levels from which the feature's systems open. */
  private readonly levels = new Map<number, number | undefined>();

  /** Adds rows to a configuration table. Several features may add to the same one. */
  table<C extends Columns>(table: Table<object, C>, rows: readonly CellsOf<C>[]): this {
    this.rows.push({ table: table as unknown as Table<object, Columns>, rows });
    return this;
  }

  /** Adds rows that only name the columns with a value. */
  sparseTable<C extends Columns>(table: Table<object, C>, rows: readonly Partial<CellsOf<C>>[]): this {
    return this.table(table, rowsOf(table, rows));
  }

  /** Adds a system that opens at some level. Its icon is one of the feature's pictures: see `systemIcon`. */
  system(id: number, rule: SystemRule): this {
    this.levels.set(id, rule.level);
    return this.table(cfg_sys_openlv, openingOf(id, rule));
  }

  /** Lists a system on the tab of trials, with a description and the items that it brings. */
  trial(id: number, desc: string, ...items: number[]): this {
    return this.table(cfg_grow_tips, trialOf(id, desc, items));
  }

  /** Adds an icon to the main screen: `.icon(id.TREASURE, { at: 'topRight' })`. It appears when its system opens. */
  icon(id: number, place: IconPlace): this {
    const { byServer, until } = place;
    const isOpen = (player: Player) => !until || until(player) > now();
    const turn = (op_type: number) => new m_icon_switch_toc({ icon_id: id, op_type });
    const told = perPlayer(() => ({ isOpen: false }));
    if (byServer || until) {
      this.openIcons.push((player) => {
        told(player).isOpen = isOpen(player);
        return isOpen(player) ? [id] : [];
      });
    }
    if (until) {
      this.happens(lookAtIcons, (player) => {
        if (told(player).isOpen === isOpen(player)) return undefined;
        told(player).isOpen = isOpen(player);
        return turn(isOpen(player) ? IconSwitch.Open : IconSwitch.Close);
      });
    }
    return this.table(cfg_activity_icon, iconOf(id, { level: this.levels.get(id), ...place }));
  }

  /** Adds an activity that runs for some time, with its tab and what players are told when they open it. */
  activity(bigType: number, subType: number, rule: ActivityRule): this {
    activities.push({ bigType, subType, ...rule });
    return this.table(cfg_activity_client, activityTab(subType, rule));
  }

  /** Adds the page behind a help button: a title and numbered sentences. */
  help(id: number, title: string, ...sentences: string[]): this {
    return this.table(cfg_game_desc, helpPage(id, title, sentences));
  }

  answer<Request extends Message>(request: new () => Request, answering: Answering<Request>): this {
    this.answers.set(request, answering);
    return this;
  }

  /** Runs after a request that another feature has answered and granted, to count it for a mission, for example. */
  follows<Request extends Message>(request: new () => Request, consequence: Answering<Request>): this {
    this.consequences.set(request, consequence);
    return this;
  }

  /** Runs after every granted request, and tells the player what else has changed for him. */
  afterwards(push: (player: Player) => Answers): this {
    this.onAnswered = push;
    return this;
  }

  /** Tells players something when they enter the game. Several calls are sent one after the other. */
  enter(push: (player: Player) => Answers): this {
    const earlier = this.onEnter;
    this.onEnter = earlier ? (player) => [...messagesIn(earlier(player)), ...messagesIn(push(player))] : push;
    return this;
  }

  /** Runs `push` every so many seconds for each player in the game. Most of the time it has nothing to tell him. */
  happens(everySeconds: number, push: (player: Player) => Answers): this {
    this.happenings.push({ everySeconds, push });
    return this;
  }

  /**
   * The same for what others do for the player. If he was here earlier today, he has just had it: it begins with the
   * second time.
   */
  othersDo(everySeconds: number, push: (player: Player) => Answers): this {
    const turns = perPlayer((player) => ({ had: Number(hasPlayedToday(player)) }));
    return this.happens(everySeconds, (player) => (turns(player).had-- > 0 ? undefined : push(player)));
  }

  /** Runs at midnight for players who are in the game. */
  newDay(push: (player: Player) => Answers): this {
    const told = perPlayer(() => ({ day: today() }));
    this.enter((player) => void Object.assign(told(player), { day: today() }));
    return this.happens(lookAtCalendar, (player) => {
      if (told(player).day === today()) return undefined;
      told(player).day = today();
      return push(player);
    });
  }

  /**
   * Requests that returning players have made earlier today: without them, a red point would wait on nearly every icon.
   * Where no request changes a state, such as the count of days on which somebody came, its first value depends on
   * `hasPlayedToday` instead.
   */
  habit(...requests: Message[]): this {
    this.habits.push(...requests);
    return this;
  }

  /**
   * Sample data for a dialog that shows nothing without data. Tests and `npm run dialog` open it with that. Items are
   * written as `{ item: type }`.
   */
  opensWith<Name extends EventName, const Sample extends SampleOf<DataOf<Name>> | undefined>(
    event: Name,
    data: (player: Player) => Sample,
  ): this {
    this.openings.set(event, data);
    return this;
  }
}

export const feature = () => new FeatureBuilder();

/** How often the request of a habit is repeated at the most. */
const mostTurns = 40;

/** The demo world: all features, and the players that have come so far. */
export class World {
  readonly features: readonly Feature[];
  private readonly players = new Map<string, Player>();
  private readonly answers = new Map<unknown, Answering<never>>();
  private readonly consequences = new Map<unknown, Answering<never>[]>();

  constructor(features: readonly Feature[]) {
    this.features = features;
    for (const { answers, consequences } of features) {
      for (const [request, follow] of consequences) {
        this.consequences.set(request, [...(this.consequences.get(request) ?? []), follow]);
      }
      for (const [request, answering] of answers) {
        if (this.answers.has(request)) throw new Error(`${(request as { name: string }).name} is answered twice`);
        this.answers.set(request, answering);
      }
    }
  }

  playerOf(account: string): Player {
    let player = this.players.get(account);
    if (!player) {
      player = new Player(account, 1001 + this.players.size);
      this.players.set(account, player);
      if (hasPlayedToday(player)) this.followHabits(player);
    }
    return player;
  }

  /** Does for a returning player what he does daily: see `habit`. */
  private followHabits(player: Player): void {
    for (const request of this.features.flatMap(({ habits }) => habits)) {
      const answer = this.answers.get(request.constructor) as unknown as (request: Message, player: Player) => Answers;
      for (let turn = 0; turn < mostTurns; turn++) {
        const answers = messagesIn(answer(request, player));
        if (answers.length === 0 || answers.some((one) => one instanceof m_common_error_toc)) break;
      }
    }
  }

  /**
   * Finds the function that handles requests of a kind; undefined if no feature does. It returns the answer, what other
   * features add to it (`follows`), and what has changed for the player besides (`afterwards`). That last step is slow: who
   * makes many requests at once may leave it out by a `lookAfter` of his own, and call the world's once at the end.
   */
  answering(asked: Message, lookAfter = (player: Player) => this.lookAfter(player)): Answering<Message> | undefined {
    const kind = asked.constructor;
    const answering = this.answers.get(kind) as Answering<Message> | undefined;
    if (!answering) return undefined;
    const consequences = this.consequences.get(kind) ?? [];
    return (request, player, session) => {
      if (request.isSpending()) player.deeds++;
      const answers = messagesIn(answering(request, player, session));
      const isGranted = answers.length > 0 && !answers.some((answer) => answer instanceof m_common_error_toc);
      if (!isGranted) return answers;
      const more = consequences.flatMap((follow) => (follow as Answering<Message>)(request, player, session) ?? []);
      return [...answers, ...more, ...lookAfter(player)];
    };
  }

  /** Handles a request, and returns all that the player is sent for it. Few features need the session. */
  ask(request: Message, player: Player, session?: Session): Message[] {
    return messagesIn(this.answering(request)?.(request, player, session as Session));
  }

  /**
   * What a player is told when he enters the game, feature by feature. Nothing may be sent before this has returned:
   * features that come later still change records that earlier ones tell of.
   */
  greetingsTo(player: Player): Message[][] {
    const open_icon_list = this.features.flatMap(({ openIcons }) => openIcons.flatMap((iconsFor) => iconsFor(player)));
    const greetings = this.features.map(({ onEnter }) => messagesIn(onEnter?.(player)));
    return [[new m_icon_list_toc({ open_icon_list })], ...greetings];
  }

  /** What all features tell the player after a request that was granted: see `afterwards`. */
  lookAfter(player: Player): Message[] {
    return this.features.flatMap(({ onAnswered }) => onAnswered?.(player) ?? []);
  }

  tables(): EncodedTable[] {
    return [...this.rows()].map(([table, rows]) => encodeTable(table, rows as never));
  }

  /** The rows of all features, table by table. */
  rows(): Map<Table<object, Columns>, object[]> {
    const all = new Map<Table<object, Columns>, object[]>();
    for (const { table, rows } of this.features.flatMap((feature) => feature.rows)) {
      all.set(table, [...(all.get(table) ?? []), ...rows]);
    }
    return all;
  }
}
