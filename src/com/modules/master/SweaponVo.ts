/*
 * Wraps the server's record of a weapon and looks up its table rows by type and star.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_sweapon } from '#core/net/sharedRecords';

/** A divine weapon of the player's. */
export class SweaponVo {
  /** As the server last said. */
  sweapon: p_sweapon;

  constructor(sweapon: p_sweapon) {
    this.sweapon = sweapon;
  }

  get typeId(): number {
    return this.sweapon.type_id;
  }

  get star(): number {
    return this.sweapon.star;
  }

  get stage(): number {
    return this.sweapon.stage;
  }

  /**
   * Read afresh through the current record, so replacing sweapon is enough to keep holders of this
   * object up to date.
   */
  get cfg(): ConfigManager.cfg_sweapon | undefined {
    return ConfigManager.cfg_sweaponCache.get(this.typeId);
  }

  get cfgStar(): ConfigManager.cfg_sweapon_star | undefined {
    return ConfigManager.getSweaponStar(this.typeId, this.star);
  }
}
