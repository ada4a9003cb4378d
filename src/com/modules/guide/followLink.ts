import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GameUtil } from '#ui/GameUtil';

const openPanel = 'open_panel:';

/** Follows a link in what the guide says, "open_panel:" with a system's id. What covers the panel closes. */
export function followLink(link: string): void {
  const target = link.replace('event:', '');
  if (!target.startsWith(openPanel)) return;
  GameUtil.gotoSystemPanel(target.slice(openPanel.length));
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_LETTER_ALL_DIALOG);
}
