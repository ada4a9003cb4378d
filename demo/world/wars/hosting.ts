/** Leads a player's teams for him, as he has told the server to, also while he is away. */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { entryOf } from '#engine/core/entryOf';
import { Handler } from '#engine/core/Handler';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { EWarAutoSetCityItemType, WarAutoOperation } from '#modules/wars/warAuto/WarAutoDataCenter';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import { WarTypeVO } from '#modules/wars/wars/WarTypeVO';
import {
  m_wars_role_auto_info_toc,
  m_wars_role_auto_info_tos,
  m_wars_role_auto_op_toc,
  m_wars_role_auto_op_tos,
  p_wars_auto_team,
} from '#modules/wars/wars/warsMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { pay } from '../costs.ts';
import { sendReport } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { hour } from '../time.ts';
import type { Army } from './Army.ts';
import type { Front } from './Front.ts';
import type { OwnTeams } from './OwnTeams.ts';
import { setOut } from './orders.ts';
import type { WarCity } from './Realm.ts';
import { forageOfHero, revivalPrice } from './settings.ts';
import type { War } from './War.ts';
import { inWar, type Warrior, warriorOf } from './warriors.ts';

const longest = 8 * hour;
/** How many seconds pass between two looks at the teams, while the player looks on and while he doesn't. */
const pace = { watched: 6, alone: 240 };
/** How many seconds a beaten team stays at home. */
const recovery = 600;
const { WAR_TEAM_STATUS_DEAD } = WarCodes;

class Host {
  forage = 0;
  endsAt = 0;
  /** What the player has ordered each team to do. The orders end with the team. */
  private readonly orders = new Map<Army, p_wars_auto_team>();
  /** The targets that the player was offered in each war when he last opened the settings. */
  private readonly offered = new Map<War, readonly number[]>();
  /** Teams whose targets are just those that were offered: they may attack whatever can be taken by then. */
  private readonly unled = new Set<Army>();
  private front: Front | null = null;
  private readonly player: Player;
  private readonly warrior: Warrior;
  private readonly own: OwnTeams;
  private before = { kills: 0, cities: 0, forage: 0 };
  private marches = 0;
  /** How often each team has been revived. The player has agreed to pay for a number of times. */
  private readonly revivals = new Map<Army, number>();

  constructor(player: Player, own: OwnTeams) {
    this.player = player;
    this.own = own;
    this.warrior = warriorOf(player);
    this.forage = this.eats ? Math.floor(roleOf(player).attr.forage / 2) : 0;
  }

  /** The orders of a team. If the player has named no targets for it, it has all that its legion can attack. */
  private ordersOf(front: Front, army: Army): p_wars_auto_team {
    const own = this.orders.get(army);
    if (own && !this.unled.has(army)) return own;
    return new p_wars_auto_team({ ...own, city_list: targetsOf(front, this.warrior) });
  }

  take({ war }: Front, teams: readonly p_wars_auto_team[]): void {
    for (const team of teams) {
      const army = this.own.find(team.team_id);
      if (!army) continue;
      this.orders.set(army, team);
      if (String(team.city_list) === String(this.offered.get(war))) this.unled.add(army);
      else this.unled.delete(army);
    }
  }

  /** The orders of all teams, as the settings show them. */
  settingsIn(front: Front): p_wars_auto_team[] {
    this.offered.set(front.war, targetsOf(front, this.warrior));
    return this.own.armies.filter((army) => this.orders.has(army)).map((army) => this.ordersOf(front, army));
  }

  start(front: Front, forage: number): Answers {
    if (this.warrior.legion === 0) return refusal('加入军团,才能参加国战');
    if (!front.isFought) return refusal('休战期间无法托管');
    if (isThrone(front) && !front.war.legions.has(this.warrior.legion)) return refusal('仅参赛军团可参与');
    if (this.own.armies.length === 0) return refusal('请先组建部队');
    if (this.eats && (forage <= 0 || forage > roleOf(this.player).attr.forage)) return refusal('粮草不足！');
    this.front = front;
    this.forage = forage;
    this.endsAt = front.war.now + longest;
    this.marches = 0;
    this.revivals.clear();
    this.before = { ...this.standingIn(front), forage };
    this.own.isHosted = true;
    this.goOn(front);
    return [];
  }

  /** Whether marches cost forage. Between servers they cost stamina instead. */
  private get eats(): boolean {
    return this.own.stamina === null;
  }

  private standingIn({ war }: Front) {
    return { kills: war.kills.get(this.player.id) ?? 0, cities: war.citiesOf(this.warrior.legion).length };
  }

  /** Gives the teams back to the player, and sends him a report of what they have done. */
  stop(): void {
    const { front, before, marches } = this;
    if (!front) return;
    const standing = this.standingIn(front);
    this.front = null;
    this.own.isHosted = false;
    const lines = [
      `托管期间，您的部队共出征${marches}次${this.eats ? `，消耗粮草${before.forage - this.forage}` : ''}。`,
      `击败敌军${standing.kills - before.kills}支。`,
      `军团现有城池${standing.cities}座（托管前${before.cities}座）。`,
    ];
    front.herald.tell(
      sendReport(this.player, `${new WarTypeVO(front.war.type).showName}托管战报`, lines.join('<br/>')),
    );
  }

  private goOn(front: Front): void {
    const { war } = front;
    const wait = front.isWatched ? pace.watched : pace.alone;
    war.agenda.at(war.now + wait, () => {
      if (this.front !== front) return;
      if (this.isAtAnEnd(front)) {
        this.end(front);
        return;
      }
      for (const army of this.own.armies) this.lead(front, army);
      if (war.now >= this.endsAt || !this.canPayNext) this.end(front);
      else this.goOn(front);
    });
  }

  /**
   * Whether the teams have nothing to fight for any more: the gates are closed until the next evening, or the player
   * has left his legion.
   */
  private isAtAnEnd(front: Front): boolean {
    return (isThrone(front) && !front.isFought) || this.warrior.legion === 0;
  }

  /** Gives the teams back at once if they have nothing to fight for any more, and not only at the next look at them. */
  look(): void {
    if (this.front && this.isAtAnEnd(this.front)) this.end(this.front);
  }

  private get canPayNext(): boolean {
    const { armies, forageOf } = this.own;
    return !this.eats || armies.some((army) => forageOf(army) <= this.forage);
  }

  private end(front: Front): void {
    this.stop();
    front.herald.tell(new m_wars_role_auto_op_toc({ war_type: front.war.type, op_type: WarAutoOperation.Stop }));
  }

  private lead(front: Front, army: Army): void {
    const { war, herald } = front;
    const { revive_times } = this.ordersOf(front, army);
    const revivals = this.revivals.get(army) ?? 0;
    // No pill is spent in a truce, in which the fallen recover by themselves.
    const isDue = front.isFought && army.status === WAR_TEAM_STATUS_DEAD && revivals < revive_times;
    const revived = isDue ? pay(this.player, [revivalPrice(1)]) : undefined;
    if (revived) {
      this.revivals.set(army, revivals + 1);
      war.revive(army);
      herald.tell(...revived);
    }
    const cost = this.eats ? this.own.forageOf(army) : 0;
    const canGo = front.isFought && isReady(war, army) && cost <= this.forage;
    const target = canGo ? this.targetOf(front, army) : undefined;
    const paid = target === undefined ? undefined : setOut(front, army, target);
    if (!paid) return;
    this.forage -= cost;
    this.marches++;
    herald.tell(...paid);
  }

  /**
   * The city to which a team should go: the one that it has to hold, or else the first of its targets that it would
   * win. Undefined if it stays where it is.
   */
  private targetOf(front: Front, army: Army): number | undefined {
    const { war } = front;
    const { garrison_city_list, city_list } = this.ordersOf(front, army);
    // The orders also name cities of the other war in which the same teams fight.
    const citiesOf = (ids: readonly number[]) => ids.flatMap((id) => war.cities.get(id) ?? []);
    const [post] = citiesOf(garrison_city_list);
    const isOwn = (city: WarCity) => war.holds(army.legion, city);
    const isTarget = (city: WarCity) =>
      war.placeOf(army) !== city.id && war.obstacle(army, city) === '' && war.canWin(this.armiesFor(front, city), city);
    if (post && isOwn(post)) return isTarget(post) ? post.id : undefined;
    return citiesOf(city_list).find((city) => (city.siege !== null || !isOwn(city)) && isTarget(city))?.id;
  }

  /**
   * The teams that would fight for a city together: those on their way there, and free ones that have it among their
   * targets.
   */
  private armiesFor(front: Front, { id }: WarCity): Army[] {
    const isComing = (army: Army) => {
      const { garrison_city_list, city_list } = this.ordersOf(front, army);
      return isReady(front.war, army) && [...garrison_city_list, ...city_list].includes(id);
    };
    return this.own.armies.filter((army) => army.march?.to === id || isComing(army));
  }
}

/** Whether a team is free and has recovered from its last defeat. */
const isReady = ({ now }: War, army: Army) => army.isFree && now >= army.fellAt + recovery;

const hostsOf = perPlayer(() => new Map<OwnTeams, Host>());

/** The host of a player's teams in a war. Wars with the same teams share it. */
export function hostOf(player: Player, { teams }: Front): Host {
  return entryOf(hostsOf(player), teams, () => new Host(player, teams));
}

const isThrone = ({ war }: Front) => war.type === GameConst.MATCH_TYPE_KING_WAR;

const idsOf = ({ war }: Front, isWanted: (city: WarCity) => boolean) =>
  [...war.cities.values()].filter((city) => !war.rules.isSafe(city.type) && isWanted(city)).map(({ id }) => id);

/** The cities that single teams of the player's legion can attack. */
const targetsOf = (front: Front, { legion }: Warrior) =>
  idsOf(front, (city) => {
    const { war } = front;
    return !war.rules.needsRally(city.type) && !war.holds(legion, city) && war.borders(legion, city);
  });

function info(front: Front, warrior: Warrior, host: Host): m_wars_role_auto_info_toc {
  const { war, teams } = front;
  return new m_wars_role_auto_info_toc({
    war_type: war.type,
    is_auto: teams.isHosted,
    forage: host.forage,
    single_forage: forageOfHero,
    end_time: host.endsAt,
    all_atk_cities: targetsOf(front, warrior),
    all_dfs_cities: idsOf(front, ({ owner }) => owner === warrior.legion),
    team_list: host.settingsIn(front),
    default_team: new p_wars_auto_team({ city_list: targetsOf(front, warrior) }),
  });
}

function operate(front: Front, request: m_wars_role_auto_op_tos, warrior: Warrior, player: Player): Answers {
  const { war_type, op_type, forage, team_list } = request;
  const host = hostOf(player, front);
  const done = new m_wars_role_auto_op_toc({ war_type, op_type });
  if (op_type === WarAutoOperation.Stop) {
    host.stop();
    return [done, info(front, warrior, host)];
  }
  if (front.teams.isHosted) return refusal('托管中不可操作！');
  host.take(front, team_list);
  if (op_type === WarAutoOperation.Save) return [done, info(front, warrior, host)];
  const problem = op_type === WarAutoOperation.Start ? host.start(front, forage) : refusal('暂不支持该操作');
  return Array.isArray(problem) ? [done, info(front, warrior, host)] : problem;
}

export const warHosting = feature()
  .happens(1, (player) => {
    for (const host of hostsOf(player).values()) host.look();
    return undefined;
  })
  .answer(
    m_wars_role_auto_info_tos,
    inWar((front, _, warrior, player) => info(front, warrior, hostOf(player, front))),
  )
  .answer(m_wars_role_auto_op_tos, inWar(operate))
  .opensWith(ModuleCommand.OPEN_WARAUTO_SET_CITY_DIALOG, (player) => {
    const { teams } = warriorOf(player).nation;
    return { data: teams.info.my_teams[0], war_type: GameConst.MATCH_TYPE_WAR };
  })
  .opensWith(ModuleCommand.OPEN_WAR_AUTO_LINE_UP_DIALOG, () => [
    HeroDataCenter.LINE_UP_WAR_AUTO,
    new Handler(),
    GameConst.MATCH_TYPE_WAR,
  ])
  .opensWith(ModuleCommand.OPEN_WARAUTO_REBORN_DIALOG, () => ({ teamId: 1, times: 1 }))
  .opensWith(ModuleCommand.OPEN_WAR_CITY_SELECT_DIALOG, () => ({
    war_type: GameConst.MATCH_TYPE_WAR,
    city_item_type: EWarAutoSetCityItemType.attack,
    target_city_item_index: 0,
    city_id: 0,
    city_list: [],
  }));
