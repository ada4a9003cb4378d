import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { Dialog } from '#engine/ui/Dialog';
import type { BaseDialog } from './BaseDialog.ts';

/** The screen that lies over another tab, whose own screens are out of sight meanwhile. */
let hiding: BaseDialog | null = null;

/** Puts a tab's screen between the bars of the main screen. Returns false when it lies over another tab instead. */
export function takeMainPlace(screen: BaseDialog, tab: number): boolean {
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_LAST_OPEN_MAIN);
  screen.zOrder = LayerManager.STAGE_ZORDE_BOTTOM;
  const isTab = hooks.menu.selectedTab() === tab;
  if (!isTab && !GlobalConfig.isYeGame) {
    screen._visible_ = true;
    hiding = screen;
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_ALL_UI, true);
  }
  return isTab;
}

/** To be called before such a screen closes. What it has hidden comes back, whoever closes it. */
export function leaveMainPlace(screen: BaseDialog, closeType?: string): void {
  const hasHidden = screen === hiding;
  if (hasHidden) hiding = null;
  if (closeType || hasHidden) DispatchManager.dispatchEvent(ModuleCommand.HIDE_ALL_UI, false);
  if (closeType === Dialog.CLOSE && GlobalConfig.isYeGame) {
    // Shows the tab again in whose place the screen stood.
    DispatchManager.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, hooks.menu.selectedTab());
  }
}

/** Leads back from a map to the tab that it was entered from. In wide pages that may lie over the city or the campaign. */
export function returnToTab(): void {
  const { selectedTab, openTab } = hooks.menu;
  for (const tab of new Set([selectedTab(), openTab()])) {
    DispatchManager.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
  }
}
