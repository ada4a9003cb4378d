import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { MazeDataCenter } from './MazeDataCenter.ts';
import type { MazeInfoVo } from './MazeInfoVo.ts';
import type { m_maze_start_toc } from './mazeMessages.ts';

/** Closes the dialog of a node as soon as the player has done with the node. */
export function leaveOnceDone(dialog: BaseDialog, nodeOf: () => MazeInfoVo): void {
  // The answer for another node may come late, when the player looks at this one already.
  dialog.addEventListener(ModuleCommand.MAZE_START_TOC, dialog, ({ pos }: m_maze_start_toc) => {
    if (pos === nodeOf().pos) dialog.close();
  });
  // The answer for this one may be lost with the line: then the next state tells that the node is done.
  dialog.addEventListener(ModuleCommand.UPDATE_MAZE_INFO, dialog, () => {
    if (MazeDataCenter.instance.isDone(nodeOf().pos)) dialog.close();
  });
}
