import type { DialogManager } from './DialogManager.ts';

/** The dialog layer of the current stage. */
export let dialogs: DialogManager;

export function setDialogs(layer: DialogManager): void {
  dialogs = layer;
}
