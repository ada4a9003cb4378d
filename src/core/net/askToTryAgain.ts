import { hooks } from '../hooks.ts';

/** Nothing has come of the player's press, as there was no line. */
export const askToTryAgain = (): void => hooks.tips.showTips('网络不给力，请重试');
