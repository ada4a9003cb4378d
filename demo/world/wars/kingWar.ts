import * as tables from '#core/config/allTables';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { RankKeys } from '#core/constants/RankKeys';
import type { Message } from '#core/net/codec';
import { p_war_family_info } from '#core/net/sharedRecords';
import { AwardType } from '#modules/wars/kingWar/KingWarScoreAwardVo';
import { KingWarState } from '#modules/wars/kingWar/KingWarState';
import {
  m_king_match_fetch_toc,
  m_king_match_fetch_tos,
  m_king_match_info_toc,
  m_king_match_info_tos,
  m_king_match_status_toc,
} from '#modules/wars/kingWar/kingWarMessages';
import { T8AnimationResType } from '#ui/animation/T8AnimationUtil';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { reward } from '../costs.ts';
import { endings, settle } from '../endings.ts';
import { legionIdOf, partings } from '../legion/legions.ts';
import { royalTitle } from '../others.ts';
import { governors, titleEnds } from '../people/titles.ts';
import { refusal } from '../refusal.ts';
import { openedAt } from '../start/serverDays.ts';
import { dateOf, day, endOfDay, hour, midnight, now } from '../time.ts';
import {
  cityWarDay,
  familyScoreGoals,
  firstKingWar,
  joiningLegions,
  kingMatch,
  rounds,
  scoreGains,
  scoreGoalsOf,
  thronePlaces,
  throneScores,
} from './settings.ts';
import { Tally } from './Tally.ts';
import { type Warrior, warriorOf } from './warriors.ts';

/** The figure of the herald who calls the legions to the capital. */
const herald = '10000003';

/** A part of the war for the throne. Who reigns when the war begins reigns until its last evening. */
interface Phase {
  readonly status: number;
  readonly round: number;
  readonly begins: number;
  readonly ends: number;
  /** Whether the legions don't fight for cities either, as on a young server. */
  readonly isPeace?: boolean;
}

const { None, YU_SAI, NOT_START, ROUND_START, ROUND_END, END } = KingWarState;
const warName = '争夺战';
const {
  RANK_KEY_FAMILY_KING_MATCH_SCORE,
  RANK_KEY_KING_MATCH_PRE_SCORE,
  RANK_KEY_FAMILY_KING_MATCH_FINALS,
  RANK_KEY_KING_MATCH_FINAL_SCORE,
} = RankKeys;
/**
 * How many seconds the parts take: the preliminaries last until the next evening, and then there is a round on each
 * evening.
 */
const usual = { prelude: hour / 2, round: 2 * hour, break: 22 * hour };
const evening = 20 * hour;
/** The same for accounts that come to see the whole war. */
const hurried = { preliminaries: 40, prelude: 45, round: 150, break: 40 };
/**
 * The points for a victory of other legions while the player looks on. All armies fight many times as often then, and
 * the others would run away from his legion.
 */
const killScoreOfRivals = 1;

/** When the preliminaries begin: at once, or on a young server on the first day that allows them. */
const beginningFor = (player: Player) => Math.max(now(), openedAt(player) + (firstKingWar - 1) * day);

function schedule(player: Player): Phase[] {
  const begins = beginningFor(player);
  const peace = openedAt(player) + (cityWarDay - 1) * day;
  let time = now();
  // An announced war keeps to its dates. A player who comes later needn't wait so long for the finals.
  const days = begins > time ? kingMatch.pre_duration : 1;
  const preliminaries = midnight(dateOf(begins) + days) + evening - usual.prelude - begins;
  const seconds = player.account.startsWith('king') ? hurried : { ...usual, preliminaries };
  const next = (status: number, round: number, length: number): Phase => {
    const begins = time;
    time += length;
    return { status, round, begins, ends: time };
  };
  const phases = [
    ...(peace > time ? [{ ...next(None, 0, peace - time), isPeace: true }] : []),
    ...(begins > time ? [next(None, 0, begins - time)] : []),
    next(YU_SAI, 0, seconds.preliminaries),
    next(NOT_START, 1, seconds.prelude),
  ];
  for (let round = 1; round <= rounds; round++) {
    phases.push(next(ROUND_START, round, seconds.round));
    if (round < rounds) phases.push(next(ROUND_END, round, seconds.break));
  }
  return [...phases, next(END, rounds, 30 * day)];
}

/** The war for the throne as it goes on for a player. */
class KingMatch {
  private readonly tally = new Tally();
  /** The points of the finals alone, by which their places are given. */
  readonly finals = new Tally();
  /** How many rounds each legion has won. */
  readonly wins = new Map<number, number>();
  readonly fetched = { own: new Set<number>(), family: new Set<number>() };
  private readonly player: Player;
  private readonly warrior: Warrior;
  private readonly phases: readonly Phase[];
  private current: Phase;
  private emperor: number;
  /** The legion that has won the last round, or the war before if there was none yet. */
  private winner: number;
  /** The emperor's legion as the client knows it, as one text to compare: its name or its leader may have changed. */
  private known = '';

  constructor(player: Player) {
    this.player = player;
    this.warrior = warriorOf(player);
    this.phases = schedule(player);
    this.current = this.phases[0];
    // The winner of the last war reigns until somebody else has won. Before the first war, nobody does.
    this.emperor = this.current.status === None ? 0 : ([...this.warrior.nation.war.legions.keys()][0] ?? 0);
    this.winner = this.emperor;
    this.tally.begin(this.warrior.nation.war);
    if (this.current.isPeace) this.warrior.nation.rest();
  }

  /** The points of roles; those of legions are in `familyScores`. */
  get scores(): ReadonlyMap<number, number> {
    return this.tally.scores;
  }

  get familyScores(): ReadonlyMap<number, number> {
    return this.tally.familyScores;
  }

  /**
   * Brings the war up to the present time. Returns its status if a phase has begun or the emperor's legion has changed.
   */
  goOn(): Message | undefined {
    // All phases in turn, also after the player was away: each round needs its winner, and pays its places.
    const begun = this.phases.filter(({ begins }) => begins > this.current.begins && begins <= now());
    for (const phase of begun) {
      this.fightUntil(phase.begins);
      this.count();
      this.enter(phase);
    }
    this.count();
    const emperors = JSON.stringify(this.emperorFamily);
    const isNews = begun.length > 0 || emperors !== this.known;
    this.known = emperors;
    return isNews ? this.status : undefined;
  }

  private enter(phase: Phase): void {
    const { status, isPeace } = this.current;
    if (status === ROUND_START) this.endRound();
    if (isPeace) this.warrior.nation.begin();
    this.settle(phase);
    this.current = phase;
    // Victories from before the preliminaries don't count.
    if (phase.status === YU_SAI) this.tally.begin(this.warrior.nation.war);
    if (phase.status === ROUND_START) this.beginRound();
  }

  /** Brings both wars up to the end of a phase, which may lie far back if the player was away. */
  private fightUntil(time: number): void {
    const { nation, gates } = this.warrior;
    for (const front of [nation, gates]) if (time > front.war.now) front.goOn(time);
  }

  /**
   * Pays what the present phase owes when the next one begins: places after the preliminaries and after each round, and
   * the rewards of a round that the player hasn't taken.
   */
  private settle(next: Phase): void {
    const { status, round } = this.current;
    const passes = (limit: number) => status < limit && next.status >= limit;
    const pay = (part: string, rankKeys: readonly number[]) =>
      settle(this.player, { name: warName + part, lists: rankKeys.map(thronePlaces) });
    if (passes(NOT_START)) {
      pay('预赛', [RANK_KEY_FAMILY_KING_MATCH_SCORE, RANK_KEY_KING_MATCH_PRE_SCORE]);
      this.callFinalists();
    }
    if (round > 0 && next.round > round) settle(this.player, { name: warName, claim: () => this.claimOwn() });
    if (this.isFought) {
      pay(`决赛第${round}轮`, [RANK_KEY_FAMILY_KING_MATCH_FINALS, RANK_KEY_KING_MATCH_FINAL_SCORE]);
    }
  }

  /** Sends the legions with the most points to the gates of the capital. */
  private callFinalists(): void {
    const legions = [...this.warrior.nation.war.legions.keys()];
    this.warrior.storm(legions.sort(this.leadIn(this.tally)).slice(0, joiningLegions));
  }

  private claimOwn(round = this.current.round || 1): void {
    scoreGoalsOf(round).forEach(
      (_, index) => void this.fetch(this.player, AwardType.Own, 10 * round + 1 + index, round),
    );
  }

  private claimOfLegion(): void {
    familyScoreGoals.forEach((_, index) => void this.fetch(this.player, AwardType.Legion, index + 1));
  }

  /** Takes the rewards of the legion for a player who leaves it. They can be had from the finals on. */
  leaveLegion(): void {
    if (this.current.status >= NOT_START && now() < this.closes) this.claimOfLegion();
  }

  /** Takes all rewards that wait. A player who was away may have missed several rounds. */
  claimAll(): void {
    for (let round = this.current.round || 1; round <= rounds; round++) this.claimOwn(round);
    this.claimOfLegion();
  }

  /** Until when players can take their rewards. */
  get closes(): number {
    return this.phases.find((phase) => phase.status === YU_SAI)!.ends + kingMatch.total_round * day;
  }

  /** When the next emperor is known. */
  get reignEnds(): number {
    const last = this.phases.findLast(({ status }) => status === ROUND_START)!;
    return last.ends > now() ? last.ends : Math.max(this.phases.at(-1)!.ends, endOfDay());
  }

  private get isFought(): boolean {
    return this.current.status === ROUND_START;
  }

  /** Begins a round: all gates are open again, with nobody in them, and the national war rests. */
  private beginRound(): void {
    const { nation, gates } = this.warrior;
    for (const tally of [this.tally, this.finals]) tally.begin(gates.war);
    for (const city of gates.war.cities.values()) {
      city.truceUntil = 0;
      gates.war.giveUp(city);
    }
    nation.rest();
    gates.begin();
  }

  /**
   * Ends a round: the legion with the most gates has won it. After the last round, the legion that has won most of them
   * has the throne.
   */
  private endRound(): void {
    const { nation, gates: front } = this.warrior;
    const { war } = front;
    front.rest();
    nation.begin();
    const gates = (legion: number) => war.citiesOf(legion).length;
    const lead = this.leadIn(this.finals);
    const legions = [...war.legions.keys()].sort((one, other) => gates(other) - gates(one) || lead(one, other));
    this.winner = legions[0] ?? 0;
    this.wins.set(this.winner, (this.wins.get(this.winner) ?? 0) + 1);
    const info = war.legions.get(this.winner)?.info;
    if (info) info.win_cnt = this.wins.get(this.winner)!;
    if (this.current.round < rounds) return;
    const wins = (legion: number) => this.wins.get(legion) ?? 0;
    this.emperor = legions.sort((one, other) => wins(other) - wins(one) || lead(one, other))[0] ?? 0;
  }

  private leadIn({ familyScores }: Tally) {
    const of = (legion: number) => familyScores.get(legion) ?? 0;
    return (one: number, other: number) => of(other) - of(one);
  }

  /**
   * Adds the points since the last call: in the preliminaries for victories in the national war, in the finals for
   * victories, taken gates and held gates.
   */
  private count(): void {
    const { nation, gates, legion } = this.warrior;
    const { isFought } = this;
    const { kill, conquest, land: landScore } = throneScores;
    const gatesOf = (legion: number) => gates.war.conquestsOf(legion).length;
    if (this.current.status === YU_SAI) {
      const own = nation.war.armiesOfLegion(legion);
      const comrades = new Set(own.map(({ leader }) => leader.role_id));
      const isRival = (role: number) => nation.isWatched && !comrades.has(role);
      this.tally.count(nation.war, { kill: (role) => (isRival(role) ? killScoreOfRivals : kill) });
      return;
    }
    for (const tally of [this.tally, this.finals]) {
      const land = (legion: number) => landScore * gatesOf(legion);
      if (isFought) tally.count(gates.war, { kill: () => kill, conquest, land }, this.current.ends);
      else tally.begin(gates.war);
    }
  }

  // ---- what is told ----

  private familyInfo(legion: number): p_war_family_info {
    return this.warrior.nation.war.legions.get(legion)?.info ?? new p_war_family_info();
  }

  get emperorFamily(): p_war_family_info {
    return this.familyInfo(this.emperor);
  }

  get status(): m_king_match_status_toc {
    const { status, round, ends } = this.current;
    const preliminaries = this.phases.find((phase) => phase.status === YU_SAI)!.ends;
    return new m_king_match_status_toc({
      status,
      round,
      time: status === END ? 0 : ends,
      // A war that is only announced has no beginning yet.
      start_time: status === None ? 0 : preliminaries - kingMatch.pre_duration * day,
      is_fighting: this.isFought,
      king_family: this.emperorFamily,
      win_family: this.familyInfo(this.winner),
    });
  }

  info(player: Player): m_king_match_info_toc {
    const { legion, gates } = this.warrior;
    return new m_king_match_info_toc({
      round: this.current.round,
      score: this.scores.get(player.id) ?? 0,
      family_score: this.familyScores.get(legion) ?? 0,
      // In the preliminaries, every legion can still reach the finals.
      is_join: this.current.status < NOT_START ? legion > 0 : gates.war.legions.has(legion),
      fetch_list: [...this.fetched.own],
      family_fetch_list: [...this.fetched.family],
    });
  }

  fetch(player: Player, type: number, id: number, round = this.current.round || 1): Answers {
    const isOwn = type === AwardType.Own;
    const { score, family_score } = this.info(player);
    const index = isOwn ? id - 10 * round - 1 : id - 1;
    const goal = (isOwn ? scoreGoalsOf(round) : familyScoreGoals)[index];
    const fetched = isOwn ? this.fetched.own : this.fetched.family;
    if (goal === undefined || (isOwn ? score : family_score) < goal) return refusal('积分不足');
    if (fetched.has(id)) return refusal('奖励已领取');
    fetched.add(id);
    return [new m_king_match_fetch_toc({ type, update_list: [...fetched] }), ...reward(player, scoreGains(index + 1))];
  }
}

export const kingMatchOf = perPlayer((player) => new KingMatch(player));

endings.push({
  name: warName,
  endFor: (player) => kingMatchOf(player).closes,
  claim: (player) => kingMatchOf(player).claimAll(),
});

partings.push({ name: warName, claim: (player) => kingMatchOf(player).leaveLegion() });

// These titles end with what they are given for, such as the throne, if the player's legion loses it.
titleEnds.set(royalTitle, (player) => {
  const { emperorFamily, reignEnds } = kingMatchOf(player);
  const { family_id } = emperorFamily;
  return family_id > 0 && family_id === legionIdOf(player) ? reignEnds : undefined;
});
titleEnds.set(governors, (player) => {
  const { legion, nation } = warriorOf(player);
  const cities = legion > 0 ? nation.war.citiesOf(legion) : [];
  return cities.some(({ type }) => type === GameConst.WARS_CITY_TYPE_DU) ? endOfDay() : undefined;
});

export const kingWar = feature()
  .sparseTable(tables.cfg_ani_atlas_map_t8, [
    { ani_name: herald, res_name: herald, res_type: T8AnimationResType.Sorvan, url_num: ESkeletonType.MODEL_LIHUI },
  ])
  .enter((player) => [kingMatchOf(player).goOn() ?? kingMatchOf(player).status].flat())
  .happens(1, (player) => kingMatchOf(player).goOn())
  .answer(m_king_match_info_tos, (_, player) => kingMatchOf(player).info(player))
  .answer(m_king_match_fetch_tos, ({ type, id }, player) => kingMatchOf(player).fetch(player, type, id));
