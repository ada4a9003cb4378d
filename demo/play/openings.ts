/** Opens the dialogs of the client in the demo world by the names of their events. */
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { CityDialog } from '#modules/home/city/CityDialog';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { Player } from '../server/World.ts';
import { roleOf } from '../world/role.ts';
import { sampleFor } from './sampleFor.ts';
import { withItems } from './withItems.ts';

type Opening = keyof typeof ModuleCommand;

/** The names of all events that open a dialog and have a listener. */
export function openEvents(): string[] {
  const names = Object.keys(ModuleCommand) as Opening[];
  return names.filter((name) => /^OPEN_.*_DIALOG$/.test(name) && DispatchManager.hasListener(ModuleCommand[name]));
}

/** The player for whom samples are made: with the id and the power of the one on the screen. */
function onlooker(): Player {
  const player = new Player('sample', roleState.myRoleID || 1);
  Object.assign(roleOf(player).attr, { power: DataCenter.myPower });
  return player;
}

/** Opens a dialog by the name of its event. Without data, it gets its sample. */
export const openDialog = (name: string, data?: unknown): void => preparedOpening(name, data)();

/**
 * Makes the sample first, and returns the function that opens the dialog: a sample may take long, as with a whole
 * battle.
 */
function preparedOpening(name: string, data?: unknown): () => void {
  const event: EventName = ModuleCommand[name as Opening];
  if (!DispatchManager.hasListener(event)) throw new Error(`No controller registers a dialog for ${name}`);
  const param = data === undefined ? sampleFor(event, onlooker()) : withItems(data);
  return () => DispatchManager.dispatchEvent(event, param);
}

const pollMs = 10;

/** Measures how long dialogs take to open, in ms; 0 for those that can't be opened. */
export async function timeOpenings(names: readonly string[]): Promise<[name: string, ms: number][]> {
  const times: [string, number][] = [];
  for (const name of names) {
    try {
      // The first opening also loads pictures and data, and doesn't count.
      openDialog(name);
      do await new Promise((resolve) => setTimeout(resolve, pollMs));
      while (loader.isLoading);
      closeDialogs();
      times.push([name, timeOpening(name)]);
    } catch {
      closeDialogs();
      times.push([name, 0]);
    }
  }
  return times;
}

/** The shortest time of several openings. */
function timeOpening(name: string): number {
  const times = Array.from({ length: 4 }, () => {
    const open = preparedOpening(name);
    const start = performance.now();
    open();
    engine.stage.step();
    const time = performance.now() - start;
    closeDialogs();
    engine.stage.step();
    return time;
  });
  return Math.min(...times.slice(1));
}

/** The dialogs that lie above the city. */
export const openDialogs = () =>
  dialogs.children.filter((child) => child instanceof Dialog && !(child instanceof CityDialog));

export const isAnyOpen = () => openDialogs().some(({ visible }) => visible);

/** Closes everything above the city, and ends a guide that may have begun. */
export function closeDialogs(): void {
  GuideMgr.ins.clear();
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GUIDE_GIRL_DIALOG);
  for (const dialog of openDialogs() as Dialog[]) dialog.close(Dialog.CLOSE);
  // Fights can't be closed like other dialogs.
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_FIGHT_DIALOG);
  DispatchManager.dispatchEvent(ModuleCommand.ON_MAIN_TAB_CHANGER, MainIconConst.TAB_CITY);
}
