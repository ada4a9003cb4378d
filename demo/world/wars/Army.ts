import { type p_hero, p_hero_sm } from '#core/net/sharedRecords';
import type { Point } from '#engine/geom/Point';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import { hash } from '../../art/random.ts';
import { people } from '../../content/people.ts';
import { mostRevivals, teamSize } from './settings.ts';

/** Who leads an army. The captains of guards and hordes are no players: their `role_id` is 0. */
export interface Leader {
  readonly role_id: number;
  readonly role_name: string;
  readonly head: number;
  readonly level: number;
}

/** The heroes of an army. */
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

const noMore = () => 0;

export class Army {
  readonly id: number;
  readonly leader: Leader;
  /** Which of its leader's teams it is. */
  readonly team: number;
  readonly troops: Troops;
  legion: number;
  status: number = WarCodes.WAR_TEAM_STATUS_IDLE;
  task: number = WarCodes.TYPE_NONE;
  /** The city where it stands, or stood before it set out; 0 for its legion's home. */
  city = 0;
  march: March | null = null;
  restsUntil = 0;
  /** When it was last beaten. */
  fellAt = 0;
  /** How often it was revived in the fight for its city. */
  revivals = 0;
  /** How many revivals its leader's post adds to the usual ones. */
  moreRevivals = noMore;
  wins = 0;
  /** How much of its strength is left, in percent. */
  health = 100;
  /** By how much a blessing makes it stronger. */
  spirit = 1;
  restShare = 1;
  /** How much the many cities of its legion weaken it in a fight. */
  burden = noBurden;
  /** How long its marches take, as a share of the usual time. */
  marchShare = 1;
  /** Whether the server decides where it goes. Players lead their own armies. */
  isLedByServer = true;

  constructor(id: number, leader: Leader, team: number, legion: number, troops: Troops) {
    this.id = id;
    this.leader = leader;
    this.team = team;
    this.troops = troops;
    this.legion = legion;
  }

  /** Whether it belongs to a city or a horde, and not to a player. */
  get isGuard(): boolean {
    return this.leader.role_id === 0;
  }

  get isFree(): boolean {
    const { WAR_TEAM_STATUS_IDLE, WAR_TEAM_STATUS_REVIV } = WarCodes;
    return this.status === WAR_TEAM_STATUS_IDLE || this.status === WAR_TEAM_STATUS_REVIV;
  }

  /** Whether it can be told to go elsewhere, or to gather with others. It can also on its way. */
  get canTurn(): boolean {
    return this.isFree || this.status === WarCodes.WAR_TEAM_STATUS_WALK;
  }

  /** Whether it waits in its legion's camp for an order of the officers. */
  get isInCamp(): boolean {
    return this.status === WarCodes.WAR_TEAM_STATUS_FML_CAMP && this.city === 0;
  }

  /**
   * Whether the officers of its legion may send it out. A player's own armies are theirs only if he has sent them to
   * the camp.
   */
  get isCallable(): boolean {
    return this.isInCamp || (this.isFree && this.isLedByServer);
  }

  /** Ends its march, and places it in a city. */
  stand(city: number, status: number = WarCodes.WAR_TEAM_STATUS_IDLE, task: number = WarCodes.TYPE_NONE): void {
    Object.assign(this, { city, status, task, march: null });
  }

  get mostRevivals(): number {
    return mostRevivals + this.moreRevivals();
  }

  /** A fresh copy, to find out who would win a fight without changing the army itself. */
  get atFullStrength(): Army {
    const copy = new Army(this.id, this.leader, this.team, this.legion, this.troops);
    return Object.assign(copy, { spirit: this.spirit, burden: this.burden });
  }

  /** By how much its attack and defence are lowered, in hundredths of a percent: each victory tires it. */
  get weakness() {
    const { wins, burden } = this;
    return {
      atk_reduce: burden.attack + Math.min(5000, 500 * wins),
      dfs_reduce: burden.defence + Math.min(3000, 300 * wins),
    };
  }
}

/** Heroes who are only chosen when somebody looks at them: most armies are never looked at. */
export class Levy implements Troops {
  readonly power: number;
  private readonly level: number;
  private readonly seed: string;
  /** The heroes of a leader who is known by name; others get any. */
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

  /** A hero for a leader who has none of his own. */
  private heroAt(place: number): Pick<p_hero, 'type_id' | 'level' | 'star' | 'stage'> {
    const { id: type_id } = people[(hash(this.seed) + 5 * place) % people.length];
    return { type_id, level: this.level, star: 5 - (place >> 1), stage: Math.floor(this.level / 10) };
  }
}
