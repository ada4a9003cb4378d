import { GameConst } from '#core/constants/GameConst';
import type { Message } from '#core/net/codec';
import { p_kv3 } from '#core/net/sharedRecords';
import { LogType, MarchList, SiegeResult, WarCodes } from '#modules/wars/wars/WarCodes';
import {
  m_wars_city_death_toc,
  m_wars_city_fight_result_toc,
  m_wars_fight_tips_toc,
  m_wars_logs_info_toc,
  m_wars_march_down_toc,
  m_wars_march_fight_toc,
  m_wars_march_list_toc,
  m_wars_march_pos_toc,
  m_wars_update_city_toc,
  m_wars_walk_list_toc,
  p_war_pos,
  p_wars_txt_log,
} from '#modules/wars/wars/warsMessages';
import { remark } from '../refusal.ts';
import { now } from '../time.ts';
import { isPlayers, type PastDuel } from './Armies.ts';
import type { Army, Leader } from './Army.ts';
import type { OwnTeams } from './OwnTeams.ts';
import type { WarCity } from './Realm.ts';
import { campInfo, campUpdate, fightOf, marcherOf, shortCity, walkOf } from './records.ts';
import { Side, type Siege, sides, type Troop, type Turn } from './Siege.ts';
import { urgent } from './tidings.ts';
import type { War, WarNews } from './War.ts';

/** What a player's armies did in the fight for a city. */
export interface Feat {
  /** The leaders of the armies that they have beaten. */
  readonly beaten: readonly string[];
  /** How often they have fallen themselves. */
  readonly falls: number;
  readonly isWon: boolean;
  /** How the fight has ended, in words. */
  readonly outcome: string;
}

/** The player's part in a fight, and under which leader his armies fought. */
interface Part extends Pick<Feat, 'beaten' | 'falls'> {
  readonly leader: Leader;
}

/** The player to whom a herald brings his news. Each method returns what he is told, or changes what he owns. */
export interface Reader {
  readonly roleId: number;
  /** The reader's legion; 0 for none. */
  readonly legion: number;
  /** The list of fights has changed. */
  onAlarm(war: War): Message[];
  /** His armies have taken part in a fight for a city. `isHeard`: he follows the war, and is shown his reward. */
  onFought(war: War, feat: Feat, isHeard: boolean): void;
  /** How much merit a fight has brought him. */
  meritsFor(war: War, feat: Feat): number;
  /** A city of his legion is attacked. */
  onAttacked(war: War, city: WarCity): Message[];
  /** His legion has lost a city, and he gets no report of the fight. */
  onLost(war: War, siege: Siege): Message[];
  /** His legion has kept a city that was attacked, and he gets no report of the fight. */
  onHeld(war: War, siege: Siege): Message[];
  /** His legion has taken a city without his armies. */
  onGained(war: War, siege: Siege): Message[];
  /** His armies have taken a city with their legion. */
  onTaken(war: War, city: number): void;
  /** His legion has taken a capital, and holds it. `isHere`: it has happened just now. */
  onCapital(war: War, siege: Siege, isHere: boolean): void;
  /** His armies have attacked a city in vain. */
  onRepelled(war: War, city: number): void;
}

const { Taken, Repelled, Lost, Held } = SiegeResult;
type Result = (typeof SiegeResult)[keyof typeof SiegeResult];
const outcomeWords = { [Taken]: '攻克', [Repelled]: '久攻不下', [Lost]: '失守', [Held]: '安然无恙' };

/** The result of a fight for a city, as one of its sides sees it. */
function resultFor(side: Side, isWon: boolean): Result {
  if (side === Side.Attackers) return isWon ? Taken : Repelled;
  return isWon ? Held : Lost;
}

const reportOf = ({ type }: War, siege: Siege, result: Result) =>
  new m_wars_city_fight_result_toc({
    war_type: type,
    city_id: siege.city,
    result,
    atk_lost: siege.lost[Side.Attackers],
    atk_rest: siege.count(Side.Attackers),
    dfs_lost: siege.lost[Side.Defenders],
    dfs_rest: siege.count(Side.Defenders),
  });

const mostDeeds = 30;
const secondsToReadResult = 2;
const secondsOfNews = 30;
/** With so few defenders a city is about to fall: then the player is called to send more. */
const fewDefenders = 2;

/** Gathers what happens in a war, and tells the player what he can see or has to know. */
export class Herald implements WarNews {
  war!: War;
  /** The player's teams. */
  teams!: OwnTeams;
  /** The city whose battlefield the player looks at; 0 for none. */
  watched = 0;
  /** The fight whose armies the client shows on this battlefield. */
  private shown: Siege | null = null;
  /**
   * The city on the map that the player has chosen, and how strong both sides there were when he was last told; 0 for
   * none.
   */
  private chosen = { city: 0, strength: '' };
  /** Until then the list of fights isn't changed, as the player is reading it. */
  readsUntil = 0;
  /** Whether the player looks at the war, and hears at once how its fights have ended. */
  isHeard = true;
  /** Whether the player may have the map before him. Otherwise its changes wait. */
  isFollowed = true;
  /** What the player's armies have done, for the war report. */
  readonly deeds: p_wars_txt_log[] = [];
  private readonly reader: Reader;
  private news: Message[] = [];
  private readonly changed = new Set<WarCity>();
  /** Armies of others that have set out, arrived or turned back since the player was last told. */
  private readonly moved = new Set<Army>();
  /**
   * The attacks on the player's cities that the client knows, as one text to compare; null when the player has just
   * come, as his client may still hold old ones.
   */
  private alerts: string | null = '';
  private isAlarmed = false;
  /** Attacks that the player was told of. */
  private readonly alarmedBy = new WeakSet<Siege>();
  /** Fights to which he was called to send more armies. */
  private readonly calledTo = new WeakSet<Siege>();
  /** Fights of which he was told that his armies are in them. */
  private readonly joined = new WeakSet<Siege>();
  /** The latest duel of which the player has read; -1 before he has come for the first time. */
  private lastRead = -1;
  /** How many new duels he was told of. */
  private unread = 0;

  constructor(reader: Reader) {
    this.reader = reader;
  }

  /** Called when the player enters the game. */
  greet(): void {
    this.alerts = null;
    // Duels from before his first visit don't count as new.
    if (this.lastRead < 0) this.readDuels();
    this.unread = 0;
  }

  /** Adds something to the next news. */
  tell(...messages: Message[]): void {
    this.news.push(...messages);
  }

  /** Called when the player chooses a city on the map: from now on he is told how its fight goes. */
  choose(city: WarCity): void {
    this.chosen = { city: city.id, strength: strengthIn(city) };
  }

  get chosenCity(): number {
    return this.chosen.city;
  }

  private followChosen(): void {
    const city = this.war.cities.get(this.chosen.city);
    if (!city?.siege || strengthIn(city) === this.chosen.strength) return;
    this.choose(city);
    this.changed.add(city);
  }

  /** Returns all news since the last call, and clears them. */
  take(): Message[] {
    this.followChosen();
    this.news.push(...this.warn(), ...this.announce(), ...this.countDuels());
    if (this.isFollowed && this.moved.size > 0) {
      const list = [...this.moved].map((army) => walkOf(this.war, army));
      this.news.push(new m_wars_walk_list_toc({ war_type: this.war.type, list }));
      this.moved.clear();
    }
    if (this.isFollowed && this.changed.size > 0) {
      const { war, reader } = this;
      const cities = [...this.changed].map((city) => shortCity(war, city, reader.legion));
      this.news.push(...cities.map((city_info) => new m_wars_update_city_toc({ war_type: war.type, city_info })));
      this.changed.clear();
    }
    if (this.isAlarmed && this.readsUntil <= this.war.now) {
      this.news.push(...this.reader.onAlarm(this.war));
      this.isAlarmed = false;
    }
    return this.news.splice(0);
  }

  private isOwn({ leader }: Army): boolean {
    return leader.role_id === this.reader.roleId;
  }

  // ---- the map ----

  /** A city has changed, and with it the list of fights. A player may have the list open without the map. */
  onCity(city: WarCity): void {
    this.changed.add(city);
    this.isAlarmed = true;
  }

  /** Tells of all attacks on the player's cities as soon as one of them has changed. */
  private warn(): Message[] {
    const { war, reader } = this;
    const isOurs = ({ owner, siege }: WarCity) => siege !== null && reader.legion > 0 && owner === reader.legion;
    // The newest comes last, so that nothing moves under the player's finger.
    const attacked = [...war.cities.values()]
      .filter(isOurs)
      .sort((one, other) => one.siege!.begins - other.siege!.begins);
    const tips = attacked.map(({ id: key, siege }) => {
      const { begins: three } = siege!;
      return new p_kv3({ key, val: Number(three > war.now), three });
    });
    const alerts = tips.map(({ key, val, three }) => `${key} ${val} ${three}`).join();
    if (alerts === this.alerts) return [];
    this.alerts = alerts;
    this.isAlarmed = true;
    const begun = attacked.filter(({ siege }) => !this.alarmedBy.has(siege!));
    for (const { siege } of begun) this.alarmedBy.add(siege!);
    // An attack on his own cities doesn't wait until he has read of the others.
    if (begun.length > 0) this.readsUntil = 0;
    return [
      new m_wars_fight_tips_toc({ war_type: war.type, tips }),
      ...begun.flatMap((city) => reader.onAttacked(war, city)),
    ];
  }

  private note({ role_name }: Leader, log_type: number, city_id: number, ...params: number[]): void {
    this.deeds.push(new p_wars_txt_log({ log_type, city_id, log_time: this.war.now, role_name, params }));
    if (this.deeds.length > mostDeeds) this.deeds.shift();
  }

  onMarch(army: Army): void {
    if (army.march && this.isOwn(army)) this.note(army.leader, LogType.Sent, army.march.to);
    // A victorious army may still stand on the battlefield that the player looks at.
    if (army.march && army.march.from === this.watched) this.takeOff(army);
    if (!this.isOwn(army)) this.moved.add(army);
    else this.news.push(new m_wars_walk_list_toc({ war_type: this.war.type, list: [walkOf(this.war, army)] }));
  }

  private takeOff({ id }: Army): void {
    this.news.push(new m_wars_march_down_toc({ war_type: this.war.type, city_id: this.watched, del_list: [id] }));
  }

  onReturn(army: Army, { id }: WarCity, reason: string): void {
    if (!this.isOwn(army)) return;
    const name = this.war.nameOf(id);
    const refunds = this.teams.compensate(army);
    const words = `${this.teams.nameOf(army)}从${name}返回：${reason}${refunds.length > 0 ? '，粮草已退还' : ''}`;
    this.news.push(remark(words), ...refunds);
  }

  onLate(army: Army, { id }: WarCity): void {
    if (!this.isOwn(army) || this.teams.isHosted) return;
    const name = this.war.nameOf(id);
    this.news.push(remark(`${name}之战已结束，${this.teams.nameOf(army)}就地驻守`));
  }

  onArmy(army: Army): void {
    if (!this.isOwn(army)) return;
    this.news.push(this.teams.update(army), ...this.teams.takeBack(army));
  }

  // ---- duels ----

  readDuels(): void {
    this.lastRead = this.war.pastDuels.at(-1)?.id ?? 0;
    this.unread = 0;
  }

  /**
   * Tells how many duels of the player's teams he hasn't read of. The trials of a legion count theirs by themselves.
   */
  private countDuels(): Message[] {
    const { war, reader } = this;
    if (war.rules.levelOf || reader.legion === 0) return [];
    const { length: new_log_num } = war.pastDuels.filter((duel) => duel.id > this.lastRead && isPlayers(duel));
    if (new_log_num === this.unread) return [];
    this.unread = new_log_num;
    return [new m_wars_logs_info_toc({ war_type: war.type, new_log_num })];
  }

  // ---- the battlefield ----

  /** The side on which the player's legion fights; 0 for none. */
  private sideIn(siege: Siege | null): number {
    if (!siege) return 0;
    const isOurs = (side: Side) => siege.armiesOf(side).some(({ legion }) => legion === this.reader.legion);
    return [Side.Attackers, Side.Defenders].find(isOurs) ?? 0;
  }

  /** Opens a battlefield: returns everything that stands on it. */
  look(city: WarCity): Message[] {
    this.watched = city.id;
    this.shown = city.siege;
    const { war } = this;
    const { siege } = city;
    const place = { war_type: war.type, city_id: city.id };
    const on = (side: Side) => (siege?.field ?? []).filter((troop) => troop.side === side);
    return [
      campInfo(war, city, this.sideIn(siege)),
      new m_wars_march_list_toc({
        ...place,
        type: MarchList.All,
        lf_marches: on(Side.Attackers).map((troop) => this.standing(troop)),
        rt_marches: on(Side.Defenders).map((troop) => this.standing(troop)),
        fight_list: [...(siege?.duels.values() ?? [])].map((duel) => fightOf(duel, war.now)),
      }),
    ];
  }

  /** Tells a player who watches a city who has come to it, before the first blow is struck. */
  private announce(): Message[] {
    const city = this.war.cities.get(this.watched);
    return city?.siege && !city.siege.hasBegun ? [campInfo(this.war, city, this.sideIn(city.siege))] : [];
  }

  private standing(troop: Troop) {
    return marcherOf(this.war, troop.arrives > this.war.now ? troop : { ...troop, cameFrom: troop.place });
  }

  /** Tells the player that his armies have begun to fight, as he may look at something else. */
  private tellOfFight(siege: Siege): void {
    const { war, teams } = this;
    if (!siege.hasBegun || this.joined.has(siege) || war.rules.levelOf) return;
    if (!siege.has((army) => this.isOwn(army))) return;
    const own = sides.flatMap((side) => siege.armiesOf(side)).filter((army) => this.isOwn(army));
    this.joined.add(siege);
    if (siege.city === this.watched || teams.isHosted || !this.isRecent) return;
    const name = war.nameOf(siege.city);
    const fighters = own.map((army) => teams.nameOf(army)).join('、');
    this.news.push(remark(`${fighters}已在${name}与敌军交战，可前往观战！`));
  }

  /** Whether the war has caught up with the present time. What happened while the player was away is no news. */
  private get isRecent(): boolean {
    return now() < this.war.now + secondsOfNews;
  }

  onTurn(siege: Siege, { arrived, advanced, duels, left, isBrokenOff }: Turn): void {
    this.tellOfFight(siege);
    if (siege.city !== this.watched) return;
    const { war } = this;
    // The field has to be drawn anew: it may show the armies of an earlier fight, and after a broken duel the client
    // takes the one who was left without an enemy for fallen.
    if (siege !== this.shown || isBrokenOff) {
      this.news.push(...this.look(war.cities.get(siege.city)!));
      return;
    }
    const place = { war_type: war.type, city_id: siege.city };
    if (left.length > 0) this.news.push(new m_wars_march_down_toc({ ...place, del_list: left.map(idOf) }));
    if (arrived.length > 0) {
      const marchersOf = (side: Side) =>
        arrived.filter((troop) => troop.side === side).map((troop) => marcherOf(war, troop));
      const lf_marches = marchersOf(Side.Attackers);
      const rt_marches = marchersOf(Side.Defenders);
      const type = lf_marches.length > 0 ? MarchList.NewAttackers : MarchList.More;
      this.news.push(new m_wars_march_list_toc({ ...place, type, lf_marches, rt_marches }));
    }
    if (advanced.length > 0) {
      const update_list = advanced.map(
        (troop) => new p_war_pos({ troop_id: idOf(troop), cur_pos: troop.cameFrom, end_pos: troop.place }),
      );
      this.news.push(new m_wars_march_pos_toc({ ...place, update_list }));
    }
    const camp = campUpdate(war, war.cities.get(siege.city)!, this.sideIn(siege));
    if (duels.length > 0) {
      const fight_list = duels.map((duel) => fightOf(duel, war.now));
      this.news.push(new m_wars_march_fight_toc({ ...place, cur_npc: camp.cur_npc, fight_list }));
    }
    this.news.push(camp);
  }

  onFall(siege: Siege, loser: Army): void {
    this.callForMore(siege);
    // The city may be about to fall, and then the player is called there no longer.
    if (siege.attackingLegion === this.reader.legion) this.isAlarmed = true;
    if (!this.isOwn(loser)) return;
    if (loser.status === WarCodes.WAR_TEAM_STATUS_REST) {
      this.news.push(remark(`${this.teams.nameOf(loser)}已复活${loser.revivals}次，回营休整`));
      return;
    }
    // Opens the way to revive the army.
    this.news.push(new m_wars_city_death_toc({ war_type: this.war.type, city_id: siege.city }));
    this.news.push(remark(`${this.teams.nameOf(loser)}${defeatOf(this.war.pastDuels.at(-1)!)}`));
  }

  /** Calls the player to send idle teams to a city that is about to fall, if he defends or watches it. */
  private callForMore(siege: Siege): void {
    const { war, reader, teams } = this;
    const isThere = siege.city === this.watched || teams.armies.some((army) => siege.veterans.has(army));
    const isOurs = war.holds(reader.legion, war.cities.get(siege.city)!);
    if (!isThere || !isOurs || teams.isHosted || this.calledTo.has(siege)) return;
    const left = siege.count(Side.Defenders);
    const isInNeed = left > 0 && left <= Math.min(fewDefenders, siege.count(Side.Attackers));
    const { ready } = teams;
    if (!isInNeed || ready.length === 0) return;
    this.calledTo.add(siege);
    const name = war.nameOf(siege.city);
    const idle = ready.map((army) => teams.nameOf(army)).join('、');
    this.news.push(urgent(`${name}只剩${left}队守军！${idle}正空闲，速派去驻守`));
  }

  /** What the player's armies did in the fight; undefined if they weren't in it. */
  private partIn(siege: Siege): Part | undefined {
    const duels = this.war.pastDuels.filter(({ city, time }) => city === siege.city && time >= siege.begins);
    const fighters = duels.flatMap(({ attacker, defender }) => [attacker, defender]);
    const own = [...fighters, ...sides.flatMap((side) => siege.armiesOf(side))].find((army) => this.isOwn(army));
    const ends = duels.map(({ attacker, defender, isTaken }) =>
      isTaken ? [attacker, defender] : [defender, attacker],
    );
    const beaten = ends.filter(([winner]) => this.isOwn(winner)).map(([, { leader }]) => leader.role_name || '守军');
    return own && { leader: own.leader, beaten, falls: ends.filter(([, loser]) => this.isOwn(loser)).length };
  }

  /**
   * Hands the feat to the reader a moment after the result: a window that came before it would be closed unseen by the
   * way back to the map.
   */
  private tellFeat(feat: Feat): void {
    const { war, reader } = this;
    // Rewards don't pop up for a player whose teams the server leads.
    const isHeard = this.isHeard && !this.teams.isHosted;
    war.agenda.at(war.now + secondsToReadResult, () => reader.onFought(war, feat, isHeard));
  }

  private tellPart(city: number, { leader, ...part }: Part, result: Result): void {
    const { reader, war } = this;
    const name = war.nameOf(city);
    const feat = { ...part, isWon: result === Taken || result === Held, outcome: `${name}${outcomeWords[result]}` };
    const kills = feat.beaten.length;
    if (kills > 0) this.note(leader, LogType.Kills, city, kills, reader.meritsFor(war, feat));
    if (result === Taken) reader.onTaken(war, city);
    if (result === Repelled) reader.onRepelled(war, city);
    this.tellFeat(feat);
  }

  /**
   * A fight is over. Its result is told to a player who watches it, or who had armies there and still follows the war.
   */
  onEnd(siege: Siege, winner: Side): void {
    const { reader, war } = this;
    const isOurs = (legion: number) => legion > 0 && legion === reader.legion;
    const side = isOurs(siege.attackingLegion) ? Side.Attackers : Side.Defenders;
    const result = resultFor(side, side === winner);
    const part = this.partIn(siege);
    const isWatched = siege.city === this.watched;
    // In a legion's trials, a message of its own tells the part of each army.
    const isAwaited = part && this.isHeard && !this.teams.isHosted && !war.rules.levelOf;
    if (part) this.tellPart(siege.city, part, result);
    if (isWatched || isAwaited) {
      this.news.push(reportOf(war, siege, result));
    } else if (this.isRecent && isOurs(siege.defendingLegion)) {
      // He was called to defend the city wherever he is. If he was away longer, he finds the change on the map.
      this.news.push(...(winner === Side.Attackers ? reader.onLost(war, siege) : reader.onHeld(war, siege)));
    } else if (this.isRecent && result === Taken && !part) {
      this.news.push(...reader.onGained(war, siege));
    }
    const city = war.cities.get(siege.city)!;
    if (isWatched) this.news.push(campInfo(war, city, 0));
    if (result !== Taken || city.type !== GameConst.WARS_CITY_TYPE_DU || !isOurs(city.owner)) return;
    const wait = isWatched || isAwaited ? secondsToReadResult : 0;
    war.agenda.at(war.now + wait, () => reader.onCapital(war, siege, this.isRecent));
  }
}

const idOf = ({ army }: Troop) => army.id;

/** How many fight on each side, and when the fight ends for want of attackers, as one text to compare. */
const strengthIn = ({ siege }: WarCity) =>
  siege ? `${siege.count(Side.Attackers)} ${siege.count(Side.Defenders)} ${siege.ends}` : '';

/** Tells to whom an army has fallen, why, and how near it was. */
function defeatOf({ attacker, defender, isTaken, health }: PastDuel): string {
  const [loser, winner] = isTaken ? [defender, attacker] : [attacker, defender];
  const [own, others] = isTaken ? [health.defender, health.attacker] : [health.attacker, health.defender];
  const usualReason = winner.troops.power > loser.troops.power ? '对方战力更高' : '两军势均力敌';
  const reason = own < others ? `连战之后仅余${own}%兵力` : usualReason;
  return `败于${winner.leader.role_name || '守军'}：${reason}，对方尚余${health.winner}%`;
}
