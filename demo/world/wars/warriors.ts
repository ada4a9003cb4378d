import { GameConst } from '#core/constants/GameConst';
import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { honours } from '../../content/honours.ts';
import { type Answers, messagesIn, type Player, perPlayer } from '../../server/World.ts';
import { isInFight } from '../campaign/runningFights.ts';
import { reward, rewardFor } from '../costs.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { countPower } from '../heroes/power.ts';
import { legionFor, legionIdOf, serverOf } from '../legion/legions.ts';
import { legionHelp, remark } from '../people/chatAnswers.ts';
import { sendGoods, sendReport } from '../people/letter.ts';
import { cheersFor, consolationsFor, lamentsFor } from '../people/replies.ts';
import { roleOf } from '../role.ts';
import { serverDayOf } from '../start/serverDays.ts';
import type { Army, Leader, Troops } from './Army.ts';
import { arsenalOf } from './Arsenal.ts';
import { warsAbroad } from './abroad.ts';
import { Front, kingWar, nationalWar } from './Front.ts';
import type { Feat, Reader } from './Herald.ts';
import { fightHelp } from './help.ts';
import { gainsFor, payFeats } from './kills.ts';
import { divideLand, firstCitiesAbroad, join, muster, musterAbroad, recallDuels } from './muster.ts';
import { OwnTeams } from './OwnTeams.ts';
import { privilegesOf } from './posts.ts';
import type { WarCity } from './Realm.ts';
import type { Siege } from './Siege.ts';
import { Stamina } from './Stamina.ts';
import { capitalGains, cityWarDay, joiningLegions, marchStamina, mostStamina, warLevel } from './settings.ts';
import { alarm, conquestBy, defence, gain, honourRoll, loss } from './tidings.ts';
import { trialWar } from './trialLand.ts';
import type { War } from './War.ts';

const { MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR, MATCH_TYPE_FAMILY_TRIAL_WAR } = GameConst;
const firstCities = 4;

/** The armies of newcomers march eleven times as fast, and rest for less than a third of the time. */
const newcomersBonus = { marchShare: 1 / 11, restShare: 0.3 };

/**
 * A player at war: all wars as they go on for him, and his teams. The national war and the war for the throne share
 * these.
 */
export class Warrior implements Reader {
  readonly nation: Front;
  readonly gates: Front;
  /** The wars between servers that the player has looked at, by their types. */
  readonly abroad = new Map<number, Front>();
  /** The trials of the player's legion, once he has looked at them. */
  trial: Front | null = null;
  /** The trials of all legions that the player has been in, by legion. */
  private readonly trials = new Map<number, Front>();
  /** The war at home at whose map the player looks; null if he looks at none, or at a war between servers. */
  home: Front | null = null;
  private readonly player: Player;
  /** The cities that the player has helped to take, and when. */
  readonly triumphs = new Map<number, number>();
  /** Pays out rewards that the player hasn't got yet: see `payOut`. */
  private earned: (() => Message[])[] = [];

  constructor(player: Player) {
    this.player = player;
    this.nation = new Front(nationalWar, player, this, true);
    this.gates = new Front(kingWar, player, this, false);
    muster(this.nation.war, player);
    muster(this.gates.war, player, joiningLegions);
    const hasBegun = serverDayOf(player) >= cityWarDay;
    if (hasBegun) divideLand(this.nation.war, firstCities);
    const teams = new OwnTeams(MATCH_TYPE_WAR, player, (leader, team, troops) => {
      const army = this.nation.war.raise(leader, team, this.legion, troops);
      this.gates.war.armies.set(army.id, army);
      if (player.isNewcomer) Object.assign(army, newcomersBonus);
      return army;
    });
    teams.moreRevivals = () => privilegesOf(player, this.nation.war, this.legion).revivals;
    this.nation.teams = teams;
    this.gates.teams = teams;
    if (hasBegun) recallDuels(this.nation.war);
  }

  /** Lets these legions fight for the gates of the capital, and sends all others home from there. */
  storm(legions: readonly number[]): void {
    const { war } = this.gates;
    for (const legion of [...war.legions.keys()]) if (!legions.includes(legion)) war.leave(legion);
    for (const legion of serverOf(this.player).legions) {
      if (legions.includes(legion.info.family_id)) join(war, this.player, legion);
    }
  }

  /** The trials of the player's legion, which begin or go on where he has left them. */
  private goOnTrial(): Front | undefined {
    const { player } = this;
    const legion = legionFor(player);
    if (!legion) return undefined;
    this.trial = this.trials.get(legion.info.family_id) ?? null;
    if (this.trial) return this.trial;
    const front = new Front(trialWar(), player, this, true);
    const { war } = front;
    join(war, player, legion);
    const raise = (leader: Leader, team: number, troops: Troops) => war.raise(leader, team, this.legion, troops);
    front.teams = new OwnTeams(MATCH_TYPE_FAMILY_TRIAL_WAR, player, raise);
    this.trial = front;
    this.trials.set(legion.info.family_id, front);
    return front;
  }

  private goAbroad(warType: number): Front | undefined {
    const rules = warsAbroad.get(warType);
    if (!rules) return undefined;
    const { player } = this;
    const front = new Front(rules, player, this, false);
    const { war } = front;
    musterAbroad(war, player);
    divideLand(war, firstCitiesAbroad);
    const stamina = new Stamina(mostStamina, () => (front.isNight ? 2 : 1) * marchStamina);
    const raise = (leader: Leader, team: number, troops: Troops) => war.raise(leader, team, this.legion, troops);
    front.teams = new OwnTeams(warType, player, raise, stamina);
    front.teams.boost = () => arsenalOf(player, warType).boostAt(roleOf(player).attr.vip_level);
    this.abroad.set(warType, front);
    return front;
  }

  /** Takes a dissolved team out of all wars. */
  disband(army: Army): void {
    for (const { war } of this.fronts) {
      if (war.armies.get(army.id) === army) war.armies.delete(army.id);
    }
  }

  /**
   * Dissolves teams in which two heroes stand on the same star of the temple, as the player may have placed them there
   * since.
   */
  partRivals(): Message[] {
    const { teams } = this.nation;
    const parted = teams.partRivals();
    for (const army of parted) this.disband(army);
    return parted.length > 0 ? [teams.info] : [];
  }

  /** Whether the player looks at a war at home. The wars between servers rest then. */
  get isAtHome(): boolean {
    return this.home?.isBeforeHim ?? false;
  }

  get roleId(): number {
    return this.player.id;
  }

  get legion(): number {
    return legionIdOf(this.player);
  }

  onAlarm({ type }: War): Message[] {
    return type === MATCH_TYPE_WAR ? [fightHelp(this.nation.war, this.legion)] : [];
  }

  /** Only the national war brings merit; the others have points. */
  meritsFor(war: War, feat: Feat): number {
    const [merits] = war.type === MATCH_TYPE_WAR ? gainsFor(feat) : [];
    return merits?.[1] ?? 0;
  }

  onFought(war: War, feat: Feat, isHeard: boolean): void {
    if (war.type === MATCH_TYPE_WAR) this.earned.push(() => payFeats(war, this.player, feat, isHeard));
  }

  onTaken(war: War, cityId: number): void {
    const name = war.nameOf(cityId);
    const { owner, since } = war.cities.get(cityId)!;
    const info = war.legions.get(owner)?.info;
    if (name) remark(this.player, cheersFor(name));
    if (war !== this.nation.war || !name || !info || owner !== this.legion) return;
    this.triumphs.set(cityId, since);
    this.nation.herald.tell(conquestBy(roleOf(this.player).base, info, name));
  }

  onRepelled(war: War, cityId: number): void {
    const name = war.nameOf(cityId);
    if (name) remark(this.player, consolationsFor(name));
  }

  onAttacked(war: War, { id, siege }: WarCity): Message[] {
    return this.isCalledBy(war) ? alarm(siege!, war.nameOf(id)) : [];
  }

  onLost(war: War, siege: Siege): Message[] {
    if (!this.isCalledBy(war)) return [];
    const name = war.nameOf(siege.city);
    remark(this.player, lamentsFor(name));
    return [loss(siege, name, war.cities.get(siege.city)!.owner > 0)];
  }

  onHeld(war: War, siege: Siege): Message[] {
    return this.isCalledBy(war) ? [defence(siege, war.nameOf(siege.city))] : [];
  }

  onGained(war: War, { city }: Siege): Message[] {
    const { type, owner } = war.cities.get(city)!;
    const isCapital = type === GameConst.WARS_CITY_TYPE_DU && owner === this.legion;
    return this.isCalledBy(war) ? [gain(war.nameOf(city), isCapital)] : [];
  }

  onCapital(war: War, siege: Siege, isHere: boolean): void {
    if (!this.isCalledBy(war)) return;
    const { player } = this;
    const title = `攻克都城${war.nameOf(siege.city)}`;
    const words = `我军团${title}，全员获封【${honours.governors}】！<br/><br/>将士之功，记录在册：<br/>${honourRoll(war, siege)}`;
    this.earned.push(() =>
      isHere
        ? [sendReport(player, title, words), ...reward(player, capitalGains, rewardFor.capital)]
        : [sendGoods(player, title, words, capitalGains)],
    );
  }

  /** Whether the player is called to this war wherever he is. In other wars only those are told who look at them. */
  private isCalledBy(war: War): boolean {
    return war === this.nation.war && roleOf(this.player).attr.level >= warLevel;
  }

  /**
   * Lets comrades come to a city for which the player has called in the chat. Returns who comes; undefined if his
   * legion neither fights nor gathers there.
   */
  callTo(cityName: string): readonly number[] | undefined {
    const { war, commanders } = this.nation;
    const city = [...war.cities.values()].find(({ id }) => war.nameOf(id) === cityName);
    const helpers = city && commanders.callTo(this.legion, city);
    return helpers?.map(({ leader }) => leader.role_id);
  }

  /**
   * Gives the player his rewards as soon as he isn't in a fight. Their window waits by itself until it disturbs
   * nothing.
   */
  private payOut(): Message[] {
    return isInFight(this.player) ? [] : this.earned.splice(0).flatMap((pay) => pay());
  }

  frontOf(warType: number): Front | undefined {
    if (warType === MATCH_TYPE_WAR) return this.nation;
    if (warType === MATCH_TYPE_FAMILY_TRIAL_WAR) return this.trial ?? this.goOnTrial();
    return warType === MATCH_TYPE_KING_WAR ? this.gates : (this.abroad.get(warType) ?? this.goAbroad(warType));
  }

  /**
   * The war in which an army has to be revived: the one on whose land it stands, or else the one that the player looks
   * at.
   */
  frontOfArmy(army: Army, asked: Front): Front {
    const isHere = ({ war, teams }: Front) => teams === asked.teams && war.cities.has(army.city);
    return this.fronts.find(isHere) ?? asked;
  }

  private get fronts(): Front[] {
    return [this.nation, this.gates, ...this.abroad.values(), ...(this.trial ? [this.trial] : [])];
  }

  /** Brings the player's teams along if he has changed his legion: they leave the camps and fights of the old one. */
  follow(): void {
    const { legion } = this;
    if (this.trial && !this.trial.war.legions.has(legion)) this.trial = null;
    muster(this.nation.war, this.player);
    const isElsewhere = (army: Army) => army.legion !== legion;
    const moved = this.fronts.flatMap((front) =>
      front.teams.armies.filter(isElsewhere).map((army) => ({ front, army })),
    );
    for (const { front, army } of moved) {
      front.camps.leave(army);
      front.war.release(army);
      army.legion = legion;
      army.stand(0);
      front.war.told(army);
    }
  }

  /** Called when the player enters the game: returns what he has to know. */
  greet(): Message[] {
    // The player begins in his city, unless only his line was cut.
    if (!this.home?.isWatched) this.home = null;
    for (const { herald } of this.fronts) herald.greet();
    return this.news();
  }

  /** Brings all wars up to the present time, and returns what the player is told. */
  news(): Message[] {
    if (this.nation.teams.armies.some(({ legion }) => legion !== this.legion)) this.follow();
    const news = this.fronts.flatMap((front) => {
      front.goOn();
      return [...front.herald.take(), ...front.teams.recover()];
    });
    return [...news, ...this.payOut()];
  }
}

/**
 * The player's wars, made when he first needs them. The other armies are measured by his heroes as they are then, with
 * all that they wear.
 */
export const warriorOf = perPlayer((player) => {
  countPower(player);
  const warrior = new Warrior(player);
  known.set(player, warrior);
  return warrior;
});
const known = new WeakMap<Player, Warrior>();

/** The player's wars if there are any yet: asking for them doesn't begin one. */
export const knownWarrior = (player: Player): Warrior | undefined => known.get(player);

legionHelp.send = (player, city) => warriorOf(player).callTo(city);

type Answering<Request> = (front: Front, request: Request, warrior: Warrior, player: Player) => Answers;

/** Answers a request in a war, after bringing it up to date, together with the news since the last one. */
function answered<Request>(answer: Answering<Request>, warType: number, request: Request, player: Player): Answers {
  const warrior = warriorOf(player);
  const front = warrior.frontOf(warType);
  if (!front) return undefined;
  warrior.follow();
  front.look();
  return [...messagesIn(answer(front, request, warrior, player)), ...front.herald.take()];
}

/** For requests that name a war. */
export const inWar =
  <Request extends { readonly war_type: number }>(answer: Answering<Request>) =>
  (request: Request, player: Player): Answers =>
    answered(answer, request.war_type, request, player);

/** For requests that are about the national war. */
export const inNation =
  <Request>(answer: Answering<Request>) =>
  (request: Request, player: Player): Answers =>
    answered(answer, MATCH_TYPE_WAR, request, player);

/** The heroes of the player's first two teams. */
export function heroesAtWar(player: Player): p_hero[] {
  const { teams } = warriorOf(player).nation;
  const armies = teams.armies.toSorted((one, other) => one.team - other.team).slice(0, 2);
  const heroIds = armies.flatMap((army) => teams.heroesOf(army));
  return rosterOf(player).filter(({ hero_id }) => heroIds.includes(hero_id));
}
