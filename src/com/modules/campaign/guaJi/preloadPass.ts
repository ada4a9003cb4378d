import { preloadFighter, preloadPlace } from '#battle/preloadFight';
import { ConfigManager } from '#core/config/ConfigManager';
import { loader } from '#engine/io/Loader';
import { pictures } from '#engine/resource/pictures';
import { isNamed, pictureOf } from '#modules/start/guide/stepContent';
import { filesOfBoss } from '../fight/filesOfBoss.ts';

/** The type of scripts that follow a won pass. */
const passWon = 2;

/**
 * Loads what the campaign's next fight needs while the player still prepares for it: the place, the enemies, the boss's
 * introduction, and those who speak in its stories.
 */
export function preloadPass(pass: ConfigManager.cfg_main_battle): void {
  preloadPlace(pass.scenename);
  for (const figure of holdersOf(pass)) preloadFighter(figure);
  if (pass.hero_id > 0) loader.load(filesOfBoss(pass.hero_id));
  for (const skin of new Set(speakersOf(pass))) pictures.load(skin, preloadPass, () => {});
}

/** The figures of those who hold a pass. */
export function holdersOf({ guaji_monsters }: ConfigManager.cfg_main_battle): number[] {
  const monsters = guaji_monsters
    .split('|')
    .map((entry) => ConfigManager.cfg_monsterCache.get(Number.parseInt(entry, 10)));
  return monsters.flatMap((monster) => (monster ? Number(monster.skin) : []));
}

function speakersOf({ id, guide }: ConfigManager.cfg_main_battle): string[] {
  const talks = guide.flatMap(([talk]) => ConfigManager.cfg_guide_helperCache.get(talk) ?? []);
  const script = ConfigManager.getCfgChapterDialog(passWon, id)?.script_id ?? 0;
  const lines = [...talks, ...(ConfigManager.cfg_chapter_scriptCache.get(script) ?? [])];
  return lines.flatMap(({ pic }) => (isNamed(pic) ? pictureOf(pic) : []));
}
