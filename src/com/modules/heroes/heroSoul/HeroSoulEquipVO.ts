import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero_soul, p_hero_soul_slot } from '#core/net/sharedRecords';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { HeroSoulSkillVO } from './HeroSoulSkillVO.ts';

/** How cells show a war soul. */
export interface HeroSoulEquipShowVO {
  /** Whether the soul belongs to a hero of the player, who may work on it. */
  readonly isMyHeroAndShowOperateBtn?: boolean;
  readonly isShowName?: boolean;
}

/** The skill of the first soul stays as it is. */
export const lastingSlot = 1;

/** One of a hero's places for war souls, with the soul in it once the place is unlocked. */
export class HeroSoulEquipVO {
  readonly heroTypeId: number;
  /** The id of the player's hero; 0 for heroes of other players. */
  readonly myHeroId: number;
  /** The number of the place, from 1. */
  readonly slotIndex: number;
  readonly kind: number;
  readonly isUnlock: boolean;
  readonly slotInfo: p_hero_soul_slot | null;
  private skill: HeroSoulSkillVO | null = null;

  constructor(heroTypeId: number, slotIndex: number, kind: number, record: p_hero_soul | null, myHeroId = 0) {
    this.heroTypeId = heroTypeId;
    this.myHeroId = myHeroId;
    this.slotIndex = slotIndex;
    this.kind = kind;
    this.isUnlock = record?.unlock_list.includes(slotIndex) ?? false;
    this.slotInfo = record?.soul_slots.find(({ slot }) => slot === slotIndex) ?? null;
  }

  get level(): number {
    return this.slotInfo?.level ?? 0;
  }

  get star(): number {
    return this.slotInfo?.star ?? 0;
  }

  get cfgHero(): ConfigManager.cfg_hero_base | undefined {
    return ConfigManager.cfg_hero_baseCache.get(this.heroTypeId);
  }

  get cfgHeroSoul(): ConfigManager.cfg_hero_soul2 | undefined {
    return ConfigManager.get_cfg_hero_soul2(this.slotIndex, this.cfgHero?.career ?? 0);
  }

  get cfgHeroSoulLevel(): ConfigManager.cfg_hero_soul2_level | undefined {
    return ConfigManager.get_cfg_hero_soul2_level(this.slotIndex, this.level);
  }

  get cfgHeroSoulStar(): ConfigManager.cfg_hero_soul2_star | undefined {
    return ConfigManager.get_cfg_hero_soul2_star(this.slotIndex, this.star);
  }

  get skillVo(): HeroSoulSkillVO {
    this.skill ??= this.createNewSkillVo;
    return this.skill;
  }

  get createNewSkillVo(): HeroSoulSkillVO {
    const { slotInfo } = this;
    if (!this.isUnlock || !slotInfo) return new HeroSoulSkillVO();
    return Object.assign(new HeroSoulSkillVO(), {
      isUnlock: true,
      skillId: slotInfo.skill_id,
      skillLevel: slotInfo.star,
    });
  }

  /** The attributes that the soul gives its hero. */
  get getEquipBaseAttr(): FightAttrVO[] {
    if (!this.isUnlock) return [];
    return FightAttrMgr.instance.parseAttrVo(this.cfgHeroSoulLevel).sort((a, b) => a.sort - b.sort);
  }
}
