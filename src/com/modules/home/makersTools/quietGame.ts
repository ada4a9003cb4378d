/*
 * Remembers which tools are open and derives the state of chat and guides from that on each call.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';

/**
 * Held by name: a tool reported twice counts once, and closing one of two leaves the game quiet.
 */
const open = new Set<string>();

/** The chat and the guides stay away while any tool is open. */
export function quietGame(tool: string, isOpen: boolean): void {
  if (isOpen) open.add(tool);
  else open.delete(tool);
  const isQuiet = open.size > 0;
  DispatchManager.dispatchEvent(ModuleCommand.EVENT_MENU_CHAT_VIEW_VISIBLE, !isQuiet);
  GuideMgr.ins.isHideGirl = isQuiet;
  GuideMgr.ins.setHideGuideUI(isOpen, tool);
  GuideConst.isCmd = isQuiet;
}
