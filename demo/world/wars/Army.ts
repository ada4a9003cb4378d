import { type p_hero, p_hero_sm } from '#core/net/sharedRecords';
import type { Point } from '#engine/geom/Point';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import { hash } from '../../art/random.ts';
import { people } from '../../content/people.ts';
import { mostRevivals, teamSize } from './settings.ts';

/** Who commands an army. Guards and wandering hordes have captains without a role. */
export interface Leader {
  readonly role_id: number;
  readonly role_name: string;
  readonly head: number;
  readonly level: number;
}

/** Whom an army consists of. */
export interface Troops {
  readonly power: number;
  readonly heroes: readonly p_hero_sm[];
}

export interface March {
  readonly way: readonly Point[];
  readonly from: number;
  readonly to: number;
  readonly start: number;
  readonly end: number;
}

/** By how much something weakens an army, in hundredths of a percent. */
export interface Burden {
  readonly attack: number;
  readonly defence: number;
}

export const noBurden: Burden = { attack: 0, defence: 0 };

export class Army {
  readonly id: number;
  readonly leader: Leader;
  /** The number that its leader gives it. */
  readonly team: number;
  readonly troops: Troops;
  legion: number;
  status: number = WarCodes.WAR_TEAM_STATUS_IDLE;
  task: number = WarCodes.TYPE_NONE;
  /** Where it stands or was last; 0 for the legion's home. */
  city = 0;
  march: March | null = null;
  restsUntil = 0;
  /** When it was last beaten. */
  fellAt = 0;
  /** In the fight for its city. */
  revivals = 0;
  /** Beyond the usual. */
  moreRevivals = () => 0;
  wins = 0;
  /** What is left of it, in percent. */
  health = 100;
  /** A blessing may make it stronger, and let it rest less. */
  spirit = 1;
  restShare = 1;
  /** What the land of its legion costs it in a fight. */
  burden = noBurden;
  /** How long it marches, where others need 1. */
  marchShare = 1;
  /** Players lead their own. */
  isLedByServer = true;

  constructor(id: number, leader: Leader, team: number, legion: number, troops: Troops) {
    this.id = id;
    this.leader = leader;
    this.team = team;
    this.troops = troops;
    this.legion = legion;
  }

  /** Nobody's player leads it. */
  get isGuard(): boolean {
    return this.leader.role_id === 0;
  }

  get isFree(): boolean {
    const { WAR_TEAM_STATUS_IDLE, WAR_TEAM_STATUS_REVIV } = WarCodes;
    return this.status === WAR_TEAM_STATUS_IDLE || this.status === WAR_TEAM_STATUS_REVIV;
  }

  /** It can be told to go elsewhere, or to gather with others: also on its way. */
  get canTurn(): boolean {
    return this.isFree || this.status === WarCodes.WAR_TEAM_STATUS_WALK;
  }

  /** It waits in its legion's camp for any order. */
  get isInCamp(): boolean {
    return this.status === WarCodes.WAR_TEAM_STATUS_FML_CAMP && this.city === 0;
  }

  /** Its legion's officers may send it out: players lead their own, unless they leave them to the camp. */
  get isCallable(): boolean {
    return this.isInCamp || (this.isFree && this.isLedByServer);
  }

  /** It has come to a city, or is told what to do there. */
  stand(city: number, status: number = WarCodes.WAR_TEAM_STATUS_IDLE, task: number = WarCodes.TYPE_NONE): void {
    Object.assign(this, { city, status, task, march: null });
  }

  get mostRevivals(): number {
    return mostRevivals + this.moreRevivals();
  }

  /** A copy to try things out with: so it would begin a fight. */
  get atFullStrength(): Army {
    const copy = new Army(this.id, this.leader, this.team, this.legion, this.troops);
    return Object.assign(copy, { spirit: this.spirit, burden: this.burden });
  }

  /** Each victory tires it, in hundredths of a percent. */
  get weakness() {
    const { wins, burden } = this;
    return {
      atk_reduce: burden.attack + Math.min(5000, 500 * wins),
      dfs_reduce: burden.defence + Math.min(3000, 300 * wins),
    };
  }
}

/** Troops of heroes whom nobody has to know before somebody looks at them. */
export class Levy implements Troops {
  readonly power: number;
  private readonly level: number;
  private readonly seed: string;
  /** Who is known by name leads his own heroes. */
  private readonly own: (() => readonly p_hero[]) | undefined;
  private known: readonly p_hero_sm[] | null = null;

  constructor(power: number, level: number, seed: string, own?: () => readonly p_hero[]) {
    this.power = Math.round(power);
    this.level = level;
    this.seed = seed;
    this.own = own;
  }

  get heroes(): readonly p_hero_sm[] {
    this.known ??= this.muster();
    return this.known;
  }

  private muster(): p_hero_sm[] {
    const own = this.own?.() ?? [];
    return Array.from({ length: teamSize }, (_, place) => {
      const { type_id, level, star, stage } = own[place] ?? this.heroAt(place);
      const share = (1.25 - 0.1 * place) / teamSize;
      return new p_hero_sm({
        hero_id: place + 1,
        type_id,
        hero_type_id: type_id,
        level,
        star,
        stage,
        power: Math.round(this.power * share),
      });
    });
  }

  /** For leaders whom nobody knows. */
  private heroAt(place: number): Pick<p_hero, 'type_id' | 'level' | 'star' | 'stage'> {
    const { id: type_id } = people[(hash(this.seed) + 5 * place) % people.length];
    return { type_id, level: this.level, star: 5 - (place >> 1), stage: Math.floor(this.level / 10) };
  }
}
