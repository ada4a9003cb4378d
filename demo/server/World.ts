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
import { findsAllAtOnce } from '../world/stages.ts';
import { now, thisWeek, today } from '../world/time.ts';
import { type ActivityRule, activities, activityTab } from './activities.ts';
import type { Session } from './GameServer.ts';
import { helpPage, type IconPlace, iconOf, openingOf, type SystemRule, trialOf } from './systems.ts';

/** What a request brings the player: answers and pushes, in the order in which they are sent. */
export type Answers = Message | readonly Message[] | undefined;

export const messagesIn = (answers: Answers): Message[] => [answers ?? []].flat();

type Answering<Request extends Message> = (request: Request, player: Player, session: Session) => Answers;

/** How often icons and the date are checked, in seconds. */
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

/** Gives players the rewards that they are owed when something ends. The demo world's `endings` fill it in. */
export const endingsHook = { settle: (_player: Player): void => {} };
const settling = new Set<Player>();

/**
 * Settles everything that the player is owed. Until that is done, none of his states begins anew, as his rewards depend
 * on them.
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
 * Like `perPlayer`, for a state that begins anew with each period. `isFirst` tells that the player has come in the
 * middle of one, and `before` is his last state.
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

/** One feature of the demo world: the rows that it needs in the tables, and what its requests bring. */
export interface Feature {
  readonly rows: readonly TableRows[];
  readonly answers: ReadonlyMap<unknown, Answering<never>>;
  /** What a request brings beyond its answer, if another feature has answered and granted it. */
  readonly consequences: ReadonlyMap<unknown, Answering<never>>;
  /** Asked after every granted request whether the player has to be told more. */
  readonly onAnswered: ((player: Player) => Answers) | null;
  /** What players are told when they enter the game. */
  readonly onEnter: ((player: Player) => Answers) | null;
  /** The icons that the server opens for a player who enters. */
  readonly openIcons: readonly ((player: Player) => readonly number[])[];
  /** What players are told from time to time while they are in the game. */
  readonly happenings: readonly Happening[];
  /** Requests that returning players have made today before they come: each as often as it was granted. */
  readonly habits: readonly Message[];
  /** Sample data for dialogs that can't be opened without any. */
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

  /** Runs every so many seconds while a player is in the game. Mostly it answers nothing. */
  happens(everySeconds: number, push: (player: Player) => Answers): this {
    this.happenings.push({ everySeconds, push });
    return this;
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
   * Requests that returning players have made today already, so that not everything calls for them at once. What
   * doesn't come from a request, such as days of presence, asks `hasPlayedToday` instead.
   */
  habit(...requests: Message[]): this {
    this.habits.push(...requests);
    return this;
  }

  /** The data with which the tests open a dialog that can't do without. Items are written as `{ item: type }`. */
  opensWith<Name extends EventName, const Sample extends SampleOf<DataOf<Name>> | undefined>(
    event: Name,
    data: (player: Player) => Sample,
  ): this {
    this.openings.set(event, data);
    return this;
  }
}

export const feature = () => new FeatureBuilder();

/** The largest number of times that a habit is followed for a player. */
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
      if (!player.isNewcomer && !findsAllAtOnce(player)) this.followHabits(player);
    }
    return player;
  }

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
   * The function that answers a request with everything that it brings; undefined if no feature answers it. Callers who
   * make many requests at once may replace `lookAfter`, which is slow, and call it at the end.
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

  /** Answers a request as a list of messages. Only few answers need the session. */
  ask(request: Message, player: Player, session?: Session): Message[] {
    return messagesIn(this.answering(request)?.(request, player, session as Session));
  }

  /**
   * What a player is told when he enters the game, feature by feature. Callers have to gather all of it before they
   * send anything: some features still change what others tell.
   */
  greetingsTo(player: Player): Message[][] {
    const open_icon_list = this.features.flatMap(({ openIcons }) => openIcons.flatMap((iconsFor) => iconsFor(player)));
    const greetings = this.features.map(({ onEnter }) => messagesIn(onEnter?.(player)));
    return [[new m_icon_list_toc({ open_icon_list })], ...greetings];
  }

  /** What else has changed for the player by his request. */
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
