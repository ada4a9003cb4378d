/*
 * Shows what a merchant sells at one node, and lets the player go to him or give him up. The node
 * from onOpen serves mainly for its position: Refresh uses that to fetch the current state from
 * the shared mazeInfos, so calling it again brings the offers up to date. The status decides which
 * of two pairs of buttons is visible.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { MazeMerchantDialogUI } from '#res/maze/MazeMerchantDialogUI';
import { UIList } from '#ui/lists/UIList';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { type MazeInfoVo, MazeStatus } from '../MazeInfoVo.ts';
import { MazeMerchantItem } from '../view/MazeMerchantItem.ts';

/** A merchant. He sells until the player goes on. */
export class MazeMerchantDialog extends MazeMerchantDialogUI {
  private node!: MazeInfoVo;
  private offers!: UIList<MazeMerchantItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.MAZE, UrlConfig.getResUIUrl('maze', 'merchant.jpg')];
  }

  protected override initUI(): void {
    this.offers = UIList.SetUIList(this, this.listBox, MazeMerchantItem, null, false);
    this.offers.SetSpace(9, 0);
    this.listBox.visible = GlobalConfig.showRecharge;
  }

  protected override addEvent(): void {
    // The player has left the merchant, but the answer was lost with the line.
    this.addEventListener(ModuleCommand.UPDATE_MAZE_INFO, this, () => {
      if (MazeDataCenter.instance.isDone(this.node.pos)) this.close();
    });
  }

  protected override addClick(): void {
    const { instance: maze } = MazeDataCenter;
    this.addOnClick(this, this.btnCannel, () => this.close());
    this.addOnClick(this, this.btnSure, () => {
      maze.m_maze_chose_tos_req(this.node.pos);
      this.close();
    });
    this.addOnClick(this, this.fangQiBtn, () => {
      // The last argument is false here, whereas accepting a healer's help or hiring a hero sends
      // true.
      maze.m_maze_start_tos_req(this.node.pos, 0, false);
      this.close();
    });
  }

  override onOpen(node: MazeInfoVo): void {
    this.node = node;
    this.Refresh();
  }

  /** Takes the node from the newest state, where sold offers are gone. */
  protected override Refresh(): void {
    // The node from onOpen stands in if the shared map has no entry at this position.
    const node = MazeDataCenter.instance.mazeInfos.get(this.node.pos) ?? this.node;
    const isAhead = node.status === MazeStatus.Ahead;
    // Ahead of the player, the buttons are btnCannel and btnSure. Otherwise fangQiBtn and closeBtn
    // take their place.
    this.btnCannel.visible = this.btnSure.visible = isAhead;
    this.fangQiBtn.visible = this.closeBtn.visible = !isAhead;
    this.offers.parameter = node;
    this.offers.array = node.info.shop_list;
    // Also shown when the list itself is hidden, even if the merchant has offers.
    this.emptyTxt.visible = !this.listBox.visible || node.info.shop_list.length === 0;
  }
}
