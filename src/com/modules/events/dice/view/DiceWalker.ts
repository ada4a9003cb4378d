/*
 * Moves one figure along the cells by a chain of tweens, in which each finished step starts the
 * next until none is left and the caller's callback runs. The way is worked out backwards from
 * cur_pos in DiceDataCenter, so that must hold the destination before walk is called.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { DiceDataCenter } from '../DiceDataCenter.ts';
import { cellCount, feetOn } from '../walkCells.ts';

const heroType = 900002;
const scale = 0.4;
const stepMs = 1000;
const hurriedStepMs = 180;

/** The player's figure on the board. It walks from cell to cell, and runs as soon as he taps anywhere. */
export class DiceWalker {
  private readonly figure: T8AnimationGrp;
  private stepsLeft = 0;
  private isHurried = false;
  private onArrived = () => {};

  constructor(parent: Sprite) {
    this.figure = GameUtil.createT8AnimationGrpEmpty(parent, 0, 0, scale);
    GameUtil.getHeroSkinByTypeId2(heroType, this.figure, ESkeletonType.MODEL_ACTION);
  }

  standOn(cell: number): void {
    const { x, y } = feetOn(cell);
    this.figure.pos(x, y);
  }

  /** Walks the last steps to the cell where the player stands by now. */
  walk(steps: number, onArrived: () => void): void {
    // Listens for one tap only; further taps during the same walk change nothing.
    engine.stage.once(EventType.MOUSE_DOWN, this, this.hurry);
    this.figure.playAction(ESkeletonAction.RUN);
    this.onArrived = onArrived;
    this.stepsLeft = steps;
    this.isHurried = false;
    this.step();
  }

  private step(): void {
    if (this.stepsLeft === 0) {
      this.arrive();
      return;
    }
    const { figure } = this;
    const end = DiceDataCenter.instance.info?.cur_pos ?? 0;
    // Cells count from 1. With end 5 and 5 steps left this gives cell 1, with 1 left cell 5.
    // Adding cellCount keeps the remainder from going negative: with end 2 and 3 left the result
    // is cellCount, the last cell.
    const next = feetOn(((end - this.stepsLeft + cellCount) % cellCount) + 1);
    figure.scaleX = next.x < figure.x ? -1 : 1;
    const onComplete = () => {
      GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
      this.stepsLeft--;
      this.step();
    };
    Tween.to(figure, { x: next.x, y: next.y }, this.isHurried ? hurriedStepMs : stepMs, { onComplete });
  }

  private hurry(): void {
    this.isHurried = true;
    // The stopped tween never reports its end, so the step isn't counted, and step heads for the
    // same cell again at the faster pace.
    Tween.clearAll(this.figure);
    this.step();
  }

  private arrive(): void {
    this.figure.playAction(ESkeletonAction.STAND);
    // If nobody tapped, the listener is still waiting, and a later tap would report the arrival a
    // second time.
    this.stopListening();
    this.onArrived();
  }

  /** To be called as well when the board ends before the walk does. */
  stopListening(): void {
    engine.stage.off(EventType.MOUSE_DOWN, this, this.hurry);
  }
}
