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

/** All that somebody listens to. */
export function openEvents(): string[] {
  const names = Object.keys(ModuleCommand) as Opening[];
  return names.filter((name) => /^OPEN_.*_DIALOG$/.test(name) && DispatchManager.hasListener(ModuleCommand[name]));
}

/** Samples call the player by the name that he reads above, and know how strong he is. */
function onlooker(): Player {
  const player = new Player('sample', roleState.myRoleID || 1);
  Object.assign(roleOf(player).attr, { power: DataCenter.myPower });
  return player;
}

/** Without data, a dialog opens with its sample. */
export const openDialog = (name: string, data?: unknown): void => preparedOpening(name, data)();

/** The sample is there already when the opening begins: a server may have fought a battle for it. */
function preparedOpening(name: string, data?: unknown): () => void {
  const event: EventName = ModuleCommand[name as Opening];
  if (!DispatchManager.hasListener(event)) throw new Error(`No controller registers a dialog for ${name}`);
  const param = data === undefined ? sampleFor(event, onlooker()) : withItems(data);
  return () => DispatchManager.dispatchEvent(event, param);
}

const pollMs = 10;

/** How long the client works until each dialog is there, in ms. What fails to open takes no time. */
export async function timeOpenings(names: readonly string[]): Promise<[name: string, ms: number][]> {
  const times: [string, number][] = [];
  for (const name of names) {
    try {
      // The first time brings pictures and data.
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

/** The best of some openings after the first. */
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

/** All that lie over the city. */
export const openDialogs = () =>
  dialogs.children.filter((child) => child instanceof Dialog && !(child instanceof CityDialog));

export const isAnyOpen = () => openDialogs().some(({ visible }) => visible);

/** Back to the city, without a guide that has begun on the way. */
export function closeDialogs(): void {
  GuideMgr.ins.clear();
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GUIDE_GIRL_DIALOG);
  for (const dialog of openDialogs() as Dialog[]) dialog.close(Dialog.CLOSE);
  // Fights only close when they end.
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_FIGHT_DIALOG);
  DispatchManager.dispatchEvent(ModuleCommand.ON_MAIN_TAB_CHANGER, MainIconConst.TAB_CITY);
}
