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

/** In seconds. */
const lookAtIcons = 1;
const lookAtCalendar = 5;

/** One player's role. Each feature keeps its own part of it: see `perPlayer`. */
export class Player {
  readonly account: string;
  readonly id: number;
  /** How often he has spent or drawn something, or begun a fight. */
  deeds = 0;
  /** When his client last told that he is there; 0 before. */
  heardAt = 0;

  constructor(account: string, id: number) {
    this.account = account;
    this.id = id;
  }

  /** Accounts beginning so have no role yet: they name one first. */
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

/** Gives players what they are owed when something ends. Filled by the demo world's `endings`. */
export const endingsHook = { settle: (_player: Player): void => {} };
const settling = new Set<Player>();

/** Until a player has all that he is owed, nothing of his begins anew. */
export function settleAll(player: Player): void {
  settling.add(player);
  try {
    endingsHook.settle(player);
  } finally {
    settling.delete(player);
  }
}

/** As `perPlayer`, for what begins anew with each period. Players may come into the middle of their first one. */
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
  /** What else comes of other features' requests once they are granted. */
  readonly consequences: ReadonlyMap<unknown, Answering<never>>;
  /** What has changed by any request, whoever has answered it. */
  readonly onAnswered: ((player: Player) => Answers) | null;
  /** Sent without being asked when the player enters the game. */
  readonly onEnter: ((player: Player) => Answers) | null;
  /** Icons that the server opens for him who enters. */
  readonly openIcons: readonly ((player: Player) => readonly number[])[];
  /** What the player sees happen while he is there, without asking. */
  readonly happenings: readonly Happening[];
  /** What returning players had done, as often as they could, before they came. */
  readonly habits: readonly Message[];
  /** Data for the open events of dialogs that can't do without. */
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

/** Gathers what a feature brings. Its file ends in `export const mail = feature()…`. */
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
  /** Of the systems. */
  private readonly levels = new Map<number, number | undefined>();

  /** Rows of a configuration table; several features may add to one. */
  table<C extends Columns>(table: Table<object, C>, rows: readonly CellsOf<C>[]): this {
    this.rows.push({ table: table as unknown as Table<object, Columns>, rows });
    return this;
  }

  /** The same for rows that only say what isn't empty. */
  sparseTable<C extends Columns>(table: Table<object, C>, rows: readonly Partial<CellsOf<C>>[]): this {
    return this.table(table, rowsOf(table, rows));
  }

  /** A system that opens at some level. Its icon is a picture of the feature: see `systemIcon`. */
  system(id: number, rule: SystemRule): this {
    this.levels.set(id, rule.level);
    return this.table(cfg_sys_openlv, openingOf(id, rule));
  }

  /** Lists a system on the tab of trials: what awaits there, and the items that it brings. */
  trial(id: number, desc: string, ...items: number[]): this {
    return this.table(cfg_grow_tips, trialOf(id, desc, items));
  }

  /** An icon of the main screen: `.icon(id.TREASURE, { at: 'topRight' })`. It comes with its system. */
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

  /** An activity that runs for a time: where it is listed, and what players are told who open it. */
  activity(bigType: number, subType: number, rule: ActivityRule): this {
    activities.push({ bigType, subType, ...rule });
    return this.table(cfg_activity_client, activityTab(subType, rule));
  }

  /** What a help button shows: a title and numbered sentences. */
  help(id: number, title: string, ...sentences: string[]): this {
    return this.table(cfg_game_desc, helpPage(id, title, sentences));
  }

  answer<Request extends Message>(request: new () => Request, answering: Answering<Request>): this {
    this.answers.set(request, answering);
    return this;
  }

  /** Hears of a request that another feature has granted: a mission has come further. */
  follows<Request extends Message>(request: new () => Request, consequence: Answering<Request>): this {
    this.consequences.set(request, consequence);
    return this;
  }

  /** Looks after every answered request whether the player has to hear of something more. */
  afterwards(push: (player: Player) => Answers): this {
    this.onAnswered = push;
    return this;
  }

  /** Sent without being asked when the player enters the game; several of them one after the other. */
  enter(push: (player: Player) => Answers): this {
    const earlier = this.onEnter;
    this.onEnter = earlier ? (player) => [...messagesIn(earlier(player)), ...messagesIn(push(player))] : push;
    return this;
  }

  /** Asked again and again while the player is there; mostly nothing may have happened. */
  happens(everySeconds: number, push: (player: Player) => Answers): this {
    this.happenings.push({ everySeconds, push });
    return this;
  }

  /** Sent at midnight to those who are playing. */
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
   * What players who come back have left nothing of: it would call to them everywhere. What no request of theirs brings
   * about, such as the days on which they have been here, begins by `hasPlayedToday` instead.
   */
  habit(...requests: Message[]): this {
    this.habits.push(...requests);
    return this;
  }

  /** What a dialog may be opened with, for the test that opens all of them. Items are written as `{ item: type }`. */
  opensWith<Name extends EventName, const Sample extends SampleOf<DataOf<Name>> | undefined>(
    event: Name,
    data: (player: Player) => Sample,
  ): this {
    this.openings.set(event, data);
    return this;
  }
}

export const feature = () => new FeatureBuilder();

/** Of a habit, until it is left for another time. */
const mostTurns = 40;

/** The small world that the client is run against: all features, and the players that have come so far. */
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

  /** Everything that a request brings; nothing when nobody answers it. Whoever is asked for much at once looks after it once. */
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

  /** What a request brings the player, as a list. Few answers ask for the line that it came by. */
  ask(request: Message, player: Player, session?: Session): Message[] {
    return messagesIn(this.answering(request)?.(request, player, session as Session));
  }

  /**
   * What he is told who enters the game, feature by feature. To be taken whole before any of it is sent: some features still
   * fill the bag of which others tell.
   */
  greetingsTo(player: Player): Message[][] {
    const open_icon_list = this.features.flatMap(({ openIcons }) => openIcons.flatMap((iconsFor) => iconsFor(player)));
    const greetings = this.features.map(({ onEnter }) => messagesIn(onEnter?.(player)));
    return [[new m_icon_list_toc({ open_icon_list })], ...greetings];
  }

  /** What the player has to hear of besides the answers to his requests. */
  lookAfter(player: Player): Message[] {
    return this.features.flatMap(({ onAnswered }) => onAnswered?.(player) ?? []);
  }

  tables(): EncodedTable[] {
    return [...this.rows()].map(([table, rows]) => encodeTable(table, rows as never));
  }

  /** All tables, each with the rows of all features. */
  rows(): Map<Table<object, Columns>, object[]> {
    const all = new Map<Table<object, Columns>, object[]>();
    for (const { table, rows } of this.features.flatMap((feature) => feature.rows)) {
      all.set(table, [...(all.get(table) ?? []), ...rows]);
    }
    return all;
  }
}
