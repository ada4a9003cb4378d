import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GuideConst } from '../guide/GuideConst.ts';
import { GuideMgr } from '../guide/GuideMgr.ts';

/** The chat and the guides stay away while a tool is open. */
export function quietGame(tool: string, isQuiet: boolean): void {
  DispatchManager.dispatchEvent(ModuleCommand.EVENT_MENU_CHAT_VIEW_VISIBLE, !isQuiet);
  GuideMgr.ins.isHideGirl = isQuiet;
  GuideMgr.ins.setHideGuideUI(isQuiet, tool);
  GuideConst.isCmd = isQuiet;
}
