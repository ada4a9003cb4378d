import { preloadFighter, preloadPlace } from '#battle/preloadFight';
import { ConfigManager } from '#core/config/ConfigManager';

/** Loads the place of the campaign's next fight and those who wait there, while the player still prepares for it. */
export function preloadPass({ guaji_monsters, scenename }: ConfigManager.cfg_main_battle): void {
  preloadPlace(scenename);
  for (const entry of guaji_monsters.split('|')) {
    const monster = ConfigManager.cfg_monsterCache.get(Number.parseInt(entry, 10));
    if (monster) preloadFighter(Number(monster.skin));
  }
}
