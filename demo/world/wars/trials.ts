/** How far a legion has come in its trials, and what this brings the player. */
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import type { Message } from '#core/net/codec';
import { p_rank_entity, p_rank_row } from '#core/net/sharedRecords';
import { entryOf } from '#engine/core/entryOf';
import { m_family_ranking_list_toc } from '#modules/legion/family/familyMessages';
import * as trial from '#modules/wars/familyTrialWar/familyTrialWarMessages';
import { LogType, WarLog } from '#modules/wars/wars/WarCodes';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, refund, reward, rewardCells, stacksOf, summed } from '../costs.ts';
import { endings, settle } from '../endings.ts';
import { type Legion, legionFor, serverOf } from '../legion/legions.ts';
import { everybody } from '../others.ts';
import { sendGoods } from '../people/letter.ts';
import { rankingFor } from '../people/rankingFor.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { endOfDay } from '../time.ts';
import type { Army, March } from './Army.ts';
import type { Front } from './Front.ts';
import { killsOfDay } from './kills.ts';
import { duelsOf } from './pastDuels.ts';
import { wholeCity } from './records.ts';
import type { Siege } from './Siege.ts';
import { trialPlaces } from './settings.ts';
import { Tally } from './Tally.ts';
import { camp, chapterOf, stages, type trialWar } from './trialLand.ts';
import { type Warrior, warriorOf } from './warriors.ts';

const { MATCH_TYPE_FAMILY_TRIAL_WAR, ITEM_TYPE_GONG_JI: merit } = GameConst;
const { COST_SILVER: silver } = ItemConst;
const killScore = 10;
const mostLogs = 60;
const lastCity = camp + stages.length;
const debtName = '军团试炼';
const { RANK_KEY_FAMILY_TRIAL_WAR_SOLE: ofPlayers, RANK_KEY_FAMILY_TRIAL_WAR_FAMILY: ofLegions } = RankKeys;

const cityGains = (number: number): Price[] => [
  [merit, 30 + 10 * number],
  [silver, 20_000 * (number + 1)],
];
const killGains = (kills: number): Price[] => [
  [merit, 3 * kills],
  [silver, 2000 * kills],
];
const rankBands = [1, 2, 3, 4].map((min_rank, index) => ({
  min_rank,
  max_rank: index < 3 ? min_rank : 10,
  gains: [[merit, 80 - 20 * index] as const, [silver, 50_000 - 12_000 * index] as const],
}));

class Trials {
  readonly front: Front;
  private readonly warrior: Warrior;
  private readonly player: Player;
  /** The cities whose reward waits, and those for whose ranking one waits. */
  readonly rewards = new Set<number>();
  readonly ranks = new Set<number>();
  private readonly tallies = new Map<number, Tally>();
  readonly logs: trial.p_fmlwar_fb_txt_log[] = [];
  private readonly seen = new Set<March>();
  private fought: Siege | null = null;
  /** Fights that have ended since the last look: a player who is away may miss a whole one. */
  private readonly over: Siege[] = [];
  private lastAttacked = 0;
  /** The number of the last duel that the player has read of. */
  private lastRead = 0;

  constructor(front: Front, warrior: Warrior, player: Player) {
    this.front = front;
    this.warrior = warrior;
    this.player = player;
    this.tally.begin(front.war);
    front.war.onSiegeOver = (siege) => this.over.push(siege);
  }

  private get current(): number {
    const { legion } = this.warrior;
    return Math.max(
      camp,
      ...[...this.front.war.cities.values()].flatMap(({ id, owner }) => (owner === legion ? id : [])),
    );
  }

  /** How many cities the legion has taken. */
  get taken(): number {
    return this.current - camp;
  }

  private get target(): number {
    return Math.min(lastCity, this.current + 1);
  }

  private get tally(): Tally {
    return this.tallyOf(this.target);
  }

  private tallyOf(cityId: number): Tally {
    return entryOf(this.tallies, cityId, () => new Tally());
  }

  /** Returns what has changed since the last call. */
  goOn(): Message[] {
    const { war } = this.front;
    // Begins the count of the new day, for which earlier victories have to be noted at midnight.
    killsOfDay(war, this.player);
    this.logMarches();
    const ended = this.over.splice(0).flatMap((siege) => this.end(siege));
    const { siege } = war.cities.get(this.target)!;
    if (!siege) return ended;
    this.tally.count(war, { kill: () => killScore });
    if (siege === this.fought) return ended;
    this.fought = siege;
    this.lastAttacked = siege.city;
    return [...ended, this.info];
  }

  private logMarches(): void {
    for (const { march, leader } of this.front.war.armies.values()) {
      if (!march || this.seen.has(march)) continue;
      this.seen.add(march);
      this.log(LogType.Sent, march.to, leader, []);
    }
  }

  private log(log_type: number, city_id: number, { role_id, role_name }: Army['leader'], params: number[]): void {
    const log_time = this.front.war.now;
    this.logs.push(new trial.p_fmlwar_fb_txt_log({ log_type, city_id, role_id, role_name, params, log_time }));
    if (this.logs.length > mostLogs) this.logs.shift();
  }

  /** Pays the player's teams after a fight for a city, and leads the legion on if it has won. */
  private end({ city: cityId, veterans }: Siege): Message[] {
    const { war, teams } = this.front;
    this.lastAttacked = cityId;
    this.tallyOf(cityId).count(war, { kill: () => killScore });
    const isTaken = war.cities.get(cityId)!.owner === this.warrior.legion;
    const fighters = teams.armies.filter((army) => veterans.has(army));
    const messages = fighters.flatMap((army) => this.pay(cityId, army, isTaken));
    if (isTaken) this.advance(cityId);
    return [...messages, ...this.sendOldRanks(), this.info];
  }

  private pay(city_id: number, { team: team_id, wins: kill_num }: Army, isTaken: boolean): Message[] {
    const gains = kill_num > 0 ? killGains(kill_num) : [];
    const told = stacksOf(gains);
    const result = isTaken ? 1 : 2;
    return [
      ...refund(this.player, gains),
      new trial.m_fmlwar_fb_fight_reward_toc({ city_id, result, team_id, kill_num, gains: told }),
    ];
  }

  private advance(cityId: number): void {
    const { war } = this.front;
    const { legion } = this.warrior;
    const [best, score = 0] = [...this.tallyOf(cityId).scores].sort(([, one], [, other]) => other - one)[0] ?? [];
    const hero = [...war.armies.values()].find(({ leader }) => leader.role_id === best)?.leader;
    if (hero) this.log(LogType.Taken, cityId, hero, [Math.round(score / killScore)]);
    this.rewards.add(cityId);
    if (this.rankGains(cityId).length > 0) this.ranks.add(cityId);
    // The legion now sets out from this city.
    war.legions.set(legion, { ...war.legions.get(legion)!, home: cityId });
    (war.rules as ReturnType<typeof trialWar>).land.chapter = chapterOf(this.target);
    this.tally.begin(war);
    if (cityId === lastCity) settle(this.player, { name: debtName, lists: [trialPlaces(ofLegions)] });
  }

  // ---- what is told ----

  private get duels() {
    return duelsOf(this.front.war, this.warrior.legion).map((duel) => new trial.p_fmlwar_fb_pk_log(duel));
  }

  get info(): trial.m_fmlwar_fb_info_toc {
    const { front, warrior } = this;
    return new trial.m_fmlwar_fb_info_toc({
      cur_city_id: this.current,
      last_atk_city_id: this.lastAttacked,
      new_log_num: front.war.pastDuels.filter((duel) => duel.id > this.lastRead).length,
      has_rank_fetch: this.ranks.size,
      can_fetch_list: [...this.rewards],
      tar_city: wholeCity(front.war, front.war.cities.get(this.target)!, warrior.legion),
    });
  }

  logsOf(kind: number): trial.m_fmlwar_fb_logs_toc {
    if (kind === WarLog.Duels) this.lastRead = this.front.war.pastDuels.at(-1)?.id ?? 0;
    return new trial.m_fmlwar_fb_logs_toc({ txt_logs: this.logs, pk_logs: this.duels });
  }

  rowsOf(cityId: number): p_rank_row[] {
    return [...this.tallyOf(cityId).scores]
      .sort(([, one], [, other]) => other - one)
      .map(([entity_id, sort_val], index) => {
        const own = roleOf(this.player);
        const known = everybody.find(({ role_id }) => role_id === entity_id);
        const { role_name, head } = known ?? own.base;
        const role_level = known?.level ?? own.attr.level;
        return new p_rank_row({
          order_id: index + 1,
          entity_id,
          entity_name: role_name,
          sort_val,
          entity_info: new p_rank_entity({ role_level, head, owner_id: entity_id }),
        });
      });
  }

  // ---- rewards ----

  claim(cities: readonly number[]): Answers {
    const waiting = cities.filter((id) => this.rewards.delete(id));
    if (waiting.length === 0) return refusal('没有可领取的奖励');
    return [...reward(this.player, summed(waiting.flatMap((id) => cityGains(id - camp)))), this.info];
  }

  claimRank(cityId: number): Answers {
    if (!this.ranks.delete(cityId)) return refusal('该城池没有可领取的排名奖励');
    return [...reward(this.player, this.rankGains(cityId)), this.info];
  }

  /** Sends the rewards that wait to a player who leaves his legion. */
  settle(): void {
    const claim = () => {
      this.claim([...this.rewards]);
      for (const cityId of this.ranks) this.claimRank(cityId);
    };
    settle(this.player, { name: debtName, claim });
  }

  private rankGains(cityId: number): readonly Price[] {
    const place = this.rowsOf(cityId).find(({ entity_id }) => entity_id === this.player.id)?.order_id ?? 0;
    return rankBands.find(({ min_rank, max_rank }) => min_rank <= place && place <= max_rank)?.gains ?? [];
  }

  /**
   * Sends the rewards of rankings that the player can't open any more: only the chapter before the present one can be
   * looked at.
   */
  private sendOldRanks(): Message[] {
    const old = [...this.ranks].filter((cityId) => chapterOf(cityId) < chapterOf(this.target) - 1);
    return old.map((cityId) => {
      const { name } = stages.find(({ id }) => id === cityId)!;
      this.ranks.delete(cityId);
      return sendGoods(this.player, '军团试炼排名奖励', `您在${name}之战中榜上有名。`, this.rankGains(cityId));
    });
  }
}

const ownTrials = perPlayer(() => ({ trials: null as Trials | null }));

/** The trials of the player's legion; null if he is in none. In another legion they begin anew. */
function trialsOf(player: Player): Trials | null {
  const warrior = warriorOf(player);
  warrior.follow();
  const front = warrior.frontOf(MATCH_TYPE_FAMILY_TRIAL_WAR);
  const own = ownTrials(player);
  if (own.trials?.front !== front) {
    own.trials?.settle();
    own.trials = front ? new Trials(front, warrior, player) : null;
  }
  return own.trials;
}

const ofLegion =
  <Request>(answer: (trials: Trials, request: Request) => Answers) =>
  (request: Request, player: Player): Answers => {
    const trials = trialsOf(player);
    return trials ? answer(trials, request) : refusal('暂未加入军团');
  };

/** The ranking of the members who have beaten the most enemies before a city. */
export function trialRanking(player: Player, cityId: number): m_family_ranking_list_toc {
  const ranking = rankingFor(player.id, trialsOf(player)?.rowsOf(cityId) ?? []);
  return new m_family_ranking_list_toc({
    rank_key: RankKeys.RANK_KEY_FAMILY_FMLWAR_FB_SCORE,
    param: cityId,
    ...ranking,
  });
}

/** How many enemies the members of the player's legion have beaten today. */
export function trialKills(player: Player): ReadonlyMap<number, number> {
  const { trials } = ownTrials(player);
  return trials ? killsOfDay(trials.front.war, player) : new Map();
}

/** How many cities each legion has taken. Other legions have come as far as their level allows. */
export function trialConquests(player: Player): ReadonlyMap<number, number> {
  const own = legionFor(player);
  const takenBy = (legion: Legion) =>
    legion === own ? (ownTrials(player).trials?.taken ?? 0) : Math.min(stages.length, legion.info.level);
  return new Map(serverOf(player).legions.map((legion) => [legion.info.family_id, takenBy(legion)]));
}

endings.push({ name: debtName, endFor: endOfDay, lists: [trialPlaces(ofPlayers)] });

const ofCity = 1;

export const familyTrials = feature()
  .table(tables.cfg_fmlwar_fb, [
    { id: camp, name: '大营', map_city_id: camp, open_level: 0, chapter_id: 1, npc_level: 0 },
    ...stages.map(({ id, name, place, level, chapter }) => ({
      id,
      name,
      map_city_id: place,
      open_level: level,
      chapter_id: chapter,
      npc_level: level + 10,
      ...rewardCells(cityGains(id - camp)),
    })),
  ])
  .table(
    tables.cfg_fmlwar_fb_rank_rewards,
    stages.flatMap(({ id }) =>
      rankBands.map(({ min_rank, max_rank, gains }) => ({ city_id: id, min_rank, max_rank, ...rewardCells(gains) })),
    ),
  )
  .answer(
    trial.m_fmlwar_fb_info_tos,
    ofLegion((trials) => trials.info),
  )
  .answer(
    trial.m_fmlwar_fb_logs_tos,
    ofLegion((trials, { log_type }) => trials.logsOf(log_type)),
  )
  .answer(
    trial.m_fmlwar_fb_op_tos,
    ofLegion((trials, { op_type, target_id }) => {
      if (op_type === ofCity) return trials.claim([target_id]);
      return target_id === 0 ? trials.claim([...trials.rewards]) : trials.claimRank(target_id);
    }),
  )
  .happens(1, (player) => {
    const isOnTrial = ownTrials(player).trials ?? warriorOf(player).trial;
    return isOnTrial ? trialsOf(player)?.goOn() : undefined;
  })
  .opensWith(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_LOOK_DIALOG, () => camp + 1)
  .opensWith(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_END_DIALOG, () => {
    const gains = stacksOf(killGains(3));
    const reward = { city_id: camp + 1, result: 1, team_id: 1, kill_num: 3, gains };
    return { rewards: [new trial.m_fmlwar_fb_fight_reward_toc(reward)] };
  });
