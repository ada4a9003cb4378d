import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { TipsUtil } from '#ui/TipsUtil';
import { reviewed } from '../fight/resultButtons.ts';

/** A result was closed: the player goes back to the arena, unless he looks at the fight once more. */
export function backToArena(closeType?: string): void {
  if (closeType === reviewed) return;
  DispatchManager.dispatchEvent(ModuleCommand.TO_AUTO_FIGHT, [0]);
  TipsUtil.onceOpenUI(ModuleCommand.OPEN_ARENA_DIALOG);
}
