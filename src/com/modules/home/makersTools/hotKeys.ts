import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { isMakersBuild } from './CmdDataCenter.ts';
import { FileLists } from './reportResources.ts';

/** What each key raises, perhaps with data. */
type Keys = Readonly<Record<string, readonly [event: EventName, data?: unknown]>>;

const debugKeys: Keys = {
  L: [ModuleCommand.OPEN_XING_TU_DIALOG],
  M: [ModuleCommand.OPEN_DAILY_MISSION_DIALOG],
  C: [ModuleCommand.OPEN_CHAT_DIALOG],
  N: [ModuleCommand.OPEN_TRAVEL_DIALOG],
  U: [ModuleCommand.OPEN_FORGE_DIALOG],
  E: [ModuleCommand.OPEN_MASTER_EQUIP_DIALOG],
  A: [ModuleCommand.OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG],
  T: [ModuleCommand.OPEN_TEST_DIALOG],
  S: [ModuleCommand.TEST_RES],
  D: [ModuleCommand.TEST_RES, FileLists.AS_LOADED],
  F: [ModuleCommand.TEST_RES, FileLists.BY_NAME],
};
const toolKeys: Keys = {
  Q: [ModuleCommand.OPEN_TEST_INFO_DIALOG],
  G: [ModuleCommand.OPEN_CMD_DIALOG],
  V: [ModuleCommand.OPEN_CCT_DIALOG],
};
const toolPlatforms: readonly string[] = ['debug', 'release', 'testwx'];

const keys = (): Keys => ({
  ...(GlobalConfig.IsDebug ? debugKeys : {}),
  ...(toolPlatforms.includes(GlobalConfig.PlatName) ? toolKeys : {}),
});

/** Raises the event of a key. What is typed into a text field isn't meant, nor are the browser's own shortcuts. */
function onKey({ target, keyCode, ctrlKey, altKey }: StageEvent): void {
  const isMeant = target === engine.stage && !ctrlKey && !altKey;
  const raised = isMeant ? keys()[String.fromCharCode(keyCode)] : undefined;
  if (raised) DispatchManager.dispatchEvent(...raised);
}

/**
 * Lets makers open screens by single keys on desktops. Players who have their right to the tools from the server have
 * no keys.
 */
export function startHotKeys(): void {
  engine.stage.off(EventType.KEY_DOWN, null, onKey);
  if (GlobalConfig.isNormalPC && isMakersBuild()) engine.stage.on(EventType.KEY_DOWN, null, onKey);
}
