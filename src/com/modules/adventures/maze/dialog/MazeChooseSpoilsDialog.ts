import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Tween } from '#engine/core/Tween';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { MazeChooseSpoilsDialogUI } from '#res/maze/MazeChooseSpoilsDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { MazeSpoilsItem } from '../view/MazeSpoilsItem.ts';

const gap = 24;
const flight = { ms: 700, scale: 0.3, rotation: -60 };
/** Where the button with the player's spoils is on the screen behind, counted from its lower edge. */
const goal = { x: 262, above: 170 };

/** Spoils after a fight: the player takes one of them along. */
export class MazeChooseSpoilsDialog extends MazeChooseSpoilsDialogUI {
  private cards: MazeSpoilsItem[] = [];
  private chosen = 0;

  protected override initData(): void {
    super.initData();
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    GuideMgr.ins.hideWhileOpen(this);
    this.btnSure.gray = true;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SELECT_MAZE_SPOILS_ITEM, this, this.choose);
    this.addEventListener(ModuleCommand.SELECT_MAZE_SPOILS_TOC, this, this.take);
    // The spoils are taken already, but the answer was lost with the line: the dialog closes without the flight.
    this.addEventListener(ModuleCommand.UPDATE_MAZE_INFO, this, () => {
      if (this.btnSure.visible && MazeDataCenter.instance.chose_spoils.length === 0) this.close();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.closeBtn, () => this.close());
    this.addOnClick(this, this.btnSure, () => {
      if (this.chosen > 0) MazeDataCenter.instance.m_maze_spoils_tos_req(this.chosen);
      else TipsUtil.showTips('选择战利品');
    });
  }

  override onOpen(): void {
    const { chose_spoils } = MazeDataCenter.instance;
    this.cards = chose_spoils.map((id) => {
      const card = this.boxList.addChild(new MazeSpoilsItem());
      card.show(id);
      return card;
    });
    const step = (this.cards[0]?.width ?? 0) + gap;
    const left = (this.boxList.width - step * this.cards.length + gap) / 2;
    for (const [index, card] of this.cards.entries()) card.x = left + index * step;
  }

  private choose(id: number): void {
    this.chosen = id;
    this.btnSure.gray = false;
    for (const card of this.cards) card.isSelect = card.spoilsId === id;
  }

  /** Lets the taken spoils fly to the button with all others. */
  private take(id: number): void {
    const card = this.cards.find(({ spoilsId }) => spoilsId === id);
    if (!card) {
      this.close();
      return;
    }
    for (const other of this.cards) other.visible = other === card;
    this.btnSure.visible = this.closeBtn.visible = false;
    card.isSelect = false;
    const { scale, rotation, ms } = flight;
    const x = goal.x - this.boxList.x - this.choiceBox.x;
    const y = this.height - goal.above - this.boxList.y - this.choiceBox.y;
    const end = { x, y, scaleX: scale, scaleY: scale, rotation };
    Tween.to(card, end, ms, { onComplete: () => this.close() });
  }
}
