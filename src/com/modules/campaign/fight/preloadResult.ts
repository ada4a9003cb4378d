import { LayerManager } from '#core/LayerManager';
import { ResManager } from '#core/ResManager';
import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { bestFighterOf } from './statistics.ts';

const stepMs = 500;

/**
 * Loads what the result shows, such as the portrait of the best fighter, while the player still watches the fight. Files
 * for the fight itself come first.
 */
export function preloadResult(matchType: number): void {
  engine.timer.once(stepMs, preloadResult, loadWhenFree, [matchType]);
}

function loadWhenFree(matchType: number): void {
  if (!LayerManager.runningFight(matchType)) return;
  if (!ResManager.checkIsFreeNet()) preloadResult(matchType);
  else {
    const best = filesOfHero(bestFighterOf(matchType)?.heroType ?? 0);
    loader.load([UrlConfig.FIGHT_SUCC_RES, UrlConfig.FIGHT_FAIL_RES, ...best]);
  }
}
