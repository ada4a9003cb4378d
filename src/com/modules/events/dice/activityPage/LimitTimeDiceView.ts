import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ErrorConst } from '#core/constants/ErrorConst';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { doings } from '#core/net/Doings';
import { screenAround } from '#core/sight';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import type { Button } from '#engine/ui/Button';
import { flyItems } from '#modules/items/goods/flyItems';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { HandEff } from '#modules/start/guide/HandEff';
import { LimitTimeDiceViewUI } from '#res/dice/LimitTimeDiceViewUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import type { m_dice_walk_toc } from '../../timeActivity/timeActivityMessages.ts';
import { BossState, DiceDataCenter, DiceKind, GridStatus, OpponentKind } from '../DiceDataCenter.ts';
import { showGains } from '../showGains.ts';
import { DiceWalker } from '../view/DiceWalker.ts';
import { LimitTimeDiceItem } from '../view/LimitTimeDiceItem.ts';
import { cellCount, placeOf } from '../walkCells.ts';

/** How soon after a new state the server tells of the throw that has led to it. */
const throwMs = 500;
const { Normal, Dragon } = DiceKind;

/** The board: a walk around the city, cell by cell, past guards to the boss of the pass. */
export class LimitTimeDiceView extends ActivityPage(LimitTimeDiceViewUI) {
  static readonly subTypes = [ActSubType.DICE];
  private cells!: readonly LimitTimeDiceItem[];
  private walker!: DiceWalker;
  private boss!: T8AnimationGrp;
  /** The pass whose cells are drawn. */
  private shownPass!: number;
  /** Whether the player is still walking after a throw. Until his last step the cells show what was before. */
  private isOnTheWay!: boolean;
  /** The pass in which the latest throw was made. */
  private thrownPass!: number;
  private gains!: m_dice_walk_toc['gains'];
  /** Whether the walk has ended while the player looked at another page: what he has found is still to be shown. */
  private isFindingUnseen!: boolean;

  protected override initData(): void {
    this.shownPass = this.thrownPass = 0;
    this.isOnTheWay = this.isFindingUnseen = false;
    this.gains = [];
  }

  protected override initUI(): void {
    this.cells = Array.from({ length: cellCount }, (_, index) => {
      const cell = this.cellBox.addChild(new LimitTimeDiceItem());
      const { x, y } = placeOf(index + 1);
      cell.pos(x, y);
      return cell;
    });
    this.walker = new DiceWalker(this.boxItem);
    this.boss = GameUtil.createT8AnimationGrpEmpty(this.imgBoss, 0, 0, 0.6);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnDice1, this.askToThrow);
    this.addOnClick(this, this.btnReset, this.changeKind);
    this.addOnClick(this, this.btnAdd1, this.askToBuy);
    this.addOnClick(this, this.boxBoss, this.meetBoss);
    this.addOnClick(this, this.gobtn, this.meetBoss);
    this.addOnClick(this, this.lineupBtn, () => this.dispatchEvent(ModuleCommand.OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG));
    for (const [index, tab] of this.passTabs.entries()) this.addOnClick(this, tab, () => this.choosePass(index + 1));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DICE_OPERATE_TOC, this, ({ cur_pass, type, point, gains }: m_dice_walk_toc) => {
      this.thrownPass = cur_pass;
      this.gains = gains;
      this.setOnTheWay(true);
      this.timer.clear(this, this.showBoard);
      // The choice for a dragon die closes: a throw from there would begin where the player no longer stands.
      this.dispatchEvent(ModuleCommand.CLOSE_DRAGON_DICE_TIP_DIALOG);
      this.dispatchEvent(ModuleCommand.OPEN_DICE_TIP_DIALOG, { type, index: point });
    });
    this.addEventListener(ModuleCommand.CLOSE_DICE_TIP_DIALOG, this, this.onThrown);
    this.addEventListener(ModuleCommand.CLOSED_COMMON_REWARD_TIP_DIALOG, this, this.keepSpoils);
  }

  private get passTabs(): readonly Button[] {
    return [this.tabBtn1, this.tabBtn2, this.tabBtn3, this.tabBtn4];
  }

  override onOpen(): void {
    // The answer to a throw belongs to this screen: what it brings waits here if the player looks at something else
    // meanwhile.
    doings.waitFor(screenAround(this), SocketCommand.DICE_WALK);
    super.onOpen();
    if (this.isFindingUnseen) this.showFinding();
  }

  // ---- what is shown ----

  protected override get timeCaption(): string {
    return '活动倒计时：';
  }

  protected override Refresh(): void {
    super.Refresh();
    const { info } = DiceDataCenter.instance;
    this.btnDice1.visible = info !== null;
    if (!info) return;
    this.showDice();
    this.showPasses();
    this.showBoss();
    if (info.cur_pass !== this.shownPass) this.showBoard();
    else if (!this.isOnTheWay) this.timer.once(throwMs, this, this.showBoard);
  }

  private showDice(): void {
    const { kind, info } = DiceDataCenter.instance;
    const isNormal = kind === Normal;
    const other = isNormal ? Dragon : Normal;
    this.btnDice1.skin = `activity/dice_btn_${isNormal ? 'normal' : 'gold'}.png`;
    this.btnReset.skin = `activity/dice_btn_${isNormal ? 'gold' : 'normal'}.png`;
    this.showCount(this.txtItemNum1, kind);
    this.showCount(this.labCount2, other);
    const left = isNormal ? info!.normal_buy_num : info!.dragon_buy_num;
    this.buybox.visible = DiceDataCenter.instance.countOf(kind) >= 0;
    this.labCount.text = `可购${left}次`;
  }

  private showCount(label: { text: string; visible: boolean }, kind: number): void {
    const count = DiceDataCenter.instance.countOf(kind);
    label.visible = count >= 0;
    label.text = `x${count}`;
  }

  private showPasses(): void {
    for (const [index, tab] of this.passTabs.entries()) {
      tab.selected = index + 1 === DiceDataCenter.instance.info?.cur_pass;
      tab.gray = !DiceDataCenter.instance.isOpen(index + 1);
    }
  }

  private showBoss(): void {
    const { bossState, info } = DiceDataCenter.instance;
    const row = ConfigManager.cfg_time_activity_dice_npcCache.get(info!.boss_info.npc_id);
    if (row) GameUtil.getHeroSkinByTypeId2(Number(row.skin), this.boss, ESkeletonType.MODEL_ACTION);
    const isOpen = bossState === BossState.Open;
    this.imgLock.visible = this.boss.gray = bossState === BossState.Locked;
    this.imgBeaten.visible = bossState === BossState.Beaten;
    this.gobtn.visible = bossState !== BossState.Beaten;
    this.gobtn.gray = !isOpen;
    if (isOpen) HandEff.addEff(this.gobtn);
    else HandEff.removeEff(this.gobtn);
  }

  private showBoard(): void {
    const { list, cur_pass, cur_pos } = DiceDataCenter.instance.info!;
    this.shownPass = cur_pass;
    for (const [index, cell] of this.cells.entries()) if (list[index]) cell.setData(list[index], cur_pass);
    this.walker.standOn(cur_pos);
  }

  // ---- passes and the boss ----

  private choosePass(pass: number): void {
    const { instance: dice } = DiceDataCenter;
    if (pass === dice.info?.cur_pass) return;
    if (dice.isOpen(pass)) dice.m_dice_info_tos(pass);
    else TipsUtil.showTips('请先通关上一关');
  }

  private meetBoss(): void {
    const { bossState, info } = DiceDataCenter.instance;
    if (!info) return;
    if (bossState === BossState.Locked) TipsUtil.showTips('击败全部守卫后解锁');
    else {
      const boss = { dice_data: info.boss_info, cur_pass: info.cur_pass, type: OpponentKind.Boss };
      this.dispatchEvent(ModuleCommand.OPEN_LIMIT_TIMEDICE_NPC_LIST_DIALOG, boss);
    }
  }

  // ---- dice ----

  private changeKind(): void {
    const { instance: dice } = DiceDataCenter;
    dice.kind = dice.kind === Normal ? Dragon : Normal;
    if (dice.info) this.showDice();
  }

  private askToBuy(): void {
    const { instance: dice } = DiceDataCenter;
    const { kind } = dice;
    if (!dice.info) return;
    const price = DiceDataCenter.priceOf(kind) || '';
    const question = `是否花费${price}元宝购买一次${kind === Normal ? '骰子' : '寻龙骰'}`;
    // The answer shows the pass that is named: by then another one may have come.
    TipsUtil.showDialog(this, question, '提示', () => dice.m_dice_buy_tos(kind, dice.info!.cur_pass));
  }

  private askToThrow(): void {
    const { currentCell } = DiceDataCenter.instance;
    const isPassingBy = currentCell && currentCell.npc_id > 0 && currentCell.status === GridStatus.Open;
    const question = '当前守将尚未挑战，若跳过需要下一轮才能挑战了，确定掷骰子?';
    if (isPassingBy) TipsUtil.showDialog(this, question, '提示', this.throwDice);
    else this.throwDice();
  }

  private throwDice(): void {
    // The player may say yes to a question that is older than his last throw.
    if (this.isOnTheWay) return;
    const { instance: dice } = DiceDataCenter;
    const { cur_pass, normal_buy_num } = dice.info!;
    const count = dice.countOf(dice.kind);
    if (dice.kind === Normal) {
      if (count === 0 && normal_buy_num > 0) this.askToBuy();
      else dice.m_dice_walk_tos(cur_pass, Normal, 0);
    } else if (count > 0) this.dispatchEvent(ModuleCommand.OPEN_DRAGON_DICE_TIP_DIALOG, { cur_pass });
    else if (count === 0) this.askToBuy();
    else TipsUtil.showTips('寻龙骰数量不足');
  }

  // ---- walking ----

  /**
   * Marks that the player walks. The amounts beside the title wait as well: they would tell what his throw has won
   * before he stands there.
   */
  private setOnTheWay(isOnTheWay: boolean): void {
    this.isOnTheWay = isOnTheWay;
    const hub = screenAround(this) as BaseDialog;
    hub.isInSuspense = isOnTheWay;
    hub.updateDialog();
  }

  private onThrown(steps: number): void {
    if (DiceDataCenter.instance.info?.cur_pass === this.thrownPass) this.walk(steps);
    else {
      // The player has turned to another pass since: nobody walks there.
      this.setOnTheWay(false);
      showGains(this.gains);
    }
  }

  /** The board hears no taps meanwhile: they let the walker run. */
  private walk(steps: number): void {
    this.mouseEnabled = false;
    engine.stage.moving.add(this);
    this.walker.walk(steps, () => this.arrive());
  }

  private arrive(): void {
    this.mouseEnabled = true;
    engine.stage.moving.delete(this);
    this.setOnTheWay(false);
    this.showBoard();
    if (this.isUnhidden) this.showFinding();
    else this.isFindingUnseen = true;
  }

  /** A player who leaves before the walk has ended learns at once what his throw has won. */
  protected override onClose(): void {
    this.walker.stopListening();
    if (this.isOnTheWay || this.isFindingUnseen) showGains(this.gains);
  }

  /** Shows what lies where the throw has led: a guard, a treasure or nothing. */
  private showFinding(): void {
    this.isFindingUnseen = false;
    const { currentCell, info } = DiceDataCenter.instance;
    if (!currentCell || !info) return;
    if (currentCell.npc_id === 0) {
      if (this.gains.length > 0) showGains(this.gains);
      else TipsUtil.showErrCode(ErrorConst.DICE_NOTHING_FOUND);
    } else if (currentCell.status === GridStatus.Open) {
      const guard = { dice_data: currentCell, cur_pass: info.cur_pass, type: OpponentKind.Guard };
      this.dispatchEvent(ModuleCommand.OPEN_LIMIT_TIMEDICE_NPC_LIST_DIALOG, guard);
    }
  }

  /** Lets what was won fly to the line-up that will use it. Rewards of other pages have nothing to do with it. */
  private keepSpoils(goods: readonly GoodsVO[]): void {
    if (!this.isUnhidden) return;
    const middleOf = ({ x, y, width, height }: { x: number; y: number; width: number; height: number }) =>
      new Point(x + width / 2, y + height / 2);
    const won = goods.map(({ typeId }) => typeId);
    flyItems(this.playBox, won, middleOf(this.boxBoss), middleOf(this.lineupBtn));
  }
}
