import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_rank_entity, p_rank_row } from '#core/net/sharedRecords';
import { CsgdWarDataCenter } from '#modules/wars/csgdWar/CsgdWarDataCenter';
import { CsgdWarPhase } from '#modules/wars/csgdWar/CsgdWarState';
import {
  m_csm_war_end_toc,
  m_csm_war_kill_fetch_toc,
  m_csm_war_kill_fetch_tos,
  m_csm_war_kill_info_toc,
  m_csm_war_score_info_toc,
  m_csm_war_status_toc,
} from '#modules/wars/csgdWar/csgdWarMessages';
import { warTraits } from '#modules/wars/wars/warTraits';
import { type Answers, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, summed } from '../costs.ts';
import { settle } from '../endings.ts';
import { worldLevel } from '../levels.ts';
import { sendGoods } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { homeServer } from '../servers.ts';
import { hasPlayedToday } from '../stages.ts';
import { hour, midnight, now, today, weekday } from '../time.ts';
import type { Army } from './Army.ts';
import { starGoals } from './abroad.ts';
import type { Front } from './Front.ts';
import { kingMatchOf } from './kingWar.ts';
import { beginAnew, sendGuards } from './muster.ts';
import type { Legion } from './Realm.ts';
import {
  gainsOfPlace,
  legionShare,
  levelAbroad,
  scoreGainsAbroad,
  scoreGoalsAbroad,
  scoresAbroad,
  warDays,
  warHours,
} from './settings.ts';
import { placeIn, Tally } from './Tally.ts';
import type { War } from './War.ts';
import { type Warrior, warriorOf } from './warriors.ts';

interface Phase {
  readonly state: number;
  readonly round: number;
  readonly begins: number;
}

const { NotStarted, Running, Night, Truce } = CsgdWarPhase;
const { CSGD_WAR_EVERDAY, CSGD_WAR_SCORE_SOLO, CSGD_WAR_SCORE_FAMILY } = CsgdWarDataCenter;
export const goalsOf = (type: number) =>
  type === CSGD_WAR_SCORE_SOLO ? scoreGoalsAbroad.own : scoreGoalsAbroad.family;
/** The seconds of a war for accounts that come to see one: it goes from its announcement to its end in some minutes. */
const hurried = { day: 90, night: 30, truce: 15 };
const announcement = 40;
const isFoughtIn = (state: number) => state === Running || state === Night;
/** What players get each day for taking part. */
export const dailyGift: readonly Price[] = [
  [ItemConst.COST_GOLD, 100],
  [ItemConst.COST_WAR_BUFF_COIN, 50],
];

/** A war between servers as it goes on for a player: rounds of days and nights with truces between them. */
export class Contest {
  readonly warType: number;
  readonly claimed = { own: new Set<number>(), family: new Set<number>(), giftOn: 0 };
  private readonly player: Player;
  private readonly warrior: Warrior;
  private readonly isHurried: boolean;
  private tally = new Tally();
  private before: Tally | null = null;
  /** How many wars the player has seen, with the present one. */
  number = 0;
  private phases: readonly Phase[] = [];
  private starsAtEnd = 0;
  private isPaused = true;
  private current: Phase = { state: NotStarted, round: 1, begins: 0 };
  /** When the present war is over. To be kept, as the calendar may show the war of the next week by then. */
  private lastsUntil = 0;
  /** What everybody had scored in this war before today. */
  private earlier = { day: today(), scores: new Map<number, number>() };

  constructor(player: Player, warType: number) {
    this.warType = warType;
    this.player = player;
    this.warrior = warriorOf(player);
    this.isHurried = player.account.startsWith('cross');
    if (hasPlayedToday(player)) this.claimed.giftOn = today();
    if (this.isHurried) this.callUp(announcement);
  }

  get front(): Front {
    return this.warrior.frontOf(this.warType)!;
  }

  get scores(): ReadonlyMap<number, number> {
    return this.tally.scores;
  }

  get familyScores(): ReadonlyMap<number, number> {
    return this.tally.familyScores;
  }

  private get rounds(): number {
    return warDays.get(this.warType)!.duration;
  }

  /** The state of the war as the player sees it: in a truce while he looks at the wars at home. */
  private get state(): number {
    const { state } = this.current;
    return isFoughtIn(state) && this.isPaused ? Truce : state;
  }

  get isFought(): boolean {
    return isFoughtIn(this.state);
  }

  /** When this week's war ends; 0 for players who may not join it. */
  get ends(): number {
    return this.mayJoin ? (this.schedule.at(-1)?.begins ?? 0) : 0;
  }

  get isOver(): boolean {
    return this.current.state === NotStarted;
  }

  /** How many of its star goals the war against a common enemy has reached. Other wars have none. */
  private get stars(): number {
    if (this.isOver || !this.front.war.rules.areAllied) return 0;
    return starGoals.findLastIndex(({ isReached }) => isReached(this.front.war)) + 1;
  }

  /** Begins a short war now, whatever day it is, for accounts that come to see one. */
  callUp(delay = 0): void {
    if (this.phases.length > 0) return;
    let time = now() + delay;
    const next = (state: number, round: number, length: number): Phase => {
      const begins = time;
      time += length;
      return { state, round, begins };
    };
    const phases: Phase[] = [];
    for (let round = 1; round <= this.rounds; round++) {
      phases.push(next(Running, round, hurried.day), next(Night, round, hurried.night));
      if (round < this.rounds) phases.push(next(Truce, round, hurried.truce));
    }
    this.phases = [...phases, next(NotStarted, this.rounds, 0)];
  }

  /**
   * Called when the player opens the war's screen. An account that comes to see a war gets a new one after the last.
   */
  askedFor(): Message[] {
    this.warrior.home = null;
    if (this.isHurried) this.callUp();
    return this.goOn();
  }

  /** The phases of this week's war. Each of its days is a round. */
  private get calendar(): readonly Phase[] {
    const first = today() - weekday() + warDays.get(this.warType)!.start_week;
    const days = Array.from({ length: this.rounds }, (_, index) => {
      const begins = midnight(first + index);
      const at = (state: number, hours: number): Phase => ({ state, round: index + 1, begins: begins + hours * hour });
      return [at(Running, warHours.start), at(Night, warHours.night), at(Truce, 24)];
    }).flat();
    return [...days.slice(0, -1), { state: NotStarted, round: this.rounds, begins: midnight(first + this.rounds) }];
  }

  /** Whether the player takes part: only the legion of the emperor does. */
  private get mayJoin(): boolean {
    const { player, warrior } = this;
    const isReigning = kingMatchOf(player).emperorFamily.family_id === warrior.legion;
    return isReigning && warrior.legion > 0 && roleOf(player).attr.level >= levelAbroad;
  }

  private get schedule(): readonly Phase[] {
    return this.phases.length > 0 || this.isHurried ? this.phases : this.calendar;
  }

  private get due(): Phase | undefined {
    const hasEnded = !this.isOver && now() >= this.lastsUntil;
    if (!this.mayJoin || hasEnded) return { state: NotStarted, round: this.rounds, begins: 0 };
    return this.schedule.findLast(({ begins }) => begins <= now());
  }

  /** Brings the war up to the present time, and returns what has changed. */
  goOn(): Message[] {
    const { current, due, isFought } = this;
    if (isFought) this.count();
    const isDue = due && (due.state !== current.state || due.round !== current.round);
    // The end of a round pays its places, and needs the scores of the day that `beginDay` clears.
    const news = [...(isDue ? this.enter(due) : []), ...this.beginDay()];
    if (this.isPaused !== this.warrior.isAtHome) news.push(...this.pause());
    return isFought && now() % 5 === 0 ? [...news, this.scoreInfo] : news;
  }

  /** Begins the player's own scores and rewards anew on a new day. */
  private beginDay(): Message[] {
    if (this.earlier.day === today()) return [];
    this.settle([CSGD_WAR_SCORE_SOLO]);
    this.earlier = { day: today(), scores: new Map(this.tally.scores) };
    this.claimed.own.clear();
    return this.number > 0 ? [this.scoreInfo, this.claims] : [];
  }

  /** Sends by letter what the player hasn't claimed: his own rewards, those of his legion, or both. */
  private settle(types?: readonly number[]): void {
    settle(this.player, { name: warTraits(this.warType).showName, claim: () => this.claimAll(types) });
  }

  claimAll(types: readonly number[] = [CSGD_WAR_SCORE_SOLO, CSGD_WAR_SCORE_FAMILY]): void {
    for (const type of types) this.claim(new m_csm_war_kill_fetch_tos({ type, id: 100 * type + 1 }));
  }

  private pause(): Message[] {
    this.isPaused = this.warrior.isAtHome;
    // The wars at home count as left now, until the player opens their map again. Requests that his client sends by
    // itself don't change that.
    if (!this.isPaused) this.warrior.home = null;
    if (!isFoughtIn(this.current.state)) return [];
    if (this.isPaused) this.front.rest();
    else this.fight();
    return [this.status];
  }

  private fight(): void {
    this.tally.begin(this.front.war);
    this.front.begin();
  }

  private count(): void {
    const { war } = this.front;
    const { kill, conquest, land } = scoresAbroad;
    const taken = (legion: number) => war.citiesOf(legion).filter(({ owner }) => owner === legion);
    this.tally.count(war, {
      kill: () => kill,
      conquest,
      land: (legion) => taken(legion).reduce((sum, { type }) => sum + land(type), 0),
    });
  }

  private enter(phase: Phase): Message[] {
    const { current, front } = this;
    this.starsAtEnd = this.stars;
    const wasFought = isFoughtIn(current.state);
    const isFought = isFoughtIn(phase.state);
    const isOver = wasFought && (!isFought || phase.round !== current.round);
    // A player who was away during the last days finds the whole war over.
    const round = phase.state === NotStarted && this.mayJoin ? this.rounds : current.round;
    const ended = isOver ? this.endRound(round) : [];
    // What others have done while the player was away is counted now, before the new day begins.
    if (isFought) front.goOn();
    if (wasFought && isFought) this.count();
    this.current = phase;
    this.lastsUntil = this.schedule.at(-1)?.begins ?? 0;
    front.isNight = phase.state === Night;
    const isBeginning = isFought && !wasFought;
    const isNew = isBeginning && (phase.round === 1 || this.number === 0);
    if (isNew) this.beginAnew();
    if (isBeginning && !this.isPaused) this.fight();
    if (wasFought && !isFought) front.rest();
    const isAtEnd = phase.state === NotStarted;
    if (isAtEnd) {
      this.phases = [];
      this.settle();
    }
    return [this.status, ...(isNew || isAtEnd ? [this.scoreInfo, this.claims] : []), ...ended];
  }

  private beginAnew(): void {
    const isOthers = sendGuards(this.front.war, this.player);
    this.number++;
    if (this.number > 1 || isOthers) beginAnew(this.front);
    this.front.teams.bless();
    this.tally = new Tally();
    this.earlier.scores.clear();
    this.claimed.own.clear();
    this.claimed.family.clear();
  }

  // ---- what is told ----

  get status(): m_csm_war_status_toc {
    const { round } = this.current;
    const { schedule, state } = this;
    return new m_csm_war_status_toc({
      war_type: this.warType,
      state,
      round,
      world_level: worldLevel,
      is_start: isFoughtIn(state),
      start_time: schedule[0]?.begins ?? 0,
      end_time: schedule.at(-1)?.begins ?? 0,
      final_reward_level: this.stars,
    });
  }

  /** What everybody has scored today: players are ranked and rewarded by the day. */
  private get scoresOfDay(): ReadonlyMap<number, number> {
    const { earlier, tally } = this;
    return new Map([...tally.scores].map(([role, score]) => [role, score - (earlier.scores.get(role) ?? 0)]));
  }

  private get ownScore(): number {
    return this.scores.get(this.warrior.roleId) ?? 0;
  }

  /** The player's scores of the day and of the whole war, and those of his legion. */
  get scoreInfo(): m_csm_war_score_info_toc {
    const { ownScore: max_score, warType: war_type } = this;
    const family_score = this.familyScores.get(this.warrior.legion) ?? 0;
    return new m_csm_war_score_info_toc({
      war_type,
      score: this.scoresOfDay.get(this.warrior.roleId) ?? 0,
      family_score,
      max_score,
    });
  }

  get claims(): m_csm_war_kill_info_toc {
    const { own, family, giftOn } = this.claimed;
    const lists = { fetch_list: [...own], family_fetch_list: [...family] };
    return new m_csm_war_kill_info_toc({ war_type: this.warType, get_daily_gift: giftOn === today(), ...lists });
  }

  /** Takes the reward for a score, with all others of its kind that wait, or the gift of the day. */
  claim({ type, id }: m_csm_war_kill_fetch_tos): Answers {
    const { claimed, player } = this;
    const taking = new m_csm_war_kill_fetch_toc({ war_type: this.warType });
    const done = (gains: readonly Price[]) => [taking, ...reward(player, gains)];
    if (type === CSGD_WAR_EVERDAY) {
      if (claimed.giftOn === today()) return refusal('奖励已领取');
      claimed.giftOn = today();
      return done(dailyGift);
    }
    const isOwn = type === CSGD_WAR_SCORE_SOLO;
    const { score, family_score, max_score } = this.scoreInfo;
    const taken = isOwn ? claimed.own : claimed.family;
    const reached = goalsOf(type).filter((goal) => goal <= (isOwn ? score : family_score)).length;
    const steps = numbersFrom(1, reached).filter((step) => !taken.has(100 * type + step));
    if (id - 100 * type > reached) return refusal('未满足积分条件');
    if (!isOwn && max_score < legionShare) return refusal('未满足领取条件');
    if (steps.length === 0) return refusal('奖励已领取');
    for (const step of steps) taken.add(100 * type + step);
    return done(summed(steps.flatMap((step) => scoreGainsAbroad(step, isOwn))));
  }

  /**
   * Keeps the places for the lists of the last time. Those of players are kept after each round, those of legions after
   * the war.
   */
  private keepPlaces(isLast: boolean): void {
    const kept = new Tally();
    for (const [role, score] of this.scoresOfDay) kept.scores.set(role, score);
    for (const [legion, score] of (isLast ? this.tally : this.last).familyScores) kept.familyScores.set(legion, score);
    this.before = kept;
  }

  /**
   * Ends a round: players are paid for the places of the day, and all members of a legion for its place when the war is
   * over.
   */
  private endRound(round: number): Message[] {
    const { tally, warrior, warType: war_type } = this;
    const owner_rank = placeIn(this.scoresOfDay, warrior.roleId);
    const owner_family_rank = placeIn(tally.familyScores, warrior.legion);
    const isLast = round >= this.rounds;
    this.keepPlaces(isLast);
    const letters = [
      ...(owner_rank > 0 ? [this.pay('个人排名', `您在本轮获得第${owner_rank}名。`, gainsOfPlace(owner_rank))] : []),
      ...(isLast ? this.payForWar(owner_family_rank) : []),
    ];
    // A player who hasn't fought today has no result to look at.
    if (owner_rank === 0) return letters;
    const ranking_list = this.legionRows(tally).slice(0, 3);
    return [...letters, new m_csm_war_end_toc({ war_type, round, ranking_list, owner_rank, owner_family_rank })];
  }

  /** Pays for what the whole war has brought: the place of the legion, and the stars of all who have fought. */
  private payForWar(placeOfLegion: number): Message[] {
    const stars = this.ownScore > 0 ? this.starsAtEnd : 0;
    const gainsOfStars = starGoals.slice(0, stars).flatMap(({ gains }) => gains);
    return [
      ...(placeOfLegion > 0
        ? [this.pay('军团排名', `您的军团获得第${placeOfLegion}名。`, gainsOfPlace(placeOfLegion))]
        : []),
      ...(stars > 0 ? [this.pay('通关', `我军获得${stars}星评价。`, gainsOfStars)] : []),
    ];
  }

  /** Sends rewards by letter. `what` completes its title. */
  private pay(what: string, words: string, gains: readonly Price[]): Message {
    return sendGoods(this.player, `${warTraits(this.warType).showName}${what}奖励`, words, gains);
  }

  // ---- places ----

  /** The scores of the last time. For a player who has missed it they are made up. */
  get last(): Tally {
    if (this.before && this.before.scores.size > 0) return this.before;
    const { war } = this.front;
    const told = new Tally();
    for (const [legion, { level }] of war.legions) told.familyScores.set(legion, 900 * level - (legion % 700));
    for (const { leader, troops } of war.armies.values()) {
      // A newcomer wasn't there yet.
      if (this.player.isNewcomer && leader.role_id === this.player.id) continue;
      told.scores.set(leader.role_id, Math.round((400 * troops.power) / war.might));
    }
    this.before = told;
    return told;
  }

  /** The legions by their scores in this war, or in the one before. */
  legionRows(tally = this.tally): p_rank_row[] {
    const { front, warrior } = this;
    const isOwn = ({ info }: Legion) => info.family_id === warrior.legion;
    return ranked([...front.war.legions.values()], isOwn, ({ info, level }) => {
      const { family_id, family_name, owner_name, owner_id, owner_head: head, server_id } = info;
      return new p_rank_row({
        entity_id: family_id,
        entity_name: family_name,
        secnd_name: owner_name,
        sort_val: tally.familyScores.get(family_id) ?? 0,
        entity_info: new p_rank_entity({ owner_id, head, server_id, family_level: level }),
      });
    });
  }

  roleRows(scores = this.scoresOfDay): p_rank_row[] {
    return leaderRows(this.front.war, scores);
  }
}

/** The leaders of all armies in a war, ranked by their scores. */
export function leaderRows({ armies, legions }: War, scores: ReadonlyMap<number, number>): p_rank_row[] {
  const leaders = new Map([...armies.values()].map((army) => [army.leader.role_id, army]));
  const isOwn = ({ isLedByServer }: Army) => !isLedByServer;
  return ranked([...leaders.values()], isOwn, ({ leader, legion, troops }) => {
    const info = legions.get(legion)?.info;
    const { role_id, role_name, head, level: role_level } = leader;
    return new p_rank_row({
      entity_id: role_id,
      entity_name: role_name,
      secnd_name: info?.family_name ?? '',
      sort_val: scores.get(role_id) ?? 0,
      entity_info: new p_rank_entity({
        role_level,
        head,
        power: troops.power,
        server_id: info?.server_id ?? homeServer,
      }),
    });
  });
}

/** Ranks all who have scored. Among equals the player comes first, as his place is counted so when he is paid. */
const ranked = <Entrant>(
  entrants: readonly Entrant[],
  isOwn: (entrant: Entrant) => boolean,
  rowOf: (entrant: Entrant) => p_rank_row,
): p_rank_row[] =>
  entrants
    .toSorted((one, other) => Number(isOwn(other)) - Number(isOwn(one)))
    .map(rowOf)
    .filter(({ sort_val }) => sort_val > 0)
    .sort((one, other) => other.sort_val - one.sort_val)
    .map((row, index) => Object.assign(row, { order_id: index + 1 }));

/** The wars between servers, by type. */
export const contestsOf = perPlayer(
  (player) => new Map([...warDays.keys()].map((warType) => [warType, new Contest(player, warType)])),
);
