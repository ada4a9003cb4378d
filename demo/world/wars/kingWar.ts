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

/** Who calls the legions to the capital. */
const herald = '10000003';

/** The war for the throne: who reigns when it begins reigns until its last evening. */

interface Phase {
  readonly status: number;
  readonly round: number;
  readonly begins: number;
  readonly ends: number;
  /** Not even cities are fought for. */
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
/** How long its parts take: the preliminaries until the next evening, then a round on each evening. */
const usual = { prelude: hour / 2, round: 2 * hour, break: 22 * hour };
const evening = 20 * hour;
/** For accounts that come to see all of it. */
const hurried = { preliminaries: 40, prelude: 45, round: 150, break: 40 };
/** While the player looks on, all fight many times as often: the other legions' race isn't to run away from his. */
const killScoreOfRivals = 1;

/** On a young server it is only announced. */
const beginningFor = (player: Player) => Math.max(now(), openedAt(player) + (firstKingWar - 1) * day);

function schedule(player: Player): Phase[] {
  const begins = beginningFor(player);
  const peace = openedAt(player) + (cityWarDay - 1) * day;
  let time = now();
  // One that was announced keeps to its dates; who comes later needn't wait for so long.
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

/** What a player finds of the war for the throne. */
export class KingMatch {
  private readonly tally = new Tally();
  /** The points that count for places there. */
  readonly finals = new Tally();
  /** Won rounds by legion. */
  readonly wins = new Map<number, number>();
  readonly fetched = { own: new Set<number>(), family: new Set<number>() };
  private readonly player: Player;
  private readonly warrior: Warrior;
  private readonly phases: readonly Phase[];
  private current: Phase;
  private emperor: number;
  /** Of the last round; before the first one, of the war before. */
  private winner: number;
  /** The emperor's legion as the player knows it: it may take another name, or another leader. */
  private known = '';

  constructor(player: Player) {
    this.player = player;
    this.warrior = warriorOf(player);
    this.phases = schedule(player);
    this.current = this.phases[0];
    // The last war's winner reigns until somebody else has won. Before the first one, nobody does.
    this.emperor = this.current.status === None ? 0 : ([...this.warrior.nation.war.legions.keys()][0] ?? 0);
    this.winner = this.emperor;
    this.tally.begin(this.warrior.nation.war);
    if (this.current.isPeace) this.warrior.nation.rest();
  }

  /** Points by role, and by legion. */
  get scores(): ReadonlyMap<number, number> {
    return this.tally.scores;
  }

  get familyScores(): ReadonlyMap<number, number> {
    return this.tally.familyScores;
  }

  /** How it stands when a phase has begun meanwhile; nothing as long as the old one lasts. */
  goOn(): Message | undefined {
    // Also for who was away, each round is fought, has its winner and pays its places.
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
    // What was fought before isn't part of it.
    if (phase.status === YU_SAI) this.tally.begin(this.warrior.nation.war);
    if (phase.status === ROUND_START) this.beginRound();
  }

  /** Both wars come to the end of a phase, which may lie far behind a player who was away. */
  private fightUntil(time: number): void {
    const { nation, gates } = this.warrior;
    for (const front of [nation, gates]) if (time > front.war.now) front.goOn(time);
  }

  /** Places are paid after the preliminaries and each round; a round's own rewards don't wait for the next one. */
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

  /** The legions that have scored most. */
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

  /** What it has scored can be had from the finals on, and nobody comes for it once he has left. */
  leaveLegion(): void {
    if (this.current.status >= NOT_START && now() < this.closes) this.claimOfLegion();
  }

  /** Who comes back when all is over may have missed some rounds. */
  claimAll(): void {
    for (let round = this.current.round || 1; round <= rounds; round++) this.claimOwn(round);
    this.claimOfLegion();
  }

  /** Until then players can come for their rewards. */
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

  /** All gates are open again, with nobody left in them, and the country rests. */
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

  /** The legion with the most gates wins the round; the emperor is who has won most of them. */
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

  /** Who beats others scores, in the preliminaries in the whole country; gates bring points, too. */
  private count(): void {
    const { nation, gates, legion } = this.warrior;
    const { isFought } = this;
    const { kill, conquest, land: landScore } = throneScores;
    const gatesOf = (legion: number) => gates.war.conquestsOf(legion).length;
    if (this.current.status === YU_SAI) {
      const own = [...nation.war.armies.values()].filter((army) => army.legion === legion);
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
      // As long as it is only announced, there is none.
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
      // Before the finals, all legions may still come so far.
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

// Nobody has them for ever: they last until others may take what they are given for, and then for as long again.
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
