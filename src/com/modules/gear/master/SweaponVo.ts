import { ConfigManager } from '#core/config/ConfigManager';
import type { p_sweapon } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';

/** A divine weapon of the player's, or of another one. */
export class SweaponVo {
  /** The weapon as the server last told it. */
  sweapon: p_sweapon;
  /** Stands for a weapon that nobody has yet. */
  readonly islock: boolean;
  readonly isMy: boolean;

  constructor(sweapon: p_sweapon, { islock = false, isMy = true } = {}) {
    this.sweapon = sweapon;
    this.islock = islock;
    this.isMy = isMy;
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

  get cfg(): ConfigManager.cfg_sweapon | undefined {
    return ConfigManager.cfg_sweaponCache.get(this.typeId);
  }

  get cfgStar(): ConfigManager.cfg_sweapon_star | undefined {
    return ConfigManager.getSweaponStar(this.typeId, this.star);
  }

  /** What the weapon gives by its star, and by the stones that raise the same. */
  get attributes(): FightAttrVO[] {
    const own = FightAttrMgr.instance.parseAttrVo(this.cfgStar);
    const stones = this.sweapon.stone_attrs.filter(({ key }) => own.some(({ code }) => code === key));
    return [...own, ...FightAttrMgr.instance.parseAttrKV(stones)];
  }

  /** The weapon's quality. */
  get color(): number {
    return (this.cfgStar && ConfigManager.cfg_itemCache.get(this.typeId)?.color) ?? ColorUtil.QUALITY_PURPLE;
  }
}
