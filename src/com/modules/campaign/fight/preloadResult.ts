import { LayerManager } from '#core/LayerManager';
import { ResManager } from '#core/ResManager';
import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { bestFighterOf } from './statistics.ts';

const stepMs = 500;

/**
 * A victory shows its best fighter. His portrait comes while the fight is still watched, after all that the fight itself
 * needs: at its end nobody waits for it.
 */
export function preloadResult(matchType: number): void {
  engine.timer.once(stepMs, preloadResult, loadWhenFree, [matchType]);
}

function loadWhenFree(matchType: number): void {
  if (!LayerManager.runningFight(matchType)) return;
  if (!ResManager.checkIsFreeNet()) preloadResult(matchType);
  else loader.load([UrlConfig.FIGHT_SUCC_RES, ...filesOfHero(bestFighterOf(matchType)?.heroType ?? 0)]);
}
