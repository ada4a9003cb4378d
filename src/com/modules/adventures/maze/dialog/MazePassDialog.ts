import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { MazePassDialogUI } from '#res/maze/MazePassDialogUI';
import { MazeDataCenter } from '../MazeDataCenter.ts';

/** Tells that the last floor of the maze is done. After the normal maze, the hard one can be entered from here. */
export class MazePassDialog extends MazePassDialogUI {
  protected override initUI(): void {
    this.isTopDialog = true;
    this.topIns.clickTipsIcon.visible = false;
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addEvent(): void {
    // The player has gone on already, but the answer was lost with the line.
    this.addEventListener(ModuleCommand.UPDATE_MAZE_INFO, this, () => {
      if (!MazeDataCenter.instance.is_fetch) this.close();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.hardCloseBtn, () => this.close());
    this.addOnClick(this, this.goHardBtn, () => {
      MazeDataCenter.instance.m_maze_pass_tos_req(false);
      this.close();
    });
  }

  override onOpen(): void {
    const { isHard } = MazeDataCenter.instance;
    this.topIns.setTitleIcon('reward_title_1048.png');
    this.boxHardMode.visible = isHard;
    this.boxNormalMode.visible = this.goHardBtn.visible = !isHard;
    if (isHard) this.hardCloseBtn.centerX = 0;
  }
}
