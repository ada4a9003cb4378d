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
import type { Army, Leader } from './Army.ts';
import type { OwnTeams } from './OwnTeams.ts';
import type { WarCity } from './Realm.ts';
import { campInfo, campUpdate, fightOf, marcherOf, shortCity, walkOf } from './records.ts';
import { Side, type Siege, sides, type Troop, type Turn } from './Siege.ts';
import { urgent } from './tidings.ts';
import { isPlayers, type PastDuel, type War, type WarNews } from './War.ts';

/** What somebody's armies did in the fight for a city. */
export interface Feat {
  /** Others that they have beaten. */
  readonly kills: number;
  readonly isWon: boolean;
  /** What has become of the city. */
  readonly outcome: string;
}

/** One of the reader's generals who were in a fight, and how many they have beaten. */
interface Part {
  readonly leader: Leader;
  readonly kills: number;
}

/** To whom a herald brings his news. */
export interface Reader {
  readonly roleId: number;
  /** 0 for none. */
  readonly legion: number;
  /** Who fights where has changed, or a city of his legion is attacked. */
  onAlarm(war: War): Message[];
  /** His armies were in the fight for a city. */
  onFought(war: War, feat: Feat, isHeard: boolean): void;
  /** What it has brought him that his armies have beaten so many there. */
  meritsFor(war: War, kills: number, isWon: boolean): number;
  /** His legion has to defend a city. */
  onAttacked(war: War, city: WarCity): Message[];
  /** It has lost one, and he wasn't there. */
  onLost(war: War, siege: Siege): Message[];
  /** It has taken one without him. */
  onGained(war: War, siege: Siege): Message[];
  /** They have taken the city with their legion. */
  onTaken(war: War, city: number): void;
  /** They have attacked it in vain. */
  onRepelled(war: War, city: number): void;
}

const { Taken, Repelled, Lost, Held } = SiegeResult;
type Result = (typeof SiegeResult)[keyof typeof SiegeResult];
const outcomeWords = { [Taken]: '攻克', [Repelled]: '久攻不下', [Lost]: '失守', [Held]: '安然无恙' };

/** How a fight for a city has ended for one of its sides. */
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
/** So few are about to lose a city. */
const fewDefenders = 2;

/** Tells a player what happens in a war, as far as he sees it. */
export class Herald implements WarNews {
  war!: War;
  /** Those of the player. */
  teams!: OwnTeams;
  /** The city whose battlefield the player looks at; 0 for none. */
  watched = 0;
  /** The fight there of which he sees the armies. */
  private shown: Siege | null = null;
  /** The city on the map that the player has chosen, and the strength of its fight as he knows it; 0 for none. */
  private chosen = { city: 0, strength: '' };
  /** The player reads who fights where: until then the list holds still. */
  readsUntil = 0;
  /** The player looks at the war, and hears at once how its fights have ended. */
  isHeard = true;
  /** Changes on the map wait until he has it before him again. */
  isFollowed = true;
  /** What his armies have done, for the war report. */
  readonly deeds: p_wars_txt_log[] = [];
  private readonly reader: Reader;
  private news: Message[] = [];
  private readonly changed = new Set<WarCity>();
  /** Armies of others that have set out, arrived or turned back since the player was last told. */
  private readonly moved = new Set<Army>();
  /** Of which the player was told last; null when he has just come, and may hold old ones. */
  private alerts: string | null = '';
  private isAlarmed = false;
  /** Fights of which he knows. */
  private readonly alarmedBy = new WeakSet<Siege>();
  /** Those to which he was told to send more. */
  private readonly calledTo = new WeakSet<Siege>();
  /** Those in which he knows his armies to be. */
  private readonly joined = new WeakSet<Siege>();
  /** The latest duel of which the player has read; -1 before he has come for the first time. */
  private lastRead = -1;
  /** Of which he knows that they wait to be read. */
  private unread = 0;

  constructor(reader: Reader) {
    this.reader = reader;
  }

  /** The player has come. */
  greet(): void {
    this.alerts = null;
    // What was fought before he first came is no news.
    if (this.lastRead < 0) this.readDuels();
    this.unread = 0;
  }

  /** Something else that has come of the war. */
  tell(...messages: Message[]): void {
    this.news.push(...messages);
  }

  /** The player is told of a city on the map: from now on he sees how it fares. */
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

  /** What has happened since the last time. */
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

  /** Whoever has the list of fights open, away from the map, hears of those that are over, too. */
  onCity(city: WarCity): void {
    this.changed.add(city);
    this.isAlarmed = true;
  }

  /** All cities of the player's legion that are attacked, or soon will be, whenever there are others. */
  private warn(): Message[] {
    const { war, reader } = this;
    const isOurs = ({ owner, siege }: WarCity) => siege !== null && reader.legion > 0 && owner === reader.legion;
    // The newest is the last one: nothing moves under the finger of who chooses one.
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
    // Who has won may still stand on the field.
    if (army.march && army.march.from === this.watched) this.takeOff(army);
    if (!this.isOwn(army)) this.moved.add(army);
    else this.news.push(new m_wars_walk_list_toc({ war_type: this.war.type, list: [walkOf(this.war, army)] }));
  }

  private takeOff({ id }: Army): void {
    this.news.push(new m_wars_march_down_toc({ war_type: this.war.type, city_id: this.watched, del_list: [id] }));
  }

  onReturn(army: Army, { id }: WarCity, reason: string): void {
    if (!this.isOwn(army)) return;
    const name = this.war.rules.land.cities.get(id)?.name ?? '';
    const refunds = this.teams.compensate(army);
    const words = `${this.teams.nameOf(army)}从${name}返回：${reason}${refunds.length > 0 ? '，粮草已退还' : ''}`;
    this.news.push(remark(words), ...refunds);
  }

  onLate(army: Army, { id }: WarCity): void {
    if (!this.isOwn(army) || this.teams.isHosted) return;
    const name = this.war.rules.land.cities.get(id)?.name ?? '';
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

  /** Those of the player's teams. His legion's trials count theirs by themselves. */
  private countDuels(): Message[] {
    const { war, reader } = this;
    if (war.rules.levelOf || reader.legion === 0) return [];
    const { length: new_log_num } = war.pastDuels.filter((duel) => duel.id > this.lastRead && isPlayers(duel));
    if (new_log_num === this.unread) return [];
    this.unread = new_log_num;
    return [new m_wars_logs_info_toc({ war_type: war.type, new_log_num })];
  }

  // ---- the battlefield ----

  /** On which side the player's armies stand there. */
  private sideIn(siege: Siege | null): number {
    if (!siege) return 0;
    const isOurs = (side: Side) => siege.armiesOf(side).some(({ legion }) => legion === this.reader.legion);
    return [Side.Attackers, Side.Defenders].find(isOurs) ?? 0;
  }

  /** Everything on the field, for somebody who comes to look. */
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

  /** Who watches a city sees who comes to it, before the first blow is struck. */
  private announce(): Message[] {
    const city = this.war.cities.get(this.watched);
    return city?.siege && !city.siege.hasBegun ? [campInfo(this.war, city, this.sideIn(city.siege))] : [];
  }

  private standing(troop: Troop) {
    return marcherOf(this.war, troop.arrives > this.war.now ? troop : { ...troop, cameFrom: troop.place });
  }

  /** Whoever has sent his armies there may look at something else as they begin to fight. */
  private tellOfFight(siege: Siege): void {
    const { war, teams } = this;
    if (this.joined.has(siege) || war.rules.levelOf) return;
    const own = sides.flatMap((side) => siege.armiesOf(side)).filter((army) => this.isOwn(army));
    if (own.length === 0) return;
    this.joined.add(siege);
    if (siege.city === this.watched || teams.isHosted || !this.isRecent) return;
    const name = war.rules.land.cities.get(siege.city)?.name ?? '';
    const fighters = own.map((army) => teams.nameOf(army)).join('、');
    this.news.push(remark(`${fighters}已在${name}与敌军交战，可前往观战！`));
  }

  /** What has happened while the player was away is no news any more. */
  private get isRecent(): boolean {
    return now() < this.war.now + secondsOfNews;
  }

  onTurn(siege: Siege, { arrived, advanced, duels, left, isBrokenOff }: Turn): void {
    this.tellOfFight(siege);
    if (siege.city !== this.watched) return;
    const { war } = this;
    // Those of the last fight still stand there, and who was left without his enemy is taken for fallen.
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
    if (!this.isOwn(loser)) return;
    if (loser.status === WarCodes.WAR_TEAM_STATUS_REST) {
      this.news.push(remark(`${this.teams.nameOf(loser)}已复活${loser.revivals}次，回营休整`));
      return;
    }
    // He is shown the way to revive it.
    this.news.push(new m_wars_city_death_toc({ war_type: this.war.type, city_id: siege.city }));
    this.news.push(remark(`${this.teams.nameOf(loser)}${defeatOf(this.war.pastDuels.at(-1)!)}`));
  }

  /** Who defends a city, or watches it, may not think of his teams that stand idle elsewhere. */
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
    const name = war.rules.land.cities.get(siege.city)?.name ?? '';
    const idle = ready.map((army) => teams.nameOf(army)).join('、');
    this.news.push(urgent(`${name}只剩${left}队守军！${idle}正空闲，速派去驻守`));
  }

  /** What the player's armies did in the fight; nothing when they weren't in it. */
  private partIn(siege: Siege): Part | undefined {
    const duels = this.war.pastDuels.filter(({ city, time }) => city === siege.city && time >= siege.begins);
    const fighters = duels.flatMap(({ attacker, defender }) => [attacker, defender]);
    const own = [...fighters, ...sides.flatMap((side) => siege.armiesOf(side))].find((army) => this.isOwn(army));
    const isKill = ({ attacker, defender, isTaken }: PastDuel) => this.isOwn(isTaken ? attacker : defender);
    return own && { leader: own.leader, kills: duels.filter(isKill).length };
  }

  /** After the result: what is shown before it would be closed unseen by the way back to the map. */
  private tellFeat(feat: Feat): void {
    const { war, reader } = this;
    // Nothing stops a player whose teams are led by the server.
    const isHeard = this.isHeard && !this.teams.isHosted;
    war.agenda.at(war.now + secondsToReadResult, () => reader.onFought(war, feat, isHeard));
  }

  private tellPart(city: number, { leader, kills }: Part, result: Result): void {
    const { reader, war } = this;
    const isWon = result === Taken || result === Held;
    if (kills > 0) this.note(leader, LogType.Kills, city, kills, reader.meritsFor(war, kills, isWon));
    if (result === Taken) reader.onTaken(war, city);
    if (result === Repelled) reader.onRepelled(war, city);
    const name = war.rules.land.cities.get(city)?.name ?? '';
    this.tellFeat({ kills, isWon, outcome: `${name}${outcomeWords[result]}` });
  }

  /** Told to those who look, and to those who were in it and aren't far away. */
  onEnd(siege: Siege, winner: Side): void {
    const { reader, war } = this;
    const isOurs = (legion: number) => legion > 0 && legion === reader.legion;
    const side = isOurs(siege.attackingLegion) ? Side.Attackers : Side.Defenders;
    const result = resultFor(side, side === winner);
    const part = this.partIn(siege);
    const isLost = winner === Side.Attackers && isOurs(siege.defendingLegion);
    if (part) this.tellPart(siege.city, part, result);
    // Otherwise he finds it on the map.
    else if (isLost && this.isRecent) this.news.push(...reader.onLost(war, siege));
    else if (result === Taken && this.isRecent) this.news.push(...reader.onGained(war, siege));
    const isWatched = siege.city === this.watched;
    // A legion's trials tell each army's part by themselves.
    const isAwaited = part && this.isHeard && !this.teams.isHosted && !war.rules.levelOf;
    if (isWatched || isAwaited) this.news.push(reportOf(war, siege, result));
    if (isWatched) this.news.push(campInfo(war, war.cities.get(siege.city)!, 0));
  }
}

const idOf = ({ army }: Troop) => army.id;

/** How many fight for a city, and whether it ends for want of attackers. */
const strengthIn = ({ siege }: WarCity) =>
  siege ? `${siege.count(Side.Attackers)} ${siege.count(Side.Defenders)} ${siege.ends}` : '';

/** To whom the loser of a duel has fallen, why, and how near it was. */
function defeatOf({ attacker, defender, isTaken, health }: PastDuel): string {
  const [loser, winner] = isTaken ? [defender, attacker] : [attacker, defender];
  const [own, others] = isTaken ? [health.defender, health.attacker] : [health.attacker, health.defender];
  const reason =
    own < others
      ? `连战之后仅余${own}%兵力`
      : winner.troops.power > loser.troops.power
        ? '对方战力更高'
        : '两军势均力敌';
  return `败于${winner.leader.role_name || '守军'}：${reason}，对方尚余${health.winner}%`;
}
