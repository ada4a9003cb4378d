/*
 * Draws one place of the maze and answers taps on it. `setPos` assigns the position and draws at
 * once; later calls of `refresh` read the node afresh from the data centre, so no copy of it is
 * kept here. Position 0 takes a path of its own through `showExit` and `leave`, while nodes go
 * through `showWhatWaits` and `enter`. A node must be drawn before it can be tapped, because
 * `enter` goes by the `isShowModel` that the last drawing left.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MazeItemUI } from '#res/maze/MazeItemUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { MainOpenTipsView } from '#ui/tips/MainOpenTipsView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { type MazeInfoVo, MazeNode, MazeStatus } from '../MazeInfoVo.ts';
import type { m_maze_start_toc } from '../mazeMessages.ts';
import { shatter } from './shatter.ts';

const exitType = 99;
/** Guards can be seen from this many rows away. */
const sight = 2;
const healingMs = 300;
/**
 * The slab stays within `reach` above and below its middle and moves by `speed` in each frame, so
 * a full way from -5 to 5 takes about 100 frames.
 */
const rock = { reach: 5, speed: 0.1 };
const maze = () => MazeDataCenter.instance;

/** A node of the maze, or the way out behind the last one. */
export class MazeItem extends MazeItemUI {
  /** The position of the node; 0 for the way out. */
  private position!: number;
  /** Somebody or something waits here, and a tap opens its dialog. */
  isShowModel!: boolean;
  private figure!: T8AnimationGrp;
  private rise!: number;

  protected override initData(): void {
    this.position = 0;
    this.isShowModel = false;
    this.rise = -rock.speed;
  }

  protected override initUI(): void {
    this.visible = false;
    this.figure = GameUtil.createT8AnimationGrpEmpty(this.herobox);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.MAZE_START_TOC, this, this.onStarted);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.clickbox, () => (this.position === 0 ? this.leave() : this.enter()));
  }

  private get node(): MazeInfoVo | undefined {
    return maze().mazeInfos.get(this.position);
  }

  setPos(pos: number): void {
    this.position = pos;
    // A random start between -5 and 5 keeps neighbouring slabs from floating in step.
    this.boby.y = (2 * Math.random() - 1) * rock.reach;
    this.refresh();
  }

  /** Lets the slab float up and down a little; runs with each frame. */
  setRockEffect(): void {
    // The turn comes before the move, so the slab never passes its reach. At 4.95 with a step of
    // 0.1 the sum would be 5.05; the step becomes -0.1 and the slab goes to 4.85.
    if (Math.abs(this.boby.y + this.rise) > rock.reach) this.rise = -this.rise;
    this.boby.y += this.rise;
  }

  /** Draws the node as the newest state has it. */
  refresh(): void {
    if (this.position === 0) {
      this.showExit();
      return;
    }
    const { node } = this;
    if (!node) return;
    if (node.isVanish) {
      // The slab breaks once, and only if it was on view: the next line hides `boby`, so later
      // refreshes skip this, and a node that had vanished before its first drawing shows no fall.
      // The pieces are added to the item itself and not to `boby`, so they stay in view while they
      // drop.
      if (this.visible && this.boby.visible) shatter(this);
      this.boby.visible = false;
    } else {
      this.boby.visible = true;
      this.showWhatWaits(node);
    }
    this.visible = true;
    this.light(node.status === MazeStatus.Entered || node.isFeasiblePage);
  }

  // ---- nodes ----

  private showWhatWaits(node: MazeInfoVo): void {
    const { isCurPos, status, mission_type, isGuard } = node;
    const { chose_spoils } = maze();
    const hasSpoils = isCurPos && chose_spoils.length > 0;
    // A node waits if the player isn't on it, it isn't done and it has a mission type. A guard
    // must be in sight as well.
    const isWaiting =
      !isCurPos && status !== MazeStatus.Done && mission_type !== 0 && (!isGuard || this.isInSight(node));
    const skin = isCurPos || isWaiting ? node.skeletonSkin : '';
    // The player's own figure on the current node doesn't count: without spoils to choose, a tap
    // there opens nothing.
    this.isShowModel = hasSpoils || isWaiting;
    this.herobox.visible = skin !== '';
    if (skin) GameUtil.getSkinByTypeId(Number(skin), this.figure, ESkeletonType.MODEL_ACTION);
    this.typeImg.visible = isWaiting && !skin;
    this.boxImg.visible = hasSpoils || (isWaiting && isGuard);
    if (this.isShowModel) this.typeImg.skin = this.boxImg.skin = node.skin;
    if (this.position === MazeDataCenter.lastPos) this.boast(isWaiting);
  }

  /** The last guard can be seen from everywhere. */
  private isInSight({ cfg }: MazeInfoVo): boolean {
    // Counts rows ahead of the player, with a missing row taken as 0. From row 5, a guard in row 7
    // is 2 away and shows; one in row 8 is too far, and one in row 4 gives -1 and lies behind.
    const distance = (cfg?.row ?? 0) - (maze().cfgInfoVo?.cfg?.row ?? 0);
    return this.position === MazeDataCenter.lastPos || (distance >= 0 && distance <= sight);
  }

  /** Near the end of a floor, its last guard says something. */
  private boast(isWaiting: boolean): void {
    const { lastPos } = MazeDataCenter;
    const lines = ConfigManager.modelDialog(PanelEventConstants.MAZE);
    // With a last position of 20, this holds at 18 and 19, but no longer at 20 itself.
    const isNear = maze().model_pos >= lastPos - 2 && maze().model_pos < lastPos;
    const line = isWaiting && isNear ? ArrayUtil.anyOf(lines) : undefined;
    if (line) MainOpenTipsView.addTip(this.boby, line.desc, 0, -this.width / 2 - 10, this.height - 55);
    else MainOpenTipsView.removeTip(this.boby);
  }

  private light(isLit: boolean): void {
    if (isLit) this.ShowEffect('taizi', this.lightBox, true);
    else this.lightBox.destroyChildren();
  }

  /** Opens the dialog of what waits here. */
  enter(): void {
    const { node } = this;
    if (!node || !this.isShowModel) return;
    // A tap that opens nothing has returned by now, so `seen` changes only when a dialog is about
    // to open.
    maze().seen = maze().situation;
    // The current node comes first, whatever its type, since it can get here only with spoils to
    // choose. Types that no branch names end in the cure dialog.
    if (node.isCurPos) this.dispatchEvent(ModuleCommand.OPEN_CHOOSE_SPOILS_DIALOG);
    else if (node.isGuard) this.dispatchEvent(ModuleCommand.OPEN_MAZE_BOSS_INFO_DIALOG, node);
    else if (node.mission_type === MazeNode.pub) this.dispatchEvent(ModuleCommand.OPEN_MAZE_PUB_DIALOG, node);
    else if (node.mission_type === MazeNode.merchant) {
      this.dispatchEvent(ModuleCommand.OPEN_MAZE_MERCHANT_DIALOG, node);
    } else this.dispatchEvent(ModuleCommand.OPEN_MAZE_CURE_DIALOG, node);
  }

  /**
   * Each item listens for this message, so the position has to pick out the one where the player
   * has started.
   */
  private onStarted({ pos }: m_maze_start_toc): void {
    const type = this.node?.mission_type;
    const isHealing = type === MazeNode.cure || type === MazeNode.herbs;
    if (pos !== this.position || !isHealing) return;
    // The new state draws the player's figure here: the light follows when it stands.
    this.timer.once(healingMs, this, () => this.ShowEffect('chixuhuixue_buff_1', this.herobox));
  }

  // ---- the way out ----

  private showExit(): void {
    const { is_fetch, is_finish, mazeInfos, cur_floor, isHard, isHardOpen } = maze();
    const isOpen = mazeInfos.get(MazeDataCenter.lastPos)?.status === MazeStatus.Done;
    this.visible = !is_finish;
    this.herobox.visible = this.boxImg.visible = false;
    this.typeImg.visible = !is_fetch;
    this.typeImg.skin = `maze/img_type_${exitType}.png`;
    // This must run before the effects below. Once the reward is fetched it empties `lightBox`, so
    // repeated refreshes don't pile up portals; if it ran last, it would remove the portal just
    // added.
    this.light(isOpen && !is_fetch);
    if (is_fetch) this.ShowEffect('chuansongmen', this.lightBox, true, 0, -50);
    if (!is_fetch || cur_floor < MazeDataCenter.lastFloor || isHard) return;
    // Behind the last floor lies the hard maze, with a lock until the player has its level.
    this.ShowEffect('tongyong_guilian', this.lightBox, true, 0, -60).scale(0.7);
    this.boxImg.visible = !isHardOpen;
    this.boxImg.skin = 'common/city_lock.png';
  }

  private leave(): void {
    // A tap does what the state of the floor allows: nothing once the maze is finished, the next
    // floor or the hard maze after the fetch, the fetch itself when the player stands on the last
    // node, and before that a preview of the reward.
    const { is_fetch, is_finish, model_pos, cur_floor, floor_reward } = maze();
    if (is_finish) return;
    if (is_fetch) {
      if (cur_floor < MazeDataCenter.lastFloor) askToGoOn(this, '是否前往下一层？');
      else goToHardMaze(this);
    } else if (model_pos === MazeDataCenter.lastPos) maze().m_maze_fetch_tos_req();
    else this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [GoodsVO.GetPItemToVos(floor_reward)]);
  }
}

/** Asks as long as the maze is open: the next day has another one. */
function askToGoOn(exit: MazeItem, text: string): void {
  const goOn = () => maze().m_maze_pass_tos_req(false);
  TipsUtil.showDialog(exit, text, '提 示', goOn, { about: () => maze().cur_floor });
}

/**
 * The way into the hard maze uses the same request as the way to the next floor. While it is
 * locked, the dialog has just an OK button and no action, so nothing is sent.
 */
function goToHardMaze(exit: MazeItem): void {
  const name = ColorUtil.GetColorHtml('困难模式', ColorUtil.RED);
  if (maze().isHardOpen) askToGoOn(exit, `是否前往${name}平定中原?`);
  else {
    const text = `主公等级${MiscConst.hard_level_limit}级后，开启${name}平定中原`;
    TipsUtil.showDialog(exit, text, '提 示', null, { btnType: TipsUtil.TYPE_OK });
  }
}
