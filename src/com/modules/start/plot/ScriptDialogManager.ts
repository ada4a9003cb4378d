import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_chapter_dialog } from '#core/config/tables/guides';
import { EventType } from '#engine/core/EventType';
import type { Handler } from '#engine/core/Handler';
import { ScriptDialog } from './ScriptDialog.ts';

/** Opens the scripts of the campaign's story. Conditions: 1 a city that has opened, 2 a pass reached, 3 a chapter. */
export class ScriptDialogManager {
  /** Opens a script. If there is none with this id, nothing opens, and the handler doesn't run. */
  static openScriptDialog(scriptId: number, onClose: Handler | null = null): ScriptDialog | null {
    if (!ConfigManager.cfg_chapter_scriptCache.has(scriptId)) return null;
    const dialog = new ScriptDialog(scriptId);
    if (onClose) dialog.once(EventType.CLOSE, onClose, onClose.run);
    dialog.open(false);
    return dialog;
  }

  static getCfgScriptDialog(conditionType: number, param: number): cfg_chapter_dialog | undefined {
    return ConfigManager.getCfgChapterDialog(conditionType, param);
  }
}
