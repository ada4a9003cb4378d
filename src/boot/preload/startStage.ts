import { startBrowserStage } from '#engine/platform/browserStage';
import { startMiniGameStage } from '#engine/platform/miniGame/miniGameStage';
import { PixiRenderer } from '#engine/render/PixiRenderer';
import { miniGameHost } from '../miniGame/miniGameHost.ts';
import type { StageStart } from './PMain.ts';

/** Mini-games have a screen of their own instead of a page. */
export const startStage: StageStart = (width, height) => {
  const game = miniGameHost();
  return game ? startMiniGameStage(game.api, width, height, PixiRenderer.create) : startBrowserStage(width, height);
};
