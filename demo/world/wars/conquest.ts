/** The war in which all legions fight a common enemy: its missions, and the blessings that players choose for it. */
import * as tables from '#core/config/allTables';
import { cfg_csfjj_war_blessCache } from '#core/config/tables/crossServerWar';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';
import { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { m_csm_war_bless_toc } from '#modules/wars/csgdWar/csgdWarMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, rewardCells, stacksOf } from '../costs.ts';
import { settle } from '../endings.ts';
import { partings } from '../legion/legions.ts';
import { refusal } from '../refusal.ts';
import { missionRewards } from '../rewards/missions.ts';
import { rewardStatus } from '../tasks.ts';
import { starGoals } from './abroad.ts';
import { contestsOf } from './Contest.ts';
import type { Front } from './Front.ts';
import type { Blessing } from './OwnTeams.ts';
import type { War } from './War.ts';
import { warriorOf } from './warriors.ts';

const war_type = GameConst.MATCH_TYPE_FLY_WAR;
const mission_type = MissionConst.MISSION_TYPE_CSGD_FLY;
const { COST_GOLD, COST_SILVER, COST_WAR_BUFF_COIN, ITEM_HERO_EXP_CARD } = ItemConst;
const luoyang = 1;
const debtName = '飞将崛起任务';

interface Errand {
  readonly desc: string;
  readonly goal: number;
  readonly city?: number;
  readonly progress: (war: War, player: Player, legion: number) => number;
  readonly gains: readonly Price[];
}

const killsOf = (war: War, { id }: Player) => war.kills.get(id) ?? 0;
const allies = (war: War) => [...war.cities.values()].filter(({ owner }) => owner > 0).length;
const errands: readonly Errand[] = [
  { desc: '击败3支敌军', goal: 3, progress: killsOf, gains: [[COST_WAR_BUFF_COIN, 50]] },
  {
    desc: '军团占领2座城池',
    goal: 2,
    progress: (war, _, legion) => war.conquestsOf(legion).length,
    gains: [[ITEM_HERO_EXP_CARD, 20]],
  },
  { desc: '击败15支敌军', goal: 15, progress: killsOf, gains: [[COST_SILVER, 80_000]] },
  { desc: '我军共占领12座城池', goal: 12, progress: allies, gains: [[COST_WAR_BUFF_COIN, 150]] },
  {
    desc: '收复洛阳',
    goal: 1,
    city: luoyang,
    progress: (war) => (war.cities.get(luoyang)!.owner > 0 ? 1 : 0),
    gains: [[COST_GOLD, 300]],
  },
];

const blessings: readonly { name: string; desc: string; icon: string; gift: Partial<Blessing> }[] = [
  { name: '虎狼之师', desc: '部队战力提高20%', icon: 'tiger', gift: { spirit: 1.2 } },
  { name: '星夜兼程', desc: '行军时间减半', icon: 'march', gift: { marchShare: 0.5 } },
  { name: '医者随行', desc: '阵亡休整时间减半', icon: 'healer', gift: { restShare: 0.5 } },
];

/** A player's missions and blessing in the present war. */
class Conquest {
  private readonly player: Player;
  private war = 0;
  private isSettled = true;
  private readonly taken = new Set<number>();
  private told: p_simp_mission[] = [];
  blessing = 0;

  constructor(player: Player) {
    this.player = player;
  }

  private get records(): p_simp_mission[] {
    const { player, taken, told } = this;
    const warrior = warriorOf(player);
    const { war } = warrior.frontOf(war_type)!;
    return errands.map(({ goal, progress, gains }, index) => {
      // What was reached stays reached, though cities may be lost again.
      const best = Math.max(told[index]?.cur_progress ?? 0, progress(war, player, warrior.legion));
      const cur_progress = Math.min(goal, best);
      const status = rewardStatus(taken.has(index + 1), cur_progress >= goal);
      return new p_simp_mission({ id: index + 1, status, cur_progress, rewards: stacksOf(gains) });
    });
  }

  /** Returns what has changed: all missions when a war begins or ends, and otherwise those that have come further. */
  news(): Message[] {
    const contest = contestsOf(this.player).get(war_type)!;
    if (contest.isOver && !this.isSettled) return this.end();
    if (!contest.isFought) return [];
    if (contest.number !== this.war) return this.begin(contest.number);
    const { records, told } = this;
    const mission_list = records.filter(
      ({ cur_progress, status }, index) => cur_progress !== told[index]?.cur_progress || status !== told[index]?.status,
    );
    this.told = records;
    return mission_list.length > 0 ? [new m_simp_mission_update_toc({ mission_type, mission_list })] : [];
  }

  private end(): Message[] {
    settle(this.player, { name: debtName, claim: () => this.takeAll() });
    this.isSettled = true;
    return this.state;
  }

  /** Takes all rewards that wait. After the war has been settled there are none. */
  takeAll(): void {
    if (!this.isSettled) errands.forEach((_, index) => void this.take(index + 1));
  }

  private begin(war: number): Message[] {
    this.war = war;
    this.isSettled = false;
    this.taken.clear();
    this.told = [];
    this.blessing = 0;
    return this.state;
  }

  private get state(): Message[] {
    this.told = this.records;
    return [
      new m_csm_war_bless_toc({ war_type, id_list: this.blessing > 0 ? [this.blessing] : [] }),
      new m_simp_mission_list_toc({ mission_type, mission_list: this.told }),
    ];
  }

  /** The state for a player who enters the game during a war. */
  get present(): Message[] {
    return this.war > 0 && contestsOf(this.player).get(war_type)!.number === this.war ? this.state : [];
  }

  take(id: number): Message[] | undefined {
    if (this.records[id - 1]?.status !== MissionStatus.Ready) return undefined;
    this.taken.add(id);
    // Told here, as `news` says nothing while the war rests.
    const mission = this.records[id - 1];
    this.told[id - 1] = mission;
    const update = new m_simp_mission_update_toc({ mission_type, mission_list: [mission] });
    return [...reward(this.player, errands[id - 1].gains), update];
  }
}

export const conquestOf = perPlayer((player) => new Conquest(player));

partings.push({ name: debtName, claim: (player) => conquestOf(player).takeAll() });
missionRewards.set(mission_type, (player, missionId) => conquestOf(player).take(missionId));

/** Chooses a blessing for the player's teams. It can't be changed until the war is over. */
export function chooseBlessing(front: Front, player: Player, id = 0): Answers {
  const blessing = blessings[id - 1];
  const conquest = conquestOf(player);
  if (front.war.type !== war_type || !blessing) return refusal('请选择战场祝福');
  if (contestsOf(player).get(war_type)?.isOver) return refusal('活动已结束');
  if (conquest.blessing > 0) return refusal('战场祝福无法更换');
  conquest.blessing = id;
  front.teams.bless(blessing.gift);
  return [new m_csm_war_bless_toc({ war_type, op_type: 1, id_list: [id] })];
}

export const warConquest = feature()
  .table(
    tables.cfg_csfjj_war_mission,
    errands.map(({ desc, goal, city }, index) => ({
      id: index + 1,
      group: 1,
      plot_id: index === 0 ? 1 : 0,
      desc,
      max_progress: goal,
      link: String(city ?? 0),
    })),
  )
  .table(
    tables.cfg_csfjj_war_bless,
    blessings.map(({ gift: _, ...blessing }, index) => ({ id: index + 1, big_type: 1, ...blessing })),
  )
  .sparseTable(
    tables.cfg_csfjj_war_star,
    starGoals.map(({ desc, gains }, index) => ({ id: index + 1, desc, ...rewardCells(gains) })),
  )
  .opensWith(ModuleCommand.OPEN_CSGD_WAR_BLESS_ACTIVE_DIALOG, () => cfg_csfjj_war_blessCache.get(1))
  .enter((player) => conquestOf(player).present)
  .happens(1, (player) => conquestOf(player).news());
