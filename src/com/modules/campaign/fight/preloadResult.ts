import { LayerManager } from '#core/LayerManager';
import { ResManager } from '#core/ResManager';
import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { bestFighterOf } from './statistics.ts';

const stepMs = 500;

/**
 * Loads the portrait of the best fighter, which the victory shows, while the player still watches the fight. Files for the
 * fight itself come first.
 */
export function preloadResult(matchType: number): void {
  engine.timer.once(stepMs, preloadResult, loadWhenFree, [matchType]);
}

function loadWhenFree(matchType: number): void {
  if (!LayerManager.runningFight(matchType)) return;
  if (!ResManager.checkIsFreeNet()) preloadResult(matchType);
  else loader.load([UrlConfig.FIGHT_SUCC_RES, ...filesOfHero(bestFighterOf(matchType)?.heroType ?? 0)]);
}
