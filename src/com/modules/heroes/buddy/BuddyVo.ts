import type { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';

/** How far a fate has come. Lists show fates in the order of these numbers. */
export const FateState = { Ready: 0, Incomplete: 1, Active: 2 } as const;

/** A fate: heroes who belong together. A player who has all of them may activate it, once and for good. */
export class BuddyVo {
  readonly cfg: ConfigManager.cfg_buddy;
  readonly heroTypes: readonly number[];
  active = false;

  constructor(cfg: ConfigManager.cfg_buddy) {
    this.cfg = cfg;
    this.heroTypes = numberList(cfg.heroes);
  }

  get buddyId(): number {
    return this.cfg.id;
  }

  get color(): number {
    return this.cfg.color;
  }

  /** How many of its heroes the player has. */
  get acitiveNum(): number {
    return this.heroTypes.filter((typeId) => HeroDataCenter.instance.getHeroByTypeId(typeId)).length;
  }

  get difNum(): number {
    return this.heroTypes.length - this.acitiveNum;
  }

  get activetType(): number {
    if (this.active) return FateState.Active;
    return this.difNum === 0 ? FateState.Ready : FateState.Incomplete;
  }

  /** The attributes that the fate gives by now: none before it is active. */
  get attr(): FightAttrVO[] {
    return this.active ? FightAttrMgr.instance.parseAttrVo(this.cfg) : [];
  }
}

/** What can be activated comes first, then what lacks the fewest heroes. */
export function sortFates(fates: readonly BuddyVo[]): BuddyVo[] {
  return [...fates].sort(
    (a, b) => a.activetType - b.activetType || b.color - a.color || a.difNum - b.difNum || a.buddyId - b.buddyId,
  );
}
