import { ConfigManager } from '#core/config/ConfigManager';

/** Table cells with fewer characters than this are no real descriptions. */
const shortestDescription = 3;

/** The talents of a type that there is something to say about, each with the big stage that opens it. */
export function talentsOf(heroTypeId: number): ConfigManager.cfg_hero_stage_talent[] {
  const set = ConfigManager.cfg_hero_baseCache.get(heroTypeId)?.stage_talent_id ?? 0;
  const talents = ConfigManager.cfg_hero_stage_talentCache.get(set) ?? [];
  return talents.filter(({ desc_1 }) => desc_1.length >= shortestDescription);
}
