import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_rank_entity, p_rank_row } from '#core/net/sharedRecords';
import { CsgdWarDataCenter } from '#modules/wars/csgdWar/CsgdWarDataCenter';
import { CsgdWarPhase } from '#modules/wars/csgdWar/CsgdWarState';
import {
  m_csm_war_end_toc,
  type m_csm_war_kill_fetch_tos,
  m_csm_war_kill_info_toc,
  m_csm_war_score_info_toc,
  m_csm_war_status_toc,
} from '#modules/wars/csgdWar/csgdWarMessages';
import { warTraits } from '#modules/wars/wars/warTraits';
import { type Answers, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward } from '../costs.ts';
import { sendGoods } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { now, today } from '../time.ts';
import { starGoals } from './abroad.ts';
import type { Front } from './Front.ts';
import { gainsOfPlace, legionShare, scoreGainsAbroad, scoreGoalsAbroad, warDays } from './settings.ts';
import { placeIn, Tally } from './Tally.ts';
import { type Warrior, warriorOf } from './warriors.ts';

/** On a server, a round takes a day; here it is over while the player looks on. */
interface Pace {
  readonly day: number;
  readonly night: number;
  readonly truce: number;
}

interface Phase {
  readonly state: number;
  readonly round: number;
  readonly begins: number;
}

const { NotStarted, Running, Night, Truce } = CsgdWarPhase;
const usual: Pace = { day: 540, night: 180, truce: 45 };
/** Accounts that come for it see a war from its announcement to its end. */
const hurried: Pace = { day: 90, night: 30, truce: 15 };
const announcement = 40;
const isFoughtIn = (state: number) => state === Running || state === Night;
const killScore = 10;
const worldLevel = 60;
/** For those who help. */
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
  private readonly pace: Pace;
  private tally = new Tally();
  private before: Tally | null = null;
  /** How many wars there have been. */
  number = 0;
  private phases: readonly Phase[] = [];
  private starsAtEnd = 0;
  private current: Phase = { state: NotStarted, round: 1, begins: 0 };

  constructor(player: Player, warType: number) {
    this.warType = warType;
    this.player = player;
    this.warrior = warriorOf(player);
    const isHurried = player.account.startsWith('cross');
    this.pace = isHurried ? hurried : usual;
    if (isHurried) this.callUp(announcement);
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

  get isFought(): boolean {
    return isFoughtIn(this.current.state);
  }

  /** Only the war against the land itself has some. */
  private get stars(): number {
    if (!this.isFought || !this.front.war.rules.areAllied) return 0;
    return starGoals.findLastIndex(({ isReached }) => isReached(this.front.war)) + 1;
  }

  /** Somebody asks for the war: it goes on, or a new one begins. */
  callUp(delay = 0): void {
    this.warrior.isAtHome = false;
    if (isFoughtIn(this.current.state) || this.phases.length > 0) return;
    const { day, night, truce } = this.pace;
    let time = now() + delay;
    const next = (state: number, round: number, length: number): Phase => {
      const begins = time;
      time += length;
      return { state, round, begins };
    };
    const phases: Phase[] = [];
    const isOver = this.current.state === NotStarted;
    for (let round = isOver ? 1 : this.current.round + 1; round <= this.rounds; round++) {
      phases.push(next(Running, round, day), next(Night, round, night));
      if (round < this.rounds) phases.push(next(Truce, round, truce));
    }
    this.phases = [...phases, next(NotStarted, this.rounds, 0)];
  }

  /** The player turns to the war at home: the others rest as long as he is there. */
  private rest(): Message[] {
    this.phases = [];
    return this.enter({
      state: this.current.round < this.rounds ? Truce : NotStarted,
      round: this.current.round,
      begins: now(),
    });
  }

  /** What has changed since the last time. */
  goOn(): Message[] {
    const { phases, current } = this;
    const isFought = isFoughtIn(current.state);
    if (isFought) this.count();
    if (isFought && this.warrior.isAtHome) return this.rest();
    const due = phases.findLast(({ begins }) => begins <= now());
    if (due && due !== current) return this.enter(due);
    return isFought && now() % 5 === 0 ? [this.scoreInfo] : [];
  }

  private count(): void {
    const { war } = this.front;
    this.tally.count(war, { kill: killScore, land: (legion) => (war.citiesOf(legion).length - 1) / 5 });
  }

  private enter(phase: Phase): Message[] {
    const { current, front } = this;
    this.starsAtEnd = this.stars;
    const [was, is] = [current, phase].map(({ state }) => isFoughtIn(state));
    this.current = phase;
    front.isNight = phase.state === Night;
    if (is && !was) {
      if (phase.round === 1) this.beginAnew();
      this.tally.begin(front.war);
      front.begin();
    }
    if (was && !is) front.rest();
    if (phase.state === NotStarted) this.phases = [];
    return [this.status, ...(was && !is ? this.endRound() : [])];
  }

  private beginAnew(): void {
    this.number++;
    Object.assign(this.front, { effort: 1 });
    for (const army of this.front.teams.armies) Object.assign(army, { spirit: 1, restShare: 1 });
    this.before = this.tally;
    this.tally = new Tally();
    this.claimed.own.clear();
    this.claimed.family.clear();
  }

  // ---- what is told ----

  get status(): m_csm_war_status_toc {
    const { state, round } = this.current;
    const [first] = this.phases;
    return new m_csm_war_status_toc({
      ...{ war_type: this.warType, state, round, world_level: worldLevel, is_start: isFoughtIn(state) },
      start_time: first?.begins ?? 0,
      end_time: this.phases.at(-1)?.begins ?? 0,
      final_reward_level: this.stars,
    });
  }

  get scoreInfo(): m_csm_war_score_info_toc {
    const score = Math.floor(this.scores.get(this.warrior.roleId) ?? 0);
    const family_score = Math.floor(this.familyScores.get(this.warrior.legion) ?? 0);
    return new m_csm_war_score_info_toc({ war_type: this.warType, score, family_score, max_score: score });
  }

  get claims(): m_csm_war_kill_info_toc {
    const { own, family, giftOn } = this.claimed;
    const lists = { fetch_list: [...own], family_fetch_list: [...family] };
    return new m_csm_war_kill_info_toc({ war_type: this.warType, get_daily_gift: giftOn === today(), ...lists });
  }

  /** Takes a reward for a score, or the gift of the day. */
  claim({ type, id }: m_csm_war_kill_fetch_tos): Answers {
    const { claimed, player } = this;
    const done = (gains: readonly Price[]) => [this.claims, ...reward(player, gains)];
    if (type === CsgdWarDataCenter.CSGD_WAR_EVERDAY) {
      if (claimed.giftOn === today()) return refusal('奖励已领取');
      claimed.giftOn = today();
      return done(dailyGift);
    }
    const isOwn = type === CsgdWarDataCenter.CSGD_WAR_SCORE_SOLO;
    const step = id - 100 * type;
    const goal = (isOwn ? scoreGoalsAbroad.own : scoreGoalsAbroad.family)[step - 1];
    const { score, family_score } = this.scoreInfo;
    const taken = isOwn ? claimed.own : claimed.family;
    if (goal === undefined || (isOwn ? score : family_score) < goal) return refusal('未满足积分条件');
    if (!isOwn && score < legionShare) return refusal('未满足领取条件');
    if (taken.has(id)) return refusal('奖励已领取');
    taken.add(id);
    return done(scoreGainsAbroad(step, isOwn));
  }

  private endRound(): Message[] {
    const { tally, warrior, player } = this;
    const { showName } = warTraits(this.warType);
    const places = [placeIn(tally.scores, warrior.roleId), placeIn(tally.familyScores, warrior.legion)] as const;
    const isLast = this.current.round >= this.rounds;
    return [
      sendGoods(player, `${showName}个人排名奖励`, `您在本轮获得第${places[0]}名。`, gainsOfPlace(places[0])),
      ...(isLast
        ? [sendGoods(player, `${showName}军团排名奖励`, `您的军团获得第${places[1]}名。`, gainsOfPlace(places[1]))]
        : []),
      ...(isLast && this.starsAtEnd > 0
        ? [
            sendGoods(
              player,
              `${showName}通关奖励`,
              `我军获得${this.starsAtEnd}星评价。`,
              starGoals.slice(0, this.starsAtEnd).flatMap(({ gains }) => gains),
            ),
          ]
        : []),
      new m_csm_war_end_toc({
        ...{ war_type: this.warType, round: this.current.round, ranking_list: this.legionRows(tally).slice(0, 3) },
        owner_rank: places[0],
        owner_family_rank: places[1],
      }),
    ];
  }

  // ---- places ----

  /** The scores of the war before; of the one that the player has missed, there is what was told. */
  get last(): Tally {
    if (this.before && this.before.scores.size > 0) return this.before;
    const { war } = this.front;
    const told = new Tally();
    for (const [legion, { level }] of war.legions) told.familyScores.set(legion, 900 * level - (legion % 700));
    for (const { leader, troops } of war.armies.values()) {
      told.scores.set(leader.role_id, Math.round((400 * troops.power) / war.might));
    }
    this.before = told;
    return told;
  }

  /** The legions by their scores in this war, or in the one before. */
  legionRows(tally = this.tally): p_rank_row[] {
    return ranked([...this.front.war.legions.values()], ({ info, level }) => {
      const { family_id, family_name, owner_name, owner_id, owner_head: head, server_id } = info;
      return new p_rank_row({
        ...{ entity_id: family_id, entity_name: family_name, secnd_name: owner_name },
        sort_val: Math.floor(tally.familyScores.get(family_id) ?? 0),
        entity_info: new p_rank_entity({ owner_id, head, server_id, family_level: level }),
      });
    });
  }

  roleRows(tally = this.tally): p_rank_row[] {
    const { war } = this.front;
    const leaders = new Map([...war.armies.values()].map((army) => [army.leader.role_id, army]));
    return ranked([...leaders.values()], ({ leader, legion, troops }) => {
      const info = war.legions.get(legion)?.info;
      const { role_id, role_name, head, level: role_level } = leader;
      return new p_rank_row({
        ...{ entity_id: role_id, entity_name: role_name, secnd_name: info?.family_name ?? '' },
        sort_val: Math.floor(tally.scores.get(role_id) ?? 0),
        entity_info: new p_rank_entity({ role_level, head, power: troops.power, server_id: info?.server_id ?? 1 }),
      });
    });
  }
}

/** Only who has scored has a place. */
const ranked = <Entrant>(entrants: readonly Entrant[], rowOf: (entrant: Entrant) => p_rank_row): p_rank_row[] =>
  entrants
    .map(rowOf)
    .filter(({ sort_val }) => sort_val > 0)
    .sort((one, other) => other.sort_val - one.sort_val)
    .map((row, index) => Object.assign(row, { order_id: index + 1 }));

/** All of them, by type. */
export const contestsOf = perPlayer(
  (player) => new Map([...warDays.keys()].map((warType) => [warType, new Contest(player, warType)])),
);
