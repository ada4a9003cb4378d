import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_hero_sm } from '#core/net/sharedRecords';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import {
  m_wars_team_info_toc,
  m_wars_team_op_toc,
  type m_wars_team_op_tos,
  m_wars_team_update_toc,
} from '#modules/wars/wars/warsMessages';
import type { Answers, Player } from '../../server/World.ts';
import { type Price, pay, refund } from '../costs.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { refuseRivals } from '../heroes/lineUp.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import type { Army, Leader, Troops } from './Army.ts';
import { teamOf } from './records.ts';
import type { Stamina } from './Stamina.ts';
import { forageOf, mostRevivals, teamLevels, teamSize } from './settings.ts';

const { ROLE_TEAM_OP_ADD, ROLE_TEAM_OP_MDO, ROLE_TEAM_OP_DEL, ROLE_TEAM_OP_EX } = WarCodes;
const exchangePause = 60;
const numerals = '一二三四五六';

/** Heroes of the player as an army: it becomes stronger as they do. */
class OwnTroops implements Troops {
  heroIds: readonly number[];
  private readonly player: Player;
  private readonly teams: OwnTeams;

  constructor(player: Player, teams: OwnTeams, heroIds: readonly number[]) {
    this.player = player;
    this.teams = teams;
    this.heroIds = heroIds;
  }

  private get roster() {
    return this.heroIds.flatMap((id) => rosterOf(this.player).find(({ hero_id }) => hero_id === id) ?? []);
  }

  get heroes(): readonly p_hero_sm[] {
    return this.roster.map((hero) => new p_hero_sm({ ...hero, hero_type_id: hero.type_id }));
  }

  get power(): number {
    return this.teams.boost() * this.roster.reduce((sum, { power }) => sum + power, 0);
  }

  get forage(): number {
    return forageOf(this.roster.map(({ star }) => star));
  }

  /** Whether two of them stand on the same star of the temple: such heroes may not fight together. */
  get areRivals(): boolean {
    const stars = this.roster.map(({ temple_hero_id }) => temple_hero_id).filter((star) => star > 0);
    return new Set(stars).size < stars.length;
  }
}

/** The player as a leader. Getters, as his name, his head and his level may change during a war. */
const leaderOf = (player: Player): Leader => ({
  role_id: player.id,
  get role_name() {
    return roleOf(player).base.role_name;
  },
  get head() {
    return roleOf(player).base.head;
  },
  get level() {
    return roleOf(player).attr.level;
  },
});

/** What a blessing may improve in all teams of a player. */
export type Blessing = Pick<Army, 'spirit' | 'marchShare' | 'restShare'>;
const unblessed: Blessing = { spirit: 1, marchShare: 1, restShare: 1 };

/** The teams that a player leads in a war. The national war and the war for the throne have the same. */
export class OwnTeams {
  readonly armies: Army[] = [];
  /** Whether the server leads them for him. */
  isHosted = false;
  /** Whether free teams come to the camp by themselves when the legion calls. */
  answerCalls = false;
  /** The stamina of the heroes; null in wars where marches cost forage instead. */
  readonly stamina: Stamina | null;
  /** How many times as strong as their heroes the teams are. */
  boost = () => 1;
  /** How many revivals in a fight each team has beyond the usual ones. */
  moreRevivals = () => 0;
  private readonly warType: number;
  private readonly player: Player;
  private readonly raise: (leader: Leader, team: number, troops: Troops) => Army;
  /** The forage that was paid for teams that wait in a camp, and comes back if they are called off. */
  private readonly provisions = new Map<Army, number>();
  /** The forage that each team's last march has cost, and that comes back if the march was in vain. */
  private readonly rations = new Map<Army, number>();
  /** The teams that were too tired for a march at the last look: `recover` tells which of them are rested. */
  private tired: readonly Army[] = [];
  private exchangeFrom = 0;
  private gift: Partial<Blessing> = {};

  constructor(
    warType: number,
    player: Player,
    raise: (leader: Leader, team: number, troops: Troops) => Army,
    stamina: Stamina | null = null,
  ) {
    this.warType = warType;
    this.player = player;
    this.raise = raise;
    this.stamina = stamina;
    const heroes = rosterOf(player).map(({ hero_id }) => hero_id);
    const isBeginner = heroes.length < 3 * teamSize;
    for (let team = 0; !isBeginner && team < 3; team++) this.add(heroes.slice(team * teamSize, (team + 1) * teamSize));
  }

  /** Founds a team. Its number is higher than all others, so that it stands last in the player's list. */
  private add(heroIds: readonly number[]): Army {
    const team = 1 + Math.max(0, ...this.armies.map((army) => army.team));
    const army = this.raise(leaderOf(this.player), team, new OwnTroops(this.player, this, heroIds));
    Object.assign(army, { isLedByServer: false }, this.gift);
    army.moreRevivals = () => this.moreRevivals();
    this.armies.push(army);
    return army;
  }

  /** Gives all teams a blessing, also those that are founded later. Without a gift, it takes the former one back. */
  bless(gift: Partial<Blessing> = {}): void {
    this.gift = gift;
    for (const army of this.armies) Object.assign(army, unblessed, gift);
  }

  find(team: number): Army | undefined {
    return this.armies.find((army) => army.team === team);
  }

  /** The teams that could set out at once. */
  get ready(): Army[] {
    return this.armies.filter((army) => army.isFree && !this.stamina?.areTired(this.heroesOf(army)));
  }

  /** The name that the client shows for a team: it numbers those that there are, without gaps. */
  nameOf({ team }: Army): string {
    return `队伍${numerals[this.armies.filter((army) => army.team < team).length]}`;
  }

  /**
   * Takes the forage for teams that gather in a camp. Returns what the player has paid, or undefined if he can't. Where
   * marches cost stamina, it costs nothing.
   */
  provide(armies: readonly Army[]): Message[] | undefined {
    if (this.stamina) return [];
    const paid = pay(this.player, [this.provisionsFor(armies)]);
    if (paid) for (const army of armies) this.provisions.set(army, this.forageOf(army));
    return paid;
  }

  provisionsFor(armies: readonly Army[]): Price {
    return [ItemConst.COST_FORAGE, armies.reduce((sum, army) => sum + this.forageOf(army), 0)];
  }

  /** Takes the forage for a march. Returns what the player has paid, or undefined if he can't. */
  feed(army: Army): Message[] | undefined {
    const paid = pay(this.player, [this.provisionsFor([army])]);
    if (paid) this.rations.set(army, this.forageOf(army));
    return paid;
  }

  /** Gives back the forage of a march that was in vain. */
  compensate(army: Army): Message[] {
    const forage = this.rations.get(army);
    this.rations.delete(army);
    return forage ? refund(this.player, [[ItemConst.COST_FORAGE, forage]]) : [];
  }

  /** Gives back the forage of a team that has left its camp without a fight. */
  takeBack(army: Army): Message[] {
    const forage = this.provisions.get(army);
    if (forage === undefined || army.status === WarCodes.WAR_TEAM_STATUS_FML_CAMP) return [];
    this.provisions.delete(army);
    return army.isFree ? refund(this.player, [[ItemConst.COST_FORAGE, forage]]) : [];
  }

  heroesOf = ({ troops }: Army): readonly number[] => (troops as OwnTroops).heroIds;
  forageOf = ({ troops }: Army): number => (troops as OwnTroops).forage;

  get info(): m_wars_team_info_toc {
    return new m_wars_team_info_toc({
      war_type: this.warType,
      max_revive_times: mostRevivals + this.moreRevivals(),
      lineup_cd_time: this.exchangeFrom,
      my_teams: this.armies.map((army) => teamOf(army, this.heroesOf(army))),
      tili_list: this.stamina?.list ?? [],
    });
  }

  update(army: Army): Message {
    const my_team = teamOf(army, this.heroesOf(army));
    return new m_wars_team_update_toc({ war_type: this.warType, my_team, tili_list: this.stamina?.list ?? [] });
  }

  /** Tells of the teams that have rested enough to march again. */
  recover(): Message[] {
    const { armies, stamina, tired } = this;
    this.tired = stamina ? armies.filter((army) => stamina.areTired(this.heroesOf(army))) : [];
    return tired.filter((army) => armies.includes(army) && !this.tired.includes(army)).map((army) => this.update(army));
  }

  // ---- changes ----

  /** Dissolves free teams in which two heroes stand on the same star of the temple, and returns them. */
  partRivals(): Army[] {
    const parted = this.armies.filter(({ isFree, troops }) => isFree && (troops as OwnTroops).areRivals);
    for (const army of parted) this.remove(army);
    return parted;
  }

  private remove(army: Army): void {
    this.armies.splice(this.armies.indexOf(army), 1);
  }

  change(request: m_wars_team_op_tos, now: number): Answers {
    const { war_type, op_type, team_id, ex_team_id, hero_list, ex_hero_list } = request;
    const army = this.find(team_id);
    const partner = this.find(ex_team_id);
    const done = new m_wars_team_op_toc({ war_type, op_type });
    if (op_type === ROLE_TEAM_OP_ADD) {
      const level = teamLevels[this.armies.length];
      if (level === undefined || roleOf(this.player).attr.level < level) return refusal('部队数量已达上限');
      return this.problemOf([hero_list]) ?? [done, this.update(this.add(hero_list))];
    }
    if (!army) return refusal('没有该部队');
    if (![army, partner].every((one) => !one || one.isFree)) return refusal('只能调整驻守状态下的部队');
    switch (op_type) {
      case ROLE_TEAM_OP_MDO:
        return this.problemOf([hero_list], [army]) ?? [done, this.update(this.man(army, hero_list))];
      case ROLE_TEAM_OP_DEL:
        this.remove(army);
        return [done, this.info];
      case ROLE_TEAM_OP_EX:
        if (!partner) return refusal('没有该部队');
        return this.exchange([army, partner], [hero_list, ex_hero_list], now) ?? [done, this.info];
      default:
        return undefined;
    }
  }

  private man(army: Army, heroIds: readonly number[]): Army {
    (army.troops as OwnTroops).heroIds = heroIds;
    return army;
  }

  /** Gives two teams new line-ups, between which heroes may change places. Returns why it can't, if so. */
  private exchange(
    teams: readonly [Army, Army],
    lineUps: readonly [readonly number[], readonly number[]],
    now: number,
  ): Message | undefined {
    const [army, partner] = teams;
    const isApart = army.city !== partner.city;
    if (isApart && now < this.exchangeFrom) return refusal('布阵冷却中');
    const problem = this.problemOf(lineUps, teams);
    if (problem) return problem;
    this.man(army, lineUps[0]);
    this.man(partner, lineUps[1]);
    if (isApart) this.exchangeFrom = now + exchangePause;
    return undefined;
  }

  /** Why these line-ups can't be formed; undefined if they can. `teams` are those whose heroes they replace. */
  private problemOf(lineUps: readonly (readonly number[])[], teams: readonly Army[] = []): Message | undefined {
    const heroIds = lineUps.flat();
    const known = rosterOf(this.player).map(({ hero_id }) => hero_id);
    const busy = this.armies.filter((army) => !teams.includes(army)).flatMap((army) => this.heroesOf(army));
    if (heroIds.length !== teamSize * lineUps.length || new Set(heroIds).size < heroIds.length) {
      return refusal('必须满足6个武将才能上阵');
    }
    if (heroIds.some((id) => !known.includes(id))) return refusal('没有该武将');
    if (heroIds.some((id) => busy.includes(id))) return refusal('武将已在其他部队中');
    const presentIn = (team: Army | undefined) => (team ? this.heroesOf(team) : []);
    return lineUps.map((lineUp, index) => refuseRivals(this.player, lineUp, presentIn(teams[index]))).find(Boolean);
  }
}
