import { WarCodes } from '#modules/wars/wars/WarCodes';
import type { Player } from '../../server/World.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { isOfficer, legionLevels } from '../legion/legions.ts';
import { now } from '../time.ts';
import { noBurden } from './Army.ts';
import { Camps } from './Camps.ts';
import { Commanders } from './Commanders.ts';
import { capital, county, home, king, pass } from './cityTypes.ts';
import { Herald, type Reader } from './Herald.ts';
import { gates, nation } from './lands.ts';
import { renew } from './muster.ts';
import type { OwnTeams } from './OwnTeams.ts';
import type { WarRules } from './Realm.ts';
import { familyList } from './records.ts';
import { burdenOfGates, gateQuota, teamSize, yieldOf } from './settings.ts';
import { War } from './War.ts';

const guards = new Map<number, number>([
  [pass, 5],
  [county, 8],
  [capital, 16],
]);
const isSafe = (cityType: number) => cityType === king || cityType === home;

/** The cell of a legion's level that says how many cities of a type it may hold. */
function capCell(cityType: number): `war_city_${1 | 2 | 3}` {
  if (cityType === capital) return 'war_city_3';
  return cityType === county ? 'war_city_2' : 'war_city_1';
}

const wanderers = { names: ['黄巾军', '南蛮', '匈奴', '山越'], share: 0.06 };

export const nationalWar: WarRules = {
  land: nation,
  guardsOf: (cityType) => guards.get(cityType) ?? 0,
  mostCities(legionLevel, cityType) {
    const row = legionLevels.find(({ level }) => level === legionLevel);
    return Number(row?.[capCell(cityType)]?.split('|')?.[1] ?? 0);
  },
  comradesShare: 0.5,
  needsRally: (cityType) => cityType === capital,
  isSafe,
  hold: 3600,
  calm: 240,
  settling: 600,
  warning: 120,
  // Long enough for the player to come and watch after he has heard that his teams fight.
  ownDuels: 5,
  guardRest: 300,
  hordes: wanderers,
  yieldOf,
};

export const kingWar: WarRules = {
  land: gates,
  guardsOf: (cityType) => (isSafe(cityType) ? 0 : 4),
  mostCities: () => gateQuota,
  needsRally: () => false,
  isSafe,
  hordes: wanderers,
  yieldOf,
  burdens: { ofCities: burdenOfGates, ofLonelyCity: noBurden },
};

/** How many seconds pass between two decisions of the legions, while the player looks on and while he doesn't. */
const pace = { watched: 5, alone: 150 };
/**
 * How many seconds after his last request a player counts as looking on. If his teams march or fight, he counts so for
 * longer; and if he has done nothing else since, for longest.
 */
const attention = { usual: 90, forTeams: 240, inSilence: 600 };
const inTheField: readonly number[] = [
  WarCodes.WAR_TEAM_STATUS_WALK,
  WarCodes.WAR_TEAM_STATUS_FIGHT,
  WarCodes.WAR_TEAM_STATUS_DEAD,
];

/** One war for one player: the war itself, the commanders of its legions, and the herald who tells him of it. */
export class Front {
  readonly war: War;
  readonly herald: Herald;
  readonly camps: Camps;
  readonly commanders: Commanders;
  /** Whether the war goes on. In a truce nobody attacks. */
  isFought: boolean;
  /** At night, marches cost twice as much stamina. */
  isNight = false;
  /** The player's teams. The national war and the war for the throne share them. */
  private ownTeams!: OwnTeams;
  private readonly player: Player;
  private lookedAt = Number.NEGATIVE_INFINITY;
  /** How much he had done in the game when he last looked at this war. */
  private deedsThen = 0;

  constructor(rules: WarRules, player: Player, reader: Reader, isFought: boolean) {
    this.player = player;
    this.isFought = isFought;
    this.herald = new Herald(reader);
    const best = rosterOf(player).slice(0, teamSize);
    const might = best.reduce((sum, { power }) => sum + power, 0);
    this.war = new War(rules, 'three kingdoms', might, now(), this.herald);
    this.war.readersLegion = () => reader.legion;
    this.herald.war = this.war;
    this.war.watchedCity = () => (this.herald.watched > 0 && this.isBeforeHim ? this.herald.watched : 0);
    this.camps = new Camps(this.war);
    const paceNow = () =>
      this.war.dice.between(0.6, 1.4) * (rules.patience ?? 1) * (this.isWatched ? pace.watched : pace.alone);
    this.commanders = new Commanders(this.war, this.camps, paceNow, () => reader.legion);
    this.commanders.isPlayerOfficer = () => isOfficer(player);
    this.commanders.chosenCity = () => (this.isWatched ? this.herald.chosenCity : 0);
  }

  get teams(): OwnTeams {
    return this.ownTeams;
  }

  set teams(teams: OwnTeams) {
    this.ownTeams = teams;
    this.herald.teams = teams;
    this.commanders.volunteers = () => (teams.answerCalls ? teams.armies.filter(({ isFree }) => isFree) : []);
  }

  get isWatched(): boolean {
    const isAwaiting = this.ownTeams.armies.some(({ status }) => inTheField.includes(status));
    return now() < this.lookedAt + (isAwaiting ? attention.forTeams : attention.usual);
  }

  /**
   * Whether the player may still have the map before him, though he asks for nothing: he has done nothing else since.
   */
  get isBeforeHim(): boolean {
    const hasGone = this.player.deeds > this.deedsThen || now() >= this.lookedAt + attention.inSilence;
    return this.isWatched || !hasGone;
  }

  /** Called when the player asks for something in this war: if he was away, the legions begin to decide faster. */
  look(): void {
    const wasWatched = this.isWatched;
    const wasLongAway = now() >= this.lookedAt + attention.inSilence;
    // First brings the war up to date as if he weren't there: he finds what has happened on the map, and isn't told of
    // it.
    this.goOn();
    this.lookedAt = now();
    this.deedsThen = this.player.deeds;
    this.herald.isHeard = this.herald.isFollowed = true;
    // Nobody attacks his legion before he has looked around.
    if (wasLongAway) this.war.calm();
    if (!wasWatched && this.isFought && !this.war.rules.levelOf) this.commanders.lead();
  }

  begin(): void {
    this.isFought = true;
    this.commanders.lead();
  }

  rest(): void {
    this.isFought = false;
    this.commanders.rest();
  }

  goOn(until = now()): void {
    this.herald.isHeard = this.isWatched;
    this.herald.isFollowed = this.isBeforeHim;
    if (renew(this.war, this.player)) this.herald.tell(familyList(this));
    this.war.advance(until);
  }
}
