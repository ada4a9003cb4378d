/*
 * Presents one node of the maze as a healer or as herbs, and asks the server for its help when the
 * player accepts. onOpen keeps the node, and accept reads its position and status from that field
 * later. The status decides twice: in onOpen it picks the wording of btnSure, and in accept it
 * picks which requests go out.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { textColor } from '#core/util/palette';
import { MazeCureDialogUI } from '#res/maze/MazeCureDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { GameUtil } from '#ui/GameUtil';
import { leaveOnceDone } from '../leaveOnceDone.ts';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { type MazeInfoVo, MazeNode, MazeStatus } from '../MazeInfoVo.ts';

const figureScale = 1.3;

/** A healer, or herbs: both help the player's heroes once. */
export class MazeCureDialog extends MazeCureDialogUI {
  private node!: MazeInfoVo;

  protected override initData(): void {
    this.resName = [UrlConfig.MAZE, UrlConfig.getResUIUrl('maze', 'cure.jpg')];
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc, 20, textColor.onPaper, 10, 'center');
  }

  protected override addEvent(): void {
    // Hands over a function instead of the node, so that the node of the latest onOpen counts.
    leaveOnceDone(this, () => this.node);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCannel, () => this.close());
    this.addOnClick(this, this.btnSure, this.accept);
  }

  override onOpen(node: MazeInfoVo): void {
    this.node = node;
    const isHealer = node.mission_type === MazeNode.cure;
    const isAhead = node.status === MazeStatus.Ahead;
    this.titleTxt.text = isHealer ? '医 者' : '药 草';
    this.htmlDesc.innerHTML = isHealer
      ? '随机复活一名已经阵亡的武将，如果无人阵亡，那么血量最低的武将恢复至满血'
      : '使用后所有存活武将恢复<font color="#2f7d35">50%</font>生命';
    this.btnSure.label = isAhead ? '前 往' : '使 用';
    this.lblSure.visible = isAhead;
    this.imgCure.visible = !isHealer;
    this.imgCure.skin = node.skin;
    // Herbs are complete with the still picture. A healer has that picture hidden and gets an
    // animated figure in boxCure instead.
    if (!isHealer) return;
    const healer = GameUtil.createT8AnimationGrpEmpty(this.boxCure, 0, 0, figureScale);
    GameUtil.getSkinByTypeId(Number(node.skeletonSkin), healer, ESkeletonType.MODEL_ACTION);
  }

  /** At a node that the player can reach now, going there and using the help is one step. */
  private accept(): void {
    const { instance: maze } = MazeDataCenter;
    const { pos, status, isFeasiblePage } = this.node;
    // An Ahead node with isFeasiblePage set sends both requests, and the one to go there must
    // precede the one to start. Without isFeasiblePage it sends just the first. An Entered node
    // sends just the start, and the dialog isn't closed here.
    if (status === MazeStatus.Ahead) maze.m_maze_chose_tos_req(pos);
    if (status === MazeStatus.Entered || isFeasiblePage) maze.m_maze_start_tos_req(pos, 0, true);
    if (status === MazeStatus.Ahead) this.close();
  }
}
