import type { ConfigManager } from '#core/config/ConfigManager';
import { Point } from '#engine/geom/Point';

/** Who holds a city or sends a troop. A game's result is one of the first two. */
export const SiegelordOwner = { PLAYER: 1, ENEMY: 2, NEUTRAL: 3 } as const;

/** How far to the left of a city its troops stand. */
const besideCity = 20;

/** A city of a level, as it stands in the game. */
export class SiegelordCityCfgVo {
  readonly row: ConfigManager.cfg_siegelord_level;
  readonly type: ConfigManager.cfg_siegelord_city_type;
  /** Where troops leave and arrive, on the map. */
  readonly gate: Point;
  cur_owner: number;
  /** Below 0 only while the fall of the city is being worked out. */
  cur_power: number;

  constructor(row: ConfigManager.cfg_siegelord_level, type: ConfigManager.cfg_siegelord_city_type) {
    this.row = row;
    this.type = type;
    this.gate = new Point(row.area_x + row.city_x - besideCity, row.area_y + row.city_y + type.height);
    // Tables have other codes for cities that nobody holds.
    const { PLAYER, ENEMY, NEUTRAL } = SiegelordOwner;
    this.cur_owner = row.owner === PLAYER || row.owner === ENEMY ? row.owner : NEUTRAL;
    this.cur_power = row.inital_power;
  }

  /** Whether the city has stopped growing. */
  get isFull(): boolean {
    return this.cur_power >= this.row.power_limit;
  }

  /** The power as whole troops: so much is shown, and can be sent. */
  get wholePower(): number {
    return Math.max(0, Math.floor(this.cur_power));
  }
}
