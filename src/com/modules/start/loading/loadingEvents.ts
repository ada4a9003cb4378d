/*
 * Maps loading events to their argument types, which follow `SceneLoad` when it changes.
 */
import type { SceneLoad } from './FormalLoadingDialog.ts';

export interface LoadingEvents {
  OPEN_LOADING_DIALOG2: readonly [
    files: SceneLoad['files'],
    onProgress: SceneLoad['onProgress'],
    onComplete: SceneLoad['onComplete'],
    matchType?: number,
  ];
  CONFIG_FINISHED: null;
  /**
   * Null, as `LoadingDialog` dispatches it without an argument on closing.
   */
  PLOT_GAME_INFO: null;
}
