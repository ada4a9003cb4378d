import { ConfigManager } from '#core/config/ConfigManager';
import { SiegelordCityCfgVo, SiegelordOwner } from './SiegelordCityCfgVo.ts';

/** The whole power of a city, on its way to another city or fighting there. */
export interface Troop {
  readonly owner: number;
  readonly from: SiegelordCityCfgVo;
  readonly to: SiegelordCityCfgVo;
  readonly marchSeconds: number;
  /** How long the troop still marches. */
  secondsLeft: number;
  power: number;
}

const { PLAYER, ENEMY, NEUTRAL } = SiegelordOwner;

/** The numbers of a setting, joined by "|". For speeds they are points and seconds. */
const numbersOf = (setting: string) =>
  (ConfigManager.cfg_siegelord_miscCache.get(setting) ?? '').split('|').map(Number);

function perSecond(setting: string): number {
  const [points = 0, seconds = 1] = numbersOf(setting);
  return points / seconds;
}

function citiesOf(level: number): SiegelordCityCfgVo[] {
  const rows = [...(ConfigManager.cfg_siegelord_levelCache.get(level)?.values() ?? [])];
  return rows.flatMap((row) => {
    const type = ConfigManager.cfg_siegelord_city_typeCache.get(row.city_type);
    return type ? new SiegelordCityCfgVo(row, type) : [];
  });
}

/**
 * One game of a level, without any screen. Its owner calls `update`, hands over the player's moves, and draws the
 * cities and troops.
 */
export class SiegelordMgr {
  readonly cities: readonly SiegelordCityCfgVo[];
  /** Who has won; 0 as long as the game goes on. */
  result = 0;
  private readonly marching = new Set<Troop>();
  private readonly fighting = new Map<SiegelordCityCfgVo, Troop[]>();
  /** The enemy doesn't move before the player has done so. */
  private isEnemyAwake = false;
  private enemyRest = 0;

  private readonly speed = numbersOf('move_speed')[0];
  private readonly enemyPause = numbersOf('enemy_action_interval')[0];
  private readonly loss = perSecond('loss_speed');
  private readonly growth = new Map<number, number>([
    [PLAYER, perSecond('player_increase_speed')],
    [ENEMY, perSecond('enemy_increase_speed')],
  ]);

  constructor(level: number) {
    this.cities = citiesOf(level);
  }

  /** All troops, marching and fighting. */
  get troops(): Troop[] {
    return [...this.marching, ...[...this.fighting.values()].flat()];
  }

  update(seconds: number): void {
    if (this.result !== 0) return;
    this.result = this.checkResult();
    if (this.result !== 0) return;
    this.updateEnemy(seconds);
    this.updateMarches(seconds);
    this.updateFightSeq(seconds);
    this.updateIncrease(seconds);
  }

  /** Who has won, or 0. A side loses when it has neither a city nor a troop. */
  private checkResult(): number {
    const { cities, troops } = this;
    const isLeft = (side: number) =>
      cities.some(({ cur_owner }) => cur_owner === side) || troops.some(({ owner }) => owner === side);
    if (!isLeft(PLAYER)) return ENEMY;
    return isLeft(ENEMY) ? 0 : PLAYER;
  }

  // ---- moves ----

  /** The player's first move wakes the enemy, even if his city has nobody to send. */
  playerMove(from: SiegelordCityCfgVo, to: SiegelordCityCfgVo): void {
    this.operateCity(from, to, PLAYER);
    this.isEnemyAwake = true;
  }

  /** Sends the whole power of a city to another one. */
  private operateCity(from: SiegelordCityCfgVo, to: SiegelordCityCfgVo, owner: number): void {
    if (this.result !== 0 || from === to || from.cur_owner !== owner || from.wholePower === 0) return;
    const marchSeconds = this.wayOf(from, to);
    this.marching.add({ owner, from, to, marchSeconds, secondsLeft: marchSeconds, power: from.cur_power });
    from.cur_power = 0;
  }

  /** How many seconds a troop marches. */
  private wayOf(from: SiegelordCityCfgVo, to: SiegelordCityCfgVo): number {
    return Math.hypot(to.gate.x - from.gate.x, to.gate.y - from.gate.y) / this.speed;
  }

  private updateMarches(seconds: number): void {
    for (const troop of this.marching) {
      troop.secondsLeft -= seconds;
      if (troop.secondsLeft > 0) continue;
      this.marching.delete(troop);
      this.fighting.set(troop.to, [...(this.fighting.get(troop.to) ?? []), troop]);
    }
  }

  // ---- the enemy ----

  private updateEnemy(seconds: number): void {
    if (!this.isEnemyAwake) return;
    this.enemyRest -= seconds;
    if (this.enemyRest > 0) return;
    this.enemyRest = this.enemyPause;
    for (const from of this.heldBy(ENEMY)) {
      const to = this.getAtkTarCityData(from);
      if (!to) continue;
      this.operateCity(from, to, ENEMY);
      return;
    }
  }

  private heldBy(owner: number): SiegelordCityCfgVo[] {
    return this.cities.filter(({ cur_owner }) => cur_owner === owner);
  }

  /**
   * Whom the enemy attacks from one of his cities: free cities first, then the weakest of the player's that would fall.
   */
  private getAtkTarCityData(from: SiegelordCityCfgVo): SiegelordCityCfgVo | undefined {
    const free = this.heldBy(NEUTRAL).filter(({ wholePower }) => from.wholePower > wholePower);
    if (free.length > 0) return free.reduce((best, one) => (this.isBetter(one, best, from) ? one : best));
    const growth = this.growth.get(ENEMY)!;
    const beatable = this.heldBy(PLAYER).filter((city) => {
      return from.isFull || from.wholePower > Math.floor(city.cur_power + this.wayOf(from, city) * growth);
    });
    return beatable.sort((a, b) => a.cur_power - b.cur_power)[0];
  }

  private isBetter(one: SiegelordCityCfgVo, best: SiegelordCityCfgVo, from: SiegelordCityCfgVo): boolean {
    return one.cur_power < best.cur_power && this.wayOf(from, one) < this.wayOf(from, best);
  }

  // ---- fights and growth ----

  private updateFightSeq(seconds: number): void {
    const loss = seconds * this.loss;
    for (const [city, troops] of this.fighting) {
      for (const troop of troops) if (troop.power > 0) strike(city, troop, troops, loss);
      const left = troops.filter(({ power }) => power > 0);
      if (left.length > 0) this.fighting.set(city, left);
      else this.fighting.delete(city);
    }
  }

  /** Cities grow up to their limit. What has come from other cities above it stays. */
  private updateIncrease(seconds: number): void {
    for (const city of this.cities) {
      if (city.isFull || this.fighting.has(city)) continue;
      const growth = this.growth.get(city.cur_owner) ?? 0;
      city.cur_power = Math.min(city.cur_power + seconds * growth, city.row.power_limit);
    }
  }
}

/**
 * Lets a troop fight a city for a moment: both lose the same. If the city falls, the first troop with any power left
 * takes it, and others of its side join. If none is left, the city keeps its owner.
 */
function strike(city: SiegelordCityCfgVo, troop: Troop, troops: readonly Troop[], loss: number): void {
  if (troop.owner === city.cur_owner) {
    join(city, troop);
    return;
  }
  troop.power -= loss;
  city.cur_power -= loss;
  if (city.cur_power > 0) return;
  for (const one of troops) {
    if (one.power > 0 && (city.cur_power <= 0 || one.owner === city.cur_owner)) join(city, one);
  }
}

function join(city: SiegelordCityCfgVo, troop: Troop): void {
  city.cur_owner = troop.owner;
  city.cur_power += troop.power;
  troop.power = 0;
}
