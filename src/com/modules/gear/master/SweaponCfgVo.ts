import { ConfigManager } from '#core/config/ConfigManager';
import type { SweaponVo } from './SweaponVo.ts';

/** A divine weapon that there is, whether the player has it or not. */
export class SweaponCfgVo {
  readonly cfg: ConfigManager.cfg_sweapon;
  /** Null as long as the player hasn't got the weapon. */
  readonly sweaponVo: SweaponVo | null;

  constructor(cfg: ConfigManager.cfg_sweapon, own: SweaponVo | null) {
    this.cfg = cfg;
    this.sweaponVo = own;
  }

  get type_id(): number {
    return this.cfg.type_id;
  }

  get star(): number {
    return this.sweaponVo?.star ?? 1;
  }

  get stage(): number {
    return this.sweaponVo?.stage ?? 0;
  }

  /** The row of the weapon's star. Weapons that the player hasn't got show their first row. */
  get cfgStar(): ConfigManager.cfg_sweapon_star | undefined {
    return this.sweaponVo?.cfgStar ?? ConfigManager.cfg_sweaponStarZeroCache.get(this.type_id);
  }
}
