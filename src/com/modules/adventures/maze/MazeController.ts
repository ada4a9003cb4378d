import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import { engine } from '#engine/Engine';
import { Dialog } from '#engine/ui/Dialog';
import { lineUpVariants } from '#modules/heroes/lineUp/LineUpEditors';
import { SocketCommand } from '#modules/SocketCommand';
import type { AlertDialog } from '#ui/dialogs/AlertDialog';
import { askWhenOpen } from '#ui/dialogs/askWhenOpen';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { LineUpMazeDialog } from './dialog/LineUpMazeDialog.ts';
import { MazeDataCenter } from './MazeDataCenter.ts';
import type {
  m_maze_auto_sweep_toc,
  m_maze_fetch_toc,
  m_maze_hero_toc,
  m_maze_info_toc,
  m_maze_start_toc,
} from './mazeMessages.ts';

const dialogs = lateDialogs(() => import('./dialogs.ts'));
lineUpVariants.set(GameConst.MATCH_TYPE_MAZE, LineUpMazeDialog);

const maze = () => MazeDataCenter.instance;
/** With this parameter the maze opens even when one of its fights still goes on. */
const inAnyCase = 1;

/** Keeps the maze as the server tells it, and opens its screens. */
export class MazeController extends BaseController {
  /** The last fight was lost, and the player hasn't been asked yet what shall become of its rewards. */
  private isDefeatNew = false;
  private question: AlertDialog | null = null;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_MAZE_DIALOG, this, this.openMaze);
    this.registerDialog(dialogs.MazeFightDialog, command.OPEN_MAZE_BOSS_INFO_DIALOG);
    this.registerDialog(dialogs.MazeCureDialog, command.OPEN_MAZE_CURE_DIALOG);
    this.registerDialog(dialogs.MazePubDialog, command.OPEN_MAZE_PUB_DIALOG);
    this.registerDialog(dialogs.MazeMerchantDialog, command.OPEN_MAZE_MERCHANT_DIALOG);
    this.registerDialog(dialogs.MazeHeroDialog, command.OPEN_MAZE_HERO_DIALOG);
    this.registerDialog(dialogs.MazeSpoilsDialog, command.OPEN_SPOILS_DIALOG);
    this.registerDialog(dialogs.MazeChooseSpoilsDialog, command.OPEN_CHOOSE_SPOILS_DIALOG);
    this.registerDialog(dialogs.MazePassDialog, command.OPEN_MAZE_PASS_DIALOG);
    this.registerDialog(dialogs.MazeChooseDiffucultDialog, command.OPEN_MAZE_CHOOSE_DIFFUCULT_DIALOG);
    this.registerDialog(dialogs.MazeSweepDialog, command.OPEN_MAZE_SWEEP_DIALOG);
    this.addEventListener(command.CHANGE_DAY, this, this.onNewDay);
    // The defeat's own screen may hear of the event later than this controller: the question waits until it has opened.
    this.addEventListener(command.MAZE_SAVE_FIGHT, this, () => engine.later.add(this, this.askAboutDefeat));
    keepCounted(this, () => maze().checkRedPoint());
    askWhenOpen(this, PanelEventConstants.MAZE, () => maze().m_maze_hero_tos_req());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.MAZE_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.MAZE_START, this.onStarted);
    this.addSocketListener(SocketCommand.MAZE_HERO, this.onHeroes);
    this.addSocketListener(SocketCommand.MAZE_FETCH, this.onFetched);
    this.addSocketListener(SocketCommand.MAZE_AUTO_SWEEP, this.onSwept);
    this.addSocketListener(SocketCommand.MAZE_MONSTER, (answer) => {
      this.dispatchEvent(ModuleCommand.UPDATE_MAZE_FIGHT_INFO, answer);
    });
    this.addSocketListener(SocketCommand.MAZE_PUB, (answer) => {
      maze().setMazeHeroListDefaultSkillLevel(answer.maze_hero_list);
      this.dispatchEvent(ModuleCommand.MAZE_PUB_TOC, answer);
    });
    this.addSocketListener(SocketCommand.MAZE_SPOILS, ({ id }) => {
      TipsUtil.showTips('恭喜获得战利品');
      this.dispatchEvent(ModuleCommand.SELECT_MAZE_SPOILS_TOC, id);
    });
    this.addSocketListener(SocketCommand.MAZE_USE_ITEM, ({ free_use_times }) => {
      maze().free_use_times = free_use_times;
      this.dispatchEvent(ModuleCommand.UPDATE_MAZE_USE_POTION_INFO);
    });
    this.addSocketListener(SocketCommand.MAZE_FIGHT_RESULT, ({ is_success }) => {
      this.isDefeatNew = !is_success && !maze().isFightOutdated;
    });
  }

  // ---- screens ----

  /** Opens the maze, or leads back to a fight in it that the player has left. */
  private openMaze(param?: number | PanelLink): void {
    if (param !== inAnyCase && LayerManager.rebackFight(GameConst.MATCH_TYPE_MAZE)) return;
    this.openDialog(dialogs.MazeDialog, null, { isModal: false });
  }

  /**
   * Each day brings a new maze: closes all screens of the old one, and the question about its last defeat. The new one
   * opens when the player has finished what he does above it.
   */
  private onNewDay(): void {
    const wasOpen = this.hasOpen(dialogs.MazeDialog);
    maze().chose_spoils = [];
    for (const dialog of Object.values(dialogs)) this.closeDialog(dialog);
    this.isDefeatNew = false;
    this.question?.close(Dialog.CANCEL);
    PopUpWindows.removePopUpWindowVO(ModuleCommand.OPEN_MAZE_PASS_DIALOG);
    if (wasOpen) doings.unasked(() => this.dispatchEvent(ModuleCommand.OPEN_MAZE_DIALOG));
  }

  /** Asks only once for each defeat: the event comes again when the player looks at the fight once more. */
  private askAboutDefeat(): void {
    if (!this.isDefeatNew) return;
    this.isDefeatNew = false;
    const save = (isSaved: boolean) => () => maze().m_maze_save_fight_tos_req(isSaved);
    const options = { cancelCall: save(true) };
    this.question = TipsUtil.showDialog(this, '是否放弃本次战斗奖励，进行重新挑战？', '提 示', save(false), options);
  }

  // ---- what the server says ----

  private onInfo(info: m_maze_info_toc): void {
    maze().setMazeInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_MAZE_INFO);
  }

  private onStarted(answer: m_maze_start_toc): void {
    this.dispatchEvent(ModuleCommand.MAZE_START_TOC, answer);
    const type = maze().mazeInfos.get(answer.pos)?.mission_type;
    const { TYPE_PUB, TYPE_CURE, TYPE_HERBS } = MazeDataCenter;
    if (type === TYPE_PUB) TipsUtil.showTips('租赁成功');
    else if (type === TYPE_CURE || type === TYPE_HERBS) {
      TipsUtil.showTips(answer.is_relive === 1 ? '成功复活一名武将' : '武将回血成功');
    }
  }

  private onHeroes({ maze_hero_list, hero_hp_list }: m_maze_hero_toc): void {
    Object.assign(maze(), { maze_hero_list, hero_hp_list });
    this.dispatchEvent(ModuleCommand.UPDATE_MAZE_HERO_INFO);
  }

  /** Floors before the last one need nothing here: the next state brings the new floor. */
  private onFetched({ cur_floor }: m_maze_fetch_toc): void {
    if (cur_floor < MazeDataCenter.lastFloor) return;
    maze().setFetched();
    if (maze().isHardOpen) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_MAZE_PASS_DIALOG);
    this.dispatchEvent(ModuleCommand.UPDATE_MAZE_INFO);
  }

  private onSwept(answer: m_maze_auto_sweep_toc): void {
    maze().isSweep = answer.rewards.length > 0;
    if (maze().isSweep) this.dispatchEvent(ModuleCommand.OPEN_MAZE_SWEEP_DIALOG, answer);
    else TipsUtil.showTips('自动讨伐失败，请手动挑战');
  }
}
