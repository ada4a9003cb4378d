import { numbersFrom } from '#core/config/cells';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { doings } from '#core/net/Doings';
import { roleState, secondsUntil } from '#core/roleState';
import { isCovered, isOnTop, screenInFront } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { Tween } from '#engine/core/Tween';
import type { Button } from '#engine/ui/Button';
import { SocketCommand } from '#modules/SocketCommand';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { hasOneKeySweep, showOneKeySweep } from '#modules/shop/payment/sweepPrivilege';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { MazeDialogUI } from '#res/maze/MazeDialogUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MainOpenTipsView } from '#ui/tips/MainOpenTipsView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import type { MazeItem } from '../view/MazeItem.ts';
import { MazeChooseSpoilsDialog } from './MazeChooseSpoilsDialog.ts';
import { MazeCureDialog } from './MazeCureDialog.ts';
import { MazeFightDialog } from './MazeFightDialog.ts';
import { MazeMerchantDialog } from './MazeMerchantDialog.ts';
import { MazePubDialog } from './MazePubDialog.ts';

const { MAZE } = PanelEventConstants;
/** The setting that remembers that the player has used the potion's button once. */
const potionKey = String(MAZE);
const countdownMs = 334;
/** This long after news of the maze, the dialog of the player's node opens by itself, until the node is done. */
const leadMs = 800;
/** The space between the upper edge and the player's node after scrolling. */
const margin = 200;
const pulse = { delay: 800, scale: 1.2, ms: 100 };

const nodeDialogs = [MazeFightDialog, MazeCureDialog, MazePubDialog, MazeMerchantDialog, MazeChooseSpoilsDialog];
const isAtNode = () => nodeDialogs.some((type) => screenInFront() instanceof type);

/** The maze: its nodes on the way down, and what helps on it. */
export class MazeDialog extends MazeDialogUI {
  /** Where the player stood when the floor was drawn last. */
  private drawn = { floor: 0, pos: 0 };
  private items: MazeItem[] = [];

  protected override initData(): void {
    this.resName = [UrlConfig.MAZE, groundOf(MazeDataCenter.instance.isHard)];
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.timer.loop(countdownMs, this, this.countDown);
    this.timer.frameLoop(1, this, () => {
      for (const item of this.items) item.setRockEffect();
    });
    // Whoever comes into the maze is led to his node.
    MazeDataCenter.instance.seen = '';
    MazeDataCenter.instance.m_maze_hero_tos_req();
  }

  protected override addEvent(): void {
    const command = ModuleCommand;
    this.addEventListener(command.SELECT_MAZE_SPOILS_TOC, this, () => {
      this.timer.once(pulse.delay, this, this.pulse);
    });
    this.addEventListener(command.UPDATE_MAZE_HERO_INFO, this, this.hintAtPotion);
    this.addEventListener(command.UPDATE_MAZE_INFO, this, () => this.timer.once(leadMs, this, this.leadOn));
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    const { instance: maze } = MazeDataCenter;
    this.addGuidedClick(this.yaoShuiBtn, () => {
      SettingDataCenter.instance.m_role_setting_tos(potionKey, roleState.serverTimeSeconds);
      SettingDataCenter.instance.updateSetting(potionKey, roleState.serverTimeSeconds);
      MainOpenTipsView.removeTip(this.yaoShuiBtn);
      this.dispatchEvent(command.OPEN_MAZE_HERO_DIALOG, 1);
    });
    this.addGuidedClick(this.wuJianBtn, () => this.dispatchEvent(command.OPEN_MAZE_HERO_DIALOG, 0));
    this.addGuidedClick(this.awardBtn, () => this.dispatchEvent(command.OPEN_SPOILS_DIALOG));
    this.addOnClick(this, this.btnRentHero, () => this.dispatchEvent(command.OPEN_RENT_HERO_DIALOG));
    this.addOnClick(this, this.oneKeySweepBtn, () => askForSweep(() => maze.m_maze_auto_sweep_tos()));
  }

  /** Does nothing while a guide leads the player through the maze. */
  private addGuidedClick(button: Button, act: () => void): void {
    this.addOnClick(this, button, () => {
      if (GuideConst.isMazeGuide) TipsUtil.showTips('请按指引操作!');
      else act();
    });
  }

  override onOpen(): void {
    const { instance: maze } = MazeDataCenter;
    // The result of a sweep opens only here: if the player looks at something else, it waits.
    doings.waitFor(this, SocketCommand.MAZE_AUTO_SWEEP);
    maze.m_maze_info_tos_req();
    this.showDot();
    // After a fight the board is there at once. That of a maze that has ended isn't shown: the answer brings the new
    // one.
    if (maze.end_time > roleState.serverTimeSeconds) this.Refresh();
  }

  // ---- the board ----

  protected override Refresh(): void {
    const { instance: maze } = MazeDataCenter;
    // Before the server's first answer there is nothing to draw.
    if (maze.cur_floor === 0) return;
    if (this.items.length === 0) this.setUp(maze.gridMaxCount);
    else for (const item of this.items) item.refresh();
    this.showFloor();
    showOneKeySweep(this.oneKeySweepBtn, MAZE, PaymentDataCenter.MAZE_ONE_KEY);
    this.showDot();
  }

  private setUp(count: number): void {
    const nodes = numbersFrom(1, count).map((number) => this.itemAt(number));
    this.items = [...nodes, this.boxItem].filter((item) => item !== null);
    for (const [index, item] of this.items.entries()) item.setPos(item === this.boxItem ? 0 : index + 1);
  }

  private itemAt(pos: number): MazeItem | null {
    return this.itemBox.getChildByName(`item${pos}`) as MazeItem | null;
  }

  private showFloor(): void {
    const { cur_floor, cur_pos, isHard, is_finish } = MazeDataCenter.instance;
    const here = this.itemAt(cur_pos)?.y ?? 0;
    const { floor, pos } = this.drawn;
    if (cur_floor !== floor || (cur_pos !== pos && !this.isInSight(here))) {
      this.panel.scrollTo(0, Math.max(0, here - margin));
    }
    this.drawn = { floor: cur_floor, pos: cur_pos };
    this.titleTxt.text = `平定中原${isHard ? '困难' : '普通'}模式 第${StringUtil.numberToCN(cur_floor)}层`;
    this.setBgimgSkin(groundOf(isHard));
    // Mist covers the way that the player has come.
    this.bgMask.skin = UrlConfig.getResUIUrl('maze', `bg_mask_${isHard ? 2 : 1}.png`);
    this.bgMask.height = Math.max(10, here + 60);
    this.imgFinish.visible = is_finish;
    this.countDown();
  }

  /** Whether a node is in sight, together with those that follow it. */
  private isInSight(y: number): boolean {
    const top = this.panel.vScrollBar.value;
    return y >= top && y + 2 * margin <= top + this.panel.height;
  }

  private countDown(): void {
    const { end_time } = MazeDataCenter.instance;
    const left = secondsUntil(end_time);
    this.timeTxt.text = `重置倒计时：${DateUtil.GetHMS(left)}`;
  }

  /**
   * Opens the dialog of the player's node by itself, once for each situation: the server is also asked anew whenever he
   * comes back from another page. Not while he is on that page, or looks at a sweep.
   */
  private leadOn(): void {
    const { instance: maze } = MazeDataCenter;
    if (maze.situation === maze.seen) return;
    // Whoever closes the dialog of a node has done with it.
    if (isAtNode()) maze.seen = maze.situation;
    // A fight that the player has asked for before doesn't begin by itself when he comes back.
    else if (isCovered(this) || maze.isSweep) maze.battleState = null;
    else if (isOnTop(this)) this.itemAt(maze.cur_pos)?.enter();
    // A result or a reward lies over the board.
    else this.timer.once(leadMs, this, this.leadOn);
  }

  // ---- buttons ----

  private showDot(): void {
    this.SetRedPoint(this.btnRentHero, RedPointMgr.ins.getRedNum(MAZE) > 0, 62, 0);
  }

  /** Points at the potion when several heroes are dead, and the player has never opened it. */
  private hintAtPotion(): void {
    const isKnown = SettingDataCenter.instance.getVal(potionKey) !== '0';
    if (isKnown || MazeDataCenter.instance.getDeadHeroNum() <= 1) MainOpenTipsView.removeTip(this.yaoShuiBtn);
    else MainOpenTipsView.addTip(this.yaoShuiBtn, '使用神秘药水可以复活武将哦~', 0, -83, 30);
  }

  /** Lets the button with the spoils beat when new ones have flown there. */
  private pulse(): void {
    const { scale, ms } = pulse;
    const back = () => Tween.to(this.awardBtn, { scaleX: 1, scaleY: 1 }, ms);
    Tween.to(this.awardBtn, { scaleX: scale, scaleY: scale }, ms, { onComplete: back });
  }

  protected override leadBack(): void {
    if (!GuideConst.isMazeGuide) this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
  }
}

const groundOf = (isHard: boolean) => UrlConfig.getResUIUrl('maze', `bg_color_${isHard ? 2 : 1}.jpg`);

/**
 * Asks before the server fights on by itself. Only players with the level or the VIP level for it may, and as long as the
 * floor has guards.
 */
function askForSweep(sweep: () => void): void {
  if (!hasOneKeySweep(MAZE, PaymentDataCenter.MAZE_ONE_KEY)) return;
  const { instance: maze } = MazeDataCenter;
  if (maze.isDone(MazeDataCenter.lastPos)) {
    TipsUtil.showTips(maze.is_fetch ? '本层已全部通过' : '请先领取本层奖励');
    return;
  }
  const text = '一键讨伐可自动讨伐直至战斗失败，期间绕过酒馆，从守卫最多的路线前进并自动选择战利品，是否继续？';
  TipsUtil.showDialog(MazeDataCenter, text, '提示', sweep);
}
